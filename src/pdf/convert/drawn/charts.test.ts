/*
 * Checks on small made-up pages which groups of shapes chartsOf() takes for a drawing and which it
 * leaves to tables, text or decoration. Two builders make shapes and texts from a few numbers, and
 * each case passes its lines through gridsOf() first, so the finding of tables is tested along
 * with it. What is compared is the box of each drawing in points, labels included.
 */
import { expect, test } from 'vitest'
import type { TextItem } from '../text/lines'
import { chartsOf } from './charts'
import type { Shape } from './drawings'
import { gridsOf } from './grids'

const PAGE = { width: 595, height: 842 }

const shape = (x: number, y: number, width: number, height: number, isFree = false): Shape => ({
  ...{ x, y, right: x + width, bottom: y + height },
  isFree,
})
const text = (s: string, x: number, y: number): TextItem => ({
  ...{ s, x, y, w: 5 * s.length, size: 10, n: s.length, rot: false, font: '', b: false, i: false },
  color: undefined,
})
/**
 * All bars stand on 300 and grow upwards, so the tallest begins at 210. The years have their
 * baseline at 312 and reach a quarter of their size below it, which gives the 314.5 expected.
 */
const bars = [60, 90, 40].map((high, i) => shape(120 + 40 * i, 300 - high, 20, high))
const axis = shape(100, 300, 140, 0)
const names = ['2024', '2025', '2026'].map((year, i) => text(year, 120 + 40 * i, 312))

/** Two rows and columns with a coloured head. */
const lines = [100, 120, 140].flatMap(at => [shape(100, at, 200, 0), shape(at * 5 - 400, 100, 0, 40)])
/**
 * Three of the four cells have words, enough for a table.
 */
const cells = [text('Yil', 110, 114), text('Tushum', 210, 114), text('2025', 110, 134)]
const table = [...lines, shape(100, 100, 100, 20), shape(200, 100, 100, 20)]

/** To be filled in by hand: nothing but its head has words. */
const empty = [0, 1, 2, 3, 4].flatMap(row => [
  shape(100, 100 + 20 * row, 180, 0),
  ...[0, 1, 2, 3].map(column => shape(100 + 60 * column, 100, 0, 80)),
  ...(row < 4 ? [0, 1, 2].map(column => shape(100 + 60 * column, 100 + 20 * row, 60, 20)) : []),
])
/**
 * Only 3 of the 12 cells are filled, but they make a whole row.
 */
const head = ['Ism', 'Sana', 'Imzo'].map((word, i) => text(word, 110 + 60 * i, 114))

test.each([
  ['bars on their axis, with the years below', [...bars, axis], names, [[100, 210, 240, 314.5]]],
  [
    'a line chart and the lines behind it',
    [shape(100, 200, 200, 60, true), shape(100, 180, 200, 0)],
    [],
    [[100, 180, 300, 260]],
  ],
  ['the coloured cells of a table', table, cells, []],
  ['coloured cells that are still empty', empty, head, []],
  [
    'the round ground of a text',
    [shape(100, 100, 200, 40, true)],
    [text('Diqqat! Ertaga dars yoʻq', 110, 125)],
    [],
  ],
  ['an ornament', [shape(100, 100, 300, 9, true)], [], []],
])('%s', (_what, shapes, items, found) => {
  const rules = shapes.flatMap(({ x, y, right, bottom }) => [
    ...(bottom - y < 1 ? [{ level: true, at: y, from: x, to: right }] : []),
    ...(right - x < 1 ? [{ level: false, at: x, from: y, to: bottom }] : []),
  ])
  const charts = chartsOf({ shapes, fills: [] }, items, gridsOf(rules), PAGE)
  expect(charts.map(({ x, y, right, bottom }) => [x, y, right, bottom])).toEqual(found)
})
