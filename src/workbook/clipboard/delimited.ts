// Text with a separator between fields, as spreadsheets exchange it through the clipboard and in files.

/** The rows of a text, each as its fields stand there. One in double quotes may hold separators and line breaks. */
export function* writtenRows(text: string, delimiter: string): Generator<string[]> {
  let row: string[] = []
  let begun = 0
  let quoted = false
  for (let i = 0; i < text.length; i++) {
    const sign = text.charAt(i)
    if (quoted) {
      if (sign !== '"') continue
      if (text.charAt(i + 1) === '"') i++
      else quoted = false
    } else if (sign === '"') quoted = i === begun
    else if (sign === delimiter || sign === '\n') {
      const isPair = sign === '\n' && i > begun && text.charAt(i - 1) === '\r'
      row.push(text.slice(begun, isPair ? i - 1 : i))
      begun = i + 1
      if (sign === '\n') {
        yield row
        row = []
      }
    }
  }
  row.push(text.slice(begun))
  yield row
}

/** What a field says: two quotation marks are one, and those around it are none. */
export function fieldText(written: string): string {
  if (!written.startsWith('"')) return written
  const [, inside = '', behind = ''] = /^"([^"]*(?:""[^"]*)*)"?(.*)$/s.exec(written) ?? []
  return inside.replaceAll('""', '"').replace(/\r\n?/g, '\n') + behind
}

/** The rows of a text from the clipboard. The break after its last line begins no other. */
export const parseTabText = (text: string): string[][] =>
  [...writtenRows(text.replace(/\r\n?/g, '\n').replace(/\n$/, ''), '\t')].map(row => row.map(fieldText))

/** One line of such a text. */
export const tabLine = (fields: readonly string[]): string =>
  fields.map(field => (/[\t\n"]/.test(field) ? `"${field.replaceAll('"', '""')}"` : field)).join('\t')
