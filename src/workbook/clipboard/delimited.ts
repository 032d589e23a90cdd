// Text with a separator between fields, as spreadsheets exchange it through the clipboard and in files.

/** The rows of a text, each as its fields. A field in double quotes may hold separators and line breaks. */
export function* delimitedRows(text: string, delimiter: string): Generator<string[]> {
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
        yield row
        row = []
      }
    } else if (sign === '\r') take(i)
  }
  take(text.length)
  row.push(field)
  yield row
}

/** The rows of a text from the clipboard. The break after its last line begins no other. */
export const parseTabText = (text: string): string[][] => [
  ...delimitedRows(text.replace(/\r\n?/g, '\n').replace(/\n$/, ''), '\t'),
]

export const tabText = (rows: readonly (readonly string[])[]): string =>
  rows
    .map(row =>
      row.map(field => (/[\t\n"]/.test(field) ? `"${field.replaceAll('"', '""')}"` : field)).join('\t'),
    )
    .join('\r\n')
