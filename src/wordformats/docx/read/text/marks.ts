// Marks around the text: bookmarks, controls, fields. Each stands around the text that it holds, in as many pieces as the
// text has; where it holds none it stands there empty. Bookmarks may begin and end anywhere, also between paragraphs.
import { attr, deep, kid } from '../../../../office/xml'
import { BLOCK_SEL } from '../../../../richtext/model/pieces'
import { MOVE_RANGE, nameOfMove } from '../../moves'
import { nameOfThing } from '../../things'
import { isOn } from '../parts/properties'
import { inFieldCode, isPlain, make, type OpenMark, type Story } from '../story'

/** The element inside `target` into which text goes that comes now. */
export function markHost({ docx, marks }: Story, target: HTMLElement): HTMLElement {
  let host = target
  for (const mark of marks) {
    mark.isPlaced = true
    if (isWithin(host, mark.value)) continue
    const last = host.lastChild
    if (last instanceof HTMLDataElement && last.value === mark.value) host = last
    else {
      const piece = make(docx, 'data', { data: { ref: mark.reference, hint: mark.isHint ? '1' : undefined } })
      piece.value = mark.value
      host = host.appendChild(piece)
    }
  }
  return host
}

function isWithin(element: Element, value: string): boolean {
  for (let around: Element | null = element; around; around = around.parentElement)
    if (around instanceof HTMLDataElement && around.value === value) return true
  return false
}

export function openMark(story: Story, target: HTMLElement, mark: OpenMark): void {
  story.marks.push(mark)
  markHost(story, target)
}

export function closeMark(story: Story, target: HTMLElement, value: string): void {
  if (!story.marks.some(mark => mark.value === value)) return
  markHost(story, target)
  story.marks = story.marks.filter(mark => mark.value !== value)
}

/** A mark that the page only knows by its name: the edge of what may be edited, or of what was moved. */
export function placeEdge(story: Story, target: HTMLElement, edge: Element): void {
  const [, way = '', side] = MOVE_RANGE.exec(edge.nodeName) ?? []
  if (side === 'Start') story.moves.set(way, nameOfMove(edge))
  else if (side) story.moves.delete(way)
  if (!isPlain(story)) return
  const value = edge.nodeName === 'w:bookmarkStart' ? bookmarkValue(edge) : nameOfThing(edge)
  openMark(story, target, { value })
  closeMark(story, target, value)
}

/** A paragraph that the page doesn't have leaves its edges and bookmarks to the next one. */
export function passEdges({ between, bookmarkEnds }: Story, paragraph: Element): void {
  for (const one of deep(paragraph, '*'))
    if (
      one.nodeName === 'w:bookmarkStart'
        ? paragraph.contains(bookmarkEnds.get(one) ?? null) && bookmarkValue(one) !== LAST_PLACE
        : EDGE.test(one.nodeName)
    )
      between.push(one)
}

/** Contents have no room for bookmarks: theirs stand behind them, where links and references still find them. */
export function passBookmarks({ between }: Story, line: Element): void {
  for (const one of [...bookmarksBefore(line), ...deep(line, 'w:bookmarkStart')])
    if (one.nodeName === 'w:bookmarkStart' && bookmarkValue(one) !== LAST_PLACE) between.push(one)
}

const EDGE = /^w:(perm|move(From|To)Range)(Start|End)$/

/** Word's own mark of the place where somebody wrote last */
const LAST_PLACE = '#_GoBack'

/** Those behind the last paragraph of a text stand at its end. */
export function endEdges(story: Story, last: Element | null): void {
  if (story.between.length === 0 || !(last instanceof HTMLElement) || !last.matches(BLOCK_SEL)) return
  const end = last.lastChild
  for (const edge of story.between.splice(0)) placeEdge(story, last, edge)
  // The break that keeps an empty line open stays the last in it.
  if (end instanceof HTMLBRElement) last.append(end)
}

const bookmarkValue = (bookmark: Element): string => `#${attr(bookmark, 'w:name')}`

export function openBookmark(story: Story, target: HTMLElement, start: Element): void {
  const end = story.bookmarkEnds.get(start)
  const value = bookmarkValue(start)
  if (!end || value === LAST_PLACE || story.marks.some(mark => mark.value === value)) return
  story.marks.push({ value, end })
  // One that begins in the code of a field stands around all of it.
  if (!inFieldCode(story, Number.POSITIVE_INFINITY)) markHost(story, target)
}

export function closeBookmark(story: Story, target: HTMLElement, end: Element): void {
  const mark = story.marks.find(one => one.end === end)
  if (mark) closeMark(story, target, mark.value)
}

/** Sees to the marks that begin and end between the last paragraph and this one, and gives those that had waited for it. */
export function passMarks(story: Story, paragraph: Element, block: HTMLElement): readonly Element[] {
  const isBehind = ({ end }: OpenMark) =>
    end !== undefined && (end.compareDocumentPosition(paragraph) & Node.DOCUMENT_POSITION_FOLLOWING) > 0
  if (story.marks.length > 0) story.marks = story.marks.filter(mark => !isBehind(mark))
  const waiting = story.between.splice(0)
  for (const edge of waiting) placeEdge(story, block, edge)
  for (const mark of bookmarksBefore(paragraph))
    if (mark.nodeName === 'w:bookmarkStart') openBookmark(story, block, mark)
    else closeBookmark(story, block, mark)
  if (story.marks.some(({ isPlaced }) => !isPlaced)) markHost(story, block)
  return waiting
}

/** Those that stand directly before a paragraph, or before the row or cell that it begins. */
function bookmarksBefore(paragraph: Element): Element[] {
  const found: Element[] = []
  for (
    let at: Element | null = paragraph;
    at && !/^w:(body|txbxContent)$/.test(at.nodeName);
    at = at.parentElement
  ) {
    let before = at.previousElementSibling
    for (; before?.nodeName.startsWith('w:bookmark'); before = before.previousElementSibling)
      found.unshift(before)
    // Behind other text they have been passed already.
    if (before && !/Pr$|^w:tblGrid$/.test(before.nodeName)) break
  }
  return found
}

/** A control that asks for its text, and holds nothing but the hint. */
export const isHint = (control: Element): boolean => isOn(kid(kid(control, 'w:sdtPr'), 'w:showingPlcHdr'))

/** Controls whose whole content is one paragraph stand around its text, like those in a line. */
function lineControls(paragraph: Element): Element[] {
  const found: Element[] = []
  for (let at = paragraph; ; ) {
    const content = at.parentElement
    const control = content?.nodeName === 'w:sdtContent' && content.parentElement
    if (!control || content.childElementCount > 1) break
    found.unshift(control)
    at = control
  }
  return found
}

const ENDS = new Map([
  ['w:tr', 'w:tbl'],
  ['w:tc', 'w:tr'],
])

/** Those of other texts, of which the body is one. */
const ROOM = /^w:(body|tc|txbxContent|footnote|endnote|hdr|ftr)$/

/**
 * Begins a paragraph, a table, a row or a cell. What is answered takes the elements that were built of it: they say which
 * controls stand around them.
 */
export function enterControls(story: Story, source: Element): (built: Iterable<Element>) => void {
  const own = source.nodeName === 'w:p' ? lineControls(source) : []
  const marks = own.map((control): OpenMark => ({ value: nameOfThing(control), isHint: isHint(control) }))
  story.marks.push(...marks)
  const around: Element[] = []
  for (
    let at = (own[0] ?? source).parentElement;
    at && !ROOM.test(at.nodeName) && at.nodeName !== ENDS.get(source.nodeName);
    at = at.parentElement
  )
    if (/^w:(sdt|customXml)$/.test(at.nodeName)) around.unshift(at)
  return built => {
    if (marks.length > 0) story.marks = story.marks.filter(mark => !marks.includes(mark))
    if (around.length === 0) return
    for (const element of built) {
      element.setAttribute('data-in', around.map(nameOfThing).join(' '))
      if (around.some(isHint)) element.setAttribute('data-hint', '1')
    }
  }
}
