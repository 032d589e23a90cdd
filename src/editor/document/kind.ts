// What an editor says about its documents. The rest, from the record to the File menu, is the same for all of them.
import type { Snapshot } from '../../workspace/autosave/types'
import type { WrittenFile } from '../../workspace/files/saving'
import type { DocKind, RecordOf } from '../../workspace/store/types'

/** The fields of a record that hold the document itself. */
export type Content<Kind extends DocKind> = Partial<RecordOf<Kind>>

/** Texts are written in Uzbek and translated when they are shown. */
export interface DocumentKind<Kind extends DocKind, Format extends string> {
  kind: Kind
  /** The name of a document that has none yet. */
  untitled: string
  /** Says that the address names no document. */
  missing: string
  /** The command that makes another one. */
  newLabel: string

  /**
   * Puts a document on the page: of a record, of a template, or a blank one when nothing is given. The signal ends it when
   * nobody waits for a long one any more.
   */
  open(content: Content<Kind>, signal?: AbortSignal): void | Promise<void>
  /** The document stands on the page and has the keyboard. */
  shown?(): void
  /** Autosave has taken the document over, and it may be changed. */
  opened?(): void
  /** The document as its record keeps it. */
  content(): Content<Kind>
  /** Tells of every change of the document. */
  onChange(listener: () => void): unknown
  /** Gives the keyboard to the document. */
  focus(): void
  /** Text is being typed beside the document, such as in a cell. */
  isTyping?(): boolean
  /** Ends it; false when it can't be taken over. */
  commit?(): boolean
  /** Switches the document off and on while another window holds it. */
  setReadOnly?(readOnly: boolean): void

  /** The template that the page's address names. */
  template?(): Promise<(Content<Kind> & { title: string }) | undefined>
  /**
   * Reads the file that a record came with, and says how it goes back. Fails with what the user should read. The signal
   * ends work that goes on beside the page. `seen` is given for a file that is about to be opened: whoever shows its
   * beginning meanwhile calls it.
   */
  read(record: RecordOf<Kind>, signal: AbortSignal, seen?: () => void): Promise<Content<Kind>>
  /** What the user should know of a file that was just opened; `importExt` tells what it was. */
  notices?(record: RecordOf<Kind>): readonly string[]

  /** The format that goes back to the document's file by itself, and to other people. */
  ext: Format & ('docx' | 'xlsx' | 'pptx')
  /** The formats in which a document lives on after it was saved in them; others are copies. */
  own: readonly Format[]
  /** Formats that hold less than the document may have, each with the one that holds all of it. */
  fuller?: Partial<Record<Format, Format>>
  /** All formats that `write` knows. */
  written: readonly Format[]
  /** What Ctrl+S writes. */
  saveExt(record: RecordOf<Kind> | undefined): Format
  write(ext: Format, record: RecordOf<Kind> | undefined, name: string): Promise<WrittenFile>
  /** The rows of the File menu that save it in some format; names of commands stand among them. */
  formats(record: RecordOf<Kind> | undefined): readonly (SaveRow<Format> | string)[]
  /** Commands of the File menu that stand apart, such as printing. */
  apart?: readonly string[]
  /** The extensions that the open dialog offers. */
  opens: readonly string[]

  /** A state for the history, and back. */
  snapshot(): Snapshot
  /** The same of a document that isn't on the page: of a record, or of what `read` gave. */
  versionOf(content: Content<Kind>): Snapshot
  /** Puts an earlier state into the editor, as one undoable change that it reports. */
  restore(data: unknown, record: RecordOf<Kind> | undefined): void | Promise<void>
  /** An earlier state, to look at only. */
  preview(data: unknown, record: RecordOf<Kind> | undefined): HTMLElement | Promise<HTMLElement>
}

export interface SaveRow<Format> {
  saveAs: Format
  icon: string
  label: string
}
