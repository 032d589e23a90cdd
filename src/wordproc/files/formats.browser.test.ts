/*
 * Checks in a real browser how documents leave as web pages and plain text, and how foreign HTML
 * and text come in. The tests build an editor from markup, pass it through the writers or hand
 * readFile a record with bytes, then compare markup, computed styles or text. A browser is needed
 * because the exported page is loaded in a frame and its counters are read from the styles.
 */
import { expect, test } from 'vitest'
import '../layout/document.css'
import { h } from '../../shell/base/dom'
import { editorWith } from '../testing'
import { readFile } from './read-file'
import { webPage } from './web-page'
import { plainText, writeFile } from './write-file'

/**
 * One sample for several tests: a tab followed by a zero-width space, an empty footnote mark whose
 * number comes from CSS, a numbered list, and a comment with its store.
 */
const content =
  '<p>a<span class="tab" contenteditable="false"></span>\u200bb<sup class="fn-ref" contenteditable="false"></sup></p>' +
  '<ol class="ml"><li><span class="cmt" data-cid="c1">band</span></li></ol>' +
  '<div class="cmt-store" contenteditable="false"><div class="cmt-data" data-cid="c1">sir</div></div>'

test('a web page stands alone: with its numbers, without comments and marks of the editor', async () => {
  const srcdoc = webPage(editorWith(content), '<b>Nom</b>')
  const frame = h('iframe', { srcdoc })
  // The listener is set before the frame joins the page, since joining is what starts the load.
  await new Promise(resolve => {
    frame.addEventListener('load', resolve)
    document.body.append(frame)
  })
  const page = frame.contentDocument as Document
  // The name holds tags on purpose: it must arrive in the title as plain characters, not as
  // markup.
  expect(page.title).toBe('<b>Nom</b>')
  expect(page.querySelector('main')?.innerHTML.trim()).toBe(
    '<p>a<span class="tab"></span>\u200bb<sup class="fn-ref"></sup></p><ol class="ml"><li>band</li></ol>',
  )
  // For a pseudo-element the computed content is the counter expression, not the number drawn, so
  // these checks prove that the rules travelled with the page.
  const drawn = (selector: string, part: string) =>
    getComputedStyle(page.querySelector(selector) as Element, part).content
  expect(drawn('sup', '::after')).toBe('counter(fn)')
  expect(drawn('li', '::before')).toContain('counters(ml')
})

test('text of a foreign web page stands in paragraphs, and nothing of it runs', async () => {
  const source =
    '<title>x</title><body onload="alert(1)">Oddiy <b>matn</b><script>alert(1)</script><p>Abzas</p>'
  const importData = new TextEncoder().encode(source).buffer as ArrayBuffer
  const record = { id: 'a', type: 'doc', importExt: 'html', importData } as const
  const { html, handle } = await readFile(editorWith('<p>|</p>'), record)
  // The loose text and its bold word share one new paragraph, while the paragraph that was there
  // stays as it is.
  expect(html).toBe('<p>Oddiy <b>matn</b></p><p>Abzas</p>')
  expect(handle).toBeNull()
})

test('what has no place in plain text is named, and its tabs come back', async () => {
  const editor = editorWith(`${content}<p><img alt=""></p>`)
  // The picture added here and the comment of the sample are both named, in this order.
  expect((await writeFile(editor, 'txt', 'a')).losses).toEqual(['rasmlar', 'sharhlar'])
  const importData = new TextEncoder().encode('a\tb').buffer as ArrayBuffer
  const { html } = await readFile(editor, { id: 'a', type: 'doc', importExt: 'txt', importData })
  expect(plainText(editorWith(html ?? ''))).toBe('a\tb')
})

test('plain text has the tabs, numbers and line ends of a text file', () => {
  // The zero-width space and the comment's text are gone, and the footnote mark and the list item
  // have their numbers written out.
  expect(plainText(editorWith(content))).toBe('a\tb[1]\r\n\r\n1. band')
  // Two endnote marks, but only the second has a body: its note must carry ii, the number of its
  // mark, not i for being the first note.
  const report =
    '<div class="toc"><p class="toc-1"><span class="toc-t">Kirish</span><span class="toc-n">3</span></p></div>' +
    '<p>a<sup class="en-ref" data-fn="e"></sup></p><p>b<sup class="en-ref" data-fn="f"></sup></p>' +
    '<div class="notes en-area"><div class="en-body" data-fn="f"><p>izoh</p></div></div>'
  expect(plainText(editorWith(report)).split(/[\r\n]+/)).toEqual(['Kirish\t3', 'a[i]', 'b[ii]', '[ii] izoh'])
  // The counter starts from 1, so the first item becomes 2 and its child 2.1; the lettered list
  // counts on its own from a.
  const lists =
    '<ol class="ml" style="counter-reset: ml 1;"><li>a<ol class="ml"><li>b</li></ol></li></ol><ol type="a"><li><p>c</p></li><li>d</li></ol><ul><li>e</li></ul>'
  expect(plainText(editorWith(lists)).split(/[\r\n]+/)).toEqual(['2. a', '2.1. b', 'a. c', 'b. d', '• e'])
})
