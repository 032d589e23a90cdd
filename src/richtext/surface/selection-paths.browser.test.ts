/*
 * Checks against live DOM nodes that a saved selection is found again after the root's markup is
 * rebuilt, shortened or robbed of the node it led to.
 */
import { expect, test } from 'vitest'
import { findSelection, saveSelection } from './selection-paths'

const root = document.createElement('div')
document.body.append(root)

const range = (start: [Node, number], end = start) => {
  const made = document.createRange()
  made.setStart(...start)
  made.setEnd(...end)
  return made
}

test('a selection survives the rewriting of the markup, also where editing split the texts', () => {
  root.innerHTML = '<p>salom</p><p><b>ola</b>m</p>'
  const [first, second] = root.children as unknown as [Element, Element]
  const text = first.firstChild as Text
  const rest = text.splitText(2)
  text.after('')
  // The start counts across the split texts: 2 in "sa", 0 in the empty one and 2 here make offset
  // 4 of "salom", which leaves "m" and "ola" selected.
  const saved = saveSelection(root, range([rest, 2], [second, 1]))

  root.innerHTML = `${root.innerHTML}`
  const found = findSelection(root, saved)
  expect(found?.toString()).toBe('mola')
  expect(found?.startContainer).toBe(root.firstChild?.firstChild)
})

test('in a text that became shorter it ends with the text; a lost element gives none', () => {
  root.innerHTML = '<p>salom</p><p>olam</p>'
  const saved = saveSelection(root, range([root.lastChild?.firstChild as Node, 4]))
  root.innerHTML = '<p>salom</p><p>ol</p>'
  // The saved offset 4 is cut to the 2 characters left.
  expect(findSelection(root, saved)?.startOffset).toBe(2)
  root.innerHTML = '<p>salom</p>'
  expect(findSelection(root, saved)).toBeNull()
  // The body lies above the root, so climbing its parents never meets the root.
  expect(saveSelection(root, range([document.body, 0]))).toBeNull()
})
