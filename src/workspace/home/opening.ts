// How the home screen opens what the user gives it: a picked or dropped file, a document of the list.

import { h } from '../../shell/base/dom'
import { openFailed } from '../../shell/frame/open-failed'
import { modal } from '../../shell/ui/modal'
import { openFile, type PickedFile } from '../files/file-io'
import { addressOf, FORMATS } from '../files/file-types'
import { importAndOpen, notYet } from '../files/import-open'
import { allowLooking } from '../files/newer/known-document'
import { hasScreen, openableExtensions } from '../files/screens'
import type { DocListItem } from '../store/types'

/** Opens the file in its editor; false when it stays closed, and the user knows why. */
export async function importFile(
  file: PickedFile | null,
  go?: (address: string) => unknown,
): Promise<boolean> {
  try {
    return await importAndOpen(file, go)
  } catch (error) {
    await openFailed(error) // Such as a full disk.
    return false
  }
}

/** Asks for a file and opens it. */
export async function pickAndOpen(
  extensions: readonly string[] = openableExtensions(),
  go?: (address: string) => unknown,
): Promise<void> {
  await importFile(await openFile(extensions), go)
}

export async function openDocument(item: Pick<DocListItem, 'id' | 'type'>): Promise<void> {
  if (hasScreen(item.type)) {
    await allowLooking(item.id)
    location.assign(addressOf(item))
  } else {
    const [title, text] = notYet(item.type === 'pdf' ? 'pdf' : FORMATS[item.type].ext)
    void modal(title, h('p', null, text))
  }
}
