// What is known while a file is written: the file itself, and the page whose shapes are being written.

import type { ChartSheet } from '../../../charts/files/chart-workbook'
import type { SlideElement } from '../../../deck/elements'
import { linkedSlide } from '../../../deck/slides/slide-links'
import type { DeckTheme } from '../../../deck/themes/types'
import type { Deck } from '../../../deck/types'
import type { PackageDraft } from '../../../office/package/package-draft'
import { openableHref } from '../../../shell/safe/links'
import type { StoredMedia } from './media'

export interface Draft {
  readonly file: PackageDraft
  readonly deck: Deck
  readonly theme: DeckTheme
  /** What the deck shows, as files of the package, by media id. */
  readonly media: ReadonlyMap<string, StoredMedia>
  /** The parts that all slides share. */
  readonly shared: SharedParts
  /** By how much a text of a slide shrinks to fit; undefined when it doesn't. */
  shrunk(page: Page, id: string): number | undefined
  /** The parts of the deck's slides in their order. */
  readonly slides: readonly string[]
  /** What stands in new workbooks behind charts, by their parts. They are packed once all XML is written. */
  readonly workbooks: Map<string, ChartSheet>
  /** The name itself, or one like it that no other part has. */
  nameOf(part: string): string
}

export interface SharedParts {
  readonly master: string
  readonly layout: string
  readonly theme: string
  readonly notesMaster: string
  readonly notesTheme: string
  /** The number of the master; its layout has the next one. */
  readonly id: number
}

/** A part with shapes: a slide or the master. */
export interface Page {
  readonly draft: Draft
  readonly part: string
  /** What slide numbers show. */
  readonly number: number
  /** The numbers of shapes, by the ids of elements and the keys of groups. */
  readonly ids: Map<string, number>
  /** The elements and groups that are in the file, with what they became. */
  readonly written: Map<string, 'shape' | 'frame' | 'group'>
  /** What lines may be glued to, by its id. */
  readonly els: Map<string, SlideElement>
}

export const newPage = (draft: Draft, part: string, number: number): Page => ({
  draft,
  part,
  number,
  ids: new Map(),
  written: new Map(),
  els: new Map(),
})

/** The id by which the page names a picture, a sound or a film; undefined when the deck doesn't hold it. */
export function mediaLink(
  { draft, part }: Page,
  id: string | null | undefined,
  type: string,
): string | undefined {
  const stored = id ? draft.media.get(id) : undefined
  if (!stored) return undefined
  if (!draft.file.has(stored.part)) draft.file.add(stored.part, stored.data, stored.type)
  return draft.file.relate(part, type, stored.part)
}

/** What happens on a click, as a child of the name. Other programs open only links to the web and to mail. */
export function clickXml(page: Page, { link, jump }: Pick<SlideElement, 'link' | 'jump'>): string {
  const { deck, file, slides } = page.draft
  const slide = slides[linkedSlide(link, deck.slides) ?? -1]
  if (slide)
    return `<a:hlinkClick r:id="${file.relate(page.part, 'slide', slide)}" action="ppaction://hlinksldjump"/>`
  const address = openableHref(link)
  if (address) return `<a:hlinkClick r:id="${file.relate(page.part, 'hyperlink', address, true)}"/>`
  return jump && /^\w+$/.test(jump)
    ? `<a:hlinkClick r:id="" action="ppaction://hlinkshowjump?jump=${jump}"/>`
    : ''
}
