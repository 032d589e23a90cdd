// Accepts and rejects tracked changes. What goes takes its place with it: the paragraph whose end was a part of the
// change, the row that was inserted or deleted as a whole.

import { drop } from '../../richtext/input/join-lines'
import { mendSpaces } from '../../richtext/input/spaces'
import { type ChangeKind, endOf, hasLine, lineAround, rowChange } from '../../richtext/model/changed-ends'
import { keepEmptied } from '../../richtext/model/file-marks'
import { isBlank, lineOf, neighbourOf } from '../../richtext/model/lines'
import { CELLS, LISTS } from '../../richtext/model/pieces'
import { $$, h } from '../../shell/base/dom'
import { unwrap } from '../comments/marked-text'
import type { Editor } from '../editing/editor'
import { dropRow, goneWith, joinChanged, lineBehind, putEnd } from './changes'

type Place = Pick<Editor, 'root'>

/**
 * Decides changes in the middle of an edit. Those of a whole row are decided together, and first: a paragraph before a
 * table goes on behind it once the table is gone.
 */
export function decide(editor: Place, changes: readonly HTMLElement[], accept: boolean): void {
  // One for all: the browser keeps every range up to date that was ever made, for as long as it remembers it.
  const place = document.createRange()
  const inRows = new Set(changes.filter(rowOf))
  for (const change of [...inRows, ...changes.filter(one => !inRows.has(one))]) {
    if (!change.isConnected) continue
    const row = rowOf(change)
    if (!row) decideOne(editor, change, accept, place)
    else if (stays(change, accept)) for (const one of $$(change.localName, row)) unwrap(one)
    else dropRow(row)
  }
}

const stays = ({ localName }: HTMLElement, accept: boolean): boolean => (localName === 'ins') === accept

/** The row that came or went with this change. */
function rowOf(change: HTMLElement): HTMLTableRowElement | undefined {
  const row = change.closest('tr')
  return row && rowChange(row, change.localName as ChangeKind) ? row : undefined
}

function decideOne(editor: Place, change: HTMLElement, accept: boolean, place: Range): void {
  if (stays(change, accept)) {
    unwrap(change)
    return
  }
  const line = lineAround(change)
  const next = change.dataset.end && line ? lineBehind(editor, line) : null
  remove(change, place)
  if (!line) return
  if (next) {
    const [list, behind] = [line.closest(LISTS), next.closest(LISTS)]
    joinChanged(line, next)
    if (list && behind) joinLists(list, behind)
  } else if (hasLine(line) && lineOf(line).every(node => isBlank(node) && node.nodeName !== 'BR')) {
    // The last paragraph of a text has no next one to give way to.
    if ((change.dataset.end || isPartedByTable(line)) && !isAlone(line)) drop(line)
    else line.prepend(h('br'))
  } else if (change.dataset.end && isBeforeOpenTable(editor, line, change)) {
    // Whether the line goes on behind the table is seen once that is decided: until then its end stays a change.
    change.replaceChildren()
    putEnd(line, change)
  }
}

/** A list that was parted between two halves of an item is one again. */
function joinLists(list: Element, behind: Element): void {
  if (list.nextElementSibling !== behind) return
  if (list.localName !== behind.localName || list.className !== behind.className) return
  list.append(...behind.childNodes)
  behind.remove()
}

/** The line got its end only because a table came in behind it. */
const isPartedByTable = (line: Element): boolean =>
  Boolean(endOf(line, 'ins')) && line.nextElementSibling instanceof HTMLTableElement

/** All rows of the table behind the line came or went with changes of the same kind that nobody has decided. */
function isBeforeOpenTable({ root }: Place, line: Element, { localName }: Element): boolean {
  const table = line.matches(CELLS) ? null : neighbourOf(root, line, false)
  return (
    table instanceof HTMLTableElement &&
    [...table.rows].every(row => rowChange(row, localName as ChangeKind) !== undefined)
  )
}

/** A cell, and the only block in a room, are there without any text as well. */
const isAlone = (line: Element): boolean =>
  line.matches(CELLS) || !(line.previousElementSibling || line.nextElementSibling)

function remove(change: Element, place: Range): void {
  const gone = goneWith(change)
  const home = gone.parentElement
  place.selectNode(gone)
  gone.remove()
  keepEmptied(home)
  mendSpaces(place)
}
