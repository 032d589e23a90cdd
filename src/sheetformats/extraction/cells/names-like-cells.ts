// On the smaller sheets of older files VAT20 could be a name; here it is a cell far to the right, and an empty one. Such
// names get a line before them.
import { parseAddr } from '../../../formula/addresses'
import { type RawBook, rowsOf } from '../raw-book'

const WORD = /"[^"]*"|'(?:[^']|'')*'|(?<![\w.$:!])[A-Za-z]{1,3}\d{1,7}(?![\w.:(!])/g

export function keepNamesApart(book: RawBook): void {
  const names = book.Workbook?.Names ?? []
  const likeCells = new Set(
    names.flatMap(({ Name }) => (Name && parseAddr(Name) && !Name.includes('$') ? Name.toLowerCase() : [])),
  )
  if (likeCells.size === 0) return
  const apart = (word: string): string => (likeCells.has(word.toLowerCase()) ? `_${word}` : word)
  const inFormula = (text: string): string => text.replace(WORD, apart)
  for (const name of names) {
    if (name.Name) name.Name = apart(name.Name)
    if (typeof name.Ref === 'string') name.Ref = inFormula(name.Ref)
  }
  for (const sheet of Object.values(book.Sheets))
    for (const { row } of rowsOf(sheet ?? {})) {
      for (const cell of row) if (cell?.f) cell.f = inFormula(cell.f)
    }
}
