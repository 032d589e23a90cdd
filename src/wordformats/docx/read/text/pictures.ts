// Drawings of a run: pictures, and text boxes, whose content is set aside for the end of the paragraph.
import { chartSvg } from '../../../../charts/chart-svg'
import { inlineChart, readChart } from '../../../../charts/files/read-chart'
import { pictureAddress } from '../../../../office/pictures/shown-pictures'
import { EMU_PER_PX } from '../../../../office/units'
import { attr, deep, find, kid, num } from '../../../../office/xml'
import { _t } from '../../../../shell/texts/translate'
import { signOfChart } from '../../chart-signs'
import { type Docx, make, type Story } from '../story'
import { px, short } from './css'

interface PictureLook {
  /** In px. */
  width?: number
  height?: number
  /** Percentages cut away at the left, top, right and bottom. */
  crop?: readonly number[]
  float?: 'left' | 'right'
}

/** The pictures of a drawing, in order. Its text boxes wait in the story. */
export function readDrawing(story: Story, drawing: Element): HTMLImageElement[] {
  const boxes = shown(drawing, 'w:txbxContent')
  story.textBoxes.push(...boxes)
  const blips = shown(drawing, 'a:blip')
  const pictures =
    blips.length > 0
      ? blips.map(blip => picture(story, attr(blip, 'r:embed'), drawingLook(drawing, blip, blips.length > 1)))
      : shown(drawing, 'v:imagedata').map(data => picture(story, attr(data, 'r:id'), vmlLook(data)))
  const drawn = pictures.filter(image => image !== undefined)
  if (drawn.length > 0 || boxes.length > 0 || drawing.nodeName === 'mc:AlternateContent') return drawn
  const chart = drawnChart(story, drawing)
  if (!chart) story.textBoxes.push(...nameOfGraphic(story, drawing))
  return chart ? [chart] : []
}

/** The size of a chart whose file gives none, in px. */
const USUAL_CHART = { width: 576, height: 336 }

/** A chart as it would be drawn; nothing for kinds that aren't known. */
function drawnChart({ docx, relationships }: Story, drawing: Element): HTMLImageElement | undefined {
  const part = relationships.get(attr(find(drawing, 'c:chart'), 'r:id') ?? '')?.target
  const bytes = part ? docx.office.bytes(part) : undefined
  const chart = part && readChart(docx.office.xml(part), docx.theme)
  if (!bytes || !chart) return undefined
  const extent = sizeOf(drawing)
  const { width = USUAL_CHART.width, height = USUAL_CHART.height } = extent
  const svg = chartSvg(inlineChart(chart), width, height, { ground: chart.ground ?? '#ffffff' })
  const address = pictureAddress(new TextEncoder().encode(svg))
  const look = { width, height, float: floatOf(drawing) }
  return address ? imageOf(docx, address, look, { chart: signOfChart(bytes) }) : undefined
}

/** Another graphic can't be drawn: a box with its name stands in its place. */
function nameOfGraphic({ docx, relationships }: Story, drawing: Element): Element[] {
  const uri = attr(find(drawing, 'a:graphicData'), 'uri') ?? ''
  const kind = /chart/.test(uri) ? _t('Diagramma') : /diagram/.test(uri) && _t('Sxema')
  if (!kind) return []
  const part = relationships.get(attr(find(drawing, 'c:chart'), 'r:id') ?? '')
  const title = deep(find(part && docx.office.xml(part.target), 'c:title'), 'a:t')
  const name = title.map(({ textContent }) => textContent).join('')
  const make = (element: string, content: Node | string) => {
    const made = drawing.ownerDocument.createElementNS(drawing.namespaceURI, element)
    made.append(content)
    return made
  }
  const text = name ? `${kind}: ${name}` : kind
  return [make('w:txbxContent', make('w:p', make('w:r', make('w:t', text))))]
}

/** Elements of the drawing itself: not those of a text box in it, nor what only repeats them for old programs. */
function shown(drawing: Element, name: string): Element[] {
  return deep(drawing, name).filter(element => {
    for (let around = element.parentElement; around && around !== drawing; around = around.parentElement)
      if (around.nodeName === 'w:txbxContent' || (around.nodeName === 'mc:Fallback' && hasChoice(around)))
        return false
    return true
  })
}

const hasChoice = ({ parentElement }: Element): boolean => kid(parentElement, 'mc:Choice') !== undefined

function sizeOf(drawing: Element): Pick<PictureLook, 'width' | 'height'> {
  const extent = find(drawing, 'wp:extent')
  const side = (name: string) => (num(extent, name) ?? 0) / EMU_PER_PX || undefined
  return { width: side('cx'), height: side('cy') }
}

function drawingLook(drawing: Element, blip: Element, grouped: boolean): PictureLook {
  let { width, height } = sizeOf(drawing)
  if (grouped) {
    // Pictures of a group have sizes of their own, in the measure of the group.
    const measure = find(drawing, 'a:chExt')
    const own = find(blip.parentElement?.parentElement, 'a:ext')
    const scaled = (side: 'cx' | 'cy', whole = 0) =>
      ((num(own, side) ?? 0) * whole) / (num(measure, side) || 1)
    width = scaled('cx', width) || undefined
    height = scaled('cy', height) || undefined
  }
  const rect = kid(blip.parentElement, 'a:srcRect')
  const crop = ['l', 't', 'r', 'b'].map(side => Math.max(0, (num(rect, side) ?? 0) / 1000))
  return {
    width,
    height,
    crop: crop.some(part => part > 0) ? crop : undefined,
    float: floatOf(drawing),
  }
}

const WRAPS = ['wp:wrapSquare', 'wp:wrapTight', 'wp:wrapThrough']
/** A picture that begins further to the right than this stands at the right of the text. */
const MIDDLE = 250

function floatOf(drawing: Element): PictureLook['float'] {
  const anchor = find(drawing, 'wp:anchor')
  if (!WRAPS.some(wrap => find(anchor, wrap))) return undefined
  const position = find(anchor, 'wp:positionH')
  const align = find(position, 'wp:align')?.textContent
  const offset = Number.parseFloat(find(position, 'wp:posOffset')?.textContent ?? '') / EMU_PER_PX
  return (align ? /right|outside/.test(align) : offset > MIDDLE) ? 'right' : 'left'
}

const PX_PER_UNIT = new Map([
  ['px', 1],
  ['pt', 96 / 72],
  ['in', 96],
  ['cm', 96 / 2.54],
  ['mm', 96 / 25.4],
])

/** The drawings of old programs give their size as a style of the shape. */
function vmlLook(data: Element): PictureLook {
  const style = attr(data.parentElement, 'style') ?? ''
  const side = (name: string): number | undefined => {
    const [, size, unit = 'px'] = style.match(new RegExp(`(?:^|;)\\s*${name}:([\\d.]+)([a-z]+)?`)) ?? []
    return size === undefined ? undefined : Number(size) * (PX_PER_UNIT.get(unit) ?? 1) || undefined
  }
  return { width: side('width'), height: side('height') }
}

const FLOAT_MARGINS = { left: '2pt 9pt 4pt 0', right: '2pt 0 4pt 9pt' }

function picture(
  { docx, relationships }: Story,
  id: string | undefined,
  look: PictureLook,
): HTMLImageElement | undefined {
  const relationship = relationships.get(id ?? '')
  const address = relationship && !relationship.external && addressOf(docx, relationship.target)
  return address ? imageOf(docx, address, look) : undefined
}

function imageOf(
  docx: Docx,
  address: string,
  { width, height, crop, float }: PictureLook,
  data: Readonly<Record<string, string>> = {},
): HTMLImageElement {
  const style: string[] = []
  if (width) style.push(`width:${px(width)}`)
  if (width && height) style.push(`height:${px(height)}`)
  if (float) style.push(`float:${float}`, `margin:${FLOAT_MARGINS[float]}`)
  if (crop) {
    const [left = 0, top = 0, right = 0, bottom = 0] = crop
    style.push(
      `object-view-box:inset(${[top, right, bottom, left].map(part => `${short(part)}%`).join(' ')})`,
    )
  }
  const image = make(docx, 'img', { style, data: { crop: crop?.map(short).join(','), ...data } })
  image.setAttribute('src', address)
  return image
}

/** Letterheads repeat one picture many times: each part is encoded once. */
function addressOf({ office, pictures }: Docx, part: string): string | undefined {
  if (!pictures.has(part)) {
    const bytes = office.bytes(part)
    pictures.set(part, bytes && pictureAddress(bytes))
  }
  return pictures.get(part)
}
