// Takes the protection off a file: every string and stream in plain, in a file of the simplest form. Its table of
// places is missing; the writing library, which every change goes through, finds the objects by itself.
import { type Aes, aes, decryptStored } from './aes'
import { joined, littleEndian, plainText } from './bytes'
import { md5 } from './md5'
import { objectsOf, trailerOf } from './objects'
import { mayChange, permissionsOf } from './permissions'
import { rc4 } from './rc4'
import { type Cipher, ProtectionError } from './security'
import { type Dictionary, referenced, type Value, written } from './syntax'
import { unlock } from './unlock'

type Opener = (data: Uint8Array) => Uint8Array | Promise<Uint8Array>

/** Null for a file without protection. Fails when the password doesn't fit or its author forbids every change. */
export async function decryptPdf(bytes: Uint8Array, password?: string): Promise<Uint8Array | null> {
  const unlocked = await unlock(bytes, password)
  if (!unlocked) return null
  const { security, key, owner } = unlocked
  if (!owner && !mayChange(permissionsOf(security.permissions))) throw new ProtectionError('denied')

  const trailer: Dictionary = new Map(trailerOf(bytes))
  const lock = referenced(trailer.get('/Encrypt'))
  const one = security.revision >= 5 ? await aes(key) : undefined
  const parts: Uint8Array[] = [plainText('%PDF-1.7\n')]
  for (const { number, generation, value, data } of objectsOf(bytes)) {
    const isStream = data && value instanceof Map
    if (number === lock || (isStream && value.get('/Type') === '/XRef')) continue
    const opener = openerOf(key, number, generation, one)
    const plain = await withStrings(value, opener(security.strings))
    parts.push(plainText(`${number} ${generation} obj\n`))
    if (isStream && plain instanceof Map) {
      const isOpen = (value.get('/Type') === '/Metadata' && !security.metadata) || hasOwnFilter(value)
      const content = isOpen ? data : await opener(security.streams)(data)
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

/** Streams with a crypt filter of their own stand in plain among the hidden ones. */
function hasOwnFilter(stream: Dictionary): boolean {
  const filter = stream.get('/Filter')
  return filter === '/Crypt' || (Array.isArray(filter) && filter.includes('/Crypt'))
}

/** Each object has a key of its own, except where `one` serves the whole file. */
function openerOf(
  key: Uint8Array,
  number: number,
  generation: number,
  one?: Aes,
): (cipher: Cipher) => Opener {
  const ownKey = (...more: Uint8Array[]) =>
    md5(joined(key, littleEndian(number, 3), littleEndian(generation, 2), ...more)).subarray(
      0,
      Math.min(key.length + 5, 16),
    )
  return cipher => {
    if (cipher === 'none') return data => data
    if (one) return data => decryptStored(one, data)
    if (cipher === 'rc4') return data => rc4(ownKey(), data)
    const own = aes(ownKey(plainText('sAlT')))
    return async data => decryptStored(await own, data)
  }
}

/** The value with every string inside it changed. */
export async function withStrings(value: Value, change: Opener): Promise<Value> {
  if (typeof value === 'string') return value
  if (value instanceof Uint8Array) return change(value)
  if (Array.isArray(value)) return Promise.all(value.map(item => withStrings(item, change)))
  const entries = Array.from(value, async ([key, item]) => [key, await withStrings(item, change)] as const)
  return new Map(await Promise.all(entries))
}
