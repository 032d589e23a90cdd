// What the later part of a cut element needs to go on where the sheet before stopped: numbers of lists and
// notes, no second bullet, no first-line indent.
import type { Cut } from './cut-copy'

/** Marks the copy of an element whose beginning stands on an earlier sheet. */
export function continuePart(copy: HTMLElement, source: Element, from: Cut): void {
  copy.classList.add('pr-cont')
  const begin = from.get(source)?.begin ?? 0
  const before = (selector: string) =>
    Array.from(source.childNodes)
      .slice(0, begin)
      .filter(child => child instanceof Element && child.matches(selector)).length
  if (source instanceof HTMLOListElement && copy instanceof HTMLOListElement) {
    const items = before('li')
    if (source.classList.contains('ml')) {
      const start = /ml\s+(-?\d+)/.exec(source.style.counterReset)?.[1] ?? 0
      copy.style.counterReset = `ml ${Number(start) + items}`
    } else copy.start = source.start + items
  } else if (source.classList.contains('notes')) {
    const bodies = before(':is(.fn-body,.en-body):not([data-mark])')
    copy.style.counterReset = `fnb ${bodies} enb ${bodies}`
  }
}
