// Parts of a package for those who only read them: most become plain objects, which takes a fraction of the time.
import { atOnce } from '../../shell/base/breath'
import { usesOtherPrefixes } from '../parse-xml'
import { plainReader, type XmlElement } from '../plain-tree'
import type { OfficePackage } from './package'

const readers = new WeakMap<OfficePackage, ReturnType<typeof plainReader>>()

/** Longer ones may be too large, which the package knows. */
const LONGEST = 16_000_000

/** The root element; undefined also when the part is not well-formed. */
export function plainPart(office: OfficePackage, part: string): XmlElement | undefined {
  const read = readers.get(office) ?? plainReader()
  readers.set(office, read)
  const text = office.text(part)
  if (text === undefined) return undefined
  const isPlain = text.length < LONGEST && !usesOtherPrefixes(text)
  return (isPlain ? atOnce(read(text)) : undefined) ?? office.xml(part)
}
