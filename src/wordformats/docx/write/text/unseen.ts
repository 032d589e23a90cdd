// Empty paragraphs behind a table that the page doesn't have: the table names them.
import { kid } from '../../../../office/xml'
import { v } from '../../markup'
import type { SourceWords } from '../parts/own-words'

/** None in a document of another file. */
export function unseenBehind(table: HTMLElement, words: SourceWords): string[] {
  return (table.dataset['behind']?.split(' ') ?? []).flatMap(name => {
    const [sign = '', style] = name.split(':')
    const own = words.of('w:pPr', sign)
    if (!own && sign !== '0') return []
    // Those that don't hide themselves are unseen only at the end of a cell.
    const isHidden = kid(own?.part('w:rPr')?.element, 'w:vanish') !== undefined
    if (!isHidden && !isAtEndOfCell(table)) return []
    return [`<w:p><w:pPr>${style ? v('pStyle', style) : ''}${own?.with('') ?? ''}</w:pPr></w:p>`]
  })
}

const isAtEndOfCell = ({ nextElementSibling, parentElement }: Element): boolean =>
  !nextElementSibling && parentElement?.matches('td, th') === true
