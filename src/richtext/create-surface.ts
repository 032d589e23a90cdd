// Builds a surface on an editable element: selection memory, undo, and the one road by which a change reaches
// whoever subscribed to it.

import { createEvents, type Events } from '../shell/base/events'
import { createKeyTable } from '../shell/input/key-table'
import { startBelowTable } from './caret/below-table'
import { settleCaret, startCaretPlaces } from './caret/near-line'
import { keptSpaces } from './input/kept-spaces'
import { startLineAboveContents } from './input/line-above-contents'
import { startEdgeKeys, startParting } from './keys/edge-keys'
import { startLineBelow } from './keys/line-below'
import { startPieces } from './keys/piece-keys'
import { createRoad } from './keys/road'
import { startTextEnds } from './keys/text-ends'
import { wrapLooseLines } from './model/loose-text'
import { followCaret } from './selection/show-range'
import { watchBlocks } from './surface/blocks'
import { isInCommand } from './surface/browser-command'
import { createEdits } from './surface/edits'
import { markupOf, nodesInSteps } from './surface/markup'
import type { Refresh, TextEvents, TextSurface } from './surface/text-surface'
import { createHistory } from './surface/undo'

/** While typing goes on, ribbon and status bar are refreshed no more often than this, in ms. */
const STATES_REST = 200
const FRAME = 16

/** Keys that take the caret elsewhere. */
const MOVES = /^(?:Arrow|Page|Home$|End$|Tab$)/

export interface SurfaceParts {
  root: HTMLElement
  /** The scrolling area around the text; the text itself when nothing else is said. */
  desk?: HTMLElement
  /** For an editor that has more to tell than a text. */
  events?: Events<TextEvents>
}

export function createSurface({
  root,
  desk = root,
  events: { on, emit } = createEvents<TextEvents>(),
}: SurfaceParts): TextSurface {
  const end = new AbortController()
  const { signal } = end
  const keys = createKeyTable()
  const blocks = watchBlocks(root, signal)
  const markup = blocks.memo(markupOf)
  let whole = { version: -1, html: '' }
  const history = createHistory(
    { root, desk },
    blocks,
    markup,
    () => surface.lastRange,
    (first, last) => surface.willLook(first, last),
  )
  const edits = createEdits()
  const refreshes = createRefreshes(root, signal)
  let statesTimer = 0
  let statesShown = 0
  /** The newest change was typed: what is typed next belongs to the same step of undo. */
  let typing = false
  /** Its last key was a letter. */
  let inLine = false

  /** The browser tells of a new selection only later; a change made in between must not miss it. */
  const remember = () => {
    const selection = getSelection()
    if (!selection?.rangeCount || !root.contains(selection.anchorNode)) return false
    surface.lastRange = selection.getRangeAt(0).cloneRange()
    return true
  }
  const changed = (fromHistory: boolean) => {
    remember()
    typing = false
    if (!fromHistory) history.later()
    emit('change', { fromHistory })
    surface.showStates()
  }

  const loaded = () => {
    if (!root.firstElementChild) root.innerHTML = `<p>${root.innerHTML.trim() || '<br>'}</p>`
    emit('load')
    history.reset()
  }

  const surface: TextSurface = {
    root,
    desk,
    signal,
    blocks,
    lastRange: null,

    load(html) {
      root.innerHTML = html
      loaded()
    },
    *loadInSteps(html) {
      root.replaceChildren()
      for (const nodes of nodesInSteps(html)) {
        root.append(...nodes)
        // Laid out here, or all of it at the end
        void root.offsetHeight
        yield
      }
      // The last piece, and all that follows the text, are two turns of the page.
      yield
      loaded()
    },
    html() {
      // A save asks several times.
      const version = blocks.version()
      if (version !== whole.version) whole = { version, html: markup().join('') }
      return whole.html
    },
    pieces: markup,
    restoreSel() {
      root.focus({ preventScroll: true })
      const selection = getSelection()
      if (!surface.lastRange || !selection || isSelected(surface.lastRange, selection)) return
      selection.removeAllRanges()
      selection.addRange(surface.lastRange)
    },
    checkpoint: () => history.push(),
    checkpointWith: history.pushWith,
    willLook: (first, last) => first && last && emit('looks', { first, last }),
    changed: () => changed(false),
    undo() {
      if (history.undo()) changed(true)
    },
    redo() {
      if (history.redo()) changed(true)
    },
    canUndo: history.canUndo,
    canRedo: history.canRedo,
    showStates(now = false) {
      if (statesTimer && !now) return
      clearTimeout(statesTimer)
      const wait = now ? FRAME : Math.max(FRAME, STATES_REST - (performance.now() - statesShown))
      statesTimer = window.setTimeout(() => {
        statesTimer = 0
        statesShown = performance.now()
        if (!signal.aborted) emit('states')
      }, wait)
    },

    on,
    refresh: refresh => on('change', refreshes.waitWith(refresh)),
    settle: refreshes.settle,
    onKey: keys.add,
    onInput: (order, take) => road.add(order, take),
    onEdit: edits.add,
    edits,
    close: () => end.abort(),
  }

  const road = createRoad(surface)
  let putSpacesBack: ReturnType<typeof keptSpaces> = () => {}
  const keepSpaces = () => {
    const selection = getSelection()
    if (selection?.rangeCount) putSpacesBack = keptSpaces(selection.getRangeAt(0))
  }
  root.addEventListener('compositionstart', keepSpaces, { signal })
  // The browser is still at work on the paragraph when it tells of the end.
  root.addEventListener('compositionend', () => setTimeout(() => putSpacesBack()), { signal })

  // Any such command lays out the page, so it waits for whoever begins to write.
  const writeParagraphs = () => void document.execCommand('defaultParagraphSeparator', false, 'p')
  if (root.contains(document.activeElement)) writeParagraphs()
  else root.addEventListener('focusin', writeParagraphs, { once: true, signal })
  document.addEventListener(
    'selectionchange',
    () => {
      if (remember()) surface.showStates(!getSelection()?.isCollapsed)
    },
    { signal },
  )
  // A busy browser tells of a selection only after the button was pressed that is meant for it.
  const rememberInTime = () => void (root.contains(document.activeElement) && remember())
  document.addEventListener('pointerdown', rememberInTime, { capture: true, signal })
  root.addEventListener(
    'beforeinput',
    event => {
      if (isInCommand()) return
      if (event.inputType === 'historyUndo' || event.inputType === 'historyRedo') {
        event.preventDefault()
        // The browser asks also where nothing may be changed at the moment.
        if (root.isContentEditable) event.inputType === 'historyUndo' ? surface.undo() : surface.redo()
      } else {
        // The browser may not have told yet of a caret that it put between blocks.
        settleCaret(surface)
        remember()
        // Who types without a rest loses no more than a paragraph by one step back.
        const endsLine = inLine && event.inputType === 'insertParagraph'
        if (!typing || !history.pending() || endsLine) history.push()
        inLine = event.inputType === 'insertText'
        if (!event.isComposing) keepSpaces()
        if (event.defaultPrevented || !road.offer(event)) return
        event.preventDefault()
        followCaret(surface)
        typing = true
      }
    },
    { signal },
  )
  root.addEventListener(
    'input',
    event => {
      if (event instanceof InputEvent) road.done(event)
      if (!(event instanceof InputEvent && event.isComposing)) {
        putSpacesBack(event instanceof InputEvent ? event.data : null)
        keepInParagraphs(root)
      }
      surface.changed()
      typing = true
    },
    { signal },
  )
  root.addEventListener(
    'keydown',
    event => {
      remember()
      // Who types here and there without a rest takes back one place after the other.
      if (MOVES.test(event.key)) typing = false
      if (!event.defaultPrevented && keys.press(event)) event.preventDefault()
    },
    { signal },
  )
  startPieces(surface)
  startParting(surface)
  startCaretPlaces(surface)
  startTextEnds(surface)
  startBelowTable(surface)
  startLineBelow(surface)
  startLineAboveContents(surface)
  startEdgeKeys(surface)
  return surface
}

/** Behind a table that ends the document the browser types into no paragraph at all. */
function keepInParagraphs(root: HTMLElement): void {
  const selection = getSelection()
  const text = selection?.anchorNode
  if (!selection || !(text instanceof Text) || text.parentNode !== root) return
  const { anchorOffset } = selection
  wrapLooseLines(root, selection.getRangeAt(0))
  selection.collapse(text, anchorOffset)
}

/** Selecting the same place again would undo "bold from here on", which is known to the browser alone. */
function isSelected(range: Range, selection: Selection): boolean {
  const now = selection.rangeCount ? selection.getRangeAt(0) : undefined
  return (
    now?.startContainer === range.startContainer &&
    now.startOffset === range.startOffset &&
    now.endContainer === range.endContainer &&
    now.endOffset === range.endOffset
  )
}

/** Each refresh runs once, after the last change of a burst, or as soon as somebody needs the text as it will be then. */
function createRefreshes(root: HTMLElement, signal: AbortSignal) {
  const timers = new Map<Refresh, number>()
  const run = (refresh: Refresh) => {
    clearTimeout(timers.get(refresh))
    timers.delete(refresh)
    // Looked up after the burst, not at each key press: that would cost more the longer the document is.
    const { while: wanted } = refresh
    if (!signal.aborted && (typeof wanted !== 'string' || root.querySelector(wanted))) refresh.run()
  }
  return {
    waitWith: (refresh: Refresh) => () => {
      if (typeof refresh.while === 'function' && !refresh.while()) return
      clearTimeout(timers.get(refresh))
      timers.set(refresh, window.setTimeout(run, refresh.delay, refresh))
    },
    settle() {
      for (const refresh of [...timers.keys()].sort((one, other) => one.delay - other.delay)) run(refresh)
    },
  }
}
