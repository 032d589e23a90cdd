// Content controls and other frames around text, as their file has them. What they say of their text goes where that has
// changed.
import { symbol } from '../../../../office/binary/symbols'
import { attr, deep, kid, kids } from '../../../../office/xml'
import { isCustomary, xmlOf } from '../../markup'
import type { DataStores } from './data-stores'

export interface Framed {
  /** The text that the frame shows now, and whether that is still its hint. */
  readonly now: string
  readonly isHint: boolean
  /** Copies and further pieces are frames of their own. */
  readonly isFirst: boolean
  readonly stores: DataStores | undefined
}

/** Controls that hold a single line and nothing else. */
const OF_ONE_LINE = ['w:text', 'w:date', 'w:comboBox', 'w:dropDownList', 'w14:checkbox']

/** Puts the frame `thing` around some content. */
export function framed(thing: Element, { now, isHint, isFirst, stores }: Framed, content: string): string {
  const open = xmlOf(thing.cloneNode(false) as Element).replace(/\/>$/, '>')
  const close = `</${thing.nodeName}>`
  if (thing.nodeName !== 'w:sdt') {
    const properties = kids(thing).find(({ nodeName }) => nodeName.endsWith('Pr'))
    return `${open}${properties ? xmlOf(properties) : ''}${content}${close}`
  }
  const properties = (kid(thing, 'w:sdtPr') ?? thing).cloneNode(true) as Element
  for (const later of kids(properties)) if (!isCustomary(later)) later.remove()
  if (!isFirst) kid(properties, 'w:id')?.remove()
  if (!stores?.hasHints) kid(properties, 'w:placeholder')?.remove()
  if (!isHint) kid(properties, 'w:showingPlcHdr')?.remove()
  if (/<w:p[ >].*<w:p[ >]/s.test(content)) for (const name of OF_ONE_LINE) kid(properties, name)?.remove()
  const isChanged = plain(now) !== plain(textOf(kid(thing, 'w:sdtContent')))
  const value = isChanged ? valueOfText(properties, now) : undefined
  for (const binding of kids(properties))
    if (binding.localName === 'dataBinding')
      if (!isFirst || !stores || (isChanged && value === undefined) || !stores.tie(binding, value))
        binding.remove()
  if (isChanged) forget(properties, now)
  return `${open}${xmlOf(properties)}<w:sdtContent>${content}</w:sdtContent>${close}`
}

/** The value that stands for a text in the data of the file; undefined where it isn't the text. */
function valueOfText(properties: Element, text: string): string | undefined {
  const list = kid(properties, 'w:dropDownList') ?? kid(properties, 'w:comboBox')
  const item = kids(list, 'w:listItem').find(
    one => (attr(one, 'w:displayText') ?? attr(one, 'w:value')) === text,
  )
  if (item) return attr(item, 'w:value') ?? text
  return (kid(properties, 'w:date') ?? kid(properties, 'w14:checkbox')) ? undefined : text
}

/** The text isn't the date any more that it was; a box may be ticked now. */
function forget(properties: Element, now: string): void {
  for (const date of deep(properties, 'w:date')) date.removeAttribute('w:fullDate')
  for (const box of deep(properties, 'w14:checkbox')) {
    const state = kid(box, 'w14:checkedState')
    const ticked = symbol(attr(state, 'w14:font'), attr(state, 'w14:val') ?? '2612')
    kid(box, 'w14:checked')?.setAttribute('w14:val', now.includes(ticked) ? '1' : '0')
  }
}

export const textOf = (element: Element | undefined): string =>
  deep(element, 'w:t')
    .map(({ textContent }) => textContent)
    .join('')

const plain = (text: string): string => text.replace(/\s+/g, '')
