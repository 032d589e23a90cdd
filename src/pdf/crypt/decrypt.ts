// Takes the protection off a file: every string and stream in plain.
import { cipherOf } from './ciphers'
import { aes } from './keys/aes'
import { mayChange, permissionsOf } from './permissions'
import { plainFile } from './plain-file'
import { ProtectionError } from './security'
import type { Dictionary } from './syntax'
import { type Unlocked, unlock } from './unlock'

/** Null for a file without protection. Fails when the password doesn't fit or its author forbids every change. */
export async function decryptPdf(bytes: Uint8Array, password?: string): Promise<Uint8Array | null> {
  const unlocked = await unlock(bytes, password)
  if (!unlocked) return null
  const { security, owner } = unlocked
  if (!owner && !mayChange(permissionsOf(security.permissions))) throw new ProtectionError('denied')
  return opened(bytes, unlocked)
}

/** Every string and stream in plain, whatever is allowed: for work that goes back behind the same lock. */
export async function opened(bytes: Uint8Array, { security, key }: Unlocked): Promise<Uint8Array> {
  const one = security.revision >= 5 ? await aes(key) : undefined
  const isOpen = (stream: Dictionary) =>
    (stream.get('/Type') === '/Metadata' && !security.metadata) || hasOwnFilter(stream)
  return plainFile(bytes, (number, generation) => {
    const opener = cipherOf('open', key, number, generation, one)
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
