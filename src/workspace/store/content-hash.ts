// Tells equal content from changed content without keeping the old one. It is no security measure.

/** Two 32-bit hashes over the characters of the text, and its length. */
export function hashStr(text: string): string {
  let a = 0x811c9dc5
  let b = 0x01000193
  for (let at = 0; at < text.length; at++) {
    const unit = text.charCodeAt(at)
    a = Math.imul(a ^ unit, 0x01000193)
    b = Math.imul(b ^ unit, 0x85ebca6b)
  }
  return `${(a >>> 0).toString(36)}${(b >>> 0).toString(36)}:${text.length}`
}
