// Short prints of texts: they tell whether something is still what it was, without keeping it twice.

export const DIGITS = 5

/** Five digits that differ for different texts, but for one case in sixty million. */
export function shortPrint(text: string): string {
  let print = 0x811c9dc5
  // A file of hundreds of slides has megabytes of it: no sign becomes a text of its own here.
  for (let at = 0; at < text.length; at++) {
    const sign = text.codePointAt(at) ?? 0
    if (sign > 0xffff) at++
    print = Math.imul(print ^ sign, 0x01000193)
  }
  return ((print >>> 0) % 36 ** DIGITS).toString(36).padStart(DIGITS, '0')
}
