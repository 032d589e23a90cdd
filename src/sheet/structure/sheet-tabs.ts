// The bar of sheets under the grid: one tab each, with a menu, renamed in place.

import { $, h, need } from '../../shell/base/dom'
import { isReading } from '../../shell/input/phone-layout'
import { safeColor } from '../../shell/safe/colours'
import { _t } from '../../shell/texts/translate'
import { icon } from '../../shell/ui/icons'
import { type MenuItem, menu } from '../../shell/ui/menu'
import { toast } from '../../shell/ui/toast'
import { wheelSideways } from '../../shell/ui/wheel'
import { cleanSheetName, findSheet, renameSheet } from '../../workbook/references/sheets'
import { changeWorkbook } from '../screen/change'
import type { SheetScreen } from '../screen/screen'
import { copySheet, deleteSheet, hideSheet, moveSheet, showSheets } from './sheet-changes'

/**
 * Builds the bar of sheets and keeps its tabs in step with the workbook. sheetBar gives the empty
 * frame, and startSheetTabs, which needs that frame on the page, fills it on each 'sheets' event
 * and listens on the bar itself, so tabs can be replaced freely. A tab carries the index of its
 * sheet, and the listeners find the sheet by it. Renaming puts a field in place of a tab until it
 * is left, and then has the tabs drawn anew.
 */
export function sheetBar(): HTMLElement {
  return h(
    'div',
    { class: 'sheet-bar no-print', id: 'sheetBar' },
    h('button', {
      type: 'button',
      class: 'btn',
      'data-cmd': 'addSheet',
      title: _t('Yangi varaq (Shift+F11)'),
      'aria-label': _t('Yangi varaq'),
      html: icon('plus'),
    }),
    h('div', { class: 'sheet-tabs', id: 'sheetTabs', role: 'tablist' }),
  )
}

/**
 * Call it once the bar is in the page: need looks for the bar at once, and everything inside works
 * on that element.
 */
export function startSheetTabs(screen: SheetScreen): void {
  const bar = need('#sheetTabs')
  // The index of the tab an event came from, also when it hit something inside the tab; -1 for the
  // empty part of the bar.
  const indexAt = ({ target }: Event): number => {
    const tab = target instanceof Element ? target.closest<HTMLElement>('.sheet-tab') : null
    return tab ? Number(tab.dataset.index) : -1
  }

  /** What the tabs show. Most changes of a sheet leave them as they are, and to look for their place takes a layout. */
  let shown = ''

  function show(): void {
    const { workbook, current } = screen
    // Holds all that a tab displays: which one is active, the names, the hidden ones and the
    // colours. Whatever else a tab is made to show must be added here, or a change of it would not
    // be drawn.
    const next = JSON.stringify([
      current,
      workbook.sheets.map(({ name, hidden, tab }) => [name, hidden, tab]),
    ])
    if (next === shown) return
    shown = next
    // A hidden sheet has no tab unless it is the current one. The index counts hidden sheets too,
    // so it fits workbook.sheets: with sheet 1 hidden, the tabs carry 0 and 2.
    bar.replaceChildren(
      ...workbook.sheets.flatMap(({ name, hidden, tab }, i) =>
        hidden && i !== current
          ? []
          : h(
              'button',
              {
                type: 'button',
                class: i === current ? 'sheet-tab active' : 'sheet-tab',
                role: 'tab',
                'aria-selected': String(i === current),
                'data-index': i,
                style: { boxShadow: tab ? `inset 0 -3px ${safeColor(tab)}` : '' },
              },
              name,
            ),
      ),
    )
    // A single tab is always in sight, and looking for it would lay out the page.
    if (workbook.sheets.length > 1) $('.active', bar)?.scrollIntoView({ block: 'nearest', inline: 'nearest' })
  }

  /** The tab's text becomes a field. Leaving it takes the name over, Escape doesn't. */
  function rename(index: number): void {
    const tab = $(`[data-index="${index}"]`, bar)
    const sheet = screen.workbook.sheets[index]
    // Without a tab or a sheet at this index, or where nothing may be changed, no field appears.
    if (!tab || !sheet || screen.hooks.readOnly()) return
    const field = h('input', { class: 'sheet-name', value: sheet.name, 'aria-label': _t('Varaq nomi') })
    // Keeps the field about as wide as its text, with room for two more characters.
    const sized = () => {
      field.style.width = `${field.value.length + 2}ch`
    }
    // end can be called twice: Enter has the tabs redrawn, which takes the field out of the page
    // and may bring a blur. Only the first call counts.
    let open = true
    const end = (keep: boolean) => {
      if (!open) return
      // Closed before the name is given, because that change may redraw the tabs and so blur the
      // field while this call is still running.
      open = false
      if (keep) giveName(screen, index, field.value)
      // The field goes, also where the name is the old one.
      shown = ''
      show()
      screen.focus()
    }
    field.addEventListener('input', sized)
    // A click elsewhere keeps the name, as Enter does.
    field.addEventListener('blur', () => end(true))
    field.addEventListener('keydown', event => {
      // Enter and Escape pressed during composition belong to the input method, not to the field.
      if (event.isComposing || (event.key !== 'Enter' && event.key !== 'Escape')) return
      event.preventDefault()
      end(event.key === 'Enter')
    })
    // A field inside a button would hear its spaces as presses.
    tab.replaceWith(h('span', { class: 'sheet-tab active' }, field))
    // Only now is the field in the page, where it can take the focus.
    sized()
    field.focus()
    field.select()
  }

  // Made anew for each opening, so the number of hidden sheets is right at that moment.
  const items = (index: number): MenuItem[] => {
    const { sheets } = screen.workbook
    const hidden = sheets.filter(sheet => sheet.hidden).length
    return [
      { label: _t('Qayta nomlash'), action: () => rename(index) },
      { label: _t('Nusxa olish'), icon: 'copy', action: () => copySheet(screen, index) },
      { label: _t('Chapga surish'), action: () => moveSheet(screen, index, -1) },
      { label: _t('Oʻngga surish'), action: () => moveSheet(screen, index, 1) },
      '-',
      { label: _t('Varaqni yashirish'), action: () => hideSheet(screen, index) },
      ...(hidden > 0
        ? [
            {
              label: _t('Yashirin varaqlarni koʻrsatish ({n})', { n: hidden }),
              // Brings all hidden sheets back at once; there is no choice of a single one.
              action: () => showSheets(screen),
            },
          ]
        : []),
      '-',
      { label: _t('Oʻchirish'), icon: 'trash', action: () => void deleteSheet(screen, index) },
    ]
  }

  // Nothing is drawn here; the tabs appear with the first 'sheets' event.
  screen.on('sheets', show)
  wheelSideways(bar)
  bar.addEventListener('mousedown', event => {
    // The text that is being typed keeps the focus.
    if (indexAt(event) >= 0 && !(event.target instanceof HTMLInputElement)) event.preventDefault()
  })
  bar.addEventListener('click', event => {
    // During renaming the field's wrapper has no index, so Number gives NaN. That fails the
    // comparison below, and clicks in the field don't switch sheets.
    const index = indexAt(event)
    if (index >= 0 && index !== screen.current) screen.showSheet(index)
  })
  bar.addEventListener('dblclick', event => {
    const index = indexAt(event)
    if (index >= 0 && !isReading()) rename(index)
  })
  bar.addEventListener('contextmenu', event => {
    const index = indexAt(event)
    if (index < 0) return
    // The browser's own menu is held back on a tab even while reading, when no other menu opens.
    event.preventDefault()
    if (isReading()) return
    // Opens 150 pixels above the pointer, as the bar lies under the grid and leaves little room
    // below.
    menu(null, items(index), { x: event.clientX, y: event.clientY - 150, focus: event.button === 0 })
  })
}

/**
 * Takes over a typed name. An empty or unchanged one is dropped without a word, one that another
 * sheet bears brings a message and the old name stays.
 */
function giveName(screen: SheetScreen, index: number, typed: string): void {
  const { workbook } = screen
  const sheet = workbook.sheets[index]
  const name = cleanSheetName(typed)
  if (!sheet || !name || name === sheet.name) return
  const namesake = findSheet(workbook, name)
  // The search may find the very sheet that is being renamed; that is no clash.
  if (namesake && namesake !== sheet) toast(_t('Bu nom band'))
  else changeWorkbook(screen, () => renameSheet(workbook, index, name), { names: true })
}
