// The password of a sheet's protection, as files keep it: a 16-bit number in old ones, a salted hash that was
// taken many thousand times in newer ones.

import type { SheetModel } from '../workbook'
import { sha1 } from './sha1'
import { type Sha, sha } from './sha512'

/** "unknown": the hash is of a kind that nothing here can compute, so no password can open it. */
export type PasswordCheck = 'right' | 'wrong' | 'unknown'

/** The most rounds that files may ask for. */
const MOST_ROUNDS = 10_000_000
/** Rounds between two breaths of the page. */
const STRETCH = 20_000

interface Hashes {
  legacy?: string
  algorithm?: string
  value?: string
  salt: string
  rounds: number
}

function hashesOf({ protect }: SheetModel): Hashes {
  const attribute = (name: string): string | undefined =>
    new RegExp(`\\s${name}\\s*=\\s*["']([^"']*)["']`).exec(protect?.raw ?? '')?.[1] || undefined
  const legacy = attribute('password')
  return {
    // A number of 0 stands for no password.
    legacy: legacy && Number.parseInt(legacy, 16) !== 0 ? legacy : undefined,
    algorithm: attribute('algorithmName'),
    value: attribute('hashValue'),
    salt: attribute('saltValue') ?? '',
    rounds: Number(attribute('spinCount') ?? 0),
  }
}

/** Whether switching the protection off asks for a password. */
export function hasPassword(sheet: SheetModel): boolean {
  const { legacy, value } = hashesOf(sheet)
  return sheet.protect?.on === true && (legacy !== undefined || value !== undefined)
}

export async function checkPassword(sheet: SheetModel, typed: string): Promise<PasswordCheck> {
  const { legacy, algorithm = '', value, salt, rounds } = hashesOf(sheet)
  if (value === undefined) {
    if (legacy === undefined) return 'right'
    return legacyHashes(typed).includes(Number.parseInt(legacy, 16)) ? 'right' : 'wrong'
  }
  const digest = digestOf(algorithm)
  if (!digest || !(rounds >= 0 && rounds <= MOST_ROUNDS)) return 'unknown'
  const start = bytesOf(salt)
  if (!start) return 'unknown'
  const computed = await hashed(digest, start, typed, rounds)
  return btoa(String.fromCharCode(...computed)) === value ? 'right' : 'wrong'
}

type Digest = (data: Uint8Array<ArrayBuffer>) => Uint8Array | Promise<Uint8Array>

function digestOf(algorithm: string): Digest | null {
  const name = algorithm.toUpperCase().replace(/^SHA-?/, 'SHA-')
  if (name === 'SHA-512' || name === 'SHA-384') return data => sha(name satisfies Sha, data)
  if (name === 'SHA-1') return sha1
  // A rare one; the platform knows it, though not on pages that came over an open network.
  if (name === 'SHA-256' && globalThis.crypto?.subtle)
    return async data => new Uint8Array(await crypto.subtle.digest(name, data))
  return null
}

function bytesOf(base64: string): Uint8Array | null {
  try {
    return Uint8Array.from(atob(base64), sign => sign.charCodeAt(0))
  } catch {
    // A salt that can't be read can't be hashed with either.
    return null
  }
}

async function hashed(digest: Digest, salt: Uint8Array, typed: string, rounds: number): Promise<Uint8Array> {
  const first = new Uint8Array(salt.length + typed.length * 2)
  first.set(salt)
  for (let i = 0; i < typed.length; i++) {
    const unit = typed.charCodeAt(i)
    first[salt.length + i * 2] = unit & 255
    first[salt.length + i * 2 + 1] = unit >> 8
  }
  let result = await digest(first)
  const next = new Uint8Array(result.length + 4)
  const counter = new DataView(next.buffer, result.length)
  for (let round = 0; round < rounds; round++) {
    next.set(result)
    counter.setUint32(0, round, true)
    const hash = digest(next)
    result = hash instanceof Promise ? await hash : hash
    if (round % STRETCH === STRETCH - 1) await new Promise(resolve => setTimeout(resolve))
  }
  return result
}

/** The 16-bit numbers of a password: old files don't say in which code page its letters are. */
const legacyHashes = (typed: string): number[] => [
  legacyHash(latinBytes(typed)),
  legacyHash(cyrillicBytes(typed)),
]

const latinBytes = (text: string): number[] => Array.from(text, sign => sign.charCodeAt(0) & 255)

/** Windows-1251, where the letters from А to я stand from 192 on. */
const cyrillicBytes = (text: string): number[] =>
  Array.from(text, sign => {
    const place = 'ЁёҒғ'.indexOf(sign)
    const code = sign.charCodeAt(0)
    if (place === 0) return 168
    if (place === 1) return 184
    return code >= 0x410 && code <= 0x44f ? code - 0x410 + 192 : code & 255
  })

function legacyHash(bytes: readonly number[]): number {
  const turn = (hash: number): number => ((hash >> 14) & 1) | ((hash << 1) & 0x7fff)
  const hash = bytes.reduceRight((before, byte) => turn(before) ^ byte, 0)
  return bytes.length === 0 ? 0 : turn(hash) ^ bytes.length ^ 0xce4b
}
