/*
 * Pins down how an unfinished formula is read and completed. Tables of texts go through
 * enclosingFn and wordBefore as if the caret stood at their end, then sigHi is checked against the
 * real signatures, and suggestionsFor against the real list of functions. A change of the help
 * data can therefore fail these tests too.
 */
import { expect, test } from 'vitest'
import { signature } from '../../formula/help/signatures'
import { suggestionsFor } from './suggestions'
import { enclosingFn, sigHi, wordBefore } from './typed-formula'

test.each([
  ['SUMIFS(A:A;B:B;1', 'SUMIFS 2'],
  ['IF(A1>2;SUM(B1:B3);', 'IF 2'],
  ['if(LEN("a;(b");', 'IF 1'],
  ['_xlfn.XLOOKUP (A1,', 'XLOOKUP 1'],
  ['TEXT(A1;"0,0 (', 'TEXT 1'],
  ['SUM((A1+', undefined],
  ['{1;2;', undefined],
  ['A1+2', undefined],
])('the text %s ends in the argument %s', (text, expected) => {
  // Name and place become one string, so that undefined can stand for "no call" in the table.
  const call = enclosingFn(text)
  expect(call ? `${call.name} ${call.arg}` : undefined).toBe(expected)
})

test.each([
  ['=su', 'su'],
  ['=A1+soni', 'soni'],
  ['=IF(oʻrta', 'oʻrta'],
  ['=ATAN2', 'ATAN2'],
  ['=A1', ''],
  ['=LOG1', ''],
  ['=SUM(A:A', ''],
  ['=A1:IND', 'IND'],
  ['=SUM(A1)x', ''],
])('at the end of %s the word "%s" is being typed', (text, word) => {
  expect(wordBefore(text)).toBe(word)
})

test.each([
  ['SUMIFS', [0, 3, 4, 5, 6], [0, 3, 4, 3, 4]],
  ['SWITCH', [3, 4, 5], [3, 2, 3]],
  ['SUM', [0, 1, 7], [0, 1, 1]],
  ['VLOOKUP', [3], [3]],
])('arguments of %s that repeat lead back to the group that names them', (name, args, tokens) => {
  const list = signature(name) ?? []
  // Argument 5 of SUMIFS is expected at token 3, as the pair 3 and 4 begins again. Names are
  // compared without their dots.
  const keys = args.map(arg => list[sigHi(list, arg)]?.replace('...', ''))
  expect(keys).toEqual(tokens.map(at => list[at]?.replace('...', '')))
})

test('names of the workbook stand before functions, popular functions before the others', () => {
  const names = (word: string, defined: string[] = [], after = '') =>
    suggestionsFor(word, defined, after).map(({ name }) => name)
  expect(names('su').slice(0, 5)).toEqual(['SUM', 'SUMIF', 'SUMIFS', 'SUBTOTAL', 'SUMSQ'])
  expect(names('so', ['Sotuv'])[0]).toBe('Sotuv')
  // VLOOKUP is complete before a bracket, but SUM also begins longer names, so its list stays.
  expect([names('VLOOKUP', [], '('), names('SUM', [], '(').length > 1]).toEqual([[], true])
})
