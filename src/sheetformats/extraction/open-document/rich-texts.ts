// Texts of OpenDocument cells of which a part looks different: the 3 of 10³ must not read as 103.
import { attributeOf, tagsIn, unescaped } from '../../../office/tags'
import { fontText } from '../../../workbook/luggage/text-parts'
import type { CellStyle } from '../../../workbook/workbook'
import { partXml } from '../../looks/part-xml'
import { type Get, readLetters } from './styles'

/** What styles of letters say, by their names. */
export type LetterStyles = ReadonlyMap<string, Get>

export function letterStyles(content: string): LetterStyles {
  const found = new Map<string, Get>()
  /** By the names that styles call them. */
  const fonts = new Map<string, string>()
  let name: string | undefined
  for (const { name: tag, kind, attributes } of tagsIn(content, 'font-face|style|text-properties')) {
    const get: Get = attribute => attributeOf(attributes, attribute)
    if (tag === 'font-face') fonts.set(get('name') ?? '', get('font-family') ?? '')
    else if (tag === 'style') name = kind === 'start' && get('family') === 'text' ? get('name') : undefined
    else if (name)
      found.set(name, attribute =>
        attribute === 'font-name' ? fonts.get(get(attribute) ?? '') : get(attribute),
      )
  }
  return found
}

/** Notes and shapes have texts of their own. */
const OTHERS = /<(office:annotation|draw:[\w-]+)(?=[\s>])[^>]*?(?:\/>|>[\s\S]*?<\/\1>)/g

/** The parts of a cell's text; undefined when all of it looks like the cell. */
export function richText(
  cell: string,
  own: CellStyle,
  letters: LetterStyles,
): { text: string; xml: string } | undefined {
  const parts: { text: string; look?: CellStyle }[] = []
  const styles: (CellStyle | undefined)[] = []
  const xml = cell.replace(OTHERS, '')
  let [at, paragraphs, isText] = [0, 0, false]
  const add = (text: string): void => {
    const look = styles.findLast(style => style)
    const last = parts.at(-1)
    if (last?.look === look && last) last.text += text
    else if (text) parts.push({ text, ...(look && { look }) })
  }
  for (const { name, kind, attributes, from, to } of tagsIn(xml)) {
    if (isText) add(unescaped(xml.slice(at, from)).replace(/\s+/g, ' '))
    at = to
    if (name === 'p') {
      isText = kind === 'start'
      if (kind !== 'end' && paragraphs++ > 0) add('\n')
    } else if (name === 's') add(' '.repeat(Math.min(Number(attributeOf(attributes, 'c')) || 1, 9999)))
    else if (name === 'line-break') add('\n')
    else if (name === 'tab') add('\t')
    else if (name === 'span' && kind === 'start') {
      const said = letters.get(attributeOf(attributes, 'style-name') ?? '')
      styles.push(said === undefined ? undefined : lookOf(own, said))
    } else if (name === 'span' && kind === 'end') styles.pop()
  }
  const isOther = parts.some(
    ({ look }) => look && (look.file?.font?.vertAlign || fontText(look) !== fontText(own)),
  )
  return isOther
    ? {
        text: parts.map(({ text }) => text).join(''),
        xml: parts.map(({ text, look }) => partXml(text, look)).join(''),
      }
    : undefined
}

function lookOf(own: CellStyle, get: Get): CellStyle {
  const look = { ...own }
  readLetters(look, get)
  const position = get('text-position') ?? ''
  const raised = /^(?:super|[1-9])/.test(position)
    ? 'superscript'
    : /^(?:sub|-)/.test(position) && 'subscript'
  const { file: _, ...letters } = look
  return raised ? { ...letters, file: { font: { vertAlign: raised } } } : letters
}
