// The PDF screen as every feature sees it: what is open, what is not saved yet, the pages in view, and the events that
// tell of changes. A feature subscribes; nothing here knows any feature.
import type { RecordOf } from '../../workspace/store/types'
import type { Lock } from '../crypt/encrypt'
import type { FormValues, OpenFile } from '../file/opening/open-file'
import type { PageBox, PdfView } from '../view/view'
import type { Mark } from './mark'

/** How everything that leaves the screen is protected, and what it opens with for this user. */
export interface Protection {
  lock: Lock
  password: string
}

/** What one step back restores. A step of a tool also brings back the bytes, with all that was burnt into them. */
export interface Step {
  marks: readonly Mark[]
  before?: {
    /** The browser may keep it out of memory. */
    bytes: Blob
    password: string | undefined
    protection: Protection | null
    changed: boolean
    values: FormValues | null
  }
}

/** Work that is in no file yet. */
export interface Unsaved {
  /** The shown bytes are not those of the file. */
  changed: boolean
  /** Fields were filled in that the bytes don't have. */
  typed: boolean
  marks: readonly Mark[]
  steps: readonly Step[]
  undone: readonly Step[]
}

export interface PdfEvents {
  /** Other bytes are shown: another file, or the same one after a change. */
  opened: []
  /** Something unsaved was added, changed or taken back. */
  work: []
  /** The whole file is being changed or written, and that takes a while; or it is done. */
  busy: [on: boolean]
  /** The marks are not what they were. */
  marks: []
  /** Another tool is in the user's hand, or another mark is selected. */
  chosen: []
  /** The pages have other sizes or places. */
  layout: []
  /** Another page is the current one. */
  page: []
  /** A page has its picture and its layers, or has given them up. */
  drawn: [page: PageBox]
  dropped: [page: PageBox]
  /** The finds of a search are others; another one of them is shown. */
  found: []
  hit: []
}

export interface PdfScreen {
  /** Scrolls the pages. */
  readonly area: HTMLElement
  readonly view: PdfView
  record: RecordOf<'pdf'> | undefined
  file: OpenFile | undefined
  protection: Protection | null
  /** What the file as it was saved last opens with. */
  savedPassword: string | undefined
  readonly unsaved: Unsaved
  readonly hooks: PdfHooks
  /** What changes or writes the whole file runs one after another. Marks can be made meanwhile. */
  inTurn<T>(work: () => Promise<T>): Promise<T>
  on<E extends keyof PdfEvents>(event: E, listener: (...details: PdfEvents[E]) => unknown): void
  emit<E extends keyof PdfEvents>(event: E, ...details: PdfEvents[E]): void
}

/** What features do for the heart of the screen, where they are there. */
export interface PdfHooks {
  /** Writes marks as annotations into a plain file. */
  writeMarks?: (bytes: Uint8Array, marks: readonly Mark[]) => Promise<Uint8Array>
  /** Opens the bar that finds text. */
  find?: () => void
  print?: () => void
  /** Takes over the words that are being written on a page or beside it. */
  endEdit?: () => void
  /** The mark that these words would make now, for whoever keeps unsaved work. */
  draft?: () => Mark | undefined
}

export const isDirty = ({ unsaved: { changed, typed, marks } }: PdfScreen): boolean =>
  changed || typed || marks.length > 0
