// What the parts of the reader share.

import type { DeckTheme } from '../../deck/themes/types'
import type { Deck as DeckModel } from '../../deck/types'
import type { Bytes } from '../../office/binary/bytes'
import type { Presentation } from './parts'
import type { Area } from './shapes/textures'
import type { Numbering } from './text/numbering'

export interface Deck extends Presentation {
  readonly bytes: Bytes
  readonly fonts: ReadonlyMap<number, string>
  /** The fonts whose letters are signs. */
  readonly signFonts: ReadonlySet<number>
  /** Where links lead, by their numbers. */
  readonly links: ReadonlyMap<number, string>
  /** That of texts in the list of slides: by the slide's identity, then by the number of the text. */
  readonly listedNumbering: ReadonlyMap<number, ReadonlyMap<number, Numbering>>
  /** The slide in px. */
  readonly area: Area
  /** Px of the slide in a unit of the file, across and down. */
  readonly scale: readonly [x: number, y: number]
  /** Letters grow with the height of the slide. */
  readonly fontScale: number
  readonly theme: DeckTheme
  readonly media: DeckModel['media']
  /**
   * The media id of a picture by its number, repeated over an area if there is one; undefined where there is
   * nothing to show.
   */
  picture(number: number, area?: Area): string | undefined
  /** The numbers of those whose formats nobody draws here. */
  readonly unread: Set<number>
}
