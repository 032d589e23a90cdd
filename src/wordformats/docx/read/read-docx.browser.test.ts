/*
 * Packs whole Word files in memory, reads them with readDocx and checks the HTML together with
 * what is returned beside it: page, headers and footers, and change tracking. The cases cover what
 * spans several parts of the package, such as notes, comments, relationships and settings, and how
 * sections, contents, pictures and damaged files are treated. Where looks do not matter, bare
 * strips them from the HTML first, so that these tests hold the structure and the text.
 */
import { expect, test } from 'vitest'
import { h } from '../../../shell/base/dom'
import { writeZip } from '../../../shell/zip/write'
import { field, p, part, r, relationships, v, wordFile } from '../fixture'
import { readDocx } from './read-docx'

/**
 * Removes inline styles and a few bookkeeping attributes. The default lets a header or footer that
 * may be undefined be passed without a check.
 */
const bare = (html = '') =>
  html.replace(/ (style="[^"]*"|(contenteditable|data-own|data-letters)="\w+")/g, '')

test('notes stand at the end in the order of their references, without the space after their number', async () => {
  // The number and the space after it are runs of their own, as the text is; the reader has to
  // drop both and keep the text.
  const note = (id: number, text: string) =>
    `<w:footnote w:id="${id}">${p(r('<w:footnoteRef/>', v('vertAlign', 'superscript')) + r(' ', v('sz', 18)) + r(text))}</w:footnote>`
  const refer = (id: number) => r(`<w:footnoteReference w:id="${id}"/>`, v('vertAlign', 'superscript'))
  const { html } = await readDocx(
    await wordFile(p(r('a') + refer(3) + refer(1) + refer(9)), {
      'word/footnotes.xml': part(
        'w:footnotes',
        `<w:footnote w:id="9" w:type="separator"/>${note(1, 'x')}${note(3, 'y')}`,
      ),
    }),
  )
  // Numbers follow the references and not the ids: note 3 is referred to first and becomes fn1
  // with the text y, note 1 becomes fn2. The reference to 9 leaves no trace, because that entry is
  // a separator and no note.
  expect(bare(html)).toBe(
    '<p>a<sup class="fn-ref" data-fn="fn1"></sup><sup class="fn-ref" data-fn="fn2"></sup></p>' +
      '<div class="notes fn-area"><div class="fn-body" data-fn="fn1"><p>y</p></div><div class="fn-body" data-fn="fn2"><p>x</p></div></div>',
  )
})

test('comments mark their text and keep their answers and whether they are settled', async () => {
  // The paragraph id is what ties a comment to its entry in commentsEx; the fourth comment goes
  // without one.
  const comment = (id: number, text: string) =>
    `<w:comment w:id="${id}" w:author="Ali" w:date="2026-01-02T03:04:05Z"><w:p${id === 4 ? '' : ` w14:paraId="P${id}"`}>${r(text)}</w:p></w:comment>`
  const mark = (kind: string, id: number) => `<w:commentRange${kind} w:id="${id}"/>`
  const refer = (id: number) => r(`<w:commentReference w:id="${id}"/>`, v('sz', 16))
  // Comments 1 and 2 cover the same two runs, while 3 has a reference but no range.
  const body = p(
    mark('Start', 1) +
      mark('Start', 2) +
      r('a') +
      r('b') +
      mark('End', 1) +
      mark('End', 2) +
      refer(1) +
      refer(2) +
      refer(3),
  )
  // The part with answers has an unusual name, so it can be found only through its relationship.
  const { html } = await readDocx(
    await wordFile(body, {
      'word/comments.xml': part(
        'w:comments',
        comment(1, 'x') + comment(2, 'y') + comment(3, 'z') + comment(4, 'gone'),
      ),
      'word/talk.xml': part(
        'w15:commentsEx',
        '<w15:commentEx w15:paraId="P1" w15:done="1"/><w15:commentEx w15:paraId="P2" w15:paraIdParent="P1"/>',
      ),
      'word/_rels/document.xml.rels': relationships(['t', 'commentsExtended', 'talk.xml']),
    }),
  )
  const said = 'data-a="Ali" data-d="2026-01-02T03:04:05Z"'
  // An answer gets no mark in the text but points to its parent with data-p. Comment 3 has no text
  // to mark and hangs on a zero-width space. Comment 4 is referred to nowhere and is left out of
  // the store.
  expect(bare(html)).toBe(
    '<p><span class="cmt" data-cid="c1">ab</span><span class="cmt" data-cid="c3">\u200b</span></p>' +
      `<div class="cmt-store"><div class="cmt-data" data-cid="c1" ${said} data-done="1">x</div>` +
      `<div class="cmt-data" data-cid="c2" ${said} data-p="c1">y</div><div class="cmt-data" data-cid="c3" ${said}>z</div></div>`,
  )
})

test('headers belong to the last section or go on from one before, with their own pictures; a title page has its own', async () => {
  const picture = r(
    '<w:pict><v:shape style="width:72pt;height:36pt"><v:imagedata r:id="rId1"/></v:shape></w:pict>',
  )
  const section = (content: string) => `<w:sectPr>${content}</w:sectPr>`
  const refer = (kind: string, id: string, type = 'default') =>
    `<w:${kind}Reference w:type="${type}" r:id="${id}"/>`
  // The last section names no default header and takes h from the section before, but its own
  // footer f replaces old, whose part does not exist. The id rId1 stands for different pictures in
  // the document and in the header, so it must be looked up in the relationships of the part that
  // uses it.
  const { hf } = await readDocx(
    await wordFile(
      p('a', section(refer('header', 'h') + refer('footer', 'old'))) +
        section(`${refer('footer', 'f')}${refer('header', 'e', 'even')}<w:titlePg/>`),
      {
        'word/_rels/document.xml.rels': relationships(
          ['h', 'header', 'header1.xml'],
          ['f', 'footer', 'footer1.xml'],
          ['old', 'footer', 'gone.xml'],
          ['e', 'header', 'gone.xml'],
          ['rId1', 'image', 'wrong.png'],
        ),
        'word/header1.xml': part('w:hdr', p(picture)),
        'word/_rels/header1.xml.rels': relationships(['rId1', 'image', 'logo.png']),
        'word/logo.png': Uint8Array.of(0x89, 0x50, 0x4e, 0x47),
        'word/footer1.xml': part('w:ftr', p(field('PAGE', '1'))),
      },
    ),
  )
  // The title page is asked for, but no header of type first is given; the default one is expected
  // in its place.
  expect(hf?.firstHeader).toBe(hf?.header)
  // The headers are set to undefined because toEqual ignores such keys; the picture is checked
  // separately below.
  expect({ ...hf, header: undefined, firstHeader: undefined, footer: bare(hf?.footer) }).toEqual({
    diffFirst: true,
    complex: true,
    drawn: ['header', 'firstHeader'],
    footer: '<p><span class="fld" data-f="PAGE">1</span></p>',
  })
  // 72pt by 36pt are 96 by 48 pixels, and the data is the four bytes of logo.png, not of
  // wrong.png.
  expect(hf?.header).toContain('<img style="width:96px;height:48px" src="data:image/png;base64,iVBORw=="')
})

test('pages with even numbers have headers of their own where the settings say so; lines stand around pages', async () => {
  // Only the top margin and the top line are given, so the other three sides show what is used
  // when the file is silent.
  const section =
    '<w:headerReference w:type="even" r:id="e"/><w:pgMar w:top="1440"/>' +
    '<w:pgBorders w:display="firstPage"><w:top w:val="single" w:sz="8" w:space="5" w:color="FF0000"/></w:pgBorders>'
  const { hf, page } = await readDocx(
    await wordFile(`${p('a')}<w:sectPr>${section}</w:sectPr>`, {
      'word/_rels/document.xml.rels': relationships(['e', 'header', 'header1.xml']),
      'word/header1.xml': part('w:hdr', p('juft')),
      'word/settings.xml': part('w:settings', '<w:evenAndOddHeaders/>'),
    }),
  )
  expect([hf?.diffEven, bare(hf?.evenHeader)]).toEqual([true, '<p>juft</p>'])
  // Eight eighths make a line of 1pt. Line and space together take 6pt or 8 pixels off the margin,
  // 96 - 8 = 88; sides without a line keep the full 96.
  expect(page?.frame).toEqual({
    lines: ['1pt solid #FF0000', 'none', 'none', 'none'],
    inset: [88, 96, 96, 96],
    pages: 'first',
  })
})

// The last row has no w:orient: paper that is wider than high is landscape all the same.
test.each([
  ['w:w="12240" w:h="20160"', 'Legal', 'portrait'],
  ['w:w="12240" w:h="15840"', 'Letter', 'portrait'],
  ['w:w="23811" w:h="16838" w:orient="landscape"', 'A3', 'landscape'],
  ['w:w="16838" w:h="11906"', 'A4', 'landscape'],
])('paper of %s is %s, %s', async (attributes, size, orient) => {
  const { page } = await readDocx(
    await wordFile(`<w:sectPr><w:pgSz ${attributes}/><w:pgMar w:top="1134"/></w:sectPr>`),
  )
  // 1134 twips are 75.6 pixels, rounded to 76; margins that are not given are 96.
  expect(page).toEqual({ size, orient, margins: [76, 96, 96, 96], edges: [48, 48], tabStop: 36 })
})

test('sections begin with numbers of their own and count in other signs', async () => {
  // Section properties inside a paragraph close the section that this paragraph ends, so the
  // numbers given with a paragraph hold for its own page and not for the next.
  const ends = (numbers: string) => `<w:sectPr><w:pgNumType ${numbers}/></w:sectPr>`
  const { html, page } = await readDocx(
    await wordFile(
      p('a', ends('w:start="3" w:fmt="lowerRoman"')) +
        p('b', ends('w:start="1"')) +
        p('c', ends('')) +
        p('d', ends('w:fmt="upperLetter"')) +
        ends('w:start="9" w:fmt="numberInDash"'),
    ),
  )
  // The first section has no break before it, so its start and signs go to the page.
  expect(page).toMatchObject({ firstPage: 3, pageSigns: 'i' })
  const breaks = [...h('div', { html }).querySelectorAll<HTMLElement>('.page-break')]
  // One entry for each later section: signs, then a colon and the start if there is one. The third
  // section says nothing and has no entry; the fourth changes the signs to letters but counts on.
  // The last one has no paragraph and still gets its break.
  expect(breaks.map(({ dataset }) => dataset['numbers'])).toEqual(['1:1', undefined, 'A', '1:9'])
})

test('of texts that are about as long the last one gives the paper, whichever is a word longer', async () => {
  const [side, upright] = ['w:w="16838" w:h="11906"', 'w:w="11906" w:h="16838"'].map(
    paper => `<w:sectPr><w:pgSz ${paper}/></w:sectPr>`,
  )
  const text = (words: number, section = '') => p('Matn '.repeat(words), section)
  // The last section is a single word on upright paper, too short to decide. That leaves the first
  // text against 500 words on landscape paper.
  const orient = async (first: number) =>
    (await readDocx(await wordFile(text(first, upright) + text(500, side) + p('Ilova') + upright))).page
      ?.orient
  // 499 and 501 words are about as long as 500, so the later text wins both times; comparing bare
  // counts would turn the paper at 501. With 900 words the first text is clearly the longest.
  expect([await orient(499), await orient(501), await orient(900)]).toEqual([
    'landscape',
    'landscape',
    'portrait',
  ])
})

test('a new page begins with a section that asks for one', async () => {
  // The type belongs to the section that the paragraph closes and says how that section begins,
  // not how the next one does. An empty type writes no element.
  const closes = (text: string, type: string) => p(text, `<w:sectPr>${type && v('type', type)}</w:sectPr>`)
  const { html } = await readDocx(
    await wordFile(
      closes('a', '') +
        closes('b', 'continuous') +
        closes('c', 'nextPage') +
        p('d') +
        `<w:sectPr>${v('type', 'continuous')}</w:sectPr>`,
    ),
  )
  // Only c asks for a new page, so the one break stands before it. The first section has no type
  // and nothing before it, and gets none.
  expect(bare(html).replace(/ data-section="\w+"/g, '')).toBe(
    '<p>a</p><p>b</p><div class="page-break"></div><p>c</p><p>d</p>',
  )
})

test('contents keep everything before the last tab of an entry as its title, and the page may begin and end with them', async () => {
  const tab = '<w:tab/>'
  // Two tabs: the first belongs to the title, between number and name, and only the last one parts
  // the title from the page number.
  const entry = `<w:hyperlink w:anchor="_Toc7">${r('1.1')}${r(tab)}${r('Kirish')}${r(tab)}${field('PAGEREF _Toc7', '5')}</w:hyperlink>`
  const styles = part(
    'w:styles',
    ['toc heading', 'toc 2', 'heading 2']
      .map(name => `<w:style w:type="paragraph" w:styleId="${name}">${v('name', name)}</w:style>`)
      .join(''),
  )
  const { html } = await readDocx(
    await wordFile(
      p('a') +
        p('Mundarija', `${v('pStyle', 'toc heading')}<w:pageBreakBefore/>`) +
        p(entry + r('<w:br w:type="page"/>'), v('pStyle', 'toc 2')) +
        p(`<w:bookmarkStart w:name="_Toc7"/>${r('Kirish')}`, v('pStyle', 'heading 2')) +
        // Its style alone makes no contents of a heading.
        p(r('2-bob'), v('pStyle', 'toc 2')),
      { 'word/styles.xml': styles },
    ),
  )
  // The break before the contents comes from a paragraph property and is marked with data-before;
  // the one inside the last entry is moved out behind the contents. Entry and heading carry the
  // same bookmark name, which ties them together.
  expect(bare(html)).toBe(
    '<p>a</p><div class="page-break" data-before="1"></div><div class="toc"><p class="toc-title">Mundarija</p><p class="toc-2" data-bm="_Toc7"><span class="toc-t">1.1\tKirish</span><span class="toc-n">5</span></p></div>' +
      '<div class="page-break"></div><h2 data-bm="_Toc7">Kirish</h2><p data-style="toc 2">2-bob</p>',
  )
})

test('the main part is where the package says, and the settings are read', async () => {
  // Nothing lies in the usual word folder. The path of the main part begins at the root of the
  // package, while set.xml is relative to the folder of the main part.
  const { html, track, page } = await readDocx(
    await writeZip([
      ['_rels/.rels', relationships(['a', 'officeDocument', '/doc/main.xml'])],
      ['doc/main.xml', part('w:document', `<w:body>${p('a')}</w:body>`)],
      ['doc/_rels/main.xml.rels', relationships(['s', 'settings', 'set.xml'])],
      ['doc/set.xml', part('w:settings', `${v('defaultTabStop', 1134)}<w:trackRevisions/>`)],
    ]),
  )
  // 1134 twentieths of a point are 56.7pt.
  expect([bare(html), track, page?.tabStop]).toEqual(['<p>a</p>', true, 56.7])
})

test('a file without a readable main part is refused; other damage costs only what is damaged', async () => {
  // Cutting the end leaves elements open, so the part is there but is not well-formed XML. It is
  // refused with the same message as a package that has no main part.
  const cut = part('w:document', `<w:body>${p('a')}</w:body>`).slice(0, -20)
  await expect(readDocx(await writeZip([['word/document.xml', cut]]))).rejects.toThrow(
    'Word faylining asosiy qismi topilmadi',
  )
  await expect(readDocx(await writeZip([['a.txt', 'a']]))).rejects.toThrow(
    'Word faylining asosiy qismi topilmadi',
  )
  // XML 1.0 forbids both control characters, the raw one and the one written as a reference, and a
  // strict parser would reject the whole part for them. They have to go before parsing, so that
  // abc remains.
  const damaged = await wordFile(p('a\u0001b&#2;c', v('pStyle', 'x')), {
    'word/styles.xml': '<w:styles',
    'word/numbering.xml': '',
    'word/_rels/document.xml.rels': 'x',
  })
  expect(bare((await readDocx(damaged)).html)).toBe('<p>abc</p>')
})

test('a picture with text above and below it stands on a line of its own, where the file has it', async () => {
  // 952500 units are 100 pixels, at 9525 a pixel. The picture is anchored in the same paragraph as
  // the text, so that paragraph has to be split in two.
  const anchor =
    '<w:drawing><wp:anchor><wp:positionH relativeFrom="margin"><wp:align>center</wp:align></wp:positionH>' +
    '<wp:extent cx="952500" cy="952500"/><wp:wrapTopAndBottom/><wp:docPr id="1" name="x" descr="Gerb"/>' +
    '<a:graphic><pic:pic><pic:blipFill><a:blip r:embed="rId1"/></pic:blipFill></pic:pic></a:graphic></wp:anchor></w:drawing>'
  const file = await wordFile(p(r(anchor) + r('VAZIRLIK')), {
    'word/_rels/document.xml.rels': relationships(['rId1', 'image', 'gerb.png']),
    'word/gerb.png': Uint8Array.of(0x89, 0x50, 0x4e, 0x47),
  })
  const { html } = await readDocx(file)
  // The alignment of the picture becomes that of its new paragraph, and its description becomes
  // the alt text.
  expect(html).toMatch(
    /^<p style="[^"]*text-align:center" [^>]*><img [^>]*alt="Gerb"[^>]*><\/p><p [^>]*>VAZIRLIK<\/p>$/,
  )
})

test('pictures of a group that stand beside each other share a line, in the order in which they are read', async () => {
  const one = (id: string, x: number) =>
    `<pic:pic><pic:blipFill><a:blip r:embed="${id}"/></pic:blipFill><pic:spPr><a:xfrm><a:off x="${x}" y="0"/>` +
    '<a:ext cx="300" cy="200"/></a:xfrm></pic:spPr></pic:pic>'
  // The picture at x = 300 is written before the one at x = 0, so the order in the file is the
  // opposite of the order on the page. The group begins 400000 units below the top of its
  // paragraph, which puts its line after the text.
  const group =
    '<w:drawing><wp:anchor><wp:positionH><wp:posOffset>0</wp:posOffset></wp:positionH>' +
    '<wp:positionV relativeFrom="paragraph"><wp:posOffset>400000</wp:posOffset></wp:positionV>' +
    '<wp:extent cx="6000000" cy="2000000"/><wp:wrapTopAndBottom/><a:graphic><a:xfrm>' +
    `<a:chExt cx="600" cy="200"/></a:xfrm>${one('rId2', 300)}${one('rId1', 0)}</a:graphic></wp:anchor></w:drawing>`
  // The fifth byte differs, so that the two pictures can be told apart by their data.
  const file = await wordFile(p(r('Rasmlar') + r(group)), {
    'word/_rels/document.xml.rels': relationships(['rId1', 'image', 'a.png'], ['rId2', 'image', 'b.png']),
    'word/a.png': Uint8Array.of(0x89, 0x50, 0x4e, 0x47, 1),
    'word/b.png': Uint8Array.of(0x89, 0x50, 0x4e, 0x47, 2),
  })
  const { html } = await readDocx(file)
  const sources = [...html.matchAll(/src="([^"]+)"/g)].map(([, source]) => source)
  expect(html).toMatch(/Rasmlar<\/p><p [^>]*><img [^>]*><img [^>]*><\/p>$/)
  // Sorted from left to right: a.png at 0 comes first, although b.png is first in the group.
  expect(sources).toEqual(['data:image/png;base64,iVBORwE=', 'data:image/png;base64,iVBORwI='])
})
