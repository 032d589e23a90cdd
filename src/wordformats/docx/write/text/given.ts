// What a paragraph has before it says anything: by its style, and by the words of its source. Only what the page shows
// otherwise is said beside them.
import { TWIPS_PER_POINT } from '../../../../office/units'
import { attr, kid } from '../../../../office/xml'
import type { ParaProps } from '../../read/parts/properties'
import type { OwnWords } from '../source/own-words'

export interface Given {
  /** Undefined where paragraphs say everything themselves. */
  readonly base?: ParaProps | undefined
  readonly own?: OwnWords | undefined
}

/** A part of a property that can change alone. */
export interface Part {
  /** Its attributes. */
  readonly xml: () => string
  readonly isGiven: boolean
  /** The attributes by which files say it. */
  readonly names: readonly string[]
}

/**
 * The property with all its parts, or nothing where all are given. Beside the same property in the words of the source only
 * those parts stand that it lacks. `saysAll` is for paragraphs to which others than their style have a word, too.
 */
export function partsXml(name: string, parts: readonly Part[], { own }: Given, saysAll: boolean): string {
  if (!saysAll && parts.every(({ isGiven }) => isGiven)) return ''
  const words = kid(own?.element, `w:${name}`)
  const isNamed = ({ names }: Part) => names.some(part => attr(words, `w:${part}`) !== undefined)
  const said = parts.filter(part => !part.isGiven || (saysAll && !isNamed(part)))
  const xml = said.map(part => part.xml()).join('')
  return xml && `<w:${name}${xml}/>`
}

/** Whether a length in twips is one in points; screens round lengths. */
export const isNear = (one: number, points = 0): boolean => Math.abs(one - points * TWIPS_PER_POINT) <= 1
