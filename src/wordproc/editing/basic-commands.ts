// The commands of the editor itself: what the browser's own editing does, undo, sizes, and the view.

import { alignBlocks } from '../../richtext/format/block-style'
import { stepFont } from '../../richtext/format/font-size'
import { exec, NATIVE } from '../../richtext/surface/primitives'
import { $$ } from '../../shell/ui/dom'
import { setZoom, zoomToWidth } from '../layout/zoom'
import type { Command, CommandTable } from './commands'

const native = NATIVE.map((name): [string, Command] => [name, editor => exec(editor, name)])

/**
 * The native commands are spread first, so an entry below with the same name takes the place of
 * the browser's version.
 */
export const basicCommands: CommandTable = {
  ...Object.fromEntries(native),
  justifyLeft: editor => alignBlocks(editor, 'left'),
  justifyCenter: editor => alignBlocks(editor, 'center'),
  justifyRight: editor => alignBlocks(editor, 'right'),
  justifyFull: editor => alignBlocks(editor, 'justify'),
  undo: editor => editor.undo(),
  redo: editor => editor.redo(),
  growFont: editor => stepFont(editor, 1),
  shrinkFont: editor => stepFont(editor, -1),
  zoom100: editor => setZoom(editor, 1),
  zoomWidth: zoomToWidth,
  toggleMarks(editor) {
    // The class says that marks are hidden, and toggle returns true when it has just been added,
    // hence the negation. Buttons light up while marks are shown, and all controls of this command
    // are kept alike.
    const shown = !editor.wrap.querySelector('#pageMarks')?.classList.toggle('off')
    for (const control of $$('[data-cmd="toggleMarks"]')) control.classList.toggle('on', shown)
  },
}
