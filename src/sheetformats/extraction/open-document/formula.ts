// Formulas of OpenDocument spreadsheets. References stand in brackets with a point before the cell; otherwise the
// notation is nearly the sheet's own.
import { sheetPrefix } from '../../../formula/addresses'
import { bracketed, sheetElsewhere } from '../../formulas/other-files'

/**
 * Texts, references, arrays, the signs for areas that are united or intersected, and the names that other programs' functions
 * have there.
 */
const PARTS =
  /"(?:[^"]|"")*"|\[((?:'(?:[^']|'')*'|[^\]'])*)\]|\{[^{}]*\}|(~)|((?<=[\]\w])!(?=[[\p{L}]))|\b(?:COM\.MICROSOFT|ORG\.(?:LIBREOFFICE|OPENOFFICE))\./gu

/** The formula without "="; undefined when it is written in another language. */
export function fromOpenFormula(text: string): string | undefined {
  const formula = /^(?:of:|oooc:|msoxl:)?=(.*)$/s.exec(text)?.[1]
  return formula?.replace(PARTS, (part, reference?: string, union?: string, common?: string) => {
    if (part.startsWith('"')) return part
    if (part.startsWith('{')) return part.replace(/"(?:[^"]|"")*"|;|\|/g, sign => SEPARATORS[sign] ?? sign)
    if (union) return ','
    if (common) return ' '
    return reference === undefined ? '' : referenceOf(reference)
  })
}

const SEPARATORS: Readonly<Record<string, string>> = { ';': ',', '|': ';' }

/** Another file, a sheet, and cells: "'file:///D:/a.ods'#$Sheet1.A1". Each end of an area may name its sheet. */
const CORNER = /^(?:'((?:[^']|'')*)'#)?\$?(?:'((?:[^']|'')*)'|([^'.]*))\.(.*)$/s
const QUOTED_OR_PLAIN = /^((?:'(?:[^']|'')*'(?!')|[^':])*)(?::(.*))?$/s

/** "$Sheet1.A1:.B2" with the sheet in front, as "Sheet1!A1:B2". */
function referenceOf(text: string): string {
  if (text.includes('#REF!')) return '#REF!'
  const [, start = '', end] = QUOTED_OR_PLAIN.exec(text) ?? []
  const first = cornerOf(start)
  const last = end === undefined ? undefined : cornerOf(end)
  const cells = first.cell + (last ? `:${last.cell}` : '')
  // Through several sheets.
  const through = last?.sheet && last.sheet !== first.sheet ? `${first.sheet}:${last.sheet}` : undefined
  if (through) return `'${through.replaceAll("'", "''")}'!${cells}`
  const prefix = first.file ? sheetElsewhere(bracketed(first.file), first.sheet) : sheetPrefix(first.sheet)
  return prefix + cells
}

function cornerOf(text: string): { file?: string; sheet: string; cell: string } {
  const [, file, quoted, plain = '', cell = text] = CORNER.exec(text) ?? []
  const sheet = quoted?.replaceAll("''", "'") ?? plain
  return { sheet, cell, ...(file && { file: file.replaceAll("''", "'") }) }
}
