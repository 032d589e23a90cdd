// Parts of a file that go back as they came, with all that hangs on them: pictures, properties, charts of other
// programs. They are plain data, so that they can stand in a document's record.

import { fromBase64, toBase64 } from '../pictures/pictures'
import { contentTypesOf, isPlace, type OfficePackage, type Relationship, relationshipsOf } from './package'
import type { PackageDraft } from './package-draft'

export interface KeptPart<Data = string> {
  path: string
  /** The content type. */
  type?: string
  /** XML as text, everything else in Base64. */
  text?: string
  data?: Data
  links?: KeptLink[]
}

export interface KeptLink {
  /** By which the XML of its owner names it. */
  id: string
  /** The whole address of the type. */
  type: string
  /** The place of the part among the kept ones, or an address outside of the file. */
  to: number | string
  /** The address is a place in the document. */
  inside?: true
}

/** More than this in a record would slow down every saving; the rest is told to be lost. */
const MOST_CHARACTERS = 48_000_000

export interface PartKeeper<Data = string> {
  readonly parts: KeptPart<Data>[]
  /** Keeps a part and what it refers to, and gives its place; undefined when it is missing or there is no room left. */
  keep(path: string): number | undefined
  /** Keeps what a part refers to, as far as it is wanted. */
  links(path: string, wanted?: (link: Relationship, id: string) => boolean): KeptLink[]
  /** Something had to stay behind. */
  readonly full: boolean
}

export const partKeeper = (office: OfficePackage): PartKeeper => keeperOf(office, MOST_CHARACTERS, toBase64)

function keeperOf<Data extends string | Uint8Array>(
  office: OfficePackage,
  mostCharacters: number,
  dataOf: (bytes: Uint8Array) => Data,
): PartKeeper<Data> {
  const parts: KeptPart<Data>[] = []
  const places = new Map<string, number>()
  const typeOf = contentTypesOf(office)
  let room = mostCharacters
  let full = false

  function keep(path: string): number | undefined {
    const known = places.get(path)
    if (known !== undefined) return known
    const bytes = office.bytes(path)
    if (!bytes) return undefined
    const isText = /\.(?:xml|vml)$/i.test(path)
    const content = isText ? { text: asUtf8(office.text(path) ?? '') } : { data: dataOf(bytes) }
    room -= (content.text ?? content.data).length
    if (room < 0) {
      full = true
      return undefined
    }
    const part: KeptPart<Data> = { path, type: typeOf(path), ...content }
    places.set(path, parts.length)
    parts.push(part)
    const own = links(path)
    if (own.length > 0) part.links = own
    return places.get(path)
  }

  function links(path: string, wanted = (_: Relationship, _id: string): boolean => true): KeptLink[] {
    return [...relationshipsOf(office, path)].flatMap(([id, link]): KeptLink[] => {
      if (!wanted(link, id)) return []
      const inside = !link.external && isPlace(link.target)
      const to = link.external || inside ? link.target : keep(link.target)
      return to === undefined ? [] : [{ id, type: link.address, to, ...(inside && { inside }) }]
    })
  }

  return {
    parts,
    keep,
    links,
    get full() {
      return full
    },
  }
}

/** The text is written in another encoding than it may have come in. */
const asUtf8 = (xml: string): string =>
  xml.replace(/^(\ufeff?<\?xml[^>]*?\sencoding=["'])[^"']*/, (_, start: string) => `${start}UTF-8`)

/** Puts kept parts into a new file, each when somebody asks for it; the answer is its path there. */
export function partRestorer(
  file: PackageDraft,
  parts: readonly KeptPart<string | Uint8Array>[],
): (place: number) => string | undefined {
  const paths = new Map<number, string>()
  return function restored(place) {
    const known = paths.get(place)
    const part = parts[place]
    if (known !== undefined || !part) return known
    const path = freePath(part.path, file)
    paths.set(place, path)
    const { text, data = '' } = part
    file.add(path, text ?? (typeof data === 'string' ? fromBase64(data) : data), part.type)
    addLinks(file, path, part.links ?? [], restored)
    return path
  }
}

/** Relates a part to kept ones under the ids that its XML has for them. */
export function addLinks(
  file: PackageDraft,
  path: string,
  links: readonly KeptLink[],
  restored: (place: number) => string | undefined,
): void {
  for (const { id, type, to, inside } of links) {
    const target = typeof to === 'string' ? to : restored(to)
    if (target !== undefined) file.relate(path, type, target, typeof to === 'string' && !inside, id)
  }
}

/**
 * Copies parts of one file into another, each once; the answer is its path there, undefined when it is missing. `change`
 * may write the XML of those that are asked for anew.
 */
export function partCopier(
  file: PackageDraft,
  office: OfficePackage,
  change?: (xml: string) => string,
): (path: string | undefined) => string | undefined {
  const keeper = keeperOf(office, Number.POSITIVE_INFINITY, bytes => bytes)
  const restored = partRestorer(file, keeper.parts)
  return path => {
    const place = path === undefined ? undefined : keeper.keep(path)
    const part = place === undefined ? undefined : keeper.parts[place]
    if (part?.text && change) part.text = change(part.text)
    return place === undefined ? undefined : restored(place)
  }
}

/** Names that writers give to parts of their own. */
const TAKEN =
  /^(?:xl\/(?:worksheets\/sheet|charts\/chart|drawings\/(?:drawing|vmlDrawing)|tables\/table|comments)[\d_]+|word\/(?:media\/)?\w+)\.\w+$/i

function freePath(path: string, file: PackageDraft): string {
  let free = path
  for (let n = 1; TAKEN.test(free) || file.has(free); n++) free = path.replace(/([^/]*)$/, `kept${n}-$1`)
  return free
}
