// The runs of a paragraph. Characters below the space stand for what isn't text: breaks, marks of fields, pictures.
import { xmlText } from '../../office/xml-text'
import { _t } from '../../shell/texts/translate'
import { linkOfField } from '../hyperlink-field'
import { wordDate } from '../word-date'
import { type Draft, nameLost, type Part } from './draft'
import { formXml } from './form-fields'
import { type Change, type RunFacts, readCharacters } from './looks/characters'
import { styleId } from './looks/styles'

/** The fields and links that are open; they go on from one paragraph to the next. */
export interface Fields {
  readonly open: Field[]
  /** Places of marks that begin a field which also ends. */
  readonly closed: ReadonlySet<number>
}

interface Field {
  instruction: string
  inCode: boolean
  /** Where the settings of a field of a form lie. */
  settings?: number
  /** The attributes of the link that it is. */
  link?: string
}

const [BEGIN, SEPARATE, END] = [0x13, 0x14, 0x15]
/** Pictures, and the settings of fields. */
const DATA = 0x01

export function findFields(text: string, from: number, to: number): Fields {
  const closed = new Set<number>()
  const begun: number[] = []
  const marks = /[\x13\x15]/g
  marks.lastIndex = from
  for (let mark = marks.exec(text); mark && mark.index < to; mark = marks.exec(text)) {
    if (mark[0] === '\x13') begun.push(mark.index)
    else {
      const begin = begun.pop()
      if (begin !== undefined) closed.add(begin)
    }
  }
  return { open: [], closed }
}

const MARKS = new Map([
  [0x09, '<w:tab/>'],
  [0x0b, '<w:br/>'],
  [0x0c, '<w:br w:type="page"/>'],
  [0x1e, '<w:noBreakHyphen/>'],
  [0x1f, '<w:softHyphen/>'],
])

/** The markup of the text between two places; `style` is that of the paragraph. */
export function runsXml(
  draft: Draft,
  part: Part,
  fields: Fields,
  style: number,
  from: number,
  to: number,
): string {
  const around = fields.open.find(({ link }) => link !== undefined)?.link
  let xml = around === undefined ? '' : `<w:hyperlink${around}>`
  const marks = draft.bookmarks.filter(({ at }) => at >= from && at <= to)
  const passMarks = (place: number) => {
    while (marks[0] && marks[0].at <= place) xml += marks.shift()?.xml ?? ''
  }
  for (let at = from; at < to; ) {
    passMarks(at)
    const run = runAt(draft, style, at)
    if (!run) break
    const end = Math.min(to, run.end, marks[0]?.at ?? to)
    xml += runXml(draft, part, fields, run.facts, at, end)
    at = end
  }
  passMarks(to)
  return fields.open.some(({ link }) => link !== undefined) ? `${xml}</w:hyperlink>` : xml
}

/** How the character at a place looks, and up to where others look alike. */
function runAt(draft: Draft, style: number, at: number): { facts: RunFacts; end: number } | undefined {
  const { text, characters, known, contextOf } = draft
  const piece = text.pieceAt(at)
  if (!piece) return undefined
  const place = piece.at + (at - piece.from) * piece.width
  const range = characters.at(place)
  const next = range ? range.to : characters.after(place)
  const end = Math.min(piece.to, at + Math.max(1, Math.ceil((next - place) / piece.width)))
  const lists = [range?.list, piece.extra].filter(list => list !== undefined)
  const key = `${style} ${lists.map(list => String.fromCharCode(...list)).join(' ')}`
  let facts = known.runs.get(key)
  if (!facts) known.runs.set(key, (facts = readCharacters(lists, contextOf(style))))
  nameLost(draft, facts)
  return { facts, end }
}

/** How the mark at the end of a paragraph looks: an empty one is as high as it, and numbers look like it. */
export const markLook = (draft: Draft, style: number, at: number): string =>
  runAt(draft, style, at)?.facts.xml ?? ''

/** The changes with which the mark at a place came or went. */
export function markChanges(draft: Draft, style: number, at: number): string {
  const { inserted, deleted } = runAt(draft, style, at)?.facts ?? {}
  return (
    (inserted ? `${changeTag(draft, 'ins', inserted)}/>` : '') +
    (deleted ? `${changeTag(draft, 'del', deleted)}/>` : '')
  )
}

function runXml(draft: Draft, part: Part, fields: Fields, facts: RunFacts, from: number, to: number): string {
  const { text } = draft.text
  const style =
    facts.characterStyle === undefined ? '' : `<w:rStyle w:val="${styleId(facts.characterStyle)}"/>`
  const properties = style || facts.xml ? `<w:rPr>${style}${facts.xml}</w:rPr>` : ''
  let xml = ''
  let content = ''
  const flush = () => {
    if (content) xml += changed(draft, facts, `<w:r>${properties}${content}</w:r>`)
    content = ''
  }
  const add = (letters: string) => {
    const coded = fields.open.findLast(({ inCode }) => inCode)
    if (coded) coded.instruction += letters
    else if (letters) content += `<w:t xml:space="preserve">${xmlText(letters)}</w:t>`
  }
  const addMark = (markup: string) => {
    if (!fields.open.some(({ inCode }) => inCode)) content += markup
  }
  let start = from
  for (let at = from; at < to; at++) {
    const code = text.charCodeAt(at)
    const isSign = code === 0x28 && facts.symbol !== undefined
    if (code >= 0x20 && !isSign) continue
    add(text.slice(start, at))
    start = at + 1
    if (code === BEGIN || code === SEPARATE || code === END) {
      flush()
      xml += markField(draft, part, fields, code, at)
    } else if (code === DATA && facts.isFieldData) {
      const field = fields.open.at(-1)
      if (field) field.settings = facts.picture
    } else if (isSign || facts.isSpecial) addMark(special(draft, part, facts, code, at))
    else addMark(MARKS.get(code) ?? '')
  }
  add(text.slice(start, to))
  flush()
  return xml
}

function special(draft: Draft, part: Part, facts: RunFacts, code: number, at: number): string {
  if (code === DATA)
    return facts.picture === undefined || facts.isObject ? '' : draft.pictureAt(part, facts.picture)
  if (code === 0x08) return draft.shapeAt(part, at)
  if (code === 0x28 && facts.symbol) {
    const { font, code: sign } = facts.symbol
    return `<w:sym w:font="${xmlText(draft.fonts.names[font] ?? '')}" w:char="${sign.toString(16)}"/>`
  }
  return draft.references.get(at) ?? MARKS.get(code) ?? ''
}

const fieldMark = (type: string, settings = ''): string =>
  `<w:r><w:fldChar w:fldCharType="${type}">${settings}</w:fldChar></w:r>`

function settingsOf({ file, missing }: Draft, { instruction, settings }: Field): string {
  if (settings === undefined || !/^\s*FORM(TEXT|CHECKBOX|DROPDOWN)\b/.test(instruction)) return ''
  // It begins with its length.
  if (file.data.u32(settings) === 0) missing.add(settings)
  return formXml(file.data, settings)
}

/** Links become elements; other fields keep their marks, for readers know some of them. */
function markField(draft: Draft, part: Part, { open, closed }: Fields, code: number, at: number): string {
  if (code === BEGIN) {
    if (closed.has(at)) open.push({ instruction: '', inCode: true })
    return ''
  }
  const { losses } = draft
  const field = open.at(-1)
  if (!field) return ''
  const isShown = !open.slice(0, -1).some(({ inCode }) => inCode)
  const begin = () => {
    field.inCode = false
    if (isShown && OBJECT.test(field.instruction)) losses.add(_t('joylashtirilgan obyektlar'))
    if (!isShown || isObject(field)) return ''
    const link = linkOfField(field.instruction)?.href
    if (link === undefined)
      return `${fieldMark('begin', settingsOf(draft, field))}<w:r><w:instrText>${xmlText(field.instruction)}</w:instrText></w:r>${fieldMark('separate')}`
    if (open.some(other => other.link !== undefined)) return ''
    field.link = link.startsWith('#')
      ? ` w:anchor="${xmlText(link.slice(1))}"`
      : ` r:id="${draft.out.relate(part.name, 'hyperlink', link, true)}"`
    return `<w:hyperlink${field.link}>`
  }
  if (code === SEPARATE) return field.inCode ? begin() : ''
  const before = field.inCode ? begin() : ''
  open.pop()
  if (!isShown) return before
  if (field.link !== undefined) return `${before}</w:hyperlink>`
  const isKept = linkOfField(field.instruction) === undefined && !isObject(field)
  return isKept ? before + fieldMark('end') : before
}

/** They stay as their picture. */
const OBJECT = /^\s*(EMBED|CONTROL)\b/

/** Old files hold drawings and embedded objects as fields, whose result is the picture. */
const isObject = ({ instruction }: Field): boolean => /^\s*(SHAPE|EMBED|CONTROL|PRIVATE)\b/.test(instruction)

function changeTag({ authors }: Draft, name: 'ins' | 'del', { author, time }: Change): string {
  const date = wordDate(time)
  return `<w:${name} w:author="${xmlText(authors[author] ?? '')}"${date ? ` w:date="${date}"` : ''}`
}

/** What one party inserted, the other may have deleted. */
function changed(draft: Draft, { inserted, deleted }: RunFacts, run: string): string {
  const inner = deleted ? `${changeTag(draft, 'del', deleted)}>${run}</w:del>` : run
  return inserted ? `${changeTag(draft, 'ins', inserted)}>${inner}</w:ins>` : inner
}
