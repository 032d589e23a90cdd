// The colours between two others.

/** From the first colour (0) to the second (1), channel by channel. A missing colour is white. */
export function mixColor(from = '#ffffff', to = '#ffffff', part: number): string {
  const share = Math.min(1, Math.max(0, part))
  const channel = (color: string, i: number): number => Number.parseInt(color.slice(i, i + 2), 16)
  const mixed = [1, 3, 5].map(i => Math.round(channel(from, i) + (channel(to, i) - channel(from, i)) * share))
  return `#${mixed.map(value => value.toString(16).padStart(2, '0')).join('')}`
}
