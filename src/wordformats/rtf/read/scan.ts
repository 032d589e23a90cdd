// The signs of an RTF file: groups in braces, control words and symbols behind a backslash, and text. Bytes that
// belong to a picture or to binary data are only pointed at, so that large pictures cost nothing here.

export interface RtfEvents {
  open(): void
  close(): void
  /** A control word with its number. */
  word(name: string, value: number | undefined): void
  /** A control symbol, which is one character that is no letter. */
  symbol(sign: string): void
  /** One byte written as two digits. */
  byte(value: number): void
  /** Plain text: the bytes from one place to another. */
  text(from: number, to: number): void
  binary(from: number, to: number): void
}

const [BACKSLASH, OPEN, CLOSE, QUOTE, SPACE, MINUS] = [0x5c, 0x7b, 0x7d, 0x27, 0x20, 0x2d]
const LONGEST_WORD = 32
const LONGEST_NUMBER = 10

const isLetter = (byte: number): boolean => (byte | 0x20) >= 0x61 && (byte | 0x20) <= 0x7a
const isDigit = (byte: number): boolean => byte >= 0x30 && byte <= 0x39

/** The value of a hexadecimal digit; -1 for other signs. */
export function hexDigit(byte: number | undefined): number {
  if (byte === undefined) return -1
  if (isDigit(byte)) return byte - 0x30
  const letter = byte | 0x20
  return letter >= 0x61 && letter <= 0x66 ? letter - 0x57 : -1
}

export function scanRtf(bytes: Uint8Array, events: RtfEvents): void {
  let at = 0
  const end = bytes.length
  while (at < end) {
    const byte = bytes[at]
    if (byte === OPEN) {
      events.open()
      at++
    } else if (byte === CLOSE) {
      events.close()
      at++
    } else if (byte === BACKSLASH) at = afterBackslash(at + 1)
    else {
      const from = at
      while (at < end && bytes[at] !== OPEN && bytes[at] !== CLOSE && bytes[at] !== BACKSLASH) at++
      events.text(from, at)
    }
  }

  function afterBackslash(from: number): number {
    const first = bytes[from]
    if (first === undefined) return end
    if (isLetter(first)) return controlWord(from)
    if (first !== QUOTE) {
      events.symbol(String.fromCharCode(first))
      return from + 1
    }
    const [high, low] = [hexDigit(bytes[from + 1]), hexDigit(bytes[from + 2])]
    if (high >= 0 && low >= 0) events.byte(high * 16 + low)
    return from + 3
  }

  function controlWord(from: number): number {
    let place = from
    while (place < end && place - from < LONGEST_WORD && isLetter(bytes[place] ?? 0)) place++
    const name = String.fromCharCode(...bytes.subarray(from, place))
    const minus = bytes[place] === MINUS && isDigit(bytes[place + 1] ?? 0)
    if (minus) place++
    const digits = place
    let number = 0
    while (place - digits < LONGEST_NUMBER && isDigit(bytes[place] ?? 0))
      number = number * 10 + (bytes[place++] ?? 0) - 0x30
    const value = place > digits ? (minus ? -number : number) : undefined
    if (bytes[place] === SPACE) place++
    if (name === 'bin' && value !== undefined && value > 0) {
      events.binary(place, Math.min(end, place + value))
      return place + value
    }
    events.word(name, value)
    return place
  }
}
