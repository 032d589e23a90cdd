// What a text says now. Whoever reads contents of a document (to count, sort, add up, copy or name them) reads them here:
// the elements hold more than that, such as words that were struck out while changes are recorded, or marks of notes.
import { writtenText } from './file-marks'
import { BLOCKS, CELLS } from './pieces'

/** Elements that begin a line. */
const LINES = `${BLOCKS},tr,${CELLS},br`
/** Say nothing in the text in which they stand; read by themselves they do. */
const SILENT = 'del,.fn-ref,.en-ref,.cmt-store'

/**
 * The text as it reads now, each paragraph and line break a line. It comes from the elements and not from what is drawn:
 * far text may be invisible at the moment.
 */
export function linesNow(text: Node): string[] {
  const lines = ['']
  const add = (words: string) => {
    lines.push((lines.pop() ?? '') + words)
  }
  const read = (node: Node): void => {
    if (node instanceof Text) add(writtenText(node))
    if (node instanceof Element) {
      if (node !== text && node.matches(SILENT)) return
      if (node.matches(LINES)) lines.push('')
      else if (node.matches('.tab')) add(' ')
    }
    for (const child of node.childNodes) read(child)
  }
  read(text)
  return lines.map(line => line.replace(/[ \t\r\n]+/g, ' ').replace(/^ | $/g, ''))
}

/** The same as one line. */
export const textNow = (text: Node): string => linesNow(text).filter(Boolean).join(' ').trim()

/** A number with a raised digit behind it, which is the mark of a note, as tables of statistics have them. */
const MARKED_NUMBER = /^[-−–(]?\d[\d\s.,]*$/

/** A copy without what was struck out. */
export function copyNow<Part extends Element>(part: Part): Part {
  const copy = part.cloneNode(true) as Part
  for (const gone of copy.querySelectorAll('del')) gone.remove()
  return copy
}

/** A copy of a cell that holds what it says now, and of a number nothing but the number. */
export function valueNow<Cell extends Element>(cell: Cell): Cell {
  const copy = copyNow(cell)
  const marks = [...copy.querySelectorAll('sup:not([class])')]
  if (marks.length === 0) return copy
  const bare = copyNow(copy)
  for (const mark of bare.querySelectorAll('sup:not([class])')) mark.remove()
  return MARKED_NUMBER.test(textNow(bare)) ? bare : copy
}

/** What a cell holds, as one line. */
export const cellNow = (cell: Element): string =>
  textNow(cell.querySelector('sup:not([class])') ? valueNow(cell) : cell)
