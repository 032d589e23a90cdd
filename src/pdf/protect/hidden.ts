// What a file tells without showing it: who wrote it and with what, comments, attached files, scripts, layers, fields.
// What can be seen on the paper belongs to it and stays: signatures, dates, stamps, texts, covers, drawings.
import { _t } from '../../shell/texts/translate'
import {
  loadForWriting,
  type PDFDict,
  type PDFDocument,
  type PDFObject,
  pdfWriter,
  type Writer,
} from '../lib/writer'
import { flattenForPrint } from '../tools/flatten/flatten'
import { dropUnreached } from '../tools/reached'
import { dropHiddenLayers } from './hidden-layers'

export type HiddenKind = 'meta' | 'annots' | 'files' | 'js' | 'layers' | 'form'

export interface HiddenData {
  /** The names of the entries that say something. */
  meta: readonly string[]
  /** Notes, words that go with marks, and marks that nobody sees. */
  annots: number
  files: number
  js: number
  layers: number
  fields: number
}

const FACTS = ['Title', 'Author', 'Subject', 'Keywords', 'Creator', 'Producer']
/** Where metadata stands besides: of the document, its pages and pictures. */
const MORE_FACTS = ['Metadata', 'PieceInfo', 'Thumb']
/** Marks whose words are a comment. Those of written texts are the text itself. */
const COMMENTED = new Set(
  'Highlight Underline StrikeOut Squiggly Caret Ink Line Square Circle Polygon PolyLine'.split(' '),
)
const WORDS = ['Contents', 'RC', 'Subj', 'Popup']

/** Flags of annotations. */
const HIDDEN = 2
const PRINT = 4
const NO_VIEW = 32

interface Open {
  writer: Writer
  document: PDFDocument
}

const entry = ({ writer: { PDFDict, PDFName } }: Open, from: PDFObject | undefined, key: string) =>
  from instanceof PDFDict ? from.lookup(PDFName.of(key)) : undefined

const kindOf = (open: Open, annotation: PDFObject | undefined): string =>
  `${entry(open, annotation, 'Subtype') ?? ''}`.slice(1)

/** What of an annotation readers don't see on the paper: all of it, or the words that go with it. */
function unseenOf(open: Open, annotation: PDFObject | undefined): 'all' | 'words' | undefined {
  const kind = kindOf(open, annotation)
  if (kind === 'Link' || kind === 'Widget' || kind === 'FileAttachment') return undefined
  if (kind === 'Text' || kind === 'Popup') return 'all'
  const flags = Number(`${entry(open, annotation, 'F') ?? 0}`)
  if (flags & HIDDEN || (flags & NO_VIEW && !(flags & PRINT))) return 'all'
  const hasWords = ['Contents', 'RC'].some(key => textOf(open, entry(open, annotation, key)) !== '')
  return hasWords && COMMENTED.has(kind) ? 'words' : undefined
}

const textOf = ({ writer: { PDFHexString, PDFString } }: Open, value: PDFObject | undefined): string =>
  value instanceof PDFString || value instanceof PDFHexString ? value.decodeText().trim() : ''

/** Every mark names who made it. In a field the same entry is its name. */
const hasAuthor = (open: Open, annotation: PDFObject | undefined): boolean =>
  kindOf(open, annotation) !== 'Widget' && textOf(open, entry(open, annotation, 'T')) !== ''

const information = ({ writer: { PDFDict }, document: { context } }: Open): PDFDict | undefined => {
  const found = context.lookup(context.trailerInfo.Info)
  return found instanceof PDFDict ? found : undefined
}

const isScript = (open: Open, action: PDFObject | undefined): boolean =>
  `${entry(open, action, 'S') ?? ''}` === '/JavaScript'

export async function scanHidden(bytes: Uint8Array): Promise<HiddenData> {
  const open: Open = { writer: await pdfWriter(), document: await loadForWriting(bytes) }
  const { PDFArray } = open.writer
  const { catalog } = open.document
  const facts = FACTS.filter(name => textOf(open, entry(open, information(open), name)) !== '')
  const names = entry(open, catalog, 'Names')
  const found = { annots: 0, files: countNames(open, entry(open, names, 'EmbeddedFiles')), js: 0 }
  found.js = countNames(open, entry(open, names, 'JavaScript'))
  if (isScript(open, entry(open, catalog, 'OpenAction'))) found.js++
  if (entry(open, catalog, 'AA')) found.js++
  let authors = false
  for (const { node } of open.document.getPages()) {
    if (entry(open, node, 'AA')) found.js++
    for (const item of node.Annots()?.asArray() ?? []) {
      const annotation = open.document.context.lookup(item)
      authors ||= hasAuthor(open, annotation)
      const kind = kindOf(open, annotation)
      if (kind === 'FileAttachment') found.files++
      else if (kind !== 'Popup' && unseenOf(open, annotation)) found.annots++
    }
  }
  const hasMore = dictionaries(open).some(one => MORE_FACTS.some(key => entry(open, one, key)))
  const fields = entry(open, entry(open, catalog, 'AcroForm'), 'Fields')
  return {
    ...found,
    meta: [...facts, ...(hasMore ? ['XMP'] : []), ...(authors ? [_t('izohlar muallifi')] : [])],
    layers: entry(open, catalog, 'OCProperties') ? 1 : 0,
    fields: fields instanceof PDFArray ? fields.size() : 0,
  }
}

/** All that may carry metadata of its own. */
const dictionaries = ({ writer: { PDFDict, PDFStream }, document: { context } }: Open): PDFDict[] =>
  context
    .enumerateIndirectObjects()
    .flatMap(([, one]) => (one instanceof PDFDict ? one : one instanceof PDFStream ? one.dict : []))

/** The entries of a name tree. One that leads back into itself is an error, not an endless walk. */
function countNames(open: Open, node: PDFObject | undefined, above: readonly PDFObject[] = []): number {
  const { PDFArray, PDFDict } = open.writer
  if (!(node instanceof PDFDict)) return 0
  if (above.includes(node)) throw new Error('A list of names leads back into itself')
  const own = entry(open, node, 'Names')
  const kids = entry(open, node, 'Kids')
  const here = own instanceof PDFArray ? Math.floor(own.size() / 2) : 0
  if (!(kids instanceof PDFArray)) return here
  return Array.from({ length: kids.size() }, (_, at) =>
    countNames(open, kids.lookup(at), [...above, node]),
  ).reduce((sum, count) => sum + count, here)
}

export async function withoutHidden(bytes: Uint8Array, kinds: ReadonlySet<HiddenKind>): Promise<Uint8Array> {
  const open: Open = { writer: await pdfWriter(), document: await loadForWriting(bytes) }
  const { PDFDict, PDFName, PDFRef } = open.writer
  const { document } = open
  const remove = (from: PDFObject | undefined, ...keys: readonly string[]) => {
    if (from instanceof PDFDict) for (const key of keys) from.delete(PDFName.of(key))
  }
  const { catalog } = document
  const names = entry(open, catalog, 'Names')
  if (kinds.has('meta')) {
    remove(information(open), ...FACTS)
    for (const one of dictionaries(open)) remove(one, ...MORE_FACTS)
  }
  if (kinds.has('files')) {
    remove(names, 'EmbeddedFiles')
    for (const one of dictionaries(open)) remove(one, 'AF')
  }
  if (kinds.has('js')) {
    remove(names, 'JavaScript')
    if (isScript(open, entry(open, catalog, 'OpenAction'))) remove(catalog, 'OpenAction')
    remove(catalog, 'AA')
  }
  if (kinds.has('layers')) {
    await dropHiddenLayers(document)
    remove(catalog, 'OCProperties')
  }
  for (const { node } of document.getPages()) {
    if (kinds.has('js')) remove(node, 'AA')
    const annotations = node.Annots()
    if (!annotations) continue
    const kept = annotations.asArray().filter(item => {
      const annotation = document.context.lookup(item)
      if (kinds.has('meta') && hasAuthor(open, annotation)) remove(annotation, 'T', 'M', 'CreationDate')
      if (kindOf(open, annotation) === 'FileAttachment') return !kinds.has('files')
      const unseen = kinds.has('annots') && unseenOf(open, annotation)
      if (unseen === 'words') remove(annotation, ...WORDS)
      // The tree of the text's structure may lead to it as well.
      if (unseen === 'all' && item instanceof PDFRef) document.context.delete(item)
      return unseen !== 'all'
    })
    if (kept.length === annotations.size()) continue
    if (kept.length > 0) node.set(PDFName.of('Annots'), document.context.obj(kept))
    else remove(node, 'Annots')
  }
  await dropUnreached(document)
  const clean = await document.save({ updateFieldAppearances: false })
  const flat = kinds.has('form')
    ? await flattenForPrint(clean, { keepLinks: true, dropForm: true, keepMarks: true })
    : clean
  return kinds.has('meta') ? unsigned(flat) : flat
}

/** Writing leaves the name of the writer and the time. */
async function unsigned(bytes: Uint8Array): Promise<Uint8Array> {
  const open: Open = { writer: await pdfWriter(), document: await loadForWriting(bytes) }
  const facts = information(open)
  for (const key of ['Creator', 'Producer', 'CreationDate', 'ModDate'])
    facts?.delete(open.writer.PDFName.of(key))
  return open.document.save({ updateFieldAppearances: false })
}
