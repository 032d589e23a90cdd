// A PDF as a word document: its text flows again, in paragraphs, headings, lists and tables.
import { sanitizeHtml } from '../../richtext/foreign/sanitize'
import {
  type Orientation,
  PAGE_SIZES,
  type PageSettings,
  type PaperSize,
} from '../../richtext/model/page-settings'
import { isScanned } from '../drawing/scanned'
import type { PdfDocument } from '../lib/engine'
import { type Body, fontNamed, headingLevel, paragraphHtml, px, textHtml } from './markup'
import { type PageContent, readPage } from './page-content'
import { type Block, type PagePart, partsOf, type Table } from './page-parts'
import { pictureData } from './pictures'
import { commonest, median, type TextLine } from './text/lines'
import { type Edges, type Paragraph, paragraphsOf } from './text/paragraphs'
import { bodyLook, takeRepeated } from './text/repeated'

export interface ConvertOptions {
  onProgress(page: number, pages: number): void
  /** The page as a picture, for those without text. */
  renderPage(page: number): Promise<string>
  /** Breaks the work off. */
  signal?: AbortSignal
}

export interface Converted {
  html: string
  settings: Pick<PageSettings, 'size' | 'orient' | 'margins' | 'font' | 'fontSize' | 'pageNumbers' | 'hf'>
  headerFooter: { header: string; footer: string }
  /**
   * Only pages that could be read are counted; text, image and empty pages together make up
   * `pages`.
   */
  stats: {
    pages: number
    textPages: number
    imagePages: number
    emptyPages: number
    tables: number
    images: number
    headerFooterLines: number
    pageNumbers: number
  }
}

/** A page with the data of its pictures, read while the library holds them. */
interface ReadPage {
  content: PageContent
  /**
   * Keyed by the picture objects of `content` themselves, because the writer looks the data up by
   * `block.picture`; copies of them would not be found.
   */
  pictures: Map<unknown, string>
  /** The whole page, when it has no text. */
  scan: string | undefined
}

/**
 * Works in two passes. All pages are read first, since repeated lines, the body font, margins and
 * heading sizes come from the document as a whole; then one writer puts the pages out in order, so
 * a paragraph can run on from page to page.
 */
export async function convert(pdf: PdfDocument, options: ConvertOptions): Promise<Converted> {
  const pages: ReadPage[] = []
  let fault: unknown
  for (let n = 1; n <= pdf.numPages; n++) {
    options.onProgress(n, pdf.numPages)
    // Stands outside the catch, so breaking off ends the whole work and is not taken for an
    // unreadable page.
    options.signal?.throwIfAborted()
    const page = await readWhole(pdf, n, options).catch(error => {
      // One page that can't be read keeps nobody from the others.
      console.warn(`Page ${n} was left out`, error)
      fault = error
      return undefined
    })
    if (page) pages.push(page)
  }
  if (pages.length === 0) throw fault
  const contents = pages.map(({ content }) => content)
  const repeated = takeRepeated(contents)
  const { size, font } = bodyLook(contents)
  const body: Body = { size, font: fontNamed(font) ?? 'Times New Roman', headings: [] }
  const margins = marginsOf(contents, Boolean(repeated.header || repeated.footer || repeated.numbers))
  const parts: PagePart[][] = []
  for (const content of contents) parts.push(partsOf(content, parts.at(-1)))
  const headings = headingSizes(contents, size)
  const writer = pageWriter({ ...body, headings })
  // `parts` was built from `contents` in the same order as `pages`, so one index fits both even
  // when pages were left out.
  for (const [index, page] of pages.entries()) {
    options.signal?.throwIfAborted()
    writer.add(page, parts[index] ?? [], edgesOf(page.content, margins), margins)
  }
  const isText = ({ content, pictures, scan }: ReadPage) => !scan && content.items.length + pictures.size > 0
  return {
    html: sanitizeHtml(writer.html()),
    settings: {
      ...paperOf(contents),
      margins: margins.map(side => Math.round((side * 96) / 72)) as PageSettings['margins'],
      font: body.font,
      fontSize: size,
      pageNumbers: repeated.numbers > 0,
      hf:
        repeated.headerHtml || repeated.footerHtml
          ? { src: 'own', header: repeated.headerHtml, footer: repeated.footerHtml }
          : null,
    },
    headerFooter: { header: repeated.header, footer: repeated.footer },
    stats: {
      pages: pages.length,
      textPages: pages.filter(isText).length,
      imagePages: pages.filter(({ scan }) => scan).length,
      emptyPages: pages.filter(page => !isText(page) && !page.scan).length,
      ...writer.counts,
      headerFooterLines: repeated.lines,
      pageNumbers: repeated.numbers,
    },
  }
}

async function readWhole(pdf: PdfDocument, n: number, { renderPage }: ConvertOptions): Promise<ReadPage> {
  const page = await pdf.getPage(n)
  const content = await readPage(page)
  const pictures = new Map<unknown, string>()
  const isEmpty = content.items.every(item => item.n === 0)
  const hasChart = content.pictures.some(({ matrix }) => !matrix)
  const hasDrawing = content.pictures.length + content.shapes.length > 0
  // A page without text is drawn as a picture if there is anything on it, unless one of its
  // pictures has no matrix. A page with text is drawn only when isScanned() says so. If drawing
  // fails, the page goes the usual way below.
  if (isEmpty ? hasDrawing && !hasChart : await isScanned(page)) {
    const scan = await renderPage(n).catch(error => {
      console.warn(`Page ${n} has no picture`, error)
      return undefined
    })
    if (scan) page.cleanup()
    // What was written onto it is in the picture.
    if (scan) return { content: { ...content, items: [] }, pictures, scan }
  }
  for (const picture of content.pictures) {
    const data = await pictureData(page, picture, content.view)
    if (data) pictures.set(picture, data)
  }
  // Comes after the last pictureData(), which reads from what the page still holds.
  page.cleanup()
  return { content, pictures, scan: undefined }
}

/** Sizes that only short texts have, and that are larger than the rest. */
function headingSizes(pages: readonly PageContent[], body: number): number[] {
  const signs = new Map<number, number>()
  let all = 0
  for (const { items } of pages)
    for (const { size, n } of items) {
      // Half points bring nearly equal sizes together: 13.8 counts as 14.
      const rounded = Math.round(2 * size) / 2
      signs.set(rounded, (signs.get(rounded) ?? 0) + n)
      all += n
    }
  // With a body of 12 the limit is 13.8: size 14 counts as a heading size while it has under a
  // fifth of the whole, 13 does not. The largest come first.
  return [...signs]
    .filter(([size, n]) => size >= 1.15 * body && n < 0.2 * all)
    .map(([size]) => size)
    .sort((a, b) => b - a)
}

/**
 * Kept in points here; convert() turns them into pixels for the settings, 36 into 48.
 */
type Margins = [top: number, right: number, bottom: number, left: number]

/** In points: where most pages have their text. */
function marginsOf(pages: readonly PageContent[], hasRepeated: boolean): Margins {
  const full = pages.filter(({ items }) => items.length > 0)
  if (full.length === 0) return [36, 36, 36, 36]
  const within = (value: number, least: number, most: number) => Math.min(Math.max(value, least), most)
  const sides = full.map(({ items, rules, width, height }) => {
    const drawn = rules.filter(({ level }) => level)
    return {
      top: Math.min(...items.map(({ y, size }) => y - 0.9 * size)),
      left: Math.min(...items.map(({ x }) => x), ...drawn.map(({ from }) => from)),
      right: width - Math.max(...items.map(({ x, w }) => x + w), ...drawn.map(({ to }) => to)),
      bottom: height - Math.max(...items.map(({ y, size }) => y + 0.25 * size)),
    }
  })
  const least = hasRepeated ? 36 : 20
  const [{ width } = { width: 595 }] = full
  // The bottom takes the smallest gap instead of the median, as pages that end early have large
  // ones: 60, 65 and 400 give 60. The limits keep odd pages from pushing the text too far in or
  // out to the edge of the paper.
  return [
    within(median(sides.map(({ top }) => top)), least, 120),
    // Letters of another font may be a little wider.
    within(median(sides.map(({ right }) => right)) - 2, 18, 0.3 * width),
    within(Math.min(...sides.map(({ bottom }) => bottom)), least, 72),
    within(median(sides.map(({ left }) => left)), 20, 0.3 * width),
  ]
}

/**
 * Takes back the 2 points that marginsOf() gave away at the right: a page 595 wide with a gap of
 * 70 has a margin of 68 and its edge at 525 again.
 */
const edgesOf = ({ width }: PageContent, [, right, , left]: Margins): Edges => ({
  left,
  right: width - right - 2,
})

function paperOf(pages: readonly PageContent[]): { size: PaperSize; orient: Orientation } {
  const usual = commonest(pages.map(({ width, height }) => [`${Math.round(width)} ${Math.round(height)}`, 1]))
  const [width = 595, height = 842] = (usual ?? '').split(' ').map(Number)
  // Points become pixels, 595 by 842 about 793 by 1123, and the sides are put in order, so a page
  // lying on its side finds the same paper.
  const [short, long] = [Math.min(width, height), Math.max(width, height)].map(side => (side * 96) / 72)
  const far = ([w, h]: readonly [number, number]) => Math.abs(w - (short ?? 0)) + Math.abs(h - (long ?? 0))
  const sizes = Object.keys(PAGE_SIZES) as PaperSize[]
  const size = sizes.reduce((best, one) => (far(PAGE_SIZES[one]) < far(PAGE_SIZES[best]) ? one : best), 'A4')
  return { size, orient: width > height ? 'landscape' : 'portrait' }
}

const BREAK = '<div class="page-break"></div>'

/** Writes pages one after the other; a paragraph that goes on over the edge of a page stays one. */
function pageWriter(body: Body) {
  // Finished pieces in reading order. Whatever else is pushed here needs a flush() before it, or
  // it would overtake the paragraphs still held in `open`.
  const html: string[] = []
  const counts = { tables: 0, images: 0 }
  /** Not written yet: the next page may go on with it. */
  let open: { paragraphs: Paragraph[]; edges: Edges } | undefined
  /** What was left of the page before. */
  let free = 0

  function flush(): void {
    if (open) html.push(textHtml(open.paragraphs, body))
    open = undefined
  }

  function text(paragraphs: Paragraph[], edges: Edges): void {
    const [last, first] = [open?.paragraphs.at(-1), paragraphs[0]]
    if (open && last && first && goesOver(last, first, open.edges, body)) {
      // The lines join the old paragraph before any markup exists, so it is written as one; the
      // edges of the new page hold from here on.
      last.lines.push(...first.lines)
      open.paragraphs.push(...paragraphs.slice(1))
      open.edges = edges
      return
    }
    flush()
    open = { paragraphs, edges }
  }

  /** Free space before a table or a picture belongs to the paragraph above. */
  function room(height: number): void {
    const last = open?.paragraphs.at(-1)
    // Has to be set before flush(), which turns the paragraph into markup. Overlapping blocks
    // would give a negative height, so it is kept at 0.
    if (last) last.below = Math.max(0, height)
    flush()
  }

  return {
    counts,
    html: () => {
      flush()
      return html.join('') || '<p><br></p>'
    },
    add(
      { content, pictures, scan }: ReadPage,
      parts: readonly PagePart[],
      margins: Edges,
      [top, , bottom]: Margins,
    ): void {
      // A break is written only if the first block here would still have fitted on the page
      // before. With a height of 842, a bottom margin of 60 and the lowest text at 500, 282 are
      // free: more than the 70 assumed for text, so there is a break. With 40 free the text just
      // flows on.
      const endsEarly = html.length + (open ? 1 : 0) > 0 && free > heightOf(parts[0]?.blocks[0])
      if (endsEarly) {
        flush()
        html.push(BREAK)
      }
      /** Where the block above ends. */
      let above = endsEarly || html.length === 0 ? top : undefined
      const wide = margins.right - margins.left
      if (scan) {
        flush()
        const high = (wide * content.height) / content.width
        html.push(
          `<p style="margin-bottom:0pt"><img src="${scan}" style="width:${px(wide)};height:${px(high)}"></p>`,
        )
      }
      for (const { blocks, edges = margins } of scan ? [] : parts) {
        for (const block of blocks)
          if (block.kind === 'text') {
            text(paragraphsOf(block.lines, edges, above), edges)
            above = bottomOf(block.lines)
          } else if (block.kind === 'table') {
            room(block.y - (above ?? block.y))
            html.push(tableHtml(block, body, margins))
            counts.tables++
            // A table has some space below by itself.
            above = block.bottom + 8
          } else {
            const data = pictures.get(block.picture)
            if (!data) continue
            const { x, y, right, bottom } = block.picture
            room(y - (above ?? y))
            above = bottom
            const scale = Math.min(1, wide / (right - x))
            const isCentred = Math.abs((x + right) / 2 - (edges.left + edges.right) / 2) < 12
            // A signature stays at its side of the page.
            const most = edges.right - edges.left - scale * (right - x)
            // Between edges 70 and 525, a picture from 400 to 540 would be indented by 330, but
            // its width of 140 leaves only 315, so 315 is used.
            const indent = isCentred ? 0 : Math.min(x - edges.left, most)
            html.push(
              `<p style="margin-bottom:0pt${isCentred ? ';text-align:center' : indent > 6 ? `;margin-left:${px(indent)}` : ''}"><img src="${data}" style="width:${px(scale * (right - x))};height:${px(scale * (bottom - y))}"></p>`,
            )
            counts.images++
          }
        // Gaps are measured within a part, not from the end of the one before.
        above = undefined
      }
      // After a scan nothing can flow on, so the next page always gets a break.
      free = scan ? Number.POSITIVE_INFINITY : content.height - bottom - lowest(content)
    },
  }
}

const bottomOf = (lines: readonly TextLine[]): number => {
  const last = lines.at(-1)
  return last ? last.y + 0.25 * last.maxSize : 0
}

/** How much room the beginning of a page would have taken on the page before. */
function heightOf(block: Block | undefined): number {
  // A picture must fit whole; a table or a text can begin at the foot of a page, so a fixed figure
  // does for them.
  if (block?.kind === 'picture') return block.picture.bottom - block.picture.y + 6
  return block?.kind === 'table' ? 50 : 70
}

const lowest = ({ items, rules }: PageContent): number =>
  Math.max(0, ...items.map(({ y }) => y), ...rules.map(({ level, at, to }) => (level ? at : to)))

/** The last line is full and no sentence ends there, or the next one begins in its middle. */
function goesOver(last: Paragraph, first: Paragraph, { right }: Edges, body: Body): boolean {
  const line = last.lines.at(-1)
  const next = first.lines[0]
  // Paragraphs of different sizes, list items and lines in several pieces stay apart, and so do
  // headings by the next check.
  if (!line || !next || last.size !== first.size || first.marker || line.segments.length > 1) return false
  if (headingLevel(last, body) || headingLevel(first, body) || next.segments.length > 1) return false
  // All three must hold: a small letter at the start, no closing mark before it, and a last line
  // that reaches within 60 points of the edge, past 465 for an edge at 525.
  return /^\p{Ll}/u.test(next.text) && !/[.!?:;]$/.test(line.text) && line.right > right - 60
}

function tableHtml(
  { rows, widths, heights, isDrawn, isSides = false, right, x, y }: Table,
  body: Body,
  { left, right: end }: Edges,
): string {
  const wide = end - left
  // Tables wider than the text shrink; the 1 keeps a table without width from dividing by zero.
  const scale = Math.min(1, wide / Math.max(1, right - x))
  const columns = widths.map(width => `<col style="width:${px(scale * width)}">`).join('')
  const cells = rows.map(row =>
    row.map(cell => {
      const span = `${cell.columns > 1 ? ` colspan="${cell.columns}"` : ''}${cell.rows > 1 ? ` rowspan="${cell.rows}"` : ''}`
      const look = ` style="${cell.color ? `background-color:${cell.color};` : ''}padding:1px 5px"`
      const ground = { ...body, isOnColor: Boolean(cell.color) }
      const inner = isDrawn
        ? { left: cell.x + 5, right: cell.right - 5 }
        : { left: cell.x, right: cell.right }
      // Only sides get a starting height and keep the space above their paragraphs; in other
      // tables that space is set to 0.
      const paragraphs = paragraphsOf(cell.lines, inner, isSides ? y : undefined).map(one => ({
        ...one,
        above: isSides ? one.above : 0,
        // The longest line of a side says nothing of its edge.
        align: isSides && one.align === 'justify' ? 'left' : one.align,
        indent: 0,
      }))
      const content = paragraphs.map(one => paragraphHtml({ ...one, firstIndent: 0 }, ground, 'p')).join('')
      return `<td${span}${look}>${content || '<p style="margin-bottom:0pt"><br></p>'}</td>`
    }),
  )
  const lines = cells
    .map((row, i) => `<tr${heights[i] ? ` style="height:${px(heights[i])}"` : ''}>${row.join('')}</tr>`)
    .join('')
  // From nine tenths of the text width on, a table gets no width of its own. In a text 455 wide
  // that begins at 70, a table from 90 to 390 gets 300 and a left margin of 20.
  const look =
    right - x < 0.9 * wide
      ? ` style="width:${px(right - x)}${x - left > 6 ? `;margin-left:${px(x - left)}` : ''}"`
      : ''
  return `<table${isDrawn ? '' : ' class="nb"'}${look}><colgroup>${columns}</colgroup><tbody>${lines}</tbody></table>`
}
