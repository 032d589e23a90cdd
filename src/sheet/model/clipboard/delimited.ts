// Text with a separator between fields, as spreadsheets exchange it through the clipboard and in files.

/** Splits a text into rows and fields. A field in double quotes may hold separators and line breaks. */
export function parseDelimited(text: string, delimiter: string): string[][] {
  const rows: string[][] = []
  let row: string[] = []
  let field = ''
  let quoted = false
  let begun = 0
  /** Takes over the plain signs since the last one that meant something. */
  const take = (end: number): void => {
    field += text.slice(begun, end)
    begun = end + 1
  }
  for (let i = 0; i < text.length; i++) {
    const sign = text.charAt(i)
    if (quoted) {
      if (sign !== '"') continue
      take(i)
      if (text.charAt(i + 1) === '"') i++
      else quoted = false
    } else if (sign === '"' && field === '' && begun === i) {
      quoted = true
      begun = i + 1
    } else if (sign === delimiter || sign === '\n') {
      take(i)
      row.push(field)
      field = ''
      if (sign === '\n') {
        rows.push(row)
        row = []
      }
    } else if (sign === '\r') take(i)
  }
  take(text.length)
  row.push(field)
  rows.push(row)
  return rows
}

/** The rows of a text from the clipboard. The break after its last line begins no other. */
export const parseTabText = (text: string): string[][] =>
  parseDelimited(text.replace(/\r\n?/g, '\n').replace(/\n$/, ''), '\t')

export const tabText = (rows: readonly (readonly string[])[]): string =>
  rows
    .map(row =>
      row.map(field => (/[\t\n"]/.test(field) ? `"${field.replaceAll('"', '""')}"` : field)).join('\t'),
    )
    .join('\r\n')
