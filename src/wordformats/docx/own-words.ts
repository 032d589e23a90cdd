// Files say more of paragraphs, letters and tables than the page can show: a double line, a row that stays whole, what
// only other programs know. The element on the page names such a set of properties by a checksum, which goes wherever the
// element goes. When the document is written, the set is found again in its file, and all of it goes back that the page
// doesn't contradict. In a document of another file the name means nothing.
import { attr, kids } from '../../office/xml'
import { crc32 } from '../../shell/zip/crc32'

/** Whether the page says by itself all that a property says. */
type Rule = (property: Element) => boolean

const always: Rule = () => true
const only =
  (...names: readonly string[]): Rule =>
  ({ attributes }) => {
    for (let at = 0; at < attributes.length; at++)
      if (!names.includes(attributes[at]?.nodeName ?? '')) return false
    return true
  }
const value = only('w:val')
const valued =
  (form: RegExp): Rule =>
  property =>
    value(property) && form.test(attr(property, 'w:val') ?? '')

/** One font for all letters that people here write. */
const oneFont: Rule = fonts => {
  const [ascii, other, eastern] = ['w:ascii', 'w:hAnsi', 'w:eastAsia'].map(name => attr(fonts, name))
  return (
    (ascii ?? other) === (other ?? ascii) &&
    (eastern ?? ascii) === ascii &&
    !['w:asciiTheme', 'w:hAnsiTheme'].some(name => fonts.hasAttribute(name))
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
  // `ownStyle` in read/text/letters.ts knows which ones.
  ['w:rStyle', always],
  ['w:shd', plainGround],
  // They tell checkers and other scripts something, and nobody sees it.
  ...['lang', 'noProof', 'webHidden', 'kern', 'rsid'].map((name): [string, Rule] => [`w:${name}`, always]),
])

const PARAGRAPH = new Map<string, Rule>([
  ...['keepNext', 'keepLines'].map((name): [string, Rule] => [`w:${name}`, value]),
  [
    'w:spacing',
    spacing =>
      only('w:before', 'w:after', 'w:line', 'w:lineRule')(spacing) &&
      (attr(spacing, 'w:lineRule') ?? 'auto') === 'auto',
  ],
  [
    'w:ind',
    indents =>
      only('w:left', 'w:start', 'w:right', 'w:end', 'w:firstLine', 'w:hanging')(indents) &&
      !/^-/.test(attr(indents, 'w:right') ?? attr(indents, 'w:end') ?? ''),
  ],
  ['w:jc', valued(/^(left|start|center|right|end|both)$/)],
  ['w:shd', plainGround],
  // That neighbours have space between them shows by itself.
  ['w:contextualSpacing', valued(/^(0|false|off)$/)],
  ['w:rPr', mark => isSaidByPage(mark, LETTERS)],
])

export type SetName = 'w:rPr' | 'w:pPr'

/** Sets of properties by the elements that hold them. */
const RULES = new Map<string, ReadonlyMap<string, Rule>>([
  ['w:rPr', LETTERS],
  ['w:pPr', PARAGRAPH],
] satisfies [SetName, ReadonlyMap<string, Rule>][])

export const SETS: readonly string[] = [...RULES.keys()]

/** What goes back to a file on ways of its own: styles, numbers, page breaks, sections, tracked changes. */
const APART = new Set(
  [
    'pStyle',
    'pageBreakBefore',
    'numPr',
    'sectPr',
    'ins',
    'del',
    'moveFrom',
    'moveTo',
    'rPrChange',
    'pPrChange',
  ].map(name => `w:${name}`),
)

export const isApart = ({ nodeName }: Element): boolean => APART.has(nodeName)

function isSaidByPage(set: Element, rules: ReadonlyMap<string, Rule>): boolean {
  for (let property = set.firstElementChild; property; property = property.nextElementSibling)
    if (!isApart(property) && !rules.get(property.nodeName)?.(property)) return false
  return true
}

/** The name of a set of properties; none where the page says all of it. */
export function signOfWords(set: Element | undefined): string | undefined {
  const rules = set && RULES.get(set.nodeName)
  return !rules || isSaidByPage(set, rules) ? undefined : nameOfWords(set)
}

export const nameOfWords = (set: Element): string => crc32(new TextEncoder().encode(textOf(set))).toString(16)

function textOf(element: Element): string {
  const { nodeName, attributes } = element
  const said = Array.from(attributes, ({ name, value }) =>
    name.startsWith('xmlns') ? '' : ` ${name}=${value}`,
  )
  const inner = kids(element)
    .filter(child => !isApart(child))
    .map(textOf)
  return `<${nodeName}${said.join('')}>${inner.join('')}`
}
