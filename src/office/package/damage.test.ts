import { expect, test } from 'vitest'
import { damagedParts } from './damage'

const text = '<office:document-content>Matn</office:document-content>'

test.each([
  ['many comments behind the text', text + '<!-- x -->\n'.repeat(900), []],
  ['comments longer than what is looked at first', `${text}<!--${'x'.repeat(70_000)}-->`, []],
  [
    'a text that breaks off before its comments',
    text.slice(0, 30) + '<!-- x -->'.repeat(900),
    ['content.xml'],
  ],
  ['nothing but the end of a comment', `${text}x-->`, ['content.xml']],
])('%s', (_what, content, damaged) => {
  const start = performance.now()
  expect(damagedParts(new Map([['content.xml', new TextEncoder().encode(content)]]))).toEqual(damaged)
  expect(performance.now() - start).toBeLessThan(1000)
})
