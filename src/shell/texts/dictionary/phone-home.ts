// Texts of the phone's home page and of the introduction.
import type { Dictionary } from '../translate'

/**
 * Supplies the Russian and English versions, in that order, of the Uzbek phrases a phone user
 * meets first: the choices for a new file and the pages that introduce the app. The same kind of
 * file is named at two lengths. The long entries carry a purpose and an extension, as in
 * "Spreadsheet — calculations (.xlsx)", while the ##tile entries shrink this to "Sheet" because
 * four words have to fit side by side, so a longer translation there costs room. The ##onb tail
 * likewise separates the "Skip" of the introduction from a plain key with the same Uzbek words.
 * File extensions stay untranslated.
 */
export const phoneHome: Dictionary = {
  'Yangi fayl yarating yoki telefondagi faylni oching.': [
    'Создайте новый файл или откройте файл с телефона.',
    'Create a new file or open one from your phone.',
  ],
  'Telefondagi faylni ochish': ['Открыть файл с телефона', 'Open a file from your phone'],
  'Word, Excel, PowerPoint yoki PDF': ['Word, Excel, PowerPoint или PDF', 'Word, Excel, PowerPoint or PDF'],
  'Bepul · Reklamasiz · Roʻyxatdan oʻtishsiz · Internetsiz ishlaydi': [
    'Бесплатно · Без рекламы · Без регистрации · Работает без интернета',
    'Free · No ads · No sign-up · Works offline',
  ],
  'Nima yaratamiz?': ['Что создадим?', 'What would you like to create?'],
  'Hujjat — xat, ariza (.docx)': [
    'Документ — письмо, заявление (.docx)',
    'Document — letter, application (.docx)',
  ],
  'Jadval — hisob-kitob (.xlsx)': ['Таблица — расчёты (.xlsx)', 'Spreadsheet — calculations (.xlsx)'],
  'Taqdimot — slaydlar (.pptx)': ['Презентация — слайды (.pptx)', 'Presentation — slides (.pptx)'],
  Yangi: ['Создать', 'New'],
  'Yangi yaratish': ['Создать новый файл', 'Create a new file'],
  'Hujjat, jadval va taqdimot — bitta ilovada': [
    'Документы, таблицы и презентации — в одном приложении',
    'Documents, spreadsheets and presentations in one app',
  ],
  'Xat va ariza yozing, jadval tuzing, taqdimot tayyorlang. Word, Excel va PowerPoint fayllari bilan mos ishlaydi.':
    [
      'Пишите письма и заявления, составляйте таблицы, готовьте презентации. Совместимо с файлами Word, Excel и PowerPoint.',
      'Write letters and applications, build spreadsheets, prepare presentations. Works with Word, Excel and PowerPoint files.',
    ],
  'Hech narsa yoʻqolmaydi': ['Ничего не потеряется', 'Nothing gets lost'],
  'Kelvara har bir oʻzgarishni oʻzi saqlab boradi. Internet shart emas — hammasi telefoningizda ishlaydi.': [
    'Kelvara сама сохраняет каждое изменение. Интернет не нужен — всё работает на вашем телефоне.',
    'Kelvara saves every change by itself. No internet needed: everything runs on your phone.',
  ],
  'Matnni bir tugmada boshqa yozuvga oʻgiring. Xato soʻzlar qizil chiziq bilan koʻrsatiladi.': [
    'Переводите текст на другой алфавит одной кнопкой. Ошибки подчёркиваются красным.',
    'Convert text to the other script with one tap. Misspelled words are underlined in red.',
  ],
  'Kelvara bilan tanishuv': ['Знакомство с Kelvara', 'Meet Kelvara'],
  'Oʻtkazib yuborish##onb': ['Пропустить', 'Skip'],
  Boshlash: ['Начать', 'Get started'],
  Keyingi: ['Далее', 'Next'],
  // One word under a picture, four beside each other
  'Hujjat##tile': ['Документ', 'Document'],
  'Jadval##tile': ['Таблица', 'Sheet'],
  'Taqdimot##tile': ['Слайды', 'Slides'],
}
