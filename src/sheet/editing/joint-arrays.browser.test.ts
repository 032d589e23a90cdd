/*
 * Checks what happens to cells that one formula fills together when a part of them, or all of
 * them, is changed. Each case opens a fresh screen on the same small workbook and changes it
 * through `edit.write`, a command or a style. It then reads the evaluated values of the two cells
 * in column A back. Refused changes must leave both the values and the undo history as they were.
 */
import { afterEach, expect, test } from 'vitest'
import { h } from '../../shell/base/dom'
import { wholeWorkbook } from '../../workbook/whole-workbook'
import { styleSelection } from '../format/style-selection'
import type { CommandTable } from '../screen/commands'
import type { SheetScreen } from '../screen/screen'
import { createScreen } from '../start/create-screen'
import { lineCommands } from '../structure/rows-columns'
import { clearCommands } from './areas/clear'
import { formulaBar } from './formula-bar'

afterEach(() => document.body.replaceChildren())

/**
 * The last two arguments are the size of the filled area, here 2 rows by 1 column, as `writeTyped`
 * passes them to `bound`.
 */
const filled = '=_BOUND(C1:C2*2;2;1)'

/** A1:A2 is filled by one formula. */
function openScreen(): SheetScreen {
  const box = h('div', { style: { width: '800px', height: '400px', overflow: 'auto' } })
  document.body.append(formulaBar(), box)
  const screen = createScreen(box)
  const cells = { A1: { v: filled }, C1: { v: '1' }, C2: { v: '2' } }
  screen.open(wholeWorkbook({ sheets: [{ name: 'Varaq', cells }] }))
  return screen
}

const at = (r: number) => ({ r, c: 0 })
const command = (table: CommandTable, name: string) => (screen: SheetScreen) => table[name]?.run?.(screen, {})
const values = ({ evaluation }: SheetScreen) => [0, 1].map(r => evaluation.value(0, r, 0))

test.each<[string, [number, number], (screen: SheetScreen) => unknown]>([
  ['a number over its second cell', [1, 1], screen => screen.edit.write(at(1), '5')],
  ['a number over its formula', [0, 0], screen => screen.edit.write(at(0), '5')],
  ['emptying a part', [0, 0], command(clearCommands, 'clearContents')],
  ['a row between', [1, 1], command(lineCommands, 'insertRowsAbove')],
  ['deleting a row', [1, 1], command(lineCommands, 'deleteRows')],
])('cells that one formula fills together refuse %s', (_, [first, last], change) => {
  const screen = openScreen()
  // The selection is what the commands act on; the two cases that write name their cell
  // themselves.
  screen.select(at(first), at(last))
  change(screen)
  // C1 and C2 hold 1 and 2, so the doubled values 2 and 4 must still stand, with no step left to
  // undo.
  expect([values(screen), screen.canUndo()]).toEqual([[2, 4], false])
})

test('they take another formula, a look for one of them, and are emptied together', () => {
  const screen = openScreen()
  screen.edit.write(at(0), '=C1:C2*3')
  // Only the plain formula is typed: `writeTyped` wraps it again with the size of the joint area,
  // so A2 follows with 2*3 = 6.
  expect([values(screen), screen.sheet.cells.A1?.v]).toEqual([[3, 6], '=_BOUND(C1:C2*3;2;1)'])
  screen.select(at(1), at(1))
  styleSelection(screen, style => {
    style.b = true
  })
  // The style lands on the second cell alone and brings no text of its own into it.
  expect(screen.sheet.cells.A2?.s).toEqual({ b: true })
  screen.select(at(0), at(1))
  command(clearCommands, 'clearContents')(screen)
  expect(values(screen)).toEqual([null, null])
})
