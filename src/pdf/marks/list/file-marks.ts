// The marks that the file came with, whoever made them: read for the list of notes, and taken out where the user wants.

import { _t } from '../../../shell/texts/translate'
import { toast } from '../../../shell/ui/toast'
import { changeFile } from '../../file/change-file'
import type { OpenFile } from '../../file/opening/open-file'
import { annotationsOf } from '../../lib/annotations'
import { loadForWriting, type PDFArray, type PDFDocument, pdfWriter } from '../../lib/writer'
import type { Rect } from '../../screen/mark'
import type { PdfScreen } from '../../screen/screen'
import type { Annotation } from '../taken/annotation'
import { kindInFile } from '../taken/read-mark'

export interface FileMark {
  page: number
  /** The library's name of the object: its number, "R", and a generation other than 0. */
  id: string
  title: string
  text: string
  /** For a style; undefined where the file names none. */
  color: string | undefined
  rect: Rect
  annotation: Annotation
}

/** Marks that only other programs make. Links and fields are none. */
const OTHERS = new Set('Line Square Circle Polygon PolyLine Squiggly Caret FileAttachment'.split(' '))

export async function fileMarksOn({ pdf }: OpenFile, n: number): Promise<FileMark[]> {
  const page = await pdf.getPage(n)
  const annotations = await annotationsOf(page, { intent: 'display' })
  return (annotations as Annotation[]).flatMap((annotation): FileMark[] => {
    const { subtype, id, rect, color, contentsObj } = annotation
    const kind = kindInFile(annotation)
    if (!kind && !OTHERS.has(subtype)) return []
    const [x1 = 0, y1 = 0, x2 = 0, y2 = 0] = rect
    return [
      {
        page: n,
        id,
        title: kind ? _t(kind.label) : subtype,
        text: `${contentsObj?.str ?? ''}`.trim(),
        color: color ? `rgb(${Array.from(color).join()})` : undefined,
        rect: seenRect(
          [Math.min(x1, x2), Math.min(y1, y2), Math.max(x1, x2), Math.max(y1, y2)],
          annotation.noRotate ? page.rotate : 0,
        ),
        annotation,
      },
    ]
  })
}

/** What stays upright on a turned page hangs from its upper left corner, beside the box that the file tells. */
function seenRect(rect: Rect, turn: number): Rect {
  const [x1, y1, x2, y2] = rect
  const [wide, high] = [x2 - x1, y2 - y1]
  if (turn === 90) return [x1, y2, x1 + high, y2 + wide]
  if (turn === 180) return [x1 - wide, y2, x1, y2 + high]
  return turn === 270 ? [x1 - high, y2 - wide, x1, y2] : rect
}

/** Around the box of a mark, in points. */
const REACH = 1

export const isUnder = (
  { rect: [x1, y1, x2, y2] }: FileMark,
  { x, y }: Readonly<Record<'x' | 'y', number>>,
): boolean => x >= x1 - REACH && x <= x2 + REACH && y >= y1 - REACH && y <= y2 + REACH

/** Takes a mark out of the file, as a change that can be taken back. */
export async function removeFileMark(
  screen: PdfScreen,
  { page, id }: Pick<FileMark, 'page' | 'id'>,
): Promise<void> {
  const number = Number(/^(\d+)R\d*$/.exec(id)?.[1])
  try {
    let found = false
    const isDone = await changeFile(
      screen,
      _t('Izohni oʻchirish##mark'),
      async plain => {
        const document = await loadForWriting(plain)
        const { PDFName } = await pdfWriter()
        const annotations = document.getPage(page - 1).node.Annots()
        found = annotations !== undefined && (await takeOut(document, annotations, number))
        if (!found) return null
        if (annotations?.size() === 0) document.getPage(page - 1).node.delete(PDFName.of('Annots'))
        return document.save({ updateFieldAppearances: false })
      },
      // A changed one goes with what it stands for.
      { keepMarks: mark => mark.of !== id },
    )
    if (isDone) toast(_t('Izoh oʻchirildi'))
    else if (!found) toast(_t('Izohni topib boʻlmadi'), 3000)
  } catch (error) {
    console.error(error)
    toast(_t('Izohni oʻchirib boʻlmadi: {err}', { err: (error as Error).message }), 4000)
  }
}

/** With it goes the window that readers open for its words. */
async function takeOut({ context }: PDFDocument, annotations: PDFArray, number: number): Promise<boolean> {
  const { PDFDict, PDFName, PDFRef } = await pdfWriter()
  const gone = new Set([number])
  const isGone = (one: unknown) => one instanceof PDFRef && gone.has(one.objectNumber)
  const before = annotations.size()
  for (const one of annotations.asArray()) {
    const mark = isGone(one) && context.lookup(one)
    const popup = mark instanceof PDFDict && mark.get(PDFName.of('Popup'))
    if (popup instanceof PDFRef) gone.add(popup.objectNumber)
  }
  for (let i = before - 1; i >= 0; i--) if (isGone(annotations.get(i))) annotations.remove(i)
  return annotations.size() < before
}
