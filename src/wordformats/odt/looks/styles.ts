// The styles that users see, as those of a Word file. Paragraphs and letters stay attached to them, and say themselves
// only what they have other than their style.
import {
  MOST_ANCESTORS,
  type NamedStyle,
  type Place,
  type Properties,
  type Styles,
} from '../../../office/open-document/styles'
import { xmlText } from '../../../office/xml-text'
import { letterRules, lettersOver, USUAL_LETTERS } from './letters'
import { NO_LOOK, type ParagraphLook, paragraphBeside, tabStopsIn } from './paragraphs'
import { beside, element, type Rule, saidIn } from './rules'

/** What Word calls the styles that every program has, by their names in small letters. */
const WORD_NAMES = new Map([
  ['standard', 'Normal'],
  ['default paragraph style', 'Normal'],
  ['text body', 'Body Text'],
  ['text body indent', 'Body Text Indent'],
  ['contents heading', 'TOC Heading'],
  ['footnote', 'footnote text'],
  ['endnote', 'endnote text'],
  ['internet link', 'Hyperlink'],
  ['visited internet link', 'FollowedHyperlink'],
  ['strong emphasis', 'Strong'],
])

function wordName(title: string): string {
  const name = title.toLowerCase()
  const level = /^(heading|contents) (\d)$/.exec(name)
  if (level) return `${level[1] === 'contents' ? 'toc' : 'heading'} ${level[2]}`
  return WORD_NAMES.get(name) ?? (/^(header|footer|caption)$/.test(name) ? name : title)
}

export interface TextStyles {
  /** The id of the style that a user sees on a paragraph or on letters; none where it has none. */
  idOf(family: 'paragraph' | 'text', name: string | undefined): string | undefined
  /** The style of a paragraph: that of a heading is one of the headings of its level. */
  styleOf(name: string | undefined, level: number): { id: string | undefined; name: string | undefined }
  paragraph(name: string | undefined, place?: Place): ParagraphLook
  /** Its tab stops where it stands further in. */
  tabs(name: string | undefined, properties: Properties): ParagraphLook['tabs']
  letters(name: string | undefined, place?: Place): Properties
  /** What a paragraph says beside its style; `own` stands for the look that it has by its name. */
  readonly rules: readonly Rule[]
  xml(): string
}

export function textStyles(
  styles: Styles,
  fonts: ReadonlyMap<string, string>,
  tabsFromIndent: boolean,
): TextStyles {
  const rules = letterRules(fonts)
  const usual = lettersOver(USUAL_LETTERS, styles.usual('text', 'paragraph'))
  const known = new Map<string, Properties>()
  const looks = new Map<string, ParagraphLook>()

  function letters(name: string | undefined, place: Place = 'body'): Properties {
    const key = `${place} ${name}`
    let look = known.get(key)
    if (!look) known.set(key, (look = lettersOver(usual, styles.resolve('text', 'paragraph', name, place))))
    return look
  }

  const tabs: TextStyles['tabs'] = (name, properties) =>
    tabStopsIn(styles.tabStops(name), properties, tabsFromIndent)

  function paragraph(name: string | undefined, place: Place = 'body'): ParagraphLook {
    const key = `${place} ${name}`
    let look = looks.get(key)
    if (!look) {
      const properties = styles.resolve('paragraph', 'paragraph', name, place)
      looks.set(key, (look = { properties, tabs: tabs(name, properties) }))
    }
    return look
  }

  const ids = new Map<string, string>()
  const byWordName = new Map<string, NamedStyle>()
  const shown = styles.named.filter(({ family }) => family === 'paragraph' || family === 'text')
  const names = new Map<NamedStyle, string>()
  const taken = new Set<string>()
  for (const style of shown) {
    const wished = wordName(style.title)
    // Two names of a file may mean the same to Word.
    const isKnown = byWordName.has(`${style.family} ${wished.toLowerCase()}`)
    const name = isKnown ? `${style.title} (${style.name})` : wished
    names.set(style, name)
    const plain = name.replace(/[^\p{L}\p{N}]/gu, '') || 'Style'
    let id = plain
    for (let number = 1; taken.has(id.toLowerCase()); ) id = `${plain}${++number}`
    taken.add(id.toLowerCase())
    ids.set(`${style.family} ${style.name}`, id)
    byWordName.set(`${style.family} ${name.toLowerCase()}`, style)
  }
  const usualStyle = byWordName.get('paragraph normal')
  const idOf: TextStyles['idOf'] = (family, name) => ids.get(`${family} ${styles.commonStyle(family, name)}`)

  const titles = new Map(
    shown.flatMap(({ family, name, title }) => (family === 'paragraph' ? [[name, title] as const] : [])),
  )
  /** The level of heading that a style is by its name or by those of its ancestors. */
  function levelOf(name: string | undefined): number {
    let at = name
    for (let up = 0; at !== undefined && up < MOST_ANCESTORS; up++, at = styles.parentOf('paragraph', at)) {
      const level = /^heading (\d)$/.exec(wordName(titles.get(at) ?? at))?.[1]
      if (level) return Number(level)
    }
    return 0
  }

  /** Styles of damaged files can take after each other. */
  function isRing(family: string, name: string): boolean {
    let at = styles.parentOf(family, name)
    for (let up = 0; at !== undefined && at !== name && up < MOST_ANCESTORS; up++)
      at = styles.parentOf(family, at)
    return at !== undefined
  }

  const levels = new Map<string | undefined, number>()
  /** Headings of levels for which the file has no style. */
  const missing = new Set<number>()
  const styleXml = (style: NamedStyle): string => {
    const { family, name, title, parent, next } = style
    const isText = family === 'text'
    const id = ids.get(`${family} ${name}`) ?? ''
    const base = parent === undefined || isRing(family, name) ? undefined : ids.get(`${family} ${parent}`)
    const isUsual = name === usualStyle?.name && !isText
    const level = isText ? 0 : styles.level(name)
    const under = base === undefined ? undefined : parent
    const own = isText
      ? saidIn(rules, withoutPart(styles.resolve('text', 'text', name)))
      : beside(rules, letters(name), under === undefined ? usual : letters(under))
    const paragraphs = isText
      ? ''
      : paragraphBeside(
          paragraph(name),
          under === undefined ? { ...NO_LOOK, properties: usualParagraph } : paragraph(under),
        )
    const outline = level > 0 ? element('outlineLvl', Math.min(9, level) - 1) : ''
    return (
      `<w:style w:type="${isText ? 'character' : 'paragraph'}"${isUsual ? ' w:default="1"' : ''} w:styleId="${id}">` +
      `${element('name', xmlText(names.get(style) ?? title))}${base === undefined ? '' : element('basedOn', base)}` +
      (next !== undefined && ids.has(`${family} ${next}`)
        ? element('next', ids.get(`${family} ${next}`) ?? '')
        : '') +
      `<w:qFormat/>${paragraphs || outline ? `<w:pPr>${paragraphs}${outline}</w:pPr>` : ''}${own && `<w:rPr>${own}</w:rPr>`}</w:style>`
    )
  }
  const usualParagraph = styles.usual('paragraph', 'paragraph')

  return {
    idOf,
    tabs,
    paragraph,
    letters,
    rules,
    styleOf(name, level) {
      const common = styles.commonStyle('paragraph', name) ?? usualStyle?.name
      if (!levels.has(common)) levels.set(common, levelOf(common))
      if (level === 0 || levels.get(common) === level) return { id: idOf('paragraph', common), name: common }
      const heading = byWordName.get(`paragraph heading ${level}`)
      if (heading) return { id: idOf('paragraph', heading.name), name: heading.name }
      missing.add(level)
      return { id: `Heading${level}`, name: undefined }
    },
    xml: () =>
      `<w:docDefaults><w:rPrDefault><w:rPr>${beside(rules, usual, {})}</w:rPr></w:rPrDefault>` +
      `<w:pPrDefault><w:pPr>${paragraphBeside({ ...NO_LOOK, properties: usualParagraph }, NO_LOOK)}</w:pPr></w:pPrDefault></w:docDefaults>` +
      (usualStyle
        ? ''
        : `<w:style w:type="paragraph" w:default="1" w:styleId="Normal">${element('name', 'Normal')}</w:style>`) +
      shown.map(styleXml).join('') +
      [...missing]
        .map(
          level =>
            `<w:style w:type="paragraph" w:styleId="Heading${level}">${element('name', `heading ${level}`)}<w:qFormat/>` +
            `<w:pPr>${element('outlineLvl', level - 1)}</w:pPr></w:style>`,
        )
        .join(''),
  }
}

/** Letters of a style may have a part of the size around them, which no Word file can say: they say their size themselves. */
export const withoutPart = (properties: Properties): Properties => {
  const { 'font-size': size, ...others } = properties
  return size?.endsWith('%') ? others : properties
}
