// Shows the numbers of clauses: all are counted anew after a change, and only those that changed are drawn. Text
// begins behind its number where the next tab stop is, as in every word processor.
import { CLAUSES, clauseNumbers, gapOf } from '../../richtext/model/clauses'
import type { Editor } from '../editing/editor'
import { DEFAULT_STOP, PT, parseStops } from './tab-stops'

const REST = 40

/** Room for a number that is followed by a space. */
const SPACE = '\u00a0'

/** What a number was drawn for: with another look or other stops it needs another room. */
type Drawn = WeakMap<Element, string>

const stateOf = ({ dataset, style }: HTMLElement): string => `${dataset['tabs']} ${style.cssText}`

export function drawClauseNumbers(root: HTMLElement, tabStop: number, drawn: Drawn = new WeakMap()): void {
  const changed: [HTMLElement, string][] = []
  for (const [block, number] of clauseNumbers(root)) {
    if (!(block instanceof HTMLElement)) continue
    const shown = number && gapOf(block) === 'space' ? number + SPACE : number
    if (shown !== (block.dataset['shown'] ?? '') || (shown && drawn.get(block) !== stateOf(block)))
      changed.push([block, shown])
  }
  for (const former of root.querySelectorAll<HTMLElement>(`[data-shown]:not(${CLAUSES})`))
    changed.push([former, ''])
  // Everything is read before anything is written: the page is laid out once.
  const rooms = changed.map(([block, shown]) => (shown ? roomOf(block, shown, tabStop * PT) : 0))
  for (const [at, [block, shown]] of changed.entries()) {
    if (shown) {
      block.dataset['shown'] = shown
      block.style.setProperty('--room', `${rooms[at]}px`)
    } else {
      block.removeAttribute('data-shown')
      block.style.removeProperty('--room')
    }
    drawn.set(block, stateOf(block))
  }
}

const sheet = new OffscreenCanvas(1, 1).getContext('2d')

/** From the beginning of the number to that of the text, in px. */
function roomOf(block: HTMLElement, number: string, interval: number): number {
  if (gapOf(block) !== 'tab') return 0
  const css = getComputedStyle(block)
  const own = (name: string, usual: string) => css.getPropertyValue(name) || usual
  const size = own('--number-size', css.fontSize)
  const style = own('--number-style', css.fontStyle)
  const weight = own('--number-weight', css.fontWeight)
  if (sheet) sheet.font = `${style} ${weight} ${size} ${css.fontFamily}`
  const width = sheet?.measureText(number).width ?? 0
  const left = Number.parseFloat(css.marginLeft) || 0
  const first = Number.parseFloat(css.textIndent) || 0
  const end = left + first + width
  const stops = parseStops(block.dataset['tabs']).map(({ at }) => at)
  if (first < 0) stops.push(left)
  const next = Math.min(...stops.filter(at => at >= end))
  const stop = Number.isFinite(next) ? next : (Math.floor(end / interval) + 1) * interval
  return Math.round((stop - left - first) * 100) / 100
}

export function startClauseNumbers(editor: Editor): void {
  let drawn: Drawn = new WeakMap()
  const draw = () => drawClauseNumbers(editor.root, editor.settings.tabStop || DEFAULT_STOP, drawn)
  editor.on('load', draw)
  editor.on('settings', () => {
    drawn = new WeakMap()
    draw()
  })
  // Steps of undo hold no numbers.
  editor.on('change', ({ fromHistory }) => fromHistory && draw())
  editor.refresh({ delay: REST, while: `${CLAUSES},[data-shown]`, run: draw })
}
