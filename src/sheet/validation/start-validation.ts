// What may be typed into cells: asked when an edit is committed, helped by a list and a tip beside the active cell, and
// looked through for what got in by other ways.
import { $ } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import { toast } from '../../shell/ui/toast'
import { mayStand, ruleAt, wrongCells } from '../../workbook/validation/check'
import type { CommandTable } from '../screen/commands'
import type { Refusal } from '../screen/hooks'
import type { SheetScreen } from '../screen/screen'
import { startChoiceButton } from './choice-button'

/**
 * The hooks, the listeners and the commands share the set marked: markWrong fills it, clear
 * empties it and isMarked reads it. The commands are returned for the caller to add.
 */
export function startValidation(screen: SheetScreen): CommandTable {
  /** The cells with a ring, on the sheet that is shown. */
  let marked = new Set<string>()
  const clear = () => {
    // Without rings there is nothing to wipe, so ordinary edits cost no repaint here.
    if (marked.size === 0) return
    marked = new Set()
    screen.grid.repaint()
  }
  // The rings show what was found at one moment and aren't looked up again, so they go as soon as
  // something changes.
  for (const event of ['edit', 'change', 'sheets'] as const) screen.on(event, clear)
  screen.join({
    // null lets the value in: where there is no rule, where the rule doesn't report errors, or
    // where the value fits. An empty title or message gets the standard text, too.
    validate: (si, { r, c }, value): Refusal | null => {
      const { workbook, evaluation } = screen
      const sheet = workbook.sheets[si]
      const rule = sheet && ruleAt(sheet, r, c)
      if (!rule?.showErr || mayStand(workbook, evaluation, rule, { si, r, c }, value)) return null
      return {
        style: rule.errorStyle ?? 'stop',
        title: rule.errorTitle || _t('Notoʻgʻri qiymat'),
        message: rule.error || _t('Bu katakka faqat belgilangan shartga mos qiymat kiritiladi.'),
      }
    },
    // The key has to be built just as in markWrong. It holds no sheet, so the index of the sheet
    // is ignored.
    isMarked: (_, r, c) => marked.size > 0 && marked.has(`${r} ${c}`),
  })

  function markWrong(): void {
    const { sheet, workbook, evaluation, current } = screen
    if (!sheet.dv) {
      toast(_t('Bu varaqda tekshirish qoidalari yoʻq'))
      return
    }
    const wrong = wrongCells(workbook, evaluation, current)
    // The set is replaced even when nothing is wrong, so the repaint below also takes away rings
    // from an earlier search.
    marked = new Set(wrong.map(({ r, c }) => `${r} ${c}`))
    const [first] = wrong
    if (first) screen.goTo(first)
    screen.grid.repaint()
    toast(
      first
        ? _t('Qoidaga mos kelmaydigan kataklar: {n}', { n: wrong.length })
        : _t('Hamma qiymatlar qoidaga mos'),
      3500,
    )
  }

  const openList = startChoiceButton(screen)
  /** The list of a heading is that of its filter. */
  const openListHere = () => {
    const { r, c } = screen.active
    // The menu of a filter needs its drawn button to hang on. Where the hook or the grid finds
    // none, the list of the cell's own rule is opened.
    const button = screen.hooks.filterButton(screen.current, r, c) && $(`#grid [data-fc="${c}"]`)
    if (button) screen.hooks.openFilter(c, button)
    else openList()
  }
  return {
    dvMenu: {
      label: 'Maʼlumotlarni tekshirish',
      short: 'Tekshirish##data',
      icon: 'validate',
      menu: () => [
        {
          label: _t('Tekshirish qoidasi...'),
          action: async () => (await import('./validation-dialog')).askValidation(screen),
        },
        { label: _t('Notoʻgʻri qiymatlarni belgilash'), action: markWrong },
        { label: _t('Belgilarni tozalash'), action: clear },
      ],
    },
    openList: { label: 'Roʻyxatdan tanlash', keys: 'Alt+ArrowDown', run: openListHere },
  }
}
