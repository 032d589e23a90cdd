// The sanitiser: the one door through which foreign HTML enters a document, from files, the clipboard or a
// header that was typed. The markup is parsed in a document that runs and loads nothing, and a new tree is
// built from what the vocabulary knows. Nothing is copied that isn't in its lists.
import { isShownAddress } from '../../office/pictures/pictures'
import type { Breath } from '../../shell/base/breath'
import { safeHref } from '../../shell/safe/links'
import { shapeIn } from '../model/picture-shape'
import {
  ATTRIBUTES,
  type AttributeRule,
  DROPPED_ELEMENTS,
  ELEMENTS,
  END_SIZE,
  editability,
  isDocumentClass,
  NUMBER_LOOKS,
  STYLE_ELEMENTS,
  STYLE_PROPERTIES,
  type StyleProperty,
} from '../model/vocabulary'
import { isLongMarkup, nodesInSteps } from '../surface/markup'

export interface SanitizeOptions {
  /** Pasted text takes the colour of the text around it: its black is dropped. */
  fromPaste?: boolean
}

/** One run over a document: the same few styles come again and again and are read once. */
interface Pass {
  fromPaste: boolean
  styles: Map<string, string>
}

/** Foreign HTML reduced to the document's own. It never fails: what is unknown dissolves into its content. */
export function sanitizeHtml(html: string, { fromPaste = false }: SanitizeOptions = {}): string {
  const inert = document.implementation.createHTMLDocument('')
  inert.body.innerHTML = html
  const pass: Pass = { fromPaste, styles: new Map() }
  // Block by block, so that a long document is never in memory twice.
  let clean = ''
  for (let node = inert.body.firstChild; node; node = inert.body.firstChild) clean += cleanNode(node, pass)
  return clean
}

function cleanNode(node: ChildNode, pass: Pass): string {
  const block = (node.ownerDocument ?? document).createElement('div')
  rebuildNode(node, block, pass)
  node.remove()
  return block.innerHTML
}

/** The same for a document that may be long, with turns for the page. */
export async function sanitizeLongHtml(html: string, breath: Breath): Promise<string> {
  if (!isLongMarkup(html)) return sanitizeHtml(html)
  const pass: Pass = { fromPaste: false, styles: new Map() }
  let clean = ''
  for (const nodes of nodesInSteps(html)) {
    for (const node of nodes) {
      clean += cleanNode(node, pass)
      await breath()
    }
    await breath()
  }
  return clean
}
function rebuild(source: Element, target: Element, pass: Pass): void {
  for (let node = source.firstChild; node; node = node.nextSibling) rebuildNode(node, target, pass)
}

function rebuildNode(node: Node, target: Element, pass: Pass): void {
  if (node.nodeType === Node.TEXT_NODE) target.append(node.nodeValue ?? '')
  if (!(node instanceof Element) || DROPPED_ELEMENTS.has(node.localName)) return
  const copy = ELEMENTS.has(node.localName) ? cleanCopy(node, pass) : 'dissolve'
  if (copy === 'drop') return
  if (copy === 'dissolve') rebuild(node, target, pass)
  else {
    target.append(copy)
    if (!drawnByTheEditor(copy)) rebuild(node, copy, pass)
  }
}

const shows = (address: string | null): boolean => address !== null && isShownAddress(address)

/** The element with what may stay of its attributes, and without its content. */
function cleanCopy(source: Element, pass: Pass): Element | 'drop' | 'dissolve' {
  const name = source.localName
  const copy = source.ownerDocument.createElement(name)
  const href = name === 'a' && safeHref(source.getAttribute('href') ?? '')
  if (href) copy.setAttribute('href', href)
  for (const { name: attribute, form, limit } of attributesOf(name)) {
    const value = source.getAttribute(attribute)
    // Pasted text is new text, whatever its program took it for.
    if (attribute === 'lang' && pass.fromPaste) continue
    if (value && form.test(value)) copy.setAttribute(attribute, value.slice(0, limit))
  }
  if (name === 'img' && !shows(copy.getAttribute('src'))) return 'drop'
  if (name === 'data' && !copy.hasAttribute('value')) return 'dissolve'

  const classes = [...source.classList].filter(isDocumentClass)
  if (classes.length > 0) copy.className = classes.join(' ')
  const editable = editability(classes)
  if (editable) copy.setAttribute('contenteditable', editable)

  const style = source.hasAttribute('style') ? styleOf(source as HTMLElement, pass) : ''
  if (style) copy.setAttribute('style', style)
  const says =
    style || classes.length > 0 || ['lang', 'data-letters', 'data-drop'].some(own => copy.hasAttribute(own))
  return name === 'span' && !says ? 'dissolve' : copy
}

const rules = new Map<string, readonly AttributeRule[]>()

function attributesOf(element: string): readonly AttributeRule[] {
  let own = rules.get(element)
  if (!own) {
    own = ATTRIBUTES.filter(rule => rule.elements.has(element))
    rules.set(element, own)
  }
  return own
}

/** The numbers of notes and the widths of tabs are drawn by the editor, whatever the source held there. */
function drawnByTheEditor({ localName, classList }: Element): boolean {
  return localName === 'sup'
    ? classList.contains('fn-ref') || classList.contains('en-ref')
    : localName === 'span' && classList.contains('tab')
}

/** Some browsers give nothing for a border that is none, as if it hadn't been said. */
function readValue(style: CSSStyleDeclaration, property: StyleProperty): string {
  const value = style.getPropertyValue(property)
  if (property === 'font-family') return fontsIn(value)
  const none = property.startsWith('border-') && style.getPropertyValue(`${property}-style`) === 'none'
  return value || (none ? 'none' : '')
}

/** Mean something in their program or on their page only; there "var(--accent)" was another colour than here. */
const foreignValue =
  /mso|windowtext|inherit|initial|unset|revert|currentcolor|\b(var|env)\(|(canvas|link|visited|active|button|field|gray)text/i
/** "The font of this browser" or "of this system", which no other program has. */
const noFont = /^(-(webkit|apple)-.*|BlinkMacSystemFont|system-ui|ui-.*)$/i
const black = /^(rgb\(0, 0, 0\)|#000000|black)$/i

const fontsIn = (value: string): string =>
  value
    .split(/\s*,\s*/)
    .filter(name => !noFont.test(name))
    .join(', ')

function styleOf(source: HTMLElement, { fromPaste, styles }: Pass): string {
  const key = `${source.localName} ${source.getAttribute('style')}`
  let style = styles.get(key)
  if (style === undefined) {
    style = cleanStyle(source, fromPaste)
    styles.set(key, style)
  }
  return style
}

function cleanStyle({ localName, style }: HTMLElement, fromPaste: boolean): string {
  const stays = (property: StyleProperty, value: string): boolean => {
    if (!value || foreignValue.test(value)) return false
    if (property === 'float' && value !== 'left' && value !== 'right') return false
    if (property === 'transform' && !/^rotate\(-?\d+deg\)$/.test(value)) return false
    if (property === 'color' && fromPaste && black.test(value)) return false
    return STYLE_ELEMENTS[property]?.has(localName) ?? true
  }
  const declarations: string[] = []
  const shape = localName === 'img' && shapeIn(style)
  for (const property of STYLE_PROPERTIES) {
    const value = readValue(style, property)
    if (shape && property === 'height') continue
    if (stays(property, value)) declarations.push(`${property}:${value}`)
  }
  // The first number of a multilevel list
  const counter = localName === 'ol' ? style.getPropertyValue('counter-reset').trim() : ''
  if (/^ml -?\d+$/.test(counter)) declarations.push(`counter-reset:${counter}`)
  // The room for its numbers
  const number = localName === 'ol' ? style.getPropertyValue('--number').trim() : ''
  if (/^-?[\d.]+pt$/.test(number)) declarations.push(`--number:${number}`)
  for (const [property, form] of NUMBER_LOOKS) {
    const value = style.getPropertyValue(property).trim()
    if (form.test(value)) declarations.push(`${property}:${value}`)
  }
  const end = /^(p|h\d)$/.test(localName) ? style.getPropertyValue(END_SIZE).trim() : ''
  if (/^[\d.]{1,6}pt$/.test(end)) declarations.push(`${END_SIZE}:${end}`)
  if (shape) declarations.push(`--shape:${shape}`)
  return declarations.join(';')
}
