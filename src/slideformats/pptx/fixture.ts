// Small presentations of other programs for tests, built from the few pieces of XML that a test is about.
import { draftPackage } from '../../office/package/package-draft'
import { mainContentType } from '../../office/package/package-kinds'
import { MAIN, part } from './markup'

export interface Pieces {
  /** What stands in the shape tree of each slide. */
  slides: readonly string[]
  /** What stands behind the shapes of the slides: transition and timing. */
  behind?: string
  layout?: string
  master?: string
  /** Text styles of the master. */
  styles?: string
  /** What the presentation says of letters where nobody else does. */
  letters?: string
  /** In EMU. */
  size?: readonly [width: number, height: number]
  /** Attributes of the slides' root. */
  attributes?: string
  /** Further parts by their names, which the slides relate to by the given type. */
  parts?: Parts
  /** The same for the layout. */
  layoutParts?: Parts
}

type Parts = Readonly<Record<string, readonly [type: string, content: string | Uint8Array]>>

const COLORS = {
  dk1: '000000',
  lt1: 'FFFFFF',
  dk2: '44546A',
  lt2: 'E7E6E6',
  accent1: '4472C4',
  accent2: 'ED7D31',

  accent3: 'A5A5A5',
  accent4: 'FFC000',
  accent5: '5B9BD5',
  accent6: '70AD47',
  hlink: '0563C1',
  folHlink: '954F72',
}

const THEME = `<a:theme xmlns:a="${MAIN}" name="Sinov"><a:themeElements><a:clrScheme name="a">${Object.entries(
  COLORS,
)
  .map(([role, color]) => `<a:${role}><a:srgbClr val="${color}"/></a:${role}>`)
  .join(
    '',
  )}</a:clrScheme><a:fontScheme name="a"><a:majorFont><a:latin typeface="Georgia"/></a:majorFont><a:minorFont><a:latin typeface="Verdana"/></a:minorFont></a:fontScheme></a:themeElements></a:theme>`

const NAMES =
  '<p:clrMap bg1="lt1" tx1="dk1" bg2="lt2" tx2="dk2" accent1="accent1" accent2="accent2" accent3="accent3" accent4="accent4" accent5="accent5" accent6="accent6" hlink="hlink" folHlink="folHlink"/>'

const tree = (content = '') => `<p:cSld><p:spTree>${content}</p:spTree></p:cSld>`

export function pptxFile(pieces: Pieces): Promise<Uint8Array<ArrayBuffer>> {
  const { slides, behind = '', layout, master, styles = '', size = [12_192_000, 6_858_000] } = pieces
  const file = draftPackage()
  const [main, layoutPart, masterPart] = [
    'ppt/presentation.xml',
    'ppt/slideLayouts/a.xml',
    'ppt/slideMasters/a.xml',
  ]
  file.relate('', 'officeDocument', main)
  file.relate(main, 'slideMaster', masterPart)
  file.relate(layoutPart, 'slideMaster', masterPart)
  file.relate(masterPart, 'theme', 'ppt/theme/a.xml')
  file.relate(masterPart, 'slideLayout', layoutPart)
  const relateAll = (from: string, parts: Parts = {}) => {
    for (const [name, [type, content]] of Object.entries(parts)) {
      file.relate(from, type, name)
      file.add(name, content)
    }
  }
  relateAll(layoutPart, pieces.layoutParts)
  file.add('ppt/theme/a.xml', THEME)
  file.add(masterPart, part('p:sldMaster', `${tree(master)}${NAMES}<p:txStyles>${styles}</p:txStyles>`))
  file.add(layoutPart, part('p:sldLayout', tree(layout)))
  const listed = slides.map((content, index) => {
    const name = `ppt/slides/slide${index + 1}.xml`
    file.relate(name, 'slideLayout', layoutPart)
    relateAll(name, pieces.parts)
    file.add(name, part('p:sld', tree(content) + behind, pieces.attributes))
    return `<p:sldId id="${256 + index}" r:id="${file.relate(main, 'slide', name)}"/>`
  })
  const [width, height] = size
  const letters = pieces.letters ? `<p:defaultTextStyle>${pieces.letters}</p:defaultTextStyle>` : ''
  const content = `<p:sldIdLst>${listed.join('')}</p:sldIdLst><p:sldSz cx="${width}" cy="${height}"/>${letters}`
  file.add(main, part('p:presentation', content), mainContentType('pptx'))
  return file.write()
}

/** A frame in px of a slide of the usual size. */
export const frame = (x: number, y: number, w: number, h: number, attributes = ''): string =>
  `<a:xfrm${attributes}><a:off x="${x * 9525}" y="${y * 9525}"/><a:ext cx="${w * 9525}" cy="${h * 9525}"/></a:xfrm>`

export interface ShapePieces {
  id?: number
  /** The attributes of a place. */
  place?: string
  look?: string
  style?: string
  /** Paragraphs, or a text. */
  text?: string
  list?: string
}

export function sp({ id = 2, place, look = '', style = '', text = '', list = '' }: ShapePieces): string {
  const paragraphs = text.startsWith('<') ? text : `<a:p><a:r><a:t>${text}</a:t></a:r></a:p>`
  const holder = place === undefined ? '' : `<p:ph ${place}/>`
  return `<p:sp><p:nvSpPr><p:cNvPr id="${id}" name="a"/><p:cNvSpPr/><p:nvPr>${holder}</p:nvPr></p:nvSpPr><p:spPr>${look}</p:spPr>${style}<p:txBody><a:bodyPr/><a:lstStyle>${list}</a:lstStyle>${paragraphs}</p:txBody></p:sp>`
}

export const preset = (name: string): string => `<a:prstGeom prst="${name}"/>`
export const solid = (role: string, changes = ''): string =>
  `<a:solidFill><a:schemeClr val="${role}">${changes}</a:schemeClr></a:solidFill>`
