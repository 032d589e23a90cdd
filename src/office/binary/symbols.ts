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
const WINGDINGS = new Map(
  (
    '28☎ 2a✉ 45☜ 46☞ 4a☺ 4c☹ 6c● 6e■ 6f□ 71❑ 72❒ 75◆ 76❖ 9f• a7▪ a8◻ ab★ d8➢ df← e0→ e1↑ e2↓ e8➔ f0⇨ ' +
    'fb✗ fc✓ fd☒ fe☑'
  )
    .split(' ')
    .map(sign => [Number.parseInt(sign, 16), sign.slice(2)]),
)

/** The sign with a code in a font. Symbol fonts keep theirs in a private area above F000. */
export function symbol(font: string | undefined, code: string | undefined): string {
  const number = Number.parseInt(code ?? '', 16)
  if (!(number > 0 && number <= 0xffff)) return ''
  const place = number >= 0xf000 ? number - 0xf000 : number
  const known =
    font === 'Symbol' ? SYMBOL[place - 0x20] : font === 'Wingdings' ? WINGDINGS.get(place) : undefined
  return known && known !== '.' ? known : String.fromCharCode(place)
}
