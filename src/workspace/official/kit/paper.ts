// A word paper: its name, its blocks, and one of three page settings.
import type { DocumentRecord } from '../records'
import { withNext } from './blocks'
import { keptTogether } from './together'

const a4 = { size: 'A4', orient: 'portrait' } as const

const compact: DocumentRecord['settings'] = {
  ...a4,
  margins: [76, 76, 76, 76],
  font: 'Times New Roman',
  fontSize: 12,
}

const settings = {
  /** Margins of 2, 1.5, 2 and 3 cm: the wide one is for binding. */
  official: { ...a4, margins: [76, 57, 76, 113], font: 'Times New Roman', fontSize: 14 },
  /** 2 cm all around and smaller letters, for papers with wide tables or much to say on one page. */
  compact,
  /** The same on its side, for tables with several columns of amounts. */
  wide: { ...compact, orient: 'landscape' },
} satisfies Record<string, DocumentRecord['settings']>

/** So many blocks go together at most. */
const CLOSING = 8
/** A list as short as this isn't divided, in letters with its marks. */
const SHORT = 400

const isText = (block: string): boolean => !/^<p(?!.*text-align:justify)|^<table class="nb"/.test(block)

/**
 * Signatures go over to the next page with the last lines of the text: a page that holds them alone could be put behind
 * any other text.
 */
function withClosing(blocks: readonly string[]): readonly string[] {
  const last = blocks.findLastIndex(isText)
  if (last < 0) return blocks
  const goesAlong = blocks[last]?.startsWith('<p') || (blocks[last]?.length ?? 0) < SHORT
  const first = Math.max(goesAlong ? last : last + 1, blocks.length - CLOSING)
  return blocks.map((block, at) => (at >= first && at + 1 < blocks.length ? withNext(block) : block))
}

export const paper = (
  name: string,
  blocks: readonly string[],
  look: keyof typeof settings = 'official',
): DocumentRecord => ({
  kind: 'doc',
  name,
  doc: keptTogether(withClosing(blocks).join('')),
  settings: settings[look],
})
