// Reads and writes the values of PDF files, as far as protection needs them. Whatever has no strings inside (numbers,
// names, references) stays the text that it was.

/** A number, name, reference, true, false or null as written; the bytes of a string; an array; a dictionary. */
export type Value = string | Uint8Array | Value[] | Dictionary
/** Keys keep their slash: "/Length". */
export type Dictionary = Map<string, Value>

const SPACES = new Set([0, 9, 10, 12, 13, 32])
const DELIMITERS = new Set([...'()<>[]{}/%'].map(sign => sign.charCodeAt(0)))

export const isSpace = (byte: number | undefined): boolean => byte !== undefined && SPACES.has(byte)
export const isDigit = (byte: number | undefined): boolean => byte !== undefined && byte >= 48 && byte <= 57
const isRegular = (byte: number | undefined): boolean =>
  byte !== undefined && !SPACES.has(byte) && !DELIMITERS.has(byte)

const [OPEN, CLOSE, BACKSLASH, LESS, GREATER, SLASH, PERCENT] = [...'()\\<>/%'].map(sign =>
  sign.charCodeAt(0),
)
const [CR, LF] = [13, 10]

/** The place of a text in the bytes, or -1. */
export function findText(bytes: Uint8Array, text: string, from = 0): number {
  const first = text.charCodeAt(0)
  for (let at = bytes.indexOf(first, from); at >= 0; at = bytes.indexOf(first, at + 1))
    if (hasText(bytes, text, at)) return at
  return -1
}

export function findLastText(bytes: Uint8Array, text: string, from = bytes.length): number {
  const first = text.charCodeAt(0)
  for (let at = bytes.lastIndexOf(first, from); at >= 0; at = at > 0 ? bytes.lastIndexOf(first, at - 1) : -1)
    if (hasText(bytes, text, at)) return at
  return -1
}

export function hasText(bytes: Uint8Array, text: string, at: number): boolean {
  for (let i = 0; i < text.length; i++) if (bytes[at + i] !== text.charCodeAt(i)) return false
  return true
}

/** The text between two places, one sign for each byte. */
export const textOf = (bytes: Uint8Array, from: number, to: number): string =>
  String.fromCharCode(...bytes.subarray(from, to))

/** Reads one value after another. `at` is the place of the next byte. */
export class Reader {
  readonly bytes: Uint8Array
  at: number

  constructor(bytes: Uint8Array, at = 0) {
    this.bytes = bytes
    this.at = at
  }

  skipSpace(): void {
    const { bytes } = this
    while (this.at < bytes.length)
      if (isSpace(bytes[this.at])) this.at++
      else if (bytes[this.at] === PERCENT)
        while (this.at < bytes.length && bytes[this.at] !== CR && bytes[this.at] !== LF) this.at++
      else return
  }

  /** Goes on behind the word when it comes next. */
  take(word: string): boolean {
    this.skipSpace()
    if (!hasText(this.bytes, word, this.at)) return false
    this.at += word.length
    return true
  }

  /** The next value; a stray sign ends in an error. */
  value(): Value {
    this.skipSpace()
    const { bytes } = this
    const first = bytes[this.at]
    if (first === OPEN) return this.#literal()
    if (first === LESS) return bytes[this.at + 1] === LESS ? this.#dictionary() : this.#hexadecimal()
    if (this.take('[')) {
      const items: Value[] = []
      while (!this.take(']')) items.push(this.value())
      return items
    }
    const start = this.at
    if (first === SLASH) this.at++
    while (isRegular(bytes[this.at])) this.at++
    if (this.at === start) throw new Error(`No value at ${start}`)
    const token = textOf(bytes, start, this.at)
    return /^\d+$/.test(token) ? this.#reference(token) : token
  }

  /** A whole number may begin a reference, as in "12 0 R". */
  #reference(number: string): string {
    const { bytes, at } = this
    let end = at
    while (isSpace(bytes[end])) end++
    const generation = end
    while (isDigit(bytes[end])) end++
    if (end === generation || end === at) return number
    const written = textOf(bytes, generation, end)
    while (isSpace(bytes[end])) end++
    if (!hasText(bytes, 'R', end) || isRegular(bytes[end + 1])) return number
    this.at = end + 1
    return `${number} ${written} R`
  }

  #dictionary(): Dictionary {
    this.at += 2
    const entries: Dictionary = new Map()
    while (!this.take('>>')) {
      const key = this.value()
      if (typeof key !== 'string' || !key.startsWith('/')) throw new Error(`No key before ${this.at}`)
      entries.set(key, this.value())
    }
    return entries
  }

  #literal(): Uint8Array {
    const { bytes } = this
    const out: number[] = []
    let depth = 1
    for (this.at++; this.at < bytes.length; this.at++) {
      const byte = bytes[this.at] ?? 0
      if (byte === BACKSLASH) {
        this.at++
        out.push(...this.#escaped())
        continue
      }
      if (byte === OPEN) depth++
      else if (byte === CLOSE && --depth === 0) break
      out.push(byte)
    }
    this.at++
    return Uint8Array.from(out)
  }

  /** What the signs after a backslash stand for; `at` stays on the last of them. */
  #escaped(): number[] {
    const { bytes } = this
    const byte = bytes[this.at] ?? 0
    if (byte === CR && bytes[this.at + 1] === LF) this.at++
    if (byte === CR || byte === LF) return []
    const named = 'nrtbf'.indexOf(String.fromCharCode(byte))
    if (named >= 0) return ['\n\r\t\b\f'.charCodeAt(named)]
    const octal = /^[0-7]{1,3}/.exec(textOf(bytes, this.at, Math.min(bytes.length, this.at + 3)))?.[0]
    if (!octal) return [byte]
    this.at += octal.length - 1
    return [Number.parseInt(octal, 8) & 255]
  }

  #hexadecimal(): Uint8Array {
    const start = this.at + 1
    const end = this.bytes.indexOf(GREATER ?? 0, start)
    this.at = end < 0 ? this.bytes.length : end + 1
    const digits: number[] = []
    for (let i = start; i < this.at; i++) {
      const digit = Number.parseInt(String.fromCharCode(this.bytes[i] ?? 0), 16)
      if (!Number.isNaN(digit)) digits.push(digit)
    }
    return Uint8Array.from({ length: (digits.length + 1) >> 1 }, (_, i) => {
      return ((digits[2 * i] ?? 0) << 4) | (digits[2 * i + 1] ?? 0)
    })
  }
}

/** A value as it stands in a file; strings become hexadecimal ones. */
export function written(value: Value): string {
  if (typeof value === 'string') return value
  if (value instanceof Uint8Array)
    return `<${Array.from(value, byte => byte.toString(16).padStart(2, '0')).join('')}>`
  if (Array.isArray(value)) return `[${value.map(written).join(' ')}]`
  return `<<${Array.from(value, ([key, item]) => `${key} ${written(item)}`).join('\n')}>>`
}

/** The number of the object that a reference names. */
export function referenced(value: Value | undefined): number | undefined {
  const number = typeof value === 'string' ? /^(\d+) \d+ R$/.exec(value)?.[1] : undefined
  return number === undefined ? undefined : Number(number)
}
