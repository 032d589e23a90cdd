// The ranges of rules: files have whole columns with all their rows.

export const rangesToFile = (sqref: string): string =>
  sqref.replace(/(^|\s)([A-Z]{1,3}):([A-Z]{1,3})(?=\s|$)/g, '$1$21:$31048576')

const CELL = String.raw`\$?[A-Z]{1,3}\$?\d+`
const AREA = new RegExp(`^(?:${CELL}(?::${CELL})?|[A-Z]{1,3}:[A-Z]{1,3})$`, 'i')

/** Without places that are gone: some programs go on to name them, as #REF!. Empty when nothing is left. */
export const rangesFromFile = (sqref: string): string =>
  sqref
    .split(/\s+/)
    .filter(area => AREA.test(area))
    .join(' ')
    .replace(/(^|\s)([A-Z]{1,3})1:([A-Z]{1,3})1048576(?=\s|$)/g, '$1$2:$3')
