// Texts of keeping documents: files in and out, autosave, versions, the lock between windows.
import type { Dictionary } from '../translate'

/**
 * Holds the Russian and English texts shown while a document is opened, saved, locked by another
 * window, restored from a version or found changed elsewhere. Each Uzbek text is a key whose value
 * lists Russian, then English. Placeholders are matched by name and not by position, so a
 * translation may move them to suit its word order. Much of the wording separates three places
 * where work can be kept, the device, the original file and Google Drive, and a translation that
 * blurs them would mislead the user about where the changes are.
 */
export const files: Dictionary = {
  // File types in the system's dialogs
  'Word hujjati': ['Документ Word', 'Word document'],
  'Excel jadvali': ['Таблица Excel', 'Excel spreadsheet'],
  'PowerPoint taqdimoti': ['Презентация PowerPoint', 'PowerPoint presentation'],
  'Word, Google Docs, LibreOffice va telefonlarda ochiladi': [
    'открывается в Word, Google Docs, LibreOffice и на телефонах',
    'opens in Word, Google Docs, LibreOffice and on phones',
  ],
  'Excel, Google Sheets, LibreOffice va telefonlarda ochiladi': [
    'открывается в Excel, Google Sheets, LibreOffice и на телефонах',
    'opens in Excel, Google Sheets, LibreOffice and on phones',
  ],
  'PowerPoint, Google Slides, LibreOffice va telefonlarda ochiladi': [
    'открывается в PowerPoint, Google Slides, LibreOffice и на телефонах',
    'opens in PowerPoint, Google Slides, LibreOffice and on phones',
  ],
  'Veb sahifa': ['Веб-страница', 'Web page'],
  'Oddiy matn': ['Обычный текст', 'Plain text'],
  'CSV fayl': ['Файл CSV', 'CSV file'],
  'TSV fayl': ['Файл TSV', 'TSV file'],
  'PDF hujjat': ['Документ PDF', 'PDF document'],
  'RTF hujjat': ['Документ RTF', 'RTF document'],
  'OpenDocument jadval': ['Таблица OpenDocument', 'OpenDocument spreadsheet'],
  'OpenDocument jadval andozasi': ['Шаблон таблицы OpenDocument', 'OpenDocument spreadsheet template'],
  'OpenDocument matn': ['Текст OpenDocument', 'OpenDocument text'],
  'OpenDocument matn andozasi': ['Шаблон текста OpenDocument', 'OpenDocument text template'],
  'OpenDocument taqdimot': ['Презентация OpenDocument', 'OpenDocument presentation'],
  'OpenDocument taqdimot andozasi': ['Шаблон презентации OpenDocument', 'OpenDocument presentation template'],
  'Excel 97-2003': ['Excel 97-2003', 'Excel 97-2003'],
  'Excel 97-2003 andozasi': ['Шаблон Excel 97-2003', 'Excel 97-2003 template'],
  'Word 97-2003': ['Word 97-2003', 'Word 97-2003'],
  'Word 97-2003 andozasi': ['Шаблон Word 97-2003', 'Word 97-2003 template'],
  'PowerPoint 97-2003': ['PowerPoint 97-2003', 'PowerPoint 97-2003'],
  'PowerPoint 97-2003 namoyishi': ['Показ слайдов PowerPoint 97-2003', 'PowerPoint 97-2003 slide show'],
  'PowerPoint 97-2003 andozasi': ['Шаблон PowerPoint 97-2003', 'PowerPoint 97-2003 template'],
  'Excel jadvali (makrosli)': ['Книга Excel (с макросами)', 'Excel workbook (with macros)'],
  'Excel andozasi': ['Шаблон Excel', 'Excel template'],
  'Excel andozasi (makrosli)': ['Шаблон Excel (с макросами)', 'Excel template (with macros)'],
  'Excel ikkilik jadvali': ['Двоичная книга Excel', 'Excel binary workbook'],
  'DBF maʼlumotlar bazasi': ['База данных DBF', 'DBF database'],
  'XML fayl (Office 2003)': ['Файл XML (Office 2003)', 'XML file (Office 2003)'],
  'Word hujjati (makrosli)': ['Документ Word (с макросами)', 'Word document (with macros)'],
  'Word andozasi': ['Шаблон Word', 'Word template'],
  'Word andozasi (makrosli)': ['Шаблон Word (с макросами)', 'Word template (with macros)'],
  Markdown: ['Markdown', 'Markdown'],
  'PowerPoint taqdimoti (makrosli)': [
    'Презентация PowerPoint (с макросами)',
    'PowerPoint presentation (with macros)',
  ],
  'PowerPoint andozasi': ['Шаблон PowerPoint', 'PowerPoint template'],
  'PowerPoint andozasi (makrosli)': ['Шаблон PowerPoint (с макросами)', 'PowerPoint template (with macros)'],
  'PowerPoint namoyishi': ['Показ слайдов PowerPoint', 'PowerPoint show'],
  'PowerPoint namoyishi (makrosli)': [
    'Показ слайдов PowerPoint (с макросами)',
    'PowerPoint show (with macros)',
  ],

  // Opening
  'Qoʻllab-quvvatlanadigan fayllar': ['Поддерживаемые файлы', 'Supported files'],
  'Vaqtinchalik fayl': ['Временный файл', 'Temporary file'],
  '«{name}» — Word/Excel hujjat ochiq turganda yaratadigan yordamchi (vaqtinchalik) fayl, unda hujjat matni yoʻq. Asl faylni (nomi «~$» siz) oching.':
    [
      '«{name}» — вспомогательный (временный) файл, который Word или Excel создаёт, пока документ открыт; текста документа в нём нет. Откройте сам документ (его имя без «~$»).',
      '“{name}” is a temporary file that Word or Excel creates while a document is open. It holds no document text. Open the document itself: its name has no “~$”.',
    ],
  'Fayl boʻsh': ['Файл пуст', 'The file is empty'],
  '«{name}» boʻsh (0 bayt). Fayl toʻliq yuklab olinmagan yoki saqlanmagan boʻlishi mumkin — uni qaytadan yuklab oling.':
    [
      '«{name}» пуст (0 байт). Возможно, файл скачан не полностью или не был сохранён — скачайте его заново.',
      '“{name}” is empty (0 bytes). It may not have been fully downloaded or saved. Download it again.',
    ],
  'Faylni ochib boʻlmadi': ['Не удалось открыть файл', "Couldn't open the file"],
  '«{name}» parol bilan himoyalangan yoki eski formatdagi Office fayli. Parolni olib tashlab, oddiy .{ext} qilib saqlang.':
    [
      '«{name}» защищён паролем или сохранён в старом формате Office. Снимите пароль и сохраните файл как обычный .{ext}.',
      '“{name}” is password-protected or in an old Office format. Remove the password and save it as a plain .{ext} file.',
    ],
  '«{name}» buzilgan yoki toʻliq yuklab olinmagan (bu haqiqiy .{ext} fayl emas). Faylni qaytadan yuklab oling.':
    [
      '«{name}» повреждён или скачан не полностью (это не настоящий файл .{ext}). Скачайте его заново.',
      '“{name}” is damaged or was not fully downloaded (it is not a real .{ext} file). Download it again.',
    ],
  'Bu fayl turi ochilmaydi': ['Этот тип файлов не открывается', "This file type can't be opened"],
  'Kelvara .{ext} faylini ocha olmaydi.': [
    'Kelvara не открывает файлы .{ext}.',
    "Kelvara can't open .{ext} files.",
  ],
  'Bu fayl Wordning juda eski versiyasida yaratilgan. Uni boshqa dasturda ochib, .docx qilib saqlang.': [
    'Этот файл создан в очень старой версии Word. Откройте его в другой программе и сохраните как .docx.',
    'This file was made by a very old version of Word. Open it in another program and save it as .docx.',
  ],
  'Kelvara .{ext} fayllarini hozircha ocha olmaydi.': [
    'Kelvara пока не открывает файлы .{ext}.',
    "Kelvara can't open .{ext} files yet.",
  ],
  'Kelvara Word, Excel, PowerPoint, OpenDocument, PDF, RTF, CSV va oddiy matn fayllarini ochadi. Faylni yuborgan odamdan uni shu turlardan birida saqlab berishini soʻrang.':
    [
      'Kelvara открывает файлы Word, Excel, PowerPoint, OpenDocument, PDF, RTF, CSV и обычный текст. Попросите отправителя сохранить файл в одном из этих форматов.',
      'Kelvara opens Word, Excel, PowerPoint, OpenDocument, PDF, RTF, CSV and plain text files. Ask the sender to save the file in one of these formats.',
    ],

  'Namunani ochib boʻlmadi — internetga ulanib, qayta urinib koʻring.': [
    'Не удалось открыть образец. Подключитесь к интернету и попробуйте ещё раз.',
    "Couldn't open the sample. Connect to the internet and try again.",
  ],

  // Saving to a file
  'Faylga yozilmoqda...': ['Запись в файл...', 'Writing to the file...'],
  'Tayyorlanmoqda...': ['Подготовка...', 'Preparing...'],
  '{tur} fayl tayyor': ['Файл {tur} готов', '{tur} file is ready'],
  'Kelvara .{ext} faylini yoza olmaydi. Fayl nomini .{own} bilan tugating.': [
    'Kelvara не записывает файлы .{ext}. Дайте файлу имя с окончанием .{own}.',
    "Kelvara can't write .{ext} files. Give the file a name that ends in .{own}.",
  ],
  'Saqlashda xato: {xato}': ['Ошибка при сохранении: {xato}', "Couldn't save: {xato}"],
  'Faylga kirmadi: {list}': ['В файл не вошли: {list}', 'Not in the file: {list}'],
  'Faylning bir qismi yoʻqoladi': ['Часть файла будет потеряна', 'A part of the file would be lost'],
  '«{name}» faylida Kelvara hali yoza olmaydigan narsalar bor:': [
    'В файле «{name}» есть то, что Kelvara пока не умеет записывать:',
    "The file “{name}” holds things that Kelvara can't write yet:",
  ],
  'Yangi fayl sifatida saqlasangiz, asl fayl oʻzgarmaydi.': [
    'Если сохранить как новый файл, исходный не изменится.',
    'Saved as a new file, the original stays as it is.',
  ],
  'Ustidan yozish': ['Перезаписать', 'Overwrite'],
  'Yangi fayl sifatida': ['Как новый файл', 'As a new file'],

  // The lock between windows
  'Hujjat boshqa oynada ochiq — faqat koʻrish rejimi': [
    'Документ открыт в другом окне — режим только для просмотра',
    'Document is open in another window — view-only mode',
  ],
  'Hujjat boshqa oynada ochiq': ['Документ открыт в другом окне', 'Document is open in another window'],
  '«{name}» boshqa oyna yoki tabda ham ochiq. Ikkala joyda bir vaqtda oʻzgartirilsa, biri ikkinchisining ishini oʻchirib yuboradi.':
    [
      '«{name}» открыт также в другом окне или вкладке. Если править его в двух местах сразу, одни изменения сотрут другие.',
      "“{name}” is also open in another window or tab. Editing it in both places at once would make one overwrite the other's work.",
    ],
  'Shu oynada hujjatni faqat koʻrishingiz yoki uning nusxasini alohida hujjat sifatida tahrirlashingiz mumkin.':
    [
      'В этом окне документ можно только просматривать или править его копию как отдельный документ.',
      'In this window you can only view the document, or edit a copy of it as a separate document.',
    ],
  'Faqat koʻrish': ['Только просмотр', 'View only'],
  'Nusxasini tahrirlash': ['Править копию', 'Edit a copy'],
  '{name} (nusxa)': ['{name} (копия)', '{name} (copy)'],
  'Faqat koʻrish: bu hujjat boshqa oynada ochiq, bu yerdagi oʻzgarishlar saqlanmaydi': [
    'Только просмотр: документ открыт в другом окне, изменения здесь не сохраняются',
    'View only: this document is open in another window, changes here are not saved',
  ],
  'Boshqa oyna yopildi. Eng soʻnggi holatni ochib, tahrirlashni davom ettirishingiz mumkin': [
    'Другое окно закрыто. Откройте последнюю версию, чтобы продолжить работу',
    'The other window was closed. Reopen the latest version to continue editing',
  ],
  'Qayta ochish': ['Открыть заново', 'Reopen'],
  'Faqat koʻrish rejimi — oʻzgarishlar saqlanmaydi': [
    'Режим просмотра — изменения не сохраняются',
    'View-only mode — changes are not saved',
  ],

  // Save status
  'Saqlashda xato! Qayta urinilmoqda...': [
    'Ошибка сохранения! Повторная попытка...',
    'Save failed! Retrying...',
  ],
  'Saqlanmoqda...': ['Сохранение...', 'Saving...'],
  'Qurilmada saqlandi (faylga emas)': [
    'Сохранено на устройстве (не в файл)',
    'Saved on this device (not to the file)',
  ],
  'Faylga saqlandi {time}': ['Сохранено в файл {time}', 'Saved to file at {time}'],
  'Fayl: {name}': ['Файл: {name}', 'File: {name}'],
  'Qurilmada saqlandi · faylga yozib boʻlmadi (fayl band?)': [
    'Сохранено на устройстве · не удалось записать в файл (файл занят?)',
    "Saved on this device · couldn't write to the file (file in use?)",
  ],
  'Qurilmada saqlandi · faylga yoziladi...': [
    'Сохранено на устройстве · запись в файл...',
    'Saved on this device · writing to the file...',
  ],
  'Qurilmada saqlandi': ['Сохранено на\u00a0устройстве', 'Saved on\u00a0this\u00a0device'],
  Saqlandi: ['Сохранено', 'Saved'],

  // Writing back to the document's file
  'Faylga yozilmadi': ['Не удалось записать в файл', "Couldn't write to the file"],
  'Avto-saqlash: oʻzgarishlar asl faylga yozildi ({name})': [
    'Автосохранение: изменения записаны в исходный файл ({name})',
    'Autosave: changes saved to the original file ({name})',
  ],
  'Asl faylga avtomatik yozilsinmi?': [
    'Записывать в исходный файл автоматически?',
    'Save to the original file automatically?',
  ],
  'Bu fayl boshqa dasturda yaratilgan: <b>{name}</b>.': [
    'Этот файл создан в другой программе: <b>{name}</b>.',
    'This file was created in another program: <b>{name}</b>.',
  ],
  'Barcha oʻzgarishlaringiz baribir <b>doimiy saqlanadi</b> — kompyuterda (versiyalar tarixi bilan) va Google Driveʼda.':
    [
      'Все ваши изменения и так <b>всегда сохраняются</b> — на компьютере (с историей версий) и на Google Диске.',
      'All your changes are <b>always saved</b> anyway — on this computer (with version history) and in Google Drive.',
    ],
  'Yoqsangiz, oʻzgarishlar <b>asl faylning oʻziga</b> ham avtomatik yoziladi.': [
    'Если включить, изменения будут записываться и <b>в сам исходный файл</b>.',
    'If you turn this on, changes are also written <b>to the original file itself</b>.',
  ],
  'Buni istalgan vaqtda sarlavha qatoridagi «Avto-saqlash» tugmasi bilan oʻzgartirish mumkin.': [
    'Это можно изменить в любое время кнопкой «Автосохранение» в строке заголовка.',
    'You can change this at any time with the “Autosave” button in the title bar.',
  ],
  'Yoʻq, faqat Ctrl+S bilan': ['Нет, только по Ctrl+S', 'No, only with Ctrl+S'],
  'Ha, avtomatik yozilsin': ['Да, записывать автоматически', 'Yes, save automatically'],
  'Avto-saqlash: Yoqilgan': ['Автосохранение: вкл.', 'Autosave: On'],
  'Avto-saqlash: Oʻchirilgan': ['Автосохранение: выкл.', 'Autosave: Off'],
  'Oʻzgarishlar avtomatik ravishda asl faylga yoziladi: {file}': [
    'Изменения автоматически записываются в исходный файл: {file}',
    'Changes are saved automatically to the original file: {file}',
  ],
  'Oʻzgarishlar faqat ilova ichida (va Driveʼda) saqlanadi; faylga yozish uchun Ctrl+S': [
    'Изменения сохраняются только в приложении (и на Диске); для записи в файл нажмите Ctrl+S',
    'Changes are saved only in the app (and Drive); press Ctrl+S to save to the file',
  ],
  'Avto-saqlash yoqildi — oʻzgarishlar asl faylga ham yoziladi': [
    'Автосохранение включено — изменения записываются и в исходный файл',
    'Autosave is on — changes are also saved to the original file',
  ],
  'Avto-saqlash oʻchirildi — faylga yozish uchun Ctrl+S bosing': [
    'Автосохранение выключено — для записи в файл нажмите Ctrl+S',
    'Autosave is off — press Ctrl+S to save to the file',
  ],

  // Leaving and coming back
  'Saqlanmoqda... dastur yopiladi': ['Сохранение... приложение закроется', 'Saving... the app will close'],
  'Google Driveʼga saqlanmoqda...': ['Сохранение на Google Диск...', 'Saving to Google Drive...'],
  'Ishingiz yoʻqolmasligi uchun saqlanmoqda': [
    'Сохраняем, чтобы ваша работа не пропала',
    'Saving so nothing gets lost',
  ],
  Kutmaslik: ['Не ждать', "Don't wait"],
  'Oldingi seans kutilmaganda yopilgan edi — oxirgi soniyalargacha yozilganlar tiklandi': [
    'Прошлый сеанс закрылся неожиданно — восстановлено всё до последних секунд',
    'The last session closed unexpectedly — everything up to the last seconds was restored',
  ],

  // Versions
  'Versiyalar tarixi': ['История версий', 'Version history'],
  'Versiyalar tarixi — {name}': ['История версий — {name}', 'Version history — {name}'],
  'Hujjat oʻzgarganda har 3 daqiqada, har Ctrl+S da va yopilganda versiya saqlanadi (oxirgi 50 tasi).': [
    'Версия сохраняется каждые 3 минуты работы, при каждом Ctrl+S и при закрытии (хранятся последние 50).',
    'A version is saved every 3 minutes while you edit, on every Ctrl+S, and on close (the last 50 are kept).',
  ],
  '«Tiklash» bosilganda joriy holat ham versiya sifatida saqlanib qoladi.': [
    'При нажатии «Восстановить» текущее состояние тоже сохраняется как версия.',
    'When you click “Restore”, the current state is saved as a version too.',
  ],
  'Versiyalar hali yoʻq.': ['Версий пока нет.', 'No versions yet.'],
  'Hozircha versiyalar yoʻq — hujjatga oʻzgartirish kiriting': [
    'Версий пока нет — внесите изменения в документ',
    'No versions yet — make a change to the document',
  ],
  'Bugun, {time}': ['Сегодня, {time}', 'Today, {time}'],
  '{when} (eng oxirgi)': ['{when} (последняя)', '{when} (latest)'],
  Koʻrish: ['Просмотр', 'View'],
  Tiklash: ['Восстановить', 'Restore'],
  Yopish: ['Закрыть', 'Close'],
  'Versiyani tiklash': ['Восстановление версии', 'Restore version'],
  '{when} holati tiklansinmi? Joriy holat avval versiya sifatida saqlanadi, shuning uchun hech narsa yoʻqolmaydi.':
    [
      'Восстановить состояние от {when}? Сначала текущее состояние сохранится как версия, поэтому ничего не пропадёт.',
      'Restore the state from {when}? The current state is saved as a version first, so nothing is lost.',
    ],
  'Joriy holat avval versiya sifatida saqlanadi. Davom etilsinmi?': [
    'Сначала текущее состояние сохранится как версия. Продолжить?',
    'The current state will be saved as a version first. Continue?',
  ],
  'Versiyani koʻrish': ['Просмотр версии', 'View version'],
  'Faqat koʻrish uchun': ['Только для просмотра', 'View only'],
  'Shu versiyani tiklash': ['Восстановить эту версию', 'Restore this version'],
  'Versiya topilmadi': ['Версия не найдена', 'Version not found'],
  'Versiya tiklandi ({when})': ['Версия восстановлена ({when})', 'Version restored ({when})'],

  // Why a version was kept
  'Asl holat (birinchi ochilganda)': ['Исходное состояние (первое открытие)', 'Original (first opened)'],
  Ochilganda: ['При открытии', 'On open'],
  'Fayldagi boshqa holat': ['Другое состояние из файла', 'Other state of the file'],
  'Fayl yangilanishidan oldingi holat': ['До обновления из файла', 'Before the file was updated'],
  'Tiklangan holat (kutilmagan yopilishdan keyin)': [
    'Восстановленное состояние (после неожиданного закрытия)',
    'Recovered state (after unexpected close)',
  ],
  Avtomatik: ['Автоматически', 'Automatic'],
  Yopilganda: ['При закрытии', 'On close'],
  'Joriy holat': ['Текущее состояние', 'Current state'],
  'Tiklashdan oldingi holat': ['Перед восстановлением', 'Before restore'],
  'Saqlash (Ctrl+S)': ['Сохранение (Ctrl+S)', 'Save (Ctrl+S)'],
  'Hammasini almashtirishdan oldin': ['Перед заменой всего', 'Before Replace all'],
  'Lotin/kirill oʻgirishdan oldin': [
    'Перед переводом между латиницей и кириллицей',
    'Before Latin/Cyrillic conversion',
  ],

  // Others write the file too
  'Fayl yozilmadi': ['Файл не записан', 'The file was not written'],
  '«{name}» fayliga yozib boʻlmadi': [
    'Не удалось записать файл «{name}»',
    'The file “{name}” could not be written',
  ],
  '«{name}» eski holatda qoldi. U boshqa dasturda ochiq, diskda joy yoʻq yoki papkasi oʻchirilgan boʻlishi mumkin. Oʻzgarishlaringiz Kelvarada saqlangan.':
    [
      'Файл «{name}» остался старым. Возможно, он открыт в другой программе, на диске нет места или папка удалена. Ваши изменения сохранены в Kelvara.',
      '“{name}” is still the old one. It may be open in another program, the disk may be full or its folder gone. Your changes are kept in Kelvara.',
    ],
  'Boshqa joyga saqlash': ['Сохранить в другом месте', 'Save elsewhere'],
  'Hujjat boshqa joyda ham oʻzgargan': [
    'Документ изменён и в другом месте',
    'The document has also changed elsewhere',
  ],
  '«{name}» Google Driveʼda boshqa joydan oʻzgartirilgan. Bu yerda ham oʻzgarishlar bor.': [
    '«{name}» на Google Диске изменён с другого устройства. Здесь тоже есть изменения.',
    '“{name}” was changed on Google Drive from another place. There are changes here, too.',
  ],
  '«{name}» faylini boshqa odam yoki dastur oʻzgartirgan. Bu yerda ham oʻzgarishlar bor.': [
    'Файл «{name}» изменил другой человек или другая программа. Здесь тоже есть изменения.',
    'Somebody else or another program has changed the file “{name}”. There are changes here, too.',
  ],
  'Qaysi biri qolsin? Ikkinchisi versiyalar tarixida saqlanadi.': [
    'Что оставить? Другой вариант сохранится в истории версий.',
    'Which one should stay? The other is kept in the version history.',
  ],
  'Qaysi biri qolsin? Ikkinchisi hujjatlar roʻyxatida alohida saqlanadi.': [
    'Что оставить? Другой вариант останется в списке документов.',
    'Which one should stay? The other is kept in the list of documents.',
  ],
  'Fayldagisini olish': ['Взять из файла', 'Take the one in the file'],
  'Menikini qoldirish': ['Оставить мой', 'Keep mine'],
  'Ikkalasini ham saqlash': ['Сохранить оба', 'Keep both'],
  'Hujjatlar ombori band: uni Kelvaraning boshqa oynasi ishlatmoqda. Hujjatlaringiz joyida, biroz kuting.': [
    'Хранилище документов занято другим окном Kelvara. Ваши документы на месте, немного подождите.',
    'The document store is busy in another window of Kelvara. Your documents are safe, please wait a little.',
  ],
  'Bu fayl shu qurilmada oʻzgartirilgan': [
    'Этот файл был изменён на этом устройстве',
    'This file was changed on this device',
  ],
  '«{name}» oʻzgartirilgan holda shu qurilmada turibdi ({when}), faylning oʻzida esa eski holati. Qaysi biri ochilsin?':
    [
      'Изменённый «{name}» хранится на этом устройстве ({when}), а в самом файле прежнее состояние. Что открыть?',
      'The changed “{name}” is on this device ({when}), while the file itself holds its old state. Which one should open?',
    ],
  'Fayldagi eski holati': ['Прежнее, из файла', 'The old one in the file'],
  Oʻzgartirilgani: ['Изменённое', 'The changed one'],
  '{name} (fayldagi holat)': ['{name} (состояние файла)', '{name} (state of the file)'],
  'Hujjat boshqa joyda ham oʻzgargan. Siz tanlamaguningizcha u yerga hech narsa yozilmaydi.': [
    'Документ изменён и в другом месте. Пока вы не выберете, туда ничего не записывается.',
    'The document has also changed elsewhere. Nothing is written there until you choose.',
  ],
  'Tanlash##side': ['Выбрать', 'Choose'],
  'Ikkala holat ham saqlandi: bu yerda sizniki ochiq, ikkinchisi roʻyxatda.': [
    'Сохранены оба: здесь открыт ваш, второй — в списке.',
    'Both are kept: yours is open here, the other one is in the list.',
  ],
  'Fayl boshqa joyda oʻzgargan: yangi holati ochildi. Oldingisi versiyalar tarixida.': [
    'Файл изменён в другом месте: открыто его новое состояние. Прежнее — в истории версий.',
    'The file was changed elsewhere: its new state is open. The earlier one is in the version history.',
  ],
  'Fayl boshqa joyda oʻzgargan, lekin yangi holati oʻqilmadi.': [
    'Файл изменён в другом месте, но его новое состояние не читается.',
    'The file was changed elsewhere, but its new state could not be read.',
  ],
  'Drive: u yerda boshqa holat bor': ['Диск: там другое состояние', 'Drive: another state is there'],

  // Choosing a picture
  'Rasm qoʻshish': ['Вставить рисунок', 'Insert picture'],
  'Galereyadan tanlash': ['Выбрать из галереи', 'Choose from gallery'],
  'Kamerada suratga olish': ['Сделать снимок', 'Take a photo'],
}
