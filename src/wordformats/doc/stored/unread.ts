// What a file says and no table of rules knows. Only habits of the program that wrote it may go without a word.
import type { Bytes } from '../../../office/binary/bytes'
import type { Property } from './property-lists'

/** What a property is about stands in its number. */
const KINDS = { paragraph: 1, characters: 2, section: 4, table: 5 } as const

/** By what each property is about: characters, paragraphs, sections, tables. */
const HABITS: ReadonlySet<number> = new Set(
  [
    // Languages to check in, sessions of work, hints for other alphabets
    '0802 0818 0856 0868 0875 286f 484e 485f 486d 486e 4873 4874 6815 6816 6817 ca57',
    // What stands there a second time, in characters instead of lengths or for older programs
    '2447 2462 2664 4455 4456 4457 4458 4459 6465 6467 646b c63e c66c',
    // Where the printer takes its paper, the grid of Eastern texts
    '3006 5007 5008 5026 5032 7030 703a 9031 d202',
    // Widths that are wished for, and what a table takes of its style, which its cells say too
    '3465 3615 563a 7479 740a d670 d635 f614 f617 f618 f661',
  ].flatMap(numbers => numbers.split(' ').map(number => Number.parseInt(number, 16))),
)

/** Whether it says something that is lost; nothing but zeros, or nothing but ones, says that there is nothing. */
export function isUnread(kind: keyof typeof KINDS, bytes: Bytes, { name, at, size }: Property): boolean {
  const value = bytes.part(at, size)
  const says = value.some(byte => byte !== 0) && value.some(byte => byte !== 0xff)
  return ((name >> 10) & 7) === KINDS[kind] && !HABITS.has(name) && says
}
