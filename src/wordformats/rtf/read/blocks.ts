// Paragraphs and what stands in them as the document's HTML.
import { esc } from '../../../shell/ui/dom'
import type { RunProps, Side } from '../../docx/read/parts/properties'
import { blockCss, headingCss, paraCss, runCss, short } from '../../docx/read/text/css'
import type { Border, Paragraph, Piece } from './reading'

const SIDES: readonly Side[] = ['top', 'right', 'bottom', 'left']

const STYLES = new Map([
  ['db', 'double'],
  ['triple', 'double'],
  ['dot', 'dotted'],
  ['dash', 'dashed'],
  ['dashsm', 'dashed'],
  ['dashd', 'dashed'],
  ['dashdd', 'dashed'],
])

/** A border as a CSS value; "none" when nothing is drawn. */
export function borderCss(border: Border | undefined): string {
  if (!border?.kind || border.kind === 'none' || border.kind === 'nil') return 'none'
  const style = STYLES.get(border.kind) ?? 'solid'
  const width = Math.max(style === 'double' ? 3 : 1, Math.round(border.width / 15))
  return `${width}px ${style} ${border.colour ?? '#000000'}`
}

export const isDrawn = (border: Border | undefined): boolean => borderCss(border) !== 'none'

/** The page collapses white space: of several spaces in a row all but the last don't break. */
const keepSpaces = (text: string): string => text.replace(/ (?= )/g, '\u00a0')

function textHtml(text: string, { u, va }: RunProps): string {
  const tab = u ? '<span class="tab ul"></span>' : '<span class="tab"></span>'
  const html = esc(keepSpaces(text)).replaceAll('\t', tab)
  if (va === 'superscript') return `<sup>${html}</sup>`
  return va === 'subscript' ? `<sub>${html}</sub>` : html
}

function pieceHtml({ html, text = '', look, revision }: Piece, base: RunProps): string {
  let result = html ?? textHtml(text, look)
  const css = html === undefined ? runCss(look, base).join(';') : ''
  if (css) result = `<span style="${esc(css)}">${result}</span>`
  if (!revision) return result
  const { kind, author = '', date } = revision
  return `<${kind} data-a="${esc(author)}"${date ? ` data-d="${date}"` : ''}>${result}</${kind}>`
}

/** The pieces in a row; `base` is the look of the block around them. */
export function inlineHtml(pieces: readonly Piece[], base: RunProps): string {
  let html = ''
  let open: string | undefined
  for (const piece of pieces) {
    if (piece.link !== open) {
      if (open) html += '</a>'
      if (piece.link) html += `<a href="${esc(piece.link)}">`
      open = piece.link
    }
    html += pieceHtml(piece, base)
  }
  return open ? `${html}</a>` : html
}

/** Text of one look gives it to its paragraph, so that lines are as high as their letters. */
function lookOf(pieces: readonly Piece[], page: RunProps, mark: RunProps, isHeading: boolean): RunProps {
  const texts = pieces.filter(({ text }) => text?.trim())
  const first = texts[0]?.look ?? mark
  const alike = (read: (look: RunProps) => unknown) => texts.every(({ look }) => read(look) === read(first))
  const look = { ...page }
  if (alike(({ sz }) => sz)) look.sz = first.sz
  if (alike(({ font }) => font)) look.font = first.font ?? page.font
  if (!isHeading) return look
  if (alike(({ b }) => b)) look.b = first.b
  if (alike(({ i }) => i)) look.i = first.i
  if (alike(({ color }) => color)) look.color = first.color
  return look
}

/** `page` is the look of the page, `mark` that of the end of the paragraph. */
export function paragraphHtml(
  pieces: readonly Piece[],
  { borders, headingLevel, ...para }: Paragraph & { headingLevel: number },
  page: RunProps,
  mark: RunProps,
): string {
  const isHeading = headingLevel >= 1 && headingLevel <= 6
  const base = lookOf(pieces, page, mark, isHeading)
  const largest = pieces.reduce((size, { look }) => Math.max(size, look.sz ?? 0), base.sz ?? 0)
  const css = paraCss({ ...para, bdr: cssBorders(borders) }, false, largest)
  css.push(...(isHeading ? headingCss(base, page) : blockCss(base, page)))
  const inline = inlineHtml(pieces, base)
  // The page doesn't show the last break of a block: what ends with one needs one more.
  const content = inline ? inline + (inline.endsWith('<br>') ? '<br>' : '') : '<br>'
  const name = isHeading ? `h${headingLevel}` : 'p'
  const stops = inline.includes('class="tab') ? tabStops(para) : ''
  const classes = [para.kwn && !isHeading && 'kwn', para.kl && !isHeading && 'kl'].filter(Boolean).join(' ')
  const marks = `${classes && ` class="${classes}"`}${stops && ` data-tabs="${stops}"`}`
  return `<${name}${marks} style="${esc(css.join(';'))}">${content}</${name}>`
}

const cssBorders = (borders: Paragraph['borders']): Partial<Record<Side, string>> =>
  Object.fromEntries(
    SIDES.filter(side => isDrawn(borders[side])).map(side => [side, borderCss(borders[side])]),
  )

/** The text behind a number or bullet begins where the other lines do, as at a tab stop. */
function tabStops({ tabs = [], left = 0, first = 0 }: Partial<Paragraph>): string {
  const hanging = first < 0 && left > 0 ? [{ pos: left, al: 'left' }] : []
  return [...tabs, ...hanging]
    .filter(({ pos }) => pos > 0)
    .sort((a, b) => a.pos - b.pos)
    .map(({ pos, al, ...stop }) =>
      [short(pos), al, ...('lead' in stop && stop.lead ? [stop.lead] : [])].join(':'),
    )
    .join(';')
}
