// Protection: a protected sheet changes only where its cells are marked as unlocked.

import { h } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import { modal } from '../../shell/ui/modal'
import { toast } from '../../shell/ui/toast'
import { checkPassword, hasPassword } from '../../workbook/protection/password'
import type { SheetModel } from '../../workbook/workbook'
import { activeStyle, styleSelection } from '../format/style-selection'
import { changeWorkbook } from '../screen/change'
import type { CommandTable } from '../screen/commands'
import type { SheetScreen } from '../screen/screen'

/**
 * Switches the protection of the sheet on and off, and marks the selected cells as open to changes
 * under it. The two depend on each other: marks can be changed only while the protection is off,
 * so cells are marked first and the sheet is protected afterwards. Switching off a sheet that has
 * a password goes through askPassword, and a refusal there leaves the sheet as it was.
 */
export const protectionCommands: CommandTable = {
  protect: {
    label: 'Varaqni himoyalash',
    short: 'Varaqni\nhimoyalash',
    icon: 'lock',
    on: ({ sheet }) => Boolean(sheet.protect?.on),
    run: switchProtection,
  },
  unlockCells: {
    label: 'Himoyasiz kataklar',
    short: 'Himoyasiz\nkataklar',
    icon: 'unlock',
    run: unlockCells,
  },
}

async function switchProtection(screen: SheetScreen): Promise<void> {
  const { sheet } = screen
  const on = !sheet.protect?.on
  // Only switching off asks for the password; switching on goes straight to the change.
  if (!on && hasPassword(sheet) && !(await askPassword(sheet))) return screen.focus()
  const changed = changeWorkbook(screen, () => {
    // A new object replaces what was there, and switching off removes the property altogether
    // instead of storing false.
    if (on) sheet.protect = { on: true }
    else delete sheet.protect
  })
  // The message appears only if the change was really made.
  if (changed)
    toast(
      on
        ? _t('Varaq himoyalandi: faqat «himoyasiz» deb belgilangan kataklar oʻzgartiriladi')
        : _t('Varaq himoyasi olib tashlandi'),
      3500,
    )
  screen.focus()
}

function unlockCells(screen: SheetScreen): void {
  if (screen.sheet.protect?.on) {
    toast(_t('Avval varaq himoyasini olib tashlang'))
    return
  }
  // One value is worked out for the whole selection before any style is touched. A mixed selection
  // thus ends up alike, where switching each cell by itself would only swap the marks. Locked is
  // stored as undefined, not as false.
  const unlocked = activeStyle(screen).unlocked ? undefined : true
  styleSelection(screen, style => {
    style.unlocked = unlocked
  })
  toast(
    unlocked
      ? _t('Belgilangan kataklar himoyadan chiqarildi (varaq himoyalanganda ham tahrirlanadi)')
      : _t('Belgilangan kataklar yana himoyalanadi'),
    3500,
  )
}

/** True when the typed password opens the sheet; the user is told why not. */
async function askPassword(sheet: SheetModel): Promise<boolean> {
  const input = h('input', { type: 'password', class: 'inp', autocomplete: 'off' })
  const body = h('label', { class: 'field' }, h('span', null, _t('Parol')), input)
  const ok = await modal(_t('Varaq parol bilan himoyalangan'), body, [
    { label: _t('Bekor qilish'), value: false },
    { label: 'OK', value: true, primary: true },
  ])
  // Dismissing the question is no wrong answer, so it brings no message.
  if (!ok) return false
  const answer = await checkPassword(sheet, input.value)
  if (answer === 'wrong') toast(_t('Parol notoʻgʻri'))
  else if (answer === 'unknown')
    toast(_t('Bu parolni tekshirib boʻlmaydi — varaq himoyalanganicha qoladi'), 4000)
  // Only 'right' opens the sheet. A password that can't be checked keeps it protected, just as a
  // wrong one does.
  return answer === 'right'
}
