// What is known of the file while its text is read.

import type { Place, Styles } from '../../office/open-document/styles'
import type { RunProps } from '../docx/read/parts/properties'
import type { Note } from '../note-areas'
import type { Changes } from './changes'
import type { OpenComment } from './comments'
import type { ListPlace } from './lists'

export interface Odt {
  readonly styles: Styles
  /** The look of text that no style touches; the page takes it over. */
  readonly page: RunProps
  /** Tab stops count from the indent of their paragraph, not from the edge of the text. */
  readonly tabsFromIndent: boolean
  /** The address of a picture by its place in the package; undefined when it is missing or can't be shown. */
  picture(image: Element): string | undefined
  /** The address of a chart, drawn in a size in px, by the element that names or holds it. */
  chart(object: Element, width: number, height: number): string | undefined
  /** The names of the page layouts that begin in the text, in their order. */
  readonly pages: string[]
  /** In the order of their references. */
  readonly notes: Note[]
  /** What comments say, as markup. */
  readonly comments: string[]
  /** The comments by their names; an answer has that of the first one. */
  readonly commentNames: Map<string, string>
  /** The comments that are about the text that is being read. */
  open: readonly OpenComment[]
  readonly changes: Changes
  /** The series in which lists count, by the id or style of the list: others may go on in them. */
  readonly series: Map<string, string>
  /** The numbers with which items begin anew. */
  readonly starts: number[]
  /** Writes blocks: lists, cells, frames and notes come back here for what they hold. */
  readonly write: (odt: Odt, spot: Spot, elements: readonly Element[]) => string
  /** Writes a paragraph of a list. */
  readonly writeItem: (odt: Odt, spot: Spot, paragraph: Element, place: ListPlace) => string
}

/** Where the text stands. */
export interface Spot {
  readonly place: Place
}
