// The panels of the ribbon are built when they are first seen: on a phone none is, elsewhere one at a time. Whoever works
// with a control of the ribbon says so by `withControl`, or asks for it by `ribbonControl`.

import { $ } from '../base/dom'

interface Start {
  selector: string
  start(control: HTMLElement): void
}

let unbuilt = new Map<Element, () => readonly HTMLElement[]>()
let starts: Start[] = []
let tellBuilt = () => {}

/** Keeps the content of the panels of a new ribbon until they are built. */
export function keepUnbuilt(panels: ReadonlyMap<Element, () => readonly HTMLElement[]>): void {
  unbuilt = new Map(panels)
  starts = []
  tellBuilt = () => {}
}

/** `built` shows in the controls of a panel that was just built what holds for the document. */
export function onLatePanel(built: () => void): void {
  tellBuilt = built
}

export function buildPanel(panel: Element | null): void {
  const content = panel && unbuilt.get(panel)
  if (!content) return
  unbuilt.delete(panel)
  panel.append(...content())
  const found = starts.flatMap(one => {
    const control = $(one.selector, panel)
    return control ? [{ one, control }] : []
  })
  starts = starts.filter(one => !found.some(part => part.one === one))
  for (const { one, control } of found) one.start(control)
  tellBuilt()
}

/** Starts what lives in a control of the ribbon: now, or when its panel is built. */
export function withControl<E extends HTMLElement>(selector: string, start: (control: E) => void): void {
  const control = $<E>(selector)
  if (control) start(control)
  else starts.push({ selector, start: start as Start['start'] })
}

/** A control of the ribbon for whoever needs it now; its panel is built if it wasn't yet. */
export function ribbonControl<E extends HTMLElement>(selector: string): E | null {
  for (const panel of [...unbuilt.keys()]) {
    if ($(selector)) break
    buildPanel(panel)
  }
  return $<E>(selector)
}
