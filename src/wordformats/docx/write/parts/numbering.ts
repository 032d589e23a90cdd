// The numbering part. Lists of one kind and level share a definition, and with it one series of numbers: each list
// begins the series anew with its own first number.
import { attr, kid, kids } from '../../../../office/xml'
import { XML_DECLARATION, xmlText } from '../../../../office/xml-text'
import { type Clause, countClauses, NUMBERS } from '../../../../richtext/model/clauses'
import { firstOfFormat, signToWord } from '../../../../richtext/model/signs'
import { multilevelIndent, part, v, xmlOf } from '../../markup'
import type { Numbering } from '../../read/parts/numbering'
import { levelOf } from '../../read/text/lists'
import { elementOf } from '../source/copied-parts'
import { clauseAt, type ListNumber, listsIn, type SourceLists } from '../source/source-lists'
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
  /** The same for all bulleted lists of the editor. */
  bulleted(): number
  /** The same for a clause, whose paragraph has these indents; `said` is all that it says of its list. */
  clause(clause: Clause, said: DOMStringMap, gap: Gap, indent: Indent): number
  /** The same for an item of a list of the source. */
  kept(list: object, place: ListNumber, number: number): number
  /** Takes note of a clause that has its place in a list of the source. */
  pass(clause: Clause): void
  /** The part; `source` is that of the source, which it goes on from. */
  xml(source: Element | undefined): string
}

/** Levels count from 0. */
export const DEEPEST = 8

/** A way into a series of numbers: the first numbers, by level, that it begins anew with. */
interface Entry {
  readonly definition: number
  readonly starts: readonly number[]
  /** A level that it has of its own. */
  readonly own?: (() => string) | undefined
  /** The list of the source that it is like but for its numbers. */
  readonly like?: string
}

export function draftNumbering(source?: SourceLists): NumberingDraft {
  const free = source?.free ?? { definition: 0, list: 1 }
  /** Made at the end: what a level shows is known when its first item is met. */
  const definitions: (() => string)[] = []
  const entries: Entry[] = []
  const enter = (entry: Entry): number => entries.push(entry) + free.list - 1
  const define = (type: string, level: LevelMaker): number => {
    const id = definitions.length + free.definition
    definitions.push(() => definition(id, type, level))
    return id
  }
  const addBullets = () => enter({ definition: define('hybridMultilevel', bulletLevel), starts: [] })
  // Where there are no lists yet, bullets are the first one.
  let bullets = source ? undefined : addBullets()

  const series = new Map<string, { definition: number; list: object; id: number; reached: number }>()
  let outline: Outline | undefined
  const clauses = new Map<string, ClauseList & { readonly definition: number; ids: Map<string, number> }>()

  /** How other programs count in the lists of the source. */
  const count = countClauses()
  /** Items of one list that had to leave theirs, and lists whose own first number is still to come. */
  const parted = new WeakMap<object, { readonly id: number; readonly number: number }>()
  const unused = new Set<string>()

  function defineClauses(series: string) {
    const [id, numbering] = [...(source?.numberings ?? [])].find(([, one]) => one.series === series) ?? []
    if (source && id && numbering) return { ...listIn(numbering), definition: source.definitionOf(id) }
    const list = listOf()
    return { ...list, definition: define('multilevel', at => clauseLevelXml(list, at)) }
  }

  return {
    bulleted: () => (bullets ??= addBullets()),
    pass: count,
    kept(list, place, number) {
      const level = source?.levelAt(place)
      if (!source || !level) throw new Error(place.id)
      const own = parted.get(list)
      const clause = clauseAt(level, place)
      const isFree = own || !unused.has(place.id)
      const anew = own ? { anew: { id: `${own.id}`, number: own.number } } : {}
      const counted = isFree ? count({ ...clause, ...anew }).number : undefined
      if (counted === number || !clause.sign.match(NUMBERS)) return own?.id ?? Number(place.id)
      if (clause.anew) unused.add(place.id)
      const id = enter({
        definition: source.definitionOf(place.id),
        starts: only(place.level, number),
        like: place.id,
      })
      parted.set(list, { id, number })
      count({ ...clause, anew: { id: `${id}`, number } })
      return id
    },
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
    clause(clause, said, gap, indent) {
      count(clause)
      let one = clauses.get(clause.list)
      if (!one) clauses.set(clause.list, (one = { ...defineClauses(clause.list), ids: new Map() }))
      const { definition, ids } = one
      const { level, anew } = clause
      const like = anew && source?.alike(said)
      const own = like === undefined ? takeLevel(one, clause, gap, indent) : undefined
      const key = `${level} ${own ? `${clause.sign} ${gap}` : ''} ${anew ? `${anew.id} ${anew.number}` : ''}`
      // All that needs nothing of its own shares one id.
      const name = own || anew ? key : ''
      let id = ids.get(name)
      if (id === undefined) {
        id = enter({ definition, starts: anew ? only(level, anew.number) : [], own, like })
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
    xml(root) {
      const { lists } = listsIn(root)
      const made = definitions.map(make => make()).join('')
      const entered = entries.map((entry, index) => entryXml(entry, free.list + index, lists)).join('')
      // Definitions without lists can be named by nobody, and have the numbers of ours.
      return root && source ? joined(root, made, entered) : part('w:numbering', made + entered, ['w'])
    },
  }
}

/** The part of the source with further definitions and lists, and without those that nobody can name. */
function joined(root: Element, definitions: string, entries: string): string {
  const known = listsIn(root)
  for (const [name, all] of [
    ['w:abstractNum', known.definitions],
    ['w:num', known.lists],
  ] as const) {
    const sound = new Set(all.values())
    for (const one of kids(root, name)) if (!sound.has(one)) one.remove()
  }
  const add = (xml: string, ...behind: readonly string[]) => {
    const next = kids(root).find(({ nodeName }) => behind.includes(nodeName)) ?? null
    for (const one of kids(elementOf('w:numbering', xml)))
      root.insertBefore(root.ownerDocument.importNode(one, true), next)
  }
  add(definitions, 'w:num', 'w:numIdMacAtCleanup')
  add(entries, 'w:numIdMacAtCleanup')
  return XML_DECLARATION + new XMLSerializer().serializeToString(root)
}

/** A list of the source as clauses know theirs. */
function listIn(numbering: Numbering): ClauseList {
  const levels = Array.from({ length: DEEPEST + 1 }, (_, at) => levelOf(numbering, at))
  return {
    levels: levels.map(({ sign, level: { gap, under } }) => ({
      sign,
      gap: gap ?? 'tab',
      under,
      indent: { left: 0, first: 0 },
    })),
    starts: levels.map(({ level }) => level.start),
    kinds: levels.map(({ level }) => firstOfFormat(level.fmt)),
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

function entryXml(
  { definition, starts, own, like }: Entry,
  id: number,
  lists: ReadonlyMap<string, Element>,
): string {
  const levels = new Map(
    kids(lists.get(like ?? ''), 'w:lvlOverride').map(one => [attr(one, 'w:ilvl'), kid(one, 'w:lvl')]),
  )
  const overrides = Array.from({ length: DEEPEST + 1 }, (_, at) => {
    const [start, level] = [starts[at], levels.get(`${at}`)]
    const said = (start === undefined ? '' : v('startOverride', start)) + (level ? xmlOf(level) : '')
    return said && `<w:lvlOverride w:ilvl="${at}">${said}</w:lvlOverride>`
  })
  if (own) {
    const level = own()
    const [, at] = /w:ilvl="(\d)"/.exec(level) ?? []
    const start = starts.map(number => v('startOverride', number)).join('')
    overrides.splice(0, overrides.length, `<w:lvlOverride w:ilvl="${at}">${start}${level}</w:lvlOverride>`)
  }
  return `<w:num w:numId="${id}">${v('abstractNumId', definition)}${overrides.join('')}</w:num>`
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
