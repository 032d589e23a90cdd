// An unreadable spot of a disk or a stick comes back as zeros, or as ones where a chip was erased: a sector of 512 bytes or
// more of them, and nobody hears of an error. Where a sound file has no such row, it shows that something is missing.

export const SECTOR = 512
/** Texts have none; each letter of some encodings has up to three. */
const IN_TEXT = 16

const [ZEROS, ONES] = [0, 0xff]

/** Whether so many bytes in a row are all zeros, or all ones. */
export const hasHole = (bytes: Uint8Array, least: number): boolean =>
  hasRow(bytes, least, ZEROS) || hasRow(bytes, least, ONES)

/** Whether a byte stands so many times in a row. */
export function hasRow(bytes: Uint8Array, least: number, byte: number): boolean {
  // No such row fits between two of these places.
  for (let at = least - 1; at < bytes.length; at += least) {
    if (bytes[at] !== byte) continue
    let [from, to] = [at, at + 1]
    while (from > 0 && bytes[from - 1] === byte) from--
    while (to < bytes.length && to - from < least && bytes[to] === byte) to++
    if (to - from >= least) return true
  }
  return false
}

/** For files that are nothing but text. What fills up their end is only harmless `behind` their own end mark. */
export function hasHoleInText(bytes: Uint8Array, behind?: string): boolean {
  if (!hasHole(bytes, IN_TEXT)) return false
  let end = bytes.length
  while (end > 0 && (bytes[end - 1] === ZEROS || bytes[end - 1] === ONES)) end--
  const isFilledUp = behind !== undefined && bytes[end - 1] === behind.charCodeAt(0)
  return !isFilledUp || hasHole(bytes.subarray(0, end), IN_TEXT)
}
