// Any file that opens as a deck, by what it is inside: names lie.
import { userError } from '../shell/texts/failure'
import { _t } from '../shell/texts/translate'
import { readPptx } from './pptx/read/read-pptx'
import type { ReadPresentation } from './read-result'

/** Reads a file that has passed the guard against ZIP bombs. */
export async function readPresentation(bytes: Uint8Array): Promise<ReadPresentation> {
  if (!bytes.length) throw userError(_t('Fayl boʻsh'))
  return readPptx(bytes)
}
