/*
 * Checks that slides find their notes again after they were renumbered, moved, deleted, added or
 * rewritten, and that footers and the spelling of a sign don't change what a slide says. Short
 * strings are turned into bare shapes and go through textOf before pairSlides compares them.
 */
import { expect, test } from 'vitest'
import { pairSlides, textOf } from './known-slides'

const slide = (...texts: string[]) => texts.map(text => `<p:sp><a:t>${text}</a:t></p:sp>`).join('')
/** Slides as "number:title text", in their order. */
const slides = (order: string) =>
  order.split(' ').map(name => {
    const [number = '', texts = ''] = name.split(':')
    return { number, text: textOf(slide(...texts.split('/'))) }
  })

test.each([
  ['the first is deleted', '256:b 257:c', 'b c'],
  ['they have another order', '256:c 257:a 258:b', 'c a b'],
  ['one is deleted and a text is changed', '256:b/yangi 257:c', 'b c'],
  ['all texts are changed', '256:x 257:y 258:z', 'a b c'],
  ['one is new', '256:yangi 257:a 258:b 259:c', '- a b c'],
])('slides that another program numbered anew are known when %s', (_, now, expected) => {
  const noted = slides('256:a 257:b 258:c')
  const found = slides(now)
  const pairs = pairSlides(noted, found)
  const names = ['a', 'b', 'c']
  // Notes are found by identity. A slide without one gives the index -1, so no name, and shows as
  // "-".
  expect(found.map(each => names[noted.findIndex(note => note === pairs.get(each))] ?? '-').join(' ')).toBe(
    expected,
  )
})

test('footers and the ways of writing a sign make no other text', () => {
  const footer = '<p:sp><p:cNvPr id="9" name="Kelvara:sana"/><a:t>05.09.2025</a:t></p:sp>'
  expect(textOf(slide('O&#8217;qish ', 'va') + footer)).toEqual(textOf(slide('O&apos;qish', 'va')))
})
