// Names for what has to be found again.

/** The last digits of the time and some chance: unique in a deck, and short, since decks hold thousands. */
export const uid = (): string => Date.now().toString(36).slice(-4) + Math.random().toString(36).slice(2, 8)

export const newMediaId = (): string => `m${uid()}`
export const newGroupKey = (): string => `g${uid()}`
