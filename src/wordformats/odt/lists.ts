// Lists. A list names its style, or takes that of the list around it; the style says for each level what stands
// before the items and where their text begins. The first paragraph of an item is a clause, what else it holds follows
// without a number.

import { symbolSign } from '../../office/binary/code-pages'
import type { ListLevel } from '../../office/open-document/styles'
import { attr, kid, kids, points } from '../../office/open-document/xml'
import type { ParaProps, RunProps } from '../docx/read/parts/properties'
import { textLook } from './looks'
import type { Odt, Spot } from './odt'

interface Around {
  /** Its levels count from 0. */
  readonly level: number
  readonly style?: string
  readonly series: string
}

/** A paragraph in a list. */
export interface ListPlace {
  readonly level: ListLevel
  /** What it says of its number; nothing for what follows the first paragraph of an item. */
  readonly data?: Readonly<Record<string, string | undefined>>
}

const PLAIN: ListLevel = { isNumbered: false, format: '', prefix: '', suffix: '', start: 1, shown: 1 }

/** How much further in a level stands that says nothing, in points. */
const USUAL = 18

export function writeList(odt: Odt, spot: Spot, list: Element, around?: Around): string {
  const style = attr(list, 'style-name') ?? around?.style ?? ''
  const level = around ? Math.min(8, around.level + 1) : 0
  const own: Around = { level, style, series: seriesOf(odt, list, style, around) }
  const levelsOf = (name: string) => odt.styles.lists.get(name) ?? []
  let html = ''
  for (const item of kids(list)) {
    if (item.localName !== 'list-item' && item.localName !== 'list-header') continue
    // An item may look like those of another list and still count in its own.
    const levels = levelsOf(attr(item, 'style-override') ?? style)
    const start = Number.parseInt(attr(item, 'start-value') ?? '', 10)
    let isFirst = item.localName === 'list-item'
    for (const child of kids(item)) {
      if (child.localName === 'list') html += writeList(odt, spot, child, own)
      else if (child.localName === 'p' || child.localName === 'h') {
        const data = isFirst ? clauseData(odt, levels, own.series, level, start) : { more: String(level) }
        html += odt.writeItem(odt, spot, child, { level: levels[level] ?? PLAIN, data })
      } else html += odt.write(odt, spot, [child])
      isFirst = false
    }
  }
  return html
}

/** A list may go on from another one, named by its id, or from the last one of its style. */
function seriesOf(odt: Odt, list: Element, style: string, around: Around | undefined): string {
  const { series } = odt
  const id = attr(list, 'id')
  const from = attr(list, 'continue-list')
  const goesOn = attr(list, 'continue-numbering') === 'true'
  const inner = around && (attr(list, 'style-name') ?? around.style) === around.style
  const known =
    (from !== undefined && series.get(`id ${from}`)) ||
    (inner && around.series) ||
    (goesOn && series.get(`style ${style}`))
  const name = known || (id ?? `list${series.size}`)
  series.set(name, name)
  series.set(`style ${style}`, name)
  if (id !== undefined) series.set(`id ${id}`, name)
  return name
}

/** What a clause of this list and level says of its number. */
export function clauseData(
  odt: Odt,
  levels: readonly ListLevel[],
  series: string,
  level: number,
  start = Number.NaN,
): Readonly<Record<string, string | undefined>> {
  const own = levels[level] ?? PLAIN
  const starts = Array.from({ length: level + 1 }, (_, at) => levels[at]?.start ?? 1)
  const alignment = kid(own.left, 'list-level-label-alignment')
  const isTight =
    own.left && !alignment && !['width', 'distance'].some(name => points(attr(own.left, `min-label-${name}`)))
  const gap = isTight ? 'nothing' : attr(alignment, 'label-followed-by')
  return {
    list: series,
    level: String(level),
    num: signOf(levels, level) || undefined,
    starts: starts.some(first => first !== 1) ? starts.join(' ') : undefined,
    anew: Number.isNaN(start) ? undefined : `${odt.starts.push(start)}:${start}`,
    gap: gap === 'space' ? 'space' : gap === 'nothing' ? 'none' : undefined,
  }
}

function kindOf(format: string): string {
  if (/^[аА],/.test(format)) return format.charAt(0)
  if (format.startsWith('01')) return '0'
  return /^[1aAiI]$/.test(format) ? format : '1'
}

function signOf(levels: readonly ListLevel[], level: number): string {
  const { isNumbered, format, sign = '•', font, shown, prefix, suffix, pattern } = levels[level] ?? PLAIN
  if (!isNumbered) {
    if (!/[\ue000-\uf8ff]/.test(sign)) return sign.trim()
    const known = symbolSign(font, sign.charCodeAt(0))
    return /^[\0-\xff\ue000-\uf8ff]/.test(known) ? '•' : known
  }
  if (!format) return ''
  const number = (at: number) => {
    const { format: kind = '1' } = levels[at] ?? {}
    return kind && `%${at + 1}${kindOf(kind)}`
  }
  if (pattern)
    return pattern.replace(/%(\d+)%([^%]*)/g, (_, at: string, behind: string) => {
      const written = number(Number(at) - 1)
      return written && written + behind
    })
  const upper = Array.from({ length: Math.min(shown, level + 1) }, (_, at) => number(level + 1 - shown + at))
  return prefix + upper.filter(Boolean).join('.') + suffix
}

/** Where a paragraph of a list stands: where it says itself, else where the level has its text. */
export function listIndents(odt: Odt, name: string | undefined, { level, data }: ListPlace): ParaProps {
  const isClause = data?.['list'] !== undefined
  const own = odt.styles.indentsInList(name)
  const place = level.left
  const aligned = kid(place, 'list-level-label-alignment')
  const length = (element: Element | undefined, property: string) => points(attr(element, property)) ?? 0
  // Newer files give the place of the text itself, older ones the room before and behind the number.
  const room = length(place, 'min-label-width')
  const usual = aligned
    ? { left: length(aligned, 'margin-left'), first: length(aligned, 'text-indent') }
    : place
      ? { left: length(place, 'space-before') + room, first: -room }
      : { left: USUAL * (Number(data?.['level'] ?? data?.['more'] ?? 0) + 1), first: -USUAL }
  const stop = points(attr(aligned, 'list-tab-stop-position'))
  const left = points(own?.['margin-left'] ?? own?.['margin']) ?? usual.left
  const first = points(own?.['text-indent']) ?? usual.first
  const tabs = isClause && stop !== undefined && stop !== left ? [{ pos: stop, al: 'left' }] : undefined
  return { left, first: isClause ? first : 0, ...(tabs && { tabs }) }
}

/** What the character style of a level gives its numbers. */
export const numberLook = (odt: Odt, { level }: ListPlace, look: RunProps): RunProps =>
  level.isNumbered ? textLook(odt.styles.resolve('text', 'text', level.style), look) : look
