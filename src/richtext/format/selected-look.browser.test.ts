import { expect, test } from 'vitest'
import '../../wordproc/layout/document.css'
import { editorWith } from '../testing'
import { selectedLook, toggleState } from './selected-look'

test.each([
  ['<p>a[b</p><p>c]</p>', { fontSize: '12', spAfter: '8', style: 'p' }, 'false'],
  ['<p>a[b<b>c]</b></p>', { fontSize: '12', spAfter: '8', style: 'p' }, 'mixed'],
  ['<p>a</p><h1>[b]</h1>', { fontSize: '20', spAfter: '6', style: 'h1' }, 'true'],
  ['<p>[a</p><h1>b]</h1>', { fontSize: '', spAfter: '', style: '' }, 'mixed'],
])('%s shows %o, bold is %s', (html, look, bold) => {
  const editor = editorWith(html)
  expect(selectedLook(editor)).toMatchObject(look)
  expect(toggleState(editor, 'bold')).toBe(bold)
})

test('of selected cells only these count, not what lies between them', () => {
  const editor = editorWith(
    `<table><tbody>
      <tr><td><p style="text-align:center"><b>[a</b></p></td><td>x</td></tr>
      <tr><td style="text-align:center"><b><u>b]</u></b></td><td>y</td></tr>
    </tbody></table>`,
  )
  const commands = ['bold', 'justifyCenter', 'underline', 'superscript']
  expect(commands.map(command => toggleState(editor, command))).toEqual(['true', 'true', 'mixed', 'false'])
})
