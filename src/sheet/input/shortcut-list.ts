// The list of keys that F1 shows. A row whose command isn't in the table stays out of it.
import type { ShortcutSection } from '../../shell/input/shortcut-help'
import { _t } from '../../shell/texts/translate'
import { CMD } from '../screen/commands'

/**
 * Builds the help on keys as titled sections of key and description pairs. The sections are
 * written out in full first, then shortcutList drops the rows whose command CMD lacks and strips
 * the command from those that stay. Nothing here binds a key: the strings are only shown, so a key
 * changed where it is registered has to be changed here by hand as well. The third part of a row
 * serves the filter alone and never reaches the caller.
 */
type Row = readonly [keys: string, description: string, command?: string]

/**
 * A function and not a constant, so that _t runs with each call and the texts follow whatever it
 * returns at that moment. The order here is the order in which sections and rows are handed on. A
 * row can name several keys but only one command, which then decides for all of them: the row for
 * copying, cutting and pasting stands or falls with 'copy', and the one for bold, italic and
 * underline with 'bold'. Ctrl+H hangs on 'find', as that command does the replacing too.
 */
const sections = (): readonly { title: string; rows: readonly Row[] }[] => [
  {
    title: _t('Fayl'),
    rows: [
      ['Ctrl+S', _t('Saqlash'), 'save'],
      ['F12', _t('Boshqa nom bilan saqlash'), 'saveAs'],
      ['Ctrl+O', _t('Fayl ochish'), 'openFile'],
      ['Ctrl+N', _t('Yangi jadval'), 'newFile'],
      ['Ctrl+P', _t('Chop etish'), 'print'],
    ],
  },
  {
    title: _t('Kataklar boʻylab yurish'),
    rows: [
      ['← ↑ → ↓', _t('Qoʻshni katakka')],
      ['Ctrl+← ↑ → ↓', _t('Maʼlumot chetiga')],
      ['Enter / Shift+Enter', _t('Pastga / yuqoriga (tanlov ichida aylanadi)')],
      ['Tab / Shift+Tab', _t('Oʻngga / chapga; Tab bilan yozib Enter — keyingi qator boshiga')],
      ['Home', _t('Qator boshiga')],
      ['Ctrl+Home', _t('A1 katakka')],
      ['Ctrl+End', _t('Maʼlumotli oxirgi katakka')],
      ['PgUp / PgDn', _t('Bir ekran yuqoriga / pastga')],
      ['Alt+PgUp / Alt+PgDn', _t('Bir ekran chapga / oʻngga')],
      ['Ctrl+PgUp / Ctrl+PgDn', _t('Oldingi / keyingi varaq')],
    ],
  },
  {
    title: _t('Belgilash'),
    rows: [
      ['Shift+← ↑ → ↓', _t('Tanlovni kengaytirish')],
      ['Ctrl+Shift+← ↑ → ↓', _t('Maʼlumot chetigacha belgilash')],
      ['Shift+Home', _t('Qator boshigacha belgilash')],
      ['Ctrl+Shift+Home / Ctrl+Shift+End', _t('Varaq boshigacha / oxirgi katakkacha belgilash')],
      ['Ctrl+Space', _t('Butun ustunni belgilash')],
      ['Shift+Space', _t('Butun qatorni belgilash')],
      ['Ctrl+A', _t('Hamma maʼlumotni belgilash')],
    ],
  },
  {
    title: _t('Yozish va tahrirlash'),
    rows: [
      ['F2', _t('Katakni tahrirlash; ichida — Kiritish ↔ Tahrirlash rejimi')],
      ['Esc', _t('Tahrirni bekor qilish')],
      ['Delete', _t('Qiymatlarni tozalash')],
      ['Backspace', _t('Tozalab, qaytadan yozish')],
      ['Alt+Enter', _t('Katak ichida yangi qator')],
      ['Ctrl+Enter', _t('Yozilganni butun tanlovga qoʻyish')],
      ['Ctrl+;', _t('Bugungi sana')],
      ['Ctrl+Shift+;', _t('Hozirgi vaqt')],
      ['Shift+F2', _t('Izoh yozish'), 'editNote'],
      ['Alt+↓', _t('Ochiluvchi roʻyxatdan tanlash'), 'openList'],
    ],
  },
  {
    title: _t('Bufer va amallar'),
    rows: [
      ['Ctrl+C / Ctrl+X / Ctrl+V', _t('Nusxa olish / kesish / qoʻyish'), 'copy'],
      ['Ctrl+Shift+V', _t('Faqat qiymatlarni qoʻyish'), 'pasteValues'],
      ['Ctrl+Z', _t('Amalni bekor qilish')],
      ['Ctrl+Y / Ctrl+Shift+Z', _t('Bekor qilinganni qaytarish')],
      ['Ctrl+D', _t('Pastga toʻldirish (ustidagi katakdan)'), 'fillDown'],
      ['Ctrl+R', _t('Oʻngga toʻldirish (chapdagi katakdan)'), 'fillRight'],
      ['Ctrl+F', _t('Topish'), 'find'],
      ['Ctrl+H', _t('Almashtirish'), 'find'],
    ],
  },
  {
    title: _t('Formulalar'),
    rows: [
      ['=', _t('Formula boshlash')],
      ['Alt+=', _t('Avtoyigʻindi'), 'autoSum'],
      ['Shift+F3', _t('Funksiya qoʻshish'), 'insertFn'],
      ['F4', _t('Havolani qotirish: A1 → $A$1 → A$1 → $A1')],
      ['Tab', _t('Taklif qilingan funksiyani tanlash'), 'insertFn'],
      ['← ↑ → ↓', _t('Formula yozayotganda — katakni koʻrsatish')],
      ['Ctrl+`', _t('Formulalarni koʻrsatish')],
      ['F9', _t('Qayta hisoblash')],
    ],
  },
  {
    title: _t('Format'),
    rows: [
      ['Ctrl+B / Ctrl+I / Ctrl+U', _t('Qalin / kursiv / tagiga chizilgan'), 'bold'],
      ['Ctrl+5', _t('Oʻrtasidan chizilgan'), 'strike'],
      ['Ctrl+1', _t('Son formati oynasi'), 'numFormat'],
      ['Ctrl+Shift+1', _t('Son: 1 234,00'), 'formatCode'],
      ['Ctrl+Shift+2', _t('Vaqt: 14:30'), 'formatCode'],
      ['Ctrl+Shift+3', _t('Sana: 31.12.2026'), 'formatCode'],
      ['Ctrl+Shift+4', _t('Pul: 1 500 soʻm'), 'formatCode'],
      ['Ctrl+Shift+5', _t('Foiz: 15%'), 'formatCode'],
      ['Ctrl+Shift+~', _t('Umumiy format'), 'formatCode'],
      ['Ctrl+Shift+7', _t('Tashqi chegara'), 'borders'],
      ['Ctrl+Shift+-', _t('Chegaralarni olib tashlash'), 'borders'],
    ],
  },
  {
    title: _t('Qatorlar, ustunlar, varaqlar'),
    rows: [
      ['Ctrl++ / Ctrl+-', _t('Qator yoki ustun qoʻshish / oʻchirish'), 'insertCells'],
      ['Ctrl+9 / Ctrl+Shift+9', _t('Qatorlarni yashirish / koʻrsatish'), 'hideRows'],
      ['Ctrl+0 / Ctrl+Shift+0', _t('Ustunlarni yashirish / koʻrsatish'), 'hideCols'],
      ['Ctrl+Shift+L', _t('Filtr'), 'filter'],
      ['Shift+F11', _t('Yangi varaq'), 'addSheet'],
      ['F1 / Ctrl+/', _t('Qisqa tugmalar')],
    ],
  },
]

/**
 * Reads CMD anew with each call, so a list asked for before the commands are in the table lacks
 * their rows, and one asked for later has them. flatMap lets a section yield either itself or
 * nothing.
 */
export const shortcutList = (): readonly ShortcutSection[] =>
  sections().flatMap(({ title, rows }) => {
    // Rows without a command stay unconditionally, such as those for walking over the cells, whose
    // keys are handled outside the command table. A new row that depends on a command must name
    // it, or it is shown even where that command is absent.
    const there = rows.filter(([, , command]) => command === undefined || CMD.has(command))
    // A section left without rows goes together with its title: if CMD had none of the five file
    // commands, the first heading would vanish too. The const assertion keeps each pair a tuple of
    // two instead of a plain array of strings.
    return there.length ? [{ title, rows: there.map(([keys, text]) => [keys, text] as const) }] : []
  })
