// Sections: the paper, the places where a new page begins, and the headers and footers. The document has one
// page setup: that of the last section, or of a long text before it.
import type { OfficePackage, Relationships } from '../../../../office/package/package'
import { attr, deep, kid, kids, num } from '../../../../office/xml'
import {
  freshSettings,
  type PageFrame,
  type PageSettings,
  pageDims,
} from '../../../../richtext/model/page-settings'
import { firstOfFormat } from '../../../../richtext/model/signs'
import { crc32 } from '../../../../shell/zip/crc32'
import type { ImportedPage } from '../../../import-result'
import { paperOf } from '../../../paper'
import { xmlOf } from '../../markup'
import type { Paper } from '../story'
import { borderCss, isOn, value } from './properties'

/** The properties of all sections in order; those that a tracked change keeps of the past don't count. */
export const sectionsOf = (main: Element): Element[] =>
  deep(main, 'w:sectPr').filter(({ parentElement }) => parentElement?.nodeName !== 'w:sectPrChange')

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

/**
 * Sections after which letters to many people go on: their pages begin with the same number again, and so do their notes.
 * The document has one number for all first pages, that of the `shown` section.
 */
export function findCountEnds(
  sections: readonly Element[],
  shown: Element | undefined,
  settings: Element | undefined,
): Set<Element> {
  const countsNotes = (section: Element | undefined) =>
    value(kid(section, 'w:footnotePr') ?? kid(settings, 'w:footnotePr'), 'w:numRestart') === 'eachSect'
  return new Set(
    sections.filter((_, index) => {
      const next = sections[index + 1]
      return startOf(next) !== undefined && startOf(next) === startOf(shown) && countsNotes(next)
    }),
  )
}

const startOf = (section: Element | undefined) => num(kid(section, 'w:pgNumType'), 'w:start')
const signsOf = (section: Element | undefined) =>
  firstOfFormat(attr(kid(section, 'w:pgNumType'), 'w:fmt') ?? undefined)

/** How pages are numbered behind a section, where they begin with a number of their own or go on in other signs. */
export const numbersBehindSections = (sections: readonly Element[]): Map<Element, string> =>
  new Map(
    sections.slice(0, -1).flatMap((section, index): [Element, string][] => {
      const next = sections[index + 1]
      const [start, signs] = [startOf(next), signsOf(next)]
      if (start === undefined) return signs === signsOf(section) ? [] : [[section, signs]]
      return [[section, `${signs}:${start}`]]
    }),
  )

/** The number of the first page and its signs, as the sections say that stand on it. */
export function firstNumber(sections: readonly Element[]): Pick<ImportedPage, 'firstPage' | 'pageSigns'> {
  const ends = findPageEnds(sections)
  const end = sections.findIndex(section => ends.has(section))
  const there = end < 0 ? sections : sections.slice(0, end + 1)
  const [firstPage] = there.map(startOf).filter(start => start !== undefined)
  const signs = signsOf(there[0])
  return { ...(firstPage !== undefined && { firstPage }), ...(signs !== '1' && { pageSigns: signs }) }
}

/** How the document names the sections that go back to the file as they were, all but the last one. */
export const signsOfSections = (sections: readonly Element[]): Map<Element, string> =>
  new Map(sections.slice(0, -1).map((section, index) => [section, signOf(`${index}${xmlOf(section)}`)]))

const signOf = (text: string): string => crc32(new TextEncoder().encode(text)).toString(16)

/** So many letters fill a page. */
const PAGE_OF_TEXT = 2000
/** Of texts that are about as long the last one decides: a word more in another must not turn the paper. */
const AS_LONG = 0.9

/**
 * The sections up to the one whose pages the document shows: the last, unless a text of pages comes before it, as a thesis
 * does before its annexes on their side.
 */
export function shownSections(main: Element): readonly Element[] {
  const sections = sectionsOf(main)
  if (hasOneLayout(sections)) return sections
  const lengths = new Map<Element, number>()
  let length = 0
  for (const block of kids(kid(main, 'w:body'))) {
    length += block.textContent?.length ?? 0
    const end = block.nodeName === 'w:sectPr' ? block : kid(kid(block, 'w:pPr'), 'w:sectPr')
    if (!end) continue
    lengths.set(end, length)
    length = 0
  }
  const longest = Math.max(...lengths.values())
  if (longest < PAGE_OF_TEXT) return sections
  const shown = sections.findLastIndex(section => (lengths.get(section) ?? 0) > longest * AS_LONG)
  return shown < 0 ? sections : sections.slice(0, shown + 1)
}

/** Paper, margins, headers and the like are the same on all pages. */
function hasOneLayout(sections: readonly Element[]): boolean {
  const layout = (section: Element | undefined) =>
    ['w:pgSz', 'w:pgMar', 'w:vAlign', 'w:titlePg']
      .flatMap(name => [name, ...[...(kid(section, name)?.attributes ?? [])].map(({ value: own }) => own)])
      .join(' ')
  return sections.every(
    (section, index) =>
      layout(section) === layout(sections.at(-1)) &&
      (index === 0 || !(kid(section, 'w:headerReference') ?? kid(section, 'w:footerReference'))),
  )
}

const TWIPS_OF_AN_INCH = 1440
const TWIPS_OF_HALF_AN_INCH = 720

export function readPage(section: Element | undefined, tabStop: number): ImportedPage {
  const page: ImportedPage = { tabStop }
  const paper = kid(section, 'w:pgSz')
  if (paper) {
    const width = num(paper, 'w:w') ?? 0
    const height = num(paper, 'w:h') ?? 0
    Object.assign(page, paperOf(width, height, attr(paper, 'w:orient') === 'landscape'))
  }
  const margins = kid(section, 'w:pgMar')
  if (margins) {
    // A negative margin holds even where the header needs more room; here it always does.
    const side = (name: string) => Math.abs(Math.round((num(margins, name) ?? TWIPS_OF_AN_INCH) / 15))
    page.margins = [side('w:top'), side('w:right'), side('w:bottom'), side('w:left')]
    const edge = (name: string) => Math.round((num(margins, name) ?? TWIPS_OF_HALF_AN_INCH) / 15)
    page.edges = [edge('w:header'), edge('w:footer')]
  }
  const columns = kid(section, 'w:cols')
  const count = num(columns, 'w:num') ?? 1
  if (count > 1)
    page.columns = {
      count,
      gap: (num(columns, 'w:space') ?? TWIPS_OF_HALF_AN_INCH) / 15,
      ...(/^(1|true|on)$/.test(attr(columns, 'w:sep') ?? '') && { hasLine: true }),
      ...(kid(columns, 'w:col') && { areUneven: true }),
    }
  const frame = frameOf(kid(section, 'w:pgBorders'), page.margins ?? freshSettings().margins)
  return frame ? { ...page, frame } : page
}

/** Lines count from the edge of the paper or from the text. */
function frameOf(borders: Element | undefined, margins: PageSettings['margins']): PageFrame | undefined {
  const sides = ['top', 'right', 'bottom', 'left'].map(side => kid(borders, `w:${side}`))
  const lines = sides.map(side => (side ? borderCss(side) : 'none')) as [string, string, string, string]
  if (lines.every(line => line === 'none')) return undefined
  const fromPaper = attr(borders, 'w:offsetFrom') === 'page'
  const inset = sides.map((side, index) => {
    const space = ((num(side, 'w:space') ?? 0) + (fromPaper ? 0 : (num(side, 'w:sz') ?? 0) / 8)) / 0.75
    return Math.max(0, Math.round(fromPaper ? space : (margins[index] ?? 0) - space))
  }) as [number, number, number, number]
  const pages = ({ firstPage: 'first', notFirstPage: 'others' } as const)[attr(borders, 'w:display') ?? '']
  return { lines, inset, ...(pages && { pages }) }
}

/** The paper of a section as it lies. */
export function paperOfSection(section: Element | undefined): Paper {
  const settings = { ...freshSettings(), ...readPage(section, 0) }
  const [width, height] = pageDims(settings)
  return { width, height, margins: settings.margins }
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
        // Some programs write "odd", which the format doesn't know, for the usual one.
        const type = /^(even|first)$/.exec(attr(reference, 'w:type') ?? '')?.[0] ?? 'default'
        inForce.set(`${kind} ${type}`, { kind, type, id: attr(reference, 'r:id') ?? '' })
      }
  return [...inForce.values()]
}

/** A field with the number of the page, as it begins in a part. */
const NUMBER = /(?:<w:instrText[^>]*>|w:instr=")\s*PAGE\b/

/**
 * The type of the headers and footers on the first page of the document, where that has others than the pages that follow:
 * its section says so, or is a title page before the one with which the numbers begin.
 */
export function typeOnFirstPage(
  office: OfficePackage,
  relationships: Relationships,
  sections: readonly Element[],
): 'first' | 'default' | undefined {
  const first = sections.slice(0, 1)
  if (isOn(kid(first[0], 'w:titlePg'))) return 'first'
  const isNumbered = (some: readonly Element[]) =>
    headerReferences(some).some(
      ({ type, id }) =>
        type === 'default' && NUMBER.test(office.text(relationships.get(id)?.target ?? '') ?? ''),
    )
  return sections.length > 1 && isNumbered(sections) && !isNumbered(first) ? 'default' : undefined
}

/**
 * The number of the document's first page, where the count begins with a later section, behind a title page. How many pages
 * stand before is told by their breaks, or by the program that saved the file.
 */
export function numberOnTitlePage(main: Element, sections: readonly Element[]): number | undefined {
  const before = sections.slice(0, -1)
  const [start, ...others] = sections.map(startOf).reverse()
  const ends = findPageEnds(sections)
  const last = before.at(-1)
  if (start === undefined || !last || !ends.has(last) || others.some(other => other !== undefined))
    return undefined
  const blocks = kids(kid(main, 'w:body'))
  const texts = blocks.slice(0, blocks.findIndex(block => kid(kid(block, 'w:pPr'), 'w:sectPr') === last) + 1)
  const seen = texts.flatMap(block => deep(block, 'w:lastRenderedPageBreak')).length
  const breaks = texts.flatMap(block => deep(block, 'w:br')).filter(one => attr(one, 'w:type') === 'page')
  return start - Math.max(seen + 1, breaks.length + before.filter(section => ends.has(section)).length)
}
