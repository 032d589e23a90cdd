// AES in CBC mode through the platform's cryptography, which knows only padded data: where a file has none, a block
// of padding is added for it, or taken off.
import { joined } from '../bytes'

const BLOCK = 16

/** One key for many strings and streams. */
export interface Aes {
  /** With padding: what a file stores is a random start followed by this. */
  encrypt(data: Uint8Array, start: Uint8Array): Promise<Uint8Array>
  encryptBlocks(blocks: Uint8Array, start?: Uint8Array): Promise<Uint8Array>
  decryptBlocks(blocks: Uint8Array, start?: Uint8Array): Promise<Uint8Array>
}

export async function aes(key: Uint8Array): Promise<Aes> {
  const { subtle } = crypto
  const own = await subtle.importKey('raw', key.slice(), 'AES-CBC', false, ['encrypt', 'decrypt'])
  const none = new Uint8Array(BLOCK)
  const encrypt = async (data: Uint8Array, start: Uint8Array) =>
    new Uint8Array(await subtle.encrypt({ name: 'AES-CBC', iv: start.slice() }, own, data as BufferSource))
  return {
    encrypt,
    encryptBlocks: async (blocks, start = none) => (await encrypt(blocks, start)).subarray(0, blocks.length),
    async decryptBlocks(blocks, start = none) {
      const whole = blocks.subarray(0, blocks.length - (blocks.length % BLOCK))
      if (whole.length === 0) return whole
      // Decrypts to nothing but padding, which the platform takes off again.
      const padding = await encrypt(new Uint8Array(0), whole.subarray(-BLOCK))
      const padded = joined(whole, padding)
      return new Uint8Array(await subtle.decrypt({ name: 'AES-CBC', iv: start.slice() }, own, padded))
    },
  }
}

/** A string or stream as a file stores it: its start, then padded data. Broken padding stays. */
export async function decryptStored(cipher: Aes, stored: Uint8Array): Promise<Uint8Array> {
  if (stored.length < 2 * BLOCK) return new Uint8Array(0)
  const plain = await cipher.decryptBlocks(stored.subarray(BLOCK), stored.subarray(0, BLOCK))
  const padding = plain.at(-1) ?? 0
  return padding >= 1 && padding <= BLOCK ? plain.subarray(0, plain.length - padding) : plain
}

export async function encryptStored(cipher: Aes, plain: Uint8Array): Promise<Uint8Array> {
  const start = randomBytes(BLOCK)
  return joined(start, await cipher.encrypt(plain, start))
}

export const randomBytes = (length: number): Uint8Array<ArrayBuffer> =>
  crypto.getRandomValues(new Uint8Array(length))
