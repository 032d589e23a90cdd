// The XML of presentation files as text.

import { XML_DECLARATION } from '../../office/xml-text'
import { hex } from '../../shell/safe/colours'

const FORMATS = 'http://schemas.openxmlformats.org'
export const MAIN = `${FORMATS}/drawingml/2006/main`
export const RELATIONSHIPS = `${FORMATS}/officeDocument/2006/relationships`

/** The language of the texts that the suite writes. */
export const LANGUAGE = 'uz-Latn-UZ'

/** A part with its root element, such as "p:sld". */
export const part = (root: string, content: string, attributes = ''): string =>
  `${XML_DECLARATION}<${root} xmlns:a="${MAIN}" xmlns:r="${RELATIONSHIPS}" xmlns:p="${FORMATS}/presentationml/2006/main"${attributes}>${content}</${root}>`

export const partType = (name: string): string =>
  `application/vnd.openxmlformats-officedocument.presentationml.${name}+xml`

export const emu = (px: number): number => Math.round((Number.isFinite(px) ? px : 0) * 9525)

/** An element with its attributes, each led by a space. */
export const element = (name: string, attributes: string, content = ''): string =>
  content ? `<${name}${attributes}>${content}</${name}>` : `<${name}${attributes}/>`

/** A colour that is written out. */
export const rgb = (color: unknown, changes = ''): string =>
  element('a:srgbClr', ` val="${hex(color)}"`, changes)
