// A click on a mark that is in the file already selects it, to be changed like a new one. Those that can't be changed are
// offered to be taken out.
import { isReading } from '../../../shell/input/phone-layout'
import { _t } from '../../../shell/texts/translate'
import { menu } from '../../../shell/ui/menu'
import { hiddenIn } from '../../file/opening/open-file'
import type { MarkEditor } from '../editor'
import { isCaught } from '../taken/catch'
import { markOf } from '../taken/read-mark'
import { fileMarksOn, isUnder, removeFileMark } from './file-marks'

/** Of its text. */
const LETTERS = 60

/**
 * A click on one of these, or on anything inside them, is left to that element.
 */
const OTHERS = '[data-mark], .mark-field, .mark-handle, a, button, input, textarea, select'

export function startClickedMarks(editor: MarkEditor): void {
  const { screen } = editor
  screen.area.addEventListener('click', async event => {
    const { target, clientX, clientY } = event
    const { file, view } = screen
    if (isReading()) return
    const isFree = target instanceof Element && !target.closest(OTHERS)
    if (!file || !isFree || editor.tool !== 'select' || editor.selected) return
    // A drag that selects text can end in a click too, and must not open anything.
    if (getSelection()?.isCollapsed === false) return
    const point = view.pointAt({ x: clientX, y: clientY })
    if (!point) return
    const taken = hiddenIn(file)
    // Marks that are hidden in the file are skipped. A page that can't be read counts as one
    // without marks.
    const marks = (await fileMarksOn(file, point.page.n).catch(() => [])).filter(({ id }) => !taken.has(id))
    // Where marks overlap the last one wins, because later annotations lie above earlier ones.
    const mark = marks.findLast(one => isUnder(one, point))
    // The press selected it.
    if (mark && !file.isLocked && 'pointerType' in event && event.pointerType === 'mouse' && isCaught(mark))
      return
    const changeable = mark && !file.isLocked && (await markOf(file, mark.page, mark.annotation))
    // Asked again after the waits: meanwhile another file may have been opened or another mark
    // selected, and this click would then act on the wrong one.
    if (!mark || screen.file !== file || editor.selected) return
    if (changeable) return editor.selectInFile(changeable)
    // A mark without words is named by its title instead.
    const what = mark.text.slice(0, LETTERS) || mark.title
    const remove = () => void removeFileMark(screen, mark)
    menu(
      null,
      [
        { header: _t('Fayldagi izoh: {what}', { what }) },
        { label: _t('Bu izohni oʻchirish'), icon: 'trash', action: remove },
      ],
      { x: clientX, y: clientY + 6 },
    )
  })
}
