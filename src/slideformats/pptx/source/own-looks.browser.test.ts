// One thing about a shape is changed. The rest of it is what its file says, also where a deck has no word for it.
import { expect, test } from 'vitest'
import { hasParagraphs, type SlideElement } from '../../../deck/elements'
import { changeLevel } from '../../../deck/text/levels'
import { openPackage } from '../../../office/package/package'
import { readPresentation } from '../../read-presentation'
import { frame, pptxFile, preset, solid, sp } from '../fixture'
import { writePptx } from '../write/write-pptx'

/**
 * Gives the shapes here one place and size, 300 by 100 px at 10, 20. The parameter called look in
 * paragraph below is something else, the attributes of a run, and hides this constant there.
 */
const look = frame(10, 20, 300, 100)
/**
 * A connector whose number is 3, so a shape beside it needs another one. What goes into more lands
 * inside cNvCxnSpPr, where a connector says what it is glued to, and style follows spPr as the
 * schema wants it. The name is matched by one case to see that the element is still the file's
 * own.
 */
const line = (more = '', style = '') =>
  `<p:cxnSp><p:nvCxnSpPr><p:cNvPr id="3" name="Straight Connector 2"/><p:cNvCxnSpPr>${more}</p:cNvCxnSpPr><p:nvPr/></p:nvCxnSpPr><p:spPr>${look}${preset('line')}</p:spPr>${style}</p:cxnSp>`
/**
 * The line gets its colour from lnRef, and spPr has no a:ln. A wider line must therefore be
 * written as a:ln with a width and nothing in it: a fill there would override the accent of the
 * style.
 */
const styled =
  '<p:style><a:lnRef idx="1"><a:schemeClr val="accent1"/></a:lnRef><a:fillRef idx="0"><a:schemeClr val="accent1"/></a:fillRef><a:effectRef idx="0"><a:schemeClr val="accent1"/></a:effectRef><a:fontRef idx="minor"/></p:style>'
/**
 * One paragraph of one run, with attributes for both, so that a case can tell what came from the
 * paragraph's properties and what from the run's.
 */
const paragraph = (properties: string, look: string, text: string) =>
  `<a:p><a:pPr ${properties}/><a:r><a:rPr ${look}/><a:t>${text}</a:t></a:r></a:p>`
/**
 * The paragraphs are joined without line breaks, because a dot in the expected patterns doesn't
 * match one.
 */
const texts = (...paragraphs: string[]) => sp({ look: look + preset('rect'), text: paragraphs.join('') })

/**
 * Gives the element's own array, not a copy, so a splice on the result changes the deck. For an
 * element without paragraphs it is a new empty array, and what is done to that is lost.
 */
const parasOf = (el: SlideElement) => (hasParagraphs(el) ? (el.paras ?? []) : [])

// A row has the name of the case, the shapes of the slide, the change to the last element, and
// what the slide must say afterwards. Patterns mostly join what was changed with something that
// the deck's fields don't tell. So sw 4 gives w="38100", which is 4 times 9525 EMU, and custDash
// must still follow it. That row leaves dash alone only if the custom dashes were read as 'dash';
// otherwise it would set 'dot'. The film row changes fill and fa, which the prints leave out for
// media.
test.each<[string, string, (el: SlideElement) => unknown, RegExp]>([
  [
    'a locked line',
    line(),
    el => (el.lock = true),
    /<p:cNvCxnSpPr><a:cxnSpLocks noRot="1" noMove="1" noResize="1"\/><\/p:cNvCxnSpPr>/,
  ],
  [
    'a line that lets go of what it was glued to',
    sp({ id: 2, look: look + preset('rect'), text: 'bir' }) + line('<a:stCxn id="2" idx="0"/>'),
    el => Object.assign(el, { from: undefined, x: 50 }),
    /name="Straight Connector 2"\/><p:cNvCxnSpPr\/>/,
  ],
  [
    'a wider line in the colour of its style',
    line('', styled),
    el => Object.assign(el, { sw: 4 }),
    /<a:ln w="38100"\/><\/p:spPr><p:style>/,
  ],
  [
    'a wider line with dashes of its own',
    line().replace(
      '</p:spPr>',
      `<a:ln>${solid('accent1')}<a:custDash><a:ds d="300000" sp="100000"/></a:custDash></a:ln></p:spPr>`,
    ),
    el => Object.assign(el, { sw: 4, dash: el.type === 'shape' && el.dash === 'dash' ? 'dash' : 'dot' }),
    /<a:ln w="38100">.*<a:custDash>/,
  ],
  [
    'a new text in place of several paragraphs',
    texts(paragraph('marR="7"', 'cap="small"', 'bir ikki'), paragraph('rtl="1"', 'spc="300"', 'uchta matn')),
    el => parasOf(el).splice(0, 2, { runs: [{ t: 'yangi matn' }] }),
    /<a:p><a:pPr marR="7"[^>]*><a:r><a:rPr cap="small"\/><a:t>yangi matn/,
  ],
  [
    'a new text in the look of the first of several words',
    texts(
      '<a:p><a:r><a:rPr b="1"/><a:t>bir</a:t></a:r><a:r><a:rPr cap="all"/><a:t> ikki uch</a:t></a:r></a:p>',
    ),
    el => parasOf(el).splice(0, 1, { runs: [{ t: 'yangi matn', b: true }] }),
    /<a:p>(<a:pPr[^>]*>)?<a:r><a:rPr b="1"\/><a:t>yangi matn/,
  ],
  [
    'what is written in an empty paragraph that had a link',
    texts(
      '<a:p><a:endParaRPr spc="300"><a:hlinkClick r:id="rId1"/></a:endParaRPr></a:p>',
      paragraph('', '', 'bir'),
    ),
    el => parasOf(el)[0]?.runs.splice(0, 1, { t: 'yangi' }),
    /<a:rPr spc="300"[^>]*>(?:(?!hlink).)*yangi/,
  ],
  [
    'an empty line in the middle of a large word',
    texts('<a:p><a:r><a:rPr sz="4400" spc="300"/><a:t>birikki</a:t></a:r></a:p>'),
    el => parasOf(el).splice(0, 1, ...['bir', '', 'ikki'].map(t => ({ runs: [{ t, sz: 44 }] }))),
    /<a:endParaRPr [^>]*(?:sz="4400"[^>]*spc|spc="300"[^>]*sz).*ikki/,
  ],
  [
    'a bullet that had the colour of its text and follows it',
    texts(
      `<a:p><a:pPr marR="7"><a:buClr><a:srgbClr val="FF0000"/></a:buClr><a:buChar char="•"/></a:pPr><a:r><a:rPr><a:solidFill><a:srgbClr val="FF0000"/></a:solidFill></a:rPr><a:t>bir</a:t></a:r></a:p>`,
    ),
    el => parasOf(el).map(({ runs }) => runs.map(run => Object.assign(run, { c: '#00ff00' }))),
    /<a:pPr marR="7"[^>]*><a:buChar.*00FF00/,
  ],
  [
    'a date beside which something is written',
    texts('<a:p><a:fld id="{1}" type="datetime1"><a:rPr b="1"/><a:t>03.01.2027</a:t></a:fld></a:p>'),
    el => parasOf(el).splice(0, 1, { runs: [{ t: '03.01.2027 yil', b: true }] }),
    /<a:fld [^>]*type="datetime1"><a:rPr b="1"\/><a:t>03.01.2027<\/a:t><\/a:fld><a:r><a:rPr b="1"\/><a:t> yil</,
  ],
  [
    'a film that got a fill, which nobody can see,',
    `<p:pic><p:nvPicPr><p:cNvPr id="5" name="a"/><p:cNvPicPr/><p:nvPr><a:videoFile r:link="rId1"/><p:extLst><p:ext uri="{DAA4B4D4-6D71-4841-9C94-3DE7FCFB9230}"><p14:media xmlns:p14="http://schemas.microsoft.com/office/powerpoint/2010/main" r:embed="rId1"><p14:trim st="1000"/></p14:media></p:ext></p:extLst></p:nvPr></p:nvPicPr><p:blipFill/><p:spPr>${look}${preset('rect')}</p:spPr></p:pic>`,
    el => expect(Object.assign(el, { fill: '#ff0000', fa: 0.5 }).type).toBe('media'),
    /<p14:trim st="1000"\/>/,
  ],
  [
    'a line break between other words',
    texts(
      '<a:p><a:r><a:t>bir</a:t></a:r><a:br><a:rPr spc="300"/></a:br><a:r><a:rPr cap="small"/><a:t>ikki</a:t></a:r></a:p>',
    ),
    el => parasOf(el).splice(0, 1, { runs: [{ t: 'yangi\nmatn' }] }),
    /<a:t>yangi<\/a:t><\/a:r><a:br><a:rPr spc="300"\/><\/a:br>/,
  ],
  [
    'the number of the slide in a cell that is written on',
    `<p:graphicFrame><p:nvGraphicFramePr><p:cNvPr id="4" name="a"/></p:nvGraphicFramePr>${look.replaceAll('a:xfrm', 'p:xfrm')}<a:graphic><a:graphicData uri="http://schemas.openxmlformats.org/drawingml/2006/table"><a:tbl><a:tblGrid><a:gridCol w="952500"/></a:tblGrid><a:tr h="381000"><a:tc><a:txBody><a:bodyPr/><a:p><a:fld id="{1}" type="slidenum"><a:rPr b="1"/><a:t>‹#›</a:t></a:fld></a:p></a:txBody></a:tc></a:tr></a:tbl></a:graphicData></a:graphic></p:graphicFrame>`,
    el => el.type === 'table' && (el.rows = [['‹#›-slayd']]),
    /<a:fld [^>]*type="slidenum"><a:rPr b="1"\/><a:t>‹#›<\/a:t><\/a:fld>.*-slayd/,
  ],
  [
    'each word in the other script',
    texts(
      '<a:p><a:r><a:rPr spc="300"/><a:t>shirin </a:t></a:r><a:r><a:rPr cap="small"/><a:t>choy</a:t></a:r></a:p>',
    ),
    el => parasOf(el).splice(0, 1, { runs: [{ t: 'ширин чой' }] }),
    /<a:rPr spc="300"[^>]*>(?:(?!<a:r>).)*<a:t>ширин <.*<a:rPr cap="small"[^>]*>(?:(?!<a:r>).)*<a:t>чой</,
  ],
  [
    'a paragraph on the next level',
    texts(
      `<a:p><a:r><a:rPr u="wavy" cap="small" spc="300">${solid('accent2', '<a:lumMod val="50000"/>')}</a:rPr><a:t>bir</a:t></a:r></a:p>`,
    ),
    el => parasOf(el).map(each => changeLevel(each, 1, { size: 18, type: 'text' } as never)),
    /lvl="1".*u="wavy" cap="small" spc="300".*<a:schemeClr val="accent2"><a:lumMod val="50000"\/>/,
  ],
])('%s keeps its other properties', async (_, shapes, change, expected) => {
  const { deck } = await readPresentation(await pptxFile({ slides: [shapes] }))
  // The last element is the one to change. The case with the glued line relies on this: its
  // rectangle comes first, because the connector names it by its number, and the line comes after
  // it.
  const el = deck.slides[0]?.els.at(-1)
  if (el) change(el)
  // The bytes are opened as a package and not read as a deck, since a deck would leave out just
  // those properties that are looked for.
  const office = await openPackage((await writePptx(deck)).bytes)
  // A new file with one slide has it in slide1.xml, and a slide that is changed in place keeps
  // that name. The patterns also fix the order of what they name.
  expect(office.text('ppt/slides/slide1.xml')).toMatch(expected)
})
