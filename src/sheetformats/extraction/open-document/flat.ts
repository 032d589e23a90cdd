// An OpenDocument file that is one XML text, taken apart into what a package holds.
import { fromBase64 } from '../../../office/pictures/pictures'
import type { ZipPackage } from '../../../shell/zip/read'

/** Charts bring whole documents with tables of their own, and a picture for programs that draw none. */
const OBJECTS =
  /(<draw:object(?:\s[^>]*[^/])?)>[\s\S]*?<\/draw:object>(?:\s*<draw:image(?=[\s>])[\s\S]*?<\/draw:image>)?/g
const PICTURES = /<draw:image((?:\s[^>]*[^/])?)>\s*<office:binary-data>([^<]*)<\/office:binary-data>/g

export function partsOfFlat(bytes: Uint8Array): ZipPackage {
  // Such files are laid out in lines, also where only text should stand.
  const text = new TextDecoder().decode(bytes).replace(/>\s+</g, gap => (gap.includes('\n') ? '><' : gap))
  const [start, body, end] = [
    text.indexOf('<office:document'),
    text.indexOf('<office:body'),
    text.lastIndexOf('</office:document'),
  ]
  if (start < 0 || body < start || end < body) throw new Error('office:document buzilgan')
  const parts: ZipPackage = new Map()
  const names = text.slice(start, text.indexOf('>', start)).replace('<office:document', '')
  const add = (name: string, root: string, content: string): void => {
    const part = `<office:${root}${names}>${content}</office:${root}>`
    parts.set(name, new TextEncoder().encode(part))
  }
  const content = text
    .slice(body, end)
    .replace(OBJECTS, '$1/>')
    .replace(PICTURES, (_, attributes: string, data: string) => {
      const name = `Pictures/${parts.size}`
      parts.set(name, fromBase64(data.replace(/\s+/g, '')))
      return `<draw:image xlink:href="${name}"${attributes}>`
    })
  const looks = text.slice(start, body)
  const own = looks.slice(Math.max(0, looks.indexOf('<office:automatic-styles')))
  add('styles.xml', 'document-styles', looks.slice(looks.indexOf('>') + 1))
  // Both parts of a package name the fonts that their styles call.
  const fonts = /<office:font-face-decls>.*?<\/office:font-face-decls>/s.exec(looks)?.[0] ?? ''
  add(
    'content.xml',
    'document-content',
    own.startsWith('<office:automatic') ? fonts + own + content : content,
  )
  return parts
}
