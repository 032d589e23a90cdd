// The names at the top of an old Office file (a compound file: a small file system in one file, whose
// directory is a chain of sectors holding a tree of entries). They tell a document from a workbook.

const NO_SECTOR = 0xfffffffa
const HEADER_FAT_SECTORS = 109
const MOST_SECTORS = 4096
const ENTRY = 128

interface Entry {
  name: string
  left: number
  right: number
  child: number
}

/**
 * The lower-case names directly under the root; null when the directory can't be read. Damaged files may
 * point anywhere, also in circles: each sector and each entry is visited once.
 */
export function compoundNames(bytes: Uint8Array): Set<string> | null {
  try {
    const names = topNames(readEntries(new DataView(bytes.buffer, bytes.byteOffset, bytes.byteLength)))
    return names.size > 0 ? names : null
  } catch (error) {
    // A pointer out of the file: the rest can't be trusted either.
    if (error instanceof RangeError) return null
    throw error
  }
}

function readEntries(view: DataView): Entry[] {
  const sectorSize = 2 ** Math.min(view.getUint16(0x1e, true), 16)
  const fat: number[] = []
  for (let n = 0; n < HEADER_FAT_SECTORS; n++) {
    const sector = view.getUint32(0x4c + n * 4, true)
    if (sector < NO_SECTOR) fat.push(sector)
  }
  const next = (sector: number): number => {
    const perSector = sectorSize / 4
    const table = fat[Math.floor(sector / perSector)]
    if (table === undefined) return NO_SECTOR
    const at = (table + 1) * sectorSize + (sector % perSector) * 4
    return at + 4 <= view.byteLength ? view.getUint32(at, true) : NO_SECTOR
  }

  const entries: Entry[] = []
  const seen = new Set<number>()
  let sector = view.getUint32(0x30, true)
  while (sector < NO_SECTOR && !seen.has(sector) && seen.size < MOST_SECTORS) {
    seen.add(sector)
    const start = (sector + 1) * sectorSize
    const end = Math.min(start + sectorSize, view.byteLength)
    for (let at = start; at + ENTRY <= end; at += ENTRY) entries.push(readEntry(view, at))
    sector = next(sector)
  }
  return entries
}

function readEntry(view: DataView, at: number): Entry {
  const length = Math.min(view.getUint16(at + 64, true), 64)
  let name = ''
  // The length counts the closing zero character.
  for (let k = 0; k + 2 < length; k += 2) name += String.fromCharCode(view.getUint16(at + k, true))
  return {
    name: name.toLowerCase(),
    left: view.getUint32(at + 68, true),
    right: view.getUint32(at + 72, true),
    child: view.getUint32(at + 76, true),
  }
}

/** The siblings under the root entry form a binary tree; what lies inside them isn't entered. */
function topNames(entries: readonly Entry[]): Set<string> {
  const names = new Set<string>()
  const visited = new Set<number>()
  const waiting = entries[0] ? [entries[0].child] : []
  for (let index = waiting.pop(); index !== undefined; index = waiting.pop()) {
    const entry = entries[index]
    if (!entry || visited.has(index)) continue
    visited.add(index)
    names.add(entry.name)
    waiting.push(entry.left, entry.right)
  }
  return names
}
