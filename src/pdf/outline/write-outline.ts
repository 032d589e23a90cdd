// Writes an outline into a file, in place of the one that it has.
import { loadForWriting, type PDFDict, type PDFRef, pdfWriter } from '../lib/writer'
import { dropUnreached } from '../tools/reached'
import type { OutlineItem } from './tree'

/**
 * Takes the old outline out of the catalog, links the new entries, clears up and saves. An empty
 * tree leaves the file without an outline.
 */
export async function withOutline(plain: Uint8Array, tree: readonly OutlineItem[]): Promise<Uint8Array> {
  const { PDFHexString, PDFName } = await pdfWriter()
  const document = await loadForWriting(plain)
  const { context, catalog } = document
  const key = (name: string) => PDFName.of(name)
  const pages = document.getPages().map(({ ref }) => ref)

  /** Written in hexadecimal, no sign can end the text too early. */
  const address = (url: string) =>
    PDFHexString.of(
      Array.from(new TextEncoder().encode(url), byte => byte.toString(16).padStart(2, '0')).join(''),
    )

  // An address wins over a page. With neither, or with a page that the file doesn't have, the
  // entry is a bare title.
  function entryOf(item: OutlineItem): PDFDict {
    const entry = context.obj({ Title: PDFHexString.fromText(item.title) })
    const page = item.page && pages[item.page - 1]
    if (item.url) entry.set(key('A'), context.obj({ Type: 'Action', S: 'URI', URI: address(item.url) }))
    else if (page) {
      const top = item.top === null ? null : Math.round(item.top)
      // The nulls tell readers to keep the left edge and the zoom as they are.
      entry.set(key('Dest'), context.obj([page, 'XYZ', null, top, null]))
    }
    // Two bits in one number: italic is 1, bold is 2, both together 3.
    const style = (item.italic ? 1 : 0) + (item.bold ? 2 : 0)
    if (style > 0) entry.set(key('F'), context.obj(style))
    if (item.color) entry.set(key('C'), context.obj(item.color.map(part => Number(part.toFixed(3)))))
    return entry
  }

  // Ties siblings to each other and to their parent, then does the same one level down.
  function link(items: readonly OutlineItem[], parent: PDFDict, parentRef: PDFRef): void {
    // The numbers are reserved for all siblings first, since Next points to an entry that isn't
    // built yet.
    const refs = items.map(() => context.nextRef())
    for (const [index, item] of items.entries()) {
      const ref = refs[index]
      if (!ref) continue
      const entry = entryOf(item)
      entry.set(key('Parent'), parentRef)
      const [before, after] = [refs[index - 1], refs[index + 1]]
      if (before) entry.set(key('Prev'), before)
      if (after) entry.set(key('Next'), after)
      context.assign(ref, entry)
      if (item.kids.length === 0) continue
      link(item.kids, entry, ref)
      // Closed at first.
      entry.set(key('Count'), context.obj(-item.kids.length))
    }
    const [first, last] = [refs[0], refs.at(-1)]
    if (first) parent.set(key('First'), first)
    if (last) parent.set(key('Last'), last)
  }

  catalog.delete(key('Outlines'))
  if (tree.length > 0) {
    // The entries of the top level are the ones seen while the others are closed, so they alone
    // are counted.
    const root = context.obj({ Type: 'Outlines', Count: tree.length })
    // Registered before linking, as the entries need this reference for their Parent.
    const ref = context.register(root)
    link(tree, root, ref)
    catalog.set(key('Outlines'), ref)
  }
  // By now the catalog leads to the new entries and no longer to the old ones, so this has to come
  // after both changes.
  await dropUnreached(document)
  return document.save({ useObjectStreams: false, addDefaultPage: false, updateFieldAppearances: false })
}
