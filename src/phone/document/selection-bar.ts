// The looks that selected text is given most, right beside it.

import { $, h } from '../../shell/base/dom'
import { haptic } from '../../shell/input/haptics'
import { isPhone, isReading } from '../../shell/input/phone-layout'
import type { Pinch } from '../../shell/input/pinch'
import { _t } from '../../shell/texts/translate'
import { icon } from '../../shell/ui/icons'
import { keepFocus } from '../bars/buttons'
import { onView } from '../layout/view-mode'
import { describe, runTool, type Tool } from '../tools/tool'
import type { DocumentHooks } from './hooks'

/** The selection rests so long before the bar comes, in ms. */
const REST = 220
/** Below the selection's handles, and above the phone's own menu. */
const BELOW = 34
const ABOVE = 64
const EDGE = 8

/**
 * A function, so that the labels are translated when the bar is built and not when the module
 * loads. The bar hides after running a tool marked with opens.
 */
const TOOLS = (): (Tool & { cmd: string; opens?: true })[] => [
  { cmd: 'bold', label: _t('Qalin') },
  { cmd: 'italic', label: _t('Kursiv') },
  { cmd: 'underline', label: _t('Tagiga chiziq') },
  { cmd: 'colorMenu', label: _t('Harf rangi'), opens: true },
  { cmd: 'highlightMenu', label: _t('Belgilash##highlight'), opens: true },
  { cmd: 'addComment', label: _t('Sharh qoʻshish'), opens: true },
]

interface Bar {
  element: HTMLElement
  showStates(): void
}

/**
 * Tools that describe knows nothing of are left out here, once and for all, since the bar isn't
 * built again. It begins hidden, and show places it.
 */
function createBar(hide: () => void): Bar {
  const buttons = TOOLS()
    .filter(({ cmd }) => describe(cmd))
    .map(tool => {
      const { letter, icon: name = '' } = describe(tool.cmd) ?? {}
      const button = keepFocus(
        h(
          'button',
          {
            type: 'button',
            title: tool.label,
            'aria-label': tool.label,
            onclick(event: Event) {
              haptic('tick')
              // The states are reread 30 ms after the callback is called, so that describe isn't
              // asked in the midst of the command.
              runTool(tool, event.currentTarget as Element, () => setTimeout(showStates, 30))
              if (tool.opens) hide()
            },
          },
          letter ? h('span', { style: letter.style }, letter.text) : h('span', { html: icon(name) }),
        ),
      )
      return { button, cmd: tool.cmd }
    })
  const showStates = () => {
    for (const { button, cmd } of buttons) button.classList.toggle('on', describe(cmd)?.on === true)
  }
  const element = h(
    'div',
    { class: 'dm-sel no-print', role: 'toolbar', 'aria-label': _t('Belgilangan matn'), hidden: true },
    buttons.map(({ button }) => button),
  )
  document.body.append(element)
  return { element, showStates }
}

export function startSelectionBar(hooks: DocumentHooks, pinch: Pinch): void {
  const { docArea: area, editor } = hooks
  let timer = 0
  let touched = false
  /** Built with the first selection. */
  let bar: Bar | undefined

  // The waiting timer is stopped as well, or a show that was already due would bring the bar back.
  function hide(): void {
    clearTimeout(timer)
    if (bar) bar.element.hidden = true
  }
  // Dragging a handle changes the selection many times; each change starts the wait again, so the
  // bar comes only when it rests.
  function showSoon(): void {
    if (!isPhone()) return
    clearTimeout(timer)
    timer = window.setTimeout(show, REST)
  }
  // Conditions are checked when the wait is over, not when it began, as a finger, a pinch or a
  // menu may have come meanwhile. Without a range there are no lines, and the bar hides.
  function show(): void {
    const range = touched || pinch.active || isReading() || $('body > .menu, .modal-back') ? null : selected()
    const lines = [...(range?.getClientRects() ?? [])].filter(({ width, height }) => width > 0 && height > 0)
    const [first, last] = [lines[0], lines.at(-1)]
    const room = area.getBoundingClientRect()
    // Text that is scrolled wholly above or below the area gets no bar; if a part of it is in
    // sight, the bar comes.
    if (!first || !last || last.bottom < room.top || first.top > room.bottom) {
      hide()
      return
    }
    bar ??= createBar(hide)
    const { element, showStates } = bar
    // A hidden element measures 0 by 0, so the bar must be shown before its size is read.
    element.hidden = false
    showStates()
    const { width, height } = element.getBoundingClientRect()
    const below = last.bottom + BELOW
    // With the area ending at 600, a bar 44 high and text from 500 to 540, below would end at 618,
    // past 594. So the bar goes above, to 500 - 44 - 64 = 392.
    const top = below + height > room.bottom - 6 ? first.top - height - ABOVE : below
    const left = last.left + last.width / 2 - width / 2
    // A selection reaching far above the area would put the bar out of sight, so it is held 6 px
    // within; in an area too low for both limits the lower edge wins.
    element.style.top = `${Math.round(Math.min(room.bottom - height - 6, Math.max(room.top + 6, top)))}px`
    // In a window 360 wide, a bar of 300 centred on 330 would begin at 180; it is moved to 360 -
    // 300 - 8 = 52.
    element.style.left = `${Math.round(Math.min(innerWidth - width - EDGE, Math.max(EDGE, left)))}px`
  }
  function selected(): Range | null {
    const selection = getSelection()
    // getRangeAt throws when there is no range; a selection that isn't collapsed has one.
    const range = selection?.isCollapsed === false ? selection.getRangeAt(0) : null
    // A chosen picture has tools of its own at the same place.
    const isText = editor.contains(range?.startContainer ?? null) && !$('img.selected', editor)
    return range && isPhone() && isText && !isBlank(range) ? range : null
  }
  /** One that a tap has chosen waits for its text; the next ones stand right below it. */
  const isBlank = (range: Range) =>
    /^[_\s]+$/.test(range.toString()) || range.startContainer.parentElement?.closest('[data-hint]')

  document.addEventListener('selectionchange', showSoon)
  area.addEventListener(
    'touchstart',
    () => {
      touched = true
      hide()
    },
    { passive: true },
  )
  for (const end of ['touchend', 'touchcancel'])
    area.addEventListener(end, event => {
      // While another finger still rests on the area touched stays true, and show keeps the bar
      // away until the last one lifts.
      touched = (event as TouchEvent).touches.length > 0
      showSoon()
    })
  area.addEventListener(
    'scroll',
    () => {
      // The order matters: hide stops the timer that showSoon starts, so the other way round the
      // bar wouldn't return after scrolling.
      hide()
      showSoon()
    },
    { passive: true },
  )
  onView(view => view && hide())
}
