/*
 * Restores a version with other text and other paper into a real editor, then walks through undo
 * and redo. Text and orientation are read as one string after the steps, so a step that brought
 * back only one of them would fail the comparison.
 */
import { expect, test } from 'vitest'
import { exec } from '../../richtext/format/letters'
import { freshSettings } from '../../richtext/model/page-settings'
import { startFarLayout } from '../layout/far-layout'
import { editorWith } from '../testing'
import { textDocument } from './text-document'
import { publishViewHooks } from './view-hooks'

test('text and paper of a restored version come and go together, also after more was typed', async () => {
  const editor = editorWith('<p>yangi|</p>')
  const document = textDocument(editor, publishViewHooks(editor), startFarLayout(editor))
  const settings = { ...freshSettings(), orient: 'landscape' as const }
  await document.restore({ html: '<p>eski</p>', settings }, undefined)
  const state = () => `${editor.root.textContent} ${editor.settings.orient}`
  const seen = [state()]
  for (const step of [editor.undo, editor.redo]) {
    step()
    seen.push(state())
  }
  getSelection()?.selectAllChildren(editor.root)
  getSelection()?.collapseToEnd()
  exec(editor, 'insertText', 'a')
  // The first undo takes back the typed letter, the second the restoring itself, so "yangi
  // portrait" is expected again.
  editor.undo()
  editor.undo()
  seen.push(state())
  expect(seen).toEqual(['eski landscape', 'yangi portrait', 'eski landscape', 'yangi portrait'])
})
