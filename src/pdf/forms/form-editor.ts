// Adds fields that others fill in: the user draws a place, then names the field.

import { h } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import { field, tick } from '../../shell/ui/fields'
import { modal } from '../../shell/ui/modal'
import { toast } from '../../shell/ui/toast'
import { changeFile } from '../file/change-file'
import { refused } from '../file/out/output'
import type { PdfCommands } from '../screen/commands'
import type { PdfScreen } from '../screen/screen'
import { attempt } from '../tools/attempt'
import { showFieldList } from './field-list'
import { type FieldKind, KINDS } from './kinds'
import { type Placed, placeField } from './place-field'
import { type NewField, withField } from './write-fields'

/**
 * Hands out the commands that add a field and the way to break off the search for its place. Both
 * work on the same running search.
 */
export interface FormEditor {
  commands: PdfCommands
  /** The phone's Back: true when a place was being looked for. */
  close(): boolean
}

/** `putAway` takes the present tool out of the user's hand. */
export function createFormEditor(screen: PdfScreen, putAway: () => unknown): FormEditor {
  // Set only while a place is being looked for. `close` and a further `add` use it to break off
  // the search that still runs.
  let stop: (() => void) | undefined

  async function add(kind: FieldKind): Promise<void> {
    if (!screen.file) return
    if (screen.file.isLocked) return void refused()
    // An earlier search resolves to null here, so its own `add` ends without asking for a name.
    stop?.()
    putAway()
    const placing = placeField(screen, kind)
    stop = placing.stop
    const placed = await placing.placed
    // When a second `add` broke this one off, `stop` already belongs to the newer search. Clearing
    // it without the comparison would leave Back unable to end that one.
    if (stop === placing.stop) stop = undefined
    if (placed) await nameIt(screen, kind, placed)
  }

  const command = (kind: FieldKind) => {
    const { label, icon } = KINDS[kind]
    return { label, icon, run: () => add(kind) }
  }
  return {
    commands: {
      addField: {
        label: 'Maydon qoʻshish',
        tip: 'Toʻldiriladigan maydon qoʻshish: matn, belgilash katagi, sana',
        icon: 'field',
        menu: () => ['fieldText', 'fieldMulti', 'fieldCheck', 'fieldDate', '-', 'fieldList'],
      },
      fieldText: command('text'),
      fieldMulti: command('multi'),
      fieldCheck: command('check'),
      fieldDate: command('date'),
      fieldList: { label: 'Maydonlar roʻyxati', icon: 'table', run: () => showFieldList(screen) },
    },
    close() {
      if (!stop) return false
      stop()
      return true
    },
  }
}

async function nameIt(screen: PdfScreen, kind: FieldKind, placed: Placed): Promise<void> {
  const name = h('input', { class: 'inp', value: _t(KINDS[kind].name) })
  const tip = h('input', { class: 'inp', placeholder: _t('Masalan: Familiya, ism, sharif') })
  const required = tick(_t('Toʻldirish majburiy'), false)
  // A date is not asked for a helping text, because `withField` gives it a fixed one.
  const body = h(
    'div',
    null,
    field(_t('Maydon nomi (CSV ustuni shu nom bilan chiqadi)'), name),
    kind !== 'date' && field(_t('Yordamchi matn (ixtiyoriy)'), tip),
    required.element,
  )
  const title = _t('Maydon qoʻshish')
  const sure = await modal(title, body, [
    { label: _t('Bekor qilish'), value: false },
    { label: _t('Qoʻshish'), value: true, primary: true },
  ])
  if (!sure) return
  // An emptied name falls back to the name of the kind. The page and the box come along from
  // `placed`.
  const wish: NewField = {
    ...placed,
    kind,
    name: name.value.trim() || _t(KINDS[kind].name),
    isRequired: required.box.checked,
    tip: tip.value.trim(),
  }
  // The name in the file can differ from the wish: dots become spaces and a taken name is changed.
  // The message shows what `withField` gave back, so this is filled while the tool runs.
  let given = ''
  const tool = async (plain: Uint8Array) => {
    const made = await withField(plain, wish)
    given = made.name
    return made.bytes
  }
  if (await attempt(() => changeFile(screen, title, tool, { page: placed.page, keepMarks: true })))
    toast(_t('«{n}» maydoni qoʻshildi. Faylga yozish uchun «Saqlash»', { n: given }), 3500)
}
