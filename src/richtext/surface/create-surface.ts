// Builds the editor of a page: selection memory, undo, and the one road by which a change reaches whoever
// subscribed to it.

import { createKeyTable } from '../../shell/input/key-table'
import { freshSettings, type PageSettings } from '../../wordproc/model/page-settings'
import { markupOf, watchBlocks } from './blocks'
import type { Editor, EditorEvents, Refresh } from '../../wordproc/editing/editor'
import { normalizeFonts } from '../format/font-size'
import { createHistory } from './undo'
import { startJoining } from '../input/join-paragraphs'
import { wrapLooseLines } from '../input/loose-text'
import { blockOf } from './primitives'

/** While typing goes on, ribbon and status bar are refreshed no more often than this, in ms. */
const STATES_REST = 200
const FRAME = 16

export interface EditorElements {
  root: HTMLElement
  desk: HTMLElement
  wrap: HTMLElement
}

type Listeners = { [Name in keyof EditorEvents]: ((detail: EditorEvents[Name]) => void)[] }

export function createEditor({ root, desk, wrap }: EditorElements): Editor {
  const listeners: Listeners = { change: [], settings: [], pages: [], states: [] }
  const keys = createKeyTable()
  const blocks = watchBlocks(root)
  const markup = blocks.memo(markupOf)
  const history = createHistory(root, blocks, markup, () => editor.lastRange)
  let statesTimer = 0
  let statesShown = 0

  const emit = <Name extends keyof EditorEvents>(event: Name, detail: EditorEvents[Name]) => {
    for (const listener of listeners[event]) listener(detail)
  }
  /** The browser tells of a new selection only later; a change made in between must not miss it. */
  const remember = () => {
    const selection = getSelection()
    if (!selection?.rangeCount || !root.contains(selection.anchorNode)) return false
    editor.lastRange = selection.getRangeAt(0).cloneRange()
    return true
  }
  const changed = (fromHistory: boolean) => {
    remember()
    if (!fromHistory) history.later()
    emit('change', { fromHistory })
    editor.showStates()
  }

  const editor: Editor = {
    root,
    desk,
    wrap,
    blocks,
    settings: freshSettings(),
    record: undefined,
    zoom: 1,
    lastRange: null,
    pageStarts: [0],

    open(html: string, settings: PageSettings) {
      root.innerHTML = html
      if (!root.firstElementChild) root.innerHTML = `<p>${root.innerHTML.trim() || '<br>'}</p>`
      editor.settings = settings
      emit('settings', undefined)
      history.reset()
    },
    html: () => markup().join(''),
    restoreSel() {
      root.focus({ preventScroll: true })
      const selection = getSelection()
      if (!editor.lastRange || !selection || isSelected(editor.lastRange, selection)) return
      selection.removeAllRanges()
      selection.addRange(editor.lastRange)
    },
    checkpoint: () => history.push(),
    changed: () => changed(false),
    undo() {
      if (history.undo()) changed(true)
    },
    redo() {
      if (history.redo()) changed(true)
    },
    settingsChanged: () => emit('settings', undefined),
    pagesChanged: () => emit('pages', undefined),
    showStates(now = false) {
      if (statesTimer && !now) return
      clearTimeout(statesTimer)
      const wait = now ? FRAME : Math.max(FRAME, STATES_REST - (performance.now() - statesShown))
      statesTimer = window.setTimeout(() => {
        statesTimer = 0
        statesShown = performance.now()
        emit('states', undefined)
      }, wait)
    },

    on(event, listener) {
      listeners[event].push(listener)
    },
    refresh(refresh) {
      listeners.change.push(afterBurst(root, refresh))
    },
    onKey: keys.add,
  }

  document.execCommand('defaultParagraphSeparator', false, 'p')
  document.addEventListener('selectionchange', () => {
    if (remember()) editor.showStates(!getSelection()?.isCollapsed)
  })
  root.addEventListener('beforeinput', event => {
    if (event.inputType === 'historyUndo' || event.inputType === 'historyRedo') {
      event.preventDefault()
      event.inputType === 'historyUndo' ? editor.undo() : editor.redo()
    } else {
      remember()
      if (!history.pending()) history.push()
    }
  })
  root.addEventListener('input', event => {
    if (!(event instanceof InputEvent && event.isComposing)) keepInParagraphs(root)
    normalizeFonts(editor, blockOf(editor, getSelection()?.anchorNode ?? null) ?? root)
    editor.changed()
  })
  root.addEventListener('keydown', event => {
    remember()
    if (!event.defaultPrevented && keys.press(event)) event.preventDefault()
  })
  startJoining(editor)
  return editor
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

/** Runs a refresh once, after the last change of a burst. */
function afterBurst(root: HTMLElement, { delay, while: wanted, run }: Refresh): () => void {
  let timer = 0
  return () => {
    if (typeof wanted === 'function' && !wanted()) return
    clearTimeout(timer)
    timer = window.setTimeout(() => {
      // Looked up after the burst, not at each key press: that would cost more the longer the document is.
      if (typeof wanted !== 'string' || root.querySelector(wanted)) run()
    }, delay)
  }
}
