// What a file tells without showing it: who wrote it and with what, comments, attached files, scripts, layers, fields.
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
  annots: number
  files: number
  js: number
  layers: number
  fields: number
}

const FACTS = ['Title', 'Author', 'Subject', 'Keywords', 'Creator', 'Producer']
const SILENT = new Set(['Link', 'Widget', 'Popup'])

interface Open {
  writer: Writer
  document: PDFDocument
}

const entry = ({ writer: { PDFDict, PDFName } }: Open, from: PDFObject | undefined, key: string) =>
  from instanceof PDFDict ? from.lookup(PDFName.of(key)) : undefined

const kindOf = (open: Open, annotation: PDFObject | undefined): string =>
  `${entry(open, annotation, 'Subtype') ?? ''}`.slice(1)

const information = ({ writer: { PDFDict }, document: { context } }: Open): PDFDict | undefined => {
  const found = context.lookup(context.trailerInfo.Info)
  return found instanceof PDFDict ? found : undefined
}

const isScript = (open: Open, action: PDFObject | undefined): boolean =>
  `${entry(open, action, 'S') ?? ''}` === '/JavaScript'

export async function scanHidden(bytes: Uint8Array): Promise<HiddenData> {
  const open: Open = { writer: await pdfWriter(), document: await loadForWriting(bytes) }
  const { PDFArray, PDFHexString, PDFString } = open.writer
  const { catalog } = open.document
  const facts = FACTS.filter(name => {
    const value = entry(open, information(open), name)
    return (value instanceof PDFString || value instanceof PDFHexString) && value.decodeText().trim() !== ''
  })
  const names = entry(open, catalog, 'Names')
  const found = { annots: 0, files: countNames(open, entry(open, names, 'EmbeddedFiles')), js: 0 }
  found.js = countNames(open, entry(open, names, 'JavaScript'))
  if (isScript(open, entry(open, catalog, 'OpenAction'))) found.js++
  if (entry(open, catalog, 'AA')) found.js++
  for (const { node } of open.document.getPages()) {
    if (entry(open, node, 'AA')) found.js++
    for (const item of node.Annots()?.asArray() ?? []) {
      const kind = kindOf(open, open.document.context.lookup(item))
      if (kind === 'FileAttachment') found.files++
      else if (!SILENT.has(kind)) found.annots++
    }
  }
  const fields = entry(open, entry(open, catalog, 'AcroForm'), 'Fields')
  return {
    ...found,
    meta: entry(open, catalog, 'Metadata') ? [...facts, 'XMP'] : facts,
    layers: entry(open, catalog, 'OCProperties') ? 1 : 0,
    fields: fields instanceof PDFArray ? fields.size() : 0,
  }
}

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
  const { PDFDict, PDFName } = open.writer
  const { document } = open
  const remove = (from: PDFObject | undefined, ...keys: readonly string[]) => {
    if (from instanceof PDFDict) for (const key of keys) from.delete(PDFName.of(key))
  }
  const { catalog } = document
  const names = entry(open, catalog, 'Names')
  if (kinds.has('meta')) {
    remove(information(open), ...FACTS)
    remove(catalog, 'Metadata')
  }
  if (kinds.has('files')) remove(names, 'EmbeddedFiles')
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
    if (!annotations || !(kinds.has('annots') || kinds.has('files'))) continue
    const kept = annotations.asArray().filter(item => {
      const kind = kindOf(open, document.context.lookup(item))
      if (kind === 'FileAttachment') return !kinds.has('files')
      return kind === '' || kind === 'Link' || kind === 'Widget' || !kinds.has('annots')
    })
    if (kept.length > 0) node.set(PDFName.of('Annots'), document.context.obj(kept))
    else remove(node, 'Annots')
  }
  await dropUnreached(document)
  const clean = await document.save({ updateFieldAppearances: false })
  const flat = kinds.has('form') ? await flattenForPrint(clean, { keepLinks: true, dropForm: true }) : clean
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
