// Texts that stand close beside each other are read as one, though they were set as two: an amount and the telephone number in
// the next cell. Here they come apart again.
import type { Segment, TextItem } from './lines'

/** How far texts of one column may stand from its edge. */
const EXACT = 0.7

/** Each text for itself, as it was set. */
export function textsOf({ items }: Segment): Segment[] {
  return items.flatMap(apart).map(segmentOf)
}

/** What stands before and from a place on, when a text was set right there. */
export function cutAt(segment: Segment, x: number): [Segment, Segment] | undefined {
  const texts = textsOf(segment)
  const at = texts.findIndex(text => Math.abs(text.x - x) < EXACT)
  return at > 0 ? [joined(texts.slice(0, at)), joined(texts.slice(at))] : undefined
}

const segmentOf = (item: TextItem): Segment => ({
  items: [item],
  x: item.x,
  right: item.x + item.w,
  text: item.s.replace(/\s+/g, ' ').trim(),
})

const joined = (texts: readonly Segment[]): Segment => ({
  items: texts.flatMap(({ items }, at) =>
    items.map(item => (at > 0 && !/^\s/.test(item.s) ? { ...item, s: ` ${item.s}` } : item)),
  ),
  x: texts[0]?.x ?? 0,
  right: Math.max(...texts.map(({ right }) => right)),
  text: texts.map(({ text }) => text).join(' '),
})

function apart(item: TextItem): TextItem[] {
  const pieces: TextItem[] = []
  let rest = item
  let gone = 0
  for (const { letter, x } of item.starts ?? []) {
    const at = placeOf(rest.s, letter - gone)
    if (at === undefined || x <= rest.x || x >= item.x + item.w) continue
    const [before, after] = [rest.s.slice(0, at).trimEnd(), rest.s.slice(at)]
    const right = rest.x + ((x - rest.x) * before.length) / at
    pieces.push({ ...rest, s: before, w: right - rest.x, n: letter - gone, starts: [] })
    rest = { ...rest, s: after, x, w: item.x + item.w - x, n: rest.n - (letter - gone), starts: [] }
    gone = letter
  }
  return [...pieces, rest]
}

/** The place behind so many letters, if there is a space. */
function placeOf(text: string, letters: number): number | undefined {
  const found = new RegExp(`^(?:\\s*\\S){${letters}}\\s+`).exec(text)
  return found && letters > 0 && found[0].length < text.length ? found[0].length : undefined
}
