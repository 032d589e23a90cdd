// How the selected text looks, for the lists and buttons of the ribbon. What not all of it shares is mixed and
// shows as such.

import { listKind } from '../model/clauses'
import { withPlainMarks } from '../selection/plain-marks'
import { selectedCells } from '../selection/selected-cells'
import { anchorEl, blockOf } from '../surface/primitives'
import type { TextSurface } from '../surface/text-surface'
import type { LookChanges } from './looks'
import { chosenAtCaret } from './typed-looks'

/** Values as the ribbon's lists have them; empty where they differ. */
export interface Look {
  fontFamily: string
  fontSize: string
  spBefore: string
  spAfter: string
  /** The paragraph style in the gallery. */
  style: string
}

/** Of a larger selection so many texts are looked at. */
const ENOUGH = 500

export function selectedLook(surface: TextSurface): Look | undefined {
  const elements = selectedElements(surface)
  const [first, ...others] = elements.map(element => lookAt(surface, element))
  if (!first) return undefined
  for (const name of Object.keys(first) as (keyof Look)[])
    if (others.some(other => other[name] !== first[name])) first[name] = ''
  const { font, points } = chosenAtCaret(surface)
  if (font) first.fontFamily = firstFont(font)
  if (points) first.fontSize = `${points}`
  return first
}

/** The elements that hold selected text, or the one with the caret. */
function selectedElements(surface: TextSurface): Element[] {
  const range = surface.lastRange
  const cells = selectedCells(surface)?.cells
  const elements = new Set<Element>()
  if (range && !range.collapsed) {
    const texts = document.createTreeWalker(range.commonAncestorContainer, NodeFilter.SHOW_TEXT)
    texts.currentNode = range.startContainer
    for (let node: Node | null = texts.currentNode; node && elements.size < ENOUGH; node = texts.nextNode()) {
      if (cells && !cells.some(cell => cell.contains(node))) continue
      else if (node instanceof Text && holds(range, node)) elements.add(node.parentElement ?? surface.root)
      else if (elements.size > 0 && !range.intersectsNode(node)) break
    }
  }
  const caret = anchorEl(surface)
  return elements.size > 0 || !caret ? [...elements] : [caret]
}

/** Whether some of the text is selected, not only a place at its end. */
function holds(range: Range, text: Text): boolean {
  const start = text === range.startContainer ? range.startOffset : 0
  const end = text === range.endContainer ? range.endOffset : text.length
  return start < end && range.intersectsNode(text)
}

function lookAt(surface: TextSurface, element: Element): Look {
  const { fontFamily, fontSize } = getComputedStyle(element)
  const block = blockOf(surface, element)
  const { marginTop, marginBottom } = getComputedStyle(block ?? element)
  const points = (px: string) => Number.parseFloat(px) * 0.75
  return {
    fontFamily: firstFont(fontFamily),
    fontSize: `${Math.round(points(fontSize) * 2) / 2}`,
    spBefore: `${Math.round(points(marginTop))}`,
    spAfter: `${Math.round(points(marginBottom))}`,
    style: styleOf(block),
  }
}

const firstFont = (family: string) => (family.split(',')[0] ?? '').replace(/["']/g, '').trim()

function styleOf(block: Element | null): string {
  if (block?.classList.contains('title')) return 'title'
  const tag = block?.localName ?? 'p'
  return tag === 'div' || tag === 'li' ? 'p' : tag
}

/** What letters get from an element around them, as commands say it. */
const READ = {
  bold: css => Number(css.fontWeight) >= 600,
  italic: css => css.fontStyle === 'italic',
  fontName: css => firstFont(css.fontFamily),
  fontSize: css => `${Math.round(Number.parseFloat(css.fontSize) * 0.75 * 2) / 2}pt`,
  foreColor: css => css.color,
} satisfies Record<string, (css: CSSStyleDeclaration) => boolean | string>

export function lookOf(element: Element) {
  const css = getComputedStyle(element)
  return {
    bold: READ.bold(css),
    italic: READ.italic(css),
    fontName: READ.fontName(css),
    fontSize: READ.fontSize(css),
    foreColor: READ.foreColor(css),
  }
}

/** The same for the looks that are about to change: in a long text each one that is read takes its time. */
export function lookBefore(element: Element, changes: LookChanges): LookChanges {
  const css = getComputedStyle(element)
  const isRead = (name: string): name is keyof typeof READ => Object.hasOwn(READ, name)
  return Object.fromEntries(
    Object.keys(changes)
      .filter(isRead)
      .map(name => [name, READ[name](css)]),
  )
}

/** How the letters of an element are drawn, by the names of the commands that draw them so. */
export function lettersAt({ root }: TextSurface, element: Element) {
  const css = getComputedStyle(element)
  // Lines belong to the element that draws them, and run through everything inside it.
  let lines = ''
  for (let at: Element | null = element; at && at !== root; at = at.parentElement)
    lines += getComputedStyle(at).textDecorationLine
  return {
    bold: READ.bold(css),
    italic: READ.italic(css),
    underline: lines.includes('underline'),
    strikeThrough: lines.includes('line-through'),
    subscript: element.closest('sub') !== null,
    superscript: element.closest('sup') !== null,
  }
}

/** What is known of one element with selected text, by the names of the commands that bring it about. */
interface Reading extends ReturnType<typeof lettersAt> {
  align: string
  /** The kind of list that the text is an item of. */
  list: string
}

/** Many buttons ask for the same selection, one after the other. */
const readings = new WeakMap<Range, { version: number; all: readonly Reading[] }>()

function readSelected(surface: TextSurface, range: Range): readonly Reading[] {
  const version = surface.blocks.version()
  const known = readings.get(range)
  if (known?.version === version) return known.all
  const all = withPlainMarks(() =>
    selectedElements(surface).map(element => ({
      ...lettersAt(surface, element),
      align: getComputedStyle(element).textAlign,
      list: listKind(element) ?? '',
    })),
  )
  readings.set(range, { version, all })
  return all
}

const STATES: Readonly<Record<string, (reading: Reading) => boolean>> = {
  bold: ({ bold }) => bold,
  italic: ({ italic }) => italic,
  underline: ({ underline }) => underline,
  strikeThrough: ({ strikeThrough }) => strikeThrough,
  subscript: ({ subscript }) => subscript,
  superscript: ({ superscript }) => superscript,
  justifyLeft: ({ align }) => /left|start/.test(align),
  justifyCenter: ({ align }) => align === 'center',
  justifyRight: ({ align }) => /right|end/.test(align),
  justifyFull: ({ align }) => align === 'justify',
  insertOrderedList: ({ list }) => list === 'ol',
  insertUnorderedList: ({ list }) => list === 'ul',
}

/** The browser knows lists, and no clauses. */
const LIST_COMMANDS = { ol: 'insertOrderedList', ul: 'insertUnorderedList', none: '' } as const

/**
 * Whether a command holds for all of the selection, for none, or for a part. At a bare caret the browser says it, which
 * knows what was chosen for the letters to come.
 */
export function toggleState(surface: TextSurface, command: string): boolean | 'mixed' {
  const { lastRange } = surface
  const holds = STATES[command]
  if (lastRange && !lastRange.collapsed && holds) {
    const [first = false, ...others] = readSelected(surface, lastRange).map(holds)
    return others.some(other => other !== first) ? 'mixed' : first
  }
  const clause = anchorEl(surface)?.closest('[data-list]')
  if (clause && command.endsWith('List')) return command === LIST_COMMANDS[listKind(clause) ?? 'none']
  try {
    const ask = () => document.queryCommandState(command)
    return /underline|strike/i.test(command) ? withPlainMarks(ask) : ask()
  } catch {
    // Some browsers throw for a command they don't know; the button then shows as off.
    return false
  }
}
