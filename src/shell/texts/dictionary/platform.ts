// What the phone app says about files, printing and requests.
import type { Dictionary } from '../translate'

/**
 * Maps short Uzbek messages to their Russian and English wordings, in that order in each pair, and
 * the Uzbek text itself serves as the key. Marks such as {name}, {path} and {err} stand for
 * values, so they must be spelled alike in the key and in both translations. A changed Uzbek
 * wording is a new key, and the callers that use it have to change with it.
 */
export const platform: Dictionary = {
  fayl: ['файл', 'file'],
  '«{name}» nomli fayllar juda koʻp. Boshqa nom bering.': [
    'Слишком много файлов с именем «{name}». Дайте другое имя.',
    'There are too many files named “{name}”. Choose another name.',
  ],
  'Bu qurilmada fayl yozib boʻlmaydi': [
    'На этом устройстве нельзя записать файл',
    "Files can't be written on this device",
  ],
  'Saqlandi: {path}': ['Сохранено: {path}', 'Saved: {path}'],
  'Faylni saqlash yoki yuborish': ['Сохранить или отправить файл', 'Save or send the file'],
  'Faylni ochib boʻlmadi: {err}': ['Не удалось открыть файл: {err}', "The file couldn't be opened: {err}"],
  'Nomaʼlum amal': ['Неизвестное действие', 'Unknown action'],
  'Kalit yoʻq': ['Нет ключа', 'There is no key'],
  'Ruxsat etilmagan manzil': ['Недопустимый адрес', 'This address is not allowed'],
  'Yangilanish topilmadi': ['Обновление не найдено', 'No update was found'],
}
