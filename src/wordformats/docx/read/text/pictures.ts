// Drawings of a run: pictures, and text boxes, whose content is set aside for the end of the paragraph.
import { chartSvg } from '../../../../charts/chart-svg'
import { inlineChart, readChart } from '../../../../charts/files/read-chart'
import { pictureAddress } from '../../../../office/pictures/shown-pictures'
import { EMU_PER_PX } from '../../../../office/units'
import { attr, deep, find, kid, kids, num } from '../../../../office/xml'
import { _t } from '../../../../shell/texts/translate'
import { signOfChart } from '../../chart-signs'
import { signOfDrawing } from '../../kept-drawings'
import { type Docx, make, type Paper, type Story } from '../story'
import { px, short } from './css'
import { diagramSvg, namedBox } from './diagrams'
import { boxOfLine, drawnShapes, isOldShape, lengthOf, oldShape } from './shapes'
import { isFilledBox } from './text-boxes'

interface PictureLook {
  /** In px. */
  width?: number
  height?: number
  /** Percentages cut away at the left, top, right and bottom. */
  crop?: readonly number[]
  float?: 'left' | 'right'
  /** It stands on lines of its own, at this side of the text. */
  line?: 'left' | 'center' | 'right' | undefined
  /** That line is below the paragraph to which the picture belongs. */
  below?: boolean
  /** It stands in one line with the picture before it. */
  beside?: boolean
  /**
   * Where it stands apart from all text, in px from the left and from the top: on the paper when it belongs to a header,
   * else in the column, below the top of its paragraph.
   */
  place?: readonly [left: number, top: number]
  /** Its place counts from the top of the page's text. */
  fromPage?: boolean
  /** A shape never stands in the line: the text would make room for it. */
  isShape?: boolean
  behind?: boolean
  /** In degrees, clockwise. */
  turn?: number
  /** What it shows, told for those who don't see it. */
  alt?: string
}

/** The pictures of a drawing, in order. Its text boxes wait in the story. */
export function readDrawing(story: Story, drawing: Element): HTMLImageElement[] {
  const boxes = shown(drawing, 'w:txbxContent').filter(isFilledBox)
  story.textBoxes.push(...boxes)
  const blips = inOrder(shown(drawing, 'a:blip'))
  const pictures =
    blips.length > 0
      ? blips.map((blip, index) =>
          picture(story, attr(blip, 'r:embed'), {
            ...drawingLook(story, drawing, blip, blips.length > 1),
            beside: isBeside(blips[index - 1], blip),
          }),
        )
      : shown(drawing, 'v:imagedata').map(data =>
          picture(story, attr(data, 'r:id'), vmlLook(story, data.parentElement ?? data) ?? BESIDE_PAPER),
        )
  const drawn = pictures.filter(image => image !== undefined)
  if (drawing.nodeName === 'w:object') return keptObject(story, drawing, drawn)
  if (drawn.length > 0 || boxes.length > 0) return drawn
  const graphic =
    drawnChart(story, drawing) ??
    drawnDiagram(story, drawing) ??
    shapesOf(story, drawing) ??
    nameOfGraphic(story, drawing) ??
    unseenDrawing(story, drawing)
  return graphic ? [graphic] : []
}

/** Nobody sees it, and it goes back all the same. */
const BESIDE_PAPER: PictureLook = { width: 1, height: 1, place: [0, 0], behind: true }

/** A box without text, lines and ground waits for something. What only newer programs can show has a plain form instead. */
const unseenDrawing = (story: Story, drawing: Element): HTMLImageElement | undefined =>
  deep(drawing, 'w:txbxContent').length > 0
    ? graphicOf(story, '<svg xmlns="http://www.w3.org/2000/svg" width="1" height="1"/>', BESIDE_PAPER)
    : undefined

/** Lines and boxes without text. */
function shapesOf(story: Story, drawing: Element): HTMLImageElement | undefined {
  const old = shown(drawing, '*').find(isOldShape)
  const look = find(drawing, 'wp:extent')
    ? drawingLook(story, drawing)
    : old && !find(drawing, 'v:imagedata')
      ? vmlLook(story, old)
      : undefined
  const { width = 0, height = 0 } = look ?? {}
  const shapes = old ? oldShape(old, width, height) : drawnShapes(drawing, story.docx.theme, width, height)
  return shapes && look && graphicOf(story, shapes.svg, { ...look, ...shapes, isShape: true })
}

function graphicOf(
  { docx }: Story,
  svg: string,
  look: PictureLook,
  data?: Readonly<Record<string, string | undefined>>,
): HTMLImageElement | undefined {
  const address = pictureAddress(new TextEncoder().encode(svg))
  return address ? imageOf(docx, address, look, data) : undefined
}

const frameOf = (blip: Element | undefined): Element | undefined =>
  kid(kid(blip?.parentElement?.parentElement, 'pic:spPr'), 'a:xfrm')

/** Whether the second of two pictures of a group begins below the first. */
function isBelow(first: Element, second: Element): boolean {
  const [upper, lower] = [frameOf(first), frameOf(second)]
  const top = num(kid(upper, 'a:off'), 'y') ?? 0
  return (num(kid(lower, 'a:off'), 'y') ?? 0) >= top + (num(kid(upper, 'a:ext'), 'cy') ?? 0) * 0.9
}

const isBeside = (first: Element | undefined, second: Element): boolean =>
  first !== undefined && !isBelow(first, second)

/** Pictures of a group as one reads them: files keep the one on top last. */
function inOrder(blips: readonly Element[]): Element[] {
  const left = (blip: Element) => num(kid(frameOf(blip), 'a:off'), 'x') ?? 0
  return [...blips].sort((one, other) => {
    if (isBelow(one, other)) return -1
    return isBelow(other, one) ? 1 : left(one) - left(other)
  })
}

/** The size of a chart whose file gives none, in px. */
const USUAL_CHART = { width: 576, height: 336 }

/** A chart as it would be drawn; nothing for kinds that aren't known. */
function drawnChart(story: Story, drawing: Element): HTMLImageElement | undefined {
  const { docx, relationships } = story
  const part = relationships.get(attr(find(drawing, 'c:chart'), 'r:id') ?? '')?.target
  const bytes = part ? docx.office.bytes(part) : undefined
  const chart = part && readChart(docx.office.xml(part), docx.theme)
  if (!bytes || !chart) return undefined
  const extent = sizeOf(drawing)
  const { width = USUAL_CHART.width, height = USUAL_CHART.height } = extent
  const svg = chartSvg(inlineChart(chart), width, height, { ground: chart.ground ?? '#ffffff' })
  const look = { width, height, float: floatOf(drawing), alt: altOf(drawing) }
  return graphicOf(story, svg, look, { chart: signOfChart(bytes) })
}

function drawnDiagram(story: Story, drawing: Element): HTMLImageElement | undefined {
  if (!find(drawing, 'dgm:relIds')) return undefined
  const { width = USUAL_CHART.width, height = USUAL_CHART.height } = sizeOf(drawing)
  const svg = diagramSvg(story, drawing, width, height)
  const look = { width, height, float: floatOf(drawing), alt: altOf(drawing) }
  const kept = signOfDrawing(story.docx.office, story.relationships, drawing)
  return svg ? graphicOf(story, svg, look, { kept }) : undefined
}

/** An embedded object is shown by its picture; by its name where that can't be drawn. */
function keptObject(story: Story, object: Element, drawn: HTMLImageElement[]): HTMLImageElement[] {
  const kept = signOfDrawing(story.docx.office, story.relationships, object)
  if (kept && drawn.length === 0) {
    const look = vmlLook(story, find(object, 'v:imagedata')?.parentElement ?? object)
    const { width = USUAL_OBJECT.width, height = USUAL_OBJECT.height } = look ?? {}
    const name = deep(object, '*').find(({ localName }) => localName === 'OLEObject')
    const box = graphicOf(story, namedBox(attr(name, 'ProgID') ?? '', width, height), { width, height })
    if (box) drawn.push(box)
  }
  if (kept) drawn[0]?.setAttribute('data-kept', kept)
  return drawn
}

/** In px, where the file says nothing. */
const USUAL_OBJECT = { width: 200, height: 60 }

/** What can't be drawn: a box with its name stands in its place, and it goes back to the file as it was. */
function nameOfGraphic(story: Story, drawing: Element): HTMLImageElement | undefined {
  const { docx, relationships } = story
  const old = find(drawing, 'v:imagedata')
  if (!old && !find(drawing, 'a:graphicData')) return undefined
  const look = old ? vmlLook(story, old.parentElement ?? old) : drawingLook(story, drawing)
  const { width = USUAL_OBJECT.width, height = USUAL_OBJECT.height } = look ?? {}
  const uri = attr(find(drawing, 'a:graphicData'), 'uri') ?? ''
  const kind = /chart/.test(uri) ? _t('Diagramma') : /diagram/.test(uri) ? _t('Sxema') : _t('Rasm')
  const part = relationships.get(attr(find(drawing, 'c:chart'), 'r:id') ?? '')
  const title = deep(find(part && docx.office.xml(part.target), 'c:title'), 'a:t')
  const name = title.map(({ textContent }) => textContent).join('') || look?.alt
  return (
    look &&
    graphicOf(story, namedBox(name ? `${kind}: ${name}` : kind, width, height), { ...look, width, height })
  )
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

function drawingLook(
  { docx, isMargin }: Story,
  drawing: Element,
  blip?: Element,
  grouped = false,
): PictureLook {
  let { width, height } = sizeOf(drawing)
  const frame = frameOf(blip)
  if (grouped) {
    // Pictures of a group have sizes of their own, in the measure of the group.
    const measure = find(drawing, 'a:chExt')
    const own = kid(frame, 'a:ext')
    const scaled = (side: 'cx' | 'cy', whole = 0) =>
      ((num(own, side) ?? 0) * whole) / (num(measure, side) || 1)
    width = scaled('cx', width) || undefined
    height = scaled('cy', height) || undefined
  }
  const rect = kid(blip?.parentElement, 'a:srcRect')
  const crop = ['l', 't', 'r', 'b'].map(side => Math.max(0, (num(rect, side) ?? 0) / 1000))
  const anchor = find(drawing, 'wp:anchor')
  const isFree = anchor && kid(anchor, 'wp:wrapNone')
  return {
    width,
    height,
    crop: crop.some(part => part > 0) ? crop : undefined,
    ...sideOf(drawing, docx.paper),
    ...(isFree && placeOf(docx.paper, isMargin, positionsOf(anchor, width, height))),
    behind: isFree && /^(1|true)$/.test(attr(anchor, 'behindDoc') ?? ''),
    turn: Math.round((num(frame, 'rot') ?? 0) / TURN_UNITS) % 360,
    alt: altOf(drawing),
  }
}

/** Turns are counted in 60,000ths of a degree. */
const TURN_UNITS = 60_000

const altOf = (drawing: Element): string | undefined => attr(find(drawing, 'wp:docPr'), 'descr')?.trim()

/** What a drawing says of its place along one side of the paper. */
interface Position {
  /** What the place counts from, such as "page" or "paragraph". */
  readonly from: string
  readonly align: string
  readonly offset: number
  /** The size of the drawing in this direction. */
  readonly size: number
}

type Positions = readonly [across: Position, down: Position]

function positionsOf(anchor: Element, width = 0, height = 0): Positions {
  const along = (name: string, size: number): Position => {
    const position = kid(anchor, name)
    return {
      from: attr(position, 'relativeFrom') ?? '',
      align: kid(position, 'wp:align')?.textContent ?? '',
      offset: Number.parseFloat(kid(position, 'wp:posOffset')?.textContent ?? '') / EMU_PER_PX || 0,
      size,
    }
  }
  return [along('wp:positionH', width), along('wp:positionV', height)]
}

const OF_PARAGRAPH = /^(paragraph|line|text)$/

function placeOf(
  paper: Paper,
  isMargin: boolean | undefined,
  [across, down]: Positions,
): Pick<PictureLook, 'place' | 'fromPage'> {
  const [left, top] = [
    placeBetween(edgesOf(paper, true, across.from), across),
    placeBetween(edgesOf(paper, false, down.from), down),
  ]
  if (isMargin) return { place: [left, top] }
  const [marginTop, , , marginLeft] = paper.margins
  const fromPage = !OF_PARAGRAPH.test(down.from)
  return { place: [left - marginLeft, fromPage ? top - marginTop : down.offset], fromPage }
}

type Edges = readonly [start: number, end: number]

function edgesOf({ width, height, margins }: Paper, isAcross: boolean, from = ''): Edges {
  const [top, right, bottom, left] = margins
  const [whole, start, end] = isAcross ? [width, left, width - right] : [height, top, height - bottom]
  if (from === 'page') return [0, whole]
  if (/^(left|top|inside)Margin/.test(from)) return [0, start]
  if (/^(right|bottom|outside)Margin/.test(from)) return [end, whole]
  // The text of a header begins above that of the page.
  if (!isAcross && OF_PARAGRAPH.test(from)) return [Math.min(start, HEADER_DISTANCE), end]
  return [start, end]
}

/** The usual one, in px. */
const HEADER_DISTANCE = 47

function placeBetween(
  [start, end]: Edges,
  { align, offset, size }: { align: string; offset: number; size: number },
): number {
  if (align === 'center') return (start + end - size) / 2
  if (/^(right|bottom|outside)$/.test(align)) return end - size
  return start + (align ? 0 : offset || 0)
}

const WRAPS = ['wp:wrapSquare', 'wp:wrapTight', 'wp:wrapThrough']
/** A picture that begins further to the right than this stands at the right of the text. */
const MIDDLE = 250

/** The least height of a line, in px: where a picture stands lower in its paragraph, text is above it. */
const LEAST_LINE = 12

/** Text flows around a picture at one side only: one in the middle has lines of its own, and so has one that wants it. */
function sideOf(drawing: Element, { width, margins }: Paper): Pick<PictureLook, 'float' | 'line' | 'below'> {
  const float = floatOf(drawing)
  const anchor = find(drawing, 'wp:anchor')
  const position = kid(anchor, 'wp:positionH')
  const isCentred = kid(position, 'wp:align')?.textContent === 'center'
  if (!anchor || !(kid(anchor, 'wp:wrapTopAndBottom') || (float && isCentred))) return { float }
  const column = width - margins[1] - margins[3]
  const size = sizeOf(drawing).width ?? 0
  const left = Number.parseFloat(kid(position, 'wp:posOffset')?.textContent ?? '') / EMU_PER_PX
  const isMiddle = isCentred || Math.abs(left + size / 2 - column / 2) < column / 8
  const [, down] = positionsOf(anchor)
  return {
    line: isMiddle ? 'center' : (float ?? (left > MIDDLE ? 'right' : 'left')),
    below: OF_PARAGRAPH.test(down.from) && down.offset >= LEAST_LINE,
  }
}

function floatOf(drawing: Element): PictureLook['float'] {
  const anchor = find(drawing, 'wp:anchor')
  if (!WRAPS.some(wrap => find(anchor, wrap))) return undefined
  const position = find(anchor, 'wp:positionH')
  const align = find(position, 'wp:align')?.textContent
  const offset = Number.parseFloat(find(position, 'wp:posOffset')?.textContent ?? '') / EMU_PER_PX
  return (align ? /right|outside/.test(align) : offset > MIDDLE) ? 'right' : 'left'
}

/** The drawings of old programs give their size and place as a style of the shape; nothing for one beside the paper. */
function vmlLook({ docx, isMargin }: Story, shape: Element): PictureLook | undefined {
  const styles = new Map(
    (attr(shape, 'style') ?? '').split(';').map(style => {
      const [name = '', value = ''] = style.split(':')
      return [name.trim(), value.trim()]
    }),
  )
  const length = (name: string): number | undefined => lengthOf(styles.get(name))
  const line = boxOfLine(shape)
  // A rule over the text is as wide as that.
  const column = attr(shape, 'o:hr') && docx.paper.width - docx.paper.margins[1] - docx.paper.margins[3]
  const width = (line?.width ?? length('width')) || column || undefined
  const height = (line?.height ?? length('height')) || undefined
  const look = { width, height, alt: attr(shape, 'alt')?.trim() }
  if (styles.get('position') !== 'absolute') return look
  const along = (side: 'horizontal' | 'vertical', offset = 0, size = 0): Position => ({
    from: (styles.get(`mso-position-${side}-relative`) ?? 'text').replace(/^(\w+)-margin-area$/, '$1Margin'),
    align: styles.get(`mso-position-${side}`)?.replace('absolute', '') ?? '',
    offset,
    size,
  })
  const across = along('horizontal', length('margin-left') ?? line?.x, width)
  const left = placeBetween(edgesOf(docx.paper, true, across.from), across)
  if (left >= docx.paper.width) return undefined
  if (
    kids(shape).some(
      ({ localName, attributes }) =>
        localName === 'wrap' && !/none/.test(attributes.getNamedItem('type')?.value ?? 'none'),
    )
  )
    return { ...look, float: left + (width ?? 0) / 2 > docx.paper.width / 2 ? 'right' : 'left' }
  const down = along('vertical', length('margin-top') ?? line?.y, height)
  const behind = Number(styles.get('z-index')) < 0
  return { ...look, ...placeOf(docx.paper, isMargin, [across, down]), behind }
}

const FLOAT_MARGINS = { left: '2pt 9pt 4pt 0', right: '2pt 0 4pt 9pt' }

function picture(
  { docx, relationships }: Story,
  id: string | undefined,
  look: PictureLook | undefined,
): HTMLImageElement | undefined {
  const relationship = look && relationships.get(id ?? '')
  const address = relationship && !relationship.external && addressOf(docx, relationship.target)
  return address ? imageOf(docx, address, look) : undefined
}

function imageOf(
  docx: Docx,
  address: string,
  {
    width,
    height,
    crop,
    float,
    line,
    below,
    beside,
    place,
    fromPage,
    isShape,
    behind,
    turn,
    alt,
  }: PictureLook,
  data: Readonly<Record<string, string | undefined>> = {},
): HTMLImageElement {
  const style: string[] = []
  if (width) style.push(`width:${px(width)}`)
  if (width && height) style.push(`height:${px(height)}`)
  if (float) style.push(`float:${float}`, `margin:${FLOAT_MARGINS[float]}`)
  if (place) style.push(`margin-left:${px(place[0])}`, `margin-top:${px(place[1])}`)
  else if (turn) style.push(...turnedCss(turn, float ? 0 : width, height))
  if (crop) {
    const [left = 0, top = 0, right = 0, bottom = 0] = crop
    style.push(
      `object-view-box:inset(${[top, right, bottom, left].map(part => `${short(part)}%`).join(' ')})`,
    )
  }
  const image = make(docx, 'img', {
    class: place ? (behind ? ['apart', 'behind'] : 'apart') : [],
    style,
    data: {
      crop: crop?.map(short).join(','),
      line: line && [line, below && 'below', beside && 'beside'].filter(Boolean).join(' '),
      page: fromPage ? (isShape ? 'shape' : '') : undefined,
      ...data,
    },
  })
  image.setAttribute('src', address)
  if (alt) image.setAttribute('alt', alt)
  return image
}

/** A picture that lies on its side needs as much room across as it is high. */
function turnedCss(turn: number, width = 0, height = 0): string[] {
  const css = [`transform:rotate(${turn}deg)`]
  const room = (height - width) / 2
  if (turn % 180 === 90 && width && height)
    css.push(
      `margin-top:${px(-room)}`,
      `margin-bottom:${px(-room)}`,
      `margin-left:${px(room)}`,
      `margin-right:${px(room)}`,
    )
  return css
}

/** Letterheads repeat one picture many times: each part is encoded once. */
function addressOf({ office, pictures }: Docx, part: string): string | undefined {
  if (!pictures.has(part)) {
    const bytes = office.bytes(part)
    pictures.set(part, bytes && pictureAddress(bytes))
  }
  return pictures.get(part)
}
