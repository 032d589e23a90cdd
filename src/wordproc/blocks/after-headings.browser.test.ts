/*
 * Checks what a new paragraph looks like when Enter is pressed at the end of a heading or caption.
 * Each test sets the caret with a "|" in the markup, installs the handler, sends the input events
 * and compares the HTML. The handler has to be installed before the break is typed, since it acts
 * on that event.
 */
import { expect, test } from 'vitest'
import { applyBlockStyle } from '../../richtext/format/block-style'
import { press } from '../../richtext/testing'
import { editorWith } from '../testing'
import { startAfterHeadings } from './after-headings'
import '../layout/document.css'

const body = 'style="text-align: justify; text-indent: 35pt;"'
const sized = (text: string) => `<span style="font-size: 14pt;">${text}</span>`

test('a heading looks like its style but for single words, and text behind it goes on as before', () => {
  const editor = editorWith(`<p ${body}>${sized('Kirish <b>soʻz</b>i|')}</p>`)
  startAfterHeadings(editor)
  // No text stands above, so the expected looks can only be those the paragraph gave up on
  // becoming a heading.
  applyBlockStyle(editor, 'h1')
  press(editor, 'insertParagraph')
  press(editor, 'insertText', 'a')
  expect(editor.html()).toBe(`<h1>Kirish <b>soʻz</b>i</h1><p ${body}>${sized('a')}</p>`)
})

test('behind a caption comes text like that before it', () => {
  const text = `<p ${body}>${sized('matn')}</p>`
  const caption = '<p class="caption" style="text-align: center;">1-rasm</p>'
  const editor = editorWith(text + caption.replace('</p>', '|</p>'))
  startAfterHeadings(editor)
  press(editor, 'insertParagraph')
  press(editor, 'insertText', 'a')
  expect(editor.html()).toBe(text + caption + text.replace('matn', 'a'))
})

test('the lines of a title page are no pattern for the text', () => {
  // The centred line is passed over and the heading gave up no looks, so a bare paragraph follows.
  const editor = editorWith('<p style="text-align: center;">Toshkent, 2027</p><h1>Kirish|</h1>')
  startAfterHeadings(editor)
  press(editor, 'insertParagraph')
  press(editor, 'insertText', 'a')
  expect(editor.html()).toContain('</h1><p>a</p>')
})
