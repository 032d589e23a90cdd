// Runs a compiled pattern over a text. Choices that are still open, and what to restore when one is taken up
// again, stand on one list, so neither long texts nor wild patterns exhaust anything but the count of steps.
// A choice that led nowhere is remembered with its place, so ordinary patterns never go the same way twice.
import { LIMIT } from '../../../limits'
import { E } from '../../../values'
import type { Pattern, Step } from './program'

export interface Match {
  start: number
  end: number
  text: string
  /** The groups from the first on; undefined where a group took no part. */
  groups: (string | undefined)[]
}

/** Beyond so many marks a search goes without them. */
const MOST_MARKS = 2 ** 25

interface Run {
  text: string
  pattern: Pattern
  slots: Int32Array
  /** Steps left for the whole search. */
  left: number
  /** Numbered choices that failed, by choice and place. */
  failed: Uint8Array
}

const isWord = (text: string, at: number): boolean => /\w/.test(text.charAt(at))

function isEdge(kind: '^' | '$' | 'b' | 'B', text: string, at: number): boolean {
  if (kind === '^') return at === 0
  if (kind === '$') return at === text.length
  return (isWord(text, at - 1) !== isWord(text, at)) === (kind === 'b')
}

/** The length of a repeated group's text at a place, or -1 when something else stands there. */
function repeated({ text, slots, pattern }: Run, group: number, at: number): number {
  const [start = -1, end = -1] = slots.subarray(group * 2, group * 2 + 2)
  if (start < 0 || end < 0) return 0
  const wanted = text.slice(start, end)
  const found = text.slice(at, at + wanted.length)
  const same = pattern.anyCase ? wanted.toLowerCase() === found.toLowerCase() : wanted === found
  return same ? wanted.length : -1
}

/** Looks ahead from a place, or behind it for a part that ends there. What it finds stays found. */
function looks(run: Run, step: Step & { op: 'look' }, at: number): boolean {
  const before = run.slots.slice()
  let found = !step.behind && walk(run, step.program, at) >= 0
  if (step.behind)
    for (let start = at; start >= 0 && !found; start--) found = walk(run, step.program, start, at) >= 0
  if (step.negative || !found) run.slots.set(before)
  return found !== step.negative
}

const CHOICE = -1
const RESTORE = -2
const FAILED = -3

/** Follows the steps from a place in the text. Gives where they end, or -1; `until` is where they must. */
function walk(run: Run, steps: readonly Step[], from: number, until = -1): number {
  const { text, slots, failed } = run
  /** Triples: step, place, CHOICE; slot, old value, RESTORE; choice and place that have failed, 0, FAILED. */
  const open: number[] = []
  const set = (slot: number, value: number): void => {
    open.push(slot, slots[slot] ?? -1, RESTORE)
    slots[slot] = value
  }
  let i = 0
  let at = from
  for (;;) {
    if (--run.left < 0) throw E.NUM
    const step = steps[i]
    let holds = true
    switch (step?.op) {
      case 'char': {
        const code = text.codePointAt(at)
        const one = code === undefined ? '' : String.fromCodePoint(code)
        holds = one !== '' && step.test(one)
        at += one.length
        break
      }
      case 'split': {
        if (step.id !== undefined && failed.length > 0) {
          const mark = step.id * (text.length + 1) + at
          if (failed[mark]) {
            holds = false
            break
          }
          open.push(mark, 0, FAILED)
        }
        open.push(i + step.or, at, CHOICE)
        i += step.to
        continue
      }
      case 'jump':
        i += step.to
        continue
      case 'save':
        set(step.slot, at)
        break
      case 'clear':
        for (let slot = step.from; slot <= step.to; slot++) set(slot, -1)
        break
      case 'moved':
        holds = slots[step.slot] !== at
        break
      case 'edge':
        holds = isEdge(step.kind, text, at)
        break
      case 'same': {
        const length = repeated(run, step.group, at)
        holds = length >= 0
        at += length
        break
      }
      case 'look': {
        const before = slots.slice()
        holds = looks(run, step, at)
        // What the look ahead remembered is forgotten again when this way fails.
        for (let slot = 0; slot < slots.length; slot++)
          if (slots[slot] !== before[slot]) open.push(slot, before[slot] ?? -1, RESTORE)
        break
      }
      default:
        if (until < 0 || at === until) return at
        holds = false
    }
    if (holds) {
      i++
      continue
    }
    for (;;) {
      if (open.length === 0) return -1
      const kind = open.pop()
      const value = open.pop() ?? 0
      const target = open.pop() ?? 0
      if (kind === CHOICE) {
        i = target
        at = value
        break
      }
      if (kind === FAILED) failed[target] = 1
      else slots[target] = value
    }
  }
}

function startRun(pattern: Pattern, text: string): Run {
  const marks = pattern.choices * (text.length + 1)
  return {
    text,
    pattern,
    slots: new Int32Array(pattern.slots),
    left: LIMIT,
    failed: new Uint8Array(marks <= MOST_MARKS ? marks : 0),
  }
}

function nextMatch(run: Run, from: number): Match | null {
  const { text, pattern, slots } = run
  for (let start = from; start <= text.length; start++) {
    slots.fill(-1)
    const end = walk(run, pattern.steps, start)
    if (end >= 0) {
      const groups = Array.from({ length: pattern.groups }, (_, i) => {
        const [first = -1, last = -1] = slots.subarray(i * 2 + 2, i * 2 + 4)
        return first < 0 || last < 0 ? undefined : text.slice(first, last)
      })
      return { start, end, text: text.slice(start, end), groups }
    }
    // A character of two units is never entered in its middle.
    if ((text.codePointAt(start) ?? 0) > 0xffff) start++
  }
  return null
}

/** The first match. Throws #NUM! when the search takes too many steps. */
export const findMatch = (pattern: Pattern, text: string): Match | null =>
  nextMatch(startRun(pattern, text), 0)

/** All matches in order. After an empty one the search goes on one character further. */
export function findMatches(pattern: Pattern, text: string): Match[] {
  const run = startRun(pattern, text)
  const found: Match[] = []
  for (let from = 0; from <= text.length; ) {
    const match = nextMatch(run, from)
    if (!match) break
    found.push(match)
    from =
      match.end > match.start ? match.end : match.end + ((text.codePointAt(match.end) ?? 0) > 0xffff ? 2 : 1)
  }
  return found
}

/** The replacement for a match: "$&" is the match, "$1" a group, "$<name>" a named one, "$$" a dollar. */
export function expand(replacement: string, match: Match, { names, groups }: Pattern): string {
  return replacement.replace(/\$(?:\$|&|(\d{1,2})|<([^>]*)>)/g, (whole, number?: string, name?: string) => {
    if (whole === '$$') return '$'
    if (whole === '$&') return match.text
    if (name !== undefined) return names.size === 0 ? whole : (match.groups[(names.get(name) ?? 0) - 1] ?? '')
    const digits = number ?? ''
    // "$12" is group 1 followed by "2" where there are fewer than twelve.
    const used = Number(digits) <= groups ? digits : digits.charAt(0)
    if (Number(used) < 1 || Number(used) > groups) return whole
    return (match.groups[Number(used) - 1] ?? '') + digits.slice(used.length)
  })
}
