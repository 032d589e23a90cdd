// What a file holds that a deck can't: it is gone once the deck is written over the file.

export interface LossCounts {
  /** Diagrams, which became plain shapes. */
  smart: number
  /** Objects of other programs. */
  ole: number
  /** Handwriting. */
  ink: number
  comments: number
  /** Slides that come in or move in a way that isn't read. */
  moving: number
  /** Sounds and films, also those of transitions and clicks. */
  media: number
  /** A digital signature, which vouches for nothing but the file as it was. */
  signature: number
  other: number
}

export const noLosses = (): LossCounts => ({
  smart: 0,
  ole: 0,
  ink: 0,
  comments: 0,
  moving: 0,
  media: 0,
  signature: 0,
  other: 0,
})
