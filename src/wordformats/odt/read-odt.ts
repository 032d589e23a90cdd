// Reads an OpenDocument text: a package with its text, styles and pictures, or one XML file that holds them all.
import { fromBase64, pictureAddress } from '../../ooxml/pictures'
import { parseXml } from '../../ooxml/xml'
import { damagedText, protectedFile } from '../../shell/texts/failure'
import { readZip, type ZipPackage } from '../../shell/zip/read'
import type { ImportResult } from '../import-result'
import { paperOf } from '../paper'
import { textLook } from './looks'
import type { Odt } from './odt'
import { readStyles } from './styles'
import { PAGE_BREAK, paragraph, writeBlocks } from './text'
import { attr, deep, kid, kids, points } from './xml'

/** The parts of a document, wherever they stand. */
interface Source {
  readonly content?: Element
  readonly styles?: Element
  readonly damaged: boolean
  bytes(path: string): Uint8Array | undefined
}

export async function readOdt(data: Uint8Array | ArrayBuffer): Promise<ImportResult> {
  const bytes = data instanceof Uint8Array ? data : new Uint8Array(data)
  const isPackage = bytes[0] === 0x50 && bytes[1] === 0x4b
  return readSource(isPackage ? await openPackage(bytes) : openPlain(bytes))
}

async function openPackage(bytes: Uint8Array): Promise<Source> {
  const lost = new Set<string>()
  const parts = await readZip(bytes, lost)
  if (isProtected(parts)) throw protectedFile()
  const xml = (name: string) => {
    const part = parts.get(name)
    return part && parseXml(new TextDecoder().decode(part))
  }
  const content = xml('content.xml')
  if (!content) throw new Error(lost.size > 0 ? damagedText() : 'content.xml yoʻq')
  return { content, styles: xml('styles.xml'), damaged: lost.size > 0, bytes: path => parts.get(path) }
}

/** Protected parts are packed like others, but only the manifest says how to read them. */
const isProtected = (parts: ZipPackage): boolean =>
  new TextDecoder().decode(parts.get('META-INF/manifest.xml')).includes('encryption-data')

function openPlain(bytes: Uint8Array): Source {
  const document = parseXml(new TextDecoder().decode(bytes))
  if (!document) throw new Error('office:document yoʻq')
  return { content: document, damaged: false, bytes: () => undefined }
}

function readSource({ content, styles: common, damaged, bytes }: Source): ImportResult {
  const styles = readStyles([common, content])
  const page = textLook(styles.base)
  const pictures = new Map<string, string | undefined>()
  const odt: Odt = {
    styles,
    page,
    notes: [],
    reached: new Map(),
    write: writeBlocks,
    writeItem: (all, spot, element) => paragraph(all, spot, element, 'li'),
    picture(image) {
      const inside = kid(image, 'binary-data')?.textContent
      if (inside) return pictureAddress(fromBase64(inside.replace(/\s+/g, '')))
      const path = (attr(image, 'href') ?? '').replace(/^\.\//, '')
      if (!pictures.has(path)) {
        const part = bytes(path)
        pictures.set(path, part && pictureAddress(part))
      }
      return pictures.get(path)
    },
  }
  const body = kid(kid(content, 'body'), 'text')
  let html = writeBlocks(odt, { place: 'body' }, kids(body))
  while (html.startsWith(PAGE_BREAK)) html = html.slice(PAGE_BREAK.length)
  return {
    html: html + (odt.notes.length > 0 ? `<hr>${odt.notes.join('')}` : ''),
    page: readPage(common ?? content),
    defFont: page.font,
    defSize: page.sz,
    damaged,
  }
}

/** The page of the document's usual text. */
function readPage(root: Element | undefined): ImportResult['page'] {
  const masters = deep(root, 'master-page')
  const master = masters.find(element => attr(element, 'name') === 'Standard') ?? masters[0]
  const name = attr(master, 'page-layout-name')
  const layout = deep(root, 'page-layout').find(element => attr(element, 'name') === name)
  const properties = kid(layout, 'page-layout-properties')
  if (!properties) return undefined
  const twips = (side: string, usual: number) => (points(attr(properties, side)) ?? usual) * 20
  const margin = (side: string) =>
    Math.round((points(attr(properties, `margin-${side}`) ?? attr(properties, 'margin')) ?? 0) / 0.75)
  const margins = [margin('top'), margin('right'), margin('bottom'), margin('left')] as const
  return {
    ...paperOf(
      twips('page-width', 595),
      twips('page-height', 842),
      attr(properties, 'print-orientation') === 'landscape',
    ),
    ...(margins.some(side => side > 0) && { margins: [...margins] }),
  }
}
