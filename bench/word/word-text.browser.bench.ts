// Search and spelling in long documents: both grow with the text, no faster, and a letter typed costs its own
// paragraph.
import { beforeAll, expect, test } from 'vitest'
import '../../src/wordproc/layout/document.css'
import { serializeDict } from '../../src/language/spelling/dictionary-format'
import { clearCache } from '../../src/language/spelling/document-check'
import { engine } from '../../src/language/spelling/speller'
import { findMatches, replaceMatches } from '../../src/richtext/find/matches'
import { searchFor } from '../../src/richtext/find/search-pattern'
import { format } from '../../src/richtext/format/letters'
import { type Marks, watchMarks } from '../../src/richtext/language/marks'
import type { Editor } from '../../src/wordproc/editing/editor'
import { editorWith } from '../../src/wordproc/testing'
import { fastest, ratio } from '../measure'

const sentence = 'Yangi <b>kitob</b> maktabga keldi, bolalar kitobni olib, maktabda qoldi. '

/** A document of about so many pages, each with twelve mistakes. */
function documentOf(pages: number) {
  const editor = editorWith('')
  // Twelve paragraphs count as a page, and each ends in the one mistake `kitb`. So 100 pages are
  // 1,200 paragraphs with as many mistakes.
  editor.open(`<p>${sentence.repeat(4)}kitb</p>`.repeat(pages * 12), editor.settings)
  return editor
}

const half = documentOf(100)
const whole = documentOf(200)

beforeAll(() => {
  document.body.replaceChildren(half.root, whole.root)
  // The text also has forms such as `maktabga` and `kitobni`, which aren't listed here. The count
  // of 2,400 marks below holds only if they are accepted through their stems.
  const words = ['yangi', 'kitob', 'maktab', 'bola', 'keldi', 'olib', 'qoldi'] as const
  engine.addDict(
    'uz-base',
    serializeDict(
      {},
      words.map(word => [word, 'N', 9]),
    ),
  )
})

test('twice the matches are replaced in at most 2.5 times the time', async () => {
  const search = searchFor({ text: 'kitob', matchCase: false, wholeWord: false, isPattern: false })
  const replace = (editor: Editor) => () => {
    const matches = findMatches(editor, search)
    // Each run turns the word over, to capitals and back. As the search ignores case, the next run
    // finds just as many matches and has something to change again.
    replaceMatches(editor, matches, ({ found }) => (found[0] === 'kitob' ? 'KITOB' : 'kitob'))
    return matches.length
  }
  // 2,400 paragraphs of four sentences with two matches each, `kitob` and the beginning of
  // `kitobni`, make 19,200.
  expect(replace(whole)()).toBeGreaterThan(10_000)
  expect(await ratio(replace(half), replace(whole), 9)).toBeLessThan(2.5)
})

test('200 pages are checked in at most 2.5 times the time of 100; a letter costs a small part of it', async () => {
  const [few, many] = [watchMarks(half), watchMarks(whole)]
  // As after a change of the dictionary: else nothing is judged anew.
  const anew = (marks: Marks) => () => {
    clearCache()
    return marks.renew()
  }
  expect(await ratio(anew(few), anew(many), 10)).toBeLessThan(2.5)
  // One mark for each paragraph: 200 * 12 = 2,400.
  expect(many.now()).toHaveLength(2400)

  // A paragraph from the middle of the 2,400. Its last child is the text after the last bold word.
  const text = whole.root.children[1200]?.lastChild as Text
  const letter = await fastest(() => {
    // The last word grows by a letter in each run, so the paragraph never has a text that was
    // judged before.
    text.appendData('a')
    // Asking for the marks right after the letter brings the judging of it into the timed run.
    many.now()
  }, 50)
  const all = await fastest(anew(many))
  console.log(`a letter ${letter.toFixed(2)} ms, the whole text ${all.toFixed(2)} ms`)
  expect(letter).toBeLessThan(all / 10)
})

test('twice the text is made bold in at most 2.5 times the time', async () => {
  const toggle = (editor: Editor) => () => {
    // Selected anew in each run, because the two documents take turns with the single selection of
    // the page.
    getSelection()?.selectAllChildren(editor.root)
    // The same command makes the text bold and plain in turn, so both directions are among the
    // runs.
    format(editor, 'bold')
  }
  expect(await ratio(toggle(half), toggle(whole), 5)).toBeLessThan(2.5)
  // Whichever way the last run went, no element may be left with a font weight in its style.
  expect(whole.root.querySelector('[style*="font-weight"]')).toBeNull()
})
