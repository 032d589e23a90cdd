// An Office file as a package of parts that refer to each other. A part names others only by relationship
// ids, and their targets are paths from the folder of the part that holds them.
import { atOnce } from '../../shell/base/breath'
import { partTooLarge } from '../../shell/zip/limits'
import { readZip } from '../../shell/zip/read'
import { parseBeginning, parseXml, parseXmlInSteps } from '../parse-xml'
import { textInSteps, textOfPart } from '../part-text'
import { attr, kids } from '../xml'

export interface OfficePackage {
  /** The bytes of a part; undefined when it is missing or empty. */
  bytes(part: string): Uint8Array<ArrayBuffer> | undefined
  text(part: string): string | undefined
  /** The root element; undefined also when the part is not well-formed. */
  xml(part: string): Element | undefined
  /** The same for a part that may be long, in steps; `xml` then has it at once. */
  longXml(part: string): Generator<void, Element | undefined>
  /** What a part that isn't well-formed holds before the damage, in whole elements of this depth. */
  beginning(part: string, depth: number): Element | undefined
  /** Parts that were asked for and turned out not to be well-formed. */
  readonly malformed: ReadonlySet<string>
}

export interface Relationship {
  /** The end of the type's address, such as "image" or "styles". */
  readonly type: string
  /** The type's whole address. */
  readonly address: string
  /** The path of a part, or the address as written when it lies outside the package. */
  readonly target: string
  readonly external: boolean
}

/** By relationship id. Ids come from outside, so this is a map and never a plain object. */
export type Relationships = ReadonlyMap<string, Relationship>

export const openPackage = async (data: Uint8Array | ArrayBuffer): Promise<OfficePackage> =>
  packageOf(await readZip(data))

/** Part names differ in case, slashes and encoded signs from program to program, and mean the same. */
export function plainName(name: string): string {
  const plain = name.replaceAll('\\', '/').replace(/^\/+/, '').toLowerCase()
  try {
    return decodeURIComponent(plain)
  } catch {
    return plain // A per cent sign of its own.
  }
}

/** A larger part would hold the page up for minutes: its elements are built at once. */
const MAX_DOCUMENT = 48 * 1024 * 1024

/** Parts are bytes, or text where somebody has just written them: a long one needs no way there and back. */
export type Parts = ReadonlyMap<string, Uint8Array<ArrayBuffer> | string>

export function packageOf(zip: Parts): OfficePackage {
  // Names, not contents: whoever lets go of a large part needs its memory.
  const names = new Map([...zip.keys()].map(name => [plainName(name), name]))
  const contentOf = (part: string) => {
    const content = zip.get(part) ?? zip.get(names.get(plainName(part)) ?? '')
    return content?.length ? content : undefined
  }
  const bytes = (part: string) => {
    const content = contentOf(part)
    return typeof content === 'string' ? new TextEncoder().encode(content) : content
  }
  const text = (part: string) => {
    const content = contentOf(part)
    return content instanceof Uint8Array ? textOfPart(content) : content
  }
  const malformed = new Set<string>()
  const read = new Map<string, Element | undefined>()
  const textOf = (part: string) => atOnce(textOfLong(part))
  function* textOfLong(part: string): Generator<void, string | undefined> {
    const content = contentOf(part)
    if (content && content.length > MAX_DOCUMENT) throw partTooLarge(content.length)
    return content instanceof Uint8Array ? yield* textInSteps(content) : content
  }
  const seen = (part: string, root: Element | undefined) => {
    if (!root) malformed.add(part)
    return root
  }
  return {
    bytes,
    text,
    xml(part) {
      if (read.has(part)) return read.get(part)
      const content = textOf(part)
      return content === undefined ? undefined : seen(part, parseXml(content))
    },
    *longXml(part) {
      const content = yield* textOfLong(part)
      const root = content === undefined ? undefined : seen(part, yield* parseXmlInSteps(content))
      read.set(part, root)
      return root
    },
    beginning(part, depth) {
      const content = textOf(part)
      return content === undefined ? undefined : parseBeginning(content, depth)
    },
    malformed,
  }
}

/** Where the relationships of a part stand; those of the package itself belong to the empty name. */
export function relationshipsPart(part: string): string {
  const slash = part.lastIndexOf('/') + 1
  return `${part.slice(0, slash)}_rels/${part.slice(slash)}.rels`
}

const known = new WeakMap<OfficePackage, Map<string, Relationships>>()

/** The relationships of a part; none when they are missing. Many ask for them, and each part says them once. */
export function relationshipsOf(office: OfficePackage, part: string): Relationships {
  const ofPackage = known.get(office) ?? new Map<string, Relationships>()
  known.set(office, ofPackage)
  const found = ofPackage.get(part) ?? readRelationships(office, part)
  ofPackage.set(part, found)
  return found
}

const BEGIN =
  /^\ufeff?(?:<\?xml [^<>]*\?>)?\s*<Relationships xmlns="http:\/\/schemas\.openxmlformats\.org\/package\/2006\/relationships">/
const ROW = /\s*<Relationship((?: [A-Z][A-Za-z]*="[^"<&\p{Cc}]*")*) ?\/>/uy
const ATTRIBUTE = / (\w+)="([^"]*)"/g
const END = /\s*<\/Relationships>\s*$/y

/**
 * The attributes of each row, where a list is written as nearly all are; else undefined. A long deck has hundreds of short
 * lists, and a document takes ten times as long as its text.
 */
function plainRows(text: string): ReadonlyMap<string, string>[] | undefined {
  const rows: Map<string, string>[] = []
  let at = BEGIN.exec(text)?.[0].length
  if (at === undefined) return undefined
  for (;;) {
    ROW.lastIndex = at
    const row = ROW.exec(text)
    if (!row) break
    at = ROW.lastIndex
    rows.push(
      new Map(Array.from((row[1] ?? '').matchAll(ATTRIBUTE), ([, name = '', value = '']) => [name, value])),
    )
  }
  END.lastIndex = at
  return END.test(text) ? rows : undefined
}

/** Tells the attributes of each relationship. */
function rowsOf(office: OfficePackage, list: string): ((name: string) => string | undefined)[] {
  const rows = plainRows(office.text(list) ?? '')
  if (rows) return rows.map(row => name => row.get(name))
  return kids(office.xml(list), 'Relationship').map(element => name => attr(element, name))
}

function readRelationships(office: OfficePackage, part: string): Relationships {
  const found = new Map<string, Relationship>()
  for (const say of rowsOf(office, relationshipsPart(part))) {
    const target = say('Target') ?? ''
    const external = say('TargetMode') === 'External'
    const address = say('Type') ?? ''
    found.set(say('Id') ?? '', {
      type: address.replace(/^.*\//s, ''),
      address,
      target: external ? target : resolvePart(part, target),
      external,
    })
  }
  return found
}

/** The first related part of a type. */
export function relatedPart(relationships: Relationships, type: string): string | undefined {
  for (const relationship of relationships.values())
    if (relationship.type === type && !relationship.external) return relationship.target
  return undefined
}

/** A place in the document, such as "#Varaq1!A1": neither a part nor anything outside. */
export const isPlace = (target: string): boolean => target.startsWith('#')

/** The path of a target that the part `from` names; a target from the root begins with a slash. */
export function resolvePart(from: string, target: string): string {
  if (isPlace(target)) return target
  const path = target.startsWith('/') ? [] : from.split('/').slice(0, -1)
  for (const step of target.replaceAll('\\', '/').split('/')) {
    if (step === '..') path.pop()
    else if (step && step !== '.') path.push(step)
  }
  return path.join('/')
}

/** The document, workbook or presentation itself, as the package names it. */
export const mainPart = (office: OfficePackage): string | undefined =>
  relatedPart(relationshipsOf(office, ''), 'officeDocument')

/** Whether a digital signature vouches for the file. It no longer does once anything in it has changed. */
export const isSigned = (office: OfficePackage): boolean =>
  relatedPart(relationshipsOf(office, ''), 'origin') !== undefined

const typesOf = new WeakMap<OfficePackage, ReadonlyMap<string, string | undefined>>()

/** Tells what a part is, as the package says it for the part itself or for its ending. */
export function contentTypesOf(office: OfficePackage): (part: string) => string | undefined {
  const types = typesOf.get(office) ?? readTypes(office)
  typesOf.set(office, types)
  return part => {
    const name = part.toLowerCase()
    return types.get(`/${name}`) ?? types.get(name.slice(name.lastIndexOf('.')))
  }
}

function readTypes(office: OfficePackage): ReadonlyMap<string, string | undefined> {
  const types = new Map<string, string | undefined>()
  for (const entry of kids(office.xml('[Content_Types].xml'))) {
    const name = attr(entry, 'PartName') ?? `.${attr(entry, 'Extension')}`
    types.set(name.toLowerCase(), attr(entry, 'ContentType'))
  }
  return types
}
