// What is known of the file while its text is written as that of a Word file.

import type { OpenDocument } from '../../office/open-document/source'
import type { Place, Styles } from '../../office/open-document/styles'
import type { PackageDraft } from '../../office/package/package-draft'
import type { XmlElement } from '../../office/plain-tree'
import type { Changes } from './changes'
import type { Comments } from './comments'
import type { ListPlace, Lists } from './lists'
import type { TextStyles } from './looks/styles'
import type { Sections } from './pages'
import type { References } from './references'

export interface Odt {
  readonly file: OpenDocument
  readonly styles: Styles
  readonly looks: TextStyles
  /** The package of today that the text is written into. */
  readonly out: PackageDraft
  /** The width of the text in twips. */
  readonly column: number
  /** Whether the first paragraph of a cell has its space above, and the last one that below. */
  readonly spacesInCells: { readonly above: boolean; readonly below: boolean }
  readonly changes: Changes
  readonly comments: Comments
  readonly lists: Lists
  readonly references: References
  readonly sections: Sections
  /** The notes of each kind as markup, in the order of their references. */
  readonly notes: Readonly<Record<'footnote' | 'endnote', string[]>>
  /** Runs that stand at the beginning of the next paragraph. */
  waiting: string
  /** What the reader met and left out, in words for the user. */
  readonly losses: Set<string>
  /** For drawings, bookmarks and changes alike. */
  readonly newId: () => number
  /** Writes blocks: lists, cells, frames and notes come back here for what they hold. */
  readonly write: (odt: Odt, spot: Spot, elements: readonly XmlElement[]) => string
  /** Writes a paragraph of a list. */
  readonly writeItem: (odt: Odt, spot: Spot, paragraph: XmlElement, place: ListPlace) => string
}

/** Where the text stands. */
export interface Spot {
  readonly place: Place
  /** The part of the package. */
  readonly part: string
}

export const BODY: Spot = { place: 'body', part: 'word/document.xml' }
