// The theme of a presentation, from its first master.
import type { DeckTheme } from '../../deck/themes/types'
import type { Deck } from './deck'
import { schemeOf, textStyles } from './masters'
import { listedParts, MASTERS, type Presentation } from './parts'

/**
 * The order counts: themeOf takes the colours apart by their place, as it does with the scheme of
 * a master.
 */
export const DEFAULT_SCHEME = [
  '#ffffff',
  '#000000',
  '#808080',
  '#000000',
  '#bbe0e3',
  '#333399',
  '#009999',
  '#99cc00',
]

/** New slides and shapes look like those of the file. */
export function themeOf(presentation: Presentation, fonts: Deck['fonts']): DeckTheme {
  // Only the first master counts. Without one, or where it yields no scheme, the default colours
  // stand in.
  const master = listedParts(presentation, MASTERS)[0]?.record
  const [background, text, shadow, title, fill, accent, link, followed] =
    (master && schemeOf(presentation.bytes, master)) ?? DEFAULT_SCHEME
  const styles = textStyles(presentation, master)
  // Takes the font of the outermost level; a style without a font uses number 0. An empty name
  // falls back to Arial too, hence || and not ??.
  const fontOf = (kind: number) => fonts.get(styles(kind, 0).characters.font ?? 0) || 'Arial'
  // A scheme with fewer than eight entries leaves some undefined. They become black here, but stay
  // undefined in `scheme` below.
  const colour = (value: string | undefined) => value ?? '#000000'
  return {
    key: 'custom',
    name: 'PowerPoint',
    bg: { c1: colour(background) },
    deco: [],
    fonts: { title: fontOf(0), body: fontOf(1) },
    colors: {
      title: colour(title),
      text: colour(text),
      muted: colour(text),
      accent: colour(accent),
      accent2: colour(link),
      onAccent: colour(background),
      tableBody: colour(background),
      tableAlt: colour(fill),
      tableLine: colour(shadow),
    },
    scheme: {
      lt1: background,
      dk1: text,
      dk2: title,
      lt2: shadow,
      accent1: fill,
      accent2: accent,
      hlink: link,
      folHlink: followed,
    },
  }
}
