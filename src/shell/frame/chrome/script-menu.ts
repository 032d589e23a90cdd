// The script label of the status bar ("Oʻzbek (lotin)") offers to convert the document. The commands are the
// ribbon's own: the menu presses their buttons.

import { $ } from '../../base/dom'
import { _t } from '../../texts/translate'
import { type MenuItem, menu } from '../../ui/menu'
import { ribbonControl } from '../late-panels'

/**
 * Turns the label into a button for a menu whose rows are built anew at each click, so they follow
 * the ribbon controls that can be found at that moment. Without the label nothing is wired.
 */
export function startScriptMenu(): void {
  const label = $('#stLang')
  if (!label) return
  label.classList.add('st-click')
  label.title = _t('Lotin ↔ Кирилл oʻgirish')
  label.addEventListener('mousedown', event => event.preventDefault())
  label.addEventListener('click', () => {
    const element = menu(label, entries())
    // The menu stands 4 pixels above the label, and its height is known once it has been made.
    // With the label at 100 and a height of 150 the result is -54, which is raised to 4.
    const top = label.getBoundingClientRect().top - 4 - element.offsetHeight
    element.style.top = `${Math.max(4, top)}px`
  })
}

function entries(): MenuItem[] {
  // No button, no row. The button is looked up again when the row is chosen.
  const command = (text: string, icon: string, cmd: string): MenuItem[] =>
    button(cmd) ? [{ label: text, icon, action: () => button(cmd)?.click() }] : []
  const fix = command(_t('Oʻ, gʻ va tutuq belgisini toʻgʻrilash'), 'replace', 'fixApos')
  return [
    { header: _t('Yozuvni oʻgirish') },
    ...command(_t('Lotin → Кирилл'), 'translit', 'toCyr'),
    ...command(_t('Кирилл → Lotin'), 'translit2', 'toLat'),
    ...command(_t('Lotin → Yangi alifbo'), 'translit3', 'toNew'),
    ...command(_t('Yangi alifbo → Lotin'), 'translit4', 'fromNew'),
    ...(fix.length > 0 ? (['-', ...fix] as const) : []),
  ]
}

const button = (cmd: string): HTMLElement | null => ribbonControl(`[data-cmd="${cmd}"]`)
