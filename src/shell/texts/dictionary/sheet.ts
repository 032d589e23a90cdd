// Texts of the spreadsheet's page: its name, the grid, the formula bar, editing.
import type { Dictionary } from '../translate'

export const sheet: Dictionary = {
  'Jadval nomi': ['Имя таблицы', 'Spreadsheet name'],
  'Jadval topilmadi': ['Таблица не найдена', 'Spreadsheet not found'],
  'Varaq{n}': ['Лист{n}', 'Sheet{n}'],
  '{cells} katak, {sheets} varaq': [
    '{cells} {cells|ячейка|ячейки|ячеек}, {sheets} {sheets|лист|листа|листов}',
    '{cells} {cells|cell|cells}, {sheets} {sheets|sheet|sheets}',
  ],
}
