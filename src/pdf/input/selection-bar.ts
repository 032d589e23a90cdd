// What can be done with selected text, offered beside it.

import { h } from '../../shell/base/dom'
import { isPhone } from '../../shell/input/phone-layout'
import { _t } from '../../shell/texts/translate'
import { icon } from '../../shell/ui/icons'
import { toast } from '../../shell/ui/toast'
import type { PdfScreen } from '../screen/screen'

export interface SelectionAction {
  icon: string
  label: string
  run(): unknown
}

export interface SelectionBar {
  /** Features put theirs before "Copy". */
  readonly actions: SelectionAction[]
  hide(): void
}

/**
 * Builds the bar anew for each selection and returns the list that others fill. `actions` is read
 * each time the bar is built, so an action pushed later shows up with the next selection, in the
 * order of pushing and before "Copy".
 */
export function startSelectionBar({ area }: PdfScreen): SelectionBar {
  const actions: SelectionAction[] = []
  const copy: SelectionAction = { icon: 'copy', label: _t('Nusxa olish'), run: copySelection }
  let bar: HTMLElement | undefined
  let timer = 0
  // True while a pointer that went down in the area is held; `show` puts up nothing meanwhile, so
  // the bar doesn't jump about under a drag.
  let isDown = false

  function hide(): void {
    clearTimeout(timer)
    bar?.remove()
    bar = undefined
  }

  function show(): void {
    hide()
    const range = selectedRange()
    if (isDown || !range) return
    // Slivers of 1 px or less would pull the bar to a place without visible text. When no wider
    // box is left, no bar appears.
    const boxes = [...range.getClientRects()].filter(({ width }) => width > 1)
    const [first, last] = [boxes[0], boxes.at(-1)]
    if (!first || !last) return
    bar = h(
      'div',
      { class: 'selection-bar no-print', role: 'toolbar', 'aria-label': _t('Belgilangan matn') },
      [...actions, copy].map(action =>
        h(
          'button',
          {
            type: 'button',
            class: 'btn',
            // The selection stays for the action.
            onpointerdown: (event: Event) => event.preventDefault(),
            onmousedown: (event: Event) => event.preventDefault(),
            onclick: () => {
              action.run()
              hide()
            },
          },
          h('span', { html: icon(action.icon) }),
          action.label,
        ),
      ),
    )
    // It has to be in the document before its size can be measured, and the place depends on that
    // size.
    document.body.append(bar)
    const { width, height } = bar.getBoundingClientRect()
    const left = first.left + first.width / 2 - width / 2
    const above = first.top - height - 8
    // Above the first box, unless that comes within 60 px of the window's top. With `first.top` 90
    // and a bar 40 high, `above` is 42, so the bar goes 8 px below the last box, but ends at least
    // 6 px before the bottom of the window.
    const top = above < 60 ? Math.min(last.bottom + 8, innerHeight - height - 6) : above
    bar.style.left = `${Math.max(6, Math.min(left, innerWidth - width - 6))}px`
    bar.style.top = `${top}px`
  }

  function selectedRange(): Range | undefined {
    const selection = getSelection()
    if (!selection || selection.isCollapsed || !`${selection}`.trim()) return undefined
    const range = selection.getRangeAt(0)
    const { commonAncestorContainer: within } = range
    // The common container is often a text node, which has no `closest`, so its parent is asked.
    const element = within instanceof Element ? within : within.parentElement
    return element?.closest('.textLayer, .pdf-pages') ? range : undefined
  }

  document.addEventListener('selectionchange', () => {
    clearTimeout(timer)
    // Each change starts the wait again, so the bar comes once the selection rests; on a phone it
    // waits longer.
    if (!isDown) timer = window.setTimeout(show, isPhone() ? 450 : 50)
  })
  area.addEventListener('pointerdown', () => {
    isDown = true
    hide()
  })
  for (const event of ['pointerup', 'pointercancel'])
    addEventListener(event, () => {
      // The delay lets `isDown` turn false first, otherwise `show` would return at once. Listening
      // on the window also catches a release outside the area.
      if (isDown) setTimeout(show, 10)
      isDown = false
    })
  // The bar is placed by window coordinates and would not move along with the text.
  area.addEventListener('scroll', hide, { passive: true })
  return { actions, hide }
}

async function copySelection(): Promise<void> {
  const text = `${getSelection() ?? ''}`
  try {
    await navigator.clipboard.writeText(text)
    toast(_t('Nusxa olindi'))
  } catch {
    document.execCommand('copy') // Where the page may not use the clipboard by itself.
  }
}
