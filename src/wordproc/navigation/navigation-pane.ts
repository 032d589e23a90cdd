// The pane at the left that shows how the document is built: all headings, the one being read marked.

import { headingNumbers, levelOf } from '../../richtext/model/heading-numbers'
import { h } from '../../shell/base/dom'
import { readSetting, writeSetting } from '../../shell/base/settings-store'
import { isPhone } from '../../shell/input/phone-layout'
import { _t } from '../../shell/texts/translate'
import { allHeadings, goToHeading, textOfHeading } from '../contents/headings'
import type { CommandTable } from '../editing/commands'
import type { Editor } from '../editing/editor'
import { createSidePane } from '../layout/side-pane'

const KEY = 'kelvara.doc.nav'
const REST = 400
/** The heading being read is the last one above this line, in px from the top of the window. */
const LINE = 40

/**
 * Headings are held as elements, so the items hold until the next render, which reads the document
 * again. While the pane is closed nothing is read or measured; opening it renders at once.
 */
export function startNavigation(editor: Editor): CommandTable {
  const list = h('div', { id: 'navList', class: 'np-list' })
  const pane = createSidePane('nav', _t('Navigatsiya'), list, () => toggle(false))
  editor.desk.closest('.work')?.prepend(pane)
  let items: readonly (readonly [heading: HTMLElement, item: HTMLElement])[] = []

  const isOpen = () => !pane.hidden

  // Takes the mark from the others as well; undefined, above the first heading, leaves none
  // marked.
  function mark(current: HTMLElement | undefined): void {
    for (const [heading, item] of items) {
      const on = heading === current
      item.classList.toggle('on', on)
      if (on) item.setAttribute('aria-current', 'true')
      else item.removeAttribute('aria-current')
    }
  }

  function markCurrent(): void {
    if (!isOpen()) return
    const line = editor.desk.getBoundingClientRect().top + LINE
    // Relies on the items standing in the order of the document. With the desk at 100 the line is
    // at 140: of headings at -300, 120 and 500 the second is marked.
    mark(items.findLast(([heading]) => heading.getBoundingClientRect().top <= line)?.[0])
  }

  function render(): void {
    if (!isOpen()) return
    const headings = allHeadings(editor)
    const numberOf = headingNumbers(editor.root)
    items = headings.map(heading => {
      const level = levelOf(heading)
      const text = numberOf(heading) + textOfHeading(heading)
      // Each level is set in by 14 px: level 3 gets 8 + 14 * 2 = 36. Anything below 1 is treated
      // as level 1, so the padding does not fall under 8.
      const item = h(
        'button',
        {
          type: 'button',
          class: level < 2 ? 'np-item np-top' : 'np-item',
          style: { paddingLeft: `${8 + 14 * (Math.max(1, level) - 1)}px` },
          title: text,
          onclick: () => {
            goToHeading(editor, heading)
            // Marked at once, without waiting for a scroll, which may not come if the heading is
            // in view already.
            mark(heading)
          },
        },
        text,
      )
      return [heading, item]
    })
    if (items.length > 0) list.replaceChildren(...items.map(([, item]) => item))
    else
      list.replaceChildren(
        h(
          'p',
          { class: 'np-empty' },
          _t(
            'Sarlavhalar yoʻq. Matnga «Sarlavha 1–6» uslubini bering — bu yerda hujjat tuzilmasi koʻrinadi.',
          ),
        ),
      )
    // The new items carry no mark yet.
    markCurrent()
  }

  // The pane is shown or hidden first, because render and the state of the command both ask
  // isOpen. Closing stores an empty text, which reads as not open at the next start.
  function toggle(open = !isOpen()): void {
    pane.hidden = !open
    document.body.classList.toggle('nav-open', open)
    writeSetting(KEY, open ? '1' : '')
    render()
    editor.showStates()
  }

  let asked = false
  editor.desk.addEventListener(
    'scroll',
    () => {
      // Scroll events may come in numbers before a frame is drawn; the flag lets one measurement
      // stand for them. It is cleared before measuring, so later scrolling asks again.
      if (asked || !isOpen()) return
      asked = true
      requestAnimationFrame(() => {
        asked = false
        markCurrent()
      })
    },
    { signal: editor.signal },
  )
  editor.refresh({ delay: REST, while: isOpen, run: render })
  // Another text brings other headings, and the items would still point to the old elements.
  editor.on('load', render)
  // On a phone it would cover the text.
  if (readSetting(KEY) && !isPhone()) toggle(true)

  return {
    navPane: {
      label: 'Navigatsiya paneli',
      short: 'Navigatsiya\npaneli',
      tip: 'Sarlavhalar roʻyxati — bosilganda oʻsha joyga oʻtiladi',
      icon: 'navpane',
      inReadOnly: true,
      on: isOpen,
      // Called without an argument, so the pane flips, and nothing the caller passes is taken for
      // the wanted state.
      run: () => toggle(),
    },
  }
}
