// Whatever an edit does to what the file refers to: opened again the deck looks as its page did when it was saved.
import { expect, test } from 'vitest'
import { colorAt } from '../../../charts/data'
import { hasParagraphs, type SlideElement } from '../../../deck/elements'
import { applyLayout } from '../../../deck/slides/apply-layout'
import { cellColors } from '../../../deck/tables/cell-colors'
import { deleteRow, insertRow } from '../../../deck/tables/lines'
import { changeLevel } from '../../../deck/text/levels'
import { roleStyle } from '../../../deck/text/role-style'
import { changeTheme } from '../../../deck/themes/change-theme'
import { chartLook } from '../../../deck/themes/palette'
import { themeOf } from '../../../deck/themes/theme-of'
import type { Deck, Slide } from '../../../deck/types'
import { readPresentation } from '../../read-presentation'
import { frame, pptxFile, preset, solid, sp } from '../fixture'
import { writePptx } from '../write/write-pptx'

/**
 * The negative indent lets the bullet hang one step before the text: on level 2 the text begins at
 * 600,000 EMU and its bullet at 300,000.
 */
const level = (number: number, size: number, color: string) =>
  `<a:lvl${number}pPr marL="${number * 300_000}" indent="-300000"><a:buChar char="•"/><a:defRPr sz="${size}" b="1">${solid(color)}</a:defRPr></a:lvl${number}pPr>`
/**
 * The green marker colour shows only once the title becomes a list. The two body levels differ in
 * size and colour, so an item that changes its level must change both.
 */
const styles = `<p:titleStyle><a:lvl1pPr><a:buClr><a:srgbClr val="00FF00"/></a:buClr><a:defRPr sz="4400" cap="all"/></a:lvl1pPr></p:titleStyle><p:bodyStyle>${level(1, 2800, 'tx1')}${level(2, 2000, 'accent2')}</p:bodyStyle>`
const circled = '<a:pPr><a:buAutoNum type="circleNumDbPlain"/></a:pPr>'
/**
 * Only the first item has a marker of its own; the second takes the bullet that the body style
 * gives its level.
 */
const items = `<a:p>${circled}<a:r><a:t>bir</a:t></a:r></a:p><a:p><a:r><a:t>ikki</a:t></a:r></a:p>`
/**
 * The body ends with an empty paragraph, which one of the edits below fills with a word.
 */
const texts =
  sp({ id: 2, place: 'type="title"', look: frame(10, 10, 900, 90), text: 'Mavzu' }) +
  sp({ id: 3, place: 'idx="1"', look: frame(10, 110, 400, 300), text: `${items}<a:p><a:endParaRPr/></a:p>` })
const CLOSER = '<a:bodyPr><a:normAutofit fontScale="90000" lnSpcReduction="20000"/></a:bodyPr>'
/**
 * Works only while the fixture writes exactly '<a:bodyPr/>'; otherwise the text stays unshrunk and
 * crowdedOf throws.
 */
const crowded = sp({ id: 7, look: frame(710, 110, 200, 90) + preset('rect'), text: items }).replace(
  '<a:bodyPr/>',
  CLOSER,
)
/**
 * The colour of its letters stands only in the style of the shape, and there are no letters yet.
 * Words that an edit adds must get it from there.
 */
const card = sp({
  id: 4,
  look: frame(500, 110, 200, 90) + preset('roundRect') + solid('bg2'),
  style: '<p:style><a:fontRef idx="minor"><a:schemeClr val="lt1"/></a:fontRef></p:style>',
  text: '<a:p><a:endParaRPr/></a:p>',
})

/** Nothing is written there, but its border is seen. */
const framed = sp({
  id: 8,
  place: 'type="subTitle" idx="2"',
  look: `${frame(710, 210, 200, 90)}<a:ln w="9525">${solid('accent1')}</a:ln>`,
  text: '<a:p><a:endParaRPr/></a:p>',
})

const GRAPHICS = 'http://schemas.openxmlformats.org/drawingml/2006'
/**
 * A graphic frame has its place in p:xfrm, while the fixture's frame writes a:xfrm for ordinary
 * shapes, so the tags are renamed.
 */
const holder = (id: number, y: number, kind: string, content: string) =>
  `<p:graphicFrame><p:nvGraphicFramePr><p:cNvPr id="${id}" name="a"/><p:cNvGraphicFramePr/><p:nvPr/></p:nvGraphicFramePr>${frame(10, y, 600, 90).replaceAll('a:xfrm', 'p:xfrm')}<a:graphic><a:graphicData uri="${GRAPHICS}/${kind}">${content}</a:graphicData></a:graphic></p:graphicFrame>`
/**
 * The text goes into the markup as it is, which lets a cell such as the mixed one close its run
 * and open another with a different look.
 */
const row = (...cells: string[]) =>
  `<a:tr h="300000">${cells.map(text => `<a:tc><a:txBody><a:bodyPr/><a:p><a:r><a:t>${text}</a:t></a:r></a:p></a:txBody><a:tcPr/></a:tc>`).join('')}</a:tr>`
/** The style of the table has bold letters there. */
const mixed = 'Ism </a:t></a:r><a:r><a:rPr b="0" cap="all"/><a:t>sharif'
/**
 * The first row and the bands get their look from the table's style, by position. A row put in or
 * taken out therefore changes how the others look.
 */
const table = holder(
  5,
  420,
  'table',
  `<a:tbl><a:tblPr firstRow="1" bandRow="1"><a:tableStyleId>{21E4AEA4-8DFA-4A89-87EB-49C32662AFE0}</a:tableStyleId></a:tblPr><a:tblGrid><a:gridCol w="1000000"/><a:gridCol w="3000000"/></a:tblGrid>${row(mixed, 'Baho')}${row('Ali', '5')}${row('Vali', '4')}</a:tbl>`,
)
/**
 * Has no style at all. It stands behind the styled table, so the edits, which take the first
 * table, leave it alone while seen still compares it.
 */
const plainTable = holder(
  9,
  640,
  'table',
  `<a:tbl><a:tblGrid><a:gridCol w="1000000"/></a:tblGrid>${row('Fan')}</a:tbl>`,
)
/** On one slide light and dark have changed their places. */
const turned = `<p:clrMapOvr><a:overrideClrMapping bg1="dk1" tx1="lt1" bg2="dk2" tx2="lt2" ${[1, 2, 3, 4, 5, 6].map(at => `accent${at}="accent${at}"`).join(' ')} hlink="hlink" folHlink="folHlink"/></p:clrMapOvr>`
const series = (at: number, look: string) =>
  `<c:ser><c:idx val="${at}"/><c:order val="${at}"/>${look}<c:val><c:numLit><c:ptCount val="1"/><c:pt idx="0"><c:v>5</c:v></c:pt></c:numLit></c:val></c:ser>`
/**
 * The first series names its colour and the second names none, so that one must come from the
 * palette. The last fill is the ground of the whole chart.
 */
const chartPart = `<c:chartSpace xmlns:c="${GRAPHICS}/chart" xmlns:a="${GRAPHICS}/main"><c:chart><c:plotArea><c:barChart><c:barDir val="col"/>${series(0, `<c:spPr>${solid('accent3')}</c:spPr>`)}${series(1, '')}</c:barChart></c:plotArea></c:chart><c:spPr>${solid('accent4')}</c:spPr></c:chartSpace>`
const chart = holder(6, 560, 'chart', `<c:chart xmlns:c="${GRAPHICS}/chart" r:id="rId2"/>`)

/**
 * Read anew for each case, because the edits change the deck in place. The crowded shape has to
 * stay last on the slide, where crowdedOf looks for it.
 */
const opened = async (): Promise<Deck> => {
  const file = await pptxFile({
    slides: [texts + framed + card + table + plainTable + chart + crowded],
    behind: turned,
    styles,
    letters: `<a:lvl1pPr><a:defRPr sz="1400" i="1">${solid('tx1')}</a:defRPr></a:lvl1pPr>`,
    // Almost as wide as usual ones.
    size: [10_058_400, 7_772_400],
    parts: { 'ppt/charts/a.xml': ['chart', chartPart] },
  })
  return (await readPresentation(file)).deck
}

/** What a page shows of its elements, with all that they take from elsewhere. */
function seen(deck: Deck): unknown[] {
  // Values that an element leaves out are filled in from its role and the theme. A deck that
  // spells out a size and one that inherits the same size thus give equal results.
  const theme = themeOf(deck)
  // Rounded, so that fractions lost between EMU and the deck's units don't count. The height isn't
  // compared.
  const place = ({ x, y, w }: SlideElement) => [x, y, w].map(Math.round)
  return (deck.slides[0]?.els ?? []).map(el => {
    const { size, color, font } = roleStyle(el, theme)
    if (el.type === 'table')
      return {
        place: place(el),
        widths: el.colW?.map(share => Math.round(100 * share)),
        cells: el.rows.map((cells, r) =>
          cells.map((text, c) => [
            text,
            size,
            font,
            cellColors(el, [r, c], el.cs?.[`${r},${c}`] ?? {}, theme),
          ]),
        ),
      }
    if (el.type === 'chart') {
      const { palette } = chartLook(theme)
      // Colours are put in lower case, since the same hex colour may be written either way.
      return {
        ground: el.fill ?? 'none',
        colors: el.chart.series.map((each, at) => (each.color ?? colorAt(palette, at)).toLowerCase()),
      }
    }
    // Other kinds are compared whole, with every property they have.
    if (!hasParagraphs(el)) return el
    // Missing values stand for their defaults here: fit 1, level 0 and line spacing 1. Empty runs
    // are dropped, and a marker's colour counts only in a list item with text, since it can't be
    // seen elsewhere.
    return {
      place: place(el),
      fit: [el.autofit, el.fit ?? 1],
      paras: el.paras?.map(({ runs, list, num, lvl = 0, ls = 1, bc }) => [
        ...[list, num, lvl, ls],
        list && runs.some(run => run.t) && (bc ?? runs[0]?.c ?? color.toLowerCase()),
        runs
          .filter(run => run.t)
          .map(run => [run.t, run.sz ?? size, run.c ?? color.toLowerCase(), run.f ?? font, run.b, run.i]),
      ]),
    }
  })
}

/**
 * Takes the first element of its type. The cast hides a missing one from the types, so the fixture
 * must hold at least one of each type asked for.
 */
const only = <Type extends SlideElement['type']>(deck: Deck, type: Type) =>
  deck.slides[0]?.els.find((el): el is Extract<SlideElement, { type: Type }> => el.type === type) as Extract<
    SlideElement,
    { type: Type }
  >
const textOf = (deck: Deck, role: string) =>
  deck.slides[0]?.els.find(el => el.type === 'text' && el.role === role) as Extract<
    SlideElement,
    { type: 'text' }
  >
/**
 * Moves the first paragraph one level deeper. The size is worked out from the role first, as the
 * element itself may not say any.
 */
const deepen = (deck: Deck, role: string) => {
  const el = textOf(deck, role)
  const [first] = el.paras
  if (first) changeLevel(first, 1, { ...el, size: roleStyle(el, themeOf(deck)).size })
}

/**
 * Has to be called before an edit clears the fit, as it throws without one. This also keeps the
 * cases about shrunk text from passing on a text that was never shrunk.
 */
const crowdedOf = (deck: Deck) => {
  const el = deck.slides[0]?.els.findLast(hasParagraphs)
  if (!el?.fit) throw new Error('There is no shrunk text')
  return el
}

/** In place of a page that measures. */
const shrunkIn = (_: Deck, { els }: Slide) =>
  new Map(els.filter(hasParagraphs).map(({ id, fit = 1 }) => [id, fit]))

// Each edit changes the deck in place and what it returns is ignored. The first case edits
// nothing, so it shows whether writing and reading alone keep the look.
test.each<[string, (deck: Deck) => unknown]>([
  ['nothing', () => {}],
  ['a light theme', deck => changeTheme(deck, 'sahro')],
  ['a dark theme', deck => changeTheme(deck, 'tun')],
  ['an item on another level', deck => deepen(deck, 'body')],
  ['a title on another level', deck => deepen(deck, 'title')],
  [
    'a title that becomes a list',
    deck => Object.assign(textOf(deck, 'title').paras[0] ?? {}, { list: 'number' }),
  ],
  [
    'an item in an empty last one',
    deck => textOf(deck, 'body').paras.at(-1)?.runs.splice(0, 1, { t: 'uch' }),
  ],
  [
    'words in a card that wants white ones',
    deck => (only(deck, 'shape').paras = [{ runs: [{ t: 'yangi' }] }]),
  ],
  [
    'a layout without a place for the text',
    deck => deck.slides[0] && applyLayout(deck, deck.slides[0], 'titleOnly'),
  ],
  [
    'a box that fits its text',
    deck => Object.assign(crowdedOf(deck), { autofit: 'grow', fit: undefined, h: 120 }),
  ],
  ['a text that fits at last', deck => Object.assign(crowdedOf(deck), { fit: 1, h: 300 })],
  ['other lines in a shrunk text', deck => Object.assign(crowdedOf(deck).paras?.[1] ?? {}, { ls: 1.5 })],
  ['a row below the head of a table', deck => insertRow(only(deck, 'table'), 1)],
  ['a table without its head', deck => deleteRow(only(deck, 'table'), 0)],
  ['another ground under a chart', deck => Object.assign(only(deck, 'chart'), { fill: '#3366cc' })],
  ['no ground under a chart', deck => delete only(deck, 'chart').fill],
])('%s is seen again', async (_, edit) => {
  const deck = await opened()
  edit(deck)
  const { bytes } = await writePptx(deck, {}, shrunkIn)
  // The measure is the edited deck, not the file it came from. Both sides go through seen, so the
  // saved file may store things differently as long as the page looks the same.
  expect(seen((await readPresentation(bytes)).deck)).toEqual(seen(deck))
})
