// What a Word file holds that the document doesn't: it is gone once the document is written over the file, so
// the user is told before.
import { readChart } from '../../charts/files/read-chart'
import { readTheme } from '../../office/colors/theme'
import {
  mainPart,
  type OfficePackage,
  type Relationships,
  relatedPart,
  relationshipsOf,
} from '../../office/package/package'
import { shownPicture } from '../../office/pictures/shown-pictures'
import { attr, deep, find, kid, kids, num } from '../../office/xml'
import { pageDims } from '../../richtext/model/page-settings'
import { type Breath, createBreath } from '../../shell/base/breath'
import { _t } from '../../shell/texts/translate'
import { paperOf } from '../paper'
import { signOfDrawing } from './kept-drawings'
import { readNumberings } from './read/parts/numbering'
import { value } from './read/parts/properties'
import { findPageEnds, sectionsOf, shownSections } from './read/parts/sections'
import { readStyles } from './read/parts/styles'
import { isWebText } from './read/text/blocks'

interface Content {
  readonly office: OfficePackage
  readonly relationships: Relationships
  readonly main: Element
  /** Elements by their name without prefix: those of drawings and equations have many. */
  all(name: string): Element[]
}

/** Shapes that hold neither a picture nor text. */
const isBareShape = (shape: Element): boolean =>
  ['blip', 'txbxContent', 'imagedata'].every(name => shape.getElementsByTagNameNS('*', name).length === 0)

const LOSSES: readonly [name: string, isIn: (content: Content) => boolean][] = [
  ['diagrammalar', hasOtherCharts],
  ['sxemalar', hasLostDiagrams],
  ['chizilgan shakllar', ({ all }) => [...all('wsp'), ...all('shape')].some(isBareShape)],
  ['matn oynalarining joyi', ({ all }) => all('txbxContent').length > 0],
  ['roʻyxat belgilarining koʻrinishi', hasOtherSigns],
  ['matn ustunlari', ({ main }) => deep(main, 'w:cols').some(columns => (num(columns, 'w:num') ?? 1) > 1)],
  ['qogʻoz oʻlchami', hasOddPaper],
  ['boshqa boʻlimlarning kolontitullari va hoshiyalari', hasOtherSections],
  ['matn orqasida yoki ustida turgan rasmlarning joyi', hasLoosePictures],
  [
    'tik yozilgan matn',
    ({ main }) => deep(main, 'w:textDirection').some(text => !/^lr/.test(attr(text, 'w:val') ?? 'lr')),
  ],
  ['boshqa formatdagi qoʻshimcha matnlar', hasForeignTexts],
  [
    'koʻrinishga kiritilgan tuzatishlar',
    ({ all }) =>
      [
        'rPrChange',
        'pPrChange',
        'tblPrChange',
        'trPrChange',
        'tcPrChange',
        'sectPrChange',
        'numberingChange',
      ].some(name => all(name).length > 0),
  ],
  [
    'ustun va kataklarga kiritilgan tuzatishlar',
    ({ all }) => ['cellIns', 'cellDel', 'cellMerge'].some(name => all(name).length > 0),
  ],
  ['sahifa foni', ({ main }) => kid(main, 'w:background') !== undefined],
  ['tahrirlashdan himoya', isProtected],
  ['EMF va WMF rasmlari', hasHiddenPictures],
]

/** Names what would be lost, in the interface language; nothing for a file that can't be read. */
export async function lossesOf(office: OfficePackage, breath: Breath = createBreath()): Promise<string[]> {
  const part = mainPart(office) ?? 'word/document.xml'
  const main = office.xml(part)
  if (!main) return []
  const all = (name: string) => [...main.getElementsByTagNameNS('*', name)]
  const content = { office, relationships: relationshipsOf(office, part), main, all }
  const lost: string[] = []
  for (const [name, isIn] of LOSSES) {
    if (isIn(content)) lost.push(_t(name))
    await breath()
  }
  return lost
}

/**
 * Pictures over or behind the text whose place counts from the page: only the first paragraph is sure to begin one. Old
 * drawings say nothing of the text where it doesn't flow around them.
 */
function hasLoosePictures({ main, all }: Content): boolean {
  const first = kid(kid(main, 'w:body'), 'w:p')
  const isLoose = (drawing: Element, from: string | undefined) =>
    !/^(paragraph|line|text)$/.test(from ?? 'text') && !first?.contains(drawing)
  return (
    all('wrapNone').some(
      ({ parentElement: anchor }) =>
        anchor !== null &&
        find(anchor, 'a:blip') !== undefined &&
        isLoose(anchor, attr(kid(anchor, 'wp:positionV'), 'relativeFrom')),
    ) ||
    all('imagedata').some(({ parentElement: shape }) => {
      const style = attr(shape, 'style') ?? ''
      const isFree =
        /position:\s*absolute/.test(style) && !kids(shape).some(({ localName }) => localName === 'wrap')
      return (
        isFree &&
        shape !== null &&
        isLoose(shape, /mso-position-vertical-relative:\s*([\w-]+)/.exec(style)?.[1])
      )
    })
  )
}

function hasForeignTexts({ relationships, all }: Content): boolean {
  return all('altChunk').some(chunk => !isWebText(relationships.get(attr(chunk, 'r:id') ?? '')?.target ?? ''))
}

/** Diagrams go back by the part that holds their texts. */
function hasLostDiagrams({ office, relationships, all }: Content): boolean {
  return all('graphicData').some(
    data => /diagram/.test(attr(data, 'uri') ?? '') && !signOfDrawing(office, relationships, data),
  )
}

/** Charts of a kind that can't be drawn. */
function hasOtherCharts({ office, relationships, all }: Content): boolean {
  return all('graphicData').some(data => {
    if (!/chart/.test(attr(data, 'uri') ?? '')) return false
    const part = relationships.get(attr(find(data, 'c:chart'), 'r:id') ?? '')
    return !readChart(part && office.xml(part.target))
  })
}

/** Signs of symbol fonts, apart from the usual bullets: such lists get a bullet. */
const SYMBOLS = /^(?![\uf0b7\uf0a7])[\uf000-\uf0ff]$/

function hasOtherSigns({ office, relationships, main }: Content): boolean {
  const related = (type: string) => office.xml(relatedPart(relationships, type) ?? `word/${type}.xml`)
  const lists = readNumberings(related('numbering'), readStyles(related('styles'), readTheme(undefined)))
  return deep(main, 'w:numPr').some(place => {
    const level = lists
      .get(value(place, 'w:numId') ?? '')
      ?.levels.get(num(kid(place, 'w:ilvl'), 'w:val') ?? 0)
    return level?.fmt === 'bullet' && SYMBOLS.test(level.text ?? '')
  })
}

function isProtected({ office, relationships }: Content): boolean {
  const settings = office.xml(relatedPart(relationships, 'settings') ?? 'word/settings.xml')
  return /^(1|true|on)$/.test(attr(find(settings, 'w:documentProtection'), 'w:enforcement') ?? '')
}

/** How far the paper may be off the size that it gets, in twips. */
const NEAR = 300

function hasOddPaper({ main }: Content): boolean {
  const paper = kid(shownSections(main).at(-1), 'w:pgSz')
  const [width = 0, height = 0] = [num(paper, 'w:w'), num(paper, 'w:h')]
  const [pageWidth, pageHeight] = pageDims(paperOf(width, height, width > height))
  return (
    paper !== undefined &&
    (Math.abs(pageWidth * 15 - width) > NEAR || Math.abs(pageHeight * 15 - height) > NEAR)
  )
}

/** Sections go back as they were by the page breaks behind them; one that ends within a page has none. */
function hasOtherSections({ main }: Content): boolean {
  const sections = sectionsOf(main)
  const ends = findPageEnds(sections)
  const margins = (section: Element | undefined) =>
    ['top', 'right', 'bottom', 'left'].map(side => attr(kid(section, 'w:pgMar'), `w:${side}`)).join(' ')
  return sections
    .slice(0, -1)
    .some((section, index) => !ends.has(section) && margins(section) !== margins(sections[index + 1]))
}

/** Some drawings of Windows can't be shown. */
function hasHiddenPictures({ office, relationships }: Content): boolean {
  return [...relationships.values()].some(({ type, target, external }) => {
    const bytes = type === 'image' && !external ? office.bytes(target) : undefined
    return bytes !== undefined && shownPicture(bytes) === undefined
  })
}
