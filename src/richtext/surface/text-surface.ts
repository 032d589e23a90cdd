// Formatted text as every tool of this floor sees it: one editable element with its selection, its undo and the
// few services through which a tool changes the text and hears of changes. The page of a document is one, as are a
// text box on a slide, a header edited in place or a comment. A tool subscribes; nothing here knows any tool.
//
// An edit is always: restoreSel() → checkpoint() → change the text → changed().
import type { Off } from '../../shell/base/events'
import type { CommandTable } from '../../shell/frame/command'
import type { Blocks } from './blocks'
import type { Edits, EditWatcher } from './edits'
import type { InputOrder, TakeInput } from './input-order'

export interface TextSurface {
  /** The editable element. Its content is the text, as HTML of the vocabulary. */
  readonly root: HTMLElement
  /** The scrolling area around the text. */
  readonly desk: HTMLElement
  /** Ends with the surface. What a tool hangs on the document or the window it hangs there with this signal. */
  readonly signal: AbortSignal

  /** What is known of each top-level node, kept until the node changes. */
  readonly blocks: Blocks
  /** A copy of the last selection inside the text; it outlives a press outside. */
  lastRange: Range | null

  /** Puts a text in. Undo begins here; nobody is told of a change. */
  load(html: string): void
  /** The same for a long text, in steps. */
  loadInSteps(html: string): Generator<void>
  /** The markup of the text as it is stored. */
  html(): string
  /** The same node by node; what hasn't changed is the very text of the last time. */
  pieces(): readonly string[]
  /** Focuses the text and selects `lastRange` again. Every command that acts on the selection starts so. */
  restoreSel(): void
  /** Records the text for undo. Call it right before a change. */
  checkpoint(): void
  /**
   * Records the text right after a change that also changed something beside it. `swap` brings that to its other state, when
   * the change is taken back or made again.
   */
  checkpointWith(swap: () => void): void
  /**
   * Tells that the letters from one node to another are about to look different, so that each line has to be broken anew.
   * The browser must have nothing left to lay out, and what reads looks does it before.
   */
  willLook(first: Node | undefined, last: Node | undefined): void
  /** Tells everyone that the text changed. Call it once, after the change. */
  changed(): void
  undo(): void
  redo(): void
  canUndo(): boolean
  canRedo(): boolean
  /** Asks for fresh states in ribbon and status bar: at most every 200 ms, or at the next frame. */
  showStates(now?: boolean): void

  /** Hears of what happens to the text. This and the next two answer with a function that ends it. */
  on<Name extends keyof TextEvents>(event: Name, listener: (detail: TextEvents[Name]) => void): Off
  /** Registers work to be done after a burst of changes. */
  refresh(refresh: Refresh): Off
  /** Does what waits for the end of a burst at once. */
  settle(): void
  /**
   * Hears keys pressed in the text, written as "Ctrl+Shift+L", "Shift+F3" or "Tab". Ctrl is also the Command key,
   * letters are those of the Latin layout. A name alone, such as "Tab", hears Shift as well.
   * The key counts as taken unless the answer is false; then the next tool is asked, at last the browser.
   */
  onKey(keys: string | readonly string[], take: (event: KeyboardEvent) => unknown): Off
  /**
   * Hears what is typed, deleted and dropped before it happens, tools one after the other as `INPUT_ORDER` says. A tool
   * that has done what was asked for answers true; nobody else hears of it then, nor does the browser.
   */
  onInput(order: InputOrder, take: TakeInput): Off
  /** Sees every text that comes in or goes out, whoever changes it. */
  onEdit(watcher: EditWatcher): Off
  /** Tells those who watch; the primitives in `input/` do it. */
  readonly edits: Edits

  /** Ends the work on the text, which stays as it is. */
  close(): void
}

export interface TextEvents {
  /** A text was put in with `load`. */
  load: undefined
  /** At once after every change. Keep it cheap: it runs on every key press. */
  change: { fromHistory: boolean }
  /** All text from one node to another is about to be laid out anew, but stays where it is. */
  looks: { first: Node; last: Node }
  /** Time to show the states of the selection. */
  states: undefined
}

export interface Refresh {
  /** Milliseconds after the last change of a burst. */
  delay: number
  /** Runs only while the text holds an element that matches, or while the function says so. */
  while?: string | (() => boolean)
  run(): void
}

/** Stores a version of the text before a change that is hard to take back by hand. */
export type KeepVersion = (reason: string) => Promise<unknown>

/** Commands that work on any text. */
export type TextCommands = CommandTable<TextSurface>
