// Short prints of what an element looks like, taken when a file is read. When the deck is written, they tell what the
// user changed since: everything else goes back as the file had it.
import type { SlideElement } from '../../../deck/elements'
import type { TextParagraph } from '../../../deck/text/types'
import { DIGITS, shortPrint } from '../../../office/short-print'

/** What can change by itself, with the fields that belong to it. What isn't listed is the element's own business. */
const GROUPS = {
  place: 'x y w h rot flipH flipV flip',
  outline: 'type shape av geom conn mask',
  fill: 'fill grad imgFill fa media poster url kind crop gray bright contrast',
  line: 'stroke sw dash arrowStart arrowEnd',
  body: 'va autofit fit nowrap vert ins',
  letters: 'fs font color',
  click: 'link jump lock',
  content: 'chart colW rowH cs merge header band line style',
  /** Of charts. */
  data: 'title cats series',
} as const

export type Group = keyof typeof GROUPS
const NAMES = Object.keys(GROUPS) as Group[]
const FIELDS = NAMES.map(name => GROUPS[name].split(' ').sort())

const PARAGRAPH = 2 * DIGITS

/** Text that says the same for the same content, in whatever order its fields were set. */
function told(value: unknown): string {
  if (typeof value !== 'object' || value === null) return JSON.stringify(value) ?? ''
  return Array.isArray(value) ? `[${value.map(told).join()}]` : toldFields(value, Object.keys(value).sort())
}

function toldFields(record: object, fields: readonly string[]): string {
  let text = ''
  for (const name of fields) {
    const value: unknown = record[name as keyof typeof record]
    if (value === undefined || value === null || value === false) continue
    text += `${text && ','}${name}:${told(value)}`
  }
  return `{${text}}`
}

export const printOf = (value: unknown): string => shortPrint(told(value))

const pick = (el: object, fields: readonly string[]): object =>
  Object.fromEntries(fields.map(field => [field, el[field as keyof typeof el]]))

/** What a chart says, apart from how it looks. False in a table is a choice, and not the same as nothing. */
function parted(el: SlideElement): object {
  // Commands may leave a fill on them that nobody can see.
  if (el.type === 'image') return { ...el, fill: undefined }
  if (el.type === 'media') return { ...el, fill: undefined, fa: undefined }
  if (el.type === 'table') return { ...el, header: el.header !== false, band: el.band !== false }
  if (el.type !== 'chart') return el
  const { title, cats, series, ...look } = el.chart
  const styles = series.map(({ name: _, vals: _vals, ...style }) => style)
  const data = series.map(({ name, vals }) => ({ name, vals }))
  return { ...el, chart: { ...look, styles }, title, cats, series: data }
}

const parasOf = (el: SlideElement): readonly TextParagraph[] =>
  ('paras' in el && el.paras) || ('rows' in el ? [{ runs: [{ t: JSON.stringify(el.rows) }] }] : [])

/** The paragraph itself, and what is written in it. */
const paragraphPrint = ({ runs, ...look }: TextParagraph): string => printOf(look) + printOf(runs)

export function printsOf(el: SlideElement): string {
  const parts = parted(el)
  const groups = FIELDS.map(fields => shortPrint(toldFields(parts, fields)))
  return groups.join('') + parasOf(el).map(paragraphPrint).join('')
}

export interface Changes {
  groups: ReadonlySet<Group>
  /** Whether the text, as it is written, differs. */
  text: boolean
  /** The prints of the paragraphs as they were. */
  before: readonly string[]
  now: readonly string[]
}

export function changesSince(prints: string, el: SlideElement): Changes {
  const now = printsOf(el)
  const text = NAMES.length * DIGITS
  const groups = NAMES.filter(
    (_, at) => now.slice(at * DIGITS, (at + 1) * DIGITS) !== prints.slice(at * DIGITS, (at + 1) * DIGITS),
  )
  return {
    groups: new Set(groups),
    text: now.slice(text) !== prints.slice(text),
    before: paragraphs(prints.slice(text)),
    now: paragraphs(now.slice(text)),
  }
}

/** An element as it was read: `read` gives what has changed since, the rest is what the element still says. */
export function asRead<T extends SlideElement>(el: T, read: SlideElement, { groups, text }: Changes): T {
  const fields = NAMES.flatMap((name, at) => (groups.has(name) ? (FIELDS[at] ?? []) : []))
  const all = [...fields, ...(text ? ['paras', 'rows'] : []), 'from', 'to', 'least']
  return { ...el, ...pick(read, all) }
}

const paragraphs = (prints: string): string[] =>
  Array.from({ length: prints.length / PARAGRAPH }, (_, at) =>
    prints.slice(at * PARAGRAPH, (at + 1) * PARAGRAPH),
  )
