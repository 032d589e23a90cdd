// Filling: the handle at the corner of the selection, and the cells above or beside.
import { doFill, fillFromEdge, fillTarget, fillToEnd } from '../../../workbook/filling/fill'
import type { CellArea } from '../../../workbook/workbook'
import { selectArea } from '../../screen/change'
import type { CommandTable } from '../../screen/commands'
import type { Direction } from '../../screen/hooks'
import type { SheetScreen } from '../../screen/screen'
import { changeTable } from '../into-table'

/**
 * All the ways of filling end here. The new area is selected only if the change went through.
 */
function fill(screen: SheetScreen, source: CellArea, to: CellArea, direction: Direction, copy = false): void {
  const { sheet, evaluation, current } = screen
  const target = fillTarget(source, to, evaluation.extent(current))
  const hidden = screen.grid.filtered
  // The part of the target beyond the source: A1:A2 filled down to A10 adds A3:A10, while a fill
  // to the right begins at the column after the source.
  const added = { ...target, ...(direction === 'right' ? { c1: source.c2 + 1 } : { r1: source.r2 + 1 }) }
  // Only prepared here and handed to `changeTable`, which is told the target and the added cells
  // along with it.
  const write = () => doFill(sheet, source, target, direction, copy, hidden)
  if (changeTable(screen, target, write, { added })) selectArea(screen, target)
}

/**
 * Passes `copy` as true, unlike the handle. Where there is no edge to fill from, nothing happens.
 */
function fillFrom(screen: SheetScreen, direction: 'down' | 'right'): void {
  const edge = fillFromEdge(screen.selection, direction)
  if (edge) fill(screen, edge.source, edge.to, direction, true)
}

export const fillCommands: CommandTable = {
  fillDown: {
    label: 'Pastga toʻldirish (ustidagi katakdan)',
    icon: 'fillDown',
    keys: 'Ctrl+D',
    run: screen => fillFrom(screen, 'down'),
  },
  fillRight: {
    label: 'Oʻngga toʻldirish (chapdagi katakdan)',
    keys: 'Ctrl+R',
    run: screen => fillFrom(screen, 'right'),
  },
}

export function startFilling(screen: SheetScreen): void {
  screen.join({
    // The direction is taken out of the argument, and what remains is the area itself.
    fill: (source, { direction, ...to }) => fill(screen, source, to, direction),
    fillToEnd() {
      const to = fillToEnd(screen.sheet, screen.selection)
      if (to) fill(screen, screen.selection, to, 'down')
    },
  })
}
