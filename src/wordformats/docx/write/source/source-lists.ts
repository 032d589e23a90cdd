// Lists of the source. All of their definitions go back, and a paragraph has its place in them as long as the page shows what
// they make of it.
import { readTheme } from '../../../../office/colors/theme'
import { attr, kid, kids } from '../../../../office/xml'
import type { Clause } from '../../../../richtext/model/clauses'
import { type Numbering, readNumberings } from '../../read/parts/numbering'
import { value } from '../../read/parts/properties'
import { readStyles } from '../../read/parts/styles'
import { clauseData, type ListLevel, levelOf } from '../../read/text/lists'
import type { Source } from './source'

/** A list as paragraphs name it, and the level. */
export interface ListNumber {
  readonly id: string
  readonly level: number
}

export interface SourceLists {
  readonly numberings: ReadonlyMap<string, Numbering>
  /** The definition of a list. */
  definitionOf(id: string): number
  levelAt(place: ListNumber): ListLevel | undefined
  /** The place that makes of a paragraph what it is on the page; `given` is the one that it had. */
  placeOf(clause: DOMStringMap, given: ListNumber | undefined): ListNumber | undefined
  /** A list that differs from this clause by nothing but the number with which it begins. */
  alike(clause: DOMStringMap): string | undefined
  /** Numbers from which on none has a definition or a list. */
  readonly free: { readonly definition: number; readonly list: number }
}

const isId = (id: string | undefined): id is string => /^\d{1,9}$/.test(id ?? '')

/** Definitions and lists that others can name; of several with one id the last counts. */
export function listsIn(
  root: Element | undefined,
): Readonly<Record<'definitions' | 'lists', ReadonlyMap<string, Element>>> {
  const byId = (name: string, id: string) =>
    new Map(
      kids(root, name).flatMap((one): [string, Element][] => {
        const own = attr(one, id)
        return isId(own) ? [[own, one]] : []
      }),
    )
  const definitions = byId('w:abstractNum', 'w:abstractNumId')
  const lists = [...byId('w:num', 'w:numId')].filter(
    ([id, list]) => id !== '0' && definitions.has(value(list, 'w:abstractNumId') ?? ''),
  )
  return { definitions, lists: new Map(lists) }
}

export function sourceLists({ related }: Source): SourceLists | undefined {
  const root = related('numbering')
  const { definitions, lists } = listsIn(root)
  if (lists.size === 0) return undefined
  const styles = readStyles(related('styles'), readTheme(related('theme')))
  const numberings = new Map([...readNumberings(root, styles)].filter(([id]) => lists.has(id)))
  const levelAt = ({ id, level }: ListNumber) => {
    const numbering = numberings.get(id)
    return numbering && levelOf(numbering, level)
  }
  const makes = (clause: DOMStringMap, id: string, ignored?: string): boolean => {
    const place = { id, level: Number(clause['level'] ?? 0) }
    const level = clause['list'] === numberings.get(id)?.series ? levelAt(place) : undefined
    if (!level) return false
    const said = clauseData({ numId: id, ilvl: place.level }, level)
    return CLAUSE.every(name => name === ignored || said[name] === clause[name])
  }
  const known = new Map<string, string | undefined>()
  const find = (clause: DOMStringMap, ignored?: string) => {
    const key = JSON.stringify([ignored, ...CLAUSE.map(name => clause[name])])
    if (!known.has(key))
      known.set(
        key,
        [...lists.keys()].find(id => makes(clause, id, ignored)),
      )
    return known.get(key)
  }
  const next = (ids: Iterable<string>) => Math.max(0, ...[...ids].map(Number)) + 1
  return {
    numberings,
    definitionOf: id => Number(value(lists.get(id), 'w:abstractNumId')),
    levelAt,
    placeOf(clause, given) {
      const id = given && makes(clause, given.id) ? given.id : find(clause)
      return id === undefined ? undefined : { id, level: Number(clause['level'] ?? 0) }
    },
    alike: clause =>
      [...lists].find(([id, list]) => !kid(list, 'w:lvlOverride') && makes(clause, id, 'anew'))?.[0],
    free: { definition: next(definitions.keys()), list: next(lists.keys()) },
  }
}

/** What a clause says of its list. */
const CLAUSE = ['list', 'level', 'num', 'starts', 'anew', 'under', 'gap', 'side'] as const

/** A place in a list, as the page counts. */
export function clauseAt({ numbering, level, sign }: ListLevel, place: ListNumber): Clause {
  const { levels, series, restarts } = numbering
  const restart = restarts.get(place.level)
  return {
    list: series,
    level: place.level,
    sign,
    starts: Array.from({ length: place.level + 1 }, (_, at) => levels.get(at)?.start ?? 1),
    ...(restart !== undefined && { anew: { id: place.id, number: restart } }),
    ...(level.under !== undefined && { under: level.under }),
  }
}
