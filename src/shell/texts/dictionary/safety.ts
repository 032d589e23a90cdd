// What every page says when a document could be lost: damaged files, a store that refuses, files that take too long.
import type { Dictionary } from '../translate'

/**
 * Holds the warnings and the ways out for files that were read in part, storage that fails,
 * changes that are not saved and pictures kept on the web. Each pair is Russian, then English,
 * under the Uzbek text. The message on sheet limits takes four values, {rows}, {columns},
 * {maxRows} and {maxColumns}, and mixing up the file's size with the sheet's room would turn its
 * meaning round. Its Russian puts the numbers after the nouns (строк: 5), so no plural forms are
 * needed. Several texts make promises, such as that the original file won't change, and have to be
 * reworded if that behaviour does.
 */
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
  'Oʻqilmagan varaqlar: {list}': ['Не прочитаны листы: {list}', "Sheets that couldn't be read: {list}"],
  'Asl faylni saqlab olish': ['Сохранить исходный файл', 'Save the original file'],
  'Faylda {rows} qator va {columns} ustun bor, varaqqa esa {maxRows} qator va {maxColumns} ustun sigʻadi. Qolgani ochilmadi.':
    [
      'В файле строк: {rows}, столбцов: {columns}, а на листе помещается строк: {maxRows}, столбцов: {maxColumns}. Остальное не открыто.',
      'The file has {rows} rows and {columns} columns, a sheet has room for {maxRows} rows and {maxColumns} columns. The rest was left out.',
    ],

  // The document database
  'Qurilmada joy qolmagan. Keraksiz fayllarni oʻchirib, qayta urinib koʻring.': [
    'На устройстве не осталось места. Удалите ненужные файлы и повторите.',
    'The device is full. Delete files that you no longer need and try again.',
  ],
  'Dastur yangilangan, bu oyna esa eski. Davom etish uchun sahifani qayta yuklang.': [
    'Программа обновилась, а это окно старое. Чтобы продолжить, перезагрузите страницу.',
    'The app has been updated, but this window is still the old version. Reload the page to continue.',
  ],
  'Hujjatlar ombori boshqa oynada band. Kelvaraning boshqa oynalarini yopib, qayta urinib koʻring.': [
    'Хранилище документов занято другим окном. Закройте другие окна Kelvara и повторите.',
    'The document store is in use by another window. Close the other Kelvara windows and try again.',
  ],
  'Hujjatlar ombori ochilmadi. Brauzer bu sahifaga maʼlumot saqlashga ruxsat bermayotgan boʻlishi mumkin.': [
    'Хранилище документов не открылось. Возможно, браузер не разрешает этой странице хранить данные.',
    "The document store didn't open. The browser may not allow this page to store data.",
  ],
  'Hujjatlar ombori javob bermayapti.': [
    'Хранилище документов не отвечает.',
    "The document store isn't responding.",
  ],
  'Hujjatlar roʻyxati oʻqilmadi, hujjatlarning oʻzi joyida turibdi.': [
    'Список документов не прочитан, сами документы на месте.',
    "The list of documents couldn't be read. The documents themselves are still there.",
  ],
  'Sahifani qayta yuklash': ['Перезагрузить страницу', 'Reload the page'],

  // Changes that are nowhere but in the page
  'Oʻzgarishlar saqlanmayapti.': ['Изменения не сохраняются.', 'Changes are not being saved.'],
  'Oxirgi oʻzgarishlar saqlanmadi': ['Последние изменения не сохранены', 'The latest changes are not saved'],
  'Hozir chiqsangiz, ular yoʻqoladi. Avval hujjatni faylga saqlab oling.': [
    'Если выйти сейчас, они пропадут. Сначала сохраните документ в файл.',
    'If you leave now, they are lost. Save the document to a file first.',
  ],
  'Saqlamasdan chiqish': ['Выйти без сохранения', 'Leave without saving'],
  'Shu yerda qolish': ['Остаться', 'Stay here'],
  'Disk javob bermayapti, fayl yozilmadi': [
    'Диск не отвечает, файл не записан',
    "The disk isn't responding, so the file wasn't saved",
  ],

  // The save status
  'Saqlashda xato: qurilmada joy yoʻq': ['Ошибка сохранения: нет места', 'Not saved: the device is full'],
  'Saqlashda xato: sahifani qayta yuklang': [
    'Ошибка сохранения: перезагрузите страницу',
    'Not saved: reload the page',
  ],
  'Tahrirlanmoqda...': ['Правка...', 'Editing...'],
  'Boshqa oynada oʻchirilgan': ['Удалён в другом окне', 'Deleted in another window'],
  'Bu hujjat boshqa oynada oʻchirildi. Matni hozircha faqat shu yerda.': [
    'Этот документ удалён в другом окне. Его текст остался только здесь.',
    'This document was deleted in another window. Its text is only here now.',
  ],
  'Qayta saqlash': ['Сохранить снова', 'Save it again'],

  // Files that take long
  'Fayl oʻqilmoqda...': ['Чтение файла...', 'Reading the file...'],
  'Faylni oʻqish juda uzoq davom etdi. U juda katta yoki buzilgan boʻlishi mumkin.': [
    'Файл читался слишком долго. Возможно, он слишком большой или повреждён.',
    'Reading the file took too long. It may be too large or damaged.',
  ],
  'Fayl ichidagi bitta qism {size} MB, bunchasini ochib boʻlmaydi. Uni yaratgan dasturda boʻlaklarga boʻlib saqlab koʻring.':
    [
      'Одна из частей файла занимает {size} МБ, столько открыть нельзя. Попробуйте разделить его в программе, где он создан.',
      'One part of the file takes {size} MB, which is too much to open. Try to split it in the program that made it.',
    ],

  // Pictures that a file has on the web
  'Bu hujjatning rasmlari internetda turadi. Ular yuklansa, oʻsha saytlar hujjat ochilganini biladi.': [
    'Рисунки этого документа находятся в интернете. Если загрузить их, эти сайты узнают, что документ открыт.',
    'The pictures of this document are on the web. Loading them tells those sites that the document was opened.',
  ],
  'Rasmni oʻqib boʻlmadi': ['Не удалось прочитать рисунок', "Couldn't read the picture"],
  'Rasmlarni yuklash': ['Загрузить рисунки', 'Load the pictures'],
}
