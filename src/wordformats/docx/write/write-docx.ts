// Writes the document as a Word file. The page itself is walked, and not its markup: the file gets what the user
// sees, whatever the styles come from.
import { loadForeignWords } from '../../../language/foreign/known-words'
import { type OfficePackage, packageOf } from '../../../office/package/package'
import { atTrueSize } from '../../../richtext/model/narrowed-tables'
import type { ExportSettings } from '../../../richtext/model/page-settings'
import { joinBytes } from '../../../shell/zip/join-bytes'
import { type Packing, startPacking } from '../../../shell/zip/packing'
import { readZip } from '../../../shell/zip/read'
import type { ArchivePieces } from '../../../shell/zip/write'
import { inUsualForm } from '../usual-form'
import { isOwn } from './parts/headers'
import { addressOf, type Pictures, pictureReader } from './text/pictures'
import { writePackage } from './write-package'

export interface WriteOptions {
  /** The file that the document was opened from: its headers and footers go back as they were. */
  source?: Uint8Array | null
  /** Told of each picture that can't be had and is left out. */
  onMissingPicture?: (address: string, cause: unknown) => void
}

/**
 * Gives the bytes of a .docx that looks like the page. `page` is the live page element, laid out as paper; it is
 * only read. Fails when the file can't be written; a picture that can't be had is left out.
 */
export const writeDocx = async (
  page: HTMLElement,
  settings: ExportSettings,
  options?: WriteOptions,
): Promise<Uint8Array<ArrayBuffer>> => joinBytes((await writeDocxPieces(page, settings, options)).pieces)

/** The same for a file, which needs no copy of it all. */
export async function writeDocxPieces(
  page: HTMLElement,
  settings: ExportSettings,
  { source = null, onMissingPicture = warnOfPicture }: WriteOptions = {},
): Promise<ArchivePieces> {
  const packing = startPacking(MANY_PIECES)
  try {
    if (page.getElementsByTagName('*').length > LONG) packing.expectMuch()
    return await write(page, settings, { source, onMissingPicture }, packing)
  } finally {
    packing.close()
  }
}

/** The text is written in one go, and only then packed: a worker takes less time than the page from some megabytes on. */
const MANY_PIECES = 32
/** So many elements become so long a text. */
const LONG = 10_000

async function write(
  page: HTMLElement,
  settings: ExportSettings,
  { source, onMissingPicture }: Required<WriteOptions>,
  packing: Packing,
): Promise<ArchivePieces> {
  const office = source ? await openSource(source) : undefined
  // Headers that were turned into another alphabet keep what isn't Uzbek.
  if (settings.hf?.turned) await loadForeignWords()
  const pictures: Pictures = new Map()
  const pictureOf = pictureReader(page)
  const unread = () => {
    const images = [...page.querySelectorAll('img'), ...fragmentImages(settings, office)]
    return new Set(images.map(addressOf).filter(address => address && !pictures.has(address)))
  }
  // The user goes on working meanwhile: pictures may come while others are read.
  for (let addresses = unread(); addresses.size > 0; addresses = unread())
    for (const address of addresses)
      try {
        pictures.set(address, await pictureOf(address, pictures.size + 1))
      } catch (cause) {
        pictures.set(address, undefined)
        onMissingPicture(address, cause)
      }
  const walk = () => writePackage(page, settings, pictures, office, packing)
  return asPaper(() => atTrueSize(page, walk)).writePieces()
}

const warnOfPicture = (_: string, cause: unknown): void => console.warn('Rasm eksport qilinmadi', cause)

/** A document is saved again and again, each time with the same source. */
const opened = new WeakMap<object, OfficePackage>()
/** Longer files, unpacked, take more memory than a save is worth time. */
const MOST_HELD = 1 << 25

async function openSource(source: Uint8Array): Promise<OfficePackage | undefined> {
  const held = source.length === source.buffer.byteLength ? source.buffer : source
  const known = opened.get(held)
  if (known) return known
  try {
    const parts = inUsualForm(await readZip(source))
    const office = packageOf(parts)
    const size = [...parts.values()].reduce((sum, part) => sum + part.length, 0)
    if (size < MOST_HELD) opened.set(held, office)
    return office
  } catch (error) {
    // The headers are then written as the page knows them.
    console.warn("Asl kolontitullarni saqlab bo'lmadi", error)
    return undefined
  }
}

/** Pictures of the headers and footers that are written from their fragments. */
function fragmentImages({ hf }: ExportSettings, office: OfficePackage | undefined): Iterable<Element> {
  if (!hf || !isOwn(hf, office)) return []
  const inert = document.implementation.createHTMLDocument('')
  inert.body.innerHTML = [
    hf.header,
    hf.footer,
    hf.firstHeader,
    hf.firstFooter,
    hf.evenHeader,
    hf.evenFooter,
  ].join('')
  return inert.images
}

/** The phone's flowing view has lines and widths of its own; the file gets those of paper. */
function asPaper<Result>(walk: () => Result): Result {
  const { classList } = document.documentElement
  const isFlowing = classList.contains('m-reflow')
  classList.remove('m-reflow')
  try {
    return walk()
  } finally {
    classList.toggle('m-reflow', isFlowing)
  }
}
