// The bytes that are shown, and what was read of them.
import type { PdfDocument } from '../../lib/engine'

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

/**
 * Draws the file without some of its annotations, named as the library names them: marks that are being changed stand over
 * the page in their place. Gives what was left out before.
 */
export function hideInFile(file: OpenFile, ids: ReadonlySet<string>): ReadonlySet<string> {
  const before = hiddenIn(file)
  // The library asks its own editor here, which this screen doesn't use.
  const value = { ids, hash: [...ids].join() }
  Object.defineProperty(file.pdf.annotationStorage, 'modifiedIds', { configurable: true, value })
  return before
}

export const hiddenIn = ({ pdf }: OpenFile): ReadonlySet<string> =>
  (pdf.annotationStorage.modifiedIds as { ids: ReadonlySet<string> }).ids
