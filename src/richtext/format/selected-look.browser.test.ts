/*
 * Checks what the ribbon is told about a selection: the values for its lists from selectedLook,
 * and on, off or mixed for its buttons from toggleState.
 */
import { expect, test } from 'vitest'
import { textWith } from '../testing'
import { selectedLook, toggleState } from './selected-look'

// A value that differs becomes empty: 12 and 24 points give ''. Bold in one of two texts is mixed.
test.each([
  ['<p>a[b</p><p>c]</p>', { fontSize: '12', spAfter: '12', style: 'p' }, false],
  ['<p>a[b<b>c]</b></p>', { fontSize: '12', spAfter: '12', style: 'p' }, 'mixed'],
  ['<p>a</p><h1>[b]</h1>', { fontSize: '24', spAfter: '16', style: 'h1' }, true],
  ['<p>[a</p><h1>b]</h1>', { fontSize: '', spAfter: '', style: '' }, 'mixed'],
])('%s shows %o, bold is %s', (html, look, bold) => {
  const surface = textWith(html)
  expect(selectedLook(surface)).toMatchObject(look)
  expect(toggleState(surface, 'bold')).toBe(bold)
})

// "x" lies between "a" and "b" in the document but is neither bold nor centred; if it counted, the
// first two answers would be mixed.
test('of selected cells only these count, not what lies between them', () => {
  const surface = textWith(
    `<table><tbody>
      <tr><td><p style="text-align:center"><b>[a</b></p></td><td>x</td></tr>
      <tr><td style="text-align:center"><b><u>b]</u></b></td><td>y</td></tr>
    </tbody></table>`,
  )
  const commands = ['bold', 'justifyCenter', 'underline', 'superscript']
  expect(commands.map(command => toggleState(surface, command))).toEqual([true, true, 'mixed', false])
})

test('lists are known by the items that are selected', () => {
  // "a" belongs to the outer list and "b" to the inner one, so neither kind holds for both.
  const surface = textWith('<ul><li>[a<ol><li>b]</li></ol></li></ul><p>c</p>')
  expect(['insertUnorderedList', 'insertOrderedList'].map(name => toggleState(surface, name))).toEqual([
    'mixed',
    'mixed',
  ])
})
