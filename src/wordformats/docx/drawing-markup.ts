// Drawings as Word files hold them, for the writer and for readers that turn other formats into such a file.

/** Where a drawing stands that isn't a part of its line. */
export interface DrawingPlace {
  /** Across the paper and down, as the file says both. */
  readonly position: string
  readonly wrap: string
  readonly isBehind?: boolean
}

interface DrawingFrame {
  readonly id: number
  /** In EMU. */
  readonly width: number
  readonly height: number
  readonly place?: DrawingPlace | undefined
}

/** `content` is the name of the drawing and its graphic. */
export function drawingXml({ id, width, height, place }: DrawingFrame, content: string): string {
  const extent = `<wp:extent cx="${width}" cy="${height}"/><wp:effectExtent l="0" t="0" r="0" b="0"/>`
  const framed = place
    ? `<wp:anchor distT="25400" distB="50800" distL="114300" distR="114300" simplePos="0" ` +
      `relativeHeight="${251_659_264 + id}" behindDoc="${place.isBehind ? 1 : 0}" locked="0" layoutInCell="1" allowOverlap="1">` +
      `<wp:simplePos x="0" y="0"/>${place.position}${extent}${place.wrap}${content}</wp:anchor>`
    : `<wp:inline distT="0" distB="0" distL="0" distR="0">${extent}${content}</wp:inline>`
  return `<w:drawing>${framed}</w:drawing>`
}

interface PictureFrame extends Omit<DrawingFrame, 'place'> {
  readonly name: string
  /** The relationship that leads to its bytes. */
  readonly relation: string
  /** Percentages cut away at the left, top, right and bottom. */
  readonly crop?: readonly number[]
  /** Clockwise, in degrees. */
  readonly turn?: number
}

/** The graphic of a drawing that is a picture. */
export function pictureGraphic({
  id,
  name,
  relation,
  width,
  height,
  crop = [],
  turn = 0,
}: PictureFrame): string {
  const cut = crop.map((percent, side) => ` ${'ltrb'[side]}="${Math.round(percent * 1000)}"`).join('')
  return (
    '<wp:cNvGraphicFramePr><a:graphicFrameLocks noChangeAspect="1"/></wp:cNvGraphicFramePr>' +
    '<a:graphic><a:graphicData uri="http://schemas.openxmlformats.org/drawingml/2006/picture"><pic:pic>' +
    `<pic:nvPicPr><pic:cNvPr id="${id}" name="${name}"/><pic:cNvPicPr/></pic:nvPicPr>` +
    `<pic:blipFill><a:blip r:embed="${relation}"/>` +
    `${cut && `<a:srcRect${cut}/>`}<a:stretch><a:fillRect/></a:stretch></pic:blipFill>` +
    `<pic:spPr><a:xfrm${turn ? ` rot="${turn * 60_000}"` : ''}><a:off x="0" y="0"/><a:ext cx="${width}" cy="${height}"/></a:xfrm>` +
    '<a:prstGeom prst="rect"><a:avLst/></a:prstGeom></pic:spPr></pic:pic></a:graphicData></a:graphic>'
  )
}

export interface DrawnShape extends DrawingFrame {
  /** Its form as Word names it, such as "rect" or "line". */
  readonly kind: string
  /** Colours as #rrggbb; none where it isn't filled or has no line. */
  readonly fill?: string | undefined
  readonly line?: string | undefined
  /** The line in EMU. */
  readonly weight?: number | undefined
  readonly isDashed?: boolean | undefined
  /** Clockwise, in degrees. */
  readonly turn?: number | undefined
  /** A line rises, in place of falling. */
  readonly rises?: boolean | undefined
  /** The paragraphs in it. */
  readonly text?: string | undefined
}

const SHAPE = 'http://schemas.microsoft.com/office/word/2010/wordprocessingShape'

const solid = (colour: string | undefined): string =>
  colour ? `<a:solidFill><a:srgbClr val="${colour.slice(1)}"/></a:solidFill>` : '<a:noFill/>'

/** A line, a box or another shape, with or without text in it. Its part must declare the prefixes of drawings. */
export function shapeXml(shape: DrawnShape): string {
  const { id, width, height, kind, fill, line, weight = 9525, isDashed, turn, rises, text } = shape
  const turned = `${turn ? ` rot="${Math.round(turn * 60_000)}"` : ''}${rises ? ' flipV="1"' : ''}`
  const content =
    `<wps:cNvSpPr${text === undefined ? '' : ' txBox="1"'}/><wps:spPr>` +
    `<a:xfrm${turned}><a:off x="0" y="0"/><a:ext cx="${width}" cy="${height}"/></a:xfrm>` +
    `<a:prstGeom prst="${kind}"><a:avLst/></a:prstGeom>${solid(fill)}` +
    `<a:ln w="${weight}">${solid(line)}${isDashed ? '<a:prstDash val="dash"/>' : ''}</a:ln></wps:spPr>` +
    (text === undefined ? '' : `<wps:txbx><w:txbxContent>${text || '<w:p/>'}</w:txbxContent></wps:txbx>`) +
    '<wps:bodyPr/>'
  return (
    `<mc:AlternateContent><mc:Choice Requires="wps">` +
    drawingXml(
      shape,
      `<wp:docPr id="${id}" name="Shape ${id}"/><wp:cNvGraphicFramePr/>` +
        `<a:graphic><a:graphicData uri="${SHAPE}"><wps:wsp>${content}</wps:wsp></a:graphicData></a:graphic>`,
    ) +
    '</mc:Choice></mc:AlternateContent>'
  )
}
