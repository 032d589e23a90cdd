/*
 * Tests the find bar as a user works it, through its fields, buttons and Enter key, on a real
 * surface with a document of one paragraph. In the markup, `|` stands for the caret and brackets
 * for a selection. Results are read from the counter, from the paragraph's markup and from the
 * offsets of the remembered range, which count within a text node.
 */
import { expect, test, vi } from 'vitest'
import { textWith } from '../testing'
import { startFind } from './find-bar'

/** Opens the bar over a document with a hidden comment, and gives what a user has in hand. */
function openBar(html: string) {
  const surface = textWith(`<p>${html}</p><div class="cmt-store"><div class="cmt-data">bir</div></div>`)
  const keep = vi.fn(async () => undefined)
  startFind(surface, keep)['replace']?.run?.(surface, {})
  const bar = document.body.previousElementSibling as Element
  const field = (id: string) => bar.querySelector(`#${id}`) as HTMLInputElement
  return {
    surface,
    keep,
    // Setting `value` from code fires no event, so both are sent by hand; the search field listens
    // to `input`.
    type(id: string, text: string) {
      field(id).value = text
      field(id).dispatchEvent(new Event('input', { bubbles: true }))
      field(id).dispatchEvent(new Event('change', { bubbles: true }))
    },
    press: (id: string) => field(id).click(),
    enter: (shiftKey = false) =>
      field('findInput').dispatchEvent(
        new KeyboardEvent('keydown', { key: 'Enter', shiftKey, bubbles: true }),
      ),
    count: () => field('findCount').textContent,
    found: () => `${surface.lastRange?.startOffset}-${surface.lastRange?.endOffset}`,
    text: () => surface.root.firstElementChild?.innerHTML,
  }
}

test('matches are visited from the caret on, around the end and back', () => {
  const { type, enter, count, found } = openBar('bir ikki| bir uch bir')
  type('findInput', 'bir')
  expect(count()).toBe('3 ta')
  const visited = [false, false, false, true].map(shift => {
    enter(shift)
    return `${found()} ${count()}`
  })
  // The caret stands at 8, so the first step finds the match at 9 and not the one at 0. The third
  // step wraps to the start, and Shift+Enter wraps back to the end.
  expect(visited).toEqual(['9-12 2 / 3', '17-20 3 / 3', '0-3 1 / 3', '17-20 3 / 3'])
})

test('text that was changed meanwhile is searched anew, from the last match on', () => {
  const { surface, type, enter, count, found } = openBar('|uzoq bir, bir')
  type('findInput', 'bir')
  enter()
  const text = surface.root.querySelector('p')?.firstChild as Text
  text.deleteData(0, 5)
  enter()
  // Without its first five characters the text is "bir, bir". The visited match now lies at 0-3,
  // so the search goes on from 3 and finds 5-8.
  expect([found(), count()]).toEqual(['5-8', '2 / 2'])
})

test('the selected text is searched, and the first match is that text itself', () => {
  const { count, enter, found } = openBar('bir [bir]')
  expect(count()).toBe('2 ta')
  enter()
  expect(found()).toBe('4-7')
})

test('one replacement after the other never meets its own text', () => {
  const { type, press, text, count } = openBar('|a b a')
  type('findInput', 'a')
  type('replaceInput', 'aa')
  press('replaceOne')
  expect(text()).toBe('a b a')
  // The first press only showed a match. This one makes "aa b a" and moves on to the last `a`; the
  // third replaces that, and from the end of the text the search wraps to the first of four.
  press('replaceOne')
  press('replaceOne')
  expect(text()).toBe('aa b aa')
  expect(count()).toBe('1 / 4')
})

// Typing a replacement starts no search, so the visited match stays current.
test('a replacement that is typed when its match is shown already replaces this match at once', () => {
  const { type, enter, press, text } = openBar('|a b a')
  type('findInput', 'a')
  enter()
  type('replaceInput', 'c')
  press('replaceOne')
  expect(text()).toBe('c b a')
})

test('all are replaced in one undoable change; hidden comments stay', () => {
  const { surface, keep, type, press, text, count } = openBar('bir <b>bir</b>, 1-2')
  const changes = vi.fn()
  surface.on('change', changes)
  press('findRe')
  type('findInput', '(\\d)-(\\d)|bir')
  type('replaceInput', '<$2>')
  press('replaceAll')
  // For `bir` the second group took no part and gives nothing, hence `<>`, while `1-2` gives
  // `<2>`. The signs are escaped because a replacement goes in as text, not as markup.
  expect(text()).toBe('&lt;&gt; <b>&lt;&gt;</b>, &lt;2&gt;')
  expect(surface.root.querySelector('.cmt-data')?.textContent).toBe('bir')
  expect([keep.mock.calls.length, changes.mock.calls.length]).toEqual([1, 1])
  surface.undo()
  expect(text()).toBe('bir <b>bir</b>, 1-2')
  type('findInput', '(')
  expect(count()).toBe('Andozada xato')
  press('replaceAll')
  // Still the one call from before: the open bracket is no valid pattern, so there were no matches
  // and no version was stored.
  expect(keep).toHaveBeenCalledTimes(1)
})

test('a word is found and replaced whatever formatting cuts it into, and hits are marked while it is typed', () => {
  const { type, press, text, count } = openBar('|ki<b>to</b>b va <i>kitob</i>')
  type('findInput', 'kitob')
  expect(count()).toBe('2 ta')
  const hits = Array.from(
    CSS.highlights.get('hits') ?? [],
    ({ startOffset, endOffset }) => endOffset - startOffset,
  )
  // The first word lies in three text nodes, "ki", "to" and "b", and the second in one.
  expect(hits).toEqual([2, 2, 1, 5])
  type('replaceInput', 'daftar')
  press('replaceAll')
  expect(text()).toBe('daftar va <i>daftar</i>')
})
