// Headers and footers for the browser's own printing, which knows no sheets: texts in the margins of a page
// rule, with counters for the numbers. Used where a shell prints the page without telling it before.

import { sanitizeHtml } from '../../richtext/foreign/sanitize'
import { h } from '../../shell/base/dom'
import { fontStack } from '../../shell/ui/fonts'
import type { Editor } from '../editing/editor'
import { fragment } from './fragments'

type Edge = 'top' | 'bottom'
type Place = 'left' | 'center' | 'right'

const PLACES: readonly Place[] = ['left', 'center', 'right']
const LINE_END = '"\\A"'

export function marginBoxRules(editor: Editor): string {
  const { hf, font, fontSize } = editor.settings
  const look = `font: ${fontSize > 11 ? 10 : 9}pt ${fontStack(font) || 'serif'}; white-space: pre-wrap; color: #000;`
  const boxes = (html: string | undefined, edge: Edge) =>
    [...contents(html ?? '')]
      .map(([place, content]) => {
        const align = edge === 'top' ? 'bottom' : 'top'
        return `@${edge}-${place} { content: ${content}; ${look} vertical-align: ${align} }`
      })
      .join(' ')
  const page = (selector: string, header: string | undefined, footer: string | undefined) =>
    `@page ${selector} { ${boxes(header, 'top')} ${boxes(footer, 'bottom')} }`
  const others = page('', fragment(editor.settings, 'header'), fragment(editor.settings, 'footer'))
  if (!hf?.diffFirst) return `@media print { ${others} }`
  const empty = ['top', 'bottom'].flatMap(edge => PLACES.map(place => `@${edge}-${place} { content: none }`))
  return `@media print { ${others} @page :first { ${empty.join(' ')} } ${page(':first', hf.firstHeader, hf.firstFooter)} }`
}

/** What stands in each box. Tabs part a paragraph into what stands left, in the middle and right. */
function contents(html: string): Map<Place, string> {
  const found = new Map<Place, string>()
  for (const block of h('template', { html: sanitizeHtml(html) }).content.children) {
    const segments = segmentsOf(block)
    segments.forEach((segment, index) => {
      const place = segments.length > 1 ? placeOf(index, segments.length) : alignmentOf(block)
      const content = contentOf(segment)
      if (!content) return
      const before = found.get(place)
      found.set(place, before ? `${before} ${LINE_END} ${content}` : content)
    })
  }
  return found
}

/** At most three: behind the second tab all goes on in one line. */
function segmentsOf(block: Element): Node[][] {
  const segments: Node[][] = [[]]
  for (const node of block.childNodes)
    if (!(node instanceof Element && node.matches('.tab'))) segments.at(-1)?.push(node)
    else if (segments.length < 3) segments.push([])
  return segments
}

const placeOf = (index: number, count: number): Place =>
  index === 0 ? 'left' : index === 1 && count > 2 ? 'center' : 'right'

function alignmentOf(block: Element): Place {
  const align = block instanceof HTMLElement ? block.style.textAlign : ''
  return align === 'center' || align === 'right' ? align : 'left'
}

function contentOf(nodes: readonly Node[]): string {
  const parts: string[] = []
  let text = ''
  const close = () => {
    if (text) parts.push(cssString(text))
    text = ''
  }
  const walk = (node: Node) => {
    if (node instanceof Text) text += node.data.replace(/\s+/g, ' ')
    else if (node instanceof HTMLBRElement) text += '\n'
    else if (node instanceof HTMLElement && node.matches('.fld')) {
      close()
      parts.push(node.dataset.f === 'NUMPAGES' ? 'counter(pages)' : 'counter(page)')
    } else node.childNodes.forEach(walk)
  }
  nodes.forEach(walk)
  close()
  return parts.join(' ')
}

/** Only letters, digits and spaces stand as they are: nothing of a text can end the string. */
const cssString = (text: string): string =>
  `"${text.replace(/[^\p{L}\p{N} ]/gu, sign => `\\${(sign.codePointAt(0) ?? 0).toString(16)} `)}"`
