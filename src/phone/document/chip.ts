// The small button over a document: where one is and how large it is, and behind it the views, zooms and pages.

import { h } from '../../shell/base/dom'
import { isPhone, isReading } from '../../shell/input/phone-layout'
import { _t } from '../../shell/texts/translate'
import type { MenuItem } from '../../shell/ui/menu'
import { keepFocus } from '../bars/buttons'
import { sheetMenu } from '../layout/sheets'
import { onView, setView } from '../layout/view-mode'
import type { Pages } from './pages'
import type { DocumentView } from './view'

const PAGE_ZOOMS = [1, 1.5, 2]
const TEXT_ZOOMS = [1, 1.25, 1.5, 2]
/**
 * Zooms are compared with this tolerance because they are fractions: at 1.004 the item for 1 is
 * still marked, and percent also shows 100%.
 */
const SAME = 0.005

const percent = (zoom: number) => `${Math.round(zoom * 100)}%`

export function startChip(view: DocumentView, pages: Pages): void {
  const { docArea, editor } = view.hooks
  const place = h('span')
  const size = h('span')
  const title = _t('Koʻrinish va masshtab')
  const chip = keepFocus(
    h(
      'button',
      { type: 'button', class: 'dm-chip no-print', title, 'aria-label': title, onclick: open },
      place,
      size,
    ),
  )
  document.body.append(chip)

  const write = (element: HTMLElement, text: string) => {
    // Scrolling leads here frame after frame, mostly with the same text, so the element is touched
    // only when its text differs.
    if (element.textContent !== text) element.textContent = text
  }
  const refresh = () => {
    if (!isPhone()) return
    // Flowing text has no pages to count. On the third of twelve pages at zoom 0.98 the chip reads
    // "3 / 12" and "98%".
    write(place, view.flows ? 'Aa' : `${pages.current} / ${pages.count}`)
    write(size, percent(view.flows ? view.textZoom : view.hooks.zoom))
  }
  let isAsked = false
  // Reading the current page measures the layout, so however many events come within a frame, they
  // lead to one refresh. The flag falls before refresh runs, so that a later event can ask for the
  // next frame.
  const refreshSoon = () => {
    if (isAsked) return
    isAsked = true
    requestAnimationFrame(() => {
      isAsked = false
      refresh()
    })
  }
  docArea.addEventListener('scroll', refreshSoon, { passive: true })
  // There may be more pages now.
  new ResizeObserver(refreshSoon).observe(editor)
  // Zoom, flow and view mode can change without any scrolling, so they are heard separately.
  view.onChange(refreshSoon)
  onView(refreshSoon)

  function open(): void {
    // The items are built anew at each press, so their marks show the state of that moment.
    const zooms: MenuItem[] = view.flows
      ? TEXT_ZOOMS.map(zoom => ({
          label: _t('Matn: {n}', { n: percent(zoom) }),
          on: Math.abs(view.textZoom - zoom) < SAME,
          icon: 'zoom',
          action: () => view.setTextZoom(zoom),
        }))
      : [
          {
            label: _t('Sahifa ekran kengligida'),
            on: view.fits,
            icon: 'fitW',
            action: view.fit,
          },
          ...PAGE_ZOOMS.map(zoom => ({
            label: percent(zoom),
            on: !view.fits && Math.abs(view.hooks.zoom - zoom) < SAME,
            icon: 'zoom',
            // The point is measured when the item is chosen, not when the menu opens; zoomAt then
            // keeps what lies under it in place.
            action: () => view.zoomAt(zoom, middle()),
          })),
        ]
    // Flowing text gives an empty list, and a document of one page a list of one; neither gets the
    // section of pages below.
    const numbers = Array.from({ length: view.flows ? 0 : pages.count }, (_, i) => i + 1)
    sheetMenu(_t('Koʻrinish##docview'), [
      ...zooms,
      '-',
      {
        label: _t('Sahifa (fayldagi kabi)'),
        on: !view.flows,
        icon: 'pgOne',
        action: () => view.setFlow(false),
      },
      {
        label: _t('Matn ekranga moslashsin'),
        on: view.flows,
        icon: 'pgScroll',
        action: () => view.setFlow(true),
      },
      {
        label: isReading() ? _t('Tahrirlash') : _t('Oʻqish rejimi'),
        icon: 'read',
        action: () => setView(!isReading()),
      },
      ...(numbers.length > 1
        ? [
            '-' as const,
            { header: _t('Sahifaga oʻtish') },
            ...numbers.map(n => ({
              label: _t('{n}-sahifa', { n }),
              on: n === pages.current,
              // Should pages vanish while the menu is open, goTo limits the number to the last
              // page there is.
              action: () => pages.goTo(n),
            })),
          ]
        : []),
    ])
  }

  function middle() {
    const { left, top, width, height } = docArea.getBoundingClientRect()
    // The fixed point lies a third of the way down: an area 360 wide and 600 high, with its corner
    // at (0, 50), gives (180, 250).
    return { x: left + width / 2, y: top + height / 3 }
  }
}
