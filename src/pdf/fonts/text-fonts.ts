// The font of texts that are written on pages. It comes in four files, each with letters of its own. The screen and the PDF
// take the same ones, so that a text looks alike in both.
import { shippedFile } from '../../print/shipped-data'
import { type Font, readFont } from './truetype'

export const TEXT_FONT = 'Kelvara Text'

const FILES = {
  latin: '20-7E,A0-FF,131,152-153,2BB-2BC,2C6,2DA,2DC,2000-206F,20AC,2122,2212',
  cyrillic: '400-45F,490-491,2116',
  'cyrillic-ext': '460-52F',
  'latin-ext': '100-2FF,1E00-1EFF,20A0-20C0',
}
export type FontFile = keyof typeof FILES

const files = Object.entries(FILES).map(([file, ranges]) => ({
  file: file as FontFile,
  ranges: ranges.split(',').map(range => range.split('-').map(end => Number.parseInt(end, 16))),
}))

/** The file that should have the letter; undefined for letters of other scripts, and for emoji. */
export const fileOf = (letter: number): FontFile | undefined =>
  files.find(({ ranges }) => ranges.some(([from = 0, to = from]) => letter >= from && letter <= to))?.file

const fonts = new Map<FontFile, Font>()

/** Undefined where the font can't be had: pictures of the texts serve then. */
export async function textFont(file: FontFile): Promise<Font | undefined> {
  try {
    const font = fonts.get(file) ?? readFont(await shippedFile(`arimo-${file}.ttf`))
    fonts.set(file, font)
    return font
  } catch (error) {
    console.warn('The font of texts is missing', error)
    return undefined
  }
}

let shown: Promise<unknown> | undefined

/** Lets the page write with the font. Until it is there, one of the device stands in. */
export function showTextFont(): Promise<unknown> {
  shown ??= Promise.all(
    Object.entries(FILES).map(async ([file, ranges]) => {
      const unicodeRange = ranges.replace(/(^|,)/g, '$1U+')
      const face = new FontFace(TEXT_FONT, await shippedFile(`arimo-${file}.ttf`), { unicodeRange })
      document.fonts.add(await face.load())
    }),
  ).catch(error => console.warn('Texts are written in a font of the device', error))
  return shown
}
