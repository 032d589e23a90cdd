// Places with names, to which links lead. On the page each is as many elements as its text has pieces.
import { escapeRtf } from './draft'

export interface Bookmarks {
  /** The names of those that begin and end at an element. */
  readonly starts: ReadonlyMap<Element, string>
  readonly ends: ReadonlyMap<Element, string>
}

export function gatherBookmarks(page: HTMLElement): Bookmarks {
  const pieces = new Map<string, Element[]>()
  for (const piece of page.querySelectorAll('data'))
    if (piece.value.startsWith('#')) pieces.set(piece.value, [...(pieces.get(piece.value) ?? []), piece])
  const at = (place: number) =>
    new Map([...pieces].map(([value, all]) => [all.at(place) as Element, value.slice(1)]))
  return { starts: at(0), ends: at(-1) }
}

const mark = (side: 'start' | 'end', name: string | undefined): string =>
  name === undefined ? '' : `{\\*\\bkmk${side} ${escapeRtf(name)}}`

export const withBookmark = ({ starts, ends }: Bookmarks, piece: Element, text: string): string =>
  mark('start', starts.get(piece)) + text + mark('end', ends.get(piece))

/** Headings bear the names that contents know them by. */
export const headingBookmark = ({ dataset }: HTMLElement): string =>
  dataset['bm'] ? mark('start', dataset['bm']) + mark('end', dataset['bm']) : ''
