// Where shapes stand, and how those look that are drawn: lines, boxes and the like.
import { isPresetName, presetName } from '../../../office/binary/drawing/presets'
import { isOn, type ShapeProperties } from '../../../office/binary/drawing/properties'
import { EMU_PER_PX, TWIPS_PER_PX } from '../../../office/units'
import type { DrawingPlace, DrawnShape } from '../../docx/drawing-markup'

export const EMU_PER_TWIP = EMU_PER_PX / TWIPS_PER_PX

export interface Anchor {
  readonly properties: ShapeProperties
  /** The bits behind the corners of the shape. */
  readonly facts: number
  /** In twips. */
  readonly left: number
  readonly top: number
  /** It belongs to a group, which stands where the properties say. */
  readonly isInner?: boolean
}

/** What places are counted from, and at which side of that something stands, by their numbers. */
const FROM = {
  H: ['margin', 'page', 'column', 'character'],
  V: ['margin', 'page', 'paragraph', 'line'],
} as const
const SIDES = {
  H: ['', 'left', 'center', 'right', 'inside', 'outside'],
  V: ['', 'top', 'center', 'bottom', 'inside', 'outside'],
} as const
/** Later versions say both in the properties of the shape. */
const SAID = { H: [0x38f, 0x390], V: [0x391, 0x392] } as const
/** How text flows around, by numbers; in all other ways it does so in a square. */
const [ABOVE_AND_BELOW, NOT_AT_ALL] = [1, 3]
const BEHIND_TEXT = 0x4000

/** Some shapes can't stand in the line by themselves, but are to be seen there. */
const IN_LINE = [1343, 0] as const

/** Undefined for what stands in the line. */
export function placeOf({ properties, facts, left, top, isInner }: Anchor): DrawingPlace | undefined {
  if (isOn(properties, ...IN_LINE) && !isInner) return undefined
  const along = (axis: 'H' | 'V', bits: number, offset: number) => {
    const [side, from] = SAID[axis].map(number => properties.value(number))
    const align = isInner ? '' : SIDES[axis][side ?? 0]
    const place = align
      ? `<wp:align>${align}</wp:align>`
      : `<wp:posOffset>${Math.round(offset * EMU_PER_TWIP)}</wp:posOffset>`
    return `<wp:position${axis} relativeFrom="${FROM[axis][from ?? bits] ?? FROM[axis][2]}">${place}</wp:position${axis}>`
  }
  const wrap = (facts >> 5) & 15
  return {
    position: along('H', (facts >> 1) & 3, left) + along('V', (facts >> 3) & 3, top),
    wrap:
      wrap === ABOVE_AND_BELOW
        ? '<wp:wrapTopAndBottom/>'
        : wrap === NOT_AT_ALL
          ? '<wp:wrapNone/>'
          : '<wp:wrapSquare wrapText="bothSides"/>',
    isBehind: wrap === NOT_AT_ALL && (facts & BEHIND_TEXT) !== 0,
  }
}

const TEXT_BOX = 202

/** The form of a shape as Word names it; undefined for those that only their file describes. */
export function formOf(kind: number): string | undefined {
  if (kind === TEXT_BOX) return 'rect'
  const name = presetName(kind)
  return name && isPresetName(name) ? name : undefined
}

const [TURN, FILL, LINE, WEIGHT, DASHES] = [4, 385, 448, 459, 462]
const [FILLS, LINES, HIDDEN] = [
  [447, 4],
  [511, 3],
  [959, 1],
] as const
/** They turn a shape over from left to right and from top to bottom. */
const [OVER, UNDER] = [0x40, 0x80]

/** A number whose lowest byte is red; others point to schemes that text has none of. */
function colourOf(number: number | undefined, usual: string): string {
  if (number === undefined || number > 0xff_ff_ff) return usual
  return `#${[0, 8, 16].map(bits => ((number >> bits) & 255).toString(16).padStart(2, '0')).join('')}`
}

const [FILL_KIND, WHITE] = [384, '#ffffff']

/** The colour behind the pages, "picture" for all that is no colour, and nothing for white paper. */
export function groundOf(properties: ShapeProperties): string | undefined {
  if (!isOn(properties, ...FILLS)) return undefined
  if (properties.value(FILL_KIND)) return 'picture'
  const colour = colourOf(properties.value(FILL), WHITE)
  return colour === WHITE ? undefined : colour.slice(1).toUpperCase()
}

type Look = Pick<DrawnShape, 'kind' | 'fill' | 'line' | 'weight' | 'isDashed' | 'turn' | 'rises'>

/** Undefined for forms that nobody draws here, and for what is hidden. What holds text is at least a box. */
export function lookOf(
  { properties, kind, switches }: { properties: ShapeProperties; kind: number; switches: number },
  hasText: boolean,
): Look | undefined {
  const form = formOf(kind) ?? (hasText ? 'rect' : undefined)
  if (!form || isOn(properties, ...HIDDEN)) return undefined
  const isLine = /^line$|Connector\d$/.test(form)
  const isFilled = !isLine && isOn(properties, ...FILLS) !== false
  const hasLine = isOn(properties, ...LINES) !== false
  if (!isFilled && !hasLine && !hasText) return undefined
  return {
    kind: form,
    fill: isFilled ? colourOf(properties.value(FILL), '#ffffff') : undefined,
    line: hasLine ? colourOf(properties.value(LINE), '#000000') : undefined,
    weight: properties.value(WEIGHT),
    isDashed: (properties.value(DASHES) ?? 0) > 0,
    turn: ((properties.value(TURN) ?? 0) | 0) / 65_536,
    rises: isLine && ((switches & OVER) !== 0) !== ((switches & UNDER) !== 0),
  }
}
