/*
 * Runs the damage check on small packages built in memory: first one with relationships, then lone
 * content.xml parts whose ends differ, each held to a time limit as well.
 */
import { expect, test } from 'vitest'
import { damagedParts } from './damage'

const text = '<office:document-content>Matn</office:document-content>'

const relation = (id: string, type: string, target: string) =>
  `<Relationship Id="${id}" Type="…/${type}" Target="${target}"/>`

test('what a package names and has no use for is no damage', () => {
  // Only b.png is reported: the workbook quotes the id "b" but never "c", and the companion under
  // __MACOSX is dropped before its bytes are looked at.
  const parts = {
    '[Content_Types].xml': '<Types></Types>',
    '_rels/.rels': `<Relationships>${relation('a', 'officeDocument', 'xl/workbook.xml')}</Relationships>`,
    'xl/workbook.xml': '<workbook><picture r:id="b"/></workbook>',
    'xl/_rels/workbook.xml.rels': `<Relationships>${relation('b', 'image', 'b.png')}${relation('c', 'image', 'c.png')}</Relationships>`,
    '__MACOSX/xl/._workbook.xml': '\0Mac OS X',
  }
  const encoder = new TextEncoder()
  const zip = new Map(Object.entries(parts).map(([name, text]) => [name, encoder.encode(text)]))
  expect(damagedParts(zip)).toEqual(['xl/b.png'])
})

// With 70,000 letters the last 10,000 bytes hold no comment opening, so the piece grows to 100,000
// and takes in the closing tag.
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
