// The texts of cells as they stand in XML: in a cell itself, or in the list that most cells of a workbook share.
import { unescaped } from '../../../office/tags'
import { xmlText } from '../../../office/xml-text'

export interface XmlText {
  text: string
  /** The XML of a text whose parts look different, or that is told how to read. */
  parts?: string
}

/** Most texts, without attributes or anything beside them. */
const PLAIN = /^\s*<t(?:\s[^>]*)?>([^<]*)<\/t>\s*$/
// The end of an element isn't looked for behind the next one of its kind: in a damaged file each may have none.
const RUN_TEXT = /<(?:\w+:)?t(?:\s[^>]*?)?(?:\/>|>([^<]*)<\/(?:\w+:)?t\s*>)/g
const PHONETIC = /<(?:\w+:)?rPh[\s>][^<]*(?:<(?!(?:\w+:)?rPh[\s>])[^<]*)*?<\/(?:\w+:)?rPh\s*>/g
const RUN = /<(?:\w+:)?r[\s>]/
const ITEM =
  /<(?:\w+:)?si(?=[\s/>])[^>]*?(?:\/>|>([^<]*(?:<(?!(?:\w+:)?si[\s/>])[^<]*)*?)<\/(?:\w+:)?si\s*>)/g

/** "_x000D_" stands for a sign that XML can't hold. */
export function signsOf(xml: string): string {
  const text = unescaped(xml)
  const whole = text.includes('_x')
    ? text.replace(/_x([\da-f]{4})_/gi, (_, code: string) => String.fromCharCode(Number.parseInt(code, 16)))
    : text
  return whole.includes('\r') ? whole.replaceAll('\r\n', '\n') : whole
}

/** What stands between the tags of a text. */
export function readText(xml: string): XmlText {
  const plain = PLAIN.exec(xml)
  if (plain) return { text: signsOf(plain[1] ?? '') }
  const silent = xml.replace(PHONETIC, '')
  const text = [...silent.matchAll(RUN_TEXT)].map(([, part = '']) => signsOf(part)).join('')
  // Whoever reads the parts on their own knows no prefixes.
  return RUN.test(xml) || silent !== xml ? { text, parts: xml.replace(/(<\/?)\w+:/g, '$1') } : { text }
}

/** Some programs write texts as they are, with a mark around them. */
export const withoutCdata = (xml: string): string =>
  xml.includes('<![CDATA[')
    ? xml.replace(/<!\[CDATA\[([\s\S]*?)\]\]>/g, (_, text: string) => xmlText(text))
    : xml

/** The shared texts, in the order of the numbers by which cells name them. */
export function sharedTexts(xml: string): XmlText[] {
  const plain = withoutCdata(xml)
  const texts: XmlText[] = []
  for (let at = 0; ; ) {
    // Nearly all of them are one text and nothing else.
    const open = plain.startsWith('<si><t', at) ? plain.indexOf('>', at) + 1 : 0
    const begin = open && plain.indexOf('>', open) + 1
    const end = begin && plain.indexOf('<', begin)
    if (end && /[ >]/.test(plain.charAt(at + 6)) && plain.startsWith('</t></si>', end)) {
      texts.push({ text: signsOf(plain.slice(begin, end)) })
      at = end + 9
      continue
    }
    ITEM.lastIndex = at
    const item = ITEM.exec(plain)
    if (!item) return texts
    texts.push(readText(item[1] ?? ''))
    at = ITEM.lastIndex
  }
}
