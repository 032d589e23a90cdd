// Texts that belong to the workbook itself, wherever it is shown.
import type { Dictionary } from '../../translate'

export const sheetModel: Dictionary = {
  soʻm: ['сум', 'soʻm'],
  'Varaq{n}': ['Лист{n}', 'Sheet{n}'],
  'Belgilangan maydon nusxa olish uchun juda katta': [
    'Выделенная область слишком велика для копирования',
    'The selected area is too large to copy',
  ],
}
