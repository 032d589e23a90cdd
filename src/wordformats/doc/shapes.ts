// Pictures, text boxes and drawn shapes: in the line, or floating at a place that the text marks.

import { pictureIn, picturesOf, placeOfEntry } from '../../office/binary/drawing/pictures'
import { propertiesIn, type ShapeProperties } from '../../office/binary/drawing/properties'
import { childOf, type DrawingRecord, recordsIn } from '../../office/binary/drawing/records'
import { isWholePicture } from '../../office/binary/drawing/whole-pictures'
import { pictureType } from '../../office/pictures/pictures'
import { _t } from '../../shell/texts/translate'
import { drawingXml, pictureGraphic, shapeXml } from '../docx/drawing-markup'
import type { Draft, Part } from './draft'
import { type Anchor, EMU_PER_TWIP, formOf, groundOf, lookOf, placeOf } from './looks/shapes'
import { type Positions, positionsAt, type WordFile } from './stored/header'

const [GROUP, SHAPE, MEASURE, SHAPE_HEAD, IN_GROUP, ENTRY] = [0xf003, 0xf004, 0xf009, 0xf00a, 0xf00f, 0xf007]
const [PICTURE, TEXT] = [260, 128]
/** What is cut away from the left, top, right and bottom. */
const CROPS = [258, 256, 259, 257] as const

/** So long is what stands before each picture in the line. */
const HEAD = 68

type Box = readonly [left: number, top: number, right: number, bottom: number]

interface Shape {
  readonly properties: ShapeProperties
  /** The number of its form, and switches such as those for turning it over. */
  readonly kind: number
  readonly switches: number
  /** Where it stands in the group around it, in the measure of that. */
  readonly box?: Box | undefined
  /** Those of a group stand behind it. */
  readonly inner: readonly Shape[]
  readonly measure?: Box | undefined
}

/** Cut-away parts as shares of the picture. */
const cropsOf = (properties: ShapeProperties | undefined): number[] =>
  CROPS.map(number => Math.min(0.99, Math.max(0, ((properties?.value(number) ?? 0) | 0) / 65_536)))

export interface Shapes {
  inLine(part: Part, offset: number): string
  floating(part: Part, place: number): string
  /** False when a picture in the line is damaged. */
  areWhole(): boolean
  /** The colour behind all pages, as Word files write it; empty where it is that of the paper. */
  readonly ground: string
}

/** `textOf` writes the text of a box; boxes may hold tables and more boxes. */
export function readShapes(
  file: WordFile,
  draft: Pick<Draft, 'out' | 'losses'>,
  textOf: (part: Part, from: number, to: number) => string,
): Shapes {
  const { data, tables, main } = file
  const names = new Map<string, string | undefined>()
  let ids = 0
  let areWhole = true

  function nameOf(key: string, read: () => Uint8Array | undefined): string | undefined {
    if (!names.has(key)) {
      const bytes = read()
      const ending = bytes && (pictureType(bytes)?.replace('image/', '') ?? 'emf')
      const name = ending && `word/media/image${names.size + 1}.${ending}`
      names.set(key, name)
      if (name && bytes) draft.out.add(name, bytes)
    }
    return names.get(key)
  }

  /** `width` and `height` are those shown, in twips. */
  function frameOf([width, height]: readonly [width: number, height: number]) {
    const inEmu = (side: number) => Math.max(0, Math.round(side * EMU_PER_TWIP))
    return { id: ++ids, width: inEmu(width), height: inEmu(height) }
  }

  function picture(
    part: Part,
    name: string,
    size: readonly [number, number],
    crops: readonly number[],
    anchor?: Anchor,
  ): string {
    const frame = frameOf(size)
    const relation = draft.out.relate(part.name, 'image', name)
    const crop = crops.some(share => share > 0) ? crops.map(share => share * 100) : []
    const graphic = pictureGraphic({ ...frame, name: `image${ids}`, relation, crop })
    const said = `<wp:docPr id="${ids}" name="Picture ${ids}"/>${graphic}`
    return drawingXml({ ...frame, place: anchor && placeOf(anchor) }, said)
  }

  function inLine(part: Part, offset: number): string {
    const end = offset + data.u32(offset)
    const head = data.u16(offset + 4)
    const kind = data.u16(offset + 6)
    areWhole &&= head === HEAD
    if (kind !== 0x64 && kind !== 0x66) return ''
    const start = offset + head + (kind === 0x66 ? 1 + data.u8(offset + head) : 0)
    const records = recordsIn(data, start, end)
    const shape = records.find(({ type }) => type === SHAPE)
    const crops = cropsOf(shape && propertiesIn(data, shape))
    const name = nameOf(`line ${offset}`, () => {
      const picture = records.find(({ type }) => type !== SHAPE)
      const { record } = (picture?.type === ENTRY && placeOfEntry(data, picture, undefined)) || {
        record: picture,
      }
      if (!record) return undefined
      areWhole &&= isWholePicture(data, record)
      return pictureIn(data, record)
    })
    if (!name) {
      // Shapes that stand in the line have such a place, too, and no picture there.
      if (records.some(({ type }) => type !== SHAPE)) draft.losses.add(_t('rasmlar'))
      return ''
    }
    const [left = 0, top = 0, right = 0, bottom = 0] = crops
    const width = (data.i16(offset + 0x1c) * data.u16(offset + 0x20) * (1 - left - right)) / 1000
    const height = (data.i16(offset + 0x1e) * data.u16(offset + 0x22) * (1 - top - bottom)) / 1000
    return picture(part, name, [width, height], crops)
  }

  // The drawings of the text and of the headers stand behind the common part.
  const place = file.place('drawings')
  const drawingsEnd = Math.min(tables.length, place.at + place.length)
  const [common] = place.length ? recordsIn(tables, place.at, drawingsEnd) : []
  const pictures = picturesOf(tables, common, main)
  const shapes = new Map<number, Shape>()
  let ground = ''
  for (let at = common?.to ?? drawingsEnd; at + 9 < drawingsEnd; ) {
    const [part] = recordsIn(tables, at + 1, drawingsEnd)
    if (!part) break
    // What lies behind the pages is a shape beside all groups.
    const behind = childOf(tables, part, SHAPE)
    const fill = behind && groundOf(propertiesIn(tables, behind))
    if (fill === 'picture') draft.losses.add(_t('sahifa foni'))
    else ground ||= fill ?? ''
    gather(part, 0)
    at = part.to
  }

  function boxIn(record: DrawingRecord, type: number): Box | undefined {
    const box = childOf(tables, record, type)
    return box && ([0, 4, 8, 12].map(offset => tables.i32(box.from + offset)) as unknown as Box)
  }

  function gather(container: DrawingRecord, depth: number): Shape[] {
    if (depth > 20) return []
    const found: Shape[] = []
    for (const record of recordsIn(tables, container.from, container.to)) {
      if (record.type === GROUP) found.push(...gather(record, depth + 1))
      if (record.type !== SHAPE) continue
      const head = childOf(tables, record, SHAPE_HEAD)
      const shape: Shape = {
        properties: propertiesIn(tables, record),
        kind: head?.instance ?? 0,
        switches: head ? tables.u32(head.from + 4) : 0,
        box: boxIn(record, IN_GROUP),
        measure: boxIn(record, MEASURE),
        inner: [],
      }
      found.push(shape)
      if (head) shapes.set(tables.u32(head.from), shape)
    }
    // A group is named by its first shape, which stands for all of them.
    const [first, ...inner] = found
    if (container.type !== GROUP || !first || depth < 2) return found
    const group: Shape = { ...first, inner }
    for (const [id, shape] of shapes) if (shape === first) shapes.set(id, group)
    return [group]
  }

  const placed = {
    main: positionsAt(tables, file.place('shapes'), 26),
    headers: positionsAt(tables, file.place('headerShapes'), 26),
  }
  const boxes = {
    main: [positionsAt(tables, file.place('textBoxes'), 22), file.parts.textBoxes[0]] as const,
    headers: [positionsAt(tables, file.place('headerTextBoxes'), 22), file.parts.headerTextBoxes[0]] as const,
  }

  function floating(part: Part, at: number): string {
    if (part.depth > 3) return ''
    const [headersStart, headersEnd] = file.parts.headers
    const inHeader = at >= headersStart && at < headersEnd
    const kind = inHeader ? 'headers' : 'main'
    const entry = entryAt(placed[kind], at - (inHeader ? headersStart : 0))
    const shape = entry === undefined ? undefined : shapes.get(tables.u32(entry))
    if (entry === undefined || !shape) return ''
    const [left = 0, top = 0, right = 0, bottom = 0] = [4, 8, 12, 16].map(offset =>
      tables.i32(entry + offset),
    )
    const anchor = { properties: shape.properties, facts: tables.u16(entry + 20), left, top }
    return shapeAt(part, shape, [right - left, bottom - top], anchor, boxes[kind], 0)
  }

  function shapeAt(
    part: Part,
    shape: Shape,
    size: readonly [number, number],
    anchor: Anchor,
    [texts, start]: readonly [Positions, number],
    depth: number,
  ): string {
    const { properties, inner, measure } = shape
    if (inner.length > 0 && depth < 10)
      return inner
        .map(one => {
          const [own, offset] = partOf(size, one.box, measure)
          const within = {
            ...anchor,
            left: anchor.left + offset[0],
            top: anchor.top + offset[1],
            isInner: true,
          }
          return shapeAt(part, one, own, within, [texts, start], depth + 1)
        })
        .join('')
    const number = properties.value(PICTURE)
    const name = number && nameOf(`number ${number}`, () => pictures(number))
    if (name) return picture(part, name, size, cropsOf(properties), anchor)
    const box = (properties.value(TEXT) ?? 0) >>> 16
    const hasText = box > 0 && box <= texts.count
    if (number || !formOf(shape.kind)) draft.losses.add(number ? _t('rasmlar') : _t('chizilgan shakllar'))
    const look = lookOf(shape, hasText)
    if (!look) return ''
    const [from, to] = hasText ? [texts.position(box - 1), texts.position(box)] : [0, 0]
    const text = hasText
      ? textOf({ ...part, depth: part.depth + 1 }, start + from, start + Math.max(from, to - 1))
      : undefined
    return shapeXml({ ...frameOf(size), place: placeOf(anchor), ...look, text })
  }
  return { inLine, floating, areWhole: () => areWhole, ground }
}

/** The size of a shape in a group of this size, and how far it stands from the corner of that. */
function partOf(
  size: readonly [number, number],
  box: Box | undefined,
  measure: Box | undefined,
): readonly [size: readonly [number, number], offset: readonly [number, number]] {
  if (!box || !measure) return [size, [0, 0]]
  const scale = ([0, 1] as const).map(
    side => size[side] / (measure[(side + 2) as 2 | 3] - measure[side] || 1),
  ) as [number, number]
  return [
    [(box[2] - box[0]) * scale[0], (box[3] - box[1]) * scale[1]],
    [(box[0] - measure[0]) * scale[0], (box[1] - measure[1]) * scale[1]],
  ]
}

function entryAt(positions: Positions, place: number): number | undefined {
  for (let index = 0; index < positions.count; index++)
    if (positions.position(index) === place) return positions.record(index)
  return undefined
}
