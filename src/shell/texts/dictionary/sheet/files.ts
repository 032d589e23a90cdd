// Texts of the spreadsheet's files: opening, saving, and its File menu.
import type { Dictionary } from '../../translate'

/**
 * Pairs Uzbek notices about opened workbooks, and the names of the formats to save in, with
 * Russian and then English. The opening notices also tell the reader what saving will do: .xls and
 * .xlsb files become .xlsx, a template yields a new file and stays unchanged, and macros are kept
 * but not run. They are plain texts with no link to the code that saves, so a change there calls
 * for a change of wording here. File extensions stay the same in all three languages. {cell} takes
 * the cell whose unfinished typing came back.
 */
export const sheetFiles: Dictionary = {
  // Opening
  'Andoza ochildi — undan yangi jadval yaratildi. Saqlaganda yangi .xlsx fayl boʻladi, andozaning oʻzi oʻzgarmaydi.':
    [
      'Шаблон открыт, из него создана новая таблица. При сохранении получится новый файл .xlsx, сам шаблон не изменится.',
      'The template is open as a new spreadsheet. Saving makes a new .xlsx file; the template itself stays as it is.',
    ],
  'Eski .xls fayl ochildi. Saqlaganda .xlsx formatida saqlanadi.': [
    'Открыт старый файл .xls. При сохранении получится файл .xlsx.',
    'An old .xls file has been opened. It will be saved as .xlsx.',
  ],
  'Ikkilik .xlsb fayl ochildi. Saqlaganda .xlsx formatida saqlanadi.': [
    'Открыт двоичный файл .xlsb. При сохранении получится файл .xlsx.',
    'A binary .xlsb file has been opened. It will be saved as .xlsx.',
  ],
  'Fayl ochildi. Saqlaganda .xlsx formatida saqlanadi (Excel va boshqa dasturlarda ochiladi).': [
    'Файл открыт. При сохранении получится файл .xlsx (его открывают Excel и другие программы).',
    'The file is open. It will be saved as .xlsx, which Excel and other programs can open.',
  ],
  'Bu faylda makroslar (dastur kodi) bor. Kelvara ularni ishga tushirmaydi, lekin saqlaganda oʻchirib ham yubormaydi.':
    [
      'В этом файле есть макросы (программный код). Kelvara их не запускает, но и не удаляет при сохранении.',
      "This file has macros (program code). Kelvara doesn't run them, and keeps them when it saves.",
    ],
  'Tugallanmagan katak tahriri tiklandi: {cell}': [
    'Восстановлен незаконченный ввод в ячейке {cell}',
    'Unfinished typing in {cell} was restored',
  ],

  // The File menu
  Ochish: ['Открыть', 'Open'],
  'Excel jadvali sifatida (.xlsx)': ['Как таблицу Excel (.xlsx)', 'As Excel workbook (.xlsx)'],
  'Makrosli Excel jadvali sifatida (.xlsm)': [
    'Как таблицу Excel с макросами (.xlsm)',
    'As Excel workbook with macros (.xlsm)',
  ],
  'Excel andozasi sifatida (.xltx)': ['Как шаблон Excel (.xltx)', 'As Excel template (.xltx)'],
  'CSV sifatida': ['Как CSV', 'As CSV'],
}
