// The tables of lists that other programs count by. Paragraphs name a use of a list; one that begins anew, or shows
// something else than its list, is a use of its own.
import { type Clause, NUMBERS } from '../../../richtext/model/clauses'
import { wordFormat } from '../../../richtext/model/signs'
import { NUMBER_FORMATS } from '../../number-formats'
import { escapeRtf } from './draft'

export type Gap = 'tab' | 'space' | 'none'

interface Level {
  readonly sign: string
  readonly gap: Gap
  readonly start: number
  /**
   * Only its presence counts: `levelRtf` then writes `\levelnorestart1`, whatever the number.
   */
  readonly under?: number
  /** In twips. */
  readonly left: number
  /**
   * Counts from `left`, so a negative value lets the number hang out of the text.
   */
  readonly first: number
  readonly side?: string
}

interface List {
  readonly id: number
  /**
   * May have holes where no paragraph used a level; `listTables` fills them with `usual`.
   */
  readonly levels: (Level | undefined)[]
  /** The kinds of numbers by level, as signs of deeper levels tell them. */
  readonly kinds: string[]
}

interface Use {
  readonly number: number
  readonly list: List
  readonly level: number
  readonly start?: number
  readonly own?: Level
}

/**
 * Ids and numbers come from the sizes of these maps, so entries may be added but not removed.
 */
export interface ListDraft {
  readonly lists: Map<string, List>
  readonly uses: Map<string, Use>
}

export const draftLists = (): ListDraft => ({ lists: new Map(), uses: new Map() })

/** The words by which a paragraph takes part in its list. */
export function listWords(
  { lists, uses }: ListDraft,
  { list: name, level, sign, starts, anew, under }: Clause,
  gap: Gap,
  left: number,
  first: number,
  side?: string,
): string {
  let list = lists.get(name)
  if (!list) lists.set(name, (list = { id: lists.size + 1, levels: [], kinds: [] }))
  const own: Level = { sign, gap, start: starts[level] ?? 1, under, left, first, side }
  // The first paragraph at a level defines it. Later ones are compared by sign and gap alone, so
  // another indent doesn't make a use of its own.
  const known = (list.levels[level] ??= own)
  // A sign can show numbers of other levels too. Their kinds are kept for levels that no paragraph
  // defines itself.
  for (const [, at, kind = '1'] of sign.matchAll(NUMBERS)) list.kinds[Number(at) - 1] ??= kind
  const differs = known.sign !== sign || known.gap !== gap
  // Paragraphs with the same key share a use and count on together. A plain one has only the name
  // of its list; a new beginning adds its level and id, a differing look its level, sign and gap.
  const key = `${name} ${anew ? `${level} ${anew.id}` : ''} ${differs ? `${level} ${sign} ${gap}` : ''}`
  let use = uses.get(key)
  if (!use) {
    use = { number: uses.size + 1, list, level, start: anew?.number, ...(differs && { own }) }
    uses.set(key, use)
  }
  return `\\ls${use.number}\\ilvl${level}`
}

/**
 * Levels count from 0, so each list is written with nine.
 */
const DEEPEST = 8
const FORMATS = new Map([...NUMBER_FORMATS].map(([code, format]) => [format, code]))
const FOLLOW: Readonly<Record<Gap, number>> = { tab: 0, space: 1, none: 2 }

/**
 * Call this after the paragraphs have been written, since `listWords` fills both maps.
 */
export function listTables({ lists, uses }: ListDraft): string {
  if (lists.size === 0) return ''
  const definitions = [...lists.values()].map(({ id, levels, kinds }) => {
    const all = Array.from({ length: DEEPEST + 1 }, (_, at) =>
      levelRtf(levels[at] ?? usual(at, kinds[at]), at),
    )
    return `{\\list\\listtemplateid${id}${all.join('')}\\listid${id}}`
  })
  const overrides = [...uses.values()].map(({ number, list, level, start, own }) => {
    const said =
      (start === undefined ? '' : `\\listoverridestartat\\levelstartat${start}`) +
      (own ? `\\listoverrideformat${levelRtf(own, level)}` : '')
    // An override covers either no level or all nine. With a new start at level 1, `\lfolevel` at
    // place 1 holds the words and the other eight are empty.
    const levels = said
      ? Array.from({ length: DEEPEST + 1 }, (_, at) => `{\\lfolevel${at === level ? said : ''}}`)
      : []
    return `{\\listoverride\\listid${list.id}\\listoverridecount${levels.length}${levels.join('')}\\ls${number}}`
  })
  return `{\\*\\listtable${definitions.join('\n')}}\n{\\*\\listoverridetable${overrides.join('')}}\n`
}

/**
 * For level 0 this gives the sign "%11.", number 1 of kind "1" and a dot, at 720 twips; level 2
 * stands at 2160.
 */
const usual = (level: number, kind = '1'): Level => ({
  sign: `%${level + 1}${kind}.`,
  gap: 'tab',
  start: 1,
  left: 720 * (level + 1),
  first: -360,
})

/**
 * The text begins with its length, and each number in it is a single sign holding its level from
 * 0. "%11." becomes `\'02\'00.` in `\leveltext`, and `\'01` in `\levelnumbers`, as the number is
 * the first sign.
 */
function levelRtf({ sign, gap, start, under, left, first, side }: Level, level: number): string {
  const numbers = [...sign.matchAll(NUMBERS)]
  const own = numbers.find(([, at]) => Number(at) - 1 === level)?.[2]
  const format = sign === '' ? 'none' : numbers.length > 0 ? wordFormat(own ?? '1') : 'bullet'
  const code = FORMATS.get(format) ?? 0
  let text = ''
  let length = 0
  const places: string[] = []
  const byte = (value: number) => `\\'${value.toString(16).padStart(2, '0')}`
  for (const [index, part] of sign.split(NUMBERS).entries()) {
    // Between the texts stand the level and the kind of each number.
    if (index % 3 === 0) {
      text += escapeRtf(part)
      // Counts the signs before escaping, because the length is that of the shown text and not of
      // its control words.
      length += part.length
    } else if (index % 3 === 1) {
      text += byte(Number(part) - 1)
      places.push(byte(++length))
    }
  }
  return (
    `{\\listlevel\\levelnfc${code}\\levelnfcn${code}\\leveljc${side ? 2 : 0}\\leveljcn${side ? 2 : 0}\\levelfollow${FOLLOW[gap]}` +
    `\\levelstartat${start}${under === undefined ? '' : '\\levelnorestart1'}` +
    `{\\leveltext${byte(length)}${text};}{\\levelnumbers${places.join('')};}\\fi${first}\\li${left}}`
  )
}
