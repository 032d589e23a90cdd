/*
 * Runs readConditions and rulesFor together, from the XML of one validation to the finished rules
 * of three cells. The table covers the forms a condition may take, and the last test covers
 * messages and conditions that have to come back as undefined.
 */
import { expect, test } from 'vitest'
import { readConditions, rulesFor } from './validation'

const condition = (text: string, more = '', inside = '') =>
  `<table:content-validations><table:content-validation table:name="a" table:condition="${text.replaceAll('"', '&quot;').replaceAll('<', '&lt;')}"${more}>${inside}</table:content-validation></table:content-validations>`

/**
 * Three areas of one cell each, A2, A3 and A4, which should be joined into A2:A4.
 */
const column = [1, 2, 3].map(r => ({ rule: 'a', r1: r, r2: r, c1: 0, c2: 0 }))

test.each([
  ['of:cell-content-is-in-list("ha";"yoʻq")', { type: 'list', f1: '"ha,yoʻq"' }],
  ['of:cell-content-is-in-list([$Royxat.$A$2:.$A$22])', { type: 'list', f1: 'Royxat!$A$2:$A$22' }],
  [
    'of:cell-content-is-whole-number() and cell-content()<=5',
    { type: 'whole', op: 'lessThanOrEqual', f1: '5' },
  ],
  [
    'cell-content-is-decimal-number() and cell-content-is-not-between(1.5,[.$B$1])',
    { type: 'decimal', op: 'notBetween', f1: '1.5', f2: '$B$1' },
  ],
  ['of:cell-content-text-length()=9', { type: 'textLength', op: 'equal', f1: '9' }],
  ['of:is-true-formula(COUNTIF([.$A$2:.$A$9];[.A2])=1)', { type: 'custom', f1: 'COUNTIF($A$2:$A$9;A2)=1' }],
])('%s', (text, rule) => {
  // The base is the first cell of the column, which the formula with the moving reference A2
  // depends on.
  const conditions = readConditions(condition(text, ' table:base-cell-address="Royxat.A2"'))
  expect(rulesFor(column, conditions)).toEqual([{ sqref: 'A2:A4', blank: true, ...rule }])
})

test("messages come along; what can't be told is undefined", () => {
  const message =
    '<table:error-message table:message-type="warning" table:title="Xato" table:display="true"><text:p>Bir</text:p><text:p>Ikki &amp; uch</text:p></table:error-message>'
  const rules = (text: string, more = '') => rulesFor(column, readConditions(condition(text, more, message)))
  expect(rules('of:cell-content-is-in-list("1")', ' table:display-list="none"')).toMatchObject([
    { noDrop: true, showErr: true, errorStyle: 'warning', errorTitle: 'Xato', error: 'Bir\nIkki & uch' },
  ])
  // The comma inside "1,5" would split it into two choices in a list parted by commas.
  expect(rules('of:cell-content-is-in-list("1,5";"2")')).toEqual([undefined])
  // The reference moves with the cell, but it is told from A9 while the area starts at A2.
  expect(rules('of:is-true-formula([.B9]=1)', ' table:base-cell-address="A.A9"')).toEqual([undefined])
})
