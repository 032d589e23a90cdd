/*
 * Checks conversion from the outside: which texts reach the service, what is made of its answers,
 * and when the built-in rules take over. A mock stands for the native bridge, so convertMany runs
 * its real path of batching, asking and falling back, and the tests read both its result and the
 * requests it made. The expected texts mostly come from the same built-in rules, or are written
 * out where a rule itself is at stake. The helpers that cut texts and spread them over formatting
 * are called directly.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { convert, convertMany } from './convert'
import { toCyrillic, toLatin } from './latin-cyrillic'
import { toNewAlphabet } from './new-alphabet'
import { cutPieces } from './service-pieces'
import type { Target } from './target'
import { distribute, stillSays } from './text-nodes'

/** The service as the bridge reaches it; each test tells how it answers. */
const vivu = vi.fn<(request: { endpoint: string; text: string; token: string }) => Promise<unknown>>()
/**
 * Answers by the built-in rules. The signs between joined texts hold no letters, so they come back
 * whole and the answer can be split again.
 */
const converting = async ({ text }: { text: string }) => ({ data: `${toCyrillic(text)}` })

/**
 * Read by the stubbed getItem at each call, whatever the key, so a test may still change it after
 * beforeEach has run.
 */
let consent: string | null

beforeEach(() => {
  vi.stubGlobal('mavrenNative', { vivu, vivuBuiltin: true })
  vi.stubGlobal('localStorage', { getItem: () => consent })
  consent = '1'
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  vivu.mockReset().mockImplementation(converting)
})
afterEach(() => {
  vi.useRealTimers()
  vi.unstubAllGlobals()
})

test('many texts travel together and keep their white space', async () => {
  const texts = ['Salom, ', ' dunyo\n', '2027 — ', 'китоб', 'Şahar', 'a'.repeat(901)]
  const answer = await convertMany(texts, 'cyr')
  expect(answer).toEqual({ texts: texts.map(toCyrillic), via: 'api' })
  // The number and the Cyrillic word have no Latin letter to convert and are never sent. The 901
  // letters exceed the 900 of a batch and travel alone, which makes the second request.
  expect(vivu).toHaveBeenCalledTimes(2)
  expect(vivu.mock.calls[0]?.[0]).toEqual({
    endpoint: 'cyrillic',
    text: 'Salom,\n⁂1⁂\ndunyo\n⁂2⁂\nShahar',
    token: '__gzjqctk__',
  })
})

test.each([
  ['refuses', async () => ({ error: 'Kalit yaroqsiz', code: 'HTTP_401' })],
  ['answers nothing', async () => null],
  ['answers without a text', async () => ({ data: { data: null } })],
  ['loses a text', async () => ({ data: 'Салом' })],
])('when the service %s, the built-in rules convert everything', async (_, answer) => {
  // An answer of one part, or none, for two texts makes askForBatch throw, and then both texts are
  // converted locally, even the one that was answered.
  vivu.mockImplementation(answer)
  expect(await convertMany(['Salom', 'dunyo'], 'cyr')).toEqual({ texts: ['Салом', 'дунё'], via: 'local' })
})

test('texts with an address stay at home', async () => {
  const texts = ['Salom', 'info@mail.uz manzili']
  expect((await convertMany(texts, 'cyr')).texts).toEqual(['Салом', 'info@mail.uz манзили'])
  expect(vivu.mock.calls.map(([{ text }]) => text)).toEqual(['Salom'])
})

test('a silent service is given up once, also with many long texts', async () => {
  vi.useFakeTimers()
  vivu.mockReturnValue(new Promise(() => {}))
  // Each text has 1200 characters and goes through askForLong, which passes a TIMEOUT on instead
  // of handling it. Without that, every text would wait for its own timeout.
  const texts = Array.from({ length: 5 }, () => 'salom '.repeat(200))
  const answer = convertMany(texts, 'cyr')
  await vi.advanceTimersByTimeAsync(30_000)
  expect(await answer).toEqual({ texts: texts.map(toCyrillic), via: 'local' })
})

test('the service is not asked for the new alphabet, for nothing, or offline', async () => {
  expect(await convert('shahar', 'new')).toEqual({ text: 'şahar', via: 'local' })
  expect(await convert(' \n', 'cyr')).toEqual({ text: ' \n', via: 'local' })
  vi.stubGlobal('navigator', { onLine: false })
  expect(await convert('shahar', 'cyr')).toEqual({ text: 'шаҳар', via: 'local' })
  expect(vivu).not.toHaveBeenCalled()
})

test('long texts are cut where it hurts least and lose nothing', () => {
  const text = `${'Bir gap. '.repeat(200)}${'soʻz '.repeat(300)}${'a'.repeat(1000)} oxiri`
  const pieces = cutPieces(text, 950)
  expect(pieces.join('')).toBe(text)
  // Only the unbroken run of 1000 letters may exceed the limit, as it has no place to cut.
  expect(pieces.filter(piece => piece.length > 950).map(piece => piece.trim())).toEqual(['a'.repeat(1000)])
})

test.each([
  ['cyr', 'Toshk|entda | yashay|man.', 'Тошк|ентда | яшай|ман.'],
  ['lat', 'Тошк|ентда | ш|аҳар', 'Toshk|entda | sh|ahar'],
  ['cyr', 's|hahar o|ʻzbek', 'ш|аҳар ў|збек'],
  ['new', 'oʻqu|vchi|', 'öqu|vçi|'],
] as const)('formatting keeps its letters: %s, %s', (target, text, expected) => {
  const parts = text.split('|')
  // The parts are converted as one text, because a pair such as s|h would be missed if each part
  // were converted alone.
  const converted = { cyr: toCyrillic, lat: toLatin, new: toNewAlphabet }[target](parts.join(''))
  expect(distribute(parts, converted, target).join('|')).toBe(expected)
})

test('texts come back as they were, whatever their letters hide', async () => {
  vi.stubGlobal('navigator', { onLine: false })
  // Feeds each result into the next conversion. What was remembered on the way lasts between
  // calls, so the order of the checks below matters.
  const there = async (texts: readonly string[], ...targets: Target[]) => {
    for (const target of targets) texts = (await convertMany(texts, target)).texts
    return texts
  }
  const pupils = ['Быков Игорь', 'Цой Ольга', 'Vestel']
  expect(await there(pupils, 'lat')).toEqual(['Bikov Igor', 'Tsoy Olga', 'Vestel'])
  // The rules alone would make Биков of Bikov; only the remembered form brings back the ы.
  expect(await there(pupils, 'lat', 'cyr')).toEqual(pupils)
  expect(await there(pupils, 'new', 'old', 'cyr')).toEqual(pupils)
  const latin = ['byudjet «Мир» AQSh', 'Köln', 'licença']
  expect(await there(latin, 'cyr', 'lat')).toEqual(latin)
  // Of two texts that became one nobody knows which it was; and a text that was never Cyrillic has no such form.
  expect(await there(['цирк', 'Биков', 'Быков'], 'lat', 'cyr')).toEqual(['цирк', 'Биков', 'Биков'])
  expect(await there(['Китоб ўқидим', 'choʻl'], 'new', 'cyr')).toEqual(['Китоб ўқидим', 'чўл'])
  // Written anew, or asked for once more.
  expect(await there(['Vestel', 'Bikova'], 'cyr')).toEqual(['Вестел', 'Бикова'])
})

test.each([null, '0'])('nothing leaves the device without consent (%s)', async answer => {
  consent = answer
  expect(await convert('Salom', 'cyr')).toEqual({ text: 'Салом', via: 'local' })
  expect(vivu).not.toHaveBeenCalled()
})

test.each([
  ['Salom\u00a0', 'Salom dunyo', true],
  ['Salom', 'Salom dunyo', true],
  ['Salom', 'Salomlar', false],
  ['Salom', 'Xayr', false],
])('%j is still said by %j: %s', (before, now, expected) => {
  // The rows give the earlier text first, but stillSays takes the present one first. Salom must
  // end at a word's end, so Salomlar fails, and a no-break space counts as a space.
  expect(stillSays(now, before)).toBe(expected)
})
