// An OpenDocument file as its parts: a package with content, styles and pictures, or one XML file that holds them all.
import { atOnce, type Breath, createBreath, inTurns } from '../../shell/base/breath'
import { protectedFile } from '../../shell/texts/failure'
import { readZip, type ZipPackage } from '../../shell/zip/read'
import { damagedParts } from '../package/damage'
import { parseBeginning, parseXmlInSteps, usesOtherPrefixes } from '../parse-xml'
import { textInSteps, textOfPart } from '../part-text'
import { fromBase64 } from '../pictures/pictures'
import { pictureAddress } from '../pictures/shown-pictures'
import { type PlainReader, plainReader, type XmlElement } from '../plain-tree'
import { attr, kid, kids } from './xml'

export interface OpenDocument {
  readonly content?: XmlElement
  readonly styles?: XmlElement
  readonly hasMacros: boolean
  /** Parts are missing or damaged. */
  readonly damaged: boolean
  /** The root element of another part, such as that of a chart. */
  part(path: string): XmlElement | undefined
  /** The address of a picture by the element that names or holds it; undefined when it is missing or can't be shown. */
  picture(image: XmlElement): string | undefined
  /** Its bytes, whatever they are. */
  pictureBytes(image: XmlElement): Uint8Array | undefined
}

export async function openDocument(
  data: Uint8Array | ArrayBuffer,
  breath: Breath = createBreath(),
): Promise<OpenDocument> {
  const bytes = data instanceof Uint8Array ? data : new Uint8Array(data)
  const isPackage = bytes[0] === 0x50 && bytes[1] === 0x4b
  return isPackage ? openPackage(bytes, breath) : openPlain(bytes, breath)
}

/** As plain elements, save where tracked deletions are to be put back: only the browser's elements can be changed. */
function* treeInSteps(bytes: Uint8Array, read: PlainReader): Generator<void, XmlElement | undefined> {
  const text = yield* textInSteps(bytes)
  const isPlain = !text.includes('deletion') && !usesOtherPrefixes(text)
  return (isPlain ? yield* read(text) : undefined) ?? (yield* parseXmlInSteps(text))
}

const parse = (bytes: Uint8Array, read: PlainReader, breath: Breath): Promise<XmlElement | undefined> =>
  inTurns(treeInSteps(bytes, read), breath)

/** So many elements stand around blocks of text, and around styles and pages. */
const [BLOCKS, STYLES] = [3, 2]

async function openPackage(bytes: Uint8Array, breath: Breath): Promise<OpenDocument> {
  const lost = new Set<string>()
  const parts = await readZip(bytes, lost)
  if (isProtected(parts)) throw protectedFile()
  let damaged = damagedParts(parts, lost).length > 0
  const read = plainReader()
  const part = (name: string) => {
    const content = parts.get(name)
    return content && atOnce(treeInSteps(content, read))
  }
  /** Programs write parts that aren't well-formed: what stands before the damage is as it was written. */
  const beginning = (content: Uint8Array, depth: number) => {
    damaged = true
    return parseBeginning(textOfPart(content), depth)
  }
  const text = parts.get('content.xml')
  const content = text && ((await parse(text, read, breath)) ?? beginning(text, BLOCKS))
  if (content?.localName !== 'document-content') throw new Error('content.xml yoʻq')
  const looks = parts.get('styles.xml')
  const styles = part('styles.xml') ?? (looks && beginning(looks, STYLES))
  const hasMacros = [...parts.keys()].some(isMacro)
  return { content, styles, hasMacros, damaged, part, ...picturesOf(parts) }
}

/** Macros are parts of their own; each library has a list of them, too. */
export const isMacro = (part: string): boolean =>
  /^(?:Basic\/[^/]+\/(?!script-lb\.xml$)|Scripts\/)./.test(part)

/** Protected parts are packed like others, but only the manifest says how to read them. */
const isProtected = (parts: ZipPackage): boolean =>
  new TextDecoder().decode(parts.get('META-INF/manifest.xml')).includes('encryption-data')

async function openPlain(bytes: Uint8Array, breath: Breath): Promise<OpenDocument> {
  const document = await parse(bytes, plainReader(), breath)
  if (!document) throw new Error('office:document yoʻq')
  const hasMacros = kids(kid(document, 'scripts'), 'script').some(script => script.firstElementChild)
  return { content: document, hasMacros, damaged: false, part: () => undefined, ...picturesOf(new Map()) }
}

function picturesOf(parts: ZipPackage): Pick<OpenDocument, 'picture' | 'pictureBytes'> {
  const pictures = new Map<string, string | undefined>()
  const pathOf = (image: XmlElement) => (attr(image, 'href') ?? '').replace(/^\.\//, '')
  const pictureBytes = (image: XmlElement) => {
    const inside = kid(image, 'binary-data')?.textContent
    return inside ? fromBase64(inside.replace(/\s+/g, '')) : parts.get(pathOf(image))
  }
  return {
    pictureBytes,
    picture(image) {
      const path = kid(image, 'binary-data') ? '' : pathOf(image)
      if (path && pictures.has(path)) return pictures.get(path)
      const bytes = pictureBytes(image)
      const address = bytes && pictureAddress(bytes)
      if (path) pictures.set(path, address)
      return address
    },
  }
}
