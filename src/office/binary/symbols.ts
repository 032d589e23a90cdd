// Signs of symbol fonts. Their letters stand where ordinary fonts have others, so without the font only the real
// sign says the same: Greek letters and signs of mathematics, arrows, ticks and boxes.

/** The Symbol font from code 20 on, sixteen signs a line; a point stands for none. */
const SYMBOL = [
  ' !∀#∃%&∋()∗+,−./',
  '0123456789:;<=>?',
  '≅ΑΒΧΔΕΦΓΗΙϑΚΛΜΝΟ',
  'ΠΘΡΣΤΥςΩΞΨΖ[∴]⊥_',
  '‾αβχδεφγηιϕκλμνο',
  'πθρστυϖωξψζ{|}∼.',
  '................',
  '................',
  '€ϒ′≤⁄∞ƒ♣♦♥♠↔←↑→↓',
  '°±″≥×∝∂·÷≠≡≈…⏐⎯↵',
  'ℵℑℜ℘⊗⊕∅∩∪⊃⊇⊄⊂⊆∈∉',
  '∠∇®©™∏√⋅¬∧∨⇔⇐⇑⇒⇓',
  '◊〈®©™∑⎛⎜⎝⎡⎢⎣⎧⎨⎩⎪',
  '.〉∫⌠⎮⌡⎞⎟⎠⎤⎥⎦⎫⎬⎭.',
].join('')

/** The signs of Wingdings that documents use, by their codes. */
const WINGDINGS = byCode(
  '28☎ 2a✉ 45☜ 46☞ 4a☺ 4c☹ 6c● 6e■ 6f□ 71❑ 72❒ 75◆ 76❖ 9f• a7▪ a8◻ ab★ d8➢ df← e0→ e1↑ e2↓ e8➔ f0⇨ ' +
    'fb✗ fc✓ fd☒ fe☑',
)

/** Those of Webdings. */
const WEBDINGS = byCode('33◀ 34▶ 35▲ 36▼ 61✔ 63□ 67■ 6e● 72✖')

/** Monotype Sorts and Zapf Dingbats have the signs of one block of Unicode in their order, but for these. */
const DINGBATS = byCode('25☎ 2a☛ 2b☞ 48★ 6c● 6e■ 73▲ 74▼ 75◆ 77◗ a8♣ a9♦ aa♥ ab♠ d5→ d6↔ d7↕')

function byCode(signs: string): ReadonlyMap<number, string> {
  return new Map(signs.split(' ').map(sign => [Number.parseInt(sign, 16), sign.slice(2)]))
}

function dingbat(place: number): string | undefined {
  const known = DINGBATS.get(place)
  if (known) return known
  const from = (first: number, start: number) => String.fromCharCode(start + place - first)
  if (place > 0x20 && place < 0x7f) return from(0x20, 0x2700)
  if (place >= 0xac && place <= 0xb5) return from(0xac, 0x2460)
  if (place >= 0xb6 && place <= 0xd4) return from(0xb6, 0x2776)
  if (place >= 0xd8 && place <= 0xfe) return from(0xd8, 0x2798)
  return place > 0xa0 && place < 0xa8 ? from(0xa1, 0x2761) : undefined
}

export const isDingbats = (font: string | undefined): boolean =>
  /^(?:Monotype Sorts|(?:ITC )?Zapf ?Dingbats)/i.test(font ?? '')

/** The sign with a code in a font. Symbol fonts keep theirs in a private area above F000. */
export function symbol(font: string | undefined, code: string | undefined): string {
  const number = Number.parseInt(code ?? '', 16)
  if (!(number > 0 && number <= 0xffff)) return ''
  const place = number >= 0xf000 ? number - 0xf000 : number
  const known =
    font === 'Symbol'
      ? SYMBOL[place - 0x20]
      : font === 'Wingdings'
        ? WINGDINGS.get(place)
        : font === 'Webdings'
          ? WEBDINGS.get(place)
          : isDingbats(font)
            ? dingbat(place)
            : undefined
  return known && known !== '.' ? known : String.fromCharCode(place)
}
