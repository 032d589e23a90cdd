// What every page says when a document could be lost: damaged files, a store that refuses, files that take too long.
import type { Dictionary } from '../translate'

export const safety: Dictionary = {
  // A file that opened in part
  'Fayl parol bilan himoyalangan (shifrlangan). Uni Microsoft Officeʼda ochib, parolni olib tashlang va qayta saqlang.':
    [
      'Файл защищён паролем (зашифрован). Откройте его в Microsoft Office, снимите пароль и сохраните заново.',
      'The file is password-protected (encrypted). Open it in Microsoft Office, remove the password and save it again.',
    ],
  'Fayl buzilgan: undan faqat bir qismi oʻqildi. Bu yangi hujjat, asl fayl oʻzgarmaydi.': [
    'Файл повреждён: прочитана только часть. Это новый документ, исходный файл не изменится.',
    "The file is damaged: only a part of it could be read. This is a new document, the file itself won't change.",
  ],
  'Oʻqilmagan varaqlar: {list}': ['Не прочитаны листы: {list}', 'Sheets that could not be read: {list}'],
  'Asl faylni saqlab olish': ['Сохранить исходный файл', 'Save the original file'],
  'Faylda {rows} qator va {columns} ustun bor, varaqqa esa {maxRows} qator va {maxColumns} ustun sigʻadi. Qolgani ochilmadi.':
    [
      'В файле строк: {rows}, столбцов: {columns}, а на листе помещается строк: {maxRows}, столбцов: {maxColumns}. Остальное не открыто.',
      'The file has {rows} rows and {columns} columns, a sheet has room for {maxRows} rows and {maxColumns} columns. The rest was left out.',
    ],
}
