// Text that was moved is deleted in one place and inserted in the other. Both halves name the move that their file calls them,
// and what they said then: as long as nobody touches any of it, the file calls it a move again.
import { attr } from '../../office/xml'
import { crc32 } from '../../shell/zip/crc32'

/** Marks around both halves of a move; some programs write none. */
export const MOVE_RANGE = /^w:move(From|To)Range(Start|End)$/

const sign = (text: string): string => crc32(new TextEncoder().encode(text)).toString(16)

/** The name of a move by the marks around it, or by who moved something when. */
export const nameOfMove = (change: Element): string =>
  sign(attr(change, 'w:name') ?? `${attr(change, 'w:author')} ${attr(change, 'w:date')}`)

/** What a half says; spaces are written in several ways. */
export const signOfMoved = ({ textContent }: Element): string => sign(textContent.replace(/\s+/g, ''))
