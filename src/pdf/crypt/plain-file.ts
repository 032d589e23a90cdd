// Writes the objects of a file anew, in the simplest form there is. The table of places is missing: the writing library,
// which every change goes through, finds the objects by itself.
import { joined, plainText } from './bytes'
import { objectsOf, trailerOf } from './objects'
import { type Dictionary, referenced, type Value, written } from './syntax'

export type Change = (data: Uint8Array) => Uint8Array | Promise<Uint8Array>

export interface Changes {
  strings: Change
  /** For the data of a stream, by its dictionary. */
  data(stream: Dictionary): Change
}

const NOTHING: Changes = { strings: data => data, data: () => data => data }

/** `changes` says what becomes of the strings and the data of each object. */
export async function plainFile(
  bytes: Uint8Array,
  changes: (number: number, generation: number) => Changes = () => NOTHING,
): Promise<Uint8Array> {
  const trailer: Dictionary = new Map(trailerOf(bytes))
  const lock = referenced(trailer.get('/Encrypt'))
  const parts: Uint8Array[] = [plainText('%PDF-1.7\n')]
  for (const { number, generation, value, data } of objectsOf(bytes)) {
    const isStream = data && value instanceof Map
    if (number === lock || (isStream && value.get('/Type') === '/XRef')) continue
    const change = changes(number, generation)
    const plain = await withStrings(value, change.strings)
    parts.push(plainText(`${number} ${generation} obj\n`))
    if (isStream && plain instanceof Map) {
      const content = await change.data(value)(data)
      plain.set('/Length', `${content.length}`)
      parts.push(plainText(`${written(plain)}\nstream\n`), content, plainText('\nendstream'))
    } else parts.push(plainText(written(plain)))
    parts.push(plainText('\nendobj\n'))
  }
  const kept = ['/Root', '/Info', '/ID', '/Size'].flatMap(name => {
    const entry = trailer.get(name)
    return entry === undefined ? [] : [[name, entry] as const]
  })
  parts.push(plainText(`trailer\n${written(new Map(kept))}\nstartxref\n0\n%%EOF\n`))
  return joined(...parts)
}

/** The value with every string inside it changed. */
export async function withStrings(value: Value, change: Change): Promise<Value> {
  if (typeof value === 'string') return value
  if (value instanceof Uint8Array) return change(value)
  if (Array.isArray(value)) return Promise.all(value.map(item => withStrings(item, change)))
  const entries = Array.from(value, async ([key, item]) => [key, await withStrings(item, change)] as const)
  return new Map(await Promise.all(entries))
}
