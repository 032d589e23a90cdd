// The records of the document database. They are plain field sets, written whole. Every field but `id` and
// `type` may be absent; writers delete what they have consumed. Each kind of document has fields of its own.

import type { Deck } from '../../deck/types'
import type { MacroKeep } from '../../office/package/macros'
import type { PageSettings } from '../../richtext/model/page-settings'
import type { StoredWorkbook } from '../../workbook/stored/stored-workbook'
import type { Workbook } from '../../workbook/workbook'

export type DocKind = 'doc' | 'sheet' | 'slides' | 'pdf'

/** The file a document is tied to: a path of the outside shell, or the browser's own handle. */
export interface PathHandle {
  /** Null for a file picked on a phone: it has no place to write back to. */
  path: string | null
}
export type FileHandle = PathHandle | FileSystemFileHandle

/** What a file held, and when it was written, as far as that is told. */
export interface FileMark {
  time?: number
  size: number
  sum: number
}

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

/** A file that is known by its name and content only. */
export interface FileCopy extends FileMark {
  name: string
}

/** What the record of every kind of document may have. */
interface CommonFields {
  id: string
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
  /** The extension of the template that the document was made from. */
  fromTemplate?: string
  /** The type of the file that the document was read from, when it isn't one that the suite writes. */
  fromOther?: string

  // Autosave
  session?: SessionMark
  autoFile?: boolean
  autoFileAsked?: boolean
  autoFileNoticed?: boolean
  /** The file lacks changes that the record holds. */
  fileBehind?: boolean
  /** The file as it stood when it was last read or written here. A document without a place for it has one until its first change. */
  fileMark?: FileMark
  /** The browser's downloads took the file, and told no place. */
  download?: string
  /**
   * The files that the document was read from or given to as a download, the newest last. When such a file is opened again,
   * it shows what became of it.
   */
  copies?: readonly FileCopy[]
  /** Nobody could read the file: the record keeps its bytes. */
  unread?: true
  /** The suite itself wrote the file, so writing back to it needs no question. */
  savedByKelvara?: boolean
  /** What the file holds and the suite can't write, in words for the user, and whether the user agreed to lose it. */
  lossy?: readonly string[]
  lossyOk?: boolean

  // Cloud drive
  driveDirty?: false | number | true
  driveId?: string
  driveSyncedAt?: number
  /** The drive's file as it stood when it was last read or written here. */
  driveMark?: FileMark
}

interface TextFields {
  html?: string
  settings?: Partial<PageSettings>
  /** The file as it came: parts that the editor doesn't show go back from here. */
  srcDocx?: ArrayBuffer
  keep?: MacroKeep | null
  /** Converted from a PDF, with the headers and footers that its pages repeated. */
  fromPdf?: boolean
  hf?: { header?: string; footer?: string } | null
}

interface WorkbookFields {
  wbs?: StoredWorkbook
  /** Older form of the content: the workbook itself. */
  wb?: Workbook
  /** What was being typed into a cell. */
  editDraft?: { sheet: number; r: number; c: number; v: string } | null
}

interface DeckFields {
  deck?: Deck
  keep?: MacroKeep | null
  /** The file was a show: just opened, it plays. */
  slideShow?: boolean
}

interface PdfFields {
  pdfData?: ArrayBuffer
  /** Unsaved work, kept until the next opening. */
  pending?: unknown
  /** The page shown last, from 1. */
  lastPage?: number
  toolInput?: ToolInput
  isNew?: boolean
}

/** The files of a PDF tool, in the order in which they were picked. The PDF screen makes one document of them. */
export interface ToolInput {
  kind: 'merge' | 'images'
  files: {
    name: string
    /** As the dialog reported it; it may be empty. */
    type: string
    data: ArrayBuffer
  }[]
}

interface Records {
  doc: CommonFields & { type: 'doc' } & TextFields
  sheet: CommonFields & { type: 'sheet' } & WorkbookFields
  slides: CommonFields & { type: 'slides' } & DeckFields
  pdf: CommonFields & { type: 'pdf' } & PdfFields
}

/** The record of one kind of document. */
export type RecordOf<Kind extends DocKind> = Records[Kind]

/** A record of any kind: its `type` tells which fields it has. */
export type DocRecord = Records[DocKind]

/** A row of a list of documents. */
export interface DocListItem {
  id: string
  type: DocKind
  name?: string
  updated?: number
  driveDirty: boolean
  sessionOpen: boolean
  /** The file lacks changes that the document holds. */
  isAhead?: true
  /** Its file is damaged. */
  isDamaged?: true
}

/** Where a document stands outside of the suite. */
export type DocPlace = Pick<
  DocRecord,
  | 'id'
  | 'type'
  | 'name'
  | 'updated'
  | 'handle'
  | 'fileMark'
  | 'fileBehind'
  | 'copies'
  | 'driveId'
  | 'driveMark'
>

export interface VersionPayload {
  kind: DocKind
  /** The editor's own snapshot. */
  data: unknown
  /** Characters of the snapshot's JSON text; in the store also those of the parts that it names. */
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
