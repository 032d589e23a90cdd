// Shows the numbers of clauses: all are counted anew after a change, and only those that changed are drawn. Text
// begins behind its number where the next tab stop is, as in every word processor.
import { CLAUSES, type Clause, clauseOf, countClauses, gapOf } from '../../richtext/model/clauses'
import type { Editor } from '../editing/editor'
import { DEFAULT_STOP, PT, parseStops } from './tab-stops'

const REST = 40

/** Room for a number that is followed by a space. */
const SPACE = '\u00a0'

/** A block with a number, or with one that it has no longer. */
interface Numbered {
  readonly block: HTMLElement
  readonly clause?: Clause
  /** What decides on the room for its number. */
  readonly state: string
}

const stateOf = (block: HTMLElement): string => `${block.dataset['tabs']} ${block.getAttribute('style')}`

const numberedIn = (node: Node): Numbered[] => {
  if (!(node instanceof HTMLElement)) return []
  const blocks = [...node.querySelectorAll<HTMLElement>(NUMBERED)]
  if (node.matches(NUMBERED)) blocks.unshift(node)
  return blocks.map(block => ({ block, clause: clauseOf(block), state: stateOf(block) }))
}

const NUMBERED = `${CLAUSES},[data-shown]`

/** Draws what changed. `drawn` knows the state for which each number was drawn. */
function draw(all: readonly Numbered[], tabStop: number, drawn: WeakMap<Element, string>): void {
  const count = countClauses()
  const changed: [HTMLElement, string][] = []
  for (const { block, clause, state } of all) {
    const number = clause ? count(clause).text : ''
    const shown = number && gapOf(block) === 'space' ? number + SPACE : number
    if (shown !== (block.dataset['shown'] ?? '') || (shown && drawn.get(block) !== state))
      changed.push([block, shown])
  }
  // Everything is read before anything is written: the page is laid out once.
  const rooms = changed.map(([block, shown]) => (shown ? placeOf(block, shown, tabStop * PT) : undefined))
  for (const [at, [block, shown]] of changed.entries()) {
    if (shown) {
      block.dataset['shown'] = shown
      const { room = 0, back = 0 } = rooms[at] ?? {}
      block.style.setProperty('--room', `${room}px`)
      if (back) block.style.setProperty('--back', `${-back}px`)
    } else {
      block.removeAttribute('data-shown')
      block.style.removeProperty('--room')
      block.style.removeProperty('--back')
    }
    drawn.set(block, stateOf(block))
  }
}

/** The same for a copy of a text that is shown elsewhere. */
export const drawClauseNumbers = (root: HTMLElement, tabStop = DEFAULT_STOP): void =>
  draw(numberedIn(root), tabStop || DEFAULT_STOP, new WeakMap())

let sheet: CanvasRenderingContext2D | null = null

/** From the beginning of the number to that of the text, and how far it stands before its place, in px. */
function placeOf(block: HTMLElement, number: string, interval: number): { room: number; back: number } {
  const isRight = block.dataset['side'] === 'right'
  if (gapOf(block) !== 'tab' && !isRight) return { room: 0, back: 0 }
  const css = getComputedStyle(block)
  const own = (name: string, usual: string) => css.getPropertyValue(name) || usual
  const size = own('--number-size', css.fontSize)
  const style = own('--number-style', css.fontStyle)
  const weight = own('--number-weight', css.fontWeight)
  sheet ??= document.createElement('canvas').getContext('2d')
  if (sheet) sheet.font = `${style} ${weight} ${size} ${css.fontFamily}`
  const width = sheet?.measureText(number).width ?? 0
  const left = Number.parseFloat(css.marginLeft) || 0
  const first = Number.parseFloat(css.textIndent) || 0
  const back = isRight ? Math.round(width * 100) / 100 : 0
  if (gapOf(block) !== 'tab') return { room: 0, back }
  const end = left + first + width - back
  const stops = parseStops(block.dataset['tabs']).map(({ at }) => at)
  if (first < 0) stops.push(left)
  const next = Math.min(...stops.filter(at => at >= end))
  const stop = Number.isFinite(next) ? next : (Math.floor(end / interval) + 1) * interval
  return { room: Math.round((stop - left - first + back) * 100) / 100, back }
}

export function startClauseNumbers(editor: Editor): void {
  const numbered = editor.blocks.memo(numberedIn)
  let drawn = new WeakMap<Element, string>()
  const run = () => draw(numbered().flat(), editor.settings.tabStop || DEFAULT_STOP, drawn)
  editor.on('load', run)
  editor.on('settings', () => {
    drawn = new WeakMap()
    run()
  })
  // Steps of undo hold no numbers.
  editor.on('change', ({ fromHistory }) => fromHistory && run())
  editor.refresh({ delay: REST, while: NUMBERED, run })
}
