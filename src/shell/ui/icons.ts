// Named line icons for markup (`data-icon`) and code. The drawings stand in their own file.

import { $$ } from '../base/dom'
import { drawings } from './icon-drawings'

export function svgIcon(inner: string, extraClass = ''): string {
  const classes = extraClass ? `ico ${extraClass}` : 'ico'
  return `<svg class="${classes}" viewBox="0 0 24 24" fill="none" stroke="currentColor" stroke-linecap="round" stroke-linejoin="round" aria-hidden="true">${inner}</svg>`
}

/** The named icon; an unknown name gives an empty frame. Markup made by `svgIcon` stays as it is. */
export function icon(name: string, extraClass = ''): string {
  if (name.startsWith('<')) return name
  return svgIcon(Object.hasOwn(drawings, name) ? (drawings[name] ?? '') : '', extraClass)
}

/**
 * Brings the inner markup of a screen's own icon to the rules of the kit: line widths and ends come from the
 * style sheet, and what is filled gets no outline.
 */
export function normalizeIcon(markup: string): string {
  return markup
    .replace(/\s+stroke-(?:width|linecap|linejoin)=(?:"[^"]*"|'[^']*')/g, '')
    .replace(/<(path|rect|circle|ellipse|polygon)\b([^>]*)/g, (whole, tag: string, attributes: string) =>
      /\sfill=(?!["']?none)/.test(attributes) && !/\sstroke=/.test(attributes)
        ? `<${tag} stroke="none"${attributes}`
        : whole,
    )
    .replace(/<text\b/g, '<text stroke="none"')
}

export const iconNames = (): string[] => Object.keys(drawings)

/** Puts the named icons into static markup. It may run any number of times. */
export function hydrateIcons(root: ParentNode = document): void {
  for (const element of $$('[data-icon]:not([data-hydrated])', root)) {
    element.dataset.hydrated = '1'
    element.insertAdjacentHTML('afterbegin', icon(element.dataset.icon ?? ''))
    if (element.hasAttribute('data-caret')) element.insertAdjacentHTML('beforeend', icon('caret', 'caret'))
  }
}
