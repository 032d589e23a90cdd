// Lists. A list names its style, or takes that of the list around it; the style says for each level what stands
// before the items and where their text begins.

import type { ListLevel } from '../../office/open-document/styles'
import { attr, kid, kids, points } from '../../office/open-document/xml'
import { paraCss, pt } from '../docx/read/text/css'
import { paragraphLook } from './looks'
import type { Odt, Spot } from './odt'

interface Around {
  readonly depth: number
  readonly style?: string
  /** Where the text of the list around begins, in points. */
  readonly left: number
}

const PLAIN: ListLevel = { isNumbered: false, format: '', suffix: '', start: 1, shown: 1 }
/** The least room that a number or bullet needs, in points. */
const LEAST_INDENT = 12
const USUAL_INDENT = 18

export function writeList(
  odt: Odt,
  spot: Spot,
  list: Element,
  around: Around = { depth: 0, left: 0 },
): string {
  const style = attr(list, 'style-name') ?? around.style
  const levels = odt.styles.lists.get(style ?? '') ?? []
  const level = levels[around.depth] ?? PLAIN
  const isMultilevel =
    level.isNumbered &&
    level.format === '1' &&
    levels.some(({ shown, format }) => shown > 1 && format === '1')
  const left = Math.max(around.left + LEAST_INDENT, leftOf(level) ?? around.left + USUAL_INDENT)
  const inner: Around = { depth: around.depth + 1, style, left }

  // A list may go on from another one, named by its id, or from the last one of its style.
  const place = `${around.depth} ${style}`
  const from = attr(list, 'continue-list') ?? (attr(list, 'continue-numbering') === 'true' ? place : '')
  const own = kids(list, 'list-item')[0]
  const start = Number.parseInt(attr(own, 'start-value') ?? '', 10)
  const first = Number.isNaN(start) ? (odt.reached.get(from) ?? level.start - 1) + 1 : start
  let number = first - 1
  let items = ''
  let before = ''
  for (const item of kids(list)) {
    if (item.localName !== 'list-item' && item.localName !== 'list-header') continue
    const [only, ...others] = kids(item)
    if (only?.localName === 'list' && others.length === 0) {
      // An item that is only a list has no number: its list hangs on the item before, or stands for this one.
      const hung = writeList(odt, spot, only, items ? inner : { ...inner, left: around.left })
      if (items) items = items.replace(/<\/li>$/, `${hung}</li>`)
      else before += hung
      continue
    }
    const restart = Number.parseInt(attr(item, 'start-value') ?? '', 10)
    number = Number.isNaN(restart) ? number + 1 : restart
    items += itemHtml(odt, spot, item, inner)
  }
  odt.reached.set(place, number)
  const id = attr(list, 'id')
  if (id !== undefined) odt.reached.set(id, number)
  if (!items) return before

  if (isMultilevel)
    return `${before}<ol class="ml"${first === 1 ? '' : ` style="counter-reset:ml ${first - 1}"`}>${items}</ol>`
  const css = `margin-top:0;margin-bottom:0;padding-left:${pt(left - around.left)}`
  if (!level.isNumbered || !level.format) return `${before}<ul style="${css}">${items}</ul>`
  const type = level.format === '1' && level.suffix === ')' ? '1)' : level.format
  const marks = `${/^([aAiI]|1\))$/.test(type) ? ` type="${type}"` : ''}${first === 1 ? '' : ` start="${first}"`}`
  return `${before}<ol${marks} style="${css}">${items}</ol>`
}

/** Newer files give the place of the text itself, older ones the room before and behind the number. */
function leftOf({ left }: ListLevel): number | undefined {
  const aligned = points(attr(kid(left, 'list-level-label-alignment'), 'margin-left'))
  if (aligned !== undefined) return aligned
  const room = [attr(left, 'space-before'), attr(left, 'min-label-width')].map(points)
  return room.some(length => length !== undefined)
    ? room.reduce<number>((sum, length) => sum + (length ?? 0), 0)
    : undefined
}

/** The first paragraph is the item's own line; what else it holds follows in blocks. */
function itemHtml(odt: Odt, spot: Spot, item: Element, inner: Around): string {
  const [first, ...rest] = kids(item)
  if (!first) return ''
  const isText = first.localName === 'p' || first.localName === 'h'
  const blocks = (isText ? rest : [first, ...rest]).map(child =>
    child.localName === 'list' ? writeList(odt, spot, child, inner) : odt.write(odt, spot, [child]),
  )
  if (!isText) {
    const css = paraCss(paragraphLook({}, undefined), true, 0).join(';')
    return `<li style="${css}">${blocks.join('')}</li>`
  }
  return `${odt.writeItem(odt, spot, first).replace('</li>', '')}${blocks.join('')}</li>`
}
