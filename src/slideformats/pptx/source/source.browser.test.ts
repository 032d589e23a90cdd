/*
 * Builds small presentations in memory, reads them into decks, changes a deck as a user would and
 * writes it again. The result is then checked in two ways: as XML, for what a deck has no word
 * for, or read once more, for what a user would see. Behind this stand the origins and prints that
 * reading leaves on slides and elements, by which the writer tells what changed. The losses that
 * come with the written bytes are checked too, as they name what could not be kept. Helpers at the
 * top make the shapes, and each test builds its own deck.
 */
import { expect, test } from 'vitest'
import { hasParagraphs, type SlideElement } from '../../../deck/elements'
import { cloneEls, cloneSlide } from '../../../deck/elements/copies'
import { resizeDeck } from '../../../deck/elements/resize-deck'
import { makeSlide, newDeck } from '../../../deck/new-slide'
import { addSlide, duplicateSlides, moveSlides } from '../../../deck/slides/slide-list'
import { splitCell } from '../../../deck/tables/cells'
import { changeTheme } from '../../../deck/themes/change-theme'
import type { Deck, Slide } from '../../../deck/types'
import {
  type OfficePackage,
  openPackage,
  relatedPart,
  relationshipsOf,
} from '../../../office/package/package'
import { readZip } from '../../../shell/zip/read'
import { writeZip } from '../../../shell/zip/write'
import { readPresentation } from '../../read-presentation'
import { frame, pptxFile, preset, solid, sp } from '../fixture'
import { part } from '../markup'
import { SECTIONS } from '../write/sections'
import { writePptx } from '../write/write-pptx'

/**
 * None of the groups of fields in the prints covers a shadow. Where it turns up in a written
 * slide, the shape was made from the XML of its source and not from the fields of the element
 * alone.
 */
const shadow = '<a:effectLst><a:outerShdw blurRad="50800"/></a:effectLst>'
/**
 * The margin and the tab stop belong to the paragraph, and look holds attributes of the run, so a
 * test can see which of the two survived a change.
 */
const item = (text: string, look = '') =>
  `<a:p><a:pPr marL="100"><a:tabLst><a:tab pos="914400"/></a:tabLst></a:pPr><a:r><a:rPr ${look}/><a:t>${text}</a:t></a:r></a:p>`
/**
 * The box is 300 px wide, so one at x 10 ends at 310, and a second one at 400 stands clear of it.
 * The text may be a plain word or ready paragraphs, such as those from item.
 */
const box = (id: number, text: string, x = 10) =>
  sp({ id, look: frame(x, 20, 300, 100) + preset('rect') + shadow, text })
/**
 * The group is 50 px wide and high, but its inner space is one px, 9525 EMU, each way. Members are
 * thus enlarged 50 times: a box at x 10 inside stands at 100 + 10 * 50 = 600 on the slide. A
 * writer that mixes up the two spaces is far off at once.
 */
const group = (members: string) =>
  `<p:grpSp><p:nvGrpSpPr><p:cNvPr id="9" name="G"/></p:nvGrpSpPr><p:grpSpPr>${frame(100, 100, 50, 50).replace('</a:xfrm>', '<a:chOff x="0" y="0"/><a:chExt cx="9525" cy="9525"/></a:xfrm>')}</p:grpSpPr>${members}</p:grpSp>`
/**
 * Stands beside ordinary shapes in several tests, which look for contentPart afterwards to see
 * that a change to a neighbour didn't drop it.
 */
const ink = '<p:contentPart r:id="ink"/>'
/**
 * The picture is named by rId2, which is the relationship that the first extra part of a page gets
 * from pptxFile. A test that uses it has to pass the image as that part.
 */
const picture = `<p:pic><p:nvPicPr><p:cNvPr id="5" name="a"/><p:cNvPicPr/><p:nvPr/></p:nvPicPr><p:blipFill><a:blip r:embed="rId2"/></p:blipFill><p:spPr>${frame(1, 2, 30, 40)}</p:spPr></p:pic>`

/**
 * The layout holds an empty title place, which puts nothing on the slides: the first shape of a
 * slide is its element 0. Tests that need another layout, or more parts, call pptxFile themselves.
 */
const opened = async (...slides: string[]): Promise<Deck> =>
  (await readPresentation(await pptxFile({ slides, layout: sp({ id: 5, place: 'type="title"' }) }))).deck

/**
 * Slides are found through the relationships of the presentation and not by their names, as copies
 * and deletions change which names are there. They come in the order of these relationships. A
 * part that can't be read gives an empty text, so a check on it fails instead of throwing.
 */
async function written(deck: Deck): Promise<{ office: OfficePackage; losses: string[]; slides: string[] }> {
  const { bytes, losses } = await writePptx(deck)
  const office = await openPackage(bytes)
  const parts = [...relationshipsOf(office, 'ppt/presentation.xml').values()]
  return {
    office,
    losses,
    slides: parts.flatMap(({ type, target }) => (type === 'slide' ? [office.text(target) ?? ''] : [])),
  }
}

/**
 * Changes the text of the first run in place, so the run keeps its other fields and the element
 * its origin. The number counts the elements of the slide from the bottom, including those that a
 * layout or master drew.
 */
function write(slide: Slide | undefined, at: number, text: string, paragraph = 0): void {
  const el = slide?.els[at]
  const run = el && hasParagraphs(el) ? el.paras?.[paragraph]?.runs[0] : undefined
  // Without this a wrong number would leave the deck as it was, and a test that looks for
  // something kept would pass for nothing.
  if (!run) throw new Error('There is no such text')
  run.t = text
}

test('what nobody changed goes back byte for byte', async () => {
  // The two slides use the same shape number, which is unique within a slide and not in the file.
  // The box on the layout is drawn on both slides too, and must not make them count as changed.
  const file = await pptxFile({ slides: [box(2, 'bir') + ink, box(2, 'ikki')], layout: box(3, 'maket') })
  // Taken from the same bytes that are read below, as the measure for the written parts.
  const before = await openPackage(file)
  const { deck } = await readPresentation(file)
  const { office, losses } = await written(deck)
  expect(losses).toEqual([])
  // Not only slides are compared: layout, master and theme must come back as well, since nothing
  // in the deck's looks changed.
  for (const part of ['slides/slide1', 'slides/slide2', 'slideLayouts/a', 'slideMasters/a', 'theme/a'])
    expect(office.text(`ppt/${part}.xml`)).toBe(before.text(`ppt/${part}.xml`))
})

// Labels and signatures hang on the relationships of the package, not on those of the
// presentation, so following the slides alone would never reach them.
test('what hangs on the package itself stays, but for a signature that no longer holds, which is named', async () => {
  const parts = await readZip(await pptxFile({ slides: [box(2, 'bir')] }))
  const [label, signature] = ['docMetadata/LabelInfo.xml', '_xmlsignatures/origin.sigs']
  const links = new TextDecoder().decode(parts.get('_rels/.rels'))
  // Ends with the closing tag because it takes the place of that tag below.
  const more = `<Relationship Id="a" Type="http://a/classificationlabels" Target="${label}"/><Relationship Id="b" Type="http://a/digital-signature/origin" Target="${signature}"/></Relationships>`
  // The return type is needed: without it each pair would count as an array of strings, which the
  // Map doesn't take as an entry.
  const written = [label, signature].map((part): [string, string] => [part, '<a/>'])
  const { deck } = await readPresentation(
    await writeZip(
      new Map<string, string | Uint8Array>([
        ...parts,
        ['_rels/.rels', links.replace('</Relationships>', more)],
        ...written,
      ]),
    ),
  )
  // What was signed is now different, so keeping the signature would make the file claim something
  // untrue.
  write(deck.slides[0], 0, 'ikki')
  const { bytes, losses } = await writePptx(deck)
  const office = await openPackage(bytes)
  // The label is there with its content, the signature is gone as a part and not just as a
  // relationship.
  expect([label, signature].map(part => office.text(part))).toEqual(['<a/>', undefined])
  expect(losses).toEqual(['Raqamli imzo'])
})

// The first paragraph has a kern that the second lacks. Only the second is written on, so the
// first must come back with that attribute, and the second with its own paragraph properties.
test('a changed text keeps its shadow, its tab stops and the paragraphs around it', async () => {
  const deck = await opened(box(2, item('bir', 'kern="1200"') + item('ikki')) + ink)
  write(deck.slides[0], 0, 'uch', 1)
  const [slide = ''] = (await written(deck)).slides
  expect(slide).toContain('<a:outerShdw blurRad="50800"/>')
  expect(slide).toContain('kern="1200"')
  expect(slide).toContain('contentPart')
  // One tab stop for each of the two paragraphs: a count of one would mean that the changed
  // paragraph was built anew from the deck.
  expect(slide.match(/<a:tab pos="914400"\/>/g)).toHaveLength(2)
  expect(slide).toMatch(/bir.*uch/)
  expect(slide).not.toContain('ikki')
})

test('a drawing that browsers can’t show stays the file’s own when it is made smaller and paler', async () => {
  const drawing = Uint16Array.from([
    ...[1, 9, 0x300, 0, 0, 0, 0, 0, 0],
    ...[5, 0, 0x20c, 200, 400, 7, 0, 0x41b, 150, 300, 50, 100, 3, 0, 0],
  ])
  const { deck } = await readPresentation(
    await pptxFile({
      slides: [picture],
      parts: { 'ppt/media/a.wmf': ['image', new Uint8Array(drawing.buffer)] },
    }),
  )
  // Width and opacity belong to different groups of prints, place and fill, and here both differ
  // at once.
  Object.assign(deck.slides[0]?.els[0] ?? {}, { w: 20, fa: 0.5 })
  const { slides } = await written(deck)
  // The relationship is still the one of the source. An opacity of 0.5 becomes 50000, as 100000 is
  // full, and 20 px become 20 * 9525 = 190500 EMU.
  expect(slides[0]).toMatch(/<a:blip r:embed="rId2"><a:alphaModFix amt="50000"\/>.*<a:ext cx="190500"/)
})

test('a group that was moved, and one whose text was changed, stay groups in their own space', async () => {
  const deck = await opened(group(box(2, 'bir') + box(3, 'ikki', 400)))
  const [slide] = deck.slides
  // Each member moves by the same 10 px on the slide, which can be told as a move of the group:
  // its own offset goes from 100 to 110 px, and the members' places inside need no change.
  for (const el of slide?.els ?? []) el.x += 10
  write(slide, 1, 'uch')
  const [xml = ''] = (await written(deck)).slides
  expect(xml).toContain(`<a:off x="${110 * 9525}" y="${100 * 9525}"/>`)
  // The inner space is as it was. Had the group been built anew from places on the slide, this
  // extent would be that of the slide's px.
  expect(xml).toContain('<a:chExt cx="9525" cy="9525"/>')
  expect(xml).toContain('uch')
})

/** The texts of the shapes in a slide, groups in brackets. */
const shapesOf = (slide = ''): string =>
  [...slide.matchAll(/<p:grpSp>|<\/p:grpSp>|<a:t>([^<]*)/g)]
    .map(([tag, text]) => text ?? (tag.startsWith('</') ? ')' : '('))
    .join(' ')

/**
 * Membership is nothing but the text in g: elements that share one are a group, and undefined
 * takes an element out. A value that no group of the file has makes a new group.
 */
const regroup = (els: readonly SlideElement[], g: string | undefined) => {
  for (const el of els) el.g = g
}

// The slide starts as ( a b ) c d, so elements 0 and 1 are members and 2 and 3 are not. When b is
// deleted, a stays in a group of its own: the file's group isn't dissolved because one member is
// left.
test.each<[string, (slide: Slide) => void, string]>([
  ['grouped', ({ els }) => regroup(els.slice(2), 'new'), '( a b ) ( c d )'],
  ['grouped with a group', ({ els }) => regroup(els, 'new'), '( a b c d )'],
  ['ungrouped', ({ els }) => regroup(els, undefined), 'a b c d'],
  ['deleted from its group', ({ els }) => els.splice(1, 1), '( a ) c d'],
])('a shape that is %s is in the file', async (_, change, shapes) => {
  const deck = await opened(group(box(2, 'a') + box(3, 'b', 400)) + box(4, 'c') + box(5, 'd', 400))
  const [slide] = deck.slides
  if (slide) change(slide)
  const { slides } = await written(deck)
  expect(shapesOf(slides[0])).toBe(shapes)
  // One shadow for each letter in the expected text, so ( a ) c d asks for three. A shape that was
  // moved into or out of a group must neither lose its own XML nor be there twice.
  expect(slides[0]?.match(/outerShdw/g)).toHaveLength(shapes.match(/[a-d]/g)?.length ?? 0)
})

test('a shape that is filled like its group keeps that fill when it leaves it', async () => {
  // The fill has to stand before the effects, as the schema gives their order. It says that the
  // shape is filled with whatever its group has.
  const like = box(2, 'a').replace('<a:effectLst>', '<a:grpFill/><a:effectLst>')
  const deck = await opened(
    group(like + box(3, 'b', 400)).replace('</a:xfrm>', `</a:xfrm>${solid('accent2')}`),
  )
  // Outside the group there is nothing that grpFill could refer to, so the writer has to put the
  // colour itself on the shape.
  regroup(deck.slides[0]?.els ?? [], undefined)
  const again = (await readPresentation((await writePptx(deck)).bytes)).deck.slides[0]?.els
  // The first shape has the accent as a colour, while the second never asked for a fill and must
  // not get the group's.
  expect(again?.map(el => 'fill' in el && el.fill)).toEqual(['#ed7d31', null])
})

// The place of an element is known in px of the slide, and the file wants it in the space of the
// group. The writer has to undo the group's scale, turn and mirroring, which the rows try one by
// one or together with a turn of the member.
test.each<[string, string, (el: SlideElement) => void]>([
  ['moved', '', el => Object.assign(el, { x: el.x + 500 })],
  ['turned', '', el => Object.assign(el, { rot: 90 })],
  ['moved in a turned one', 'rot="5400000"', el => Object.assign(el, { x: el.x + 500 })],
  ['made larger in a mirrored one', 'flipH="1"', el => Object.assign(el, { w: 300, h: 400, rot: 30 })],
])('a member that was %s stays in its group, whose space it has', async (_, sides, change) => {
  // An inner width of 19050 makes the scale uneven: 50 px for two px inside gives 25 across, and
  // 50 for one gives 50 down. Both replacements hit the first match, which belongs to the group
  // and not to a member.
  const flat = group(box(2, 'a') + box(3, 'b', 400))
    .replace('<a:chExt cx="9525"', '<a:chExt cx="19050"')
    .replace('<a:xfrm>', `<a:xfrm ${sides}>`)
  const deck = await opened(flat)
  const [, second] = deck.slides[0]?.els ?? []
  if (second) change(second)
  const { bytes } = await writePptx(deck)
  const again = (await readPresentation(bytes)).deck.slides[0]?.els ?? []
  // Rounded to whole px, since going through EMU and a turned space leaves small fractions. The
  // defaults make a missing turn equal to one of 0.
  const places = (els: readonly SlideElement[] = []) =>
    els.map(({ x, y, w, h, rot = 0, flipH = false }) => [...[x, y, w, h, rot].map(Math.round), flipH])
  expect(places(again)).toEqual(places(deck.slides[0]?.els))
  // Equal places alone would also come from a group that was dissolved; its name shows that it is
  // still there.
  expect((await openPackage(bytes)).text('ppt/slides/slide1.xml')).toContain('name="G"')
})

test('what is written into a cell that was covered by another one is in the file', async () => {
  // The attribute for merging comes with its leading space, so that a plain cell has none.
  const cell = (text: string, merge = '') =>
    `<a:tc${merge}><a:txBody><a:bodyPr/><a:p><a:r><a:t>${text}</a:t></a:r></a:p></a:txBody></a:tc>`
  const table = `<a:tbl><a:tblPr/><a:tblGrid><a:gridCol w="952500"/><a:gridCol w="952500"/></a:tblGrid><a:tr h="381000">${cell('bir', ' gridSpan="2"')}<a:tc hMerge="1"/></a:tr></a:tbl>`
  const deck = await opened(
    `<p:graphicFrame><p:nvGraphicFramePr><p:cNvPr id="4" name="a"/></p:nvGraphicFramePr><p:xfrm><a:off x="0" y="0"/><a:ext cx="1905000" cy="381000"/></p:xfrm><a:graphic><a:graphicData uri="http://schemas.openxmlformats.org/drawingml/2006/table">${table}</a:graphicData></a:graphic></p:graphicFrame>`,
  )
  const el = deck.slides[0]?.els[0]
  // Narrows the type for the lines below, and stops the test if the frame was read as something
  // else.
  if (el?.type !== 'table') throw new Error('There is no table')
  // The first cell spans both columns and the second is marked as covered. The split has to take
  // away both marks, or the text that is written into the second cell next would be there without
  // being seen.
  splitCell(el, 0, 0)
  el.rows = [['bir', 'ikki']]
  const again = (await readPresentation((await writePptx(deck)).bytes)).deck
  expect(again.slides[0]?.els[0]).toMatchObject({ rows: [['bir', 'ikki']] })
})

test('a diagram that is shown as a text becomes one when it is written on, and is named', async () => {
  // Both the data part and the frame on the slide need these prefixes, as each is XML of its own.
  const names =
    'xmlns:dgm="http://schemas.openxmlformats.org/drawingml/2006/diagram" xmlns:a="http://schemas.openxmlformats.org/drawingml/2006/main"'
  const data = `<dgm:dataModel ${names}><dgm:ptLst><dgm:pt modelId="1"><dgm:t><a:p><a:r><a:t>bir</a:t></a:r></a:p></dgm:t></dgm:pt></dgm:ptLst></dgm:dataModel>`
  const shown = `<p:graphicFrame><p:nvGraphicFramePr><p:cNvPr id="4" name="a"/></p:nvGraphicFramePr><p:xfrm><a:off x="0" y="0"/><a:ext cx="1905000" cy="381000"/></p:xfrm><a:graphic><a:graphicData uri="http://schemas.openxmlformats.org/drawingml/2006/diagram"><dgm:relIds ${names} r:dm="rId2"/></a:graphicData></a:graphic></p:graphicFrame>`
  // There is data but no drawing of the shapes, so the reader can only show the words of the
  // diagram as a text.
  const { deck } = await readPresentation(
    await pptxFile({ slides: [shown], parts: { 'ppt/diagrams/data.xml': ['diagramData', data] } }),
  )
  // Neither size nor lock touches what the diagram says. The frame goes from 200 to 300 px, which
  // is 2857500 EMU, and still points to its data.
  Object.assign(deck.slides[0]?.els[0] ?? {}, { w: 300, lock: true })
  const resized = await written(deck)
  expect(resized.losses).toEqual([])
  expect(resized.slides[0]).toMatch(/<a:ext cx="2857500".*relIds/)
  // A frame can't take the properties of a shape or the locks of one, though the element in the
  // deck is a text.
  expect(resized.slides[0]).not.toMatch(/spPr|txBody|noRot/)
  // The same deck is written a second time, so the first writing must have left its origins alone.
  write(deck.slides[0], 0, 'ikki')
  const { slides, losses } = await written(deck)
  // The words now differ from the diagram's data, so the diagram is given up for a plain shape,
  // and that counts as a loss.
  expect(losses).toHaveLength(1)
  expect(slides[0]).toMatch(/<p:sp>.*ikki/)
  expect(slides[0]).not.toContain('graphicFrame')
})

// Here a drawing part gives the diagram two shapes, and the deck gets an element for each. Both
// share the number of one frame on the slide and differ in their part.
test('a diagram that is written on is named once, however many shapes it has', async () => {
  const diagram = `<p:graphicFrame><p:nvGraphicFramePr><p:cNvPr id="4" name="a"/></p:nvGraphicFramePr><p:xfrm><a:off x="0" y="0"/><a:ext cx="1905000" cy="381000"/></p:xfrm><a:graphic><a:graphicData uri="http://schemas.openxmlformats.org/drawingml/2006/diagram"><dgm:relIds xmlns:dgm="http://schemas.openxmlformats.org/drawingml/2006/diagram" r:dm="rId2"/></a:graphicData></a:graphic></p:graphicFrame>`
  const { deck } = await readPresentation(
    await pptxFile({
      slides: [diagram],
      parts: {
        'ppt/diagrams/data.xml': ['diagramData', '<a/>'],
        'ppt/diagrams/drawing.xml': [
          'diagramDrawing',
          part('p:drawing', `<p:spTree>${box(2, 'bir')}${box(3, 'ikki')}</p:spTree>`),
        ],
      },
    }),
  )
  write(deck.slides[0], 1, 'uch')
  const { slides, losses } = await written(deck)
  expect(slides[0]).toMatch(/bir.*uch/)
  // The number in the message counts diagrams: one, although both of its shapes are written as
  // shapes of their own now.
  expect(losses).toEqual([expect.stringMatching(/: 1 /)])
})

test('a formula of which only a picture can be shown is named when its shape is written on', async () => {
  // The choice has the formula and the fallback a plain x, both under the same shape number. The
  // deck shows the x, and the formula lives only in the XML.
  const forms = `<mc:AlternateContent xmlns:mc="http://schemas.openxmlformats.org/markup-compatibility/2006"><mc:Choice Requires="a14">${box(2, '<a:p><oMath/></a:p>')}</mc:Choice><mc:Fallback>${box(2, 'x')}</mc:Fallback></mc:AlternateContent>`
  const deck = await opened(forms)
  // Writing without a change names nothing, since both forms go back. The second writing has to
  // give up the formula, because the new text can't be put into it.
  expect((await written(deck)).losses).toEqual([])
  write(deck.slides[0], 0, 'x + 1')
  expect((await written(deck)).losses).toHaveLength(1)
})

test('sections of the file keep their numbers, and those without slides their places', async () => {
  const parts = new Map<string, Uint8Array | string>(
    await readZip(await pptxFile({ slides: ['bir', 'ikki', 'uch'].map(text => box(2, text)) })),
  )
  const main = 'ppt/presentation.xml'
  // The name serves as the id too. This lets the check below tell a section of the file, where
  // both are equal, from one that the writer made.
  const section = (name: string, ...slides: number[]) =>
    `<p14:section name="${name}" id="{${name}}"><p14:sldIdLst>${slides.map(id => `<p14:sldId id="${id}"/>`).join('')}</p14:sldIdLst></p14:section>`
  // A and C have no slides. The deck keeps sections on its slides, so these two can only come back
  // from the file itself.
  const list = `<p:extLst><p:ext uri="${SECTIONS}"><p14:sectionLst xmlns:p14="http://schemas.microsoft.com/office/powerpoint/2010/main">${section('A')}${section('B', 256)}${section('C')}${section('D', 257, 258)}</p14:sectionLst></p:ext></p:extLst>`
  const xml = new TextDecoder().decode(parts.get(main) as Uint8Array)
  parts.set(main, xml.replace('</p:presentation>', `${list}</p:presentation>`))
  const { deck } = await readPresentation(await writeZip(parts))
  // Gives the list as names and slide numbers in one row. A section whose id isn't its name comes
  // out with new before it. The pattern wants the tag of a slide to end right after its id, which
  // leaves out the entries of the main slide list.
  const sections = async () =>
    [
      ...((await written(deck)).office.text(main) ?? '').matchAll(
        /section name="(\w)" id="{(.*?)}|sldId id="(\d+)"\/>/g,
      ),
    ].map(([, name, id, slide]) => slide ?? (name === id ? name : `new ${name}`))
  expect(await sections()).toEqual(['A', 'B', '256', 'C', 'D', '257', '258'])
  // The last slide leaves D for a section that starts with it. The others must keep their ids,
  // also D, which has one slide less.
  Object.assign(deck.slides[2] ?? {}, { section: 'E' })
  expect(await sections()).toEqual(['A', 'B', '256', 'C', 'D', '257', 'new E', '258'])
})

/**
 * The link names a relationship that isn't there until a test adds it to the slide. The second run
 * has no link, so the line is more than one run.
 */
const leads = (text: string) =>
  `<a:p><a:r><a:rPr><a:hlinkClick r:id="next" action="ppaction://hlinksldjump"/></a:rPr><a:t>${text}</a:t></a:r><a:r><a:t> davomi</a:t></a:r></a:p>`

// The three changes send the slide through different work: a new text, new locks with the old
// text, and other layouts for the whole deck. In each the relationship must still exist under the
// id that the run uses.
test.each<[string, (deck: Deck) => void]>([
  ['its line was written on', deck => write(deck.slides[0], 0, ' davomi bor', 0)],
  ['its shape was locked', deck => Object.assign(deck.slides[0]?.els[0] ?? {}, { lock: true })],
  ['the deck got another theme', deck => Object.assign(deck, { theme: 'tun' })],
])('a link to a slide leads there when %s', async (_, change) => {
  const parts = new Map<string, Uint8Array | string>(
    await readZip(await pptxFile({ slides: [box(2, leads('oltinchi')), box(2, 'ikki'), box(2, 'uch')] })),
  )
  const name = 'ppt/slides/_rels/slide1.xml.rels'
  const relations = new TextDecoder().decode(parts.get(name) as Uint8Array)
  // The target is relative to the folder of the slide. It is the third slide, so a link that fell
  // back to the first or the next one would show.
  parts.set(
    name,
    relations.replace(
      '</Relationships>',
      '<Relationship Id="next" Type="http://schemas.openxmlformats.org/officeDocument/2006/relationships/slide" Target="slide3.xml"/></Relationships>',
    ),
  )
  const { deck } = await readPresentation(await writeZip(parts))
  change(deck)
  const again = (await readPresentation((await writePptx(deck)).bytes)).deck
  // Looked up by having a text and not by its number, so that the check doesn't depend on what
  // else lies on the slide.
  const el = again.slides[0]?.els.find(each => 'paras' in each && each.paras?.length)
  const run = el && hasParagraphs(el) ? el.paras?.[0]?.runs[0] : undefined
  // Ids of slides are compared within the deck that was read again, not with those of the deck
  // that was written.
  expect(run).toMatchObject({ link: `#${again.slides[2]?.id}` })
})

test('letters that were typed change nothing else of their paragraph, nor of the notes, which copies of a slide have, too', async () => {
  // The language, the spacing and the name of the colour in the theme go beyond what was typed;
  // each must be in the result as it stands here.
  const look =
    '<a:rPr lang="ru-RU" sz="1800" b="1" spc="-1"><a:solidFill><a:schemeClr val="accent2"/></a:solidFill></a:rPr>'
  const text = `<a:p><a:r>${look}<a:t>Suv</a:t></a:r><a:br>${look}</a:br><a:r><a:rPr i="1"/><a:t>hayot</a:t></a:r></a:p>`
  // The notes have the same text as the slide, so that one expected string serves for both.
  const notes = `<p:notes xmlns:p="http://schemas.openxmlformats.org/presentationml/2006/main" xmlns:a="http://schemas.openxmlformats.org/drawingml/2006/main"><p:cSld><p:spTree>${sp({ place: 'type="body"', text })}</p:spTree></p:cSld></p:notes>`
  const { deck } = await readPresentation(
    await pptxFile({ slides: [box(2, text)], parts: { 'ppt/notesSlides/n.xml': ['notesSlide', notes] } }),
  )
  const [slide] = deck.slides
  const el = slide?.els[0]
  const run = el && hasParagraphs(el) ? el.paras?.[0]?.runs.at(-1) : undefined
  // The last run ends with hayot, after the line break, and the notes end with the same word.
  // Adding to the end therefore makes the same change in both.
  if (run) run.t += 'dir'
  if (slide) slide.notes += 'dir'
  // Copied after the changes, so the copy carries the new notes and needs a notes part of its own.
  if (slide) deck.slides.push(cloneSlide(slide))
  const { office, slides } = await written(deck)
  // The name of the copied notes isn't fixed, so it is found through the second slide. If there is
  // none, the empty name leads to no text and the check fails.
  const copied = relatedPart(relationshipsOf(office, 'ppt/slides/slide2.xml'), 'notesSlide') ?? ''
  // The whole paragraph is compared with one word replaced, so a run that was split, merged or
  // given other properties fails.
  for (const xml of [slides[0], office.text('ppt/notesSlides/n.xml'), office.text(copied)])
    expect(xml).toContain(text.replace('hayot', 'hayotdir'))
})

test('what a layout draws can be changed on one slide; what the user put under all slides stays there', async () => {
  const deck = await opened(box(2, 'bir'), box(2, 'ikki'))
  const file = await pptxFile({
    slides: [box(2, 'bir'), box(2, 'ikki')],
    master: box(3, 'chiziq') + box(4, 'belgi'),
  })
  // Takes over the fields of the deck that is read here, so what follows works with the file whose
  // master draws two shapes.
  Object.assign(deck, (await readPresentation(file)).deck)
  deck.master = { els: [{ id: 'a', type: 'shape', x: 7, y: 7, w: 7, h: 7, fill: '#123456', paras: [] }] }
  // Element 0 is the lowest, which the master drew. It moves from 20 to 50 on this slide alone.
  if (deck.slides[0]?.els[0]) deck.slides[0].els[0].y += 30
  const again = (await readPresentation((await writePptx(deck)).bytes)).deck
  expect(again.master?.els).toHaveLength(1)
  // Gives the height of what lies behind the slide and undefined for the slide's own element. The
  // first slide must show 50 and 20, the second still 20 and 20, and neither may have the master
  // switched off.
  const drawn = again.slides.map(({ noMaster, els }) => [noMaster, ...els.map(({ deco, y }) => deco && y)])
  expect(drawn).toEqual([
    [undefined, 50, 20, undefined],
    [undefined, 20, 20, undefined],
  ])
})

// The size is part of the print of the looks, so after the change the layouts of the file no
// longer fit. What they drew must still come back as background and not as elements of the slide.
test('what a layout draws stays in place behind slides that got another size, pictures too', async () => {
  // The image belongs to the layout and is passed as a part of it: a relationship counts only for
  // the page that has it.
  const { deck } = await readPresentation(
    await pptxFile({
      slides: [box(2, 'bir')],
      layout: picture + box(3, 'belgi'),
      layoutParts: { 'ppt/media/a.png': ['image', new Uint8Array([137, 80, 78, 71])] },
    }),
  )
  resizeDeck(deck, '4:3')
  const again = (await readPresentation((await writePptx(deck)).bytes)).deck
  expect(again.slides[0]?.els.map(({ type, deco }) => [type, deco])).toEqual([
    ['image', true],
    ['shape', true],
    ['shape', undefined],
  ])
})

test('a shape that is copied to a slide with another theme keeps the line that its own theme gave it', async () => {
  // The shape has no line of its own and takes the third one of the theme, with its width. The
  // copy must look the same wherever it is put.
  const style = '<p:style><a:lnRef idx="3"><a:schemeClr val="accent1"/></a:lnRef></p:style>'
  const deck = await opened(sp({ look: frame(9, 9, 90, 90) + preset('rect'), style, text: 'bir' }))
  // The copies are put on a new slide that isn't one of the file, but they still carry the origin
  // of the shape they came from.
  deck.slides.push({ ...makeSlide(deck, 'blank'), els: cloneEls(deck.slides[0]?.els ?? []) })
  const again = (await readPresentation((await writePptx(deck)).bytes)).deck
  // Width and colour are compared with those of the first slide, not with fixed values, as they
  // come from the theme.
  const [first, copy] = again.slides.map(({ els: [el] }) => el && 'sw' in el && [el.stroke, el.sw])
  expect(copy).toEqual(first)
})

test('a text that says no colour keeps the one of its slide on another, where light and dark mean something else', async () => {
  // On this slide the text colour tx1 stands for the light colour of the theme. The box says no
  // colour, so its white comes from the slide and would turn dark on one without this mapping.
  const behind =
    '<p:clrMapOvr><a:overrideClrMapping bg1="dk1" tx1="lt1" bg2="dk2" tx2="lt2" accent1="accent1"/></p:clrMapOvr>'
  const { deck } = await readPresentation(await pptxFile({ slides: [box(2, 'bir')], behind }))
  deck.slides.push({ ...makeSlide(deck, 'blank'), els: cloneEls(deck.slides[0]?.els ?? []) })
  const again = (await readPresentation((await writePptx(deck)).bytes)).deck
  // The copy must have the white written out, since its new slide gives it none.
  expect(again.slides).toMatchObject([{ els: [{ color: '#ffffff' }] }, { els: [{ color: '#ffffff' }] }])
})

test('an older embedded object is still seen on a slide that has one already', async () => {
  // The object has no picture of its own. Its spid names a shape in the VML drawing of the slide,
  // and that shape has the image.
  const object = (id: number) =>
    `<p:graphicFrame><p:nvGraphicFramePr><p:cNvPr id="2" name="a"/></p:nvGraphicFramePr>${frame(9, 9, 9, 9).replaceAll('a:xfrm', 'p:xfrm')}<a:graphic><a:graphicData uri="http://schemas.openxmlformats.org/presentationml/2006/ole"><p:oleObj spid="s${id}"/></a:graphicData></a:graphic></p:graphicFrame>`
  // The image is named by a relationship of the drawing, not of the slide, so the drawing needs a
  // relationships part as well.
  const drawing = (id: number) =>
    new TextEncoder().encode(
      `<xml xmlns:v="urn:schemas-microsoft-com:vml" xmlns:o="urn:schemas-microsoft-com:office:office"><v:shape id="s${id}"><v:imagedata o:relid="rId1"/></v:shape></xml>`,
    )
  const link = `<Relationships xmlns="http://schemas.openxmlformats.org/package/2006/relationships"><Relationship Id="rId1" Type="http://schemas.openxmlformats.org/officeDocument/2006/relationships/image" Target="../media/a.png"/></Relationships>`
  const parts = await readZip(
    await pptxFile({
      slides: [object(1), object(2)],
      parts: {
        'ppt/drawings/a.vml': ['vmlDrawing', drawing(1)],
        'ppt/drawings/_rels/a.vml.rels': ['other', link],
        'ppt/media/a.png': ['image', Uint8Array.from([0x89, 0x50, 0x4e, 0x47])],
      },
    }),
  )
  const links = 'ppt/slides/_rels/slide2.xml.rels'
  // Gives the second slide a drawing of its own. With one drawing for both, the copy would find
  // its shape there and the test would show nothing.
  const second = new TextDecoder().decode(parts.get(links)).replace('a.vml"', 'b.vml"')
  const more = new Map<string, string | Uint8Array>([
    ...parts,
    [links, second],
    ['ppt/drawings/b.vml', drawing(2)],
    ['ppt/drawings/_rels/b.vml.rels', link],
  ])
  const { deck } = await readPresentation(await writeZip(more))
  // The copied object belongs to the drawing of the first slide, while the second slide already
  // has another one. Both pictures must be seen after reading again.
  deck.slides[1]?.els.push(...cloneEls(deck.slides[0]?.els ?? []))
  const again = (await readPresentation((await writePptx(deck)).bytes)).deck
  expect(again.slides.map(({ els }) => els.map(({ type }) => type))).toEqual([['image'], ['image', 'image']])
})

test('a theme is known again whatever prefixes a file uses for what it says of itself', async () => {
  const names = 'http://schemas.openxmlformats.org/package/2006/metadata/core-properties'
  // The namespace is bound twice, as the default and as cp, and the elements use the default. What
  // is looked up by a fixed prefix wouldn't be found here.
  const core = `<coreProperties xmlns="${names}" xmlns:cp="${names}"><revision>1</revision></coreProperties>`
  const file = await pptxFile({ slides: [box(2, 'bir')], parts: { 'docProps/core.xml': ['other', core] } })
  const { deck } = await readPresentation(file)
  changeTheme(deck, 'tun')
  // The theme is told by its name and not by its colours, so the written file has to say which one
  // it is, in a form that reading finds again.
  expect((await readPresentation((await writePptx(deck)).bytes)).deck.theme).toBe('tun')
})

test('a slide that comes in with a sound keeps it, and its own effect, when only the time changes', async () => {
  // The number of spokes and the sound are details that the change below doesn't touch.
  const behind =
    '<p:transition spd="slow"><p:wheel spokes="4"/><p:sndAc><p:stSnd><p:snd r:embed="rId1" name="a"/></p:stSnd></p:sndAc></p:transition>'
  const { deck } = await readPresentation(await pptxFile({ slides: [box(2, 'bir')], behind }))
  const [slide] = deck.slides
  // Only the time is set. The transition as a whole then has another print, so the writer has to
  // change the element of the file and not make a new one.
  if (slide?.tr) slide.tr.after = 7000
  // The time is added as an attribute, 7000 as it stands in the deck, and the children follow
  // unchanged.
  expect((await written(deck)).slides[0]).toMatch(
    /<p:transition spd="slow" advTm="7000"><p:wheel spokes="4"\/><p:sndAc>/,
  )
})

test('an animation that comes or goes leaves the others as the file has them', async () => {
  // Each effect uses up three numbers from id on, so calls go in steps of three and start at 3, as
  // 1 and 2 belong to the root and the main sequence. The accel marks an effect as the file's own.
  const effect = (id: number, shape: number, kind: string) =>
    `<p:par><p:cTn id="${id}" fill="hold"><p:stCondLst><p:cond delay="indefinite"/></p:stCondLst><p:childTnLst><p:par><p:cTn id="${id + 1}" ${kind} accel="50000" nodeType="clickEffect"><p:childTnLst><p:animEffect filter="fade"><p:cBhvr><p:cTn id="${id + 2}" dur="500"/><p:tgtEl><p:spTgt spid="${shape}"/></p:tgtEl></p:cBhvr></p:animEffect></p:childTnLst></p:cTn></p:par></p:childTnLst></p:cTn></p:par>`
  const effects = [
    effect(3, 2, 'presetID="2" presetClass="entr"'),
    effect(6, 3, 'presetID="45" presetClass="entr"'),
    effect(9, 3, 'presetID="0" presetClass="path"'),
  ]
  const behind = `<p:timing><p:tnLst><p:par><p:cTn id="1" nodeType="tmRoot"><p:childTnLst><p:seq><p:cTn id="2" nodeType="mainSeq"><p:childTnLst>${effects.join('')}</p:childTnLst></p:cTn></p:seq></p:childTnLst></p:cTn></p:par></p:tnLst></p:timing>`
  const { deck } = await readPresentation(
    await pptxFile({ slides: [box(2, 'bir') + box(3, 'ikki', 400)], behind }),
  )
  const [slide] = deck.slides
  const [first, second] = slide?.els ?? []
  if (!slide || !first || !second) throw new Error('There are no shapes')
  // Takes away the one effect of the first shape. The two of the second shape stay, and a new one
  // comes after them.
  slide.anims = slide.anims?.filter(({ el }) => el !== first.id)
  slide.anims?.push({ el: second.id, cls: 'out', fx: 'fade' })
  const { slides, losses } = await written(deck)
  expect(losses).toEqual([])
  const kinds = [...(slides[0] ?? '').matchAll(/presetID="(\d+)" presetClass="(\w+)"/g)]
  // The order is that of the show: both effects of the file first, then the new one.
  expect(kinds.map(([, id, kind]) => `${kind} ${id}`)).toEqual(['entr 45', 'path 0', 'exit 10'])
  // Two, from the effects that stayed. The new effect has none, so a higher count would mean that
  // it was made from a neighbour, and a lower one that a neighbour was made anew.
  expect(slides[0]?.match(/accel="50000"/g)).toHaveLength(2)
})

test('what a press on a shape starts stays with it; a film that it plays is no step of the show', async () => {
  const effect = (id: number, shape: number, kind: string) =>
    `<p:par><p:cTn id="${id}" presetID="1" presetClass="${kind}" nodeType="clickEffect"><p:childTnLst><p:cmd cmd="playFrom(0.0)"><p:cBhvr><p:cTn id="${id + 1}" dur="500"/><p:tgtEl><p:spTgt spid="${shape}"/></p:tgtEl></p:cBhvr></p:cmd></p:childTnLst></p:cTn></p:par>`
  // Both effects lie in an interactive sequence, which runs on a press, and the file has no main
  // sequence at all.
  const behind = `<p:timing><p:tnLst><p:par><p:cTn id="1" nodeType="tmRoot"><p:childTnLst><p:seq><p:cTn id="2" nodeType="interactiveSeq"><p:childTnLst>${effect(3, 2, 'entr')}${effect(5, 3, 'mediacall')}</p:childTnLst></p:cTn></p:seq></p:childTnLst></p:cTn></p:par></p:tnLst></p:timing>`
  const { deck } = await readPresentation(
    await pptxFile({ slides: [box(2, 'bir') + box(3, 'ikki', 400)], behind }),
  )
  const [slide] = deck.slides
  // The list has one entry for two effects: playing the film is left out of the steps.
  expect(slide?.anims).toMatchObject([{ el: slide?.els[0]?.id, cls: 'in' }])
  // This step belongs to the show itself, so the writer has to make a main sequence for it beside
  // the one that is there.
  slide?.anims?.push({ el: slide.els[1]?.id ?? '', cls: 'out', fx: 'fade', start: 'after' })
  const { slides } = await written(deck)
  // An empty list of children isn't allowed by the schema, so a sequence without effects must not
  // be left behind.
  expect(slides[0]).not.toMatch(/<p:childTnLst\/>/)
  expect(slides[0]).toMatch(/exit.*interactiveSeq.*entr.*mediacall/)
})

// The number 0 is a real one here, but it is falsy: code that tests a number for truth would take
// the shape for one without a target.
test.each([2, 0])(
  'an animation comes onto shape %i of a slide whose file has an empty list of them',
  async id => {
    // The root has no list of children, so there is nothing to add a sequence to until the writer
    // makes one.
    const behind =
      '<p:timing><p:tnLst><p:par><p:cTn id="1" dur="indefinite" nodeType="tmRoot"/></p:par></p:tnLst></p:timing>'
    const { deck } = await readPresentation(await pptxFile({ slides: [box(id, 'bir')], behind }))
    const anims: Slide['anims'] = [{ el: deck.slides[0]?.els[0]?.id ?? '', cls: 'in', fx: 'fly', dir: 'l' }]
    Object.assign(deck.slides[0] ?? {}, { anims })
    const again = (await readPresentation((await writePptx(deck)).bytes)).deck.slides[0]
    expect(again?.anims).toMatchObject([{ fx: 'fly', dir: 'l' }])
  },
)

test.each<[string, (deck: Deck) => void]>([
  ['a new slide like it stands before it', deck => addSlide(deck, 0)],
  [
    'a copy of it stands before it',
    deck => {
      // The copy comes right after slide 1, at 2, and is then moved to the front. Taking the first
      // slide with a matching origin would now give it the part of the other.
      duplicateSlides(deck, [1])
      moveSlides(deck, [2], 0)
    },
  ],
])('a slide keeps its part, and links lead to it, when %s', async (_, change) => {
  // The number also sets the height, 200 px for each, so the title and the body don't lie on each
  // other.
  const place = (id: number, type: string) =>
    sp({ id, place: `type="${type}"`, look: frame(10, 200 * id, 300, 100), text: type })
  const deck = await opened(box(2, 'bir'), place(1, 'title') + place(2, 'body'))
  const [, own] = deck.slides
  change(deck)
  // Both kinds of slide carry the origin of the second slide of the file, whose number from 0 is
  // 1. They differ in like, or in the print of the slide's id at the end of the origin.
  const copy = deck.slides.find(slide => slide !== own && slide.origin?.startsWith(`${deck.source?.key}.1.`))
  // Makes sure that there is a rival for the part at all; without one the last check would prove
  // nothing.
  expect(copy).toBeDefined()
  write(own, 0, 'oʻzi')
  expect((await written(deck)).office.text('ppt/slides/slide2.xml')).toContain('oʻzi')
})

test('copies are slides of their own, and nothing of a deleted slide stays in the file', async () => {
  const deck = await opened(box(2, 'bir'), box(2, 'maxfiy'))
  const [first] = deck.slides
  // The second slide is gone and a copy of the first stands in its place, so the number of slides
  // is the same though the parts must differ.
  if (first) deck.slides = [first, cloneSlide(first)]
  write(deck.slides[1], 0, 'nusxa')
  const { office, slides } = await written(deck)
  expect(slides.map(slide => /bir|nusxa/.exec(slide)?.[0])).toEqual(['bir', 'nusxa'])
  expect(slides[1]).toContain('outerShdw')
  // The deleted slide's part is gone. The copy got slide3.xml and not the free name, so finding
  // slide2.xml would mean that the deleted text is still there.
  expect(office.text('ppt/slides/slide2.xml')).toBeUndefined()
  expect(relatedPart(relationshipsOf(office, 'ppt/slides/slide3.xml'), 'slideLayout')).toBe(
    'ppt/slideLayouts/a.xml',
  )
})

test('a copy beside a shape that was changed is as it was copied', async () => {
  const deck = await opened(box(2, 'bir'))
  const [slide] = deck.slides
  // Copied before the text is changed. Both elements then have the origin of one shape, and each
  // must be compared with it by itself.
  slide?.els.push(...cloneEls(slide.els, 10))
  write(slide, 0, 'oʻzi')
  const [xml] = (await written(deck)).slides
  // The shadow comes before the text in each shape, so this order shows two whole shapes, the
  // changed one below its copy.
  expect(xml?.match(/oʻzi|bir|outerShdw/g)).toEqual(['outerShdw', 'oʻzi', 'outerShdw', 'bir'])
})

test('what the user puts under all slides goes into the master of the file, and is the user’s again', async () => {
  let deck = await opened(box(2, 'bir'))
  deck.master = { els: [{ id: 'a', type: 'shape', x: 7, y: 7, w: 7, h: 7, fill: '#123456', paras: [] }] }
  // The second turn starts from the file of the first. Were the shape not known as the user's by
  // then, it would be added to the master once more.
  for (let turn = 0; turn < 2; turn++) {
    const { bytes, losses } = await writePptx(deck)
    expect(losses).toEqual([])
    expect((await openPackage(bytes)).text('ppt/slideMasters/a.xml')?.match(/123456/g)).toHaveLength(1)
    deck = (await readPresentation(bytes)).deck
    // The slide has one element, its own box: the shape from the master comes back as the user's
    // and isn't drawn behind the slide as well.
    expect(deck).toMatchObject({ master: { els: [{ fill: '#123456' }] }, slides: [{ els: [{}] }] })
  }
})

test('what the user puts under all slides lies over what a layout draws there', async () => {
  const bar = box(5, 'chiziq')
  const { deck } = await readPresentation(await pptxFile({ slides: [box(2, 'bir')], layout: bar }))
  // Large enough to cover the bar of the layout, so it matters which of them lies on top.
  deck.master = { els: [{ id: 'a', type: 'shape', x: 0, y: 0, w: 700, h: 700, fill: '#123456', paras: [] }] }
  const { bytes } = await writePptx(deck)
  const office = await openPackage(bytes)
  // Shapes of a layout are drawn over those of its master. To lie above the bar, the user's shape
  // must be in the layout, after it.
  expect(office.text('ppt/slideLayouts/a.xml')).toMatch(/chiziq.*123456/)
  expect((await readPresentation(bytes)).deck.master?.els).toHaveLength(1)
})

test('another theme takes the place of the file’s layouts and says so; shadows stay, also through the next file, and so do letters drawn as capitals', async () => {
  const deck = await opened(box(2, 'bir') + box(3, item('Uch', 'cap="all"')))
  // The theme is part of the print of the looks, so the layouts and the master of the file are no
  // longer used, and that is the one loss.
  deck.theme = 'tun'
  const { bytes, losses } = await writePptx(deck)
  expect(losses).toHaveLength(1)
  // The capitals are a property of the run; the text itself must stay Uch and not be turned into
  // UCH.
  expect((await openPackage(bytes)).text('ppt/slides/slide1.xml')).toMatch(/cap="all".*<a:t>Uch</)
  const again = (await readPresentation(bytes)).deck
  expect(again.theme).toBe('tun')
  // The written file now is a source itself. Its layouts fit the theme, so a change of text names
  // no loss, and the shadow must have got into that file to be found here.
  write(again.slides[0], 0, 'ikki')
  const next = await written(again)
  expect(next.losses).toEqual([])
  expect(next.slides[0]).toMatch(/outerShdw.*ikki/)
})

test('on another theme comments, notes, sounds, ways of animations and handwriting are as they were', async () => {
  // The path leads the shape with the number 7, so that number has to be the same on both sides
  // after the slide is built on another layout.
  const path =
    '<p:par><p:cTn id="3" fill="hold"><p:stCondLst><p:cond delay="indefinite"/></p:stCondLst><p:childTnLst><p:par><p:cTn id="4" presetID="0" presetClass="path" nodeType="clickEffect"><p:childTnLst><p:animMotion path="M 0 0 L 1 1"><p:cBhvr><p:cTn id="5" dur="500"/><p:tgtEl><p:spTgt spid="7"/></p:tgtEl></p:cBhvr></p:animMotion></p:childTnLst></p:cTn></p:par></p:childTnLst></p:cTn></p:par>'
  const behind = `<p:transition spd="slow"><p:wheel spokes="4"/><p:sndAc><p:stSnd><p:snd r:embed="rId1" name="a"/></p:stSnd></p:sndAc></p:transition><p:timing><p:tnLst><p:par><p:cTn id="1" nodeType="tmRoot"><p:childTnLst><p:seq><p:cTn id="2" nodeType="mainSeq"><p:childTnLst>${path}</p:childTnLst></p:cTn></p:seq></p:childTnLst></p:cTn></p:par></p:tnLst></p:timing>`
  const parts = { 'ppt/comments/a.xml': ['comments', '<p:cmLst/>'] } as const
  const { deck } = await readPresentation(
    await pptxFile({ slides: [box(2, 'bir') + box(7, 'ikki', 400) + ink], behind, parts }),
  )
  deck.theme = 'tun'
  const { office, slides, losses } = await written(deck)
  // One loss, for the layouts. Had the comments, the sound or the path been dropped, there would
  // be nothing else to say so but the checks below.
  expect(losses).toHaveLength(1)
  // One pattern for the whole order in a slide: shapes, handwriting, transition, timing. It also
  // ties the path to the shape that still has its number.
  expect(slides[0]).toMatch(
    /id="7".*contentPart.*<p:wheel spokes="4"\/><p:sndAc>.*path="M 0 0 L 1 1".*spid="7"/,
  )
  expect(relatedPart(relationshipsOf(office, 'ppt/slides/slide1.xml'), 'comments')).toBe('ppt/comments/a.xml')
  // The layouts are the suite's own now: a third theme takes nothing away.
  const again = (await readPresentation((await writePptx(deck)).bytes)).deck
  again.theme = 'toza'
  expect((await written(again)).losses).toEqual([])
})

test('a chart with other numbers keeps its looks, and gets a workbook with these numbers', async () => {
  // Makes the categories or the values of a series with their cached points. Both refer to a
  // single cell, A1, so the references have to be written anew.
  const list = (name: string, kind: string, values: readonly (string | number)[]) =>
    `<c:${name}><c:${kind}Ref><c:f>A1</c:f><c:${kind}Cache><c:ptCount val="${values.length}"/>${values
      .map((value, at) => `<c:pt idx="${at}"><c:v>${value}</c:v></c:pt>`)
      .join('')}</c:${kind}Cache></c:${kind}Ref></c:${name}>`
  // The gap width is a look that the changes below don't touch. In this test the name part stands
  // for the XML of the chart and hides the imported function.
  const part = `<c:chartSpace xmlns:c="http://schemas.openxmlformats.org/drawingml/2006/chart" xmlns:r="http://schemas.openxmlformats.org/officeDocument/2006/relationships"><c:chart><c:plotArea><c:barChart><c:barDir val="col"/><c:ser>${list('cat', 'str', ['yanvar', 'fevral'])}${list('val', 'num', [1, 2])}</c:ser><c:gapWidth val="37"/></c:barChart></c:plotArea></c:chart><c:externalData r:id="rId1"/></c:chartSpace>`
  const shown = `<p:graphicFrame><p:nvGraphicFramePr><p:cNvPr id="4" name="a"/></p:nvGraphicFramePr><p:xfrm><a:off x="0" y="0"/><a:ext cx="9525" cy="9525"/></p:xfrm><a:graphic><a:graphicData uri="http://schemas.openxmlformats.org/drawingml/2006/chart"><c:chart xmlns:c="http://schemas.openxmlformats.org/drawingml/2006/chart" r:id="rId2"/></a:graphicData></a:graphic></p:graphicFrame>`
  const file = await pptxFile({ slides: [shown], parts: { 'ppt/charts/c.xml': ['chart', part] } })
  const { deck } = await readPresentation(file)
  const el = deck.slides[0]?.els[0]
  if (el?.type !== 'chart') throw new Error('There is no chart')
  // Changes a category, the title and the second value, from 2 to 5, and then the legend and the
  // labels: data and looks differ in the prints, and both have to be put into the same chart.
  el.chart.cats[0] = 'mart'
  el.chart.title = 'Savdo'
  el.chart.series[0]?.vals?.splice(1, 1, 5)
  Object.assign(el.chart, { legend: 't', labels: true })
  const { office, losses } = await written(deck)
  expect(losses).toEqual([])
  const chart = office.text('ppt/charts/c.xml') ?? ''
  expect(chart).toMatch(
    /<c:title.*Savdo.*mart.*fevral.*<c:v>5<.*showVal val="1".*gapWidth val="37".*legendPos val="t"/,
  )
  const [, cells] = /<c:val>.*<c:f>(.*?)<\/c:f>/.exec(chart) ?? []
  // Two values below a heading fill the rows 2 and 3 of column B, as the new workbook has them.
  expect([chart.includes('externalData'), cells]).toEqual([true, 'Sheet1!$B$2:$B$3'])
  const workbook = await openPackage(office.bytes('ppt/embeddings/workbook1.xlsx') ?? new Uint8Array())
  // The cells must agree with the points in the chart, or the old numbers would be back as soon as
  // someone edits the data.
  expect(workbook.text('xl/worksheets/sheet1.xml')).toMatch(/r="A2".*mart.*r="B2"><v>1<.*r="B3"><v>5</)
})

test('what another program added to a deck of the suite stays, and so does the deck’s own theme, however often it is saved', async () => {
  const own = newDeck()
  own.slides = [makeSlide(own, 'content', ['Mavzu'])]
  // A table serves as the logo, so the master holds something other than a plain shape.
  own.master = { els: [{ id: 'logo', type: 'table', x: 7, y: 7, w: 7, h: 7, rows: [['12-maktab']] }] }
  const parts = await readZip((await writePptx(own)).bytes)
  // Changes the first match in a part of the written file, as another program might have left it.
  const change = (part: string, from: string, to: string) => {
    const text = new TextDecoder().decode(parts.get(part))
    parts.set(part, new TextEncoder().encode(text.replace(from, to)))
  }
  // The file no longer names the suite as the program that saved it, so the deck's theme has to be
  // known by something else.
  change('docProps/app.xml', 'Kelvara', 'Boshqa')
  change('docProps/app.xml', '</Properties>', '<Company>12-maktab</Company></Properties>')
  // The first match is the first shape, the title, which is the one that is written on below.
  change('ppt/slides/slide1.xml', '</p:spPr>', `${shadow}</p:spPr>`)
  let file = await writeZip(parts)
  // Twice, as the second round reads what the first wrote: whatever survives one saving but not
  // the next would show here.
  for (const title of ['bir', 'ikki']) {
    const { deck } = await readPresentation(file)
    // The deck comes back as the suite's own, with theme, layout, role and master, and not as a
    // foreign file that happens to look like it.
    expect(deck).toMatchObject({
      theme: 'toza',
      master: { els: [{ rows: [['12-maktab']] }] },
      slides: [{ layout: 'content', els: [{}, { role: 'body' }] }],
    })
    write(deck.slides[0], 0, title)
    file = (await writePptx(deck)).bytes
  }
  const office = await openPackage(file)
  expect(office.text('ppt/slides/slide1.xml')).toMatch(/outerShdw.*ikki/)
  expect(office.text('docProps/app.xml')).toContain('<Company>12-maktab</Company>')
})

test('a template without slides, and without a list for them, gets those that were made', async () => {
  const parts = new Map<string, Uint8Array | string>(await readZip(await pptxFile({ slides: [] })))
  const main = 'ppt/presentation.xml'
  const xml = new TextDecoder().decode(parts.get(main) as Uint8Array)
  // Takes the list away whether it is empty or written with both tags, so the writer can't rely on
  // finding one.
  parts.set(main, xml.replace(/<p:sldIdLst>.*<\/p:sldIdLst>|<p:sldIdLst\/>/, ''))
  const { deck } = await readPresentation(await writeZip(parts))
  // A slide made from scratch has no part in the file and no neighbour there, so its layout and
  // its entry in the list have to be found without one.
  deck.slides.push(makeSlide(deck, 'title'))
  const { bytes } = await writePptx(deck)
  expect((await readPresentation(bytes)).deck.slides).toHaveLength(2)
  // The schema wants the list of slides before their size. Added at the end of the presentation it
  // would be in the wrong place.
  expect((await openPackage(bytes)).text(main)).toMatch(/<p:sldIdLst>.*<p:sldSz/)
})
