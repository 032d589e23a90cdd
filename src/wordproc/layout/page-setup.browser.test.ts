/*
 * Checks that a change of the paper stays out of the undo history and that the user is told.
 */
import { expect, test } from 'vitest'
import { exec } from '../../richtext/format/letters'
import { editorWith } from '../testing'
import { changeSettings, startPageSetup } from './page-setup'

test('undo right after a change of the paper takes back text, and says so once', () => {
  const editor = editorWith('<p>a|</p>')
  startPageSetup(editor)
  exec(editor, 'insertText', 'b')
  exec(editor, 'insertText', 'c')
  changeSettings(editor, { orient: 'landscape' })
  // The old notice goes before each undo, so undefined means that the second one brought none: the
  // first has used up the remembered settings.
  const notices = [1, 2].map(() => {
    document.querySelector('.toast')?.remove()
    editor.undo()
    return document.querySelector('.toast')?.textContent
  })
  expect(notices).toEqual([expect.stringContaining('Sahifa sozlamalari oʻzgarmadi'), undefined])
  expect([editor.html(), editor.settings.orient]).toEqual(['<p>a</p>', 'landscape'])
})
