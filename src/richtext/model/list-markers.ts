// What stands before the items of a list, as the page draws it.
import { startOf } from './list-items'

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

function letters(number: number): string {
  let text = ''
  for (let rest = number; rest > 0; rest = Math.floor((rest - 1) / 26))
    text = String.fromCharCode(97 + ((rest - 1) % 26)) + text
  return text
}

/** Numbers that have no such form stay as they are. */
function counted(type: string | null, number: number): string {
  if (number < 1 || number > 3999 || !type || !/^[ai]$/i.test(type)) return String(number)
  const text = /i/i.test(type) ? roman(number) : letters(number)
  return type === type.toUpperCase() ? text.toUpperCase() : text
}

/** `path` holds the numbers of the lists around the item and its own, as multilevel lists show them. */
export function markerOf(list: HTMLElement, path: readonly number[]): string {
  if (list.localName === 'ul') return '•'
  if (list.classList.contains('ml')) return `${path.join('.')}.`
  const type = list.getAttribute('type')
  const number = path.at(-1) ?? 1
  return type === '1)' ? `${number})` : `${counted(type, number)}.`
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
