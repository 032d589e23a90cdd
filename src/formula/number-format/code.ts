// Reads a format code such as "#,##0.00;[Red]-0" into its sections and their tokens. No code is refused:
// what means nothing prints as it stands.
import { colorOf } from './colors'

export type Token =
  | { t: 'lit'; v: string }
  /** Digits that stand for themselves, like the 16 of "?/16". */
  | { t: 'lnum'; v: string }
  | { t: 'dig'; v: string }
  | { t: 'exp'; v: string }
  | { t: 'dot' | 'comma' | 'pct' | 'slash' | 'at' | 'gen' }
  /** Year, month, minute, day, hour, second, fraction of a second; `n` letters or digits long. */
  | { t: 'y' | 'm' | 'min' | 'd' | 'h' | 's' | 'fs'; n: number }
  /** Time that doesn't begin anew at midnight: [h], [mm], [ss]. */
  | { t: 'el'; unit: string; n: number }
  | { t: 'ampm'; n: number }
  /** The system's long date or time. */
  | { t: 'sys'; v: 'date' | 'time' }

export type Comparison = '<' | '>' | '<=' | '>=' | '=' | '<>'

export interface Section {
  toks: Token[]
  color: string | null
  cond: { op: Comparison; v: number } | null
  /** What it holds: date or time letters, elapsed time, "@", "General", digit placeholders. */
  date: boolean
  elapsed: boolean
  text: boolean
  general: boolean
  num: boolean
}

export interface Code {
  secs: Section[]
  code: string
}

/** Quoted text, escaped characters and brackets: a ";" in them parts nothing. */
const PROTECTED = /"[^"]*(?:"|$)|[\\_*][\s\S]?|\[[^\]]*\]/y

export function splitSections(code: string): string[] {
  const sections = ['']
  for (let p = 0; p < code.length; ) {
    PROTECTED.lastIndex = p
    const part = PROTECTED.exec(code)?.[0] ?? code.charAt(p)
    if (part === ';') sections.push('')
    else sections[sections.length - 1] += part
    p += part.length
  }
  return sections
}

const CONDITION = /^(<=|>=|<>|<|>|=)\s*(-?[\d.]+(?:e[+-]?\d+)?)$/i

function readBracket(content: string, section: Section): void {
  const color = colorOf(content)
  const condition = CONDITION.exec(content)
  if (color) section.color = color
  else if (condition) section.cond = { op: condition[1] as Comparison, v: Number(condition[2]) }
  else if (/^(?:h+|m+|s+)$/i.test(content))
    section.toks.push({ t: 'el', unit: content.charAt(0).toLowerCase(), n: content.length })
  else if (content.startsWith('$')) {
    const sign = content.slice(1).split('-')[0]
    if (sign) section.toks.push({ t: 'lit', v: sign })
    else if (/F800$/i.test(content)) section.toks.push({ t: 'sys', v: 'date' })
    else if (/F400$/i.test(content)) section.toks.push({ t: 'sys', v: 'time' })
  }
}

/** Tried in this order at every place of a section. */
const PARTS: readonly [RegExp, (text: string, section: Section) => Token | undefined][] = [
  [/"[^"]*(?:"|$)/y, text => ({ t: 'lit', v: text.replaceAll('"', '') })],
  [/\\[\s\S]?/y, text => ({ t: 'lit', v: text.slice(1) })],
  [/_[\s\S]?/y, () => ({ t: 'lit', v: ' ' })],
  [/\*[\s\S]?/y, () => undefined],
  [
    /\[[^\]]*(?:\]|$)/y,
    (text, section) => {
      if (text.endsWith(']')) readBracket(text.slice(1, -1), section)
      return undefined
    },
  ],
  [/e[+-]/iy, text => ({ t: 'exp', v: text.charAt(1) })],
  [/general/iy, () => ({ t: 'gen' })],
  [/am\/pm|a\/p/iy, text => ({ t: 'ampm', n: text.length })],
  [/e+/iy, () => ({ t: 'y', n: 4 })],
  [
    /y+|m+|d+|h+|s+/iy,
    text => ({ t: text.charAt(0).toLowerCase() as 'y' | 'm' | 'd' | 'h' | 's', n: text.length }),
  ],
  [/[0#?]/y, text => ({ t: 'dig', v: text })],
  [/[1-9]\d*/y, text => ({ t: 'lnum', v: text })],
]

const SIGNS: Readonly<Record<string, 'dot' | 'comma' | 'pct' | 'slash' | 'at'>> = {
  '.': 'dot',
  ',': 'comma',
  '%': 'pct',
  '/': 'slash',
  '@': 'at',
}
const WRITTEN: Readonly<Record<string, string>> = { dot: '.', comma: ',', slash: '/' }

function readSection(text: string): Section {
  const section: Section = {
    toks: [],
    color: null,
    cond: null,
    date: false,
    elapsed: false,
    text: false,
    general: false,
    num: false,
  }
  let p = 0
  while (p < text.length) {
    const length = readToken(text, p, section)
    p += length
  }
  const { toks } = section
  section.elapsed = toks.some(({ t }) => t === 'el')
  section.text = toks.some(({ t }) => t === 'at')
  section.general = toks.some(({ t }) => t === 'gen')
  section.date = toks.some(isDateToken)
  // What stands beside the system's own long date or time is for programs that don't know these.
  if (toks.some(({ t }) => t === 'sys')) section.toks = toks.filter(({ t }) => t === 'sys')
  section.num = !section.date && toks.some(({ t }) => t === 'dig')
  if (section.date) section.toks = readDate(section.toks)
  section.toks = merged(section.toks)
  return section
}

function readToken(text: string, p: number, section: Section): number {
  for (const [pattern, make] of PARTS) {
    pattern.lastIndex = p
    const found = pattern.exec(text)?.[0]
    if (found === undefined) continue
    const token = make(found, section)
    if (token) section.toks.push(token)
    return found.length
  }
  const sign = text.charAt(p)
  const kind = SIGNS[sign]
  section.toks.push(kind ? { t: kind } : { t: 'lit', v: sign })
  return 1
}

const merged = (tokens: readonly Token[]): Token[] => {
  const result: Token[] = []
  for (const token of tokens) {
    const last = result.at(-1)
    if (token.t === 'lit' && last?.t === 'lit') result[result.length - 1] = { t: 'lit', v: last.v + token.v }
    else result.push(token)
  }
  return result
}

const isDateToken = ({ t }: Token): boolean => ['y', 'm', 'd', 'h', 's', 'el', 'ampm', 'sys'].includes(t)

/** Tells minutes from months, finds fractions of seconds and turns the signs of numbers into plain text. */
function readDate(tokens: readonly Token[]): Token[] {
  const clock = tokens.filter(token => isDateToken(token) && token.t !== 'sys')
  const is = (token: Token | undefined, letter: string): boolean =>
    token !== undefined && (token.t === letter || (token.t === 'el' && token.unit === letter))
  const result: Token[] = []
  for (let i = 0; i < tokens.length; i++) {
    const token = tokens[i]
    if (!token) continue
    if (token.t === 'm') {
      const place = clock.indexOf(token)
      const minute = is(clock[place - 1], 'h') || is(clock[place + 1], 's')
      result.push({ t: minute ? 'min' : 'm', n: token.n })
    } else if (token.t === 'dot' && is(tokens[i - 1], 's')) {
      let n = 0
      for (let next = tokens[i + 1]; next?.t === 'dig' && next.v === '0'; next = tokens[i + 1 + n]) n++
      result.push(n > 0 ? { t: 'fs', n } : { t: 'lit', v: '.' })
      i += n
    } else if (token.t === 'dig' || token.t === 'lnum') result.push({ t: 'lit', v: token.v })
    else {
      const written = WRITTEN[token.t]
      result.push(written ? { t: 'lit', v: written } : token)
    }
  }
  return result
}

/** "ДД.ММ.ГГГГ чч:мм:сс", as people write codes in Russian. */
const CYRILLIC_DATE = /дд?[./\- ]*мм|м{1,5}[./\- ]*гг|чч?:мм|^г{2,4}$|^м{3,4}$|^д{3,4}$/i
const LETTERS: Readonly<Record<string, string>> = { д: 'd', м: 'm', г: 'y', ч: 'h', с: 's' }

const withLatinLetters = (code: string): string =>
  CYRILLIC_DATE.test(code)
    ? code.replace(/"[^"]*"?|\\.|[дмгчс]+/gi, part => {
        const letter = LETTERS[part.charAt(0).toLowerCase()]
        return letter ? letter.repeat(part.length) : part
      })
    : code

const known = new Map<string, Code>()

/** The sections of a code. Codes are read once and remembered. */
export function readCode(code: string): Code {
  let result = known.get(code)
  if (!result) {
    if (known.size >= 2000) known.clear()
    result = { secs: splitSections(withLatinLetters(code)).map(readSection), code }
    known.set(code, result)
  }
  return result
}
