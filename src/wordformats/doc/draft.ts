// What the parts of the reader share: the file with its text and formatting, and the package of today that the
// document is written into. A `Part` of it is one run of text: the body, a header, the notes.
import type { PackageDraft } from '../../office/package/package-draft'
import { _t } from '../../shell/texts/translate'
import type { CharacterContext, RunFacts } from './looks/characters'
import type { ParagraphFacts } from './looks/paragraphs'
import type { Fonts, Styles } from './looks/styles'
import type { WordFile } from './stored/header'
import type { FormattedRanges } from './stored/pages'
import type { WordText } from './stored/text'

export interface Draft {
  readonly file: WordFile
  readonly text: WordText
  readonly characters: FormattedRanges
  readonly paragraphs: FormattedRanges
  readonly fonts: Fonts
  readonly styles: Styles
  readonly authors: readonly string[]
  readonly out: PackageDraft
  /** Markup that stands for a special character, by its place in the whole text. */
  readonly references: Map<number, string>
  /** What a paragraph has at its end, by the place of its mark: the properties of a section. */
  readonly sections: Map<number, string>
  /** The beginnings and ends of bookmarks, in the order of the text. */
  readonly bookmarks: readonly { readonly at: number; readonly xml: string }[]
  /** Most text looks like other text: lists are read once for each style. */
  readonly known: { readonly runs: Map<string, RunFacts>; readonly paragraphs: Map<string, ParagraphFacts> }
  /** The markup of a floating shape at a place of the text. */
  readonly shapeAt: (part: Part, place: number) => string
  /** The markup of a picture that stands in the line. */
  readonly pictureAt: (part: Part, offset: number) => string
  /** Places of data that the text refers to, but that is gone. */
  readonly missing: Set<number>
  /** What the reader met and left out, in words for the user. */
  readonly losses: Set<string>
  readonly contextOf: (style: number) => CharacterContext
}

/** Looks of which the file says more than could be taken over. */
export const nameLost = ({ losses }: Draft, { isPartial }: { readonly isPartial: boolean }): void => {
  if (isPartial) losses.add(_t('ayrim bezaklar'))
}

export interface Part {
  /** Its name in the package, such as "word/document.xml". */
  readonly name: string
  /** How many text boxes are around the text. */
  readonly depth: number
}

export const bodyPart: Part = { name: 'word/document.xml', depth: 0 }
