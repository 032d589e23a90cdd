// What a file says beyond what the page shows goes back in its own words, and gives way where somebody changes it.
import { expect, test } from 'vitest'
import { sanitizeHtml } from '../../richtext/foreign/sanitize'
import { p, part, r, v, wordFile } from './fixture'
import { readDocx } from './read/read-docx'
import { written } from './write/fixture'

const styles = part(
  'w:styles',
  `<w:style w:type="paragraph" w:default="1" w:styleId="a">${v('name', 'Normal')}</w:style>` +
    `<w:style w:type="character" w:styleId="s">${v('name', 'Muhim')}<w:rPr><w:b/></w:rPr></w:style>`,
)

/** Opens a file, changes its page and gives the paragraphs that are written over it. */
async function saved(body: string, change: (html: string) => string = html => html): Promise<string> {
  const source = new Uint8Array(await wordFile(body, { 'word/styles.xml': styles }))
  const html = change(sanitizeHtml((await readDocx(source)).html))
  const page = `<div style="font:10pt 'Times New Roman'">${html}</div>`
  const xml = (await written(page, {}, { source })).text('word/document.xml') ?? ''
  return xml
    .replace(/<\?[\s\S]*?<w:body>|<w:sectPr>[\s\S]*| xml:space="preserve"|<w:lang [^>]*>/g, '')
    .replace(/<(w:[pr]Pr)><\/\1>/g, '')
}

/** Sets of which the page shows only a part: what a change of this part leaves. */
test.each([
  [
    'a double line',
    `${v('position', 6)}${v('u', 'double')}`,
    'text-decoration',
    `${v('position', 6)}${v('u', 'none')}`,
  ],
  ['letters in relief', '<w:b/><w:emboss/>', 'font-weight', '<w:emboss/>'],
  ['a marker', `${v('w', 150)}${v('highlight', 'yellow')}`, 'background-color', v('w', 150)],
  ['a style', `${v('rStyle', 's')}<w:outline/>`, 'font-weight', `${v('b', 0)}${v('bCs', 0)}<w:outline/>`],
])('%s goes back as it was, and gives way alone', async (_, properties, shown, rest) => {
  const body = p(r('Bir') + r('ikki', properties))
  expect(await saved(body)).toContain(`<w:rPr>${properties}</w:rPr><w:t>ikki`)
  const changed = await saved(body, html => html.replace(new RegExp(`${shown}[-\\w]*:[^;"]*`, 'g'), ''))
  expect(changed).toContain(`${rest}</w:rPr><w:t>ikki`)
  expect(changed).not.toContain(properties)
})

const line = ' w:line="200" w:lineRule="exact"'
const auto = ' w:before="100" w:beforeAutospacing="1"'
test.each([
  ['nothing', '', `<w:spacing${auto}${line}/>`],
  ['the space below', 'margin-bottom:0pt>margin-bottom:6pt', `<w:spacing${auto}${line} w:after="120"/>`],
  ['the space above', 'margin-top:14pt>margin-top:6pt', `${line} w:before="120" w:beforeAutospacing="0"/>`],
  ['the alignment', 'margin-top>text-align:center;margin-top', v('jc', 'center')],
])('where %s changes in a paragraph, all else stays', async (_, change, expected) => {
  const own = `${v('widowControl', 0)}<w:spacing${auto}${line}/>${v('textAlignment', 'top')}`
  const [from = '', to = ''] = change.split('>')
  const xml = await saved(p('Bir', own), html => html.replace(from, to))
  for (const said of [v('widowControl', 0), v('textAlignment', 'top'), expected]) expect(xml).toContain(said)
})

test('what goes on behind Enter goes on so; names of another file mean nothing', async () => {
  const body = p(r('Bir', v('em', 'dot')), v('widowControl', 0))
  const twice = await saved(body, html => html + html.replace('Bir', 'Ikki'))
  expect(twice.match(/<w:(widowControl|em) /g)).toHaveLength(4)
  expect(await saved(p('Bir'), () => '<p data-own="1234" data-letters="abcd">Bir</p>')).toMatch(
    /^<w:p><w:pPr><w:spacing [^>]*><\/w:pPr><w:r><w:t>Bir/,
  )
})
