// A package being written: its parts, what each of them is, and how they refer to each other.
import { writeZip, type ZipContent } from '../shell/zip/write'
import { type OfficePackage, packageOf, relationshipsPart } from './package'
import { XML_DECLARATION, xmlText } from './xml-text'

export interface PackageDraft {
  /** Adds a part, such as "word/document.xml". Pictures of the usual endings need no type. */
  add(part: string, content: ZipContent, type?: string): void
  has(part: string): boolean
  /**
   * Relates a part to another one and gives the id by which it may name it; the package itself has the empty
   * name. The type is a whole address, or the end of one of the usual addresses, such as "image".
   */
  relate(from: string, type: string, target: string, external?: boolean): string
  /** The package as a reader opens it, without a file between. */
  open(): OfficePackage
  /** The whole package: parts in the order in which they were added. */
  write(): Promise<Uint8Array<ArrayBuffer>>
}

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
  const types = new Map<string, string>()
  /** Relationship elements of each part, by their id. */
  const related = new Map<string, Map<string, string>>()
  const all = (): [part: string, content: ZipContent][] => [
    ['[Content_Types].xml', contentTypes(types)],
    ...[...related].map(([part, links]): [string, ZipContent] => [
      relationshipsPart(part),
      relationships(links),
    ]),
    ...parts,
  ]
  return {
    add(part, content, type) {
      parts.set(part, content)
      if (type) types.set(part, type)
    },
    has: part => parts.has(part),
    relate(from, type, target, external) {
      const own = related.get(from) ?? new Map<string, string>()
      related.set(from, own)
      const address = type.includes('://') ? type : `${OFFICE}/${type}`
      const place = external ? `${xmlText(target)}" TargetMode="External` : xmlText(relativeTo(from, target))
      const link = `Type="${xmlText(address)}" Target="${place}"`
      const known = own.get(link)
      if (known) return known
      const id = `rId${own.size + 1}`
      own.set(link, id)
      return id
    },
    open: () =>
      packageOf(
        new Map(
          all().map(([part, content]) => [
            part,
            typeof content === 'string' ? new TextEncoder().encode(content) : new Uint8Array(content),
          ]),
        ),
      ),
    write: () => writeZip(all()),
  }
}

/** The target by which one part names another: a path from its own folder, or from the root with a slash. */
export function relativeTo(from: string, target: string): string {
  const folder = from.slice(0, from.lastIndexOf('/') + 1)
  return target.startsWith(folder) ? target.slice(folder.length) : `/${target}`
}

const relationships = (links: ReadonlyMap<string, string>): string =>
  `${XML_DECLARATION}<Relationships xmlns="${FORMATS}/package/2006/relationships">${[...links]
    .map(([link, id]) => `<Relationship Id="${id}" ${link}/>`)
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
