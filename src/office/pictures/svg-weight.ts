// SVG pictures can show a part many times over, and parts of that part again: twelve lines that each show the line
// before ten times draw a thousand million shapes. The weight of a picture is what the browser would have to draw.
import { tagsIn } from '../tags'

/** Real drawings, maps among them, stay far below. */
const HEAVIEST = 300_000
const DEEPEST = 500

/** Whether a browser can draw the picture in reasonable time. Entities may unfold in the same way: they are refused. */
export function isLightSvg(text: string): boolean {
  if (/<!ENTITY[^>]*&(?!#)/i.test(text.slice(0, 100_000))) return false
  const { weight, shown } = partsOf(text)
  const known = new Map<string, number>()
  const weigh = (id: string, depth = 0): number => {
    const before = known.get(id)
    if (before !== undefined) return before
    if (depth > DEEPEST) return HEAVIEST + 1
    // Browsers leave out a part that shows itself.
    known.set(id, 0)
    let sum = weight.get(id) ?? 0
    for (const other of shown.get(id) ?? []) sum = Math.min(sum + weigh(other, depth + 1), HEAVIEST + 1)
    known.set(id, sum)
    return sum
  }
  return weigh('') <= HEAVIEST
}

/** For each part with an id how many elements it holds and which parts it shows; the whole picture has the empty id. */
function partsOf(text: string): { weight: Map<string, number>; shown: Map<string, string[]> } {
  const weight = new Map<string, number>()
  const shown = new Map<string, string[]>()
  /** The ids of the open elements, the innermost last. */
  const open: string[][] = [['']]
  for (const { kind, attributes } of tagsIn(text)) {
    if (kind === 'end') {
      if (open.length > 1) open.pop()
      continue
    }
    const around = open.at(-1) ?? ['']
    const id = /\bid\s*=\s*["']([^"']+)/.exec(attributes)?.[1]
    const own = id ? [...around, id] : around
    const targets = [...attributes.matchAll(/(?:href\s*=\s*["']|url\(\s*["']?)#([^"')\s]+)/g)].map(
      ([, to = '']) => to,
    )
    for (const part of own) {
      weight.set(part, (weight.get(part) ?? 0) + 1)
      if (targets.length > 0) shown.get(part)?.push(...targets) ?? shown.set(part, targets.slice())
    }
    if (kind === 'start') open.push(own)
  }
  return { weight, shown }
}
