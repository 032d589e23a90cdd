// Opens bytes for showing, with whatever password they need, and finds out how they are protected.
import { _t } from '../../../shell/texts/translate'
import { mayChange, permissionsOf } from '../../crypt/permissions'
import { isProtected, ProtectionError } from '../../crypt/security'
import { unlock } from '../../crypt/unlock'
import { openPdf } from '../../lib/engine'
import { askPassword } from '../../screen/ask-password'
import type { Protection } from '../../screen/screen'
import type { OpenFile } from './open-file'

/** Null when the user gave no password. `name` tells a file from the one on the screen. */
export async function readFile(
  bytes: Uint8Array,
  password?: string,
  name?: string,
): Promise<OpenFile | null> {
  const opened = await openPdf(bytes, {
    password,
    askPassword: wrong => ask(wrong, name),
    isBeside: name !== undefined,
  })
  if (!opened) return null
  const isLocked = await forbidsChanges(bytes, opened.password)
  return { ...opened, bytes, isProtected: isProtected(bytes), isLocked, isSigned: isSigned(bytes) }
}

async function forbidsChanges(bytes: Uint8Array, password?: string): Promise<boolean> {
  try {
    const unlocked = await unlock(bytes, password)
    return Boolean(unlocked && !unlocked.owner && !mayChange(permissionsOf(unlocked.security.permissions)))
  } catch (error) {
    if (error instanceof ProtectionError) return false // Where it counts, pictures of the pages serve.
    throw error
  }
}

function ask(wrong: boolean, name?: string): Promise<string | null> {
  const title = wrong ? _t('Parol notoʻgʻri') : _t('Parol bilan himoyalangan PDF')
  if (name) return askPassword(title, _t('«{name}» paroli:', { name }))
  const text = wrong
    ? _t('Parol notoʻgʻri. Qaytadan kiriting:')
    : _t('Bu PDF parol bilan himoyalangan. Parolni kiriting:')
  return askPassword(title, text)
}

/** A signature covers ranges of bytes, and stands near the end. */
function isSigned(bytes: Uint8Array): boolean {
  const end = new TextDecoder('latin1').decode(bytes.subarray(-4 * 1024 * 1024))
  return /\/ByteRange\s*\[/.test(end)
}

/**
 * How everything that comes of this file will be protected: as it is itself. Old ways of protection are replaced by
 * the present one, under the passwords that are known.
 */
export async function protectionOf({ bytes, password = '' }: OpenFile): Promise<Protection | null> {
  try {
    const unlocked = await unlock(bytes, password)
    if (!unlocked) return null
    const { security, key, owner, userPassword } = unlocked
    if (userPassword === undefined) return { lock: { security, key }, password }
    const permissions = permissionsOf(security.permissions)
    return { lock: { user: userPassword, owner: owner ? password : '', permissions }, password }
  } catch (error) {
    if (error instanceof ProtectionError) return null // Shown, but never in plain: nothing can be changed in it.
    throw error
  }
}
