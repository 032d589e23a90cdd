// What is known of a slide while its shapes become elements.
import type { ShapeProperties } from '../../office/binary/drawing/properties'
import { type DrawingRecord, recordsIn } from '../../office/binary/drawing/records'
import type { Deck } from './deck'
import { type Looks, looksOf } from './shapes/paint'
import type { Shape } from './shapes/shapes'
import { numberingOf } from './text/numbering'
import { type FieldTexts, type SlideText, type TextContext, textsOf } from './text/text'

export interface SlideContext extends TextContext {
  readonly deck: Deck
  /** The texts of the slide that stand in the list of slides. */
  readonly listed: readonly SlideText[]
  readonly fields: FieldTexts
  /** Shapes of the master by their ids: others name them for what they don't say themselves. */
  readonly masterShapes: ReadonlyMap<number, Shape>
  /** Whether a placeholder of this kind is drawn. */
  draws(placeholder: number): boolean
}

const [TEXT, TEXT_NUMBER, RULER] = [0xf00d, 0x0f9e, 0x0fa6]
const MASTER_SHAPE = 769

export const looksOfShape = ({ masterShapes }: SlideContext, { properties }: Shape): Looks => {
  const layers: (ShapeProperties | undefined)[] = [properties]
  let next = properties.value(MASTER_SHAPE)
  // A title master may name shapes of the main master; damaged files name them in a ring.
  for (let steps = 0; next !== undefined && steps < 4; steps++) {
    const master = masterShapes.get(next)
    layers.push(master?.properties)
    next = master?.properties.value(MASTER_SHAPE)
  }
  return looksOf(layers)
}

export function textOf(
  { deck, listed, fields }: Pick<SlideContext, 'deck' | 'listed' | 'fields'>,
  { record }: Shape,
): SlideText | undefined {
  const { bytes } = deck
  const box = recordsIn(bytes, record.from, record.to).find(({ type }) => type === TEXT)
  const records: DrawingRecord[] = box ? recordsIn(bytes, box.from, box.to) : []
  const number = records.find(({ type }) => type === TEXT_NUMBER)
  const text = textsOf(deck, records, fields)[0] ?? (number && listed[bytes.u32(number.from)])
  // The ruler stands with the shape, also where its text stands in the list.
  const ruler = text?.ruler ?? records.find(({ type }) => type === RULER)
  return text && { ...text, ...(ruler && { ruler }), numbering: text.numbering ?? numberingOf(bytes, record) }
}

export const boxOf = ({ place }: Shape) => ({
  x: Math.round(place.left),
  y: Math.round(place.top),
  w: Math.round(Math.abs(place.width)),
  h: Math.round(Math.abs(place.height)),
})
