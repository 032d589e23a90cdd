/*
 * Checks how many frozen rows and columns are kept when they would fill more than three quarters
 * of the window.
 */
import { expect, test } from 'vitest'
import { newSheet } from '../workbook'
import { createGeometry } from './geometry'

test.each([
  ['a wide window', { w: 900, h: 600 }, { rows: 4, cols: 2 }],
  ['a narrow one', { w: 300, h: 600 }, { rows: 4, cols: 1 }],
  ['a low one', { w: 900, h: 120 }, { rows: 0, cols: 2 }],
])('in %s frozen cells leave room to scroll', (_, room, frozen) => {
  // Column 1 alone is wider than the 225 px that a window of 300 allows.
  const sheet = { ...newSheet('Narxlar'), freezeR: 4, freezeC: 2, colW: { 1: 240 } }
  const state = { filtered: new Set<number>(), natural: new Map<number, number>(), room }
  expect(createGeometry(sheet, { rows: 100, cols: 26 }, state).frozen).toEqual(frozen)
})
