/*
 * Runs the spelling engine against tiny dictionaries written out in each test and pins its
 * verdicts, its suggestions and how dictionaries combine. Short strings of stems and forms are
 * turned into dictionary text, loaded into a fresh engine, and questioned through the engine's
 * public methods. The shared engine variable is replaced on every load, so a test has to load its
 * stems before it asks. Two tables at the end question the sentence and Russian text helpers
 * directly, without an engine.
 */
import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest'
import { type FormEntry, type StemEntry, serializeDict } from './dictionary-format'
import { createEngine, type Engine } from './engine'
import { isMidSentence, isRussianText } from './word-check'

/**
 * A stem is written as word/flags/frequency and a form as word/frequency: kitob/N/10 becomes the
 * stem kitob with flag N and class 10, kitoblar/9 a form of class 9. Stems use the internal
 * spelling, with ŏ and ğ for oʻ and gʻ.
 */
const dictionary = (stems: string, forms = '', header = {}) => {
  // Sorted by character code, since forms are found by halving the list and the fuzzy search skips
  // whole runs of words with a common beginning. An empty text gives no entries.
  const entries = (text: string) =>
    text
      .split(' ')
      .filter(Boolean)
      .map(entry => entry.split('/'))
      .sort(([a = ''], [b = '']) => (a < b ? -1 : 1))
  return serializeDict(
    header,
    entries(stems).map(([word = '', flags = '', frequency]): StemEntry => [word, flags, Number(frequency)]),
    entries(forms).map(([word = '', frequency]): FormEntry => [word, Number(frequency)]),
  )
}

let engine: Engine
afterEach(() => vi.restoreAllMocks())
/**
 * As the first dictionary in a new engine this one sets its stems; one added later counts as a
 * pack and is merged into them.
 */
const use = (stems: string, forms?: string) => {
  engine = createEngine()
  engine.addDict('uz-base', dictionary(stems, forms))
}

test.each([
  ['компютер', false, 'kompyuter'],
  ['Обйект', false, 'Obyekt'],
  ['обьект', false, 'obyekt'],
  ['сентябр', false, 'sentabr'],
  ['функсия', false, 'funksiya'],
  ['маьно', false, 'maʼno'],
  ['йил', true, undefined],
  ['йук', false, 'yuk'],
  ['объектга', true, undefined],
  ['сентябрда', true, undefined],
  ['компьютер', null, undefined],
  ['деньги', null, undefined],
])('of the Cyrillic loan word %s it says %s', (word, verdict, offer) => {
  use("kompyuter/N/9 obyekt/N/9 sentabr/N/9 funksiya/N/9 ma'no/N/9 yil/N/12 yuk/N/9")
  // A suggestion is asked for only when the word is wrong; the other rows expect undefined in its
  // place.
  expect([engine.checkWord(word), verdict === false ? engine.suggest(word)[0] : undefined]).toEqual([
    verdict,
    offer,
  ])
  // Neither three occurrences nor the capital of Обйект may excuse a misspelt loan as a name.
  if (verdict === false) expect(engine.checkInContext(word, 'Bu ', 3)).toBe(false)
})

test('sounds that are written twice are right, and so are nouns behind international first parts', () => {
  use('sport/N/9 chiroyli/N/9 taqilla/V/5')
  const words = 'dagʻ-dagʻ taraq-turuq kibersport gumbullab chiroli-chiroli kibersprt'
  expect(words.split(' ').map(engine.checkWord)).toEqual([true, true, true, true, false, false])
})

test('two letters that are taken for others are mended at once', () => {
  // Counted in plain letter changes, rohat is as near to ruyhat as rŏyxat is, two each, and as
  // frequent. The likely mix-ups u for oʻ and h for x have to decide.
  use('rŏyxat/N/9 daqiqa/N/9 bŏl/V/14 rohat/N/9')
  // Wrapped in a function because map also passes the index, which suggest would take for its
  // maximum.
  expect(['ruyhat', 'dakika', 'bulip'].map(word => engine.suggest(word)[0])).toEqual([
    'roʻyxat',
    'daqiqa',
    'boʻlib',
  ])
})

test('no word begins like a slip, and the slip of the present tense is mended first', () => {
  use('tush/V/9 tushuntir/V/9 tushintir/B/5 kel/V/12')
  // The word begins with tushintir, which carries the flag B, so a split at the shorter stem tush
  // is refused as well.
  expect(engine.checkWord('tushintirish')).toBe(false)
  expect(engine.suggest('tushintirish')[0]).toBe('tushuntirish')
  expect(['kelyabdi', 'kelvotti'].map(word => engine.suggest(word)[0])).toEqual(['kelyapti', 'kelyapti'])
})

describe('words are judged by their stem and endings', () => {
  // The flags decide the splits: K turns yurak into yuragi and forbids yuraki, k allows both
  // tilaki and tilagi, E drops a vowel as in oʻgʻli, S permits birinchi, and P demands a capital.
  beforeEach(() =>
    use('kitob/N/10 yurak/NK/10 tilak/Nk/9 ŏğil/NE/11 bir/NS/14 toshkent/NP/12 va/W/15 yoz/V/12 sinf/N/9'),
  )

  // True is right, false is wrong, and null means no judgement. The last row holds words of up to
  // 90,000 characters, which must also end in null.
  test.each([
    [true, 'kitoblar kitobi kitobmi vami yuragi tilaki tilagi oʻgʻli birinchi Toshkentda TOSHKENTGA'],
    [
      true,
      'vada yozdirmaganlar yozayotgan китобларимиздан Ўғлимиз китобма-китоб китоби-ю k XIV kitoblar-u sinfida',
    ],
    [false, 'kitobla yuraki oʻgʻili kitobinchi toshkentda ha-ha yozmadirgan китобр'],
    [null, '2024-yil BMT ToshDU Windows cirk книгы kitобlar café 5 -'],
    [null, `${'acgt'.repeat(500)} ${'lashtir'.repeat(9)} ${'ma-'.repeat(30_000)}`],
  ])('%s: %s', (verdict, words) => {
    const judged = words.split(' ').map(word => [word, engine.checkWord(word)])
    expect(judged).toEqual(words.split(' ').map(word => [word, verdict]))
  })

  test('long chains, melted edi and words with themselves', () => {
    use(
      "hunar/N/9 non/N/9 sahna/N/9 partiya/N/9 bir/NS/14 qadam/N/9 yoz/V/12 kel/V/13 bino/N/9 uxla/V/9 temuriy/N/5 is'hoq/NP/5",
    )
    // Keeps just the words judged true, so false and null look the same in the lists below.
    const judged = (words: string) => words.split(' ').filter(word => engine.checkWord(word))
    const right =
      'sahnalashtirildi partiyalararo birma-bir qadamba-qadam yozgandi kelardilar yozmasdim kelarini yozgim kelgunga kelchi uxlolmadi temuriyzodalar behunar yozmagil kelgay keldilaring partiyabop Исҳоқ kelgaymikanman yozganmiding'
    expect(judged(right).join(' ')).toBe(right)
    // Near misses of the right forms above: yozgi fails because its ending is the bare two letters
    // gi, while yozgim passes with three; qadamoq fails on the ending oq.
    expect(
      judged('binodi qadamding kitma-bir yozgi yozda kelari kelarni qadamoq uxloldi birxona benoni'),
    ).toEqual([])
  })

  test('the reason for a word is its stem', () => {
    // The second argument tells whether the word had a capital, as the internal spelling is in
    // small letters. Without it the flag P rules toshkent out.
    expect(engine.lookup('toshkentda', true)).toMatchObject({ stem: 'toshkent', tail: 'da', cls: 'N' })
    expect(engine.acceptsInternal('toshkentda', false)).toBe(false)
  })

  // An unknown capitalised word is spared inside a sentence or when it occurs twice, but not once
  // at a sentence start. Kitobb stays wrong even inside one. The space counts too: sida is an
  // ending right behind the closing quote and a mistake after a gap.
  test.each([
    ['Karimbek', 'Kecha', 1, null],
    ['Karimbek', 'Keldi. ', 1, false],
    ['Karimbek', '', 2, null],
    ['Kitobb', 'Bu yerda', 1, false],
    ['KITOBB', '', 1, false],
    ['SARLAVHA', '', 1, null],
    ['yoq', 'Pul ', 1, false],
    ['yoq', 'Hamma ', 1, true],
    ['sida', '«Vaqoye»', 1, true],
    ['sida', '«Vaqoye» ', 1, false],
    ['ut-tayr', 'Lison ', 1, null],
  ])('%s after "%s", %i times: %s', (word, before, occurrences, verdict) => {
    expect(engine.checkInContext(word, before, occurrences)).toBe(verdict)
  })

  test('a Russian document is left alone, its Uzbek words are not', () => {
    expect(engine.checkInContext('книга', '', 1, true)).toBe(null)
    // The letter қ is not in the Russian alphabet, so the word is still judged.
    expect(engine.checkInContext('қитоб', '', 1, true)).toBe(false)
  })
})

test('without a dictionary nothing is judged', async () => {
  engine = createEngine()
  expect(engine.checkWord('kitbo')).toBe(null)
  // Not awaited yet, so that the next question falls into the middle of the load. The version 7
  // comes from the header because none is passed along.
  const loading = engine.addDictsAsync([{ id: 'uz-base', text: dictionary('kitob/N/9', '', { ver: '7' }) }])
  expect(engine.checkWord('kitbo')).toBe(null)
  await loading
  expect([engine.checkWord('kitbo'), engine.dicts()]).toEqual([
    false,
    [{ id: 'uz-base', ver: '7', stems: 1 }],
  ])
})

test('packs add flags and words, take words out, and leave with all they brought', () => {
  use('kitob/N/5 bosh/N/9 eski/N/9')
  engine.addDict('pack', dictionary('bosh/V/3 eski/D/0 yangi/N/9'), '2')
  const judge = () => ['kitob', 'boshlar', 'boshgan', 'eski', 'yangi'].map(engine.checkWord)
  expect(judge()).toEqual([true, true, true, false, true])
  // The flags of both dictionaries are joined, N and V making 3, and the higher frequency class
  // wins: 9 of the base over 3 of the pack, so 3 + 9 × 4096 = 36867.
  expect(engine.lookup('bosh', false)?.v).toBe(3 + 9 * 4096)
  // Removal merges the remaining dictionaries anew, which brings eski back and takes the verb flag
  // from bosh.
  engine.removeDict('pack')
  expect(judge()).toEqual([true, true, false, true, false])
})

test('suggestions', () => {
  use('tŏğri/N/12 kitob/N/10 toshkent/NP/11 maktab/N/11', 'kitoblar/9 maktabda/8')
  const first = (word: string) => engine.suggest(word)[0]
  expect(engine.suggest('togri')).toEqual(['toʻgʻri'])
  // Capitals throughout and a capital at the start carry over to the suggestion; a mixture as in
  // ToGri does not.
  expect(['TOGRI', 'ToGri', 'kitb', 'KITB', 'Kitobb', 'maktabdda'].map(first)).toEqual([
    'TOʻGʻRI',
    'toʻgʻri',
    'kitob',
    'KITOB',
    'Kitob',
    'maktabda',
  ])
  expect(engine.suggest('toshkent')).toEqual(['Toshkent', 'Toshkenti', 'Toshkentu'])
  expect(first('kitoblr')).toBe('kitoblar')
  expect(engine.suggest('kitoblr')).toContain('kitob')
  expect([engine.suggest('zzzzzz'), engine.suggest('')]).toEqual([[], []])
})

test('a wrong stem is mended and keeps its endings', () => {
  use('bunyodkorlik/NK/5')
  // On a busy machine the search would end early.
  vi.spyOn(performance, 'now').mockReturnValue(0)
  // Two letters of the stem are wrong, m for n and t for d, and its final k has become g before
  // the ending i.
  expect(engine.suggest('bumyotkorligi')[0]).toBe('bunyodkorligi')
})

test.each([
  ['', false],
  ['Salom. ', false],
  ['u dedi: «', false],
  ['Kecha ', true],
])('after "%s" a word stands inside a sentence: %s', (before, inside) => {
  expect(isMidSentence(before)).toBe(inside)
})

// A single word with ў doesn't stop a text from being Russian, and Cyrillic letters alone don't
// make it so.
test.each([
  ['милиция ўзбек', true],
  ['китоб бола', false],
  ['kitob', false],
])('%s is Russian: %s', (words, russian) => {
  expect(isRussianText(words.split(' '))).toBe(russian)
})
