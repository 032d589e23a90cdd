// The endings of Uzbek in internal spelling, as tables. The order of a table is the order in which the
// analyser tries its entries; what may stand before an entry is told by its condition and marks.
import { whenNeeded } from '../../shell/base/when-needed'
import { IG, IO, isV } from './letters'

/** On the last letter before the ending: any, a vowel, no vowel, k or g, q or gʻ, neither k nor q. */
export type Condition = '*' | 'V' | 'C' | 'K' | 'Q' | 'G'

export interface Suffix {
  /** The ending in internal spelling. */
  readonly s: string
  readonly c: Condition
  /** The family: one label for the variants of an ending. */
  readonly t: string
  /** Begins with a vowel. */
  readonly v: boolean
  /** A possessive before which the stem may have lost its last vowel (ogʻiz, ogʻzi). */
  readonly el?: boolean
  /** Only after a number. */
  readonly num?: boolean
  /** Only when the next ending begins with a vowel. */
  readonly needV?: boolean
  /** Not when the next ending begins with a vowel. */
  readonly noV?: boolean
  /** The stem's final a or i shows as o or u (sayla, saylov). */
  readonly sp?: boolean
  /** Makes a verb from a noun. */
  readonly fromNoun?: boolean
  /** Not after the negation ma. */
  readonly noNeg?: boolean
  /** What must stand before the ending. */
  readonly after?: RegExp
  /** What the word must have from this ending on. */
  readonly only?: RegExp
  /** A particle that official spelling sets apart (keldi-da); right after a whole word it is left alone. */
  readonly apart?: boolean
}

type Marks = Omit<Suffix, 's' | 'c' | 't' | 'v'> & { t?: string }

const suffix = (s: string, c: Condition = '*', marks: Marks = {}): Suffix => ({
  s,
  c,
  t: s,
  v: isV(s.charAt(0)),
  ...marks,
})

/** Whether the ending may follow this text. */
export function condOk(rest: string, condition: string): boolean {
  if (condition === '*') return true
  const last = rest.charAt(rest.length - 1)
  if (last === '') return false
  if (condition === 'V') return isV(last)
  if (condition === 'C') return !isV(last)
  if (condition === 'K') return last === 'k' || last === 'g'
  if (condition === 'Q') return last === 'q' || last === IG
  return condition === 'G' && last !== 'k' && last !== 'q'
}

/** Reads "mi chi yu/V u/C": endings with their conditions. */
function endings(text: string, marks?: Marks): Suffix[] {
  return text.split(' ').map(entry => {
    const [s = '', condition = '*'] = entry.split('/')
    return suffix(s, condition as Condition, marks)
  })
}

/** The three forms of an ending in g: after most letters, after k or g, after q or gʻ (gan, kan, qan). */
const hardened = (rest: string, marks: Marks = { t: `g${rest}` }): Suffix[] => [
  suffix(`g${rest}`, 'G', marks),
  suffix(`k${rest}`, 'K', marks),
  suffix(`q${rest}`, 'Q', marks),
]

export const negation = suffix('ma')

const allEndings = whenNeeded((): Endings => {
  /** Particles that may follow any word. */
  const PART = [
    ...endings('mi'),
    ...endings('chi', { apart: true }),
    ...endings('ku'),
    ...endings('da', { apart: true }),
    // Yaxshiki, maʼlumki; but kerakliki is a slip for kerakligi.
    suffix('ki', '*', { after: /(?<!li)$/ }),
    ...endings('yu/V u/C', { apart: true }),
    ...endings('oq/C yoq/V'),
    ...hardened('ina'),
    // Ulgurarmikanman, borganmiding.
    ...endings(
      'mikan mikanman mikansan mikanmiz mikansiz mikanlar mikin midi midim miding midik midingiz midilar',
    ),
  ]

  const PRED = endings(
    'man san miz siz dir dirlar dirman dirsan dirmiz dirsiz sizlar mish mishman mishsan mishmiz mishsiz mishlar misan misiz misizlar',
  )

  const CASE = [
    ...endings('ning ni'),
    ...hardened('a'),
    ...endings('da dan dek day cha'),
    ...hardened('acha'),
    ...endings('lab'),
  ]

  const POSS = [
    ...['im', 'ing', 'i', 'imiz', 'ingiz'].flatMap(ending => [
      suffix(ending, 'C', { el: true }),
      suffix(ending === 'i' ? 'si' : ending.slice(1), 'V'),
      // Mavqeyi, obroʻyim, mavzuyimiz.
      suffix(`y${ending}`, '*', { after: new RegExp(`[eou${IO}]$`), t: ending }),
    ]),
    // Vodiysi, homiysi, rasmiysi.
    suffix('si', '*', { after: /iy$/ }),
  ]

  /** The relatives of whom the plural after "my" speaks with respect, or with their family: onamlar, singlimlar. */
  const relative = new RegExp(
    `(?:ota|ona|dada|ada|[au]ka|opa|aya|oyi?|buv[ai]|bobo|xola|amma|amaki|to${IG}a|pochcha|yanga|singl|${IO}${IG}l|qiz|kelin|jon|domla|ustoz)$`,
  )

  const PLUR = [
    ...endings('lar'),
    // Metall, metallar; ball, ballar.
    suffix('ar', '*', { after: /ll$/, t: 'lar' }),
    ...endings('imlar/C', { el: true, after: relative }),
    ...endings('mlar/V', { after: relative }),
    ...endings('inglar/C ingizlar/C', { el: true }),
    ...endings('nglar/V ngizlar/V'),
  ]
  const DAGI = endings('dagi niki')

  /** Nouns and adjectives from nouns and adjectives. */
  const DERIV = [
    suffix('lik', '*', { noV: true }),
    suffix('lig', '*', { needV: true, t: 'lik' }),
    ...endings('li siz chi dosh chan'),
    suffix('roq', '*', { noV: true }),
    suffix(`ro${IG}`, '*', { needV: true, t: 'roq' }),
    ...endings('cha simon lararo'),
    // Ijaraxona, yangajon, temuriyzoda, bayramoldi. Behind short words they hide slips: karxona.
    ...endings(
      `xona zoda jon oldi osti usti furush parvar shunos boy bibi xon bek omuz sifat namo dor kor boz zor chil mand kash soz paz bop parast d${IO}z navis noma zada bay x${IO}r g${IO}y ona/C`,
      { after: /.{4}$/ },
    ),
    ...hardened('ina', { t: 'gina' }),
    ...endings('inchi/C nchi/V ta', { num: true }),
  ]

  /** Nouns and adjectives from verbs. */
  const NOMZ = [
    ...hardened('an'),
    ...endings('adigan/C ydigan/V', { t: 'adigan' }),
    ...endings('ayotgan/C yotgan/V', { t: 'ayotgan' }),
    ...endings('ajak/C yajak/V', { t: 'ajak' }),
    suffix('uvchi', 'C'),
    suffix('vchi', 'V', { sp: true, t: 'uvchi' }),
    suffix('uvchan', 'C'),
    suffix('vchan', 'V', { sp: true, t: 'uvchan' }),
    ...endings('ish/C sh/V', { t: 'ish' }),
    ...endings('moq'),
    suffix('mas', '*', { noNeg: true }),
    // Yetar, yetarli, nima qilarini bilmaydi, but no "qilari" and no "qilarni".
    ...endings('ar/C r/V', {
      t: 'ar',
      only: /^a?r(?:$|li|mi|dir|ki|ku|chi|(?:im?|ing|i?miz|i?ngiz|lari)(?:ni|da))/,
    }),
    suffix('uv', 'C'),
    suffix('v', 'V', { sp: true, t: 'uv' }),
    ...hardened('ich'),
    ...endings('moqchi'),
    // Kutilmalar, oʻyilmasi; a bare kutilma says no.
    suffix('ma', '*', { noNeg: true, only: /^ma(?:lar|si)/, t: 'lma' }),
    // To kelgunga qadar, but no "kelgunda"; borgim keldi, but no "borgida".
    ...hardened('un', { t: 'gun', only: /^.un(?:ga|i)/ }),
    ...hardened('i', { t: 'gi', only: /^.i(?:$|m|ng|si|lar)/ }),
    ...hardened('uvchi'),
    ...hardened('ulik', { t: 'gulik', noNeg: true }),
    ...endings('arkan/C rkan/V', { t: 'arkan' }),
    suffix(`mo${IG}`, '*', { needV: true, t: 'moq' }),
  ]

  /** Verbs from verbs, and from nouns. */
  const VOICE = [
    ...endings('il/C in/C l/V n/V t/V dir tir ish/C sh/V'),
    ...endings('la sizla lila', { fromNoun: true }),
    ...endings('ol/C yol/V', { t: 'ol' }),
    // Uxla, uxlolmadi.
    suffix('l', '*', { sp: true, after: /o$/, only: /^lma/, t: 'ol' }),
    ...endings('aver/C yaver/V yver/V', { t: 'aver' }),
    ...endings('aqol/C yqol/V', { t: 'aqol' }),
    ...endings('ayoz/C'),
  ]

  // ---- Finite verbs and converbs

  type Variant = readonly [start: string, condition: Condition]

  /** Every ending of the list after each of the variants. */
  const forms = (t: string, variants: readonly Variant[], list: string, marks: Marks = {}): Suffix[] =>
    list
      .split(' ')
      .flatMap(ending =>
        variants.map(([start, c]) => suffix(start + ending.replace('-', ''), c, { t, ...marks })),
      )

  const afterVowelOr = (consonant: string, vowel: string): Variant[] => [
    [consonant, 'C'],
    [vowel, 'V'],
  ]

  /** The participles that melt with edi: kelgan edi, kelgandi. */
  const beforeDi: readonly Variant[] = [
    ...hardened('an').map(({ s, c }): Variant => [s, c]),
    ...afterVowelOr('ar', 'r'),
    ...afterVowelOr('adigan', 'ydigan'),
    ...afterVowelOr('ayotgan', 'yotgan'),
    ['moqchiy', '*'],
  ]

  /** In the lists of endings, - stands for none. */
  const FIN = [
    ...forms('di', [['di', '*']], '- m ng k ngiz lar ngizlar laring'),
    ...forms('adi', afterVowelOr('a', 'y'), 'di man san miz siz dilar sizlar'),
    // yozyapti and yozayapti are both in use.
    ...forms(
      'yap',
      [
        ['yap', '*'],
        ['ayap', 'C'],
      ],
      'man san ti miz siz tilar sizlar',
    ),
    ...forms('moqda', [['moqda', '*']], '- man san miz siz lar dir'),
    ...forms(
      'yotir',
      [
        ['yotir', 'V'],
        ['ayotir', 'C'],
      ],
      '- man san miz siz lar',
    ),
    ...forms('ar', afterVowelOr('ar', 'r'), 'man san miz siz lar'),
    ...forms('mas', [['mas', '*']], '- man san miz siz lar', { noNeg: true }),
    ...forms('sa', [['sa', '*']], '- m ng k ngiz lar ngizlar laring'),
    ...forms('ay', afterVowelOr('ay', 'y'), '- lik in'),
    ...forms('ing', afterVowelOr('ing', 'ng'), '- iz lar izlar'),
    ...forms('sin', [['sin', '*']], '- lar'),
    ...hardened('in'),
    // Of poems and sayings: unutmagil, boʻlgay.
    ...hardened('il'),
    ...forms(
      'gay',
      hardened('ay').map(({ s, c }): Variant => [s, c]),
      '- man san miz siz lar',
    ),
    ...forms('ibdi', afterVowelOr('ib', 'b'), 'di man san miz siz dilar sizlar'),
    ...forms('ib', afterVowelOr('ib', 'b'), '-', { only: /^i?b(?:$|oq|mi$|gina$)/ }),
    ...forms('a', afterVowelOr('a', 'y'), '-', { only: /^[ay](?:$|yoq)/ }),
    ...endings('ayotib/C yotib/V', { t: 'ayotib', noNeg: true }),
    ...endings('ibroq/C broq/V', { t: 'ibroq', noNeg: true }),
    ...endings('may mayroq masdan ma', { noNeg: true }),
    ...endings('aver/C yver/V', { t: 'aver' }),
    ...endings('aqol/C yqol/V', { t: 'aqol' }),
    ...endings('aturib/C', { noNeg: true }),
    ...forms('sa', [['sa', '*']], 'ydi ydim yding ydik ydingiz ydilar'),
    ...forms('gandi', beforeDi, 'di dim ding dik dingiz dilar dingizlar'),
    ...forms('masdi', [['mas', '*']], 'di dim ding dik dingiz dilar dingizlar', { noNeg: true }),
    ...['uncha', 'unicha', 'ach', 'ancha', 'udek', 'uday', 'ali'].flatMap(rest => hardened(rest)),
  ]

  return {
    particles: PART,
    layers: [PART.filter(({ apart }) => !apart), PRED, CASE, POSS, PLUR, DAGI, POSS, PLUR, DERIV],
    verbalNouns: NOMZ,
    finite: FIN,
    voices: VOICE,
  }
})

/** The tables as the analyser reads them. */
export interface Endings {
  readonly particles: readonly Suffix[]
  /** Of nominal words, outermost first; the stem lies under the last. */
  readonly layers: readonly (readonly Suffix[])[]
  readonly verbalNouns: readonly Suffix[]
  readonly finite: readonly Suffix[]
  readonly voices: readonly Suffix[]
}

/** By the codes of the last two letters: this is asked several times for each word of a text. */
const byLastLetters = new Map<number, Endings>()

/** The endings that agree with the text's last two letters, in table order. */
export function endingsOf(text: string): Endings {
  const { length } = text
  const key =
    length < 2 ? text.charCodeAt(0) : text.charCodeAt(length - 2) * 0x10000 + text.charCodeAt(length - 1)
  const known = byLastLetters.get(key)
  if (known) return known
  const last = text.slice(-2)
  const fitting = (table: readonly Suffix[]) => table.filter(({ s }) => last.endsWith(s.slice(-2)))
  const { particles, layers, verbalNouns, finite, voices } = allEndings()
  const endings = {
    particles: fitting(particles),
    layers: layers.map(fitting),
    verbalNouns: fitting(verbalNouns),
    finite: fitting(finite),
    voices: fitting(voices),
  }
  byLastLetters.set(key, endings)
  return endings
}
