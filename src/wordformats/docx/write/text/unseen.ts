// Empty paragraphs that the page doesn't have: behind a table, in the rows into which a merged cell reaches, and around a page
// break. The element beside them names them.
import { kid } from '../../../../office/xml'
import { v } from '../../markup'
import type { OwnWords, SourceWords } from '../source/own-words'

/** None in a document of another file. */
export function unseenBehind(table: HTMLElement, words: SourceWords): string[] {
  return (table.dataset['behind']?.split(' ') ?? []).flatMap(name => {
    // Those that don't hide themselves are unseen only at the end of a cell.
    const own = words.of('w:pPr', name.split(':')[0])
    const isHidden = kid(own?.part('w:rPr')?.element, 'w:vanish') !== undefined
    return isHidden || isAtEndOfCell(table) ? (unseenParagraph(name, words) ?? []) : []
  })
}

/** A paragraph by its name; undefined where its file isn't the source. */
export function unseenParagraph(name: string, words: SourceWords, content = ''): string | undefined {
  const [sign = '', style] = name.split(':')
  const own = words.of('w:pPr', sign)
  if (!own && sign !== '0') return undefined
  const said = (style ? v('pStyle', style) : '') + (own?.with('') ?? '')
  return `<w:p><w:pPr>${said}</w:pPr>${content}</w:p>`
}

export interface CellBelow {
  readonly name: string
  readonly own: OwnWords
  readonly content: string
}

/** What the source says of a merged cell where it goes on so many rows below its first one. */
export function cellBelow(cell: HTMLElement, rows: number, words: SourceWords): CellBelow | undefined {
  const name = cell.dataset['below']?.split(' ')[rows - 1]
  const [sign, ...paragraphs] = name?.split('/') ?? []
  const own = words.of('w:tcPr', sign)
  const content = paragraphs.map(paragraph => unseenParagraph(paragraph, words) ?? '').join('')
  return name && own && content ? { name, own, content } : undefined
}

const isAtEndOfCell = ({ nextElementSibling, parentElement }: Element): boolean =>
  !nextElementSibling && parentElement?.matches('td, th') === true
