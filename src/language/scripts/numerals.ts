// Roman numerals are the same in both alphabets; the letters I, V and X aren't.

/** A letter that stands for itself: 5-V, «V», 220 V, A, B, V. */
const letterBefore = /(?:\d[- \u00A0]|[«“"]|(?:^|[^\p{L}])[A-HJ-UWYZ], )$/u
const letterAfter = /^(?:[»”"]|, [A-HJ-UWYZ](?!\p{L}))/u
/** A name behind an initial: V. Karimov, V. A. Karimov. */
const nameAfter =
  /^\. ?(?:\p{Lu}[\p{L}\u02BB']?\.|\p{Lu}[\p{L}\u02BB\u02BC']+(?:[oe]v|[oe]va|skiy|skaya|zoda|OV|OVA|EV|EVA)(?!\p{L}))/u

/** Whether a word is a numeral at its place: XXI asr, V sinf, V. Xulosa; but V. Karimov has an initial, and X — xizmat a letter. */
export function isNumeral(word: string, text: string, at: number): boolean {
  if (!/^[IVXL]+$/.test(word)) return false
  if (word.length > 1) return /^[XL]*(?:IX|IV|V?I{0,3})$/.test(word)
  const after = text.slice(at + 1, at + 60)
  if (word === 'L' || letterBefore.test(text.slice(Math.max(0, at - 4), at)) || letterAfter.test(after))
    return false
  if (new RegExp(`^ [—–-] ${word}`, 'i').test(after)) return false
  // Behind other words it ends a sentence or stands before a name.
  return !after.startsWith('.') || (!/[\p{L}\d]/u.test(text.slice(0, at)) && !nameAfter.test(after))
}
