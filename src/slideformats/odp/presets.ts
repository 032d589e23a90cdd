// The named shapes of OpenDocument by the names that Office files and decks have for them.

import { isPreset } from '../../deck/shapes/shape-paths'

const NAMES: Readonly<Record<string, string>> = {
  'round-rectangle': 'roundRect',
  'isosceles-triangle': 'triangle',
  'right-triangle': 'rtTriangle',
  cross: 'plus',
  ring: 'donut',
  forbidden: 'noSmoking',
  circle: 'ellipse',
  smiley: 'smileyFace',
  lightning: 'lightningBolt',
  paper: 'foldedCorner',
  'pentagon-right': 'homePlate',
  'four-headed-arrow': 'quadArrow',
  'notched-right-arrow': 'notchedRightArrow',
  'left-right-arrow': 'leftRightArrow',
  'up-down-arrow': 'upDownArrow',
  'rectangular-callout': 'wedgeRectCallout',
  'round-rectangular-callout': 'wedgeRoundRectCallout',
  'round-callout': 'wedgeEllipseCallout',
  'cloud-callout': 'cloudCallout',
  'vertical-scroll': 'verticalScroll',
  'horizontal-scroll': 'horizontalScroll',
  bang: 'star12',
  'brace-pair': 'bracePair',
  'bracket-pair': 'bracketPair',
}

/** Shapes that came from Office files say so in their names, and have the adjustments of those. */
const FOREIGN = /^ooxml-/
export const plainType = (type: string): string => type.replace(FOREIGN, '')

/** Undefined for shapes that Office files don't know. */
export function presetOf(type: string): string | undefined {
  const name = plainType(type).replace(/^flowchart/, 'flowChart')
  if (Object.hasOwn(NAMES, name)) return NAMES[name]
  if (name === 'rectangle') return 'rect'
  const camel = name.replace(/-(\w)/g, (_, letter: string) => letter.toUpperCase())
  return isPreset(camel) ? camel : undefined
}

/** A corner of 3600 is the usual one; it is a share of 21,600. */
const ROUND = 100_000 / 21_600

/** The adjustments of a preset; undefined when they mean something else there. */
export function adjustmentsOf(type: string, modifiers: string): Record<string, number> | undefined {
  const values = modifiers
    .trim()
    .split(/[\s,]+/)
    .filter(Boolean)
    .map(Number)
  if (!values.every(Number.isFinite)) return undefined
  if (type === 'round-rectangle') return { adj: Math.round((values[0] ?? 3600) * ROUND) }
  if (values.length && !FOREIGN.test(type)) return undefined
  return Object.fromEntries(
    values.map((value, at) => [values.length > 1 ? `adj${at + 1}` : 'adj', Math.round(value)]),
  )
}
