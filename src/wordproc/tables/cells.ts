// Small operations on cells that all table commands are made of. Only a table's own cells count: those of a
// table nested in a cell belong to that one.

import { rowMarks } from '../../richtext/model/changed-ends'
import { dropFormerLook, withoutFormerLook } from '../../richtext/model/former-looks'
import { caretInside } from '../../richtext/model/lines'
import type { TableGrid } from '../../richtext/model/table-grid'
import { showRange } from '../../richtext/selection/show-range'
import { h } from '../../shell/base/dom'
import type { Editor } from '../editing/editor'

export type Cell = HTMLTableCellElement
export type Table = HTMLTableElement

/** What cells of tables from files say for themselves, as it is written in their style. */
const OWN_LOOKS = /^\s*(border|padding|vertical-align)/

export const tableOf = (cell: Cell): Table | null => cell.closest('table')

/**
 * An empty cell of the same kind, with the lines and distances that the other one has of its own. What is written into it
 * looks like the text there.
 */
export function emptyLike(cell: Cell): Cell {
  const own = cell.dataset['own']
  const kind = cell.localName === 'th' ? 'th' : 'td'
  const empty = h(kind, { 'data-own': own && withoutFormerLook(own) }, lineLike(cell))
  const looks =
    cell
      .getAttribute('style')
      ?.split(';')
      .filter(look => OWN_LOOKS.test(look)) ?? []
  if (looks.length) empty.setAttribute('style', looks.join(';'))
  return empty
}

/** What a paragraph is known by; a number of its own it may have again. */
const MARKS = ['data-in', 'data-hint', 'data-bm', 'data-anew']
const LETTERS = ['font-family', 'font-size', 'font-weight', 'font-style', 'color'] as const

/** An empty line like the first one of a cell. */
function lineLike(cell: Cell): Node {
  const first = cell.firstElementChild
  if (!(first instanceof HTMLParagraphElement)) return h('br')
  const line = first.cloneNode(false) as HTMLElement
  for (const name of MARKS) line.removeAttribute(name)
  dropFormerLook(line)
  const text = document.createTreeWalker(first, NodeFilter.SHOW_TEXT).nextNode()?.parentElement
  if (text && text !== first) {
    const [look, around] = [getComputedStyle(text), getComputedStyle(first)]
    for (const name of LETTERS) {
      const value = look.getPropertyValue(name)
      // Text that came or went while changes are recorded has the colour of its mark.
      if (value === around.getPropertyValue(name) || (name === 'color' && text.closest('ins,del'))) continue
      line.style.setProperty(name, name === 'font-size' ? `${Number.parseFloat(value) * 0.75}pt` : value)
    }
  }
  line.append(h('br'))
  return line
}

export function setSpan(cell: Cell, direction: 'rowSpan' | 'colSpan', span: number): void {
  if (span > 1) cell[direction] = span
  else cell.removeAttribute(direction)
}

/** Puts a cell into a row where it stands at the grid column. A new one takes the change of a row that came or went. */
export function putCell({ rows, pos }: TableGrid, row: number, column: number, cell: Cell): void {
  const line = rows[row]
  if (line && !cell.isConnected) (cell.querySelector('p') ?? cell).prepend(...rowMarks(line))
  const next = Array.from(line?.cells ?? []).find(other => (pos.get(other)?.column ?? -1) >= column)
  line?.insertBefore(cell, next ?? null)
}

/** Moves the caret to the end of a cell. */
export function focusCell(editor: Editor, cell: Cell | null | undefined): void {
  if (!cell) return
  const caret = caretInside(cell, true)
  editor.lastRange = caret
  editor.restoreSel()
  showRange(editor, caret)
}
