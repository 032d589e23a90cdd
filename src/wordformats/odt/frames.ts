// Frames hold a picture, a text box, or an object: a chart, an equation, a table. Drawn shapes may hold text too.

import { PALETTE } from '../../charts/chart-svg'
import { readChart } from '../../charts/files/open-document'
import { CHART_TYPE, chartXml } from '../../charts/files/write-chart'
import { isPresetName } from '../../office/binary/drawing/presets'
import { FOREIGN, officeName } from '../../office/open-document/shape-names'
import type { Properties } from '../../office/open-document/styles'
import { attr, count, deep, kid, kids, points } from '../../office/open-document/xml'
import { pictureSize, pictureType } from '../../office/pictures/pictures'
import { shownPicture } from '../../office/pictures/shown-pictures'
import type { XmlElement } from '../../office/plain-tree'
import { EMU_PER_PX } from '../../office/units'
import { xmlText } from '../../office/xml-text'
import { safeColor } from '../../shell/safe/colours'
import { _t } from '../../shell/texts/translate'
import { type DrawingPlace, drawingXml, pictureGraphic, shapeXml } from '../docx/drawing-markup'
import { equationXml } from './equations'
import type { Odt, Spot } from './odt'

/**
 * An inch has 914,400 EMU and 72 points.
 */
const EMU_PER_POINT = 12_700
/** The size of charts and pictures that tell none, in px. */
const USUAL = { width: 480, height: 270 }

/**
 * A missing length gives 0, which the callers take as not told.
 */
const emu = (length: string | undefined): number => Math.round((points(length) ?? 0) * EMU_PER_POINT)

/**
 * What pictures, charts and shapes have in common; width and height are in EMU.
 */
interface Frame {
  /**
   * Also part of the names of chart parts and of pictures in the markup, so it must be unique in
   * the document.
   */
  readonly id: number
  readonly width: number
  readonly height: number
  readonly place: DrawingPlace | undefined
  /** What it shows, told for those who don't see it. */
  readonly said: string
}

/** What stands in the line for a frame or a shape. */
export function frameXml(odt: Odt, spot: Spot, frame: XmlElement): string {
  // A group is taken apart: its members are written one after another, groups within it likewise.
  if (frame.localName === 'g')
    return kids(frame)
      .map(inner => frameXml(odt, spot, inner))
      .join('')
  const graphic = odt.styles.resolve('graphic', 'graphic', attr(frame, 'style-name'))
  const box = kid(frame, 'text-box')
  // Whatever isn't a frame is a shape and holds its own text; a frame with a text box hands over
  // the box as the holder.
  if (frame.localName !== 'frame' || box) return shapeOf(odt, spot, frame, box ?? frame, graphic)
  const object = kid(frame, 'object')
  // An empty answer means that the object couldn't be written, and leads on to its picture.
  const xml = object && objectXml(odt, spot, frame, object, graphic)
  if (xml) return xml
  // Objects of other programs stay as their picture.
  const picture = pictureXml(odt, spot, frame, graphic)
  // Content beyond the listed kinds is reported as an embedded object even if a picture stands for
  // it. A missing picture is reported only when that isn't the case.
  if (kids(frame).some(({ localName }) => !SHOWN.has(localName)))
    odt.losses.add(_t('joylashtirilgan obyektlar'))
  else if (!picture) odt.losses.add(_t('rasmlar'))
  return picture
}

/** What a frame with a picture may hold. */
const SHOWN = new Set([
  'image',
  'title',
  'desc',
  'contour-polygon',
  'contour-path',
  'event-listeners',
  'glue-point',
])

/** The elements that are drawn. */
export const DRAWN =
  'frame g line rect ellipse circle custom-shape connector path polyline polygon regular-polygon measure caption'.split(
    ' ',
  )

function frameOf(
  odt: Odt,
  frame: XmlElement,
  graphic: Properties,
  usual: { readonly width: number; readonly height: number } = USUAL,
): Frame {
  // A size of 0 counts as missing, so the least width steps in for it.
  const width = emu(attr(frame, 'width')) || emu(graphic['min-width'])
  const height = emu(attr(frame, 'height')) || emu(attr(kid(frame, 'text-box'), 'min-height'))
  const id = odt.newId()
  const text = (name: string) => kid(frame, name)?.textContent?.trim()
  const alt = text('desc') || text('title')
  // Height over width. With only one side given, the other follows: a picture of 400 × 100 has
  // 0.25, and a width of 200 gives a height of 50. With neither, the usual size is turned from px
  // into EMU.
  const shape = usual.height / usual.width
  return {
    id,
    width: width || (height ? Math.round(height / shape) : usual.width * EMU_PER_PX),
    height: height || (width ? Math.round(width * shape) : usual.height * EMU_PER_PX),
    place: placeOf(frame, graphic),
    said: `<wp:docPr id="${id}" name="${xmlText(attr(frame, 'name') ?? '') || `Drawing ${id}`}"${alt ? ` descr="${xmlText(alt)}"` : ''}/>`,
  }
}

/**
 * Word's names for what a position is measured from, for each axis. Those not listed fall back in
 * `placeOf`.
 */
const FROM = {
  H: new Map([
    ['page', 'page'],
    ['page-content', 'margin'],
    ['page-start-margin', 'leftMargin'],
    ['page-end-margin', 'rightMargin'],
    ['char', 'character'],
  ]),
  V: new Map([
    ['page', 'page'],
    ['page-content', 'margin'],
    ['line', 'line'],
  ]),
} as const

/** Undefined for what stands in the line like a letter. */
function placeOf(frame: XmlElement, graphic: Properties): DrawingPlace | undefined {
  if (attr(frame, 'anchor-type') === 'as-char') return undefined
  // Lines give two ends instead of a corner, so the smallest of the given values is the edge. With
  // none given, `Math.min` answers `Infinity`, which `along` turns into 0.
  const [left, top] = [
    ['x', 'x1', 'x2'],
    ['y', 'y1', 'y2'],
  ].map(names => Math.min(...names.flatMap(name => (attr(frame, name) ? [emu(attr(frame, name))] : []))))
  const isOnPage = attr(frame, 'anchor-type') === 'page'
  const along = (axis: 'H' | 'V', usual: string, offset = 0) => {
    const name = axis === 'H' ? 'horizontal' : 'vertical'
    // The two formats differ in the word for the middle.
    const side = graphic[`${name}-pos`]?.replace('middle', 'center')
    // A relation that Word has no name for is replaced by the page for frames anchored to it,
    // otherwise by the column or the paragraph.
    const from = FROM[axis].get(graphic[`${name}-rel`] ?? '') ?? (isOnPage ? 'page' : usual)
    // Positions such as `from-left` aren't sides, so they fail the test and the offset holds.
    const place =
      side && /^(left|center|right|top|bottom|inside|outside)$/.test(side)
        ? `<wp:align>${side}</wp:align>`
        : `<wp:posOffset>${Number.isFinite(offset) ? offset : 0}</wp:posOffset>`
    return `<wp:position${axis} relativeFrom="${from}">${place}</wp:position${axis}>`
  }
  // Where the style says nothing, text runs through the frame. Only then can the frame lie behind
  // the text.
  const { wrap = 'run-through' } = graphic
  return {
    position: along('H', 'column', left) + along('V', 'paragraph', top),
    wrap: wrapOf(wrap),
    isBehind: wrap === 'run-through' && graphic['run-through'] === 'background',
  }
}

function wrapOf(wrap: string): string {
  if (wrap === 'run-through') return '<wp:wrapNone/>'
  // Here `none` means that no text stands beside the frame, not that there is no wrapping; Word's
  // `wrapNone` is the case above.
  if (wrap === 'none') return '<wp:wrapTopAndBottom/>'
  // Values without a match of their own, such as `parallel`, let text stand on both sides.
  const sides = wrap === 'left' || wrap === 'right' ? wrap : wrap === 'biggest' ? 'largest' : 'bothSides'
  return `<wp:wrapSquare wrapText="${sides}"/>`
}

/** Files give lengths to cut away from a picture of its natural size. */
function cropOf(graphic: Properties, { width, height }: { width: number; height: number }): number[] {
  // The lengths come as top, right, bottom, left, and become px at 0.75 points each. The result is
  // in percent and in another order: left, top, right, bottom. A cut of 7.5pt at the top of a
  // picture 200 px high is 10 px, or 5.
  const cuts = /^rect\((.*)\)$/.exec(graphic['clip'] ?? '')?.[1]?.split(/[\s,]+/) ?? []
  const [top = 0, right = 0, bottom = 0, left = 0] = cuts.map(cut => (points(cut) ?? 0) / 0.75)
  const crop = [left / width, top / height, right / width, bottom / height].map(share => share * 100)
  // Cuts of a tenth of a percent or less on each side are rounding and not worth a crop. A
  // negative share, or one of 99 and more, drops the crop as a whole.
  return crop.some(share => share > 0.1) && crop.every(share => share >= 0 && share < 99) ? crop : []
}

/** Anticlockwise and in radians, among other changes. */
const turnOf = (frame: XmlElement): number => {
  // Word wants degrees clockwise, hence the minus: `rotate(-1.5708)` gives 90. Other steps of the
  // transform are ignored.
  const turn = /rotate\s*\((-?[\d.]+)\)/.exec(attr(frame, 'transform') ?? '')?.[1]
  return turn === undefined ? 0 : Math.round((-Number(turn) * 180) / Math.PI)
}

function pictureXml(odt: Odt, { part }: Spot, frame: XmlElement, graphic: Properties): string {
  // A frame may hold the same picture in several formats; the first that `shownPicture` accepts is
  // taken.
  const bytes = deep(frame, 'image')
    .map(odt.file.pictureBytes)
    .find(one => one && shownPicture(one))
  if (!bytes) return ''
  // Serves both the proportions of the frame and the shares of the crop, which have to start from
  // the same size.
  const natural = pictureSize(bytes) ?? USUAL
  const { place, said, ...own } = frameOf(odt, frame, graphic, natural)
  // Relations belong to the part that refers to them, so a picture in a header is related from the
  // header.
  const relation = odt.out.relate(part, 'image', nameOfPicture(odt, bytes))
  const crop = cropOf(graphic, natural)
  const name = `image${own.id}`
  const content = pictureGraphic({ ...own, name, relation, crop, turn: turnOf(frame) })
  return drawingXml({ ...own, place }, said + content)
}

/**
 * Keyed by the array object and not by its content: equal bytes in another array are stored again.
 * Entries go when the array does.
 */
const known = new WeakMap<Uint8Array, string>()

/** A picture that stands in several places is stored once. */
function nameOfPicture({ out, newId }: Odt, bytes: Uint8Array): string {
  const before = known.get(bytes)
  // The map outlives a single document, so a remembered name counts only if this package has a
  // part by it.
  if (before && out.has(before)) return before
  // `image/png` gives `png`, and `image/svg+xml` gives `svg` rather than `xml`. Pictures of
  // unknown type are named `emf`.
  const ending =
    pictureType(bytes)?.replace(/^image\/(svg)?.*?(\w+)$/, (_, svg, kind) => svg ?? kind) ?? 'emf'
  const name = `word/media/image${newId()}.${ending}`
  out.add(name, bytes)
  known.set(bytes, name)
  return name
}

const CHART = 'http://schemas.openxmlformats.org/drawingml/2006/chart'

/**
 * Tries a chart, then an equation, then a table. An empty string sends `frameXml` on to the
 * picture.
 */
function objectXml(odt: Odt, spot: Spot, frame: XmlElement, object: XmlElement, graphic: Properties): string {
  const { file, out } = odt
  const chart = readChart(object, file)
  if (chart) {
    // Takes the id first, since the name of the part is made from it.
    const { place, said, ...own } = frameOf(odt, frame, graphic)
    const name = `word/charts/chart${own.id}.xml`
    const series = chart.series.map(({ name: title = '', vals = [], ...look }) => ({
      name: title,
      vals,
      ...look,
    }))
    out.add(name, chartXml(chart, { cats: chart.cats, series }, PALETTE), CHART_TYPE)
    const link = `<c:chart xmlns:c="${CHART}" r:id="${out.relate(spot.part, 'chart', name)}"/>`
    const content = `<a:graphic><a:graphicData uri="${CHART}">${link}</a:graphicData></a:graphic>`
    return drawingXml({ ...own, place }, `${said}<wp:cNvGraphicFramePr/>${content}`)
  }
  // `./Object 1` leads to the part `Object 1/content.xml`.
  const path = (attr(object, 'href') ?? '').replace(/^\.\//, '')
  // Content that stands within the object itself goes before a part of the package.
  const content = object.firstElementChild ?? (path ? file.part(`${path}/content.xml`) : undefined)
  // The equation may be the root of the content or lie deeper in it.
  const [math] = content?.localName === 'math' ? [content] : deep(content, 'math')
  if (math) return equationXml(math)
  const [sheet] = deep(kid(kid(content, 'body'), 'spreadsheet'), 'table')
  // Cells are written only where no picture shows them, and only those of the first sheet.
  const text = sheet && !deep(frame, 'image').some(odt.file.picture) ? sheetXml(sheet) : ''
  if (!text) return ''
  // The table keeps the texts but is no workbook any more, so the user is told.
  odt.losses.add(_t('joylashtirilgan obyektlar'))
  const { said: _, ...own } = frameOf(odt, frame, graphic)
  return shapeXml({ ...own, kind: 'rect', text })
}

/** Counts of damaged files are any number. */
const MOST_CELLS = 64

/** The cells of a small workbook as they read, where no picture shows them. */
function sheetXml(sheet: XmlElement): string {
  // Works on the texts alone; formulas and looks of the cells are left behind.
  const rows = deep(sheet, 'table-row').map(row => {
    const cells = kids(row).flatMap(cell => {
      const text = kids(cell, 'p')
        .map(({ textContent }) => textContent)
        .join(' ')
      return Array<string>(text ? count(cell, 'number-columns-repeated', MOST_CELLS) : 1).fill(text)
    })
    // Drops empty cells at the end: `a`, empty, `b`, empty keeps three. A row without text becomes
    // empty, as `findLastIndex` gives -1.
    return cells.slice(0, cells.findLastIndex(text => text) + 1)
  })
  // Empty rows at the end go too, while those between filled ones stay and keep the distance.
  const filled = rows.slice(0, rows.findLastIndex(row => row.length > 0) + 1)
  const width = Math.max(0, ...filled.map(row => row.length))
  if (width === 0) return ''
  const cellXml = (text = '') =>
    `<w:tc><w:tcPr/><w:p><w:r><w:t xml:space="preserve">${xmlText(text)}</w:t></w:r></w:p></w:tc>`
  // Shorter rows are filled up with empty cells, so that each has as many as the grid has columns.
  const lines = filled.map(
    row => `<w:tr>${Array.from({ length: width }, (_, at) => cellXml(row[at])).join('')}</w:tr>`,
  )
  // A text box must not end with a table, hence the empty paragraph behind it.
  return `<w:tbl><w:tblPr/><w:tblGrid>${'<w:gridCol/>'.repeat(width)}</w:tblGrid>${lines.join('')}</w:tbl><w:p/>`
}

/** Elements that are a form by themselves. */
const FORMS = new Map([
  ['frame', 'rect'],
  ['rect', 'rect'],
  ['ellipse', 'ellipse'],
  ['circle', 'ellipse'],
  ['line', 'line'],
  ['connector', 'line'],
])

/** The form of a shape as Word names it; undefined for those that only its file describes. */
function formOf(frame: XmlElement): string | undefined {
  // A shape without a named geometry is judged by its element alone; paths and polygons aren't in
  // `FORMS` and have no form.
  const type = attr(kid(frame, 'enhanced-geometry'), 'type')
  if (type === undefined) return FORMS.get(frame.localName)
  const name = officeName(type)
  return isPresetName(name) || (FOREIGN.test(type) && /^[a-z]+\d*$/i.test(name)) ? name : undefined
}

/** `holder` has the text of a box or a shape. */
function shapeOf(odt: Odt, spot: Spot, frame: XmlElement, holder: XmlElement, graphic: Properties): string {
  // Boxes and shapes differ below in where their colours and lines come from.
  const isBox = holder !== frame
  const form = formOf(frame)
  // Drawings that wait for a paragraph of the page don't want one in here.
  const { waiting } = odt
  // Emptied while the inner text is written, so that the drawings waiting outside aren't placed in
  // it. Afterwards they come back, before those that the inner text left over.
  odt.waiting = ''
  const text = odt.write(odt, { ...spot, place: 'text-box' }, kids(holder))
  odt.waiting = waiting + odt.waiting
  // Empty paragraphs don't count as text; a drawing, a table, a field or a control does.
  const hasText = /<w:(drawing|t|fldSimple|tbl|sdt)\b/.test(text)
  // Gradients, hatches and pictures as fill are reported as well, since the shape gets a plain
  // colour in their place.
  if (!form || !/^(none|solid)$/.test(graphic['fill'] ?? 'solid')) odt.losses.add(_t('chizilgan shakllar'))
  // A shape of unknown form still saves its text in a rectangle. Without text, nothing is drawn.
  const kind = form ?? (hasText ? 'rect' : undefined)
  if (!kind) return ''
  // Used for lines only; other shapes lack these attributes and get zeros.
  const [x1, x2, y1, y2] = ['x1', 'x2', 'y1', 'y2'].map(name => emu(attr(frame, name))) as [
    number,
    number,
    number,
    number,
  ]
  const isLine = kind === 'line'
  const own = frameOf(odt, frame, graphic)
  const colour = (name: string, usual: string) => safeColor(graphic[name], usual) || usual
  // The border reads like `0.5pt solid #000000`, and its first word is the width.
  const border = points(graphic['border']?.split(' ')[0])
  // A box has no fill unless its style names a colour. A shape is filled unless told otherwise,
  // and a line never.
  const fill = isBox
    ? safeColor(graphic['background-color'] ?? graphic['fill-color'], '')
    : (graphic['fill'] ?? 'solid') === 'none' || isLine
      ? ''
      : colour('fill-color', '#729fcf')
  // A box has a line only if its border begins with a length; a shape has one unless its stroke is
  // `none`.
  const hasLine = isBox ? border !== undefined : (graphic['stroke'] ?? 'solid') !== 'none'
  // What would be invisible is left out.
  if (!fill && !hasLine && !hasText) return ''
  // A line takes its size from its ends. From (0, 10) to (20, 0) the product of the differences is
  // negative, so it rises. Lines are at least 3175 EMU thick, a quarter of a point, because files
  // may give 0 for the thinnest.
  return shapeXml({
    ...own,
    ...(isLine && { width: Math.abs(x2 - x1), height: Math.abs(y2 - y1) }),
    kind,
    fill: fill || undefined,
    line: hasLine
      ? colour(isBox ? 'border-color' : 'stroke-color', isBox ? '#000000' : '#3465a4')
      : undefined,
    weight: Math.max(3175, isBox ? Math.round((border ?? 0) * EMU_PER_POINT) : emu(graphic['stroke-width'])),
    isDashed: graphic['stroke'] === 'dash',
    rises: isLine && (x2 - x1) * (y2 - y1) < 0,
    turn: turnOf(frame),
    text: hasText ? text : undefined,
  })
}
