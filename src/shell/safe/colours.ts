// Colours from files, on their way into styles.

/** A colour as "#rrggbb", whether written so, short, or without "#"; anything else gives the fallback. */
export function safeColor(colour: unknown): string | undefined
export function safeColor<T>(colour: unknown, fallback: T): string | T
export function safeColor(colour: unknown, fallback?: unknown): unknown {
  const text = String(colour ?? '').trim()
  if (/^#[0-9a-f]{6}$/i.test(text)) return text
  if (/^#[0-9a-f]{3}$/i.test(text)) return text.replace(/[^#]/g, '$&$&')
  if (/^[0-9a-f]{6}$/i.test(text)) return `#${text}`
  return fallback
}

/**
 * Any way in which files write colours ("#abc", "#aabbcc", "#aabbccdd", "rgb(…)", "rgba(…)") as "#rrggbb" in lower
 * case, with two more digits when one can see through it; undefined for all else. The one gate into SVG and styles
 * for colours of drawings.
 */
export function paintColor(colour: unknown): string | undefined {
  const text = String(colour ?? '')
    .trim()
    .toLowerCase()
  const [, digits] = /^#?([0-9a-f]{6}(?:[0-9a-f]{2})?)$/.exec(text) ?? []
  if (digits) return opaque(`#${digits}`)
  if (/^#[0-9a-f]{3,4}$/.test(text)) return opaque(text.replace(/[^#]/g, '$&$&'))
  const [, list = ''] = /^rgba?\(([\d\s.,/%]+)\)$/.exec(text) ?? []
  const [red, green, blue, alpha = 255] = (list.match(/[\d.]+%?/g) ?? []).map((part, at) => {
    const value = part.endsWith('%') ? Number.parseFloat(part) * 2.55 : Number(part) * (at === 3 ? 255 : 1)
    return Math.min(255, Math.round(value))
  })
  if (red === undefined || green === undefined || blue === undefined) return undefined
  const channels = [red, green, blue, alpha]
  if (channels.some(Number.isNaN)) return undefined
  return opaque(`#${channels.map(channel => channel.toString(16).padStart(2, '0')).join('')}`)
}

const opaque = (colour: string): string =>
  colour.endsWith('ff') && colour.length === 9 ? colour.slice(0, 7) : colour

/** A colour as the six upper-case digits that Office files take. */
export const hex = (colour: unknown, fallback = '000000'): string =>
  paintColor(colour)?.slice(1, 7).toUpperCase() ?? fallback
