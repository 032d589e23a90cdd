/*
 * Parts lines with Enter and compares text and caret afterwards. An empty new paragraph sheds
 * language and end size, and a space beside bold text is neither lost nor doubled when the break
 * is taken back.
 */
import { expect, test } from 'vitest'
import { htmlOf, press, textWith } from '../testing'
import { partLine } from './part-line'

// In the second case the new line has text, so beginAfresh leaves its language alone.
test.each([
  ['<p lang="ru-RU">Да|</p>', '<p lang="ru-RU">Да</p><p>|<br></p>'],
  ['<p lang="ru-RU">Да|нет</p>', '<p lang="ru-RU">Да</p><p lang="ru-RU">|нет</p>'],
])('only text keeps its language: Enter in %s', (before, after) => {
  const text = textWith(before)
  partLine()
  expect(htmlOf(text)).toBe(after)
})

test('a new paragraph has no larger end than its letters', () => {
  const text = textWith('<p style="--end-size: 20pt;">a|</p>')
  press(text, 'insertParagraph')
  expect(htmlOf(text)).toBe('<p style="--end-size: 20pt;">a</p><p>|<br></p>')
})

// The caret stands before the last space of its text with an element behind it, the case that
// isBeforeLastSpace finds.
test('the space before bold text goes into the new line as one', () => {
  const text = textWith('<p>bir| <b>ikki</b></p>')
  press(text, 'insertParagraph')
  expect(htmlOf(text)).toBe('<p>bir</p><p>|&nbsp;<b>ikki</b></p>')
  press(text, 'deleteContentBackward')
  expect(htmlOf(text)).toBe('<p>bir| <b>ikki</b></p>')
})

test('a line break that is taken back leaves an ordinary space', () => {
  const text = textWith('<p>bir |<b>ikki</b></p>')
  press(text, 'insertLineBreak')
  press(text, 'deleteContentBackward')
  expect(htmlOf(text)).toBe('<p>bir |<b>ikki</b></p>')
})
