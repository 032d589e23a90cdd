// Links to other pages of the suite save the work before they lead away.

/** What stays with the browser: places in the page, the outside world, files made in the page. */
const foreign = /^(#|https?:|mailto:|blob:|data:|javascript:|$)/i

function appAddress(event: MouseEvent): string | null {
  if (event.defaultPrevented || event.ctrlKey || event.metaKey || event.shiftKey) return null
  const link = event.target instanceof Element ? event.target.closest('a') : null
  const address = link?.getAttribute('href')?.trim()
  if (!link || address === undefined || foreign.test(address)) return null
  if (link.hasAttribute('download') || (link.target && link.target !== '_self')) return null
  // Links in the document belong to the editor.
  return link.isContentEditable ? null : address
}

export function startAppLinks(navigate: (address: string) => unknown): void {
  document.addEventListener(
    'click',
    event => {
      const address = appAddress(event)
      if (!address) return
      event.preventDefault()
      navigate(address)
    },
    true,
  )
}
