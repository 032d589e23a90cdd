// Whether the suite would simplify the animations of a file by writing them itself.
import { attr, deep, num } from '../../../../office/xml'

/** The effects that go through the deck and back unchanged. */
const PLAIN: Readonly<Record<string, readonly number[]>> = {
  entr: [1, 2, 10, 16, 22, 53],
  exit: [1, 2, 10, 16, 22, 53],
  emph: [6, 8],
}

export const isRich = (timing: Element): boolean =>
  deep(timing, 'p:cTn').some(node => {
    const kind = attr(node, 'presetClass')
    return kind !== undefined && !PLAIN[kind]?.includes(num(node, 'presetID') ?? 0)
  })
