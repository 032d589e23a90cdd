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
