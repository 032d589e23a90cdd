// What a Word file holds that the document doesn't: it is gone once the document is written over the file, so
// the user is told before.
import {
  mainPart,
  type OfficePackage,
  openPackage,
  type Relationships,
  relatedPart,
  relationshipsOf,
} from '../../ooxml/package'
import { shownPicture } from '../../ooxml/shown-pictures'
import { readTheme } from '../../ooxml/theme'
import { attr, deep, kid, num } from '../../ooxml/xml'
import { _t } from '../../shell/texts/translate'
import { readNumberings } from './read/parts/numbering'
import { value } from './read/parts/properties'
import { sectionsOf } from './read/parts/sections'
import { readStyles } from './read/parts/styles'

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
  ['diagrammalar', ({ all }) => all('graphicData').some(data => /chart/.test(attr(data, 'uri') ?? ''))],
  ['sxemalar', ({ all }) => all('graphicData').some(data => /diagram/.test(attr(data, 'uri') ?? ''))],
  ['chizilgan shakllar', ({ all }) => [...all('wsp'), ...all('shape')].some(isBareShape)],
  ['matn oynalarining joyi', ({ all }) => all('txbxContent').length > 0],
  ['roʻyxat belgilarining koʻrinishi', hasOtherSigns],
  ['matn ustunlari', ({ main }) => deep(main, 'w:cols').some(columns => (num(columns, 'w:num') ?? 1) > 1)],
  ['boshqa oʻlchamdagi sahifalar', hasOtherPages],
  [
    'toʻldiriladigan maydonlar',
    ({ all }) => ['ffData', 'dropDownList', 'comboBox'].some(name => all(name).length > 0),
  ],
  ['EMF va WMF rasmlari', hasHiddenPictures],
]

/** Names what would be lost, in the interface language; nothing for a file that can't be read. */
export async function lossesOf(source: Uint8Array): Promise<string[]> {
  const office = await openPackage(source).catch(() => undefined)
  const part = (office && mainPart(office)) ?? 'word/document.xml'
  const main = office?.xml(part)
  if (!office || !main) return []
  const all = (name: string) => [...main.getElementsByTagNameNS('*', name)]
  return LOSSES.filter(([, isIn]) =>
    isIn({ office, relationships: relationshipsOf(office, part), main, all }),
  ).map(([name]) => _t(name))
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

/** The document has one paper for all its pages. */
function hasOtherPages({ main }: Content): boolean {
  const papers = sectionsOf(main).map(section => {
    const paper = kid(section, 'w:pgSz')
    return `${attr(paper, 'w:w')} ${attr(paper, 'w:h')}`
  })
  return new Set(papers).size > 1
}

/** Some drawings of Windows can't be shown. */
function hasHiddenPictures({ office, relationships }: Content): boolean {
  return [...relationships.values()].some(({ type, target, external }) => {
    const bytes = type === 'image' && !external ? office.bytes(target) : undefined
    return bytes !== undefined && shownPicture(bytes) === undefined
  })
}
