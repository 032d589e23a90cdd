/*
 * Checks, in a real browser, where carets and selections end up after keys, presses and clicks. A
 * string of HTML with `|` for the caret becomes a surface through `textWith`, an event or a
 * selection is set on it, and `htmlOf` gives back the HTML with the caret to compare. What a key
 * handler does has happened once `dispatchEvent` returns, so it is read at once. What hangs on
 * `selectionchange` or on the timer after a press comes later, so those tests poll or wait.
 */
import { expect, test } from 'vitest'
import { userEvent } from 'vitest/browser'
import { startPaste } from '../paste/start-paste'
import { htmlOf, press, textWith } from '../testing'

const tab = '<span class="tab" contenteditable="false" style="padding-left: 40px;"></span>'
/**
 * Empty, so it adds nothing to `textContent`: a paragraph `ab` + mark + `c` still reads `abc`,
 * which the test of three clicks relies on to find its line.
 */
const mark = '<sup class="fn-ref" contenteditable="false"></sup>'
const field = '<span class="fld" contenteditable="false">1</span>'
/**
 * The last cell holds just `b`, so tests put the caret there by replacing `>b<`.
 */
const table = (first: string) => `<table><tbody><tr><td>${first}</td><td>b</td></tr></tbody></table>`

// Keys that a script dispatches have no default action in the browser, so the change seen is that
// of the handlers. The zero-width space behind a tab takes no step of its own: one ArrowLeft
// passes both. Where Backspace empties the paragraph, a `<br>` remains to hold the line open.
test.each([
  ['ArrowRight', `<p>ab|${tab}</p>`, `<p>ab${tab}|</p>`],
  ['ArrowRight', `<p>a|${tab}${tab}</p>`, `<p>a${tab}|${tab}</p>`],
  ['ArrowLeft', `<p>a${tab}|b</p>`, `<p>a|${tab}b</p>`],
  ['ArrowLeft', `<p>a${tab}<br>|b</p>`, `<p>a${tab}|<br>b</p>`],
  ['ArrowLeft', `<p>a${tab}\u200b|</p>`, `<p>a|${tab}\u200b</p>`],
  ['End', `<p>|ab<b>c${mark}</b></p>`, `<p>ab<b>c${mark}|</b></p>`],
  ['End', `<p>a|b${field}</p><p>c</p>`, `<p>ab${field}|</p><p>c</p>`],
  ['End', `<p>a|b${field}<br>c</p>`, `<p>ab${field}|<br>c</p>`],
  ['Home', `<p>a<br>${field}bc|</p>`, `<p>a<br>|${field}bc</p>`],
  ['Home', `<p>${tab}ab|</p>`, `<p>|${tab}ab</p>`],
  ['Backspace', `<p>a${mark}|b</p>`, '<p>a|b</p>'],
  ['Backspace', `<p>${tab}|</p>`, '<p>|<br></p>'],
  ['Delete', `<p>a|${tab}b</p>`, '<p>a|b</p>'],
])('%s takes a tab or the mark of a note as one thing: %s', (key, before, after) => {
  const surface = textWith(before)
  surface.root.dispatchEvent(new KeyboardEvent('keydown', { key, bubbles: true, cancelable: true }))
  // The browser reports a changed selection only after this code has run, so the range is copied
  // by hand before the result is read.
  surface.lastRange = getSelection()?.getRangeAt(0).cloneRange() ?? null
  expect(htmlOf(surface)).toBe(after)
})

// Counted from the top of the text, the lines cover 0 to 18 and 32 to 50. A press at 19 is 1 below
// the first and 13 above the second, so the first wins; at 29 it is 11 against 3, so the second
// does. Beside the table the height fits its row, and the distance sideways picks the last cell.
test.each([
  ['under a line', '<p>ab</p><p>c</p>', [500, 19], '<p>ab|</p><p>c</p>'],
  ['above a line', '<p>ab</p><p>c</p>', [500, 29], '<p>ab</p><p>c|</p>'],
  ['beside a cell', `${table('a')}<p>c</p>`, [500, 12], `${table('a').replace('>b<', '>b|<')}<p>c</p>`],
])('a press %s lands in that line', async (_, before, [x = 0, y = 0], after) => {
  const surface = textWith(before)
  for (const block of surface.root.querySelectorAll<HTMLElement>('p'))
    block.style.cssText = 'margin: 0 0 14px; line-height: 18px'
  const { left, top } = surface.root.getBoundingClientRect()
  // Sent to the root and not to a paragraph, so that the press hits no line and the nearest one
  // has to be found.
  surface.root.dispatchEvent(
    new MouseEvent('mousedown', { clientX: left + x, clientY: top + y, detail: 1, bubbles: true }),
  )
  // A dispatched press moves neither focus nor caret, and the timer it starts changes nothing
  // unless the selection lies in the root.
  surface.root.focus()
  await expect
    .poll(() => {
      surface.lastRange = getSelection()?.getRangeAt(0).cloneRange() ?? null
      // Drops the styles set above, which the expected HTML doesn't have.
      return htmlOf(surface).replaceAll(/ style="[^"]*"/g, '')
    })
    .toBe(after)
})

test.each([
  ['a paragraph', '<p>ab</p><p>c</p>', '<p>abx</p><p>c</p>'],
  ['a line', '<p>ab<br>c</p>', '<p>abx<br>c</p>'],
  ['an item', '<ol><li>ab</li><li>c</li></ol>', '<ol><li>abx</li><li>c</li></ol>'],
  ['a cell', table('ab'), table('abx')],
])('what is typed after two clicks beside %s joins nothing', async (_, before, after) => {
  const { root } = textWith(before)
  const line = root.querySelector('p,li,td') as HTMLElement
  line.style.cssText = 'width: 200px; line-height: 18px'
  // A real double click, since the selection that the browser itself makes of the line end is what
  // must not be typed over. At 150 of 200 pixels it lies well to the right of the two letters.
  await userEvent.dblClick(line, { position: { x: 150, y: 9 } })
  await userEvent.keyboard('x')
  line.removeAttribute('style')
  expect(root.innerHTML).toBe(after)
})

// Behind the piece if nothing or a `<br>` follows it in its line, otherwise before it.
test.each([
  ['a mark, which ends the text', `<p>ab${mark}</p>`, `<p>ab${mark}|</p>`],
  ['a tab, which ends its row', `<p>a${tab}<br>b</p>`, `<p>a${tab}|<br>b</p>`],
  ['a mark, behind which text goes on', `<p>a${mark}b</p>`, `<p>a|${mark}b</p>`],
])('a caret that the browser puts into %s stands beside it', async (_, before, after) => {
  const surface = textWith(before)
  getSelection()?.collapse(surface.root.querySelector('[contenteditable]'), 0)
  await expect.poll(() => htmlOf(surface)).toBe(after)
})

// The two cases in which `wholeLine` takes over from the browser: a paragraph with a break or a
// mark in it, and one that nothing follows.
test.each([
  ['a paragraph with the mark of a note', `<p>a${mark}b<br>c</p><p>d</p>`],
  ['the last paragraph', '<p>d</p><p>abc</p>'],
])('three clicks select %s with its end, and it is copied and cut so', async (_, html) => {
  const surface = textWith(html)
  startPaste(surface)
  const [line] = [...surface.root.querySelectorAll('p')].filter(block => block.textContent === 'abc')
  await userEvent.tripleClick(line as Element)
  await expect.poll(() => getSelection()?.toString().trim().replace('\n', '')).toBe('abc')
  const event = { bubbles: true, cancelable: true }
  // A dispatched `cut` isn't followed by the browser's own `beforeinput`, so the test sends both,
  // in the order of a real cut.
  surface.root.dispatchEvent(new ClipboardEvent('cut', event))
  surface.root.dispatchEvent(new InputEvent('beforeinput', { ...event, inputType: 'deleteByCut' }))
  expect(htmlOf(surface).replace('|', '')).toBe('<p>d</p>')
})

test('a press behind the mark that ends a line goes there, wherever the browser puts its caret', async () => {
  const surface = textWith(`<p>|ab<b>c${mark}</b></p>`)
  // An empty mark has no width; with a digit it takes up room at the end of the line, as a real
  // one does.
  for (const sup of surface.root.querySelectorAll('sup')) sup.textContent = '1'
  const { left = 0, top = 0 } = surface.root.querySelector('p')?.getBoundingClientRect() ?? {}
  const place = { clientX: left + 300, clientY: top + 10, detail: 1 }
  surface.root.firstElementChild?.dispatchEvent(new MouseEvent('mousedown', { ...place, bubbles: true }))
  await expect.poll(() => htmlOf(surface)).toContain('1</sup>|</b>')
})

test('a caret beside a page break goes over it, in the direction in which it goes', async () => {
  const pageBreak = '<div class="page-break" contenteditable="false"></div>'
  const surface = textWith(`<p>a</p>${pageBreak}<p>b</p>`)
  // The first stop tells `settleCaret` where the caret came from, the second puts it between
  // blocks. Without the pause, one `selectionchange` could report both and the direction would be
  // lost. `go(2, 2)` starts inside the third block, which lies behind offset 2 of the root, so the
  // caret goes back to `a`.
  const go = async (from: number, to: number) => {
    for (const [node, offset] of [
      [surface.root.children[from]?.firstChild, 0],
      [surface.root, to],
    ] as const) {
      getSelection()?.collapse(node as Node, offset)
      await new Promise(resolve => setTimeout(resolve, 20))
    }
    return htmlOf(surface)
  }
  expect(await go(0, 1)).toBe(`<p>a</p>${pageBreak}<p>|b</p>`)
  expect(await go(2, 2)).toBe(`<p>a|</p>${pageBreak}<p>b</p>`)
})

test.each([
  ['the end of the text', ''],
  [
    'the notes',
    '<div class="notes" contenteditable="false"><div contenteditable="true"><p>x</p></div></div>',
  ],
])('between a table and %s a line begins, which the keys reach', (_, notes) => {
  const last = table('a').replace('>b<', '>b|<')
  // Each key gets a fresh surface, since typing adds a paragraph to the text.
  for (const [key, ctrlKey, inputType] of [
    ['ArrowDown', false, 'insertText'],
    ['End', true, 'insertParagraph'],
  ] as const) {
    const surface = textWith(`${last}${notes}`)
    surface.root.dispatchEvent(
      new KeyboardEvent('keydown', { key, ctrlKey, bubbles: true, cancelable: true }),
    )
    press(surface, inputType, 'c')
    const line = inputType === 'insertText' ? '<p>c|</p>' : '<p>|<br></p>'
    expect(htmlOf(surface)).toBe(`${table('a')}${line}${notes}`)
  }
})

test('a caret before a table goes into its first cell, and one that leaves the cell into the line before', async () => {
  const surface = textWith(`<p>x</p>${table('a')}`)
  // The same place gives two results, so the order of the two calls matters: the first leaves the
  // caret in the cell, and from there the second counts as going back.
  const caretBetween = async () => {
    getSelection()?.collapse(surface.root, 1)
    await new Promise(resolve => setTimeout(resolve, 20))
    return htmlOf(surface)
  }
  expect(await caretBetween()).toBe(`<p>x</p>${table('|a')}`)
  expect(await caretBetween()).toBe(`<p>x|</p>${table('a')}`)
})

test.each([
  ['a', false, 'bcd'],
  ['End', true, 'cd'],
  ['Home', true, 'b'],
])('Ctrl+%s reaches the ends of a text that stands between contents and notes', (key, shiftKey, selected) => {
  // What can't be edited must stay out of the selection: neither `a` nor `x` may turn up in it.
  const fixed = (inner: string) => `<div contenteditable="false">${inner}</div>`
  const note = '<div contenteditable="true"><p>x</p></div>'
  const { root } = textWith(`${fixed('<p>a</p>')}<p>b|c</p><p>d</p>${fixed(note)}`)
  root.dispatchEvent(new KeyboardEvent('keydown', { key, ctrlKey: true, shiftKey, bubbles: true }))
  expect(getSelection()?.toString().replace(/\s/g, '')).toBe(selected)
})

test.each([
  ['an empty text', '<p>|<br></p>', '<p>|<br></p>'],
  ['a line behind a break of pages', '<p>a</p><hr><p>|b</p>', '<p>a</p><p>|b</p>'],
])('Backspace in %s needs no word from the browser', (_, before, after) => {
  const surface = textWith(before)
  const key = new KeyboardEvent('keydown', { key: 'Backspace', bubbles: true, cancelable: true })
  // `dispatchEvent` returns false once a handler has called `preventDefault`: the key was dealt
  // with here.
  expect(surface.root.dispatchEvent(key)).toBe(false)
  expect(htmlOf(surface)).toBe(after)
})

test.each([
  ['the next line', `<p>a${mark}|</p><p>b</p>`, 'b'],
  ['nowhere at the end of the text', `<p>a</p><p>b${mark}|</p>`, 'b'],
])('Shift and an arrow lead from behind a mark into %s', (_, before, last) => {
  const { root } = textWith(before)
  const key = { key: 'ArrowRight', shiftKey: true, bubbles: true, cancelable: true }
  expect(root.dispatchEvent(new KeyboardEvent('keydown', key))).toBe(false)
  const selection = getSelection()
  // Just the end of a paragraph may be selected, which `trim` removes, so the node with the focus
  // shows how far the selection went. At the end of the text it stays in `b`, though the key is
  // still taken from the browser.
  expect([selection?.toString().trim(), selection?.focusNode?.textContent]).toEqual(['', last])
})

test('a selection stays in the text or in the note where it began', async () => {
  const { root } = textWith(
    '<p>a</p><p>b</p><div class="notes" contenteditable="false"><div contenteditable="true">cd</div></div>',
  )
  const [a, note] = [root.querySelector('p')?.firstChild, root.querySelector('.notes div')?.firstChild]
  for (const [from, to, selected] of [
    [a, note, 'ab'],
    [note, a, 'c'],
  ] as const) {
    // From the text into the note, the selection is cut off at the end of the text: `ab`. The
    // other way it begins between `c` and `d` and runs back to the start of the note: `c`.
    if (from && to) getSelection()?.setBaseAndExtent(from, from === a ? 0 : 1, to, 1)
    await expect.poll(() => getSelection()?.toString().replace(/\s/g, '')).toBe(selected)
  }
})
