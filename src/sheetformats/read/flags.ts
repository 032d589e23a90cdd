// Attributes that say yes or no.
import { attr } from '../../ooxml/xml'

export const isOn = (element: Element | undefined, name: string): boolean =>
  /^(?:1|true)$/.test(attr(element, name) ?? '')
