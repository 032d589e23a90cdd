// Documents that come of the open one, or of other files: they stand on their own, and are opened.
import { addressOf } from '../../workspace/files/file-types'
import { Store } from '../../workspace/store/documents'
import { protectedAgain, snapshot, writtenPlain } from '../file/out/output'
import type { PdfScreen } from '../screen/screen'

/** Leaves for another document, saving first. */
export type Go = (address: string) => unknown

export async function openAsNew(name: string, bytes: Uint8Array, go: Go): Promise<void> {
  const record = {
    id: Store.newId(),
    type: 'pdf' as const,
    name,
    updated: Date.now(),
    pdfData: bytes.slice().buffer,
    isNew: true,
  }
  await Store.put(record)
  go(addressOf(record))
}

/** The open document with all unsaved work, in plain. Null when the user was asked for something and refused. */
export const wholeInPlain = (screen: PdfScreen, why: string): Promise<Uint8Array | null> =>
  screen.inTurn(async () => {
    const work = snapshot(screen)
    return work && writtenPlain(screen, work, why)
  })

/** What comes of a protected document is protected like it. */
export const likeTheDocument = ({ protection }: PdfScreen, bytes: Uint8Array): Promise<Uint8Array> =>
  protectedAgain(bytes, protection)
