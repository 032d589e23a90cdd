// What a screen hands to the print centre.
import type { DirectPrintOptions } from '../../shell/base/native'

export interface PrintScope {
  /** Its key. */
  k: string
  /** What the user reads. */
  t: string
}

export interface PrintAnswer {
  ok?: boolean
  reason?: string
}

export interface PrintRequest {
  /** Slides and PDF files are fitted to the paper of the office; documents and sheets chose their own. */
  kind: 'doc' | 'sheet' | 'slides' | 'pdf'
  name: string
  /** Parts or forms of the document to choose from; the first one is shown first. */
  scopes?: readonly PrintScope[]
  /** The page of the PDF that the user is on, counted from 1; undefined where none answers to it. */
  current?: (scope: string | null) => number | undefined
  /** Gets null where there are no scopes. */
  getPdf(scope: string | null): Promise<Uint8Array | null | undefined>
  /** Prints the first scope from the page itself. */
  direct?: ((options: DirectPrintOptions) => Promise<PrintAnswer | null | undefined>) | undefined
  /** Protects a copy that is kept as a file, as the document is. Null when the user would rather not have it. */
  protect?: (pdf: Uint8Array) => Promise<Uint8Array | null>
  /** The way to paper when no PDF can be made. */
  fallback(): void
}
