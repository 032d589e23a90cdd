// Tables wider than their paper are drawn smaller on it, with all that stands in them. How much smaller is the page's own matter:
// it is no part of the text, and the table stays as wide as it is.
import { $$ } from '../../shell/base/dom'

const FIT = '--fit'
export const NARROWED = `table[style*="${FIT}"]`

/** How large the table around an element is drawn, 1 being its true size. */
export const fitAround = (element: Element): number =>
  Number(element.closest<HTMLElement>(NARROWED)?.style.getPropertyValue(FIT)) || 1

/** Draws a table smaller, or as large as it is. */
export function drawAt(table: HTMLElement, fit: number): void {
  if (fit < 1) table.style.setProperty(FIT, `${fit}`)
  else table.style.removeProperty(FIT)
  if (!table.getAttribute('style')) table.removeAttribute('style')
}

/** For whoever measures tables as they are. */
export function atTrueSize<Result>(root: Element, work: () => Result): Result {
  const tables = $$(NARROWED, root).map(table => [table, fitAround(table)] as const)
  for (const [table] of tables) drawAt(table, 1)
  try {
    return work()
  } finally {
    for (const [table, fit] of tables) drawAt(table, fit)
  }
}
