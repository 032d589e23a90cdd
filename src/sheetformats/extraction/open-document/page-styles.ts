// How the sheets of an OpenDocument spreadsheet are printed: each names a page, which names its layout.
import { MM_PER_INCH, PAPER_MM } from '../../../office/paper-sizes'
import { attributeOf, tagsIn, unescaped } from '../../../office/tags'
import type { PageTexts, SheetPrintSettings } from '../../../workbook/tool-records'
import { pixels } from './styles'

export interface PrintedPages {
  print: SheetPrintSettings
  /** What newer files of other programs say by attributes, by the names of their elements. */
  attributes: Record<string, Record<string, string>>
}

const PX_PER_INCH = 96

const inches = (length: string | undefined): number =>
  Math.round(((pixels(length) ?? 0) / PX_PER_INCH) * 1000) / 1000

/** The numbers of papers in workbook files. */
const PAPERS = { Letter: 1, Legal: 5, A3: 8, A4: 9, A5: 11 } as const

function paperOf(width: number, height: number): number {
  const [short, long] = [Math.min(width, height), Math.max(width, height)]
  for (const [name, number] of Object.entries(PAPERS)) {
    const [w, h] = PAPER_MM[name as keyof typeof PAPERS]
    if (Math.abs(w / MM_PER_INCH - short) + Math.abs(h / MM_PER_INCH - long) < 0.1) return number
  }
  return PAPERS.A4
}

/** By the names of the pages. */
export function readPages(styles: string): Map<string, PrintedPages> {
  const layouts = new Map(
    [...styles.matchAll(/<style:page-layout\s([^>]*)>([\s\S]*?)<\/style:page-layout>/g)].map(
      ([, own = '', content = '']) => [attributeOf(own, 'name'), layoutOf(content)],
    ),
  )
  const pages = new Map<string, PrintedPages>()
  for (const [, own = '', content = ''] of styles.matchAll(
    /<style:master-page\s([^>]*[^/])>([\s\S]*?)<\/style:master-page>/g,
  )) {
    const layout = layouts.get(attributeOf(own, 'page-layout-name'))
    if (!layout) continue
    const [header, footer] = [textsOf(content, 'header'), textsOf(content, 'footer')]
    const margins = { ...layout.print.margins }
    // Without a text there is no room for it either.
    if (!header) margins.top = margins.header
    if (!footer) margins.bottom = margins.footer
    const print = { ...layout.print, margins, ...(header && { header }), ...(footer && { footer }) }
    pages.set(attributeOf(own, 'name') ?? '', { ...layout, print })
  }
  return pages
}

function layoutOf(content: string): PrintedPages {
  const [page, header, footer] = ['page-layout-properties', 'header-style', 'footer-style'].map(name => {
    const at = content.indexOf(`<style:${name}`)
    const [tag] =
      at < 0
        ? []
        : tagsIn(content.slice(at), `${name.endsWith('properties') ? name : 'header-footer-properties'}`)
    return tag?.attributes ?? ''
  })
  const get = (name: string): string => attributeOf(page ?? '', name) ?? ''
  /** The distance to the cells is a part of it. */
  const room = (own = ''): number => inches(attributeOf(own, 'min-height') ?? '')
  const [top, bottom] = [inches(get('margin-top')), inches(get('margin-bottom'))]
  const [scale, shown] = [Number.parseInt(get('scale-to'), 10), get('print')]
  const [across, down] = ['scale-to-X', 'scale-to-Y'].map(name => Number.parseInt(get(name), 10) || 0)
  const all = Number.parseInt(get('scale-to-pages'), 10)
  const centred = get('table-centering')
  const first = Number.parseInt(get('first-page-number'), 10)
  const paper = paperOf(inches(get('page-width')), inches(get('page-height')))
  return {
    print: {
      land: get('print-orientation') === 'landscape',
      ...(paper !== PAPERS.A4 && { paper }),
      margins: {
        left: inches(get('margin-left')),
        right: inches(get('margin-right')),
        // The margins of newer files reach up to the cells.
        top: top + room(header),
        bottom: bottom + room(footer),
        header: top,
        footer: bottom,
      },
      ...(across || down
        ? { fit: true, fitW: across, fitH: down }
        : all && { fit: true, fitW: 1, fitH: all }),
      ...(scale && scale !== 100 && { scale }),
      ...(/both|horizontal/.test(centred) && { hc: true }),
      ...(shown.includes('grid') && { grid: true }),
      ...(shown.includes('headers') && { heads: true }),
    },
    attributes: {
      ...(/both|vertical/.test(centred) && { printOptions: { verticalCentered: '1' } }),
      ...((first || get('print-page-order') === 'ltr') && {
        pageSetup: {
          ...(get('print-page-order') === 'ltr' && { pageOrder: 'overThenDown' }),
          ...(first && { useFirstPageNumber: '1', firstPageNumber: String(first) }),
        },
      }),
    },
  }
}

const REGIONS = { left: 'l', center: 'c', right: 'r' } as const
/** Fields and what stands for them in workbook files. */
const FIELDS: Readonly<Record<string, string>> = {
  'page-number': '&P',
  'page-count': '&N',
  'sheet-name': '&A',
  'file-name': '&F',
  title: '&F',
  date: '&D',
  time: '&T',
}

function textsOf(page: string, name: 'header' | 'footer'): PageTexts | undefined {
  const [, own = '', content = ''] =
    new RegExp(`<style:${name}(\\s[^>]*)?>([\\s\\S]*?)</style:${name}>`).exec(page) ?? []
  if (own.includes('"false"')) return undefined
  const texts: PageTexts = {}
  for (const [, region = '', part = ''] of content.matchAll(
    /<style:region-(left|center|right)>([\s\S]*?)<\/style:region-\1>/g,
  ))
    texts[REGIONS[region as keyof typeof REGIONS]] = plainText(part)
  if (Object.keys(texts).length === 0) texts.c = plainText(content)
  return Object.values(texts).some(Boolean) ? texts : undefined
}

const plainText = (xml: string): string =>
  unescaped(
    xml
      .replace(/<text:([\w-]+)[^>]*>[^<]*<\/text:\1>/g, (whole, field: string) => FIELDS[field] ?? whole)
      .replace(/<\/text:p>(?=[\s\S]*<text:p)/g, '\n')
      .replace(/<[^>]*>/g, ''),
  )
