// Makes a PDF of sheets out of a PDF of pages. Each page becomes a picture of itself that still has its letters, and is
// drawn where its side wants it.

import type { PDFContext, PDFDocument, PDFObjectCopier, PDFPage, PDFRawStream, PDFRef } from '@cantoo/pdf-lib'
import { joinBytes } from '../../shell/zip/join-bytes'
import { pdfWriter, type Writer } from '../pdf-writer'
import type { Place, Side, Size } from './sides'

/** The part of a page that is seen, and how it is turned. */
interface Seen {
  left: number
  bottom: number
  right: number
  top: number
  /** Clockwise: 0, 90, 180 or 270. */
  turn: number
  /** As it is seen, in points. */
  size: Size
}

type Matrix = readonly [a: number, b: number, c: number, d: number, e: number, f: number]

export interface PrintSource {
  /** Of each page. */
  sizes: readonly Size[]
  /** A file of these sides. */
  draw(sides: readonly Side[]): Promise<Uint8Array>
  /** A file of these pages as they are, with their links. */
  pick(pages: readonly number[]): Promise<Uint8Array>
}

export async function printSource(bytes: Uint8Array): Promise<PrintSource> {
  const writer = await pdfWriter()
  const source = await writer.PDFDocument.load(bytes, { updateMetadata: false })
  const pages = source.getPages()
  const seen = pages.map(page => seenPart(writer, page))
  return {
    sizes: seen.map(({ size }) => size),
    draw: sides => draw(writer, source, seen, sides),
    async pick(chosen) {
      if (chosen.length === pages.length && chosen.every((page, at) => page === at)) return bytes
      const picked = await writer.PDFDocument.create()
      for (const page of await picked.copyPages(source, [...chosen])) picked.addPage(page)
      return picked.save({ updateFieldAppearances: false })
    },
  }
}

function seenPart({ PDFName }: Writer, page: PDFPage): Seen {
  const edges = ({ x, y, width, height }: ReturnType<PDFPage['getMediaBox']>) => ({
    left: Math.min(x, x + width),
    bottom: Math.min(y, y + height),
    right: Math.max(x, x + width),
    top: Math.max(y, y + height),
  })
  const media = edges(page.getMediaBox())
  const crop = edges(page.getCropBox())
  const both = {
    left: Math.max(media.left, crop.left),
    bottom: Math.max(media.bottom, crop.bottom),
    right: Math.min(media.right, crop.right),
    top: Math.min(media.top, crop.top),
  }
  // Boxes that lie apart would show nothing: readers then take the whole page.
  const box = both.left < both.right && both.bottom < both.top ? both : media
  const turn = (((Math.round(page.getRotation().angle / 90) * 90) % 360) + 360) % 360
  const unit = Number(`${page.node.lookup(PDFName.of('UserUnit')) ?? 1}`) || 1
  const [width, height] = [(box.right - box.left) * unit, (box.top - box.bottom) * unit]
  return { ...box, turn, size: turn % 180 ? [height, width] : [width, height] }
}

async function draw(
  writer: Writer,
  source: PDFDocument,
  seen: readonly Seen[],
  sides: readonly Side[],
): Promise<Uint8Array> {
  const { PDFDocument, PDFName, PDFObjectCopier } = writer
  const sheets = await PDFDocument.create()
  const copier = PDFObjectCopier.for(source.context, sheets.context)
  // Says which layers of a drawing are hidden.
  const layers = source.catalog.get(PDFName.of('OCProperties'))
  if (layers) sheets.catalog.set(PDFName.of('OCProperties'), copier.copy(layers))
  const pages = source.getPages()
  const pictures = new Map<number, PDFRef | undefined>()

  function pictureOf(at: number): PDFRef | undefined {
    const [page, part] = [pages[at], seen[at]]
    if (!page || !part) return undefined
    if (!pictures.has(at)) {
      const resources = page.node.Resources()
      const picture = contentOf(writer, page, sheets.context, copier)
      for (const [key, value] of Object.entries({
        Type: 'XObject',
        Subtype: 'Form',
        BBox: [part.left, part.bottom, part.right, part.top],
        Resources: resources ? copier.copy(resources) : {},
      }))
        picture?.dict.set(PDFName.of(key), sheets.context.obj(value))
      pictures.set(at, picture && sheets.context.register(picture))
    }
    return pictures.get(at)
  }

  for (const { size, places, turned } of sides) {
    const sheet = sheets.addPage([...size])
    const operators = places.flatMap(place => {
      const [picture, part] = [pictureOf(place.page), seen[place.page]]
      if (!picture || !part) return []
      const name = sheet.node.newXObject('Page', picture)
      return `q ${numbers(matrixInto(place, part))} cm ${name} Do Q`
    })
    if (turned) operators.unshift(`${numbers([-1, 0, 0, -1, ...size])} cm`)
    const content = sheets.context.flateStream(operators.join('\n'))
    sheet.node.set(PDFName.of('Contents'), sheets.context.register(content))
  }
  return sheets.save()
}

/** All operators of a page as one stream; undefined for an empty one. */
function contentOf(
  { PDFArray, PDFName, PDFRawStream, decodePDFRawStream }: Writer,
  { node }: PDFPage,
  context: PDFContext,
  copier: PDFObjectCopier,
): PDFRawStream | undefined {
  const contents = node.Contents()
  const all =
    contents instanceof PDFArray ? contents.asArray().map(one => node.context.lookup(one)) : [contents]
  const streams = all.filter(stream => stream instanceof PDFRawStream)
  const [first, ...others] = streams
  if (!first) return undefined
  if (others.length > 0) {
    const parts = streams.flatMap(stream => [decodePDFRawStream(stream).decode(), LINE_END])
    return context.flateStream(joinBytes(parts))
  }
  // Packed as it is, it needs no second packing.
  const packing = context.obj({})
  for (const key of ['Filter', 'DecodeParms'].map(name => PDFName.of(name))) {
    const value = first.dict.get(key)
    if (value) packing.set(key, copier.copy(value))
  }
  return PDFRawStream.of(packing, first.contents)
}

const LINE_END = Uint8Array.of(10)

/** Leads from the space of a page to its place, turned as it is seen. */
function matrixInto({ x, y, width, height }: Place, { left, bottom, right, top, turn }: Seen): Matrix {
  const upright = turn % 180 === 0
  const across = width / (upright ? right - left : top - bottom)
  const up = height / (upright ? top - bottom : right - left)
  switch (turn) {
    case 90:
      return [0, -up, across, 0, x - across * bottom, y + up * right]
    case 180:
      return [-across, 0, 0, -up, x + across * right, y + up * top]
    case 270:
      return [0, up, -across, 0, x + across * top, y - up * left]
    default:
      return [across, 0, 0, up, x - across * left, y - up * bottom]
  }
}

const numbers = (values: readonly number[]): string => values.map(value => Number(value.toFixed(5))).join(' ')
