// The misspelt words of the document. A run of text is looked at once and again only after its text changed, so
// a letter typed in a long document costs the words of its own line of text.
import { sentencesIn } from '../../language/foreign/judge'
import { addresses } from '../../language/scripts/addresses'
import type { TextPiece } from '../../language/scripts/text-nodes'
import { pause } from '../../language/spelling/dictionary-format'
import { isOtherLanguage, isRussian, judgedAnew, status } from '../../language/spelling/document-check'
import { clean, norm, WORD_RE } from '../../language/spelling/document-words'
import { isPersonal } from '../../language/spelling/personal-words'
import {
  isCommentStore,
  piecesBetween,
  rangeOf,
  textOf,
  textRuns,
  withoutDeleted,
} from '../selection/text-runs'
import type { TextSurface } from '../surface/text-surface'

export interface Mark {
  /** Formatting may cut the word into several nodes. */
  range: Range
  /** Where the word begins in its run of text. */
  start: number
  word: string
  suggestions: readonly string[]
  /** These are all corrections there are. */
  isSettled?: true
}

export interface Marks {
  /** Every word of the document with the number of times that it occurs. */
  words(): ReadonlyMap<string, number>
  /** The marks in reading order; only changed text is looked at. */
  now(): Mark[]
  /** Most of the text is in another language, and so nobody can say that it has no mistakes. */
  isForeign(): boolean
  /**
   * Looks at the whole text anew, a little at a time, if it may be judged otherwise than before. False when a newer call took
   * over.
   */
  renew(): Promise<boolean>
}

interface Run {
  pieces: readonly TextPiece[]
  text: string
  words: readonly RegExpExecArray[]
}

/** Those with a sentence of another language. */
const foreign = new WeakSet<Run>()

/** What stands before a word tells whether a sentence begins with it. */
const CONTEXT = 30
/** The page gets its turn after so many ms. */
const SLICE = 8

export function watchMarks(surface: TextSurface): Marks {
  const known = new WeakMap<Text, Run>()
  const runs = surface.blocks.memo(block =>
    isCommentStore(block) ? [] : textRuns(block).map(withoutDeleted).flatMap(readRun),
  )
  let judged = new WeakMap<Run, readonly Mark[]>()
  let turn = 0
  /** What `judgedAnew` said when the whole text was judged. */
  let judgedAt: number | undefined
  const counts = new Map<string, number>()
  let counted: ReadonlySet<Run> = new Set()

  function count(run: Run, change: 1 | -1): void {
    for (const [word] of run.words) {
      const times = (counts.get(word) ?? 0) + change
      if (times > 0) counts.set(word, times)
      else counts.delete(word)
    }
  }

  function readRun(pieces: readonly TextPiece[]): Run | [] {
    const [first] = pieces
    if (!first) return []
    const text = pieces.map(textOf).join('')
    const before = known.get(first.node)
    if (before?.text === text && isSame(before.pieces, pieces)) return before
    const run = { pieces, text, words: wordsOf(text) }
    known.set(first.node, run)
    return run
  }

  function marksOf(run: Run): readonly Mark[] {
    const marks = judged.get(run) ?? judge(run)
    judged.set(run, marks)
    return marks
  }

  return {
    words() {
      const now = new Set(runs().flat())
      for (const run of now) if (!counted.has(run)) count(run, 1)
      for (const run of counted) if (!now.has(run)) count(run, -1)
      counted = now
      return counts
    },
    now: () => runs().flat().flatMap(marksOf),
    isForeign() {
      const words = (some: readonly Run[]) => some.reduce((sum, run) => sum + run.words.length, 0)
      const all = runs().flat()
      return isRussian() || 2 * words(all.filter(run => foreign.has(run))) > words(all)
    },
    async renew() {
      const mine = ++turn
      const state = judgedAnew()
      if (state === judgedAt) return true
      const fresh = new WeakMap<Run, readonly Mark[]>()
      let since = performance.now()
      for (const run of runs().flat()) {
        // During a pause another alphabet may have come.
        if (run.pieces.map(textOf).join('') !== run.text) continue
        fresh.set(run, judge(run, judged.get(run)))
        if (performance.now() - since < SLICE) continue
        await pause()
        if (turn !== mine) return false
        since = performance.now()
      }
      judged = fresh
      judgedAt = state
      return true
    },
  }
}

/** A comment or a format may have cut the same text into other nodes. */
const isSame = (before: readonly TextPiece[], now: readonly TextPiece[]): boolean =>
  before.length === now.length &&
  before.every(({ node, start, end }, at) => {
    const piece = now[at]
    return node === piece?.node && start === piece.start && end === piece.end
  })

/** The words that can be judged: no part of an address, and no ending behind a blank or a quotation: ____ga, «Ona»ning. */
function wordsOf(text: string): RegExpExecArray[] {
  const kept = addresses(text)
  return [...text.matchAll(WORD_RE)].filter(({ index }) => {
    if (kept.some(([start, end]) => index >= start && index < end)) return false
    return !/[_»”]$|[\p{L}\d.]"$/u.test(text.slice(Math.max(0, index - 2), index))
  })
}

/** The words of each sentence; those of a quotation or in brackets are a sentence of their own. */
function sentencesOf({ text, words }: Run): RegExpExecArray[][] {
  const stretches = sentencesIn(text).flatMap(({ start, end, insides }) => [
    ...insides,
    [start, end] as const,
  ])
  const sentences = stretches.map((): RegExpExecArray[] => [])
  for (const word of words)
    sentences[stretches.findIndex(([start, end]) => word.index >= start && word.index < end)]?.push(word)
  return sentences
}

const ENDING = /^(?:ga|dan|ning|ni|га|дан|нинг|ни)$/i
const NAME = /\p{Lu}[\p{L}'`\u2018\u2019\u02BB\u02BC]+[ \u00A0]$/u

/** An ending that stands apart from its name, as a filled blank leaves it: Karimov ga. */
function looseEnding(text: string, index: number, ending: string): Omit<Mark, 'range'> | undefined {
  const [before] = (ENDING.test(ending) && NAME.exec(text.slice(0, index))) || []
  if (!before || isRussian()) return undefined
  const start = index - before.length
  const name = before.slice(0, -1)
  const word = text.slice(start, index + ending.length)
  if (isPersonal(norm(word))) return undefined
  // Malikka, Isʼhoqqa.
  const [last = ''] = /[kqкқ]$/i.exec(name) ?? []
  return { word, start, suggestions: [name + ending.replace(/^[gг]/i, last || '$&')], isSettled: true }
}

/** The marks of a run; the old ones when it has the same mistakes as before. */
function judge(run: Run, before: readonly Mark[] = []): readonly Mark[] {
  const { pieces, text } = run
  foreign.delete(run)
  const wrong = sentencesOf(run)
    .flatMap(sentence => {
      if (isOtherLanguage(sentence.map(([word]) => clean(word)).filter(Boolean))) {
        foreign.add(run)
        return []
      }
      return sentence.flatMap(({ 0: found, index }): Omit<Mark, 'range'>[] => {
        const word = clean(found)
        if (!word) return []
        const loose = looseEnding(text, index, word)
        if (loose) return [loose]
        const start = index + found.indexOf(word)
        const suggestions = status(word, text.slice(Math.max(0, start - CONTEXT), start))
        return suggestions ? [{ word, start, suggestions }] : []
      })
    })
    .sort((a, b) => a.start - b.start)
  if (wrong.length === before.length && wrong.every(({ start }, at) => start === before[at]?.start))
    return before
  return wrong.map(mark => ({
    ...mark,
    range: rangeOf(piecesBetween(pieces, mark.start, mark.start + mark.word.length)),
  }))
}
