// Numbers as other programs show them before their paragraphs: what they say, and clauses that go on to show the same.
import { type Clause, NUMBERS } from '../model/clauses'
import { counted } from '../model/list-markers'

/** A sign as clauses have it, with the number of each level that stands in it. */
export interface SeenSign {
  readonly sign: string
  readonly numbers: readonly (number | undefined)[]
}

/** What "4.2." or "б)" says before a paragraph of a level, counted from 0. The last number is its own. */
export function readSign(shown: string, level: number, before?: SeenSign): SeenSign {
  const tokens = [...shown.matchAll(/(?<![\p{L}\d])\d+(?![\p{L}\d])/gu)].slice(-level - 1)
  const letters = tokens.length > 0 ? null : /^(\P{L}?)(\p{L}{1,7})(?=[.)]|\s\p{L})/u.exec(shown)
  if (letters) {
    const [, { length } = '', text = ''] = letters
    const last = before?.numbers[level]
    const readings = ['i', 'I', 'a', 'A', 'а', 'А'].flatMap(kind => {
      const number = numberOf(kind, text)
      return number ? [{ kind, number }] : []
    })
    const next = readings.find(
      ({ kind, number }) => before?.sign.includes(`%${level + 1}${kind}`) && number === (last ?? 0) + 1,
    )
    // "i" and "v" begin with Roman numbers, "c" and "d" with letters.
    const [lowest] = readings.sort((one, other) => one.number - other.number)
    const { kind, number } = next ?? lowest ?? {}
    if (kind && number)
      return {
        sign: `${shown.slice(0, length)}%${level + 1}${kind}${shown.slice(length + text.length)}`,
        numbers: [...new Array<undefined>(level), number],
      }
  }
  const numbers = new Array<number | undefined>(level + 1).fill(undefined)
  let sign = ''
  let end = 0
  for (const [index, { 0: text, index: at }] of tokens.entries()) {
    const own = level + 1 - tokens.length + index
    numbers[own] = Number(text)
    sign += `${shown.slice(end, at)}%${own + 1}${/^0\d/.test(text) ? '0' : '1'}`
    end = at + text.length
  }
  return { sign: sign + shown.slice(end), numbers }
}

/** The same where the sign is known. */
export function numbersIn(sign: string, shown: string): SeenSign['numbers'] {
  const places = [...sign.matchAll(NUMBERS)]
  const texts = sign.split(/%[1-9][01aAiIаА]/u).map(text => text.replace(/[\\^$.*+?()[\]{}|/]/g, '\\$&'))
  const found = new RegExp(`^${texts.join('([\\p{L}\\d]+?)')}$`, 'u').exec(shown.trim())
  const numbers: (number | undefined)[] = []
  for (const [index, [, level, kind = '1']] of places.entries())
    numbers[Number(level) - 1] = numberOf(kind, found?.[index + 1] ?? '')
  return numbers
}

const HIGHEST = 400

function numberOf(kind: string, text: string): number | undefined {
  if (/[01]/.test(kind)) return Number.parseInt(text, 10) || undefined
  for (let number = 1; number <= HIGHEST; number++) if (counted(kind, number) === text) return number
  return undefined
}

/** A list as it has been counted: the numbers that its levels have, and those with which they began. */
interface Series {
  readonly name: string
  last: (number | undefined)[]
  starts: number[]
}

/** Answers clauses, asked in the order of the text, that count so as to show what was seen. */
export function keepCounting(newName: () => string): (list: string, level: number, seen: SeenSign) => Clause {
  const lists = new Map<string, Series>()
  let begun = 0
  return (list, level, { sign, numbers }) => {
    const isOther = (last: number | undefined, at: number) =>
      at < level && last !== undefined && numbers[at] !== undefined && numbers[at] !== last
    let series = lists.get(list)
    // Clauses of an upper level were left out in between.
    if (!series || series.last.some(isOther))
      lists.set(list, (series = { name: newName(), last: [], starts: [] }))
    const { name, last, starts } = series
    const [before, own = (before ?? 0) + 1] = [last[level], numbers[level]]
    series.starts = Array.from({ length: level + 1 }, (_, at) =>
      last[at] === undefined ? (at < level ? (numbers[at] ?? 1) : own) : (starts[at] ?? 1),
    )
    series.last = [...series.starts.slice(0, level).map((start, at) => last[at] ?? start), own]
    const isAnew = before !== undefined && own !== before + 1
    return {
      list: name,
      level,
      sign,
      starts: series.starts,
      ...(isAnew && { anew: { id: `k${++begun}`, number: own } }),
    }
  }
}

/** Makes a paragraph or heading a clause. */
export function setClause({ dataset }: HTMLElement, { list, level, sign, starts, anew }: Clause): void {
  Object.assign(dataset, { list, level, num: sign, starts: starts.join(' ') })
  if (starts.every(start => start === 1)) delete dataset['starts']
  if (anew) dataset['anew'] = `${anew.id}:${anew.number}`
  else delete dataset['anew']
}
