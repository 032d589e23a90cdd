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

/** Signs of other fonts by their codes, as ordinary fonts have them. */
const FONTS = new Map([
  [
    'Wingdings',
    byCode(
      '21✎ 22✂ 23✁ 28☎ 29✆ 2a✉ 36⌛ 3e✇ 3f✍ 41✌ 45☜ 46☞ 47☝ 48☟ 4a☺ 4c☹ 4e☠ 4f⚐ 51✈ 52☼ 54❄ 56✞ 58✠ 59✡ 5a☪ 5b☯ ' +
        '5cॐ 5d☸ 5e♈ 5f♉ 60♊ 61♋ 62♌ 63♍ 64♎ 65♏ 66♐ 67♑ 68♒ 69♓ 6a& 6b& 6c● 6d❍ 6e■ 6f□ 70□ 71❑ 72❒ 73⬧ 74⧫ ' +
        '75◆ 76❖ 77⬥ 78⌧ 79⍓ 7a⌘ 7b❀ 7c✿ 7d❝ 7e❞ 80⓪ 81① 82② 83③ 84④ 85⑤ 86⑥ 87⑦ 88⑧ 89⑨ 8a⑩ 8b⓿ 8c❶ 8d❷ 8e❸ ' +
        '8f❹ 90❺ 91❻ 92❼ 93❽ 94❾ 95❿ 9e· 9f• a0▪ a1○ a2○ a3○ a4◉ a5◎ a7▪ a8◻ aa✦ ab★ ac✶ ad✴ ae✹ af✵ b1⌖ b2⟡ b3⌑ ' +
        'b5✪ b6✰ d5⌫ d6⌦ d8➢ dc➲ df← e0→ e1↑ e2↓ e3↖ e4↗ e5↙ e6↘ e8➔ ef⇦ f0⇨ f1⇧ f2⇩ f3⬄ f4⇳ f5⬁ f6⬀ f7⬃ f8⬂ ' +
        'fb✗ fc✓ fd☒ fe☑',
    ),
  ],
  ['Wingdings 2', byCode('24✂ 27☎ 4f✗ 50✓ 51☒ 52☑ 53☒ 54☒ 97● 98● a0▪ a1■ a2■ a3□')],
  ['Wingdings 3', byCode('21← 22→ 23↑ 24↓ 25↖ 26↗ 27↙ 28↘ 70▲ 71▼ 72△ 73▽ 74◀ 75▶ 76◁ 77▷ 7d▶')],
  ['Webdings', byCode('33◀ 34▶ 35▲ 36▼ 61✔ 63□ 67■ 6e● 72✖')],
])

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

const OF_FONTS = 0xf000

/**
 * The sign with a code in a font. Symbol fonts keep theirs in a private area above F000; there a sign stays that no other
 * font has, for as a letter it would say something else.
 */
export function symbol(font: string | undefined, code: string | undefined): string {
  const number = Number.parseInt(code ?? '', 16)
  if (!(number > 0 && number <= 0xffff)) return ''
  const place = number >= OF_FONTS ? number - OF_FONTS : number
  const signs = FONTS.get(font ?? '')
  const known =
    font === 'Symbol' ? SYMBOL[place - 0x20] : isDingbats(font) ? dingbat(place) : signs?.get(place)
  if (known && known !== '.') return known
  return String.fromCharCode(signs && place > 0x20 ? OF_FONTS + place : place)
}
