// The text form of dictionaries, the built-in one and the packs alike: a section of stems with flags, then,
// after a line "#F", a section of common word forms. Each line tells how many letters it shares with the
// line before it, so that sorted lists stay small and are quick to read.
//
//   #KELVARA-IMLO 1 ver=3
//   0kitob⇥N8
//   5xona⇥NK6
//   #F
//   0kitoblar⇥9

/** What a stem may do; the bits of a stem's value. */
export const F = {
  /** Takes the endings of nouns. */
  N: 1,
  /** A verb stem. */
  V: 2,
  /** A whole word that takes only particles. */
  W: 4,
  /** A proper noun: right only with a capital. */
  P: 8,
  /** The final k or q softens before a vowel. */
  K: 16,
  /** The final k or q may soften. */
  k: 32,
  /** The last vowel drops before a possessive. */
  E: 64,
  /** The last vowel may drop. */
  e: 128,
  /** A number. */
  S: 256,
  /** Never right by itself, though it may look like a form of another stem. In a pack: takes the stem out. */
  D: 512,
  /** No word begins so, though it may look like a form of a shorter stem. */
  B: 1024,
  /** Russian, too, in the same spelling: it doesn't tell in which language a text is. */
  R: 2048,
} as const

export const FLAG_CHARS = 'NVWPKkEeSDBR'

/** A stem's value holds its flags below this and its frequency class (0 to 15) above. */
export const FREQUENCY_UNIT = 4096

export interface ParsedDictionary {
  header: Record<string, string>
  stems: string[]
  /** For each stem its flags and frequency class. */
  vals: number[]
  forms: string[]
  /** For each form its frequency class. */
  fvals: number[]
  /** The form section while it is still unread text. */
  formsText: string | null
}

const marker = '#KELVARA-IMLO'
const formsLine = '#F'
/** The longest shared beginning that one character can tell. */
const maxShared = 60

export function flagsToBits(flags: string): number {
  let bits = 0
  for (const flag of flags) if (FLAG_CHARS.includes(flag)) bits |= F[flag as keyof typeof F]
  return bits
}

export function bitsToFlags(bits: number): string {
  return [...FLAG_CHARS].filter(flag => bits & F[flag as keyof typeof F]).join('')
}

// ---- Reading

export interface ParseState {
  readonly dictionary: ParsedDictionary
  previous: string
  inForms: boolean
  position: number
  readonly flagBits: Map<string, number>
}

export function newParseState(): ParseState {
  return {
    dictionary: { header: {}, stems: [], vals: [], forms: [], fvals: [], formsText: null },
    previous: '',
    inForms: false,
    position: 0,
    flagBits: new Map(),
  }
}

function readSettings(line: string, header: Record<string, string>): void {
  for (const item of line.split(' ').slice(2)) {
    const equals = item.indexOf('=')
    if (equals > 0) header[item.slice(0, equals)] = item.slice(equals + 1)
  }
}

/** The value of a hexadecimal digit, 0 for anything else. */
function hexDigit(code: number): number {
  if (code >= 48 && code <= 57) return code - 48
  const letter = (code | 32) - 87
  return letter >= 10 && letter <= 15 ? letter : 0
}

const linesBetweenClocks = 500

/**
 * Reads on from the state's position. False when the deadline passed first: call it again with the same
 * state. A damaged line costs that line; nothing here fails.
 */
export function parseStep(
  text: string,
  deferForms: boolean,
  state: ParseState,
  deadline = Infinity,
): boolean {
  const { dictionary, flagBits } = state
  const { length } = text
  let { previous, inForms, position } = state
  for (let lines = 1; position < length; lines++) {
    if (lines % linesBetweenClocks === 0 && performance.now() > deadline) {
      Object.assign(state, { previous, inForms, position })
      return false
    }
    const newline = text.indexOf('\n', position)
    const end = newline < 0 ? length : newline
    const start = position
    position = end + 1
    if (end === start) continue

    const first = text.charCodeAt(start)
    if (first === 35) {
      const line = text.slice(start, end)
      if (line.startsWith(marker)) readSettings(line, dictionary.header)
      else if (line === formsLine) {
        if (deferForms) {
          dictionary.formsText = text.slice(position)
          break
        }
        inForms = true
        previous = ''
      }
      continue
    }

    const entry = text.slice(start + 1, end)
    const tab = entry.indexOf('\t')
    const word = previous.slice(0, Math.max(0, first - 48)) + (tab < 0 ? entry : entry.slice(0, tab))
    previous = word
    const frequency = tab < 0 ? 0 : hexDigit(entry.charCodeAt(entry.length - 1))
    if (inForms) {
      dictionary.forms.push(word)
      dictionary.fvals.push(frequency)
      continue
    }
    const flags = tab < 0 ? '' : entry.slice(tab + 1, -1)
    let bits = flagBits.get(flags)
    if (bits === undefined) {
      bits = flagsToBits(flags)
      flagBits.set(flags, bits)
    }
    dictionary.stems.push(word)
    dictionary.vals.push(bits + frequency * FREQUENCY_UNIT)
  }
  Object.assign(state, { previous, inForms, position: length })
  return true
}

export function parseDict(text: string, deferForms = false): ParsedDictionary {
  const state = newParseState()
  parseStep(text, deferForms, state)
  return state.dictionary
}

/** How long reading may hold the page at a time, in ms. */
const slice = 10

/** Gives the page a turn: input and drawing go on before the work does. */
export const pause = (): Promise<void> => new Promise(resolve => setTimeout(resolve, 0))

/** Reads in slices, so that typing and scrolling go on while a large dictionary loads. */
export async function parseDictAsync(text: string, deferForms = false): Promise<ParsedDictionary> {
  const state = newParseState()
  while (!parseStep(text, deferForms, state, performance.now() + slice)) await pause()
  return state.dictionary
}

function takeForms(dictionary: ParsedDictionary, { forms, fvals }: ParsedDictionary): ParsedDictionary {
  return Object.assign(dictionary, { forms, fvals, formsText: null })
}

/** Reads the form section that was put off, if there is one. */
export function parseForms(dictionary: ParsedDictionary): ParsedDictionary {
  const { formsText } = dictionary
  return formsText === null ? dictionary : takeForms(dictionary, parseDict(`${formsLine}\n${formsText}`))
}

/** The same in slices. Whoever can't wait for it calls `parseForms` meanwhile. */
export async function parseFormsAsync(dictionary: ParsedDictionary): Promise<void> {
  const { formsText } = dictionary
  if (formsText === null) return
  const read = await parseDictAsync(`${formsLine}\n${formsText}`)
  if (dictionary.formsText !== null) takeForms(dictionary, read)
}

// ---- Writing

export type StemEntry = readonly [word: string, flags: string, frequency: number]
export type FormEntry = readonly [word: string, frequency: number]

function sharedLetters(a: string, b: string): number {
  let count = 0
  while (count < maxShared && count < a.length && count < b.length && a[count] === b[count]) count++
  return count
}

function entryLines(
  entries: readonly (readonly [word: string, flags: string, frequency: number])[],
): string[] {
  let previous = ''
  return entries.map(([word, flags, frequency]) => {
    const shared = sharedLetters(previous, word)
    previous = word
    const digit = Math.min(15, Math.max(0, Math.floor(frequency))).toString(16)
    return `${String.fromCharCode(48 + shared)}${word.slice(shared)}\t${flags}${digit}`
  })
}

/** The dictionary as text. The entries come sorted by code units, each word once. */
export function serializeDict(
  header: Readonly<Record<string, string | number>>,
  stems: readonly StemEntry[],
  forms: readonly FormEntry[] = [],
): string {
  const settings = Object.entries(header).map(([key, value]) => `${key}=${String(value).replace(/\s/g, '_')}`)
  const head = [`${marker} 1 ${settings.join(' ')}`]
  const formLines = entryLines(forms.map(([word, frequency]) => [word, '', frequency]))
  const lines = [head, entryLines(stems), formLines.length > 0 ? [formsLine] : [], formLines]
  return `${lines.flat().join('\n')}\n`
}
