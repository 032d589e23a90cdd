// Measures the laid-out page in its own px: the screen's zoom and scrolling are taken out, so a document
// measures the same however it is shown.

export interface Box {
  top: number
  bottom: number
}

/** A place in the document: before a child of an element, or before a character of a text. */
export interface DocPoint {
  node: Node
  offset: number
}

export interface Ruler {
  /** The border box of an element. */
  box(element: Element): Box
  /** The point before an element. */
  before(element: Element): DocPoint
  /** The boxes of a text or of some of its characters, one or more for each line. */
  textBoxes(text: Text, start?: number, end?: number): Box[]
  /** To be called after a pause, in which the page may have been scrolled or zoomed. */
  lookAgain(): void
}

export function createRuler(root: HTMLElement): Ruler {
  let page: DOMRect
  let scale: number
  const lookAgain = () => {
    page = root.getBoundingClientRect()
    scale = page.width / root.offsetWidth || 1
  }
  lookAgain()
  const range = document.createRange()
  const indexOf = createIndex()
  const own = ({ top, bottom }: DOMRect): Box => ({
    top: (top - page.top) / scale,
    bottom: (bottom - page.top) / scale,
  })
  return {
    box: element => own(element.getBoundingClientRect()),
    before: element => ({ node: element.parentNode ?? element, offset: indexOf(element) }),
    textBoxes(text, start = 0, end = text.length) {
      // Moving a range by its ends compares places in the whole document.
      if (range.startContainer !== text) range.selectNodeContents(text)
      range.setStart(text, start)
      range.setEnd(text, end)
      return Array.from(range.getClientRects())
        .filter(({ width, height }) => width || height)
        .map(own)
    },
    lookAgain,
  }
}

/** Places of nodes among their siblings; each parent is counted once. */
export function createIndex(): (node: Node) => number {
  const known = new Map<Node, number>()
  return node => {
    if (!known.has(node))
      Array.from(node.parentNode?.childNodes ?? [], (child, index) => known.set(child, index))
    return known.get(node) ?? 0
  }
}

/** Tolerance of every comparison of positions, in px. */
export const EPS = 0.5

/** Elements that are never cut. */
const WHOLE = new Set([
  'IMG',
  'HR',
  'SVG',
  'CANVAS',
  'VIDEO',
  'IFRAME',
  'OBJECT',
  'INPUT',
  'SELECT',
  'TEXTAREA',
])
const BLOCK_LAYOUT = new Set(['block', 'list-item', 'table', 'flex', 'grid', 'flow-root'])

export const isWhole = (element: Element): boolean => WHOLE.has(element.tagName.toUpperCase())
/** Whether it takes up room: pictures over and behind the text don't. */
export const isShown = (element: Element): boolean =>
  !element.classList.contains('apart') && element.getClientRects().length > 0
export const isBlockLike = (element: Element): boolean => BLOCK_LAYOUT.has(getComputedStyle(element).display)

/** Holds only blocks: such an element is cut between or within its children, never by lines of its own. */
export function isContainer(element: Element): boolean {
  if (element.tagName === 'TABLE' || isWhole(element) || !element.firstElementChild) return false
  for (const child of element.childNodes) if (child instanceof Text && child.data.trim()) return false
  return [...element.children].every(child => !isShown(child) || isBlockLike(child))
}
