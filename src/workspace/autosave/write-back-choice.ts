// The user's say about writing to the document's own file: one question for a file from elsewhere, and a
// switch in the title bar for every file.

import { $, esc, h } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import { lateModal } from '../../shell/ui/late-modal'
import { toast } from '../../shell/ui/toast'
import { handleName } from '../files/file-io'
import type { DocRecord } from '../store/types'
import type { AutosaveConfig } from './types'
import { filePath, isFileBacked, isUndecided, isWriteBackOn, type WriteBack } from './write-back'

/** After the user has allowed it, the file follows at once. */
const SOON = 500

interface ChoiceContext {
  config: AutosaveConfig
  writeBack: WriteBack
  saveRecord(): Promise<boolean>
  onChange(): void
}

/** Asks at most once for each record, whatever the answer is. */
export async function askWriteBack({
  config,
  writeBack,
  saveRecord,
  onChange,
}: ChoiceContext): Promise<void> {
  const record = config.getRec()
  if (!isUndecided(record, config.ext)) return
  record.autoFileAsked = true
  void saveRecord()
  const answer = await lateModal(_t('Asl faylga avtomatik yozilsinmi?'), question(record), [
    { label: _t('Yoʻq, faqat Ctrl+S bilan'), value: false },
    { label: _t('Ha, avtomatik yozilsin'), value: true, primary: true },
  ])
  record.autoFile = answer === true
  await saveRecord()
  writeBack.schedule(SOON)
  onChange()
}

/** Nobody is asked about a file that would lose something: it waits for the user's own save. */
function question(record: DocRecord): HTMLElement {
  // The texts carry marks of their own, so a name from outside is escaped before it joins them.
  const name = esc(handleName(record.handle))
  return h(
    'div',
    null,
    h('p', { html: _t('Bu fayl boshqa dasturda yaratilgan: <b>{name}</b>.', { name }) }),
    h('p', {
      html: _t(
        'Barcha oʻzgarishlaringiz baribir <b>doimiy saqlanadi</b> — kompyuterda (versiyalar tarixi bilan) va Google Driveʼda.',
      ),
    }),
    h('p', {
      html: _t('Yoqsangiz, oʻzgarishlar <b>asl faylning oʻziga</b> ham avtomatik yoziladi.'),
    }),
    h(
      'p',
      { class: 'muted' },
      _t('Buni istalgan vaqtda sarlavha qatoridagi «Avto-saqlash» tugmasi bilan oʻzgartirish mumkin.'),
    ),
  )
}

/**
 * The switch stands before the save status, and only while the document has a file that can be written.
 * Returns the function that shows its present state.
 */
export function createWriteBackSwitch(context: ChoiceContext): () => void {
  const { config } = context
  let button: HTMLButtonElement | undefined
  return () => {
    const status = $('#saveStatus')
    if (!status) return
    button ??= makeSwitch(status, () => toggle(context))
    const record = config.getRec()
    const on = isWriteBackOn(record, config.ext)
    button.hidden = !isFileBacked(record, config.ext)
    button.setAttribute('aria-checked', String(on))
    button.title = on
      ? _t('Oʻzgarishlar avtomatik ravishda asl faylga yoziladi: {file}', { file: filePath(record) ?? '' })
      : _t('Oʻzgarishlar faqat ilova ichida (va Driveʼda) saqlanadi; faylga yozish uchun Ctrl+S')
    const label = on ? _t('Avto-saqlash: Yoqilgan') : _t('Avto-saqlash: Oʻchirilgan')
    if (button.textContent !== label) button.replaceChildren(h('span', { class: 'switch' }), label)
  }
}

function makeSwitch(status: HTMLElement, onPress: () => void): HTMLButtonElement {
  const button = h('button', {
    type: 'button',
    id: 'autoFileBtn',
    class: 'btn auto-file no-print',
    role: 'switch',
    // The document keeps the focus and its selection.
    onmousedown: (event: Event) => event.preventDefault(),
    onclick: onPress,
  })
  // On a phone the status stands in another bar, which has no room for the switch.
  const place = $('.titlebar > #saveStatus') ?? $('.titlebar > #cloudStatus') ?? status
  place.before(button)
  return button
}

async function toggle({ config, writeBack, saveRecord, onChange }: ChoiceContext): Promise<void> {
  const record = config.getRec()
  if (!record) return
  const on = !isWriteBackOn(record, config.ext)
  record.autoFile = on
  await saveRecord()
  if (on) {
    toast(_t('Avto-saqlash yoqildi — oʻzgarishlar asl faylga ham yoziladi'))
    writeBack.schedule(SOON)
  } else {
    writeBack.cancel()
    toast(_t('Avto-saqlash oʻchirildi — faylga yozish uchun Ctrl+S bosing'))
  }
  onChange()
}
