// Boxes that are as high as their text.

import type { SlideElement, TableElement } from '../../deck/elements'
import { syncConn } from '../../deck/elements/connectors'
import { grow } from '../../deck/tables/heights'
import { place } from '../drawing/element-box'
import { textExtent } from '../drawing/fit-texts'
import type { Stage } from '../stage/stage'

/** Makes a box fit what is drawn in it, when it shall; false when it did already. Tables are at least as high as they were made. */
export function growBox({ view, slide }: Stage, el: SlideElement): boolean {
  const node = view.nodeOf(el.id)
  if (!node) return false
  const grown = el.type === 'table' ? growTable(node, el) : 'autofit' in el && growText(node, el)
  if (grown) {
    place(node, el)
    view.redraw(syncConn(slide, new Set([el.id])))
  }
  return grown
}

/** After a change of whole elements. They are drawn here, to be measured. */
export function growBoxes(stage: Stage, els: readonly SlideElement[]): void {
  const growing = els.filter(el => el.type === 'table' || ('autofit' in el && el.autofit === 'grow'))
  if (!growing.length) return
  stage.view.redraw(growing)
  for (const el of growing) growBox(stage, el)
}

function growText(node: HTMLElement, el: SlideElement & { autofit?: string }): boolean {
  const region = node.querySelector<HTMLElement>('.txt')
  if (!region || el.autofit !== 'grow') return false
  const spare = el.h - region.offsetHeight
  const height = Math.ceil(textExtent(region) + spare)
  if (Math.abs(height - el.h) <= 1) return false
  el.h = height
  return true
}

/** Rows that need more than they are meant to have take it from nobody: the table becomes higher. */
function growTable(node: HTMLElement, el: TableElement): boolean {
  const table = node.querySelector('table')
  if (!table || Math.abs(table.offsetHeight - el.h) <= 1 || (!el.least && table.offsetHeight < el.h))
    return false
  grow(
    el,
    [...table.rows].map(row => row.getBoundingClientRect().height),
    table.offsetHeight,
  )
  return true
}
