// For tests: small compound files.

const SECTOR = 512
const [END, FREE] = [0xfffffffe, 0xffffffff]

export interface Form {
  /** The chain of the directory comes back to its beginning, and all entries point at the first one. */
  rings?: boolean
  /** The streams stand in a folder of this name. */
  folder?: string
}

/** A file with these streams under its root, none of them in small sectors. */
export function compoundFile(
  streams: Readonly<Record<string, Uint8Array>>,
  { rings = false, folder }: Form = {},
): Uint8Array {
  const folders = ['Root Entry', ...(folder ? [folder] : [])].map(name => [name, new Uint8Array()] as const)
  const entries = [...folders, ...Object.entries(streams)]
  const sectorsOf = (length: number) => Math.ceil(length / SECTOR)
  const directory = sectorsOf(entries.length * 128)
  const content = entries.reduce((sum, [, bytes]) => sum + sectorsOf(bytes.length), 0)
  const tables = Math.ceil((directory + content + 2) / (SECTOR / 4 - 1)) + 1
  const file = new Uint8Array((1 + tables + directory + content) * SECTOR)
  const view = new DataView(file.buffer)
  const write = (at: number, ...numbers: number[]) => {
    for (const [index, number] of numbers.entries()) view.setUint32(at + index * 4, number, true)
  }
  const link = (sector: number, next: number) => write(SECTOR + sector * 4, next)
  const chain = (first: number, length: number) => {
    for (let sector = first; sector < first + length; sector++)
      link(sector, sector < first + length - 1 ? sector + 1 : END)
  }
  file.set([0xd0, 0xcf, 0x11, 0xe0])
  view.setUint16(30, 9, true)
  write(44, tables, tables)
  file.fill(0xff, 68, SECTOR)
  write(76, ...Array.from({ length: tables }, (_, index) => index))
  file.fill(0xff, SECTOR, SECTOR * (1 + tables))
  chain(tables, directory)
  if (rings) link(tables + directory - 1, tables)

  let sector = tables + directory
  for (const [index, [name, bytes]] of entries.entries()) {
    const entry = (1 + tables) * SECTOR + index * 128
    for (const [at, sign] of [...name].entries()) view.setUint16(entry + at * 2, sign.charCodeAt(0), true)
    view.setUint16(entry + 64, name.length * 2 + 2, true)
    const isFolder = index < folders.length
    const next = !isFolder && index < entries.length - 1 ? index + 1 : FREE
    write(entry + 68, rings ? 0 : FREE, next, isFolder ? index + 1 : FREE)
    write(entry + 116, sector, bytes.length)
    chain(sector, sectorsOf(bytes.length))
    file.set(bytes, (1 + sector) * SECTOR)
    sector += sectorsOf(bytes.length)
  }
  return file
}
