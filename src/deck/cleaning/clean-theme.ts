// A theme from a file or a stored deck, made safe and whole.
import { safeColor } from '../../shell/safe/colours'
import { safeFontName } from '../../shell/safe/fonts'
import {
  type Check,
  type Fields,
  isRecord,
  listOf,
  number,
  numberWithin,
  oneOf,
  orElse,
  recordOf,
  text,
} from '../../shell/safe/records'
import { THEMES } from '../themes/built-in'
import type { ColorScheme, DeckTheme, Decoration, ThemeBackground, ThemeColors } from '../themes/types'

/**
 * Colours that differ only in case come out as the same text.
 */
const color: Check<string> = value => safeColor(value)?.toLowerCase()
const coordinate = orElse(number, () => 0)
/**
 * Longer texts are cut to their first 80 code units, not refused.
 */
const short: Check<string> = value => text(value)?.slice(0, 80)

const decoration = recordOf<Decoration>({
  s: orElse(oneOf('rect', 'ellipse'), () => 'rect'),
  x: coordinate,
  y: coordinate,
  w: coordinate,
  h: coordinate,
  fill: orElse(color, () => '#000000'),
  a: numberWithin(0, 1),
})

/**
 * Only the first colour has a fallback, so a background of one plain colour is complete.
 */
const background = recordOf<ThemeBackground>({
  c1: orElse(color, () => '#ffffff'),
  c2: color,
  ang: number,
})

/** Each colour that is missing comes from the plainest theme. */
const plain = (THEMES as { oddiy: DeckTheme }).oddiy.colors
/**
 * The checks are built from the roles of the plain theme when the module loads. A role that it
 * lacks gets no check here, so new roles have to be added there too.
 */
const colors = recordOf<ThemeColors>(
  Object.fromEntries(
    Object.entries(plain).map(([role, fallback]) => [role, orElse(color, () => fallback)]),
  ) as unknown as Fields<ThemeColors>,
)

/**
 * Of these twelve roles an absent one stays absent, while one with a text that is no colour
 * becomes black.
 */
const scheme: Check<ColorScheme> = value =>
  isRecord(value)
    ? Object.fromEntries(
        ['dk1', 'lt1', 'dk2', 'lt2', 'accent1', 'accent2', 'accent3', 'accent4', 'accent5', 'accent6']
          .concat('hlink', 'folHlink')
          .flatMap(role =>
            typeof value[role] === 'string' ? [[role, color(value[role]) ?? '#000000']] : [],
          ),
      )
    : undefined

/** Undefined for what is no theme at all. */
export const cleanTheme: Check<DeckTheme> = value => {
  // Only a value that is no record is refused. An empty record still gives a whole theme, with a
  // white background, no decorations, the default fonts and the plain colours.
  if (!isRecord(value)) return undefined
  const fonts = isRecord(value.fonts) ? value.fonts : {}
  const label = short(value.label)
  const known = scheme(value.scheme)
  // The key is fixed, whatever the value says of itself. Label and scheme are left out rather than
  // set to undefined, and decorations after the twentieth are dropped.
  return {
    key: 'custom',
    name: short(value.name) ?? '',
    ...(label && { label }),
    bg: background(value.bg) ?? { c1: '#ffffff' },
    deco: (listOf(decoration)(value.deco) ?? []).slice(0, 20),
    fonts: {
      title: safeFontName(fonts.title) ?? 'Calibri Light',
      body: safeFontName(fonts.body) ?? 'Calibri',
    },
    colors: colors(value.colors) ?? plain,
    ...(known && { scheme: known }),
  }
}
