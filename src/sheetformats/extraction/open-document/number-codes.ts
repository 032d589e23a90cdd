// Number formats of an OpenDocument file, told part by part in XML, as format codes: "#,##0.00 "soʻm"".

import { attributeOf, tagsIn, unescaped } from '../../../office/tags'

type Get = (attribute: string) => string | undefined

interface Draft {
  kind: string
  color: string
  code: string
  /** Other formats for some values, with what has to hold for them. */
  cases: { condition: string; name: string }[]
  /** Hours that don't begin anew at midnight. */
  isLong: boolean
}

const KINDS = ['number', 'currency', 'percentage', 'date', 'time', 'text'].map(kind => `${kind}-style`)
const NAMES = [
  ...KINDS,
  'text-properties',
  'map',
  'number',
  'embedded-text',
  'scientific-number',
  'fraction',
  'text',
  'currency-symbol',
  'text-content',
  'day',
  'month',
  'year',
  'day-of-week',
  'hours',
  'minutes',
  'seconds',
  'am-pm',
].join('|')

const COLORS: Readonly<Record<string, string>> = {
  '#000000': 'Black',
  '#ff0000': 'Red',
  '#0000ff': 'Blue',
  '#ffffff': 'White',
  '#00ff00': 'Green',
  '#ffff00': 'Yellow',
  '#ff00ff': 'Magenta',
  '#00ffff': 'Cyan',
}

/** Conditions that sections of a code have by their order. */
const ORDERS = ['', '>=0', '>0,<0', '>0,<0,=0']

/** Adds the codes of a part by the names of their formats; an empty one shows values as they come. */
export function addNumberCodes(xml: string, codes: Map<string, string>): void {
  let draft: Draft | undefined
  let name = ''
  for (const { name: tag, kind, attributes, to } of tagsIn(xml, NAMES)) {
    const get: Get = attribute => attributeOf(attributes, attribute)
    if (KINDS.includes(tag)) {
      if (kind === 'end' && draft) codes.set(name, whole(draft, codes))
      draft = undefined
      if (kind !== 'start') continue
      name = get('name') ?? ''
      const isLong = get('truncate-on-overflow') === 'false'
      draft = { kind: tag, color: '', code: '', cases: [], isLong }
    } else if (draft && kind !== 'end') {
      const content = () => unescaped(xml.slice(to, xml.indexOf('<', to)))
      if (tag === 'text-properties') draft.color = COLORS[get('color') ?? ''] ?? ''
      else if (tag === 'map') {
        const condition = (get('condition') ?? '').replace(/^value\(\)\s*|\s/g, '').replace('!=', '<>')
        draft.cases.push({ condition, name: get('apply-style-name') ?? '' })
      } else if (tag === 'embedded-text')
        draft.code = embedded(draft.code, Number(get('position')), content())
      else draft.code += partOf(draft, tag, get, kind === 'start' ? content : () => '')
    }
  }
}

function whole({ color, code, cases }: Draft, codes: ReadonlyMap<string, string>): string {
  const own = color ? `[${color}]${code || 'General'}` : code
  if (cases.length === 0) return own === 'General' ? '' : own
  const inOrder = cases.map(({ condition }) => condition).join() === ORDERS[cases.length]
  const sections = cases
    .slice(0, 3)
    .map(({ condition, name }) => `${inOrder ? '' : `[${condition}]`}${codes.get(name) || 'General'}`)
  return [...sections, own || 'General'].join(';')
}

const letters = (letter: string, isLong: boolean, least = 1): string =>
  letter.repeat(isLong ? least * 2 : least)

function partOf(draft: Draft, tag: string, get: Get, content: () => string): string {
  const isLong = get('style') === 'long'
  const count = (attribute: string, otherwise = 0) => Math.min(Number(get(attribute) ?? otherwise) || 0, 30)
  switch (tag) {
    case 'number':
      return get('decimal-places') === undefined && draft.kind === 'number-style'
        ? 'General'
        : digits(get, count)
    case 'scientific-number': {
      const sign = get('forced-exponent-sign') === 'false' ? '-' : '+'
      const before = '#'.repeat(Math.max(0, count('exponent-interval', 1) - count('min-integer-digits', 1)))
      return `${before}${digits(get, count)}E${sign}${'0'.repeat(count('min-exponent-digits', 2))}`
    }
    case 'fraction': {
      const below = get('denominator-value') ?? '?'.repeat(count('min-denominator-digits', 1))
      const above = '?'.repeat(count('min-numerator-digits', 1))
      return `${get('min-integer-digits') === undefined ? '' : '# '}${above}/${below}`
    }
    case 'text':
      return literal(content(), draft.kind)
    case 'currency-symbol':
      return content() ? `[$${content()}]` : ''
    case 'text-content':
      return '@'
    case 'day':
      return letters('d', isLong)
    case 'month':
      return letters('m', isLong, get('textual') === 'true' ? 3 : 1).slice(0, 4)
    case 'year':
      return letters('y', isLong, 2)
    case 'day-of-week':
      return isLong ? 'dddd' : 'ddd'
    case 'hours':
    case 'minutes':
    case 'seconds': {
      const unit = letters(tag.charAt(0), isLong)
      const places = count('decimal-places')
      const isFirst = !/[hms]/.test(draft.code)
      return (draft.isLong && isFirst ? `[${unit}]` : unit) + (places > 0 ? `.${'0'.repeat(places)}` : '')
    }
    case 'am-pm':
      return 'AM/PM'
    default:
      return ''
  }
}

function digits(get: Get, count: (attribute: string, otherwise?: number) => number): string {
  const places = count('decimal-places')
  const least = Math.min(count('min-decimal-places', places), places)
  const integer = '0'.repeat(count('min-integer-digits', 1)) || '#'
  const grouped =
    get('grouping') === 'true' ? integer.padStart(4, '#').replace(/(?=(?:.{3})+$)(?!^)/g, ',') : integer
  const thousands = Math.round(Math.log10(Number(get('display-factor') ?? 1)) / 3)
  const fraction = places > 0 ? `.${'0'.repeat(least)}${'#'.repeat(places - least)}` : ''
  return grouped + fraction + ','.repeat(Math.max(0, thousands || 0))
}

/** Puts a text between the digits of the number that the code ends with, so many of them from its point. */
function embedded(code: string, position: number, text: string): string {
  const [number = '', integer = ''] = /([#0]+)(?:\.[#0]*)?$/.exec(code) ?? []
  const before = code.slice(0, code.length - number.length)
  const filled = integer.padStart(position + 1, '#')
  const at = filled.length - position
  return `${before}${filled.slice(0, at)}${literal(text, '')}${filled.slice(at)}${number.slice(integer.length)}`
}

/** Signs that mean themselves in a code stand as they are. */
function literal(text: string, kind: string): string {
  if (kind === 'percentage-style' && text.includes('%'))
    return text
      .split('%')
      .map(part => literal(part, ''))
      .join('%')
  const plain = kind === 'date-style' || kind === 'time-style' ? /^[ .,:/()-]*$/ : /^[ ()+-]*$/
  return plain.test(text) ? text : `"${text.replaceAll('"', '')}"`
}
