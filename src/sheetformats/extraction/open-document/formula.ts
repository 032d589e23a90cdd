// Formulas of OpenDocument spreadsheets. References stand in brackets with a point before the cell; otherwise the
// notation is nearly the sheet's own.
import { sheetPrefix } from '../../../formula/addresses'

/** Texts, references, arrays, and the names that other programs' functions have there. */
const PARTS = /"(?:[^"]|"")*"|\[([^\]]*)\]|\{[^{}]*\}|\b(?:COM\.MICROSOFT|ORG\.(?:LIBREOFFICE|OPENOFFICE))\./g

/** The formula without "="; undefined when it is written in another language. */
export function fromOpenFormula(text: string): string | undefined {
  const formula = /^(?:of:|oooc:|msoxl:)?=(.*)$/s.exec(text)?.[1]
  return formula?.replace(PARTS, (part, reference?: string) => {
    if (part.startsWith('"')) return part
    if (part.startsWith('{')) return part.replace(/"(?:[^"]|"")*"|;|\|/g, sign => SEPARATORS[sign] ?? sign)
    return reference === undefined ? '' : referenceOf(reference)
  })
}

const SEPARATORS: Readonly<Record<string, string>> = { ';': ',', '|': ';' }

/** "$Sheet1.A1:.B2" with the sheet in front, as "Sheet1!A1:B2". */
function referenceOf(text: string): string {
  if (text.includes('#REF!')) return '#REF!'
  const [, quoted, plain, cells = ''] = /^\$?(?:'((?:[^']|'')*)'|([^'.]*))\.(.*)$/s.exec(text) ?? []
  const sheet = quoted?.replaceAll("''", "'") ?? plain
  return sheetPrefix(sheet) + cells.replace(/:(?:\$?(?:'(?:[^']|'')*'|[^'.:]*))?\./, ':')
}
