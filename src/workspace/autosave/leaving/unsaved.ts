// The last changes are nowhere but in this page. It says so while that lasts, and isn't left without the user's word:
// a file first, leaving without saving last.

import { $, h } from '../../../shell/base/dom'
import type { Failure } from '../../../shell/texts/failure'
import { _t } from '../../../shell/texts/translate'
import { modal } from '../../../shell/ui/modal'
import { toast } from '../../../shell/ui/toast'
import { saveFile } from '../../files/file-io'
import { showNotice } from '../../store/notice-bar'
import { type StoreTrouble, troubleOf } from '../../store/trouble'
import { type Engine, isUnsaved } from '../engine'

/** Why the changes can't be stored, in words for the user. */
const reasonOf = ({ records }: Engine): string => {
  const { userMsg, message } = (records.problem ?? {}) as Failure
  return userMsg ? message : _t('Hujjatlar ombori javob bermayapti.')
}

/** Gives the document as a file; false when the user took none. */
async function rescue({ config }: Engine): Promise<boolean> {
  try {
    const { blob } = await config.buildFile()
    const { outcome } = await saveFile(config.fileName(), blob, null, true)
    return outcome !== 'cancelled'
  } catch (error) {
    console.error('The document could not be saved to a file either', error)
    toast(_t('Saqlashda xato: {xato}', { xato: (error as Error).message }), 4000)
    return false
  }
}

/** Asks until the changes are stored, stand in a file, or the user gives them up. False: the page stays. */
export async function mayLeave(engine: Engine): Promise<boolean> {
  while (isUnsaved(engine)) {
    const answer = await modal<'stay' | 'file' | 'leave'>(
      _t('Oxirgi oʻzgarishlar saqlanmadi'),
      h(
        'div',
        null,
        h('p', null, reasonOf(engine)),
        h('p', null, _t('Hozir chiqsangiz, ular yoʻqoladi. Avval hujjatni faylga saqlab oling.')),
      ),
      [
        { label: _t('Saqlamasdan chiqish'), value: 'leave', danger: true },
        { label: _t('Shu yerda qolish'), value: 'stay' },
        { label: _t('Faylga saqlash'), value: 'file', primary: true },
      ],
    )
    if (answer === 'leave') return true
    if (answer !== 'file') return false
    if (await rescue(engine)) return true
  }
  return true
}

const NOTICE = 'unsavedNotice'
/** Troubles that don't pass by themselves are told at once, others when they come again. */
const LASTING: readonly (StoreTrouble | undefined)[] = ['FULL', 'OLD']

/** Stands at the edge of the window as long as nothing can be stored. */
export function showUnsaved(engine: Engine): void {
  const { failures, problem } = engine.records
  const trouble = troubleOf(problem)
  const tells = failures > 1 || (failures > 0 && LASTING.includes(trouble))
  const shown = $(`#${NOTICE}`)
  if (!tells) shown?.remove()
  else if (!shown)
    showNotice(NOTICE, `${_t('Oʻzgarishlar saqlanmayapti.')} ${reasonOf(engine)}`, [
      { label: _t('Faylga saqlash'), primary: true, run: () => void rescue(engine) },
    ])
}
