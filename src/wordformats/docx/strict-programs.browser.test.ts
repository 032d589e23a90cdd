// What strict programs call damage isn't written, whatever the source holds.
import { expect, test } from 'vitest'
import type { OfficePackage } from '../../office/package/package'
import { attr, deep, kids } from '../../office/xml'
import { sanitizeHtml } from '../../richtext/foreign/sanitize'
import { p, part, r, v, wordFile } from './fixture'
import { readDocx } from './read/read-docx'
import { written } from './write/fixture'

const style = (id: string, name: string) => `<w:style w:styleId="${id}">${v('name', name)}</w:style>`
const format = (text: string) => v('numFmt', text)
/**
 * Both branches hold a w:numFmt, so a level built from this says its format twice, and the wrapper
 * stands where a single w:numFmt would, between w:start and w:lvlText.
 */
const choice = `<mc:AlternateContent><mc:Choice Requires="w14">${format('custom')}</mc:Choice><mc:Fallback>${format('decimal')}</mc:Fallback></mc:AlternateContent>`
const list = `<w:lvl w:ilvl="0">${v('start', 1)}${choice}${v('lvlText', '%1.')}</w:lvl>`
/**
 * The prefix w15 is bound here to "urn:beta", so only a look at the namespace, not at the prefix,
 * tells that w15:kind is foreign.
 */
const control = `<w:sdt><w:sdtPr>${v('tag', 'a')}<w15:kind xmlns:w15="urn:beta"/></w:sdtPr><w:sdtContent>${r('b')}</w:sdtContent></w:sdt>`

// Every row runs on the same source, so a change to the fixture for one case reaches the other
// two.
test.each<[what: string, look: (office: OfficePackage) => unknown, seen: unknown]>([
  [
    'a new style takes an id that no other has',
    office => {
      const ids = deep(office.xml('word/styles.xml'), 'w:style').map(one => attr(one, 'w:styleId'))
      // Counts the repeats: ids Heading1, Heading10 and Heading1 again would give 3 - 2 = 1.
      return ids.length - new Set(ids).size
    },
    0,
  ],
  [
    'what is said in two ways stays in its place',
    office => kids(deep(office.xml('word/numbering.xml'), 'w:lvl')[0]).map(({ nodeName }) => nodeName),
    ['w:start', 'mc:AlternateContent', 'w:lvlText'],
  ],
  [
    'what no reader may skip is left out, also where its prefix is known',
    office => kids(deep(office.xml('word/document.xml'), 'w:sdtPr')[0]).map(({ nodeName }) => nodeName),
    ['w:tag'],
  ],
])('%s', async (_, look, seen) => {
  const body = p('a', `<w:numPr>${v('numId', 1)}</w:numPr>`) + p(r('c') + control)
  // The ids look like those of headings but the names are A and B, so a search by name misses that
  // they are taken.
  const source = await wordFile(body, {
    'word/styles.xml': part('w:styles', style('Heading1', 'A') + style('Heading10', 'B')),
    'word/numbering.xml': part(
      'w:numbering',
      `<w:abstractNum w:abstractNumId="0">${list}</w:abstractNum><w:num w:numId="1">${v('abstractNumId', 0)}</w:num>`,
    ),
  })
  const html = sanitizeHtml((await readDocx(source)).html)
  expect(look(await written(html, {}, { source }))).toEqual(seen)
})
