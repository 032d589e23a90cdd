// Makes a file smaller: its pictures get no more dots than a screen or a printer shows, text and drawings stay as they
// are, and what nothing leads to is left out.
import { loadForWriting, type PDFObject, type PDFRawStream, pdfWriter, type Writer } from '../lib/writer'
import type { Tell } from './progress'
import { dropUnreached } from './reached'

export interface Quality {
  /** Of the longer side of a picture, in pixels. */
  longest: number
  /** Of the JPEG, up to 1. */
  quality: number
}

/** Smaller ones weigh little, and are signs or logos rather than photos. */
const LIGHT = 16 * 1024
/** What is won has to be worth the loss. */
const WORTH = 0.9

export async function lighter(plain: Uint8Array, quality: Quality, tell: Tell): Promise<Uint8Array> {
  const writer = await pdfWriter()
  const { PDFName, PDFRawStream } = writer
  const document = await loadForWriting(plain)
  await dropUnreached(document)
  const { context } = document
  const pictures = context.enumerateIndirectObjects().flatMap(([ref, object]) => {
    const isPicture =
      object instanceof PDFRawStream && object.dict.lookup(PDFName.of('Subtype')) === PDFName.of('Image')
    return isPicture ? [{ ref, picture: object }] : []
  })
  // What says where another picture can be seen through has to stay grey.
  const masks = new Set<PDFObject | undefined>(
    pictures.flatMap(({ picture: { dict } }) => ['SMask', 'Mask'].map(name => dict.get(PDFName.of(name)))),
  )
  for (const [index, { ref, picture }] of pictures.entries()) {
    await tell(index, pictures.length)
    if (masks.has(ref) || picture.contents.length < LIGHT) continue
    const drawn = await bitmapOf(writer, picture).catch(() => undefined) // It stays as it is.
    if (!drawn) continue
    const { width, height, data } = await asJpeg(drawn, quality)
    if (data.length > picture.contents.length * WORTH) continue
    const dict = picture.dict.clone(context)
    for (const name of ['DecodeParms', 'Length']) dict.delete(PDFName.of(name))
    const looks = { Width: width, Height: height, BitsPerComponent: 8 }
    for (const [name, value] of Object.entries(looks)) dict.set(PDFName.of(name), context.obj(value))
    dict.set(PDFName.of('ColorSpace'), PDFName.of('DeviceRGB'))
    dict.set(PDFName.of('Filter'), PDFName.of('DCTDecode'))
    context.assign(ref, PDFRawStream.of(dict, data))
  }
  return document.save({ useObjectStreams: true, addDefaultPage: false, updateFieldAppearances: false })
}

/** Undefined for pictures whose colours a browser would get wrong. */
async function bitmapOf(writer: Writer, picture: PDFRawStream): Promise<ImageBitmap | undefined> {
  const { PDFArray, PDFDict, PDFName, PDFNumber, decodePDFRawStream } = writer
  const { dict } = picture
  const of = (name: string) => dict.lookup(PDFName.of(name))
  const number = (name: string) => {
    const value = of(name)
    return value instanceof PDFNumber ? value.asNumber() : 0
  }
  const colours = coloursOf(writer, of('ColorSpace'))
  const params = of('DecodeParms')
  const isPredicted =
    params instanceof PDFArray || (params instanceof PDFDict && params.has(PDFName.of('Predictor')))
  if (!colours || of('Decode') || of('Mask') instanceof PDFArray) return undefined
  const given = of('Filter')
  const filter = given instanceof PDFArray && given.size() === 1 ? given.lookup(0) : given
  if (filter === PDFName.of('DCTDecode'))
    // How the camera was held doesn't count in a PDF.
    return createImageBitmap(new Blob([picture.contents as BlobPart]), { imageOrientation: 'none' })
  if (filter !== PDFName.of('FlateDecode') || isPredicted || number('BitsPerComponent') !== 8)
    return undefined
  const [width, height] = [number('Width'), number('Height')]
  const dots = decodePDFRawStream(picture).decode()
  if (dots.length < width * height * colours) return undefined
  const image = new ImageData(width, height)
  for (let at = 0, from = 0; at < image.data.length; at += 4, from += colours) {
    image.data[at] = dots[from] ?? 0
    image.data[at + 1] = dots[from + (colours === 3 ? 1 : 0)] ?? 0
    image.data[at + 2] = dots[from + (colours === 3 ? 2 : 0)] ?? 0
    image.data[at + 3] = 255
  }
  return createImageBitmap(image)
}

/** How many numbers make a colour; 0 for colours of printing presses and tables. */
function coloursOf(
  { PDFArray, PDFName, PDFNumber, PDFStream }: Writer,
  space: PDFObject | undefined,
): 0 | 1 | 3 {
  const name = space instanceof PDFArray ? space.lookup(0) : space
  if (name === PDFName.of('DeviceRGB') || name === PDFName.of('CalRGB')) return 3
  if (name === PDFName.of('DeviceGray') || name === PDFName.of('CalGray')) return 1
  const profile = space instanceof PDFArray && name === PDFName.of('ICCBased') ? space.lookup(1) : undefined
  const count = profile instanceof PDFStream ? profile.dict.lookup(PDFName.of('N')) : undefined
  const colours = count instanceof PDFNumber ? count.asNumber() : 0
  return colours === 1 || colours === 3 ? colours : 0
}

async function asJpeg(drawn: ImageBitmap, { longest, quality }: Quality) {
  const scale = Math.min(1, longest / Math.max(drawn.width, drawn.height))
  const [width, height] = [drawn.width, drawn.height].map(side => Math.max(1, Math.round(side * scale)))
  const canvas = new OffscreenCanvas(width ?? 1, height ?? 1)
  const pen = canvas.getContext('2d')
  if (pen) pen.imageSmoothingQuality = 'high'
  pen?.drawImage(drawn, 0, 0, canvas.width, canvas.height)
  drawn.close()
  const blob = await canvas.convertToBlob({ type: 'image/jpeg', quality })
  return { width: canvas.width, height: canvas.height, data: new Uint8Array(await blob.arrayBuffer()) }
}
