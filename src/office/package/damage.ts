// Which parts of an Office file are damaged or missing. The checksums of its archive tell of flipped bits; what got
// lost altogether shows by what other parts say of it: their relationships, or the manifest of an OpenDocument file.
// (The list of content types is no witness: some programs name parts there that they never write.) Nothing here
// needs a parser for documents, so it runs in workers too.
import type { ZipPackage } from '../../shell/zip/read'
import { attributeOf, tagsIn } from '../tags'
import { plainName, relationshipsPart, resolvePart } from './package'

const CONTENT_TYPES = '[content_types].xml'
const MANIFEST = 'meta-inf/manifest.xml'

/** Parts without which nothing of the content is missing. Some programs list them and never write them. */
const NEEDLESS =
  /^(?:docprops|customxml|layout-cache|manifest\.rdf)|configurations2|printersettings|calcchain|thumbnail|\/null$/

/** The damaged and missing parts; `unreadable` are those that the archive could not give. */
export function damagedParts(zip: ZipPackage, unreadable: Iterable<string> = []): string[] {
  const parts = new Map([...zip].map(([name, content]) => [plainName(name), content]))
  // Simple programs write an OpenDocument file without its manifest.
  const isOpenDocument = parts.has(MANIFEST) || parts.has('content.xml')
  const listed = isOpenDocument ? listedInManifest(parts) : listedInPackage(parts)
  const lost = [...listed].filter(name => !parts.has(name))
  const cut = [...parts].filter(([name, content]) => isXml(name) && !isClosed(content)).map(([name]) => name)
  return [...new Set([...unreadable, ...lost, ...cut].map(plainName))].filter(name => !NEEDLESS.test(name))
}

type Parts = ReadonlyMap<string, Uint8Array>

function* listedInManifest(parts: Parts): Generator<string> {
  for (const { attributes, kind } of tagsIn(textOf(parts.get(MANIFEST)), 'file-entry')) {
    if (kind === 'end') continue
    const path = attributeOf(attributes, 'full-path') ?? ''
    if (!path.endsWith('/')) yield plainName(path)
  }
}

function* listedInPackage(parts: Parts): Generator<string> {
  yield CONTENT_TYPES
  yield relationshipsPart('')
  for (const [name, content] of parts) {
    const owner = /^(.*\/)?_rels\/([^/]*)\.rels$/.exec(name)
    if (owner)
      for (const { attributes } of tagsIn(textOf(content), 'Relationship')) {
        const target = attributeOf(attributes, 'Target') ?? ''
        const isInside = attributeOf(attributes, 'TargetMode') !== 'External' && !target.startsWith('#')
        if (isInside && target) yield plainName(resolvePart((owner[1] ?? '') + owner[2], target))
      }
    else if (isXml(name) && (RELATED.test(name) || REFERENCE.test(referring(name, content))))
      yield relationshipsPart(name)
  }
}

/** A slide always has a layout, and the layout a master. */
const RELATED = /^ppt\/slide(?:s|layouts|masters)\/[^/]+\.xml$/

/** A part refers to another by an id, which only its relationships explain. */
const REFERENCE = /\sr:(?:id|embed|link|pict)="[^"]/

const isXml = (name: string): boolean => /\.(?:xml|rels|vml)$/.test(name)

const END = 100_000

/** The cells of a sheet refer to nothing: what stands around them is enough. */
const referring = (name: string, content: Uint8Array): string =>
  content.length > 2 * END && name.startsWith('xl/worksheets/')
    ? textOf(content.subarray(0, END)) + textOf(content.subarray(-END))
    : textOf(content)

/** The last tag closes the first one. */
function isClosed(content: Uint8Array): boolean {
  const start = /<([\w:.-]+)[^<>]*>/.exec(textOf(content.subarray(0, 8000)))
  if (!start) return false
  const [tag, root = ''] = start
  const end = textOf(content.subarray(-8000)).replace(/(?:\s|\0|<!--.*?-->)*$/s, '')
  return new RegExp(`</${root}\\s*>$`).test(end) || (tag.endsWith('/>') && end.endsWith(tag))
}

const decoders = {
  le: new TextDecoder('utf-16le'),
  be: new TextDecoder('utf-16be'),
  plain: new TextDecoder(),
}

function textOf(content: Uint8Array = new Uint8Array()): string {
  const [first, second] = content
  if (first === 0xff && second === 0xfe) return decoders.le.decode(content)
  if (first === 0xfe && second === 0xff) return decoders.be.decode(content)
  return decoders.plain.decode(content)
}
