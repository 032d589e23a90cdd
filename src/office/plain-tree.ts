// A part that is only read, as a tree of plain objects: built several times quicker than the browser's own elements, which
// can do a thousand things more. What is rare in Office files, and all that isn't well-formed, is left to the browser's parser:
// both ways give the same.

/** What stands in an element: others and texts. */
export interface XmlNode {
  readonly nodeType: number
  readonly nodeValue: string | null
}

/** What readers ask of elements, the browser's and the plain ones. */
export interface XmlElement extends XmlNode {
  readonly nodeName: string
  readonly prefix: string | null
  readonly localName: string
  readonly textContent: string | null
  readonly parentElement: XmlElement | null
  readonly firstElementChild: XmlElement | null
  readonly nextElementSibling: XmlElement | null
  readonly childNodes: Iterable<XmlNode>
  readonly attributes: Iterable<XmlAttribute>
  getAttributeNames(): readonly string[]
  getAttribute(name: string): string | null
  /** At any depth, in the order of the document. */
  getElementsByTagName(name: string): Found
  /** By the name behind the prefix. */
  getElementsByTagNameNS(any: '*', localName: string): Found
}

interface XmlAttribute {
  readonly name: string
  readonly localName: string
  readonly value: string
}

const ELEMENT = 1
const TEXT = 3
const CDATA = 4

export const isElement = (node: XmlNode): node is XmlElement => node.nodeType === ELEMENT

/** Neither an element nor a remark. */
export const isText = ({ nodeType }: XmlNode): boolean => nodeType === TEXT || nodeType === CDATA

type Found = Iterable<XmlElement> & { readonly 0?: XmlElement }

/** A tag as it is written. Most stand in a part many times, and all their elements share one. */
export interface Tag {
  readonly nodeName: string
  readonly prefix: string | null
  readonly localName: string
  readonly attributes: readonly XmlAttribute[]
  readonly names: readonly string[]
  readonly isEmpty: boolean
  /** The prefixes that it needs, and those that it declares, with their addresses. */
  readonly prefixes: readonly string[]
  readonly declared: readonly (readonly [prefix: string, address: string])[]
  /** Prefixes of attributes that are called the same otherwise. */
  readonly twins: readonly (readonly [string, string])[]
}

export class PlainElement implements XmlElement {
  readonly tag: Tag
  readonly parentElement: PlainElement | null
  /** The text in front of it, in the element around it. */
  readonly before: string
  firstElementChild: PlainElement | null = null
  nextElementSibling: PlainElement | null = null
  /** The text behind the last element in it; all its text where there is none. */
  text = ''

  constructor(tag: Tag, parent: PlainElement | null, before: string) {
    this.tag = tag
    this.parentElement = parent
    this.before = before
  }
  get nodeType(): number {
    return ELEMENT
  }
  get nodeValue(): null {
    return null
  }
  get nodeName(): string {
    return this.tag.nodeName
  }
  get prefix(): string | null {
    return this.tag.prefix
  }
  get localName(): string {
    return this.tag.localName
  }
  get attributes(): readonly XmlAttribute[] {
    return this.tag.attributes
  }
  get textContent(): string {
    let text = ''
    for (let child = this.firstElementChild; child; child = child.nextElementSibling)
      text += child.before + child.textContent
    return text + this.text
  }
  get childNodes(): readonly XmlNode[] {
    const nodes: XmlNode[] = []
    const add = (text: string) => {
      if (text) nodes.push({ nodeType: TEXT, nodeValue: text })
    }
    for (let child = this.firstElementChild; child; child = child.nextElementSibling) {
      add(child.before)
      nodes.push(child)
    }
    add(this.text)
    return nodes
  }
  getAttributeNames(): readonly string[] {
    return this.tag.names
  }
  getAttribute(name: string): string | null {
    for (const attribute of this.tag.attributes) if (attribute.name === name) return attribute.value
    return null
  }
  getElementsByTagName(name: string): Found {
    return new Search(this, 'nodeName', name)
  }
  getElementsByTagNameNS(_any: '*', localName: string): Found {
    return new Search(this, 'localName', localName)
  }
}

/** Goes only as far as somebody asks. */
class Search implements Found {
  private readonly root: PlainElement
  private readonly kind: 'nodeName' | 'localName'
  private readonly name: string

  constructor(root: PlainElement, kind: 'nodeName' | 'localName', name: string) {
    this.root = root
    this.kind = kind
    this.name = name
  }
  get 0(): PlainElement | undefined {
    return this.after(this.root)
  }
  *[Symbol.iterator](): Generator<PlainElement> {
    for (let found = this.after(this.root); found; found = this.after(found)) yield found
  }
  private after(element: PlainElement): PlainElement | undefined {
    const { root, kind, name } = this
    for (let at = next(element, root); at; at = next(at, root))
      if (name === '*' || at.tag[kind] === name) return at
    return undefined
  }
}

/** In the order of the document. */
function next(element: PlainElement, root: PlainElement): PlainElement | null {
  if (element.firstElementChild) return element.firstElementChild
  for (let at: PlainElement | null = element; at && at !== root; at = at.parentElement)
    if (at.nextElementSibling) return at.nextElementSibling
  return null
}

/** Told apart from faults of the code. */
class NotPlain extends Error {}

const NAME = '[A-Za-z_][\\w.-]*(?::[A-Za-z_][\\w.-]*)?'
const VALUE = `[ \\t\\n]*=[ \\t\\n]*(?:"[^"<\\t\\n]*"|'[^'<\\t\\n]*')`
const TAG = new RegExp(`^<(${NAME})((?:[ \\t\\n]+${NAME}${VALUE})*)[ \\t\\n]*(/?)>$`)
const ATTRIBUTE = /([\w.:-]+)[ \t\n]*=[ \t\n]*(?:"([^"]*)"|'([^']*)')/g
const HEAD = /^<\?xml version="1\.0"(?: encoding="(?:UTF|utf)-8")?(?: standalone="(?:yes|no)")? ?\?>\s*(?=<)/
/** Of namespaces: others may be none. */
const ADDRESS = /^(?:https?:\/\/|urn:|schemas-)[\w.:/#-]+$/
const FORBIDDEN = /[\0-\x08\x0b\x0c\x0e-\x1f\ufffe\uffff]|\]\]>/
const REFERENCE = /&(?:#x([\dA-Fa-f]{1,6});|#(\d{1,7});|(lt|gt|amp|quot|apos);)?/g
const SIGNS = new Map([
  ['lt', '<'],
  ['gt', '>'],
  ['amp', '&'],
  ['quot', '"'],
  ['apos', "'"],
])

/** Longer tags, deeper trees, and elements with more attributes or known prefixes are left to the browser. */
const LONGEST_TAG = 10_000
const DEEPEST = 200
const MOST = 200

function signOf(code: number): string | undefined {
  const isAllowed =
    code === 9 ||
    code === 10 ||
    code === 13 ||
    (code >= 0x20 && code < 0xd800) ||
    (code >= 0xe000 && code < 0xfffe) ||
    (code >= 0x10000 && code < 0x110000)
  return isAllowed ? String.fromCodePoint(code) : undefined
}

/** What is written with references. */
function meant(text: string): string {
  if (!text.includes('&')) return text
  return text.replace(REFERENCE, (_, hex?: string, decimal?: string, name?: string) => {
    const sign = name ? SIGNS.get(name) : signOf(hex ? Number.parseInt(hex, 16) : Number(decimal))
    if (sign === undefined) throw new NotPlain()
    return sign
  })
}

/** A piece keeps the whole text in memory that it was cut out of, unless it becomes a text of its own. */
const apart = (piece: string): string => (piece.length < 13 ? piece : `${piece} `.slice(0, -1))

const parted = (name: string): [prefix: string | undefined, localName: string] => {
  const colon = name.indexOf(':')
  return colon < 0 ? [undefined, name] : [name.slice(0, colon), name.slice(colon + 1)]
}

function readTag(written: string): Tag {
  const [, nodeName, list = '', empty] = (written.length < LONGEST_TAG && TAG.exec(written)) || []
  if (!nodeName) throw new NotPlain()
  const [own, localName] = parted(nodeName)
  const prefixes = own ? [own] : []
  const declared: [string, string][] = []
  const twins: [string, string][] = []
  const attributes: XmlAttribute[] = []
  for (const [, name = '', double, single = ''] of list.matchAll(ATTRIBUTE)) {
    const [prefix, rest] = parted(name)
    if (attributes.length > MOST) throw new NotPlain()
    for (const other of attributes) {
      if (other.name === name) throw new NotPlain()
      const [otherPrefix] = other.localName === rest ? parted(other.name) : []
      if (prefix && otherPrefix) twins.push([prefix, otherPrefix])
    }
    const value = meant(double ?? single)
    if (prefix === 'xmlns') {
      if (/^xml/i.test(rest) || !ADDRESS.test(value)) throw new NotPlain()
      declared.push([rest, value])
    } else if (prefix) prefixes.push(prefix)
    else if (name === 'xmlns' && value && !ADDRESS.test(value)) throw new NotPlain()
    attributes.push({ name, localName: rest, value })
  }
  const names = attributes.map(({ name }) => name)
  return {
    nodeName,
    prefix: own ?? null,
    localName,
    attributes,
    names,
    isEmpty: Boolean(empty),
    prefixes,
    declared,
    twins,
  }
}

export type PlainReader = (text: string) => Generator<void, PlainElement | undefined>

/**
 * Reads parts that have much in common, in steps. The answer is undefined for all that only the browser's parser can
 * judge.
 */
export function plainReader(): PlainReader {
  const known = new Map<string, Tag>()
  const tagOf = (written: string): Tag => {
    const found = known.get(written)
    if (found) return found
    const own = apart(written)
    const tag = readTag(own)
    known.set(own, tag)
    return tag
  }
  return function* read(text) {
    try {
      return yield* treeOf(text, tagOf)
    } catch (error) {
      if (error instanceof NotPlain) return undefined
      throw error
    }
  }
}

/** What is known of prefixes where an element stands. */
interface Scope {
  prefixes: ReadonlyMap<string, string>
  /** The element that declares some of them, and what is known around it. */
  by?: PlainElement
  outer?: Scope
}

const isBlank = (text: string): boolean => !/[^ \t\n]/.test(text)

/** So many characters are a step. */
const PIECE = 500_000

function* treeOf(
  written: string,
  tagOf: (written: string) => Tag,
): Generator<void, PlainElement | undefined> {
  const text = written.includes('\r') ? written.replace(/\r\n?/g, '\n') : written
  if (FORBIDDEN.test(text)) throw new NotPlain()
  let root: PlainElement | undefined
  /** The element that is open, how deep it lies, and the last one in it so far. */
  let around: PlainElement | null = null
  let depth = 0
  let last: PlainElement | undefined
  let scope: Scope = { prefixes: new Map([['xml', '']]) }
  let step = PIECE
  let at = HEAD.exec(text)?.[0].length ?? 0
  for (let from = text.indexOf('<', at); from >= 0; from = text.indexOf('<', at)) {
    if (from > step) {
      step = from + PIECE
      yield
    }
    const before = meant(apart(text.slice(at, from)))
    const end = text.indexOf('>', from)
    if (end < 0 || (!around && (root || !isBlank(before)))) throw new NotPlain()
    at = end + 1
    if (text[from + 1] === '/') {
      if (text.slice(from + 2, end) !== around?.nodeName) throw new NotPlain()
      around.text = before
      if (scope.by === around) scope = scope.outer ?? scope
      last = around
      around = around.parentElement
      depth--
      continue
    }
    const tag = tagOf(text.slice(from, at))
    const element: PlainElement = new PlainElement(tag, around, before)
    if (last) last.nextElementSibling = element
    else if (around) around.firstElementChild = element
    root ??= element
    const inner: Scope = tag.declared.length
      ? { prefixes: new Map([...scope.prefixes, ...tag.declared]), by: element, outer: scope }
      : scope
    if (inner.prefixes.size > MOST) throw new NotPlain()
    for (const prefix of tag.prefixes) if (!inner.prefixes.has(prefix)) throw new NotPlain()
    for (const [one, other] of tag.twins)
      if (inner.prefixes.get(one) === inner.prefixes.get(other)) throw new NotPlain()
    if (tag.isEmpty) last = element
    else {
      if (++depth > DEEPEST) throw new NotPlain()
      scope = inner
      around = element
      last = undefined
    }
  }
  if (around || !isBlank(text.slice(at))) throw new NotPlain()
  return root
}
