// Pictures as hexadecimal digits. PNG and JPEG are the formats that every program knows.

import { drawnAsPng } from '../../../office/pictures/stored-pictures'
import { BLOCK_SEL } from '../../../richtext/model/pieces'
import { addressOf, cropOf, type Picture, type Pictures, readPicture } from '../../docx/write/text/pictures'
import type { Draft } from './draft'

/** Reads all pictures of the page and its margins; those that can't be had stay undefined. */
export async function readPictures(places: readonly ParentNode[]): Promise<Pictures> {
  const pictures: Pictures = new Map()
  const unread = () =>
    places
      .flatMap(place => [...place.querySelectorAll('img')])
      .map(addressOf)
      .find(address => !pictures.has(address))
  // The user goes on working meanwhile: pictures may come while others are read.
  for (let address = unread(); address !== undefined; address = unread()) {
    pictures.set(address, undefined)
    try {
      pictures.set(address, await asPngOrJpeg(await readPicture(address, pictures.size)))
    } catch (cause) {
      console.warn('A picture is missing in the file', cause)
    }
  }
  return pictures
}

async function asPngOrJpeg(picture: Picture): Promise<Picture> {
  if (/\.(png|jpeg)$/.test(picture.name)) return picture
  const png = await drawnAsPng(new Blob([new Uint8Array(picture.data)]))
  return { ...picture, name: picture.name.replace(/\w+$/, 'png'), data: png }
}

const DIGITS = Array.from({ length: 256 }, (_, byte) => byte.toString(16).padStart(2, '0'))
const BYTES_IN_LINE = 64

function hexLines(data: Uint8Array): string {
  const lines: string[] = []
  for (let at = 0; at < data.length; at += BYTES_IN_LINE) {
    let line = ''
    for (const byte of data.subarray(at, at + BYTES_IN_LINE)) line += DIGITS[byte]
    lines.push(line)
  }
  return lines.join('\n')
}

/** Hundredths of a millimetre in a px. */
const HIMETRIC = 2540 / 96

export function pictureRtf({ pictures, scale }: Draft, image: HTMLImageElement): string {
  const picture = pictures.get(addressOf(image))
  if (!picture) return ''
  const drawn = image.getBoundingClientRect()
  const [left = 0, top = 0, right = 0, bottom = 0] = cropOf(image)
  /** The size of the whole picture in twips: what is cut away counts too. */
  const goal = (shown: number, own: number, cut: number) =>
    Math.round(((shown / scale || own) * 15) / Math.max(0.01, 1 - cut / 100))
  const width = goal(drawn.width, picture.width, left + right)
  const height = goal(drawn.height, picture.height, top + bottom)
  const crops = [
    ['l', left, width],
    ['t', top, height],
    ['r', right, width],
    ['b', bottom, height],
  ] as const
  const cut = crops
    .map(([side, percent, whole]) =>
      percent ? `\\piccrop${side}${Math.round((percent / 100) * whole)}` : '',
    )
    .join('')
  const own = `\\picw${Math.round(picture.width * HIMETRIC)}\\pich${Math.round(picture.height * HIMETRIC)}`
  const kind = picture.name.endsWith('png') ? 'pngblip' : 'jpegblip'
  const rtf = `{\\pict\\${kind}${own}\\picwgoal${width}\\pichgoal${height}${cut}\n${hexLines(picture.data)}}`
  // A shape would show again what is cut away.
  return getComputedStyle(image).float === 'none' || cut
    ? rtf
    : besideText(rtf, (drawn.left - leftOfText(image)) / scale, width, height)
}

const leftOfText = (image: HTMLElement): number => image.closest(BLOCK_SEL)?.getBoundingClientRect().left ?? 0

/** A shape around which text flows. It stands in its column `left` px from the edge, and begins with the paragraph. */
function besideText(picture: string, left: number, width: number, height: number): string {
  const from = Math.max(0, Math.round(left * 15))
  const place = `\\shpleft${from}\\shptop0\\shpright${from + width}\\shpbottom${height}\\shpbxcolumn\\shpbypara`
  const property = (name: string, value: string) => `{\\sp{\\sn ${name}}{\\sv ${value}}}`
  return `{\\shp{\\*\\shpinst${place}\\shpwr2\\shpwrk0${property('shapeType', '75')}${property('pib', picture)}}}`
}
