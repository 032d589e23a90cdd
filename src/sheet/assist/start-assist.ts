// Everything that helps with formulas, begun for a screen, and the commands for it.
import { CATS } from '../../formula/help/categories'
import { menu } from '../../shell/ui/menu'
import { type CommandTable, commands } from '../screen/commands'
import type { SheetScreen } from '../screen/screen'
import { startCompletion } from './completion'
import { startErrorChip } from './error-chip'
import type { FormulaGuide } from './guide/guide'
import { insertFnText } from './insert-function'
import { enclosingFn } from './typed-formula'

/**
 * The error chip, the commands and the caller all share one guide, so whichever of them opens it
 * reaches the same panel.
 */
export function startAssist(screen: SheetScreen): FormulaGuide {
  const guide = lateGuide(screen)
  startCompletion(screen)
  startErrorChip(screen, error => void guide.open(error))
  commands.add(assistCommands(guide))
  return guide
}

/** The panel comes when somebody opens it. */
function lateGuide(screen: SheetScreen): FormulaGuide {
  // Undefined until the first open(); close() before that does nothing.
  let guide: FormulaGuide | undefined
  return {
    async open(target) {
      const { createGuide } = await import('./guide/guide')
      // Checked after the await and assigned in the same step, so two quick calls of open() can't
      // create two panels.
      guide ??= createGuide(screen)
      await guide.open(target)
    },
    close: () => guide?.close(),
  }
}

const assistCommands = (guide: FormulaGuide): CommandTable => ({
  insertFn: {
    label: 'Funksiya qoʻshish',
    short: 'Funksiya',
    icon: 'fx',
    keys: 'Shift+F3',
    keysIn: 'page',
    duringEdit: true,
    async run(screen) {
      const { chooseFunction } = await import('./insert-dialog')
      const choice = await chooseFunction()
      // Details lead to the guide and leave the formula as it is; a plain choice is written into
      // the cell. Null, from a dialog left without a choice, does neither.
      if (choice?.details) await guide.open(choice.name)
      else if (choice) insertFnText(screen, choice.name)
    },
  },
  formulaGuide: {
    label: 'Formulalar yoʻriqnomasi',
    short: 'Yoʻriqnoma',
    tip: 'Har bir funksiya: oddiy izoh, namuna va natija',
    icon: 'book',
    duringEdit: true,
    inReadOnly: true,
    // Opens at the function whose bracket is still open at the end of the text, without its first
    // sign: "=SUM(A1;IF(B1" gives IF. With all brackets closed, or no edit going on, the guide
    // opens without a target.
    run: ({ edit }) => guide.open(edit.open ? enclosingFn(edit.text.slice(1))?.name : undefined),
  },
  /** A menu of the functions of one kind, which the pressed control names. */
  fnCat: {
    label: 'Funksiyalar',
    icon: 'fx',
    opensMenu: true,
    duringEdit: true,
    // A control that names no kind gets 'math'; a kind that CATS doesn't have gives a menu without
    // items.
    run(screen, { anchor = null, value = 'math' }) {
      const kinds: Readonly<Record<string, readonly string[]>> = CATS
      menu(
        anchor,
        (kinds[value] ?? []).map(name => ({ label: name, action: () => insertFnText(screen, name) })),
      )
    },
  },
})
