// Where words still stand in a file beside its pages, and how they leave it.

import { _t } from '../../../shell/texts/translate'
import { loadForWriting, type PDFDocument, type PDFObject, pdfWriter, type Writer } from '../../lib/writer'
import { nameEntries, nameTree } from '../../tools/join/name-tree'
import { dropUnreached } from '../../tools/reached'
import { attachedFiles, detach } from './attached'
import { sayingsOf } from './sayings'
import { spokenTexts } from './spoken-texts'
import { type Find, finder } from './telling-words'
import { stringOf } from './texts'

/**
 * Looks for given words in the parts of a PDF beside its visible page text, and writes the file
 * anew without them. The search only reads and sorts its finds by place; the removal loads the
 * bytes again, changes that copy and saves it. Both go through the same four sources: sayings,
 * spoken texts, names of places and attached files. What people filled in is reported as seen, but
 * the removal leaves it as it stands.
 */
export interface Leftovers {
  /** For each word that is found, the places that can let go of it, and those that people filled in. */
  words: ReadonlyMap<string, { hidden: ReadonlySet<string>; seen: ReadonlySet<string> }>
  /** Attached files that can't be searched. */
  closed: readonly string[]
}

/** Stands where a word was. */
const GAP = '███'

/**
 * A word that is found nowhere gets no entry in the map, so callers must expect `get` to give
 * undefined.
 */
export async function leftoversOf(bytes: Uint8Array, words: readonly string[]): Promise<Leftovers> {
  const writer = await pdfWriter()
  const document = await loadForWriting(bytes)
  const finds = words.map(word => ({ word, find: finder(word) }))
  const found = new Map<string, { hidden: Set<string>; seen: Set<string> }>()
  // Places are labels for the user, not positions: a word in five outline titles gives one label.
  // The same word may have both hidden and seen places.
  const note = (where: string, text: string, isSeen = false) => {
    for (const { word, find } of finds) {
      if (find(text).length === 0) continue
      const places = found.get(word) ?? { hidden: new Set(), seen: new Set() }
      found.set(word, places)
      places[isSeen ? 'seen' : 'hidden'].add(where)
    }
  }
  // Targets are passed over here because they repeat names of places, which are searched below.
  for (const { where, text, isSeen, isTarget } of sayingsOf(writer, document))
    if (!isTarget) note(where, text, isSeen)
  for (const { text } of spokenTexts(writer, document)) note(_t('Koʻrinmaydigan boshqa maʼlumotlar'), text)
  for (const [name] of placesOf(writer, document)) note(_t('Havolalar boradigan joylar nomi'), name)
  const files = await attachedFiles(writer, document)
  // Where the text is undefined the name is searched instead, so a closed file can also be
  // reported for its name.
  for (const { name, text = name } of files) note(_t('Ilova qilingan fayl: {name}', { name }), text)
  return { words: found, closed: files.flatMap(({ name, text }) => (text === undefined ? [name] : [])) }
}

export async function withoutWords(bytes: Uint8Array, words: readonly string[]): Promise<Uint8Array> {
  const writer = await pdfWriter()
  const document = await loadForWriting(bytes)
  const finds = words.map(finder)
  // Comes before the sayings, since links need the map from old names to new ones to keep leading
  // to their places.
  const places = renamePlaces(writer, document, finds)
  for (const { text, isSeen, isTarget, say } of sayingsOf(writer, document)) {
    // A target takes its new name whole, or stays when its place wasn't renamed. This is asked
    // first, so it holds for targets that are seen, too.
    const now = isTarget ? places.get(text) : isSeen ? undefined : without(text, finds)
    // For a stream, `say` drops the entry whatever it is given, so it may be called only when the
    // text did change.
    if (now !== undefined && now !== text) say(now)
  }
  for (const { text, say } of spokenTexts(writer, document)) {
    const now = without(text, finds)
    if (now !== text) say(now)
  }
  const files = await attachedFiles(writer, document)
  // A file goes as a whole, even for a single find in it.
  const going = files.filter(({ name, text = name }) => finds.some(find => find(text).length > 0))
  if (going.length > 0) detach(writer, document, new Set(going.map(({ entry }) => entry)))
  // `say` swaps only the holder's entry, so an old value that was an object of its own is still in
  // the document. This has to follow the last change and come before saving.
  await dropUnreached(document)
  return document.save({ updateFieldAppearances: false })
}

/**
 * Cuts from the last find to the first, so that earlier positions stay right: in "Ali va Ali" the
 * find at 7 to 10 goes before the one at 0 to 3. Each further word is sought in the text that
 * already has gaps.
 */
function without(text: string, finds: readonly Find[]): string {
  let rest = text
  for (const find of finds)
    for (const [from, to] of [...find(rest)].reverse()) rest = rest.slice(0, from) + GAP + rest.slice(to)
  return rest
}

/** Named places with their names. Old files have them in a plain dictionary. */
function placesOf(writer: Writer, { catalog }: PDFDocument): (readonly [string, PDFObject])[] {
  const { PDFDict, PDFName } = writer
  const names = catalog.lookup(PDFName.of('Names'))
  const old = catalog.lookup(PDFName.of('Dests'))
  const tree = nameEntries(writer, names instanceof PDFDict ? names.lookup(PDFName.of('Dests')) : undefined)
  return [
    ...(old instanceof PDFDict ? old.entries() : []).map(
      ([name, place]) => [name.decodeText(), place] as const,
    ),
    ...tree.map(([name, place]) => [stringOf(writer, name) ?? '', place] as const),
  ]
}

/** Gives new names to the places that are called by one of the words: by each old name the new one. */
function renamePlaces(writer: Writer, document: PDFDocument, finds: readonly Find[]): Map<string, string> {
  const { PDFDict, PDFHexString, PDFName } = writer
  const { catalog } = document
  const all = placesOf(writer, document)
  // Old names count as taken: if a document already has "joy-1", the first renamed place becomes
  // "joy-2".
  const taken = new Set(all.map(([name]) => name))
  const renamed = new Map<string, string>()
  for (const [name] of all) {
    if (!finds.some(find => find(name).length > 0)) continue
    let n = renamed.size + 1
    while (taken.has(`joy-${n}`)) n++
    taken.add(`joy-${n}`)
    // A name that stands in both stores comes by twice and the later new name wins. The stores are
    // changed only after this loop, so both get the same one.
    renamed.set(name, `joy-${n}`)
  }
  if (renamed.size === 0) return renamed
  const old = catalog.lookup(PDFName.of('Dests'))
  if (old instanceof PDFDict)
    for (const [name, place] of old.entries()) {
      const now = renamed.get(name.decodeText())
      if (now === undefined) continue
      old.delete(name)
      old.set(PDFName.of(now), place)
    }
  const names = catalog.lookup(PDFName.of('Names'))
  const tree = names instanceof PDFDict ? names.lookup(PDFName.of('Dests')) : undefined
  if (names instanceof PDFDict && tree) {
    // Names that stay keep their own string objects and aren't encoded anew.
    const entries = nameEntries(writer, tree).map(([name, place]) => {
      const now = renamed.get(stringOf(writer, name) ?? '')
      return [now === undefined ? name : PDFHexString.fromText(now), place] as const
    })
    // Keys of a name tree are sorted, so a new name can't simply be written over an old one; the
    // whole tree is replaced.
    names.set(PDFName.of('Dests'), nameTree(writer, document, entries))
  }
  return renamed
}
