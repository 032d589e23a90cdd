// Commands of the stage itself.
import { COMMON } from '../../shell/frame/common-commands'
import type { CommandTable } from './commands'

export const basicCommands: CommandTable = {
  undo: { ...COMMON.undo, duringEdit: true, ready: stage => stage.canUndo(), run: stage => stage.undo() },
  redo: { ...COMMON.redo, duringEdit: true, ready: stage => stage.canRedo(), run: stage => stage.redo() },
  endText: {
    label: 'Tahrirni tugatish',
    keys: 'Esc',
    keysIn: 'browser',
    inReadOnly: true,
    // Only hands the focus back to the stage. Unlike its neighbours here, it doesn't set
    // duringEdit.
    run: stage => stage.focus(),
  },
  zoomFit: {
    label: 'Oynaga moslash',
    short: 'Oynaga\nmoslash',
    icon: 'fitP',
    inReadOnly: true,
    duringEdit: true,
    // Also true after a deck is opened, or after an undo or redo that changed the size.
    on: stage => stage.view.fits,
    run: stage => stage.view.fit(),
  },
  zoom100: {
    label: '100%',
    icon: 'zoom',
    inReadOnly: true,
    duringEdit: true,
    // A zoom of 1 is 100%.
    run: stage => stage.view.setZoom(1),
  },
}
