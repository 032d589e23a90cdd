// The numbering part. Lists of one kind and level share a definition, and with it one series of numbers: each list
// begins the series anew with its own first number.
import { xmlText } from '../../../../office/xml-text'
import type { Clause } from '../../../../richtext/model/clauses'
import { signToWord } from '../../../../richtext/model/signs'
import { multilevelIndent, part, v } from '../../markup'
import {
  type ClauseList,
  clauseLevelXml,
  type Gap,
  type Indent,
  listOf,
  SIGN_FONT,
  takeLevel,
} from './clause-levels'

export interface NumberingDraft {
  /** The id by which an item of a list gets its number. The kind is the sign of its first item, such as "1.". */
  numbered(list: object, kind: string, level: number, number: number): number
  /** The same for an item with a number such as "2.1.", told as [2, 1], and the signs of these levels. */
  multilevel(path: readonly number[], signs?: readonly (string | undefined)[]): number
  /** The same for a clause, whose paragraph has these indents. */
  clause(clause: Clause, gap: Gap, indent: Indent): number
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
  /** A level that it has of its own. */
  readonly own?: () => string
}

export function draftNumbering(): NumberingDraft {
  /** Made at the end: what a level shows is known when its first item is met. */
  const definitions: (() => string)[] = [() => definition(0, 'hybridMultilevel', bulletLevel)]
  const entries: Entry[] = []
  const enter = (entry: Entry): number => entries.push(entry) + BULLETS
  const define = (type: string, level: LevelMaker): number => {
    const id = definitions.length
    definitions.push(() => definition(id, type, level))
    return id
  }

  const series = new Map<string, { definition: number; list: object; id: number; reached: number }>()
  let outline: Outline | undefined
  const clauses = new Map<string, ClauseList & { readonly definition: number; ids: Map<string, number> }>()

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
    clause(clause, gap, indent) {
      let one = clauses.get(clause.list)
      if (!one) {
        const list = listOf()
        const definition = define('multilevel', at => clauseLevelXml(list, at))
        clauses.set(clause.list, (one = { ...list, definition, ids: new Map() }))
      }
      const { definition, ids } = one
      const own = takeLevel(one, clause, gap, indent)
      const { level, anew } = clause
      const key = `${level} ${own ? `${clause.sign} ${gap}` : ''} ${anew ? `${anew.id} ${anew.number}` : ''}`
      // All that needs nothing of its own shares one id.
      const name = own || anew ? key : ''
      let id = ids.get(name)
      if (id === undefined) {
        id = enter({ definition, starts: anew ? only(level, anew.number) : [], own })
        ids.set(name, id)
      }
      return id
    },
    multilevel(path, own = []) {
      const level = path.length - 1
      const { signs: known } = outline ?? {}
      if (known && own.some((sign, at) => at in known && known[at] !== sign)) outline = undefined
      if (!outline || !goesOn(outline, path)) {
        const isBelow = outline && isUnder(outline, path)
        const signs = ((isBelow || level === 0) && outline?.signs) || []
        // A series keeps the numbers of its upper levels: where they are others, it takes a new one.
        const definition =
          (isBelow || level === 0) && outline
            ? outline.definition
            : define('multilevel', at => joinedLevel(at, signs[at]))
        const starts = isBelow ? only(level, path[level] ?? 1) : path
        outline = {
          definition,
          id: enter({ definition, starts }),
          starts,
          reached: [],
          counted: new Set(),
          signs,
        }
      }
      outline.reached = path
      for (const [at, sign] of own.entries()) outline.signs[at] = sign
      outline.counted.add(level)
      return outline.id
    },
    xml() {
      const all = [{ definition: 0, starts: [] }, ...entries]
      return part('w:numbering', definitions.map(make => make()).join('') + all.map(entryXml).join(''), ['w'])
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
  /** What its levels show, where that isn't the usual. */
  readonly signs: (string | undefined)[]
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

function entryXml({ definition, starts, own }: Entry, index: number): string {
  const overrides = starts.map(
    (start, level) => `<w:lvlOverride w:ilvl="${level}">${v('startOverride', start)}</w:lvlOverride>`,
  )
  if (own) {
    const level = own()
    const [, at] = /w:ilvl="(\d)"/.exec(level) ?? []
    const start = starts.map(number => v('startOverride', number)).join('')
    overrides.splice(0, overrides.length, `<w:lvlOverride w:ilvl="${at}">${start}${level}</w:lvlOverride>`)
  }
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

const bulletLevel: LevelMaker = level =>
  levelXml(level, 'bullet', SIGNS[level % SIGNS.length] ?? '', indentOf(level), SIGN_FONT)

/** What levels show whose lists say nothing else, each third alike. */
const USUAL = ['decimal', 'lowerLetter', 'lowerRoman']

function numberedLevel(level: number, kind?: string): string {
  const usual = USUAL[level % USUAL.length] ?? ''
  const [format, text] = kind === undefined ? [usual, `%${level + 1}.`] : signToWord(kind, level)
  return levelXml(level, format, text, indentOf(level), format === 'bullet' ? SIGN_FONT : '')
}

/** "1.", "1.1.", "1.1.1." */
function joinedLevel(level: number, sign = '1.'.repeat(level + 1)): string {
  const [format, text] = signToWord(sign, level)
  return levelXml(level, format, text, multilevelIndent(level))
}
