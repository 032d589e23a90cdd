// What a file says beyond what the page shows goes back in its own words, and gives way where somebody changes it.
import { expect, test } from 'vitest'
import { relationshipsOf } from '../../office/package/package'
import { sanitizeHtml } from '../../richtext/foreign/sanitize'
import { type ExportSettings, exportSettings, freshSettings } from '../../richtext/model/page-settings'
import { field, p, part, r, relationships, v, wordFile } from './fixture'
import { readDocx } from './read/read-docx'
import { write, written } from './write/fixture'

/**
 * Styles that say things of their own: s makes letters bold, t makes the first row of a table
 * bold, and the two for contents differ in that the id deep tells nothing of its level, which is
 * found in the name toc 7.
 */
const styles = part(
  'w:styles',
  `<w:style w:type="paragraph" w:default="1" w:styleId="a">${v('name', 'Normal')}</w:style>` +
    `<w:style w:type="character" w:styleId="s">${v('name', 'Muhim')}<w:rPr><w:b/></w:rPr></w:style>` +
    `<w:style w:type="paragraph" w:styleId="toc1">${v('name', 'toc 1')}</w:style><w:style w:type="paragraph" w:styleId="deep">${v('name', 'toc 7')}</w:style><w:style w:type="table" w:styleId="t">${v('name', 'Jadval')}<w:tblStylePr w:type="firstRow"><w:rPr><w:b/></w:rPr></w:tblStylePr></w:style>`,
)

/** Opens a file, changes its page and gives the paragraphs that are written over it. */
async function saved(body: string, change: (html: string) => string = html => html): Promise<string> {
  const source = new Uint8Array(await wordFile(body, { 'word/styles.xml': styles }))
  const html = change(sanitizeHtml((await readDocx(source)).html))
  const page = `<div style="font:10pt 'Times New Roman'">${html}</div>`
  const xml = (await written(page, {}, { source })).text('word/document.xml') ?? ''
  // Leaves the bare paragraphs: the front up to the body, the last section with what follows it,
  // marks for spaces and languages are cut away. Sets that are empty after this go in a second
  // step, as they may only have held a language. The last section is found as the one behind which
  // no other begins on its line.
  return xml
    .replace(
      /<\?[\s\S]*?<w:body>|<w:sectPr>(?!.*<w:sectPr>)[\s\S]*| xml:space="preserve"|<w:lang [^>]*>/g,
      '',
    )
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
  // The first run has no look, so the second one is the sole run that could carry the set.
  const body = p(r('Bir') + r('ikki', properties))
  expect(await saved(body)).toContain(`<w:rPr>${properties}</w:rPr><w:t>ikki`)
  // Removes the declarations whose names begin with the given word, up to the semicolon or the end
  // of the attribute, as when a user takes the look away.
  const changed = await saved(body, html => html.replace(new RegExp(`${shown}[-\\w]*:[^;"]*`, 'g'), ''))
  // How a look is taken away depends on where it came from. Bold that the run itself had is just
  // left out, but a character style goes on giving it, so b and bCs have to say 0. What the page
  // can't show, such as the relief or the position, stays beside it.
  expect(changed).toContain(`${rest}</w:rPr><w:t>ikki`)
  expect(changed).not.toContain(properties)
})

test('a paragraph between lines stands where it stood, however often it is saved', async () => {
  // More room than there may be stays, too.
  const lines = [4, 43].map(
    (space, at) => `<w:${['left', 'right'][at]} w:val="single" w:sz="4" w:space="${space}"/>`,
  )
  const xml = await saved(p('Bir', `<w:pBdr>${lines.join('')}</w:pBdr>`))
  // If the distance of the lines came back as an indent, the paragraph would move a little further
  // with each save.
  expect(xml).not.toContain('w:ind')
  expect(xml).toContain(lines.join(''))
})

test('paragraphs between which is no space say so where the next one gets some', async () => {
  // With contextualSpacing the 200 twips below a paragraph don't count before a neighbour of the
  // same style, and the page therefore shows 0pt there.
  const close = `<w:spacing w:after="200"/><w:contextualSpacing/>`
  const xml = await saved(p('a', close) + p('b', close) + p('c', close), html =>
    html.replace(/margin-bottom:0pt(?=[^>]*>b)/, 'margin-bottom:2pt'),
  )
  // The second paragraph gets 2pt, which are 40 twips. The first still has no space below it and
  // says so outright, and the last one, with no neighbour behind it, keeps its 200.
  expect(xml.match(/<w:p>.*?<\/w:p>/g)?.map(one => one.match(/w:after="(\d+)"/)?.[1])).toEqual([
    '0',
    '40',
    '200',
  ])
})

test('a line that comes between such paragraphs doesn’t part them further', async () => {
  const close = `<w:spacing w:after="200"/><w:contextualSpacing/>`
  // The line goes between the two paragraphs, so the first has a new neighbour while the page
  // still shows no space below it.
  const xml = await saved(p('a', close) + p('b', close), html => html.replace('</p>', '</p><hr>'))
  expect(xml.match(/<w:p>.*?<\/w:p>/)?.[0]).toContain('w:after="0"')
})

const line = ' w:line="200" w:lineRule="exact"'
/**
 * With beforeAutospacing the 100 twips don't count: the page shows 14pt instead, which is the
 * value that a case below replaces.
 */
const auto = ' w:before="100" w:beforeAutospacing="1"'
test.each([
  ['nothing', '', `<w:spacing${auto}${line}/>`],
  ['the space below', 'margin-bottom:0pt>margin-bottom:6pt', `<w:spacing${auto}${line} w:after="120"/>`],
  ['the space above', 'margin-top:14pt>margin-top:6pt', `${line} w:before="120" w:beforeAutospacing="0"/>`],
  ['the alignment', 'margin-top>text-align:center;margin-top', v('jc', 'center')],
])('where %s changes in a paragraph, all else stays', async (_, change, expected) => {
  // The first and last of these have no counterpart among the changes, so they must survive
  // whichever of the cases runs.
  const own = `${v('widowControl', 0)}<w:spacing${auto}${line}/>${v('textAlignment', 'top')}`
  // A change is written as the old words and the new ones with > between them. As 6pt are 120
  // twips, that is what the spacing must say. For the space above, the automatic one has to be
  // switched off as well, or the 120 would have no effect.
  const [from = '', to = ''] = change.split('>')
  const xml = await saved(p('Bir', own), html => html.replace(from, to))
  for (const said of [v('widowControl', 0), v('textAlignment', 'top'), expected]) expect(xml).toContain(said)
})

test('single lines take the place of those that are at least higher', async () => {
  const high = '<w:spacing w:line="400" w:lineRule="atLeast"/>'
  // 400 twips are 20pt. The factor 1.15 is how the page writes single spacing, so it has to come
  // back as 240 with the rule auto, and the old rule atLeast must not stay.
  const xml = await saved(p('Bir', high), html => html.replace('line-height:20pt', 'line-height:1.15'))
  expect(xml).toContain('w:line="240" w:lineRule="auto"')
})

const cell = (properties: string, text: string) => `<w:tc><w:tcPr>${properties}</w:tcPr>${p(text)}</w:tc>`
const lines = '<w:top w:val="thinThickSmallGap" w:sz="24" w:space="0" w:color="FF0000"/>'
/**
 * The sizes are chosen so that they don't fit whole pixels of 15 twips: the column of 1007 shows
 * as 67px and the height of 143 as 10px. Computed back from the page they would be 1005 and 150,
 * so the original numbers prove that the file's words were kept. The second row begins one column
 * further in.
 */
const table =
  '<w:tbl><w:tblPr><w:tblStyle w:val="t"/><w:tblpPr w:vertAnchor="text" w:tblpX="5000"/><w:tblW w:w="0" w:type="auto"/>' +
  `<w:tblBorders>${lines}</w:tblBorders><w:tblLook w:val="0020"/></w:tblPr><w:tblGrid><w:gridCol w:w="1007"/><w:gridCol w:w="2003"/></w:tblGrid>` +
  '<w:tr><w:trPr><w:cantSplit/><w:trHeight w:val="143" w:hRule="exact"/></w:trPr>' +
  `${cell('<w:tcBorders><w:end w:val="single" w:sz="4"/><w:tl2br w:val="single" w:sz="4"/></w:tcBorders><w:noWrap/>', 'Kun')}${cell('', 'Soat')}</w:tr>` +
  `<w:tr><w:trPr><w:gridBefore w:val="1"/></w:trPr>${cell('', 'Jami')}</w:tr></w:tbl>`

/** What the file says of a table, and what stays of it when the page is changed. */
test.each([
  [
    'nothing',
    '',
    '',
    ['w:tblpX="5000"', 'w:type="auto"', '<w:gridCol w:w="1007"/>', 'w:hRule="exact"', lines],
  ],
  ['its place', 'margin-left:[^;"]*', 'margin-left:auto', [v('jc', 'right'), '<w:gridCol w:w="1007"/>']],
  ['a column', 'width: ?67px', 'width:80px', ['w:tblpX="5000"', '<w:tblLayout w:type="fixed"/>']],
  ['a height', 'height: ?10px', 'height:20px', [v('trHeight', 300), '<w:cantSplit/>']],
  ['the size of all text', '<br>', '<p><span style="font-size:20pt"><br></span></p>', ['w:tblpX="5000"']],
  [
    'a line',
    'border-right:[^;]*',
    'border-right:1pt solid #00ff00',
    ['<w:right w:val="single" w:sz="8"', 'tl2br'],
  ],
])('where %s of a table changes, all else stays', async (_, from, to, expected) => {
  // Changes the first match. A height of 20px must become 300 twips, and a line of 1pt the size 8,
  // as lines are counted in eighths of a point.
  const xml = await saved(table, html => html.replace(new RegExp(from), to))
  // The style, the cell that doesn't wrap and the indented row have nothing to do with any of the
  // changes, so they are looked for each time.
  for (const said of [...expected, v('tblStyle', 't'), '<w:noWrap/>', v('gridBefore', 1)])
    expect(xml).toContain(said)
  // Its file names the side by the direction of the text.
  expect(xml.includes('<w:end ')).toBe(from !== 'border-right:[^;]*')
  // Its style makes the first row bold, and nobody has to say so again.
  expect(xml).toContain('<w:r><w:t>Soat')
})

test.each([
  '<w:r><w:ptab w:relativeTo="margin" w:alignment="right" w:leader="dot"/></w:r>',
  '<w:r><w:br w:type="column"/></w:r>',
  '<w:r><w:br w:clear="all"/></w:r>',
  '<w:r><w:yearLong/></w:r>',
  '<w:bdo w:val="rtl"><w:r><w:t xml:space="preserve">a</w:t></w:r></w:bdo>',
  '<w:hyperlink w:anchor="joy" w:tooltip="Izoh" w:history="0"><w:r><w:t xml:space="preserve">a</w:t></w:r></w:hyperlink>',
])('%s goes back between words and their spaces', async piece => {
  const line = (text: string) => `<w:r><w:t xml:space="preserve">${text}</w:t></w:r>`
  // The piece stands between words whose spaces belong to different runs, so a space that is lost
  // or moved to the other side of it would show.
  const body = `<w:p>${line('Bir ')}${piece}${line(' ikki ')}${line(' uch')}</w:p>`
  const written = await saved(body, html => html.replace('uch', 'toʻrt'))
  // Properties of letters and paragraphs are left out of the comparison, as the order of pieces,
  // texts and spaces is what matters here.
  const shown = (xml: string) =>
    xml.replace(/ xml:space="preserve"|<w:rPr>.*?<\/w:rPr>|<w:pPr>.*?<\/w:pPr>/g, '')
  // The last two runs look the same and come back as one, with both of their spaces between the
  // words.
  expect(shown(written)).toBe(
    `<w:p>${line('Bir ')}${piece}${line(' ikki  toʻrt')}</w:p>`.replaceAll(' xml:space="preserve"', ''),
  )
})

test('what begins a section and a page begins one page', async () => {
  const begins = p('Ikki', '<w:pageBreakBefore/>')
  // The section's end already starts a new page, and so does the property of the next paragraph.
  // The page may show a single break for both, and writing an extra w:br would leave an empty
  // sheet.
  const xml = await saved(`${p('Bir', '<w:sectPr/>')}${begins}<w:sectPr/>`)
  expect(xml.match(/<w:pageBreakBefore\/>|<w:br /g)).toEqual(['<w:pageBreakBefore/>'])
})

test('the mark at the end of a paragraph may be larger than its letters', async () => {
  // Three sizes in half points: 6pt for the letters, 20pt for the space and 15pt for the mark. The
  // mark's size must come back as its own and not as that of the last run.
  const body = p(r('Bir', v('sz', 12)) + r(' ', v('sz', 40)), `<w:rPr>${v('sz', 30)}</w:rPr>`)
  const xml = await saved(body, html => {
    expect(html).toContain('--end-size:15pt')
    return html.replace('Bir', 'Ikki')
  })
  // The size for complex scripts is written along with the usual one, so 30 appears twice.
  expect(xml).toContain(`<w:pPr><w:rPr>${v('sz', 30)}${v('szCs', 30)}</w:rPr></w:pPr>`)
})

test('what stands before a new item looks like it, whatever the mark at its end was', async () => {
  // Word gives the number of an item the look of the mark at the paragraph's end. This mark is
  // italic while the letters aren't, which nobody saw before there was a number.
  const body = p('Bir', '<w:rPr><w:i/></w:rPr>')
  // Turns the one paragraph into an item and keeps its attributes, so that the old mark is still
  // known when the item is written.
  const xml = await saved(body, html => html.replace(/^<p(.*)<\/p>$/, '<ul><li$1</li></ul>'))
  expect(xml).toContain('<w:rPr><w:i w:val="0"/>')
})

test('a line across the page is as long as the text, also where paragraphs stand further in', async () => {
  // A replacement by text meets the first match, so the indent goes into the default style, and
  // paragraphs that say nothing else inherit it.
  const indented = styles.replace(
    '</w:style>',
    '<w:pPr><w:ind w:left="700" w:firstLine="300"/></w:pPr></w:style>',
  )
  const source = new Uint8Array(await wordFile(p('Bir'), { 'word/styles.xml': indented }))
  const html = `${sanitizeHtml((await readDocx(source)).html)}<hr>`
  // The result is read once more, because what counts is how the line looks after the round: the
  // paragraph that stands for it would inherit the indent unless it says otherwise.
  const { html: again } = await readDocx(await write(html, {}, { source }))
  expect(again.match(/<p [^>]*border-bottom[^>]*>/)?.[0]).not.toMatch(/margin-left|text-indent/)
})

test('a row that was inserted begins as far in as it did', async () => {
  const change = '<w:ins w:author="Ali" w:date="2027-01-01T00:00:00Z"/>'
  // In the replacement $& stands for the words that were found, so the mark of insertion is put
  // behind gridBefore.
  const xml = await saved(table.replace('<w:gridBefore w:val="1"/>', `$&${change}`))
  // The pattern may not pass the end of the row's properties, so both have to be in the same set,
  // with gridBefore first.
  expect(xml).toMatch(/<w:gridBefore w:val="1"\/>(?:(?!<\/w:trPr>).)*<w:ins /)
})

test('the ground that a style gives to letters isn’t that of their paragraph', async () => {
  const style =
    '<w:style w:type="paragraph" w:styleId="b"><w:rPr><w:shd w:val="clear" w:fill="FFFF00"/></w:rPr></w:style>'
  // Reading alone is tested here. On the paragraph the colour would fill the whole width of the
  // line, whereas the shading of letters reaches as far as they do.
  const { html } = await readDocx(
    await wordFile(p('Bir', v('pStyle', 'b')), { 'word/styles.xml': part('w:styles', style) }),
  )
  expect(html).toMatch(/<p(?![^>]*background)[^>]*><span[^>]*background-color:#FFFF00/)
})

const who = 'w:author="Ali" w:date="2027-01-01T00:00:00Z"'
/**
 * A record of a change holds the complete former set, so the current look stands beside it and the
 * record tells what was there before.
 */
const former = (set: string, look: string) =>
  `<w:${set}Change w:id="1" ${who}><w:${set}>${look}</w:${set}></w:${set}Change>`
/** All that is recorded of looks, without the numbers that each has of its own. */
const records = (xml: string) =>
  (xml.match(/<w:(\w+Change) .*?<\/w:\1>|<w:(ins|numberingChange) [^>]*\/>/g) ?? []).map(record =>
    record.replace(/ w:id="\d+"/, ' w:id="1"'),
  )

test('who changed which looks stays with them until that is accepted', async () => {
  // A numbered paragraph has records of another kind: the former number, and who inserted the
  // numbering. Neither holds a former set, so records() finds them by a separate pattern.
  const numbers = `<w:numberingChange w:id="1" ${who} w:original="1"/><w:ins w:id="1" ${who}/>`
  const [letters, place] = [former('rPr', '<w:i/>'), former('pPr', v('jc', 'right'))]
  const table =
    `<w:tbl><w:tblPr>${former('tblPr', v('jc', 'right'))}</w:tblPr><w:tblGrid><w:gridCol w:w="3000"/></w:tblGrid>` +
    `<w:tr><w:trPr>${former('trPr', '<w:cantSplit/>')}</w:trPr><w:tc><w:tcPr>${former('tcPr', '<w:noWrap/>')}</w:tcPr>${p('a')}</w:tc></w:tr></w:tbl>`
  // Letters of the same look that nobody changed stay as they are.
  const body =
    p(r('Bir', `<w:b/>${letters}`) + r('ikki', '<w:b/>'), `<w:rPr><w:b/>${letters}</w:rPr>${place}`) +
    p('c', `<w:numPr>${v('ilvl', 0)}${v('numId', 0)}${numbers}</w:numPr>${place}`) +
    table
  // A change of the words mustn't touch the records of the looks.
  const change = (html: string) => html.replace('Bir', 'Birinchi')
  // Records are compared in the order of the document and with their ids made equal, since the ids
  // may be given anew.
  expect(records(await saved(body, change))).toEqual(records(body))
  // Documents of old have no names for them.
  expect(records(await saved(body, html => html.replace(/(="[\da-f]+)-[\da-f]+"/g, '$1"')))).toContain(place)
  // The names in the page have two halves in hexadecimal digits with a hyphen between them. A 0 in
  // place of the second half stands for an accepted change, and then no record may be left.
  const accept = (html: string) => html.replace(/(="[\da-f]+)-[\da-f]+"/g, '$1-0"')
  expect(records(await saved(body, accept))).toEqual([])
})

test('pages keep the record of what they were, but for what the user changes', async () => {
  const paper = (width: number) => `<w:pgSz w:w="${width}" w:h="16838"/>`
  // Both widths are in the section, the current one first and the former one of 9000 in the
  // record. The two columns belong to what was before.
  const section = (width: number) =>
    `<w:sectPr>${paper(width)}${former('sectPr', `${paper(9000)}<w:cols w:num="2"/>`)}</w:sectPr>`
  const source = new Uint8Array(await wordFile(p('a', section(8000)) + p('b') + section(11906)))
  const { html, page } = await readDocx(source)
  // Gives the former width of the sections that still have a record, in their order, so a missing
  // record shortens the list.
  const pages = async (settings: Partial<ExportSettings>) => {
    const xml = (await written(sanitizeHtml(html), settings, { source })).text('word/document.xml') ?? ''
    return [...xml.matchAll(/<w:sectPrChange.*?w:w="(\d+)".*?<\/w:sectPrChange>/g)].map(([, width]) => width)
  }
  expect(page?.formerPages).toBe('kept')
  expect(await pages({})).toEqual(['9000', '9000'])
  // The settings of the page belong to the last section. A width of 559 pixels is 559 × 15 = 8385
  // twips, and the record takes it over too, so that it doesn't tell of a width that the user has
  // replaced. The first section keeps its 9000.
  expect(await pages({ pw: 559 })).toEqual(['9000', '8385'])
  // Accepting applies to the whole document, so the record of the first section goes as well.
  expect(await pages({ formerPages: 'accepted' })).toEqual([])
})

test.each([
  ['the only change', '', []],
  ['one of two changes', v('color', '0000FF'), [`${v('b', 0)}${v('bCs', 0)}${v('color', '0000FF')}`]],
])('where the user takes back %s, the record doesn’t tell of it any more', async (_, before, left) => {
  // The letters are bold and, in the second case, red where they were blue before. The record
  // holds the former look alone.
  const look = `<w:b/>${before && v('color', 'FF0000')}${former('rPr', before)}`
  // Without bold, the first run is again what its record says, and the record has nothing left to
  // tell. In the second case the colour still differs, so the record stays and states that the
  // letters weren't bold.
  const xml = await saved(p(r('Bir', look) + r('ikki')), html => html.replace('font-weight:bold', ''))
  expect(records(xml)).toEqual(left.map(words => former('rPr', words)))
})

test('letters keep the size that they have only in Arabic', async () => {
  // szCs counts for complex scripts and there is no sz beside it. Adding one would give a size to
  // letters that had none of their own, so the set must come back word for word.
  const look = `${v('szCs', 28)}<w:rtl/>`
  expect(await saved(p(r('سلام', look) + r(' a')))).toContain(`<w:rPr>${look}</w:rPr>`)
})

test('the mark at the end of a paragraph keeps the look that nobody sees', async () => {
  // The mark is bold and red while the text is plain, and the page has no letter on which this
  // would show. Even so, a change of the text must leave it alone.
  const mark = '<w:rPr><w:b/><w:color w:val="FF0000"/></w:rPr>'
  expect(await saved(p('Bir', mark), html => html.replace('Bir', 'Ikki'))).toContain(mark)
})

test.each([
  ['=SUM(ABOVE) \\# "# ##0,00"', '5,00'],
  ['MERGEFIELD Ism \\* Upper \\* MERGEFORMAT', '«Ism»'],
  ['MERGEFIELD Ism', '«Ism»'],
  ['PAGE \\* MERGEFORMAT', '1'],
  ['SEQ Rasm \\* ARABIC \\s 1', '2'],
])('the field %s says how its result is written', async (code, result) => {
  // The switches behind a field's name decide how Word writes the result when it updates the
  // field. They have to come back in full, for a shorter code would change the look at the next
  // update.
  const xml = await saved(p(field(code, result)))
  // Quotes may be written as entities in the text of the code, and spaces around it mean nothing,
  // so both are evened out before comparing.
  expect(
    /<w:instrText>(.*?)<\/w:instrText>/
      .exec(xml)?.[1]
      ?.replace(/&quot;/g, '"')
      .trim(),
  ).toBe(code)
  expect(xml).toContain(`<w:t>${result}</w:t>`)
})

test('contents keep the look of their lines, and what they gather beside headings', async () => {
  const look = `${v('pStyle', 'toc1')}<w:tabs><w:tab w:val="right" w:leader="hyphen" w:pos="5000"/></w:tabs>`
  // The switch \t gathers paragraphs of the style Ilova at level 1 beside the headings of levels 1
  // and 2. A code made from the levels alone would lose them.
  const code = ' TOC \\o "1-2" \\t "Ilova;1" '
  const [red, tab] = [v('color', 'FF0000'), r('<w:tab/>')]
  const line = r('1', red) + tab + r('Kirish', red) + tab + r('3')
  // Puts the line into the result of the field: the pattern finds the first run behind which no
  // "separate" comes any more, which is the place behind the code.
  const xml = await saved(p(field(code, '').replace(/(?=<w:r>(?!.*separate))/, line), look))
  expect(xml).toContain(look)
  // The number, the tab and the title stay separate runs, and the colour is expected again on the
  // title behind the uncoloured tab.
  expect(xml).toMatch(
    /<w:t>1<\/w:t><\/w:r><w:r><w:tab\/><\/w:r><w:r><w:rPr><w:color w:val="FF0000"\/><\/w:rPr><w:t>Kirish/,
  )
  expect(xml.replace(/&quot;/g, '"')).toContain(`<w:instrText>${code}</w:instrText>`)
  // Two pieces mean a single end. A second one would close a field that was never begun.
  expect(xml.split('fldCharType="end"')).toHaveLength(2)
})

test('lines of contents stay on their level, however deep that is', async () => {
  // The style's id says nothing of a level, so the line has to come back with this very id and not
  // with one built from a level.
  const line = p(r('Kirish') + r('<w:tab/>') + r('3'), v('pStyle', 'deep'))
  expect(await saved(line)).toContain(v('pStyle', 'deep'))
})

test('a comment keeps its looks and links as long as it says the same', async () => {
  // Both comments have a bold link, a line break and a letter. They differ in their words, so that
  // one can be changed while the other is left.
  const comment = (id: number, text: string) =>
    `<w:comment w:id="${id}" w:author="Ali"><w:p><w:hyperlink r:id="h">${r(text, '<w:b/>')}</w:hyperlink>${r('<w:br/>')}${r('x')}</w:p></w:comment>`
  const around = (id: number) =>
    `<w:commentRangeStart w:id="${id}"/>${r('a')}<w:commentRangeEnd w:id="${id}"/>${r(`<w:commentReference w:id="${id}"/>`)}`
  const source = new Uint8Array(
    await wordFile(p(around(1) + around(2)), {
      'word/comments.xml': part('w:comments', comment(1, 'Bir') + comment(2, 'Ikki')),
      'word/_rels/comments.xml.rels': relationships(['h', 'hyperlink', 'https://a.uz/', true]),
    }),
  )
  const html = sanitizeHtml((await readDocx(source)).html)
  // The page holds a comment as plain text, with the break as a new line. Link and bold are not to
  // be seen there and can come from the source alone.
  expect(html).toContain('>Bir\nx<')
  // Changes the second comment, so one result shows both ways: words of the file for the first,
  // text of the page for the second.
  const office = await written(html.replace('Ikki', 'Uch'), {}, { source })
  const xml = office.text('word/comments.xml') ?? ''
  expect(xml).toMatch(/<w:hyperlink r:id="\w+"><w:r><w:rPr><w:b\/><\/w:rPr><w:t[^>]*>Bir</)
  // The changed comment is written from its text. Its paragraph ends behind Uch, where the file
  // had a break within one paragraph.
  expect(xml).toContain('>Uch</w:t></w:r></w:p>')
  // The link in the kept comment has an id that works only if the relationships of the comments
  // part name its target.
  expect(office.text('word/_rels/comments.xml.rels')).toContain('https://a.uz/')
})

test.each([
  ['another word', /kuni/, 'tong', 'ir tong'],
  ['one look with its word', /(<p[^>]*>)(.*)<\/p>/, '$1<b>$2</b></p>', 'ir kuni'],
])('a large first letter keeps its place and size beside %s', async (_, from, to, expected) => {
  const frame = '<w:framePr w:dropCap="drop" w:lines="3"/>'
  // In the file the large letter is a framed paragraph of its own before the text. Its size of 117
  // half points is 58.5pt and must come back exactly.
  const xml = await saved(p(r('B', v('sz', 117)), frame) + p('ir kuni'), html => html.replace(from, to))
  // The letter must still end its own paragraph, even where one look is put around the whole line,
  // and the text must begin the next one.
  expect(xml).toMatch(
    new RegExp(`${frame}.*${v('sz', 117)}.*</w:rPr><w:t>B</w:t></w:r></w:p><w:p>.*<w:t>${expected}<`),
  )
})

test('a large first letter keeps its own colour, and takes another one', async () => {
  const body =
    p(r('B', `<w:b/>${v('color', 'FF0000')}`), '<w:framePr w:dropCap="drop" w:lines="3"/>') + p('ir kuni')
  // Finds the properties that belong to the letter: no other set may begin between them and the B,
  // so those of an earlier run can't be taken by mistake.
  const letter = (xml: string) => xml.match(/<w:rPr>((?!<w:rPr>).)*<w:t>B</)?.[0]
  expect(letter(await saved(body))).toMatch(/<w:b\/>.*"FF0000"/)
  // The colour is replaced where it first occurs in the page. Bold was not touched and has to stay
  // beside the new blue.
  const blue = await saved(body, html => html.replace(/color:#?[^;"]*/, 'color:#0000ff'))
  expect(letter(blue)).toMatch(/<w:b\/>.*"0000FF"/)
})

test('a picture that comes into a large first letter stays in the text', async () => {
  const frame = '<w:framePr w:dropCap="drop" w:lines="3"/>'
  const xml = await saved(p('B', frame) + p('ir kuni'), html =>
    html.replace('B<', 'B<img src="data:image/gif;base64,R0lGODlhAQABAAAAACwAAAAAAQABAAA="><'),
  )
  // The frame is made for a letter. With a picture beside it there must be no frame at all, and
  // the order of letter, picture and text has to remain.
  expect(xml).toMatch(/^(?!.*framePr).*<w:t>B<.*<w:drawing>.*ir kuni</)
})

test('a file in the strict form is understood with its units, and keeps its words in the usual one', async () => {
  const body = p('Bir', `${v('widowControl', 0)}<w:spacing w:before="1cm" w:line="15pt" w:lineRule="exact"/>`)
  // Rewrites the namespaces to those of the strict form. The same must happen to the relationships
  // of the package, as the main part is found by a type that is an address of this kind.
  const strict = (xml: string) =>
    xml.replace(/http:\/\/schemas\.openxmlformats\.org\/(\w+)\/2006/g, 'http://purl.oclc.org/ooxml/$1')
  const file = await wordFile(body, {
    '_rels/.rels': strict(relationships(['a', 'officeDocument', 'word/document.xml'])),
    'word/document.xml': strict(part('w:document', `<w:body>${body}</w:body>`)),
  })
  const { html } = await readDocx(file)
  // 1cm is 28.35pt, which shows that the unit was read and the value not taken for twips.
  expect(html).toContain('margin-top:28.35pt')
  const xml = (await written(sanitizeHtml(html), {}, { source: new Uint8Array(file) })).text(
    'word/document.xml',
  )
  // On writing, the measures become plain twips: 1cm gives 567 and 15pt gives 300.
  expect(xml).toContain(`${v('widowControl', 0)}<w:spacing w:before="567" w:line="300" w:lineRule="exact"/>`)
  expect(xml).not.toContain('purl')
})

test('empty paragraphs that only part tables or end a cell stay there, unseen', async () => {
  const small = table.replace('Kun', 'Oy')
  // The helper is given an empty run that is removed afterwards, which leaves a paragraph of
  // properties alone. Its mark is hidden, so it does nothing but keep two tables from becoming
  // one.
  const hidden = p('<w:r/>', `${v('pStyle', 'a')}${v('widowControl', 0)}<w:rPr><w:vanish/></w:rPr>`).replace(
    '<w:r/>',
    '',
  )
  const end = `<w:p><w:pPr><w:spacing w:before="300"/></w:pPr></w:p>`
  // A table inside a cell needs a paragraph behind it, as a cell may not end with a table. This
  // one also has a space above it that must not be lost.
  const outer = `<w:tbl><w:tblPr/><w:tblGrid/><w:tr><w:tc><w:tcPr/>${small}${end}</w:tc></w:tr></w:tbl>`
  // The changed word stands outside of the tables, so both paragraphs have to return where nobody
  // touched anything near them.
  const xml = await saved(outer + hidden + table + p('Bir'), html => html.replace('Bir', 'Ikki'))
  expect(xml).toContain(`</w:tbl>${end}</w:tc>`)
  expect(xml).toContain(`</w:tbl>${hidden}<w:tbl>`)
})

test('rows with more cells than their table has columns leave these as wide as they are', async () => {
  const columns = '<w:tblGrid><w:gridCol w:w="3160"/><w:gridCol w:w="2338"/></w:tblGrid>'
  // Three cells in a table with two columns. A grid counted from the cells would get a third
  // column and other widths.
  const row = `<w:tr>${`<w:tc>${p('a')}</w:tc>`.repeat(2)}<w:tc>${p('')}</w:tc></w:tr>`
  expect(await saved(`<w:tbl><w:tblPr/>${columns}${row}</w:tbl>`)).toContain(columns)
})

test('a merged cell goes on in the words of its file, and only rows that say so are header rows', async () => {
  const merged = (value: string, own: string, text: string) =>
    `<w:tc><w:tcPr>${value}${own}</w:tcPr>${text}</w:tc>`
  // The cell that continues the merged one has content of its own in the file, two empty
  // paragraphs, though the page shows nothing of it.
  const end = `<w:p><w:pPr>${v('pStyle', 'a')}${v('jc', 'right')}</w:pPr></w:p>`
  const rows = [
    `<w:trPr><w:tblHeader/></w:trPr>${merged(v('vMerge', 'restart'), v('vAlign', 'center'), p('Kun'))}${cell('', 'Soat')}`,
    `${merged('<w:vMerge/>', v('vAlign', 'bottom'), end + end)}${cell('', 'Jami')}`,
  ]
  // The merged cell gets a green ground, placed before its alignment; $& puts back the words that
  // were found.
  const xml = await saved(
    `<w:tbl><w:tblPr/><w:tblGrid><w:gridCol w:w="2000"/><w:gridCol w:w="2000"/></w:tblGrid><w:tr>${rows.join('</w:tr><w:tr>')}</w:tr></w:tbl>`,
    html => html.replace('vertical-align:middle', 'background-color:#00ff00;$&'),
  )
  const below = `${v('vAlign', 'bottom')}</w:tcPr>${end}${end}</w:tc>`
  // The page has one cell where the file has two. The new ground must therefore go to the lower
  // one as well, while that one keeps its own alignment and paragraphs.
  expect(xml).toContain(`<w:vMerge/><w:shd w:val="clear" w:color="auto" w:fill="00FF00"/>${below}`)
  expect(xml.match(/<w:tblHeader\/>/g)).toHaveLength(1)
})

const pageBreak = '<w:r><w:br w:type="page"/></w:r>'
test.each([
  ['alone in its paragraph', `<w:p><w:pPr>${v('jc', 'center')}</w:pPr>${pageBreak}</w:p>`],
  [
    'alone where a section ends',
    `<w:p><w:pPr>${v('jc', 'center')}<w:sectPr><w:vAlign w:val="center"/></w:sectPr></w:pPr>${pageBreak}</w:p>`,
  ],
  ['before the text', `<w:p>${pageBreak}<w:r><w:t>b</w:t></w:r></w:p>`],
  [
    'before the text where the paragraph has tab stops',
    `<w:p><w:pPr><w:tabs><w:tab w:val="left" w:pos="720"/></w:tabs></w:pPr>${pageBreak}<w:r><w:t>b</w:t></w:r></w:p>`,
  ],
  ['within the text', `<w:p><w:r><w:t>b</w:t></w:r>${pageBreak}<w:r><w:t>c</w:t></w:r></w:p>`],
])('a page break stays %s', async (_, paragraph) => {
  // The changed word is in the last paragraph, so the one with the break has to come back in
  // exactly its own words.
  const xml = await saved(p('Bir') + paragraph + p('Ikki') + '<w:sectPr><w:cols/></w:sectPr>', html =>
    html.replace('Ikki', 'Uch'),
  )
  expect(xml).toContain(paragraph)
  // The count shows that the break got no paragraph of its own and that none was split by it.
  expect(xml.match(/<w:p>/g)).toHaveLength(3)
})

test('a note with a sign of its own is seen so and isn’t counted, a number keeps the tab behind it', async () => {
  // The sign, if there is one, stands in the same run as the reference, where Word looks for it
  // when customMarkFollows is set.
  const reference = (id: number, own = '', sign = '') =>
    r(`<w:footnoteReference${own} w:id="${id}"/>${sign && `<w:t>${sign}</w:t>`}`)
  const note = (id: number, content: string) => `<w:footnote w:id="${id}">${p(content)}</w:footnote>`
  const body = p(r('Bir') + reference(2, ' w:customMarkFollows="1"', '*') + r('ikki') + reference(3))
  const source = new Uint8Array(
    await wordFile(body, {
      'word/footnotes.xml': part(
        'w:footnotes',
        note(2, r('* Muallif')) + note(3, r('<w:footnoteRef/>') + r('<w:tab/>') + r('Manba')),
      ),
    }),
  )
  const html = sanitizeHtml((await readDocx(source)).html)
  // Once at the reference in the text and once at the note itself.
  expect(html.match(/data-mark="\*"/g)).toHaveLength(2)
  const office = await written(html, {}, { source })
  // The ids are given anew, so note 2 of the source becomes 1, while the sign still follows its
  // reference.
  expect(office.text('word/document.xml')).toContain(
    '<w:footnoteReference w:customMarkFollows="1" w:id="1"/><w:t xml:space="preserve">*</w:t>',
  )
  const notes = office.text('word/footnotes.xml') ?? ''
  // A note with its own sign has it as text. The number belongs to the other note alone, so one
  // w:footnoteRef must remain.
  expect(notes.match(/<w:footnoteRef\/>/g)).toHaveLength(1)
  expect(notes).toMatch(/<w:footnoteRef\/><\/w:r><w:r>(<w:rPr>((?!<\/w:rPr>).)*<\/w:rPr>)?<w:tab\/>/)
})

const bold = r('Ali', '<w:b/>')
test.each([
  ['of one element', `<w:fldSimple w:instr="MERGEFIELD Ism">${bold}</w:fldSimple>`],
  ['in pieces', field('MERGEFIELD Ism', 'Ali').replace(r('Ali'), bold)],
])('a field %s goes on to show the result of its file, with its looks', async (_, content) => {
  // The letters of the result are bold inside the field. Both ways of writing a field must give
  // the same run, with bold for complex scripts added to it.
  expect(await saved(p(r('Hurmatli ') + content))).toContain('<w:rPr><w:b/><w:bCs/></w:rPr><w:t>Ali</w:t>')
})

test('the sheets of a section aren’t those of the whole text', async () => {
  // SECTIONPAGES gives 3 sheets for its section. Were it taken for the count of the whole
  // document, the next update would show another number.
  expect(await saved(p(r('Jami ') + field('SECTIONPAGES', '3')))).toContain('>SECTIONPAGES<')
})

test('notes have the size that they have in their file', async () => {
  const size = (points: number) => `<w:rPrDefault><w:rPr>${v('sz', points * 2)}</w:rPr></w:rPrDefault>`
  // Reads a file whose default size is the given one and gives the size that the page names within
  // the body of the note, or undefined if it names none. The table in the note holds text that has
  // no size of its own.
  const shown = async (points: number) => {
    const parts = {
      'word/styles.xml': part('w:styles', `<w:docDefaults>${size(points)}</w:docDefaults>`),
      'word/footnotes.xml': part('w:footnotes', `<w:footnote w:id="2">${table}</w:footnote>`),
    }
    const file = new Uint8Array(await wordFile(p(r('<w:footnoteReference w:id="2"/>')), parts))
    return /fn-body.*?font-size:(\w+)/.exec((await readDocx(file)).html)?.[1]
  }
  // Those of 10 points are as large as all notes.
  expect([await shown(14), await shown(10)]).toEqual(['14pt', undefined])
})

test('sections on one page, and what pages are printed like, stay as they are around changed text', async () => {
  const columns =
    '<w:sectPr><w:type w:val="oddPage"/><w:lnNumType w:countBy="5"/><w:cols w:num="2"/></w:sectPr>'
  const last =
    '<w:sectPr><w:type w:val="continuous"/><w:pgSz w:w="9000" w:h="13000"/><w:cols w:num="3"/></w:sectPr>'
  const body = p('Bir', columns) + p('Ikki') + last
  const source = new Uint8Array(await wordFile(body))
  const { html, page } = await readDocx(source)
  // Enter in the last paragraph of the first one makes another there.
  const twice = sanitizeHtml(html).replace(/<p[^>]*>Bir<\/p>/, '$&$&')
  const settings = exportSettings({ ...freshSettings(), ...page }, '')
  const write = async (changes: Partial<ExportSettings>) =>
    (await written(twice, { ...settings, ...changes }, { source })).text('word/document.xml') ?? ''
  // The properties of a paragraph stand before its text. The section must therefore be found
  // between the two words Bir, which means in the second paragraph, and the first one may not hold
  // any.
  expect(await write({})).toMatch(
    new RegExp(`Bir((?!sectPr).)*${columns}((?!sectPr).)*Bir.*Ikki((?!sectPr).)*${last}</w:body>`),
  )
  // A margin that the user sets leaves all else.
  expect(await write({ ml: 60 })).toMatch(/<w:pgSz w:w="9000" w:h="13000"\/><w:pgMar [^>]*w:left="900"/)
})

test('settings and fonts of a file stay in it', async () => {
  // Settings and fonts are found by their relationships, and the fonts lie under another name than
  // the usual one. The embedded font hangs on a relationship of that part.
  const parts = {
    'word/_rels/document.xml.rels': relationships(
      ['a', 'settings', 'settings.xml'],
      ['b', 'fontTable', 'f.xml'],
    ),
    'word/settings.xml': part(
      'w:settings',
      '<w:embedTrueTypeFonts/><w:autoHyphenation/><w:footnotePr><w:numFmt w:val="upperRoman"/></w:footnotePr><w:rsids/>',
    ),
    'word/f.xml': part('w:fonts', '<w:font w:name="Oʻzim"><w:embedRegular r:id="c"/></w:font>'),
    'word/_rels/f.xml.rels': relationships(['c', 'font', 'fonts/a.odttf']),
    'word/fonts/a.odttf': Uint8Array.of(1, 2, 3),
  }
  const source = new Uint8Array(await wordFile(p('Bir'), parts))
  const office = await written('<p>Bir</p>', { track: true }, { source })
  // The settings have a fixed order, so trackRevisions has to go between the two that were there.
  // The pattern also wants autoHyphenation to be the last one, so neither w:footnotePr nor w:rsids
  // may follow it.
  expect(office.text('word/settings.xml')).toMatch(
    /<w:embedTrueTypeFonts\/><w:trackRevisions\/>.*<w:autoHyphenation\/><\/w:settings>$/,
  )
  expect(office.text('word/fontTable.xml')).toContain('<w:embedRegular r:id="c"/>')
  // The font table was f.xml and is now fontTable.xml, so its relationships had to move along for
  // the id c to lead to the three bytes.
  expect(office.bytes(relationshipsOf(office, 'word/fontTable.xml').get('c')?.target ?? '')).toHaveLength(3)
})

test('what goes on behind Enter goes on so; names of another file mean nothing', async () => {
  const body = p(r('Bir', v('em', 'dot')), v('widowControl', 0))
  // The second paragraph is a copy with another word, as Enter would make it. Two properties in
  // two paragraphs give the four matches.
  const twice = await saved(body, html => html + html.replace('Bir', 'Ikki'))
  expect(twice.match(/<w:(widowControl|em) /g)).toHaveLength(4)
  // The names in the page refer to looks of a source that this file doesn't have. They must be
  // passed over, and the text is written with what the page itself shows.
  expect(await saved(p('Bir'), () => '<p data-own="1234" data-letters="abcd">Bir</p>')).toMatch(
    /^<w:p><w:pPr><w:spacing [^>]*><\/w:pPr><w:r><w:t>Bir/,
  )
})
