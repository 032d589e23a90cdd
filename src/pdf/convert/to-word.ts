// "To Word": turns the open PDF into a word document of its own and offers to open it.

import { h } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import { modal } from '../../shell/ui/modal'
import { toast } from '../../shell/ui/toast'
import { addressOf } from '../../workspace/files/file-types'
import { Store } from '../../workspace/store/documents'
import type { RecordOf } from '../../workspace/store/types'
import { drawPage, release } from '../drawing/draw-page'
import type { PdfDocument } from '../lib/engine'
import type { PdfScreen } from '../screen/screen'
import { progress } from '../tools/progress'
import type { Converted } from './convert'
import { pdfConverter } from './converter'
import { flatCopy } from './flat-copy'

/** `go` leaves for another document, and asks about unsaved work first. */
export async function convertToWord(screen: PdfScreen, go: (address: string) => unknown): Promise<void> {
  const { file, record: source } = screen
  if (!file) return
  // Cancelling aborts the signal given to `convert`; the `catch` below looks at the same signal to
  // keep quiet about it.
  const stop = new AbortController()
  const step = progress(_t('Wordʼga aylantirilmoqda'), { cancel: () => stop.abort() })
  try {
    const { convert } = await pdfConverter()
    const flat = await flatCopy(screen, file, _t('Wordʼga aylantirish'))
    // Without a copy there is nothing to convert, but the progress window is open already and must
    // go.
    if (!flat) return step.close()
    // Both the conversion and `pagePicture` read from the flat copy, so it may be closed only when
    // `convert` has settled, whether with a result, an error or a cancel.
    const result = await convert(flat.pdf, {
      onProgress: (page, pages) => step.set(page, pages),
      renderPage: n => pagePicture(flat.pdf, n),
      signal: stop.signal,
    }).finally(flat.close)
    step.close()
    const { headerFooter } = result
    // `hf` is null unless there is a header or a footer; one of them is enough to keep the pair.
    const record: RecordOf<'doc'> = {
      id: Store.newId(),
      type: 'doc',
      name: source?.name || _t('PDF hujjat'),
      updated: Date.now(),
      html: result.html,
      settings: result.settings,
      fileExt: null,
      fromPdf: true,
      hf: headerFooter.header || headerFooter.footer ? headerFooter : null,
    }
    // Stored before the question is asked. Whoever closes the window still has the document, and
    // the toast then says where to find it.
    await Store.put(record)
    const open = await modal(
      _t('Tayyor##done'),
      h(
        'div',
        null,
        summary(result).map(line => h('p', null, line)),
        flat.warning && h('p', { class: 'warning' }, flat.warning),
      ),
      [
        { label: _t('Yopish'), value: false },
        { label: _t('Hujjatni ochish'), value: true, primary: true },
      ],
    )
    if (open) go(addressOf(record))
    else toast(_t('Hujjat «Soʻnggi fayllar» roʻyxatiga qoʻshildi'), 3500)
  } catch (error) {
    step.close()
    // An abort arrives here as an error, too, but it was asked for and gets no message.
    if (stop.signal.aborted) return
    console.warn('The PDF was not converted', error)
    const text = _t('PDFʼdan matn olib boʻlmadi: {err}', { err: (error as Error).message })
    await modal(_t('Aylantirib boʻlmadi'), h('p', null, text))
  }
}

/** Sharp enough to be read on paper. */
async function pagePicture(pdf: PdfDocument, n: number): Promise<string> {
  const page = await pdf.getPage(n)
  // Twice the page's own size: 595 by 842 points become 1190 by 1684.
  const viewport = page.getViewport({ scale: 2 })
  const { surface, done } = await drawPage(
    page,
    viewport,
    { density: 1, pixels: 12_000_000 },
    { fields: true },
  )
  // `drawPage` hands over the surface before the drawing is finished. Read any earlier, the
  // picture could lack parts of the page.
  await done
  // The picture is taken out as text first, since the surface is given up on the next line.
  const picture = surface.toDataURL('image/jpeg', 0.82)
  release(surface)
  return picture
}

/**
 * The lines shown when the document is ready. The number of pages comes first and the advice last;
 * between them a count of zero leaves its line out. Five pages with two tables and nothing else
 * give three lines.
 */
function summary({ stats, settings }: Converted): string[] {
  const { pages, imagePages, tables, images, headerFooterLines, pageNumbers } = stats
  const lines = [_t('{n} ta sahifa tahrirlanadigan hujjatga oʻtkazildi.', { n: pages })]
  if (imagePages > 0)
    lines.push(
      _t(
        '{n} ta sahifada tanib olinadigan matn yoʻq (skaner yoki rasm) — ular rasm sifatida qoʻshildi, matnini tahrirlab boʻlmaydi.',
        { n: imagePages },
      ),
    )
  if (tables > 0) lines.push(_t('{n} ta jadval tiklandi.', { n: tables }))
  if (images > 0) lines.push(_t('{n} ta rasm asl oʻlchamida olindi.', { n: images }))
  // Either kind of removed text is enough for this line. The settings only choose its wording:
  // whether page numbering was switched on in the new document.
  if (headerFooterLines + pageNumbers > 0)
    lines.push(
      settings.pageNumbers
        ? _t(
            'Har sahifada takrorlangan kolontitul va sahifa raqamlari matndan olib tashlandi (sahifa raqamlash yoqildi).',
          )
        : _t('Har sahifada takrorlangan kolontitul va sahifa raqamlari matndan olib tashlandi.'),
    )
  const advice = _t(
    'Murakkab bezaklar (ustunlar, chizmalar) soddalashtirilishi mumkin — hujjatni koʻzdan kechiring. Tayyor boʻlgach',
  )
  // The menu path is translated apart from the advice and joined to it here, with the full stop
  // added at the end.
  return [...lines, `${advice} ${_t('«Saqlash → Word (.docx)»')}.`]
}
