// The order of Uzbek texts. Browsers don't know it (they put "oʻrik" before "olma"), so it is our own and the
// same everywhere. A text becomes a key whose plain comparison gives the alphabet's order; sorting makes each
// key once. Case and accents don't count, neither does the apostrophe that only separates sounds (maʼno).

const APOSTROPHES = "'`´ʻʼʽ‘’‛"
/** The order of signs: spaces first, then punctuation, then symbols. All stand before digits and letters. */
const SIGNS = ' _-,;:!?.…"“”„«»()[]{}@*/\\&#%^+<=>|~$'
/** Two signs written as one letter. An apostrophe between s and h keeps them apart (Isʼhoq). */
const PAIRS: Readonly<Record<string, string>> = { oʻ: 'ö', gʻ: 'ğ', sh: 'ş', ch: 'ç', ng: 'ŋ' }
const LATIN = 'abcdefghijklmnopqrstuvwxyzöğşçŋ'
const CYRILLIC = 'абвгдеёжзийклмнопрстуфхцчшщъыьэюяўқғҳ'

// The units of a key, all below 256, which keeps keys small and quick to compare. Only what the tables don't
// know is followed by its own code.
const SIGN = 2
const OTHER_SIGN = 60
const DIGIT = 64
const NUMBER = 80
const LETTER = 120
const OTHER_LETTER = 250
/** The longest run of digits whose length fits one unit of the key. */
const LONG = 39

const weights = new Map<string, string>()
function weigh(signs: string, from: number): void {
  for (const sign of signs) weights.set(sign, String.fromCharCode(from++))
}
weigh(SIGNS, SIGN)
weigh('0123456789', DIGIT)
weigh(LATIN + CYRILLIC, LETTER)
for (const sign of APOSTROPHES) weights.set(sign, '')

/** The part of the key for a sign that isn't in the tables: its base letter's, else its place in Unicode. */
function weightOf(sign: string): string {
  const base = sign.normalize('NFKD')
  let weight = ''
  if (/^[\p{M}\p{C}]/u.test(sign)) weight = /^\p{Co}|^\p{Cs}/u.test(sign) ? other(sign) : ''
  else if (/^\s$/.test(sign)) weight = String.fromCharCode(SIGN)
  else if (base !== sign) weight = [...base].map(part => weights.get(part) ?? weightOf(part)).join('')
  else weight = other(sign)
  weights.set(sign, weight)
  return weight
}

const other = (sign: string): string =>
  String.fromCharCode(/^[\p{L}\p{N}]/u.test(sign) ? OTHER_LETTER : OTHER_SIGN) + sign

function numberKey(digits: string): string {
  const value = digits.replace(/^0+(?=.)/, '')
  const long = String.fromCharCode(NUMBER + LONG).repeat(Math.floor(value.length / LONG))
  return long + String.fromCharCode(NUMBER + (value.length % LONG)) + value
}

/** The sort key of a text: keys compare with "<". With `numeric`, runs of digits count by their value. */
export function textKey(text: string, numeric = false): string {
  const lower = text.toLowerCase().normalize('NFC')
  let key = ''
  for (let i = 0; i < lower.length; i++) {
    let sign = lower[i] ?? ''
    const next = lower[i + 1]
    if (numeric && sign >= '0' && sign <= '9') {
      const digits = /^\d+/.exec(lower.slice(i))?.[0] ?? sign
      key += numberKey(digits)
      i += digits.length - 1
      continue
    }
    if (next !== undefined) {
      const pair = PAIRS[sign + (isApostrophe(next) ? 'ʻ' : next)]
      // "ngʻ" is n and gʻ.
      if (pair && !(pair === 'ŋ' && isApostrophe(lower[i + 2]))) {
        sign = pair
        i++
      } else if (sign >= '\ud800' && sign <= '\udbff') {
        sign += next
        i++
      }
    }
    key += weights.get(sign) ?? weightOf(sign)
  }
  return key
}

const isApostrophe = (sign: string | undefined): boolean => sign !== undefined && APOSTROPHES.includes(sign)

const known = new Map<string, string>()
const KNOWN_LIMIT = 20_000

function knownKey(text: string): string {
  let key = known.get(text)
  if (key === undefined) {
    if (known.size >= KNOWN_LIMIT) known.clear()
    key = textKey(text)
    known.set(text, key)
  }
  return key
}

/** Compares two texts by the alphabet; texts that differ in case, accents or apostrophes alone are equal. */
export function compareText(a: string, b: string, numeric = false): number {
  const x = numeric ? textKey(a, true) : knownKey(a)
  const y = numeric ? textKey(b, true) : knownKey(b)
  return x < y ? -1 : x > y ? 1 : 0
}
