// Links: inserted, changed, removed and opened. Only harmless addresses come into a document.

import { $$, h } from '../../shell/base/dom'
import { COMMON } from '../../shell/frame/common-commands'
import { openableHref, safeHref } from '../../shell/safe/links'
import { _t } from '../../shell/texts/translate'
import type { MenuItem } from '../../shell/ui/menu'
import { prompt } from '../../shell/ui/modal'
import { toast } from '../../shell/ui/toast'
import { exec } from '../format/letters'
import { insertContent } from '../input/insert-content'
import { isMark } from '../model/file-marks'
import { keepSelection } from '../selection/keep-selection'
import { anchorEl, inEditor } from '../surface/primitives'
import type { TextCommands, TextSurface } from '../surface/text-surface'

/** Over a link, beside the entry for a new one. */
export const linkItems = (surface: TextSurface, { target }: { target: Element }): readonly MenuItem[] => {
  const link = linkAround(surface, target)
  if (!link) return []
  return [
    { label: _t('Havolani ochish'), icon: 'link', action: () => openLink(surface, link) },
    { label: _t('Havolani tahrirlash'), icon: 'pen', action: () => void askAddress(surface, link) },
    { label: _t('Havolani olib tashlash'), icon: 'close', action: () => removeLink(surface, link) },
  ]
}

/** A click with Ctrl opens a link; without it the click places the caret. */
export function startLinks(surface: TextSurface): TextCommands {
  surface.root.addEventListener(
    'click',
    event => {
      const link = event.target instanceof Element && linkAround(surface, event.target)
      // The metaKey check lets the Command key on a Mac do the same as Ctrl. A plain click returns
      // before preventDefault, so the browser still places the caret.
      if (!link || !(event.ctrlKey || event.metaKey)) return
      event.preventDefault()
      openLink(surface, link)
    },
    { signal: surface.signal },
  )
  return {
    link: { ...COMMON.link, alsoKeys: ['Ctrl+Shift+K'], run: insertLink },
  }
}

/**
 * An anchor without href, such as a named place that links lead to, doesn't count as a link here.
 */
function linkAround(surface: TextSurface, element: Element | null): HTMLAnchorElement | null {
  const link = element?.closest<HTMLAnchorElement>('a[href]') ?? null
  return inEditor(surface, link) ? link : null
}

function insertLink(surface: TextSurface): Promise<void> {
  // The selection comes back first, since the caret's place decides whether an existing link is
  // changed or a new one is made.
  surface.restoreSel()
  return askAddress(surface, linkAround(surface, anchorEl(surface)))
}

const SCHEME = 'https://'
/**
 * File names have the same form as site names: report.pdf would pass as a site with the ending
 * "pdf". These endings keep it a relative address.
 */
const FILE = /\.(?:html?|docx?|xlsx?|pptx?|pdf|txt|jpe?g|png)$/i

/** People type lex.uz and info@lex.uz; without a scheme both would be files beside the document. */
function wholeAddress(typed: string): string {
  if (/^[^\s@/:]+@[^\s@/:]+\.[a-z]{2,}$/i.test(typed)) return `mailto:${typed}`
  const isSite = /^(?:[\w-]+\.)+[a-z]{2,}(?=$|[/?#:])/i.test(typed) && !FILE.test(typed)
  return isSite ? SCHEME + typed : typed
}

async function askAddress(surface: TextSurface, link: HTMLAnchorElement | null): Promise<void> {
  const before = link?.getAttribute('href') ?? SCHEME
  const typed = await prompt(_t('Havola qoʻshish'), _t('Manzil (URL)'), before)
  const href = safeHref(wholeAddress(typed?.trim() ?? ''))
  // For a new link the field opens with the bare scheme. If it comes back like that, no address
  // was given and the document stays untouched.
  if (!href || href === SCHEME) return
  if (link) {
    // The checkpoint has to come before the attribute changes, or undo would have no state with
    // the old address.
    surface.restoreSel()
    surface.checkpoint()
    link.setAttribute('href', href)
    surface.changed()
  } else if (surface.lastRange?.collapsed === false) {
    // Selected text becomes the link's text; with a mere caret the address itself is inserted as
    // the text.
    exec(surface, 'createLink', href)
  } else {
    // The space behind it leads out of the link.
    insertContent(surface, `${h('a', { href }, href).outerHTML}&nbsp;`)
  }
}

function removeLink(surface: TextSurface, link: HTMLAnchorElement): void {
  surface.checkpoint()
  // The link's child nodes take its place, so formats inside it survive.
  keepSelection(surface, () => link.replaceWith(...link.childNodes))
  surface.changed()
}

export function openLink(surface: TextSurface, link: HTMLAnchorElement): void {
  const href = link.getAttribute('href') ?? ''
  // An address within the document scrolls there and opens no window. If nothing bears that name,
  // nothing happens.
  if (href.startsWith('#')) {
    bookmark(surface, href.slice(1))?.scrollIntoView({ block: 'center' })
    return
  }
  // The address is checked again on opening, because a link in the document needn't have come
  // through the prompt.
  const address = openableHref(href)
  if (address) open(address, '_blank', 'noopener')
  else toast(_t('Bu havolani ochib boʻlmaydi'))
}

function bookmark(surface: TextSurface, encoded: string): Element | undefined {
  let name = ''
  try {
    name = decodeURIComponent(encoded)
  } catch {
    // A lone percent sign encodes nothing, so the link leads nowhere.
    return undefined
  }
  // Names are compared in decoded form, so #part%201 finds the id "part 1". A mark holds its name
  // in its value with the # in front.
  return $$('[id],a[name],[data-bm],data', surface.root).find(
    element =>
      [element.id, element.getAttribute('name'), element.dataset.bm].includes(name) ||
      (isMark(element) && element.value === `#${name}`),
  )
}
