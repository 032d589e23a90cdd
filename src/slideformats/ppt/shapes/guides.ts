// Points of free forms may be results: of formulas over the shape's measure, its handles and other formulas.
import { bytesOf } from '../../../office/binary/bytes'
import type { Looks } from './paint'

const [FORMULAS, LEFT, HANDLE] = [342, 320, 327]
/** Parameters from here on name formulas. */
const FIRST_FORMULA = 0x400
const MOST = 4096

const degrees = (value: number): number => (value / 65_536 / 180) * Math.PI

type Formula = (a: number, b: number, c: number) => number

const RULES: readonly Formula[] = [
  (a, b, c) => a + b - c,
  (a, b, c) => (a * b) / (c || 1),
  (a, b) => (a + b) / 2,
  a => Math.abs(a),
  (a, b) => Math.min(a, b),
  (a, b) => Math.max(a, b),
  (a, b, c) => (a > 0 ? b : c),
  (a, b, c) => Math.hypot(a, b, c),
  (a, b) => (Math.atan2(b, a) / Math.PI) * 180 * 65_536,
  (a, b) => a * Math.sin(degrees(b)),
  (a, b) => a * Math.cos(degrees(b)),
  (a, b, c) => a * Math.cos(Math.atan2(c, b)),
  (a, b, c) => a * Math.sin(Math.atan2(c, b)),
  a => Math.sqrt(a),
  (a, b, c) => a + (b - c) * 65_536,
  (a, b, c) => c * Math.sqrt(1 - (a / (b || 1)) ** 2),
  (a, b) => a * Math.tan(degrees(b)),
]

/** The results by the numbers of the formulas. Each may use those before it; what has no value is 0. */
export function guidesOf(looks: Looks): number[] {
  const bytes = bytesOf(looks.data(FORMULAS))
  const results: number[] = []
  const named = (name: number): number => {
    if (name >= FIRST_FORMULA) return results[name - FIRST_FORMULA] ?? 0
    const isKnown = name >= LEFT && name < HANDLE + 10
    return isKnown ? (looks.value(name) ?? 0) | 0 : 0
  }
  for (let index = 0; index < Math.min(bytes.u16(0), MOST); index++) {
    const at = 6 + index * 8
    const head = bytes.u16(at)
    const [a, b, c] = [0, 1, 2].map(place => {
      const value = at + 2 + place * 2
      return head & (0x2000 << place) ? named(bytes.u16(value)) : bytes.i16(value)
    }) as [number, number, number]
    const result = RULES[head & 0x1fff]?.(a, b, c) ?? 0
    results.push(Number.isFinite(result) ? result : 0)
  }
  return results
}
