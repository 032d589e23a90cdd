// Writes marks into a plain file as annotations, each with its own picture, so that every reader shows them as they were
// seen here.
import { readSetting } from '../../../shell/base/settings-store'
import { _t } from '../../../shell/texts/translate'
import { textStore } from '../../fonts/embed-text'
import {
  loadForWriting,
  type PDFContext,
  type PDFDict,
  type PDFDocument,
  type PDFRef,
  pdfWriter,
  type Writer,
} from '../../lib/writer'
import type { Mark, NoteMark, Rect } from '../../screen/mark'
import { addTurn, type PageShape, toPage, toSeen } from '../../view/geometry'
import { NOTE_SIZE, type Part, partsOf } from '../drawing/parts'
import { boxOf, isTextMark, rectBetween } from '../drawing/place'
import { appearanceOf, channels, number } from './appearance'
import { annotationOf, changeInFile } from './change-in-file'
import { pictureStore } from './picture-store'

type Entries = Record<string, unknown>
/** What the library makes a dictionary of. */
type Literal = NonNullable<Parameters<PDFContext['flateStream']>[1]>

/** How readers treat an annotation. */
const PRINT = 4
const NO_ZOOM = 8
const NO_ROTATE = 16

export async function writeMarks(bytes: Uint8Array, marks: readonly Mark[]): Promise<Uint8Array> {
  const document = await loadForWriting(bytes)
  const writer = await pdfWriter()
  const pages = document.getPages()
  const date = writer.PDFString.fromDate(new Date())
  const author = writer.PDFHexString.fromText(readSetting('kelvara.pdf.author') || 'Kelvara')
  const stores = { picture: await pictureStore(document), text: await textStore(document) }

  for (const mark of marks) {
    const page = pages[mark.page - 1]
    if (!page || mark.type === 'redact') continue
    try {
      const unit = page.node.lookup(writer.PDFName.of('UserUnit'))
      const shape: PageShape = {
        box: [0, 0, page.getWidth(), page.getHeight()],
        turn: addTurn(page.getRotation().angle, 0),
        unit: unit instanceof writer.PDFNumber ? unit.asNumber() : 1,
      }
      const [drawn, on] =
        mark.type === 'note' ? [hanging(mark, shape), { ...shape, turn: 0 } as const] : [mark, shape]
      const parts = partsOf(drawn, on)
      const box = rectOf(drawn, on)
      const text = mark.text || ('quote' in mark && mark.quote)
      const before = annotationOf(writer, document, page.node, mark)
      const keepsLook = before && mark.isAsDrawn
      const annotation = document.context.obj({
        Type: 'Annot',
        ...kindOf(writer, mark, parts),
        Rect: [...box],
        F: mark.type === 'note' ? PRINT + NO_ZOOM + NO_ROTATE : PRINT,
        M: date,
        CreationDate: date,
        NM: writer.PDFHexString.fromText(mark.id),
        T: author,
        ...(text && { Contents: writer.PDFHexString.fromText(text) }),
        ...('color' in mark && !('size' in mark) && { C: channels(mark.color) }),
        ...(!keepsLook && { AP: { N: await appearanceOf(document.context, parts, box, stores) } }),
      } as Literal)
      if (before) changeInFile(writer, document, before, annotation, mark)
      else put(writer, document, page.node, mark.id, document.context.register(annotation))
    } catch (error) {
      if ('url' in mark) {
        console.warn('A picture that can’t be read is left out: nobody has seen it', error)
        continue
      }
      // What is saved without it would be lost: it stays on the screen, and its page tells where to look.
      throw new Error(_t('{n}-sahifadagi izohni yozib boʻlmadi', { n: mark.page }), { cause: error })
    }
  }
  stores.text.finish()
  return document.save({ updateFieldAppearances: false })
}

/**
 * Readers keep notes upright: on a turned page they hang from the corner that is the upper left one on the unturned page.
 * That corner goes where the upper left one was seen.
 */
function hanging(note: NoteMark, page: PageShape): NoteMark {
  const half = NOTE_SIZE / 2
  const [x, y] = toSeen(page, ...note.pt, 1)
  const [left, top] = toPage(page, x - half, y - half, 1)
  return { ...note, pt: [left + half / page.unit, top - half / page.unit] }
}

/** Around the whole mark. Lines reach a little over their points. */
function rectOf(mark: Mark, page: PageShape): Rect {
  const { x, y, width, height } = boxOf(mark, page)
  const more = isTextMark(mark) || 'paths' in mark ? 1 : 0
  const corner = (dx: number, dy: number) => toPage(page, x + dx, y + dy, 1)
  return rectBetween(corner(-more, -more), corner(width + more, height + more))
}

/** What readers need to know of a mark to change it in their own way. */
function kindOf({ PDFString }: Writer, mark: Mark, parts: readonly Part[]): Entries {
  switch (mark.type) {
    case 'highlight':
      return { Subtype: 'Highlight', QuadPoints: mark.quads.flat().map(number), CA: 0.42 }
    case 'underline':
      return { Subtype: 'Underline', QuadPoints: mark.quads.flat().map(number) }
    case 'strike':
      return { Subtype: 'StrikeOut', QuadPoints: mark.quads.flat().map(number) }
    case 'note':
      return { Subtype: 'Text', Name: 'Comment', Open: false }
    case 'ink':
    case 'check':
    case 'cross': {
      const [ink] = parts
      if (!ink || !('lines' in ink)) return {}
      return { Subtype: 'Ink', InkList: ink.lines.map(line => line.map(number)), BS: border(ink.width) }
    }
    case 'white':
    case 'redact':
      return { Subtype: 'Square', IC: [1, 1, 1], BS: border(0) }
    case 'text':
    case 'date':
      return {
        Subtype: 'FreeText',
        DA: PDFString.of(`0 g /Helv ${number(mark.size)} Tf`),
        Q: 0,
        BS: border(0),
      }
    default:
      return { Subtype: 'Stamp', Name: STAMPS[mark.type] }
  }
}

const STAMPS = { sign: 'Signature', image: 'Image', stamp: 'Kelvara' }

const border = (width: number) => ({ Type: 'Border', W: number(width), S: 'S' })

/** Adds the annotation to its page, in place of the one with the same name. */
function put(writer: Writer, { context }: PDFDocument, page: PDFDict, id: string, annotation: PDFRef): void {
  const { PDFArray, PDFDict, PDFHexString, PDFName } = writer
  const annotations = page.lookupMaybe(PDFName.of('Annots'), PDFArray) ?? context.obj([])
  const names = annotations.asArray().map(one => {
    const other = context.lookup(one)
    const name = other instanceof PDFDict && other.lookup(PDFName.of('NM'))
    return name instanceof PDFHexString ? name.decodeText() : undefined
  })
  const at = names.indexOf(id)
  if (at < 0) annotations.push(annotation)
  else annotations.set(at, annotation)
  if (names.length === 0) page.set(PDFName.of('Annots'), annotations)
}
