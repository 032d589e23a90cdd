// What every reader of word documents returns, whatever the format. The markup is not yet sanitised:
// whoever shows it passes it, and the header and footer fragments, through `sanitizeHtml`.
import type { HeaderFooterSettings, PageSettings } from '../richtext/model/page-settings'

/** Settings of the page that the file names; what it doesn't name stays as it is. */
export type ImportedPage = Partial<
  Pick<
    PageSettings,
    | 'size'
    | 'orient'
    | 'margins'
    | 'edges'
    | 'tabStop'
    | 'firstPage'
    | 'pageSigns'
    | 'frame'
    | 'columns'
    | 'formerPages'
  >
>

/** Headers and footers as fragments of the document's HTML (from old binary files: as plain text). */
export type ImportedHeaderFooter = Omit<HeaderFooterSettings, 'src'> &
  Partial<Pick<HeaderFooterSettings, 'src'>>

export interface ImportResult {
  html: string
  /** Absent when the file says nothing about its pages. */
  page?: ImportedPage
  defFont?: string
  /** In points. */
  defSize?: number
  hf?: ImportedHeaderFooter
  /** The document asks for changes to be tracked. */
  track?: boolean
  /** Writes it as a Word file of today, where sections have paper or headers of their own: they go back from there. */
  asDocx?: () => Promise<Uint8Array<ArrayBuffer>>
  /** What neither the page shows nor `asDocx` keeps, in words for the user. */
  losses?: readonly string[]
  /** A file so old that only its text could be read. */
  old?: boolean
  /** The file is damaged and this is only what could be read of it. */
  damaged?: boolean
}
