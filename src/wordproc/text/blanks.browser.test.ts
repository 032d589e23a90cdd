/*
 * Checks how blanks in a form are filled in: a click or Tab chooses one, and what is typed takes
 * its place. Each test puts a small document into an editor, starts the blanks on it and then
 * sends events as a user would cause them. The caret or last range has to be set before the first
 * Tab, as the search goes on from there. The results show that the text around a blank follows
 * what is written: endings are joined and fitted, and spaces are made unbreakable.
 */
import { expect, test } from 'vitest'
import { typeText } from '../../richtext/input/put-text'
import { press } from '../../richtext/testing'
import { editorWith, htmlOf } from '../testing'
import { startBlanks } from './blanks'

test('a click chooses a blank, its ending joins the name, and Tab goes on', () => {
  const editor = editorWith(
    '<p>Direktor ____ ga</p><table><tbody><tr><td>«___» 20__ y.</td></tr></tbody></table>',
  )
  startBlanks(editor)
  const text = editor.root.querySelector('p')?.firstChild as Text
  const place = document.createRange()
  // Offsets 9 to 12 are the four underscores, so this range lies inside the blank, and the click
  // lands on it.
  place.setStart(text, 10)
  place.setEnd(text, 12)
  const { left, top, height } = place.getBoundingClientRect()
  const click = () => {
    getSelection()?.collapse(text, 11)
    const at = { clientX: left + 1, clientY: top + height / 2, detail: 1, bubbles: true }
    text.parentElement?.dispatchEvent(new MouseEvent('click', at))
  }
  const key = (shiftKey = false) =>
    editor.root.dispatchEvent(
      new KeyboardEvent('keydown', { key: 'Tab', code: 'Tab', shiftKey, bubbles: true, cancelable: true }),
    )
  click()
  // The blank behind the underscores is chosen too, so that typing a name brings it right up to
  // its ending. A second click only sets the caret, a third chooses again.
  expect(getSelection()?.toString()).toBe('____ ')
  click()
  expect(getSelection()?.toString()).toBe('')
  click()
  typeText(editor, 'Karimov')
  expect(editor.root.querySelector('p')?.textContent).toBe('Direktor Karimovga')
  key()
  typeText(editor, '5')
  key()
  typeText(editor, '26')
  expect(htmlOf(editor)).toContain('«5» 2026| y.')
  key()
  expect(editor.root.querySelectorAll('tr').length).toBe(1)
})

// The ending follows the last letter: ka after k, qa after q, ga after others such as a. Behind
// digits it stays apart, with a space that doesn't break.
test.each([
  ['Karimov Otabek', 'Karimov Otabekka'],
  ['Улуғбек', 'Улуғбекка'],
  ['Sodiq', 'Sodiqqa'],
  ['Malika', 'Malikaga'],
  ['15', '15\u00A0ga'],
])('the ending behind a blank fits %s', (name, written) => {
  const editor = editorWith(`<p>Direktor ____ ${/[а-я]/.test(name) ? 'га' : 'ga'}, yordam</p>`)
  startBlanks(editor)
  editor.lastRange = document.createRange()
  editor.lastRange.setStart(editor.root, 0)
  editor.restoreSel()
  editor.root.dispatchEvent(
    new KeyboardEvent('keydown', { key: 'Tab', code: 'Tab', bubbles: true, cancelable: true }),
  )
  // Typed letter by letter, so the ending has to be right for the finished name, whatever it was
  // in between.
  for (const letter of name) press(editor, 'insertText', letter)
  expect(editor.root.textContent).toBe(`Direktor ${written}, yordam`)
})

test.each([
  ['12 500 000,50', '12&nbsp;500&nbsp;000,50'],
  ['Direktor A. B. Karimov', 'Direktor A.&nbsp;B.&nbsp;Karimov'],
  ['Karimov Sh. B.', 'Karimov&nbsp;Sh.&nbsp;B.'],
])('%s written into a blank stays in one line', (text, written) => {
  const editor = editorWith('<p>|Narxi: ____ soʻm</p>')
  startBlanks(editor)
  editor.root.dispatchEvent(
    new KeyboardEvent('keydown', { key: 'Tab', code: 'Tab', bubbles: true, cancelable: true }),
  )
  for (const letter of text) press(editor, 'insertText', letter)
  expect(htmlOf(editor)).toBe(`<p>Narxi: ${written}| soʻm</p>`)
})

// Groups with spaces, brackets or hyphens count as one blank, so the number is written in one go
// and the next Tab leads to the name, not to the second group.
test.each(['__ ___ __ __', '(__) ___\u2011__\u2011__', '(__)___-__-__'])(
  '%s takes a whole phone number',
  blank => {
    const editor = editorWith(`<p>|Tel.: +998 ${blank}, ____ ga</p>`)
    startBlanks(editor)
    const tab = { key: 'Tab', code: 'Tab', bubbles: true, cancelable: true }
    for (const text of ['71 207 14 52', 'Ali']) {
      editor.root.dispatchEvent(new KeyboardEvent('keydown', tab))
      typeText(editor, text)
    }
    expect(editor.root.textContent).toBe('Tel.: +998 71 207 14 52, Aliga')
  },
)

// A field waits if it is marked as a hint or holds nothing but wide spaces. The third has a text
// and isn't chosen. Writing into the first also takes its mark away.
test('Tab leads on to fields of Word files that wait for their text', () => {
  const field = (content: string, more = '') => `<data value="1:sdt1"${more}>${content}</data>`
  const editor = editorWith(
    `<p>|Ism: ${field('Matn kiriting', ' data-hint="1"')}, yil: ${field('\u2002\u2002\u2002')}, ${field('a')}</p>`,
  )
  startBlanks(editor)
  editor.lastRange?.setStart(editor.root, 0)
  const tab = { key: 'Tab', code: 'Tab', bubbles: true, cancelable: true }
  for (const text of ['Ali', '1980']) {
    editor.root.dispatchEvent(new KeyboardEvent('keydown', tab))
    typeText(editor, text)
  }
  expect(htmlOf(editor)).toBe(`<p>Ism: ${field('Ali')}, yil: ${field('1980|')}, ${field('a')}</p>`)
})
