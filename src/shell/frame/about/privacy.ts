// The third tab: what stays on the computer, what goes out, and the switch of the usage statistics.

import { h } from '../../base/dom'
import { native } from '../../base/native'
import { readSetting, writeSetting } from '../../base/settings-store'
import { _t } from '../../texts/translate'
import { toast } from '../../ui/toast'
import { privacyLink } from './links'

/**
 * Builds one section element from translated texts, a list made of title and text pairs, and a
 * checkbox that appears where the shell offers telemetry. The choice lives in two places: as '1'
 * or '0' under this key in the settings, which gives the box its first state, and in the shell,
 * whose answer arrives later and replaces that state. A change goes to the settings first and then
 * to the shell.
 */
const STATISTICS_KEY = 'kelvara.telemetry'

export function privacySection(): HTMLElement {
  const policy = privacyLink()
  return h(
    'section',
    null,
    h('h4', null, _t('Hujjatlaringiz kompyuteringizda qoladi')),
    h(
      'p',
      null,
      _t(
        'Dastur hujjatlaringizni ishlab chiquvchining serverlariga yubormaydi, reklama koʻrsatmaydi va sizni kuzatmaydi. Oʻrnatilgan dastur faqat anonim foydalanish statistikasini (dastur nechta qurilmada ishlayotganini) yuboradi, uni oʻchirib qoʻyish mumkin.',
      ),
    ),
    h('h4', null, _t('Internetga faqat quyidagi hollarda ulanadi')),
    h(
      'ul',
      null,
      connections().map(([title, text]) => h('li', null, h('b', null, title), ' — ', text)),
    ),
    statisticsSwitch(),
    policy && h('p', null, _t('Toʻliq matn:'), ' ', policy),
  )
}

/**
 * A function and not a constant, so that the texts are translated when the section is built and
 * not once when the module loads.
 */
const connections = (): [title: string, text: string][] => [
  [
    _t('Imlo tekshiruvi'),
    _t(
      'ichki lugʻat bilan internetsiz ishlaydi, matningiz hech qachon yuborilmaydi; internet boʻlganda faqat lugʻat toʻplamlari yuklab olinadi.',
    ),
  ],
  [
    _t('Onlayn matn xizmati'),
    _t(
      'ixtiyoriy. Imlo sozlamalarida yoqilgan va internet bor boʻlsa, xizmatga faqat lugʻat xato deb belgilagan soʻzlar (qoʻshimcha takliflar uchun) va lotin ↔ kirill oʻgirishda oʻgirilayotgan matn yuboriladi. Internetsiz hech narsa yuborilmaydi.',
    ),
  ],
  [
    'Google Drive',
    _t(
      'faqat Google hisobingizga kirganingizdan keyin. Dastur «drive.file» ruxsatidan foydalanadi: faqat oʻzi yaratgan fayllarni koʻradi va oʻzgartiradi. Istalgan payt hisobdan chiqish mumkin.',
    ),
  ],
  [
    _t('Yangilanishlar'),
    _t(
      'internet boʻlganda dastur yangi versiya bor-yoʻqligini soʻraydi; hujjatlar va shaxsiy maʼlumotlar yuborilmaydi. Yangi versiya faqat sizning roziligingiz bilan yuklab olinadi va oʻrnatiladi.',
    ),
  ],
  [
    _t('Anonim statistika'),
    _t(
      'oʻrnatilgan dastur kuniga koʻpi bilan bir marta kichik xabar yuboradi: dastur oʻzi tanlagan tasodifiy raqam (qurilmadan olinmagan), dastur va tizim versiyasi, til va oʻrnatish turi. Ism, e-pochta, hujjatlar, fayl nomlari va hisob maʼlumotlari yuborilmaydi, IP manzil saqlanmaydi. Maqsad — dastur nechta qurilmada ishlayotganini va yangilanishlar qanchalik tarqalganini bilish.',
    ),
  ],
  [_t('Havolalar'), _t('sayt va boshqa havolalar tizim brauzerida ochiladi.')],
]

/** Only a shell that sends statistics has the switch. */
function statisticsSwitch(): HTMLElement | undefined {
  const telemetry = native()?.telemetry
  if (!telemetry) return undefined
  const box = h('input', { type: 'checkbox' })
  // Any value but '0' ticks the box, so it shows as on until a '0' has been written.
  box.checked = readSetting(STATISTICS_KEY) !== '0'
  telemetry.getEnabled().then(
    on => {
      // The comparison is strict: an answer such as undefined clears the box.
      box.checked = on === true
    },
    () => {
      // The stored choice stands.
    },
  )
  box.addEventListener('change', async () => {
    // Read before the wait, so that the message fits this press even if the box has changed again
    // by then.
    const on = box.checked
    // Written before the shell is asked, so the choice stays stored when the shell fails. The
    // error is then logged and the message is skipped, as it would claim a switch that the shell
    // did not confirm.
    writeSetting(STATISTICS_KEY, on ? '1' : '0')
    try {
      await telemetry.setEnabled(on)
    } catch (error) {
      console.warn(error)
      return
    }
    toast(on ? _t('Anonim statistika yoqildi') : _t('Anonim statistika oʻchirildi — boshqa yuborilmaydi'))
  })
  return h(
    'label',
    { class: 'about-row choice' },
    box,
    h('b', null, _t('Anonim foydalanish statistikasini yuborish')),
  )
}
