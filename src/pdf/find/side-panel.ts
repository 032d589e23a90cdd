// The panel beside the pages. Its tabs come from features; what a tab shows is built when it is first looked at.

import { h } from '../../shell/base/dom'
import { readSetting, writeSetting } from '../../shell/base/settings-store'
import { isPhone } from '../../shell/input/phone-layout'
import { icon } from '../../shell/ui/icons'
import type { PdfCommands } from '../screen/commands'

const SETTING = 'kelvara.pdf.side'

export interface SideTab {
  name: string
  label: string
  icon: string
  /** Called each time the tab comes into view: it fills the body, or brings it up to date. */
  show(body: HTMLElement): void
}

export interface SidePanel {
  readonly commands: PdfCommands
  readonly isOpen: boolean
  /** The tabs stand in the order in which they were added. */
  add(tab: SideTab): void
  /** Opens the panel, on a tab when one is named. */
  open(tab?: string): void
  /** True when it was open. */
  close(): boolean
  /** The body of the tab, while it can be seen. */
  shown(tab: string): HTMLElement | undefined
  /** The tab in view has something else to show. */
  refresh(): void
}

export function startSidePanel(viewer: HTMLElement): SidePanel {
  const tabs = new Map<string, { tab: SideTab; button: HTMLElement; body: HTMLElement }>()
  const buttons = h('div', { class: 'side-tabs', role: 'tablist' })
  const panel = h('aside', { class: 'pdf-side no-print', id: 'side', hidden: true }, buttons)
  viewer.prepend(panel)
  // On a phone it lies over the pages, under a veil of the viewer's own: a press there closes it.
  viewer.addEventListener('click', ({ target }) => {
    if (target === viewer && isPhone()) setOpen(false)
  })
  let current = ''

  function choose(name: string): void {
    current = name
    for (const [other, { button, body }] of tabs) {
      button.ariaSelected = `${other === name}`
      body.hidden = other !== name
    }
    refresh()
  }

  function refresh(): void {
    const shown = tabs.get(current)
    if (shown && !panel.hidden) shown.tab.show(shown.body)
  }

  function setOpen(on: boolean): void {
    panel.hidden = !on
    if (!isPhone()) writeSetting(SETTING, on ? '1' : '')
    refresh()
  }

  const side: SidePanel = {
    get isOpen() {
      return !panel.hidden
    },
    add(tab) {
      const { name, label } = tab
      const button = h('button', {
        type: 'button',
        role: 'tab',
        title: label,
        'aria-label': label,
        'data-side': name,
        html: icon(tab.icon),
        onclick: () => choose(name),
      })
      const body = h('div', { class: 'side-body', role: 'tabpanel', 'aria-label': label, hidden: true })
      buttons.append(button)
      panel.append(body)
      tabs.set(name, { tab, button, body })
      if (!current) choose(name)
    },
    open(name) {
      if (name) choose(name)
      setOpen(true)
    },
    close() {
      const wasOpen = !panel.hidden
      if (wasOpen) setOpen(false)
      return wasOpen
    },
    shown: name => (name === current && !panel.hidden ? tabs.get(name)?.body : undefined),
    refresh,
    commands: {
      sidebar: {
        label: 'Sahifalar va mundarija paneli',
        short: 'Panel',
        icon: 'sidebar',
        keys: 'F4',
        on: () => !panel.hidden,
        inReadOnly: true,
        run: () => setOpen(Boolean(panel.hidden)),
      },
    },
  }
  if (!isPhone() && readSetting(SETTING)) panel.hidden = false
  return side
}
