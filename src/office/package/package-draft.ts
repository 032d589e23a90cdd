// A package being written: its parts, what each of them is, and how they refer to each other.

import { joinBytes } from '../../shell/zip/join-bytes'
import type { PackedContent } from '../../shell/zip/packer'
import { type ArchivePieces, writeZipPieces, type ZipContent } from '../../shell/zip/write'
import { XML_DECLARATION, xmlText } from '../xml-text'
import { isPlace, type OfficePackage, packageOf, relationshipsPart } from './package'

export interface PackageDraft {
  /** Adds a part, such as "word/document.xml". Pictures of the usual endings need no type. */
  add(part: string, content: ZipContent, type?: string): void
  /** Adds one that is packed already, or soon will be. Only `write` knows its content. */
  addPacked(part: string, content: Promise<PackedContent>, type: string): void
  has(part: string): boolean
  content(part: string): ZipContent | undefined
  /**
   * Relates a part to another one and gives the id by which it may name it; the package itself has the empty
   * name. The type is a whole address, or the end of one of the usual addresses, such as "image". The id is the one
   * wished for, when it is free.
   */
  relate(from: string, type: string, target: string, external?: boolean, wish?: string): string
  /** The part that another one names by this id. */
  target(from: string, id: string): string | undefined
  /** Some part is related to this one. */
  isTarget(part: string): boolean
  /** Leaves these ids of a part to those who wish for them. */
  reserve(from: string, ids: Iterable<string>): void
  /** Takes back what a part was related to and doesn't name. */
  prune(from: string, isNamed: (id: string) => boolean): void
  /** Leaves out what nothing is related to. */
  dropUnrelated(): void
  /** The package as a reader opens it, without a file between. */
  open(): OfficePackage
  /** The whole package: parts in the order in which they were added. */
  write(): Promise<Uint8Array<ArrayBuffer>>
  /** The same for a file, which needs no copy of it all. */
  writePieces(): Promise<ArchivePieces>
}

/** A "%" that stands for itself has to be written like a sign of its own. */
const legalAddress = (address: string): string => address.replace(/%(?![\da-f]{2})/gi, '%25')

const FORMATS = 'http://schemas.openxmlformats.org'
const OFFICE = `${FORMATS}/officeDocument/2006/relationships`

/** What parts are by their endings, where their own type says nothing else. */
const ENDINGS = Object.entries({
  rels: 'application/vnd.openxmlformats-package.relationships+xml',
  xml: 'application/xml',
  png: 'image/png',
  jpeg: 'image/jpeg',
  jpg: 'image/jpeg',
  gif: 'image/gif',
  bmp: 'image/bmp',
  emf: 'image/x-emf',
  wmf: 'image/x-wmf',
  tiff: 'image/tiff',
  tif: 'image/tiff',
  svg: 'image/svg+xml',
})

export function draftPackage(): PackageDraft {
  const parts = new Map<string, ZipContent>()
  const packed = new Map<string, Promise<PackedContent>>()
  const types = new Map<string, string>()
  const related = new Map<string, Links>()
  const all = (): [part: string, content: ZipContent][] => [
    ['[Content_Types].xml', contentTypes(types)],
    ...[...related].map(([part, links]): [string, ZipContent] => [
      relationshipsPart(part),
      relationships(links),
    ]),
    ...parts,
  ]
  const writePieces = () =>
    writeZipPieces(
      all().map(([part, content]) => [part, packed.get(part) ?? content]),
      { time: new Date() },
    )
  return {
    add(part, content, type) {
      parts.set(part, content)
      if (type) types.set(part, type)
    },
    addPacked(part, content, type) {
      // It keeps its place among the others.
      parts.set(part, '')
      packed.set(part, content)
      types.set(part, type)
    },
    has: part => parts.has(part),
    content: part => parts.get(part),
    target: (from, id) => related.get(from)?.targets.get(id),
    isTarget: part => [...related.values()].some(({ targets }) => [...targets.values()].includes(part)),
    relate(from, type, target, external, wish) {
      const own = related.get(from) ?? { byId: new Map(), ids: new Map(), targets: new Map() }
      related.set(from, own)
      const address = type.includes('://') ? type : `${OFFICE}/${type}`
      const place = external
        ? `${xmlText(legalAddress(target))}" TargetMode="External`
        : xmlText(relativeTo(from, target))
      const link = `Type="${xmlText(address)}" Target="${place}"`
      const known = own.ids.get(link)
      // A part from elsewhere may name one thing by several ids.
      if (known && (!wish || wish === known || own.byId.get(wish))) return known
      let [id, number] = [wish || `rId${own.byId.size + 1}`, own.byId.size + 1]
      while (own.byId.get(id) || (own.byId.has(id) && id !== wish)) id = `rId${++number}`
      own.byId.set(id, link)
      if (!external) own.targets.set(id, target)
      if (!known) own.ids.set(link, id)
      return id
    },
    reserve(from, ids) {
      const own = related.get(from) ?? { byId: new Map(), ids: new Map(), targets: new Map() }
      related.set(from, own)
      for (const id of ids) if (!own.byId.has(id)) own.byId.set(id, '')
    },
    prune(from, isNamed) {
      const own = related.get(from)
      for (const [id, link] of own?.byId ?? []) {
        if (isNamed(id)) continue
        own?.byId.delete(id)
        own?.targets.delete(id)
        if (own?.ids.get(link) === id) own.ids.delete(link)
      }
    },
    dropUnrelated() {
      const known = new Set([''])
      for (const part of known)
        for (const target of related.get(part)?.targets.values() ?? []) known.add(target)
      for (const part of parts.keys()) {
        if (known.has(part)) continue
        parts.delete(part)
        types.delete(part)
        related.delete(part)
      }
    },
    open: () =>
      packageOf(
        new Map(
          all().map(([part, content]) => [
            part,
            typeof content === 'string' ? content : new Uint8Array(content),
          ]),
        ),
      ),
    write: async () => joinBytes((await writePieces()).pieces),
    writePieces,
  }
}

/** The target by which one part names another, from its own folder. Simple readers know no paths from the root. */
function relativeTo(from: string, target: string): string {
  if (isPlace(target)) return target
  const [folders, path] = [from.split('/').slice(0, -1), target.split('/')]
  let shared = 0
  while (shared < path.length - 1 && folders[shared] === path[shared]) shared++
  return '../'.repeat(folders.slice(shared).length) + path.slice(shared).join('/')
}

/** The relationship elements of a part without their ids. */
interface Links {
  /** Empty for an id that is only reserved. */
  byId: Map<string, string>
  /** The id that each was given first. */
  ids: Map<string, string>
  /** The parts inside the package, by the ids. */
  targets: Map<string, string>
}

const relationships = ({ byId }: Links): string =>
  `${XML_DECLARATION}<Relationships xmlns="${FORMATS}/package/2006/relationships">${[...byId]
    .filter(([, link]) => link)
    .map(([id, link]) => `<Relationship Id="${id}" ${link}/>`)
    .join('')}</Relationships>`

/** Sounds and films tell their type by their ending, as pictures do: some programs look for it only there. */
const isFilm = (type: string): boolean => /^(?:audio|video)\//.test(type)

function contentTypes(types: ReadonlyMap<string, string>): string {
  const films = [...types].filter(([, type]) => isFilm(type))
  const endings = new Map([
    ...ENDINGS,
    ...films.map(([part, type]) => [part.replace(/^.*\./, ''), type] as const),
  ])
  const written = [
    ...[...endings].map(
      ([ending, type]) => `<Default Extension="${xmlText(ending)}" ContentType="${xmlText(type)}"/>`,
    ),
    ...[...types]
      .filter(([, type]) => !isFilm(type))
      .map(([part, type]) => `<Override PartName="/${xmlText(part)}" ContentType="${xmlText(type)}"/>`),
  ]
  return `${XML_DECLARATION}<Types xmlns="${FORMATS}/package/2006/content-types">${written.join('')}</Types>`
}
