// Links: inserted, changed, removed and opened. Only harmless addresses come into a document.
import { openableHref, safeHref } from '../../shell/safe/links'
import { _t } from '../../shell/texts/translate'
import { $$, h } from '../../shell/ui/dom'
import { prompt } from '../../shell/ui/modal'
import { toast } from '../../shell/ui/toast'
import type { MenuPart } from '../../wordproc/context-menu'
import type { CommandTable } from '../../wordproc/editing/commands'
import type { Editor } from '../../wordproc/editing/editor'
import { anchorEl, exec, inEditor } from '../surface/primitives'
import { keepSelection } from '../selection/keep-selection'
import { insertContent } from '../input/insert-content'

/** Over a link, beside the entry for a new one. */
export const linkItems: MenuPart = (editor, { target }) => {
  const link = linkAround(editor, target)
  if (!link) return []
  return [
    { label: _t('Havolani ochish'), icon: 'link', action: () => openLink(editor, link) },
    { label: _t('Havolani tahrirlash'), icon: 'pen', action: () => void askAddress(editor, link) },
    { label: _t('Havolani olib tashlash'), icon: 'close', action: () => removeLink(editor, link) },
  ]
}

/** A click with Ctrl opens a link; without it the click places the caret. */
export function startLinks(editor: Editor): CommandTable {
  editor.root.addEventListener('click', event => {
    const link = event.target instanceof Element && linkAround(editor, event.target)
    if (!link || !(event.ctrlKey || event.metaKey)) return
    event.preventDefault()
    openLink(editor, link)
  })
  return { link: insertLink }
}

function linkAround(editor: Editor, element: Element | null): HTMLAnchorElement | null {
  const link = element?.closest<HTMLAnchorElement>('a[href]') ?? null
  return inEditor(editor, link) ? link : null
}

function insertLink(editor: Editor): Promise<void> {
  editor.restoreSel()
  return askAddress(editor, linkAround(editor, anchorEl(editor)))
}

const SCHEME = 'https://'
const FILE = /\.(?:html?|docx?|xlsx?|pptx?|pdf|txt|jpe?g|png)$/i

/** People type lex.uz and info@lex.uz; without a scheme both would be files beside the document. */
function wholeAddress(typed: string): string {
  if (/^[^\s@/:]+@[^\s@/:]+\.[a-z]{2,}$/i.test(typed)) return `mailto:${typed}`
  const isSite = /^(?:[\w-]+\.)+[a-z]{2,}(?=$|[/?#:])/i.test(typed) && !FILE.test(typed)
  return isSite ? SCHEME + typed : typed
}

async function askAddress(editor: Editor, link: HTMLAnchorElement | null): Promise<void> {
  const before = link?.getAttribute('href') ?? SCHEME
  const typed = await prompt(_t('Havola qoʻshish'), _t('Manzil (URL)'), before)
  const href = safeHref(wholeAddress(typed?.trim() ?? ''))
  if (!href || href === SCHEME) return
  if (link) {
    editor.restoreSel()
    editor.checkpoint()
    link.setAttribute('href', href)
    editor.changed()
  } else if (editor.lastRange?.collapsed === false) {
    exec(editor, 'createLink', href)
  } else {
    // The space behind it leads out of the link.
    insertContent(editor, `${h('a', { href }, href).outerHTML}&nbsp;`)
  }
}

function removeLink(editor: Editor, link: HTMLAnchorElement): void {
  editor.checkpoint()
  keepSelection(editor, () => link.replaceWith(...link.childNodes))
  editor.changed()
}

export function openLink(editor: Editor, link: HTMLAnchorElement): void {
  const href = link.getAttribute('href') ?? ''
  if (href.startsWith('#')) {
    bookmark(editor, href.slice(1))?.scrollIntoView({ block: 'center' })
    return
  }
  const address = openableHref(href)
  if (address) open(address, '_blank', 'noopener')
  else toast(_t('Bu havolani ochib boʻlmaydi'))
}

function bookmark(editor: Editor, encoded: string): Element | undefined {
  let name = ''
  try {
    name = decodeURIComponent(encoded)
  } catch {
    // A lone percent sign encodes nothing, so the link leads nowhere.
    return undefined
  }
  return $$('[id],a[name],[data-bm]', editor.root).find(
    element => element.id === name || element.getAttribute('name') === name || element.dataset.bm === name,
  )
}
