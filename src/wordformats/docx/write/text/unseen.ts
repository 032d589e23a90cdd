// Empty paragraphs that the page doesn't have: behind a table, in the rows into which a merged cell reaches, and around a page
// break. The element beside them names them. Letters that are hidden have a place on the page, and nothing else.
import { deep, kid } from '../../../../office/xml'
import { v, xmlOf } from '../../markup'
import type { HiddenRun } from '../source/marks'
import type { OwnWords, SourceWords } from '../source/own-words'
import type { Story } from '../story'

/** None in a document of another file. */
export function unseenBehind(table: HTMLElement, words: SourceWords): string[] {
  return (table.dataset['behind']?.split(' ') ?? []).flatMap(name => {
    // Those that don't hide themselves are unseen only at the end of a cell or a text box.
    const own = words.of('w:pPr', name.split(':')[0])
    const isHidden = kid(own?.part('w:rPr')?.element, 'w:vanish') !== undefined
    return isHidden || isAtEndOfRoom(table) ? (unseenParagraph(name, words) ?? []) : []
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

const isAtEndOfRoom = ({ nextElementSibling, parentElement }: Element): boolean =>
  !nextElementSibling && parentElement?.matches('td, th, .txbx') === true

/** Notes and comments are counted anew: what refers to them by the numbers of the source can't go back. */
const COUNTED = /^w:(footnote|endnote|comment)Reference$/

/** Letters and drawings that nobody sees, as they stand in the source. */
export function hiddenRunXml(story: Story, { run, part }: HiddenRun, isDeleted: boolean): string {
  const moved = part ? story.draft.moveDrawing(run, part, story) : (run.cloneNode(true) as Element)
  for (const element of deep(moved, '*')) if (COUNTED.test(element.nodeName)) element.remove()
  const xml = xmlOf(moved)
  // What names other parts can't go back by itself.
  if (!part && xml.includes(' r:')) return ''
  return isDeleted ? xml.replace(/(<\/?w:)t\b/g, '$1delText') : xml.replace(/(<\/?w:)delText\b/g, '$1t')
}
