// Cell addresses and sheet names as they are written in formulas. Rows and columns count from 0.

/** The last row and column of a sheet: 1,048,576 rows, 16,384 columns (XFD). */
export const MAXR = 1_048_575
export const MAXC = 16_383

/**
 * The signs beyond ASCII that names may hold, as part of a pattern's character class: letters of every script
 * and whatever else people put into names, but no white space.
 */
export const WIDE =
  '\\u00c0-\\u167f\\u1681-\\u1fff\\u200b-\\u2027\\u202a-\\u202e\\u2030-\\u205e\\u2060-\\u2fff\\u3001-\\ufefe\\uff00-\\uffff'

/** Names with other signs than letters and digits, such as Ro’yxat, need quotes in other programs. */
const PLAIN_NAME = new RegExp(`^(?=[\\p{L}\\p{M}\\p{Nd}_.]+$)[A-Za-z_${WIDE}][\\w.${WIDE}]*$`, 'u')

const DOLLAR = 36
const columnNames: string[] = []

/** 0 → A, 25 → Z, 26 → AA. A negative index gives the empty text. */
export function colName(column: number): string {
  const known = columnNames[column]
  if (known !== undefined) return known
  let name = ''
  for (let rest = column; rest >= 0; rest = Math.floor(rest / 26) - 1)
    name = String.fromCharCode(65 + (rest % 26)) + name
  if (column >= 0 && column <= MAXC) columnNames[column] = name
  return name
}

/** The inverse of `colName` in either case. The letters are not validated. */
export function colIndex(letters: string): number {
  let index = 0
  for (let i = 0; i < letters.length; i++) index = index * 26 + (letters.charCodeAt(i) & 31)
  return index - 1
}

/** The address of a cell, which is also its key in a sheet's cell map. */
export const addr = (row: number, column: number): string => colName(column) + (row + 1)

/** Reads "B7" or "$B$7". Only the form is tested: the caller keeps to the bounds of the sheet. */
export function parseAddr(text: string): { r: number; c: number } | null {
  // Read sign by sign: sheets are gone through by their addresses.
  const letters = text.charCodeAt(0) === DOLLAR ? 1 : 0
  let at = letters
  let column = 0
  for (; at < letters + 3; at++) {
    const letter = (text.charCodeAt(at) | 32) - 96
    if (!(letter >= 1 && letter <= 26)) break
    column = column * 26 + letter
  }
  const digits = text.charCodeAt(at) === DOLLAR ? at + 1 : at
  if (at === letters || digits === text.length) return null
  let row = 0
  for (let i = digits; i < text.length; i++) {
    const digit = text.charCodeAt(i) - 48
    if (!(digit >= 0 && digit <= 9)) return null
    row = row * 10 + digit
  }
  return { r: row - 1, c: column - 1 }
}

/** The sheet name with "!", quoted where it would read as something else. */
export function sheetPrefix(sheet: string | null | undefined): string {
  if (!sheet) return ''
  const plain = PLAIN_NAME.test(sheet) && !/^(?:[A-Za-z]{1,3}\d+|true|false)$/i.test(sheet)
  return plain ? `${sheet}!` : `'${sheet.replaceAll("'", "''")}'!`
}
