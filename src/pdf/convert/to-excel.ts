// "To Excel": the tables of the open PDF in a new workbook.
import { parseRange } from '../../print/page-range'
import { h } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import { dropDown, field } from '../../shell/ui/fields'
import { modal } from '../../shell/ui/modal'
import { toast } from '../../shell/ui/toast'
import { addressOf } from '../../workspace/files/file-types'
import { Store } from '../../workspace/store/documents'
import type { RecordOf } from '../../workspace/store/types'
import type { PdfScreen } from '../screen/screen'
import { progress } from '../tools/progress'
import { pdfConverter } from './converter'
import { flatCopy } from './flat-copy'

const TITLE = 'Excelʼga (jadvallar)'

interface Choice {
  pages: number[]
  isEach: boolean
}

/**
 * Asks for the pages first, then searches them on a flat copy, stores the workbook and only then
 * leaves for it through `go`. Without an open file nothing is asked, and a cancelled question ends
 * it before any work starts.
 */
export async function tablesToExcel(screen: PdfScreen, go: (address: string) => unknown): Promise<void> {
  const { file, record: source } = screen
  const choice = file && (await ask(file.pdf.numPages))
  if (!choice) return
  // The progress window's cancel button aborts this signal. The search then fails, and the `catch`
  // below tells that from a real error.
  const stop = new AbortController()
  const step = progress(_t('Jadvallar qidirilmoqda'), { cancel: () => stop.abort() })
  try {
    const { findTables, workbookOf } = await pdfConverter()
    const flat = await flatCopy(screen, file, _t(TITLE))
    // No copy means no search, but the progress window is already open and has to be closed here.
    if (!flat) return step.close()
    // The copy has to stay open while its pages are searched. `finally` closes it after a result,
    // an error or a cancel alike.
    const tables = await findTables(flat.pdf, {
      pages: choice.pages,
      onProgress: step.set,
      signal: stop.signal,
    }).finally(flat.close)
    step.close()
    if (tables.length === 0) {
      const text = _t('Bu sahifalarda jadval topilmadi. Skaner qilingan hujjatda avval matnni tanib oling.')
      await modal(_t(TITLE), h('p', null, text))
      return
    }
    // The number of names decides the layout in `workbookOf`: three tables with three names get a
    // sheet each, while a single name puts them below one another on one sheet with an empty row
    // between.
    const names = choice.isEach ? tables.map((_, i) => _t('{n}-jadval', { n: i + 1 })) : [_t('Jadvallar')]
    const record: RecordOf<'sheet'> = {
      id: Store.newId(),
      type: 'sheet',
      name: source?.name || _t('PDF hujjat'),
      updated: Date.now(),
      wb: workbookOf(tables, names),
      fileExt: null,
    }
    // Has to be finished before `go`, whose address leads to this record.
    await Store.put(record)
    if (flat.warning) await modal(_t(TITLE), h('p', { class: 'warning' }, flat.warning))
    toast(_t('{n} ta jadval tiklandi.', { n: tables.length }), 3500)
    go(addressOf(record))
  } catch (error) {
    step.close()
    // Whoever cancelled needs no message about it.
    if (stop.signal.aborted) return
    console.warn('The tables were not taken over', error)
    const text = _t('PDFʼdan matn olib boʻlmadi: {err}', { err: (error as Error).message })
    await modal(_t('Aylantirib boʻlmadi'), h('p', null, text))
  }
}

/**
 * Gives the pages and the layout, or undefined when the question is cancelled.
 */
async function ask(count: number): Promise<Choice | undefined> {
  const range = h('input', { class: 'inp', value: count > 1 ? `1-${count}` : '1' })
  const place = dropDown([
    ['each', _t('Har bir jadval alohida varaqda')],
    ['one', _t('Hammasi bitta varaqda')],
  ])
  // Built once, outside the loop, so that after a mistake the same fields come back with what was
  // typed in them.
  const body = h('div', null, field(_t('Sahifalar (masalan: 1-3, 7)'), range), field(_t('Varaqlar'), place))
  for (;;) {
    const sure = await modal(_t(TITLE), body, [
      { label: _t('Bekor qilish'), value: false },
      { label: _t('Aylantirish##btn'), value: true, primary: true },
    ])
    if (!sure) return undefined
    const pages = parseRange(range.value, count)
    // A page named twice is searched once; otherwise its tables would be taken over twice.
    if (pages) return { pages: [...new Set(pages)], isEach: place.value === 'each' }
    toast(_t('Sahifalar notoʻgʻri yozilgan'), 3000)
  }
}
