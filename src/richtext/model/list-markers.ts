// What stands before the items of a list, as the page draws it.
import { startOf } from './list-items'
import { CYRILLIC, parseSign } from './signs'

const ROMAN: readonly [number, string][] = [
  [1000, 'm'],
  [900, 'cm'],
  [500, 'd'],
  [400, 'cd'],
  [100, 'c'],
  [90, 'xc'],
  [50, 'l'],
  [40, 'xl'],
  [10, 'x'],
  [9, 'ix'],
  [5, 'v'],
  [4, 'iv'],
  [1, 'i'],
]

function roman(number: number): string {
  let rest = number
  let text = ''
  for (const [value, letters] of ROMAN)
    while (rest >= value) {
      text += letters
      rest -= value
    }
  return text
}

function letters(number: number, alphabet = 'abcdefghijklmnopqrstuvwxyz'): string {
  let text = ''
  for (let rest = number; rest > 0; rest = Math.floor((rest - 1) / alphabet.length))
    text = (alphabet[(rest - 1) % alphabet.length] ?? '') + text
  return text
}

/** Numbers that have no such form stay as they are. */
export function counted(type: string | null, number: number): string {
  if (type === '0') return String(number).padStart(2, '0')
  if (number < 1 || number > 3999 || !type || !/^[aiа]$/i.test(type)) return String(number)
  const text = /i/i.test(type) ? roman(number) : letters(number, /а/i.test(type) ? CYRILLIC : undefined)
  return type === type.toUpperCase() ? text.toUpperCase() : text
}

/** A sign with the numbers of an item, the last ones of its path. */
export function signWith(sign: string, path: readonly number[]): string {
  const { texts, numbers } = parseSign(sign)
  const own = path.slice(-numbers.length)
  return texts
    .map((text, at) => (at ? counted(numbers[at - 1] ?? '1', own[at - 1] ?? 1) : '') + text)
    .join('')
}

/** `path` holds the numbers of the lists around the item and its own, as multilevel lists show them. */
export function markerOf(list: HTMLElement, path: readonly number[]): string {
  const type = list.getAttribute('type')
  const sign = list.getAttribute('data-num') ?? (type === '1)' ? type : null)
  if (sign) return signWith(sign, path)
  if (list.localName === 'ul') return '•'
  return list.classList.contains('ml') ? `${path.join('.')}.` : `${counted(type, path.at(-1) ?? 1)}.`
}

/** What stands before an item where it is. */
export function markerAt(item: HTMLElement): string {
  const path: number[] = []
  for (let at: HTMLElement | null = item; at; at = at.parentElement?.closest<HTMLElement>('li') ?? null) {
    const list = at.parentElement
    const items = [...(list?.children ?? [])].filter(child => child.localName === 'li')
    if (list) path.unshift(startOf(list) + items.indexOf(at))
  }
  return item.parentElement ? markerOf(item.parentElement, path) : ''
}
