// What a drawing says of its size, its side of the text and its place, in the words of new programs and of old ones.
import { EMU_PER_PX } from '../../../../office/units'
import { attr, find, kid, kids, num } from '../../../../office/xml'
import type { Paper, Story } from '../story'
import type { PictureLook } from './image'
import { edgesOf, OF_PARAGRAPH, type Position, placeBetween, placeOf, positionsOf } from './places'
import { boxOfLine, lengthOf } from './shapes'

export function drawingLook(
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

export const frameOf = (blip: Element | undefined): Element | undefined =>
  kid(kid(blip?.parentElement?.parentElement, 'pic:spPr'), 'a:xfrm')

export function sizeOf(drawing: Element): Pick<PictureLook, 'width' | 'height'> {
  const extent = find(drawing, 'wp:extent')
  const side = (name: string) => (num(extent, name) ?? 0) / EMU_PER_PX || undefined
  return { width: side('cx'), height: side('cy') }
}

export const altOf = (drawing: Element): string | undefined =>
  attr(find(drawing, 'wp:docPr'), 'descr')?.trim()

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

export function floatOf(drawing: Element): PictureLook['float'] {
  const anchor = find(drawing, 'wp:anchor')
  if (!WRAPS.some(wrap => find(anchor, wrap))) return undefined
  const position = find(anchor, 'wp:positionH')
  const align = find(position, 'wp:align')?.textContent
  const offset = Number.parseFloat(find(position, 'wp:posOffset')?.textContent ?? '') / EMU_PER_PX
  return (align ? /right|outside/.test(align) : offset > MIDDLE) ? 'right' : 'left'
}

/** The drawings of old programs give their size and place as a style of the shape; nothing for one beside the paper. */
export function vmlLook({ docx, isMargin }: Story, shape: Element): PictureLook | undefined {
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
