// Paragraphs, tables and pictures as the HTML of a word document. Texts of a PDF are foreign: each one is escaped here.
import { esc } from '../../shell/base/dom'
import { fontStack } from '../../shell/ui/fonts'
import { commonest, type TextItem, type TextLine } from './text/lines'
import { isBold, LEADER, type Paragraph } from './text/paragraphs'

/** What the whole document is written in; only what differs from it is said. */
export interface Body {
  /**
   * In points. A paragraph of exactly this size is written without a font-size, unless it is a
   * heading.
   */
  size: number
  /** The name of the font as people know it. */
  font: string
  /** The sizes of headings, the largest first. */
  headings: readonly number[]
  /** The text stands on a coloured ground, where white can be read. */
  isOnColor?: boolean
}

/**
 * CSS counts 96 pixels and 72 points to the inch, so 12 points are 16 pixels and 10 points come
 * out as 13.3px.
 */
const PX = 96 / 72
export const px = (points: number): string => `${Math.round(points * PX * 10) / 10}px`
const pt = (points: number): string => `${Math.round(points * 10) / 10}pt`

/**
 * Drops whatever is false, empty or undefined. With nothing left it gives an empty string, by
 * which `lookOf` knows that no span is needed; otherwise it begins with a space, to go right
 * behind a tag's name.
 */
const attributes = (styles: readonly (string | false | undefined)[]): string => {
  const said = styles.filter(Boolean).join(';')
  return said && ` style="${esc(said)}"`
}

/** The names inside files, and what the fonts are called. */
const FONTS: readonly [RegExp, string][] = [
  [/times|liberation ?serif|tinos|nimbus ?rom|cmr\d|termes/i, 'Times New Roman'],
  [/arial ?narrow/i, 'Arial Narrow'],
  [/arial|liberation ?sans|arimo|helvet|nimbus ?sans/i, 'Arial'],
  [/calibri|carlito/i, 'Calibri'],
  [/cambria|caladea/i, 'Cambria'],
  [/courier|liberation ?mono|cousine|cmtt/i, 'Courier New'],
  [/georgia/i, 'Georgia'],
  [/verdana|dejavu ?sans/i, 'Verdana'],
  [/tahoma/i, 'Tahoma'],
  [/segoe/i, 'Segoe UI'],
  [/trebuchet/i, 'Trebuchet MS'],
]

/**
 * The first form that fits wins, so narrow ones must stand before wide ones: "ArialNarrow" would
 * also fit plain Arial. An unknown name gives undefined, and the text then says no font.
 */
export const fontNamed = (name: string): string | undefined => FONTS.find(([form]) => form.test(name))?.[1]

/**
 * 0 means no heading. A size listed in `headings` decides by its rank; otherwise bold text must
 * also be numbered or in capitals. No level goes beyond 3.
 */
export function headingLevel({ lines, size, marker }: Paragraph, { size: usual, headings }: Body): number {
  const text = lines.map(line => line.text).join(' ')
  if (text.length > 160 || lines.length > 3 || text.includes('\t') || !/\p{L}{2}/u.test(text)) return 0
  const rank = headings.indexOf(size)
  if (rank >= 0) return Math.min(rank + 1, 3)
  if (size < usual - 0.6 || !lines.every(isBold) || /[,;:]$/.test(text)) return 0
  // "2.1 Scope", "IV. Results" and "§ 5" count as numbered; "2024 report" doesn't, as at most two
  // digits may stand together.
  const isNumbered = Boolean(marker) || /^(?:\d{1,2}(?:\.\d{1,2})*\.?|[IVX]+\.|§)\s/.test(text)
  const isLoud = text.length > 3 && text === text.toUpperCase()
  // One level below those told by size: with one heading size this gives 2, with none 1.
  return isNumbered || isLoud ? Math.min(headings.length + 1, 3) : 0
}

const WORDS_MEET = /\p{L}-$/u

/**
 * With a `tag` nothing is tested for being a heading; `listHtml` passes `li`, whose marker is
 * taken out of the text and whose indents are left to the list.
 */
export function paragraphHtml(paragraph: Paragraph, body: Body, tag?: string): string {
  const { lines, align, indent, firstIndent, size, leading, above, below = 0, marker } = paragraph
  const level = tag ? 0 : headingLevel(paragraph, body)
  const name = tag ?? (level ? `h${level}` : 'p')
  const isItem = name === 'li'
  const tabs = tabStops(paragraph)
  let html = ''
  // How many characters of the marker are still to be removed. It outlives the loop below, since a
  // marker may be spread over several runs.
  let skip = isItem ? (marker?.trim().length ?? 0) : 0
  for (const [index, line] of lines.entries()) {
    const runs = runsOf(line, size, body, level > 0)
    const [first] = runs
    if (skip > 0 && first) {
      // The list draws the sign itself.
      for (const run of runs) {
        // For the marker "1." in the runs "1" and ". Text", the first run loses one character and
        // the second the other, which leaves "Text". A run that ends up empty hands the trimming
        // on to the next.
        const cut = run.text.trimStart().slice(0, skip).length
        run.text = run.text.trimStart().slice(cut)
        skip -= cut
        if (skip > 0) continue
        run.text = run.text.trimStart()
        if (run.text) break
      }
    }
    const next = lines[index + 1]
    const last = runs.at(-1)
    if (last && next) {
      // "docu-" before "ment" loses its hyphen; before a capital or a digit the hyphen stays. A
      // soft hyphen goes in either case. Other lines get a space, or their words would run
      // together.
      const isCut = WORDS_MEET.test(last.text) && /^\p{Ll}/u.test(next.text)
      last.text = isCut || last.text.endsWith('\u00ad') ? last.text.slice(0, -1) : `${last.text} `
    }
    html += runs.map(runHtml).join('')
  }
  const isPlainHeading = level > 0
  // Headings state their size and weight even where these are usual, because heading tags bring
  // their own. Odd values are held back: line heights outside 0.9 to 3 are left out, and margins
  // end at 400 points.
  const style = attributes([
    isPlainHeading && `color:${headingColor(lines, body)}`,
    (isPlainHeading || size !== body.size) && `font-size:${pt(size)}`,
    isPlainHeading && !lines.every(isBold) && 'font-weight:normal',
    align !== 'left' && `text-align:${align}`,
    !isItem && indent > 0 && `margin-left:${pt(indent)}`,
    !isItem && firstIndent !== 0 && `text-indent:${pt(firstIndent)}`,
    leading !== undefined && leading > 0.9 && leading < 3 && `line-height:${leading.toFixed(2)}`,
    !isItem && `margin-top:${pt(Math.min(Math.max(0, above), 400))}`,
    `margin-bottom:${pt(Math.min(below, 400))}`,
  ])
  // A paragraph without text gets a line break, so that it keeps its height.
  return `<${name}${tabs && ` data-tabs="${tabs}"`}${style}>${html || '<br>'}</${name}>`
}

/** Where the pieces of a line stand that has wide gaps. What ends at the right edge stays there. */
function tabStops({ lines: [line], indent, edges }: Paragraph): string {
  const [first, ...others] = line?.segments ?? []
  if (!line || !first) return ''
  const width = Math.round(edges.right - edges.left)
  // A leader needs just one stop, at the right edge and filled with dots; `runHtml` puts the tab
  // where the leader stood.
  if (LEADER.test(line.text)) return `${width}:right:dot`
  // Measured from the left edge: with edges at 50 and 550 and no indent, a piece from 200 to 300
  // gives "150:left" and one that ends at 548 gives "500:right".
  return others
    .map(({ x, right }) =>
      edges.right - right < 3 ? `${width}:right` : `${Math.max(1, Math.round(x - first.x + indent))}:left`,
    )
    .join(';')
}

/**
 * A stretch of one look. Its text is not yet escaped, and `paragraphHtml` still changes it in
 * place before `runHtml` writes it.
 */
interface Run {
  text: string
  open: string
  close: string
  /** Markup before the text. */
  before: string
}

const TAB = '<span class="tab"></span>'

function runsOf(line: TextLine, size: number, body: Body, isHeading: boolean): Run[] {
  const runs: Run[] = []
  for (const [index, segment] of line.segments.entries())
    for (const [at, item] of segment.items.entries()) {
      // Each segment after the first begins with a tab, and a run that has one is never joined to
      // the run before it.
      const before = index > 0 && at === 0 ? TAB : ''
      const [open, close] = lookOf(item, line, size, body, isHeading)
      const last = runs.at(-1)
      // The space before a word that looks different belongs to the one before it.
      const space = /^\s+/.exec(item.s)?.[0] ?? ''
      if (last && !before && last.open === open) last.text += item.s
      else if (last && !before && space) {
        last.text += space
        runs.push({ text: item.s.slice(space.length), open, close, before })
      } else runs.push({ text: item.s, open, close, before })
    }
  const [first, last] = [runs[0], runs.at(-1)]
  if (first) first.text = first.text.trimStart()
  if (last) last.text = last.text.trimEnd()
  return runs
}

/** Neither black nor, on white paper, nearly white. */
export function isSeen(
  color: string | undefined,
  { isOnColor = false }: Pick<Body, 'isOnColor'>,
): color is string {
  if (!color || !/^#[\da-f]{6}$/i.test(color)) return false
  const parts = [1, 3, 5].map(at => Number.parseInt(color.slice(at, at + 2), 16))
  // Up to #282828 a grey counts as black, and from #e1e1e1 on as white. Yellow, #ffff00, is seen,
  // as its blue is 0.
  return Math.max(...parts) > 40 && (isOnColor || Math.min(...parts) < 225)
}

/**
 * One colour for the whole heading, since `lookOf` says none for its pieces.
 */
function headingColor(lines: readonly TextLine[], body: Body): string {
  const color = commonest(lines.flatMap(({ items }) => items.map(item => [item.color, item.n] as const)))
  return isSeen(color, body) ? color : '#000000'
}

function lookOf(
  item: TextItem,
  line: TextLine,
  size: number,
  body: Body,
  isHeading: boolean,
): [open: string, close: string] {
  const names: string[] = []
  if (item.b && !isHeading) names.push('b')
  if (item.i) names.push('i')
  if (item.u && !item.link) names.push('u')
  const isSmall = item.size < 0.8 * line.maxSize
  // y grows downwards. In a line of size 12, text below 9.6 is raised if it lies more than 1.8
  // higher than the line, and lowered if more than 0.6 deeper.
  if (isSmall && item.y < line.y - 0.15 * line.maxSize) names.push('sup')
  else if (isSmall && item.y > line.y + 0.05 * line.maxSize) names.push('sub')
  const font = fontNamed(item.font)
  // To half points: 10.3 becomes 10.5. Raised and lowered text gets no size, as its tags make it
  // smaller already.
  const own = Math.round(2 * item.size) / 2
  const style = attributes([
    font !== undefined && font !== body.font && `font-family:${fontStack(font)}`,
    !isHeading && !item.link && isSeen(item.color, body) && `color:${item.color}`,
    !names.some(name => name.startsWith('su')) && Math.abs(own - size) > 0.6 && `font-size:${pt(own)}`,
  ])
  const open = names.map(name => `<${name}>`).join('') + (style && `<span${style}>`)
  // `reverse` turns `names` round in place, so `open` has to be built before this.
  const close =
    (style && '</span>') +
    names
      .reverse()
      .map(name => `</${name}>`)
      .join('')
  return [open, close]
}

/**
 * Split before escaping, or the tab's own markup would be escaped too. An empty run still writes
 * its tab.
 */
const runHtml = ({ text, open, close, before }: Run): string =>
  before + (text ? open + text.replace(/\s+/g, ' ').split(LEADER).map(esc).join(TAB) + close : '')

/** Paragraphs one after the other; items that belong together become lists. */
export function textHtml(paragraphs: readonly Paragraph[], body: Body): string {
  let html = ''
  for (let at = 0; at < paragraphs.length; ) {
    const list = listFrom(paragraphs, at, body)
    const paragraph = paragraphs[at]
    if (list.length > 0) html += listHtml(list, body)
    else if (paragraph) html += paragraphHtml(paragraph, body)
    // Moves on by at least one, also when no list begins here.
    at += list.length || 1
  }
  return html
}

const startOf = ({ lines }: Paragraph): number => lines[0]?.x ?? 0
/**
 * "3)" gives 3; a bullet, a letter or no marker gives NaN, which the callers take as unnumbered.
 */
const numberOf = ({ marker }: Paragraph): number => Number.parseInt(marker ?? '', 10)

/** Items that are set in further belong to the one above. */
const isDeeper = (item: Paragraph, than: Paragraph): boolean => startOf(item) > startOf(than) + 8

/** The items from here on; a lone dash begins a line of speech, and a lone number may be a title. */
function listFrom(paragraphs: readonly Paragraph[], start: number, body: Body): Paragraph[] {
  const items: Paragraph[] = []
  for (const paragraph of paragraphs.slice(start)) {
    if (!paragraph.marker || headingLevel(paragraph, body) > 0) break
    const [first] = items
    // The nearest earlier item that isn't set in further. With "1." at 50 and a bullet at 70, a
    // "2." at 50 is compared with "1." and not with the bullet.
    const before = items.findLast(item => !isDeeper(item, paragraph))
    const goesOn =
      !first ||
      !before ||
      isDeeper(paragraph, before) ||
      (isNext(before, paragraph) && !isDeeper(first, paragraph))
    if (!goesOn) break
    items.push(paragraph)
  }
  // Without a list, `textHtml` writes the item as a paragraph that keeps its marker in the text.
  return items.length > 1 || /^[•●▪‣\uf0b7\uf0a7]/u.test(items[0]?.marker ?? '') ? items : []
}

/**
 * Bullets go on with the same sign, numbers only with the next one: "5." after "3." ends the list.
 */
function isNext(before: Paragraph, item: Paragraph): boolean {
  const number = numberOf(item)
  return Number.isNaN(number)
    ? item.marker?.trim() === before.marker?.trim()
    : number === numberOf(before) + 1
}

function listHtml(items: readonly Paragraph[], body: Body): string {
  const [first] = items
  if (!first) return ''
  const number = numberOf(first)
  // NaN fails this test too, so unnumbered items get `ul`.
  const name = number >= 0 ? 'ol' : 'ul'
  const bracket = name === 'ol' && first.marker?.includes(')') ? ' type="1)"' : ''
  const start = number > 1 ? ` start="${number}"` : ''
  let html = ''
  for (let at = 0; at < items.length; ) {
    const [item, ...rest] = items.slice(at)
    if (!item) break
    // The items up to the next one that is not deeper belong to this one; -1 means that all the
    // rest do.
    const end = rest.findIndex(other => !isDeeper(other, item))
    const deeper = end < 0 ? rest : rest.slice(0, end)
    // The inner list has to stand inside its item, so it goes in before the closing tag. Without
    // deeper items it is empty, which also ends the recursion.
    html += paragraphHtml(item, body, 'li').replace(/<\/li>$/, `${listHtml(deeper, body)}</li>`)
    at += 1 + deeper.length
  }
  return `<${name}${bracket}${start}>${html}</${name}>`
}
