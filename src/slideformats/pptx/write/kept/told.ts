// Paragraphs as the deck tells them, beside how the suite writes their looks.
import type { RoleStyle } from '../../../../deck/text/role-style'
import type { TextParagraph, TextRun } from '../../../../deck/text/types'
import type { Page } from '../page'
import { lookXml, propertiesXml, runXml } from '../shapes/text'
import { fragment, type Scale } from './fragment'

/** Paragraphs as a deck has them, and how the suite writes their looks. */
export interface Told {
  readonly paras: readonly TextParagraph[]
  properties(paragraph: TextParagraph): Element | undefined
  look(run: Partial<TextRun>): Element | undefined
  /** A run of its own, for what has no like in the file. */
  whole(run: TextRun): readonly Element[]
}

/**
 * The deck has texts as they are seen, the file as they were before it made them fit: `sizes` is by how much it shrinks the letters,
 * `lines` how much it takes from the space between lines.
 */
export function told(
  paras: readonly TextParagraph[],
  style: RoleStyle,
  page: Page,
  scale: Scale,
  { sizes = 1, lines = 0 } = {},
): Told {
  const known = new Map<string, readonly Element[]>()
  const made = (xml: string) => {
    const found = known.get(xml) ?? fragment(xml, scale)
    known.set(xml, found)
    return found
  }
  const sized = <T extends Partial<TextRun>>(run: T): T => ({ ...run, sz: (run.sz ?? style.size) / sizes })
  return {
    paras,
    properties: ({ sb = 0, sa = 0, ls = 1, ...paragraph }) =>
      made(propertiesXml({ ...paragraph, sb, sa, ls: ls + lines }, style))[0],
    look: run => made(lookXml('rPr', sized(run), style, page))[0],
    whole: run => made(runXml(sized(run), style, page)),
  }
}

/** For text without looks of its own, such as notes. */
export const plain = (lines: readonly string[], whole: (text: string) => readonly Element[]): Told => ({
  paras: lines.map(t => ({ runs: t ? [{ t }] : [] })),
  properties: () => undefined,
  look: () => undefined,
  whole: ({ t }) => whole(t),
})
