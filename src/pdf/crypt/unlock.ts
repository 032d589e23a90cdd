// Opens the lock of a protected file with a password.
import { unlockNew } from './keys/new-keys'
import { unlockOld } from './keys/old-keys'
import { ProtectionError, readSecurity, type Security } from './security'

export interface Unlocked {
  security: Security
  key: Uint8Array
  /** Opened with the owner's password: nothing is refused. */
  owner: boolean
  /** What the others type, where the owner's password gives it away. */
  userPassword?: string
}

/** Undefined for a file without protection; fails when the password doesn't fit. */
export async function unlock(bytes: Uint8Array, password = ''): Promise<Unlocked | undefined> {
  const security = readSecurity(bytes)
  if (!security) return undefined
  const opened = security.revision >= 5 ? await unlockNew(security, password) : unlockOld(security, password)
  if (!opened) throw new ProtectionError('password')
  return { security, ...opened }
}
