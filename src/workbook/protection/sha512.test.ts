/*
 * Compares both kinds with the platform's digest; 111 bytes still fit one padded block, 112 need
 * two.
 */
import { expect, test } from 'vitest'
import { sha } from './sha512'

test.each(['SHA-512', 'SHA-384'] as const)('%s is what the platform computes', async kind => {
  for (const length of [0, 68, 111, 112, 300]) {
    const data = Uint8Array.from({ length }, (_, i) => i * 7)
    expect(sha(kind, data)).toEqual(new Uint8Array(await crypto.subtle.digest(kind, data)))
  }
})
