// How cells look, as spreadsheets say it: in a style sheet beside the table, or in attributes of old HTML. Both
// become styles of the elements themselves. Paragraphs keep to the style of the document they come into.

const CELLS = 'table,tr,td,th,col,font'

export function spellOutLooks(source: Document): void {
  const named = new Map<HTMLElement, string>()
  for (const sheet of source.styleSheets)
    for (const rule of sheet.cssRules)
      if (rule instanceof CSSStyleRule)
        for (const element of matching(source, rule.selectorText))
          named.set(element, `${named.get(element) ?? ''};${looksOf(rule)}`)
  for (const [element, looks] of named)
    element.setAttribute('style', `${looks};${element.getAttribute('style') ?? ''}`)

  // The colour of text on the other program's screen
  for (const cell of source.querySelectorAll(`:is(${CELLS})[style*="windowtext"]`))
    cell.setAttribute('style', (cell.getAttribute('style') ?? '').replaceAll('windowtext', '#000'))

  for (const [attribute, elements, property] of ATTRIBUTES)
    for (const element of source.querySelectorAll<HTMLElement>(`:is(${elements})[${attribute}]`)) {
      const value = element.getAttribute(attribute) ?? ''
      if (!element.style.getPropertyValue(property))
        element.style.setProperty(property, /^\d+$/.test(value) ? `${value}px` : value)
      element.removeAttribute(attribute)
    }
}

/** Sizes by name, such as "small", mean another one in each program. */
const looksOf = ({ style }: CSSStyleRule) => style.cssText.replace(/font-size: [a-z-]+;/, '')

const ATTRIBUTES = [
  ['align', 'p,div,h1,h2,h3,h4,h5,h6,tr,td,th', 'text-align'],
  ['valign', 'tr,td,th', 'vertical-align'],
  ['bgcolor', 'table,tr,td,th', 'background-color'],
  ['color', 'font', 'color'],
  ['face', 'font', 'font-family'],
  ['width', 'table,td,th,col,img', 'width'],
] as const

/** A selector that this browser doesn't know matches nothing. */
function matching(source: Document, selector: string): HTMLElement[] {
  try {
    return [...source.querySelectorAll<HTMLElement>(selector)].filter(element => element.matches(CELLS))
  } catch {
    return []
  }
}
