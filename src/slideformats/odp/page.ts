// What is known while an OpenDocument presentation is read.

import type { DeckTheme } from '../../deck/themes/types'
import type { OpenDocument } from '../../office/open-document/source'
import type { Styles } from '../../office/open-document/styles'
import type { XmlElement } from '../../office/plain-tree'
import type { LossCounts } from '../losses'

export interface Odp {
  readonly file: OpenDocument
  /** Those of the slides. Masters have styles of their own, which may have the same names. */
  readonly styles: Styles
  /** Gradients, hatches and pictures that fills name, and the dashes of lines: by their kind and name. */
  readonly looks: ReadonlyMap<string, XmlElement>
  /** Slide px for a point, across and down; letters grow like the slide's height. */
  readonly across: number
  readonly down: number
  readonly scale: number
  readonly theme: DeckTheme
  /** What a page writes into the fields of its master. */
  readonly fields?: ReadonlyMap<string, string>
  /** What could not be read. */
  readonly losses: LossCounts
  /** Keeps a picture for the deck and gives its media id; the same one for the same picture. */
  store(address: string): string
}
