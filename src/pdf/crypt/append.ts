// Adds objects at the end of a protected file, behind its own lock: all its passwords and permissions go on as they were.
import { joined, plainText } from './bytes'
import { cipherOf } from './ciphers'
import { aes } from './keys/aes'
import { type FileObject, trailerOf } from './objects'
import { withStrings } from './plain-file'
import { type Dictionary, findLastText, hasText, type Value, written } from './syntax'
import type { Unlocked } from './unlock'

/** The objects come in plain. Those with a known number take the place of the older ones. */
export async function appendHidden(
  bytes: Uint8Array,
  { security, key }: Unlocked,
  objects: Iterable<FileObject>,
): Promise<Uint8Array> {
  // From revision 5 on, one AES key serves the whole file; before that `cipherOf` derives a key
  // for each object from its number and generation.
  const one = security.revision >= 5 ? await aes(key) : undefined
  // The old bytes stay as they are at the front, so the places noted in the older tables still
  // hold. The line break counts in `length`, too.
  const parts: Uint8Array[] = [bytes, plainText('\n')]
  let length = bytes.length + 1
  const add = (part: Uint8Array | string) => {
    const data = typeof part === 'string' ? plainText(part) : part
    parts.push(data)
    length += data.length
  }
  const places = new Map<number, { at: number; generation: number }>()
  for (const { number, generation, value, data } of objects) {
    const hide = cipherOf('hide', key, number, generation, one)
    const hidden = await withStrings(value, hide(security.strings))
    const content = data && (await hide(security.streams)(data))
    // Counted after hiding, as AES adds a starting block and padding to the data.
    if (content && hidden instanceof Map) hidden.set('/Length', `${content.length}`)
    // Noted before the object is added, so that `at` is where its first byte will stand.
    places.set(number, { at: length, generation })
    add(`${number} ${generation} obj\n${written(hidden)}\n`)
    if (content) ['stream\n', content, '\nendstream\n'].forEach(add)
    add('endobj\n')
  }

  const before = startOfTable(bytes)
  const known = trailerOf(bytes)
  const numbers = [...places.keys()].sort((a, b) => a - b)
  const isTable = hasText(bytes, 'xref', before)
  // One more than the highest number in use. With a size of 12 and a new object 14 it is 15; a
  // stream of places takes 15 for itself and makes the size 16.
  const own = Math.max(Number(known?.get('/Size') ?? 0), (numbers.at(-1) ?? 0) + 1)
  const start = length
  // `/Prev` leads to the older table, where the objects that weren't replaced are still found.
  const trailer: Dictionary = new Map<string, Value>([
    ['/Size', `${isTable ? own : own + 1}`],
    ['/Prev', `${before}`],
  ])
  // `/Encrypt` and `/ID` go over unchanged: the old objects are still hidden with the key that
  // depends on them.
  for (const name of ['/Root', '/Info', '/ID', '/Encrypt']) {
    const entry = known?.get(name)
    if (entry !== undefined) trailer.set(name, entry)
  }
  const lines = numbers.map(number => ({ number, ...(places.get(number) ?? { at: 0, generation: 0 }) }))
  if (isTable) {
    const digits = (value: number, size: number) => `${value}`.padStart(size, '0')
    // Each object gets a section of its own, so gaps between numbers don't matter. An entry has to
    // be exactly 20 bytes long, with the space before the line break.
    const rows = lines.map(
      ({ number, at, generation }) => `${number} 1\n${digits(at, 10)} ${digits(generation, 5)} n \n`,
    )
    add(`xref\n${rows.join('')}trailer\n${written(trailer)}\n`)
  } else {
    // A file whose places stand in a stream goes on with one, which is never hidden.
    const all = [...lines, { number: own, at: start, generation: 0 }]
    // Seven bytes, as `/W` says below: the kind, four for the place, two for the generation,
    // highest byte first. Place 70000 is written 0, 1, 17, 112.
    const row = ({ at, generation }: { at: number; generation: number }) => [
      1,
      ...[24, 16, 8, 0].map(shift => (at >>> shift) & 255),
      generation >> 8,
      generation & 255,
    ]
    const data = Uint8Array.from(all.flatMap(row))
    trailer.set('/Type', '/XRef')
    trailer.set('/W', ['1', '4', '2'])
    trailer.set(
      '/Index',
      all.flatMap(({ number }) => [`${number}`, '1']),
    )
    trailer.set('/Length', `${data.length}`)
    add(`${own} 0 obj\n${written(trailer)}\nstream\n`)
    add(data)
    add('\nendstream\nendobj\n')
  }
  add(`startxref\n${start}\n%%EOF\n`)
  return joined(...parts)
}

/**
 * The place the last `startxref` names, or 0 where no number can be read behind it.
 */
function startOfTable(bytes: Uint8Array): number {
  const at = findLastText(bytes, 'startxref')
  return Number(/^startxref\s+(\d+)/.exec(String.fromCharCode(...bytes.subarray(at, at + 40)))?.[1] ?? 0)
}
