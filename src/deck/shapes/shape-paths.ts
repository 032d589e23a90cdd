// The outline of a preset shape for the size of its box. The names are those of Office files.
import { BODIES } from './bodies'
import { CALLOUTS } from './callouts'
import { FIGURES } from './figures'
import { FLOWCHART } from './flowchart'
import { FOREIGN } from './foreign'
import type { Outline, ShapePart } from './path'

const OUTLINES: Readonly<Record<string, Outline>> = {
  ...FIGURES,
  ...BODIES,
  ...CALLOUTS,
  ...FLOWCHART,
  ...FOREIGN,
}

export const shapeNames = (): string[] => Object.keys(OUTLINES)
/** Office files know the name too. */
export const isPreset = (name: string): boolean => Object.hasOwn(OUTLINES, name)

/** Its parts in drawing order; none for a name that isn't known. Adjustments may be absent or no numbers. */
export function shapePaths(
  name: string,
  width: number,
  height: number,
  adjustments: Readonly<Record<string, unknown>> = {},
): ShapePart[] | undefined {
  const outline = isPreset(name) ? OUTLINES[name] : undefined
  const [w, h] = [Math.max(0.01, width), Math.max(0.01, height)]
  const adj = (field: string, standard: number) => {
    const value = adjustments[field]
    const number = value === null || value === '' ? Number.NaN : Number(value)
    return (Number.isFinite(number) ? number : standard) / 100_000
  }
  return outline?.({ w, h, ss: Math.min(w, h), adj })
}

/** The older name of an arrow, and the shape of elements that name none. */
export const presetOf = ({ shape }: { shape?: string }): string =>
  shape === 'arrow' ? 'rightArrow' : (shape ?? 'rect')
