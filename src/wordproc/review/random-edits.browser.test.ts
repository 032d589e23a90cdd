// Any edits at all, made twice: with tracked changes that are then accepted or rejected, and without.
import { expect, test } from 'vitest'
import '../layout/document.css'
import { insertContent } from '../../richtext/input/insert-content'
import { press } from '../../richtext/testing'
import type { Editor } from '../editing/editor'
import { editorWith } from '../testing'
import { changesOf } from './changes'
import { decide } from './decide'
import { startReview } from './start-review'

/**
 * Formats, a list, an empty paragraph and a line break are all in here, so that random selections
 * cross different kinds of borders.
 */
const TEXT =
  '<p>bir ikki <b>uch</b> toʻrt</p><p>besh <i>olti</i></p><ul><li>yetti</li><li>sakkiz <b>toʻqqiz</b></li></ul><p><br></p><p>oʻn<br>oʻn bir</p>'
const PASTED = ['<p>A</p><p>B</p>', '<p>C</p><p><br></p><p>D</p>', 'E<br>F']

/** A number from 0 up to the limit, the same ones for the same seed. */
function dice(seed: number): (limit: number) => number {
  let state = seed
  return limit => {
    // The product stays far below 2^53, so it is exact. Seed 2 gives 96542 first, which is 2 for a
    // limit of 12. A seed of 0 would give nothing but 0.
    state = (state * 48271) % 2147483647
    return state % limit
  }
}

/** Behind each letter that isn't deleted, and in empty lines. */
function placesOf({ root }: Editor): [Node, number][] {
  // Skipping deleted text keeps this list the same in a tracked and an untracked editor. Only so
  // does one random number pick the same letter in both.
  const places: [Node, number][] = []
  const nodes = document.createTreeWalker(root)
  for (let node = nodes.nextNode(); node; node = nodes.nextNode()) {
    if (node.parentElement?.closest('del')) continue
    // The offset is the one behind the letter, so 0 is not offered in text. The pattern works on
    // UTF-16 units, and a sign such as 😀 counts as two places.
    if (node instanceof Text)
      for (const { index } of node.data.matchAll(/\S/g)) places.push([node, index + 1])
    else if (
      node instanceof HTMLElement &&
      node.matches('p,li,td') &&
      !node.textContent &&
      !node.querySelector('del')
    )
      places.push([node, 0])
  }
  return places
}

/**
 * The seed fixes the numbers, and the places are read anew at each step, since the step before may
 * have replaced the nodes.
 */
function edit(editor: Editor, seed: number): void {
  const next = dice(seed)
  for (let step = 0; step < 12; step++) {
    // An empty line may be one that only looks deleted.
    const places = placesOf(editor).filter(([node]) => node instanceof Text)
    // Two times out of three the length is 0, which makes a caret; otherwise the selection spans
    // up to 8 places. Without places the first number is NaN, and the step is skipped below.
    const [start, length, kind] = [next(places.length), next(3) ? 0 : next(9), next(8)]
    // The end is held to the last place: of 20 places, start 18 and length 5 select from 18 to 19.
    const [from, to] = [places[start], places[Math.min(places.length - 1, start + length)]]
    if (!from || !to) continue
    getSelection()?.setBaseAndExtent(...from, ...to)
    editor.lastRange = getSelection()?.getRangeAt(0).cloneRange() ?? null
    // Kind 0 types "xyz", 1 "yz" and 2 "z"; 3 and 4 delete, 5 parts the paragraph, 6 breaks the
    // line and 7 inserts one of the pasted pieces.
    if (kind < 3) for (const letter of 'xyz'.slice(kind)) press(editor, 'insertText', letter)
    else if (kind < 5) press(editor, 'deleteContentBackward')
    else if (kind < 7) press(editor, kind === 5 ? 'insertParagraph' : 'insertLineBreak')
    else insertContent(editor, PASTED[next(PASTED.length)] ?? '')
  }
}

/** Without spaces: at the ends of lines the browser adds and drops them as it needs. */
const lines = ({ root }: Editor) =>
  Array.from(root.querySelectorAll('p,li'), line => line.textContent?.replace(/\s/g, ''))

test('accepted edits give what they would have given untracked, rejected ones the old text', () => {
  localStorage.setItem('kelvara.author', 'Ali')
  // Seeds that have found faults
  for (const seed of [16, 20, 23, 26, 71, 84, 122, 140]) {
    // This editor runs without tracking, and its lines are the measure for the accepted edits.
    const plain = editorWith(TEXT)
    edit(plain, seed)
    const expected = lines(plain)
    for (const accept of [true, false]) {
      const editor = editorWith(TEXT)
      const old = lines(editor)
      editor.settings.track = true
      startReview(editor)
      edit(editor, seed)
      // Taken before the decision, so that a failure shows the changes that led to it.
      const html = editor.html()
      decide(editor, changesOf(editor), accept)
      expect(lines(editor), `${seed}: ${html}`).toEqual(accept ? expected : old)
      editor.close()
    }
    plain.close()
  }
})

const FULL =
  '<h1>bir</h1><p>ikki <b>uch</b><sup class="fn-ref" contenteditable="false" data-fn="fn1"></sup> toʻrt<br>besh <span class="cmt" data-cid="c1">olti <i>yetti</i></span></p>' +
  '\n<ol class="ml"><li>sakkiz<ol class="ml"><li>ichki <a href="#x">havola</a></li></ol></li><li><p>toʻqqiz</p>\n<p>oʻn</p></li></ol><p><br></p>' +
  '<table><tbody>\n<tr>\n<td>a</td><td><p>b</p>\n<p>c</p></td></tr><tr><td><br></td><td><ul><li>d</li></ul></td></tr></tbody></table><p>e 😀<span class="tab"></span>f</p>'

// Stricter than the test above: the whole markup is compared, with its attributes, nested lists,
// cells and the white space between blocks.
test('rejected edits leave everything as it was', () => {
  localStorage.setItem('kelvara.author', 'Ali')
  for (const seed of [2, 3, 5, 7, 11, 13, 17, 19]) {
    const editor = editorWith(FULL)
    const old = editor.root.innerHTML
    editor.settings.track = true
    startReview(editor)
    const next = dice(seed)
    // Backspace, then an x, then Backspace again, so later steps also meet the changes of earlier
    // ones.
    for (let step = 0; step < 3; step++) {
      const places = placesOf(editor)
      // The two places come in any order, so the selection may run backwards. Empty lines may be
      // picked here, too.
      const [one, other] = [places[next(places.length)], places[next(places.length)]]
      if (one && other) getSelection()?.setBaseAndExtent(...one, ...other)
      press(editor, step === 1 ? 'insertText' : 'deleteContentBackward', 'x')
    }
    const html = editor.html()
    decide(editor, changesOf(editor), false)
    editor.root.normalize()
    expect(editor.root.innerHTML, `${seed}: ${html}`).toBe(old)
    editor.close()
  }
})
