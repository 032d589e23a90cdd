// Keys of the document database. They begin with the time in base 36, so they sort by age.

const random = (digits: number): string =>
  Math.random()
    .toString(36)
    .slice(2, 2 + digits)
    .padEnd(digits, '0')

/** The id of a new record: lower-case letters and digits only, fit for an address. */
export const newId = (): string => Date.now().toString(36) + random(6)

export const newVersionId = (docId: string, ts: number): string => `${docId}:${ts.toString(36)}${random(4)}`
