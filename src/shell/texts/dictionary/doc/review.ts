// Comments and tracked changes of documents.
import type { Dictionary } from '../../translate'

/**
 * Translates the texts of comments and tracked changes from Uzbek into Russian and English. Many
 * entries explain limits, such as formatting, list changes and page breaks not being marked, so
 * they must stay in step with what tracking records. The hint for an empty comment list quotes a
 * button, and its wording matches the "Sharh qoʻshish" entry in the ribbon texts; rename both
 * together. Counted results agree with n: 2 gives "Принято: 2 исправления" and "2 changes
 * accepted". Mind the dots in keys: "Hammasini …" has the single ellipsis character, while
 * "Javob..." has three full stops, and the two don't match each other.
 */
export const docReview: Dictionary = {
  Foydalanuvchi: ['Пользователь', 'User'],
  Ismingiz: ['Ваше имя', 'Your name'],
  'Sharh va tuzatishlarda koʻrinadigan ism': [
    'Имя, которое видно в примечаниях и исправлениях',
    'Name shown on comments and tracked changes',
  ],

  'Sharh qoldirish uchun matnni belgilang': [
    'Выделите текст, чтобы оставить примечание',
    'Select text to add a comment',
  ],
  'Bu joyga sharh qoldirib boʻlmaydi': ['Здесь нельзя оставить примечание', "A comment can't be added here"],
  'Sharhni oʻchirish': ['Удалить примечание', 'Delete comment'],
  'Sharh yoʻq. Matnni belgilab, «Sharh qoʻshish» tugmasini bosing (Ctrl+Alt+M).': [
    'Примечаний нет. Выделите текст и нажмите «Добавить примечание» (Ctrl+Alt+M).',
    'No comments. Select text and click “Add comment” (Ctrl+Alt+M).',
  ],
  'Bu sharhning matni oʻchirilgan': [
    'Текст этого примечания удалён',
    'The text of this comment has been deleted',
  ],
  'Sharh matni...': ['Текст примечания...', 'Comment text...'],
  'Javob...': ['Ответ...', 'Reply...'],
  Nomaʼlum: ['Неизвестно', 'Unknown'],
  'Javob berish': ['Ответить', 'Reply'],
  'Hal qilindi': ['Решено', 'Resolve'],
  'Qayta ochish': ['Открыть заново', 'Reopen'],

  'Tuzatishlarni kuzatish yoqildi: yozilgan va oʻchirilgan matn belgilanadi, koʻrinish (shrift, tekislash) belgilanmaydi':
    [
      'Отслеживание исправлений включено: введённый и удалённый текст отмечается, оформление (шрифт, выравнивание) — нет',
      'Track changes is on: inserted and deleted text is marked, formatting (font, alignment) is not',
    ],
  'Jadvaldagi bu oʻzgarish tuzatish sifatida belgilanmaydi': [
    'Это изменение таблицы не отмечается как исправление',
    "This change to the table isn't marked as a tracked change",
  ],
  'Ustunning matni oʻchirilgan deb belgilandi, boʻsh kataklari qoladi': [
    'Текст столбца отмечен как удалённый, пустые ячейки останутся',
    'The text of the column is marked as deleted, its empty cells will stay',
  ],
  'Roʻyxatdagi bu oʻzgarish tuzatish sifatida belgilanmaydi': [
    'Это изменение списка не отмечается как исправление',
    "This change to the list isn't marked as a tracked change",
  ],
  'Sahifa uzilishi va chiziqlar tuzatish sifatida belgilanmaydi': [
    'Разрывы страниц и линии не отмечаются как исправления',
    "Page breaks and lines aren't marked as tracked changes",
  ],
  'Mundarija, sharh va kolontituldagi oʻzgarishlar tuzatish sifatida belgilanmaydi': [
    'Изменения в оглавлении, примечаниях и колонтитулах не отмечаются как исправления',
    "Changes in contents, comments, headers and footers aren't marked as tracked changes",
  ],
  'Tuzatishlar faqat kolontitullarda. Ularni «Hammasini …» bilan qabul yoki rad eting.': [
    'Исправления есть только в колонтитулах. Примите или отклоните их все сразу.',
    'There are changes only in headers and footers. Accept or reject them all at once.',
  ],
  'Bu yerda koʻrinish (shrift, tekislash) oʻzgartirilgan': [
    'Здесь изменено оформление (шрифт, выравнивание)',
    'Formatting (font, alignment) was changed here',
  ],
  'Koʻrinishga (shrift, tekislash) kiritilgan tuzatishlar rad etilmaydi: ular faylda qayd etilganicha qoladi':
    [
      'Исправления оформления (шрифта, выравнивания) не отклоняются: они остаются записанными в файле',
      "Formatting changes (font, alignment) can't be rejected: they stay recorded in the file",
    ],
  'Tuzatishlarni kuzatish oʻchirildi': ['Отслеживание исправлений выключено', 'Track changes is off'],
  'Tuzatishlar yoʻq': ['Исправлений нет', 'No tracked changes'],
  'Qoʻshilgan##change': ['Вставлено', 'Inserted'],
  'Oʻchirilgan##change': ['Удалено', 'Deleted'],
  'Shu tuzatishni qabul qilish': ['Принять это исправление', 'Accept this change'],
  'Shu tuzatishni rad etish': ['Отклонить это исправление', 'Reject this change'],
  'Tuzatishni qabul qilish': ['Принять исправление', 'Accept change'],
  'Tuzatishni rad etish': ['Отклонить исправление', 'Reject change'],
  'Hammasini qabul qilish': ['Принять все', 'Accept all'],
  'Hammasini rad etish': ['Отклонить все', 'Reject all'],
  '{n} ta tuzatish qabul qilindi': [
    'Принято: {n} {n|исправление|исправления|исправлений}',
    '{n} {n|change|changes} accepted',
  ],
  '{n} ta tuzatish rad etildi': [
    'Отклонено: {n} {n|исправление|исправления|исправлений}',
    '{n} {n|change|changes} rejected',
  ],
}
