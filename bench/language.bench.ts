/*
 * Builds the dictionary anew in a temporary folder and times spelling and script conversion with
 * it. The engine filled at the top serves the checking and suggestion tests, while the loading
 * tests fill one of their own per run. Sample words come from the same dictionary by a fixed
 * sequence. Limits are ratios between two tasks, except for suggestions, which have a bare one in
 * milliseconds.
 */
import { mkdtempSync, readFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { gunzipSync } from 'node:zlib'
import { expect, test } from 'vitest'
import { fromInternal } from '../src/language/morphology/letters'
import { toCyrillic, toLatin } from '../src/language/scripts/latin-cyrillic'
import { toNewAlphabet } from '../src/language/scripts/new-alphabet'
import { parseDict } from '../src/language/spelling/dictionary-format'
import { createEngine } from '../src/language/spelling/engine'
import { make } from '../tools/make/spelling-dictionary'
import { fastest, pauseRatio, ratio } from './measure'

const publicFolder = mkdtempSync(join(tmpdir(), 'dictionary-'))
make({ root: join(import.meta.dirname, '..'), publicFolder })
const packed = readFileSync(join(publicFolder, 'imlo/uz-base.dic.gz'))
const text = gunzipSync(packed).toString()
const engine = createEngine()
engine.addDict('uz-base', text)
const { forms, fvals } = parseDict(text)

/** Words as a text has them: common ones again and again, every fortieth with a slip. */
function words(count: number): string[] {
  // A fixed seed gives the same words on each call. It never becomes 0, so results lie strictly
  // between 0 and 1 and the index below stays inside the pool.
  let seed = 1
  const random = () => {
    seed = (seed * 48271) % 2147483647
    return seed / 2147483647
  }
  // A form gets in with the chance 2 ** (value - 10): at 10 or more surely, at 7 one time in
  // eight, without a value about one in a thousand.
  const pool = forms.flatMap((form, at) => (random() < 2 ** ((fvals[at] ?? 0) - 10) ? [form] : []))
  return Array.from({ length: count }, (_, index) => {
    // The cube favours the front of the pool: 0.5 becomes 0.125, so half of the words come from
    // its first eighth.
    const word = pool[Math.floor(random() ** 3 * pool.length)] ?? ''
    // The slip drops the fourth letter; words of three letters or fewer stay as they are.
    return fromInternal(index % 40 === 0 ? `${word.slice(0, 3)}${word.slice(4)}` : word, 0)
  })
}

// Both take about the same; an analyser that tries every ending on every word takes five times as long.
test('checking 200 pages takes at most 1.6 times as long as loading the dictionary', async () => {
  // Each spelling is judged once.
  const pages = [...new Set(words(200 * 300))]
  console.log(`${pages.length} different words`)
  const load = () => {
    const loading = createEngine()
    loading.addDict('uz-base', gunzipSync(packed).toString())
    loading.freqOf('salom')
  }
  expect(await ratio(load, () => pages.map(engine.checkWord), 15)).toBeLessThan(1.6)
})

test('loading leaves the page its turns, as work in slices of 10 ms would', async () => {
  const load = async () => {
    const loading = createEngine()
    await loading.addDictsAsync([{ id: 'uz-base', text }])
    await loading.prepareSuggestions()
  }
  expect(await pauseRatio(load, 10)).toBeLessThan(2.5)
})

test.each([
  'kitbolarimizdan',
  'togri',
  'tashkilatlarnin',
  'bunyotkorligi',
  'sh',
  'a'.repeat(60),
  'hamkorliklaridan'.repeat(4),
])('suggestions for %s stay within their budget', async word => {
  engine.suggest(word)
  const time = await fastest(() => engine.suggest(word, 6))
  console.log(`${word.slice(0, 20)}: ${time.toFixed(1)} ms`)
  expect(time).toBeLessThan(50)
})

test.each([
  ['Cyrillic', toCyrillic, (latin: string) => latin],
  ['the new alphabet', toNewAlphabet, (latin: string) => latin],
  ['Latin', toLatin, toCyrillic],
])('conversion to %s is linear', async (_, convert, source) => {
  const short = source(`${words(3000).join(' ')} info@mail.uz ....... a-a-a. `)
  // Ten times the text: linear work gives about 10, quadratic about 100.
  const [small, large] = [short.repeat(2), short.repeat(20)]
  expect(
    await ratio(
      () => convert(small),
      () => convert(large),
      9,
    ),
  ).toBeLessThan(15)
})
