// Texts of what works on the data of a sheet: finding, filters, rules, validation and the tools for many cells.
import type { Dictionary } from '../translate'

export const sheetData: Dictionary = {
  // Find and replace
  'Topish va almashtirish': ['Найти и заменить', 'Find and replace'],
  'Topish...': ['Найти...', 'Find...'],
  'Almashtirish...': ['Заменить на...', 'Replace with...'],
  'Butun kitobda': ['Во всей книге', 'Whole workbook'],
  'Katta-kichik harf': ['Учитывать регистр', 'Match case'],
  'Butun katak': ['Ячейка целиком', 'Whole cell'],
  Hammasini: ['Заменить все', 'Replace all'],
  Keyingisi: ['Следующее', 'Next'],
  '{n} ta##found': ['Найдено: {n}', '{n} found'],
  Topilmadi: ['Не найдено', 'Not found'],
  '{n} ta katakda almashtirildi': [
    'Заменено в {n} {n|ячейке|ячейках|ячейках}',
    'Replaced in {n} {n|cell|cells}',
  ],
}
