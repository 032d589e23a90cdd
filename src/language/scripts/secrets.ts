// Secrets of the user, such as a service key, kept so that nobody reads them out of the browser's files: a
// key that can't be exported encrypts them in the object database. Where the platform has no encryption
// (a page served without HTTPS), nothing is kept and a secret lives as long as its page.
import { type ObjectStore, objectStore } from '../object-store'

interface StoredKey {
  id: string
  key: CryptoKey
}

interface StoredSecret {
  id: string
  iv: Uint8Array<ArrayBuffer>
  data: ArrayBuffer
}

const store: ObjectStore<StoredKey | StoredSecret> = objectStore('kelvara-secrets', 'secrets')
const keyId = '#key'
const algorithm = 'AES-GCM'

const canEncrypt = () => globalThis.crypto?.subtle !== undefined && globalThis.indexedDB !== undefined

async function encryptionKey(): Promise<CryptoKey> {
  const stored = await store.get(keyId)
  if (stored && 'key' in stored) return stored.key
  const key = await crypto.subtle.generateKey({ name: algorithm, length: 256 }, false, ['encrypt', 'decrypt'])
  await store.put({ id: keyId, key })
  return key
}

/** The secret kept under the name, or an empty text. */
export async function readSecret(name: string): Promise<string> {
  if (!canEncrypt()) return ''
  const stored = await store.get(name)
  if (!stored || !('data' in stored)) return ''
  const data = await crypto.subtle.decrypt(
    { name: algorithm, iv: stored.iv },
    await encryptionKey(),
    stored.data,
  )
  return new TextDecoder().decode(data)
}

/** Keeps the secret; an empty text removes it. */
export async function writeSecret(name: string, secret: string): Promise<void> {
  if (!canEncrypt()) return
  if (!secret) return store.delete(name)
  const iv = crypto.getRandomValues(new Uint8Array(12))
  const data = await crypto.subtle.encrypt(
    { name: algorithm, iv },
    await encryptionKey(),
    new TextEncoder().encode(secret),
  )
  await store.put({ id: name, iv, data })
}
