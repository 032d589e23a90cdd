// The text of a part as paragraphs and tables. There is no table in the file, only paragraphs that stand in one:
// marks end their cells and rows.
import { type Draft, nameLost, type Part } from './draft'
import { type ParagraphFacts, readParagraph } from './looks/paragraphs'
import { styleId } from './looks/styles'
import { findFields, markChanges, markLook, runsXml } from './runs'
import { readRow, type TableRow, tableXml } from './tables'

interface OpenTable {
  rows: TableRow[]
  cells: string[]
  /** The finished blocks of the current cell. */
  blocks: string
}

/** What only ends a section behind a table takes no room: the table may fill its page. */
const SEAM = '<w:spacing w:before="0" w:after="0" w:line="20" w:lineRule="exact"/>'

const PAGE_BREAK = '<w:r><w:br w:type="page"/></w:r>'

/** The blocks of the text between two places. */
export function blocksXml(draft: Draft, part: Part, from: number, to: number): string {
  const { text } = draft.text
  const end = Math.min(to, text.length)
  const fields = findFields(text, from, end)
  const tables: OpenTable[] = []
  let xml = ''
  const add = (markup: string) => {
    const table = tables.at(-1)
    if (table) table.blocks += markup
    else xml += markup
  }
  /** Ends deeper tables and opens the missing ones. */
  const goTo = (depth: number) => {
    while (tables.length > depth) {
      const { rows, cells, blocks } = tables.pop() as OpenTable
      if (rows.length > 0) add(tableXml(rows))
      // A row that never ended still holds its text.
      add(cells.join('') + blocks)
    }
    while (tables.length < depth) tables.push({ rows: [], cells: [], blocks: '' })
  }

  for (let at = from; at < end; ) {
    const mark = Math.min(endOfParagraph(draft, at), end)
    const sign = text[mark]
    const { lists, style, facts } = paragraphAt(draft, Math.min(mark, end - 1))
    goTo(facts.depth)
    const table = tables.at(-1)
    if (table && facts.endsRow) {
      const row = readRow(lists)
      nameLost(draft, row)
      if (table.blocks) table.cells.push(table.blocks)
      table.blocks = ''
      table.rows.push({ row, cells: table.cells, changes: rowChanges(draft, style, mark, table.cells) })
      table.cells = []
    } else {
      const section = draft.sections.get(mark)
      const content = runsXml(draft, part, fields, style, at, mark)
      const changes = sign === '\r' ? markChanges(draft, style, mark) : ''
      const look = changes + (mark < end ? markLook(draft, style, mark) : '')
      const breaks = sign === '\f' && section === undefined ? PAGE_BREAK : ''
      const isSeam = section !== undefined && !table && !content && xml.endsWith('</w:tbl>')
      add(
        `<w:p><w:pPr><w:pStyle w:val="${styleId(style)}"/>${isSeam ? SEAM : facts.xml}${look && `<w:rPr>${look}</w:rPr>`}${section ?? ''}</w:pPr>` +
          `${content}${breaks}</w:p>`,
      )
      if (table && (facts.depth === 1 ? sign === '\x07' : facts.endsInnerCell)) {
        table.cells.push(table.blocks)
        table.blocks = ''
      }
    }
    at = mark + 1
  }
  goTo(0)
  return xml
}

/** A page may end amid a paragraph, which then goes on. Where only its mark is left, that is a line of its own. */
function endOfParagraph({ text: { text }, sections }: Draft, from: number): number {
  const marks = /[\r\x07\f]/g
  marks.lastIndex = from
  for (let mark = marks.exec(text); mark; mark = marks.exec(text)) {
    const { index } = mark
    const goesOn = mark[0] === '\f' && !sections.has(index) && !/[\r\x07]/.test(text[index + 1] ?? '\r')
    if (!goesOn) return index
  }
  return text.length
}

/** Some programs mark the row beside the one that came or went: its text must have done so as well. */
function rowChanges(draft: Draft, style: number, mark: number, cells: readonly string[]): string {
  const changes = markChanges(draft, style, mark)
  const kind = /^<w:(ins|del)/.exec(changes)?.[1]
  const unchanged = cells.join('').replace(new RegExp(`<w:${kind} [^>]*[^/]>.*?</w:${kind}>`, 'gs'), '')
  return /<w:(t|drawing|pict)\b/.test(unchanged) ? '' : changes
}

/** The formatting of a paragraph stands at its last character. */
function paragraphAt(
  draft: Draft,
  mark: number,
): { lists: readonly Uint8Array[]; style: number; facts: ParagraphFacts } {
  const { text, paragraphs, known, file } = draft
  const piece = text.pieceAt(mark)
  const range = piece && paragraphs.at(piece.at + (mark - piece.from) * piece.width)
  let lists = [range?.list, piece?.extra].filter(list => list !== undefined)
  const key = lists.map(list => String.fromCharCode(...list)).join(' ')
  let facts = known.paragraphs.get(key)
  if (!facts) known.paragraphs.set(key, (facts = readParagraph(lists)))
  if (facts.elsewhere !== undefined) {
    const { data } = file
    lists = [...lists, data.part(facts.elsewhere + 2, data.u16(facts.elsewhere))]
    facts = readParagraph(lists)
  }
  nameLost(draft, facts)
  return { lists, style: facts.style ?? range?.style ?? 0, facts }
}
