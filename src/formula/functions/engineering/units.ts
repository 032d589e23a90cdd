// Converting between units of measure. Their names are case-sensitive.
import { E } from '../../values'
import { clean15, num, roundTo, str } from '../arguments'
import type { FunctionTable } from '../entry'

/** The size of each unit in terms of the first of its kind. */
const KINDS: readonly Readonly<Record<string, number>>[] = [
  { m: 1, km: 1000, cm: 0.01, mm: 0.001, mi: 1609.344, yd: 0.9144, ft: 0.3048, in: 0.0254, Nmi: 1852 },
  { g: 1, kg: 1000, mg: 0.001, t: 1e6, lbm: 453.59237, ozm: 28.349523125 },
  { l: 1, L: 1, ml: 0.001, mL: 0.001, gal: 3.785411784, m3: 1000, 'm^3': 1000 },
  { s: 1, sec: 1, mn: 60, min: 60, hr: 3600, day: 86400, d: 86400, yr: 31557600 },
  { m2: 1, 'm^2': 1, ha: 1e4, km2: 1e6, 'km^2': 1e6, ar: 100, ft2: 0.09290304, 'ft^2': 0.09290304 },
  { J: 1, kJ: 1000, cal: 4.1868, kcal: 4186.8, Wh: 3600, kWh: 3.6e6 },
  { W: 1, kW: 1000, HP: 745.69987158227, h: 745.69987158227 },
  { Pa: 1, kPa: 1000, atm: 101325, mmHg: 133.322387415, bar: 1e5, psi: 6894.757293168361 },
  { 'm/s': 1, 'km/h': 1 / 3.6, mph: 0.44704, kn: 1852 / 3600 },
  { bit: 1, byte: 8, kbyte: 8000, Mbyte: 8e6, Gbyte: 8e9 },
]

/**
 * One lookup for all kinds, so a name may stand in only one of them: a later one would replace the
 * earlier. The kind is the position in KINDS and serves only to tell whether two units can be
 * converted. A Map finds nothing for names such as "constructor", which a plain object would
 * inherit.
 */
const units = new Map(
  KINDS.flatMap((sizes, kind) =>
    Object.entries(sizes).map(([name, size]) => [name, { kind, size }] as const),
  ),
)

/** A temperature scale: where water freezes, and how many of its degrees make a kelvin. */
interface Scale {
  freezing: number
  degrees: number
}

/**
 * Names of the same scale share one object, and convertTemperature relies on that to see that
 * nothing has to change.
 */
const celsius: Scale = { freezing: 0, degrees: 1 }
const fahrenheit: Scale = { freezing: 32, degrees: 1.8 }
const kelvin: Scale = { freezing: 273.15, degrees: 1 }
const temperatures: ReadonlyMap<string, Scale> = new Map([
  ['C', celsius],
  ['cel', celsius],
  ['F', fahrenheit],
  ['fah', fahrenheit],
  ['K', kelvin],
  ['kel', kelvin],
])

/** Behind the twelfth decimal a shift leaves only dust. */
const shift = (value: number, by: number): number => (by === 0 ? value : roundTo(value + by, 12))

function convertTemperature(value: number, from: Scale, to: Scale): number {
  // Compared by identity, so "C" to "cel" also ends here and skips the rounding to twelve
  // decimals.
  if (from === to) return clean15(value)
  // Goes by way of the distance from freezing, where all scales meet: 212 °F is 180 of its degrees
  // above, 180 × 1 / 1.8 = 100 kelvins, and with 273.15 added 373.15 K.
  const aboveFreezing = (shift(value, -from.freezing) * to.degrees) / from.degrees
  return clean15(shift(aboveFreezing, to.freezing))
}

function convert(value: number, from: string, to: string): number {
  // Temperatures need a shift and not just a factor, so they are kept apart and tried first. One
  // paired with another kind of unit falls through and ends as #N/A, since units doesn't hold it.
  const [scale, scaleTo] = [temperatures.get(from), temperatures.get(to)]
  if (scale && scaleTo) return convertTemperature(value, scale, scaleTo)
  const [unit, unitTo] = [units.get(from), units.get(to)]
  if (!unit || !unitTo || unit.kind !== unitTo.kind) throw E.NA
  // Through the first unit of the kind: 2 mi are 3218.688 m, and divided by 1000 that is 3.218688
  // km.
  return clean15((value * unit.size) / unitTo.size)
}

export const unitFunctions = {
  CONVERT: {
    args: 'son,birlikdan,birlikka',
    lift: 'all',
    fn: ([value, from, to]) => convert(num(value), str(from), str(to)),
  },
} satisfies FunctionTable
