// Content controls and other frames around text, as their file has them. What they say of their text goes where that has
// changed.
import { symbol } from '../../../../office/binary/symbols'
import { attr, deep, kid, kids } from '../../../../office/xml'
import { xmlOf } from '../../markup'

/** What goes away with other parts. */
const TIES = ['w:placeholder', 'w:dataBinding', 'w15:dataBinding']

/** Controls that hold a single line and nothing else. */
const OF_ONE_LINE = ['w:text', 'w:date', 'w:comboBox', 'w:dropDownList', 'w14:checkbox']

/** The frame `thing` around content that shows the text `now`. Only one of those that are copied `keepsId`. */
export function framed(
  thing: Element,
  { now, isHint, keepsId }: { now: string; isHint: boolean; keepsId: boolean },
  content: string,
): string {
  const open = xmlOf(thing.cloneNode(false) as Element).replace(/\/>$/, '>')
  const close = `</${thing.nodeName}>`
  if (thing.nodeName !== 'w:sdt') {
    const properties = kids(thing).find(({ nodeName }) => nodeName.endsWith('Pr'))
    return `${open}${properties ? xmlOf(properties) : ''}${content}${close}`
  }
  const properties = (kid(thing, 'w:sdtPr') ?? thing).cloneNode(true) as Element
  for (const name of TIES) for (const tie of deep(properties, name)) tie.remove()
  for (const later of kids(properties)) if (!/^w(1[45])?:/.test(later.nodeName)) later.remove()
  if (!keepsId) kid(properties, 'w:id')?.remove()
  if (!isHint) kid(properties, 'w:showingPlcHdr')?.remove()
  if (/<w:p[ >].*<w:p[ >]/s.test(content)) for (const name of OF_ONE_LINE) kid(properties, name)?.remove()
  if (plain(now) !== plain(textOf(kid(thing, 'w:sdtContent')))) forget(properties, now)
  return `${open}${xmlOf(properties)}<w:sdtContent>${content}</w:sdtContent>${close}`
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

const textOf = (element: Element | undefined): string =>
  deep(element, 'w:t')
    .map(({ textContent }) => textContent)
    .join('')

const plain = (text: string): string => text.replace(/\s+/g, '')
