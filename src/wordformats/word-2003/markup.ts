// The markup of Word 2003 in the words of today's files. Most of it is the same; what differs is rewritten here,
// and what only served older programs is left out.
import { xmlText } from '../../office/xml-text'
import type { Story } from './story'

const WORD = 'http://schemas.microsoft.com/office/word/2003/wordml'
const ANNOTATIONS = 'http://schemas.microsoft.com/aml/2001/core'
const VML = 'urn:schemas-microsoft-com:vml'

export const isWord = (element: Element, name?: string): boolean =>
  element.namespaceURI === WORD && (name === undefined || element.localName === name)

/** An attribute of Word's own. */
export const own = (element: Element | undefined, name: string): string | undefined =>
  element?.getAttributeNS(WORD, name) ?? undefined

export const children = (element: Element | undefined, name: string): Element[] =>
  [...(element?.children ?? [])].filter(child => isWord(child, name))

/** Names that are written otherwise today. */
const NAMES = new Map([
  ['vmerge', 'vMerge'],
  ['hmerge', 'hMerge'],
  ['soft-hyphen', 'softHyphen'],
  ['fareast', 'eastAsia'],
])
/** Names of several words were written with hyphens. */
const nameOf = (name: string): string =>
  NAMES.get(name) ?? name.replace(/-(\w)/g, (_, letter: string) => letter.toUpperCase())

/** The elements of a story, one after another. */
export const write = (story: Story, nodes: Iterable<Node>): string => {
  let xml = ''
  for (const node of nodes) {
    if (node instanceof Element) xml += element(story, node)
    else if (node.nodeType === Node.TEXT_NODE) xml += xmlText(node.nodeValue ?? '')
  }
  return xml
}

function element(story: Story, source: Element): string {
  const { namespaceURI, localName } = source
  if (namespaceURI === ANNOTATIONS) return annotation(story, source)
  if (namespaceURI === VML) return drawn(story, source)
  // Wrappers of sections and of what other programs added: only their content counts.
  if (namespaceURI !== WORD) return write(story, source.children)
  return (SPECIAL.get(localName) ?? plain)(story, source)
}

/** An element that is the same today, but for its name. */
function plain(story: Story, source: Element): string {
  const { localName, childNodes } = source
  const content = write(story, TEXTS.has(localName) ? childNodes : source.children)
  return `<w:${nameOf(localName)}${attributes(source)}>${content}</w:${nameOf(localName)}>`
}

/** Elsewhere text between elements is only indentation. */
const TEXTS = new Set(['t', 'delText', 'instrText', 'delInstrText'])

function attributes(source: Element): string {
  let text = TEXTS.has(source.localName) ? ' xml:space="preserve"' : ''
  for (const { namespaceURI, localName, value } of source.attributes) {
    if (namespaceURI !== WORD) continue
    // Styles of lists have another name today, and no program takes a file that still has the old one.
    const isList = source.localName === 'style' && localName === 'type' && value === 'list'
    text += ` w:${nameOf(localName)}="${isList ? 'numbering' : xmlText(value)}"`
  }
  return text
}

type Special = (story: Story, source: Element) => string
const nothing: Special = () => ''

const SPECIAL = new Map<string, Special>(
  Object.entries<Special>({
    binData: nothing,
    docOleData: nothing,
    hdr: nothing,
    ftr: nothing,
    listPr(_, source) {
      const [level] = children(source, 'ilvl')
      const [list] = children(source, 'ilfo')
      const id = own(list, 'val')
      return id === undefined
        ? ''
        : `<w:numPr><w:ilvl w:val="${xmlText(own(level, 'val') ?? '0')}"/><w:numId w:val="${xmlText(id)}"/></w:numPr>`
    },
    hlink(story, source) {
      const [address, place] = [own(source, 'dest'), own(source, 'bookmark')]
      const id = address ? ` r:id="${story.relate('hyperlink', address, true)}"` : ''
      const anchor = place ? ` w:anchor="${xmlText(place)}"` : ''
      return `<w:hyperlink${id}${anchor}>${write(story, source.children)}</w:hyperlink>`
    },
    r(story, source) {
      // Some programs put the runs of a link into another run, where nobody looks for text.
      const runs = children(source, 'r')
      return runs.length > 0 ? write(story, runs) : plain(story, source)
    },
    footnote: (story, source) => story.note('footnote', source),
    endnote: (story, source) => story.note('endnote', source),
    sectPr: (story, source) =>
      `<w:sectPr>${story.headers(source)}${write(story, source.children)}</w:sectPr>`,
  }),
)

const KINDS = new Map([
  ['Word.Insertion', 'ins'],
  ['Word.Deletion', 'del'],
])

/** Changes keep who and when; what other marks hold stands in the text. */
function annotation(story: Story, source: Element): string {
  const value = (name: string) => source.getAttributeNS(ANNOTATIONS, name) ?? ''
  const type = own(source, 'type') ?? ''
  if (type === 'Word.Bookmark.Start')
    return `<w:bookmarkStart w:id="${xmlText(value('id'))}" w:name="${xmlText(own(source, 'name') ?? '')}"/>`
  if (type === 'Word.Comment' || type === 'Word.Formatting') return ''
  const kind = KINDS.get(type)
  const content = write(story, source.children)
  // In the properties of a paragraph the mark only says that the paragraph's end was changed.
  if (!kind || !content) return content
  const marks = ` w:id="${xmlText(value('id'))}" w:author="${xmlText(value('author'))}" w:date="${xmlText(value('createdate'))}"`
  return `<w:${kind}${marks}>${content}</w:${kind}>`
}

/** Shapes, for the pictures and text boxes in them. */
function drawn(story: Story, source: Element): string {
  const { localName } = source
  const style = source.getAttribute('style')
  const picture = localName === 'imagedata' ? story.picture(source.getAttribute('src') ?? '') : undefined
  const marks = (style ? ` style="${xmlText(style)}"` : '') + (picture ? ` r:id="${picture}"` : '')
  return `<v:${localName}${marks}>${write(story, source.children)}</v:${localName}>`
}
