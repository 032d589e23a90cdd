/*
 * Checks that linesOf takes dashes and colours from a file's border only while the style's `bd` is
 * still the one noted with it, and that turnOf and heldCss agree on which texts are turned.
 */
import { expect, test } from 'vitest'
import type { CellStyle } from '../../../workbook/workbook'
import { heldCss, linesOf, turnOf } from './file-looks'

const xml =
  '<border><left/><right/><top style="mediumDashed"><color rgb="FFFF0000"/></top><bottom style="thin"/><diagonal/></border>'

test('lines have the dashes and colours of their file until somebody changes them', () => {
  const bd = { t: 2, b: 1 } as const
  const file = { border: { of: JSON.stringify(bd), xml } }
  expect(linesOf({ bd, file })).toEqual({
    t: { kind: '2px dashed', color: '#FF0000' },
    b: { kind: '1px solid', color: '#000' },
  })
  // `of` still says t 2 and b 1, so the xml is passed over and width 3 alone gives the line.
  expect(linesOf({ bd: { t: 3 }, file })).toEqual({ t: { kind: '3px double', color: '#000' } })
})

test.each([
  ['90', 90],
  ['45', 45],
  ['180', -90],
  ['255', 'stacked'],
  ['0', undefined],
])('a text turned by %s in a file is turned by %s degrees upwards', (textRotation, turn) => {
  const style: CellStyle = { file: { alignment: { textRotation } } }
  expect(turnOf(style)).toBe(turn)
  expect(heldCss(style) !== '').toBe(turn !== undefined)
})
