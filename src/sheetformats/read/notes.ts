// What a file says of notes beside their texts: how their letters look, and the boxes in which other programs show them.
import { addr } from '../../formula/addresses'
import { type OfficePackage, relationshipsOf } from '../../office/package/package'
import { attr, deep, kid, kids } from '../../office/xml'
import type { CellRecord, NoteWords, SheetModel } from '../../workbook/workbook'
import { rawXml } from './luggage/raw-xml'

type Words = Map<string, NoteWords>

/** The cells of a sheet, on which only notes stand so far, with these words. */
export function withNoteWords(
  office: OfficePackage,
  part: string,
  cells: SheetModel['cells'],
): SheetModel['cells'] {
  if (Object.keys(cells).length === 0) return cells
  const words: Words = new Map()
  const say = (address: string, more: NoteWords): unknown =>
    words.set(address, { ...words.get(address), ...more })
  for (const { type, target } of relationshipsOf(office, part).values()) {
    if (type === 'comments') readTexts(office.xml(target), say)
    if (type === 'vmlDrawing') readBoxes(office.xml(target), say)
  }
  const dressed: Record<string, CellRecord> = {}
  for (const [address, cell] of Object.entries(cells)) {
    const { text, box } = words.get(address) ?? {}
    const file = { ...(text && cell.n && { text: { ...text, of: cell.n.t } }), ...(box && { box }) }
    dressed[address] = cell.n && Object.keys(file).length > 0 ? { ...cell, n: { ...cell.n, file } } : cell
  }
  return dressed
}

function readTexts(root: Element | undefined, say: (address: string, more: NoteWords) => unknown): void {
  for (const comment of kids(kid(root, 'commentList'), 'comment')) {
    const parts = kids(kid(comment, 'text'), 'r')
    if (parts.some(part => kid(part, 'rPr')))
      say(attr(comment, 'ref') ?? '', { text: { of: '', xml: parts.map(rawXml).join('') } })
  }
}

/** The suite's own boxes, which are made anew; those that it has kept have other names. */
const OWN = /^note\d+$/
/** What the part declares itself. */
const DECLARED = /\sxmlns:(?:v|o|x)="[^"]*"/g

function readBoxes(root: Element | undefined, say: (address: string, more: NoteWords) => unknown): void {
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
