// The dialogs about new versions.
import type { Dictionary } from '../translate'

/**
 * Words the whole course of an update, from the notice through download and installation to
 * failures and the choice of automatic updates, with separate instructions for Android, Linux,
 * macOS and the portable version. Some entries are only parts of a sentence: the one beginning
 * with a space and a dash follows other text, and those beginning with saytidan or saytida follow
 * a site name, so their translations must also read on from it. Values go in by name: v = 2.1 and
 * size = 85 MB give "Your version: 2.1 · Download size: 85 MB". Several texts promise that the app
 * closes, restarts or installs by itself, so they must change along with that behavior.
 */
export const updates: Dictionary = {
  'Yangi versiya chiqdi': ['Вышла новая версия', 'A new version is out'],
  'Yangi versiya tayyor': ['Новая версия готова', 'The new version is ready'],
  'Yangi versiya': ['Новая версия', 'The new version'],
  'Yangi versiya {v}': ['Новая версия {v}', 'New version {v}'],
  'Kelvara {v} — batafsil koʻrish': ['Kelvara {v} — подробнее', 'Kelvara {v}: see more'],
  ' — yangilash tavsiya etiladi': [' — рекомендуем обновить', ': updating is recommended'],
  'Koʻrish ›': ['Открыть ›', 'View ›'],
  'Sizdagi versiya: {v}': ['Ваша версия: {v}', 'Your version: {v}'],
  'Sizdagi versiya: {v} · Yuklanadigan hajm: {size}': [
    'Ваша версия: {v} · Размер загрузки: {size}',
    'Your version: {v} · Download size: {size}',
  ],
  '{n} KB': ['{n} КБ', '{n} KB'],
  '{n} MB': ['{n} МБ', '{n} MB'],
  'Oʻzgarishlar roʻyxati berilmagan.': ['Список изменений не указан.', 'No list of changes was provided.'],
  'Bundan keyin yangi versiyalar avtomatik oʻrnatilsin': [
    'Впредь устанавливать новые версии автоматически',
    'Install new versions automatically from now on',
  ],
  'Yangilash##update': ['Обновить', 'Update'],
  'Yuklanmoqda {p}%': ['Загрузка {p}%', 'Downloading {p}%'],
  'Yuklab olinmoqda: {p}%': ['Загружается: {p}%', 'Downloading: {p}%'],
  'Hozir oʻrnatish': ['Установить сейчас', 'Install now'],
  'Oʻrnatilmoqda...': ['Установка...', 'Installing...'],
  'Qayta urinish': ['Повторить', 'Try again'],
  'Telegram kanalini ochish': ['Открыть канал в Telegram', 'Open the Telegram channel'],
  'Yuklab olish sahifasi': ['Страница загрузки', 'Download page'],
  'Play Marketʼda yangilash': ['Обновить в Play Маркете', 'Update in the Play Store'],
  'Yangi versiyani yuklab olish': ['Скачать новую версию', 'Download the new version'],
  'Qayta ishga tushirish': ['Перезапустить', 'Restart'],
  'Yopganda oʻrnatilsin': ['Установить при закрытии', 'Install on closing'],
  Keyinroq: ['Позже', 'Later'],
  'nomaʼlum xato': ['неизвестная ошибка', 'unknown error'],

  'Yangilanish yuklab olinmadi. Qayta urinib koʻring.': [
    'Обновление не загрузилось. Попробуйте ещё раз.',
    'The update was not downloaded. Please try again.',
  ],
  'Sizdagi versiya juda eski — bu yangilanishni oʻrnatish uchun yangi oʻrnatuvchini qoʻlda yuklab oling.': [
    'Ваша версия слишком старая: чтобы установить это обновление, скачайте новый установщик вручную.',
    'Your version is too old to update itself. Please download the new installer manually.',
  ],
  'Siz koʻchma (portable) versiyadan foydalanyapsiz — yangi faylni Telegram kanalimizdan yuklab oling.': [
    'Вы пользуетесь переносной (portable) версией: скачайте новый файл в нашем канале в Telegram.',
    'You are using the portable version. Please download the new file from our Telegram channel.',
  ],
  'Yangilanish Google Play orqali oʻrnatiladi. Hujjatlaringiz va sozlamalaringiz saqlanib qoladi.': [
    'Обновление установится через Google Play. Ваши документы и настройки сохранятся.',
    'The update is installed through Google Play. Your documents and settings stay as they are.',
  ],
  'saytidan brauzer orqali yuklab olinadi. Yuklangach, faylni oching va «Oʻrnatish»ni bosing. Hujjatlaringiz va sozlamalaringiz saqlanib qoladi.':
    [
      '— загрузка с этого сайта через браузер. Затем откройте файл и нажмите «Установить». Ваши документы и настройки сохранятся.',
      'is the site from which your browser downloads it. Then open the file and press “Install”. Your documents and settings stay as they are.',
    ],
  'Linux uchun yangi versiya': ['Новая версия для Linux', 'The new version for Linux'],
  'saytida: AppImage faylini yangisiga almashtiring yoki .deb paketini oʻrnating. Hujjatlaringiz va sozlamalaringiz saqlanib qoladi.':
    [
      '— на этом сайте: замените файл AppImage новым или установите пакет .deb. Ваши документы и настройки сохранятся.',
      'is where you find it: replace the AppImage file with the new one, or install the .deb package. Your documents and settings stay as they are.',
    ],
  'Yangi versiya fayli (.dmg) yuklab olinib ochiladi, Kelvara yopiladi. Ochilgan oynada Kelvara belgisini «Applications» («Программы») papkasiga torting va «Replace» («Заменить») tugmasini bosing. Hujjatlaringiz va sozlamalaringiz saqlanib qoladi.':
    [
      'Файл новой версии (.dmg) загрузится и откроется, Kelvara закроется. В открывшемся окне перетащите значок Kelvara в папку «Программы» и нажмите «Заменить». Ваши документы и настройки сохранятся.',
      'The file of the new version (.dmg) is downloaded and opened, and Kelvara closes. In the window that opens, drag the Kelvara icon to “Applications” and press “Replace”. Your documents and settings stay as they are.',
    ],
  'Oʻrnatishdan oldin ochiq hujjatlaringizni saqlang. Dastur yopiladi, yangilanadi va oʻzi qayta ochiladi. Hujjatlaringiz va sozlamalaringiz saqlanib qoladi.':
    [
      'Перед установкой сохраните открытые документы. Программа закроется, обновится и откроется снова сама. Ваши документы и настройки сохранятся.',
      'Save your open documents before installing. The app closes, updates and opens again by itself. Your documents and settings stay as they are.',
    ],
  'Yangilanish yuklab olindi. Oʻrnatish uchun Kelvara qayta ishga tushadi — ochiq hujjatlaringizni saqlang.':
    [
      'Обновление загружено. Для установки Kelvara перезапустится: сохраните открытые документы.',
      'The update is downloaded. Kelvara restarts to install it, so save your open documents.',
    ],
  'Yangilanish yuklab olindi va tekshirildi.': [
    'Обновление загружено и проверено.',
    'The update is downloaded and checked.',
  ],
  'Yangilanish yuklab olindi va tekshirildi. Hozir oʻrnatishingiz mumkin yoki dasturni yopganingizda oʻzi oʻrnatiladi.':
    [
      'Обновление загружено и проверено. Установите его сейчас, или оно установится само, когда вы закроете программу.',
      'The update is downloaded and checked. Install it now, or it installs itself when you close the program.',
    ],
  'Kelvara qayta ishga tushirilmoqda...': ['Kelvara перезапускается...', 'Kelvara is restarting...'],
  'Oʻrnatib boʻlmadi: {err}': ['Не удалось установить: {err}', "The update couldn't be installed: {err}"],
  'Yuklab olish brauzerda boshlandi. Fayl yuklangach, uni oching va «Oʻrnatish»ni bosing (telefon soʻrasa, brauzerga oʻrnatish uchun ruxsat bering).':
    [
      'Загрузка началась в браузере. Когда файл загрузится, откройте его и нажмите «Установить» (если телефон спросит, разрешите браузеру установку).',
      'The download has begun in your browser. When it is done, open the file and press “Install” (if the phone asks, allow the browser to install).',
    ],
  'Havolani ochib boʻlmadi: {err}': [
    'Не удалось открыть ссылку: {err}',
    "The link couldn't be opened: {err}",
  ],
  'Yangilanish qoʻllanmoqda, dastur qayta ochiladi...': [
    'Обновление применяется, программа откроется снова...',
    'The update is being applied. The app opens again...',
  ],
  'Yangi versiya fayli ochilmoqda, dastur yopiladi...': [
    'Файл новой версии открывается, программа закроется...',
    'The file of the new version is being opened. The app closes...',
  ],
  'Oʻrnatuvchi ishga tushirilmoqda, dastur yopiladi...': [
    'Запускается установщик, программа закроется...',
    'The installer is starting. The app closes...',
  ],
  'Yuklab boʻlmadi: {err}. Internet aloqasini tekshirib, qayta urinib koʻring.': [
    'Не удалось загрузить: {err}. Проверьте интернет и попробуйте ещё раз.',
    'The download failed: {err}. Check your connection and try again.',
  ],

  'Kelvara {v} versiyasiga yangilandi. Nima yangi — «Dastur haqida» oynasida.': [
    'Kelvara обновилась до версии {v}. Что нового — в окне «О программе».',
    "Kelvara was updated to version {v}. See “About” for what's new.",
  ],
  Yangilanishlar: ['Обновления', 'Updates'],
  'Yangilanishlarni tekshirish faqat oʻrnatilgan Kelvara dasturida ishlaydi. Yangi versiyalar Telegram kanalimizda eʼlon qilinadi.':
    [
      'Проверка обновлений работает только в установленной программе Kelvara. О новых версиях мы сообщаем в нашем канале в Telegram.',
      'Checking for updates works only in the installed Kelvara program. New versions are announced in our Telegram channel.',
    ],
  'Yangilanishlar tekshirilmoqda...': ['Проверка обновлений...', 'Checking for updates...'],
  'Sizda eng soʻnggi versiya oʻrnatilgan: Kelvara {v}.': [
    'У вас установлена последняя версия: Kelvara {v}.',
    'You have the latest version: Kelvara {v}.',
  ],
  'Internet aloqasi yoʻq. Internetga ulangach qayta urinib koʻring — dastur ulanganda oʻzi ham tekshiradi.': [
    'Нет подключения к интернету. Попробуйте снова, когда оно появится: программа проверит и сама.',
    'There is no internet connection. Try again when you are online; the app also checks by itself then.',
  ],
  'Yangilanish serveri hali sozlanmagan. Yangi versiyalar haqidagi xabarlarni Telegram kanalimizda kuzating.':
    [
      'Сервер обновлений ещё не настроен. Следите за новыми версиями в нашем канале в Telegram.',
      'No update server is set up yet. Follow our Telegram channel for news of new versions.',
    ],
  'Tekshirib boʻlmadi: {err}. Keyinroq qayta urinib koʻring yoki Telegram kanalimizni kuzating.': [
    'Не удалось проверить: {err}. Попробуйте позже или следите за нашим каналом в Telegram.',
    'The check failed: {err}. Try again later, or follow our Telegram channel.',
  ],
  'Telegram kanalimiz': ['Наш канал в Telegram', 'Our Telegram channel'],

  'Kelvara oʻzi yangilanib tursinmi?': ['Обновлять Kelvara автоматически?', 'Update Kelvara automatically?'],
  'Bir marta soʻraymiz': ['Спрашиваем один раз', "We'll only ask once"],
  'Yangi versiyalar xatolarni tuzatadi va yangi imkoniyatlar qoʻshadi. Yangi versiya chiqqanda u internet boʻlganda orqa fonda yuklab olinadi, tekshiriladi va dasturni yopganingizda oʻzi oʻrnatiladi.':
    [
      'Новые версии исправляют ошибки и добавляют возможности. Когда выходит новая версия, она загружается в фоне при наличии интернета, проверяется и устанавливается сама, когда вы закрываете программу.',
      'New versions fix bugs and add features. A new version is downloaded in the background while you are online, checked, and installed when you close the program.',
    ],
  'Hujjatlaringiz va sozlamalaringiz saqlanib qoladi. Bu tanlovni istalgan payt «Dastur haqida» oynasida oʻzgartirishingiz mumkin.':
    [
      'Ваши документы и настройки сохранятся. Изменить этот выбор можно в любое время в окне «О программе».',
      'Your documents and settings stay as they are. You can change this choice at any time in “About”.',
    ],
  'Yoʻq, har safar soʻrasin': ['Нет, спрашивать каждый раз', 'No, ask each time'],
  'Ha, avtomatik yangilansin (tavsiya)': [
    'Да, обновлять автоматически (рекомендуется)',
    'Yes, update automatically (recommended)',
  ],
  'Yangilanishlar avtomatik oʻrnatiladi': [
    'Обновления будут устанавливаться автоматически',
    'Updates will be installed automatically',
  ],
  'Yangi versiya chiqqanda sizdan soʻraladi': [
    'Когда выйдет новая версия, мы спросим вас',
    'You will be asked when a new version is out',
  ],
  'Yangi versiyalarni avtomatik yuklab olish va dastur yopilganda oʻrnatish': [
    'Автоматически загружать новые версии и устанавливать при закрытии программы',
    'Download new versions automatically and install them when the app closes',
  ],
}
