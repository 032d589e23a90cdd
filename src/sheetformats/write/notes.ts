// The notes of a sheet: their texts in one part, and in another the boxes in which programs show them.
import { addr } from '../../formula/addresses'
import type { PackageDraft } from '../../office/package/package-draft'
import { XML_DECLARATION, xmlText } from '../../office/xml-text'
import type { CellRecord, NoteWords } from '../../workbook/workbook'
import { textXml } from './cells/strings'
import { addTalks, type PlacedTalk, placedTalk, type Talkers } from './talks'

const MAIN = 'http://schemas.openxmlformats.org/spreadsheetml/2006/main'
const SPREADSHEET = 'application/vnd.openxmlformats-officedocument.spreadsheetml'

/** By these names notes and talks find each other. */
const REVISIONS =
  ' xmlns:mc="http://schemas.openxmlformats.org/markup-compatibility/2006" mc:Ignorable="xr" xmlns:xr="http://schemas.microsoft.com/office/spreadsheetml/2014/revision"'

export interface PlacedNote {
  r: number
  c: number
  note: NonNullable<CellRecord['n']>
}

interface Note extends NoteWords {
  key: string
  r: number
  c: number
  author: string
  plain: string
  placed?: PlacedTalk
}

/** Adds the notes of a sheet, row by row, and gives the element that leads to their boxes; undefined without notes. */
export function addNotes(
  file: PackageDraft,
  part: string,
  placed: readonly PlacedNote[],
  number: number,
  /** The shapes of controls for the part of this name, which has the boxes, too. */
  controls: (boxes: string) => string,
  talkers: Talkers,
  /** Called for a talk that becomes a plain note. */
  onCut: () => void,
): string | undefined {
  const boxes = `xl/drawings/vmlDrawing${number}.vml`
  const others = controls(boxes)
  if (placed.length === 0 && !others) return undefined
  const notes = placed.map(({ r, c, note: { a, t, file: words } }): Note => {
    const key = addr(r, c)
    const talk = words?.talk?.of === t ? placedTalk(words.talk, key, talkers) : undefined
    if (words?.talk && !talk) onCut()
    const author = talk ? `tc=${talk.id}` : a || 'Kelvara'
    return { key, r, c, author, plain: t, ...words, ...(talk && { placed: talk }) }
  })
  addTalks(
    file,
    part,
    notes.flatMap(note => note.placed ?? []),
    number,
  )
  const texts = `xl/comments${number}.xml`
  if (notes.length > 0) {
    file.add(texts, textsXml(notes), `${SPREADSHEET}.comments+xml`)
    file.relate(part, 'comments', texts)
  }
  file.add(boxes, boxesXml(notes, others), 'application/vnd.openxmlformats-officedocument.vmlDrawing')
  return `<legacyDrawing r:id="${file.relate(part, 'vmlDrawing', boxes)}"/>`
}

function textsXml(notes: readonly Note[]): string {
  const authors = [...new Set(notes.map(({ author }) => author))]
  const texts = notes.map(({ key, author, plain, text, talk, placed }) => {
    const own = placed ? talk?.instead : text?.of === plain && text.xml
    const id = placed ? ` xr:uid="${placed.id}"` : ''
    return `<comment ref="${key}" authorId="${authors.indexOf(author)}"${id}><text>${own || `<r>${textXml(plain)}</r>`}</text></comment>`
  })
  const names = notes.some(({ placed }) => placed) ? REVISIONS : ''
  return `${XML_DECLARATION}<comments xmlns="${MAIN}"${names}><authors>${authors
    .map(author => `<author>${xmlText(author)}</author>`)
    .join('')}</authors><commentList>${texts.join('')}</commentList></comments>`
}

const boxesXml = (notes: readonly Note[], others: string): string =>
  `<xml xmlns:v="urn:schemas-microsoft-com:vml" xmlns:o="urn:schemas-microsoft-com:office:office" xmlns:x="urn:schemas-microsoft-com:office:excel">${others}<v:shapetype id="note" coordsize="21600,21600" o:spt="202" path="m,l,21600r21600,l21600,xe"><v:stroke joinstyle="miter"/><v:path gradientshapeok="t" o:connecttype="rect"/></v:shapetype>${notes.map((note, i) => (note.box ? keptBox(note, note.box, i) : newBox(note, i))).join('')}</xml>`

/** The box of the file, moved along with its cell. */
function keptBox({ r, c }: Note, { xml, ...before }: NonNullable<NoteWords['box']>, i: number): string {
  /** The anchor names a column, a row and a part of each, for both corners. */
  const by = [c - before.c, 0, r - before.r, 0]
  const moved = (anchor: string): string =>
    anchor
      .split(',')
      .map((number, at) => Math.max(0, Number(number) + (by[at % 4] ?? 0)))
      .join(', ')
  return xml
    .replace(/^<v:shape[^>]*>/, start =>
      start
        .replace(/\s(?:id|type|o:spid)="[^"]*"/g, '')
        .replace(/^<v:shape/, `<v:shape id="box${i + 1}" type="#note"`),
    )
    .replace(/(<x:Anchor>)([^<]*)/, (_, start: string, anchor: string) => start + moved(anchor))
    .replace(/(<x:Row>)[^<]*/, `$1${r}`)
    .replace(/(<x:Column>)[^<]*/, `$1${c}`)
}

/** Hidden until the pointer is over the cell; it stands to its right, as high as the text needs. */
function newBox({ r, c, plain }: Note, i: number): string {
  const lines = plain.split('\n').reduce((sum, line) => sum + Math.ceil((line.length + 1) / 24), 0)
  const anchor = [
    c + 1,
    15,
    Math.max(r - 1, 0),
    10,
    c + 3,
    15,
    Math.max(r - 1, 0) + Math.max(4, lines + 1),
    4,
  ]
  return `<v:shape id="note${i + 1}" type="#note" style="position:absolute;visibility:hidden" fillcolor="#ffffe1" o:insetmode="auto"><v:fill color2="#ffffe1"/><v:shadow on="t" color="black" obscured="t"/><v:path o:connecttype="none"/><v:textbox style="mso-direction-alt:auto"/><x:ClientData ObjectType="Note"><x:MoveWithCells/><x:SizeWithCells/><x:Anchor>${anchor.join(', ')}</x:Anchor><x:AutoFill>False</x:AutoFill><x:Row>${r}</x:Row><x:Column>${c}</x:Column></x:ClientData></v:shape>`
}
