// Texts as bytes hold them: strings of a PDF, and files of any kind.

import { zipGuard } from '../../../shell/zip/guard'
import { readZip } from '../../../shell/zip/read'
import { openPdf } from '../../lib/engine'
import { readText } from '../../lib/page-text'
import type { PDFObject, Writer } from '../../lib/writer'

/** Undefined for what is no string. */
export function stringOf(
  { PDFHexString, PDFString }: Writer,
  value: PDFObject | undefined,
): string | undefined {
  if (!(value instanceof PDFString || value instanceof PDFHexString)) return undefined
  const bytes = value.asBytes()
  const isUtf8 = bytes[0] === 0xef && bytes[1] === 0xbb && bytes[2] === 0xbf
  return isUtf8 ? new TextDecoder().decode(bytes) : value.decodeText()
}

/** In each way in which programs write letters: the right one is among them. */
export const everyText = (bytes: Uint8Array): string =>
  ['utf-8', 'utf-16le', 'utf-16be', 'windows-1251', 'windows-1252']
    .map(encoding => new TextDecoder(encoding).decode(bytes))
    .join('\n')

const startsWith = (bytes: Uint8Array, start: string): boolean =>
  [...start].every((sign, at) => bytes[at] === sign.charCodeAt(0))

/** Pictures, sounds and packed files hold words that can't be read here. */
const CLOSED = [
  '\xff\xd8',
  '\x89PNG',
  'GIF8',
  'RIFF',
  'II*',
  'MM\0',
  'ID3',
  'Rar!',
  '7z',
  '\x1f\x8b',
  '\0\0\0',
]

/** Undefined when nobody can tell what the file says. */
export async function textOfFile(bytes: Uint8Array): Promise<string | undefined> {
  try {
    if (startsWith(bytes, 'PK')) return await textOfPackage(bytes)
    if (startsWith(bytes, '%PDF')) return await textOfPdf(bytes)
  } catch (error) {
    console.warn('An attached file can’t be read', error)
    return undefined
  }
  return CLOSED.some(start => startsWith(bytes, start)) ? undefined : everyText(bytes)
}

/** Documents of offices: words may be cut into pieces, but not by the ends of paragraphs and cells. */
async function textOfPackage(bytes: Uint8Array): Promise<string | undefined> {
  await zipGuard(bytes)
  const parts = [...(await readZip(bytes))].filter(([name]) => /\.(?:xml|rels|txt|csv|html?)$/i.test(name))
  if (parts.length === 0) return undefined
  return parts
    .map(([, part]) =>
      new TextDecoder()
        .decode(part)
        .replace(/<\/(?:[a-z]+:)?(?:p|si|c|h)>/g, ' ')
        .replace(/<[^>]*>/g, ''),
    )
    .join('\n')
}

async function textOfPdf(bytes: Uint8Array): Promise<string | undefined> {
  const opened = await openPdf(bytes)
  if (!opened) return undefined
  const texts: string[] = []
  try {
    for (let n = 1; n <= opened.pdf.numPages; n++) {
      const { items } = await readText(await opened.pdf.getPage(n))
      texts.push(items.map(item => ('str' in item ? item.str + (item.hasEOL ? ' ' : '') : '')).join(''))
    }
  } finally {
    await opened.pdf.loadingTask.destroy()
  }
  return texts.join('\n')
}
