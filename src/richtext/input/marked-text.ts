// Text that a file marks changes like any other, and its marks stay around it (`model/file-marks.ts`): what is written in
// place of a field's text is its text, and an emptied field can be filled again. The browser would drop a mark together with
// its last letter.
import { HINTS, isReference, OPEN, textOfMark } from '../model/file-marks'
import { isUnseenBreak } from '../model/lines'
import { BLOCK_SEL, CELLS, isInline, LOOKS, PIECES } from '../model/pieces'
import { END_SIZE } from '../model/vocabulary'
import { caretAt } from '../selection/select'
import { textRuns } from '../selection/text-runs'

/** The marks of the line in which a range lies, or of all that it reaches over. */
function marksAround({ commonAncestorContainer: common }: Range): HTMLDataElement[] {
  const home = common instanceof Element ? common : common.parentElement
  return [...((home?.closest(`${BLOCK_SEL},${CELLS}`) ?? home)?.querySelectorAll('data') ?? [])]
}

/** A mark may lose its last letter with what the range holds, or stand without any beside it. */
export function endangersMarks(range: Range): boolean {
  const { startContainer: home, startOffset, endContainer, endOffset } = range
  const marks = marksAround(range)
  if (marks.length === 0) return false
  const isWithin = home instanceof Text && home === endContainer && startOffset > 0 && endOffset < home.length
  return !isWithin && marks.some(mark => !textOfMark(mark) || range.intersectsNode(mark))
}

/**
 * The text of a range is about to go, or to be marked as removed. What is answered sees to the marks afterwards, and to the
 * caret: where only the text of one mark went, or other text comes in its place, it stands in the mark to which the first
 * letter belonged.
 */
export function holdMarks(range: Range, isReplaced: boolean): (caret: Range, stays?: boolean) => Range {
  const marks = marksAround(range).filter(mark => range.intersectsNode(mark) && wordsOf(mark))
  const first = toLetters(range)
  const at = range.startOffset
  const hint = first?.parentElement?.closest(HINTS)
  const isInLine = lineAt(range)?.contains(range.endContainer) ?? true
  const taken = wordsOf(range.commonAncestorContainer, range)
  const isWhole = (mark: Element) => isInLine && wordsOf(mark) === taken
  const going = new Set(marks.filter(mark => isReference(mark) && wordsOf(mark, range) === wordsOf(mark)))
  const home = marks.findLast(
    mark => first && mark.contains(first) && !going.has(mark) && (isReplaced || isWhole(mark)),
  )
  const isAnswered = hint && isWhole(hint)
  const line = hint && lineAt(range)
  return (caret, stays = false) => {
    if (isAnswered) hint.removeAttribute('data-hint')
    // Where the hint was all of a paragraph, what is said of the letters there was said of the hint.
    if (isAnswered) line?.removeAttribute('data-letters')
    if (stays) {
      for (const mark of marks) if (mark !== home && (going.has(mark) || !isWhole(mark))) goWith(mark, caret)
      const isInside = !home || !isReplaced || home.contains(caret.startContainer)
      return isInside ? caret : caretAt(home, home.childNodes.length)
    }
    if (isAnswered && first) undress(hint, first)
    for (const mark of marks.filter(mark => !home || !mark.contains(home)))
      if (!mark.textContent && !mark.querySelector(PIECES)) mark.remove()
    if (!first || !(home?.contains(first) ?? (isReplaced && marks.length > 0))) return caret
    if (home && !home.isConnected) putBack(home, caret)
    if (!first.isConnected) return caret
    // Without a letter before it the caret would be taken for one on the other side of the mark's edge.
    if (at === 0) first.insertData(0, OPEN)
    return caretAt(first, at || OPEN.length)
  }
}

/** The hint in which a caret stands: it isn't text, and gives way as a whole to what is written there. */
export function hintAt(caret: Range): Range | undefined {
  const { startContainer: home, collapsed } = caret
  const hint = (home instanceof Element ? home : home.parentElement)?.closest(HINTS)
  if (!collapsed || !hint) return undefined
  const all = document.createRange()
  all.selectNodeContents(hint)
  return all
}

/** An empty line was cleared with all that stood in it, or gave way to the next one. */
function putBack(mark: Element, caret: Range): void {
  let top = mark
  while (top.parentElement && isInline(top.parentElement)) top = top.parentElement
  caret.insertNode(top)
  if (isUnseenBreak(top.nextSibling)) top.nextSibling.remove()
}

/** The letters of a node, or those that a range holds of it, without what is marked as removed. */
const wordsOf = (node: Node, range?: Range): string =>
  textRuns(node, range)
    .flat()
    .map(({ node, start, end }) => (node.parentElement?.closest('del') ? '' : node.data.slice(start, end)))
    .join('')
    .replaceAll(OPEN, '')

/** A mark whose text is all removed, and more around it, is removed as well. The caret stays on its side of the text. */
function goWith(mark: HTMLDataElement, caret: Range): void {
  const [change, other] = mark.childNodes
  if (!(change instanceof HTMLElement && change.localName === 'del') || other) return
  const isBehind = caret.startContainer === mark && caret.startOffset > 0
  mark.replaceWith(change)
  mark.append(...change.childNodes)
  change.append(mark)
  if (!isBehind) return
  caret.setStartAfter(change)
  caret.collapse(true)
}

/** A hint that has been answered leaves its looks behind. */
function undress(hint: Element, text: Text): void {
  while (text.parentElement?.matches(LOOKS) && text.parentElement !== hint)
    text.parentElement.replaceWith(text)
}

/** Lets a range begin and end in the letters that it holds; answers the text with the first one. */
function toLetters(range: Range): Text | undefined {
  const { commonAncestorContainer: common, startContainer, startOffset, endContainer, endOffset } = range
  if (common instanceof Text) return common
  const nodes = document.createTreeWalker(common, NodeFilter.SHOW_TEXT)
  const texts: Text[] = []
  for (let node = nodes.nextNode(); node instanceof Text; node = nodes.nextNode()) {
    const from = node === startContainer ? startOffset : 0
    const to = node === endContainer ? endOffset : node.length
    if (from < to && range.intersectsNode(node)) texts.push(node)
  }
  const [first, last] = [texts[0], texts.at(-1)]
  if (!first || !last) return undefined
  if (first !== startContainer && isBare(range, first, true)) range.setStart(first, 0)
  if (last !== endContainer && isBare(range, last, false)) range.setEnd(last, last.length)
  return first === range.startContainer ? first : undefined
}

/** Nothing but marks and looks stand between the end of a range and a text in it. */
function isBare(range: Range, text: Text, atStart: boolean): boolean {
  const between = range.cloneRange()
  if (atStart) between.setEndBefore(text)
  else between.setStartAfter(text)
  return !between.cloneContents().querySelector(`${BLOCK_SEL},br,${PIECES}`)
}

/** A caret beside emptied marks stands behind them for what is deleted: they hold nothing that could go. */
export function pastEmptied(caret: Range, back: boolean): Range {
  const line = lineAt(caret)
  const texts = line ? document.createTreeWalker(line, NodeFilter.SHOW_TEXT) : undefined
  if (!texts) return caret
  const { startContainer: home, startOffset } = caret
  texts.currentNode = home instanceof Text ? home : (home.childNodes[startOffset] ?? home)
  let rest =
    home instanceof Text ? (back ? home.data.slice(0, startOffset) : home.data.slice(startOffset)) : ''
  let passed: HTMLDataElement | undefined
  for (let text: Node | null = texts.currentNode; text && !rest.replaceAll(OPEN, ''); ) {
    passed = emptiedAround(text) ?? passed
    text = back ? texts.previousNode() : texts.nextNode()
    rest = text?.nodeValue ?? ''
  }
  if (!passed) return caret
  const beside = document.createRange()
  beside.selectNode(passed)
  beside.collapse(back)
  return beside
}

/** The outermost mark without text around a node. */
function emptiedAround(node: Node): HTMLDataElement | undefined {
  let found: HTMLDataElement | undefined
  for (let mark = node.parentElement?.closest('data'); mark; mark = mark.parentElement?.closest('data'))
    if (mark.textContent && !textOfMark(mark)) found = mark
  return found
}

const NAMES = ['data-bm', 'data-hint']

/** The line of a place has a name, marks in it or an end of its own: a browser would give them to both halves of it. */
export const isMarkedLine = (place: Range): boolean =>
  marksAround(place).length > 0 || lineAt(place)?.matches(OF_ONE_LINE) === true

const OF_ONE_LINE = [...NAMES.map(name => `[${name}]`), `[style*="${END_SIZE}"]`].join()

const lineAt = ({ startContainer: home }: Range): Element | null =>
  (home instanceof Element ? home : home.parentElement)?.closest(BLOCK_SEL) ?? null

/** A line was parted. What is known by a name goes with its text; a half without any is a line like others. */
export function partMarks(first: Element, last: Element): void {
  const [bare, named] = textOfMark(first) ? [last, first] : [first, last]
  for (const name of NAMES) {
    const value = bare.getAttribute(name)
    bare.removeAttribute(name)
    if (value !== null) named.setAttribute(name, value)
  }
  const halves = [...first.querySelectorAll('data')]
  for (const half of last.querySelectorAll('data')) {
    const other = halves.find(({ value }) => value === half.value)
    const empty = other && [half, other].find(one => !textOfMark(one) && !one.querySelector(PIECES))
    if (empty) unwrap(empty)
  }
}

/** The caret stays where it is. */
function unwrap(mark: Element): void {
  const selection = getSelection()
  const [node, offset] = [selection?.anchorNode, selection?.anchorOffset ?? 0]
  const content = [...mark.childNodes]
  const place = node === mark ? content[offset] : undefined
  mark.replaceWith(...content)
  if (!selection || !node) return
  if (node !== mark) selection.collapse(node, offset)
  else if (place?.parentNode)
    selection.collapse(place.parentNode, [...place.parentNode.childNodes].indexOf(place))
}
