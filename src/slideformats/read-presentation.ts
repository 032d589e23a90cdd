// Any file that opens as a deck, by what it is inside: names lie.
import type { Deck } from '../deck/types'
import type { Breath } from '../shell/base/breath'
import { userError } from '../shell/texts/failure'
import { _t } from '../shell/texts/translate'
import { readOdp } from './odp/read-odp'
import { readPptx } from './pptx/read/read-pptx'
import type { ReadPresentation } from './read-result'

/** Reads a file that has passed the guard against ZIP bombs. `show` may get the first slide before the others are read. */
export async function readPresentation(
  bytes: Uint8Array,
  breath?: Breath,
  show?: (beginning: Deck) => Promise<void>,
): Promise<ReadPresentation> {
  if (!bytes.length) throw userError(_t('Fayl boʻsh'))
  return isOpenDocument(bytes) ? readOdp(bytes) : readPptx(bytes, breath, show)
}

const TAIL = 100_000

/**
 * One XML file, or a package. Its first part names the kind, but some programs leave that out; then the names of its parts
 * tell, which stand at its end.
 */
function isOpenDocument(bytes: Uint8Array): boolean {
  const text = (from: number, to?: number) => new TextDecoder('latin1').decode(bytes.subarray(from, to))
  if (!text(0, 2).startsWith('PK')) return /<(?:office:)?document\b/.test(text(0, 5000))
  if (text(0, 200).includes('opendocument.')) return true
  const names = text(-TAIL)
  return names.includes('META-INF/manifest.xml') && !names.includes('[Content_Types].xml')
}
