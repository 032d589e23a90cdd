// Old Office files, and protected ones of today, are compound files: a small file system in one file. Its sectors
// are linked by a table; small streams share the sectors of one large stream. Damaged files may point anywhere,
// also in circles: no chain is longer than the file has sectors, and each entry is visited once.

export interface CompoundFile {
  /** The lower-case names directly under the root, or in the folder that was asked for. */
  readonly names: ReadonlySet<string>
  /** Something is missing: a download that broke off, or a table that no longer leads through all of a stream. */
  isDamaged(): boolean
  /** The bytes of a stream, as far as the file holds them; undefined when there is none of that name. */
  stream(name: string): Uint8Array | undefined
}

interface Entry {
  readonly name: string
  readonly left: number
  readonly right: number
  readonly child: number
  readonly isStream: boolean
  readonly start: number
  readonly size: number
}

/** Sectors that aren't numbered from here on are marks: the end of a chain, a free place. */
const NO_SECTOR = 0xfffffffa
const HEADER_TABLES = 109
const ENTRY = 128
const SMALL_SECTOR = 64
const FOLDER = 1
const LARGEST_DIRECTORY = 4 * 1024 * 1024

/** Undefined for other files, for those whose directory can't be read, and for a folder that isn't there. */
export function openCompoundFile(bytes: Uint8Array, folder?: string): CompoundFile | undefined {
  const view = new DataView(bytes.buffer, bytes.byteOffset, bytes.byteLength)
  if (bytes.length < 512 || view.getUint32(0) !== 0xd0cf11e0) return undefined
  const sectorSize = 2 ** Math.min(16, Math.max(7, view.getUint16(30, true)))
  const count = Math.ceil(bytes.length / sectorSize)
  /** Which chain has led to a sector, and as its how many-th. Chains of sound files never meet, nor come back. */
  const places = new Float64Array(count)
  const startOf = (sector: number) => (sector + 1) * sectorSize
  const numberAt = (place: number) => (place + 4 <= bytes.length ? view.getUint32(place, true) : NO_SECTOR)

  const tables = tableSectors()
  const next = (sector: number): number => {
    const table = tables[Math.floor((sector * 4) / sectorSize)]
    return table === undefined ? NO_SECTOR : numberAt(startOf(table) + ((sector * 4) % sectorSize))
  }

  /** The sectors that hold the table: a list in the header, which goes on in sectors of its own. */
  function tableSectors(): number[] {
    const sectors: number[] = []
    const take = (place: number, entries: number) => {
      for (let entry = 0; entry < entries; entry++) {
        const sector = numberAt(place + entry * 4)
        if (sector < count) sectors.push(sector)
      }
    }
    take(76, HEADER_TABLES)
    const inSector = sectorSize / 4 - 1
    let more = numberAt(68)
    for (let seen = 0; more < count && seen < count; seen++) {
      take(startOf(more), inSector)
      more = numberAt(startOf(more) + inSector * 4)
    }
    return sectors
  }

  /** The sectors that hold so many bytes, or as many of them as the chain leads to. */
  function chainOf(first: number, size: number): number[] {
    const chain: number[] = []
    for (let sector = first; sector < count && chain.length * sectorSize < size; sector = next(sector)) {
      const place = first * count + chain.length + 1
      if ((places[sector] || place) !== place) break
      places[sector] = place
      chain.push(sector)
    }
    return chain
  }

  function read(first: number, size: number): Uint8Array {
    const room = Math.min(size, bytes.length)
    const content = new Uint8Array(room)
    let at = 0
    for (const sector of chainOf(first, room)) {
      const from = startOf(sector)
      content.set(bytes.subarray(from, Math.min(from + sectorSize, from + room - at)), at)
      at += sectorSize
    }
    return at < room ? content.subarray(0, at) : content
  }

  const entries = directory(read(numberAt(48), LARGEST_DIRECTORY))
  const [root] = entries
  const under = entriesIn(entries, root)
  const top = folder === undefined ? under : entriesIn(entries, under.get(folder.toLowerCase()))
  if (!root || top.size === 0) return undefined
  const smallLimit = numberAt(56)
  let small: { room: Uint8Array; links: DataView } | undefined

  /** Small streams lie in the root's own one, linked by a table of their own. */
  function readSmall({ start, size }: Entry): Uint8Array {
    if (!small) {
      const links = read(numberAt(60), numberAt(64) * sectorSize)
      small = {
        room: read(root?.start ?? NO_SECTOR, root?.size ?? 0),
        links: new DataView(links.buffer, links.byteOffset, links.byteLength),
      }
    }
    const { room, links } = small
    const content = new Uint8Array(Math.min(size, room.length))
    let at = 0
    for (let sector = start; at < content.length && sector * SMALL_SECTOR < room.length; at += SMALL_SECTOR) {
      const from = sector * SMALL_SECTOR
      content.set(room.subarray(from, Math.min(from + SMALL_SECTOR, from + content.length - at)), at)
      sector = sector * 4 + 4 <= links.byteLength ? links.getUint32(sector * 4, true) : NO_SECTOR
    }
    return content.subarray(0, at)
  }

  const isWhole = (entry: Entry): boolean =>
    entry.size < smallLimit
      ? readSmall(entry).length === entry.size
      : chainOf(entry.start, entry.size).length * sectorSize >= entry.size

  /** A stream is shorter than it should be, or the table links sectors that aren't there or has lost its own end. */
  function isDamaged(): boolean {
    if (tables.length < numberAt(44)) return true
    for (const entry of top.values()) if (entry.isStream && !isWhole(entry)) return true
    for (let sector = 0; sector < tables.length * (sectorSize / 4); sector++) {
      const linked = next(sector)
      if (linked < NO_SECTOR && startOf(linked) >= bytes.length) return true
    }
    return false
  }

  return {
    names: new Set(top.keys()),
    isDamaged,
    stream(name) {
      const entry = top.get(name.toLowerCase())
      return entry && (entry.size < smallLimit ? readSmall(entry) : read(entry.start, entry.size))
    },
  }
}

function directory(bytes: Uint8Array): Entry[] {
  const view = new DataView(bytes.buffer, bytes.byteOffset, bytes.byteLength)
  const entries: Entry[] = []
  for (let at = 0; at + ENTRY <= bytes.length; at += ENTRY) {
    // The length counts the closing zero character.
    const letters = Math.max(0, Math.min(view.getUint16(at + 64, true), 64) / 2 - 1)
    let name = ''
    for (let k = 0; k < letters; k++) name += String.fromCharCode(view.getUint16(at + k * 2, true))
    const number = (place: number) => view.getUint32(at + place, true)
    entries.push({
      name: name.toLowerCase(),
      left: number(68),
      right: number(72),
      child: number(76),
      isStream: bytes[at + 66] !== FOLDER,
      start: number(116),
      size: number(120),
    })
  }
  return entries
}

/** The entries of a folder form a binary tree; what lies inside folders of its own isn't entered. */
function entriesIn(entries: readonly Entry[], folder: Entry | undefined): Map<string, Entry> {
  const found = new Map<string, Entry>()
  const visited = new Set<number>()
  const waiting = folder ? [folder.child] : []
  for (let index = waiting.pop(); index !== undefined; index = waiting.pop()) {
    const entry = entries[index]
    if (!entry || visited.has(index)) continue
    visited.add(index)
    found.set(entry.name, entry)
    waiting.push(entry.left, entry.right)
  }
  return found
}
