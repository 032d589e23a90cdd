// The file that a deck came from, opened again while the deck is written.

import type { Deck, DeckSource } from '../../../deck/types'
import {
  contentTypesOf,
  mainPart,
  type OfficePackage,
  packageOf,
  type Relationships,
  relationshipsOf,
} from '../../../office/package/package'
import { bytesOf } from '../../../office/pictures/stored-pictures'
import { atOnce, type Breath } from '../../../shell/base/breath'
import { readZip } from '../../../shell/zip/read'
import { readMarks } from '../marks'
import { slidePartsOf } from '../slide-parts'

export interface SourceFile {
  readonly key: string
  readonly office: OfficePackage
  readonly main: string
  /** The parts of its slides with the numbers by which the file names them. */
  readonly slides: readonly { part: string; id: number }[]
  /** The suite wrote footers into it. */
  readonly hasFooters: boolean
  /** Its theme, master and layout are the suite's own. */
  readonly hasOwnLooks: boolean
  typeOf(part: string): string | undefined
  linksOf(part: string): Relationships
}

/** Undefined when the deck came from no file, or it can't be had any more. */
export async function openSource(deck: Deck, breath: Breath): Promise<SourceFile | undefined> {
  const { source } = deck
  const packed = source && deck.media[source.parts]
  if (!packed) return undefined
  try {
    return await open(deck, source, packed, breath)
  } catch (error) {
    console.warn("The file that the deck came from can't be opened again", error)
    return undefined
  }
}

async function open(
  { media }: Deck,
  { key, media: held }: DeckSource,
  packed: string,
  breath: Breath,
): Promise<SourceFile> {
  const parts = await readZip(await bytesOf(packed))
  for (const [name, id] of Object.entries(held)) {
    await breath()
    if (media[id]) parts.set(name, await bytesOf(media[id]))
  }
  const office = packageOf(parts)
  const main = mainPart(office) ?? 'ppt/presentation.xml'
  const linksOf = (part: string) => relationshipsOf(office, part)
  const slides = slidePartsOf(office, office.xml(main), linksOf(main)).map(({ part, number }) => ({
    part,
    id: Number(number),
  }))
  const marks = atOnce(readMarks(office))
  const hasOwnLooks = marks !== undefined && marks.foreign !== 'looks'
  return {
    key,
    office,
    main,
    slides,
    hasFooters: marks?.footer !== undefined,
    hasOwnLooks,
    typeOf: contentTypesOf(office),
    linksOf,
  }
}
