// Where a letter is typed the browser makes ordinary spaces of no-break ones on both sides, as it puts no-break spaces
// itself at the ends of lines and beside other spaces. One between words is the writer's, and holds a date or an amount
// together: «14»°mart°2026, 5°000°000. At the edge of a bold word, of the mark of a note or of what was pasted the browser
// leaves its own, where a line could break no longer: there they become ordinary spaces.
import { BLOCKS, CELLS } from '../model/pieces'

const HARD = '\u00A0'

/**
 * The texts up to the space that was typed last, which before a no-break space of the writer has to be one itself. The next
 * word makes it ordinary: an amount in words before "soʻm" fits into more than one line.
 */
const typedSpaces = new WeakMap<Text, string>()

/** A sign in a text, counted from the end that typing leaves alone. */
interface Sign {
  readonly node: Text
  readonly before?: number
  readonly behind?: number
}

/**
 * Keeps in mind the writer's no-break spaces beside a range into which text is about to come. The answer puts them back when
 * it has come, and makes all others ordinary; it is told what was typed.
 */
export function keptSpaces(range: Range): (typed?: string | null) => void {
  const [left, right] = [signsFrom(range, true), signsFrom(range, false)]
  const isWriters = ([own, next]: readonly (Sign | undefined)[], across: Sign | undefined): boolean =>
    signAt(own) === HARD &&
    isLetter(signAt(next)) &&
    (!range.collapsed || isLetter(signAt(across)) || signAt(across) === HARD)
  const kept = [
    ...(!isTyped(left[0]) && isWriters(left, right[0]) ? [left[0]] : []),
    ...(isWriters(right, left[0]) ? [right[0]] : []),
  ]
  return typed => {
    for (const sign of kept) if (sign?.node.isConnected && signAt(sign) === ' ') put(HARD, sign)
    const [before] = left
    if (before?.node.isConnected && !kept.includes(before)) makeOrdinary(before)
    const selection = getSelection()
    if (typed !== ' ' || !selection?.isCollapsed) return
    const [space] = signsFrom(selection.getRangeAt(0), true)
    makeOrdinary(space)
    if (space) typedSpaces.set(space.node, upTo(space))
  }
}

/** The spaces beside a line break that is gone needn't be seen at the edge of a line any more. */
export function joinSpaces(caret: Range): void {
  const { startContainer: home, startOffset } = caret
  const place = caret.cloneRange()
  // Between two nodes the signs are counted from the end of the text before.
  const before = home instanceof Text ? null : home.childNodes[startOffset - 1]
  const texts = before && document.createTreeWalker(before, NodeFilter.SHOW_TEXT)
  const last = before instanceof Text ? before : texts?.lastChild()
  if (last instanceof Text) place.setStart(last, last.length)
  place.collapse(true)
  for (const back of [true, false]) makeOrdinary(signsFrom(place, back)[0])
}

/** A copy begins and ends with spaces that don't break, as at the edges of a line: within one they needn't. */
export function openEdges(first: Node, end: Range): void {
  const start = document.createRange()
  start.setStart(first, 0)
  makeOrdinary(signsFrom(start, false)[0])
  makeOrdinary(signsFrom(end, true)[0])
}

/** Between two words, or a word and a picture, a line may break at a space. */
function makeOrdinary(sign: Sign | undefined): void {
  if (signAt(sign) !== HARD || !sign) return
  const place = document.createRange()
  place.setStart(sign.node, placeOf(sign))
  place.setEnd(sign.node, placeOf(sign) + 1)
  const besides = (back: boolean) => isLetter(signAt(signsFrom(place, back)[0]))
  const { nextSibling, length } = sign.node
  const isAtPicture = nextSibling instanceof HTMLImageElement && placeOf(sign) === length - 1
  if (besides(true) && (isAtPicture || besides(false))) put(' ', sign)
}

/** In this order a caret behind the sign stays there. */
function put(text: string, sign: Sign): void {
  const at = placeOf(sign)
  sign.node.insertData(at, text)
  sign.node.deleteData(at + 1, 1)
}

const isLetter = (sign: string): boolean => sign !== '' && !/\s/.test(sign)

const upTo = (sign: Sign): string => sign.node.data.slice(0, placeOf(sign) + 1)
const isTyped = (sign: Sign | undefined): boolean =>
  sign !== undefined && typedSpaces.get(sign.node) === upTo(sign)

const placeOf = ({ node, before, behind = 0 }: Sign): number => before ?? node.length - behind
const signAt = (sign: Sign | undefined): string => (sign ? sign.node.data.charAt(placeOf(sign)) : '')

/** The two signs before or behind a range in its line. */
function signsFrom(range: Range, back: boolean): Sign[] {
  const { startContainer, startOffset, endContainer, endOffset } = range
  const [home, offset] = back ? [startContainer, startOffset] : [endContainer, endOffset]
  if (!(home instanceof Text)) return []
  const signs: Sign[] = []
  const line = home.parentElement?.closest(ROOM) ?? home
  const nodes = document.createTreeWalker(line, NodeFilter.SHOW_TEXT | NodeFilter.SHOW_ELEMENT)
  nodes.currentNode = home
  for (let node: Node | null = home; node && signs.length < 2; ) {
    // What stands behind a break or in an inner list isn't beside it.
    if (node instanceof HTMLBRElement || (node instanceof Text && !isIn(line, node))) break
    if (node instanceof Text) {
      let at = node === home ? (back ? offset - 1 : offset) : back ? node.length - 1 : 0
      for (; at >= 0 && at < node.length && signs.length < 2; at += back ? -1 : 1)
        signs.push(back ? { node, before: at } : { node, behind: node.length - at })
    }
    node = back ? nodes.previousNode() : nodes.nextNode()
  }
  return signs
}

const ROOM = `${BLOCKS},${CELLS}`

const isIn = (line: Node, text: Text): boolean =>
  text === line || text.parentElement === line || text.parentElement?.closest(ROOM) === line
