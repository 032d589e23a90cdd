// Columns that fit their content are at least as wide as their longest word. Most files give widths that already
// are; only where one isn't the page has to lay the columns out by their text, which takes longer.
import { tableGrid } from '../../../../richtext/model/table-grid'

/** Widths of columns in px. Whether some are too narrow for their words, which all would fit side by side. */
export function needsRoomForWords(table: HTMLTableElement, widths: readonly number[], size: number): boolean {
  // Tabs are as wide as their columns allow, and can't say how wide those are to be.
  if (table.querySelector('.tab')) return false
  const needs = widths.map(() => 0)
  for (const [cell, { column }] of tableGrid(table).pos)
    if (cell.colSpan === 1) needs[column] = Math.max(needs[column] ?? 0, roomOf(cell, size))
  const sum = (numbers: readonly number[]) => numbers.reduce((total, number) => total + number, 0)
  return needs.some((need, column) => need > (widths[column] ?? 0)) && sum(needs) <= sum(widths)
}

/** How wide a letter is on the average, as a part of its height, and the usual padding of a cell. */
const LETTER = 0.6
const PADDING = 15

function roomOf(cell: HTMLElement, size: number): number {
  const own = cell.querySelector<HTMLElement>('[style*="font-size"]')?.style.fontSize
  const text = cell.innerHTML
    .replace(/<(br|\/p|\/li|\/h\d|\/td)\b[^>]*>/g, ' ')
    .replace(/<[^>]*>/g, '')
    .replace(/&\w+;/g, '_')
  // A whole document may stand in one cell: more words than a function takes arguments.
  const longest = text.split(/[\s-]+/).reduce((most, word) => Math.max(most, word.length), 0)
  return longest ? (longest * LETTER * (Number.parseFloat(own ?? '') || size)) / 0.75 + PADDING : 0
}
