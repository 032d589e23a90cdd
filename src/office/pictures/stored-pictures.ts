// Pictures on their way into Office files, which can't hold all that a browser shows: the newer formats are drawn anew.
import { contentOf } from './drawn-picture'
import { fromBase64, isTurned, type PictureSize, pictureType } from './pictures'

const ENDINGS = new Map([
  ['image/png', 'png'],
  ['image/jpeg', 'jpeg'],
  ['image/gif', 'gif'],
  ['image/bmp', 'bmp'],
  ['image/tiff', 'tiff'],
])

/** The size of a picture that tells none. */
export const UNKNOWN_SIZE: PictureSize = { width: 300, height: 200 }
/** How long a picture from elsewhere may keep the file waiting, in ms. */
const PATIENCE = 8000

export interface StoredPicture {
  readonly data: Uint8Array<ArrayBuffer>
  /** Of its name in the file. */
  readonly ending: string
}

/** Fails when the picture can't be had or shown. Drawings without pixels become so many px wide at least. */
export async function storedPicture(address: string, leastWidth = 0): Promise<StoredPicture> {
  const data = await bytesOf(address)
  const type = pictureType(data)
  if (!type) throw new Error('The picture is of no known kind')
  const ending = ENDINGS.get(type)
  if (ending && !isTurned(data)) return { data, ending }
  if (ending) return { data: await drawnAnew(new Blob([data], { type }), type), ending }
  const width = type === 'image/svg+xml' ? leastWidth : 0
  return { data: await drawnAsPng(new Blob([data], { type }), width), ending: 'png' }
}

/** The bytes of an address, wherever it points. */
export async function bytesOf(address: string): Promise<Uint8Array<ArrayBuffer>> {
  if (!/^data:/i.test(address)) return fetched(address)
  const comma = address.indexOf(',')
  const content = address.slice(comma + 1)
  return /;base64$/i.test(address.slice(0, comma))
    ? fromBase64(content)
    : new TextEncoder().encode(decodeURIComponent(content))
}

async function fetched(address: string): Promise<Uint8Array<ArrayBuffer>> {
  const request = new AbortController()
  const end = setTimeout(() => request.abort(), PATIENCE)
  try {
    const answer = await fetch(address, { signal: request.signal })
    if (!answer.ok) throw new Error(`${answer.status} ${answer.statusText}`)
    return new Uint8Array(await answer.arrayBuffer())
  } finally {
    clearTimeout(end)
  }
}

/** Few programs show the newer formats of the web. */
export const drawnAsPng = (picture: Blob, leastWidth = 0): Promise<Uint8Array<ArrayBuffer>> =>
  drawnAnew(picture, 'image/png', leastWidth)

/** Of a JPEG, as good as the eye can tell. */
const QUALITY = 0.92

async function drawnAnew(picture: Blob, type: string, leastWidth = 0): Promise<Uint8Array<ArrayBuffer>> {
  const image = new Image()
  const address = URL.createObjectURL(picture)
  try {
    image.src = address
    await image.decode()
    const canvas = document.createElement('canvas')
    const [width, height] = [
      image.naturalWidth || UNKNOWN_SIZE.width,
      image.naturalHeight || UNKNOWN_SIZE.height,
    ]
    const scale = Math.max(1, leastWidth / width)
    canvas.width = Math.round(width * scale)
    canvas.height = Math.round(height * scale)
    canvas.getContext('2d')?.drawImage(image, 0, 0, canvas.width, canvas.height)
    return contentOf(canvas, type, QUALITY)
  } finally {
    URL.revokeObjectURL(address)
  }
}
