// The deck as a file.

import type { Deck } from '../../deck/types'
import { APP } from '../../shell/start/config'
import { pause } from '../../workspace/bounded'
import { TYPES } from '../../workspace/files/file-types'
import type { WrittenFile } from '../../workspace/files/saving'
import type { RecordOf } from '../../workspace/store/types'
import { shrunkTexts } from '../drawing/shrunk-texts'
import { loadFormats } from './formats'

export const WRITTEN = ['pptx', 'pptm', 'potx', 'ppsx', 'ppsm'] as const
export type WrittenFormat = (typeof WRITTEN)[number]

/** Those in which a deck lives on. */
export const OWN: readonly WrittenFormat[] = ['pptx', 'pptm', 'ppsx', 'ppsm']

/** What Ctrl+S writes: the kind of the deck's own file. */
export const saveExt = (record: RecordOf<'slides'> | undefined): WrittenFormat =>
  OWN.find(kind => kind === record?.fileExt) ?? 'pptx'

export async function writeFile(
  deck: Deck,
  ext: WrittenFormat,
  record: RecordOf<'slides'> | undefined,
  title: string,
): Promise<WrittenFile> {
  const { writePptx, retypePackage } = await loadFormats()
  // Whoever saves has just kept a version, which took a turn of the page.
  if (!document.hidden) await pause(0)
  const { bytes, losses } = await writePptx(deck, { title, author: APP.author }, shrunkTexts)
  const file = ext === 'pptx' ? bytes : await retypePackage(bytes, ext, record?.keep)
  return { blob: new Blob([file], { type: TYPES[ext]?.mime }), losses }
}
