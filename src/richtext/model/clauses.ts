// Clauses: paragraphs and headings that carry a number by themselves, as the points of contracts and regulations do.
// Each says its list, its level and its sign, and owes nothing to the paragraphs around it. A list counts on through
// whatever stands between its clauses: text, tables, headings, other lists.
//
// A sign is the text before the paragraph, in which "%", a level from 1 and the first number of its kind stand for a
// number: "%11.%2a)" is "1.a)", "1.b)", "2.a)".
import { counted } from './list-markers'
import { parseSign } from './signs'

export interface Clause {
  readonly list: string
  /** Counted from 0. */
  readonly level: number
  /** Empty for a clause that counts but shows nothing. */
  readonly sign: string
  /** The first numbers of the levels down to its own; 1 where nothing stands. */
  readonly starts: readonly number[]
  /** The first clause of its level with this id begins the count anew with this number. */
  readonly anew?: { readonly id: string; readonly number: number }
  /** Only clauses above this level begin the count of its own level anew; all upper ones where nothing stands. */
  readonly under?: number
}

/** The numbers in a sign: level and kind. */
export const NUMBERS: RegExp = /%([1-9])([01aAiIаА])/gu

/** Clauses, and headings numbered before there were any. */
export const CLAUSES = '[data-list],:is(h1,h2,h3,h4,h5,h6)[data-num]'

const HEADINGS = 'headings'

export function clauseOf({ dataset, localName }: HTMLElement): Clause | undefined {
  const { list, level, num = '', starts, anew, under } = dataset
  if (list !== undefined) {
    const [id, number] = anew?.split(':') ?? []
    return {
      list,
      level: Number(level ?? 0),
      sign: num,
      starts: starts?.split(' ').map(Number) ?? [],
      ...(id !== undefined && { anew: { id, number: Number(number) } }),
      ...(under !== undefined && { under: Number(under) }),
    }
  }
  if (!num || !/^h[1-6]$/.test(localName)) return undefined
  const own = Number(localName.charAt(1))
  return { list: HEADINGS, level: own - 1, sign: signOfFirst(num, own), starts: [] }
}

/** A sign that is written as the first one looks, as lists and older headings have it: the last of its numbers is their own. */
export function signOfFirst(sign: string, level: number): string {
  const { texts, numbers } = parseSign(sign)
  const first = level - numbers.length
  return texts.map((text, at) => (at ? `%${first + at}${numbers[at - 1]}` : '') + text).join('')
}

/** What stands between a number and its text. */
export const gapOf = ({ dataset }: HTMLElement): 'tab' | 'space' | 'none' => {
  const { gap, list } = dataset
  return gap === 'space' || gap === 'none' ? gap : list === undefined ? 'space' : 'tab'
}

interface Series {
  readonly numbers: number[]
  /** By level: the highest level that was met since its last clause, and the one under which it goes on. */
  readonly since: number[]
  readonly under: number[]
  readonly begun: Set<string>
}

export interface Counted {
  readonly number: number
  /** What stands before the clause. */
  readonly text: string
}

/** Answers the number of each clause, asked in the order of the text. */
export function countClauses(): (clause: Clause) => Counted {
  const lists = new Map<string, Series>()
  return ({ list, level, sign, starts, anew, under = level }) => {
    let series = lists.get(list)
    if (!series) lists.set(list, (series = { numbers: [], since: [], under: [], begun: new Set() }))
    const { numbers, since, begun } = series
    series.under[level] = under
    const place = anew && `${level} ${anew.id}`
    const last = numbers[level]
    if (place && !begun.has(place)) {
      begun.add(place)
      numbers[level] = anew.number
    } else if (last === undefined || beginsAnew(series, level)) numbers[level] = starts[level] ?? 1
    else numbers[level] = last + 1
    since[level] = level
    // An upper level without a clause counts as opened.
    for (let upper = 0; upper < level; upper++)
      if (numbers[upper] === undefined || beginsAnew(series, upper)) {
        numbers[upper] = starts[upper] ?? 1
        since[upper] = upper
      }
    for (let deeper = level + 1; deeper < numbers.length; deeper++)
      since[deeper] = Math.min(since[deeper] ?? deeper, level)
    const text = sign.replace(NUMBERS, (_, at, kind) => counted(kind, numbers[Number(at) - 1] ?? 1))
    return { number: numbers[level] ?? 1, text }
  }
}

const beginsAnew = ({ since, under }: Series, level: number): boolean =>
  (since[level] ?? level) < (under[level] ?? level)

/** What stands before the clauses of a text. */
export function clauseNumbers(root: ParentNode): Map<Element, string> {
  const numberOf = countClauses()
  const numbers = new Map<Element, string>()
  for (const block of root.querySelectorAll<HTMLElement>(CLAUSES)) {
    const clause = clauseOf(block)
    if (clause) numbers.set(block, numberOf(clause).text)
  }
  return numbers
}

/** The number that a clause has in its level. */
export function numberOf(root: ParentNode, clause: HTMLElement): number {
  const count = countClauses()
  for (const block of root.querySelectorAll<HTMLElement>(CLAUSES)) {
    const one = clauseOf(block)
    const number = one && count(one).number
    if (block === clause) return number ?? 1
  }
  return 1
}

/** The kind of list that a block is in, as an item or as a clause. */
export function listKind(block: Element): 'ol' | 'ul' | undefined {
  const item = block.closest('li,td,th')
  if (item?.localName === 'li') return item.parentElement?.localName === 'ul' ? 'ul' : 'ol'
  const sign = block.closest<HTMLElement>('[data-list]')?.dataset['num']
  return sign ? (sign.match(NUMBERS) ? 'ol' : 'ul') : undefined
}

/**
 * Changes the words of what stands before a clause or the items of a list, as in "1-modda.", and the letters by which it
 * counts: а) and a) are the first ones of two alphabets. Other numbers stay.
 */
export function changeSign({ dataset }: HTMLElement, change: (text: string) => string): void {
  const { num = '', list } = dataset
  const counter = (kind = '') => (/[aа]$/i.test(kind) ? kind.slice(0, -1) + change(kind.slice(-1)) : kind)
  if (list === undefined) {
    const { texts, numbers } = parseSign(num)
    dataset['num'] = texts.map((text, at) => (at ? counter(numbers[at - 1]) : '') + change(text)).join('')
  } else
    dataset['num'] = num
      .split(/(%[1-9][01aAiIаА])/u)
      .map((part, at) => (at % 2 ? counter(part) : change(part)))
      .join('')
}
