// Links: a list in the document tells where each leads, texts and shapes name them by number.

import { slideLink } from '../../deck/slides/slide-links'
import type { Bytes } from '../../office/binary/bytes'
import { childOf, type DrawingRecord, recordsIn } from '../../office/binary/drawing/records'
import type { Presentation } from './parts'

const [LIST, LINK, NUMBER, TEXT] = [0x0409, 0x0fd7, 0x0fd3, 0x0fba]
const [NAME, ADDRESS, PLACE] = [0, 1, 3]
const [CLICK, ACTION] = [0x0ff2, 0x0ff3]

/** Addresses by the numbers of the links; `slides` are the ids of the deck's slides by their identities. */
export function readLinks(
  { bytes, document }: Presentation,
  slides: ReadonlyMap<number, string>,
): Map<number, string> {
  const list = childOf(bytes, document, LIST)
  const links = new Map<number, string>()
  for (const { type, from, to } of list ? recordsIn(bytes, list.from, list.to) : []) {
    if (type !== LINK) continue
    const records = recordsIn(bytes, from, to)
    const number = records.find(each => each.type === NUMBER)
    const text = (wanted: number) => {
      const found = records.find(each => each.type === TEXT && each.instance === wanted)
      return found ? bytes.text(found.from, (found.to - found.from) >> 1) : ''
    }
    // Places in the presentation begin with the identity of a slide.
    const slide = slides.get(Number.parseInt(text(PLACE), 10))
    const address = text(ADDRESS)
    // The oldest files have an address only as the name that is shown for it.
    const named = text(PLACE) ? '' : wholeAddress(text(NAME))
    const link = address || (slide ? slideLink(slide) : named)
    if (number && link) links.set(bytes.u32(number.from), link)
  }
  return links
}

/** As people write them, without the scheme; nothing for other words. */
function wholeAddress(name: string): string {
  if (/^(?:https?|ftp|mailto):\S+$/i.test(name)) return name
  if (/^[^\s@/]+@[^\s@/]+\.\w+$/.test(name)) return `mailto:${name}`
  return /^www\.\S+$/i.test(name) ? `http://${name}` : ''
}

const JUMPS = [undefined, 'nextslide', 'previousslide', 'firstslide', 'lastslide', undefined, 'endshow']

export interface Click {
  /** 0 for none. */
  link: number
  /** As decks name ways through a show. */
  jump?: string
}

/** What a click does, by the record that tells it. */
export function clickIn(bytes: Bytes, record: DrawingRecord): Click | undefined {
  if (record.type !== CLICK || record.instance !== 0) return undefined
  const action = childOf(bytes, record, ACTION)
  if (!action) return undefined
  const jump = bytes.u8(action.from + 8) === 3 ? JUMPS[bytes.u8(action.from + 10)] : undefined
  return { link: bytes.u32(action.from + 4), ...(jump && { jump }) }
}
