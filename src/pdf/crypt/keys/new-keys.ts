// Keys of files protected by revisions 5 and 6: a random key, locked once with each password.
import { joined, sameBytes } from '../bytes'
import type { Security } from '../security'
import { aes, randomBytes } from './aes'

const NOTHING = new Uint8Array(0)

/** Signs that look alike become one, so that a password fits from every keyboard. */
export const passwordBytes = (password: string): Uint8Array =>
  new TextEncoder().encode(password.normalize('NFKC')).subarray(0, 127)

export interface UnlockedNew {
  key: Uint8Array
  owner: boolean
}

export async function unlockNew(security: Security, typed: string): Promise<UnlockedNew | undefined> {
  const { revision, user, owner, userKey, ownerKey } = security
  const password = passwordBytes(typed)
  const keyBy = async (proof: Uint8Array, locked: Uint8Array, more: Uint8Array) => {
    const fits = await passwordHash(password, proof.subarray(32, 40), more, revision)
    if (!sameBytes(fits, proof.subarray(0, 32))) return undefined
    const lock = await aes(await passwordHash(password, proof.subarray(40, 48), more, revision))
    return lock.decryptBlocks(locked)
  }
  // Who has one password for both owns the file; nobody owns one that opens without.
  const asOwner = typed ? await keyBy(owner, ownerKey, user.subarray(0, 48)) : undefined
  if (asOwner) return { key: asOwner, owner: true }
  const asUser = await keyBy(user, userKey, NOTHING)
  return asUser && { key: asUser, owner: false }
}

/** The proof of a password and the key locked with it. The owner's proof also covers the user's. */
export async function lockWith(
  password: Uint8Array,
  key: Uint8Array,
  user: Uint8Array = NOTHING,
): Promise<[proof: Uint8Array, locked: Uint8Array]> {
  const [forProof, forKey] = [randomBytes(8), randomBytes(8)]
  const proof = joined(await passwordHash(password, forProof, user, 6), forProof, forKey)
  const lock = await aes(await passwordHash(password, forKey, user, 6))
  return [proof, await lock.encryptBlocks(key)]
}

/** Slow on purpose, so that guessing takes long. */
async function passwordHash(
  password: Uint8Array,
  salt: Uint8Array,
  user: Uint8Array,
  revision: number,
): Promise<Uint8Array> {
  const digest = async (bits: number, data: Uint8Array) =>
    new Uint8Array(await crypto.subtle.digest(`SHA-${bits}`, data as BufferSource))
  let hash = await digest(256, joined(password, salt, user))
  if (revision < 6) return hash
  for (let round = 1, last = 0; round <= 64 || last > round - 33; round++) {
    const once = joined(password, hash, user)
    const cipher = await aes(hash.subarray(0, 16))
    const mixed = await cipher.encryptBlocks(
      joined(...Array<Uint8Array>(64).fill(once)),
      hash.subarray(16, 32),
    )
    const rest = mixed.subarray(0, 16).reduce((sum, byte) => sum + byte, 0) % 3
    hash = await digest(256 + rest * 128, mixed)
    last = mixed.at(-1) ?? 0
  }
  return hash.subarray(0, 32)
}
