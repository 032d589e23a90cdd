// What is known while a file is read: the file itself, and the page whose shapes are being read.

import type { ShapeElement } from '../../../deck/elements'
import type { DeckTheme } from '../../../deck/themes/types'
import type { ColorScheme } from '../../../office/colors/drawing-colors'
import type { OfficePackage, Relationships } from '../../../office/package/package'
import type { XmlElement } from '../../../office/plain-tree'
import type { LossCounts } from '../../losses'
import type { PageName } from '../source/origins'
import type { MediaStore } from './media'

export interface Source {
  readonly office: OfficePackage
  readonly media: MediaStore
  /** The ids of the deck's slides by their parts, for links that lead to them. */
  readonly slideIds: ReadonlyMap<string, string>
  /** Of the deck's slides, in px. */
  readonly size: readonly [width: number, height: number]
  /** Slide px for an EMU, across and down. */
  readonly across: number
  readonly down: number
  /** How much larger letters and lines are on the deck's slides than in the file. */
  readonly scale: number
  /** The suite wrote the file itself, so names say what shapes are. */
  readonly isOwn: boolean
  /** Nothing in it is another program's: texts say their own sizes, and shrink by themselves. */
  readonly isPure: boolean
  /** What the deck's theme says anyway isn't stored with texts. */
  readonly theme: DeckTheme
  /** The text styles of the presentation and its tables. */
  readonly textStyle?: XmlElement
  readonly tableStyles: ReadonlyMap<string, Element>
}

/** The looks that a theme offers for references to it, with the pictures that they use. */
export interface ThemeStyles {
  readonly colors: ColorScheme
  readonly majorFont: string
  readonly minorFont: string
  /** Fills, lines and backgrounds; references count from 1. */
  readonly fills: readonly XmlElement[]
  readonly lines: readonly XmlElement[]
  readonly grounds: readonly XmlElement[]
  readonly links: Relationships
}

/** A master, or a layout with its master: where places get what they don't say themselves. */
export interface Template {
  readonly part: string
  readonly root: XmlElement
  readonly links: Relationships
  readonly theme: ThemeStyles
  /** The shapes that are places. */
  readonly places: readonly XmlElement[]
  readonly master?: Template
}

export interface Page {
  readonly source: Source
  readonly links: Relationships
  readonly theme: ThemeStyles
  /** Absent for the shapes of templates themselves, whose places aren't shown. */
  readonly template?: Template
  /** The numbers of shapes, with the ids of elements and keys of groups that came of them. */
  readonly ids: Map<string, string>
  /** The ends of lines, by numbers of shapes, until all elements are known. */
  readonly ends: Map<ShapeElement, { from?: End; to?: End }>
  readonly losses: LossCounts
  /** What elements need to know where they come from. */
  readonly origin?: { page: PageName; numbers: ReadonlyMap<XmlElement, number> }
}

export interface End {
  shape: string
  site: number
}
