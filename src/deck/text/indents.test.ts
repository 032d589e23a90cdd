import { expect, test } from 'vitest'
import { changeLevel, ownIndents } from './indents'
import type { TextParagraph } from './types'

test('a paragraph says where its lines begin only when its level doesn’t, and moves with its level', () => {
  const item: TextParagraph = { runs: [{ t: 'Suv' }], list: 'bullet' }
  expect(ownIndents(item, 0.4, 36.2)).toEqual({})
  Object.assign(item, ownIndents(item, 12, 30))
  changeLevel(item, 1)
  expect(item).toMatchObject({ lvl: 1, ind: [60, 78] })
  changeLevel(item, -1)
  changeLevel(item, -1)
  expect(item).toEqual({ runs: [{ t: 'Suv' }], list: 'bullet', ind: [12, 30] })
})
