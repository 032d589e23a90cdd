// Links to other pages of the suite save the work before they lead away. Links of a document that is only looked at, in
// a read-only window or in the history, open beside the suite and never in its place.
import { openableHref } from '../../../shell/safe/links'

/** What stays with the browser: places in the page, the outside world, files made in the page. */
const foreign = /^(#|https?:|mailto:|blob:|data:|javascript:|$)/i

const DOCUMENT = '[contenteditable], .version-preview'

/** The document around a link. Parts of it may be closed to the caret, while the whole can be edited. */
function documentAround(link: Element): HTMLElement | null {
  let found: HTMLElement | null = null
  for (
    let at = link.closest<HTMLElement>(DOCUMENT);
    at;
    at = at.parentElement?.closest<HTMLElement>(DOCUMENT) ?? null
  )
    found = at
  return found
}

function appAddress(event: MouseEvent, link: HTMLAnchorElement): string | null {
  if (event.defaultPrevented || event.ctrlKey || event.metaKey || event.shiftKey) return null
  const address = link.getAttribute('href')?.trim() ?? ''
  if (foreign.test(address) || link.hasAttribute('download')) return null
  return !link.target || link.target === '_self' ? address : null
}

export function startAppLinks(navigate: (address: string) => unknown): void {
  document.addEventListener(
    'click',
    event => {
      const link = event.target instanceof Element ? event.target.closest('a') : null
      if (!link) return
      const document = documentAround(link)
      // Its editor answers for it.
      if (document?.isContentEditable) return
      if (document) {
        event.preventDefault()
        const address = openableHref(link.getAttribute('href'))
        if (address) open(address, '_blank', 'noopener')
        return
      }
      const address = appAddress(event, link)
      if (!address) return
      event.preventDefault()
      navigate(address)
    },
    true,
  )
}
