// Keys of files protected by revisions 2 to 4: MD5 and RC4 over passwords of at most 32 signs.
import { joined, littleEndian, plainText, sameBytes } from '../bytes'
import type { Security } from '../security'
import { md5 } from './md5'
import { rc4 } from './rc4'

const PADDING = Uint8Array.from([
  0x28, 0xbf, 0x4e, 0x5e, 0x4e, 0x75, 0x8a, 0x41, 0x64, 0x00, 0x4e, 0x56, 0xff, 0xfa, 0x01, 0x08, 0x2e, 0x2e,
  0x00, 0xb6, 0xd0, 0x68, 0x3e, 0x80, 0x2f, 0x0c, 0xa9, 0xfe, 0x64, 0x53, 0x69, 0x7a,
])

export interface UnlockedOld {
  key: Uint8Array
  owner: boolean
  /** The password of those who don't own the file, which the owner's one gives away. */
  userPassword: string
}

export function unlockOld(security: Security, password: string): UnlockedOld | undefined {
  const typed = padded(plainText(password))
  // Who has one password for both owns the file; nobody owns one that opens without.
  const user = userPasswordBy(security, typed)
  const ownKey = fileKey(security, user)
  if (password && opens(security, ownKey))
    return { key: ownKey, owner: true, userPassword: withoutPadding(user) }
  const key = fileKey(security, typed)
  return opens(security, key) ? { key, owner: false, userPassword: password } : undefined
}

const padded = (password: Uint8Array): Uint8Array => joined(password, PADDING).subarray(0, 32)

function withoutPadding(password: Uint8Array): string {
  let length = 0
  while (length < 32 && !sameBytes(password.subarray(length), PADDING.subarray(0, 32 - length))) length++
  return String.fromCharCode(...password.subarray(0, length))
}

function fileKey(
  { revision, keyLength, owner, permissions, fileId, metadata }: Security,
  password: Uint8Array,
) {
  const everyone = revision >= 4 && !metadata ? Uint8Array.of(255, 255, 255, 255) : new Uint8Array(0)
  let hash = md5(joined(password, owner.subarray(0, 32), littleEndian(permissions, 4), fileId, everyone))
  if (revision >= 3) for (let i = 0; i < 50; i++) hash = md5(hash.subarray(0, keyLength))
  return hash.subarray(0, keyLength)
}

/** The key with every byte changed by the number of the pass. */
const turned = (key: Uint8Array, pass: number): Uint8Array => key.map(byte => byte ^ pass)

function opens({ revision, user, fileId }: Security, key: Uint8Array): boolean {
  if (revision === 2) return sameBytes(rc4(key, PADDING), user.subarray(0, 32))
  let proof = md5(joined(PADDING, fileId))
  for (let pass = 0; pass < 20; pass++) proof = rc4(turned(key, pass), proof)
  return sameBytes(proof, user.subarray(0, 16))
}

function userPasswordBy({ revision, keyLength, owner }: Security, ownerPassword: Uint8Array): Uint8Array {
  let hash = md5(ownerPassword)
  if (revision >= 3) for (let i = 0; i < 50; i++) hash = md5(hash)
  const key = hash.subarray(0, keyLength)
  let password: Uint8Array = owner.subarray(0, 32)
  for (let pass = revision === 2 ? 0 : 19; pass >= 0; pass--) password = rc4(turned(key, pass), password)
  return password
}
