// "Recognise text": asks for the language and the pages, reads the scans among them and lays their words under them.
import { parseRange } from '../../print/page-range'
import { h } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import { dropDown, field } from '../../shell/ui/fields'
import { modal } from '../../shell/ui/modal'
import { toast } from '../../shell/ui/toast'
import { writtenOn } from '../drawing/scanned'
import { changeFile } from '../file/change-file'
import type { PdfDocument } from '../lib/engine'
import type { PdfScreen } from '../screen/screen'
import { progress } from '../tools/progress'
import { hasText } from './has-text'
import { beside, readScan, withOfficialSigns } from './read-scan'
import { type Language, startRecogniser } from './recogniser'
import { type PlacedWord, withTextLayer } from './text-layer'

/**
 * Lets the user choose languages and pages, reads those pages that have no text of their own, and
 * puts the words found into the file as a text layer. Pages with text are sorted out before the
 * recogniser is started, and words already written onto a scan are left out. One way in works on
 * the open screen, with questions, progress and messages; the other takes a ready choice and hands
 * back bytes. Both share the same reading step.
 */
const TITLE = 'Matnni tanib olish (OCR)'

interface Choice {
  languages: readonly Language[]
  /** Indexes from 0. */
  pages: readonly number[]
}

/**
 * Ends quietly without a file or when the question is cancelled. The file is changed only after
 * all chosen pages were read, so stopping halfway through the reading leaves it as it was.
 */
export async function recogniseText(screen: PdfScreen): Promise<void> {
  const { file } = screen
  const choice = file && (await ask(file.pdf.numPages))
  if (!choice) return
  const stop = new AbortController()
  const step = progress(_t('Matn tanib olinmoqda'), { cancel: () => stop.abort() })
  try {
    const words = await readPages(file.pdf, choice, step.set, stop.signal)
    // Counts words, not pages, since a page that was read may have an empty list.
    const count = [...words.values()].reduce((sum, list) => sum + list.length, 0)
    if (count === 0) {
      // Closed before the message opens; `finally` closes it once more, so `close` must bear a
      // second call.
      step.close()
      await modal(_t(TITLE), h('p', null, _t('Tanlangan sahifalarda tanib olinadigan yangi matn topilmadi.')))
      return
    }
    const isDone = await changeFile(screen, _t(TITLE), plain => withTextLayer(plain, words), {
      keepMarks: true,
    })
    if (isDone)
      toast(
        _t(
          '{n} ta soʻz tanib olindi. Endi matnni qidirish va nusxalash mumkin. Faylga yozish uchun «Saqlash»',
          { n: count },
        ),
        5000,
      )
  } catch (error) {
    // Stopping makes the reading throw, which is no error to tell the user about.
    if (stop.signal.aborted) return
    console.warn('The text was not recognised', error)
    toast(_t('Matnni tanib boʻlmadi: {err}', { err: (error as Error).message }), 5000)
  } finally {
    step.close()
  }
}

async function ask(count: number): Promise<Choice | undefined> {
  const language = dropDown([
    // Who doesn't choose gets both scripts right: in the wrong one, texts come out as nonsense.
    ['uzb+uzb_cyrl', _t('Oʻzbekcha, lotin va kirill yozuvi')],
    ['uzb', _t('Oʻzbekcha, lotin yozuvi')],
    ['uzb_cyrl', _t('Oʻzbekcha, kirill yozuvi')],
    ['eng', _t('Inglizcha')],
    ['uzb+eng', _t('Oʻzbekcha (lotin) va inglizcha')],
  ])
  const range = h('input', { class: 'inp', value: count > 1 ? `1-${count}` : '1' })
  const body = h(
    'div',
    { class: 'pdf-ask' },
    field(_t('Hujjat tili'), language),
    field(_t('Sahifalar (masalan: 1-3, 7)'), range),
    h('p', { class: 'side-hint' }, _t('Matni bor sahifalar oʻzgarmaydi. Bir sahifa bir necha soniya oladi.')),
  )
  // The same `body` is shown again after a wrong range, so the language and the typed pages are
  // still there to be mended.
  for (;;) {
    const sure = await modal(_t(TITLE), body, [
      { label: _t('Bekor qilish'), value: false },
      { label: _t('Tanib olish'), value: true, primary: true },
    ])
    if (!sure) return undefined
    const pages = parseRange(range.value, count)
    // Pages named twice are read once: "1-3, 2" gives the indexes 0, 1 and 2. The language value
    // splits at the plus, so "uzb+eng" gives two.
    if (pages) return { pages: [...new Set(pages)], languages: language.value.split('+') as Language[] }
    toast(_t('Sahifalar notoʻgʻri yozilgan'), 3000)
  }
}

/** The words of the pages that had none. */
async function readPages(
  pdf: PdfDocument,
  { pages, languages }: Choice,
  tellAll: (done: number, all: number, text: string) => unknown,
  signal: AbortSignal,
): Promise<Map<number, PlacedWord[]>> {
  const found = new Map<number, PlacedWord[]>()
  // Collected before any reading, so the total for the progress is known and the recogniser isn't
  // started for nothing.
  const scans: number[] = []
  for (const index of pages) {
    signal.throwIfAborted()
    if (!(await hasText(pdf, index + 1))) scans.push(index)
  }
  if (scans.length === 0) return found
  const recogniser = await startRecogniser(languages, signal)
  try {
    for (const [done, index] of scans.entries()) {
      const text = _t('{i}-sahifa, jami {n}', { i: done + 1, n: scans.length })
      // Whole pages plus the part of this one: halfway through the second of four scans it tells
      // 1.5 of 4.
      const tell = (part: number) => tellAll(done + part, scans.length, text)
      tell(0)
      const page = await pdf.getPage(index + 1)
      // Both need the page, so its cleanup waits until they are done.
      const words = beside(await writtenOn(page), await readScan(page, recogniser, tell))
      page.cleanup()
      // With three words or fewer on a page, those without a letter or digit are dropped, as
      // specks are easily read as signs. From four words on, signs stay as part of the text.
      const isRead = ({ text: word }: PlacedWord) => /[\p{L}\p{N}]/u.test(word) || words.length > 3
      found.set(
        index,
        words.filter(isRead).map(word => ({ ...word, text: withOfficialSigns(word.text, languages) })),
      )
    }
  } finally {
    // Ends the recogniser after a failure or a stop, too.
    recogniser.end()
  }
  return found
}

/** The file with the words of its scans, and how many they are. Undefined when there was nothing to read. */
export async function recognised(
  plain: Uint8Array,
  pdf: PdfDocument,
  choice: Choice,
  tell: (done: number, all: number, text: string) => unknown,
  signal: AbortSignal,
): Promise<{ bytes: Uint8Array; count: number } | undefined> {
  // Shows no messages and catches nothing: errors and a stop by `signal` reach the caller.
  const words = await readPages(pdf, choice, tell, signal)
  const count = [...words.values()].reduce((sum, list) => sum + list.length, 0)
  return count > 0 ? { bytes: await withTextLayer(plain, words), count } : undefined
}
