// Beside the active cell: the button that opens the choices of its list, and the tip for what to type there.

import { h } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import { menu } from '../../shell/ui/menu'
import { toast } from '../../shell/ui/toast'
import type { DvRule } from '../../workbook/tool-records'
import { ruleAt } from '../../workbook/validation/check'
import { choicesOf } from '../../workbook/validation/choices'
import { shownText } from '../../workbook/values/shown-text'
import { oneCell } from '../grid/places/merges'
import type { SheetScreen } from '../screen/screen'

const MOST_CHOICES = 500

/** Returns what opens the choices of the active cell. */
export function startChoiceButton(screen: SheetScreen): () => void {
  const { grid } = screen
  const title = _t('Roʻyxatdan tanlash (Alt+↓)')
  const button = h('button', {
    type: 'button',
    class: 'dv-btn no-print',
    tabindex: '-1',
    title,
    'aria-label': title,
    hidden: true,
    text: '▼',
    // The cell keeps the focus, and the press isn't one on the grid.
    onmousedown: (event: Event) => {
      event.preventDefault()
      event.stopPropagation()
    },
    onclick: open,
  })
  const tip = h('div', { class: 'dv-tip no-print', role: 'note', hidden: true })

  const rule = (): DvRule | undefined => {
    const { sheet, active, edit } = screen
    return edit.open ? undefined : ruleAt(sheet, active.r, active.c)
  }

  function place(): void {
    const found = rule()
    const { x, y, w, h: high } = grid.rectOf(oneCell(screen.active))
    button.hidden = found?.type !== 'list' || found.noDrop === true
    if (!button.hidden) {
      const size = matchMedia('(pointer: coarse)').matches ? 32 : 18
      grid.place(button, { x: x + w + 1, y: y + high - size, w: size, h: size })
    }
    const [head, text] = [found?.promptTitle, found?.prompt]
    tip.hidden = !(found?.showPrompt && (head || text))
    if (tip.hidden) return
    tip.replaceChildren(h('b', { hidden: !head }, head), h('span', null, text))
    grid.place(tip, { x: x + 8, y: y + high + 6, w: 0, h: 0 })
    // As large as its text.
    tip.style.width = tip.style.height = 'auto'
  }

  function open(): void {
    const { workbook, evaluation, current, active, sheet } = screen
    const found = rule()
    if (found?.type !== 'list') return
    const choices = choicesOf(workbook, evaluation, current, found, active.r, active.c)
    if (choices.length === 0) {
      toast(_t('Roʻyxat boʻsh'))
      return
    }
    const shown = shownText(sheet, (r, c) => evaluation.value(current, r, c), active.r, active.c)
    const rows = choices.slice(0, MOST_CHOICES).map(({ text }) => ({
      label: text,
      on: text === shown,
      action: () => {
        screen.edit.write(active, text)
        screen.focus()
      },
    }))
    // By keyboard the choice goes on in the menu.
    menu(button, rows, { focus: !button.matches(':active, :hover') })
  }

  grid.inner.append(button, tip)
  for (const event of ['selection', 'drawn', 'edit', 'change'] as const) screen.on(event, place)
  return open
}
