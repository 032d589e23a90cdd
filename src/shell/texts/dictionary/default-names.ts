// The names of documents that nobody has named yet. One that was stored in another language is shown in that of the page, so these
// rows are on every page, whatever its language.
import type { Dictionary } from '../translate'

export const defaultNames: Dictionary = {
  Nomsiz: ['Без названия', 'Untitled'],
  'Nomsiz hujjat': ['Документ без названия', 'Untitled document'],
  'Nomsiz jadval': ['Таблица без названия', 'Untitled spreadsheet'],
  'Nomsiz taqdimot': ['Презентация без названия', 'Untitled presentation'],
}
