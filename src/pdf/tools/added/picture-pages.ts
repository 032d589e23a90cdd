// Pages made of pictures, on A4 or as large as the picture is.
import { _t } from '../../../shell/texts/translate'
import { type PDFDocument, pdfWriter } from '../../lib/writer'
import { underProgress } from '../progress'

export type PictureSize = 'a4' | 'own'

const A4 = [595.28, 841.89] as const
const MARGIN = 24
/** The longest side that a page may have. */
const LONGEST = 14_400
/** Pictures are seen at 96 pixels for each inch. */
const POINTS = 72 / 96

export const isPicture = ({ name, type }: { name: string; type: string }): boolean =>
  type.startsWith('image/') || /\.(jpe?g|png|webp|gif|bmp)$/i.test(name)

export async function appendPicture(
  document: PDFDocument,
  data: Uint8Array,
  size: PictureSize,
): Promise<void> {
  const { width, height, picture } = await embed(document, data)
  if (size === 'own') {
    const scale = Math.min(POINTS, LONGEST / Math.max(width, height))
    const page = document.addPage([width * scale, height * scale])
    page.drawImage(picture, { x: 0, y: 0, width: width * scale, height: height * scale })
    return
  }
  const sheet = width > height ? ([A4[1], A4[0]] as const) : A4
  const scale = Math.min((sheet[0] - 2 * MARGIN) / width, (sheet[1] - 2 * MARGIN) / height)
  const [w, h] = [width * scale, height * scale]
  document
    .addPage([...sheet])
    .drawImage(picture, { x: (sheet[0] - w) / 2, y: (sheet[1] - h) / 2, width: w, height: h })
}

/** Photos that stand upright go in as they are; others are turned first, since a PDF knows no "this side up". */
async function embed(document: PDFDocument, data: Uint8Array) {
  const isJpeg = data[0] === 0xff && data[1] === 0xd8
  if (isJpeg && !isTurned(data)) {
    const picture = await document.embedJpg(data)
    return { width: picture.width, height: picture.height, picture }
  }
  const bitmap = await createImageBitmap(new Blob([data as BlobPart]))
  const canvas = new OffscreenCanvas(bitmap.width, bitmap.height)
  canvas.getContext('2d')?.drawImage(bitmap, 0, 0)
  bitmap.close()
  const blob = await canvas.convertToBlob(
    isJpeg ? { type: 'image/jpeg', quality: 0.92 } : { type: 'image/png' },
  )
  const bytes = new Uint8Array(await blob.arrayBuffer())
  const picture = await (isJpeg ? document.embedJpg(bytes) : document.embedPng(bytes))
  return { width: canvas.width, height: canvas.height, picture }
}

/** Whether the camera noted that the photo has to be turned (tag 0x0112 of its notes). */
export function isTurned(jpeg: Uint8Array): boolean {
  const view = new DataView(jpeg.buffer, jpeg.byteOffset, jpeg.byteLength)
  for (
    let at = 2;
    at + 10 < view.byteLength && view.getUint8(at) === 0xff;
    at += 2 + view.getUint16(at + 2)
  ) {
    const notes = at + 10
    if (view.getUint8(at + 1) !== 0xe1 || view.getUint32(at + 4) !== 0x45786966) continue
    const small = view.getUint16(notes) === 0x4949
    const entries = notes + view.getUint32(notes + 4, small)
    const count = entries + 2 <= view.byteLength ? view.getUint16(entries, small) : 0
    for (let i = 0; i < count && entries + 14 + i * 12 <= view.byteLength; i++)
      if (view.getUint16(entries + 2 + i * 12, small) === 0x112)
        return view.getUint16(entries + 10 + i * 12, small) > 1
    return false
  }
  return false
}

/** A document of pictures alone, read one at a time. Null when the user cancelled it. */
export const documentOfPictures = (
  pictures: readonly Blob[],
  size: PictureSize,
): Promise<Uint8Array | null> =>
  underProgress(_t('Rasmlardan PDF'), async tell => {
    const { PDFDocument } = await pdfWriter()
    const document = await PDFDocument.create()
    for (const [index, picture] of pictures.entries()) {
      await tell(index, pictures.length, _t('{i}-rasm, jami {n}', { i: index + 1, n: pictures.length }))
      await appendPicture(document, new Uint8Array(await picture.arrayBuffer()), size)
    }
    return document.save()
  })
