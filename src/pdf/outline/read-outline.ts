// The outline of the open file as it can be edited.
import type { PdfDocument } from '../lib/engine'
import type { OutlineItem } from './tree'

type Entry = NonNullable<Awaited<ReturnType<PdfDocument['getOutline']>>>[number]

export async function readOutline(pdf: PdfDocument): Promise<OutlineItem[]> {
  const entries = await pdf.getOutline().catch(() => null) // What can't be read isn't there.
  return resolved(pdf, entries ?? [])
}

/**
 * Goes down through the entries one at a time, so the order of the file is kept at each level.
 */
async function resolved(pdf: PdfDocument, entries: readonly Entry[]): Promise<OutlineItem[]> {
  const items: OutlineItem[] = []
  for (const entry of entries) {
    // From 0–255 to 0–1: 51 becomes 0.2. Black, with three zeros, is stored as null.
    const color = [...entry.color].map(part => part / 255)
    items.push({
      title: entry.title.trim() || '—',
      ...(await placeOf(pdf, entry.dest)),
      bold: entry.bold,
      italic: entry.italic,
      color: color.some(part => part > 0) ? color : null,
      url: entry.url ?? null,
      kids: await resolved(pdf, entry.items as Entry[]),
    })
  }
  return items
}

async function placeOf(
  pdf: PdfDocument,
  destination: Entry['dest'],
): Promise<Pick<OutlineItem, 'page' | 'top'>> {
  try {
    // A string is the name of a destination and has to be looked up; otherwise the place is
    // already here.
    const place = typeof destination === 'string' ? await pdf.getDestination(destination) : destination
    if (!Array.isArray(place) || place.length === 0) return { page: null, top: null }
    const [target, kind, ...numbers] = place
    // The target is either a reference to a page object or the page's index itself.
    const index = typeof target === 'object' && target ? await pdf.getPageIndex(target) : target
    // XYZ holds left, top and zoom, so the top is second; FitH and FitBH hold just the top. Other
    // kinds show the page without a height.
    const top = kind?.name === 'XYZ' ? numbers[1] : /^FitB?H$/.test(kind?.name) ? numbers[0] : null
    // Indexes count from 0, so 4 becomes page 5; a target that is no whole number gives page 1.
    return { page: (Number.isInteger(index) ? index : 0) + 1, top: typeof top === 'number' ? top : null }
  } catch {
    return { page: null, top: null } // The page is gone; the entry can be given another place.
  }
}
