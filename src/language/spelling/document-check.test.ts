/*
 * Runs the document check on a built-in dictionary of five stems, with the packs and localStorage
 * replaced. Tests mostly pass words through checkWords first and then ask status, suggestions or
 * isOtherLanguage about them. Cached results and personal words outlast a single test, so the
 * cache is cleared before each one and the personal words after it.
 */
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest'
import { serializeDict } from './dictionary-format'
import { checkWords, clearCache, isOtherLanguage, status, suggestions } from './document-check'
import { clean, matchCase, norm, WORD_RE } from './document-words'
import { addToDict, clearPersonalWords, ignore } from './personal-words'
import { engine } from './speller'

vi.mock('./dictionary-files', () => ({
  // serializeDict is named only inside this function, so the mock's factory can run before that
  // import is ready.
  readBaseDictionary: async () =>
    serializeDict({}, [
      ['bola', 'N', 12],
      ['kitob', 'N', 10],
      ['keldi', 'W', 9],
      ['shahar', 'N', 9],
      ['toshkent', 'NP', 9],
    ]),
  packFolder: () => undefined,
}))
vi.mock('./packs', () => ({ readInstalledPacks: async () => [], isCheckDue: () => false }))

const words = (text: string) => text.match(WORD_RE) ?? []
const store = new Map<string, string>()

beforeAll(() => {
  vi.stubGlobal('localStorage', {
    getItem: (key: string) => store.get(key) ?? null,
    setItem: (key: string, value: string) => store.set(key, value),
    removeItem: (key: string) => store.delete(key),
  })
})
beforeEach(clearCache)
afterEach(clearPersonalWords)

test('mistakes are marked and get their corrections; names are left alone', async () => {
  const text = 'Kitbo keldi. Bola kitbo Karim. Bola Kitobb 5kg Anvar Anvar Sarvar Sarvarning'
  expect(await checkWords(words(text))).toBe(true)
  expect(status('kitbo')).toEqual([])
  expect(suggestions('kitbo')).toContain('kitob')
  expect(status('Kitbo', '')).toEqual([])
  // A capital alone excuses nothing: Kitobb after Bola is a mistake, an empty list, while Karim in
  // the same place gives null.
  expect(status('Kitobb', 'Bola ')).toEqual([])
  const names = [status('Karim', 'Bola '), status('Anvar', ''), status('Sarvarning', '')]
  expect([...names, status('keldi'), status('kitob')]).toEqual([null, null, null, null, null])
})

test('corrections come in the alphabet of the word', async () => {
  // Both words double the h of the one stem shahar; each correction must keep its word's script,
  // and the second its capital too.
  await checkWords(['şahhar', 'Шаҳҳар'])
  expect([suggestions('şahhar'), suggestions('Шаҳҳар')]).toEqual([['şahar'], ['Шаҳар']])
})

test('a word taught in another window is not lost', () => {
  addToDict('Qoʻchqorak')
  // Writing to the store directly plays the other window. boshqa is unknown to this page, so the
  // next addToDict must merge the stored list instead of overwriting it.
  store.set('mavren.userDict', JSON.stringify(["qo'chqorak", 'boshqa']))
  addToDict("O'zgacha")
  expect(JSON.parse(store.get('mavren.userDict') ?? '')).toEqual(["qo'chqorak", 'boshqa', "o'zgacha"])
  ignore('Bbbb')
  expect([status('QO‘CHQORAK'), status('bbbb'), status('gggg')]).toEqual([null, null, []])
  // One entry covers all spellings of a word: Cyrillic, ö and ç, and for ignored words as well.
  expect([status('Қўчқорак'), status('Qöçqorak'), status('бббб')]).toEqual([null, null, null])
})

test('a check of many words leaves the page its turns', async () => {
  // Each mocked check blocks for 4 ms, and the timer can fire only when checkWords hands control
  // back, so its count shows the pauses.
  const slow = vi.spyOn(engine, 'checkWord').mockImplementation(() => {
    const end = performance.now() + 4
    while (performance.now() < end);
    return true
  })
  let turns = 0
  const timer = setInterval(() => turns++, 0)
  await checkWords(Array.from({ length: 20 }, (_, index) => `so${'z'.repeat(index + 1)}`))
  clearInterval(timer)
  slow.mockRestore()
  expect(turns).toBeGreaterThan(2)
})

test('whether a sentence is in another language is found out with its words, and not while marks are painted', async () => {
  const sentence = words('Some people never learned this grammar')
  await checkWords(sentence)
  // The spy starts after checkWords, so it counts only searches that isOtherLanguage itself would
  // cause.
  const search = vi.spyOn(engine, 'nearKnown')
  expect(isOtherLanguage(sentence)).toBe(true)
  expect(search).not.toHaveBeenCalled()
  search.mockRestore()
})

test('short texts of a form in another language are no mistakes, Uzbek ones beside them are checked', async () => {
  const form = words('Which country were you born in, and who was with you? Male Surname shahar')
  await checkWords(form)
  expect([isOtherLanguage(['Male']), isOtherLanguage(['Bola', 'kitob', 'kitbo'])]).toEqual([true, false])
  // The verdict on Male follows the words checked with it: foreign beside an English question, not
  // foreign once Uzbek words surround it.
  await checkWords(words('Bola keldi. Male kitob shahar'))
  expect(isOtherLanguage(['Male'])).toBe(false)
})

test('words and their keys', () => {
  // Digits are no words and é ends one, but a combining mark stays with its letter.
  expect(words("«Salom», o'zbek-cha café 12 o\u0308z")).toEqual(['Salom', "o'zbek-cha", 'caf', 'o\u0308z'])
  expect([clean('«Salom»,'), clean("bog'"), clean('bir-')]).toEqual(['Salom', "bog'", 'bir'])
  expect(norm('-Oʻzbek-')).toBe("o'zbek")
  // A single capital counts as a capitalised word, not as all capitals: A gives Kitob.
  expect(['KITB', 'Kitb', 'A', 'kitb'].map(word => matchCase(word, 'kitob'))).toEqual([
    'KITOB',
    'Kitob',
    'Kitob',
    'kitob',
  ])
})
