// XML that the suite has written itself a moment ago becomes a tree without a parser. Those of browsers take some
// microseconds for each element, and a long document has hundreds of thousands. Most of them look like one before, and so do
// whole sets of properties: they are copied, in a tenth of the time.

const ADDRESSES = [
  ['xml', 'http://www.w3.org/XML/1998/namespace'],
  ['xmlns', 'http://www.w3.org/2000/xmlns/'],
] as const

const ATTRIBUTE = / ([\w:.-]+)="([^"]*)"/g
const SIGNS = new Map([
  ['&amp;', '&'],
  ['&lt;', '<'],
  ['&gt;', '>'],
  ['&quot;', '"'],
])
const plain = (text: string): string =>
  text.includes('&') ? text.replace(/&\w+;/g, sign => SIGNS.get(sign) ?? sign) : text

/** Such as "<w:rPr>": what they hold is short and stands in many places. */
const SET = /<(\w+:\w+Pr)>/y

/** So many characters are a step. */
const PIECE = 200_000

const models = new WeakMap<Element, Element>()

/** For a set of properties that was copied: the first one, which says the same. */
export const modelOf = (set: Element): Element | undefined => models.get(set)

/**
 * The root of a text that passed `xmlText` wherever it isn't markup, and whose prefixes mean the same everywhere. Undefined
 * when its tags don't close each other.
 */
export function* treeOfWritten(text: string): Generator<void, Element | undefined> {
  const page = document.implementation.createDocument(null, null)
  const addresses = new Map<string, string>(ADDRESSES)
  const known = new Map<string, Element>()
  /** Where the elements around begin. */
  const begun: number[] = []
  let around: Node = page

  const addressOf = (name: string) => addresses.get(name.slice(0, Math.max(0, name.indexOf(':')))) ?? null
  function elementOf(tag: string): Element {
    const attributes = [...tag.matchAll(ATTRIBUTE)]
    for (const [, name = '', value = ''] of attributes)
      if (name.startsWith('xmlns:')) addresses.set(name.slice('xmlns:'.length), value)
    const name = /^<([^\s/>]+)/.exec(tag)?.[1] ?? ''
    const element = page.createElementNS(addressOf(name), name)
    for (const [, own = '', value = ''] of attributes)
      element.setAttributeNS(addressOf(own), own, plain(value))
    return element
  }

  let step = PIECE
  for (let at = text.indexOf('<', text.startsWith('<?') ? 1 : 0); at >= 0; ) {
    if (at > step) {
      step = at + PIECE
      yield
    }
    let end = text.indexOf('>', at) + 1
    if (text[at + 1] === '/') {
      if (text.slice(at + 2, end - 1) !== around.nodeName) return undefined
      const begin = begun.pop()
      if (around instanceof Element && around.localName.endsWith('Pr'))
        known.set(text.slice(begin, end), around)
      around = around.parentNode ?? page
    } else {
      SET.lastIndex = at
      const [, name] = SET.exec(text) ?? []
      const behind = name === undefined ? -1 : text.indexOf(`</${name}>`, end) + name.length + 3
      const set = name === undefined ? undefined : known.get(text.slice(at, behind))
      if (set) {
        const copy = set.cloneNode(true) as Element
        models.set(copy, set)
        around.appendChild(copy)
        end = behind
      } else {
        const tag = text.slice(at, end)
        const before = known.get(tag)
        const element = before ? (before.cloneNode(false) as Element) : elementOf(tag)
        if (!before) known.set(tag, element)
        around.appendChild(element)
        if (text[end - 2] !== '/') {
          around = element
          begun.push(at)
        }
      }
    }
    at = text.indexOf('<', end)
    if (at > end) around.appendChild(page.createTextNode(plain(text.slice(end, at))))
  }
  return around === page ? page.documentElement : undefined
}
