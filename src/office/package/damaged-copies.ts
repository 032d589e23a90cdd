// Damaged copies of an Office file for tests, the same ones at each run: flipped bits, cuts, missing, cut and swapped parts.
import { readZip } from '../../shell/zip/read'
import { writeZip } from '../../shell/zip/write'

export interface DamagedCopy {
  /** What was done to the file. */
  damage: string
  bytes: Uint8Array<ArrayBuffer>
}

async function damagedCopies(file: Uint8Array<ArrayBuffer>): Promise<DamagedCopy[]> {
  const copies: DamagedCopy[] = []
  let seed = 7
  const random = (limit: number): number => {
    seed = (Math.imul(seed, 1_103_515_245) + 12_345) >>> 0
    return Math.floor((seed / 2 ** 32) * limit)
  }
  for (let i = 0; i < 60; i++) {
    const [at, bit] = [random(file.length), random(8)]
    const bytes = file.slice()
    bytes[at] = (bytes[at] ?? 0) ^ (1 << bit)
    copies.push({ damage: `bit ${bit} of byte ${at} flipped`, bytes })
  }
  for (let i = 1; i < 10; i++) {
    const bytes = file.slice(0, (file.length * i) / 10)
    copies.push({ damage: `cut after ${bytes.length} bytes`, bytes })
  }
  const parts = await readZip(file)
  for (const [name, content] of parts) {
    const others = new Map(parts)
    others.delete(name)
    copies.push({ damage: `without ${name}`, bytes: await writeZip(others) })
    const cut = new Map(parts).set(name, content.slice(0, content.length * 0.6))
    copies.push({ damage: `${name} cut`, bytes: await writeZip(cut) })
    for (const [other, its] of parts) {
      // Two sheets in each other's place are as good a workbook.
      if (other <= name || other.replace(/\d/g, '') === name.replace(/\d/g, '')) continue
      const swapped = new Map(parts).set(name, its).set(other, content)
      copies.push({ damage: `${name} and ${other} in each other's place`, bytes: await writeZip(swapped) })
    }
  }
  return copies
}

/**
 * The damages by which a file opens with other content and nobody says so. `read` gives the content as a text, and
 * undefined when it says that the file is damaged; failing is fine too.
 */
export async function silentDamages(
  file: Uint8Array<ArrayBuffer>,
  read: (bytes: Uint8Array<ArrayBuffer>) => Promise<string | undefined>,
): Promise<string[]> {
  const whole = await read(file)
  if (whole === undefined) throw new Error('The file itself counts as damaged')
  const silent: string[] = []
  for (const { damage, bytes } of await damagedCopies(file)) {
    const content = await read(bytes).catch(() => undefined)
    if (content !== undefined && content !== whole) silent.push(damage)
  }
  return silent
}
