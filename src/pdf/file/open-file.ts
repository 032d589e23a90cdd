// The bytes that are shown, and what was read of them.
import type { PdfDocument } from '../lib/engine'

/**
 * Every change by a tool opens new bytes. Work that takes time compares the open file with the one it began with, and
 * drops its result when they differ.
 */
export interface OpenFile {
  readonly pdf: PdfDocument
  readonly bytes: Uint8Array
  /** What these bytes open with, if anything. */
  readonly password: string | undefined
  readonly isProtected: boolean
  /** Its author lets nobody change it, and it was opened with the password for the others. */
  readonly isLocked: boolean
  /** Somebody signed these very bytes: any change of them breaks the signature. */
  readonly isSigned: boolean
}

/** What was typed into the fields of a form, by their ids. */
export type FormValues = Readonly<Record<string, Readonly<Record<string, unknown>>>>
