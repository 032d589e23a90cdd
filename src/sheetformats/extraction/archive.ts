// Archives on their way to the library. It parses them itself, so it gets what the suite's own reader understood,
// written anew.
import { plainName } from '../../office/package/package'
import type { ZipPackage } from '../../shell/zip/read'
import { writeZip } from '../../shell/zip/write'
import { readWithLibrary } from './library'
import type { RawBook } from './raw-book'

export const readParts = async (parts: ZipPackage): Promise<RawBook> =>
  readWithLibrary(await writeZip(parts, { storeUpTo: Number.POSITIVE_INFINITY }))

/** Changes a part, however the archive spells its name. */
export function replacePart(
  parts: ZipPackage,
  part: string,
  content: string | Uint8Array<ArrayBuffer>,
): void {
  const name = [...parts.keys()].find(one => plainName(one) === plainName(part)) ?? part
  parts.set(name, typeof content === 'string' ? new TextEncoder().encode(content) : content)
}
