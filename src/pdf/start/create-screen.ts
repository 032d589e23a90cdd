// Builds the PDF screen: the area that scrolls the pages, and the record of what is open.

import { h } from '../../shell/base/dom'
import { isPhone } from '../../shell/input/phone-layout'
import type { PdfEvents, PdfScreen } from '../screen/screen'
import { createView } from '../view/create-view'
import { linkService } from '../view/layers/links'

type Listeners = { [E in keyof PdfEvents]?: ((...details: PdfEvents[E]) => unknown)[] }

/** What takes longer is said to take a while, in ms. */
const PATIENCE = 300

export function createScreen(stage: HTMLElement): PdfScreen {
  const listeners: Listeners = {}
  const area = h('div', { class: 'pdf-area', id: 'area', tabindex: 0 })
  stage.append(area)

  const emit: PdfScreen['emit'] = (event, ...details) => {
    for (const listener of listeners[event] ?? [])
      try {
        listener(...details)
      } catch (error) {
        console.error(error) // A fault of one feature leaves the others working.
      }
  }

  let last: Promise<unknown> = Promise.resolve()

  const screen: PdfScreen = {
    area,
    view: createView({
      area,
      isPhone,
      links: (file, view) =>
        linkService(file, view, { Print: () => screen.hooks.print?.(), Find: () => screen.hooks.find?.() }),
      layout: () => emit('layout'),
      page: () => emit('page'),
      drawn: page => emit('drawn', page),
      dropped: page => emit('dropped', page),
    }),
    record: undefined,
    file: undefined,
    protection: null,
    savedPassword: undefined,
    unsaved: { changed: false, typed: false, marks: [], steps: [], undone: [] },
    hooks: {},
    inTurn(work) {
      const turn = last.then(() => {
        const timer = setTimeout(emit, PATIENCE, 'busy', true)
        return work().finally(() => {
          clearTimeout(timer)
          emit('busy', false)
        })
      })
      last = turn.catch(() => undefined) // Whoever began it hears of the fault.
      return turn
    },
    on(event, listener) {
      const known: unknown[] = (listeners[event] ??= [])
      known.push(listener)
    },
    emit,
  }

  // Also when a panel beside the pages opens or closes.
  let wait = 0
  new ResizeObserver(() => {
    clearTimeout(wait)
    wait = window.setTimeout(() => {
      // A phone's keyboard takes half the window: the field that it came for must stay as it is.
      if (!document.activeElement?.closest('.pdf-page')) screen.view.fit()
    }, 150)
  }).observe(area)
  return screen
}
