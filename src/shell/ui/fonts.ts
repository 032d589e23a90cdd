// From a font name in a file to a list of fonts for a style: the font itself, its name without a script
// suffix ("Arial Cyr"), free fonts of the same widths, one that the suite brings along, and a generic family at the end.
// Many fonts have Russian letters but no "қ", "ғ" and "ҳ": those come from the suite's own, which looks alike everywhere.
import { safeFontName } from '../safe/fonts'

/** Fonts that can stand in, by lower-case name. */
const substitutes: Readonly<Record<string, readonly string[]>> = {
  calibri: ['Carlito'],
  cambria: ['Caladea'],
  arial: ['Liberation Sans', 'Arimo', 'Helvetica'],
  helvetica: ['Arial', 'Liberation Sans'],
  'times new roman': ['Liberation Serif', 'Tinos', 'Times'],
  times: ['Times New Roman', 'Liberation Serif'],
  'courier new': ['Liberation Mono', 'Cousine', 'Courier'],
  'arial narrow': ['Liberation Sans Narrow', 'Arial'],
  verdana: ['DejaVu Sans'],
  'segoe ui': ['Selawik', 'Open Sans', 'Roboto'],
  'segoe ui semibold': ['Segoe UI', 'Selawik', 'Open Sans', 'Roboto'],
  georgia: ['Noto Serif'],
  'palatino linotype': ['Palatino', 'TeX Gyre Pagella', 'P052', 'Noto Serif'],
  'trebuchet ms': ['Fira Sans', 'Open Sans', 'Roboto'],
  candara: ['Lato', 'Carlito'],
  'century gothic': ['URW Gothic'],
  bahnschrift: ['DIN Alternate', 'Roboto Condensed'],
}

const mono = /courier|consolas|mono|lucida console|cousine/i
const serif =
  /times|roman|georgia|cambria|garamond|antiqua|palatino|bookman|century(?! gothic)|minion|baskerville|caladea|tinos|pt serif|noto serif|serif$/i

/** The font-family list of a font name from a file; empty when nothing usable is left of the name. */
export function fontStack(name: unknown): string {
  const safe = safeFontName(name)
  if (!safe) return ''
  const base = safe.replace(/\s+(?:cyr|cyrillic|tur|ce|baltic|greek)$/i, '').trim()
  const key = base.toLowerCase()
  const names = [safe, base, ...(Object.hasOwn(substitutes, key) ? (substitutes[key] ?? []) : [])]
  const [own, generic] = mono.test(base)
    ? ['Cousine', 'monospace']
    : serif.test(base)
      ? ['Tinos', 'serif']
      : ['Arimo', 'sans-serif']
  return [...[...new Set([...names, own])].map(font => `'${font}'`), generic].join(', ')
}

/** What the page publishes. */
export const KelvaraFonts = { stack: fontStack }
