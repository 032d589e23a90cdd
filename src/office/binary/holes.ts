// An unreadable spot of a disk or a stick comes back as zeros, a sector of 512 bytes or more of them, and nobody hears of an
// error. Where a sound file has no such row of zeros, it shows that something is missing.

export const SECTOR = 512
/** Texts have none; each letter of some encodings has up to three. */
const IN_TEXT = 16

/** Whether so many zeros follow each other. */
export function hasZeros(bytes: Uint8Array, least: number): boolean {
  // No such row fits between two of these places.
  for (let at = least - 1; at < bytes.length; at += least) {
    if (bytes[at] !== 0) continue
    let [from, to] = [at, at + 1]
    while (from > 0 && bytes[from - 1] === 0) from--
    while (to < bytes.length && to - from < least && bytes[to] === 0) to++
    if (to - from >= least) return true
  }
  return false
}

/** For files that are nothing but text. What fills up their end is only harmless `behind` their own end mark. */
export function hasHoleInText(bytes: Uint8Array, behind?: string): boolean {
  if (!hasZeros(bytes, IN_TEXT)) return false
  let end = bytes.length
  while (end > 0 && bytes[end - 1] === 0) end--
  const isFilledUp = behind !== undefined && bytes[end - 1] === behind.charCodeAt(0)
  return !isFilledUp || hasZeros(bytes.subarray(0, end), IN_TEXT)
}
