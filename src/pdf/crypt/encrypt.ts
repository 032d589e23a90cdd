// Protects a file with AES-256 (revision 6), or puts the lock back that it came with.
import { joined, littleEndian, plainText } from './bytes'
import { aes, encryptStored, randomBytes } from './keys/aes'
import { lockWith, passwordBytes } from './keys/new-keys'
import { objectsOf, trailerOf } from './objects'
import { type Permissions, storedPermissions } from './permissions'
import { withStrings } from './plain-file'
import type { Security } from './security'
import { type Dictionary, type Value, written } from './syntax'
import type { Unlocked } from './unlock'

/** New passwords. Without an owner's one nobody can lift the restrictions. */
export interface NewLock {
  /**
   * An empty one is a password too: the file then opens without anybody typing one, and the
   * permissions still hold.
   */
  user: string
  owner: string
  permissions: Permissions
}

/** The lock of a file of revision 5 or 6: its passwords go on working, also those that nobody has typed. */
export type OldLock = Pick<Unlocked, 'security' | 'key'>

export type Lock = NewLock | OldLock

/**
 * The protected file. The given one must be in plain, with every object standing by itself and not in a packed
 * stream.
 */
export async function encryptPdf(bytes: Uint8Array, lock: Lock): Promise<Uint8Array<ArrayBuffer>> {
  // A lock that brings its key is used as it is, since its proofs and locked keys belong to that
  // very key. Only a new lock gets a fresh one.
  const { security, key } = 'key' in lock ? lock : await newSecurity(lock)
  const cipher = await aes(key)
  const hide = (data: Uint8Array) => encryptStored(cipher, data)

  const parts: Uint8Array[] = []
  const places = new Map<number, { at: number; generation: number }>()
  let length = 0
  const add = (part: Uint8Array | string) => {
    const data = typeof part === 'string' ? plainText(part) : part
    parts.push(data)
    length += data.length
  }
  const addObject = (number: number, generation: number, value: Value, data?: Uint8Array) => {
    // The place is taken before the header is written, so it points at the object's number. When a
    // number comes twice, the later object wins the entry in the table.
    places.set(number, { at: length, generation })
    add(`${number} ${generation} obj\n${written(value)}`)
    if (data) {
      add('\nstream\n')
      add(data)
      add('\nendstream')
    }
    add('\nendobj\n')
  }

  add('%PDF-1.7\n%\xe2\xe3\xcf\xd3\n')
  for (const { number, generation, value, data } of objectsOf(bytes)) {
    // Strings are hidden before the object is written out, so their hidden bytes are what gets
    // serialized.
    const hidden = await withStrings(value, hide)
    // Metadata left open keeps its data in plain, but the strings of its dictionary are hidden all
    // the same, as `opened` expects.
    const isOpen = !security.metadata && value instanceof Map && value.get('/Type') === '/Metadata'
    const content = data && !isOpen ? await hide(data) : data
    // The length has to be that of the hidden data, which is longer: 20 bytes become 48, a start
    // of 16 and two padded blocks. Even an empty stream grows to 32.
    if (content && hidden instanceof Map) hidden.set('/Length', `${content.length}`)
    addObject(number, generation, hidden, content)
  }
  // The lock takes the first number above all others; the 0 makes that 1 for a file without
  // objects.
  const lockNumber = Math.max(0, ...places.keys()) + 1
  // Written without `hide`: a reader needs these proofs before it has the key.
  addObject(lockNumber, 0, encryptionDictionary(security))

  const table = length
  // A new ID does no harm to an old lock, because the keys of revisions 5 and 6 don't depend on
  // it.
  const id = randomBytes(16)
  const trailer: Dictionary = new Map<string, Value>([
    ['/Size', `${lockNumber + 1}`],
    ['/Encrypt', `${lockNumber} 0 R`],
    ['/ID', [id, id]],
  ])
  const known = trailerOf(bytes)
  for (const name of ['/Root', '/Info']) {
    const entry = known?.get(name)
    if (entry !== undefined) trailer.set(name, entry)
  }
  add(`${tableOf(places, lockNumber + 1)}trailer\n${written(trailer)}\nstartxref\n${table}\n%%EOF\n`)
  return joined(...parts)
}

function tableOf(places: ReadonlyMap<number, { at: number; generation: number }>, size: number): string {
  const digits = (value: number, length: number) => `${value}`.padStart(length, '0')
  // Each line must be exactly 20 bytes long, as readers reach an entry by counting. A place of 17
  // gives "0000000017 00000 n" with a space and a line break. Numbers without an object get the
  // line of a free entry.
  const lines = Array.from({ length: size }, (_, number) => {
    const place = places.get(number)
    return place ? `${digits(place.at, 10)} ${digits(place.generation, 5)} n \n` : '0000000000 65535 f \n'
  })
  return `xref\n0 ${size}\n${lines.join('')}`
}

async function newSecurity({ user, owner, permissions }: NewLock): Promise<OldLock> {
  const key = randomBytes(32)
  // The user's proof has to exist first, since the owner's hashes are made over it.
  const [userProof, userKey] = await lockWith(passwordBytes(user), key)
  const ownerPassword = owner ? passwordBytes(owner) : randomBytes(24)
  const [ownerProof, ownerKey] = await lockWith(ownerPassword, key, userProof)
  const stored = storedPermissions(permissions)
  // Exactly one block of 16 bytes, as `encryptBlocks` adds no padding to its result. The "T" says
  // that metadata is hidden and has to agree with `metadata: true` below.
  const check = joined(
    littleEndian(stored, 4),
    Uint8Array.of(255, 255, 255, 255),
    plainText('Tadb'),
    randomBytes(4),
  )
  return {
    key,
    security: {
      revision: 6,
      keyLength: 32,
      strings: 'aes',
      streams: 'aes',
      metadata: true,
      permissions: stored,
      owner: ownerProof,
      user: userProof,
      ownerKey,
      userKey,
      check: await (await aes(key)).encryptBlocks(check),
      fileId: new Uint8Array(0),
    },
  }
}

function encryptionDictionary(security: Security): Dictionary {
  // Names the AES with 32 byte keys that `encryptPdf` uses on strings and streams alike, whatever
  // ciphers an old lock had. The length here counts bytes, the 256 below bits.
  const filter: Dictionary = new Map([
    ['/Type', '/CryptFilter'],
    ['/CFM', '/AESV3'],
    ['/AuthEvent', '/DocOpen'],
    ['/Length', '32'],
  ])
  return new Map<string, Value>([
    ['/Filter', '/Standard'],
    ['/V', '5'],
    ['/R', `${security.revision}`],
    ['/Length', '256'],
    ['/P', `${security.permissions}`],
    ['/CF', new Map([['/StdCF', filter]])],
    ['/StmF', '/StdCF'],
    ['/StrF', '/StdCF'],
    ['/O', security.owner.subarray(0, 48)],
    ['/U', security.user.subarray(0, 48)],
    ['/OE', security.ownerKey],
    ['/UE', security.userKey],
    ['/Perms', security.check],
    ['/EncryptMetadata', `${security.metadata}`],
  ])
}
