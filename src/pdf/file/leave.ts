// The ways out: leaving for another page, and going back to the saved file.

import { h } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import { modal } from '../../shell/ui/modal'
import { isDirty, type PdfScreen } from '../screen/screen'
import { protectionOf } from './opening/read-file'
import { openAgain, showFile } from './opening/show-file'
import type { Saving } from './out/save'
import type { Pending } from './pending'

/** Goes to another page of the suite; asks first when there is unsaved work. */
export async function leave(
  screen: PdfScreen,
  pending: Pending,
  saving: Saving,
  address: string,
  go: (address: string) => unknown = next => location.assign(next),
): Promise<void> {
  if (isDirty(screen)) {
    const text = (await pending.now())
      ? _t(
          'PDFʼdagi oʻzgarishlar hali faylga saqlanmagan. Ular ilova xotirasida qoladi va keyingi safar tiklanadi.',
        )
      : _t('Hozir chiqsangiz, ular yoʻqoladi. Avval hujjatni faylga saqlab oling.')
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
  const { record } = screen
  if (!record?.pdfData || !isDirty(screen)) return
  const text = _t(
    'Saqlanmagan barcha oʻzgarishlar (izohlar, sahifa amallari, maydonlar) oʻchiriladi. Davom etilsinmi?',
  )
  const sure = await modal(_t('Oʻzgarishlarni bekor qilish'), h('p', null, text), [
    // Never «Bekor qilish»: everywhere else this word leaves things as they are.
    { label: _t('Oʻchirish##discard'), value: true, danger: true },
    { label: _t('Qoldirish'), value: false, primary: true },
  ])
  if (!sure) return
  const bytes = new Uint8Array(record.pdfData)
  await screen.inTurn(async () => {
    const file = await openAgain(bytes, screen.savedPassword)
    if (!file) return
    const protection = await protectionOf(file)
    const nothing = { changed: false, marks: [], steps: [], undone: [], values: null }
    await showFile(screen, file, { ...nothing, protection })
    await pending.now()
  })
}
