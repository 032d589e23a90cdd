// An annotation of the file as a mark that can be changed, whoever made it.
import type { OpenFile } from '../../file/opening/open-file'
import { readText } from '../../lib/page-text'
import type { Colour, Mark, Point, Quad, Rect } from '../../screen/mark'
import { NOTE_SIZE } from '../drawing/parts'
import { rectBetween, rounded } from '../drawing/place'
import { LINE_HEIGHT, MARGIN } from '../drawing/text-lines'
import { pictureOf } from './picture-of'

/** What the library tells of an annotation. */
export interface Annotation {
  id: string
  subtype: string
  rect: readonly number[]
  annotationFlags: number
  noRotate: boolean
  inReplyTo?: string
  color: ArrayLike<number> | null
  contentsObj?: { str: string }
  quadPoints?: ArrayLike<number> | null
  inkLists?: readonly ArrayLike<number>[]
  borderStyle: { width: number }
  defaultAppearanceData?: { fontSize: number; fontColor: ArrayLike<number> }
}

/** Its author wants nobody to change it. */
const CLOSED = 64 | 128
const TEXT_MARKS = { Highlight: 'highlight', Underline: 'underline', StrikeOut: 'strike' } as const
/** Nobody writes in smaller letters. */
const SMALLEST = 2
/** They are moved as pictures of themselves. */
const SHAPES = new Set(['Stamp', 'Square', 'Circle', 'Line', 'Polygon', 'PolyLine'])

const isTextKind = (kind: string): kind is keyof typeof TEXT_MARKS => kind in TEXT_MARKS

export const isChangeable = ({ subtype, annotationFlags, noRotate, inReplyTo }: Annotation): boolean =>
  !(annotationFlags & CLOSED || inReplyTo) &&
  (subtype === 'Text' ||
    (!noRotate &&
      (isTextKind(subtype) || subtype === 'Ink' || subtype === 'FreeText' || SHAPES.has(subtype))))

/** Undefined for what can only be taken out. */
export async function markOf(file: OpenFile, n: number, one: Annotation): Promise<Mark | undefined> {
  if (!isChangeable(one)) return undefined
  const { id, subtype, rect, contentsObj } = one
  const [x1 = 0, y1 = 0, x2 = 0, y2 = 0] = rect
  const box = rectBetween([x1, y1], [x2, y2])
  const base = { id: `file-${id}`, of: id, page: n, text: contentsObj?.str.trimEnd() ?? '' }
  const color = colourOf(one.color)
  if (isTextKind(subtype)) {
    const quads = inGroups(one.quadPoints ?? [], 8) as unknown as Quad[]
    if (quads.length === 0) return undefined
    const isQuote = await standsOn(file, n, base.text)
    const words = isQuote ? { text: '', quote: base.text } : { quote: '' }
    return { ...base, type: TEXT_MARKS[subtype], color, quads, ...words }
  }
  if (subtype === 'Ink') {
    const paths = (one.inkLists ?? []).map(path => Array.from(path, rounded)).filter(path => path.length > 1)
    const width = one.borderStyle.width || 1
    return paths.length > 0 ? { ...base, type: 'ink', color, width, paths } : undefined
  }
  if (subtype === 'Text') return { ...base, type: 'note', color, pt: await middleOf(file, n, box) }
  const [left, bottom, right, top] = box
  if (right - left < 1 || top - bottom < 1) return undefined
  if (subtype === 'Square' && one.borderStyle.width === 0 && color === '#ffffff')
    return { ...base, type: 'white', color, rect: box }
  const drawn = {
    ...base,
    url: await pictureOf(file, n, id, box),
    m: [right - left, 0, 0, top - bottom, left, bottom] as const,
    isAsDrawn: true as const,
  }
  if (subtype !== 'FreeText') return { ...drawn, type: 'image' }
  const look = one.defaultAppearanceData
  // Our own texts are written with letters of the size 1, which their box makes larger.
  const lines = base.text.split('\n').length
  const { rotate, userUnit } = await file.pdf.getPage(n)
  const high = rotate % 180 === 0 ? top - bottom : right - left
  const own = high / (LINE_HEIGHT * lines + 2 * MARGIN)
  const told = look?.fontSize ?? 0
  const size = rounded((told > SMALLEST ? told : own) * userUnit)
  return { ...drawn, type: 'text', color: colourOf(look?.fontColor), size }
}

const colourOf = (channels: ArrayLike<number> | null | undefined): Colour =>
  `#${Array.from(channels ?? [0, 0, 0], channel => Math.round(channel).toString(16).padStart(2, '0')).join('')}`

const inGroups = (numbers: ArrayLike<number>, size: number): number[][] =>
  Array.from({ length: Math.floor(numbers.length / size) }, (_, group) =>
    Array.from({ length: size }, (_, at) => rounded(numbers[group * size + at] ?? 0)),
  )

/** Programs write what was marked where the comment belongs. */
async function standsOn(file: OpenFile, n: number, words: string): Promise<boolean> {
  const letters = (text: string) => text.replace(/\s+/g, '')
  const { items } = await readText(await file.pdf.getPage(n))
  return letters(items.map(item => ('str' in item ? item.str : '')).join('')).includes(letters(words))
}

/** A note hangs upright from the corner that is the upper left one on the unturned page. */
async function middleOf(file: OpenFile, n: number, [x1, , , y2]: Rect): Promise<Point> {
  const { rotate, userUnit } = await file.pdf.getPage(n)
  const half = NOTE_SIZE / 2 / userUnit
  const [dx, dy] = ({ 0: [1, -1], 90: [1, 1], 180: [-1, 1], 270: [-1, -1] } as const)[rotate as 0] ?? [1, -1]
  return [rounded(x1 + dx * half), rounded(y2 + dy * half)]
}
