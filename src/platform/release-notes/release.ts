// The history of releases. A note stands in its three languages side by side, so that none can be forgotten.

/** Uzbek, Russian, English. */
export type Note = readonly [uz: string, ru: string, en: string]

/** A version, its day, and what it brought. */
export type Release = readonly [version: string, date: string, notes: readonly Note[]]
