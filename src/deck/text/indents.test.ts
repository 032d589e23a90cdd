/*
 * Follows one list paragraph through changes of level, first without a table of level looks, then
 * with one. Each test goes on changing the same item in place, so every step starts from the
 * result of the last.
 */
import { expect, test } from 'vitest'
import { ownIndents } from './indents'
import { changeLevel, type LevelLooks } from './levels'
import type { TextParagraph } from './types'

test('a paragraph says where its lines begin only when its level doesn’t, and moves with its level', () => {
  const item: TextParagraph = { runs: [{ t: 'Suv' }], list: 'bullet' }
  expect(ownIndents(item, 0.4, 36.2)).toEqual({})
  Object.assign(item, ownIndents(item, 12, 30))
  changeLevel(item, 1, { size: 24 })
  expect(item).toMatchObject({ lvl: 1, ind: [60, 78] })
  changeLevel(item, -1, { size: 24 })
  // Already at level 0, so the clamped level differs by 0 and ind stays [12, 30].
  changeLevel(item, -1, { size: 24 })
  expect(item).toEqual({ runs: [{ t: 'Suv' }], list: 'bullet', ind: [12, 30] })
})

test('what looks as its level does gets the size and the place of the next one; the rest keeps its own', () => {
  const looks: LevelLooks = {
    size: 24,
    levels: [
      [24, 0, 30],
      [20, 40, 60],
      [20, 70, 90],
    ],
  }
  const item: TextParagraph = { runs: [{ t: 'Suv' }, { t: '!', sz: 30 }], list: 'bullet', ind: [0, 30] }
  const seen = [1, 1, -1, -1, -1].map(step => {
    changeLevel(item, step as 1 | -1, looks)
    // Sizes are copied out at each step because resize changes the runs themselves.
    return [...item.runs.map(({ sz }) => sz), item.ind]
  })
  expect(seen).toEqual([
    [20, 30, [40, 60]],
    [20, 30, [70, 90]],
    [20, 30, [40, 60]],
    [undefined, 30, [0, 30]],
    [undefined, 30, [0, 30]],
  ])
})
