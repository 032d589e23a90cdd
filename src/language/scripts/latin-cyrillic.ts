// Uzbek between its Latin and its Cyrillic script. A letter mostly has one counterpart; the rules are about
// е and э, ц, сҳ, ё, the tutuq, and capitals. Web and e-mail addresses stay as they are.
import { isEnglish } from '../apostrophes/rules'
import { isMake } from '../foreign/known-words'
import { APOSTROPHES, cyrillicVowels, cyrToLat, OKINA, TUTUQ } from '../morphology/letters'
import { isKeptWord } from '../morphology/loan-words'
import { datesForCyrillic, datesForLatin } from './dates'
import { outsideKept } from './kept-text'
import { loanAt } from './loans'
import { composeLetters, fromNewAlphabet } from './new-letters'
import { isNumeral } from './numerals'

const isApostrophe = (sign: string) => sign !== '' && "'`\u2018\u2019\u02BB\u02BC".includes(sign)
const afterVowel = (written: string) =>
  written !== '' && cyrillicVowels.includes(written.slice(-1).toLowerCase())

const cyrillicLetters: Readonly<Record<string, string>> = Object.fromEntries(
  [...'abcdfghijklmnopqrstuvwxyz'].map((letter, at) => [letter, 'абсдфгҳижклмнопқрстуввхйз'.charAt(at)]),
)

/** Pairs of Latin letters that are one Cyrillic letter wherever they stand. */
const pairs: Readonly<Record<string, string>> = { sh: 'ш', ch: 'ч', yo: 'ё', yu: 'ю', ya: 'я' }

/** -tsiya, -ksion and their like: the endings of most loan words with ц. The others stand in `loan-words.ts`. */
const tse = /(?:[aeiou]t|[knp])s(?=iya|ion)/y
/** Family names: Kuznetsov, Troitskiy. */
const tseInNames = /ts(?=[oe]v(?:$|a|ich|n[aio]|g|d|l)|k(?:iy|aya|oy))/y
/** Vasilyev, Yuryevna, Solovyov, Lukyanov: behind an Uzbek consonant nothing goes on so. */
const softInNames =
  /(?:(?<=[b-df-gk-np-tvz])ye(?=v(?:$|a|ich|n[aio]|g|d|l))|(?<=[bv])yo(?=v)|(?<=[k-ns])ya(?=nov))/y
const softened: Readonly<Record<string, string>> = { ye: 'ье', yo: 'ьё', ya: 'ья' }

/** Yunost, Molodost, Stroitel, Rosneft: no Uzbek word ends so. */
const softEnd = /[aeiou].*(?:(?:[dlnv]|[bdt]r)ost|[ai]tel|neft)$/

function matchesAt(pattern: RegExp, word: string, at: number): boolean {
  pattern.lastIndex = at
  return pattern.test(word)
}

/** The Cyrillic letter at a place of a small Latin word, and how many Latin letters it uses up. */
function cyrillicAt(word: string, at: number, written: string): readonly [letter: string, used: number] {
  const letter = word.charAt(at)
  const next = word.charAt(at + 1)
  const atStart = written === ''
  if (isApostrophe(next) && letter === 'o') return ['ў', 2]
  if (isApostrophe(next) && letter === 'g') return ['ғ', 2]
  if (letter === 't' && matchesAt(tseInNames, word, at)) return ['ц', 2]
  if (letter === 'y' && matchesAt(softInNames, word, at)) return [softened[letter + next] ?? letter, 2]
  const pair = pairs[letter + next]
  // In yoʻl the o belongs to its own sign.
  if (pair && !(pair === 'ё' && isApostrophe(word.charAt(at + 2)))) return [pair, 2]
  if (letter === 'y' && next === 'e' && (atStart || afterVowel(written))) return ['е', 2]
  if (letter === 'e') return [atStart || afterVowel(written) ? 'э' : 'е', 1]
  if ((letter === 't' || letter === 's') && at > 0 && matchesAt(tse, word, at - 1))
    return ['ц', letter === 't' ? 2 : 1]
  if (isApostrophe(letter)) {
    const separates = written.slice(-1).toLowerCase() === 'с' && next === 'h'
    return [separates || atStart ? '' : 'ъ', 1]
  }
  return [cyrillicLetters[letter] ?? letter, 1]
}

/** Units whose capitals stand inside, or whose letters differ. */
const units: ReadonlyMap<string, string> = new Map(
  'kVt кВт,MVt МВт,GVt ГВт,kVA кВА,kPa кПа,MPa МПа,mA мА,dB дБ,Hz Гц,kHz кГц,MHz МГц,GHz ГГц'
    .split(',')
    .map(pair => pair.split(' ') as [string, string]),
)

/** Short forms of places and their schools, and others with small letters inside: OʻzR, ToshDTU, KamAZ. */
const ownShortForm = new RegExp(
  `^(?:O[${APOSTROPHES}]z|Tosh|Sam|Bux|And|Far|Nam|Qar|Ter|Ur|Gul|Jiz|Nav|Nuk|Xor)[A-Z]+[a-z]*$|^(?:Kam|Kr|Bel)AZ|^SNiP|U$`,
)

/**
 * Names and short forms of other languages, which nobody writes in Cyrillic: they have a w, a lone c, a y or ph as no Uzbek
 * word has them (Sony, iPhone), or capitals inside.
 */
const isForeign = (word: string) =>
  /w|c(?!h)|[^\w'`\u2018\u2019\u02BB\u02BC]/i.test(word) ||
  /[b-df-hj-np-tvxz]y(?![aeiouy])|(?:^|[aeiou])ph/.test(
    word.replace(/^[A-Z]/, first => first.toLowerCase()),
  ) ||
  isKeptWord(word) ||
  isEnglish(word) ||
  (/[a-z][A-Z]/.test(word.replace(/[SC]h|Y[aeou](?=[A-Z])/g, 'S')) && !ownShortForm.test(word))

/** One word of the current Latin alphabet. */
export function wordToCyrillic(word: string): string {
  const unit = units.get(word)
  if (unit) return unit
  // Short forms take their endings along: PDFni.
  const [, short = '', ending = ''] = /^([A-Z]{2,})([a-z]+)$/.exec(word) ?? []
  if (isKeptWord(short)) return short + wordToCyrillic(ending)
  if (isForeign(word)) return word
  const small = word.toLowerCase()
  const capitals = word.length > 1 && word === word.toUpperCase() && /[A-Z]/.test(word)
  const loan = loanAt(
    small.replace(/['`\u2018\u2019]/g, (_, at) => ('og'.includes(small.charAt(at - 1)) ? OKINA : TUTUQ)),
  )
  const used = loan?.latin.length ?? 0
  let written = loan?.cyrillic ?? ''
  if (used < small.length) written = written.replace(/ь$/, '')
  if (capitals) written = written.toUpperCase()
  else if (loan && word[0] !== small[0]) written = written.charAt(0).toUpperCase() + written.slice(1)
  for (let at = used; at < word.length; ) {
    const [letter, length] = cyrillicAt(small, at, written)
    written += capitals || word[at] !== small[at] ? letter.toUpperCase() : letter
    at += length
  }
  if (softEnd.test(small) && !written.endsWith('ь')) written += capitals ? 'Ь' : 'ь'
  return written
}

const latinWord = /([A-Za-z\u00C0-\u024F][A-Za-z\u00C0-\u024F'`\u2018\u2019\u02BB\u02BC]*)/g
/** Behind a word these are quotation marks, but for the sign of bog'. */
const closingQuotes = /(?<=(.?))['`\u2018\u2019]+$/

/** The letters of a model: LBP-6030, TL-WR840N. */
const isModel = (word: string, after: string): boolean =>
  /^[A-Z]{1,4}$/.test(word) && /^(?:[- ]?\d|[- ]$)/.test(after)

/** The text with its Latin words in Cyrillic. */
export function toCyrillic(text: string): string {
  /** Whether the last word, or the code behind it, was the name of a make: then its model belongs to it. */
  let behindMake = false
  return outsideKept(datesForCyrillic(fromNewAlphabet(String(text))), part => {
    let done = 0
    const goesOn = (until?: number) => behindMake && /^[ \u00A0\d/-]*$/.test(part.slice(done, until))
    const turned = part.replace(latinWord, (found, _, at: number) => {
      const isQuoted = /['`\u2018]/.test(part.charAt(at - 1))
      const quotes = closingQuotes.exec(found)
      const own = quotes && /[og]/i.test(quotes[1] ?? '') && (!isQuoted || quotes[0].length > 1) ? 1 : 0
      const end = quotes ? quotes.index + own : found.length
      const word = found.slice(0, end)
      const after = part.slice(at + end)
      const isModelOfMake = goesOn(at) && isModel(word, after)
      const stays = isModelOfMake || isMake(word, goesOn(at))
      const cyrillic = stays || isNumeral(word, part, at) ? word : wordAt(word, after)
      behindMake = stays || (cyrillic === word && /^[A-Z]/.test(word))
      done = at + found.length
      return cyrillic + found.slice(end)
    })
    behindMake = goesOn()
    return turned
  }).replace(/°C(?!\p{L})/gu, '°С')
}

/** AI thinks, AI-92 is petrol. */
const wordAt = (word: string, after: string): string =>
  word === 'AI' && /^-\d/.test(after) ? 'АИ' : wordToCyrillic(word)

/** Vitamins are named by Latin letters. */
const vitamin = /(?<!\p{L})[АВСДЕК](?=-?\d{0,2}[ \u00A0-]витамин)/gu

/** The text with its Cyrillic words in the current Latin alphabet. */
export function toLatin(text: string): string {
  return outsideKept(datesForLatin(composeLetters(String(text))), part =>
    // Some short forms are written in their own way.
    cyrToLat(
      part
        .replace(vitamin, letter => 'ABCDEK'.charAt('АВСДЕК'.indexOf(letter)))
        .replace(/ЖШШИР/g, 'JShShIR')
        .replace(/°С(?!\p{L})/gu, '°C')
        .replace(/(?<!\p{L})([кМГ]?)Гц(?!\p{L})/gu, (_, times: string) => `${cyrToLat(times)}Hz`),
    ),
  )
}

/** Whether the text holds more Cyrillic than Latin letters. */
export function isCyrillic(text: string): boolean {
  const count = (letters: RegExp) => String(text).match(letters)?.length ?? 0
  const cyrillic = count(/[\u0400-\u04FF]/g)
  return cyrillic > 0 && cyrillic > count(/[A-Za-z]/g)
}
