// Parts of the document as documents of their own: pages taken out of it, or the whole of it in pieces.
import { parseRange } from '../../print/page-range'
import { h } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import { dropDown, field } from '../../shell/ui/fields'
import { modal } from '../../shell/ui/modal'
import { toast } from '../../shell/ui/toast'
import { nameOf } from '../file/name'
import type { PdfScreen } from '../screen/screen'
import { attempt } from '../tools/attempt'
import { type Go, likeTheDocument, openAsNew, wholeInPlain } from '../tools/new-document'
import { underProgress } from '../tools/progress'
import { saveFiles } from '../tools/save-files'
import { arranged } from './arrange'
import { cutAt, cutEvery, type Piece } from './pieces'

const wrongPages = () => toast(_t('Sahifalar notoʻgʻri kiritildi'), 3000)

/** Asks for the pages, beginning with those named. */
export async function extract(screen: PdfScreen, pages: string, go: Go): Promise<void> {
  // The text in `pages` is only a start: the range that counts is the one in the field when the
  // user agrees.
  if (!screen.file) return
  const title = _t('Sahifalarni ajratib olish')
  const input = h('input', { class: 'inp', value: pages, placeholder: '1-3, 7' })
  const body = field(_t('Sahifalar (masalan: 1-3, 7)'), input)
  const sure = await modal(title, body, [
    { label: _t('Bekor qilish'), value: false },
    { label: _t('Ajratib olish##pages'), value: true, primary: true },
  ])
  if (!sure) return
  // Read against the number of pages in view. Without a usable range the user is told so, and no
  // document is made.
  const chosen = parseRange(input.value, screen.view.pages.length)
  if (!chosen) return wrongPages()
  await attempt(async () => {
    const plain = await wholeInPlain(screen, title)
    // Without the plain bytes there is nothing to take pages from, so it ends quietly.
    if (!plain) return
    const bytes = await arranged(
      plain,
      chosen.map(page => ({ page })),
    )
    // The pages go into the name as they were typed: "1-3" taken from "report" gives "report
    // (1-3)".
    await openAsNew(`${nameOf(screen)} (${input.value.trim()})`, await likeTheDocument(screen, bytes), go)
  })
}

export async function split(screen: PdfScreen): Promise<void> {
  if (!screen.file) return
  const count = screen.view.pages.length
  const title = _t('PDFʼni boʻlish')
  // One page can't be parted, and the size field below would have a maximum of 0.
  if (count < 2) return toast(_t('Bitta sahifali PDFʼni boʻlib boʻlmaydi'), 3000)
  const way = dropDown([
    ['every', _t('Har necha sahifadan')],
    ['at', _t('Koʻrsatilgan sahifalar boʻyicha')],
  ])
  // At most one page fewer than the document has, since a piece of full size would cut nothing.
  // `cutEvery` checks this again, as a typed number may lie outside the limits.
  const size = h('input', { class: 'inp', type: 'number', min: 1, max: count - 1, value: 1 })
  const list = h('input', { class: 'inp', placeholder: '1-3; 4-10' })
  const bySize = field(_t('Har bir qismdagi sahifalar soni'), size)
  const byList = field(_t('Qismlar, nuqtali vergul bilan (masalan: 1-3; 4-10)'), list)
  const show = () => {
    bySize.hidden = way.value !== 'every'
    byList.hidden = way.value !== 'at'
  }
  way.addEventListener('change', show)
  // Called once by hand, because no change event comes for the way chosen at the start and both
  // fields would show.
  show()
  const body = h('div', null, field(_t('Boʻlish usuli'), way), bySize, byList)
  const sure = await modal(title, body, [
    { label: _t('Bekor qilish'), value: false },
    { label: _t('Boʻlish'), value: true, primary: true },
  ])
  if (!sure) return
  // Ten pages cut every 4 give 1-4, 5-8 and 9-10: the last piece takes what is left. Both ways
  // give null for input that can't be used.
  const pieces = way.value === 'at' ? cutAt(list.value, count) : cutEvery(Number(size.value), count)
  if (!pieces) return wrongPages()
  await attempt(() => savePieces(screen, title, pieces))
}

/** One file for a single piece, else all of them in an archive. */
async function savePieces(screen: PdfScreen, title: string, pieces: readonly Piece[]): Promise<void> {
  // Fetched once and used for each piece, so all of them are cut from the same state of the
  // document.
  const plain = await wholeInPlain(screen, title)
  if (!plain) return
  const name = nameOf(screen)
  const files = await underProgress(title, async tell => {
    const made: [string, Uint8Array][] = []
    for (const [index, { label, pages }] of pieces.entries()) {
      // Tells the number of pieces already done, so the first one starts at 0, while the text
      // counts from 1.
      await tell(index, pieces.length, _t('{i}-qism, jami {n}', { i: index + 1, n: pieces.length }))
      const bytes = await arranged(
        plain,
        pages.map(page => ({ page })),
      )
      // Padded to the width of the highest number, so that files sorted by name keep their order:
      // of 12 pieces the second is "02", of 9 it is "2".
      const number = `${index + 1}`.padStart(`${pieces.length}`.length, '0')
      // Slashes in the name become hyphens, as an archive would take them for folders.
      made.push([
        `${number}. ${name.replace(/[/\\]/g, '-')} (${label}).pdf`,
        await likeTheDocument(screen, bytes),
      ])
    }
    return made
  })
  if (!files) return
  // For a single piece the number is one digit, so "1. " is exactly the three characters cut off
  // below.
  const [only] = files
  // A single part needs no number.
  const saved = await saveFiles(name, files.length === 1 && only ? [[only[0].slice(3), only[1]]] : files)
  // Told only when the files were really saved.
  if (saved) toast(_t('{n} ta qism saqlandi', { n: files.length }), 3500)
}
