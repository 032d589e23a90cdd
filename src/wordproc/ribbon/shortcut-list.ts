// The list of keys that F1 shows. A row whose command isn't in the table stays out of it.
import { type ShortcutSection, showShortcuts } from '../../shell/input/shortcut-help'
import { _t } from '../../shell/texts/translate'
import { CMD, type CommandTable } from '../editing/commands'

/**
 * Turns a written table of keys into the sections that the help window shows. `sections` holds the
 * rows, `shortcutList` drops those whose named command is missing and cuts the rest down to keys
 * and description, and `shortcutCommands` offers the result as a command. The keys here are only
 * text: shortcuts.ts binds them, so a change there has to be made here too.
 */
type Row = readonly [keys: string, description: string, command?: string]

/**
 * Only rows with a third element depend on the command table; the others are shown regardless.
 * Every section has at least one such row, so none can end up empty. One row may stand for several
 * commands, as with Ctrl+B / Ctrl+I / Ctrl+U.
 */
const sections = (): readonly { title: string; rows: readonly Row[] }[] => [
  {
    title: _t('Fayl'),
    rows: [
      ['Ctrl+S', _t('Saqlash')],
      ['Ctrl+O', _t('Ochish')],
      ['Ctrl+N', _t('Yangi hujjat')],
      ['Ctrl+P', _t('Chop etish')],
    ],
  },
  {
    title: _t('Tahrirlash'),
    rows: [
      ['Ctrl+Z', _t('Bekor qilish')],
      ['Ctrl+Y / Ctrl+Shift+Z', _t('Qaytarish')],
      ['Ctrl+C / Ctrl+X / Ctrl+V', _t('Nusxa olish / kesish / qoʻyish')],
      ['Ctrl+Shift+V', _t('Faqat matnni qoʻyish')],
      ['Ctrl+F', _t('Topish')],
      ['Ctrl+H', _t('Topish va almashtirish')],
      ['Ctrl+A', _t('Hammasini belgilash')],
      ['Ctrl+Enter', _t('Sahifa uzilishi')],
      ['Tab / Shift+Tab', _t('Jadvalda keyingi / oldingi katak; roʻyxatda daraja')],
    ],
  },
  {
    title: _t('Belgilar formati'),
    rows: [
      ['Ctrl+B / Ctrl+I / Ctrl+U', _t('Qalin / kursiv / tagiga chizilgan')],
      ['Ctrl+] / Ctrl+[', _t('Shriftni kattalashtirish / kichraytirish')],
      ['Ctrl+Shift+> / Ctrl+Shift+<', _t('Shriftni kattalashtirish / kichraytirish')],
      ['Ctrl+=', _t('Pastki indeks (H₂O)')],
      ['Ctrl+Shift+=', _t('Yuqori indeks (m²)')],
      ['Ctrl+Space', _t('Belgi formatini tozalash')],
      ['Shift+F3', _t('Harflar: kichik → KATTA → Har Soʻz')],
    ],
  },
  {
    title: _t('Paragraf'),
    rows: [
      ['Ctrl+L / Ctrl+E / Ctrl+R / Ctrl+J', _t('Chapga / markazga / oʻngga / ikki tomonga tekislash')],
      ['Ctrl+1 / Ctrl+5 / Ctrl+2', _t('Qatorlar oraligʻi: 1 / 1,5 / 2')],
      ['Ctrl+Alt+1 / 2 / 3', _t('Sarlavha 1 / 2 / 3')],
      ['Ctrl+Alt+0 / Ctrl+Shift+N', _t('Oddiy matn##paragraph')],
      ['Ctrl+Shift+L', _t('Belgili roʻyxat')],
      ['Ctrl+M / Ctrl+Shift+M', _t('Chekinishni oshirish / kamaytirish')],
    ],
  },
  {
    title: _t('Qoʻshish##tab'),
    rows: [
      ['Ctrl+K', _t('Havola')],
      ['Ctrl+Alt+F', _t('Sahifa osti izohi'), 'footnote'],
      ['Ctrl+Alt+D', _t('Hujjat oxiridagi izoh'), 'endnote'],
      ['Ctrl+Alt+M', _t('Sharh qoʻshish'), 'addComment'],
      ['Ctrl+Shift+E', _t('Tuzatishlarni kuzatish'), 'trackToggle'],
      ['F1 / Ctrl+/', _t('Qisqa tugmalar')],
    ],
  },
]

/**
 * With no addComment in the table, the Ctrl+Alt+M row goes and Ctrl+K stays, as it names no
 * command. The command's name is cut off last, since the filter still needs it.
 */
export const shortcutList = (): ShortcutSection[] =>
  sections().map(({ title, rows }) => ({
    title,
    rows: rows
      .filter(([, , command]) => !command || CMD.has(command))
      .map(([keys, description]) => [keys, description] as const),
  }))

/**
 * The list is made when the command runs, so it counts features that were added after this module
 * loaded.
 */
export const shortcutCommands: CommandTable = { shortcuts: () => void showShortcuts(shortcutList()) }
