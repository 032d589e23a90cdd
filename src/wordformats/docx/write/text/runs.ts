// Runs: pieces of a line as XML. Neighbours of one look become one run; those of one link, and within it those of
// one tracked change, stand together in one element.
import { xmlText } from '../../../../office/xml-text'
import { safeHref } from '../../../../shell/safe/links'
import type { Control } from '../source/marks'
import { type Draft, relate, type Story, timeXml } from '../story'

export interface Piece {
  /** What stands in a run with these properties; without properties whole runs, or marks between them. */
  readonly content: string
  readonly properties?: string
  readonly link?: HTMLElement
  readonly change?: HTMLElement
  /** Those around it, the outermost first. */
  readonly controls?: readonly Control[]
  readonly kind: 'text' | 'break' | 'picture' | 'mark'
}

/** The XML of a whole line, or of what stands in so many controls. */
export const joinPieces = (story: Story, pieces: readonly Piece[], depth = 0): string =>
  neighbours(pieces, piece => piece.controls?.[depth])
    .map(row => {
      const control = row[0]?.controls?.[depth]
      return control
        ? control.wrap(joinPieces(story, row, depth + 1))
        : neighbours(row, ({ link }) => link)
            .map(linked => linkXml(story, linked))
            .join('')
    })
    .join('')

/** Pieces in rows of neighbours that have something in common. */
function neighbours(pieces: readonly Piece[], shared: (piece: Piece) => unknown): Piece[][] {
  const rows: Piece[][] = []
  for (const piece of pieces) {
    const row = rows.at(-1)
    if (row?.[0] && shared(row[0]) === shared(piece)) row.push(piece)
    else rows.push([piece])
  }
  return rows
}

function linkXml(story: Story, row: readonly Piece[]): string {
  const content = neighbours(row, ({ change }) => change)
    .map(changed => changeXml(story, changed))
    .join('')
  const href = safeHref(row[0]?.link?.getAttribute('href'))
  if (!href || href === '#') return content
  const place = href.startsWith('#')
    ? `w:anchor="${xmlText(href.slice(1))}"`
    : `r:id="${relate(story, 'hyperlink', address(href), true)}"`
  return `<w:hyperlink ${place} w:history="1">${content}</w:hyperlink>`
}

/** Addresses in a package may not hold spaces and a few other signs. */
const address = (href: string): string => href.replace(/[\s"<>\\^`{|}]/g, encodeURIComponent)

function changeXml({ draft }: Story, row: readonly Piece[]): string {
  let content = neighbours(row, ({ properties }) => properties)
    .map(runXml)
    .join('')
  // What one party inserted, the other may have deleted: in a file the deletion always stands inside.
  for (const kind of ['del', 'ins']) {
    const change = row[0]?.change?.closest<HTMLElement>(kind)
    if (change) content = `<${changeTag(draft, change)}>${content}</w:${nameOfChange(draft, change)}>`
  }
  return content
}

const MOVES = new Map([
  ['ins', 'moveTo'],
  ['del', 'moveFrom'],
])

export const nameOfChange = ({ marks }: Draft, change: HTMLElement): string =>
  (marks.isMove(change) && MOVES.get(change.localName)) || change.localName

/** The beginning of a tracked change, without its brackets. Files don't know rows that were moved. */
export function changeTag(
  draft: Draft,
  change: HTMLElement,
  name: string = nameOfChange(draft, change),
): string {
  const { a: author = '', d: date } = change.dataset
  return `w:${name} w:id="${draft.newId()}" w:author="${xmlText(author)}" w:date="${timeXml(draft, date)}"`
}

function runXml(row: readonly Piece[]): string {
  const content = row.map(piece => piece.content).join('')
  const properties = row[0]?.properties
  return properties === undefined ? content : run(properties, joined(content))
}

/** Texts that touch are one. */
const joined = (content: string): string =>
  content.replace(/<\/(w:t|w:delText)><\1 xml:space="preserve">/g, '')

export const run = (properties: string, content: string): string => `<w:r>${properties}${content}</w:r>`

const SPECIAL = new Map([
  ['\u00ad', '<w:softHyphen/>'],
  ['\u2011', '<w:noBreakHyphen/>'],
])

export function textXml(text: string, isDeleted = false): string {
  const tag = isDeleted ? 'w:delText' : 'w:t'
  const open = `<${tag} xml:space="preserve">`
  const content = xmlText(text)
  return `${open}${content.replace(/[\u00ad\u2011]/g, sign => `</${tag}>${SPECIAL.get(sign)}${open}`)}</${tag}>`
}

/** A field as marks around its code and around the result that the page shows. */
export function fieldXml(properties: string, code: string, shown: string, isDeleted = false): string {
  const mark = (type: string) => run(properties, `<w:fldChar w:fldCharType="${type}"/>`)
  const tag = isDeleted ? 'w:delInstrText' : 'w:instrText'
  return (
    mark('begin') +
    run(properties, `<${tag} xml:space="preserve"> ${xmlText(code)} </${tag}>`) +
    mark('separate') +
    run(properties, textXml(shown, isDeleted)) +
    mark('end')
  )
}
