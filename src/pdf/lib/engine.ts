// PDF documents as they are opened to be read, whatever password stands before them.
import type * as Library from 'pdfjs-dist'
import { openingTask, type PdfDocument, type PdfPage, pdfEngine } from '../../print/pdf-engine'
import { passwordBytes } from '../crypt/keys/new-keys'
import { readSecurity } from '../crypt/security'

export {
  type Engine,
  engineAtHand,
  onPartMissing,
  type PdfDocument,
  type PdfPage,
  pdfEngine,
} from '../../print/pdf-engine'
export type PageViewport = Library.PageViewport
export type RenderTask = Library.RenderTask
export type TextContent = Awaited<ReturnType<PdfPage['getTextContent']>>
export type TextItem = Extract<TextContent['items'][number], { str: string }>

export interface OpenOptions {
  password?: string | undefined
  /** Asked until the password fits; null gives up. `wrong` tells that one was tried. */
  askPassword?: (wrong: boolean) => Promise<string | null>
  /** It is another file than the one on the screen. */
  isBeside?: boolean
}

/** Opens a document; the bytes stay with the caller. Null when the user gave no password. */
export async function openPdf(
  bytes: Uint8Array,
  { password, askPassword, isBeside }: OpenOptions = {},
): Promise<{ pdf: PdfDocument; password: string | undefined } | null> {
  const { PasswordResponses } = await pdfEngine()
  const task = await openingTask(bytes, password && asLibraryTakesIt(bytes, password), isBeside)
  let given = password
  let givenUp = false
  if (askPassword)
    task.onPassword = async (answer: (password: string | Error) => void, reason: number) => {
      const typed = await askPassword(reason === PasswordResponses.INCORRECT_PASSWORD)
      givenUp = typed === null
      given = typed ?? undefined
      answer(typed === null ? new Error('No password') : asLibraryTakesIt(bytes, typed))
    }
  try {
    const pdf = await task.promise
    // A file may name pages that it doesn't have.
    await pdf.getPage(1)
    return { pdf, password: given }
  } catch (error) {
    await task.destroy()
    if (givenUp) return null
    throw error
  }
}

/** It knows the letters of a password in every kind of file but those of revision 5, where it wants their bytes. */
function asLibraryTakesIt(bytes: Uint8Array, password: string): string {
  if (readSecurity(bytes)?.revision !== 5) return password.normalize('NFKC')
  return String.fromCharCode(...passwordBytes(password))
}
