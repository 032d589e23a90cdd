// Pictures and text boxes: in the line, or floating at a place that the text marks.

import { pictureIn, pictureOfEntry, picturesOf } from '../../office/binary/drawing/pictures'
import { propertiesIn, type ShapeProperties } from '../../office/binary/drawing/properties'
import { type DrawingRecord, recordsIn } from '../../office/binary/drawing/records'
import { pictureType } from '../../office/pictures/pictures'
import { EMU_PER_PX, TWIPS_PER_PX } from '../../office/units'
import type { Draft, Part } from './draft'
import { type Positions, positionsAt, type WordFile } from './stored/header'

const EMU_PER_TWIP = EMU_PER_PX / TWIPS_PER_PX
const [GROUP, SHAPE, SHAPE_HEAD, ENTRY] = [0xf003, 0xf004, 0xf00a, 0xf007]
const [PICTURE, TEXT] = [260, 128]
/** What is cut away from the left, top, right and bottom. */
const CROPS = [258, 256, 259, 257] as const

interface Shape {
  readonly properties: ShapeProperties
  /** Those of a group stand behind it. */
  readonly inner: readonly Shape[]
}

/** Cut-away parts as shares of the picture. */
const cropsOf = (properties: ShapeProperties | undefined): number[] =>
  CROPS.map(number => Math.min(0.99, Math.max(0, ((properties?.value(number) ?? 0) | 0) / 65_536)))

export interface Shapes {
  inLine(part: Part, offset: number): string
  floating(part: Part, place: number): string
}

/** `textOf` writes the text of a box; boxes may hold tables and more boxes. */
export function readShapes(
  file: WordFile,
  draft: Pick<Draft, 'out'>,
  textOf: (part: Part, from: number, to: number) => string,
): Shapes {
  const { data, tables, main } = file
  const names = new Map<string, string | undefined>()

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
  function drawing(
    part: Part,
    name: string,
    size: readonly [width: number, height: number],
    crops: readonly number[],
    float = '',
  ): string {
    const [cx, cy] = size.map(side => Math.round(side * EMU_PER_TWIP))
    const cut = crops.map((share, index) => ` ${'ltrb'[index]}="${Math.round(share * 100_000)}"`).join('')
    const picture = `<wp:extent cx="${cx}" cy="${cy}"/><pic:blipFill><a:blip r:embed="${draft.out.relate(part.name, 'image', name)}"/><a:srcRect${cut}/></pic:blipFill>`
    return `<w:drawing>${float ? `<wp:anchor>${float}${picture}</wp:anchor>` : `<wp:inline>${picture}</wp:inline>`}</w:drawing>`
  }

  function inLine(part: Part, offset: number): string {
    const end = offset + data.u32(offset)
    const head = data.u16(offset + 4)
    const kind = data.u16(offset + 6)
    if (kind !== 0x64 && kind !== 0x66) return ''
    const start = offset + head + (kind === 0x66 ? 1 + data.u8(offset + head) : 0)
    const records = recordsIn(data, start, end)
    const shape = records.find(({ type }) => type === SHAPE)
    const crops = cropsOf(shape && propertiesIn(data, shape))
    const name = nameOf(`line ${offset}`, () => {
      const picture = records.find(({ type }) => type !== SHAPE)
      if (!picture) return undefined
      return picture.type === ENTRY ? pictureOfEntry(data, picture, undefined) : pictureIn(data, picture)
    })
    if (!name) return ''
    const [left = 0, top = 0, right = 0, bottom = 0] = crops
    const width = (data.i16(offset + 0x1c) * data.u16(offset + 0x20) * (1 - left - right)) / 1000
    const height = (data.i16(offset + 0x1e) * data.u16(offset + 0x22) * (1 - top - bottom)) / 1000
    return drawing(part, name, [width, height], crops)
  }

  // The drawings of the text and of the headers stand behind the common part.
  const place = file.place('drawings')
  const drawingsEnd = Math.min(tables.length, place.at + place.length)
  const [common] = place.length ? recordsIn(tables, place.at, drawingsEnd) : []
  const pictures = picturesOf(tables, common, main)
  const shapes = new Map<number, Shape>()
  for (let at = common?.to ?? drawingsEnd; at + 9 < drawingsEnd; ) {
    const [part] = recordsIn(tables, at + 1, drawingsEnd)
    if (!part) break
    gather(part, 0)
    at = part.to
  }

  function gather(container: DrawingRecord, depth: number): Shape[] {
    if (depth > 20) return []
    const found: Shape[] = []
    for (const record of recordsIn(tables, container.from, container.to)) {
      if (record.type === GROUP) found.push(...gather(record, depth + 1))
      if (record.type !== SHAPE) continue
      const head = recordsIn(tables, record.from, record.to).find(({ type }) => type === SHAPE_HEAD)
      const shape: Shape = { properties: propertiesIn(tables, record), inner: [] }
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
    const [left, top, right, bottom] = [4, 8, 12, 16].map(offset => tables.i32(entry + offset))
    const wrap = (tables.u16(entry + 20) >> 5) & 15
    const size = [(right ?? 0) - (left ?? 0), (bottom ?? 0) - (top ?? 0)] as const
    const around =
      (wrap === 0 || wrap === 2 || wrap === 4 ? '<wp:wrapSquare/>' : '') +
      `<wp:positionH><wp:posOffset>${Math.round((left ?? 0) * EMU_PER_TWIP)}</wp:posOffset></wp:positionH>`
    return shapeXml(part, shape, size, around, boxes[kind], 0)
  }

  function shapeXml(
    part: Part,
    { properties, inner }: Shape,
    size: readonly [number, number],
    around: string,
    [texts, start]: readonly [Positions, number],
    depth: number,
  ): string {
    if (inner.length > 0 && depth < 10)
      return inner.map(shape => shapeXml(part, shape, size, around, [texts, start], depth + 1)).join('')
    const picture = properties.value(PICTURE)
    const name = picture && nameOf(`number ${picture}`, () => pictures(picture))
    if (name) return drawing(part, name, size, cropsOf(properties), around)
    const box = (properties.value(TEXT) ?? 0) >>> 16
    if (box === 0 || box > texts.count) return ''
    const [from, to] = [texts.position(box - 1), texts.position(box)]
    const text = textOf({ ...part, depth: part.depth + 1 }, start + from, start + Math.max(from, to - 1))
    return `<w:pict><w:txbxContent>${text}</w:txbxContent></w:pict>`
  }
  return { inLine, floating }
}

function entryAt(positions: Positions, place: number): number | undefined {
  for (let index = 0; index < positions.count; index++)
    if (positions.position(index) === place) return positions.record(index)
  return undefined
}
