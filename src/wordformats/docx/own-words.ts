// Files say more of paragraphs, letters and tables than the page can show: a double line, a row that stays whole, what
// only other programs know. The element on the page names such a set of properties by a checksum, which goes wherever the
// element goes. When the document is written, the set is found again in its file, and all of it goes back that the page
// doesn't contradict. In a document of another file the name means nothing.

import { modelOf } from '../../office/built-tree'
import { TWIPS_PER_PX } from '../../office/units'
import { attr, kids } from '../../office/xml'
import { crc32 } from '../../shell/zip/crc32'

/** Whether the page says by itself all that a property says. */
type Rule = (property: Element) => boolean

const always: Rule = () => true
/** It has no attributes but these. Every property of a file passes here, so none is looked at that needn't be. */
const only =
  (...names: readonly string[]): Rule =>
  property => {
    let { length } = property.attributes
    for (const name of names) if (length > 0 && property.hasAttribute(name)) length--
    return length === 0
  }
/** Such properties have one attribute at the most, which is their value. */
const value: Rule = ({ attributes }) => attributes.length < 2
const valued =
  (form: RegExp): Rule =>
  property =>
    value(property) && form.test(attr(property, 'w:val') ?? '')

const isNamed = only('w:ascii', 'w:hAnsi', 'w:cs', 'w:eastAsia', 'w:hint')

/** One font for all letters that people here write, by its own name. */
function oneFont(fonts: Element): boolean {
  if (!isNamed(fonts)) return false
  const font = attr(fonts, 'w:ascii') ?? attr(fonts, 'w:hAnsi')
  return (
    font !== undefined &&
    ['w:hAnsi', 'w:eastAsia', 'w:cs'].every(name => (attr(fonts, name) ?? font) === font)
  )
}

const plainGround: Rule = ground =>
  only('w:val', 'w:color', 'w:fill')(ground) && /^(clear|nil)$/.test(attr(ground, 'w:val') ?? 'clear')

const LETTERS = new Map<string, Rule>([
  ['w:rFonts', oneFont],
  ...['b', 'bCs', 'i', 'iCs', 'caps', 'smallCaps', 'strike', 'sz', 'szCs', 'spacing', 'vertAlign'].map(
    (name): [string, Rule] => [`w:${name}`, value],
  ),
  ['w:color', value],
  ['w:u', valued(/^(single|none)$/)],
  // read/text/own-letters.ts asks for those that only a file has.
  ['w:rStyle', always],
  ['w:shd', plainGround],
  // They tell programs something that nobody asks for twice.
  ...['lang', 'webHidden', 'rsid'].map((name): [string, Rule] => [`w:${name}`, always]),
])

/** The mark at the end of a paragraph is only seen by its height. */
const MARK = new Map([...LETTERS].filter(([name]) => /^w:(rFonts|szC?s?|lang|webHidden|rsid)$/.test(name)))

const PARAGRAPH = new Map<string, Rule>([
  ...['keepNext', 'keepLines'].map((name): [string, Rule] => [`w:${name}`, value]),
  [
    'w:spacing',
    spacing =>
      only('w:before', 'w:after', 'w:line', 'w:lineRule')(spacing) &&
      (attr(spacing, 'w:lineRule') ?? 'auto') === 'auto',
  ],
  ['w:ind', only('w:left', 'w:start', 'w:right', 'w:end', 'w:firstLine', 'w:hanging')],
  ['w:jc', valued(/^(left|start|center|right|end|both)$/)],
  ['w:shd', plainGround],
  ['w:rPr', mark => isSaidByPage(mark, MARK)],
])

const side: Rule = line =>
  only('w:val', 'w:sz', 'w:space', 'w:color')(line) &&
  /^(single|nil|none)$/.test(attr(line, 'w:val') ?? 'nil')

const CELL = new Map<string, Rule>([
  ['w:shd', plainGround],
  ['w:vAlign', valued(/^(top|center|bottom)$/)],
  ['w:tcBorders', lines => kids(lines).every(line => !/2|inside/.test(line.localName) && side(line))],
  ['w:tcMar', always],
  ['w:textDirection', valued(/^lrTb$/)],
  ['w:cnfStyle', always],
])

const ROW = new Map<string, Rule>([
  // The page has heights in whole px.
  ['w:trHeight', height => value(height) && Number(attr(height, 'w:val')) % TWIPS_PER_PX === 0],
  ...['cnfStyle', 'divId'].map((name): [string, Rule] => [`w:${name}`, always]),
])

/** Sets of properties by the elements that hold them; tables and rows say what they are in several. */
const RULES = {
  'w:rPr': LETTERS,
  'w:pPr': PARAGRAPH,
  'w:tcPr': CELL,
  'w:tr': new Map<string, Rule>([['w:trPr', row => isSaidByPage(row, ROW)]]),
  // Their style and the widths of their columns are more than the page knows, and so is most of a drawing.
  'w:tbl': new Map<string, Rule>(),
  'w:drawing': new Map<string, Rule>(),
  'w:pict': new Map<string, Rule>(),
  'w:object': new Map<string, Rule>(),
  'mc:AlternateContent': new Map<string, Rule>(),
} satisfies Readonly<Record<string, ReadonlyMap<string, Rule>>>

export type SetName = keyof typeof RULES

export const SETS = Object.keys(RULES) as SetName[]

/** They may hold text, with sets of its own. */
export const DRAWINGS: ReadonlySet<string> = new Set<SetName>([
  'w:drawing',
  'w:pict',
  'w:object',
  'mc:AlternateContent',
])

const isSet = (name: string): name is SetName => Object.hasOwn(RULES, name)

const PARTS: Readonly<Record<string, readonly string[]>> = {
  'w:tbl': ['w:tblPr', 'w:tblGrid'],
  'w:tr': ['w:tblPrEx', 'w:trPr'],
}

/** The sets that a table or a row has before its content; none for what is a set itself. */
export const partsOf = (name: string): readonly string[] | undefined => PARTS[name]

/** What goes back to a file on ways of its own: styles, page breaks, sections, places of cells, tracked changes. */
const APART = new Set(
  [
    'pStyle',
    'pageBreakBefore',
    'sectPr',
    'tcW',
    'gridSpan',
    'vMerge',
    'hMerge',
    'gridBefore',
    'gridAfter',
    'wBefore',
    'wAfter',
    'tblHeader',
    'ins',
    'del',
    'moveFrom',
    'moveTo',
    'cellIns',
    'cellDel',
    'cellMerge',
  ].map(name => `w:${name}`),
)

export const isApart = (name: string): boolean => APART.has(name)

/** Whether a child of a set belongs to it: not what goes back on ways of its own, nor the content of tables and rows. */
function isWord(set: string, { nodeName }: Element): boolean {
  const parts = PARTS[set]
  return parts ? parts.includes(nodeName) : !APART.has(nodeName) || set === 'w:numPr'
}

/** What a set looked like before somebody changed it: others may accept or refuse that. */
export const isFormerLook = ({ nodeName, parentNode }: Element): boolean =>
  /^w:\w+Change$/.test(nodeName) || (nodeName === 'w:ins' && parentNode?.nodeName === 'w:numPr')

/** The properties of a set, but for those that go back on ways of their own. */
export const wordsIn = (set: Element): Element[] => kids(set).filter(child => isWord(set.nodeName, child))

function isSaidByPage(set: Element, rules: ReadonlyMap<string, Rule>): boolean {
  for (let property = set.firstElementChild; property; property = property.nextElementSibling)
    if (isWord(set.nodeName, property) && !rules.get(property.nodeName)?.(property)) return false
  return true
}

const signs = new WeakMap<Element, string | undefined>()

/** The name of a set of properties; none where the page says all of it. */
export function signOfWords(set: Element | undefined): string | undefined {
  if (!set || !isSet(set.nodeName)) return undefined
  const model = modelOf(set)
  if (model && signs.has(model)) return signs.get(model)
  const sign = isSaidByPage(set, RULES[set.nodeName]) ? undefined : nameOfWords(set)
  if (model) signs.set(model, sign)
  return sign
}

const encoder = new TextEncoder()

/**
 * The name of a set, and behind it that of its former looks (`richtext/model/former-looks.ts`). Drawings aren't accepted or
 * refused.
 */
export function nameOfWords(set: Element): string {
  const formerLooks: Element[] = []
  const words = wordsIn(set).map(word => textOf(word, formerLooks))
  const name = nameOf(`${set.nodeName}${words.join('')}`)
  return formerLooks.length > 0 && !DRAWINGS.has(set.nodeName)
    ? `${name}-${nameOf(formerLooks.map(look => textOf(look)).join(''))}`
    : name
}

const nameOf = (text: string): string => crc32(encoder.encode(text)).toString(16)

/** All that an element says, or only its words, where `formerLooks` are gathered apart. Each of these has a number of its own. */
function textOf(element: Element, formerLooks?: Element[]): string {
  const { nodeName, attributes } = element
  if (formerLooks && isFormerLook(element)) {
    formerLooks.push(element)
    return ''
  }
  const said = Array.from(attributes, ({ name, value }) =>
    name.startsWith('xmlns') || (!formerLooks && name === 'w:id') ? '' : ` ${name}=${value}`,
  )
  const inner = formerLooks ? wordsIn(element) : kids(element)
  return `<${nodeName}${said.join('')}>${inner.map(one => textOf(one, formerLooks)).join('')}`
}
