// What opens and hides the strings and streams of one object.
import { joined, littleEndian, plainText } from './bytes'
import { type Aes, aes, decryptStored, encryptStored } from './keys/aes'
import { md5 } from './keys/md5'
import { rc4 } from './keys/rc4'
import type { Change } from './plain-file'
import type { Cipher } from './security'

/** Each object has a key of its own, except where `one` serves the whole file. */
export function cipherOf(
  way: 'open' | 'hide',
  key: Uint8Array,
  number: number,
  generation: number,
  one?: Aes,
): (cipher: Cipher) => Change {
  const ownKey = (...more: Uint8Array[]) =>
    md5(joined(key, littleEndian(number, 3), littleEndian(generation, 2), ...more)).subarray(
      0,
      Math.min(key.length + 5, 16),
    )
  const change = way === 'open' ? decryptStored : encryptStored
  return cipher => {
    if (cipher === 'none') return data => data
    if (one) return data => change(one, data)
    if (cipher === 'rc4') return data => rc4(ownKey(), data)
    const own = aes(ownKey(plainText('sAlT')))
    return async data => change(await own, data)
  }
}
