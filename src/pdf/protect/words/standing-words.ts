// Looks through a document for the words that are blacked out in it.

import { writtenRange } from '../../../print/page-range'
import { _t } from '../../../shell/texts/translate'
import { openPdf, type PdfDocument } from '../../lib/engine'
import type { Tell } from '../../tools/progress'
import type { Redaction } from '../redact'
import type { StandingWords } from './ask-words'
import { coveredText } from './covered-text'
import { leftoversOf } from './leftovers'
import { type CoveredWord, finder, wordsOf } from './telling-words'

/**
 * Finds out which blacked-out words can still be read elsewhere in a document. First the document
 * as it was is read page by page, which parts the covered text from the rest and gives the words
 * and the pages where telling ones still stand. That result then goes, with the bytes without the
 * places, into a second step that adds finds beside the pages and in the file's name. Telling
 * words are listed one by one, the others as one group.
 */
export interface BlackedOut {
  words: readonly CoveredWord[]
  /** For each telling word, the pages on which it still is to be read. */
  pages: ReadonlyMap<string, readonly number[]>
}

/** Reads the document as it was before. */
export async function blackedOutWords(
  bytes: Uint8Array,
  places: readonly Redaction[],
  tell: Tell,
): Promise<BlackedOut> {
  const opened = await openPdf(bytes)
  if (!opened) throw new Error('The file is protected')
  const { pdf } = opened
  try {
    const texts = await textsOf(pdf, places, tell)
    const words = wordsOf(texts.flatMap(({ covered }) => covered))
    const pages = new Map<string, number[]>()
    // Only telling words are sought on the pages, so the others never have page numbers later on.
    for (const { written } of words.filter(({ isTelling }) => isTelling)) {
      const find = finder(written)
      // `texts` has one entry for each page in order, so a find in the entry at 1 means page 2.
      const found = texts.flatMap(({ rest }, at) => (find(rest).length > 0 ? [at + 1] : []))
      if (found.length > 0) pages.set(written, found)
    }
    return { words, pages }
  } finally {
    // Runs after a failure or a broken-off `tell` as well, so the engine doesn't keep the
    // document.
    await pdf.loadingTask.destroy()
  }
}

async function textsOf(pdf: PdfDocument, places: readonly Redaction[], tell: Tell) {
  const texts = []
  for (let n = 1; n <= pdf.numPages; n++) {
    await tell(n, pdf.numPages)
    // Pages without places are read too, with no rects: a word covered on one page may stand open
    // on another.
    const rects = places.filter(({ page }) => page === n).map(({ rect }) => rect)
    const page = await pdf.getPage(n)
    texts.push(await coveredText(page, rects))
    page.cleanup()
  }
  return texts
}

/** `bytes` are those without the places; `name` is the document's, which goes with the file wherever it is sent. */
export async function standingWords(
  bytes: Uint8Array,
  { words, pages }: BlackedOut,
  name: string,
): Promise<{ standing: StandingWords[]; closed: readonly string[] }> {
  const { words: left, closed } = await leftoversOf(
    bytes,
    words.map(({ written }) => written),
  )
  const standing = words.flatMap(({ written, isTelling }): StandingWords[] => {
    const { hidden = new Set<string>(), seen = new Set<string>() } = left.get(written) ?? {}
    const on = pages.get(written)
    const places = [
      ...seen,
      ...(on ? [_t('sahifalar: {p}', { p: writtenRange(on) })] : []),
      ...(finder(written)(name).length > 0 ? [_t('fayl nomi')] : []),
    ]
    // A word that stands nowhere any more is left out of the answer.
    if (hidden.size + places.length === 0) return []
    return [{ words: [written], hidden: [...hidden], seen: places, isTelling }]
  })
  const common = standing.filter(({ isTelling }) => !isTelling)
  // Names each word and place once: two common words that both stand in the outline give one entry
  // with two words and one place.
  const together = (of: (one: StandingWords) => readonly string[]) => [...new Set(common.flatMap(of))]
  return {
    closed: words.length > 0 ? closed : [],
    standing: [
      ...standing.filter(({ isTelling }) => isTelling),
      ...(common.length > 0
        ? [
            {
              words: together(one => one.words),
              hidden: together(one => one.hidden),
              seen: together(one => one.seen),
              isTelling: false,
            },
          ]
        : []),
    ],
  }
}
