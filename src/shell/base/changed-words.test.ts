/*
 * Writes the changes between two texts as one marked line, so that a case reads as old text, new
 * text and expected marks. A last case checks a long text by its number of changes.
 */
import { expect, test } from 'vitest'
import { changedWords } from './changed-words'

/** Old words in brackets, new ones in braces. */
function shown(before: string, after: string): string {
  // An empty text must give no words, not one empty word.
  const [old, now] = [before.split(' ').filter(Boolean), after.split(' ').filter(Boolean)]
  const words: string[] = []
  let at = 0
  for (const change of changedWords(old, now)) {
    words.push(...now.slice(at, change.now[0]))
    if (change.old[0] < change.old[1]) words.push(`[${old.slice(...change.old).join(' ')}]`)
    if (change.now[0] < change.now[1]) words.push(`{${now.slice(...change.now).join(' ')}}`)
    // Unchanged words are taken from the new text, from the end of the last change on.
    at = change.now[1]
  }
  return [...words, ...now.slice(at)].join(' ')
}

test.each([
  ['narxi 100 soʻm', 'narxi 120 soʻm', 'narxi [100] {120} soʻm'],
  ['a b c', 'a b c', 'a b c'],
  ['', 'yangi matn', '{yangi matn}'],
  ['va u va biz', 'va biz va u', 'va [u va] biz {va u}'],
  ['bir ikki uch', 'ikki uch toʻrt', '[bir] ikki uch {toʻrt}'],
  ['va va va ish', 'va va ish', 'va va [va] ish'],
])('%j → %j', (before, after, expected) => {
  expect(shown(before, after)).toBe(expected)
})

test('long texts with few changes are compared at once', () => {
  // About 15,000 words a side lie between the two edits, too many pairs for the common row, so
  // only words found once there keep the edits apart.
  const words = Array.from({ length: 60_000 }, (_, i) => `soʻz${i % 7919}`)
  const now = words.with(30_000, 'boshqa').toSpliced(45_000, 3)
  expect(changedWords(words, now)).toHaveLength(2)
})
