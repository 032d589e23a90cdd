// New looks for a long text: what is far from the window is away for a while, and nobody who needs it may miss it.
import { afterEach, beforeEach, expect, test } from 'vitest'
import { exec } from '../../richtext/format/letters'
import { createEditor } from '../editing/create-editor'
import type { Editor } from '../editing/editor'
import './document.css'
import { type FarLayout, startFarLayout } from './far-layout'

let editor: Editor
let far: FarLayout

beforeEach(() => {
  // The window is 300 px high, and the tests take their bounds from that.
  document.body.innerHTML =
    '<div style="height:300px;overflow:auto"><div class="page-wrap"><div id="text" class="page" contenteditable="true"></div></div></div>'
  // Document order gives the outer element first, so the three names match the nesting above.
  const [desk, wrap, root] = document.querySelectorAll<HTMLElement>('div') as unknown as HTMLElement[]
  if (!desk || !wrap || !root) throw new Error('No page')
  editor = createEditor({ root, desk, wrap })
  far = startFarLayout(editor)
  editor.open('<p>bir ikki uch</p>'.repeat(600), editor.settings)
  // Scrolled down so that paragraphs lie above the window too: when those leave, the text being
  // read could shift.
  desk.scrollTop = 6000
  // The whole text is selected, so a format command in a test changes all 600 paragraphs.
  getSelection()?.selectAllChildren(root)
  editor.lastRange = getSelection()?.getRangeAt(0) ?? null
})

afterEach(() => far.atOnce())

/**
 * A paragraph that is away is still a child of the root but has no box; one that is merely
 * scrolled out of sight has one and doesn't count.
 */
const missing = () => [...editor.root.children].filter(one => !one.getClientRects().length).length
const link = () => editor.root.appendChild(document.createElement('a'))
const press = (code: string, key: string, ctrlKey = true) =>
  editor.root.dispatchEvent(new KeyboardEvent('keydown', { code, key, ctrlKey, bubbles: true }))

test('the text that is read stays where it is while the rest comes back in turns', () => {
  const { top, height } = editor.desk.getBoundingClientRect()
  const read = document.elementFromPoint(200, top + height / 2)
  const place = read?.getBoundingClientRect().top ?? 0
  const misplaced = () => Math.abs((read?.getBoundingClientRect().top ?? 0) - place)
  exec(editor, 'bold')
  expect(missing()).toBeGreaterThan(400)
  // The paragraph crosses the middle of the window, so a shift below half the height, 150 px,
  // leaves part of it in view.
  expect(misplaced()).toBeLessThan(height / 2)
  let turns = 0
  // Running the steps by hand, without a pause, counts the turns.
  for (const _ of far.steps()) turns++
  expect(turns).toBeGreaterThan(2)
  expect(missing()).toBe(0)
})

// The acts are functions because this table is built before beforeEach has made an editor.
test.each<[act: string, act: () => unknown]>([
  ['a key that may lead elsewhere', () => press('KeyF', 'f')],
  ['a press beside the text', () => document.body.dispatchEvent(new PointerEvent('pointerdown'))],
  [
    'Enter in a field beside it',
    () => document.body.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter' })),
  ],
  ['a press on a link', () => link().dispatchEvent(new PointerEvent('pointerdown', { bubbles: true }))],
  ['copying', () => editor.root.dispatchEvent(new ClipboardEvent('copy', { bubbles: true }))],
  ['typing over it', () => editor.root.dispatchEvent(new InputEvent('beforeinput', { bubbles: true }))],
  ['printing', () => dispatchEvent(new Event('beforeprint'))],
])('%s has the whole document', (_name, act) => {
  exec(editor, 'bold')
  // Not every shortcut brings the text back: after this one over 400 paragraphs must still be
  // away.
  press('KeyI', 'i')
  expect(missing()).toBeGreaterThan(400)
  act()
  // Nothing is awaited after the act, so the text has to be back before the event's dispatch
  // returns.
  expect(missing()).toBe(0)
})

test('nothing leaves while a file is written, and what measures waits', async () => {
  exec(editor, 'bold')
  const seen: number[] = []
  far.whenWhole(() => seen.push(missing()))
  expect(seen).toEqual([])
  await far.keepWhole(async () => {
    exec(editor, 'italic')
    seen.push(missing())
  })
  // One zero comes from the callback that waited, the other from within keepWhole, after a format
  // that would otherwise send paragraphs away.
  expect(seen).toEqual([0, 0])
})

test('notes that are seen keep their numbers', () => {
  for (const paragraph of editor.root.children)
    paragraph.insertAdjacentHTML('beforeend', '<sup class="fn-ref"></sup>')
  const { top, height } = editor.desk.getBoundingClientRect()
  const read = () => document.elementFromPoint(200, top + height / 2)?.closest('p') as HTMLElement
  // The sup is empty, so its width comes from what the styles draw in it; a number counted only
  // among the paragraphs left could have fewer digits and be narrower.
  const widthOf = (paragraph: Element) => paragraph.querySelector('sup')?.getBoundingClientRect().width
  const before = widthOf(read())
  exec(editor, 'underline')
  expect(missing()).toBeGreaterThan(400)
  expect(widthOf(read())).toBe(before)
})

test('taking it back keeps the place that is read', () => {
  exec(editor, 'bold')
  far.atOnce()
  const { scrollTop } = editor.desk
  editor.undo()
  expect(missing()).toBeGreaterThan(400)
  expect(Math.abs(editor.desk.scrollTop - scrollTop)).toBeLessThan(300)
  // Paragraphs that are away still belong to the text that is read out.
  expect(editor.html()).toBe('<p>bir ikki uch</p>'.repeat(600))
})

test('taking back what changed around the caret leads to it', () => {
  const { root, desk } = editor
  const place = root.children[500]?.firstChild as Text
  // Offset 4 is behind "bir " and so right before "ikki", the word that is replaced.
  getSelection()?.collapse(place, 4)
  editor.lastRange = getSelection()?.getRangeAt(0) ?? null
  editor.checkpoint()
  // This replaces every node, so the caret's old text node is no longer in the document when undo
  // has to find the place again.
  root.innerHTML = root.innerHTML.replaceAll('ikki', 'toʻrt')
  editor.changed()
  editor.checkpoint()
  desk.scrollTop = 0
  editor.undo()
  const caret = getSelection()?.anchorNode?.parentElement?.getBoundingClientRect()
  // A height above zero shows that paragraph 500 has its box again, and the next check that the
  // window went down to it from the top.
  expect(caret?.height).toBeGreaterThan(0)
  expect(caret?.top).toBeLessThan(desk.getBoundingClientRect().bottom)
})
