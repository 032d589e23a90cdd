// How the page of the document is seen.
import { setZoom, zoomToWidth } from '../layout/zoom'
import type { CommandTable } from './commands'

/**
 * A selector, looked up at each use, so the commands need no element when this table is built.
 */
const marks = '#pageMarks'

export const viewCommands: CommandTable = {
  zoom100: {
    label: 'Asl oʻlcham',
    short: '100%',
    icon: 'zoom',
    inReadOnly: true,
    run: editor => setZoom(editor, 1),
  },
  zoomWidth: {
    label: 'Sahifa kengligi',
    short: 'Sahifa\nkengligi',
    icon: 'fitW',
    inReadOnly: true,
    run: zoomToWidth,
  },
  toggleMarks: {
    label: 'Sahifa chegaralari',
    short: 'Sahifa\nchegaralari',
    icon: 'pageEdges',
    inReadOnly: true,
    // Without such an element the optional chain gives undefined, and the button counts as on.
    on: ({ wrap }) => !wrap.querySelector(marks)?.classList.contains('off'),
    run(editor) {
      // The class itself holds the state, so the buttons are shown anew after the flip.
      editor.wrap.querySelector(marks)?.classList.toggle('off')
      editor.showStates(true)
    },
  },
}
