// Tracked changes and comments in long documents: deciding all, deleting all and drawing all comments grow with the text,
// no faster, and a tracked letter costs the same in every document.
import { beforeAll, expect, test } from 'vitest'
import '../../src/wordproc/layout/document.css'
import { press } from '../../src/richtext/testing'
import { createCommentPane } from '../../src/wordproc/comments/comment-pane'
import type { Editor } from '../../src/wordproc/editing/editor'
import { changesOf } from '../../src/wordproc/review/changes'
import { decide } from '../../src/wordproc/review/decide'
import { startReview } from '../../src/wordproc/review/start-review'
import { editorWith } from '../../src/wordproc/testing'
import { ratio } from '../measure'

/** A document with so many changes: replaced words, and now and then a new paragraph. */
function documentOf(changes: number): Editor {
  // The editor begins empty and gets its text through `open`, together with settings that have
  // tracking on, so later edits are recorded as changes.
  const editor = editorWith('')
  const by = 'data-a="Ali" data-d="2026-01-02T03:04:05Z"'
  const replaced = `<p>Toʻlov <b><del ${by}>besh</del></b><ins ${by}>oʻn</ins> kunda <del ${by}>naqd</del> oʻtkaziladi.</p>`
  const added = `<p><ins ${by} data-end="1">Kechiksa, penya toʻlanadi.</ins></p>`
  // A pair of paragraphs holds four marked pieces, three in `replaced` and one in `added`. So
  // 2,000 changes need 500 pairs, which are 1,000 paragraphs.
  editor.open((replaced + added).repeat(changes / 4), { ...editor.settings, track: true })
  startReview(editor)
  return editor
}

const [half, whole] = [documentOf(2000), documentOf(4000)]
/**
 * Taken before any test alters the documents, so that each run can start again from the same text.
 */
const [old, older] = [half.html(), whole.html()]

// Both roots stay in the page side by side, so their text can be selected and laid out.
beforeAll(() => document.body.replaceChildren(half.root, whole.root))

test('4,000 changes are decided in at most 3 times the time of 2,000', async () => {
  const accept = (editor: Editor, html: string) => () => {
    // Deciding uses the changes up, so every run has to put them back first. This is timed too,
    // but it also grows with the text.
    editor.root.innerHTML = html
    decide(editor, changesOf(editor), false)
  }
  expect(await ratio(accept(half, old), accept(whole, older))).toBeLessThan(3)
  expect(changesOf(whole)).toEqual([])
})

test('twice the text is deleted in at most 2.5 times the time, every paragraph of it marked', async () => {
  const remove = (editor: Editor, html: string) => () => {
    // Takes the marks away and keeps their words, so `<del …>naqd</del>` becomes `naqd` and the
    // deletion meets text without changes.
    editor.root.innerHTML = html.replace(/<\/?(ins|del)[^>]*>/g, '')
    // The selection has to be set after the HTML is replaced, as the old nodes it stood on are
    // gone.
    getSelection()?.selectAllChildren(editor.root)
    press(editor, 'deleteContentBackward')
  }
  expect(await ratio(remove(half, old), remove(whole, older), 3)).toBeLessThan(2.5)
  // 4,000 changes are 1,000 pairs, so there are 2,000 paragraphs, and more changes than that are
  // expected.
  expect(changesOf(whole).length).toBeGreaterThan(2000)
})

test('a tracked letter costs as much in a long document as in a short one', async () => {
  const type = (editor: Editor) => () => {
    // Paragraph 100 exists in the short document too, since 400 changes make 200 paragraphs. Its
    // index is even, so it is a `replaced` one with a deleted word for the caret.
    const text = editor.root.children[100]?.querySelector('del')?.firstChild
    if (text) getSelection()?.collapse(text, 1)
    press(editor, 'insertText', 'a')
  }
  expect(await ratio(type(documentOf(400)), type(whole), 30)).toBeLessThan(3)
})

test('4,000 comments with answers are drawn in at most 3 times the time of 2,000', async () => {
  const draw = (comments: number) => {
    const ids = Array.from({ length: comments }, (_, index) => `c${index}`)
    const texts = ids.map(id => `<p><span class="cmt" data-cid="${id}">Toʻlov</span> muddati.</p>`)
    // Each comment has one answer: `c0a` points to `c0` through `data-p`.
    const entries = ids.map(
      id => `<div data-cid="${id}">Qachon?</div><div data-cid="${id}a" data-p="${id}">Ertaga.</div>`,
    )
    const editor = editorWith(`${texts.join('')}<div class="cmt-store">${entries.join('')}</div>`)
    const pane = createCommentPane(editor)
    pane.toggle(true)
    // Only this drawing is timed; the editor and the pane are ready by then. The id `c5` exists in
    // both documents.
    return () => pane.render('c5')
  }
  expect(await ratio(draw(2000), draw(4000), 3)).toBeLessThan(3)
})
