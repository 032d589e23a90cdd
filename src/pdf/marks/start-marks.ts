// Starts all that has to do with marks.
import { _t } from '../../shell/texts/translate'
import type { SidePanel } from '../find/side-panel'
import type { SelectionBar } from '../input/selection-bar'
import type { PdfCommands } from '../screen/commands'
import type { PdfScreen } from '../screen/screen'
import { markCommands } from './commands'
import { startMarkLayer } from './drawing/mark-layer'
import { createMarkEditor, type MarkEditor } from './editor'
import { KINDS, TYPES } from './kinds/kinds'
import { startClickedMarks } from './list/clicked-mark'
import { addNotesList } from './list/notes-list'
import { startSelectedMark } from './selected-mark'
import { loadSignatures } from './signatures/saved-signatures'
import { startOriginals } from './taken/originals'
import { createComments } from './text/comments'
import { createTextFields } from './text/text-field'
import { startGhost } from './tools/ghost'
import { startMarkKeys } from './tools/mark-keys'
import { markSelection, startTextMarks } from './tools/mark-text'
import { startPointer } from './tools/pointer'
import { startToolHint } from './tools/tool-hint'
import { marksText } from './tools/tools'
import { writeMarks } from './writing/write-marks'

export interface Marks {
  commands: PdfCommands
  editor: MarkEditor
  /** The phone's Back: true when there was something to close, or a tool to put away. */
  close(): boolean
  putAway(): boolean
}

export interface MarksHost {
  stage: HTMLElement
  selection: SelectionBar
  side: SidePanel
  /** A place was chosen in the side panel. */
  afterChoice(): void
}

/**
 * The editor comes first because nearly everything after it is built on it. The one text field
 * maker and the one comment panel are handed to the pointer, the keys and the selected mark alike,
 * so all of them and the hooks below act on the same open field.
 */
export function startMarks(screen: PdfScreen, { stage, selection, side, afterChoice }: MarksHost): Marks {
  const editor = createMarkEditor(screen)
  const fields = createTextFields(editor)
  const comments = createComments(editor)
  startMarkLayer(screen)
  loadSignatures()
  startOriginals(screen)
  startPointer(editor, fields, comments)
  startMarkKeys(editor, fields, comments)
  startTextMarks(editor, selection)
  startSelectedMark(editor, fields, comments)
  startToolHint(editor, stage)
  startGhost(editor)
  startClickedMarks(editor)
  const listCommands = addNotesList(editor, side, afterChoice)

  screen.hooks.writeMarks = writeMarks
  // Both are asked, since either may hold words not yet taken over; the one with nothing open does
  // nothing.
  screen.hooks.endEdit = () => {
    fields.finish()
    comments.finish()
  }
  // The text field is asked first. The comment panel answers when no field is open, or when the
  // open one has no text and so gives no draft.
  screen.hooks.draft = () => fields.draft() ?? comments.draft()

  for (const type of TYPES) {
    const { button } = KINDS[type]
    // A kind gets a button beside selected text only if it has a label for that place and its tool
    // marks text.
    if (button?.besideText && marksText(type))
      selection.actions.push({
        label: button.besideText(),
        icon: button.shown.icon,
        run: () => markSelection(editor, type),
      })
  }
  selection.actions.push({
    label: _t('Izoh'),
    icon: 'note',
    // The highlight must exist before its panel can open, as the panel finds the mark by its id.
    // It is not opened as fresh, so a highlight left without words stays.
    run() {
      const mark = markSelection(editor, 'highlight')
      if (!mark) return
      editor.select(mark.id)
      comments.open(mark.id)
    },
  })

  // Tells whether a tool was in hand; 'select' counts as none, so a second call in a row gives
  // false.
  const putAway = () => {
    if (editor.tool === 'select') return false
    editor.take('select')
    return true
  }
  // On a phone the file is read again.
  document.addEventListener('kelvara:view', event => {
    // Only the change into viewing puts the tool away and drops the selection; the change out of
    // it leaves both alone.
    if (!(event as CustomEvent<{ view: boolean }>).detail.view) return
    putAway()
    editor.select(undefined)
  })
  // Where both sets of commands have the same name, the one of the notes list wins, because it is
  // spread last.
  return {
    commands: { ...markCommands(editor), ...listCommands },
    editor,
    close: comments.close,
    putAway,
  }
}
