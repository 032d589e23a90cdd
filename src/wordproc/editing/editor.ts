// The editor as every feature of the word processor sees it: the text of the document, which `src/richtext` edits,
// on a page with its paper.

import type { PageSettings } from '../../richtext/model/page-settings'
import type { TextEvents, TextSurface } from '../../richtext/surface/text-surface'
import type { Breath } from '../../shell/base/breath'
import type { Off } from '../../shell/base/events'
import type { PageCount } from '../layout/breaks/counted-pages'

export interface Editor extends TextSurface {
  /** The box that holds the page and everything drawn over it; the zoom applies to it. */
  readonly wrap: HTMLElement

  /** The page settings in force. After changing them call `settingsChanged`. */
  settings: PageSettings
  /** Screen size ÷ true size. What is measured on the screen is divided by it. */
  zoom: number
  /** Where each page begins, in px from the top of the page element; the first is 0. */
  pageStarts: readonly number[]
  /** Where pages are counted in another way than before: in each letter of many, or in a section of a file. */
  pageCounts: readonly PageCount[]

  /** Puts a document into the page. Undo begins here; nobody is told of a change. */
  open(html: string, settings: PageSettings): void
  /** The same for a long one, with turns for the page. */
  openLong(html: string, settings: PageSettings, breath: Breath): Promise<void>
  /** Lays the page out by the changed settings. Follow it with `changed` when the user made the change. */
  settingsChanged(): void
  /** Tells that the number of pages changed; the page view calls it. */
  pagesChanged(): void

  on<Name extends keyof EditorEvents>(event: Name, listener: (detail: EditorEvents[Name]) => void): Off
}

export interface EditorEvents extends TextEvents {
  /** The page settings were applied. */
  settings: undefined
  /** The number of pages changed. */
  pages: undefined
}
