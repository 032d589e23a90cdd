// The records of the document database. They are plain field sets, written whole. Every field but `id` and
// `type` may be absent; writers delete what they have consumed.
import type { PageSettings } from '../../wordproc/model/page-settings'

export type DocKind = 'doc' | 'sheet' | 'slides' | 'pdf'

/** The file a document is tied to: a path of the outside shell, or the browser's own handle. */
export interface PathHandle {
  /** Null for a file picked on a phone: it has no place to write back to. */
  path: string | null
}
export type FileHandle = PathHandle | FileSystemFileHandle

/** The mark of an editor page that holds the record. `open` survives a crash. */
export interface SessionMark {
  open: boolean
  /** When the page was opened, and when this was written, in ms. */
  ts: number
  at: number
}

export interface PartlyRead {
  /** What is missing, in words for the user. */
  text: string
  bytes: ArrayBuffer
  ext: string
}

export interface DocRecord {
  id: string
  type: DocKind
  name?: string
  /** Time of the last write of the content, in ms. Orders every list. */
  updated?: number
  handle?: FileHandle | null
  /** The format in which the document goes back to its file. */
  fileExt?: string | null

  /** Bytes of a file that no editor has read yet, with the type its content showed. */
  importData?: ArrayBuffer
  importExt?: string
  /** Only a part of the file could be read. Its bytes stay until the document is saved to a file of its own. */
  partly?: PartlyRead

  // Word processor
  html?: string
  settings?: Partial<PageSettings>
  srcDocx?: ArrayBuffer
  keep?: unknown
  hf?: { header?: string; footer?: string } | null
  fromOther?: string
  fromTemplate?: string
  fromPdf?: boolean

  // Spreadsheet: one JSON text for each sheet, so that unchanged sheets need no new text
  wbs?: { sheets: string[]; rest: string; cur: number }
  /** Older form of the content: the workbook itself. */
  wb?: unknown
  editDraft?: { sheet: number; r: number; c: number; v: string } | null

  // Presentation and PDF screens
  deck?: unknown
  slideShow?: boolean
  pdfData?: ArrayBuffer
  toolInput?: unknown
  isNew?: boolean

  // Autosave
  session?: SessionMark
  autoFile?: boolean
  autoFileAsked?: boolean
  autoFileNoticed?: boolean
  /** The suite itself wrote the file, so writing back to it needs no question. */
  savedByKelvara?: boolean
  /** What the file holds and the suite can't write, and whether the user agreed to lose it. */
  lossy?: unknown
  lossyOk?: boolean

  // Cloud drive
  driveDirty?: false | number | true
  driveId?: string
  driveSyncedAt?: number

  [other: string]: unknown
}

/** A row of a list of documents. */
export interface DocListItem {
  id: string
  type: DocKind
  name?: string
  updated?: number
  driveDirty: boolean
  sessionOpen: boolean
}

export interface VersionPayload {
  kind: 'doc' | 'sheet'
  /** The editor's own snapshot. */
  data: unknown
  /** Characters of the snapshot's JSON text. */
  size: number
  /** One line about the content, such as "120 soʻz". */
  label: string
  name: string
  /** Why it was taken: the Uzbek source text, translated when shown. */
  reason: string
  hash: string
}

export interface VersionRecord extends VersionPayload {
  vid: string
  docId: string
  ts: number
}

export type VersionInfo = Omit<VersionRecord, 'data' | 'kind'>
