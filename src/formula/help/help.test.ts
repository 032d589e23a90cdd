/*
 * Checks what the help answers in its two states: before the encyclopedia has been published, when
 * only the page's short catalogue can speak, and after. No test reads the real encyclopedia; each
 * publishes small made-up records, which the functions of help.ts then find under the same
 * published name. The published help and the language are shared by the whole page, so both are
 * set back before each test. The last test is of another kind: it compares the real catalogue of
 * names and descriptions with the real dictionary.
 */
import { beforeEach, expect, test } from 'vitest'
import { publish } from '../../shell/base/publish'
import { formulaHelp } from '../../shell/texts/dictionary/formula-help'
import { addRows, settleLanguage } from '../../shell/texts/translate'
import { ARGN } from './argument-names'
import { DESC } from './descriptions'
import { argHint, argLabel, exLine, exResult, fnDesc, loadHelp } from './help'
import type { HelpExample, HelpRecord } from './record'

/**
 * Four different notes, so that the word which comes back tells which place argHint chose. They
 * are the same in all three languages, which keeps the tests of places independent of the
 * language.
 */
const notes = ['birinchi', 'ikkinchi', 'uchinchi', 'toʻrtinchi']
/**
 * A record with just the parts that a test varies. The signature a can stay empty because argHint
 * takes the arguments from signature(name) and not from the record, and the table t because
 * exResult and exLine read only the formula and the result.
 */
const record = (c: HelpRecord['c'], f: string, r: HelpExample['r']): HelpRecord => ({
  c,
  a: '',
  x: { t: [], f, r },
  uz: ['Tavsif', 'Izoh', notes],
  ru: ['Описание', 'Пояснение', notes],
  en: ['Description', 'Explanation', notes],
})

/**
 * Puts a new encyclopedia in place of the one published before, it doesn't add to it. Records may
 * be keyed by any string, so a test can use a name such as X that is no function.
 */
function publishHelp(records: Record<string, HelpRecord>): void {
  // The three names stand in the order uz, ru, en, by which argLabel takes them apart. It comes to
  // A only for a key that ARGN lacks.
  publish({ FormulaHelp: { F: records, A: { hajm: ['hajm', 'размер', 'size'] } } })
}

// The published help and the language outlive a test, so each test starts from the same state
// whatever ran before it, and the tests can run in any order or alone.
beforeEach(() => {
  // Publishing undefined takes the encyclopedia away again: helpRecord then finds nothing, and
  // loadHelp tries the script anew. Without this the first test would depend on records left by
  // another.
  publish({ FormulaHelp: undefined })
  // The rows of the help's dictionary, from which _t takes the translations of argument names and
  // short descriptions.
  addRows(formulaHelp)
  // The descriptions expected below are the Uzbek ones, and the test of argument names leaves the
  // page in Russian.
  settleLanguage('uz')
})

// Goes through both states in one test, in the order in which a page meets them: first without the
// encyclopedia, then with it.
test('until the help has come, and where it cannot, the page answers from its own catalogue', async () => {
  // A failed load must not throw: loadHelp swallows the failure, finds that nothing has been
  // published and gives null. The page relies on this to go on with its own words.
  expect(await loadHelp()).toBeNull()
  // MIN has a short description in DESC and KURT has none, hence the words for one and an empty
  // string for the other. Notes and examples exist only in the encyclopedia, so argHint and exLine
  // are empty even for MIN.
  expect([fnDesc('MIN'), fnDesc('KURT'), argHint('MIN', 0), exLine('MIN')]).toEqual([
    'Eng kichik qiymat',
    '',
    '',
    '',
  ])
  // The encyclopedia arrives after a first attempt that gave null. That attempt must not be
  // remembered as final.
  publishHelp({ MIN: record('stat', '=MIN(1;2)', 1) })
  // With the encyclopedia published, loadHelp skips the script and hands over F itself, keyed by
  // function name.
  expect(await loadHelp()).toHaveProperty('MIN')
  // The sentence of the encyclopedia now goes before the short description that MIN had above. The
  // line of the example has two spaces on each side of the arrow.
  expect([fnDesc('MIN'), exLine('MIN')]).toEqual(['Tavsif', '=MIN(1;2)  →  1'])
})

// Covers the three sources of a name in the order argLabel asks them: the page's own ARGN, the
// encyclopedia's A, and at last the key itself.
test('arguments are named in the language of the page', () => {
  // No records are needed, since argument names come from A and not from the functions.
  publishHelp({})
  // Russian, because in Uzbek a missing translation could pass unseen: the key and the name may be
  // the same word, as with hajm.
  settleLanguage('ru')
  // Brackets and dots belong to the signature and not to the name, so argumentKey must take them
  // off before the lookup: [asos] and son... are found as asos and son. The last one, nimadir, is
  // known nowhere and comes back as it is, not as an empty label.
  expect(['[asos]', 'son...', 'hajm', 'nimadir'].map(argLabel)).toEqual([
    'основание',
    'число',
    'размер',
    'nimadir',
  ])
})

// Notes are written once for each different argument, so a place in the signature isn't always the
// index of its note. These cases hold the two apart.
test('a repeated argument has the note of its first time', () => {
  // Both functions get the same four notes. Only their signatures differ, and those come from the
  // real signatures module.
  publishHelp({ SUMIFS: record('math', '', 0), SORTBY: record('lookup', '', 0) })
  // Place 3 has three arguments before it that don't repeat, so it gets the fourth note. Place 4
  // repeats: groupStart leads back to place 2, with two such arguments before it, so it gets the
  // third note again. Place 5 has no note, and the answer is an empty string, not undefined.
  expect([0, 3, 4, 5].map(place => argHint('SUMIFS', place))).toEqual([
    'birinchi',
    'toʻrtinchi',
    'uchinchi',
    '',
  ])
  // Another shape of repetition: place 3 goes back to a first time that has just one argument
  // before it which doesn't repeat, hence the second note.
  expect(argHint('SORTBY', 3)).toBe('ikkinchi')
})

// One row for each branch of shown. In the date category a whole number between 20,000 and 80,000
// is a day, so 45,000 reads 15.03.2023, while 2026 stays a year without a space. A fraction is a
// time only if the formula contains TIME: 0.75 of a day is 18:00, but the 0.5 of YEARFRAC is a
// plain number. The minus of -45,000 gets no space after it. SORT spills eight values, of which
// six are shown, row by row, before the dots.
test.each<[HelpRecord['c'], string, HelpExample['r'], string]>([
  ['date', '=EDATE(A2;1)', 45_000, '15.03.2023'],
  ['date', '=YEAR(A2)', 2026, '2026'],
  ['date', '=TIMEVALUE("18:00")', 0.75, '18:00'],
  ['date', '=YEARFRAC(A2;B2)', 0.5, '0,5'],
  ['math', '=A2', 1_234_567.5, '1 234 567,5'],
  ['math', '=A2', -45_000, '-45 000'],
  ['logic', '=TRUE()', true, 'TRUE'],
  ['date', '=TODAY()', null, '…'],
  [
    'lookup',
    '=SORT(A2:B5)',
    [
      ['a', 1],
      ['b', 2],
      ['c', 3],
      ['d', 4],
    ],
    'a; 1; b; 2; c; 3; …',
  ],
])('the result of a %s example %s reads %s as %s', (category, formula, result, text) => {
  // The formula matters to exResult only through the word TIME; the result itself is taken from
  // the record and never computed, so the rows may name cells that don't exist.
  publishHelp({ X: record(category, formula, result) })
  // The expected texts are typed with ordinary spaces for the reader's sake. A space between a
  // digit and three more digits becomes the no-break space that numberShown puts there, so 1 234
  // 567,5 gets two of them, while the spaces after the semicolons of a spilled result stay as they
  // are.
  expect(exResult('X')).toBe(text.replace(/(\d) (?=\d{3})/g, '$1\u00a0'))
})

// Guards the real catalogue: a name or description added to ARGN or DESC needs its row in the
// dictionary too, or this test fails.
test('each argument name and short description has its translations', () => {
  // The keys must be built exactly as help.ts builds them: argLabel asks for the name with ##arg
  // after it, fnDesc for the description as it stands. If either changes there, it has to change
  // here as well.
  const keys = [...Object.values(ARGN).map(name => `${name}##arg`), ...Object.values(DESC)]
  // Comparing the missing keys with an empty list, and not just counting them, makes a failure
  // name the texts to translate. It checks that a row exists, not what the row holds.
  expect(keys.filter(key => !(key in formulaHelp))).toEqual([])
})
