/*
 * Small presentations are written out as XML, read with `readPresentation` and compared with the
 * deck that should come of them. `page` and `style` build the pieces, `readAll` puts them into a
 * document with one master, and `read` keeps just the deck. The comparisons are mostly partial:
 * properties that are not named may be there, but lists must have the length that is told. A test
 * that counts on something being absent therefore needs a list or a check of its own.
 */
import { expect, test } from 'vitest'
import { writeZip } from '../../shell/zip/write'
import { readPresentation } from '../read-presentation'

/**
 * The URIs are made up; they serve to bind the prefixes. A prefix that a test uses must be listed
 * here, or the XML is not well-formed.
 */
const NAMESPACES = ['office', 'style', 'text', 'table', 'draw', 'presentation', 'svg', 'fo', 'xlink', 'chart']
  .map(name => `xmlns:${name}="urn:${name}"`)
  .join(' ')

/** A presentation as one XML file, on pages of 28 × 21 cm. */
async function readAll(pages: string, { styles = '', master = '' } = {}) {
  // The upright layout for notes comes first on purpose: a reader that took the first layout
  // instead of the one the master names would get the wrong size. The master asks for the style
  // "mp", which exists only if a test defines it.
  const xml = `<office:document ${NAMESPACES}>
    <office:automatic-styles>
      <style:page-layout style:name="notes"><style:page-layout-properties fo:page-width="21cm" fo:page-height="29.7cm"/></style:page-layout>
      <style:page-layout style:name="slides"><style:page-layout-properties fo:page-width="28cm" fo:page-height="21cm"/></style:page-layout>
      ${styles}
    </office:automatic-styles>
    <office:master-styles><style:master-page style:name="m" style:page-layout-name="slides" draw:style-name="mp">${master}</style:master-page></office:master-styles>
    <office:body><office:presentation>${pages}</office:presentation></office:body>
  </office:document>`
  // The reader gets bytes of plain XML here, not a zip package.
  return readPresentation(new TextEncoder().encode(xml))
}
const read = async (...file: Parameters<typeof readAll>) => (await readAll(...file)).deck
/**
 * `more` adds attributes to the page itself, such as its style.
 */
const page = (content: string, more = '') =>
  `<draw:page draw:master-page-name="m" ${more}>${content}</draw:page>`
/**
 * An empty `parent` is falsy and leaves out the attribute, rather than naming a parent without a
 * name.
 */
const style = (name: string, family: string, properties: string, parent = '') =>
  `<style:style style:name="${name}" style:family="${family}"${parent && ` style:parent-style-name="${parent}"`}>${properties}</style:style>`

test('a slide has the size, the ground and the shapes of its master, but not its places', async () => {
  // The fill is set in the master's style alone, so both slides must inherit it. The first page is
  // hidden but shows its number; the second turns off the objects of its master and has notes.
  const deck = await read(
    page('', 'draw:style-name="hidden"') +
      page(
        '<presentation:notes><draw:frame presentation:class="notes"><draw:text-box><text:p>Bir</text:p><text:p>ikki</text:p></draw:text-box></draw:frame></presentation:notes>',
        'draw:style-name="plain"',
      ),
    {
      styles:
        style(
          'mp',
          'drawing-page',
          '<style:drawing-page-properties draw:fill="solid" draw:fill-color="#FFEEDD"/>',
        ) +
        style(
          'hidden',
          'drawing-page',
          '<style:drawing-page-properties presentation:visibility="hidden" presentation:display-page-number="true"/>',
        ) +
        style(
          'plain',
          'drawing-page',
          '<style:drawing-page-properties presentation:background-objects-visible="false"/>',
        ),
      master: `<draw:rect svg:width="28cm" svg:height="1cm"/>
        <draw:frame presentation:class="title"><draw:text-box><text:p>Sarlavha</text:p></draw:text-box></draw:frame>
        <draw:frame presentation:class="page-number"><draw:text-box><text:p><text:page-number>#</text:page-number></text:p></draw:text-box></draw:frame>`,
    },
  )
  // 28 to 21 is 4 to 3.
  expect(deck.size).toBe('4:3')
  // The bar of 28 cm fills the 960 px of the slide. The master's title, "Sarlavha", is a place to
  // be filled and must not show up, while the page number comes as a field. The second slide loses
  // the objects but keeps the ground, and the paragraphs of its notes are joined by a line break.
  expect(deck.slides).toMatchObject([
    {
      bg: '#ffeedd',
      hidden: true,
      els: [{ type: 'shape', w: 960 }, { paras: [{ runs: [{ fld: 'num' }] }] }],
    },
    { bg: '#ffeedd', notes: 'Bir\nikki', els: [] },
  ])
})

test('a package is known by its first part, however many follow', async () => {
  const content = `<office:document-content ${NAMESPACES}><office:body><office:presentation>${page('')}</office:presentation></office:body></office:document-content>`
  // The long names matter, not the contents, which are empty: they add up to 84,500 characters. A
  // zip file repeats its names in the directory at its end, which thus grows beyond 64 KiB.
  const pictures = Array.from({ length: 600 }, (_, index): [string, string] => [`${index}`.repeat(50), ''])
  const kind = 'application/vnd.oasis.opendocument.presentation'
  // The part "mimetype" has to stay first, since the kind of the package is told by it.
  const file = await writeZip([
    ['mimetype', kind],
    ['META-INF/manifest.xml', ''],
    ['content.xml', content],
    ...pictures,
  ])
  // The page names a master that this package doesn't define, and still has to become a slide.
  expect((await readPresentation(file)).deck.slides).toHaveLength(1)
})

test('lists take their signs from the level, and letters their look from every style around them', async () => {
  // The frame's style "own" leads to "x-outline1" and on to "base", though "x-outline1" is defined
  // after it. Nothing names "x-outline2": it must be found as the second level of the same
  // outline.
  const styles =
    '<text:list-style style:name="l"><text:list-level-style-bullet text:level="1" text:bullet-char="•"/><text:list-level-style-number text:level="2" style:num-format="a" style:num-suffix=")"/></text:list-style>' +
    style(
      'base',
      'presentation',
      '<style:text-properties fo:font-family="Arial" fo:font-size="21pt" fo:color="#112233"/>',
    ) +
    style('x-outline2', 'presentation', '<style:text-properties fo:font-size="14pt"/>') +
    style(
      'own',
      'presentation',
      '<style:text-properties style:font-name="Georgia" fo:font-weight="bold"/>',
      'x-outline1',
    ) +
    style('x-outline1', 'presentation', '', 'base')
  // The inner list has no style name and takes the second level of the outer one. `text:s` with a
  // count of 2 stands for two spaces.
  const list =
    '<text:list text:style-name="l"><text:list-item><text:p>a<text:s text:c="2"/>b</text:p><text:list><text:list-item><text:p>c</text:p></text:list-item></text:list></text:list-item></text:list>'
  const deck = await read(
    page(
      `<draw:frame presentation:class="outline" presentation:style-name="own" svg:width="10cm" svg:height="5cm"><draw:text-box>${list}</draw:text-box></draw:frame>`,
    ),
    { styles },
  )
  // A page of 21 cm is about 595 points high. Brought to 540, 21 points are 19.05 and 14 are 12.7,
  // which fits the 19 and 12.5 expected here to the nearest half. Georgia from "own" wins over
  // Arial from "base", while the colour comes all the way from "base".
  expect(deck.slides[0]?.els[0]).toMatchObject({
    ...{ type: 'text', role: 'body', fs: 19, color: '#112233', font: 'Georgia' },
    paras: [
      { runs: [{ t: 'a  b', b: true }], list: 'bullet' },
      { runs: [{ t: 'c', sz: 12.5 }], list: 'number', num: 'alphaLcParenR', lvl: 1 },
    ],
  })
})

test('letters in the colour of the window are seen whatever their opacity, others let through what they should', async () => {
  // The frame's letters have an opacity of 0% and would vanish if it were applied. The span sets a
  // colour of its own, so its 50% counts: half of 255, rounded up, is 80 in hexadecimal.
  const styles =
    style('s', 'graphic', '<style:text-properties style:use-window-font-color="true" fo:opacity="0%"/>') +
    style('t', 'text', '<style:text-properties fo:color="#ff0000" fo:opacity="50%"/>')
  const text = '<text:p>Suv<text:span text:style-name="t">lik</text:span></text:p>'
  const box = `<draw:frame draw:style-name="s" svg:width="5cm" svg:height="2cm"><draw:text-box>${text}</draw:text-box></draw:frame>`
  const [element] = (await read(page(box), { styles })).slides[0]?.els ?? []
  expect(element).toMatchObject({ paras: [{ runs: [{ t: 'Suv' }, { t: 'lik', c: '#ff000080' }] }] })
  // The partial comparison above would let an extra colour pass, so the invisible one is ruled out
  // separately.
  expect(element).not.toHaveProperty('color', '#00000000')
})

test('spaces are one across the elements of a line, and lists stand where their level says', async () => {
  const styles =
    '<text:list-style style:name="l"><text:list-level-style-bullet text:level="1" text:bullet-char="•"><style:list-level-properties text:space-before="1cm" text:min-label-width="0.5cm"/></text:list-level-style-bullet></text:list-style>'
  // The line break and space at the start vanish, and the three spaces around the second span
  // become one although they lie in different elements. `text:s` is a space of its own, so two
  // remain before "toza".
  const line = '\n <text:span>Suv </text:span> <text:span> manbai</text:span><text:s/> toza'
  const item = `<text:list text:style-name="l"><text:list-item><text:p>${line}</text:p></text:list-item></text:list>`
  const deck = await read(
    page(
      `<draw:frame svg:width="10cm" svg:height="5cm"><draw:text-box>${item}</draw:text-box></draw:frame><draw:rect svg:width="5cm" svg:height="2cm"/>`,
    ),
    { styles },
  )
  // A centimetre is 720/21 px, about 34.3. The space before of 1 cm gives 34, and with the label's
  // 0.5 cm the second number is 51.
  expect(deck.slides[0]?.els).toMatchObject([
    { paras: [{ runs: [{ t: 'Suv manbai  toza' }], list: 'bullet', ind: [34, 51] }] },
    // Nobody says what it looks like, so it looks as such shapes always did.
    { shape: 'rect', fill: '#99ccff', stroke: '#000000' },
  ])
})

test('rows as high as their text share what the others leave of the table, which has the font of its letters', async () => {
  // The font is set on the span inside the cell and not on the table, from where the test wants it
  // to rise.
  const row = (name: string) =>
    `<table:table-row table:style-name="${name}"><table:table-cell><text:p><text:span text:style-name="letters">a</text:span></text:p></table:table-cell></table:table-row>`
  const high = (name: string, height: string) =>
    style(name, 'table-row', `<style:table-row-properties style:row-height="${height}"/>`)
  const deck = await read(
    page(
      `<draw:frame svg:width="10cm" svg:height="4cm"><table:table><table:table-column/>${row('own')}${row('own')}${row('high')}</table:table></draw:frame>`,
    ),
    {
      styles:
        high('own', '0cm') +
        high('high', '3cm') +
        style('letters', 'text', '<style:text-properties style:font-name="Georgia"/>'),
    },
  )
  const [table] = deck.slides[0]?.els ?? []
  // Of 4 cm the high row takes 3, which is 0.75. The two rows of height 0 share the remaining
  // centimetre, 0.125 each. Thousandths are compared so that rounding errors don't matter; an
  // element that is no table gives false and fails.
  expect(table?.type === 'table' && table.rowH?.map(part => Math.round(part * 1000))).toEqual([125, 125, 750])
  expect(table).toMatchObject({ font: 'Georgia' })
})

test('a sheet that lies on a slide is a table, and what cannot be read is counted', async () => {
  const cell = (text: string) => `<table:table-cell><text:p>${text}</text:p></table:table-cell>`
  // With the two cells before it this fills a row up to 1024 columns, and the repeated rows below
  // bring the sheet to 65,536. These empty cells must not reach the table.
  const rest = '<table:table-cell table:number-columns-repeated="1022"/>'
  const sheet = `<table:table><table:table-row>${cell('Sinf') + cell('5-A') + rest}</table:table-row>
    <table:table-row>${cell('Soni')}</table:table-row>
    <table:table-row table:number-rows-repeated="65534">${rest}</table:table-row></table:table>`
  const film = '<draw:frame svg:width="9cm" svg:height="3cm"><draw:plugin/></draw:frame>'
  const scene = '<draw:scene/>'
  const object = (body: string) =>
    `<draw:frame svg:width="9cm" svg:height="3cm"><draw:object><office:document><office:body>${body}</office:body></office:document></draw:object></draw:frame>`
  // Four things lie on the page: an object with a sheet, one with a text, a plugin and a scene.
  const { deck, losses } = await readAll(
    page(
      object(`<office:spreadsheet>${sheet}</office:spreadsheet>`) + object('<office:text/>') + film + scene,
    ),
  )
  // The second row has one cell in the file and is filled up with an empty one to the width of the
  // first.
  expect(deck.slides[0]?.els).toMatchObject([
    {
      type: 'table',
      rows: [
        ['Sinf', '5-A'],
        ['Soni', ''],
      ],
    },
  ])
  // The sheet is drawn, so the other three make up the counts.
  expect(losses).toMatchObject({ ole: 2, media: 1 })
})

test('turned shapes stand where they are seen', async () => {
  // A quarter against the clock about the corner, then moved.
  const transform = 'draw:transform="rotate (1.5707963) translate (5cm 10cm)"'
  // Turned about the origin the corner stays at 0,0 and then moves to 5,10 cm. From there the
  // centre is at 6,8, and half of the unturned size, 2 and 1, leads back to 4,7. Swapping the two
  // transforms would give another place.
  const deck = await read(page(`<draw:rect svg:width="4cm" svg:height="2cm" ${transform}/>`))
  // Slide px in a centimetre: the 21 cm of the page are 720 px high. Places and sizes are rounded
  // to tenths, as `placeOf` does.
  const cm = 720 / 21
  expect(deck.slides[0]?.els[0]).toMatchObject({
    ...{ rot: 270, w: Math.round(40 * cm) / 10, h: Math.round(20 * cm) / 10 },
    ...{ x: Math.round(40 * cm) / 10, y: Math.round(70 * cm) / 10 },
  })
})

test('a shape that is mirrored in one way turns the other way round', async () => {
  // 0.5235988 is 30 degrees in radians, against the clock, which a deck tells as 330.
  const arrow = (mirrored: string) =>
    `<draw:custom-shape svg:width="4cm" svg:height="2cm" draw:transform="rotate (0.5235988)"><draw:enhanced-geometry draw:type="right-arrow" ${mirrored}/></draw:custom-shape>`
  const [one, both] = ['horizontal', 'vertical'].map(way => `draw:mirror-${way}="true"`)
  const deck = await read(page(arrow('') + arrow(`${one}`) + arrow(`${one} ${both}`)))
  // One mirroring reverses the turn, from 330 to 30; the second one reverses it back.
  expect(deck.slides[0]?.els.map(({ rot }) => rot)).toEqual([330, 30, 330])
})

test.each<[string, string, object]>([
  ['flowchart-decision', '', { shape: 'flowChartDecision' }],
  ['ooxml-roundRect', 'draw:modifiers="25000"', { shape: 'roundRect', av: { adj: 25_000 } }],
  [
    'flowchart-data',
    'draw:enhanced-path="M 4000 0 L 20000 0 16000 20000 0 20000 Z N"',
    { geom: [{ cmds: [['M', 0.2, 0], ['L', 1, 0], ['L', 0.8, 1], ['L', 0, 1], ['Z']] }] },
  ],
  [
    // Another arrow than the usual one.
    'right-arrow',
    'draw:modifiers="10000 5000" draw:enhanced-path="M 0 $1 L ?f1 $1 ?tip 10000 N M 0 0 F X 20000 20000 N"',
    {
      geom: [
        {
          cmds: [
            ['M', 0, 0.25],
            ['L', 0.75, 0.25],
            ['L', 1, 0.5],
          ],
          fill: true,
        },
        {
          cmds: [
            ['M', 0, 0],
            ['C', 0.5523, 0, 1, 0.4477, 1, 1],
          ],
          fill: false,
        },
      ],
    },
  ],
  ['bs-cube', '', { shape: 'rect' }],
])(
  'a shape of the kind %s is named as Office files name it, or drawn by its own outline',
  async (type, more, shape) => {
    // The equations are there in each case, but only the arrow's path uses them. With adjustments
    // of 10000 and 5000, f1 is (20000 - 10000) * 3 / 2 = 15000, or 0.75 of the box, and tip is the
    // larger of 15000 and 20000, or 1. So one formula is tested inside another, along with a
    // measure and a function.
    const deck = await read(
      page(`<draw:custom-shape svg:width="2cm" svg:height="2cm"><draw:enhanced-geometry svg:viewBox="0 0 20000 20000" draw:type="${type}" ${more}>
      <draw:equation draw:name="f1" draw:formula="(right-$0)*3/2"/><draw:equation draw:name="tip" draw:formula="max(?f1,width)"/>
    </draw:enhanced-geometry></draw:custom-shape>`),
    )
    // The kind "bs-cube" brings neither a known name nor a path, and falls back to a rectangle.
    expect(deck.slides[0]?.els).toMatchObject([shape])
  },
)

// Each case adds its attributes to the same turned square; the names x and y point to the
// definitions in the test.
test.each<[string, string, object]>([
  ['a hatched ground', 'draw:fill="hatch" draw:fill-hatch-name="x"', { fill: '#ffa6a6' }],
  ['dots', 'draw:stroke="dash" draw:stroke-dash="x"', { dash: 'dot' }],
  ['dashes and dots', 'draw:stroke="dash" draw:stroke-dash="y"', { dash: 'dashDot' }],
  [
    'a gradient that stays as it is when its shape is turned',
    'draw:fill="gradient" draw:fill-gradient-name="x"',
    { rot: 90, grad: { ang: 0 } },
  ],
  [
    'a colour that fades out',
    'draw:fill="solid" draw:fill-color="#ff0000" draw:opacity-name="x"',
    { grad: { c1: '#ff0000', c2: '#ff000000' } },
  ],
  [
    'a gradient that fades out',
    'draw:fill="gradient" draw:fill-gradient-name="x" draw:opacity-name="x"',
    { grad: { c1: '#ff0000', c2: '#0000ff00' } },
  ],
  [
    'a gradient that fades out another way',
    'draw:fill="gradient" draw:fill-gradient-name="x" draw:opacity-name="y"',
    { grad: { c1: '#ff0000', c2: '#0000ff' }, fa: 0.5 },
  ],
])('%s looks so in a deck, too', async (_, look, expected) => {
  // A hatch, a gradient, an opacity and a dash are all called "x", so looks must be told apart by
  // kind as well as name. The opacity "y" has an angle that the gradient lacks, which makes it run
  // another way and become the mean of 0.5.
  const definitions =
    '<draw:hatch draw:name="x" draw:color="#ff0000"/><draw:gradient draw:name="x" draw:start-color="#ff0000" draw:end-color="#0000ff"/>' +
    '<draw:opacity draw:name="x" draw:start="100%" draw:end="0%"/><draw:opacity draw:name="y" draw:start="100%" draw:end="0%" draw:angle="90deg"/>' +
    '<draw:stroke-dash draw:name="x" draw:dots1="1" draw:dots1-length="100%" draw:distance="300%"/>' +
    '<draw:stroke-dash draw:name="y" draw:dots1="1" draw:dots1-length="400%" draw:dots2="1" draw:dots2-length="100%" draw:distance="300%"/>'
  const styles =
    definitions + style('s', 'graphic', `<style:graphic-properties svg:stroke-color="#000000" ${look}/>`)
  // A negative angle turns with the clock, so the shape has a `rot` of 90. The gradient, which
  // would run at 90, must be set to 0 to look unturned.
  const shape =
    '<draw:rect draw:style-name="s" svg:width="2cm" svg:height="2cm" draw:transform="rotate (-1.5707963)"/>'
  expect((await read(page(shape), { styles })).slides[0]?.els).toMatchObject([expected])
})

test('lines end as their file names it, lists have their signs and colours, and lettering has no ground', async () => {
  // "Arrow" fits none of the known ends and gives true, while the longer name is recognised by the
  // "Oval" within it. The bullet is a character from the private range, which means a tick only in
  // the font Wingdings.
  const styles =
    style(
      's',
      'graphic',
      '<style:graphic-properties draw:marker-start="Arrow" draw:marker-end="msArrowOvalEnd_20_9"/>',
    ) +
    style('n', 'graphic', '<style:graphic-properties draw:stroke="none"/>') +
    '<text:list-style style:name="l"><text:list-level-style-bullet text:level="1" text:bullet-char="\uf0fc"><style:text-properties fo:font-family="Wingdings" fo:color="#FF0000"/></text:list-level-style-bullet><text:list-level-style-number text:level="2" style:num-format="a" style:num-prefix="(" style:num-suffix=")"/></text:list-style>'
  const list =
    '<text:list text:style-name="l"><text:list-item><text:p>a</text:p><text:list><text:list-item><text:p>b</text:p></text:list-item></text:list></text:list-item></text:list>'
  // The second line has no stroke and nothing else to show. The lettering brings a path, which
  // must not be drawn as an outline.
  const deck = await read(
    page(
      `<draw:line draw:style-name="s" svg:x2="2cm" svg:y2="2cm"/><draw:line draw:style-name="n" svg:x2="2cm"/><draw:custom-shape svg:width="9cm" svg:height="2cm">${list}<draw:enhanced-geometry draw:type="fontwork-wave" draw:text-path="true" draw:enhanced-path="M 0 0 L 9 9 N"/></draw:custom-shape>`,
    ),
    { styles },
  )
  // Two elements are expected from three shapes, as the line without a stroke is left out.
  // Brackets on both sides of the number come from the prefix and the suffix of the second level
  // together.
  expect(deck.slides[0]?.els).toMatchObject([
    { arrowStart: true, arrowEnd: 'oval' },
    { shape: 'rect', fill: null, paras: [{ bu: '✓', bc: '#ff0000' }, { num: 'alphaLcParenBoth' }] },
  ])
})
