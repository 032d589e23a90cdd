// What a user should know before the browser asks for consent: which box to tick, and what it is good for.

import { type Child, h } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import { modal } from '../../shell/ui/modal'

/** Texts of the dictionary with their few marks for bold and underlined words. */
function marked(text: string): Child[] {
  // The capturing group makes split keep the marked pieces: 'a <b>x</b> c' becomes 'a ',
  // '<b>x</b>' and ' c'. A text that starts or ends with a mark yields an empty string on that
  // side.
  return text.split(/(<b>.*?<\/b>|<u>.*?<\/u>)/).map(part => {
    // An unmarked part gives null, hence the empty array: tag stays undefined and the part is
    // returned as it is. The \1 demands the matching closing tag. Marks nested inside another
    // aren't parsed, and a pair broken over two lines isn't recognised, because the dot doesn't
    // match a line break.
    const [, tag, inner] = /^<(b|u)>(.*)<\/\1>$/.exec(part) ?? []
    return tag === 'b' || tag === 'u' ? h(tag, null, inner ?? '') : part
  })
}

const paragraph = (text: string) => h('p', null, marked(text))

/**
 * A function, so that each dialog builds its own picture and looks the texts up when it opens. The
 * English line bypasses _t and stays the same in every language.
 */
const consentPicture = () =>
  h(
    'figure',
    { class: 'consent' },
    h('figcaption', null, _t('Google oynasida shunday boʻladi:')),
    h(
      'div',
      { class: 'consent-line' },
      h('span', { class: 'consent-tick', 'aria-hidden': 'true' }, '✓'),
      h(
        'span',
        null,
        'See, edit, create, and delete only the specific Google Drive files you use with this app',
        h('small', null, _t('(Kelvara bilan ishlatiladigan Drive fayllarini koʻrish va saqlash)')),
      ),
    ),
  )

/**
 * Each text is translated whole, marks included, and split by marked() only afterwards. A
 * translation can thus put its bold words elsewhere in the sentence.
 */
const reasons = () =>
  h(
    'ul',
    null,
    [
      _t('<b>Zaxira nusxa:</b> kompyuter buzilsa yoki almashsa ham hujjatlaringiz yoʻqolmaydi.'),
      _t('<b>Istalgan joyda:</b> boshqa kompyuter yoki telefonda Kelvara orqali ochasiz.'),
      _t(
        '<b>Xavfsiz:</b> Kelvara faqat <u>oʻzi yaratgan</u> «Kelvara» papkasidagi fayllarni koʻradi, boshqa Drive fayllaringizni koʻra olmaydi.',
      ),
    ].map(text => h('li', null, marked(text))),
  )

/**
 * The comparison with true turns every other result of the modal into a no, so callers get a plain
 * boolean and go on only after the primary button.
 */
const ask = async (title: string, body: Child[], no: string, yes: string): Promise<boolean> =>
  (await modal(title, h('div', { class: 'drive-help' }, body), [
    { label: no, value: false },
    { label: yes, value: true, primary: true },
  ])) === true

/**
 * Resolves to the answer alone; signing in is left to the caller.
 */
export const beforeHelp = (): Promise<boolean> =>
  ask(
    _t('Google orqali kirish'),
    [
      paragraph(
        _t(
          'Brauzerda Google oynasi ochiladi. Hisobingizni tanlagach, ruxsatlar roʻyxatida <b>Google Drive belgisini albatta qoʻying</b>:',
        ),
      ),
      consentPicture(),
      paragraph(_t('Nima uchun kerak?')),
      reasons(),
      h(
        'p',
        { class: 'muted small' },
        marked(
          _t(
            '{warning} ogohlantirishi chiqsa — <b>Continue</b> ni bosing (ilova Google tekshiruvidan oʻtguncha shunday boʻladi).',
            { warning: '"Google hasn\'t verified this app"' },
          ),
        ),
      ),
    ],
    _t('Bekor qilish'),
    _t('Davom etish'),
  )

/**
 * The flag changes only the first paragraph: true says that the permission is still lacking, false
 * that the box was left unticked at sign-in. The reasons, the picture and the buttons are the same
 * in both cases.
 */
export const driveMissingHelp = (again: boolean): Promise<boolean> =>
  ask(
    _t('Google Drive ruxsati kerak'),
    [
      paragraph(
        again
          ? _t(
              'Google Drive ruxsati hali ham berilmadi. Shuning uchun hujjatlaringiz hozircha <b>faqat shu kompyuterda</b> saqlanadi.',
            )
          : _t(
              'Siz Google hisobingizga kirdingiz, lekin <b>Google Drive belgisi qoʻyilmadi</b>. Shuning uchun hujjatlaringiz hozircha <b>faqat shu kompyuterda</b> saqlanadi.',
            ),
      ),
      paragraph(_t('Drive ruxsati nima beradi:')),
      reasons(),
      paragraph(
        _t(
          '«Ruxsat berish» tugmasini bosing — brauzerda faqat bitta Drive ruxsati soʻraladi. Unda belgini qoʻyib, <b>Continue</b> ni bosing:',
        ),
      ),
      consentPicture(),
    ],
    _t('Keyinroq'),
    _t('Ruxsat berish'),
  )

/**
 * Unlike the two dialogs above, this one only informs: it passes no buttons of its own, and its
 * result is no answer to anything.
 */
export const configHelp = (): Promise<unknown> =>
  modal(
    _t('Google orqali kirish'),
    h(
      'div',
      { class: 'drive-help' },
      paragraph(
        _t(
          'Google hisobi bilan kirish va Google Driveʼga saqlash uchun dastur muallifi Google Cloudʼda OAuth kalitini roʻyxatdan oʻtkazishi kerak.',
        ),
      ),
    ),
  )
