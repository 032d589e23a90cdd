// Lists that a document keeps as trees: by names its places and attached files, by numbers what its pages are called.
import type { PDFDict, PDFDocument, PDFObject, Writer } from '../../lib/writer'

export type NameEntry = readonly [name: PDFObject, value: PDFObject]

/** Values stay references where they are. The tree may be damaged so that a branch hangs from itself. */
export function nameEntries(
  { PDFArray, PDFDict, PDFName }: Writer,
  tree: PDFObject | undefined,
  kind: 'Names' | 'Nums' = 'Names',
): NameEntry[] {
  const entries: NameEntry[] = []
  const waiting = [tree]
  const seen = new Set<PDFObject>()
  for (let node = waiting.pop(); node; node = waiting.pop()) {
    if (!(node instanceof PDFDict) || seen.has(node)) continue
    seen.add(node)
    const pairs = node.lookup(PDFName.of(kind))
    if (pairs instanceof PDFArray)
      for (let i = 0; i + 1 < pairs.size(); i += 2) {
        const name = pairs.lookup(i)
        if (name) entries.push([name, pairs.get(i + 1)])
      }
    const kids = node.lookup(PDFName.of('Kids'))
    if (kids instanceof PDFArray) for (let i = 0; i < kids.size(); i++) waiting.push(kids.lookup(i))
  }
  return entries
}

/** One branch with all names in the order in which readers look for them. */
export function nameTree(
  { PDFHexString, PDFString }: Writer,
  { context }: PDFDocument,
  entries: readonly NameEntry[],
): PDFDict {
  const bytesOf = (name: PDFObject) =>
    name instanceof PDFString || name instanceof PDFHexString ? name.asBytes() : new Uint8Array()
  const sorted = entries
    .map(([name, value]) => ({ name, value, bytes: bytesOf(name) }))
    .sort((a, b) => compare(a.bytes, b.bytes))
  return context.obj({ Names: sorted.flatMap(({ name, value }) => [name, value]) })
}

function compare(a: Uint8Array, b: Uint8Array): number {
  const at = a.findIndex((byte, i) => byte !== b[i])
  return at < 0 ? a.length - b.length : (a[at] ?? 0) - (b[at] ?? -1)
}
