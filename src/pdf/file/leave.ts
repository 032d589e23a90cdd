// The ways out: leaving for another page, and going back to the saved file.
import { _t } from '../../shell/texts/translate'
import { h } from '../../shell/ui/dom'
import { confirm, modal } from '../../shell/ui/modal'
import { isDirty, type PdfScreen } from '../screen/screen'
import type { Pending } from './pending'
import { protectionOf } from './read-file'
import type { Saving } from './save'
import { openAgain, showFile } from './show-file'
import { showMarks } from './steps'

/** Goes to another page of the suite; asks first when there is unsaved work. */
export async function leave(
  screen: PdfScreen,
  pending: Pending,
  saving: Saving,
  address: string,
  go: (address: string) => unknown = next => location.assign(next),
): Promise<void> {
  if (isDirty(screen)) {
    await pending.now()
    const text = _t(
      'PDFʼdagi oʻzgarishlar hali faylga saqlanmagan. Ular ilova xotirasida qoladi va keyingi safar tiklanadi.',
    )
    const answer = await modal<'stay' | 'leave' | 'save'>(
      _t('Saqlanmagan oʻzgarishlar'),
      h('p', null, text),
      [
        { label: _t('Bekor qilish'), value: 'stay' },
        { label: _t('Saqlamasdan chiqish'), value: 'leave' },
        { label: _t('Saqlash'), value: 'save', primary: true },
      ],
    )
    if (answer === 'save') await saving.save()
    if (answer !== 'leave' && (answer !== 'save' || isDirty(screen))) return
  }
  go(address)
}

/** Throws all unsaved work away: the file is shown as it was saved last, under the protection it had. */
export async function discardChanges(screen: PdfScreen, pending: Pending): Promise<void> {
  const { record, unsaved } = screen
  if (!record?.pdfData || !isDirty(screen)) return
  const text = _t(
    'Saqlanmagan barcha oʻzgarishlar (izohlar, sahifa amallari, maydonlar) oʻchiriladi. Davom etilsinmi?',
  )
  if (!(await confirm(_t('Oʻzgarishlarni bekor qilish'), text, _t('Bekor qilish##discard')))) return
  const file = await openAgain(new Uint8Array(record.pdfData), screen.savedPassword)
  if (!file) return
  await showFile(screen, file)
  screen.protection = await protectionOf(file)
  Object.assign(unsaved, { changed: false, typed: false, steps: [], undone: [] })
  showMarks(screen, [])
  await pending.now()
}
