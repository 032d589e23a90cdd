// Which paragraphs and letters of a text are still those of old.
import { changedWords } from '../../../../shell/base/changed-words'

/**
 * Cuts a text of lines into paragraphs. Breaks inside of the file's paragraphs are lines too, and stay what they are as long as
 * the text around them does, or there are as many lines as before.
 */
export function linesAs(old: readonly string[], text: string): string[] {
  const lines = text.split('\n')
  const before = old.flatMap(each => each.split('\n'))
  const isWrittenOn = old.length === 1 || lines.some((line, at) => line === before[at])
  if (isWrittenOn && lines.length === before.length)
    return old.map(each => lines.splice(0, each.split('\n').length).join('\n'))
  const broken = new Set(old.filter(each => each.includes('\n')))
  const result: string[] = []
  while (lines.length) {
    const whole = [...broken].find(each => lines.slice(0, each.split('\n').length).join('\n') === each)
    result.push(lines.splice(0, whole ? whole.split('\n').length : 1).join('\n'))
  }
  return result
}

/** For each new text those of old that it may come from. */
export function sourcesOf(old: readonly string[], now: readonly string[]): number[][] {
  const sources = now.map((): number[] => [])
  let [left, right] = [0, 0]
  const pairUp = (to: number) => {
    while (right < to) sources[right++] = [left++]
  }
  for (const change of changedWords(old, now)) {
    pairUp(change.now[0])
    const [from, end] = change.old
    const [start, stop] = change.now
    for (let at = start; at < stop; at++) {
      const own = end - from === stop - start ? [from + at - start] : range(from, end)
      // A new paragraph takes after the one before it.
      sources[at] = own.length ? own : [Math.max(0, from - 1)]
    }
    left = end
    right = stop
  }
  pairUp(now.length)
  return sources
}

const range = (from: number, to: number): number[] => Array.from({ length: to - from }, (_, at) => from + at)

const WORDS = /[\p{L}\p{N}\p{M}'’ʻʼ]+|./gsu

const isLatin = (word: string): boolean => /\p{Script=Latin}/u.test(word)

/** The same words in the other script. */
const isRewritten = (words: readonly string[], others: readonly string[]): boolean =>
  words.length === others.length &&
  words.every((word, at) => word === others[at] || isLatin(word) !== isLatin(others[at] ?? ''))

/** For each letter of a text the letter of another one that it was, when it was there. */
export function sameLetters(old: string, now: string): (number | undefined)[] {
  const [words, others] = [old.match(WORDS) ?? [], now.match(WORDS) ?? []]
  if (isRewritten(words, others)) {
    let start = 0
    return words.flatMap((word, at) => {
      const from = start
      start += word.length
      return Array.from(
        { length: others[at]?.length ?? 0 },
        (_, letter) => from + Math.min(letter, word.length - 1),
      )
    })
  }
  const starts = (list: readonly string[]) => {
    let at = 0
    return [0, ...list.map(word => (at += word.length))]
  }
  const [places, own] = [starts(words), starts(others)]
  const found: (number | undefined)[] = Array.from({ length: now.length })
  const pairUp = (from: number, to: number, shift: number) => {
    for (let at = from; at < to; at++) found[at] = at + shift
  }
  /** Blanks and full stops between new words are new as well; a line still ends where it did. */
  const keep = (from: number, to: number, shift: number) => {
    if (/[\p{L}\p{N}\n]/u.test(now.slice(from, to)) || !/[\p{L}\p{N}]/u.test(old)) pairUp(from, to, shift)
  }
  let [at, shift] = [0, 0]
  for (const change of changedWords(words, others)) {
    const [a, b] = change.old.map(word => places[word] ?? 0) as [number, number]
    const [c, d] = change.now.map(word => own[word] ?? 0) as [number, number]
    keep(at, c, a - c)
    let start = 0
    while (a + start < b && c + start < d && old[a + start] === now[c + start]) start++
    let end = 0
    while (a + start < b - end && c + start < d - end && old[b - 1 - end] === now[d - 1 - end]) end++
    // One letter in common doesn't make it the same word.
    if (2 * (start + end) >= Math.min(b - a, d - c)) {
      pairUp(c, c + start, a - c)
      pairUp(d - end, d, b - d)
    }
    at = d
    shift = b - d
  }
  keep(at, now.length, shift)
  return found
}
