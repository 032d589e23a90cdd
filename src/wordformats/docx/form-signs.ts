// What a form field shows that holds no text itself: a box to tick, or the chosen entry of a list.
import { attr, deep, kid, kids } from '../../office/xml'
import { isOn } from './read/parts/properties'

/** The sign of a field, by a run or a mark that begins it; empty for all other fields. */
export function signOfForm(begin: Element): string {
  const [data] = deep(begin, 'w:ffData')
  const box = kid(data, 'w:checkBox')
  if (box) return isOn(kid(box, 'w:checked') ?? kid(box, 'w:default')) ? '☒' : '☐'
  const list = kid(data, 'w:ddList')
  const chosen = attr(kid(list, 'w:result') ?? kid(list, 'w:default'), 'w:val')
  return attr(kids(list, 'w:listEntry')[Number(chosen ?? 0)], 'w:val') ?? ''
}
