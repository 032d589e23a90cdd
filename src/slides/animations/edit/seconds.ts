// Times as the ribbon's fields show and take them: seconds, with the decimal sign of the interface.
import { showDecimal } from '../../../shell/texts/decimals'

/** Milliseconds; undefined for what is no time. */
export function readSeconds(text: string): number | undefined {
  const seconds = text.trim() ? Number(text.replace(',', '.')) : Number.NaN
  return Number.isFinite(seconds) && seconds >= 0 ? Math.round(seconds * 1000) : undefined
}

export const showSeconds = (ms: number): string => showDecimal(Math.round(ms / 100) / 10)

export const within = (value: number, least: number, most: number): number =>
  Math.min(most, Math.max(least, value))
