/*
 * Follows documents through writing and reading: HTML or a small handmade file goes in, and the
 * result is checked either as XML inside the package or as HTML and settings after it is read
 * back. Where a test passes a `source`, the writer has to take from it what the HTML can't say,
 * such as headers, sections, anchors and properties; without one it has only the HTML and the
 * settings. Expected sizes come from real layout, so the tests need a browser, and they share its
 * one document: what a test sets on the root or the body, it has to take back.
 */
import { expect, test } from 'vitest'
import { openPackage, relationshipsOf } from '../../../office/package/package'
import { attr, deep, find, kids } from '../../../office/xml'
import { sanitizeHtml } from '../../../richtext/foreign/sanitize'
import {
  exportSettings,
  freshSettings,
  type HeaderFooterSettings,
} from '../../../richtext/model/page-settings'
import { h } from '../../../shell/base/dom'
import { field, p, part, r, relationships, v, wordFile } from '../fixture'
import { readDocx } from '../read/read-docx'
import { again, livePage, write, written } from './fixture'
import { writeDocx } from './write-docx'

/** A picture of 40 × 20 px. */
function picture(type = 'image/png'): string {
  // Nothing is drawn, so two calls with the same type give the same address, which the test for
  // pictures stored once relies on. For a type that it can't encode, a canvas returns PNG instead.
  const canvas = document.createElement('canvas')
  canvas.width = 40
  canvas.height = 20
  return canvas.toDataURL(type)
}

/**
 * The id `constructor` is there because plain objects inherit a property of that name: a lookup in
 * one would find something before any note was stored. The reply `cb` stands before `ca`, the
 * comment it answers, so the order in the store can't be taken for the order of the thread.
 */
const everything =
  '<h1 class="title">a</h1><div class="toc" data-levels="4"><p class="toc-title">b</p><p class="toc-2" data-bm="_Toc1"><span class="toc-t">c</span><span class="toc-n">1</span></p></div>' +
  '<h2 data-bm="_Toc1">c</h2><p class="kwn kl" data-tabs="72:right:dot" style="margin:6pt 12pt 3pt 24pt;text-indent:-12pt;line-height:20pt;text-align:justify;background-color:#eeeeee;border-top:1px solid red">d<span class="tab"></span>e</p>' +
  '<p>f<sup class="fn-ref" data-fn="fnx"></sup><sup class="en-ref" data-fn="constructor"></sup><span class="cmt" data-cid="ca">g</span></p>' +
  '<blockquote>h</blockquote><ul><li style="text-align:center">i</li></ul><p class="caption"><span class="seq" data-seq="Rasm">1</span>-rasm</p>' +
  `<p><img style="width:60px;float:right" data-crop="10,0,0,5" src="${picture()}"><img src="${picture()}"></p>` +
  '<table style="margin-left:auto;margin-right:auto;width:300px"><thead><tr><th>j</th></tr></thead><tbody><tr style="height:50px"><td style="vertical-align:middle">k</td></tr></tbody></table><p>l</p>' +
  '<div class="cmt-store"><div class="cmt-data" data-cid="cb" data-a="Ali" data-p="ca" data-d="2026-01-02T03:04:05Z">m</div><div class="cmt-data" data-cid="ca" data-done="1">n\no</div></div>' +
  '<div class="notes fn-area"><div class="fn-body" data-fn="fnx"><p>p</p></div></div><div class="notes en-area"><div class="en-body" data-fn="constructor"><p>q</p></div></div>'

test('a document with everything in it stays what it is from the first saving on', async () => {
  // `data-own` holds the names by which the writer finds elements of the source. They are no
  // content and may differ from one file to the next, so both sides are compared without them.
  const withoutNames = (html: string) => html.replace(/ data-own="\w+"/g, '')
  // The first pass may bring the HTML into another form, so its result isn't compared with the
  // input. It is the second pass that must change nothing.
  const first = withoutNames(await again(everything))
  expect(withoutNames(await again(first))).toBe(first)
  const text = new DOMParser().parseFromString(first, 'text/html').body.textContent
  // The end shows the order of the comments: `ca` (n, o) now comes before its reply `cb` (m),
  // though the input has them the other way round. The notes p and q stand before both.
  expect(text).toBe('abc1cdefghi1-rasmjklpqn\nom')
  // These could be lost in the first pass already, which the comparison of two passes wouldn't
  // show. Ids of comments are given anew: the reply that named `ca` now names `c0`.
  for (const kept of [
    'line-height:20pt',
    'text-indent:-12pt',
    'margin-right:12pt',
    'data-crop="10,0,0,5"',
    'float:right',
    'height:50px',
    'data-done="1"',
    'data-p="c0"',
    '72:right:dot',
    'class="kwn kl"',
    'data-levels="4"',
  ])
    expect(first).toContain(kept)
})

test('the next save gives the same file as the first, whatever that remembers of the source', async () => {
  const source = await write(everything)
  const { html } = await readDocx(source)
  const save = () => written(html, {}, { source })
  // The second save starts only when the first has ended, and both get the same source object.
  // Anything that the first one changed in what is remembered of it would show in the second file.
  const [first, next] = [await save(), await save()]
  // Besides the text, these parts hold what a save adds to: styles, lists and relationships. A
  // style or an id that was added twice would make them differ.
  for (const name of ['document.xml', 'styles.xml', 'numbering.xml', '_rels/document.xml.rels'])
    expect(next.text(`word/${name}`), name).toBe(first.text(`word/${name}`))
})

test('pictures are stored once, in a form that all programs show; one that is gone is told', async () => {
  const svg = `data:image/svg+xml,${encodeURIComponent('<svg xmlns="http://www.w3.org/2000/svg" width="40" height="20"/>')}`
  // Six pictures: two that are the same, three in other formats, and one whose data is too short
  // to be a picture.
  const images = [
    picture(),
    picture(),
    picture('image/jpeg'),
    picture('image/webp'),
    svg,
    'data:image/png;base64,AA==',
  ]
  const gone: string[] = []
  const file = await write(
    `<p>${images.map(src => `<img src="${src}">`).join('')}</p>`,
    {},
    {
      onMissingPicture: address => gone.push(address),
    },
  )
  const office = await openPackage(file)
  const pictures = [...relationshipsOf(office, 'word/document.xml').values()].filter(
    ({ type }) => type === 'image',
  )
  // The two equal PNGs share image1, and the JPEG stays a JPEG as image2. WebP and SVG become PNG,
  // as image3 and image4. The broken one gets no part and no number.
  expect(pictures.map(({ target }) => target)).toEqual(
    [1, 2, 3, 4].map(number => `word/media/image${number}.${number === 2 ? 'jpeg' : 'png'}`),
  )
  // There are 9525 EMU to a pixel, so 40 px are 381000. Five extents for four parts: the repeated
  // picture is stored once but placed twice, and the broken one leaves no drawing behind.
  expect(
    deep(office.xml('word/document.xml'), 'wp:extent').map(extent => Number(attr(extent, 'cx')) / 9525),
  ).toEqual([40, 40, 40, 40, 40])
  expect(gone).toEqual([images.at(-1)])
})

test('a picture is never wider than its column or cell, nor higher than a page', async () => {
  const sizes = async (html: string) =>
    deep((await written(html)).xml('word/document.xml'), 'wp:extent').map(extent =>
      ['cx', 'cy'].map(side => Math.round(Number(attr(extent, side)) / 9525)),
    )
  // With only a width in the style, the height follows from the 40 × 20 of the picture, so half
  // the width is expected.
  const image = (style: string) => `<img style="${style}" src="${picture()}">`
  // The column is 602 px wide, so 2000 px become 602 × 301. Half of the column is 301 px, with a
  // height of 150.5 that rounds to 151. The third is cut to the height of 931 px, and its width
  // shrinks in step: 20 × 931 / 4000 = 4.7, rounded to 5.
  expect(
    await sizes(`<p>${image('width:2000px')}${image('width:50%')}${image('width:20px;height:4000px')}</p>`),
  ).toEqual([
    [602, 301],
    [301, 151],
    [5, 931],
  ])
  // In a cell the limit is the room inside it, here 102 px of a table of 120 px, and not the
  // column of the page.
  expect(
    await sizes(
      `<table style="width:120px;table-layout:fixed"><tbody><tr><td>${image('width:400px')}</td></tr></tbody></table>`,
    ),
  ).toEqual([[102, 51]])
})

const letterhead = () => {
  const section = (content: string) => `<w:sectPr>${content}</w:sectPr>`
  const refer = (id: string) => `<w:headerReference w:type="default" r:id="${id}"/>`
  // The header needs two things from outside itself: the picture behind `rId1`, which is found
  // through the header's own relationships, and a paragraph style that the body doesn't use.
  const header = part(
    'w:hdr',
    p('<w:r><w:drawing><a:blip r:embed="rId1"/></w:drawing></w:r>', v('pStyle', 'constructor')),
  )
  // Both styles are based on `Normal`, so `Normal` names itself as its base: code that follows the
  // chain of styles has to end there.
  const styles = ['Normal', 'constructor']
    .map(
      id =>
        `<w:style w:type="paragraph" w:styleId="${id}">${v('name', id)}${v('basedOn', 'Normal')}</w:style>`,
    )
    .join('')
  return {
    header,
    // The second section goes on with the header of the first, and text that joins it with its numbers.
    file: wordFile(
      p('a', section(`${refer('h')}<w:pgNumType w:start="5"/>`)) +
        p('b') +
        section('<w:pgMar w:header="300"/>'),
      {
        '[Content_Types].xml':
          '<Types xmlns="http://schemas.openxmlformats.org/package/2006/content-types"><Default Extension="wdp" ContentType="image/vnd.ms-photo"/><Override PartName="/word/header1.xml" ContentType="head"/></Types>',
        'word/_rels/document.xml.rels': relationships(['h', 'header', 'header1.xml']),
        'word/header1.xml': header,
        'word/_rels/header1.xml.rels': relationships(
          ['rId1', 'image', 'media/image1.wdp'],
          ['rId2', 'hyperlink', 'https://a.uz', true],
        ),
        'word/media/image1.wdp': 'picture',
        'word/styles.xml': part('w:styles', styles),
      },
    ),
  }
}

test('the letterhead of a file goes back as it was, saving after saving', async () => {
  const { file, header } = letterhead()
  let source = await file
  // Each round reads the file that the round before has written. Parts, styles or ids that pile up
  // or get lost with each saving show only this way.
  for (let round = 0; round < 3; round++) {
    const { hf } = await readDocx(source)
    // `src: 'orig'` says that the headers are those of the source, so they go back as parts of
    // that file. The body is new text and has nothing of the source in it.
    source = await write('<p>c</p>', { hf: { ...hf, src: 'orig' } }, { source })
  }
  const office = await openPackage(source)
  const main = office.xml('word/document.xml')
  // Ids and part names may change with the saving, so the header is found as a reader of the file
  // would do it: from the reference through the relationships to the part.
  const reference = attr(find(main, 'w:headerReference'), 'r:id') ?? ''
  const name = relationshipsOf(office, 'word/document.xml').get(reference)?.target ?? ''
  // Compared as text, not as a tree: the header must come back letter for letter. Its `rId1`
  // therefore has to stay valid, and its relationships must go with it.
  expect(office.text(name)).toBe(header)
  const [image, link] = [...relationshipsOf(office, name).values()]
  expect([office.text(image?.target ?? ''), link?.target]).toEqual(['picture', 'https://a.uz'])
  // In the source, the type of the picture is a default for the extension `wdp`; here it is looked
  // for among the overrides of single parts. `head` is a made-up type that can only come from the
  // source.
  const types = kids(office.xml('[Content_Types].xml'), 'Override').map(type => attr(type, 'ContentType'))
  expect(types).toEqual(expect.arrayContaining(['head', 'image/vnd.ms-photo']))
  // After three rounds the style of the header stands there once: it is brought along, but not
  // added again where it exists.
  expect(
    deep(office.xml('word/styles.xml'), 'w:style').filter(
      style => attr(style, 'w:styleId') === 'constructor',
    ),
  ).toHaveLength(1)
  // The two values come from different sections: 300 from the last one and 5 from the first. The
  // new text has no break, and still both arrive.
  expect([attr(find(main, 'w:pgMar'), 'w:header'), attr(find(main, 'w:pgNumType'), 'w:start')]).toEqual([
    '300',
    '5',
  ])
})

test.each([
  ['changed by the user', { src: 'own' }, true],
  ['of a file that is lost', { src: 'orig' }, false],
] as const)(
  'headers %s are written from their fragments, with their pictures',
  async (_, { src }, hasSource) => {
    // In the second case the settings say `orig`, but there is no file to take the headers from.
    // The fragments are then all that is left, and they have to be used.
    const source = hasSource ? await letterhead().file : undefined
    const hf = {
      src,
      diffFirst: true,
      header: `<p style="text-align:right">x<img src="${picture()}"></p>`,
      footer: '<p><span class="fld" data-f="PAGE">1</span></p>',
    }
    const read = (await readDocx(await write('<p>a</p>', { hf }, { source }))).hf
    // `diffFirst` is on but no fragments for the first page are given. They come back as empty
    // strings, so the first page has no header instead of that of the other pages.
    expect(read).toMatchObject({ diffFirst: true, firstHeader: '', firstFooter: '' })
    expect(read?.header).toMatch(/text-align:right[^>]*>(<span[^>]*>)?x<img/)
    expect(read?.footer).toContain('data-f="PAGE"')
    // Exactly one `.page` may be in the document afterwards: layout needed for the fragments must
    // not leave another behind.
    expect(document.querySelectorAll('.page')).toHaveLength(1)
  },
)

test('an empty document, and one with only a page number', async () => {
  const office = await written('', {
    pageNumbers: true,
    track: true,
    tabStop: 40,
    pw: 794,
    ph: 1123,
    orient: 'landscape',
  })
  const main = office.xml('word/document.xml')
  // Even without any text the body gets a paragraph before its section properties.
  expect(kids(find(main, 'w:body')).map(({ localName }) => localName)).toEqual(['p', 'sectPr'])
  // The settings give the paper upright, 794 × 1123 px, and `orient` turns it, so the long side
  // becomes the width. At 15 twips to a pixel 1123 px would be 16845; the file has the exact 16838
  // of A4.
  expect(attr(find(main, 'w:pgSz'), 'w:w')).toBe('16838')
  const { hf, track, page } = await readDocx(await write('', { pageNumbers: true, track: true, tabStop: 40 }))
  expect([hf?.footer?.includes('PAGE'), track, page?.tabStop]).toEqual([true, true, 40])
  // It looks as it does on the page.
  expect(hf?.footer).toContain('font-size:10pt')
  // A bottom margin may be missing or begin with 0; any other would move the number away from its
  // place on the page.
  expect(hf?.footer).not.toMatch(/margin-bottom:(?!0)/)
})

test('the page is measured as paper and stays as the user sees it', async () => {
  const page = await livePage('<table><tbody><tr><td>a</td></tr></tbody></table>')
  const { classList } = document.documentElement
  const style = document.createElement('style')
  style.textContent = '.m-reflow .page { width: 300px }'
  page.append(style)
  // From here on the page is shown at 300 px and half its size. Neither may get into the file, as
  // both are only a matter of the screen.
  classList.add('m-reflow')
  document.body.style.transform = 'scale(0.5)'
  const changes: string[] = []
  const observer = new MutationObserver(records => changes.push(...records.map(({ type }) => type)))
  // Observing starts after the test's own changes, so that only those made by the writing are
  // recorded.
  observer.observe(page, { subtree: true, childList: true, attributes: true, characterData: true })
  const office = await openPackage(await writeDocx(page, exportSettings(freshSettings(), 'a')))
  // 9015 twips are 601 px, about the whole column on paper. Measured in the page of 300 px, the
  // table could have 4500 at most.
  expect(attr(find(office.xml('word/document.xml'), 'w:tblW'), 'w:w')).toBe('9015')
  // No change in the page at all, not even one that is taken back, since the observer would record
  // both. The class on the root lies outside what is observed, so it is checked by itself.
  expect([changes, classList.contains('m-reflow')]).toEqual([[], true])
  observer.disconnect()
  classList.remove('m-reflow')
  document.body.style.transform = ''
})

test('title, subject and own properties of the source stay; paper has its exact size', async () => {
  const own = '<Properties xmlns="a"><property name="Raqam"/></Properties>'
  const source = await wordFile(p('a'), {
    'docProps/core.xml':
      '<cp:coreProperties xmlns:cp="http://schemas.openxmlformats.org/package/2006/metadata/core-properties" xmlns:dc="http://purl.org/dc/elements/1.1/" xmlns:dcterms="http://purl.org/dc/terms/"><dc:title>Hisobot</dc:title><dc:subject>Yil</dc:subject><dcterms:created>2024-01-02T03:04:05Z</dcterms:created></cp:coreProperties>',
    'docProps/custom.xml': own,
  })
  const office = await written('<p>a</p>', {}, { source })
  expect(office.text('docProps/core.xml')).toContain('<dc:title>Hisobot</dc:title>')
  expect(office.text('docProps/core.xml')).toContain('<dc:subject>Yil</dc:subject>')
  expect(office.text('docProps/core.xml')).toContain('>2024-01-02T03:04:05Z</dcterms:created>')
  expect(office.text('docProps/custom.xml')).toBe(own)
  // Pixels alone would give 794 × 15 = 11910 for the width, not the 11906 of A4.
  expect(office.text('word/document.xml')).toContain('<w:pgSz w:w="11906" w:h="16838"/>')
})

test('a turned picture stays turned, in its size and with its description', async () => {
  const style = 'width:40px;height:20px;transform:rotate(90deg)'
  const html = await again(`<p><img style="${style}" alt="Bino" src="${picture()}">a</p>`)
  expect(html).toMatch(/<img [^>]*alt="Bino"[^>]*>/)
  expect(html).toMatch(/width: ?40px/)
  expect(html).toContain('rotate(90deg)')
  // It needs as much room across as it is high.
  expect(html).toMatch(/margin-left: ?-10px/)
})

test('a picture behind the text takes no room, and goes back to its place in the paragraph', async () => {
  const anchor =
    '<w:drawing><wp:anchor behindDoc="1"><wp:positionH relativeFrom="column"><wp:posOffset>952500</wp:posOffset></wp:positionH>' +
    '<wp:positionV relativeFrom="paragraph"><wp:posOffset>-190500</wp:posOffset></wp:positionV>' +
    '<wp:extent cx="381000" cy="381000"/><wp:wrapNone/><a:graphic><pic:pic><pic:blipFill><a:blip r:embed="rId1"/>' +
    '</pic:blipFill></pic:pic></a:graphic></wp:anchor></w:drawing>'
  const gif = atob('R0lGODlhAQABAAAAACH5BAEKAAEALAAAAAABAAEAAAICTAEAOw==')
  // The paragraph has an indent of 300 twips, which is 20 px, while the anchor counts from the
  // column. An indent that is added or taken off on only one of the two ways would change the
  // offset.
  const source = new Uint8Array(
    await wordFile(p('Shartnoma') + p(r('Direktor') + r(anchor), '<w:ind w:left="300"/>'), {
      'word/_rels/document.xml.rels': relationships(['rId1', 'image', 'muhr.gif']),
      'word/muhr.gif': Uint8Array.from(gif, sign => sign.charCodeAt(0)),
    }),
  )
  // The HTML is sanitized between reading and writing, so what ties the picture to its source has
  // to survive that too.
  const office = await written(sanitizeHtml((await readDocx(source)).html), {}, { source })
  const drawn = find(office.xml('word/document.xml'), 'wp:anchor')
  expect(attr(drawn, 'behindDoc')).toBe('1')
  // The values are those of the source to the unit: 100 px to the right and 20 px above the
  // paragraph.
  expect(deep(drawn, 'wp:posOffset').map(({ textContent }) => textContent)).toEqual(['952500', '-190500'])
})

test('pages that lie on their side stay so in the file, with their own header', async () => {
  const section = (size: string, header: string) =>
    `<w:sectPr><w:headerReference w:type="default" r:id="${header}"/><w:pgSz ${size}/></w:sectPr>`
  const header = (text: string) => part('w:hdr', p(text))
  const source = new Uint8Array(
    await wordFile(
      p('Jadval', section('w:w="16838" w:h="11906" w:orient="landscape"', 'a')) +
        p('Xulosa') +
        section('w:w="11906" w:h="16838"', 'b'),
      {
        'word/_rels/document.xml.rels': relationships(['a', 'header', 'a.xml'], ['b', 'header', 'b.xml']),
        'word/a.xml': header('Ilova'),
        'word/b.xml': header('Hisobot'),
      },
    ),
  )
  const { html, hf } = await readDocx(source)
  const office = await written(sanitizeHtml(html), { hf: { ...hf, src: 'orig' } }, { source })
  const main = office.xml('word/document.xml')
  const links = relationshipsOf(office, 'word/document.xml')
  // Each section is told by its direction and by the text of its header, found through the
  // relationships, because ids and names of parts may be new.
  const sections = deep(main, 'w:sectPr').map(one => [
    attr(find(one, 'w:pgSz'), 'w:orient'),
    office.xml(links.get(attr(find(one, 'w:headerReference'), 'r:id') ?? '')?.target ?? '')?.textContent,
  ])
  expect(sections).toEqual([
    ['landscape', 'Ilova'],
    [undefined, 'Hisobot'],
  ])
  // The breaks between the sections must not come back as paragraphs of their own.
  expect(deep(main, 'w:p').map(({ textContent }) => textContent)).toEqual(['Jadval', 'Xulosa'])
})

test('a table goes back as wide as it was, unless the document has got narrower paper', async () => {
  const table =
    '<w:tbl><w:tblPr><w:tblW w:w="13500" w:type="dxa"/><w:tblLayout w:type="fixed"/></w:tblPr>' +
    `<w:tblGrid><w:gridCol w:w="13500"/></w:tblGrid><w:tr><w:tc>${p('a')}</w:tc></w:tr></w:tbl>`
  const paper = (size: string) =>
    `<w:sectPr><w:pgSz ${size}/><w:pgMar w:left="1440" w:right="1440"/></w:sectPr>`
  const wide = paper('w:w="16838" w:h="11906" w:orient="landscape"')
  // The same table stands in three sections: on its side, upright, and on its side again. Its
  // 13500 twips fit between the margins of wide paper (16838 − 2880 = 13958), but not of upright
  // paper (9026).
  const body = table + p('', wide) + table + p('', paper('w:w="11906" w:h="16838"')) + table + wide
  const source = new Uint8Array(await wordFile(body))
  const office = await written(sanitizeHtml((await readDocx(source)).html), {}, { source })
  const widths = deep(office.xml('word/document.xml'), 'w:gridCol').map(column => attr(column, 'w:w'))
  // The second table was too wide for its paper in the source already, and still goes back as it
  // was.
  expect(widths.slice(0, 2)).toEqual(['13500', '13500'])
  // It begins a little before the text.
  expect(Number(widths[2])).toBeLessThan(11906 - 1440 + 120)
})

test.each<[left: string, pieces: number[], turned: boolean[]]>([
  ['all', [0, 1, 2, 3, 4, 5, 6], [true, false, true, true]],
  ['all but the last page', [0, 1, 2, 3, 4], [true, false, true]],
  ['what stands before the annexes', [0, 1, 2], [true, false]],
  ['all but the break above the text', [0, 2, 3, 4, 5, 6], [false, true, true]],
  ['all but the first annex', [0, 1, 2, 3, 6], [true, false, true]],
  ['the text', [2], [false]],
])('pages on their side never turn the text that joins them: left is %s', async (_, pieces, turned) => {
  const side = '<w:sectPr><w:pgSz w:w="16838" w:h="11906" w:orient="landscape"/></w:sectPr>'
  const upright = '<w:sectPr><w:pgSz w:w="11906" w:h="16838"/></w:sectPr>'
  const body = p('Titul', side) + p('Matn '.repeat(500), upright) + p('Ilova', side) + p('Jadval') + side
  const source = new Uint8Array(await wordFile(body))
  // The group in the pattern makes `split` keep the breaks: pieces 0, 2, 4 and 6 are the texts,
  // and 1, 3 and 5 the breaks between them. A break carries the paper of the text above it.
  const all = sanitizeHtml((await readDocx(source)).html).split(/(<div [^>]*page-break[^>]*><\/div>)/)
  // Leaving out a piece is what a user does who deletes it. Without piece 1, `Titul` joins `Matn`,
  // and the joined text is upright: the first value is then false, and one section fewer is
  // written.
  const office = await written(pieces.map(piece => all[piece]).join(''), {}, { source })
  const papers = deep(office.xml('word/document.xml'), 'w:pgSz')
  expect(papers.map(paper => attr(paper, 'w:orient') === 'landscape')).toEqual(turned)
})

test('pages keep their numbers in a new file, also where these begin anew', async () => {
  // The middle break has no numbers of its own and must come back without any, so that the count
  // simply goes on there.
  const breaks = ['1:2', undefined, 'A']
  const ends = breaks.map(own => `<div class="page-break"${own ? ` data-numbers="${own}"` : ''}></div>`)
  const file = await write(`<p>a</p>${ends.join('<p>b</p>')}<p>c</p>`, { firstPage: 7, pageSigns: 'i' })
  const { html, page } = await readDocx(file)
  expect(page).toMatchObject({ firstPage: 7, pageSigns: 'i' })
  const read = [...h('div', { html }).querySelectorAll<HTMLElement>('.page-break')]
  expect(read.map(({ dataset }) => dataset['numbers'])).toEqual(breaks)
})

test('text that loses the break before it goes on with the numbers of the text above', async () => {
  const section = (numbers: string) => `<w:sectPr><w:pgNumType ${numbers}/></w:sectPr>`
  const [roman, anew, letters] = ['w:fmt="lowerRoman"', 'w:start="1"', 'w:fmt="upperLetter"'].map(section)
  const source = new Uint8Array(await wordFile(p('a', roman) + p('b', anew) + p('c') + letters))
  // Without the `g` flag only the first break goes, so `a` and `b` become one section.
  const html = sanitizeHtml((await readDocx(source)).html).replace(/<div [^>]*page-break[^>]*><\/div>/, '')
  const numbers = deep((await written(html, {}, { source })).xml('word/document.xml'), 'w:pgNumType')
  // The section that is left ends where `b` ended, whose own numbers begin at 1 and name no
  // format. The joined text must have the Roman ones of `a` instead; `c` keeps its letters.
  expect(numbers.map(one => attr(one, 'w:fmt'))).toEqual(['lowerRoman', 'upperLetter'])
})

test('a new footer leaves the headers of all sections as they are, and a new header those that it doesn’t replace', async () => {
  const section = (id: string) => `<w:sectPr><w:headerReference w:type="default" r:id="${id}"/></w:sectPr>`
  const source = new Uint8Array(
    await wordFile(p('a', section('a')) + p('b') + section('b'), {
      'word/_rels/document.xml.rels': relationships(
        ['a', 'header', 'header1.xml'],
        ['b', 'header', 'header2.xml'],
      ),
      'word/header1.xml': part('w:hdr', p('Bir')),
      'word/header2.xml': part('w:hdr', p('Ikki')),
    }),
  )
  const { html, hf } = await readDocx(source)
  const headersWith = async (changes: Partial<HeaderFooterSettings>) => {
    // `own` says that the user has changed something, and `kept` names the fragments that were not
    // touched. Those have to come from the source, section by section.
    const settings = { hf: { ...hf, ...changes, src: 'own' as const } }
    const office = await written(sanitizeHtml(html), settings, { source })
    const parts = relationshipsOf(office, 'word/document.xml')
    return deep(office.xml('word/document.xml'), 'w:sectPr').map(one =>
      kids(one)
        .filter(({ localName }) => localName.endsWith('Reference'))
        .map(reference => office.xml(parts.get(attr(reference, 'r:id') ?? '')?.target ?? '')?.textContent),
    )
  }
  // The new footer reaches both sections, while each keeps its own header.
  expect(await headersWith({ kept: ['header'], footer: '<p>x</p>' })).toEqual([
    ['Bir', 'x'],
    ['Ikki', 'x'],
  ])
  // A new header takes the place of `Ikki` in the last section only; the first one still has
  // `Bir`.
  expect(await headersWith({ kept: ['footer'], header: '<p>Uch</p>' })).toEqual([['Bir'], ['Uch']])
})

// `opening` is what the first section says of its footers, and `seen` the text expected at the
// foot of the title page. In the last case `titlePg` is set without a footer for the first page,
// so nothing is seen there, though the section has a default footer.
test.each([
  ['without a footer', '', ''],
  ['with words of its own', '<w:footerReference w:type="default" r:id="a"/>', 'Toshkent'],
  ['that says so itself', '<w:footerReference w:type="default" r:id="b"/><w:titlePg/>', ''],
])(
  'numbers begin behind a title page %s, and go on so when footers are changed',
  async (_, opening, seen) => {
    const source = new Uint8Array(
      await wordFile(
        `${p('a', `<w:sectPr>${opening}</w:sectPr>`)}${p('b')}` +
          '<w:sectPr><w:footerReference w:type="default" r:id="b"/></w:sectPr>',
        {
          'word/_rels/document.xml.rels': relationships(
            ['a', 'footer', 'footer1.xml'],
            ['b', 'footer', 'footer2.xml'],
          ),
          'word/footer1.xml': part('w:ftr', p('Toshkent')),
          'word/footer2.xml': part('w:ftr', p(field('PAGE', '2'))),
        },
      ),
    )
    const { html, hf } = await readDocx(source)
    const textsOf = (headers: typeof hf) =>
      [headers?.firstFooter, headers?.footer].map(text => h('div', { html: text }).textContent)
    // Two sections of the source are read as one setting: a first page that differs, with the
    // footer of the second section for the rest.
    expect([hf?.diffFirst, ...textsOf(hf)]).toEqual([true, seen, '2'])
    const changed = async (changes: Partial<HeaderFooterSettings>) => {
      const settings = { hf: { ...hf, ...changes, src: 'own' as const } }
      return textsOf((await readDocx(await write(sanitizeHtml(html), settings, { source }))).hf)
    }
    const footer = '<p>x <span class="fld" data-f="PAGE">3</span></p>'
    // The title page keeps what it had, even if that is nothing: the new footer must not appear on
    // it.
    expect(await changed({ kept: ['header', 'firstHeader', 'firstFooter'], footer })).toEqual([seen, 'x 3'])
    // The other way round, only the title page changes, and the numbers behind it stay.
    expect(await changed({ kept: ['header', 'firstHeader', 'footer'], firstFooter: '<p>y</p>' })).toEqual([
      'y',
      '2',
    ])
  },
)
