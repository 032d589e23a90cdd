// What the parts of the reader share.

import type { Bytes } from '../../ooxml/bytes'
import type { Deck as DeckModel } from '../../slides/model/deck/types'
import type { Presentation } from './parts'

export interface Deck extends Presentation {
  readonly bytes: Bytes
  readonly fonts: ReadonlyMap<number, string>
  /** Px of the slide in a unit of the file, across and down. */
  readonly scale: readonly [x: number, y: number]
  /** Letters grow with the height of the slide. */
  readonly fontScale: number
  readonly media: DeckModel['media']
  /** The media id of a picture by its number; undefined for formats that browsers don't draw. */
  picture(number: number): string | undefined
}
