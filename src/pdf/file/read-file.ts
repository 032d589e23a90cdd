// Opens bytes for showing, with whatever password they need, and finds out how they are protected.
import { _t } from '../../shell/texts/translate'
import { h } from '../../shell/ui/dom'
import { modal } from '../../shell/ui/modal'
import { permissionsOf } from '../crypt/permissions'
import { isProtected, ProtectionError } from '../crypt/security'
import { unlock } from '../crypt/unlock'
import { openPdf } from '../lib/engine'
import type { Protection } from '../screen/screen'
import type { OpenFile } from './open-file'

/** Null when the user gave no password. */
export async function readFile(bytes: Uint8Array, password?: string): Promise<OpenFile | null> {
  const opened = await openPdf(bytes, { password, askPassword })
  if (!opened) return null
  return { ...opened, bytes, isProtected: isProtected(bytes), isSigned: isSigned(bytes) }
}

async function askPassword(wrong: boolean): Promise<string | null> {
  const title = wrong ? _t('Parol notoʻgʻri') : _t('Parol bilan himoyalangan PDF')
  const label = wrong
    ? _t('Parol notoʻgʻri. Qaytadan kiriting:')
    : _t('Bu PDF parol bilan himoyalangan. Parolni kiriting:')
  const input = h('input', { type: 'password', class: 'inp', autocomplete: 'off', 'aria-label': _t('Parol') })
  const ok = await modal(title, h('label', { class: 'field' }, h('span', null, label), input), [
    { label: _t('Bekor qilish'), value: false },
    { label: _t('Ochish'), value: true, primary: true },
  ])
  return ok ? input.value : null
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
