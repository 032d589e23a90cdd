// The menu of what can be pasted of copied cells.
import { _t } from '../../../shell/texts/translate'
import { menu } from '../../../shell/ui/menu'
import type { PasteMode } from '../../model/clipboard/paste'

/**
 * Offers four ways to paste and hands the mode of the chosen one to the caller's `paste`, which
 * does the work.
 */
export function pasteSpecialMenu(
  anchor: Element | null | undefined,
  paste: (mode: PasteMode) => void,
): HTMLElement {
  // Used only without an anchor: in a window 1000 wide and 800 high the menu gets x 400 and y 320.
  const middle = { x: innerWidth / 2 - 100, y: innerHeight / 2 - 80 }
  return menu(
    anchor ?? null,
    [
      {
        label: _t('Faqat qiymatlar'),
        icon: 'paste',
        kbd: 'Ctrl+Shift+V',
        action: () => paste('values'),
      },
      { label: _t('Faqat formatlar'), icon: 'brush', action: () => paste('formats') },
      { label: _t('Formulalar (formatsiz)'), icon: 'fx', action: () => paste('formulas') },
      {
        label: _t('Transpozitsiya (qator ↔ ustun)'),
        icon: 'replace',
        action: () => paste('transpose'),
      },
    ],
    anchor ? {} : middle,
  )
}
