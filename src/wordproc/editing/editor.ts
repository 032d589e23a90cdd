// The editor as every feature of the word processor sees it: the page, its settings and selection, and the
// few services through which a feature changes the document and hears of changes. A feature subscribes;
// nothing here knows any feature.
//
// An edit is always: restoreSel() → checkpoint() → change the document → changed().
import type { DocRecord } from '../../workspace/store/types'
import type { PageSettings } from '../model/page-settings'
import type { Blocks } from '../../richtext/surface/blocks'

export interface Editor {
  /** The editable page. Its content is the document. */
  readonly root: HTMLElement
  /** The scrolling area around the page. */
  readonly desk: HTMLElement
  /** The box that holds the page and everything drawn over it; the zoom applies to it. */
  readonly wrap: HTMLElement

  /** What is known of each top-level node, kept until the node changes. */
  readonly blocks: Blocks

  /** The page settings in force. After changing them call `settingsChanged`. */
  settings: PageSettings
  /** The stored record; undefined until a new document is first written. */
  record: DocRecord | undefined
  /** Screen size ÷ true size. What is measured on the screen is divided by it. */
  zoom: number
  /** A copy of the last selection inside the document; it outlives a press outside. */
  lastRange: Range | null
  /** Where each page begins, in px from the top of the page element; the first is 0. */
  pageStarts: readonly number[]

  /** Puts a document into the page. Undo begins here; nobody is told of a change. */
  open(html: string, settings: PageSettings): void
  /** The markup of the document, as records and versions keep it. */
  html(): string
  /** Focuses the document and selects `lastRange` again. Every command that acts on the selection starts so. */
  restoreSel(): void
  /** Records the document for undo. Call it right before a change. */
  checkpoint(): void
  /** Tells everyone that the document changed. Call it once, after the change. */
  changed(): void
  undo(): void
  redo(): void
  /** Lays the page out by the changed settings. Follow it with `changed` when the user made the change. */
  settingsChanged(): void
  /** Tells that the number of pages changed; the page view calls it. */
  pagesChanged(): void
  /** Asks for fresh states in ribbon and status bar: at most every 200 ms, or at the next frame. */
  showStates(now?: boolean): void

  on<Name extends keyof EditorEvents>(event: Name, listener: (detail: EditorEvents[Name]) => void): void
  /** Registers work to be done after a burst of changes. */
  refresh(refresh: Refresh): void
  /**
   * Hears keys pressed in the document, written as "Ctrl+Shift+L", "Shift+F3" or "Tab". Ctrl is also the
   * Command key, letters are those of the Latin layout. A name alone, such as "Tab", hears Shift as well.
   * The key counts as taken unless the answer is false; then the next feature is asked, at last the browser.
   */
  onKey(keys: string | readonly string[], take: (event: KeyboardEvent) => unknown): void
}

export interface EditorEvents {
  /** At once after every change. Keep it cheap: it runs on every key press. */
  change: { fromHistory: boolean }
  /** The page settings were applied. */
  settings: undefined
  /** The number of pages changed. */
  pages: undefined
  /** Time to show the states of the selection. */
  states: undefined
}

export interface Refresh {
  /** Milliseconds after the last change of a burst. */
  delay: number
  /** Runs only while the document holds an element that matches, or while the function says so. */
  while?: string | (() => boolean)
  run(): void
}
