// Turns a regular expression into a list of steps for the matcher. The browser's own engine can't be stopped
// once a pattern runs wild, and a workbook from outside may bring any pattern; ours counts its steps.
// The browser still says which patterns are valid and which characters a class holds.

export type Step =
  /** One character that passes the test. */
  | { op: 'char'; test: (character: string) => boolean }
  /** Goes on at `to`; where that fails, at `or`. The number is for remembering where it failed. */
  | { op: 'split'; to: number; or: number; id?: number }
  | { op: 'jump'; to: number }
  /** Remembers the place in the text. */
  | { op: 'save'; slot: number }
  /** Forgets the groups within a repeated part before it runs again. */
  | { op: 'clear'; from: number; to: number }
  /** Fails when the text hasn't moved on since the place was remembered: no loop runs on nothing. */
  | { op: 'moved'; slot: number }
  | { op: 'edge'; kind: '^' | '$' | 'b' | 'B' }
  | { op: 'same'; group: number }
  | { op: 'look'; behind: boolean; negative: boolean; program: readonly Step[] }
  | { op: 'done' }

export interface Pattern {
  steps: readonly Step[]
  /** Places remembered: start and end of every group, the whole match first, then those of loops. */
  slots: number
  groups: number
  names: ReadonlyMap<string, number>
  anyCase: boolean
  /** How many choices have a number. None does when the past of a way can matter. */
  choices: number
}

/** A piece of the pattern: its steps, and whether it can match nothing at all. */
interface Part {
  steps: readonly Step[]
  empty: boolean
}

/** Repetitions are written out; a pattern that would grow beyond this isn't one anybody means. */
const LONGEST = 50_000

const GROUP = /\((?:\?(?:(:|=|!|<=|<!)|<([^>]+)>))?/y
const CLASS = /\[(?:\\[\s\S]|[^\]\\])*\]/y
const LITERAL = /\\[\s\S]|\[(?:\\[\s\S]|[^\]\\])*\]/g
const CAPTURE = /\((?:(?!\?)|\?<(?![=!]))/g
const ESCAPE =
  /\\(?:([bB])|([1-9]\d*)|k<([^>]+)>|[pP]\{[^}]*\}|u\{[^}]*\}|u[\da-f]{4}|x[\da-f]{2}|c[a-z]|[\s\S])/iy
const QUANTIFIER = /(?:([*+?])|\{(\d+)(?:(,)(\d*))?\})(\??)/y

/** Other dialects allow a backslash before any sign, the browser's strict reading only where it is needed. */
const tolerant = (source: string): string =>
  source.replace(/\\([\s\S])/g, (whole, sign: string) => {
    if (/[A-Za-z0-9^$\\.*+?()[\]{}|/]/.test(sign)) return whole
    return sign > '~' ? sign : `\\x${sign.charCodeAt(0).toString(16).padStart(2, '0')}`
  })

/** Throws when the pattern isn't valid or too long. */
export function compilePattern(text: string, anyCase: boolean): Pattern {
  const source = tolerant(text)
  const flags = anyCase ? 'iu' : 'u'
  new RegExp(source, flags)
  const groups = source.replace(LITERAL, '.').match(CAPTURE)?.length ?? 0
  const names = new Map<string, number>()
  let slots = (groups + 1) * 2
  let choices = 0
  /** Whether the way through a place can depend on more than the place. */
  let remembers = false
  let group = 0
  let p = 0

  const read = (pattern: RegExp): RegExpExecArray | null => {
    pattern.lastIndex = p
    const found = pattern.exec(source)
    if (found) p += found[0].length
    return found
  }

  const tests = new Map<string, Part>()
  const character = (atom: string): Part => {
    let part = tests.get(atom)
    if (!part) {
      const matcher = new RegExp(`^(?:${atom})$`, flags)
      const known = new Map<string, boolean>()
      const test = (one: string): boolean => {
        let result = known.get(one)
        if (result === undefined) known.set(one, (result = matcher.test(one)))
        return result
      }
      part = { steps: [{ op: 'char', test }], empty: false }
      tests.set(atom, part)
    }
    return part
  }
  const check = (step: Step): Part => ({ steps: [step], empty: true })
  const repeated = (number: number): Part => {
    remembers = true
    return check({ op: 'same', group: number })
  }

  const alternatives = (): Part => {
    const first = sequence()
    if (source[p] !== '|') return first
    p++
    const second = alternatives()
    const steps: Step[] = [
      { op: 'split', to: 1, or: first.steps.length + 2 },
      ...first.steps,
      { op: 'jump', to: second.steps.length + 1 },
      ...second.steps,
    ]
    return { steps, empty: first.empty || second.empty }
  }

  const sequence = (): Part => {
    const steps: Step[] = []
    let empty = true
    while (p < source.length && source[p] !== '|' && source[p] !== ')') {
      const before = group
      const single = term()
      const quantifier = read(QUANTIFIER)
      const part = quantifier ? repeat(single, quantifier, before) : single
      steps.push(...part.steps)
      empty &&= part.empty
      if (steps.length > LONGEST) throw new RangeError('The pattern is too long')
    }
    return { steps, empty }
  }

  const term = (): Part => {
    const sign = source[p]
    if (sign === '(') {
      const [, kind, name] = read(GROUP) ?? []
      const own = kind === undefined ? ++group : 0
      if (name) names.set(name, own)
      const { steps, empty } = alternatives()
      p++
      if (own)
        return { steps: [{ op: 'save', slot: own * 2 }, ...steps, { op: 'save', slot: own * 2 + 1 }], empty }
      if (kind === ':') return { steps, empty }
      const behind = kind?.charAt(0) === '<'
      const program: Step[] = [...steps, { op: 'done' }]
      return check({
        op: 'look',
        behind,
        negative: kind?.at(-1) === '!',
        program: behind ? program : numbered(program),
      })
    }
    if (sign === '[') return character(read(CLASS)?.[0] ?? '')
    if (sign === '^' || sign === '$') {
      p++
      return check({ op: 'edge', kind: sign })
    }
    if (sign === '\\') {
      const [atom = '', edge, number, name] = read(ESCAPE) ?? []
      if (edge) return check({ op: 'edge', kind: edge as 'b' | 'B' })
      if (number) return repeated(Number(number))
      // A group that comes later has nothing to repeat yet.
      if (name) return names.has(name) ? repeated(names.get(name) ?? 0) : { steps: [], empty: true }
      return character(atom)
    }
    const one = String.fromCodePoint(source.codePointAt(p) ?? 0)
    p += one.length
    return character(one)
  }

  const repeat = (part: Part, [, sign, least, comma, most, lazy]: RegExpExecArray, before: number): Part => {
    const min = sign ? Number(sign === '+') : Number(least)
    const max = sign ? (sign === '?' ? 1 : Infinity) : comma ? (most ? Number(most) : Infinity) : min
    const clear: Step[] = group > before ? [{ op: 'clear', from: (before + 1) * 2, to: group * 2 + 1 }] : []
    const once = [...clear, ...part.steps]
    let optional = once
    if (part.empty && max > min) {
      const slot = slots++
      optional = [...clear, { op: 'save', slot }, ...part.steps, { op: 'moved', slot }]
      remembers = true
    }
    const times = max === Infinity ? 1 : max - min
    if (once.length * min + (optional.length + 1) * times > LONGEST)
      throw new RangeError('The pattern is too long')

    const steps = Array.from({ length: min }, () => once).flat()
    const enter = (or: number): Step => (lazy ? { op: 'split', to: or, or: 1 } : { op: 'split', to: 1, or })
    if (max === Infinity)
      steps.push(enter(optional.length + 2), ...optional, { op: 'jump', to: -optional.length - 1 })
    else for (let left = times; left > 0; left--) steps.push(enter((optional.length + 1) * left), ...optional)
    return { steps, empty: part.empty || min === 0 }
  }

  const numbered = (steps: readonly Step[]): Step[] =>
    steps.map(step => (step.op === 'split' ? { ...step, id: choices++ } : step))

  const whole = alternatives().steps
  const steps = numbered([{ op: 'save', slot: 0 }, ...whole, { op: 'save', slot: 1 }, { op: 'done' }])
  return { steps, slots, groups, names, anyCase, choices: remembers ? 0 : choices }
}
