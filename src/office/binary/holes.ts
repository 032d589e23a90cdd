// An unreadable spot of a disk or a stick comes back as zeros, or as ones where a chip was erased: a sector of 512 bytes or
// more of them, and nobody hears of an error. Where a sound file has no such row, it shows that something is missing.

export const SECTOR = 512
/** Texts have none; each letter of some encodings has up to three. */
const IN_TEXT = 16

export const [ZEROS, ONES] = [0, 0xff]
const BOTH: readonly (number | undefined)[] = [ZEROS, ONES]

export interface Hole {
  readonly from: number
  readonly to: number
}

/** Where so many bytes in a row or more are all zeros, or all ones. */
export function* holesIn(bytes: Uint8Array, least: number, kinds = BOTH): Generator<Hole, void> {
  // No such row fits between two of these places.
  for (let at = least - 1; at < bytes.length; at += least) {
    const byte = bytes[at]
    if (!kinds.includes(byte)) continue
    let [from, to] = [at, at + 1]
    while (from > 0 && bytes[from - 1] === byte) from--
    while (to < bytes.length && bytes[to] === byte) to++
    if (to - from >= least) yield { from, to }
    at = Math.max(at, to - least)
  }
}

export const hasHole = (bytes: Uint8Array, least: number, kinds = BOTH): boolean =>
  !holesIn(bytes, least, kinds).next().done

/** For files that are nothing but text. What fills up their end is only harmless `behind` their own end mark. */
export function hasHoleInText(bytes: Uint8Array, behind?: string): boolean {
  if (!hasHole(bytes, IN_TEXT)) return false
  let end = bytes.length
  while (end > 0 && BOTH.includes(bytes[end - 1])) end--
  const isFilledUp = behind !== undefined && bytes[end - 1] === behind.charCodeAt(0)
  return !isFilledUp || hasHole(bytes.subarray(0, end), IN_TEXT)
}
