// The cloud drive, and sharing by link.
import type { Dictionary } from '../translate'

/**
 * Pairs Uzbek source texts with their Russian and English wording, in that order, for signing in
 * to Google, saving to Drive and sharing files by link. Several entries carry b and u tags inside
 * the text, and both translations repeat them around the matching words, so a changed sentence has
 * to keep its tags balanced. "Continue" stays in English in all three languages because it names a
 * button in Google's window. A key ending such as ##button or ##done separates uses of one Uzbek
 * word and is absent from the translations. The hint quoting «Ruxsat berish» must agree with that
 * button's own entry, "Разрешить" and "Allow".
 */
export const outside: Dictionary = {
  // The account
  'Brauzerda Google hisobingizni tanlang...': [
    'Выберите свой аккаунт Google в браузере...',
    'Choose your Google account in the browser...',
  ],
  'Kirib boʻlmadi: {err}': ['Не удалось войти: {err}', "Couldn't sign in: {err}"],
  'Google hisobiga kirildi — hujjatlaringiz endi Driveʼga ham saqlanadi': [
    'Вы вошли в Google: теперь документы сохраняются и на Диск',
    'Signed in to Google — your documents are now also saved to Drive',
  ],
  'Brauzerda Google Drive ruxsatini tasdiqlang...': [
    'Подтвердите доступ к Google Диску в браузере...',
    'Confirm Google Drive access in the browser...',
  ],
  'Ruxsat olinmadi: {err}': ['Доступ не получен: {err}', 'Access not granted: {err}'],
  'Rahmat! Hujjatlaringiz endi Google Driveʼga ham saqlanadi': [
    'Спасибо! Теперь документы сохраняются и на Google Диск',
    'Thanks! Your documents are now also saved to Google Drive',
  ],
  'Google hisobidan chiqildi': ['Вы вышли из аккаунта Google', 'Signed out of Google'],
  'Google hisobi bilan kiring — hujjatlaringiz Google Driveʼga ham saqlanadi': [
    'Войдите в аккаунт Google: документы будут сохраняться и на Google Диск',
    'Sign in with Google — your documents will also be saved to Google Drive',
  ],
  'Google orqali kirish': ['Войти через Google', 'Sign in with Google'],
  'Driveʼga ruxsat berish': ['Разрешить доступ к Диску', 'Allow Drive access'],
  'Google Driveʼni ochish': ['Открыть Google Диск', 'Open Google Drive'],
  'Hisobdan chiqish': ['Выйти', 'Sign out'],
  'Hozir Driveʼga saqlash': ['Сохранить на Диск сейчас', 'Save to Drive now'],
  'Google Driveʼga saqlash': ['Сохранить на Google Диск', 'Save to Google Drive'],

  // Uploads
  'Driveʼga saqlanmoqda...': ['Сохранение на Диск...', 'Saving to Drive...'],
  'Driveʼda saqlandi {time}': ['Сохранено на Диске в {time}', 'Saved to Drive at {time}'],
  'Drive: internet ulanganda yuboriladi': [
    'Диск: отправится при подключении к интернету',
    "Drive: will upload when you're online",
  ],
  'Drive ruxsati yoʻq — hisob menyusidan ruxsat bering': [
    'Нет доступа к Диску: разрешите его в меню аккаунта',
    'No Drive access — allow it from the account menu',
  ],
  'Drive: saqlab boʻlmadi, qayta urinadi': [
    'Диск: не удалось сохранить, будет новая попытка',
    "Drive: couldn't save, will retry",
  ],

  // Before signing in
  'Google oynasida shunday boʻladi:': [
    'В окне Google это выглядит так:',
    'In the Google window it looks like this:',
  ],
  '(Kelvara bilan ishlatiladigan Drive fayllarini koʻrish va saqlash)': [
    '(просмотр и сохранение файлов Диска, с которыми работает Kelvara)',
    '(view and save the Drive files used with Kelvara)',
  ],
  '<b>Zaxira nusxa:</b> kompyuter buzilsa yoki almashsa ham hujjatlaringiz yoʻqolmaydi.': [
    '<b>Резервная копия:</b> документы не пропадут, даже если компьютер сломается или сменится.',
    '<b>Backup:</b> your documents stay safe even if your computer breaks or you replace it.',
  ],
  '<b>Istalgan joyda:</b> boshqa kompyuter yoki telefonda Kelvara orqali ochasiz.': [
    '<b>Везде:</b> откройте их в Kelvara на другом компьютере или телефоне.',
    '<b>Anywhere:</b> open them in Kelvara on another computer or phone.',
  ],
  '<b>Xavfsiz:</b> Kelvara faqat <u>oʻzi yaratgan</u> «Kelvara» papkasidagi fayllarni koʻradi, boshqa Drive fayllaringizni koʻra olmaydi.':
    [
      '<b>Безопасно:</b> Kelvara видит только файлы в папке «Kelvara», которую <u>создала сама</u>, и не видит других ваших файлов на Диске.',
      '<b>Safe:</b> Kelvara sees only the files in the “Kelvara” folder that it <u>created itself</u>, and none of your other Drive files.',
    ],
  'Brauzerda Google oynasi ochiladi. Hisobingizni tanlagach, ruxsatlar roʻyxatida <b>Google Drive belgisini albatta qoʻying</b>:':
    [
      'В браузере откроется окно Google. Выбрав аккаунт, в списке разрешений <b>обязательно отметьте Google Диск</b>:',
      'A Google window opens in the browser. After choosing your account, <b>be sure to tick Google Drive</b> in the list of permissions:',
    ],
  'Nima uchun kerak?': ['Зачем это нужно?', 'Why is this needed?'],
  '{warning} ogohlantirishi chiqsa — <b>Continue</b> ni bosing (ilova Google tekshiruvidan oʻtguncha shunday boʻladi).':
    [
      'Если появится предупреждение {warning}, нажмите <b>Continue</b> (так будет, пока приложение не пройдёт проверку Google).',
      "If the warning {warning} appears, press <b>Continue</b> (this happens until the app has passed Google's review).",
    ],
  'Davom etish': ['Продолжить', 'Continue'],
  'Google Drive ruxsati kerak': ['Нужен доступ к Google Диску', 'Google Drive access needed'],
  'Google Drive ruxsati hali ham berilmadi. Shuning uchun hujjatlaringiz hozircha <b>faqat shu kompyuterda</b> saqlanadi.':
    [
      'Доступ к Google Диску всё ещё не дан. Поэтому документы пока сохраняются <b>только на этом компьютере</b>.',
      'Google Drive access has still not been granted, so for now your documents are saved <b>only on this computer</b>.',
    ],
  'Siz Google hisobingizga kirdingiz, lekin <b>Google Drive belgisi qoʻyilmadi</b>. Shuning uchun hujjatlaringiz hozircha <b>faqat shu kompyuterda</b> saqlanadi.':
    [
      'Вы вошли в аккаунт Google, но <b>не отметили Google Диск</b>. Поэтому документы пока сохраняются <b>только на этом компьютере</b>.',
      'You signed in to Google, but <b>Google Drive was not ticked</b>, so for now your documents are saved <b>only on this computer</b>.',
    ],
  'Drive ruxsati nima beradi:': ['Что даёт доступ к Диску:', 'What Drive access gives you:'],
  '«Ruxsat berish» tugmasini bosing — brauzerda faqat bitta Drive ruxsati soʻraladi. Unda belgini qoʻyib, <b>Continue</b> ni bosing:':
    [
      'Нажмите «Разрешить»: браузер спросит только о доступе к Диску. Отметьте его и нажмите <b>Continue</b>:',
      'Press “Allow”: the browser asks for the Drive permission alone. Tick it and press <b>Continue</b>:',
    ],
  'Ruxsat berish': ['Разрешить', 'Allow'],
  'Google hisobi bilan kirish va Google Driveʼga saqlash uchun dastur muallifi Google Cloudʼda OAuth kalitini roʻyxatdan oʻtkazishi kerak.':
    [
      'Чтобы входить через Google и сохранять на Google Диск, автор программы должен зарегистрировать ключ OAuth в Google Cloud.',
      "To sign in with Google and save to Google Drive, the app's author must register an OAuth client in Google Cloud.",
    ],

  // Links
  'Havola orqali ulashish': ['Поделиться ссылкой', 'Share via link'],
  Ulashish: ['Поделиться', 'Share'],
  'Yuborish bu sahifada mavjud emas': [
    'На этой странице нельзя поделиться',
    "Sharing isn't available on this page",
  ],
  'Fayl {site} serveriga yuklanadi. Havolani olgan har kim uning nusxasini ochadi — sizning faylingiz oʻzgarmaydi.':
    [
      'Файл загрузится на сервер {site}. Каждый, кто получит ссылку, откроет его копию: ваш файл не изменится.',
      'The file is uploaded to the server of {site}. Everyone who gets the link opens a copy; your file stays unchanged.',
    ],
  'Havola muddati': ['Срок действия ссылки', 'Link expires in'],
  '{n} kun': ['{n} {n|день|дня|дней}', '{n} {n|day|days}'],
  'Parol (ixtiyoriy)': ['Пароль (необязательно)', 'Password (optional)'],
  Ixtiyoriy: ['Необязательно', 'Optional'],
  'Parol qoʻysangiz, uni havoladan alohida yuboring.': [
    'Если ставите пароль, отправьте его отдельно от ссылки.',
    'If you set a password, send it separately from the link.',
  ],
  'Havola yaratish': ['Создать ссылку', 'Create link'],
  'Mening havolalarim ({n})': ['Мои ссылки ({n})', 'My links ({n})'],
  '{date} gacha': ['до {date}', 'until {date}'],
  Nusxalash: ['Копировать', 'Copy'],
  Nusxalandi: ['Скопировано', 'Copied'],
  'Yuborish##button': ['Отправить', 'Send'],
  Ochish: ['Открыть', 'Open'],
  Keyinroq: ['Позже', 'Later'],
  'Fayl tayyorlanmoqda...': ['Подготовка файла...', 'Preparing the file...'],
  'Fayl yuklanmoqda...': ['Загрузка файла...', 'Loading the file...'],
  'Havola yaratib boʻlmadi': ['Не удалось создать ссылку', "Couldn't create the link"],
  'Havola tayyor. Uni yuboring — Kelvara oʻrnatilgan boʻlsa fayl ilovada, boʻlmasa brauzerda ochiladi.': [
    'Ссылка готова. Отправьте её: файл откроется в Kelvara, если она установлена, иначе в браузере.',
    "The link is ready. Send it — the file opens in the Kelvara app if it's installed, otherwise in the browser.",
  ],
  Havola: ['Ссылка', 'Link'],
  'Havola {date} gacha amal qiladi.': ['Ссылка действует до {date}.', 'The link is valid until {date}.'],
  'Parol bilan himoyalangan.': ['Защищено паролем.', 'Password protected.'],
  'Parolni alohida yuboring.': ['Отправьте пароль отдельно.', 'Send the password separately.'],
  'Havolani oʻchirish': ['Удалить ссылку', 'Delete link'],
  'Tayyor##done': ['Готово', 'Done'],
  'Havola nusxalandi': ['Ссылка скопирована', 'Link copied'],
  'Nusxalab boʻlmadi': ['Не удалось скопировать', "Couldn't copy"],
  'Havolani yuborish': ['Отправить ссылку', 'Send the link'],
  'Yuborib boʻlmadi': ['Не удалось отправить', "Couldn't share"],
  'Havolani oʻchirasizmi?': ['Удалить ссылку?', 'Delete link?'],
  '«{name}» havolasi oʻchiriladi va endi ochilmaydi. Buni qaytarib boʻlmaydi.': [
    'Ссылка на «{name}» будет удалена и перестанет открываться. Отменить это нельзя.',
    "The link to “{name}” will be deleted and will stop opening. This can't be undone.",
  ],
  'Havola oʻchirildi — endi u ochilmaydi': [
    'Ссылка удалена: больше она не откроется',
    'Link deleted — it will no longer open',
  ],
  'Faylni yuborgan odam bergan parolni kiriting': [
    'Введите пароль, который дал отправитель файла',
    'Enter the password the sender gave you',
  ],
  'Himoyalangan hujjat': ['Защищённый документ', 'Protected document'],
  'Parol notoʻgʻri': ['Неверный пароль', 'Wrong password'],

  // What the service answers
  'Juda koʻp urinish — birozdan keyin qayta urinib koʻring': [
    'Слишком много попыток: попробуйте немного позже',
    'Too many attempts — try again in a moment',
  ],
  'Fayl juda katta — havola orqali {mb} MB gacha ulashish mumkin': [
    'Файл слишком большой: по ссылке можно отправить до {mb} МБ',
    'The file is too large — you can share files up to {mb} MB via link',
  ],
  'Ulashish xizmati bugun band — ertaga urinib koʻring': [
    'Служба ссылок сегодня занята: попробуйте завтра',
    'The sharing service is busy today — try again tomorrow',
  ],
  'Ulashish xizmati hozircha ishlamayapti': [
    'Служба ссылок пока не работает',
    "The sharing service isn't available yet",
  ],
  'Bu fayl turini havola orqali ulashib boʻlmaydi': [
    'Файлом этого типа нельзя поделиться по ссылке',
    "This file type can't be shared via link",
  ],
  'Havola topilmadi: u notoʻgʻri, muddati tugagan yoki egasi uni oʻchirgan': [
    'Ссылка не найдена: она неверна, истекла или удалена владельцем',
    "Link not found: it's wrong, has expired, or its owner deleted it",
  ],
  'Server xatosi ({code})': ['Ошибка сервера ({code})', 'Server error ({code})'],
  'Internet aloqasi yoʻq': ['Нет подключения к интернету', 'No internet connection'],
  'Serverga ulanib boʻlmadi': ['Не удалось подключиться к серверу', "Couldn't connect to the server"],
}
