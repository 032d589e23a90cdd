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
import type { Mark, Rect } from '../../screen/mark'
import { addTurn, type PageShape, toPage } from '../../view/geometry'
import { boxOf } from '../drawing/place'
import { rectBetween } from '../drawing/shapes'
import { kindOf } from '../kinds/kinds'
import { appearanceOf, channels } from './appearance'
import { annotationOf, changeInFile } from './change-in-file'
import { pictureStore } from './picture-store'

/** What the library makes a dictionary of. */
type Literal = NonNullable<Parameters<PDFContext['flateStream']>[1]>

/** How readers treat an annotation. */
const PRINT = 4
/**
 * These are bits, added up in the F entry: a hanging mark gets 4 + 8 + 16 = 28, another one 4.
 */
const NO_ZOOM = 8
const NO_ROTATE = 16

/**
 * Each mark becomes a new dictionary, which either changes the annotation that the file has for it
 * or is put on the page. The stores are made once and shared by the marks, so they must outlive
 * the loop.
 */
export async function writeMarks(bytes: Uint8Array, marks: readonly Mark[]): Promise<Uint8Array> {
  const document = await loadForWriting(bytes)
  const writer = await pdfWriter()
  const pages = document.getPages()
  const date = writer.PDFString.fromDate(new Date())
  // An empty setting falls back to the default name too, because of the || operator.
  const author = writer.PDFHexString.fromText(readSetting('kelvara.pdf.author') || 'Kelvara')
  const stores = { picture: await pictureStore(document), text: await textStore(document) }

  for (const mark of marks) {
    const page = pages[mark.page - 1]
    const kind = kindOf(mark)
    // A page number outside the file, or a kind that is not kept as an annotation, is passed over
    // without an error.
    if (!page || !kind.annotation) continue
    try {
      // A page without this entry counts as having the unit 1.
      const unit = page.node.lookup(writer.PDFName.of('UserUnit'))
      const shape: PageShape = {
        box: [0, 0, page.getWidth(), page.getHeight()],
        turn: addTurn(page.getRotation().angle, 0),
        unit: unit instanceof writer.PDFNumber ? unit.asNumber() : 1,
      }
      // A hanging mark is placed for the page as it is turned, but drawn as if the page were
      // upright. Parts and box must both use this second shape, or they would not fit each other.
      const [drawn, on] = kind.hanging
        ? [kind.hanging(mark, shape), { ...shape, turn: 0 } as const]
        : [mark, shape]
      const parts = kind.parts(drawn, on)
      const box = rectOf(drawn, on)
      // The quoted text stands in when the mark has no text of its own; with neither there is no
      // Contents entry.
      const text = mark.text || ('quote' in mark && mark.quote)
      const before = annotationOf(writer, document, page.node, mark)
      // Without a new AP entry the picture isn't built again for a mark that still looks as it
      // does in the file.
      const keepsLook = before && mark.isAsDrawn
      const annotation = document.context.obj({
        Type: 'Annot',
        ...kind.annotation(mark, parts, writer),
        Rect: [...box],
        F: kind.hanging ? PRINT + NO_ZOOM + NO_ROTATE : PRINT,
        M: date,
        CreationDate: date,
        NM: writer.PDFHexString.fromText(mark.id),
        T: author,
        ...(text && { Contents: writer.PDFHexString.fromText(text) }),
        ...('color' in mark && !('size' in mark) && { C: channels(mark.color) }),
        ...(!keepsLook && { AP: { N: await appearanceOf(document.context, parts, box, stores) } }),
      } as Literal)
      // The dictionary gets a number of its own in the file just when it is new on the page.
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
  // Comes after the loop, as each appearance may still bring text into the store, and before the
  // bytes are made.
  stores.text.finish()
  return document.save({ updateFieldAppearances: false })
}

/** Around the whole mark. Lines reach a little over their points. */
function rectOf(mark: Mark, page: PageShape): Rect {
  // Two opposite corners are enough. A box of 50 by 30 at 10, 20 with an overhang of 2 goes from
  // 8, 18 to 62, 52 before it is brought into page space.
  const { x, y, width, height } = boxOf(mark, page)
  const { overhang: more = 0 } = kindOf(mark)
  const corner = (dx: number, dy: number) => toPage(page, x + dx, y + dy, 1)
  return rectBetween(corner(-more, -more), corner(width + more, height + more))
}

/** Adds the annotation to its page, in place of the one with the same name. */
function put(writer: Writer, { context }: PDFDocument, page: PDFDict, id: string, annotation: PDFRef): void {
  const { PDFArray, PDFDict, PDFHexString, PDFName } = writer
  const annotations = page.lookupMaybe(PDFName.of('Annots'), PDFArray) ?? context.obj([])
  // An annotation without a readable name stays in the list as undefined, so that an index here is
  // also the index in the array.
  const names = annotations.asArray().map(one => {
    const other = context.lookup(one)
    const name = other instanceof PDFDict && other.lookup(PDFName.of('NM'))
    return name instanceof PDFHexString ? name.decodeText() : undefined
  })
  const at = names.indexOf(id)
  if (at < 0) annotations.push(annotation)
  else annotations.set(at, annotation)
  // The names were taken before the push: none means that the array may be new and not yet tied to
  // the page.
  if (names.length === 0) page.set(PDFName.of('Annots'), annotations)
}
