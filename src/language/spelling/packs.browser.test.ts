/*
 * Runs pack updates against a site held in memory and checks what ends up in the object database
 * and in a real engine. offer() writes gzipped one-word dictionaries and their manifest into a
 * map, a stubbed fetch serves that map, and updatePacks() reads from it. The database outlasts a
 * single test, so each test ends by offering an empty list and updating once more, which removes
 * what it installed.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { APP } from '../../shell/start/config'
import { serializeDict } from './dictionary-format'
import { createEngine } from './engine'
import { readInstalledPacks, updatePacks } from './packs'

/** The files on the maker's site. */
const site = new Map<string, Uint8Array<ArrayBuffer>>()
const bytes = (text: string) => new TextEncoder().encode(text) as Uint8Array<ArrayBuffer>

/**
 * Upper-case hex, two digits to a byte: 10 becomes 0A. Without the padding the text could fall
 * short of 128 digits.
 */
async function digest(data: Uint8Array<ArrayBuffer>): Promise<string> {
  const hash = new Uint8Array(await crypto.subtle.digest('SHA-512', data))
  return [...hash].map(byte => byte.toString(16).padStart(2, '0').toUpperCase()).join('')
}

/** Puts packs of one word each on the site: "id word", with what else their entries say. */
async function offer(...packs: [id: string, word: string, entry?: object][]): Promise<void> {
  const entries = []
  for (const [id, word, entry] of packs) {
    const plain = new Blob([serializeDict({}, [[word, 'N', 5]])])
    const packed = plain.stream().pipeThrough(new CompressionStream('gzip'))
    const data = new Uint8Array(await new Response(packed).arrayBuffer())
    site.set(`${id}.gz`, data)
    // The entry is spread last, so a test can overrule a true value: a wrong sha512 or file goes
    // into the manifest while the data stays under its own name.
    entries.push({ id, file: `${id}.gz`, sha512: await digest(data), version: 1, ...entry })
  }
  site.set('manifest.json', bytes(JSON.stringify({ packs: entries })))
}

/**
 * Takes the word from the second line of each text, where the single entry stands.
 */
const installedWords = async () =>
  (await readInstalledPacks()).map(({ id, text }) => `${id} ${text.split('\n')[1]?.slice(1).split('\t')[0]}`)

beforeEach(() => {
  vi.stubGlobal('fetch', async (url: string) => {
    const data = site.get(url.split('/').at(-1) ?? '')
    return data ? new Response(data) : new Response(null, { status: 404 })
  })
  Object.assign(APP, { website: 'https://example.org' })
})
afterEach(async () => {
  vi.unstubAllGlobals()
  site.clear()
  await offer()
})

test('packs are installed, kept, brought up to date and dropped with the list', async () => {
  const engine = createEngine()
  // art is not yet installed and not automatic, and format 2 is above the known one, so only law
  // gets in.
  await offer(['law', 'modda'], ['art', 'rang', { auto: false }], ['new', 'ertak', { format: 2 }])
  expect(await updatePacks(engine, false)).toMatchObject({ installed: ['law 1'], error: null, checked: true })
  expect([engine.checkWord('moddalar'), await installedWords()]).toEqual([true, ['law modda']])
  expect(await updatePacks(engine, false)).toMatchObject({ installed: [] })

  // A new version under the same id replaces the old dictionary in the engine: modda is unknown
  // afterwards.
  await offer(['law', 'qonun', { version: 2 }])
  expect(await updatePacks(engine, false)).toMatchObject({ installed: ['law 2'] })
  expect([engine.checkWord('modda'), engine.checkWord('qonun')]).toEqual([false, true])

  await offer()
  expect(await updatePacks(engine, false)).toMatchObject({ removed: ['law'] })
  expect(await installedWords()).toEqual([])
})

test.each([
  [{ sha512: 'ab'.repeat(64) }, 'SHA-512 mos kelmadi: bad.gz'],
  [{ file: '../bad.gz' }, 'Notoʻgʻri fayl nomi'],
  [{ file: 'none.gz' }, 'HTTP 404'],
])('a pack with %s is refused and costs no other', async (entry, error) => {
  const engine = createEngine()
  await offer(['good', 'kitob'], ['bad', 'yomon', entry])
  expect(await updatePacks(engine, false)).toMatchObject({ installed: ['good 1'], error })
  expect(await installedWords()).toEqual(['good kitob'])
  await offer()
  await updatePacks(engine, false)
})
