// The lines of a paragraph, as the browser broke them: where each one stands and where it begins in the text.
import { type Box, type DocPoint, isShown, isWhole, type Ruler } from './ruler'

export interface Line extends Box {
  /** Where the line begins. It takes a search in the text, so it is asked only of lines that begin a page. */
  start(): DocPoint
}

/** Letters of one line stand this close to its top at least, in px. */
const TOUCH = 1

/** The lines of a block in document order. A picture with several lines of text beside it is one line with them. */
export function lineBoxes(block: Element, ruler: Ruler): Line[] {
  return joinRows(piecesOf(block, ruler))
}

/**
 * The smallest pieces of a node that can't be cut: the rows of each text, and pictures. Whoever asks for the pieces of
 * `inner` nodes too gives this function a memory.
 */
export function piecesOf(
  node: Node,
  ruler: Ruler,
  inner = (child: Node): readonly Line[] => piecesOf(child, ruler),
): readonly Line[] {
  if (node instanceof Text) return textRows(node, ruler)
  if (!(node instanceof Element) || !isShown(node)) return []
  if (isWhole(node)) return [{ ...ruler.box(node), start: () => ruler.before(node) }]
  return Array.from(node.childNodes).flatMap(inner)
}

/**
 * The same place as far out as it can be said: what begins at the point goes over to the new page whole, so
 * that no bullet or empty frame of it stays behind.
 */
export function outermost(point: DocPoint, block: Element): DocPoint {
  let { node, offset } = point
  while (node !== block && node.parentNode && isBlank(node, offset)) {
    offset = Array.prototype.indexOf.call(node.parentNode.childNodes, node)
    node = node.parentNode
  }
  return { node, offset }
}

/** Nothing that is seen stands in the node before the offset. */
function isBlank(node: Node, offset: number): boolean {
  if (node instanceof Text) return !node.data.slice(0, offset).trim()
  return Array.from(node.childNodes)
    .slice(0, offset)
    .every(child =>
      child instanceof Text ? !child.data.trim() : !(child instanceof Element && isShown(child)),
    )
}

/**
 * Boxes on one height are one row. Many fonts are higher than their lines, so that neighbouring lines overlap a
 * little: only more than half of the lower box counts. What stands above the row, beside a picture that the
 * text flowed around, belongs to it too.
 */
function joinRows<Row extends Box>(boxes: readonly Row[]): Row[] {
  const rows: Row[] = []
  for (const box of boxes) {
    const row = rows.at(-1)
    const shared = row ? Math.min(row.bottom, box.bottom) - Math.max(row.top, box.top) : 0
    const half = row ? Math.min(row.bottom - row.top, box.bottom - box.top) / 2 : 0
    if (row && (shared > half || box.top < row.top)) {
      row.top = Math.min(row.top, box.top)
      row.bottom = Math.max(row.bottom, box.bottom)
    } else rows.push({ ...box })
  }
  return rows
}

function textRows(text: Text, ruler: Ruler): Line[] {
  const first = text.data.search(/\S/)
  if (first < 0) return []
  return joinRows(ruler.textBoxes(text)).map((row, index) => ({
    ...row,
    start: () => ({ node: text, offset: index === 0 ? first : rowStart(text, first, row.top, ruler) }),
  }))
}

/** The first character of the row that begins at `top`. */
function rowStart(text: Text, first: number, top: number, ruler: Ruler): number {
  let [low, high] = [first, text.length - 1]
  while (low < high) {
    const middle = (low + high) >> 1
    const box = ruler.textBoxes(text, middle, middle + 1)[0]
    if (box && box.top >= top - TOUCH) high = middle
    else low = middle + 1
  }
  while (low < text.length - 1 && /\s/.test(text.data[low] ?? '')) low++
  return low
}
