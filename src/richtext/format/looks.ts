// Looks of letters as markup says them, each in several ways. One table: what gives a look, and how it is taken off.
import { h } from '../../shell/base/dom'
import { isBlock, LOOKS } from '../model/pieces'
import { END_SIZE } from '../model/vocabulary'

interface Rule {
  /** Elements that say it by their name. */
  tags?: string
  /** The element that is put around the text, where a style won't do. */
  element?: 'sub' | 'sup'
  property?: string
  /** One of the lines that a text can have together. */
  line?: string
  /** The old way of saying it. */
  attribute?: string
  /** Values of a switch; `off` is said where a heading has the look by itself. */
  on?: string
  off?: string
}

const RULES = {
  bold: { tags: 'b,strong', property: 'font-weight', on: 'bold', off: 'normal' },
  italic: { tags: 'i,em', property: 'font-style', on: 'italic', off: 'normal' },
  underline: { tags: 'u', line: 'underline' },
  strikeThrough: { tags: 's,strike', line: 'line-through' },
  subscript: { tags: 'sub,sup:not([class])', element: 'sub' },
  superscript: { tags: 'sub,sup:not([class])', element: 'sup' },
  fontName: { property: 'font-family', attribute: 'face' },
  fontSize: { property: 'font-size', attribute: 'size' },
  foreColor: { property: 'color', attribute: 'color' },
  hiliteColor: { tags: 'mark', property: 'background-color' },
} as const satisfies Record<string, Rule>

export type LookName = keyof typeof RULES
export const isLook = (name: string): name is LookName => Object.hasOwn(RULES, name)

/** Names of switches with true or false, others with what CSS calls the value; null takes a look off. */
export type LookChanges = Partial<Record<LookName, boolean | string | null>>

/** Gives neighbouring nodes looks. `own` is what the element around them looks like, which needn't be said again. */
export function dress(nodes: readonly ChildNode[], changes: LookChanges, own: LookChanges): void {
  if (changes.fontSize !== undefined) takeEnd(nodes.at(-1))
  const wrapper = h('span')
  const outer = outermost(nodes)
  outer[0]?.before(wrapper)
  wrapper.append(...outer)
  let top: HTMLElement = wrapper
  for (const [name, value] of Object.entries(changes) as [LookName, LookChanges[LookName]][]) {
    const { property, line, element, on = '', off = '' }: Rule = RULES[name]
    undress(wrapper, RULES[name])
    if (value === null || value === own[name]) continue
    if (property) wrapper.style.setProperty(property, typeof value === 'string' ? value : value ? on : off)
    else if (value && line) addLine(wrapper, line)
    else if (value && element) {
      const raised = h(element)
      top.replaceWith(raised)
      raised.append(top)
      top = raised
    }
  }
  tidy(wrapper)
}

/** The mark at the end of a paragraph gets the size of the letters before it. */
function takeEnd(last: ChildNode | undefined): void {
  const block = last?.parentElement?.closest<HTMLElement>(`[style*="${END_SIZE}"]`)
  if (!last || !block) return
  const behind = document.createRange()
  behind.selectNodeContents(block)
  behind.setStartAfter(last)
  if (!`${behind}`.trim()) block.style.removeProperty(END_SIZE)
}

/** Takes every look off that is said inside an element, and what a file says of these letters. */
export function undressAll(nodes: readonly ChildNode[]): void {
  leaveToOthers(nodes)
  for (const node of outermost(nodes)) {
    if (!(node instanceof HTMLElement)) continue
    for (const inner of node.querySelectorAll<HTMLElement>(LOOKS)) inner.replaceWith(...inner.childNodes)
    if (node.matches(LOOKS)) node.replaceWith(...node.childNodes)
  }
}

/** What a file says of all letters of a paragraph stays with those that aren't among these. */
function leaveToOthers(nodes: readonly ChildNode[]): void {
  const line = nodes[0]?.parentElement?.closest<HTMLElement>(`[data-letters]:not(${LOOKS})`)
  const { letters } = line?.dataset ?? {}
  if (!line || !letters) return
  delete line.dataset['letters']
  for (const other of [...line.childNodes])
    if (!nodes.some(node => other.contains(node)) && !isBlock(other)) {
      const said = h('span', { 'data-letters': letters })
      other.replaceWith(said)
      said.append(other)
    }
}

/** An element that holds these nodes and nothing else, only for their looks, goes along with them. */
function outermost(nodes: readonly ChildNode[]): readonly ChildNode[] {
  let outer = nodes
  for (;;) {
    const parent = outer[0]?.parentElement
    if (!parent?.matches(LOOKS) || parent.childNodes.length !== outer.length) return outer
    outer = [parent]
  }
}

function undress(wrapper: HTMLElement, { tags, property, line, attribute }: Rule): void {
  const said = [
    tags,
    property && `[style*="${property}"]`,
    line && `[style*="${line}"]`,
    attribute && `font[${attribute}]`,
  ].filter(Boolean)
  for (const element of wrapper.querySelectorAll<HTMLElement>(said.join(','))) {
    if (property) element.style.removeProperty(property)
    if (line && element.style.textDecorationLine) {
      const others = element.style.textDecorationLine.split(' ').filter(one => one !== line)
      element.style.textDecoration = ''
      element.style.textDecorationLine = others.join(' ')
    }
    if (attribute) element.removeAttribute(attribute)
    if (!element.getAttribute('style')) element.removeAttribute('style')
    const named = tags !== undefined && element.matches(tags)
    if (named && element.hasAttributes()) {
      const plain = h('span', { style: element.getAttribute('style') }, [...element.childNodes])
      element.replaceWith(plain)
    } else if (named || (element.matches('span,font') && !element.hasAttributes()))
      element.replaceWith(...element.childNodes)
  }
}

function addLine({ style }: HTMLElement, line: string): void {
  style.textDecorationLine = [style.textDecorationLine, line].filter(Boolean).join(' ')
}

/** One element says what two would: an only child takes the looks over, and equal neighbours become one. */
function tidy(wrapper: HTMLElement): void {
  const only = wrapper.childNodes.length === 1 ? wrapper.firstChild : null
  if (only instanceof HTMLElement && only.matches('span:not([class])') && wrapper.hasAttributes()) {
    only.style.cssText = `${only.style.cssText} ${wrapper.style.cssText}`
    wrapper.removeAttribute('style')
  }
  if (!wrapper.hasAttributes()) {
    wrapper.replaceWith(...wrapper.childNodes)
    return
  }
  const { previousSibling: before } = wrapper
  if (before instanceof HTMLElement && before.cloneNode(false).isEqualNode(wrapper.cloneNode(false))) {
    before.append(...wrapper.childNodes)
    wrapper.remove()
  }
}
