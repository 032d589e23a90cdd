// What every reader of presentations returns, whatever the format.
import type { Deck } from '../deck/types'
import type { LossCounts } from './losses'

export interface ReadPresentation {
  /** Clean and whole, as the editor works with it. */
  deck: Deck
  /** Another program wrote the file. */
  foreign: boolean
  /** What would be gone once the deck is written over the file. */
  losses: LossCounts
  /** The file is damaged and this is only what could be read of it. */
  damaged?: boolean
}
