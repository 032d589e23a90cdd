// Attributes that say yes or no.
import { attr } from '../../office/xml'

export const isOn = (element: Element | undefined, name: string): boolean =>
  /^(?:1|true)$/.test(attr(element, name) ?? '')
