// Paragraphs of files that give text piece by piece, each with its whole look, as the document's HTML.
import { esc } from '../shell/base/dom'
import { blockCss, headingCss, linkCss, numberCss, paraCss, runCss, short } from './docx/read/css'
import type { ParaProps, RunProps } from './docx/read/parts/properties'

export interface Revision {
  readonly kind: 'ins' | 'del'
  readonly author?: string
  readonly date?: string
  /** The insertion that holds a deletion. */
  readonly within?: Revision
}

/** A piece of a paragraph: text, or ready markup. */
export interface Piece {
  text?: string
  html?: string
  readonly look: RunProps
  readonly link?: string
  /** Of the text of the link: many look like the text around them. */
  readonly linkLook?: RunProps
  readonly revision?: Revision
  /** Those on this text, by the names that the document gives them. */
  comments?: readonly string[]
  /** The bookmarks that it stands in. */
  readonly places?: readonly string[]
}

/** Adds text, to the last piece where nothing differs. */
export function addPiece(pieces: Piece[], piece: Piece & { text: string }): void {
  const last = pieces.at(-1)
  const goesOn =
    last?.text !== undefined &&
    last.link === piece.link &&
    isSame(last.revision, piece.revision) &&
    isSame(last.look, piece.look) &&
    isSame(last.comments, piece.comments) &&
    isSame(last.places, piece.places)
  if (goesOn) last.text += piece.text
  else if (piece.text) pieces.push(piece)
}

/** Two records say the same; what is off needn't be named. */
function isSame(one: unknown, other: unknown): boolean {
  if (one === other || (!one && !other)) return true
  if (typeof one !== 'object' || typeof other !== 'object' || !one || !other) return false
  const [a, b] = [one as Record<string, unknown>, other as Record<string, unknown>]
  return Object.keys({ ...a, ...b }).every(name => isSame(a[name], b[name]))
}

/** The page collapses white space: of several spaces in a row all but the last don't break. */
const keepSpaces = (text: string): string => text.replace(/ (?= )/g, '\u00a0')

function textHtml(text: string, { u, va }: RunProps): string {
  const tab = u ? '<span class="tab ul"></span>' : '<span class="tab"></span>'
  const html = esc(keepSpaces(text)).replaceAll('\t', tab)
  if (va === 'superscript') return `<sup>${html}</sup>`
  return va === 'subscript' ? `<sub>${html}</sub>` : html
}

const END = ' data-end="1"'

function pieceHtml({ html, text = '', look, revision }: Piece, base: RunProps, end = ''): string {
  let result = html ?? textHtml(text, look)
  const css = html === undefined ? runCss(look, base).join(';') : ''
  if (css) result = `<span style="${esc(css)}">${result}</span>`
  return revision ? changeHtml(revision, result, end) : result
}

function changeHtml({ kind, author = '', date, within }: Revision, content: string, end = ''): string {
  const html = `<${kind} data-a="${esc(author)}"${date ? ` data-d="${esc(date)}"` : ''}${end}>${content}</${kind}>`
  return within ? changeHtml(within, html, end) : html
}

/** The pieces in a row; `base` is the look of the block around them. */
export function inlineHtml(pieces: readonly Piece[], base: RunProps, end?: Revision): string {
  let html = ''
  let link: string | undefined
  let comments: Piece['comments']
  let places: readonly string[] = []
  /** Ends what the next piece doesn't stand in. */
  const goTo = (next?: Piece) => {
    const isCommented = isSame(comments, next?.comments)
    const goesOn = link === next?.link && isCommented
    const left = goesOn ? places.findIndex((name, at) => next?.places?.[at] !== name) : 0
    if (left >= 0) {
      html += '</data>'.repeat(places.length - left)
      places = places.slice(0, left)
    }
    if (link && (link !== next?.link || !isCommented)) html += '</a>'
    if (isCommented) return
    html += '</span>'.repeat(comments?.length ?? 0)
    comments = next?.comments
    link = undefined
    for (const id of comments ?? []) html += `<span class="cmt" data-cid="${id}">`
  }
  for (const piece of pieces) {
    goTo(piece)
    if (piece.link !== link) {
      const css = piece.linkLook ? linkCss(piece.linkLook).join(';') : ''
      if (piece.link) html += `<a href="${esc(piece.link)}"${css && ` style="${esc(css)}"`}>`
      link = piece.link
    }
    for (const name of piece.places?.slice(places.length) ?? []) html += `<data value="#${esc(name)}">`
    places = piece.places ?? []
    html += pieceHtml(piece, base, piece === pieces.at(-1) && isSame(piece.revision, end) ? END : '')
  }
  goTo()
  return html
}

/** Text of one look gives it to its paragraph, so that lines are as high as their letters. */
function commonLook(pieces: readonly Piece[], page: RunProps, mark: RunProps, isHeading: boolean): RunProps {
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

export interface ParagraphSource {
  readonly pieces: readonly Piece[]
  readonly para: ParaProps
  /** The look of the page. */
  readonly page: RunProps
  /** The look of the paragraph itself where the file tells it, else that of its end. */
  readonly look?: RunProps
  readonly mark?: RunProps
  /** What the paragraph says of itself as a clause, and how its number looks. */
  readonly data?: Readonly<Record<string, string | undefined>>
  readonly number?: RunProps
  /** The change with which the end of the paragraph came or went. */
  readonly end?: Revision
}

export type BlockName = 'p' | `h${1 | 2 | 3 | 4 | 5 | 6}`

export const headingName = (level: number): BlockName =>
  level >= 1 && level <= 6 ? (`h${level}` as BlockName) : 'p'

export function paragraphHtml(
  name: BlockName,
  { pieces, para, page, look, mark = page, data = {}, number, end }: ParagraphSource,
): string {
  const isHeading = name.startsWith('h')
  const base = look ?? commonLook(pieces, page, mark, isHeading)
  const largest = pieces.reduce((size, piece) => Math.max(size, piece.look.sz ?? 0), base.sz ?? 0)
  const css = paraCss(para, largest)
  css.push(...(isHeading ? headingCss(base, page) : blockCss(base, page)))
  if (number) css.push(...numberCss(number, base))
  const inline = inlineHtml(pieces, { ...base, u: false, strike: false }, end)
  const endsText = end && isSame(pieces.at(-1)?.revision, end)
  // The page doesn't show the last break of a block: what ends with one needs one more.
  const content =
    inline +
    (end && !endsText ? changeHtml(end, '', END) : '') +
    (!inline || inline.endsWith('<br>') ? '<br>' : '')
  const stops = inline.includes('class="tab') ? tabStops(para) : ''
  const classes = [para.kwn && !isHeading && 'kwn', para.kl && !isHeading && 'kl'].filter(Boolean).join(' ')
  const marks = `${classes && ` class="${classes}"`}${stops && ` data-tabs="${stops}"`}${dataXml(data)}`
  return `<${name}${marks} style="${esc(css.join(';'))}">${content}</${name}>`
}

const dataXml = (data: Readonly<Record<string, string | undefined>>): string =>
  Object.entries(data)
    .map(([name, value]) => (value === undefined ? '' : ` data-${name}="${esc(value)}"`))
    .join('')

/** The text behind a number or bullet begins where the other lines do, as at a tab stop. */
function tabStops({ tabs = [], left = 0, first = 0 }: ParaProps): string {
  const hanging = first < 0 && left > 0 ? [{ pos: left, al: 'left', lead: undefined }] : []
  return [...tabs, ...hanging]
    .filter(({ pos }) => pos > 0)
    .sort((a, b) => a.pos - b.pos)
    .map(({ pos, al, lead }) => [short(pos), al, ...(lead ? [lead] : [])].join(':'))
    .join(';')
}
