// The style sheet of written files. Its names are those by which every word processor knows headings, captions,
// contents and notes; what they look like here is the page's own style sheet.
import { xmlText } from '../../../../office/xml-text'
import { part, v } from '../../markup'
import { runProperties, type TextLook } from '../text/looks'

/**
 * One entry of the sheet, which styleXml writes out. Its fields hold ids and finished markup, so
 * nothing checks that a style named in basedOn or next exists.
 */
export interface Style {
  readonly id: string
  readonly name: string
  /**
   * Left out for paragraph styles, which styleXml takes as the default.
   */
  readonly type?: 'character' | 'table' | 'numbering'
  /**
   * The id of the other style, not its name: "Heading1", not "heading 1".
   */
  readonly basedOn?: string
  readonly next?: string
  /**
   * Zero would be left out like a missing value, as styleXml only tests whether it is truthy.
   */
  readonly priority?: number
  /** In the order of the format. */
  readonly flags?: readonly ('semiHidden' | 'unhideWhenUsed' | 'qFormat')[]
  /**
   * Markup for the inside of the paragraph properties. Its elements must already stand in the
   * order of the format: keepNext, keepLines, spacing, ind, contextualSpacing, outlineLvl.
   */
  readonly paragraph?: string
  /**
   * Only what this style adds itself. What it inherits through basedOn isn't repeated here, so
   * textOfStyle doesn't report it either.
   */
  readonly text?: Partial<TextLook>
  readonly table?: string
}

/**
 * Distances are twentieths of a point, but a line height with the rule "auto" counts in 240ths of
 * a line: 240 is single, 259 about 1.08 lines. A zero is written too, since leaving it out would
 * let the 160 after each paragraph from the document defaults through.
 */
const spacing = (attributes: Readonly<Record<string, number>>): string =>
  `<w:spacing${Object.entries(attributes)
    .map(([name, twips]) => ` w:${name}="${twips}"`)
    .join('')}${'line' in attributes ? ' w:lineRule="auto"' : ''}/>`

/**
 * The place in the list decides the level, so a new entry in between renumbers those after it.
 * Sizes are half points: 40 is 20 points.
 */
const HEADINGS: readonly Partial<TextLook>[] = [
  { color: '1F3864', size: 40 },
  { color: '2F5496', size: 32 },
  { color: '1F3763', size: 26 },
  { italic: true, color: '000000', size: 24 },
  { color: '2F5496', size: 22 },
  { italic: true, color: '1F3763', size: 22 },
]

/**
 * Levels count from one in ids and names but from zero in the outline, so index 0 gives Heading1
 * with outline level 0. The look is spread last and could therefore switch bold off.
 */
const heading = (look: Partial<TextLook>, index: number): Style => ({
  id: `Heading${index + 1}`,
  name: `heading ${index + 1}`,
  basedOn: 'Normal',
  next: 'Normal',
  priority: 9,
  flags: ['qFormat'],
  paragraph: `<w:keepNext/><w:keepLines/>${spacing({ before: 240, after: 120 })}${v('outlineLvl', index)}`,
  text: { bold: true, ...look },
})

/**
 * Levels count from one here. Each one below the first moves in by 220 twips, or 11 points: level
 * 3 stands at 440, and level 1 gets no indent at all.
 */
const contents = (level: number): Style => ({
  id: `TOC${level}`,
  name: `toc ${level}`,
  basedOn: 'Normal',
  next: 'Normal',
  priority: 39,
  flags: ['unhideWhenUsed'],
  paragraph: spacing({ after: 100 }) + (level > 1 ? `<w:ind w:left="${220 * (level - 1)}"/>` : ''),
})

/** The text of notes or comments, and the mark that leads to them. */
const aside = (id: string, name: string, mark: Partial<TextLook>, after?: number): Style[] => [
  {
    id: `${id}Text`,
    name: `${name} text`,
    basedOn: 'Normal',
    priority: 99,
    flags: ['unhideWhenUsed'],
    paragraph: spacing({ ...(after === undefined ? {} : { after }), line: 240 }),
    text: { size: 20 },
  },
  {
    id: `${id}Reference`,
    name: `${name} reference`,
    type: 'character',
    basedOn: 'DefaultParagraphFont',
    priority: 99,
    flags: id === 'Comment' ? ['semiHidden', 'unhideWhenUsed'] : ['unhideWhenUsed'],
    text: mark,
  },
]

/**
 * The elements come out in the order of the names given, so callers must list them as the format
 * wants them: top, left, bottom, right, then the inner lines.
 */
const sides = (names: readonly string[], attributes: string): string =>
  names.map(name => `<w:${name} ${attributes}/>`).join('')

/**
 * Built when the module loads, so the helpers it calls must be defined above it. Ids must be
 * unique, because the lookup of looks would keep only the last of two.
 */
export const STYLES: readonly Style[] = [
  { id: 'Normal', name: 'Normal', flags: ['qFormat'] },
  {
    id: 'DefaultParagraphFont',
    name: 'Default Paragraph Font',
    type: 'character',
    priority: 1,
    flags: ['semiHidden', 'unhideWhenUsed'],
  },
  {
    id: 'TableNormal',
    name: 'Normal Table',
    type: 'table',
    priority: 99,
    flags: ['semiHidden', 'unhideWhenUsed'],
    table:
      '<w:tblInd w:w="0" w:type="dxa"/><w:tblCellMar><w:top w:w="0" w:type="dxa"/>' +
      '<w:left w:w="108" w:type="dxa"/><w:bottom w:w="0" w:type="dxa"/><w:right w:w="108" w:type="dxa"/></w:tblCellMar>',
  },
  {
    id: 'NoList',
    name: 'No List',
    type: 'numbering',
    priority: 99,
    flags: ['semiHidden', 'unhideWhenUsed'],
  },
  ...HEADINGS.map(heading),
  {
    id: 'Title',
    name: 'Title',
    basedOn: 'Normal',
    next: 'Normal',
    priority: 10,
    flags: ['qFormat'],
    paragraph: spacing({ after: 160, line: 240 }),
    text: { size: 56 },
  },
  {
    id: 'Quote',
    name: 'Quote',
    basedOn: 'Normal',
    next: 'Normal',
    priority: 29,
    flags: ['qFormat'],
    paragraph: '<w:ind w:left="720" w:right="720"/>',
    text: { italic: true, color: '404040' },
  },
  {
    id: 'ListParagraph',
    name: 'List Paragraph',
    basedOn: 'Normal',
    priority: 34,
    flags: ['qFormat'],
    paragraph: '<w:ind w:left="720"/><w:contextualSpacing/>',
  },
  {
    id: 'Hyperlink',
    name: 'Hyperlink',
    type: 'character',
    basedOn: 'DefaultParagraphFont',
    priority: 99,
    flags: ['unhideWhenUsed'],
    text: { color: '0563C1', underline: true },
  },
  {
    id: 'TOCHeading',
    name: 'TOC Heading',
    basedOn: 'Heading1',
    next: 'Normal',
    priority: 39,
    flags: ['unhideWhenUsed', 'qFormat'],
    paragraph: v('outlineLvl', 9),
  },
  ...[1, 2, 3, 4, 5, 6].map(contents),
  {
    id: 'Caption',
    name: 'caption',
    basedOn: 'Normal',
    next: 'Normal',
    priority: 35,
    flags: ['unhideWhenUsed', 'qFormat'],
    paragraph: spacing({ before: 60, after: 200 }),
  },
  ...aside('Comment', 'annotation', { size: 16 }),
  ...aside('Footnote', 'footnote', { raised: 'superscript' }, 0),
  ...aside('Endnote', 'endnote', { raised: 'superscript' }, 0),
  {
    id: 'TableGrid',
    name: 'Table Grid',
    type: 'table',
    basedOn: 'TableNormal',
    priority: 39,
    paragraph: spacing({ after: 0, line: 240 }),
    table: `<w:tblBorders>${sides(
      ['top', 'left', 'bottom', 'right', 'insideH', 'insideV'],
      'w:val="single" w:sz="4" w:space="0" w:color="auto"',
    )}</w:tblBorders>`,
  },
]

/**
 * Styles that say nothing of text get an empty look, the same answer that textOfStyle gives for an
 * unknown id.
 */
const looks = new Map(STYLES.map(({ id, text = {} }) => [id, text]))

/** What a style says of text; runs that look otherwise must say so. */
export const textOfStyle = (id: string | undefined): Partial<TextLook> => looks.get(id ?? '') ?? {}

/** The style sheet for documents in this font and size. */
export function stylesXml({ font = '', size }: TextLook): string {
  const name = xmlText(font)
  // Word chooses among these four by the script of each character. Naming the same font in all of
  // them keeps Cyrillic or accented letters from falling back to another.
  const fonts = ['ascii', 'hAnsi', 'eastAsia', 'cs'].map(script => ` w:${script}="${name}"`).join('')
  // A browser sets pairs such as "y." closer. Without kerning Word's lines are longer and break elsewhere.
  const defaults =
    `<w:docDefaults><w:rPrDefault><w:rPr><w:rFonts${fonts}/>${v('kern', 2)}${v('sz', size)}${v('szCs', size)}` +
    '<w:lang w:val="uz-Latn-UZ" w:eastAsia="en-US" w:bidi="ar-SA"/></w:rPr></w:rPrDefault>' +
    `<w:pPrDefault><w:pPr>${spacing({ after: 160, line: 259 })}</w:pPr></w:pPrDefault></w:docDefaults>`
  // The defaults must come before the first style in this part.
  return part('w:styles', defaults + STYLES.map(styleXml).join(''), ['w'])
}

/**
 * The format expects one default for each type: paragraph, character, table and numbering. Content
 * that names no style takes these.
 */
const DEFAULTS = new Set(['Normal', 'DefaultParagraphFont', 'TableNormal', 'NoList'])

/**
 * The order of the pieces is that of the format, and strict readers reject another: name, basedOn,
 * next, priority, flags, then paragraph, text and table properties. Missing or empty values leave
 * no element behind.
 */
export function styleXml(style: Style): string {
  const { id, name, type = 'paragraph', basedOn, next, priority, flags = [] } = style
  const { paragraph, text = {}, table } = style
  return (
    `<w:style w:type="${type}"${DEFAULTS.has(id) ? ' w:default="1"' : ''} w:styleId="${id}">${v('name', name)}` +
    (basedOn ? v('basedOn', basedOn) : '') +
    (next ? v('next', next) : '') +
    (priority ? v('uiPriority', priority) : '') +
    flags.map(flag => `<w:${flag}/>`).join('') +
    (paragraph ? `<w:pPr>${paragraph}</w:pPr>` : '') +
    runProperties(text) +
    (table ? `<w:tblPr>${table}</w:tblPr>` : '') +
    '</w:style>'
  )
}
