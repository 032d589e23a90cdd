// An annotation of a file as the library tells it, on its way to become a mark.
import type { OpenFile } from '../../file/opening/open-file'
import { readText } from '../../lib/page-text'
import type { Colour, Rect } from '../../screen/mark'
import { rounded } from '../drawing/shapes'

export interface Annotation {
  id: string
  subtype: string
  rect: readonly number[]
  annotationFlags: number
  noRotate: boolean
  inReplyTo?: string
  color: ArrayLike<number> | null
  contentsObj?: { str: string }
  quadPoints?: ArrayLike<number> | null
  inkLists?: readonly ArrayLike<number>[]
  borderStyle: { width: number }
  defaultAppearanceData?: { fontSize: number; fontColor: ArrayLike<number> }
}

/** What its mark will be, whatever the kind. */
export interface FoundMark {
  own: { id: string; of: string; page: number; text: string }
  color: Colour
  box: Rect
  annotation: Annotation
  file: OpenFile
}

export const colourOf = (channels: ArrayLike<number> | null | undefined): Colour =>
  `#${Array.from(channels ?? [0, 0, 0], channel => Math.round(channel).toString(16).padStart(2, '0')).join('')}`

export const inGroups = (numbers: ArrayLike<number>, size: number): number[][] =>
  Array.from({ length: Math.floor(numbers.length / size) }, (_, group) =>
    Array.from({ length: size }, (_, at) => rounded(numbers[group * size + at] ?? 0)),
  )

/** Whether the words stand on the page of the mark. */
export async function standsOn({ file, own }: FoundMark, words: string): Promise<boolean> {
  const letters = (text: string) => text.replace(/\s+/g, '')
  const { items } = await readText(await file.pdf.getPage(own.page))
  return letters(items.map(item => ('str' in item ? item.str : '')).join('')).includes(letters(words))
}
