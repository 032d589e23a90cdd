// Links in a text that is being typed: spans that know their address.
import { stretchesOf } from '../../../richtext/format/stretches'
import { insertContent } from '../../../richtext/input/insert-content'
import { keepSelection } from '../../../richtext/selection/keep-selection'
import type { TextSurface } from '../../../richtext/surface/text-surface'
import { h } from '../../../shell/base/dom'

const touched = ({ root, lastRange }: TextSurface): HTMLElement[] =>
  [...root.querySelectorAll<HTMLElement>('.lnk')].filter(link => lastRange?.intersectsNode(link))

/** The address of the link at the start of the selection. */
export function linkAt({ root, lastRange }: TextSurface): string | undefined {
  const node = lastRange?.startContainer
  const link = (node instanceof Element ? node : node?.parentElement)?.closest<HTMLElement>('.lnk')
  return link && root.contains(link) ? link.dataset.href : undefined
}

/**
 * Links the selected text, or takes its links away. At a bare caret the link there changes, or a new one comes with these
 * words.
 */
export function linkText(surface: TextSurface, address: string, words: string): void {
  surface.restoreSel()
  surface.checkpoint()
  const links = touched(surface)
  const bare = surface.lastRange?.collapsed !== false
  if (address && bare) {
    const [link] = links
    if (link) link.dataset.href = address
    // The space behind it leads out of the link.
    else insertContent(surface, `${linkNode(address, words).outerHTML}&nbsp;`)
  } else {
    keepSelection(surface, () => {
      for (const link of links) link.replaceWith(...link.childNodes)
    })
    if (address) wrapSelected(surface, address)
  }
  surface.changed()
}

function wrapSelected(surface: TextSurface, address: string): void {
  const { root, lastRange } = surface
  if (!lastRange) return
  const wrapped = stretchesOf(root, lastRange).flatMap(({ nodes }) => {
    const [first] = nodes
    if (!first || !nodes.some(node => node.textContent)) return []
    const link = linkNode(address)
    first.before(link)
    link.append(...nodes)
    return [link]
  })
  const [start, end] = [wrapped[0], wrapped.at(-1)]
  if (start && end) getSelection()?.setBaseAndExtent(start, 0, end, end.childNodes.length)
}

const linkNode = (address: string, text?: string): HTMLElement =>
  h('span', { class: 'lnk', 'data-href': address }, text)
