// The ranges of rules: files have whole columns with all their rows.

export const rangesToFile = (sqref: string): string =>
  sqref.replace(/(^|\s)([A-Z]{1,3}):([A-Z]{1,3})(?=\s|$)/g, '$1$21:$31048576')

export const rangesFromFile = (sqref: string): string =>
  sqref.trim().replace(/(^|\s)([A-Z]{1,3})1:([A-Z]{1,3})1048576(?=\s|$)/g, '$1$2:$3')
