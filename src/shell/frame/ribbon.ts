// The ribbon as data: a panel for each tab, groups in a panel, controls in a group. A screen gives it from a
// function, because the texts are translated when the page starts:
// `const homeGroups = (): RibbonGroup[] => [{ label: _t('Shrift'), blocks: [...] }]`.

import { h } from '../base/dom'
import { isPhone } from '../input/phone-layout'
import { type Control, control } from './controls'
import { buildPanel, keepUnbuilt } from './late-panels'

/** A control by itself, rows of small controls (two fit), or a column of up to three labelled small buttons. */
export type RibbonBlock = Control | { rows: readonly (readonly Control[])[] } | { column: readonly Control[] }

export interface RibbonGroup {
  /** Read aloud as the name of the group, never shown. */
  label: string
  blocks: readonly RibbonBlock[]
}

export interface RibbonPanel {
  /** The key that ties the tab to its panel. */
  tab: string
  label: string
  /** Asked for when the panel is first seen. */
  groups: () => readonly RibbonGroup[]
}

/** The row of tabs, the first one open. `file` is the label of the File tab; a screen without one has none. */
export function ribbonTabs(panels: readonly RibbonPanel[], file?: string): HTMLElement {
  return h(
    'div',
    { class: 'tabs no-print' },
    file && h('button', { type: 'button', class: 'file-tab' }, file),
    panels.map(({ tab, label }, index) =>
      h(
        'button',
        {
          type: 'button',
          class: index === 0 && 'active',
          'aria-current': String(index === 0),
          'data-tab': tab,
          'data-label': label,
        },
        label,
      ),
    ),
  )
}

export function ribbon(panels: readonly RibbonPanel[]): HTMLElement {
  const content = new Map(
    panels.map(({ tab, groups }, index) => [
      h('div', { class: index === 0 ? 'panel active' : 'panel', 'data-panel': tab }),
      () => groups().map(group),
    ]),
  )
  keepUnbuilt(content)
  const element = h('div', { class: 'ribbon no-print' }, [...content.keys()])
  if (!isPhone()) buildPanel(element.firstElementChild)
  return element
}

function group({ label, blocks }: RibbonGroup): HTMLElement {
  return h('div', { class: 'group', role: 'group', 'aria-label': label }, blocks.map(block))
}

function block(part: RibbonBlock): HTMLElement {
  if ('rows' in part) {
    const rows = part.rows.map(row => h('div', { class: 'row' }, row.map(control)))
    return h('div', { class: 'rows' }, rows)
  }
  if ('column' in part) return h('div', { class: 'column' }, part.column.map(control))
  return control(part)
}
