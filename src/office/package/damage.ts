// Which parts of an Office file are damaged or missing. The checksums of its archive tell of flipped bits; what got
// lost altogether shows by what other parts say of it: their relationships, or the manifest of an OpenDocument file.
// (The list of content types is no witness: some programs name parts there that they never write.) Nothing here
// needs a parser for documents, so it runs in workers too.
import { atOnce } from '../../shell/base/breath'
import type { ZipPackage } from '../../shell/zip/read'
import { attributeOf, tagsIn } from '../tags'
import { plainName, relationshipsPart, resolvePart } from './package'

const CONTENT_TYPES = '[content_types].xml'
const MANIFEST = 'meta-inf/manifest.xml'

/** Parts without which nothing of the content is missing. Some programs list them and never write them. */
const NEEDLESS =
  /^(?:docprops|customxml|layout-cache|manifest\.rdf)|\/theme\/_rels\/|configurations2|printersettings|calcchain|connections|thumbnail|\/null$/

/** What macOS adds to an archive that it packs: each part has a companion there that is none. */
const OF_MAC = /^__macosx\//

/** The damaged and missing parts; `unreadable` are those that the archive could not give. */
export const damagedParts = (zip: ZipPackage, unreadable: Iterable<string> = []): string[] =>
  atOnce(damagedInSteps(zip, unreadable))

/** The same for packages of many parts. */
export function* damagedInSteps(
  zip: ZipPackage,
  unreadable: Iterable<string> = [],
): Generator<void, string[]> {
  const named = [...zip].map(([name, content]) => [plainName(name), content] as const)
  const parts = new Map(named.filter(([name]) => !OF_MAC.test(name)))
  // Simple programs write an OpenDocument file without its manifest.
  const isOpenDocument = parts.has(MANIFEST) || parts.has('content.xml')
  const related: Related[] = []
  for (const one of isOpenDocument ? [] : relationshipsIn(parts)) {
    related.push(one)
    yield
  }
  const damaged = new Set([...unreadable].map(plainName))
  for (const name of isOpenDocument ? listedInManifest(parts) : listedInPackage(parts, related)) {
    if (!parts.has(name)) damaged.add(name)
    yield
  }
  const beginnings = new Map<string, string>()
  for (const [name, content] of parts) {
    if (!isXml(name)) continue
    const beginning = textOf(content.subarray(0, BEGINNING))
    beginnings.set(name, beginning)
    if (!isClosed(content, beginning)) damaged.add(name)
    yield
  }
  for (const [name, roots] of rootsOf(parts, related, isOpenDocument)) {
    const root = rootOf(beginnings.get(name))
    if (root !== undefined && !roots.split(' ').includes(root)) damaged.add(name)
    yield
  }
  return [...damaged].filter(name => !NEEDLESS.test(name))
}

type Parts = ReadonlyMap<string, Uint8Array>

function* listedInManifest(parts: Parts): Generator<string> {
  for (const { attributes, kind } of tagsIn(textOf(parts.get(MANIFEST)), 'file-entry')) {
    if (kind === 'end') continue
    const path = attributeOf(attributes, 'full-path') ?? ''
    if (!path.endsWith('/')) yield plainName(path)
  }
}

function* listedInPackage(parts: Parts, related: readonly Related[]): Generator<string> {
  yield CONTENT_TYPES
  yield relationshipsPart('')
  const asked = askedBy(parts)
  for (const one of related) if (parts.has(one.target) || asked(one)) yield one.target
  for (const [name, content] of parts) {
    const own = relationshipsPart(name)
    // Those that are there needn't be asked for: long parts take their time.
    if (!isXml(name) || OWNER.test(name) || parts.has(own)) continue
    if (RELATED.test(name) || REFERENCE.test(referring(name, content))) yield own
  }
}

const OWNER = /^(.*\/)?_rels\/([^/]*)\.rels$/

/** What a part says of another one inside the package. */
interface Related {
  /** The part that says it; empty for the package itself. */
  owner: string
  target: string
  attributes: string
}

/** Parts that mean nothing unless an element of their owner names them. */
const BY_ID = /\/(?:drawing|vmlDrawing|image|chart)$/

/** Some programs write down relationships to parts that they have no use for and leave out. */
function askedBy(parts: Parts): (one: Related) => boolean {
  let known = { owner: '', text: '' }
  return ({ owner, attributes }) => {
    const content = parts.get(owner)
    const id = attributeOf(attributes, 'Id')
    if (!content || !id || !BY_ID.test(attributeOf(attributes, 'Type') ?? '')) return true
    if (known.owner !== owner) known = { owner, text: textOf(content) }
    return known.text.includes(`"${id}"`)
  }
}

function* relationshipsIn(parts: Parts): Generator<Related> {
  for (const [name, content] of parts) {
    const list = OWNER.exec(name)
    if (!list) continue
    const owner = (list[1] ?? '') + list[2]
    for (const { attributes } of tagsIn(textOf(content), 'Relationship')) {
      const target = attributeOf(attributes, 'Target') ?? ''
      const isInside = attributeOf(attributes, 'TargetMode') !== 'External' && !target.startsWith('#')
      if (isInside && target) yield { owner, target: plainName(resolvePart(owner, target)), attributes }
    }
  }
}

/** The root elements of parts by what others call them. In a damaged package parts may have changed places. */
const ROOTS: Readonly<Record<string, string>> = {
  officeDocument: 'document workbook presentation',
  styles: 'styles styleSheet',
  header: 'hdr',
  footer: 'ftr',
  footnotes: 'footnotes',
  endnotes: 'endnotes',
  numbering: 'numbering',
  worksheet: 'worksheet',
  sharedStrings: 'sst',
  slide: 'sld',
  slideLayout: 'sldLayout',
  slideMaster: 'sldMaster',
  notesSlide: 'notes',
  theme: 'theme',
}

const OPEN_DOCUMENT = [
  ['content.xml', 'document-content'],
  ['styles.xml', 'document-styles'],
  [MANIFEST, 'manifest'],
] as const

/** The names of parts, and which root elements each may have. */
function* rootsOf(
  parts: Parts,
  related: readonly Related[],
  isOpenDocument: boolean,
): Generator<readonly [name: string, roots: string]> {
  if (isOpenDocument) return yield* OPEN_DOCUMENT
  yield [CONTENT_TYPES, 'Types']
  for (const name of parts.keys()) if (name.endsWith('.rels')) yield [name, 'Relationships']
  const asked = new Set<string>()
  for (const { attributes, target } of related) {
    const type = attributeOf(attributes, 'Type')?.replace(/^.*\//s, '') ?? ''
    // Hundreds of slides have one layout.
    if (!Object.hasOwn(ROOTS, type) || !isXml(target) || asked.has(`${type} ${target}`)) continue
    asked.add(`${type} ${target}`)
    yield [target, ROOTS[type] ?? '']
  }
}

/** A slide always has a layout, and the layout a master. */
const RELATED = /^ppt\/slide(?:s|layouts|masters)\/[^/]+\.xml$/

/** A part refers to another by an id, which only its relationships explain. */
const REFERENCE = /\sr:(?:id|embed|link|pict)="[^"]/

/** The first element begins within so many bytes. */
const BEGINNING = 8000

const isXml = (name: string): boolean => /\.(?:xml|rels|vml)$/.test(name)

const END = 100_000

/** The cells of a sheet and their texts refer to nothing: what stands around them is enough. */
const referring = (name: string, content: Uint8Array): string =>
  content.length > 2 * END && /^xl\/(?:worksheets\/|sharedstrings)/.test(name)
    ? textOf(content.subarray(0, END)) + textOf(content.subarray(-END))
    : textOf(content)

/** The name of the first element, without a prefix. */
const rootOf = (beginning = ''): string | undefined =>
  /<(?:[\w.-]+:)?([\w.-]+)[^<>]*>/.exec(beginning.replace(/<!--.*?-->/gs, ''))?.[1]

/** The last tag closes the first one. */
function isClosed(content: Uint8Array, beginning: string): boolean {
  const start = /<([\w:.-]+)[^<>]*>/.exec(beginning)
  if (!start) return false
  const [tag, root = ''] = start
  const closing = `</${root}>`
  // Nearly all end so. The rest may have much behind that.
  const isAll = content.length <= BEGINNING
  if (isAll ? beginning.endsWith(closing) : textOf(content.subarray(-closing.length)) === closing) return true
  let size = 10_000
  let end = withoutRest(textOf(content.subarray(-size), content))
  while (!end && size < content.length) {
    size *= 10
    end = withoutRest(textOf(content.subarray(-size), content))
  }
  return new RegExp(`</${root}\\s*>$`).test(end) || (tag.endsWith('/>') && end.endsWith(tag))
}

/** Up to the last tag, without the space and the comments behind it; empty when those begin before this piece. */
function withoutRest(text: string): string {
  let end = text.length
  for (;;) {
    while (end > 0 && /[\s\0]/.test(text.charAt(end - 1))) end--
    if (!text.endsWith('-->', end)) return text.slice(0, end)
    end = Math.max(0, text.lastIndexOf('<!--', end - 3))
  }
}

const decoders = {
  le: new TextDecoder('utf-16le'),
  be: new TextDecoder('utf-16be'),
  plain: new TextDecoder(),
}

/** `whole` begins with the mark that tells how a piece of it is written. */
function textOf(content: Uint8Array = new Uint8Array(), whole = content): string {
  const [first, second] = whole
  if (first === 0xff && second === 0xfe) return decoders.le.decode(content)
  if (first === 0xfe && second === 0xff) return decoders.be.decode(content)
  return decoders.plain.decode(content)
}
