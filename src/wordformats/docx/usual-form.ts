// The format has a strict form, which gives other names to the same things and says lengths with their units. It is brought
// to the usual form as a whole: so all that such a file says is understood, and can stand in the file that is written.
import { textOfPart } from '../../office/part-text'
import type { ZipPackage } from '../../shell/zip/read'

const STRICT = 'purl.oclc.org/ooxml'
/** Each part names its form at its beginning. */
const BEGINNING = 4000

export function inUsualForm(parts: ZipPackage): ZipPackage {
  const usual: ZipPackage = new Map()
  for (const [name, part] of parts) usual.set(name, isStrict(name, part) ? translated(part) : part)
  return usual
}

function isStrict(name: string, part: Uint8Array): boolean {
  if (!/\.(xml|rels)$/i.test(name)) return false
  // In UTF-16 there is a zero beside each letter.
  return new TextDecoder('latin1').decode(part.subarray(0, BEGINNING)).replaceAll('\0', '').includes(STRICT)
}

const translated = (part: Uint8Array): Uint8Array<ArrayBuffer> =>
  new TextEncoder().encode(
    textOfPart(part)
      .replace(/^(<\?xml[^>]*?)\s+encoding=["'][^"']*["']/, '$1')
      .replace(/http:\/\/purl\.oclc\.org\/ooxml\/(\w+)\/([\w/]+)/g, addressOf)
      .replace(/\s[\w.-]+:conformance="strict"/, '')
      .replace(/<w:\w+\s[^>]*="-?[\d.]+(?:mm|cm|in|pt|pc|pi)"[^>]*>/g, inNumbers),
  )

const addressOf = (_: string, family: string, name: string): string =>
  `http://schemas.openxmlformats.org/${family}/2006/${name.replace(/(extended|custom)Properties/, '$1-properties')}`

/** In points */
const UNITS = new Map([
  ['mm', 72 / 25.4],
  ['cm', 72 / 2.54],
  ['in', 72],
  ['pt', 1],
  ['pc', 12],
  ['pi', 12],
])

/** Sizes of letters count in half-points, all other lengths in twentieths. */
const HALF_POINTS = /^<w:(sz|szCs|kern|position|hps\w*)\s/

const inNumbers = (tag: string): string =>
  tag.replace(/="(-?[\d.]+)(mm|cm|in|pt|pc|pi)"/g, (_, length: string, unit: string) => {
    const points = Number(length) * (UNITS.get(unit) ?? 1)
    return `="${Math.round(points * (HALF_POINTS.test(tag) ? 2 : 20))}"`
  })
