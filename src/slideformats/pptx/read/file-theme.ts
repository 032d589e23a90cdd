// The theme of a file from elsewhere as the deck's own theme.

import { cleanTheme } from '../../../deck/cleaning/clean-theme'
import { stripeOf } from '../../../deck/tables/cell-colors'
import type { DeckTheme } from '../../../deck/themes/types'
import { contrast } from '../../../office/colors/contrast'
import { colorIn } from '../../../office/colors/drawing-colors'
import { find, kid } from '../../../office/xml'
import { _t } from '../../../shell/texts/translate'
import { type Ground, themeGround } from './backgrounds'
import type { Template, ThemeStyles } from './page'
import { runLook } from './text/looks'

/** `name` is the theme's own; `ground` lies behind most slides. */
export function fileTheme(
  name: string | undefined,
  styles: ThemeStyles,
  master: Template | undefined,
  ground: Ground | undefined,
): DeckTheme | undefined {
  const { colors, names } = styles.colors
  // The mapping in names decides first, then the usual pairs, then the name as it is: without a
  // mapping 'bg2' leads to 'lt2', while 'accent1' is looked up directly. The fallback covers a
  // scheme without that colour.
  const role = (usual: string, fallback: string) =>
    colors.get(names?.get(usual) ?? { tx1: 'dk1', bg1: 'lt1', tx2: 'dk2', bg2: 'lt2' }[usual] ?? usual) ??
    fallback
  // Undefined when the first level of the style gives no colour; role steps in then.
  const textColor = (style: string) =>
    colorIn(
      runLook(find(kid(kid(kid(master?.root, 'p:txStyles'), style), 'a:lvl1pPr'), 'a:defRPr')).fill,
      styles.colors,
    )
  // Needed before the other colours: it is the title's last resort, and the muted colour as well.
  const text = textColor('p:bodyStyle') ?? role('tx1', '#000000')
  const colours = {
    title: textColor('p:titleStyle') ?? role('tx2', text),
    text,
    muted: text,
    accent: role('accent1', '#4472c4'),
    accent2: role('accent2', '#ed7d31'),
    onAccent: '#ffffff',
    tableBody: role('bg1', '#ffffff'),
    tableLine: '#bfbfbf',
  }
  // The second ground of a light theme may be a dark one.
  const second = role('bg2', '#f2f2f2')
  const called = name || _t('Fayl mavzusi')
  // The second ground stripes tables if text on it reaches a contrast of 4.5; otherwise stripeOf
  // makes a colour from the others, which have to exist by then. A ground that themeGround can't
  // express gives way to 'bg1', then to white.
  return cleanTheme({
    name: called,
    label: called,
    bg: themeGround(ground) ?? { c1: role('bg1', '#ffffff') },
    deco: [],
    fonts: { title: styles.majorFont, body: styles.minorFont },
    colors: { ...colours, tableAlt: contrast(text, second) >= 4.5 ? second : stripeOf(colours) },
    scheme: Object.fromEntries(colors),
  })
}
