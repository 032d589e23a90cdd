// The text of a document: paragraphs, lists and sections.

import type { Properties } from '../../office/open-document/styles'
import { attr, deep, kid, kids } from '../../office/open-document/xml'
import type { XmlElement } from '../../office/plain-tree'
import { _t } from '../../shell/texts/translate'
import { passMark } from './changes'
import { isEquation } from './equations'
import { DRAWN, frameXml } from './frames'
import { inlineXml, revisionTag } from './inline'
import { headingPlace, type ListPlace, listIndents, writeList } from './lists'
import { paragraphBeside } from './looks/paragraphs'
import { beside, element as said, withChanges } from './looks/rules'
import { saysMore } from './looks/unread'
import type { Odt, Spot } from './odt'
import { beginColumns, beginPage, PARAGRAPH } from './pages'
import { tableXml } from './tables'

/**
 * Splits at single spaces, so each fragment of a list joined with + must end in a space; without
 * it two names would fuse into one that matches nothing.
 */
const words = (text: string): ReadonlySet<string> => new Set(text.split(' '))

/** Elements beside the text: what they hold isn't shown. */
const UNSEEN = words(
  'sequence-decls tracked-changes variable-decls user-field-decls forms index-title-template ' +
    'table-of-content-source alphabetical-index-source illustration-index-source bibliography-source ' +
    'table-index-source object-index-source user-index-source soft-page-break dde-connection-decls desc title ' +
    'enhanced-geometry glue-point event-listeners',
)

/** They stay as the text that they show. */
const INDEX = /^(.*-index|bibliography)$/
/**
 * Wrappers inside an index: their blocks are written without noting a loss. Elements in none of
 * these lists note one, yet their children are still written.
 */
const WITHIN = words('index-body index-title')

/**
 * An equation goes in bare, while other drawings need a run around them. An empty drawing stays
 * empty, so no hollow run is written.
 */
const drawingRun = (drawing: string): string =>
  isEquation(drawing) ? drawing : drawing && `<w:r>${drawing}</w:r>`

/** Blocks as markup. */
export function writeBlocks(odt: Odt, spot: Spot, elements: readonly XmlElement[]): string {
  let xml = ''
  for (const child of elements) {
    const { localName } = child
    // Marks have to be passed in document order, because paragraph() reads odt.changes to learn
    // which change is open.
    if (localName === 'change-start' || localName === 'change-end') passMark(odt.changes, child)
    else if (localName === 'p' || localName === 'h') xml += paragraph(odt, spot, child)
    else if (localName === 'list') xml += writeList(odt, spot, child)
    else if (localName === 'table') xml += tableXml(odt, spot, child)
    else if (localName === 'table-of-content') xml += contentsXml(odt, spot, child)
    else if (UNSEEN.has(localName)) continue
    else if (attr(child, 'display') === 'none') odt.losses.add(_t('yashirin matn'))
    // It belongs to the page, and so to the first paragraph there.
    else if (DRAWN.includes(localName)) {
      // Kept in a variable because += reads odt.waiting before it evaluates its right side: with
      // the call in there, whatever frameXml did to odt.waiting would be overwritten.
      const drawing = drawingRun(frameXml(odt, spot, child))
      odt.waiting += drawing
    } else if (localName === 'section') xml += sectionXml(odt, spot, child)
    else {
      if (INDEX.test(localName)) odt.losses.add(_t('oʻzi yangilanadigan maydonlar'))
      else if (!WITHIN.has(localName)) odt.losses.add(_t('dastur tanimaydigan qismlar'))
      xml += writeBlocks(odt, spot, kids(child))
    }
  }
  return xml
}

function sectionXml(odt: Odt, spot: Spot, section: XmlElement): string {
  const name = attr(section, 'style-name')
  if (saysMore('section', odt.styles.resolve('section', 'section', name)))
    odt.losses.add(_t('ayrim bezaklar'))
  // Only the body can change columns. beginColumns runs before the blocks inside are written, and
  // after() once they are.
  const end = spot.place === 'body' ? beginColumns(odt, name) : undefined
  const text = writeBlocks(odt, spot, kids(section))
  return end ? end.begin + text + end.after() : text
}

/** Contents are a field, which other programs build anew. */
function contentsXml(odt: Odt, spot: Spot, contents: XmlElement): string {
  const body = kid(contents, 'index-body')
  const title = kids(body, 'index-title')
  // The title stays out of the entries, so that it stands before the field and not in the part
  // that is rebuilt.
  const entries = kids(body).filter(child => !title.includes(child))
  const levels = attr(kid(contents, 'table-of-content-source'), 'outline-level') ?? '3'
  const run = (content: string) => `<w:r>${content}</w:r>`
  const mark = (type: string) => run(`<w:fldChar w:fldCharType="${type}"/>`)
  const heading = writeBlocks(odt, spot, title)
  const text = writeBlocks(odt, spot, entries)
  // The field has to open and close inside paragraphs: it begins behind the properties of the
  // first one and ends before the closing tag of the last. With entries A and B, the opening marks
  // come right before A and the end mark right after B. Without a paragraph there is nowhere to
  // put them, and no field is written.
  const [first, last] = [text.indexOf('</w:pPr>'), text.lastIndexOf('</w:p>')]
  if (first < 0 || last < 0) return heading + text
  const begin = first + '</w:pPr>'.length
  return (
    heading +
    text.slice(0, begin) +
    mark('begin') +
    run(`<w:instrText xml:space="preserve"> TOC \\o "1-${levels}" \\h </w:instrText>`) +
    mark('separate') +
    text.slice(begin, last) +
    mark('end') +
    text.slice(last)
  )
}

/** Most files have no space above the first paragraph of a cell and below the last one. */
function spacesInCell({ spacesInCells }: Odt, element: XmlElement): Properties {
  // A paragraph alone in its cell loses both spaces. One in a list has another parent than the
  // cell and keeps its own.
  const { parentElement, nextElementSibling } = element
  if (parentElement?.localName !== 'table-cell') return {}
  const isFirst = parentElement.firstElementChild === element
  return {
    ...(!spacesInCells.above && isFirst && { 'margin-top': '0pt' }),
    ...(!spacesInCells.below && !nextElementSibling && { 'margin-bottom': '0pt' }),
  }
}

/** A paragraph; its text has the look of its style for its place. */
export function paragraph(odt: Odt, spot: Spot, element: XmlElement, inList?: ListPlace): string {
  const { styles, looks, references } = odt
  const name = attr(element, 'style-name')
  const isHeading = element.localName === 'h'
  // The element's own level wins, then that of its style; 0 counts as not given. A heading with
  // neither gets 1, other paragraphs 0. Only the style lookup is capped at 9, headingPlace gets
  // the level as it is.
  const level = Number(attr(element, 'outline-level') ?? 0) || styles.level(name) || (isHeading ? 1 : 0)
  const style = looks.styleOf(name, Math.min(9, level))
  // `own` is how the paragraph looks at its place, `under` what the written style gives already;
  // both are needed to write only what differs.
  const own = looks.paragraph(name, spot.place)
  const under = looks.paragraph(style.name)
  const place =
    inList ?? (isHeading && attr(element, 'is-list-header') !== 'true' ? headingPlace(odt, level) : undefined)
  const indents = place && listIndents(odt, name, place)
  const isInBody = spot.place === 'body'
  const begins = isInBody ? beginPage(odt, name, own.properties) : ''
  // A layout that the file doesn't have is still another one.
  const isOtherPage = isInBody && !begins && styles.pageOf('paragraph', name)
  // Later entries win over earlier ones. The two rules for break-before can't meet, as isOtherPage
  // needs the body and an empty `begins`.
  const properties = withChanges(own.properties, {
    ...indents?.own,
    // A section begins its page by itself, and nothing else than the text of the document does.
    ...((begins || !isInBody) && { 'break-before': 'auto' }),
    ...(isOtherPage && { 'break-before': 'page' }),
    ...spacesInCell(odt, element),
  })
  const look = paragraphBeside(
    { properties, tabs: indents ? looks.tabs(name, properties) : own.tabs },
    indents ? { properties: withChanges(under.properties, indents.under ?? {}), tabs: under.tabs } : under,
    indents?.number,
  )

  const letters = looks.letters(name, spot.place)
  const underLetters = looks.letters(style.name)
  const numbers = references.nameNumbers ? deep(element, 'sequence') : []
  // One entry for each form of each number, so a number referred to in two forms gets two
  // bookmarks.
  const captions = numbers.flatMap(number => {
    const id = attr(number, 'ref-name')
    return [...references.formsOf(id)].map(form => ({ form, id }))
  })
  const around = captions.filter(({ form }) =>
    /^(category-and-value|text|page|chapter|direction)$/.test(form),
  )
  // Taken and cleared before the content is written: a paragraph written during inlineXml would
  // otherwise take the same drawings again, and clearing later would drop any added meanwhile.
  const begin = odt.waiting + around.map(({ form, id }) => references.begin(`caption ${form}`, id)).join('')
  odt.waiting = ''
  const content = inlineXml(odt, spot, element, letters, underLetters)
  const end = captions.map(({ form, id }) => references.end(`caption ${form}`, id)).join('')
  // Read after the content, since the end of the paragraph belongs to the change that is open
  // there, not to the one at its start.
  const { now } = odt.changes
  const mark = (now ? revisionTag(odt, now, '/') : '') + beside(looks.rules, letters, underLetters)
  const breaks =
    isInBody && own.properties['break-after'] === 'page' ? '<w:r><w:br w:type="page"/></w:r>' : ''
  // The order inside w:pPr is fixed by the format: the style comes first, and the look of the
  // paragraph mark follows the paragraph's own properties.
  return (
    `${begins}${isInBody ? PARAGRAPH : '<w:p>'}<w:pPr>${style.id === undefined ? '' : said('pStyle', style.id)}` +
    `${look}${mark && `<w:rPr>${mark}</w:rPr>`}</w:pPr>${begin}${content}${end}${breaks}</w:p>`
  )
}
