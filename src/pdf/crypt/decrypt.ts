// Takes the protection off a file: every string and stream in plain.
import { joined, littleEndian, plainText } from './bytes'
import { type Aes, aes, decryptStored } from './keys/aes'
import { md5 } from './keys/md5'
import { rc4 } from './keys/rc4'
import { mayChange, permissionsOf } from './permissions'
import { type Change, plainFile } from './plain-file'
import { type Cipher, ProtectionError } from './security'
import type { Dictionary } from './syntax'
import { unlock } from './unlock'

/** Null for a file without protection. Fails when the password doesn't fit or its author forbids every change. */
export async function decryptPdf(bytes: Uint8Array, password?: string): Promise<Uint8Array | null> {
  const unlocked = await unlock(bytes, password)
  if (!unlocked) return null
  const { security, key, owner } = unlocked
  if (!owner && !mayChange(permissionsOf(security.permissions))) throw new ProtectionError('denied')
  const one = security.revision >= 5 ? await aes(key) : undefined
  const isOpen = (stream: Dictionary) =>
    (stream.get('/Type') === '/Metadata' && !security.metadata) || hasOwnFilter(stream)
  return plainFile(bytes, (number, generation) => {
    const opener = openerOf(key, number, generation, one)
    return {
      strings: opener(security.strings),
      data: stream => opener(isOpen(stream) ? 'none' : security.streams),
    }
  })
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
): (cipher: Cipher) => Change {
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
