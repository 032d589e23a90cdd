// Sections: the paper, the places where a new page begins, and the headers and footers. The document has one
// page setup, that of the last section.
import { attr, deep, find, kid, kids, num } from '../../../../ooxml/xml'
import type { PaperSize } from '../../../../wordproc/model/page-settings'
import type { ImportedPage } from '../../../import-result'
import { value } from './properties'

/** The properties of all sections in order; those that a tracked change keeps of the past don't count. */
export const sectionsOf = (main: Element): Element[] =>
  deep(main, 'w:sectPr').filter(({ parentElement }) => parentElement?.nodeName !== 'w:sectPrChange')

export const lastSection = (main: Element): Element | undefined =>
  kids(kid(main, 'w:body'), 'w:sectPr').at(-1) ?? find(main, 'w:sectPr')

/**
 * Sections after which a new page begins. How a section begins is its own matter, so the next one is asked;
 * when it says nothing, the one before decides.
 */
export function findPageEnds(sections: readonly Element[]): Set<Element> {
  const type = (section: Element | undefined) => value(section, 'w:type')
  return new Set(
    sections.filter((section, index) => (type(sections[index + 1]) ?? type(section)) !== 'continuous'),
  )
}

/** Short and long side in twips, with how far a page may be off and still be of this size. */
const PAPERS: readonly [size: PaperSize, short: number, long: number, tolerance: number][] = [
  ['Letter', 12_240, 15_840, 200],
  ['Legal', 12_240, 20_160, 200],
  ['A3', 16_838, 23_811, 300],
  ['A5', 8391, 11_906, 300],
]

const TWIPS_OF_AN_INCH = 1440

export function readPage(section: Element | undefined, tabStop: number): ImportedPage {
  const page: ImportedPage = { tabStop }
  const paper = kid(section, 'w:pgSz')
  if (paper) {
    const width = num(paper, 'w:w') ?? 0
    const height = num(paper, 'w:h') ?? 0
    const [short, long] = [Math.min(width, height), Math.max(width, height)]
    const known = PAPERS.find(
      ([, a, b, tolerance]) => Math.abs(short - a) < tolerance && Math.abs(long - b) < tolerance,
    )
    page.size = known?.[0] ?? 'A4'
    page.orient = attr(paper, 'w:orient') === 'landscape' || width > height ? 'landscape' : 'portrait'
  }
  const margins = kid(section, 'w:pgMar')
  if (margins) {
    // A negative margin holds even where the header needs more room; here it always does.
    const side = (name: string) => Math.abs(Math.round((num(margins, name) ?? TWIPS_OF_AN_INCH) / 15))
    page.margins = [side('w:top'), side('w:right'), side('w:bottom'), side('w:left')]
  }
  return page
}

export interface HeaderReference {
  readonly kind: 'header' | 'footer'
  /** "default", "first" or "even". */
  readonly type: string
  /** Relationship id of the main part. */
  readonly id: string
}

/**
 * The headers and footers of the last section. One that a section doesn't name goes on from the section
 * before it.
 */
export function headerReferences(sections: readonly Element[]): HeaderReference[] {
  const inForce = new Map<string, HeaderReference>()
  for (const section of sections)
    for (const kind of ['header', 'footer'] as const)
      for (const reference of kids(section, `w:${kind}Reference`)) {
        const type = attr(reference, 'w:type') ?? 'default'
        inForce.set(`${kind} ${type}`, { kind, type, id: attr(reference, 'r:id') ?? '' })
      }
  return [...inForce.values()]
}
