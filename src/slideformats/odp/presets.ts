// The named shapes of OpenDocument as the presets of decks, with their adjustments.

import { isPreset } from '../../deck/shapes/shape-paths'
import { FOREIGN, officeName } from '../../office/open-document/shape-names'

/** Undefined for shapes that Office files don't know. */
export function presetOf(type: string): string | undefined {
  const name = officeName(type)
  return isPreset(name) ? name : undefined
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
