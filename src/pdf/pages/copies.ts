// The document in another shape: lighter, as pictures, or made of pictures.
import { parseRange } from '../../print/page-range'
import { h } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import { dropDown, field } from '../../shell/ui/fields'
import { confirm, modal } from '../../shell/ui/modal'
import { toast } from '../../shell/ui/toast'
import { drawPage, release } from '../drawing/draw-page'
import { nameOf } from '../file/name'
import { snapshot, written } from '../file/out/output'
import { sizeText } from '../input/pager'
import type { PdfDocument } from '../lib/engine'
import type { PdfScreen } from '../screen/screen'
import { openAsSeen } from '../tools/flatten/open-as-seen'
import { lighter, type Quality } from '../tools/lighter'
import { type Go, likeTheDocument, openAsNew, wholeInPlain } from '../tools/new-document'
import { type Tell, underProgress } from '../tools/progress'
import { saveFiles } from '../tools/save-files'

type Level = 'fine' | 'middle' | 'small'

/**
 * Both numbers fall from one level to the next, so a choice further down the list never asks for
 * more than the one above it.
 */
const LEVELS: Readonly<Record<Level, Quality>> = {
  fine: { longest: 2340, quality: 0.82 },
  middle: { longest: 1754, quality: 0.7 },
  small: { longest: 1123, quality: 0.5 },
}

/**
 * Asks for a level, makes a lighter version from the plain bytes and offers to open it as a new
 * document. Each step can end the whole: a refused dialog, no bytes, a run without a result, or
 * too little gained.
 */
export async function compress(screen: PdfScreen, go: Go): Promise<void> {
  if (!screen.file) return
  const title = _t('PDF hajmini kichraytirish')
  const level = dropDown<Level>(
    [
      ['fine', _t('Yuqori — chop etish uchun')],
      ['middle', _t('Oʻrtacha — ekran va pochta uchun')],
      ['small', _t('Past — eng kichik hajm')],
    ],
    'middle',
  )
  const sure = await modal(title, field(_t('Rasmlar sifati'), level), [
    { label: _t('Bekor qilish'), value: false },
    { label: _t('Siqish'), value: true, primary: true },
  ])
  const plain = sure && (await wholeInPlain(screen, title))
  if (!plain) return
  const made = await underProgress(title, tell =>
    lighter(plain, LEVELS[level.value as Level], (done, all) =>
      tell(done, all, _t('{i}-rasm, jami {n}', { i: done + 1, n: all })),
    ),
  )
  if (!made) return
  const [before, after] = [plain.length, made.length]
  // Less than two percent saved isn't worth a second document: from 1,000,000 bytes, 985,000 ends
  // here with a message, while 900,000 is offered.
  if (after > before * 0.98) return toast(_t('Bu PDF allaqachon ixcham, kichraytirib boʻlmadi'), 4000)
  const text = _t('Hajmi {a} oʻrniga {b} boʻldi. Kichraytirilgan nusxa ochilsinmi?', {
    a: sizeText(before),
    b: sizeText(after),
  })
  if (await confirm(title, text, _t('Nusxani ochish')))
    await openAsNew(
      _t('{name} (siqilgan)', { name: nameOf(screen) }),
      await likeTheDocument(screen, made),
      go,
    )
}

type Format = 'jpeg' | 'png'

/**
 * Writes the document as it stands to bytes, opens these a second time and draws the chosen pages
 * from there, apart from the pages on the screen.
 */
export async function savePictures(screen: PdfScreen): Promise<void> {
  if (!screen.file) return
  const title = _t('Sahifalarni rasmga aylantirish')
  const format = dropDown<Format>([
    ['jpeg', 'JPG'],
    ['png', 'PNG'],
  ])
  const dots = dropDown(
    [
      ['100', _t('Oddiy (100 dpi)')],
      ['150', _t('Yaxshi (150 dpi)')],
      ['300', _t('Chop etish uchun (300 dpi)')],
    ],
    '150',
  )
  // Filled in with all pages, such as 1-12, so that saving without a change takes the whole
  // document.
  const pages = h('input', { class: 'inp', value: `1-${screen.view.pages.length}` })
  const body = h(
    'div',
    null,
    field(_t('Sahifalar (masalan: 1-3, 7)'), pages),
    field(_t('Format'), format),
    field(_t('Aniqlik'), dots),
  )
  const sure = await modal(title, body, [
    { label: _t('Bekor qilish'), value: false },
    { label: _t('Saqlash'), value: true, primary: true },
  ])
  if (!sure) return
  const chosen = parseRange(pages.value, screen.view.pages.length)
  if (!chosen) return toast(_t('Sahifalar notoʻgʻri kiritildi'), 3000)
  // The snapshot and the writing of it share one turn of the screen's queue, so they belong
  // together and shouldn't be split into two.
  const bytes = await screen.inTurn(async () => {
    const work = snapshot(screen)
    return work && written(screen, work, title)
  })
  const pdf = bytes && (await openAsSeen(bytes, screen.file.password))
  if (!pdf) return
  const type = format.value as Format
  // A page named twice, as in "1-3, 2", is drawn once. PDF units are 1/72 inch, so 150 dpi is a
  // scale of about 2.08 and makes an A4 page, 595 units wide, about 1240 pixels wide. The second
  // copy of the document is closed even when drawing fails.
  const pictures = await underProgress(title, tell =>
    picturesOf(pdf, [...new Set(chosen)], Number(dots.value) / 72, type, tell),
  ).finally(() => pdf.loadingTask.destroy())
  if (pictures) await saveAll(nameOf(screen), type === 'jpeg' ? 'jpg' : 'png', pictures)
}

/**
 * Draws one page after the other and releases each surface before the next, so that large canvases
 * don't pile up. The pages come in counted from 0; the keys of the result count from 1, as file
 * names and messages do.
 */
async function picturesOf(
  pdf: PdfDocument,
  pages: readonly number[],
  scale: number,
  format: Format,
  tell: Tell,
): Promise<Map<number, Blob>> {
  const pictures = new Map<number, Blob>()
  for (const [index, at] of pages.entries()) {
    await tell(index + 1, pages.length)
    const page = await pdf.getPage(at + 1)
    const limits = { density: 1, pixels: 60_000_000 }
    const { surface, done } = await drawPage(page, page.getViewport({ scale }), limits, { fields: true })
    // The surface is handed over before it is fully drawn; taking the picture without waiting
    // would give an unfinished page.
    await done
    // The browser gives null when it can't encode a canvas, for instance one that is too large.
    // Surface and page are let go before that is checked, so the error leaves neither behind. The
    // 0.9 matters for JPEG only; PNG has no loss to set.
    const blob = await new Promise<Blob | null>(resolve => surface.toBlob(resolve, `image/${format}`, 0.9))
    release(surface)
    page.cleanup()
    if (!blob) throw new Error(_t('{n}-sahifa rasm uchun juda katta', { n: at + 1 }))
    pictures.set(at + 1, blob)
  }
  return pictures
}

async function saveAll(name: string, ext: string, pictures: ReadonlyMap<number, Blob>): Promise<void> {
  const files: [string, Uint8Array][] = []
  for (const [n, blob] of pictures) {
    // Several pictures are named by page, padded so that they sort in order: page 7 becomes 007. A
    // single one takes the name of the document.
    const file = pictures.size > 1 ? `${n}`.padStart(3, '0') : name
    files.push([`${file}.${ext}`, new Uint8Array(await blob.arrayBuffer())])
  }
  if (await saveFiles(name, files)) toast(_t('{n} ta rasm saqlandi', { n: pictures.size }), 3500)
}
