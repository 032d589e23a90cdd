// What an editor gives the autosave engine, and what it gets back. The editor reports changes; the engine
// decides when the record, the document's file, a version and the cloud drive are written.
import type { StoredDocument, WrittenFile } from '../files/saving'
import type { Parts } from '../store/large-parts'
import type { NewerFile } from '../store/newer-files'
import type { DocKind, DocRecord } from '../store/types'

/** The upload scheduler of one document on the cloud drive, where the shell offers a drive. */
export interface DriveSync {
  /** Asks for an upload after so many ms, in place of the last wish. */
  schedule(ms?: number): void
  /** Waits for a running upload, then uploads what is still missing. */
  flush(): Promise<unknown>
  /** Something is not uploaded yet, and could be. */
  pending(): boolean
  /** Compares the document with its file there. */
  look?(): Promise<unknown>
}

/** The cloud account as far as waiting for it goes. */
export interface CloudAccount {
  /** The shell offers a cloud drive. */
  readonly available: boolean
  /** Settles when the account has been asked for the first time. */
  readonly ready: Promise<unknown>
  readonly state: { signedIn: boolean; drive?: boolean }
}

/** A state of the document for its history. */
export interface Snapshot {
  /** Anything that JSON can write, or such a text. */
  data: unknown
  /** One line about the content, in the interface language. */
  label: string
  /** Large parts that `data` only names. */
  parts?: Parts
}

export interface AutosaveConfig {
  kind: DocKind
  /** The only file format that goes back to the document's file by itself. */
  ext: 'docx' | 'xlsx' | 'pptx'
  /** The live record; undefined for a new document that was never changed. */
  getRec(): DocRecord | undefined
  /** The first change of a new document gives it a record. */
  setRec(record: DocRecord): void
  /** Puts the document's name and content into the record that is about to be stored. */
  fill(record: DocRecord): void
  /** The document as a file in the `ext` format. */
  buildFile(): Promise<WrittenFile>
  /** The document's name with its extension. It is made safe for a file name when it is written. */
  fileName(): string

  snapshot(): Snapshot
  /** The state that a file holds whose record no editor has read yet. Fails when it can't be read. */
  stateOf(unread: DocRecord): Promise<Snapshot>
  /** Puts a version's data into the editor as one undoable change and reports it. */
  restore(data: unknown): void | Promise<void>
  /** The state of a version, to look at only. */
  preview(data: unknown): HTMLElement | Promise<HTMLElement>

  /** Shows the save status, already translated. */
  setStatus(text: string): void
  /** Switches the editing surface off and on while another window holds the document. */
  setReadOnly?(readOnly: boolean): void
  drive?: DriveSync
  cloud?: CloudAccount
  /** Text is being typed beside the document, such as in a cell: it is not saved as long as it stands there. */
  isTyping?(): boolean
  /** Runs before closing and before a reload, to commit what is being typed outside the document. */
  beforeFinish?(): void | Promise<void>
  /** The document's file was written and holds the document now. */
  onFileSaved?(): void
}

export interface AutosaveHandle extends StoredDocument {
  /** Something changed that only the record holds, such as a cell being typed. */
  touchLocal(): void
  /** Writes the document's file now, when that is allowed and needed. False on failure. */
  writeFileNow(): Promise<boolean>
  /** Somebody else has written one of its places. True when this document may take it. */
  settle(newer: NewerFile): Promise<boolean>

  /** False when the version is gone. */
  restoreVersion(vid: string): Promise<boolean>
  showVersions(): Promise<void>

  /** Leaves for another page of the suite once everything is saved. */
  navigate(address: string): Promise<void>
  /** To be called once, when the editor has loaded its content. */
  init(): Promise<void>
  /** Refreshes the status text and the write-back switch, after the record's file changed. */
  status(): void

  /** The last page that held this record did not close cleanly. */
  readonly unclean: boolean
  /** The page runs in a hidden frame that only uploads the document. */
  readonly bg: boolean
  /** The document is tied to a file of the editor's own format that can be written without asking. */
  fileBacked(): boolean
  /** The document goes back to its file by itself. */
  autoFileOn(): boolean
}
