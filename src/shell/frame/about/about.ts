// The About box: what the suite is, what changed, what leaves the computer and what it is built with. Four
// settings live here that have no other home: language, updates, performance and statistics.

import { h } from '../../base/dom'
import { APP } from '../../start/config'
import { _t } from '../../texts/translate'
import { modal } from '../../ui/modal'
import { generalSection } from './general'
import { fillLegal, legalSection } from './legal'
import { privacySection } from './privacy'
import { fillWhatsNew, whatsNewSection } from './whats-new'

interface Tab {
  label: string
  section: HTMLElement
  /** Brings in what the section needs rarely, at its first showing. */
  fill?: (section: HTMLElement) => Promise<void>
}

/** Opens the box; true when closed with its button, null when dismissed. */
export function about(): Promise<boolean | null> {
  const pane = h('div', { class: 'about-pane', role: 'tabpanel', tabindex: 0 })
  const filled = new Set<Tab>()
  const tabs: Tab[] = [
    { label: _t('Umumiy'), section: generalSection() },
    { label: _t('Nima yangi'), section: whatsNewSection(), fill: fillWhatsNew },
    { label: _t('Maxfiylik'), section: privacySection() },
    { label: _t('Huquqiy'), section: legalSection(), fill: fillLegal },
  ]
  const buttons = tabs.map(tab =>
    h('button', { type: 'button', role: 'tab', onclick: () => choose(tab) }, tab.label),
  )
  const choose = (tab: Tab) => {
    for (const [index, button] of buttons.entries())
      button.setAttribute('aria-selected', String(tabs[index] === tab))
    pane.setAttribute('aria-label', tab.label)
    pane.replaceChildren(tab.section)
    pane.scrollTop = 0
    if (!tab.fill || filled.has(tab)) return
    filled.add(tab)
    tab.fill(tab.section).catch(error => console.warn(error))
  }

  const body = h(
    'div',
    { class: 'about' },
    h(
      'div',
      { class: 'about-head' },
      h('img', { src: 'brand/lockup.svg', alt: APP.name }),
      h(
        'div',
        { class: 'about-version' },
        h('b', null, _t('Versiya {v}', { v: APP.version })),
        h('span', null, APP.buildDate && _t('Chiqarilgan: {date}', { date: APP.buildDate })),
      ),
    ),
    h('div', { class: 'about-tabs', role: 'tablist' }, buttons),
    pane,
  )
  const answer = modal(_t('Dastur haqida'), body, [{ label: _t('Yopish'), value: true, primary: true }])
  if (tabs[0]) choose(tabs[0])
  return answer
}
