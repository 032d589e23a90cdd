/*
 * Checks that typed Russian function names turn into English ones, in any case and with "ё" or
 * "е", while texts, sheet names and unknown words stay.
 */
import { expect, test } from 'vitest'
import { functions } from '../functions/registry'
import { namedInRussian, withEnglishNames } from './russian-names'

test.each([
  ['ЕСЛИ(A1>0;СУММ(B1:B9);0)', 'IF(A1>0;SUM(B1:B9);0)'],
  ['счёт(A:A)+Счетесли(A:A;"СУММ(1)")', 'COUNT(A:A)+COUNTIF(A:A;"СУММ(1)")'],
  ["ВПР(A1;'Нарх (2026)'!A:B;2;ЛОЖЬ)", "VLOOKUP(A1;'Нарх (2026)'!A:B;2;FALSE)"],
  ['ПРОМЕЖУТОЧНЫЕ.ИТОГИ (9;B:B)', 'SUBTOTAL (9;B:B)'],
  // Names of the workbook and functions that nobody has.
  ['СУММ*2+ОЙЛИК(1)', 'СУММ*2+ОЙЛИК(1)'],
])('%s is typed for %s', (typed, formula) => {
  expect(withEnglishNames(typed)).toBe(formula)
})

test('every Russian name stands for a function that is there', () => {
  // These are the first letters found in the table; a name under a new letter is checked only once
  // that letter is added.
  const names = [...'АБВГДЕЗИКЛМНОПРСТУФЦЧ'].flatMap(namedInRussian)
  expect(names.length).toBeGreaterThan(100)
  expect(names.filter(name => !functions.has(name))).toEqual([])
})
