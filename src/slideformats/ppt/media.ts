// Sounds and films: a deck takes none of them over from these files, but the user hears of it.
import { childOf, recordsIn } from '../../office/binary/drawing/records'
import type { Presentation } from './parts'

const [OBJECTS, SOUNDS, SOUND] = [0x0409, 0x07e4, 0x07e6]
/** Films, MIDI, CDs and sounds in files of their own. A sound on a slide that came into the file stands among the sounds. */
const PLAYED = new Set([0x1006, 0x1007, 0x100d, 0x100e, 0x1010])

export function countMedia({ bytes, document }: Presentation): number {
  const types = (list: number): number[] => {
    const found = childOf(bytes, document, list)
    return found ? recordsIn(bytes, found.from, found.to).map(({ type }) => type) : []
  }
  return (
    types(SOUNDS).filter(type => type === SOUND).length +
    types(OBJECTS).filter(type => PLAYED.has(type)).length
  )
}
