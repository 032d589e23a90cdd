/*
 * Checks what the ribbon is told about a selection, marked by square brackets in the HTML: the
 * shared value where all selected text agrees, otherwise an empty string or "mixed".
 */
import { expect, test } from 'vitest'
import '../layout/document.css'
import { editorWith } from '../testing'
import { selectedLook, toggleState } from './selected-look'

test.each([
  ['<p>a[b</p><p>c]</p>', { fontSize: '12', spAfter: '8', style: 'p' }, 'false'],
  ['<p>a[b<b>c]</b></p>', { fontSize: '12', spAfter: '8', style: 'p' }, 'mixed'],
  ['<p>a</p><h1>[b]</h1>', { fontSize: '20', spAfter: '6', style: 'h1' }, 'true'],
  ['<p>[a</p><h1>b]</h1>', { fontSize: '', spAfter: '', style: '' }, 'mixed'],
])('%s shows %o, bold is %s', (html, look, bold) => {
  expect(selectedLook(editorWith(html))).toMatchObject(look)
  // Takes no editor: it asks the browser about the page's current selection.
  expect(toggleState('bold')).toBe(bold)
})
