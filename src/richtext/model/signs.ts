// What stands before list items when it isn't the editor's own "1." or "•". A sign is written as
// the first one looks: "(1)", "№ 1", "1-modda.", "а)", "1.1". Where it counts stands a "1" or a single letter, and of
// several numbers the last is the item's own.

/** Number formats by the first number of each: the name in style sheets and the one in Word files. */
const COUNTERS = new Map([
  ['1', ['decimal', 'decimal']],
  ['0', ['decimal-leading-zero', 'decimalZero']],
  ['a', ['lower-alpha', 'lowerLetter']],
  ['A', ['upper-alpha', 'upperLetter']],
  ['i', ['lower-roman', 'lowerRoman']],
  ['I', ['upper-roman', 'upperRoman']],
  ['а', ['lower-cyrillic', 'russianLower']],
  ['А', ['upper-cyrillic', 'russianUpper']],
])
const FIRSTS = new Map([...COUNTERS].map(([first, [, word]]) => [word, first]))
const NUMBER = /(?<![\p{L}\d])[1aAiIаА](?![\p{L}\d])/gu

/** The letters that number Cyrillic lists in office papers. */
export const CYRILLIC = 'абвгдежзиклмнопрстуфхцчшщыэюя'

export interface Sign {
  /** The texts around the numbers: one more than there are numbers. */
  readonly texts: readonly string[]
  /** The first number of each format. */
  readonly numbers: readonly string[]
}

export const parseSign = (sign: string): Sign => ({
  texts: sign.split(NUMBER),
  numbers: sign.match(NUMBER) ?? [],
})

/** What the editor's own lists show. A web page may name any type, and the page counts such lists in digits. */
export const signOfType = (type: string | null): string =>
  type === '1)' ? type : `${/^[aAiI]$/.exec(type ?? '')?.[0] ?? 1}.`

/** The first number of a format of Word files, and the other way round. */
export const firstOfFormat = (format = ''): string => FIRSTS.get(format) ?? '1'

/** The same as a Word file says it, for a level counted from 0. */
export function signToWord(sign: string, level: number): [format: string, text: string] {
  const { texts, numbers } = parseSign(sign)
  const first = level + 2 - numbers.length
  const text = texts.map((part, index) => (index ? `%${first + index - 1}` : '') + part).join('')
  return [wordFormat(numbers.at(-1)), text]
}

export const wordFormat = (first = ''): string => COUNTERS.get(first)?.[1] ?? 'bullet'

/** Any text as a string of a style sheet, wherever that stands. */
const quoted = (text: string): string =>
  `"${text.replace(/[^\p{L}\p{N} ().-]/gu, letter => `\\${letter.codePointAt(0)?.toString(16)} `)}"`

const counterOf = (first = ''): string => COUNTERS.get(first)?.[0] ?? 'decimal'

const CYRILLIC_COUNTERS = [
  ['lower-cyrillic', CYRILLIC],
  ['upper-cyrillic', CYRILLIC.toUpperCase()],
].map(
  ([name, letters = '']) =>
    `@counter-style ${name}{system:alphabetic;symbols:${[...letters].map(quoted).join(' ')};suffix:") "}`,
)

/** The rules that draw the signs of the lists in a text. */
export function signRules(root: ParentNode): string {
  const rules = new Map<string, string>()
  for (const element of root.querySelectorAll(':is(ol,ul)[data-num]')) {
    const sign = element.getAttribute('data-num') ?? ''
    const isMultilevel = element.classList.contains('ml')
    const key = `${element.localName}${isMultilevel ? '.ml' : ''}[data-num=${quoted(sign)}]`
    if (rules.has(key)) continue
    const { texts, numbers } = parseSign(sign)
    const own = counterOf(numbers.at(-1))
    const [before = '', after = ''] = numbers.length ? texts.slice(-2) : [sign]
    if (isMultilevel) {
      const counted = numbers.length > 1 ? 'counters(ml,".")' : `${quoted(before)} counter(ml,${own})`
      rules.set(key, `.page ${key}{--mark:${counted} ${quoted(after)} " "}`)
    } else if (!numbers.length) {
      const mark = quoted(`${sign} `)
      rules.set(key, `.page ${key}{list-style-type:${mark};--mark:${mark}}`)
    } else {
      const name = `sign-${rules.size}`
      rules.set(
        key,
        `.page ${key}{list-style-type:${name};--mark:${quoted(before)} counter(list-item,${own}) ${quoted(`${after} `)}}` +
          `@counter-style ${name}{system:extends ${own};prefix:${quoted(before)};suffix:${quoted(`${after} `)}}`,
      )
    }
  }
  return rules.size ? [...CYRILLIC_COUNTERS, ...rules.values()].join('\n') : ''
}
