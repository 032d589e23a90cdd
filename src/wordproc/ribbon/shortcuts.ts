// Which key runs which command. Keys of the document act on the selection; those of the page work wherever the
// focus is. A key whose command no feature has added stays with the browser.

import { applyBlockStyle, type BlockStyle } from '../../richtext/format/block-style'
import { createKeyTable } from '../../shell/input/key-table'
import { $ } from '../../shell/ui/dom'
import { setSpacing } from '../blocks/spacing'
import { CMD, run } from '../editing/commands'
import type { Editor } from '../editing/editor'
import { insertTab, startTabs } from './tab-character'

type KeysOf = Readonly<Record<string, readonly string[]>>

const inPage: KeysOf = {
  save: ['Ctrl+S', 'Ctrl+Shift+S'],
  open: ['Ctrl+O', 'Ctrl+Shift+O'],
  newDocument: ['Ctrl+N', 'Ctrl+Shift+N'],
  print: ['Ctrl+P', 'Ctrl+Shift+P'],
  find: ['Ctrl+F', 'Ctrl+Shift+F'],
  replace: ['Ctrl+H', 'Ctrl+Shift+H'],
  trackToggle: ['Ctrl+Shift+E'],
}

const inDocument: KeysOf = {
  undo: ['Ctrl+Z'],
  redo: ['Ctrl+Y', 'Ctrl+Shift+Z'],

  bold: ['Ctrl+B', 'Ctrl+Shift+B'],
  italic: ['Ctrl+I', 'Ctrl+Shift+I'],
  underline: ['Ctrl+U', 'Ctrl+Shift+U'],
  subscript: ['Ctrl+='],
  superscript: ['Ctrl+Shift+='],
  growFont: ['Ctrl+]', 'Ctrl+Shift+.'],
  shrinkFont: ['Ctrl+[', 'Ctrl+Shift+,'],
  removeFormat: ['Ctrl+ '],
  nextCase: ['Shift+F3'],

  justifyLeft: ['Ctrl+L'],
  justifyCenter: ['Ctrl+E'],
  justifyRight: ['Ctrl+R', 'Ctrl+Shift+R'],
  justifyFull: ['Ctrl+J', 'Ctrl+Shift+J'],
  insertUnorderedList: ['Ctrl+Shift+L'],
  indent: ['Ctrl+M'],
  outdent: ['Ctrl+Shift+M'],

  link: ['Ctrl+K', 'Ctrl+Shift+K'],
  pageBreak: ['Ctrl+Enter', 'Ctrl+Shift+Enter'],
  footnote: ['Ctrl+Alt+F'],
  endnote: ['Ctrl+Alt+D'],
  addComment: ['Ctrl+Alt+M'],
}

const styles: readonly [keys: string, style: BlockStyle][] = [
  ['Ctrl+Alt+0', 'p'],
  ['Ctrl+Shift+N', 'p'],
  ['Ctrl+Alt+1', 'h1'],
  ['Ctrl+Alt+2', 'h2'],
  ['Ctrl+Alt+3', 'h3'],
]

const spacings: readonly [keys: string, lines: number][] = [
  ['Ctrl+1', 1],
  ['Ctrl+5', 1.5],
  ['Ctrl+2', 2],
]

/** Start it after the features that take Tab in tables and lists. */
export function startShortcuts(editor: Editor): void {
  const runs = (command: string) => () => {
    if (!CMD.has(command)) return false
    run(editor, command)
  }
  for (const [command, keys] of Object.entries(inDocument)) editor.onKey(keys, runs(command))
  for (const [keys, style] of styles) editor.onKey(keys, () => applyBlockStyle(editor, style))
  for (const [keys, lines] of spacings) editor.onKey(keys, () => setSpacing(editor, lines))
  startTabs(editor)
  // Tab never leaves the document.
  editor.onKey('Tab', event => {
    if (!event.shiftKey) insertTab(editor)
  })

  const page = createKeyTable()
  for (const [command, keys] of Object.entries(inPage)) {
    const take = runs(command)
    // Under a dialog the key is taken and does nothing: the browser would save or print the page itself.
    page.add(keys, event => (event.repeat || $('.modal-back') ? CMD.has(command) : take()))
  }
  document.addEventListener('keydown', event => {
    if (!event.defaultPrevented && page.press(event)) event.preventDefault()
  })
}
