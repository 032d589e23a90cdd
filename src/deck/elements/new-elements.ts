// What the insert commands put on a slide.
import type { Box, ImageElement, ShapeElement, SlideElement, TableElement, TextElement } from '../elements'
import { uid } from '../ids'
import { dims, SLIDE_HEIGHT } from '../size'
import { parasText } from '../text/paragraphs'
import { themeOf } from '../themes/theme-of'
import type { Deck, DeckMaster } from '../types'
import { connGeom } from './connectors'

const rounded = (x: number, y: number, w: number, h: number): Box => ({
  x: Math.round(x),
  y: Math.round(y),
  w: Math.round(w),
  h: Math.round(h),
})

/** It is as high as its text. */
export function newTextbox(deck: Deck): TextElement {
  const [width, height] = dims(deck)
  const box = rounded(width / 2 - 220, height / 2 - 40, 440, 80)
  return { id: uid(), type: 'text', ...box, autofit: 'grow', paras: [] }
}

export type LineKind = 'line' | 'lineArrow' | 'lineArrow2' | 'elbow' | 'elbowArrow'

const LINES: Readonly<Record<LineKind, Partial<ShapeElement>>> = {
  line: {},
  lineArrow: { arrowEnd: true },
  lineArrow2: { arrowEnd: true, arrowStart: true },
  elbow: { conn: 'bentConnector3' },
  elbowArrow: { conn: 'bentConnector3', arrowEnd: true },
}

/** From the middle of the slide, in px. The first pattern that matches the preset's name counts. */
const SIZES: readonly (readonly [RegExp, left: number, top: number, w: number, h: number])[] = [
  [
    /^(?:ellipse|star\d+|plus|donut|noSmoking|heart|sun|moon|smileyFace|pie|blockArc|octagon|pentagon|hexagon|heptagon|decagon|flowChartConnector|teardrop|quadArrow|cube|frame|diamond)$/,
    ...([90, 90, 180, 180] as const),
  ],
  [/^(?:upArrow|downArrow|upDownArrow|can|flowChartMagneticDisk)$/, 120, 80, 140, 200],
  [/Arrow$|^(?:chevron|homePlate)/, 120, 80, 240, 120],
  [/Brace$/, 120, 80, 60, 200],
  [/^/, 120, 80, 240, 160],
]

/** A preset shape, or one of the kinds of line. */
export function newShape(deck: Deck, kind: string): ShapeElement {
  const [width, height] = dims(deck)
  const { colors } = themeOf(deck)
  const ink = { fill: null, stroke: colors.text, sw: 3 }
  if (Object.hasOwn(LINES, kind)) {
    const bent = kind.startsWith('elbow')
    return {
      id: uid(),
      type: 'shape',
      shape: 'line',
      ...(bent
        ? rounded(width / 2 - 150, height / 2 - 60, 300, 120)
        : rounded(width / 2 - 150, height / 2, 300, 0)),
      ...ink,
      ...LINES[kind as LineKind],
    }
  }
  const [, left, top, w, h] = SIZES.find(([names]) => names.test(kind)) ?? [0, 120, 80, 240, 160]
  const open = /Brace$|^bracketPair$/.test(kind)
  return {
    id: uid(),
    type: 'shape',
    shape: kind,
    ...rounded(width / 2 - left, height / 2 - top, w, h),
    ...(open ? ink : { fill: colors.accent, stroke: null, sw: 2 }),
    paras: [{ runs: [] }],
  }
}

/** Joins two elements with a line that follows them. */
export function newConnector(deck: Deck, from: SlideElement, to: SlideElement, elbow = false): ShapeElement {
  const line: ShapeElement = {
    id: uid(),
    type: 'shape',
    shape: 'line',
    x: 0,
    y: 0,
    w: 0,
    h: 0,
    fill: null,
    stroke: themeOf(deck).colors.text,
    sw: 2.5,
    arrowEnd: true,
    ...(elbow && { conn: 'bentConnector3' }),
    from: { id: from.id, side: 'auto' },
    to: { id: to.id, side: 'auto' },
  }
  connGeom(line, from, to)
  return line
}

/** Lower places are for a heading or the name of a picture. */
const LEAST_ROOM = SLIDE_HEIGHT / 4

/** Where the slide awaits a text and nothing lies yet. */
export const freeRoom = ({ els }: DeckMaster): Box | undefined =>
  els.find(
    place =>
      isEmptyPlace(place) &&
      place.role === 'body' &&
      place.h >= LEAST_ROOM &&
      !els.some(el => !isEmptyPlace(el) && !el.deco && hasMiddleIn(place, el)),
  )

const hasMiddleIn = (room: Box, { x, y, w, h }: Box): boolean => {
  const [right, down] = [x + w / 2 - room.x, y + h / 2 - room.y]
  return right > 0 && right < room.w && down > 0 && down < room.h
}

/** In the slide's free room when it has one, else in the middle. */
export function newTable(
  deck: Deck,
  slide: DeckMaster,
  { rows, columns }: { rows: number; columns: number },
): TableElement {
  const [width, height] = dims(deck)
  const free = freeRoom(slide)
  const room = free ?? { x: 0.08 * width, y: 0.15 * height, w: 0.84 * width, h: 0.7 * height }
  const [w, h] = [Math.min(room.w, 480 * columns), Math.min(room.h, 56 * rows)]
  const y = free ? room.y : room.y + (room.h - h) / 2
  return {
    id: uid(),
    type: 'table',
    ...rounded(room.x + (room.w - w) / 2, y, w, h),
    rows: Array.from({ length: rows }, () => Array.from({ length: columns }, () => '')),
  }
}

/** At the top of the room, else in the middle of the slide and no larger than three fifths of it. */
export function newImage(
  deck: Deck,
  media: string,
  size: { w: number; h: number },
  room?: Box,
): ImageElement {
  const [width, height] = dims(deck)
  const { x, y, ...most } = room ?? { x: 0.2 * width, y: 0.2 * height, w: 0.6 * width, h: 0.6 * height }
  const scale = Math.min(1, most.w / size.w, most.h / size.h)
  const [w, h] = [size.w * scale, size.h * scale]
  const top = room ? y : y + (most.h - h) / 2
  return { id: uid(), type: 'image', media, ...rounded(x + (most.w - w) / 2, top, w, h) }
}

const isEmptyPlace = (el: SlideElement): el is TextElement =>
  el.type === 'text' && Boolean(el.role) && !parasText(el.paras).trim()

const STEP = 20
const MOST_STEPS = 20

/** Moves new elements right and down until the first of them covers no other exactly. Empty places are there to be filled. */
export function moveToFreePlace({ els }: DeckMaster, added: readonly SlideElement[]): void {
  const [first] = added
  for (let step = 0; first && step < MOST_STEPS; step++) {
    if (!els.some(el => el.x === first.x && el.y === first.y && !isEmptyPlace(el))) return
    for (const el of added) {
      el.x += STEP
      el.y += STEP
    }
  }
}
