// Formatting of text in presentations: a mask tells which fields follow, in an order of their own.
import type { Bytes } from '../../../office/binary/bytes'

export interface ParagraphSet {
  bullet?: boolean
  /** The sign of the bullet, and the number of its font. */
  sign?: number
  signFont?: number
  /** Whether the bullet has a colour of its own, and which. */
  ownColour?: boolean
  signColour?: number
  /** Whether the bullet has a size of its own, and which, in percent of the text. */
  ownSize?: boolean
  signSize?: number
  align?: number
  /** Percent, or units of the slide where negative. */
  line?: number
  before?: number
  after?: number
  /** Where the first line begins, and where the others do, in units of the slide. */
  first?: number
  rest?: number
  /** Where tabs lead that text begins at, in units of the slide. */
  tabs?: number[]
  /** From one to the next, behind those. */
  tabStep?: number
}

export interface CharacterSet {
  bold?: boolean
  italic?: boolean
  underline?: boolean
  font?: number
  /** That of signs from the private area. */
  signFont?: number
  /** In points. */
  size?: number
  /** As stored: three bytes, or a number of the colour scheme. */
  colour?: number
  /** Percent; negative: lowered. */
  raised?: number
  /** Which set of the numbering belongs to the paragraph. */
  numbers?: number
}

const has = (mask: number, ...bits: number[]): boolean => bits.some(bit => mask & (1 << bit))

export function readParagraphSet(bytes: Bytes, start: number): { set: ParagraphSet; end: number } {
  const mask = bytes.u32(start)
  const set: ParagraphSet = {}
  let at = start + 4
  const take = (size: number): number => {
    at += size
    return at - size
  }
  if (has(mask, 0, 1, 2, 3)) {
    const flags = bytes.u16(take(2))
    if (has(mask, 0)) set.bullet = (flags & 1) !== 0
    if (has(mask, 1) && !(flags & 2)) set.signFont = undefined
    if (has(mask, 2)) set.ownColour = (flags & 4) !== 0
    if (has(mask, 3)) set.ownSize = (flags & 8) !== 0
  }
  if (has(mask, 7)) set.sign = bytes.u16(take(2))
  if (has(mask, 4)) set.signFont = bytes.u16(take(2))
  if (has(mask, 6)) set.signSize = bytes.i16(take(2))
  if (has(mask, 5)) set.signColour = bytes.u32(take(4))
  if (has(mask, 11)) set.align = bytes.u16(take(2))
  if (has(mask, 12)) set.line = bytes.i16(take(2))
  if (has(mask, 13)) set.before = bytes.i16(take(2))
  if (has(mask, 14)) set.after = bytes.i16(take(2))
  if (has(mask, 8)) set.rest = bytes.i16(take(2))
  if (has(mask, 10)) set.first = bytes.i16(take(2))
  if (has(mask, 15)) set.tabStep = bytes.i16(take(2))
  if (has(mask, 20)) {
    const stops = readStops(bytes, at)
    set.tabs = stops.tabs
    at = stops.end
  }
  if (has(mask, 16)) take(2)
  if (has(mask, 17, 18, 19)) take(2)
  if (has(mask, 21)) take(2)
  return { set, end: at }
}

function readStops(bytes: Bytes, start: number): { tabs: number[]; end: number } {
  const places = Array.from({ length: bytes.u16(start) }, (_, index) => start + 2 + index * 4)
  const isLeft = (at: number) => bytes.u16(at + 2) === 0
  return { tabs: places.filter(isLeft).map(at => bytes.i16(at)), end: start + 2 + places.length * 4 }
}

/** The ruler of a text: its stops, and where lines begin at each of five levels. */
export function readRuler(bytes: Bytes, start: number): (level: number) => ParagraphSet {
  const mask = bytes.u32(start)
  const stops: ParagraphSet = {}
  // The number of levels stands first.
  let at = start + 4 + 2 * Number(has(mask, 1))
  if (has(mask, 0)) {
    stops.tabStep = bytes.i16(at)
    at += 2
  }
  if (has(mask, 2)) {
    const read = readStops(bytes, at)
    stops.tabs = read.tabs
    at = read.end
  }
  const take = () => {
    at += 2
    return bytes.i16(at - 2)
  }
  const levels = [0, 1, 2, 3, 4].map(level => ({
    ...(has(mask, 3 + level) && { rest: take() }),
    ...(has(mask, 8 + level) && { first: take() }),
  }))
  return level => ({ ...stops, ...levels[level] })
}

export function readCharacterSet(bytes: Bytes, start: number): { set: CharacterSet; end: number } {
  const mask = bytes.u32(start)
  const set: CharacterSet = {}
  let at = start + 4
  const take = (size: number): number => {
    at += size
    return at - size
  }
  if (has(mask, 0, 1, 2, 4, 5, 7, 9, 10, 11, 12, 13)) {
    const flags = bytes.u16(take(2))
    if (has(mask, 0)) set.bold = (flags & 1) !== 0
    if (has(mask, 1)) set.italic = (flags & 2) !== 0
    if (has(mask, 2)) set.underline = (flags & 4) !== 0
    if (has(mask, 10, 11, 12, 13)) set.numbers = (flags >> 10) & 15
  }
  if (has(mask, 16)) set.font = bytes.u16(take(2))
  for (const bit of [21, 22]) if (has(mask, bit)) take(2)
  if (has(mask, 23)) set.signFont = bytes.u16(take(2))
  if (has(mask, 17)) set.size = bytes.i16(take(2))
  if (has(mask, 18)) set.colour = bytes.u32(take(4))
  if (has(mask, 19)) set.raised = bytes.i16(take(2))
  return { set, end: at }
}

/** What a kind of text looks like at each of its levels. */
export interface LevelStyle {
  readonly paragraph: ParagraphSet
  readonly characters: CharacterSet
}

/** Kinds from here on say the number of each level. */
const NUMBERED_KINDS = 5

export function readLevels(bytes: Bytes, start: number, end: number, kind: number): LevelStyle[] {
  const levels: LevelStyle[] = []
  let at = start + 2
  for (let count = bytes.u16(start); count > 0 && at < end; count--) {
    const level = kind >= NUMBERED_KINDS ? bytes.u16(at) : levels.length
    if (kind >= NUMBERED_KINDS) at += 2
    const paragraph = readParagraphSet(bytes, at)
    const characters = readCharacterSet(bytes, paragraph.end)
    at = characters.end
    // A level says only what differs from the one before it.
    const before = levels[Math.min(level, 9) - 1]
    levels[Math.min(level, 9)] = {
      paragraph: { ...before?.paragraph, ...paragraph.set },
      characters: { ...before?.characters, ...characters.set },
    }
  }
  return levels
}
