// Notes, contents, captions and the navigation pane of documents.
import type { Dictionary } from '../translate'

/**
 * Maps each Uzbek text, which is also its lookup key, to a pair with Russian first and English
 * second. A key must match the text in the calling code letter for letter, so rewording one means
 * changing both. The part after `##` keeps apart equal words with different translations:
 * `Rasm##caption` is "Figure", while plain `Rasm` in the ribbon's rows is "Picture". A placeholder
 * such as `{n}` must appear in both translations; plural forms follow it there, three in Russian
 * and two in English, and never in the key. A key repeated in another dictionary needs the same
 * pair, which the dictionary test checks.
 */
export const docReferences: Dictionary = {
  'Izoh ichiga izoh qoʻshib boʻlmaydi': [
    'Внутрь сноски нельзя вставить сноску',
    'A note cannot be inserted inside a note',
  ],
  'Izoh matniga oʻtish': ['Перейти к тексту сноски', 'Go to note text'],
  'Matndagi izoh belgisiga qaytish': [
    'Вернуться к знаку сноски в тексте',
    'Go back to the note mark in the text',
  ],
  'Izohni oʻchirish##note': ['Удалить сноску', 'Delete note'],

  'Mundarija: {n} daraja': [
    'Оглавление: {n} {n|уровень|уровня|уровней}',
    'Table of contents: {n} {n|level|levels}',
  ],
  'Mundarijani yangilash': ['Обновить оглавление', 'Update table of contents'],
  'Mundarijani oʻchirish': ['Удалить оглавление', 'Remove table of contents'],
  'Mundarija yangilandi': ['Оглавление обновлено', 'Table of contents updated'],
  'Hujjatda sarlavha topilmadi': ['В документе нет заголовков', 'No headings found in the document'],
  'Sarlavhalar yoʻq — matnga "Sarlavha 1–3" uslubini bering va mundarijani yangilang': [
    'Заголовков нет: задайте тексту стили «Заголовок 1–3» и обновите оглавление',
    'No headings — apply the "Heading 1–3" styles to text and update the table of contents',
  ],

  'Rasm yoki jadval nomi': ['Подпись к рисунку или таблице', 'Figure or table caption'],
  Turi: ['Тип', 'Type'],
  'Rasm##caption': ['Рисунок', 'Figure'],
  'Jadval##caption': ['Таблица', 'Table'],
  'Formula##caption': ['Формула', 'Equation'],
  Joylashuvi: ['Положение', 'Position'],
  'Obyekt ostida': ['Под объектом', 'Below the object'],
  'Obyekt ustida': ['Над объектом', 'Above the object'],
  Nomi: ['Название', 'Name'],
  'Nomi (masalan: Tizim sxemasi)': [
    'Название (например: Схема системы)',
    'Caption text (e.g. System diagram)',
  ],
  'Raqam avtomatik qoʻyiladi va hujjatdagi tartib oʻzgarsa yangilanadi': [
    'Номер ставится автоматически и обновляется при изменении порядка',
    'The number is added automatically and updates when the order changes',
  ],
  'Qoʻshish##btn': ['Вставить', 'Insert'],

  Navigatsiya: ['Навигация', 'Navigation'],
  'Navigatsiya paneli': ['Панель навигации', 'Navigation pane'],
  'Sarlavhalar yoʻq. Matnga "Sarlavha 1–6" uslubini bering — bu yerda hujjat tuzilmasi koʻrinadi.': [
    'Заголовков нет. Задайте тексту стили «Заголовок 1–6»: здесь появится структура документа.',
    'No headings. Apply the "Heading 1–6" styles — the document outline will appear here.',
  ],
}
