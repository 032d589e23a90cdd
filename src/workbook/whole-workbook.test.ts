/*
 * Feeds `wholeWorkbook` damaged, missing and oddly named input and compares what comes back with
 * the defaults of `newSheet`; the last test also evaluates a formula on the result.
 */
import { expect, test } from 'vitest'
import { createEvaluation } from './evaluation/evaluation'
import { wholeWorkbook } from './whole-workbook'
import { newSheet } from './workbook'

test('missing fields are filled, what is no part of a workbook goes', () => {
  // Parsed from text because `JSON.parse` makes `__proto__` an own key, where an object literal
  // would set the prototype.
  const given = JSON.parse(`{
    "sheets": [null, {"name": "__proto__", "cells": {
      "A1": {"v": 5}, "A2": {"v": {"x": 1}, "s": 3}, "__proto__": {"v": "1"}, "constructor": {"v": "2"}, "A3": null
    }, "merges": [{"r1": 0, "c1": 0, "r2": 0, "c2": 0}, 7], "colW": {"0": "keng", "1": 90}, "hidden": true,
      "cf": [{"sqref": "A1", "type": "cellIs", "f": "5"}, {"type": "cellIs"}],
      "filter": {"r": 0, "c1": 0, "c2": 1, "ex": {"0": "a", "1": ["b"]}, "cond": {"0": 5}}}],
    "active": 9, "names": [{"name": "constructor", "ref": "7"}, {"name": 1}]
  }`)
  const workbook = wholeWorkbook(given)
  expect(workbook.sheets).toHaveLength(1)
  // `toEqual` passes over undefined keys, so A2, whose `v` has no text form, equals {}. The only
  // sheet was hidden and has to lose that mark.
  expect(workbook.sheets[0]).toEqual({
    ...newSheet('__proto__'),
    cells: { A1: { v: '5' }, A2: {} },
    colW: { 1: 90 },
    cf: [{ sqref: 'A1', type: 'cellIs' }],
    filter: { r: 0, c1: 0, c2: 1, ex: { 1: ['b'] }, cond: {} },
  })
  // Index 9 meets no sheet, so the first one becomes active.
  expect([workbook.active, workbook.names]).toEqual([0, [{ name: 'constructor', ref: '7' }]])
})

test.each([undefined, 'matn', { sheets: [] }])('%j becomes an empty workbook', given => {
  expect(wholeWorkbook(given).sheets).toEqual([newSheet('Varaq1')])
})

test('sheets and names may be called like parts of the language', () => {
  const workbook = wholeWorkbook({
    sheets: [
      { name: 'constructor', cells: { A1: { v: "='__proto__'!A1+toString" } } },
      { name: '__proto__', cells: { A1: { v: '1' } } },
    ],
    names: [{ name: 'toString', ref: '2' }],
  })
  // The formula adds the cell of the other sheet, 1, and the name `toString`, 2.
  expect(createEvaluation({ workbook: () => workbook }).value(0, 0, 0)).toBe(3)
})
