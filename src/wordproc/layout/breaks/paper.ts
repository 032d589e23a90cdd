// What the cutting of a document into pages works with: the page being filled, and the breaks it leads to.
import type { DocPoint, Ruler } from './ruler'

/** A cell that a break runs through, and the place in it where the new page goes on. */
export interface CellCut {
  cell: HTMLTableCellElement
  pt: DocPoint
}

export interface PageBreak {
  /** Where the page begins, in px from the top of the page element. */
  y: number
  /** Where the document is cut. */
  pt: DocPoint
  /** Before a block, between lines, in a table, or where the author asked for it. */
  kind: 'block' | 'line' | 'row' | 'forced'
  /** Pages are counted anew from this one on. */
  isAnew?: boolean
  /** The signs in which they are counted, and their first number. */
  numbers?: string | undefined
  /** Behind a break that the author asked for: the space above the first block, which other pages begin without. */
  above?: number
  /** In a table: the height of the header rows that are repeated; 0 when there are none. */
  head?: number
  /** In a table: the cells that the break runs through, each with its own cut. */
  cells?: CellCut[]
  /** Between lines: from `y` down to the letters of the first line. */
  ref?: number
}

/** What became of a block that didn't fit: dealt with, to be moved to the next page whole, or left as it is. */
export type Split = 'done' | 'move' | 'stays'

/** The page being filled. */
export interface Paper {
  readonly ruler: Ruler
  /** Breaks between lines say only their block, and those through cells only their row. */
  readonly isRough: boolean
  /** Room for text on an empty page. */
  readonly height: number
  top: number
  /** The lowest place where something still fits. */
  limit: number
  /** How many blocks stand on the page. */
  filled: number
  /** Begins the next page. `taken` is the room that repeated rows take at its top. */
  turn(page: PageBreak, taken?: number): void
}
