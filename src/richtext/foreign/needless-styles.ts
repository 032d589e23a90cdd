// Web pages and this editor itself put every style of a text on the clipboard, also those that it would have
// anyway. Each style is held against what the same element looks like in the document without it, and only
// what makes a difference stays.
import { $$, h } from '../../shell/base/dom'
import { INLINE } from '../model/pieces'
import { STYLE_PROPERTIES, type StyleProperty } from '../model/vocabulary'
import type { TextSurface } from '../surface/text-surface'

const INHERITED: ReadonlySet<StyleProperty> = new Set([
  'font-weight',
  'font-style',
  'color',
  'font-size',
  'font-family',
  'text-align',
  'text-indent',
  'line-height',
  'text-transform',
  'font-variant',
  'letter-spacing',
  'list-style-position',
])
/** They say something of whole paragraphs only; pictures have margins too. */
const OF_PARAGRAPHS = /^(text-align|text-indent|line-height|margin)/
const LENGTHS = /^(font-size|text-indent|margin)/
/** The browser computes these from the layout, whatever was said. */
const SIZES: ReadonlySet<StyleProperty> = new Set(['width', 'height'])
const SIDES = ['border-top', 'border-right', 'border-bottom', 'border-left'] as const
/** Text that stands out less from what lies behind it can't be read. */
const LEAST_CONTRAST = 2

/** Expects sanitised content in a document of its own. */
export function dropNeedlessStyles(surface: TextSurface, content: HTMLElement): void {
  const elements = $$('*', content)
  const drops: (() => void)[] = []
  const [styled, bare] = [stage(surface, content), stage(surface, content)]
  for (const element of $$('[style]', bare)) element.removeAttribute('style')
  surface.root.after(styled, bare)
  const [looks, defaults] = [$$('*', styled), $$('*', bare)]

  // First everything is read, then changed: in turns each reading would lay the content out anew.
  elements.forEach((element, index) => {
    const [look, plain] = [looks[index], defaults[index]]
    if (!look || !plain || !element.hasAttribute('style')) return
    for (const property of STYLE_PROPERTIES) {
      if (!isSaid(element.style, property)) continue
      const value = isNeedless(property, look, plain) ? '' : inOwnWords(property, look)
      if (value !== undefined) drops.push(() => element.style.setProperty(property, value))
    }
    // As wide as the text is what every table is; wider would run off the paper.
    if (look instanceof HTMLTableElement && look.offsetWidth >= plain.offsetWidth - 1)
      drops.push(() => element.style.removeProperty('width'))
  })
  for (const [index, table] of looks.entries())
    if (table instanceof HTMLTableElement) drops.push(linesOf(table, elements[index]))

  styled.remove()
  bare.remove()
  for (const drop of drops) drop()
  for (const element of elements) {
    if (!element.getAttribute('style')) element.removeAttribute('style')
    if (element.matches('span,font') && !element.attributes.length) element.replaceWith(...element.childNodes)
  }
}

/** A copy of the content as it would stand on the page, unseen. */
function stage({ root }: TextSurface, content: HTMLElement): HTMLElement {
  const page = h('div', { class: root.className, style: root.style.cssText })
  Object.assign(page.style, { position: 'absolute', top: 0, visibility: 'hidden' })
  page.append(...Array.from(content.childNodes, node => document.importNode(node, true)))
  for (const picture of $$('img', page)) picture.removeAttribute('src')
  return page
}

/** Some browsers give nothing for a border that is none, but they give its style. */
const isSaid = (style: CSSStyleDeclaration, property: StyleProperty) =>
  Boolean(style.getPropertyValue(property) || style.getPropertyValue(`${property}-style`))

function isNeedless(property: StyleProperty, look: HTMLElement, plain: HTMLElement): boolean {
  if (SIZES.has(property)) return false
  const value = seen(property, look)
  if (property === 'line-height' && value === 'normal') return true
  if (OF_PARAGRAPHS.test(property) && look.matches(INLINE)) return true
  if (property === 'color' && contrast(value, groundUnder(look)) < LEAST_CONTRAST) return true
  const byDefault = seen(property, plain)
  if (property === 'background-color' && isClear(byDefault))
    return isClear(value) || value === groundUnder(look.parentElement)
  const inherits = INHERITED.has(property) && byDefault === seen(property, plain.parentElement)
  return value === (inherits ? seen(property, look.parentElement) : byDefault)
}

function seen(property: StyleProperty, element: HTMLElement | null): string {
  const value = element ? getComputedStyle(element).getPropertyValue(property) : ''
  // Whatever stands in for a font that is missing
  if (property === 'font-family') return value.split(',')[0]?.replaceAll('"', '') ?? ''
  return value === 'start' ? 'left' : value
}

const isClear = (colour: string) => colour === 'rgba(0, 0, 0, 0)' || colour === 'transparent'

/** The value as the document says it: lengths in points, line heights in lines. Undefined leaves it alone. */
function inOwnWords(property: StyleProperty, look: HTMLElement): string | undefined {
  if (look.matches('table,img')) return undefined
  // "none" alone would be written back as three declarations.
  if (property.startsWith('border-') && seen(property, look).includes('none')) return '0'
  const px = Number.parseFloat(seen(property, look))
  const round = (value: number, parts = 100) => Math.round(value * parts) / parts
  if (LENGTHS.test(property)) return `${round(px * 0.75)}pt`
  if (property === 'line-height') return `${round(px / Number.parseFloat(seen('font-size', look)), 1000)}`
  return undefined
}

/** The colour on which the text of an element stands. */
function groundUnder(element: HTMLElement | null): string {
  for (let at = element; at; at = at.parentElement) {
    const colour = seen('background-color', at)
    if (!isClear(colour)) return colour
  }
  return ''
}

/** How much two colours differ in brightness, from 1 to 21. */
function contrast(one: string, other: string): number {
  const [dark = 0, light = 0] = [one, other].map(brightness).sort((a, b) => a - b)
  return (light + 0.05) / (dark + 0.05)
}

function brightness(colour: string): number {
  const [red = 0, green = 0, blue = 0] = (colour.match(/[\d.]+/g) ?? []).map(
    part => (Number(part) / 255) ** 2.2,
  )
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue
}

/** A table that brings lines of its own keeps them; one whose cells all have none gets none. */
function linesOf(look: HTMLTableElement, table: HTMLElement | undefined): () => void {
  const shown = cellsOf(look).some(cell => SIDES.some(side => !/^0px|\bnone\b/.test(seen(side, cell))))
  return () => {
    if (!(table instanceof HTMLTableElement)) return
    const cells = cellsOf(table)
    if (!cells.some(cell => SIDES.some(side => cell.style.getPropertyValue(`${side}-style`)))) return
    table.classList.add(shown ? 'dx' : 'nb')
    if (!shown) for (const cell of cells) for (const side of SIDES) cell.style.removeProperty(side)
  }
}

const cellsOf = (table: HTMLTableElement) => [...table.rows].flatMap(row => [...row.cells])
