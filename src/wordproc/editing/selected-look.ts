// How the selected text looks, for the lists and buttons of the ribbon. What not all of it shares is mixed and
// shows as such.
import type { Editor } from './editor'
import { anchorEl, blockOf } from './primitives'
import { selectedCells } from './selected-cells'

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

export function selectedLook(editor: Editor): Look | undefined {
  const elements = selectedElements(editor)
  const [first, ...others] = elements.map(element => lookAt(editor, element))
  if (!first) return undefined
  for (const name of Object.keys(first) as (keyof Look)[])
    if (others.some(other => other[name] !== first[name])) first[name] = ''
  return first
}

/** The elements that hold selected text, or the one with the caret. */
function selectedElements(editor: Editor): Element[] {
  const range = editor.lastRange
  const cells = selectedCells(editor)?.cells
  const elements = new Set<Element>()
  if (range && !range.collapsed) {
    const texts = document.createTreeWalker(range.commonAncestorContainer, NodeFilter.SHOW_TEXT)
    texts.currentNode = range.startContainer
    for (let node: Node | null = texts.currentNode; node && elements.size < ENOUGH; node = texts.nextNode()) {
      if (cells && !cells.some(cell => cell.contains(node))) continue
      else if (node instanceof Text && holds(range, node)) elements.add(node.parentElement ?? editor.root)
      else if (elements.size > 0 && !range.intersectsNode(node)) break
    }
  }
  const caret = anchorEl(editor)
  return elements.size > 0 || !caret ? [...elements] : [caret]
}

/** Whether some of the text is selected, not only a place at its end. */
function holds(range: Range, text: Text): boolean {
  const start = text === range.startContainer ? range.startOffset : 0
  const end = text === range.endContainer ? range.endOffset : text.length
  return start < end && range.intersectsNode(text)
}

function lookAt(editor: Editor, element: Element): Look {
  const { fontFamily, fontSize } = getComputedStyle(element)
  const block = blockOf(editor, element)
  const { marginTop, marginBottom } = getComputedStyle(block ?? element)
  const points = (px: string) => Number.parseFloat(px) * 0.75
  return {
    fontFamily: (fontFamily.split(',')[0] ?? '').replace(/["']/g, '').trim(),
    fontSize: `${Math.round(points(fontSize) * 2) / 2}`,
    spBefore: `${Math.round(points(marginTop))}`,
    spAfter: `${Math.round(points(marginBottom))}`,
    style: styleOf(block),
  }
}

function styleOf(block: Element | null): string {
  if (block?.classList.contains('title')) return 'title'
  const tag = block?.localName ?? 'p'
  return tag === 'div' || tag === 'li' ? 'p' : tag
}

/** Whether a command of the browser's own editing holds for all of the selection, for none, or for a part. */
export function toggleState(command: string): 'true' | 'false' | 'mixed' {
  try {
    if (document.queryCommandIndeterm(command)) return 'mixed'
    return document.queryCommandState(command) ? 'true' : 'false'
  } catch {
    // Some browsers throw for a command they don't know; the button then shows as off.
    return 'false'
  }
}
