// Lists that count by letters count in the alphabet of their text: а), б), в) become a), b), c). A reference to one of
// their points, as in «в» кичик банд, goes along by the place of its letter: by its sound it would name another point.
import type { Target } from '../../language/scripts/target'
import type { TextPiece } from '../../language/scripts/text-nodes'
import { changeSign, clauseNumbers } from '../model/clauses'
import { markerAt } from '../model/list-markers'
import { CYRILLIC, parseSign } from '../model/signs'

const LATIN = 'abcdefghijklmnopqrstuvwxyz'

const SIGNED = '[data-num],ol[type=a i]'

/** The lists and clauses in which texts stand, with a sign that may have letters. */
export const signedAround = (pieces: readonly TextPiece[]): HTMLElement[] => [
  ...new Set(pieces.flatMap(({ node }) => node.parentElement?.closest<HTMLElement>(SIGNED) ?? [])),
]

/** The first of the numbers or letters by which such a sign counts. */
function counterOf(one: HTMLElement): string {
  const sign = one.dataset['num'] ?? one.getAttribute('type') ?? ''
  return parseSign(sign.replace(/%\d/g, '')).numbers.at(-1) ?? ''
}

/** Changes the letters of such a sign. */
export function turnSign(one: HTMLElement, change: (text: string) => string): void {
  const type = one.dataset['num'] === undefined && one.getAttribute('type')
  if (type && change(type) !== type) {
    one.removeAttribute('type')
    one.dataset['num'] = `${type}.`
  }
  if (one.dataset['num'] !== undefined) changeSign(one, change)
}

const letter = '(?:[«“"]\\p{L}[»”"]|(?<!\\p{L})\\p{L}\\))'
const joint = '(?:(?:,| va| yoki| hamda| ва| ёки| ҳамда)? ?|[-–—])'
const references = new RegExp(
  `${letter}(?:${joint}${letter})*[- \\u00A0](?:kichik |кичик )?(?:band|банд)`,
  'giu',
)

/** "Soliq kodeksining 5-moddasi «v» bandi" is another text's, unless that is this one. */
const ofAnother =
  /(?<!(?:[Uu]shbu|[Mm]azkur|[Уу]шбу|[Мм]азкур) (?:\S+ )?)(?:[Kk]odeks|[Qq]onun|[Qq]aror|[Nn]izom|[Ff]armon|[Кк]одекс|[Ққ]онун|[Ққ]арор|[Нн]изом|[Фф]армон)\p{L}*(?:ning|нинг)(?!\p{L})(?:(?!\.\s\p{Lu})[^;!?])*$/u

/** The last letter of what stands before a clause, or before the last item of a list. */
function lastLetter(one: HTMLElement, clauses: ReadonlyMap<Element, string>): string {
  const items = [...one.children].filter((child): child is HTMLElement => child.localName === 'li')
  const sign = clauses.get(one) ?? (items.length ? markerAt(items[items.length - 1] as HTMLElement) : '')
  return /(?<!\p{L})\p{L}(?=\P{L}*$)/u.exec(sign)?.[0].toLowerCase() ?? ''
}

/** Gives references to the points that these signs count by letters their letters in the other alphabet. */
export function turnReferences(
  signed: readonly HTMLElement[],
  root: ParentNode,
  target: Target,
): ((text: string) => string) | undefined {
  if (target !== 'lat' && target !== 'cyr') return undefined
  const [from, to, counter] = target === 'lat' ? [CYRILLIC, LATIN, /а/i] : [LATIN, CYRILLIC, /a/i]
  const lettered = signed.filter(one => counter.test(counterOf(one)))
  if (lettered.length === 0) return undefined
  const clauses = clauseNumbers(root)
  const last = Math.max(...lettered.map(one => from.indexOf(lastLetter(one, clauses))))
  const turned = (own: string) => {
    const at = from.indexOf(own.toLowerCase())
    const other = at >= 0 && at <= last ? to.charAt(at) || own : own
    return own === own.toLowerCase() ? other : other.toUpperCase()
  }
  return text =>
    text.replace(references, (found, at: number) =>
      ofAnother.test(text.slice(0, at)) ? found : found.replace(/(?<!\p{L})\p{L}(?!\p{L})/gu, turned),
    )
}
