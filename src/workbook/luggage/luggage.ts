// What a file says of a sheet beyond what the suite shows or changes. It stays with the sheet in the file's own words and
// goes back when the workbook is saved; only the places that it names move along with the cells.
import type { KeptLink } from '../../office/package/kept-parts'
import type { FileWords } from '../tool-records'

export interface Luggage {
  /** Attributes of elements that the suite writes itself, by the names of the elements. */
  attributes?: Record<string, Record<string, string>>
  /** The XML of whole elements, or of what else stands in an element that the suite writes itself. */
  elements?: Record<string, string>
  /** What the elements refer to. */
  links?: KeptLink[]
  /** The formats that the order of rows names, by the numbers that it gives them. */
  formats?: Record<string, string>
  /** The settings of a printer and its own size of paper, and the page that they were made for. */
  printer?: { of: string; links: KeptLink[]; size: Record<string, string> }
  /** Parts that tell of cells of this sheet. */
  parts?: SheetPart[]
  objects?: SheetObject[]
  /** All parts that are printed, the sheet's own print area first, and the columns that every page repeats. */
  printed?: { areas?: string; columns?: string }
  /** The sheet is one chart and nothing else. */
  chartSheet?: true
  /** The file says nothing of printing, and so it stays until somebody does. */
  plainPrint?: true
  /** The file leaves the paper to the printer, until somebody chooses one. */
  anyPaper?: true
  /** The file doesn't say how its pages lie, so elsewhere they stand upright, until somebody sets them up. */
  upright?: true
  /** What the file asks of columns that its filter looks through, each with a mark of what was made of it. */
  criteria?: (FileWords & { of: number })[]
  /** The colour of its tab by its role in the theme, as long as that is the colour. */
  tab?: { of: string; xml: string }
  /** The number of the sheet in its file, where slicers know it by that. */
  number?: string
  /** Only macros show the sheet. */
  deeplyHidden?: true
}

/** A table or a pivot table. */
export interface SheetPart {
  /** The type of the relationship that leads to it. */
  relation: string
  /** The content type. */
  type: string
  xml: string
  links?: KeptLink[]
  /** Where a pivot table has its data from: "Varaq1!A1:D100". */
  source?: string
  /** Formats that it lays over cells, by the numbers that it gives them. */
  formats?: Record<string, string>
}

/** A picture, a shape or anything else that lies over the cells and isn't a chart. */
export interface SheetObject {
  /** The whole anchor; its rows and columns are those below. Empty for a control that only stands in `control`. */
  xml: string
  control?: SheetControl
  links?: KeptLink[]
  from?: Corner
  to?: Corner
  /** How it follows the cells under it; "twoCell" also grows with them. */
  moves: 'twoCell' | 'oneCell' | 'absolute'
}

/** What a button, a box to tick, a list or an embedded document has besides its object in the drawing. */
export interface SheetControl {
  /** The shape in the old language for drawings, the kinds of shapes that it names, and its pictures. */
  vml: string
  kinds: string[]
  pictures?: KeptLink[]
  /** The elements of the sheet that tell of it, and what they refer to. */
  controls?: string
  oleObjects?: string
  links?: KeptLink[]
  /** The parts that say what it does to which cells, by their ids in these elements. */
  does?: Record<string, string>
}

export interface Corner {
  r: number
  c: number
}

/** Where the link of a cell leads. */
export interface CellLink {
  /** An address outside of the workbook. */
  to?: string
  /** A place in the workbook, or in what is outside. */
  at?: string
  tip?: string
  /** What the file shows in place of the address, as long as the cell says what it said. */
  shown?: string
}
