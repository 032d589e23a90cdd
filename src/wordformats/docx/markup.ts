// The XML of Word files as text, in the customary prefixes.
import { XML_DECLARATION } from '../../office/xml-text'

const NAMESPACES = {
  w: 'http://schemas.openxmlformats.org/wordprocessingml/2006/main',
  r: 'http://schemas.openxmlformats.org/officeDocument/2006/relationships',
  a: 'http://schemas.openxmlformats.org/drawingml/2006/main',
  wp: 'http://schemas.openxmlformats.org/drawingml/2006/wordprocessingDrawing',
  pic: 'http://schemas.openxmlformats.org/drawingml/2006/picture',
  mc: 'http://schemas.openxmlformats.org/markup-compatibility/2006',
  v: 'urn:schemas-microsoft-com:vml',
  w14: 'http://schemas.microsoft.com/office/word/2010/wordml',
  w15: 'http://schemas.microsoft.com/office/word/2012/wordml',
  wp14: 'http://schemas.microsoft.com/office/word/2010/wordprocessingDrawing',
  wps: 'http://schemas.microsoft.com/office/word/2010/wordprocessingShape',
} as const

export type Prefix = keyof typeof NAMESPACES

/** Those that parts with text declare: what goes back to them from another file may need any. */
export const TEXT_PREFIXES: readonly Prefix[] = ['w', 'mc', 'w14', 'w15', 'wp14', 'r', 'wp', 'a', 'pic']

/** A part with its root element. Prefixes of later versions of Word may be skipped by older programs. */
export function part(root: string, content: string, prefixes: readonly Prefix[]): string {
  const declared = prefixes.map(prefix => ` xmlns:${prefix}="${NAMESPACES[prefix]}"`).join('')
  const later = prefixes.filter(prefix => /^wp?1/.test(prefix)).join(' ')
  const ignorable = later && ` mc:Ignorable="${later}"`
  return `${XML_DECLARATION}<${root}${declared}${ignorable}>${content}</${root}>`
}

/** In a namespace that the written parts declare: older programs take elements of others for damage. */
export const isCustomary = ({ prefix, namespaceURI }: Element): boolean =>
  Object.entries(NAMESPACES).some(([name, address]) => name === prefix && address === namespaceURI)

/** An element of another file as text, for a part that declares the customary prefixes. */
export function xmlOf(element: Element): string {
  const copy = element.cloneNode(true) as Element
  // Details of later versions, which older programs take for damage
  for (const inner of [copy, ...copy.getElementsByTagName('*')])
    for (const { name } of [...inner.attributes])
      if (/^wp?1\d:(anchorId|editId|\w*[rR]sid\w*|\w*Id)$/.test(name)) inner.removeAttribute(name)
  return new XMLSerializer()
    .serializeToString(copy)
    .replace(/ xmlns:(w|r|a|wp|pic|mc|w14|w15|wp14)="([^"]*)"/g, (declaration, prefix: Prefix, address) =>
      NAMESPACES[prefix] === address ? '' : declaration,
    )
}

/** An element that only carries a value. */
export const v = (name: string, value: string | number): string => `<w:${name} w:val="${value}"/>`

/** Links are underlined and have this colour, unless they say otherwise. */
export const LINK_COLOR = '#0563c1'

/** The document's HTML counts single spacing as 1.15. */
export const SINGLE_LINE = 1.15

/** Left indent of a level of multilevel lists and the room for its number, in twips, as the page has them by itself. */
export const multilevelIndent = (level: number): readonly [left: number, hanging: number] => [
  425 + 500 * level,
  425 + 140 * Math.min(level, 4),
]
