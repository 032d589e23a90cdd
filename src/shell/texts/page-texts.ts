// Translates the static markup of a page in place, once, behind the curtain. Attributes and texts are looked
// up as they stand; a label split over lines is one key, with a line break for each <br>.
import { isMac, macKeys, tryT } from './translate'

const SHOWN_ATTRIBUTES = [
  'title',
  'aria-label',
  'placeholder',
  'alt',
  'data-tip',
  'data-m',
  'data-ph',
  'label',
]

/** Translates everything under the element, or a whole document, and gives it back. */
export function translatePage<T extends Element | Document>(root: T): T {
  const top: Element = root instanceof Document ? root.documentElement : (root as Element)
  visit(top, translateElement)
  if (isMac()) visit(top, showMacKeys)
  return root
}

type Visitor = (element: Element, texts: Text[]) => void

/** Calls the visitor with each element and its own texts; what the user writes has none. */
function visit(element: Element, visitor: Visitor): void {
  if (element.matches('script, style, svg, [data-i18n-skip]')) return
  const isContent = element.matches('textarea, code, pre, [contenteditable=""], [contenteditable="true"]')
  visitor(element, isContent ? [] : [...element.childNodes].filter(node => node instanceof Text))
  if (!isContent) for (const child of [...element.children]) visit(child, visitor)
}

function translateElement(element: Element, texts: Text[]): void {
  for (const name of SHOWN_ATTRIBUTES) {
    const translation = tryT(collapse(element.getAttribute(name) ?? ''))
    if (translation) element.setAttribute(name, translation)
  }
  const written = texts.filter(text => text.data.trim())
  const key = element.getAttribute('data-i18n')
  if (key !== null) {
    const [only, ...others] = written
    if (only && others.length === 0) replaceText(only, tryT(key))
  } else if (written.length > 0 && isSplitLabel(element)) {
    const lines = tryT(splitLabelKey(element))?.split('\n')
    if (lines)
      element.replaceChildren(
        ...lines.flatMap((line, index) => (index === 0 ? [line] : [document.createElement('br'), line])),
      )
  } else for (const text of written) replaceText(text, tryT(collapse(text.data)))
}

/** Only texts and line breaks, with at least one break. */
const isSplitLabel = (element: Element): boolean =>
  element.children.length > 0 && [...element.children].every(child => child.localName === 'br')

const splitLabelKey = (element: Element): string =>
  [...element.childNodes]
    .map(node =>
      node instanceof Text ? node.data.replace(/\s+/g, ' ') : node instanceof Element ? '\n' : '',
    )
    .join('')
    .replace(/ *\n */g, '\n')
    .trim()

/** The white space around a text keeps words of neighbours apart. */
function replaceText(text: Text, translation: string | undefined): void {
  if (translation) text.data = text.data.replace(text.data.trim(), () => translation)
}

function showMacKeys(element: Element, texts: Text[]): void {
  for (const name of SHOWN_ATTRIBUTES) {
    const value = element.getAttribute(name)
    if (value?.includes('+')) element.setAttribute(name, macKeys(value))
  }
  for (const text of texts) if (text.data.includes('+')) text.data = macKeys(text.data)
}

const collapse = (text: string): string => text.replace(/\s+/g, ' ').trim()
