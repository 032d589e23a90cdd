// From the text of a part to its elements. Files that bind the namespaces to other prefixes than the customary ones are brought
// to these names once, here.

import { atOnce } from '../shell/base/breath'
import { builtTree } from './built-tree'
import { beginningsOf, goOn, isLong, piecesOf } from './xml-pieces'

/** Namespaces by their customary prefix, each as it ends in the transitional and in the strict form. */
const NAMESPACES: Readonly<Record<string, string>> = {
  'wordprocessingml/2006/main': 'w',
  'wordprocessingml/main': 'w',
  'officeDocument/2006/relationships': 'r',
  'officeDocument/relationships': 'r',
  '2010/wordml': 'w14',
  '2012/wordml': 'w15',
  'drawingml/2006/main': 'a',
  'drawingml/main': 'a',
  'drawingml/2006/wordprocessingDrawing': 'wp',
  'drawingml/wordprocessingDrawing': 'wp',
  'drawingml/2006/spreadsheetDrawing': 'xdr',
  'drawingml/spreadsheetDrawing': 'xdr',
  'drawingml/2006/picture': 'pic',
  'drawingml/picture': 'pic',
  'drawingml/2006/chart': 'c',
  'drawingml/chart': 'c',
  'drawingml/2006/diagram': 'dgm',
  'drawingml/diagram': 'dgm',
  // The drawing of a diagram is the shape tree of a slide under another name.
  '2008/diagram': 'p',
  'presentationml/2006/main': 'p',
  'presentationml/main': 'p',
  'markup-compatibility/2006': 'mc',
  'schemas-microsoft-com:vml': 'v',
  'spreadsheetml/2006/main': '',
  'spreadsheetml/main': '',
  'package/2006/relationships': '',
  'package/2006/content-types': '',
}

function customaryPrefix(namespace: string | null): string | undefined {
  const end = namespace?.match(/(?:[\w-]+\/(?:2006\/)?[\w-]+|schemas-microsoft-com:vml)$/)?.[0]
  return end && Object.hasOwn(NAMESPACES, end) ? NAMESPACES[end] : undefined
}

/**
 * The root element of a part, or undefined when it is not well-formed: half a part is never given.
 * Control characters, which XML forbids and some programs write, are left out.
 * A part that declares entities is refused.
 */
export function parseXml(text: string): Element | undefined {
  if (declaresEntities(text)) return undefined
  const root = parse(text) ?? parseCleaned(text)
  return root && usesOtherPrefixes(text) ? renamed(root) : root
}

/** The same in steps, for parts that may be long. */
export function* parseXmlInSteps(text: string): Generator<void, Element | undefined> {
  if (!isLong(text) || declaresEntities(text)) return parseXml(text)
  let root = yield* builtTree(text)
  for (const { xml, depth } of root ? [] : piecesOf(text)) {
    const piece = parse(xml) ?? parseCleaned(xml)
    if (!piece) return undefined
    if (root) goOn(root, piece, depth)
    else root = piece
    yield
  }
  return root && usesOtherPrefixes(text) ? renamed(root) : root
}

/**
 * What a part that isn't well-formed holds before the damage: whole elements that have so many others around them. Undefined
 * when there are none. Whoever shows it says that it isn't all.
 */
export function parseBeginning(text: string, depth: number): Element | undefined {
  if (declaresEntities(text)) return undefined
  // The first beginning holds none of them yet.
  const beginnings = beginningsOf(text, depth).slice(1)
  let found: Element | undefined
  let [from, to] = [0, beginnings.length]
  // Of a text that was only cut the longest is sound.
  for (let at = to - 1; from < to; at = (from + to) >> 1) {
    const xml = beginnings[at]?.() ?? ''
    const root = parse(xml) ?? parseCleaned(xml)
    if (root) {
      found = root
      from = at + 1
    } else to = at
  }
  return found && usesOtherPrefixes(text) ? renamed(found) : found
}

const DECLARATION = /<!DOCTYPE(?:[^>["']|"[^"]*"|'[^']*')*\[/iy

/**
 * Office files declare none. Those that do want a few bytes to become gigabytes. Only comments and instructions may stand
 * before the declaration, of any length.
 */
function declaresEntities(text: string): boolean {
  let at = text.indexOf('<')
  for (;;) {
    const mark = text.startsWith('<!--', at) ? '-->' : text.startsWith('<?', at) ? '?>' : undefined
    if (mark === undefined) break
    const end = text.indexOf(mark, at + 2)
    at = end < 0 ? -1 : text.indexOf('<', end)
    if (at < 0) return false
  }
  DECLARATION.lastIndex = at
  return DECLARATION.test(text)
}

/** Without its control characters a text may declare what it didn't before. */
function parseCleaned(text: string): Element | undefined {
  const cleaned = withoutControls(text)
  return declaresEntities(cleaned) ? undefined : parse(cleaned)
}

const parse = (text: string): Element | undefined => atOnce(builtTree(text)) ?? parseByBrowser(text)

function parseByBrowser(text: string): Element | undefined {
  const root = new DOMParser().parseFromString(text, 'application/xml').documentElement
  return isErrorMessage(root) ? undefined : root
}

/**
 * Browsers say that a text isn't well-formed in place of its root, or before all that the root holds, or on a page of
 * their own. Only there is it worth looking: a long part has a hundred thousand elements.
 */
const isErrorMessage = (root: Element): boolean =>
  root.localName === 'html'
    ? root.getElementsByTagName('parsererror').length > 0
    : [root, root.firstElementChild].some(element => element?.localName === 'parsererror')

const withoutControls = (text: string): string =>
  text
    .replace(/^[^<]+/, '')
    .replace(/[\0-\x08\x0b\x0c\x0e-\x1f\ufffe\uffff]/g, '')
    .replace(/&#(x[\da-f]+|\d+);/gi, (reference, number: string) => {
      const code = Number(number.replace(/^x/i, '0x'))
      return code === 9 || code === 10 || code === 13 || (code > 31 && code < 0xd800) || code > 0xdfff
        ? reference
        : ''
    })

/** Not by the customary names. Many files declare a prefix of their own and never use it, which costs nothing here. */
export function usesOtherPrefixes(text: string): boolean {
  for (const [, prefix = '', namespace = ''] of text.matchAll(/\sxmlns(?::([\w.-]+))?\s*=\s*["']([^"']*)/g)) {
    const customary = customaryPrefix(namespace)
    if (customary === undefined || customary === prefix) continue
    if (!prefix || text.includes(`<${prefix}:`) || text.includes(` ${prefix}:`)) return true
  }
  return false
}

/** The same tree with the customary names. */
function renamed(source: Element): Element {
  const name = ({ namespaceURI, localName, prefix }: Element | Attr): string => {
    const known = customaryPrefix(namespaceURI) ?? prefix
    return known ? `${known}:${localName}` : localName
  }
  const target = document.implementation.createDocument(source.namespaceURI, name(source))
  const copy = (from: Element, to: Element): void => {
    for (const attribute of from.attributes)
      if (attribute.namespaceURI !== 'http://www.w3.org/2000/xmlns/')
        to.setAttributeNS(attribute.namespaceURI, name(attribute), attribute.value)
    for (const child of from.childNodes) {
      if (!(child instanceof Element)) to.append(child.nodeValue ?? '')
      else copy(child, to.appendChild(target.createElementNS(child.namespaceURI, name(child))))
    }
  }
  copy(source, target.documentElement)
  return target.documentElement
}
