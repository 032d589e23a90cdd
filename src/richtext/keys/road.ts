// The one road of what is typed, deleted and dropped. Tools are asked in a stated order; what none of them takes is
// carried out here, or by the browser where a letter more or less in one line is all there is to it.

import type { Off } from '../../shell/base/events'
import { settleCaret } from '../caret/near-line'
import { isBehindLastPiece, isBesidePiece, pieceBeside } from '../caret/pieces'
import { endangersMarks, hintAt, isMarkedLine, pastEmptied } from '../input/marked-text'
import { isBeforeLastSpace } from '../input/part-line'
import { typeBreak, typeText } from '../input/put-text'
import { isInOneLine, makeRoom, removeRange, removeSelected } from '../input/remove-range'
import { closeFilled } from '../model/file-marks'
import { isRowBehindBreak } from '../model/lines'
import { select } from '../selection/select'
import { INPUT_ORDER, type InputOrder, type TakeInput } from '../surface/input-order'
import type { TextSurface } from '../surface/text-surface'
import { watchComposition } from './composition'
import { deleteOverEdge } from './edges'

export interface Road {
  add(order: InputOrder, take: TakeInput): Off
  /** What the browser announces. True when it is done here, and the browser mustn't do it again. */
  offer(event: InputEvent): boolean
  /** The browser has done what it announced. */
  done(event: InputEvent): void
}

export function createRoad(surface: TextSurface): Road {
  const tools = new Map(INPUT_ORDER.map(order => [order, new Set<TakeInput>()]))
  const composition = watchComposition(surface)

  const remove = (event: InputEvent, selected: Range): boolean => {
    const back = event.inputType.endsWith('Backward')
    const caret = selected.collapsed ? pastEmptied(selected, back) : selected
    if (caret !== selected) select(surface, caret)
    if (selected.collapsed && /ward$/.test(event.inputType) && deleteOverEdge(surface, caret, back))
      return true
    const beside = () => (caret === selected ? targetOf(event) : besideCaret(event.inputType))
    const range = selected.collapsed ? (hintAt(caret) ?? beside()) : selected
    if (!range) return false
    const isBeforePiece = pieceBeside([range.endContainer, range.endOffset], false)
    const isMarked = endangersMarks(range)
    if (!surface.edits.watched && !isBeforePiece && !isMarked && isInOneLine(surface, range)) return false
    // Letters struck out one by one are one step, like typed ones.
    if (!(surface.edits.watched || isMarked) || !selected.collapsed) surface.checkpoint()
    if (selected.collapsed) select(surface, removeRange(surface, range, back))
    else removeSelected(surface, back, true)
    settleCaret(surface)
    surface.changed()
    return true
  }

  const insert = (event: InputEvent, selected: Range): boolean => {
    const { inputType } = event
    const text = event.data ?? event.dataTransfer?.getData('text/plain')
    const isBreak = inputType === 'insertParagraph' || inputType === 'insertLineBreak'
    const range = (inputType === 'insertReplacementText' && targetOf(event)) || selected
    if (!(text || isBreak) || isForBrowser(inputType, range)) return false
    if (isBreak || !selected.collapsed) surface.checkpoint()
    if (range !== selected) select(surface, range)
    if (isBreak) typeBreak(surface, inputType)
    else if (text) typeText(surface, text)
    surface.changed()
    return true
  }

  /**
   * A change is left to the browser as a whole or not at all: one that finds the selection changed drops the letter that
   * it was about to type.
   */
  const isForBrowser = (inputType: string, range: Range): boolean => {
    if (surface.edits.watched || !(range.collapsed ? !hintAt(range) : isLeftToBrowser(range))) return false
    if (inputType === 'insertParagraph')
      return !isBesidePiece(range) && !isMarkedLine(range) && !isBeforeLastSpace(range)
    // Some browsers lose the space behind a new line.
    if (inputType === 'insertLineBreak') return false
    // With all that stands behind a break, some browsers replace the break as well.
    return !isBehindLastPiece(range) && (range.collapsed || !isRowBehindBreak(range))
  }

  const isLeftToBrowser = (range: Range) => isInOneLine(surface, range) && !endangersMarks(range)

  /** A composition can't be taken over, so what it replaces goes before it begins. */
  const compose = (selected: Range) => {
    const isFree = selected.collapsed
      ? !hintAt(selected)
      : !surface.edits.watched && isLeftToBrowser(selected)
    if (isFree) return
    surface.checkpoint()
    makeRoom(surface)
    settleCaret(surface)
  }
  surface.root.addEventListener(
    'compositionstart',
    () => {
      const selection = getSelection()
      if (selection?.rangeCount) compose(selection.getRangeAt(0))
    },
    { signal: surface.signal },
  )

  return {
    add(order, take) {
      const taker: TakeInput = (event, selected) => take(event, selected)
      tools.get(order)?.add(taker)
      return () => tools.get(order)?.delete(taker)
    },
    offer(event) {
      const selection = getSelection()
      if (!selection?.rangeCount) return false
      const mayTake = event.cancelable && !event.isComposing
      for (const [order, takers] of tools)
        for (const take of takers)
          if ((mayTake || order === 'watch') && take(event, selection.getRangeAt(0)) === true) return true
      if (!mayTake) composition.begin()
      else if (event.inputType.startsWith('delete')) return remove(event, selection.getRangeAt(0))
      else if (event.inputType.startsWith('insert')) return insert(event, selection.getRangeAt(0))
      return false
    },
    done(event) {
      if (event.isComposing) return
      composition.end()
      closeFilled(getSelection()?.anchorNode ?? null)
    },
  }
}

/** What the browser would change: a letter, a word or a line at the caret. */
function targetOf(event: InputEvent): Range | null {
  const [target] = event.getTargetRanges()
  if (!target) return event.inputType.startsWith('delete') ? besideCaret(event.inputType) : null
  const range = document.createRange()
  range.setStart(target.startContainer, target.startOffset)
  range.setEnd(target.endContainer, target.endOffset)
  return range
}

/** The same by the name of the deletion alone, for keyboards that don't say where it is to be. */
function besideCaret(inputType: string): Range | null {
  const selection = getSelection()
  if (!selection?.rangeCount) return null
  const caret = selection.getRangeAt(0).cloneRange()
  const unit = /Word/.test(inputType) ? 'word' : /Line/.test(inputType) ? 'lineboundary' : 'character'
  selection.modify('extend', /Backward/.test(inputType) ? 'backward' : 'forward', unit)
  const range = selection.getRangeAt(0).cloneRange()
  selection.removeAllRanges()
  selection.addRange(caret)
  return range.collapsed ? null : range
}
