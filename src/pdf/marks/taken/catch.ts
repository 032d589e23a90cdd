// Signatures, texts and notes of the file are dragged away at once, as if they had just been placed.
import { hiddenIn } from '../../file/opening/open-file'
import type { PdfScreen } from '../../screen/screen'
import type { PageBox } from '../../view/view'
import { type FileMark, fileMarksOn, isUnder } from '../list/file-marks'
import { isChangeable } from './read-mark'

const CAUGHT = new Set(['Stamp', 'FreeText', 'Text'])

/** Others reach over text that people want to select: a click selects them. */
export const isCaught = ({ annotation }: FileMark): boolean =>
  CAUGHT.has(annotation.subtype) && isChangeable(annotation)

/** Gives the mark of the file that a press catches. */
export function startCatching(screen: PdfScreen): (event: MouseEvent) => FileMark | undefined {
  const { view } = screen
  const known = new Map<PageBox, readonly FileMark[]>()
  screen.on('drawn', async page => {
    const { file } = screen
    const marks = file && (await fileMarksOn(file, page.n).catch(() => undefined)) // It has none, then.
    if (marks && screen.file === file) known.set(page, marks.filter(isCaught))
  })
  screen.on('dropped', page => known.delete(page))
  screen.on('opened', () => known.clear())
  return ({ clientX: x, clientY: y }) => {
    const { file } = screen
    const point = file && !file.isLocked && view.pointAt({ x, y })
    if (!file || !point) return undefined
    const hidden = hiddenIn(file)
    return known.get(point.page)?.findLast(mark => !hidden.has(mark.id) && isUnder(mark, point))
  }
}
