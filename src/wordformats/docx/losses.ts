// What a Word file holds that neither the page shows nor the writer keeps: it is gone once the document is written over the
// file, so the user is told before. All that a text may hold is looked through, and what isn't known to stay counts as lost.
import {
  isSigned,
  mainPart,
  type OfficePackage,
  type Relationships,
  relatedPart,
  relationshipsOf,
} from '../../office/package/package'
import { attr, deep, find, kid } from '../../office/xml'
import { type Breath, createBreath } from '../../shell/base/breath'
import { _t } from '../../shell/texts/translate'
import { isWebText } from './read/text/blocks'

const words = (prefix: string, text: string): string[] => text.split(' ').map(name => `${prefix}:${name}`)

/** What stands around text, and is shown or goes back to its place. */
const KNOWN = new Set([
  ...words(
    'w',
    'document body background p r tbl tr tc tblGrid gridCol tblGridChange sdt sdtContent customXml smartTag',
  ),
  ...words(
    'w',
    'ins del moveTo moveFrom moveToRangeStart moveToRangeEnd moveFromRangeStart moveFromRangeEnd',
  ),
  ...words('w', 'hyperlink fldSimple fldChar instrText delInstrText t delText tab br cr sym ruby'),
  ...words('w', 'dir bdo ptab pgNum dayShort dayLong monthShort monthLong yearShort yearLong'),
  ...words('w', 'noBreakHyphen softHyphen bookmarkStart bookmarkEnd permStart permEnd proofErr'),
  ...words('w', 'commentRangeStart commentRangeEnd commentReference annotationRef lastRenderedPageBreak'),
  ...words(
    'w',
    'footnotes endnotes footnote endnote footnoteReference endnoteReference footnoteRef endnoteRef',
  ),
  ...words('w', 'separator continuationSeparator'),
])

/** They go back as a whole, whatever they hold: sets of properties, drawings, equations. */
const WHOLE = /^w:\w+Pr(Ex)?$|^w:(drawing|pict|object|ruby|fldChar)$|^mc:AlternateContent$|^m:oMath(Para)?$/

/** Others that have names of their own. */
const NAMES = new Map([
  ['w:altChunk', 'boshqa formatdagi qoʻshimcha matnlar'],
  ['w:subDoc', 'boshqa formatdagi qoʻshimcha matnlar'],
  ['w:contentPart', 'chizilgan shakllar'],
])

const UNKNOWN = 'dastur tanimaydigan qismlar'

/** Parts that go back, are written anew or hold only habits of one program. */
const PARTS = new Set(
  (
    'styles settings numbering fontTable theme header footer footnotes endnotes comments commentsExtended image hyperlink ' +
    'chart diagramData diagramLayout diagramQuickStyle diagramColors diagramDrawing oleObject package control customXml ' +
    'glossaryDocument printerSettings aFChunk subDocument webSettings stylesWithEffects commentsIds commentsExtensible ' +
    'people vbaProject wordVbaData chartUserShapes video audio'
  ).split(' '),
)

interface Content {
  readonly office: OfficePackage
  readonly relationships: Relationships
  readonly main: Element
}

/**
 * What was recorded of changes in numbers that are fields, of columns and cells that came or went, and notes to
 * hidden text. Each is one selector: the browser goes through a long document once for it, and not for every name.
 */
const ANYWHERE: readonly (readonly [name: string, elements: string])[] = [
  ['koʻrinishga kiritilgan tuzatishlar', 'fldChar > numberingChange'],
  // Notes are counted by the places that the page has for them.
  [
    'yashirin matn',
    'rPr:has(> vanish:not([*|val="0"], [*|val="false"], [*|val="off"])) ~ :is(footnoteReference, endnoteReference)',
  ],
  ['ustun va kataklarga kiritilgan tuzatishlar', 'cellIns, cellDel, cellMerge'],
]

/** Names what would be lost, in the interface language; nothing for a file that can't be read. */
export async function lossesOf(office: OfficePackage, breath: Breath = createBreath()): Promise<string[]> {
  const part = mainPart(office) ?? 'word/document.xml'
  const main = office.xml(part)
  if (!main) return []
  const content = { office, relationships: relationshipsOf(office, part), main }
  const lost = new Set<string>()
  const notes = ['footnotes', 'endnotes'].map(type =>
    office.xml(relatedPart(content.relationships, type) ?? ''),
  )
  for (const text of [main, ...notes]) {
    if (text) lookThrough(text, content, lost)
    await breath()
  }
  for (const [name, elements] of ANYWHERE) if (main.querySelector(elements)) lost.add(name)
  if ([...content.relationships.values()].some(({ type }) => !PARTS.has(type))) lost.add(UNKNOWN)
  if (isSigned(office)) lost.add('raqamli imzo')
  return [...lost].map(name => _t(name))
}

function lookThrough(parent: Element, content: Content, lost: Set<string>): void {
  for (let child = parent.firstElementChild; child; child = child.nextElementSibling) {
    const { nodeName } = child
    if (WHOLE.test(nodeName)) continue
    if (hidesText(child)) lost.add('yashirin matn')
    if (isEmptyControl(child)) lost.add(UNKNOWN)
    else if (KNOWN.has(nodeName)) lookThrough(child, content, lost)
    else if (!isTakenIn(child, content)) lost.add(NAMES.get(nodeName) ?? UNKNOWN)
  }
}

/** Where a merged cell goes on, nobody sees what stands there. */
function hidesText(element: Element): boolean {
  const merge = element.nodeName === 'w:tc' && kid(kid(element, 'w:tcPr'), 'w:vMerge')
  return Boolean(
    merge &&
      attr(merge, 'w:val') !== 'restart' &&
      deep(element, 'w:t').some(({ textContent }) => /\S/.test(textContent)),
  )
}

/** One that stands between paragraphs and holds none has no place on the page. */
const isEmptyControl = (element: Element): boolean =>
  element.nodeName === 'w:sdt' &&
  /^w:(body|tc)$/.test(element.parentElement?.nodeName ?? '') &&
  !find(element, 'w:p')

/** Web pages in a file become text of the document. */
const isTakenIn = (chunk: Element, { relationships }: Content): boolean =>
  chunk.nodeName === 'w:altChunk' && isWebText(relationships.get(attr(chunk, 'r:id') ?? '')?.target ?? '')
