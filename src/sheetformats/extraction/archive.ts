// Archives on their way to the library. It parses them itself, so it gets what the suite's own reader understood,
// written anew.
import type { ZipPackage } from '../../shell/zip/read'
import { writeZip } from '../../shell/zip/write'
import { readWithLibrary } from './library'
import type { RawBook } from './raw-book'

export const readParts = async (parts: ZipPackage): Promise<RawBook> =>
  readWithLibrary(await writeZip(parts, { storeUpTo: Number.POSITIVE_INFINITY }))
