// The numbering part. Lists of one kind and level share a definition, and with it one series of numbers: each list
// begins the series anew with its own first number.
import { xmlText } from '../../../../ooxml/xml-text'
import { part, v } from '../../markup'

export interface NumberingDraft {
  /** The id by which an item of a list gets its number. The kind is the `type` of an `ol`. */
  numbered(list: object, kind: string, level: number, number: number): number
  /** The same for an item with a number such as "2.1.", told as [2, 1]. */
  multilevel(path: readonly number[]): number
  xml(): string
}

/** All bulleted lists. */
export const BULLETS = 1
/** Levels count from 0. */
export const DEEPEST = 8

/** A way into a series of numbers: the first numbers, by level, that it begins anew with. */
interface Entry {
  readonly definition: number
  readonly starts: readonly number[]
}

export function draftNumbering(): NumberingDraft {
  const definitions: string[] = [definition(0, 'hybridMultilevel', bulletLevel)]
  const entries: Entry[] = []
  const enter = (entry: Entry): number => entries.push(entry) + BULLETS
  const define = (type: string, level: LevelMaker): number =>
    definitions.push(definition(definitions.length, type, level)) - 1

  const series = new Map<string, { definition: number; list: object; id: number; reached: number }>()
  let outline: Outline | undefined

  return {
    numbered(list, kind, level, number) {
      const name = `${kind} ${level}`
      let one = series.get(name)
      // Another list may have counted in the same series meanwhile, in a table inside the item before.
      if (one?.list !== list || one.reached !== number - 1) {
        const maker: LevelMaker = at => numberedLevel(at, at === level ? kind : undefined)
        const definition = one?.definition ?? define('hybridMultilevel', maker)
        one = { definition, list, id: enter({ definition, starts: only(level, number) }), reached: number }
        series.set(name, one)
      }
      one.reached = number
      return one.id
    },
    multilevel(path) {
      const level = path.length - 1
      if (!outline || !goesOn(outline, path)) {
        const isBelow = outline && isUnder(outline, path)
        // A series keeps the numbers of its upper levels: where they are others, it takes a new one.
        const definition =
          (isBelow || level === 0) && outline ? outline.definition : define('multilevel', joinedLevel)
        const starts = isBelow ? only(level, path[level] ?? 1) : path
        outline = { definition, id: enter({ definition, starts }), starts, reached: [], counted: new Set() }
      }
      outline.reached = path
      outline.counted.add(level)
      return outline.id
    },
    xml() {
      const all = [{ definition: 0, starts: [] }, ...entries]
      return part('w:numbering', definitions.join('') + all.map(entryXml).join(''), ['w'])
    },
  }
}

/** A list with a value at one place only. */
function only(level: number, number: number): number[] {
  const starts: number[] = []
  starts[level] = number
  return starts
}

interface Outline extends Entry {
  readonly id: number
  reached: readonly number[]
  /** Levels that have had an item, and not only stood in the numbers of deeper ones. */
  readonly counted: Set<number>
}

const isUnder = ({ reached }: Outline, path: readonly number[]): boolean =>
  path.length <= reached.length + 1 && path.slice(0, -1).every((number, level) => number === reached[level])

/** Whether other programs come to the same number by counting. */
function goesOn(outline: Outline, path: readonly number[]): boolean {
  const level = path.length - 1
  const last = outline.reached[level]
  if (!isUnder(outline, path)) return false
  if (last === undefined) return path[level] === (outline.starts[level] ?? 1)
  return outline.counted.has(level) && path[level] === last + 1
}

type LevelMaker = (level: number) => string

const definition = (id: number, type: string, level: LevelMaker): string =>
  `<w:abstractNum w:abstractNumId="${id}">${v('multiLevelType', type)}` +
  `${Array.from({ length: DEEPEST + 1 }, (_, index) => level(index)).join('')}</w:abstractNum>`

function entryXml({ definition, starts }: Entry, index: number): string {
  const overrides = starts.map(
    (start, level) => `<w:lvlOverride w:ilvl="${level}">${v('startOverride', start)}</w:lvlOverride>`,
  )
  return `<w:num w:numId="${index + 1}">${v('abstractNumId', definition)}${overrides.join('')}</w:num>`
}

const levelXml = (
  level: number,
  format: string,
  text: string,
  indent: readonly [left: number, hanging: number],
  font = '',
): string =>
  `<w:lvl w:ilvl="${level}">${v('start', 1)}${v('numFmt', format)}${v('lvlText', xmlText(text))}${v('lvlJc', 'left')}` +
  `<w:pPr><w:ind w:left="${indent[0]}" w:hanging="${indent[1]}"/></w:pPr>${font}</w:lvl>`

/** Room for the number or bullet, and how much further in each level stands, in twips. */
export const HANGING = 360
export const LEVEL_INDENT = 720

const indentOf = (level: number) => [LEVEL_INDENT * (level + 1), HANGING] as const

const SIGNS = ['•', 'o', '▪']
const SIGN_FONT = '<w:rPr><w:rFonts w:ascii="Arial" w:hAnsi="Arial" w:cs="Arial" w:hint="default"/></w:rPr>'

const bulletLevel: LevelMaker = level =>
  levelXml(level, 'bullet', SIGNS[level % SIGNS.length] ?? '', indentOf(level), SIGN_FONT)

/** Number formats by the `type` of an `ol`, and what stands after the number. */
const FORMATS = new Map([
  ['1', ['decimal', '.']],
  ['1)', ['decimal', ')']],
  ['a', ['lowerLetter', ')']],
  ['A', ['upperLetter', '.']],
  ['i', ['lowerRoman', '.']],
  ['I', ['upperRoman', '.']],
] as const)
type Kind = typeof FORMATS extends ReadonlyMap<infer Key, unknown> ? Key : never

/** What levels show whose lists say nothing else, each third alike. */
const USUAL = ['decimal', 'lowerLetter', 'lowerRoman']

function numberedLevel(level: number, kind?: string): string {
  const [format = '', end] =
    kind === undefined ? [USUAL[level % USUAL.length], '.'] : (FORMATS.get(kind as Kind) ?? ['decimal', '.'])
  return levelXml(level, format, `%${level + 1}${end}`, indentOf(level))
}

/** Longer numbers need more room. */
export function multilevelIndent(level: number): [left: number, hanging: number] {
  const hanging = 425 + 140 * level
  return [360 * level + hanging, hanging]
}

/** "1.", "1.1.", "1.1.1." */
const joinedLevel: LevelMaker = level =>
  levelXml(
    level,
    'decimal',
    Array.from({ length: level + 1 }, (_, index) => `%${index + 1}.`).join(''),
    multilevelIndent(level),
  )
