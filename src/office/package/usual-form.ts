// Office files have a strict form, which gives other addresses to the same things. It is brought to the usual one as a whole: so
// what stays of such a file can stand in the one that is written.
import type { ZipPackage } from '../../shell/zip/read'
import { textOfPart } from '../part-text'

const STRICT = 'purl.oclc.org/ooxml'
/** Each part names its form at its beginning. */
const BEGINNING = 4000

/** `change` is for what a kind of document says otherwise as well, and gets the XML of each strict part. */
export function inUsualForm(parts: ZipPackage, change = (xml: string): string => xml): ZipPackage {
  const usual: ZipPackage = new Map()
  for (const [name, part] of parts) usual.set(name, isStrict(name, part) ? translated(part, change) : part)
  return usual
}

function isStrict(name: string, part: Uint8Array): boolean {
  if (!/\.(xml|rels)$/i.test(name)) return false
  // In UTF-16 there is a zero beside each letter.
  return new TextDecoder('latin1').decode(part.subarray(0, BEGINNING)).replaceAll('\0', '').includes(STRICT)
}

const translated = (part: Uint8Array, change: (xml: string) => string): Uint8Array<ArrayBuffer> =>
  new TextEncoder().encode(
    change(
      textOfPart(part)
        .replace(/^(<\?xml[^>]*?)\s+encoding=["'][^"']*["']/, '$1')
        .replace(/http:\/\/purl\.oclc\.org\/ooxml\/(\w+)\/([\w/]+)/g, addressOf),
    ),
  )

const addressOf = (_: string, family: string, name: string): string =>
  `http://schemas.openxmlformats.org/${family}/2006/${name.replace(/(extended|custom)Properties/, '$1-properties')}`
