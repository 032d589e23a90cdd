// Keys on the slide. Commands and features register theirs; here are those that move and choose elements. Beside the slide,
// in a bar or a pane, a key belongs to what has the focus there: only those with Ctrl still mean the slide.

import { hasParagraphs, type SlideElement } from '../../deck/elements'
import { syncConn } from '../../deck/elements/connectors'
import { $ } from '../../shell/base/dom'
import { createKeyTable, type KeyTable } from '../../shell/input/key-table'
import { letter, mod } from '../../shell/input/keys'
import { isEmptyPlace } from '../drawing/elements/text-region'
import { isClosed } from './commands'
import { isTextual } from './pointer/start-pointer'
import type { Stage } from './stage'

/** These keep all of their keys. */
const APART = 'input, select, textarea, .modal, .menu'

/** A new slide means nothing to the text of the notes, and what is typed next is meant for that slide. */
const isNewSlide = (event: KeyboardEvent, target: Element): boolean =>
  target.matches('textarea') && mod(event) && letter(event) === 'm' && !target.closest('.modal')

export function startKeys(stage: Stage): KeyTable['add'] {
  const table = createKeyTable()
  document.addEventListener('keydown', event => {
    if (event.defaultPrevented || event.isComposing || event.key === 'Process' || $('.modal-back')) return
    const { target } = event
    if (
      isClosed(stage) ||
      !(target instanceof Element) ||
      (target.closest(APART) && !isNewSlide(event, target))
    )
      return
    const isOnSlide = target === document.body || stage.view.area.contains(target)
    if (!isOnSlide && !mod(event)) return
    // A press beside everything took the keyboard from the text that is being typed.
    if (document.activeElement === document.body) stage.hooks.focusText()
    if (table.press(event) || (!stage.hooks.editing() && typeOn(stage, event))) event.preventDefault()
  })

  /** Only while no text is edited, which has its own use for these. */
  const onSlide = (keys: string | readonly string[], take: (event: KeyboardEvent) => unknown) =>
    table.add(keys, event => (stage.hooks.editing() ? false : take(event)))

  const steps = { ArrowLeft: [-1, 0], ArrowRight: [1, 0], ArrowUp: [0, -1], ArrowDown: [0, 1] } as const
  for (const [key, [x, y]] of Object.entries(steps))
    onSlide([key, `Shift+${key}`], event => {
      const length = event.shiftKey ? 10 : 1
      if (stage.selection.els.length) nudge(stage, x * length, y * length)
      else stage.goTo(stage.cur + x + y)
    })
  onSlide('PageDown', () => stage.goTo(stage.cur + 1))
  onSlide('PageUp', () => stage.goTo(stage.cur - 1))
  onSlide('Tab', event => chooseNext(stage, event.shiftKey ? -1 : 1))
  onSlide('Escape', () => leave(stage))
  onSlide(['Enter', 'F2'], () => {
    const el = stage.selection.primary
    if (!el || !isTextual(el)) return false
    stage.hooks.editText(el, el.type === 'table' ? undefined : 'all')
    return true
  })
  return table.add
}

function nudge(stage: Stage, x: number, y: number): void {
  const els = stage.selection.els.filter(el => !el.lock)
  if (!els.length || stage.hooks.readOnly()) return
  for (const el of els) {
    el.x += x
    el.y += y
  }
  const lines = syncConn(stage.slide, new Set(els.map(el => el.id)))
  stage.changed([...els, ...lines], { typing: true })
}

function chooseNext({ slide, selection }: Stage, step: 1 | -1): unknown {
  const els = slide.els.filter(el => !el.deco)
  if (!els.length) return false
  const at = selection.primary ? els.indexOf(selection.primary) : step > 0 ? -1 : 0
  return selection.select(els[(at + step + els.length) % els.length])
}

/** From a member to its group, then to nothing. */
function leave({ slide, selection }: Stage): void {
  const [el, ...others] = selection.els
  const group =
    el?.g && !others.length && slide.els.filter((other: SlideElement) => other.g === el.g).length > 1
  selection.select(group ? el : null)
}

/**
 * A letter typed on a selected text goes on behind it: what is written there isn't lost to a stray key. Where nothing that takes
 * letters is selected it begins the first text that the slide still waits for, so a new slide takes what is typed at once.
 */
export function typeOn(stage: Stage, event: KeyboardEvent): boolean {
  const { primary } = stage.selection
  const el = primary && isTextual(primary) ? primary : firstEmptyPlace(stage)
  const letter = [...event.key].length === 1 && !event.ctrlKey && !event.metaKey && !event.altKey
  if (letter && el) stage.hooks.typeOn(el)
  // The letter itself goes on to the text.
  return false
}

/** The title, wherever it lies among the others. */
function firstEmptyPlace({ master, slide }: Stage): SlideElement | undefined {
  const places = master ? [] : slide.els.filter(el => hasParagraphs(el) && isEmptyPlace(el))
  return places.find(el => el.type === 'text' && el.role === 'title') ?? places[0]
}
