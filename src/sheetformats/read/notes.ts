// What a file says of notes beside their texts: how their letters look, and the boxes in which other programs show them.
import { addr } from '../../formula/addresses'
import { type OfficePackage, relationshipsOf } from '../../office/package/package'
import { attr, deep, kid, kids } from '../../office/xml'
import type { CellRecord, NoteWords, SheetModel } from '../../workbook/workbook'
import { rawXml } from './luggage/raw-xml'
import { oldShapes } from './old-shapes'

type Words = Map<string, NoteWords>
type Say = (address: string, more: NoteWords) => unknown

/** The cells of a sheet, on which only notes stand so far, with these words. */
export function withNoteWords(
  office: OfficePackage,
  part: string,
  cells: SheetModel['cells'],
): SheetModel['cells'] {
  if (Object.keys(cells).length === 0) return cells
  const words: Words = new Map()
  const say: Say = (address, more) => words.set(address, { ...words.get(address), ...more })
  for (const { type, target } of relationshipsOf(office, part).values()) {
    if (type === 'comments') readTexts(office.xml(target), say)
    if (type === 'threadedComment') readTalks(office.xml(target), say)
    if (type === 'vmlDrawing') readBoxes(oldShapes(office, target), say)
  }
  const dressed: Record<string, CellRecord> = {}
  for (const [address, cell] of Object.entries(cells)) {
    const { text, talk, box } = words.get(address) ?? {}
    const of = cell.n?.t ?? ''
    const file = {
      ...(talk
        ? { talk: { ...talk, of, ...(text && { instead: text.xml }) } }
        : text?.xml.includes('<rPr') && { text: { ...text, of } }),
      ...(box && { box }),
    }
    dressed[address] = cell.n && Object.keys(file).length > 0 ? { ...cell, n: { ...cell.n, file } } : cell
  }
  return dressed
}

function readTexts(root: Element | undefined, say: Say): void {
  for (const comment of kids(kid(root, 'commentList'), 'comment')) {
    const parts = kids(kid(comment, 'text'))
    say(attr(comment, 'ref') ?? '', { text: { of: '', xml: parts.map(rawXml).join('') } })
  }
}

/** All remarks of one talk name the same cell. */
function readTalks(root: Element | undefined, say: Say): void {
  const talks = new Map<string, string>()
  for (const remark of kids(root, 'threadedComment')) {
    const address = attr(remark, 'ref') ?? ''
    talks.set(address, (talks.get(address) ?? '') + rawXml(remark))
  }
  for (const [address, xml] of talks) say(address, { talk: { of: '', xml } })
}

/** The suite's own boxes, which are made anew; those that it has kept have other names. */
const OWN = /^note\d+$/
/** What the part declares itself. */
const DECLARED = /\sxmlns:(?:v|o|x)="[^"]*"/g

function readBoxes(root: Element | undefined, say: Say): void {
  for (const data of deep(root, 'x:ClientData')) {
    const shape = data.parentElement
    const [r, c] = ['x:Row', 'x:Column'].map(name => Number(kid(data, name)?.textContent ?? Number.NaN))
    const isNote = attr(data, 'ObjectType') === 'Note' && shape?.nodeName === 'v:shape'
    if (!isNote || OWN.test(attr(shape, 'id') ?? '') || !isPlace(r) || !isPlace(c)) continue
    const xml = new XMLSerializer().serializeToString(shape).replace(DECLARED, '')
    // A picture in the box would need a part of its own.
    if (!xml.includes('relid')) say(addr(r, c), { box: { r, c, xml } })
  }
}

const isPlace = (line: number | undefined): line is number => Number.isInteger(line)
