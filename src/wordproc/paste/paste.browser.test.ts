/*
 * Pastes prepared clipboard contents into small documents and compares the markup that results,
 * with a bar for the caret and square brackets for a selection. Events made by a script cause no
 * paste of the browser's own, so what changes is the work of the listeners that the tests start.
 * Most cases go through one helper; those that need files, an undo or a look at the copy event
 * build their events themselves. The style sheet is loaded because some cases measure widths on
 * the page.
 */
import { expect, test } from 'vitest'
import '../layout/document.css'
import { clauseNumbers } from '../../richtext/model/clauses'
import { markerAt } from '../../richtext/model/list-markers'
import { startPaste as startTextPaste } from '../../richtext/paste/start-paste'
import { startClauseNumbers } from '../layout/clause-numbers'
import { editorWith, htmlOf } from '../testing'
import { startCopiedNumbers } from './copied-numbers'
import { startPaste } from './start-paste'

/**
 * Each entry of the data is one format on the clipboard. The answer is the document's markup with
 * the caret in it. The parameter hides the global document within this function.
 */
function paste(document: string, data: Record<string, string>, keys?: KeyboardEventInit): string {
  const editor = editorWith(document)
  startPaste(editor)
  const clipboardData = new DataTransfer()
  for (const [type, content] of Object.entries(data)) clipboardData.setData(type, content)
  // A paste event doesn't say which keys were held, so they have to be pressed before it.
  if (keys) editor.root.dispatchEvent(new KeyboardEvent('keydown', { ...keys, bubbles: true }))
  editor.root.dispatchEvent(new ClipboardEvent('paste', { clipboardData, bubbles: true, cancelable: true }))
  return htmlOf(editor)
}

/** The end of the last paragraph was copied, too. */
const END = '<br class="Apple-interchange-newline">'

// The first pasted paragraph goes on behind "sa" and the last one takes "lom": two paragraphs give
// "sa1" and "2lom". A lone heading flows into the paragraph, but with the closing line break it
// was copied whole and stays a heading. Where a heading with a bookmark is split, only one part
// keeps the bookmark, as it must name a single place. A list cut in two goes on counting: after
// items 1 and 2 the rest starts at 3.
test.each([
  ['<p>sa|lom</p>', '<p>1</p>', '<p>sa1|lom</p>'],
  ['<p>sa|lom</p>', '<p>1</p><p>2</p>', '<p>sa1</p><p>2|lom</p>'],
  ['<p>sa|lom</p>', '<h1>1</h1>', '<p>sa1|lom</p>'],
  ['<p>sa|lom</p>', `<h1>1</h1>${END}`, '<p>sa</p><h1>1|</h1><p>lom</p>'],
  ['<p>sa|lom</p>', '<h1>1</h1><p>2</p>', '<p>sa</p><h1>1</h1><p>2|lom</p>'],
  ['<p>[salom]</p>', '<h1>1</h1>', '<h1>1|</h1>'],
  // A line may break at the edges of a copy, not where its writer forbade it.
  ['<p>bir |uch</p>', 'ikki&nbsp;', '<p>bir ikki |uch</p>'],
  ['<p>bir| uch</p>', '&nbsp;ikki', '<p>bir ikki| uch</p>'],
  ['<p>5&nbsp;|000</p>', '1&nbsp;2', '<p>5&nbsp;1&nbsp;2|000</p>'],
  ['<h1 data-bm="_Toc1">sa|lom</h1>', '<p>1</p><p>2</p>', '<h1 data-bm="_Toc1">sa1</h1><h1>2|lom</h1>'],
  ['<p><b>sa|lom</b></p>', '<i>1</i>', '<p><b>sa</b><i>1|</i><b>lom</b></p>'],
  ['<ul><li>sa|lom</li></ul>', '<p>1</p><ul><li>2</li></ul>', '<ul><li>sa1</li><li>2|lom</li></ul>'],
  [
    '<ol><li>a</li><li>b|c</li></ol>',
    '<hr><p>1</p>',
    '<ol><li>a</li><li>b</li></ol><hr><p>1|</p><ol start="3"><li>c</li></ol>',
  ],
  [
    '<table><tbody><tr><td>a|b</td></tr></tbody></table>',
    '<p>1</p><p>2</p>',
    '<table><tbody><tr><td><p>a1</p><p>2|b</p></td></tr></tbody></table>',
  ],
  [
    '<p>|</p>',
    '<ul><li>1<ul><li>2</li></ul>3 <b>4</b></li></ul>',
    '<ul><li>1<ul><li>2</li></ul><p>3 <b>4|</b></p></li></ul>',
  ],
  [
    '<p>|</p>',
    '<figure><hr><figcaption>1</figcaption></figure><dl><dt>2</dt><dd>3</dd></dl>',
    '<hr><p>1</p><p>2</p><p>3|</p>',
  ],
  ['<ul><li>sa|lom</li></ul>', '<p>1</p><h1>2</h1>', '<ul><li>sa1</li><li><h1>2|</h1></li><li>lom</li></ul>'],
  ['<p>Narxi:&nbsp;|</p>', '<p>1</p>', '<p>Narxi: 1|</p>'],
  ['<p>a|</p>', '<span>1 </span>', '<p>a1&nbsp;|</p>'],
  ['<p>a</p><p>|b</p>', `<p>1</p>${END}`, '<p>a</p><p>1|</p><p>b</p>'],
  ['<p>sa|lom</p>', `<p>1</p>${END}`, '<p>sa1|</p><p>lom</p>'],
  ['<p>a|</p><p>b</p>', `<p>1</p>${END}`, '<p>a</p><p>1|</p><p>b</p>'],
  ['<h1 data-bm="_Toc1">|a</h1>', `<p>1</p>${END}`, '<p>1|</p><h1 data-bm="_Toc1">a</h1>'],
  [
    '<ul><li>|a<ul><li>b</li></ul></li></ul>',
    `<p>1</p>${END}`,
    '<ul><li>1|</li><li>a<ul><li>b</li></ul></li></ul>',
  ],
  [
    '<ul><li>a|<ul><li>b</li></ul></li></ul>',
    `<p>1</p>${END}`,
    '<ul><li>a</li><li>1|<ul><li>b</li></ul></li></ul>',
  ],
])('into %s goes %s', (document, html, result) => {
  // Only the HTML format is on the clipboard, so no case can pass by way of the plain text.
  expect(paste(document, { 'text/html': html })).toBe(result)
})

// A picture can come as markup, as a file or as both. The file wins when it is there; without one,
// an address on the writer's own disk leads to nothing in the document and a message tells of it.
test('a picture copied from the web comes itself; pictures that stay behind are named', async () => {
  const taken: string[] = []
  const editor = editorWith('<p>|</p>')
  // The picture handler only notes the names of the files it is given, so the test sees which were
  // handed over without storing any.
  startTextPaste(editor, { pictures: () => file => taken.push(file.name) })
  const pasteWith = (html: string, ...files: File[]) => {
    const clipboardData = new DataTransfer()
    clipboardData.setData('text/html', html)
    for (const file of files) clipboardData.items.add(file)
    editor.root.dispatchEvent(new ClipboardEvent('paste', { clipboardData, bubbles: true, cancelable: true }))
  }
  pasteWith('<img src="https://a.uz/b.png">', new File([], 'b.png', { type: 'image/png' }))
  // The file went to the handler and the img element of the markup was not put in as well, which
  // would have shown the picture twice.
  expect([taken, editor.root.querySelector('img')]).toEqual([['b.png'], null])
  pasteWith('a <img src="file:///C:/clip_image002.jpg"> b')
  // The spaces on both sides of the dropped picture become one.
  expect(editor.root.textContent).toBe('a b')
  expect(document.querySelector('.toast')?.textContent).toContain('rasmlar')
})

// The empty paragraph is kept behind the table with the caret in it; otherwise there would be no
// line to go on writing in.
test('a pasted table has text behind it', () => {
  expect(paste('<p>|<br></p>', { 'text/html': '<table><tr><td>1</td></tr></table>' })).toBe(
    '<table><tbody><tr><td>1</td></tr></tbody></table><p>|<br></p>',
  )
})

// The last value is the expected ratio of the two columns: widths of 900 and 300 pixels give 3,
// words of 150 and 50 letters give 3, and two single digits give 1. The first table asks for 1200
// pixels and must still fit the text.
test.each([
  ['a width of its own', ' style="width:1200px"', 'style="width:900px">1', 'style="width:300px">2', 3],
  ['long words', '', `>${'a'.repeat(150)}`, `>${'b'.repeat(50)}`, 3],
  ['little text', '', '>1', '>2', 1],
])(
  'a pasted table with %s is as wide as the text, its columns in proportion',
  (_, look, one, other, share) => {
    paste('<p>|<br></p>', { 'text/html': `<table${look}><tr><td ${one}</td><td ${other}</td></tr></table>` })
    // The second element is the paragraph kept behind the table; its width is that of the text.
    const [table, text] = document.querySelectorAll<HTMLElement>('.page > *')
    const spare = (text?.offsetWidth ?? 0) - (table?.offsetWidth ?? 0)
    // The table may fall short of the text by less than four pixels but must not stand out beyond
    // it.
    expect(spare).toBeGreaterThanOrEqual(0)
    expect(spare).toBeLessThan(4)
    const [first = 0, second = 0] = Array.from(table?.querySelectorAll('td') ?? [], cell => cell.offsetWidth)
    // Rounded, since borders and padding keep the measured ratio from being exact.
    expect(Math.round(first / second)).toBe(share)
  },
)

// Rows are parted by a slash, and each character is one cell. From the second cell on, "12/34"
// replaces "b" with 1 and needs a third column and a second row, whose first cell stays empty and
// shows as a dot. A single cell is not laid over the table: its text joins the "b" at the caret.
test.each([
  ['12/34', 'a12/.34'],
  ['1', 'ab1'],
])('cells %s fill the cells of a table from the caret on, and it grows: %s', (cells, result) => {
  // Wraps every character of the row in a cell of its own.
  const rows = cells.split('/').map(row => `<tr>${row.replace(/./g, '<td>$&</td>')}</tr>`)
  const html = paste('<table><tbody><tr><td>a</td><td>b|</td></tr></tbody></table>', {
    'text/html': `<table>${rows.join('')}</table>`,
  })
  // The caret sign is taken out first, or it would count as text of a cell.
  const table = new DOMParser().parseFromString(html.replace('|', ''), 'text/html').querySelector('table')
  const texts = Array.from(table?.rows ?? [], row =>
    Array.from(row.cells, cell => cell.textContent || '.').join(''),
  )
  expect(texts.join('/')).toBe(result)
})

// Both kinds of line end count, so the text has three lines: "a", an empty one and " b  c". Each
// paragraph keeps the alignment and each text the bold, while the empty line gets only a line
// break. One of the two spaces in a row becomes a non-breaking one, since a browser would draw
// them as one.
test('plain text takes the look of the text around it, a paragraph for each line', () => {
  expect(paste('<p style="text-align:center"><b>sa|lom</b></p>', { 'text/plain': 'a\r\n\n b  c' })).toBe(
    '<p style="text-align:center"><b>sa</b><b>a</b></p><p style="text-align:center"><br></p>' +
      '<p style="text-align:center"><b> b&nbsp; c|</b><b>lom</b></p>',
  )
})

// Both formats lie on the clipboard; the keys pressed beforehand ask for the plain one.
test('Ctrl+Shift+V takes the text alone', () => {
  const both = { 'text/plain': 'matn', 'text/html': '<h1>matn</h1>' }
  expect(paste('<p>a|</p>', both, { key: 'V', code: 'KeyV', ctrlKey: true, shiftKey: true })).toBe(
    '<p>amatn|</p>',
  )
})

/**
 * A list item as word processors write it: an ordinary paragraph whose style names the list and
 * the level, counted from 1, with the marker as plain text in front. The marker sits in a span of
 * its own, so it can be told from the words of the item.
 */
const word = (marker: string, level: number, text: string, list = 0) =>
  `<p class=MsoListParagraph style='margin-left:36pt;mso-list:l${list} level${level} lfo1'><![if !supportLists]>` +
  `<span style='font-family:Symbol'><span style='mso-list:Ignore'>${marker}<span>&nbsp; </span></span></span>` +
  `<![endif]>${text}<o:p></o:p></p>\n`
const cell = (text: string, look = '') => `<td class="${look}" height=20>${text}</td>`

// Each case names what is pasted. Some values are worked out: 2em becomes 24pt, from a base of
// 12pt, and a line height of 150% becomes 1.725, which is 1.5 times 1.15, while a bare 1.5 stays.
// An ins element with an author's name remains a tracked change; without one it is mere
// underlining, and a bare del is struck-out text. Borders that are absent are written as 0px on
// their sides, and the one that is drawn needs no style. A nearly white text colour is dropped.
test.each([
  [
    'lists of a word processor',
    word('·', 1, 'a') + word('o', 2, 'b') + word('·', 1, 'c'),
    '<ul><li>a<ul><li>b</li></ul></li><li>c|</li></ul>',
  ],
  [
    'tracked changes, and text that only looks like them',
    '<p><ins data-a="Ali" style="text-decoration:none">a</ins><del>b</del><ins>c</ins></p>',
    '<p><ins data-a="Ali">a</ins><s>b</s><u>c|</u></p>',
  ],
  ['numbered lists that begin later', word('3)', 1, 'a'), '<ol type="1)" start="3"><li>a|</li></ol>'],
  [
    'multilevel lists',
    word('1.', 1, 'a') + word('1.1.', 2, 'b'),
    '<ol class="ml"><li>a<ol class="ml"><li>b|</li></ol></li></ol>',
  ],
  [
    'cells as a style sheet draws them',
    `<style>td {border:none; font-weight:400} .x {font-weight:700; background:#FFC000}</style>
    <table>\n<tr>${cell('a', 'x')}${cell('b')}</tr></table>`,
    '<table class="nb"><tbody><tr><td style="font-weight: 700; background-color: rgb(255, 192, 0);">a</td><td>b</td></tr></tbody></table><p>|<br></p>',
  ],
  [
    'cells with lines on some sides',
    '<table><tr><td style="border:none;border-bottom:solid windowtext 1pt">a</td></tr></table>',
    '<table class="dx"><tbody><tr><td style="border-top: 0px; border-right: 0px; border-left: 0px;">a</td></tr></tbody></table><p>|<br></p>',
  ],
  [
    'boxes and styles of a web page',
    `<div style="color:rgb(32,33,34);background-color:rgb(255,255,255)">
       <div><b style="font-weight:normal"><p style="font-weight:400;text-align:start">a</p></b></div>
       <div>b <span style="font-size:2em;font-family:Arial">c</span></div>
     </div>`,
    '<p>a</p><p>b <span style="font-size: 24pt; font-family: Arial;">c|</span></p>',
  ],
  [
    'spacing of lines',
    '<p style="line-height:150%">a</p><p style="line-height:1.5">b</p>',
    '<p style="line-height:1.725">a</p><p style="line-height:1.5">b|</p>',
  ],
  [
    'spaces beside formatted words',
    'a<span class="Apple-converted-space">\u00a0</span><b>b</b><span class="Apple-converted-space">\u00a0</span>c',
    '<p>a <b>b</b> c|</p>',
  ],
  ['text for a dark screen', '<span style="color:rgb(236,236,236)">a</span>', '<p>a|</p>'],
  ['lines that are kept as typed', '<div style="white-space:pre">if\n  b</div>', '<p>if<br>&nbsp; b|</p>'],
])('%s', (_, html, result) => {
  expect(paste('<p>|<br></p>', { 'text/html': html })).toBe(result)
})

/** Markers by levels, written as "2 1.1."; a line without a level is plain text. */
test.each([
  ['1 1./2 1.1./text/2 1.2./1 2./2 2.1.'],
  ['2 4.1./2 4.2./2 4.3.'],
  ['1 h)/1 i)/1 j)'],
  ['1 I./2 1.1/2 1.2/1 II./2 2.1'],
  ['1 а)/1 б)/text/1 в)'],
  ['1 7-modda./text/1 8-modda./1 10-modda.'],
  ['2 3.9./2 5.1.'],
  ['1 –/1 –'],
])('numbered paragraphs of a word processor keep their signs: %s', signs => {
  // A line such as "2 1.1." falls into level and sign. The word "text" has no second part, so its
  // sign is undefined and it is pasted as a plain paragraph.
  const lines = signs.split('/').map(line => line.split(' '))
  const html = lines.map(([level, sign]) => (sign ? word(sign, Number(level), 'a') : '<p>a</p>')).join('')
  paste('<p>|<br></p>', { 'text/html': html })
  const root = document.querySelector('.page') as HTMLElement
  const numbers = clauseNumbers(root)
  // Items of real lists get their marker from the list, other paragraphs from the counted clauses.
  const shown = Array.from(root.querySelectorAll<HTMLElement>('p,li'), one =>
    one.localName === 'li' ? markerAt(one) : numbers.get(one),
  )
  // Plain lines are compared too: they must have no number, and the items behind them must go on
  // with the right one.
  expect(shown).toEqual(lines.map(([, sign]) => sign))
})

// Runs once with a bare dot behind the number and once with words, since the number has to be
// found again in the sign as it was shown.
test.each(['.', '-modda (§)'])(
  'clauses from another document keep their numbers, those of this one are counted again: 1%s',
  end => {
    const clause = `<p data-list="a" data-level="1" data-num="%11.%21${end}"`
    // Makes two clauses that were shown as 4.2 and 4.3 where they were copied. The span carries
    // the name of the document they come from, and that name decides whether they are counted
    // anew.
    const copied = (from: string) =>
      ['4.2', '4.3']
        .map(number => number + end)
        .map(shown => `${clause} data-shown="${shown}"><span data-number="${from}">${shown}</span>a</p>`)
        .join('')
    const editor = editorWith(`${clause}>a</p><p>|<br></p>`)
    // The answer has to be handed to the paste, which lets it ready the clauses before they go in.
    const receive = startCopiedNumbers(editor)
    startPaste(editor, { prepare: receive })
    const numbersAfter = (from: string) => {
      const clipboardData = new DataTransfer()
      clipboardData.setData('text/html', copied(from))
      editor.root.dispatchEvent(
        new ClipboardEvent('paste', { clipboardData, bubbles: true, cancelable: true }),
      )
      return [...clauseNumbers(editor.root).values()]
    }
    expect(numbersAfter('')).toEqual(['1.1', '1.2', '1.3'].map(number => number + end))
    // Takes the first paste back, so that the second starts from the same document with its single
    // clause.
    editor.undo()
    // The name is not this editor's, so the clauses keep 4.2 and 4.3 and do not go on from 1.1.
    expect(numbersAfter('elsewhere')).toEqual(['1.1', '4.2', '4.3'].map(number => number + end))
  },
)

test('copied clauses bring their numbers as text for other programs, words from within them none', async () => {
  const point = (text: string) => `<p data-list="a" data-level="0" data-num="%11.">${text}</p>`
  const copied = async (html: string) => {
    const editor = editorWith(html)
    // The copy handler looks only at clauses that have their shown number in the markup, so the
    // numbers have to be drawn before anything is copied.
    startClauseNumbers(editor)
    startCopiedNumbers(editor)
    editor.settingsChanged()
    const before = editor.html()
    editor.root.dispatchEvent(new ClipboardEvent('copy', { bubbles: true }))
    // Read at once: the numbers stand in the text only until the timer of the copy handler runs.
    const text = getSelection()?.toString()
    // The document must be as it was once the timer has taken the numbers out, so nothing of the
    // copy remains in it.
    await expect.poll(() => editor.html()).toBe(before)
    // Line ends and the gap behind a number become single spaces, to compare the words alone.
    return text?.replace(/\s+/g, ' ')
  }
  expect(await copied(point('bir') + point('[ikki') + point('uch]'))).toBe('2. ikki 3. uch')
  // The selection begins within the second clause, which therefore brings no number, but it
  // crosses the beginning of the third, which does, though only its first letter is taken.
  expect(await copied(point('bir') + point('ik[ki') + point('u]ch'))).toBe('ki 3. u')
  // It starts at the edge of the clause but ends within it, so these are words from a clause and
  // not the clause.
  expect(await copied(point('[bi]r'))).toBe('bi')
})
