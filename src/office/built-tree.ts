// Elements of the browser, made without its parser. Parsers take some microseconds for each element, and a long document has
// hundreds of thousands. Most look like one before, and so do whole sets of properties: they are copied, in a fraction of
// the time.
import { type PlainElement, plainReader, type Tag } from './plain-tree'

const XML = 'http://www.w3.org/XML/1998/namespace'
const XMLNS = 'http://www.w3.org/2000/xmlns/'

/** Longer texts would stand in memory twice. */
const LONGEST = 16_000_000

/** So many elements are a step. */
const STEP = 3000

const models = new WeakMap<Element, Element>()

/** For a set of properties that was copied: the first one, which says the same. */
export const modelOf = (set: Element): Element | undefined => models.get(set)

/** The root of a text, as the browser's parser would give it; undefined for all that only the parser can judge. */
export function* builtTree(text: string): Generator<void, Element | undefined> {
  const root = text.length < LONGEST ? yield* plainReader()(text) : undefined
  return root && (yield* elementsOf(root))
}

function* elementsOf(root: PlainElement): Generator<void, Element | undefined> {
  const page = document.implementation.createDocument(null, null)
  const make = maker(page)
  const keyOf = keys()
  const sets = new Map<string, Element>()
  const addText = (text: string, to: Node) => {
    if (text) to.appendChild(page.createTextNode(text))
  }
  let around: Node = page
  let at = root
  for (let count = 1; ; count++) {
    if (count % STEP === 0) yield
    if (at !== root) addText(at.before, around)
    const key = at.tag.localName.endsWith('Pr') ? keyOf(at) : undefined
    const model = key === undefined ? undefined : sets.get(key)
    const element = (model?.cloneNode(true) as Element | undefined) ?? make(at.tag)
    if (!element) return undefined
    if (model) models.set(element, model)
    else if (key !== undefined) sets.set(key, element)
    around.appendChild(element)
    if (!model && at.firstElementChild) {
      around = element
      at = at.firstElementChild
      continue
    }
    if (!model) addText(at.text, element)
    while (at !== root && !at.nextElementSibling && at.parentElement) {
      at = at.parentElement
      addText(at.text, around)
      around = around.parentNode ?? page
    }
    if (at === root || !at.nextElementSibling) return page.documentElement
    at = at.nextElementSibling
  }
}

/** Makes elements by their tags. Undefined where a prefix means something else than before. */
function maker(page: Document): (tag: Tag) => Element | undefined {
  const addresses = new Map<string | null, string>([
    ['xml', XML],
    ['xmlns', XMLNS],
  ])
  const known = new Map<Tag, Element>()
  const declare = (prefix: string | null, address: string) => {
    const before = addresses.get(prefix)
    addresses.set(prefix, before ?? address)
    return before === undefined || before === address
  }
  return tag => {
    const before = known.get(tag)
    if (before) return before.cloneNode(false) as Element
    const own = tag.attributes.find(({ name }) => name === 'xmlns')
    // What has no prefix means the same everywhere, from the root on.
    if (own || known.size === 0) if (!declare(null, own?.value ?? '')) return undefined
    if (!tag.declared.every(([prefix, address]) => declare(prefix, address))) return undefined
    const element = page.createElementNS(addresses.get(tag.prefix) || null, tag.nodeName)
    const addressOf = (name: string) => addresses.get(name.slice(0, Math.max(0, name.indexOf(':')))) ?? null
    const isDeclaration = (name: string) => /^xmlns(?::|$)/.test(name)
    // Browsers name the declarations first.
    for (const { name, value } of tag.attributes)
      if (isDeclaration(name)) element.setAttributeNS(XMLNS, name, value)
    for (const { name, value } of tag.attributes)
      if (!isDeclaration(name)) element.setAttributeNS(addressOf(name), name, value)
    known.set(tag, element)
    return element
  }
}

/** Gives sets of properties that say the same one key; none to those that hold texts. */
function keys(): (set: PlainElement) => string | undefined {
  const numbers = new Map<Tag, number>()
  return function keyOf({ tag, text, firstElementChild }) {
    if (text) return undefined
    const number = numbers.get(tag) ?? numbers.size
    numbers.set(tag, number)
    let key = `${number}`
    for (let child = firstElementChild; child; child = child.nextElementSibling) {
      const inner = child.before ? undefined : keyOf(child)
      if (inner === undefined) return undefined
      key += `(${inner})`
    }
    return key
  }
}
