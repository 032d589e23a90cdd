// Pages: paper, margins, headers and columns. A paragraph or a table may ask for pages of another layout, and a part of the
// text may stand in columns: there a section of the Word file ends. Marks in the written text say where.

import type { Properties, Styles } from '../../office/open-document/styles'
import { attr, deep, kid, kids, points } from '../../office/open-document/xml'
import type { PackageDraft } from '../../office/package/package-draft'
import type { XmlElement } from '../../office/plain-tree'
import { wordFormat } from '../../richtext/model/signs'
import { _t } from '../../shell/texts/translate'
import { part } from '../docx/markup'
import { bordersXml, roomOfBorder, SIDES } from './looks/borders'
import { groundOf } from './looks/letters'
import { element as said, twips } from './looks/rules'
import { saysMore } from './looks/unread'
import { BODY, type Odt } from './odt'

/**
 * Marks in the text refer to a section by its index in Sections.all, so entries may be added but
 * not moved or removed while marks are still in the text.
 */
interface Section {
  /** The layout of its pages, and that of the first one where that is another. */
  readonly master: XmlElement | undefined
  readonly first?: XmlElement | undefined
  readonly columns?: XmlElement | undefined
  readonly isContinuous?: boolean
  readonly firstPage?: number | undefined
}

export interface Sections {
  /** In the order in which they begin. */
  readonly all: Section[]
  readonly masters: readonly XmlElement[]
}

/** A paragraph of the body, told from those in its tables and boxes by a space. */
export const PARAGRAPH = '<w:p >'
/**
 * The single group makes split put the number between the texts: a, mark 1 and b come out as 'a',
 * '1', 'b'. withSections steps through the rest in pairs, so a second group would throw it out of
 * step.
 */
const MARK = /<\?section (\d+)\?>/
const markOf = (number: number): string => `<?section ${number}?>`

const named = (masters: readonly XmlElement[], name: string | undefined): XmlElement | undefined =>
  masters.find(element => attr(element, 'name') === name)

/** A title page names the one that follows it. */
function pagesOf(
  masters: readonly XmlElement[],
  name: string | undefined,
): Pick<Section, 'master' | 'first'> {
  // An unknown name leads to the layout called Standard, then to the first one there is; the
  // result is undefined where there are none.
  const begin = named(masters, name) ?? named(masters, 'Standard') ?? masters[0]
  const next = named(masters, attr(begin, 'next-style-name'))
  // If a layout T names S as its next, S is the layout of the section and T that of its first
  // page. One that names itself, or nothing known, stands for the whole section.
  return next && next !== begin ? { master: next, first: begin } : { master: begin }
}

/**
 * Sections start with one entry, taken from the first paragraph, heading or table, so that all[0]
 * is there even for an empty body. The text before the first mark and widthOfText rely on it.
 */
export function draftSections(
  root: XmlElement | undefined,
  body: XmlElement | undefined,
  styles: Styles,
): Sections {
  const masters = deep(root, 'master-page')
  const begin = deep(body, '*').find(({ localName }) => /^(p|h|table)$/.test(localName))
  const family = begin?.localName === 'table' ? 'table' : 'paragraph'
  const name = attr(begin, 'style-name')
  const own = styles.resolve(family, family, name)
  return { masters, all: [{ ...pagesOf(masters, styles.pageOf(family, name)), firstPage: numberIn(own) }] }
}

const numberIn = ({ 'page-number': number }: Properties): number | undefined =>
  number && /^\d+$/.test(number) && number !== '0' ? Number(number) : undefined

/** What begins pages of another layout, or numbers them anew. */
export function beginPage(
  { styles, sections }: Odt,
  name: string | undefined,
  properties: Properties,
  family: 'paragraph' | 'table' = 'paragraph',
): string {
  const page = styles.pageOf(family, name)
  if (!page || !named(sections.masters, page)) return ''
  const firstPage = numberIn(properties)
  // push gives the new length, so one less is the index of this entry. The caller has to put the
  // mark where the section begins, or no text belongs to it.
  return markOf(sections.all.push({ ...pagesOf(sections.masters, page), firstPage }) - 1)
}

/** A part of the text in columns: what stands before it and behind it. */
export function beginColumns({ styles, sections }: Odt, name: string | undefined) {
  const columns = styles.columns(name)
  if (Number(attr(columns, 'column-count') ?? 1) < 2) return undefined
  // Just the layout and the columns go on. A title page or a number to start from would otherwise
  // come a second time in the middle of the text.
  const now = () => {
    const { master, columns: around } = sections.all.at(-1) ?? { master: undefined }
    return { master, ...(around && { columns: around }), isContinuous: true }
  }
  const before = now()
  return {
    begin: markOf(sections.all.push({ ...before, columns }) - 1),
    // This is a function because the text inside may itself begin pages: the layout is then that
    // of the newest section, while the columns are those from before. Calling it adds an entry, so
    // it belongs after the inside is written.
    after: () => markOf(sections.all.push({ ...now(), columns: before.columns }) - 1),
  }
}

/** What holds only a break takes no room. */
const SEAM = '<w:spacing w:before="0" w:after="0" w:line="20" w:lineRule="exact"/>'

export const breakBeforeTable = (): string =>
  `${PARAGRAPH}<w:pPr>${SEAM}</w:pPr><w:r><w:br w:type="page"/></w:r></w:p>`

/** The text with the sections that its marks tell, each at its end. */
export function withSections(odt: Odt, text: string): string {
  // To look for marks, the browser has to put a long text together once more.
  const [first = '', ...others] = odt.sections.all.length > 1 ? text.split(MARK) : [text]
  const parts = [{ text: first, section: odt.sections.all[0] }]
  for (let index = 0; index < others.length; index += 2)
    parts.push({ text: others[index + 1] ?? '', section: odt.sections.all[Number(others[index])] })
  const headers: KnownHeaders = { parts: new Map(), said: new Set() }
  // A mark at the very beginning has no text before it, and two in a row have none between them.
  // Such sections fall away instead of making empty pages. The last one stays even when empty,
  // because the end of the body needs its properties.
  const filled = parts.filter((one, index) => one.text || index === parts.length - 1)
  return filled
    .map(({ text: own, section }, index) => {
      // What begins the text in columns begins its pages too.
      const xml = sectionXml(
        odt,
        section && { ...section, isContinuous: index > 0 && section.isContinuous === true },
        headers,
      )
      return index === filled.length - 1 ? own + xml : endWith(own, xml)
    })
    .join('')
}

/**
 * Puts the section into the last paragraph of the body, which the space in its tag tells from
 * those in boxes and cells. That paragraph must have been written with paragraph properties, as
 * the section goes in before their closing tag. Text that ends otherwise, with a table for
 * example, gets a tiny paragraph that carries the section.
 */
function endWith(text: string, section: string): string {
  const last = text.lastIndexOf(PARAGRAPH)
  const end = text.indexOf('</w:pPr>', last)
  return text.endsWith('</w:p>') && last >= 0
    ? text.slice(0, end) + section + text.slice(end)
    : `${text}${PARAGRAPH}<w:pPr>${SEAM}${section}</w:pPr></w:p>`
}

interface Headers {
  readonly header?: string | undefined
  readonly footer?: string | undefined
  readonly evenHeader?: string | undefined
  readonly evenFooter?: string | undefined
  readonly firstHeader?: string | undefined
  readonly firstFooter?: string | undefined
}

const TYPE = 'application/vnd.openxmlformats-officedocument.wordprocessingml'

interface KnownHeaders {
  readonly parts: Map<XmlElement, Headers>
  /** Which ones earlier sections have. */
  readonly said: Set<string>
}

function emptyPart(odt: Odt, kind: 'header' | 'footer'): string {
  const file = `word/${kind}${odt.newId()}.xml`
  odt.out.add(file, textPart(kind === 'header' ? 'w:hdr' : 'w:ftr', '<w:p/>'), `${TYPE}.${kind}+xml`)
  return odt.out.relate(BODY.part, kind, file)
}

/** The headers and footers of a layout, by the relationships that lead to them. */
function headersOf(odt: Odt, master: XmlElement | undefined, { parts }: KnownHeaders): Headers {
  if (!master) return {}
  const before = parts.get(master)
  if (before) return before
  const write = (name: string): string | undefined => {
    const source = kid(master, name)
    if (!source || attr(source, 'display') === 'false') return undefined
    const kind = name.startsWith('header') ? 'header' : 'footer'
    const file = `word/${kind}${odt.newId()}.xml`
    // The spot names the new file, not the body, as the part being written, because relationships
    // in a Word file belong to the part that uses them.
    const text = odt.write(odt, { place: 'text-box', part: file }, kids(source))
    const root = kind === 'header' ? 'w:hdr' : 'w:ftr'
    odt.out.add(file, textPart(root, text || '<w:p/>'), `${TYPE}.${kind}+xml`)
    return odt.out.relate(BODY.part, kind, file)
  }
  const headers = {
    header: write('header'),
    footer: write('footer'),
    evenHeader: write('header-left'),
    evenFooter: write('footer-left'),
    firstHeader: write('header-first'),
    firstFooter: write('footer-first'),
  }
  parts.set(master, headers)
  return headers
}

/** A part that may hold all that texts hold. */
export const textPart = (root: string, content: string): string =>
  part(root, content, ['w', 'r', 'wp', 'a', 'pic', 'mc', 'wps', 'w14'])

function sectionXml(odt: Odt, section: Section | undefined, known: KnownHeaders): string {
  const { master, first, columns, isContinuous, firstPage } = section ?? { master: undefined }
  const layout = layoutOf(odt, master)
  const own = headersOf(odt, master, known)
  const title = first ? headersOf(odt, first, known) : undefined
  const [firstHeader, firstFooter] = [title?.header ?? own.firstHeader, title?.footer ?? own.firstFooter]
  // A title layout counts even without header and footer, so that its page can stay bare instead
  // of showing those of the other pages.
  const isTitled = title !== undefined || firstHeader !== undefined || firstFooter !== undefined
  const reference = (kind: 'header' | 'footer', type: string, id: string | undefined) => {
    // Without references a section goes on with the headers of the one before, which suits a part
    // in columns that begins in the middle of a page.
    if (isContinuous) return ''
    const key = `${kind} ${type}`
    // A section that says nothing has the headers of the one before.
    const isMissing = known.said.has(key) && (type !== 'first' || isTitled)
    // Example: one section has a header and the next has none. The key 'header default' is known
    // by then, so the next gets an empty part. Had neither a header, no reference would be
    // written.
    const own = id ?? (isMissing ? emptyPart(odt, kind) : undefined)
    if (own !== undefined) known.said.add(key)
    return own === undefined ? '' : `<w:${kind}Reference w:type="${type}" r:id="${own}"/>`
  }
  const references =
    reference('header', 'default', own.header) +
    reference('header', 'even', own.evenHeader) +
    reference('header', 'first', firstHeader) +
    reference('footer', 'default', own.footer) +
    reference('footer', 'even', own.evenFooter) +
    reference('footer', 'first', firstFooter)
  // The schema for section properties fixes this order: references, type, paper with its borders,
  // numbers, columns, title page. Word may refuse a file that has them in another one.
  return (
    `<w:sectPr>${references}${said('type', isContinuous ? 'continuous' : 'nextPage')}${layout.paper}` +
    `${numbersXml(layout.signs, firstPage)}${columnsXml(columns ?? layout.columns, layout.width)}` +
    `${isTitled && !isContinuous ? '<w:titlePg/>' : ''}</w:sectPr>`
  )
}

function numbersXml(signs: string | undefined, start: number | undefined): string {
  const format = /^[iIaA]$/.test(signs ?? '') ? ` w:fmt="${wordFormat(signs)}"` : ''
  return format || start !== undefined
    ? `<w:pgNumType${format}${start === undefined ? '' : ` w:start="${start}"`}/>`
    : ''
}

/** The width of the text of usual pages in twips. */
export const widthOfText = (odt: Pick<Odt, 'file' | 'sections'>): number =>
  layoutOf(odt, odt.sections.all[0]?.master).width

function propertiesOf({ file }: Pick<Odt, 'file'>, master: XmlElement | undefined) {
  const name = attr(master, 'page-layout-name')
  // A page layout may stand in either part; of two with the same name the one among the styles
  // wins.
  const layout = [file.styles, file.content]
    .flatMap(root => deep(root, 'page-layout'))
    .find(element => attr(element, 'name') === name)
  const element = kid(layout, 'page-layout-properties')
  const properties: Properties = Object.fromEntries(
    [...(element?.attributes ?? [])].map(({ localName, value }) => [localName, value]),
  )
  return { layout, element, properties }
}

/** The colour behind all pages, which have one in a Word file. Pictures there are named as lost. */
export function groundOfPages(odt: Odt): string {
  const grounds = new Set(
    odt.sections.all.map(({ master }) => {
      const { element, properties } = propertiesOf(odt, master)
      if (saysMore('page', properties)) odt.losses.add(_t('ayrim bezaklar'))
      // Fill counts as solid where nothing is said, so a plain background colour isn't taken for a
      // picture. The colour for filling is used just where solid is written out and no background
      // colour is given.
      const { fill = 'solid', 'background-color': colour, 'fill-color': own } = properties
      const isPicture =
        kid(element, 'background-image')?.getAttributeNames().length || !/^(none|solid)$/.test(fill)
      return isPicture ? 'picture' : groundOf(colour ?? (properties['fill'] === 'solid' ? (own ?? '') : ''))
    }),
  )
  // A Word file has one ground for all pages. With FFEEDD on some and auto on others the loss is
  // named, and FFEEDD then lies behind them all.
  if (grounds.size > 1 || grounds.has('picture')) odt.losses.add(_t('sahifa foni'))
  const [ground = ''] = [...grounds].filter(one => one !== 'picture' && one !== 'auto')
  return ground
}

function layoutOf(odt: Pick<Odt, 'file'>, master: XmlElement | undefined) {
  const { layout, element, properties } = propertiesOf(odt, master)
  const length = (side: string, usual: number) => twips(points(properties[side]) ?? usual)
  const [width, height] = [length('page-width', 595.3), length('page-height', 841.9)]
  const isLying = width > height
  const margins = new Map(
    SIDES.map(side => [side, twips(points(properties[`margin-${side}`] ?? properties['margin']) ?? 0)]),
  )
  // Header and footer stand between the margins and the text.
  const room = (kind: 'header' | 'footer') => {
    const own = kid(kid(layout, `${kind}-style`), 'header-footer-properties')
    return kid(master, kind) ? twips(points(attr(own, 'min-height') ?? attr(own, 'height')) ?? 0) : 0
  }
  const border = (side: (typeof SIDES)[number]) => twips(roomOfBorder(properties, side))
  const edge = (side: (typeof SIDES)[number]) => margins.get(side) ?? 0
  // Example: a margin of 720 twips and a header at least 360 high, without a border, put the text
  // at 1080, while w:header stays at 720.
  const sides = {
    top: edge('top') + border('top') + room('header'),
    right: edge('right') + border('right'),
    bottom: edge('bottom') + border('bottom') + room('footer'),
    left: edge('left') + border('left'),
  }
  const frame = bordersXml(properties, 'pgBorders', true)
  // Without layout properties no paper is written, yet the width is still worked out, from A4
  // without margins: 595.3 points, or 11906 twips.
  const isKnown = element !== undefined
  return {
    width: width - sides.left - sides.right,
    columns: kid(element, 'columns'),
    /** In which its pages are counted. */
    signs: properties['num-format'],
    paper: !isKnown
      ? ''
      : `<w:pgSz w:w="${width}" w:h="${height}"${isLying ? ' w:orient="landscape"' : ''}/>` +
        `<w:pgMar${Object.entries(sides)
          .map(([side, size]) => ` w:${side}="${size}"`)
          .join('')} w:header="${edge('top')}" w:footer="${edge('bottom')}" w:gutter="0"/>` +
        (frame?.includes('w:sz') ? frame : ''),
  }
}

function columnsXml(columns: XmlElement | undefined, width: number): string {
  const count = Number(attr(columns, 'column-count') ?? 1)
  if (!(count > 1)) return ''
  const gap = twips(points(attr(columns, 'column-gap')) ?? 0)
  const line = kid(columns, 'column-sep') ? ' w:sep="1"' : ''
  const own = kids(columns, 'column')
  const shares = own.map(column => Number.parseFloat(attr(column, 'rel-width') ?? '') || 1)
  const whole = shares.reduce((sum, share) => sum + share, 0)
  const edge = (column: XmlElement | undefined, side: string) =>
    twips(points(attr(column, `${side}-indent`)) ?? 0)
  const space = gap || edge(own[0], 'end') + edge(own[1], 'start')
  // Shares that differ from the first by at most a hundredth of their sum count as equal. Equal
  // columns are also written where the count doesn't fit the columns described.
  if (own.length !== count || shares.every(share => Math.abs(share - (shares[0] ?? 0)) <= whole / 100))
    return `<w:cols w:num="${count}"${line} w:space="${space}"/>`
  const each = own.map((column, index) => {
    // Example: 9000 twips shared 1 to 3 are 2250 and 6750. Indents of 200 on both sides of the gap
    // leave 2050 and 6550 with 400 between, which is 9000 again.
    const size =
      Math.round((width * (shares[index] ?? 1)) / whole) - edge(column, 'start') - edge(column, 'end')
    const between = index < count - 1 ? edge(column, 'end') + edge(own[index + 1], 'start') : 0
    return `<w:col w:w="${Math.max(1, size)}" w:space="${between}"/>`
  })
  return `<w:cols w:num="${count}"${line} w:equalWidth="0">${each.join('')}</w:cols>`
}

/** Relationships of the parts that every file has. */
export const common = (out: PackageDraft, name: string, root: string, content: string): void => {
  // The name serves as the kind of relationship, the file name and the end of the content type at
  // once, so it has to be right in all three.
  out.relate(BODY.part, name, `word/${name}.xml`)
  out.add(`word/${name}.xml`, textPart(root, content), `${TYPE}.${name}+xml`)
}
