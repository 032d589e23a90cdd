// Tables wider than their paper are drawn smaller on it, with all that stands in them. How much smaller is the page's own matter:
// it is no part of the text, and the table stays as wide as it is. The flowing text of a phone has room of its own, and so a size of
// its own for them.
import { $$ } from '../../shell/base/dom'

type Place = 'paper' | 'flowing'

const FIT: Readonly<Record<Place, string>> = { paper: '--fit', flowing: '--flowing' }
export const NARROWED = `table[style*="${FIT.paper}"]`
export const NARROWED_FLOWING = `table[style*="${FIT.flowing}"]`

/** A phone shows the text in lines of its own. */
export const isFlowing = (): boolean => document.documentElement.classList.contains('m-reflow')

/** How large the table around an element is drawn, 1 being its true size. */
export function fitAround(element: Element, place: Place = isFlowing() ? 'flowing' : 'paper'): number {
  const table = element.closest<HTMLElement>(place === 'paper' ? NARROWED : NARROWED_FLOWING)
  return Number(table?.style.getPropertyValue(FIT[place])) || 1
}

/** Draws a table smaller, or as large as it is. */
export function drawAt(table: HTMLElement, fit: number, place: Place = 'paper'): void {
  if (fit < 1) table.style.setProperty(FIT[place], `${fit}`)
  else table.style.removeProperty(FIT[place])
  if (!table.getAttribute('style')) table.removeAttribute('style')
}

/** For whoever measures tables as they are. */
export function atTrueSize<Result>(root: Element, work: () => Result): Result {
  const tables = $$(NARROWED, root).map(table => [table, fitAround(table, 'paper')] as const)
  for (const [table] of tables) drawAt(table, 1)
  try {
    return work()
  } finally {
    for (const [table, fit] of tables) drawAt(table, fit)
  }
}
