// What is known of a file: its size, its paper, who made it.

import { h } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import { modal } from '../../shell/ui/modal'
import { nameOf } from '../file/name'
import { sizeText } from '../input/pager'
import type { PdfScreen } from '../screen/screen'
import { seenSize } from '../view/geometry'

export async function showProperties(screen: PdfScreen): Promise<void> {
  const { file, view } = screen
  if (!file) return
  const { info } = await file.pdf.getMetadata().catch(() => ({ info: {} })) // Told by the rest alone.
  const known = info as Readonly<Record<string, unknown>>
  // An entry that is missing or not a string becomes '', and its row is then left out.
  const text = (name: string) => (typeof known[name] === 'string' ? (known[name] as string).trim() : '')
  // `current` counts from 1, the list from 0. Without such a page the paper size stays empty.
  const page = view.pages[view.current - 1]
  // Turns points into millimetres, 72 points being 25.4 mm: a page of 595 by 842 points is shown
  // as 210 × 297 mm.
  const paper = page && seenSize(page.shape, 25.4 / 72)
  // An empty value marks a row that has nothing to tell. The creating program joins two entries
  // with a slash only when both are there.
  const rows: (readonly [string, string])[] = [
    [_t('Fayl'), `${nameOf(screen)}.pdf`],
    [_t('Hajmi'), sizeText(file.bytes.length)],
    [_t('Sahifalar'), `${view.pages.length}`],
    [_t('Sahifa oʻlchami'), paper ? `${Math.round(paper.width)} × ${Math.round(paper.height)} mm` : ''],
    [_t('Sarlavha'), text('Title')],
    [_t('Muallif'), text('Author')],
    [_t('Mavzu##pdf'), text('Subject')],
    [_t('Yaratgan dastur'), [text('Creator'), text('Producer')].filter(Boolean).join(' / ')],
    ['PDF', text('PDFFormatVersion')],
    [_t('Himoya'), file.isProtected || screen.protection ? _t('Shifrlangan') : _t('Yoʻq')],
  ]
  // Rows without a value go first; the rest are flattened, because a `dl` takes its names and
  // values as alternating children.
  const body = h(
    'dl',
    { class: 'pdf-facts' },
    rows.filter(([, value]) => value).flatMap(([name, value]) => [h('dt', null, name), h('dd', null, value)]),
  )
  await modal(_t('PDF haqida'), body)
}
