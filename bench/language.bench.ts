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
import { fastest, ratio } from './measure'

const publicFolder = mkdtempSync(join(tmpdir(), 'dictionary-'))
make({ root: join(import.meta.dirname, '..'), publicFolder })
const packed = readFileSync(join(publicFolder, 'imlo/uz-base.dic.gz'))
const text = gunzipSync(packed).toString()
const engine = createEngine()
engine.addDict('uz-base', text)
const { forms } = parseDict(text)

/** Words as a text has them, the first of the list most often, every fortieth with a slip. */
function words(count: number): string[] {
  let seed = 1
  return Array.from({ length: count }, (_, index) => {
    seed = (seed * 48271) % 2147483647
    const word = forms[Math.floor((seed / 2147483647) ** 3 * forms.length)] ?? ''
    return fromInternal(index % 40 === 0 ? `${word.slice(0, 3)}${word.slice(4)}` : word, 0)
  })
}

test('checking 200 pages takes less time than loading the dictionary', async () => {
  const pages = [...new Set(words(200 * 300))]
  const load = () => createEngine().addDict('uz-base', gunzipSync(packed).toString())
  const check = () => pages.map(engine.checkWord)
  expect(await ratio(load, check)).toBeLessThan(1)
})

test('loading leaves the page its turns', async () => {
  let longest = 0
  let last = performance.now()
  const timer = setInterval(() => {
    longest = Math.max(longest, performance.now() - last)
    last = performance.now()
  }, 0)
  const loading = createEngine()
  await loading.addDictsAsync([{ id: 'uz-base', text }])
  await loading.prepareSuggestions()
  clearInterval(timer)
  console.log(`longest wait: ${longest.toFixed(1)} ms`)
  expect(longest).toBeLessThan(25)
})

test.each([
  ...['kitbolarimizdan', 'togri', 'tashkilatlarnin', 'bunyotkorligi', 'sh'],
  ...['a'.repeat(60), 'hamkorliklaridan'.repeat(4)],
])('suggestions for %s stay within their budget', async word => {
  engine.suggest(word)
  const time = await fastest(() => engine.suggest(word, 6))
  console.log(`${word.slice(0, 20)}: ${time.toFixed(1)} ms`)
  expect(time).toBeLessThan(50)
})

test.each([
  ['Cyrillic', toCyrillic],
  ['the new alphabet', toNewAlphabet],
  ['Latin', (latin: string) => toLatin(latin.replaceAll('a', 'а').replaceAll('o', 'о'))],
])('conversion to %s is linear', async (_, convert) => {
  const short = `${words(3000).join(' ')} info@mail.uz ....... a-a-a. `
  expect(
    await ratio(
      () => convert(short.repeat(10)),
      () => convert(short.repeat(100)),
      3,
    ),
  ).toBeLessThan(14)
})
