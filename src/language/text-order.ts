// The order of Uzbek texts. Browsers don't know it (they put "oʻrik" before "olma"), so it is our own and the
// same everywhere. A text becomes a key whose plain comparison gives the alphabet's order; sorting makes each
// key once. Case and accents don't count, neither does the apostrophe that only separates sounds (maʼno).

const APOSTROPHES = "'`´ʻʼʽ‘’‛"
/** The order of signs: spaces first, then punctuation, then symbols. All stand before digits and letters. */
const SIGNS = ' _-,;:!?.…"“”„«»()[]{}@*/\\&#%^+<=>|~$'
/** Letters of two signs stand here as one: ö is oʻ, ğ gʻ, ş sh, ç ch. Dictionaries sort "ng" as n and g. */
const LETTERS = 'abcdefghijklmnopqrstuvwxyzöğşçабвгдеёжзийклмнопрстуфхцчшщъыьэюяўқғҳ'

// The units of a key, all below 256, which keeps keys small and quick to compare. Only a sign that the table
// doesn't know is followed by its own code.
const IGNORED = 0
const SIGN = 2
const OTHER_SIGN = 60
const DIGIT = 64
const NUMBER = 80
const LETTER = 120
const OTHER_LETTER = 250
const UNKNOWN = 255
/** The longest run of digits whose length fits one unit. */
const LONG = 39

const units = new Uint8Array(0x2040).fill(UNKNOWN)
function assign(signs: string, unit: (i: number) => number): void {
  ;[...signs].forEach((sign, i) => {
    units[sign.charCodeAt(0)] = unit(i)
  })
}
assign(APOSTROPHES, () => IGNORED)
assign(SIGNS, i => SIGN + i)
assign('0123456789', i => DIGIT + i)
assign(LETTERS, i => LETTER + i)
assign('ABCDEFGHIJKLMNOPQRSTUVWXYZ', i => LETTER + i)

const unitOf = (code: number): number => units[code] ?? UNKNOWN
const letter = (sign: string): number => unitOf(sign.charCodeAt(0))
const [O, G, S, C, H] = [...'ogsch'].map(letter)
const [O_, G_, SH, CH] = [...'öğşç'].map(letter) as [number, number, number, number]

/** The letter that two signs form, if they do. An apostrophe between s and h keeps them apart (Isʼhoq). */
function pairAt(text: string, i: number, first: number): number | null {
  const next = unitOf(text.charCodeAt(i + 1))
  if (first === S || first === C) return next === H ? (first === S ? SH : CH) : null
  return next === IGNORED ? (first === O ? O_ : G_) : null
}

/** The part of the key for a sign outside the table: its base letter's, else its place in Unicode. */
function otherUnits(sign: string): number[] {
  if (/^[\p{M}\p{Cc}\p{Cf}]/u.test(sign)) return []
  if (/^\s/.test(sign)) return [SIGN]
  const base = sign.normalize('NFKD')
  if (base !== sign)
    return [...base].flatMap(part => (letter(part) === UNKNOWN ? otherUnits(part) : letter(part)))
  const kind = /^[\p{L}\p{N}]/u.test(sign) ? OTHER_LETTER : OTHER_SIGN
  return [kind, ...Array.from({ length: sign.length }, (_, i) => sign.charCodeAt(i))]
}

/** Longer numbers are greater: their length comes first. */
function numberUnits(digits: string): number[] {
  const value = digits.replace(/^0+(?=.)/, '')
  const long = new Array<number>(Math.floor(value.length / LONG)).fill(NUMBER + LONG)
  return [...long, NUMBER + (value.length % LONG), ...[...value].map(letter)]
}

/** Whatever isn't plain Latin with apostrophes: such texts need small letters and joined accents first. */
const BEYOND_LATIN = /[^ -~ʻʼ‘’]/

function prepared(text: string): string {
  if (!BEYOND_LATIN.test(text)) return text
  const lower = text.toLowerCase()
  // Only signs this far up can be written as a letter with a separate accent.
  return /[\u0300-\uffff]/.test(lower) ? lower.normalize('NFC') : lower
}

/**
 * Writes the units of a text's sort key to the beginning of a list and gives their number. With `numeric`, runs
 * of digits count by their value. Whoever reads many texts uses one list for all.
 */
export function writeUnits(text: string, key: number[], numeric = false): number {
  const plain = prepared(text)
  let count = 0
  for (let i = 0; i < plain.length; i++) {
    const unit = unitOf(plain.charCodeAt(i))
    if (unit === O || unit === G || unit === S || unit === C) {
      const pair = pairAt(plain, i, unit)
      if (pair !== null) i++
      key[count++] = pair ?? unit
    } else if (numeric && unit >= DIGIT && unit < DIGIT + 10) {
      const digits = /^\d+/.exec(plain.slice(i))?.[0] ?? ''
      for (const one of numberUnits(digits)) key[count++] = one
      i += digits.length - 1
    } else if (unit === UNKNOWN) {
      const sign = String.fromCodePoint(plain.codePointAt(i) ?? 0)
      for (const one of otherUnits(sign)) key[count++] = one
      i += sign.length - 1
    } else if (unit !== IGNORED) key[count++] = unit
  }
  return count
}

/** The sort key of a text: keys compare with "<". */
export function textKey(text: string, numeric = false): string {
  const key: number[] = []
  writeUnits(text, key, numeric)
  // A call takes only so many arguments.
  if (key.length <= 4096) return String.fromCharCode(...key)
  let result = ''
  for (let i = 0; i < key.length; i += 4096) result += String.fromCharCode(...key.slice(i, i + 4096))
  return result
}

const KNOWN_LIMIT = 20_000
/** Keys made lately, without and with numbers by value. */
const known = [new Map<string, string>(), new Map<string, string>()] as const

function knownKey(text: string, numeric: boolean): string {
  const keys = known[numeric ? 1 : 0]
  let key = keys.get(text)
  if (key === undefined) {
    if (keys.size >= KNOWN_LIMIT) keys.clear()
    key = textKey(text, numeric)
    keys.set(text, key)
  }
  return key
}

/** Compares two texts by the alphabet; texts that differ in case, accents or apostrophes alone are equal. */
export function compareText(a: string, b: string, numeric = false): number {
  const x = knownKey(a, numeric)
  const y = knownKey(b, numeric)
  return x < y ? -1 : x > y ? 1 : 0
}
