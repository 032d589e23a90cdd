// The directory of a ZIP archive: the one place that decides which entries an archive has and where their
// data stands. The bomb guard and every reader ask here, so that what is read is what was checked.
//
// An archive is read from its end: the end record names the central directory, whose headers follow each
// other. Headers beyond the declared count are listed too: a lying count hides nothing.
import { ZIP_LIMITS, zipBomb } from './limits'

export const STORED = 0
export const DEFLATED = 8

export interface ZipEntry {
  /** The path inside the archive, with "/" between folders. */
  readonly name: string
  /** STORED, DEFLATED or a method that nothing here reads. */
  readonly method: number
  readonly encrypted: boolean
  readonly crc: number
  /** The unpacked size that the directory states. It may lie. */
  readonly size: number
  readonly packedSize: number
  /** Where the local header stands, which the packed data follows. */
  readonly offset: number
}

export interface ZipDirectory {
  /** The number of entries that the archive claims to have. */
  readonly declared: number
  readonly entries: readonly ZipEntry[]
}

const END_SIZE = 22
const LONGEST_COMMENT = 65_535
const HEADER_SIZE = 46
const LOCAL_SIZE = 30
const WIDE = 0xffffffff

/**
 * Lists the entries of an archive; null for bytes that are none. An archive with too many entries is
 * refused as a bomb; a damaged directory gives the entries before the damage.
 */
export function readDirectory(bytes: Uint8Array, maxEntries = ZIP_LIMITS.maxEntries): ZipDirectory | null {
  if (bytes.length < END_SIZE || bytes[0] !== 0x50 || bytes[1] !== 0x4b) return null
  const view = new DataView(bytes.buffer, bytes.byteOffset, bytes.byteLength)
  const end = findEnd(view)
  if (end < 0) return null
  const { declared, start } = locate(view, end)
  if (declared > maxEntries) throw zipBomb()

  const entries: ZipEntry[] = []
  let at = start
  while (at + HEADER_SIZE <= bytes.length && view.getUint32(at, true) === 0x02014b50) {
    if (entries.length === maxEntries) throw zipBomb()
    const nameLength = view.getUint16(at + 28, true)
    const extraLength = view.getUint16(at + 30, true)
    const flags = view.getUint16(at + 8, true)
    const name = bytes.subarray(at + HEADER_SIZE, at + HEADER_SIZE + nameLength)
    entries.push({
      name: decodeName(name),
      method: view.getUint16(at + 10, true),
      encrypted: (flags & 1) === 1,
      crc: view.getUint32(at + 16, true),
      ...readSizes(view, at, at + HEADER_SIZE + nameLength, extraLength),
    })
    at += HEADER_SIZE + nameLength + extraLength + view.getUint16(at + 32, true)
  }
  return { declared, entries }
}

/**
 * The packed bytes of an entry, a view into the archive; null when they lie outside of it, or when what stands there
 * is not this entry: the archive gives each name twice.
 */
export function packedData(bytes: Uint8Array, entry: ZipEntry): Uint8Array | null {
  const { offset, packedSize } = entry
  if (offset + LOCAL_SIZE > bytes.length) return null
  const view = new DataView(bytes.buffer, bytes.byteOffset + offset, LOCAL_SIZE)
  const afterName = offset + LOCAL_SIZE + view.getUint16(26, true)
  const isEntry =
    view.getUint32(0, true) === 0x04034b50 &&
    decodeName(bytes.subarray(offset + LOCAL_SIZE, afterName)) === entry.name
  const start = afterName + view.getUint16(28, true)
  return isEntry ? bytes.subarray(start, start + packedSize) : null
}

/** The end record is the last thing in the archive but for a comment. */
function findEnd(view: DataView): number {
  const last = view.byteLength - END_SIZE
  for (let at = last; at >= Math.max(0, last - LONGEST_COMMENT); at--)
    if (view.getUint32(at, true) === 0x06054b50) return at
  return -1
}

/** Large archives (ZIP64) keep the true count and place in a second end record, found over a locator. */
function locate(view: DataView, end: number): { declared: number; start: number } {
  const declared = view.getUint16(end + 10, true)
  const start = view.getUint32(end + 16, true)
  const locator = end - 20
  if ((declared === 0xffff || start === WIDE) && locator >= 0) {
    const wide = view.getUint32(locator, true) === 0x07064b50 ? readWide(view, locator + 8) : view.byteLength
    if (wide + 56 <= view.byteLength && view.getUint32(wide, true) === 0x06064b50)
      return { declared: readWide(view, wide + 32), start: readWide(view, wide + 48) }
  }
  return { declared, start }
}

/** Sizes and place of an entry; those that don't fit into four bytes stand in the extra field. */
function readSizes(view: DataView, header: number, extra: number, extraLength: number) {
  let packedSize = view.getUint32(header + 20, true)
  let size = view.getUint32(header + 24, true)
  let offset = view.getUint32(header + 42, true)
  if (size === WIDE || packedSize === WIDE || offset === WIDE) {
    const end = Math.min(extra + extraLength, view.byteLength)
    let at = extra
    while (at + 4 <= end && view.getUint16(at, true) !== 1) at += 4 + view.getUint16(at + 2, true)
    const blockEnd = at + 4 <= end ? Math.min(at + 4 + view.getUint16(at + 2, true), end) : 0
    at += 4
    const next = (narrow: number): number => {
      if (narrow !== WIDE || at + 8 > blockEnd) return narrow
      at += 8
      return readWide(view, at - 8)
    }
    size = next(size)
    packedSize = next(packedSize)
    offset = next(offset)
  }
  return { size, packedSize, offset }
}

const readWide = (view: DataView, at: number): number => Number(view.getBigUint64(at, true))

const utf8 = new TextDecoder('utf-8', { fatal: true })

/** Names are UTF-8, marked as such or not; what isn't keeps one character for each byte. */
function decodeName(name: Uint8Array): string {
  try {
    return utf8.decode(name)
  } catch {
    // Some older code page: the name needs only to be the same each time.
    return Array.from(name, byte => String.fromCharCode(byte)).join('')
  }
}
