// Looks of the selected letters. Chosen at a bare caret they hold for what is typed next, which only the browser can
// do. For selected text its own commands take time that grows with the square of the length, so that is done here.

import { withPlainMarks } from '../selection/plain-marks'
import { selectedCells } from '../selection/selected-cells'
import { browserCommand } from '../surface/browser-command'
import { blockOf } from '../surface/primitives'
import type { TextSurface } from '../surface/text-surface'
import { dress, isLook, type LookChanges, type LookName, undressAll } from './looks'
import { lettersAt, lookBefore } from './selected-look'
import { type Stretch, stretchesOf } from './stretches'
import { spellTyped } from './typed-looks'

/** Runs an editing command on the selection as one undoable change. A switch without a value changes its state. */
export function exec(surface: TextSurface, command: string, value?: string): void {
  surface.restoreSel()
  surface.checkpoint()
  format(surface, command, value)
  surface.changed()
}

/** Letters are made smaller or moved by elements: a style would only move them, or know few sizes. */
const BY_ELEMENTS = ['subscript', 'superscript', 'fontSize']

/** The same in the middle of a change. */
export const format = (surface: TextSurface, command: string, value?: string): void =>
  withPlainMarks(() => formatNow(surface, command, value))

function formatNow(surface: TextSurface, command: string, value?: string): void {
  if (getSelection()?.isCollapsed === false && (isLook(command) || command === 'removeFormat')) {
    const stretches = selectedStretches(surface)
    const looks = isLook(command) ? { [command]: value ?? !holdsInAll(surface, stretches, command) } : null
    keepSelected(surface, stretches, () => {
      if (looks) return dressAll(surface, stretches, () => looks)
      tellOf(surface, stretches)
      for (const { nodes } of stretches) undressAll(nodes)
    })
    return
  }
  if (BY_ELEMENTS.includes(command)) spellTyped(surface)
  browserCommand('styleWithCSS', `${!BY_ELEMENTS.includes(command)}`)
  browserCommand(command, value)
  browserCommand('styleWithCSS', 'true')
}

/** Gives the selected text looks, in the middle of a change; each text by what the element around it looks like. */
export function dressSelected(surface: TextSurface, looksFor: (element: Element) => LookChanges): void {
  const stretches = selectedStretches(surface)
  keepSelected(surface, stretches, () => dressAll(surface, stretches, looksFor))
}

function selectedStretches(surface: TextSurface): Stretch[] {
  const selection = getSelection()
  if (!selection?.rangeCount || !surface.root.contains(selection.anchorNode)) return []
  const cells = selectedCells(surface)?.cells
  if (!cells) return stretchesOf(surface.root, selection.getRangeAt(0))
  return cells.flatMap(cell => {
    const content = document.createRange()
    content.selectNodeContents(cell)
    return stretchesOf(surface.root, content)
  })
}

/** Everything is read before anything changes: in turns, each reading would lay the text out anew. */
function dressAll(
  surface: TextSurface,
  stretches: readonly Stretch[],
  looksFor: (element: Element) => LookChanges,
): void {
  const work = stretches.flatMap(({ home, nodes }) => {
    const texts = nodes.flatMap(textsIn)
    const looks = texts.map(({ parentElement }) => looksFor(parentElement ?? home))
    const [first = looksFor(home), ...others] = looks
    const own = lookBefore(home, first)
    // An empty line has a height, and nothing else to see.
    if (texts.length === 0) return 'fontSize' in first ? [{ nodes, looks: first, own }] : []
    const alike = others.every(other => sameLooks(other, first))
    if (alike) return [{ nodes, looks: first, own }]
    return texts.map((text, at) => ({ nodes: [text], looks: looks[at] ?? first, own }))
  })
  tellOf(surface, stretches)
  for (const { nodes, looks, own } of work) dress(nodes, looks, own)
}

const tellOf = (surface: TextSurface, stretches: readonly Stretch[]) =>
  surface.willLook(stretches[0]?.nodes[0], stretches.at(-1)?.nodes.at(-1))

const sameLooks = (one: LookChanges, other: LookChanges): boolean =>
  one === other || (Object.keys(one) as LookName[]).every(name => one[name] === other[name])

function textsIn(node: Node): Text[] {
  if (node instanceof Text) return node.data ? [node] : []
  return [...node.childNodes].flatMap(textsIn)
}

function holdsInAll(surface: TextSurface, stretches: readonly Stretch[], name: LookName): boolean {
  const texts = stretches.flatMap(({ nodes }) => nodes.flatMap(textsIn)).filter(({ data }) => data.trim())
  const elements = new Set(texts.flatMap(({ parentElement }) => parentElement ?? []))
  return (
    elements.size > 0 &&
    [...elements].every(element =>
      Object.entries(lettersAt(surface, element)).some(([look, holds]) => holds && look === name),
    )
  )
}

/** Selects the same letters again, in the same direction. */
function keepSelected(surface: TextSurface, stretches: readonly Stretch[], change: () => void): void {
  const selection = getSelection()
  const [first, last] = [stretches[0]?.nodes[0], stretches.at(-1)?.nodes.at(-1)]
  if (!selection || !first || !last) return
  const backwards =
    selection.focusNode === selection.getRangeAt(0).startContainer &&
    selection.focusOffset === selection.getRangeAt(0).startOffset
  const cells = selectedCells(surface)?.cells
  const [start, end] = [leafOf(first, 'firstChild'), leafOf(last, 'lastChild')]
  const { endContainer, endOffset } = selection.getRangeAt(0)
  // The selection may reach into a line of which it holds nothing.
  const beyond = blockOf(surface, endContainer)?.contains(end) === false
  change()
  const [firstCell, lastCell] = [cells?.[0], cells?.at(-1)]
  const from: Place = firstCell ? [firstCell, 0] : placeAt(start, false)
  const to: Place = lastCell
    ? [lastCell, lastCell.childNodes.length]
    : beyond
      ? [endContainer, endOffset]
      : placeAt(end, !(end instanceof HTMLBRElement))
  if (backwards) selection.setBaseAndExtent(...to, ...from)
  else selection.setBaseAndExtent(...from, ...to)
  surface.lastRange = selection.getRangeAt(0).cloneRange()
}

type Place = [Node, number]

function leafOf(node: Node, side: 'firstChild' | 'lastChild'): Node {
  let leaf = node
  for (let next = leaf[side]; next; next = leaf[side]) leaf = next
  return leaf
}

function placeAt(leaf: Node, behind: boolean): Place {
  if (leaf instanceof Text) return [leaf, behind ? leaf.length : 0]
  const siblings: Node[] = [...(leaf.parentNode?.childNodes ?? [])]
  return [leaf.parentNode ?? leaf, siblings.indexOf(leaf) + Number(behind)]
}
