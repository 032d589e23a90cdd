// The formulas by which shapes compute their outlines.

export interface Measure {
  left: number
  top: number
  width: number
  height: number
  /** The shape itself, in hundredths of a millimetre. */
  real: readonly [width: number, height: number]
}

/**
 * Looked up by lower-cased name. Angles are radians, as `Math` has them.
 */
const FUNCTIONS: Readonly<Record<string, (...values: number[]) => number>> = {
  abs: Math.abs,
  sqrt: Math.sqrt,
  sin: Math.sin,
  cos: Math.cos,
  tan: Math.tan,
  atan: Math.atan,
  atan2: Math.atan2,
  min: Math.min,
  max: Math.max,
  // Zero counts as no: "if(0,5,7)" gives 7.
  if: (condition = 0, yes = 0, no = 0) => (condition > 0 ? yes : no),
}
/**
 * The sticky flag ends the reading at the first character that is no sign, and what follows is
 * dropped. Numbers carry no minus of their own, so "3-2" is read as three signs and not as 3
 * beside -2.
 */
const SIGNS = /\s*(\?\w+|\$\d+|(?:\d+\.?\d*|\.\d+)(?:e[-+]?\d+)?|[a-z]\w*|[-+*/(),])/giy
/** Formulas use others, and damaged ones themselves. */
const DEEPEST = 200

/** Gives what a term stands for: a number, an adjustment ("$0"), a formula ("?f1") or a measure ("right"). */
export function formulasOf(
  formulas: ReadonlyMap<string, string>,
  modifiers: readonly number[],
  { left, top, width, height, real }: Measure,
): (term: string) => number {
  const names: Readonly<Record<string, number>> = {
    left,
    top,
    right: left + width,
    bottom: top + height,
    width,
    height,
    logwidth: real[0],
    logheight: real[1],
    pi: Math.PI,
    hasfill: 1,
    hasstroke: 1,
  }
  // Kept for as long as the returned function lives, so a formula that many terms share is worked
  // out once.
  const results = new Map<string, number>()
  let depth = 0

  function meaningOf(term: string): number {
    if (term.startsWith('$')) return modifiers[Number(term.slice(1))] || 0
    if (!term.startsWith('?')) return names[term.toLowerCase()] ?? (Number(term) || 0)
    const name = term.slice(1)
    const known = results.get(name)
    // A formula that uses itself ends here with 0 instead of overflowing the stack. One named "a"
    // that says "?a+1" is evaluated 201 times, innermost first, and comes to 201.
    if (known !== undefined || depth > DEEPEST) return known ?? 0
    depth++
    const result = evaluate(formulas.get(name) ?? '0')
    depth--
    // Infinite results and NaN, as after a division by zero, are stored as 0, so that they don't
    // spread into other formulas.
    results.set(name, Number.isFinite(result) ? result : 0)
    return results.get(name) ?? 0
  }

  function evaluate(formula: string): number {
    const signs = [...formula.matchAll(new RegExp(SIGNS))].map(([, sign = '']) => sign)
    let at = 0
    // Moves on only when the sign fits; `sum`, `product` and `single` share this place.
    const takes = (sign: string) => signs[at] === sign && Boolean(++at)
    const sum = (): number => {
      let value = product()
      for (;;) {
        if (takes('+')) value += product()
        else if (takes('-')) value -= product()
        else return value
      }
    }
    const product = (): number => {
      let value = single()
      for (;;) {
        if (takes('*')) value *= single()
        else if (takes('/')) value /= single()
        else return value
      }
    }
    const single = (): number => {
      // A sign before a value binds closer than the operators: "-2*3" is (-2)*3.
      if (takes('-')) return -single()
      if (takes('+')) return single()
      if (takes('(')) {
        const value = sum()
        takes(')')
        return value
      }
      // A formula that breaks off goes on with 0, so "3+" is 3.
      const term = signs[at++] ?? '0'
      const own = Object.hasOwn(FUNCTIONS, term.toLowerCase()) ? FUNCTIONS[term.toLowerCase()] : undefined
      if (!own || !takes('(')) return meaningOf(term)
      const values = [sum()]
      while (takes(',')) values.push(sum())
      takes(')')
      return own(...values)
    }
    return sum()
  }
  return meaningOf
}
