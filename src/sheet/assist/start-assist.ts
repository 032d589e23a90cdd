// Everything that helps with formulas, begun for a screen, and the commands for it.
import { CATS } from '../../formula/help/categories'
import { menu } from '../../shell/ui/menu'
import { type CommandTable, commands } from '../screen/commands'
import type { SheetScreen } from '../screen/screen'
import { startCompletion } from './completion'
import { startErrorChip } from './error-chip'
import { createGuide, type FormulaGuide } from './guide/guide'
import { chooseFunction } from './insert-dialog'
import { insertFnText } from './insert-function'
import { enclosingFn } from './typed-formula'

export function startAssist(screen: SheetScreen): FormulaGuide {
  const guide = createGuide(screen)
  startCompletion(screen)
  startErrorChip(screen, error => void guide.open(error))
  commands.add(assistCommands(guide))
  return guide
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
      const choice = await chooseFunction()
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
    run: ({ edit }) => guide.open(edit.open ? enclosingFn(edit.text.slice(1))?.name : undefined),
  },
  /** A menu of the functions of one kind, which the pressed control names. */
  fnCat: {
    label: 'Funksiyalar',
    icon: 'fx',
    opensMenu: true,
    duringEdit: true,
    run(screen, { anchor = null, value = 'math' }) {
      const kinds: Readonly<Record<string, readonly string[]>> = CATS
      menu(
        anchor,
        (kinds[value] ?? []).map(name => ({ label: name, action: () => insertFnText(screen, name) })),
      )
    },
  },
})
