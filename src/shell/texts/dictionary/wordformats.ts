// Messages of the readers and writers of word documents.
import type { Dictionary } from '../translate'

export const wordformats: Dictionary = {
  'Word faylining asosiy qismi topilmadi': [
    'Не найдена основная часть файла Word',
    "The main part of the Word file wasn't found",
  ],
}
