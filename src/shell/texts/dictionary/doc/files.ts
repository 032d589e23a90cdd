// Texts of the word processor's files: opening, saving, printing, and its File menu.
import type { Dictionary } from '../../translate'

/**
 * Gives the Russian and English wording for messages on opening, saving and printing files, and
 * for the File menu, keyed by the Uzbek text. Whole sentences serve as keys, so changing even a
 * dash or full stop in one makes a different key. Several entries tell the user what saving does,
 * for example that macros are kept or that an old .doc becomes .docx, so they have to change along
 * with that behaviour. The {n} in the small table warning is a letter size in points, and "pt"
 * needs no plural forms: 5 gives "5 pt". The words for macros and pictures are lower case, unlike
 * the menu entries.
 */
export const docFiles: Dictionary = {
  // Opening
  'Andoza ochildi — undan yangi hujjat yaratildi. Saqlaganda yangi .docx fayl boʻladi, andozaning oʻzi oʻzgarmaydi.':
    [
      'Шаблон открыт, из него создан новый документ. При сохранении получится новый файл .docx, сам шаблон не изменится.',
      'The template is open as a new document. Saving makes a new .docx file; the template itself stays as it is.',
    ],
  'Bu faylda makroslar (dastur kodi) bor. Kelvara ularni ishga tushirmaydi, lekin saqlaganda oʻchirib ham yubormaydi.':
    [
      'В этом файле есть макросы (программный код). Kelvara их не запускает, но и не удаляет при сохранении.',
      "This file has macros (program code). Kelvara doesn't run them, and keeps them when it saves.",
    ],

  // Saving
  makroslar: ['макросы', 'macros'],
  rasmlar: ['рисунки', 'pictures'],

  // The File menu
  Fayl: ['Файл', 'File'],
  'Yangi hujjat': ['Новый документ', 'New document'],
  Ochish: ['Открыть', 'Open'],
  Saqlash: ['Сохранить', 'Save'],
  'Word hujjati sifatida (.docx)': ['Как документ Word (.docx)', 'As Word document (.docx)'],
  'Makrosli Word hujjati sifatida (.docm)': [
    'Как документ Word с макросами (.docm)',
    'As Word document with macros (.docm)',
  ],
  'Word andozasi sifatida (.dotx)': ['Как шаблон Word (.dotx)', 'As Word template (.dotx)'],
  'PDF sifatida': ['Как PDF', 'As PDF'],
  'Veb sahifa (.html)': ['Веб-страница (.html)', 'Web page (.html)'],
  'Fayl ochildi. Saqlaganda .docx formatida saqlanadi (Word va boshqa dasturlarda ochiladi).': [
    'Файл открыт. При сохранении получится файл .docx (он открывается в Word и других программах).',
    'The file is open. It will be saved as .docx, which Word and other programs can open.',
  ],
  'Eski .doc fayl ochildi. Saqlaganda .docx formatida saqlanadi.': [
    'Открыт старый файл .doc. При сохранении получится файл .docx.',
    'An old .doc file has been opened. It will be saved as .docx.',
  ],
  'Eski Word 6/95 fayli: faqat matni va jadvallari ochildi. Saqlaganda .docx formatida saqlanadi.': [
    'Старый файл Word 6/95: открыты только текст и таблицы. При сохранении получится файл .docx.',
    'An old Word 6/95 file: only its text and tables have been opened. It will be saved as .docx.',
  ],
  'RTF hujjat (.rtf)': ['Документ RTF (.rtf)', 'RTF document (.rtf)'],
  'Oddiy matn (.txt)': ['Обычный текст (.txt)', 'Plain text (.txt)'],
  'Versiyalar tarixi': ['История версий', 'Version history'],
  'Chop etish': ['Печать', 'Print'],
  'Dastur haqida': ['О программе', 'About'],
  'Jadval juda kichik': ['Таблица слишком мелкая', 'The table is too small'],
  'Jadval qogʻozga sigʻishi uchun kichraytirildi: harflari {n} pt boʻladi, ularni oʻqish qiyin. Qogʻozni yonlama yoki kattaroq qilish yordam beradi. Shunday davom etilsinmi?':
    [
      'Таблица уменьшена, чтобы поместиться на бумаге: буквы будут {n} пт, их трудно прочесть. Поможет альбомная ориентация или бумага побольше. Продолжить так?',
      'The table was made smaller to fit the paper: its letters will be {n} pt, which is hard to read. Landscape orientation or larger paper helps. Continue anyway?',
    ],

  // PDF
  'Chop etish oynasida «PDF sifatida saqlash»ni tanlang': [
    'В окне печати выберите «Сохранить как PDF»',
    'Choose “Save as PDF” in the print window',
  ],
  'PDF saqlandi': ['PDF сохранён', 'PDF saved'],
}
