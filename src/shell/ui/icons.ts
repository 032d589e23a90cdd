// Named line icons for markup (`data-icon`) and code. The drawings stand in their own file.

import { $$ } from './dom'
import { drawings } from './icon-drawings'

export function svgIcon(inner: string, extraClass = ''): string {
  const classes = extraClass ? `ico ${extraClass}` : 'ico'
  return `<svg class="${classes}" viewBox="0 0 24 24" fill="none" stroke="currentColor" stroke-linecap="round" stroke-linejoin="round" aria-hidden="true">${inner}</svg>`
}

/** The named icon; an unknown name gives an empty frame. */
export function icon(name: string, extraClass = ''): string {
  return svgIcon(Object.hasOwn(drawings, name) ? (drawings[name] ?? '') : '', extraClass)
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
