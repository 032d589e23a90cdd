// The numbering part. Lists of one kind and level share a definition; each list is an instance of its own, with
// its own first number.
import { xmlText } from '../../../../ooxml/xml-text'
import { part, v } from '../../markup'

export interface NumberingDraft {
  /** Begins a numbered list and gives the id that its paragraphs name. The kind is the `type` of an `ol`. */
  begin(kind: string, level: number, start: number): number
  /**
   * The list that gives a paragraph a number such as "2.1.", told as [2, 1]: the one in force when it comes to
   * this number by itself, else a new one.
   */
  multilevel(path: readonly number[]): number
  xml(): string
}

/** All bulleted lists. */
export const BULLETS = 1
/** Levels count from 0. */
export const DEEPEST = 8

interface List {
  readonly definition: number
  /** First numbers by level. */
  readonly starts: readonly (number | undefined)[]
}

export function draftNumbering(): NumberingDraft {
  const definitions: string[] = [definition(0, 'hybridMultilevel', bulletLevel)]
  const known = new Map<string, number>()
  const lists: List[] = []
  let outline: Outline | undefined

  function define(name: string, type: string, level: LevelMaker): number {
    const old = known.get(name)
    if (old !== undefined) return old
    const id = definitions.length
    definitions.push(definition(id, type, level))
    known.set(name, id)
    return id
  }
  const add = (list: List): number => lists.push(list) + BULLETS

  return {
    begin(kind, level, start) {
      const starts: number[] = []
      starts[level] = start
      const maker = (at: number) => (at === level ? numberedLevel(at, kind) : numberedLevel(at))
      return add({ definition: define(`${kind} ${level}`, 'hybridMultilevel', maker), starts })
    },
    multilevel(path) {
      if (!outline || !goesOn(outline, path))
        outline = {
          id: add({ definition: define('multilevel', 'multilevel', joinedLevel), starts: path }),
          starts: path,
          reached: [],
          counted: new Set(),
        }
      outline.reached = path
      outline.counted.add(path.length - 1)
      return outline.id
    },
    xml() {
      const all = [{ definition: 0, starts: [] }, ...lists]
      return part('w:numbering', definitions.join('') + all.map(instance).join(''), ['w'])
    },
  }
}

interface Outline {
  readonly id: number
  readonly starts: readonly number[]
  reached: readonly number[]
  /** Levels that have had a paragraph of their own, and not only stood in the numbers of deeper ones. */
  readonly counted: Set<number>
}

function goesOn({ starts, reached, counted }: Outline, path: readonly number[]): boolean {
  const level = path.length - 1
  const above = path.slice(0, level)
  if (above.length > reached.length || above.some((number, index) => number !== reached[index])) return false
  const last = reached[level]
  if (last === undefined) return path[level] === (starts[level] ?? 1)
  return counted.has(level) && path[level] === last + 1
}

type LevelMaker = (level: number) => string

const definition = (id: number, type: string, level: LevelMaker): string =>
  `<w:abstractNum w:abstractNumId="${id}">${v('multiLevelType', type)}` +
  `${Array.from({ length: DEEPEST + 1 }, (_, index) => level(index)).join('')}</w:abstractNum>`

function instance({ definition, starts }: List, index: number): string {
  const overrides = starts.map(
    (start, level) => `<w:lvlOverride w:ilvl="${level}">${v('startOverride', start ?? 1)}</w:lvlOverride>`,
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
