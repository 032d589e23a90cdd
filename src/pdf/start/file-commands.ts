// The commands of the document as a file.

import { about } from '../../shell/frame/about/open-about'
import { COMMON } from '../../shell/frame/common-commands'
import { redo, undo } from '../file/change-file'
import { copyPageText } from '../file/copy-text'
import { discardChanges } from '../file/leave'
import { printPdf } from '../file/out/print'
import { type Saving, share } from '../file/out/save'
import type { Pending } from '../file/pending'
import type { PdfCommands } from '../screen/commands'
import { isDirty } from '../screen/screen'
import { showProperties } from './properties'

/**
 * Each `run` is handed the screen when the command is called, whereas `saving` and `pending` are
 * fixed here once for all commands. Everything placed in the table is a function or plain data, so
 * building it starts no work.
 */
export const fileCommands = (saving: Saving, pending: Pending): PdfCommands => ({
  save: {
    label: 'Saqlash',
    icon: 'save',
    keys: 'Ctrl+S',
    keysIn: 'page',
    inReadOnly: true,
    // Wrapped so that the screen handed to `run` does not reach `save`, whose first argument is a
    // switch.
    run: () => saving.save(),
  },
  saveAs: {
    label: 'Boshqa nom bilan saqlash...',
    icon: 'saveas',
    keys: 'Ctrl+Shift+S',
    keysIn: 'page',
    inReadOnly: true,
    // The same saving as above; `true` makes it ask for the other-name way.
    run: () => saving.save(true),
  },
  share: {
    label: 'Yuborish (Telegram, pochta...)',
    icon: 'share',
    inReadOnly: true,
    run: screen => share(screen),
  },
  print: {
    ...COMMON.print,
    run: screen => printPdf(screen),
  },
  undo: { ...COMMON.undo, ready: ({ unsaved }) => unsaved.steps.length > 0, run: screen => undo(screen) },
  redo: { ...COMMON.redo, ready: ({ unsaved }) => unsaved.undone.length > 0, run: screen => redo(screen) },
  copyText: {
    label: 'Matnni nusxalash',
    tip: 'Joriy sahifa matnini nusxalash',
    icon: 'copy',
    inReadOnly: true,
    run: screen => copyPageText(screen),
  },
  discard: {
    label: 'Oʻzgarishlarni bekor qilish',
    icon: 'undo',
    // Offered beside saving, and the user is asked.
    inReadOnly: true,
    // Takes `pending` besides the screen, unlike undo, which works from the steps on the screen
    // alone.
    run: screen => discardChanges(screen, pending),
  },
  properties: {
    label: 'PDF haqida',
    icon: 'info',
    inReadOnly: true,
    run: screen => showProperties(screen),
  },
  about: {
    label: 'Dastur haqida',
    icon: 'info',
    withoutDocument: true,
    inReadOnly: true,
    run: () => about(),
  },
  more: {
    label: 'Yana',
    icon: 'more',
    withoutDocument: true,
    inReadOnly: true,
    // Put together at each call, so it follows the state of the file. With unsaved changes the end
    // reads '-', 'discard', '-', 'properties', 'about'; without them the line that closes `MORE`
    // stands right before 'properties'. `MORE` is declared below, which is fine because it is read
    // only when the menu is asked for.
    menu: screen => [...MORE, ...(isDirty(screen) ? ['discard', '-'] : []), 'properties', 'about'],
  },
})

/** Of what features add, only what is there is shown. */
const MORE = [
  'save',
  'saveAs',
  'share',
  'shareLink',
  'print',
  '-',
  'convert',
  'toExcel',
  'ocr',
  'batch',
  'search',
  'compare',
  'sidebar',
  '-',
]
