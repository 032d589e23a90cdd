import { expect, test } from 'vitest'
import { press } from '../../richtext/testing'
import { breakCommands } from '../blocks/breaks'
import type { Editor } from '../editing/editor'
import type { PageView } from '../layout/page-view'
import { editorWith, htmlOf } from '../testing'
import { newCaption, putCaption } from './caption-dialog'
import { renumber } from './captions'
import { startContents } from './contents-block'
import { docHeadings, textOfHeading, withOwnBookmarks } from './headings'

const texts = (root: Element, selector: string) =>
  Array.from(root.querySelectorAll(selector), one => one.textContent)

test('the contents list headings down to their level, with the pages they have once the contents stand there', () => {
  // Only three of these headings may be listed: the title has no level, x stands in a cell, and
  // the last one is blank.
  const editor = editorWith(
    '<h1 class="title">Kurs ishi</h1><p>|a</p><h1>Kirish</h1><h2>Bob</h2><h3>Band</h3><table><tbody><tr><td><h1>x</h1></td></tr></tbody></table><h1> </h1>',
  )
  // The layout reports a second page only from its second pass on. An entry can show 2 only if the
  // numbers are read again after that pass.
  let passes = 0
  const pages: PageView = {
    update() {
      passes++
      editor.pageStarts = passes > 1 ? [0, 1] : [0]
    },
  }
  const { commands, countPages } = startContents(editor, pages)
  const choose = (label: string) => {
    const menu = commands['tocMenu']?.menu?.(editor) ?? []
    for (const item of menu)
      if (typeof item === 'object' && 'label' in item && item.label === label && 'action' in item)
        item.action?.()
  }
  choose('Mundarija: 2 daraja')
  // Heading and page stand in neighbouring spans, so their texts run together: "Kirish" on page 2
  // reads "Kirish2".
  expect(texts(editor.root, '.toc p')).toEqual(['Mundarija', 'Kirish2', 'Bob2'])
  // Bookmarks are given only to headings that are listed. "Band" has level 3 and stays unmarked at
  // depth 2.
  expect(docHeadings(editor).map(heading => Boolean(heading.dataset['bm']))).toEqual([true, true, false])
  // Another depth rebuilds the same block.
  choose('Mundarija: 3 daraja')
  expect(texts(editor.root, '.toc p')).toEqual(['Mundarija', 'Kirish2', 'Bob2', 'Band2'])
  // Everything now fits on one page. The pass is replaced on the same object that was handed over,
  // so the next count uses it.
  pages.update = () => {
    editor.pageStarts = [0]
  }
  countPages()
  expect(texts(editor.root, '.toc p')).toEqual(['Mundarija', 'Kirish1', 'Bob1', 'Band1'])
  // Two choices from the menu and one page count make three undo steps, and taking back the first
  // removes the block.
  for (let step = 0; step < 3; step++) editor.undo()
  expect(texts(editor.root, '.toc')).toEqual([])
})

test('headings read as they stand now, and a copied one gets a mark of its own', () => {
  // Struck text doesn't count: the first heading reads as its inserted word, and the second,
  // struck entirely, is no heading at all.
  const editor = editorWith(
    '<h1 data-bm="_Toc1"><del>Manbalar</del><ins>Adabiyotlar</ins></h1><h1><del>Ilova</del></h1><p>|a</p>',
  )
  expect(docHeadings(editor).map(textOfHeading)).toEqual(['Adabiyotlar'])
  // The first mark is taken in the document, so the copied entry and its heading get a new one,
  // the same for both. The second mark is free there and stays.
  const copy = '<p class="toc-1" data-bm="_Toc1">x</p><h1 data-bm="_Toc1">x</h1><h1 data-bm="_Toc2">y</h1>'
  const marks = [...withOwnBookmarks(editor, copy).matchAll(/data-bm="(\w+)"/g)].map(([, name]) => name)
  expect(marks[0]).toBe(marks[1])
  expect(marks[0]).not.toBe('_Toc1')
  expect(marks[2]).toBe('_Toc2')
})

test('captions are numbered by their kind in the order in which they stand, beside lists and inside cells', () => {
  const editor = editorWith(
    '<ul><li><p>|a</p></li></ul><table><tbody><tr><td><p>b</p></td></tr></tbody></table>',
  )
  const [first, second] = editor.root.querySelectorAll('p')
  // The later figure gets its caption first, so numbers given by order of insertion would come out
  // wrong.
  putCaption(editor, newCaption('fig', 'Ikkinchi'), second ?? null, false)
  putCaption(editor, newCaption('tbl', 'Narxlar'), editor.root.querySelector('table'), true)
  putCaption(editor, newCaption('fig', 'Birinchi'), first ?? null, false)
  // Called directly, so that the test needn't wait for the delayed refresh.
  renumber(editor)
  expect(texts(editor.root, '.caption')).toEqual([
    '1-rasm. Birinchi',
    '1-jadval. Narxlar',
    '2-rasm. Ikkinchi',
  ])
  expect(editor.root.querySelector('td .caption')?.textContent).toBe('2-rasm. Ikkinchi')

  // A caption without text leaves the caret where its words belong, so typing goes on right after
  // the number. The \s in the pattern also accepts a no-break space.
  putCaption(editor, newCaption('fig', ''), first ?? null, false)
  document.execCommand('insertText', false, 'Nomi')
  expect(texts(editor.root, '.caption')[0]).toMatch(/^1-rasm\.\sNomi$/)
})

test('Ctrl+A and Delete take contents at either end with them', () => {
  const contents = '<div class="toc" contenteditable="false"><p>Mundarija</p></div>'
  const editor = editorWith(`${contents}<h1>|a</h1><p>b</p>${contents}`)
  const init = { key: 'a', code: 'KeyA', ctrlKey: true, bubbles: true, cancelable: true }
  // The browser doesn't act on a key event made by a script, so the selection has to come from the
  // editor's own handler.
  editor.root.dispatchEvent(new KeyboardEvent('keydown', init))
  press(editor, 'deleteContentForward')
  expect(editor.root.innerHTML).toBe('<p><br></p>')
})

test('what is put into contents, or written where they begin, comes above them', () => {
  const contents = '<div class="toc" contenteditable="false"><p class="toc-title">Mundarija</p></div>'
  // Places the caret at the very start of the contents title, performs the act, and gives the
  // markup with the caret in it. The saved range is set as well, for commands that start from it.
  const put = (act: (editor: Editor) => unknown) => {
    const editor = editorWith(`${contents}<p>a</p>`)
    const title = editor.root.querySelector('.toc-title')?.firstChild as Text
    getSelection()?.collapse(title, 0)
    editor.lastRange = getSelection()?.getRangeAt(0).cloneRange() ?? null
    act(editor)
    return htmlOf(editor)
  }
  const enter = { key: 'Enter', code: 'Enter', bubbles: true, cancelable: true }
  expect(put(({ root }) => root.dispatchEvent(new KeyboardEvent('keydown', enter)))).toBe(
    `<p>|<br></p>${contents}<p>a</p>`,
  )
  // The break lands between the new paragraph and the contents, not inside them.
  expect(put(editor => breakCommands['pageBreak']?.run?.(editor, {}))).toContain(
    `<p>|<br></p><div class="page-break" contenteditable="false"></div>${contents}`,
  )
})
