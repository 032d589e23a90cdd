// Which fields the records of a deck have, and what may stand in them. Whatever comes from a file, the clipboard or
// an older version of the suite passes here; a field that isn't listed doesn't come through.

import type { InlineChart } from '../../charts/chart-model'
import { chartTypes } from '../../charts/kinds'
import { paintColor } from '../../shell/safe/colours'
import { safeFontName } from '../../shell/safe/fonts'
import { safeHref } from '../../shell/safe/links'
import {
  type Check,
  flag,
  isRecord,
  listOf,
  mapOf,
  number,
  numberWithin,
  oneOf,
  orElse,
  orNull,
  recordOf,
  type Sure,
  text,
  tupleOf,
} from '../../shell/safe/records'
import {
  type CellLook,
  type ChartElement,
  type Fill,
  type FreePath,
  type Gradient,
  type ImageElement,
  type Joint,
  type MediaElement,
  type Outline,
  type PathCommand,
  type ShapeElement,
  type SlideElement,
  TABLE_PARTS,
  type TableElement,
  type TextElement,
  type TextSettings,
} from '../elements'
import { uid } from '../ids'
import type { TextParagraph, TextRun } from '../text/types'
import type { DeckFooter, DeckSource, PutAside, Slide, SlideAnimation, SlideTransition } from '../types'

const color = paintColor
/**
 * What is no number becomes 0, so a damaged position doesn't cost the whole element.
 */
const coordinate = orElse(number, () => 0)
const size = orElse(numberWithin(0, 100_000), () => 0)
const points = numberWithin(1, 1000)
const opacity = numberWithin(0, 1)
const empty = orElse(text, () => '')
/**
 * Empty text counts as missing. The generator is handed over and not called here, as a single call
 * would give the same id to all that lack one.
 */
const id = orElse<string>(value => text(value) || undefined, uid)
/** Names of presets go into files and are looked up. */
const presetName: Check<string> = value =>
  typeof value === 'string' && /^[a-z][a-z\d]{1,40}$/i.test(value) ? value : undefined
/**
 * Empty text counts as missing here too, so a reference either names something or isn't there.
 */
const key: Check<string> = value => text(value) || undefined

/**
 * One sign outside the set, such as a space, drops the whole value; nothing is cut out of it.
 */
const origin: Check<string> = value =>
  typeof value === 'string' && /^[\w.:,-]+$/.test(value) ? value : undefined

const indent = numberWithin(-10_000, 10_000)
const sides = tupleOf<[number, number, number, number]>(number, number, number, number)

/**
 * The first colour has a fallback, so code that draws a gradient can count on it; the second
 * colour and the stops may be missing. Stops are pairs of a position from 0 to 100 and a colour.
 */
export const gradient = recordOf<Gradient>({
  c1: orElse(color, () => '#ffffff'),
  c2: color,
  ang: number,
  stops: listOf(tupleOf<[number, string]>(numberWithin(0, 100), color)),
  radial: flag,
})

/**
 * A text is judged as a colour alone, and whatever isn't a text is tried as a gradient.
 */
export const background: Check<string | Gradient | null> = value =>
  typeof value === 'string' ? color(value) : gradient(value)

const run = recordOf<TextRun>({
  t: empty,
  b: flag,
  i: flag,
  u: flag,
  s: flag,
  va: oneOf('sup', 'sub'),
  sz: points,
  c: color,
  f: safeFontName,
  hl: color,
  link: safeHref,
  fld: oneOf('num'),
})

export const paragraph = recordOf<TextParagraph>({
  runs: orElse(listOf(run), () => []),
  align: oneOf('l', 'c', 'r', 'j'),
  list: oneOf('bullet', 'number'),
  // Levels are whole numbers, and the outermost one is left out: 2.6 becomes 3, while 0.4 rounds
  // to 0 and gives undefined.
  lvl: value => Math.round(numberWithin(0, 8)(value) ?? 0) || undefined,
  bu: text,
  bc: color,
  num: presetName,
  start: numberWithin(1, 32_767),
  ls: numberWithin(0.1, 20),
  lh: points,
  sb: numberWithin(0, 1000),
  sa: numberWithin(0, 1000),
  ind: tupleOf<[number, number]>(indent, indent),
  // An empty list is left out, so a paragraph without tabs has one form only.
  tabs: value => {
    const found = listOf(numberWithin(1, 10_000))(value)
    return found?.length ? found : undefined
  },
})

/**
 * Shared by all kinds of elements. Each kind spreads it into its own record, where a field written
 * after it replaces the one from here.
 */
const placed = {
  id,
  x: coordinate,
  y: coordinate,
  w: size,
  h: size,
  rot: number,
  flipH: flag,
  flipV: flag,
  flip: flag,
  g: key,
  lock: flag,
  link: safeHref,
  jump: text,
  smart: oneOf(1),
  deco: oneOf(true),
  origin,
}

/**
 * The type after "satisfies" demands a check for each field of the settings. A field added to the
 * type but not here fails to compile instead of being lost when a deck is read.
 */
const textSettings = {
  va: oneOf('t', 'm', 'b'),
  fs: points,
  levels: listOf(tupleOf<[number, number, number]>(points, indent, indent)),
  font: safeFontName,
  color,
  autofit: oneOf('shrink', 'grow'),
  fit: numberWithin(0.1, 1),
  nowrap: flag,
  vert: oneOf('vert', 'eaVert', 'vert270', 'over', 'wordArtVert'),
  ins: sides,
} satisfies Record<keyof TextSettings, Check<unknown>>

const outline = {
  stroke: orNull(color),
  sw: numberWithin(0, 1000),
  dash: presetName,
} satisfies Record<keyof Outline, Check<unknown>>

const fill = {
  fill: orNull(color),
  grad: orNull(gradient),
  imgFill: key,
  fa: opacity,
} satisfies Record<keyof Fill, Check<unknown>>

const lineEnd = oneOf(true, 'triangle', 'stealth', 'diamond', 'oval', 'arrow')
const lineEnds = { arrowStart: lineEnd, arrowEnd: lineEnd }

/**
 * A joint without the id of an element has nothing to hold on to and is dropped. An unknown side
 * doesn't matter as much: it becomes "auto".
 */
const joint: Check<Joint> = value => {
  const found = recordOf<Joint>({ id: empty, side: orElse(oneOf('t', 'l', 'b', 'r', 'auto'), () => 'auto') })(
    value,
  )
  return found?.id ? found : undefined
}

/**
 * How many numbers follow each letter: a cubic curve has two control points and an end, so six.
 */
const COORDINATES = { M: 2, L: 2, C: 6, Q: 4, Z: 0 }
const letter = oneOf('M', 'L', 'C', 'Q', 'Z')
/** In sides of the box. What lies farther out is never seen, and browsers don't finish drawing it. */
const share = numberWithin(-50, 50)

/**
 * Surplus numbers are cut off, but a command with too few is dropped: L with 1, 2 and 3 keeps 1
 * and 2, while C with only two numbers gives undefined.
 */
const pathCommand: Check<PathCommand> = value => {
  if (!Array.isArray(value)) return undefined
  const name = letter(value[0])
  const numbers = listOf(share)(value.slice(1)) ?? []
  return name && numbers.length >= COORDINATES[name]
    ? [name, ...numbers.slice(0, COORDINATES[name])]
    : undefined
}

const freePath = recordOf<FreePath>({ cmds: orElse(listOf(pathCommand), () => []), fill: flag, stroke: flag })

/**
 * The type is written by the record itself and not read from the value; the choice by type has
 * been made in slideElement before.
 */
const textElement = recordOf<TextElement>({
  type: () => 'text',
  ...placed,
  ...textSettings,
  ...outline,
  ...fill,
  ...lineEnds,
  role: oneOf('title', 'subtitle', 'body'),
  hint: text,
  paras: orElse(listOf(paragraph), () => []),
  shape: presetName,
})

/**
 * Paragraphs may be missing here, while a text element gets an empty list. Adjustments are kept
 * only under names such as adj or adj1.
 */
const shapeElement = recordOf<ShapeElement>({
  type: () => 'shape',
  ...placed,
  ...textSettings,
  ...outline,
  ...fill,
  ...lineEnds,
  shape: presetName,
  paras: listOf(paragraph),
  av: mapOf(number, /^adj\d*$/),
  geom: listOf(freePath),
  conn: presetName,
  from: joint,
  to: joint,
})

const imageElement = recordOf<ImageElement>({
  type: () => 'image',
  ...placed,
  ...outline,
  ...lineEnds,
  media: key,
  // Wrapped in a function because mediaAddress is a constant declared further down. Named
  // directly, it would be read before it is set, and the module would fail to load.
  src: value => mediaAddress(value),
  crop: sides,
  mask: presetName,
  gray: flag,
  bright: numberWithin(-50, 50),
  contrast: numberWithin(-50, 50),
  fa: opacity,
})

/**
 * The word "none" is a choice of its own, unlike a missing colour, and has to come through beside
 * the colours.
 */
const colorOrNone: Check<string> = value => (value === 'none' ? value : color(value))

/**
 * The same three fields serve single cells and the parts of a table style.
 */
const cellPaint = { f: colorOrNone, b: flag, c: color }
const cellLook = recordOf<CellLook>({
  ...cellPaint,
  al: oneOf('l', 'c', 'r', 'j'),
  va: oneOf('t', 'b'),
})

/** A missing cell is an empty one: the cells after it keep their columns. */
const cells: Check<string[]> = value =>
  Array.isArray(value) ? value.map(cell => text(cell) ?? '') : undefined
/** Rows and columns, held within what a table can have. */
const place = numberWithin(0, 1000)
/**
 * Column widths and row heights are shares of the table, from 0 to 1, not lengths.
 */
const fractions = listOf(numberWithin(0, 1))

/**
 * Without a usable list of rows the table gets one empty cell. Looks of cells are kept under two
 * whole numbers with a comma, such as "2,0", and styles only under the listed names of table
 * parts.
 */
const tableElement = recordOf<TableElement>({
  type: () => 'table',
  ...placed,
  rows: orElse(listOf(cells), () => [['']]),
  colW: fractions,
  rowH: fractions,
  least: listOf(size),
  header: flag,
  band: flag,
  merge: listOf(tupleOf<[number, number, number, number]>(place, place, place, place)),
  cs: mapOf(cellLook, /^\d+,\d+$/),
  style: mapOf(recordOf(cellPaint), new RegExp(`^(?:${TABLE_PARTS.join('|')})$`)),
  line: colorOrNone,
  ins: sides,
  fs: points,
  font: safeFontName,
  color,
})

/**
 * Taken from the record of chart kinds, so a kind added there is accepted here without a change.
 */
const chartType = oneOf(...chartTypes)

/**
 * Gives a chart for whatever comes in, so callers need no check for undefined. A value that is no
 * record becomes an empty column chart, and a record without a type becomes a column chart too.
 */
export const inlineChart: Sure<InlineChart> = orElse(
  recordOf<InlineChart>({
    // A kind that the suite doesn't know is shown as a line.
    type: value => chartType(value) ?? (value ? 'line' : 'col'),
    stack: oneOf('', 'stacked', 'percent'),
    hole: numberWithin(0, 95),
    title: text,
    legend: oneOf('b', 'r', 't', 'l', 'none'),
    labels: flag,
    cats: orElse(cells, () => []),
    series: orElse(
      listOf(
        recordOf<InlineChart['series'][number]>({
          name: text,
          // An entry that is no number becomes null and isn't removed, so the values after it stay
          // with their categories: 3, "x", 5 gives 3, null, 5.
          vals: value => (Array.isArray(value) ? value.map(entry => number(entry) ?? null) : undefined),
          color,
          // Entries that are no colours stay as undefined, since each colour belongs to the value
          // at the same index.
          colors: value => (Array.isArray(value) ? value.map(color) : undefined),
          type: chartType,
        }),
      ),
      () => [],
    ),
  }),
  () => ({ type: 'col', cats: [], series: [] }),
)

/** Files know no angle for charts. */
const chartElement = recordOf<ChartElement>({
  type: () => 'chart',
  ...placed,
  // Has to stand after the shared fields, whose check for the angle it replaces.
  rot: () => undefined,
  fill: orNull(color),
  chart: inlineChart,
})

const mediaElement = recordOf<MediaElement>({
  type: () => 'media',
  ...placed,
  kind: orElse(oneOf('video', 'audio'), () => 'video'),
  media: orNull(key),
  // The whole text has to be a plain type: "video/mp4" passes, while one with parameters after a
  // semicolon is dropped.
  mime: value => /^(?:video|audio)\/[\w.+-]+$/.exec(String(value))?.[0],
  poster: key,
  url: safeHref,
})

/**
 * The type demands a check for each kind of element, so a new kind without one doesn't compile.
 */
const KINDS: Readonly<Record<SlideElement['type'], Check<SlideElement>>> = {
  text: textElement,
  shape: shapeElement,
  image: imageElement,
  table: tableElement,
  chart: chartElement,
  media: mediaElement,
}

/** An element of a known kind with its known fields; undefined for the rest. */
export const slideElement: Check<SlideElement> = value => {
  // The value may be null or no object at all, so the type is read with care. Asking for an own
  // key keeps names that objects inherit, such as "constructor", from being taken for a kind.
  const type = (value as { type?: unknown } | null | undefined)?.type
  return typeof type === 'string' && Object.hasOwn(KINDS, type)
    ? KINDS[type as SlideElement['type']](value)
    : undefined
}

/**
 * Without a known effect the whole transition is dropped, whatever else it holds. The effect is
 * named again in the result so that the compiler knows it is there.
 */
const transition: Check<SlideTransition> = value => {
  const found = recordOf<Partial<SlideTransition>>({
    t: oneOf('fade', 'push', 'wipe', 'split', 'cover', 'uncover', 'zoom', 'cut'),
    dir: oneOf('t', 'b', 'l', 'r', 'hout', 'hin', 'vout', 'vin', 'in', 'out'),
    dur: numberWithin(0, 600_000),
    after: numberWithin(0, 86_400_000),
    noClick: flag,
  })(value)
  return found?.t && { ...found, t: found.t }
}

/**
 * Used twice in an animation: for its own start and for that of its paragraphs.
 */
const start = oneOf('click', 'with', 'after')

const animation: Check<SlideAnimation> = value => {
  const found = recordOf<Partial<SlideAnimation>>({
    el: key,
    cls: oneOf('in', 'out', 'emph', 'play'),
    fx: oneOf('appear', 'fade', 'fly', 'wipe', 'zoom', 'split', 'spin', 'grow', 'play'),
    dir: oneOf('t', 'r', 'b', 'l'),
    dur: numberWithin(0, 600_000),
    delay: numberWithin(0, 600_000),
    start,
    // Either plain true or one of the words for a start.
    para: entry => (entry === true ? entry : start(entry)),
  })(value)
  // Without an element to act on, or a known class, there is nothing to play.
  if (!found?.el || !found.cls) return undefined
  // An effect that nobody knows here still comes and goes.
  const fx = found.fx ?? (found.cls === 'emph' ? undefined : 'fade')
  // An emphasis without a known effect is dropped here, as it has no fallback; the other classes
  // get "fade". The required fields are named again for the compiler.
  return fx && { ...found, el: found.el, cls: found.cls, fx }
}

/**
 * Elements put aside pass the same check as those on the slide, so they can return to it without
 * another one.
 */
const aside = recordOf<PutAside>({
  els: orElse(listOf(slideElement), () => []),
  bg: orElse(background, () => null),
  bgImg: key,
  colors: mapOf(color),
})

/**
 * A slide from an empty record is still whole: it gets a fresh id, the blank layout, no background
 * and an empty list of elements.
 */
export const slide = recordOf<Slide>({
  id,
  layout: orElse(key, () => 'blank'),
  bg: orElse(background, () => null),
  bgImg: key,
  notes: empty,
  els: orElse(listOf(slideElement), () => []),
  hidden: flag,
  noMaster: flag,
  origin,
  like: flag,
  bgDeco: flag,
  bgFile: flag,
  aside,
  section: text,
  tr: transition,
  // As with tabs, a list in which nothing is left is the same as none.
  anims: value => {
    const found = listOf(animation)(value)
    return found?.length ? found : undefined
  },
})

export const footer = recordOf<DeckFooter>({ num: flag, date: text, text, skipTitle: flag, fs: points })

/**
 * The three texts are needed together: if one is missing or empty, the deck has no source at all.
 * Missing media only become an empty map.
 */
export const source: Check<DeckSource> = value => {
  const { key: own, parts, looks, media } = isRecord(value) ? value : {}
  return text(own) && text(parts) && text(looks)
    ? { key: String(own), parts: String(parts), looks: String(looks), media: mapOf(key)(media) ?? {} }
    : undefined
}

/** Media that a deck holds itself, and the file that it came from. Nothing else is ever loaded. */
export const mediaAddress: Check<string> = value =>
  typeof value === 'string' && /^data:(?:(?:image|video|audio)\/[\w.+-]+|application\/zip)[;,]/i.test(value)
    ? value
    : undefined
