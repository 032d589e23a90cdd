// The protection of a file as its encryption dictionary tells it. One look decides for everybody whether a file is
// protected.
import { lastObject, trailerOf } from './objects'
import { type Dictionary, referenced } from './syntax'

export type Cipher = 'none' | 'rc4' | 'aes'

export interface Security {
  /** 2 to 6. */
  revision: number
  /** Bytes of the key. */
  keyLength: number
  strings: Cipher
  streams: Cipher
  /** The metadata is hidden like everything else. */
  metadata: boolean
  /** What is allowed to those who don't own the file, as stored. */
  permissions: number
  /** Proofs of the owner's and the user's password. */
  owner: Uint8Array
  user: Uint8Array
  /** The key of the file, locked with each of them (revisions 5 and 6). */
  ownerKey: Uint8Array
  userKey: Uint8Array
  /** The permissions once more, locked with the key. */
  check: Uint8Array
  fileId: Uint8Array
}

/** Why a file can't be unlocked. */
export class ProtectionError extends Error {
  readonly reason: 'password' | 'denied' | 'unsupported'
  constructor(reason: ProtectionError['reason']) {
    super(reason)
    this.reason = reason
  }
}

const isProtectedBy = (trailer: Dictionary | undefined): boolean => {
  const encryption = trailer?.get('/Encrypt')
  return encryption !== undefined && encryption !== 'null'
}

export const isProtected = (bytes: Uint8Array): boolean => isProtectedBy(trailerOf(bytes))

/** Undefined when the file is open to everybody. */
export function readSecurity(bytes: Uint8Array): Security | undefined {
  const trailer = trailerOf(bytes)
  if (!trailer || !isProtectedBy(trailer)) return undefined
  const dictionary = encryptionOf(bytes, trailer)
  if (dictionary?.get('/Filter') !== '/Standard') throw new ProtectionError('unsupported')
  const string = (key: string) => {
    const value = dictionary.get(key)
    return value instanceof Uint8Array ? value : new Uint8Array(0)
  }
  const number = (key: string, otherwise: number) => Number(dictionary.get(key) ?? otherwise)
  const version = number('/V', 0)
  const revision = number('/R', 2)
  const filters = version >= 4 ? cryptFilters(dictionary) : undefined
  const [owner, user] = [string('/O'), string('/U')]
  if (version > 5 || revision < 2 || revision > 6 || owner.length < 32 || user.length < 32)
    throw new ProtectionError('unsupported')
  const id = trailer.get('/ID')
  const firstId = Array.isArray(id) ? id[0] : undefined
  return {
    revision,
    keyLength: keyBytes(version, revision, number('/Length', 0)),
    strings: filters ? filters('/StrF') : 'rc4',
    streams: filters ? filters('/StmF') : 'rc4',
    metadata: dictionary.get('/EncryptMetadata') !== 'false',
    permissions: number('/P', 0) | 0,
    owner,
    user,
    ownerKey: string('/OE').subarray(0, 32),
    userKey: string('/UE').subarray(0, 32),
    check: string('/Perms'),
    fileId: firstId instanceof Uint8Array ? firstId : new Uint8Array(0),
  }
}

function keyBytes(version: number, revision: number, bits: number): number {
  if (version >= 5) return 32
  if (revision === 2) return 5
  // Some files state bytes here, or leave it to their filters.
  return (bits >= 40 ? Math.min(bits, 128) : version === 4 ? 128 : 40) / 8
}

function encryptionOf(bytes: Uint8Array, trailer: Dictionary): Dictionary | undefined {
  const direct = trailer.get('/Encrypt')
  let found = direct
  const number = referenced(direct)
  if (number !== undefined) found = lastObject(bytes, number)
  return found instanceof Map ? found : undefined
}

/** Which cipher hides strings or streams, by the name of their filter. */
function cryptFilters(dictionary: Dictionary): (use: string) => Cipher {
  const filters = dictionary.get('/CF')
  const methods: Readonly<Record<string, Cipher>> = { '/V2': 'rc4', '/AESV2': 'aes', '/AESV3': 'aes' }
  return use => {
    const name = dictionary.get(use) ?? '/Identity'
    if (name === '/Identity' || typeof name !== 'string') return 'none'
    const filter = filters instanceof Map ? filters.get(name) : undefined
    const method = filter instanceof Map ? filter.get('/CFM') : undefined
    return (typeof method === 'string' && methods[method]) || 'none'
  }
}
