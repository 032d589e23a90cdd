import type { Language } from '../../../shell/texts/translate'
import { centred, DATE, EMPTY, type Form, indented, NAME, row, signature } from './parts'

interface Power {
  title: string
  town: string
  paragraphs: readonly [principal: string, representative: string, powers: string, term: string]
  principal: string
  specimen: string
}

const power = (language: Language, { title, town, paragraphs, principal, specimen }: Power): string =>
  [
    centred(`<b>${title}</b>`),
    row(town, '', DATE[language]),
    ...paragraphs.map(indented),
    EMPTY,
    row(principal, signature(language), NAME),
    row(specimen, signature(language), NAME),
  ].join('')

export const powerOfAttorney: Form = {
  uz: power('uz', {
    title: 'ISHONCHNOMA № ______',
    town: '____________ sh.',
    paragraphs: [
      `Men, ${NAME}, pasport seriyasi ____ raqami __________, «___» ____________ 20__-yilda ________________ tomonidan berilgan, ________________ manzilida yashovchi, ushbu ishonchnoma orqali`,
      `${NAME}ga, pasport seriyasi ____ raqami __________, «___» ____________ 20__-yilda ________________ tomonidan berilgan, ________________ manzilida yashovchi,`,
      'mening nomimdan ________________ uchun arizalar berish, zarur hujjatlarni olish va topshirish, ularga imzo qoʻyish hamda ushbu topshiriq bilan bogʻliq boshqa harakatlarni bajarish vakolatini beraman.',
      'Ishonchnoma «___» ____________ 20__-yilgacha amal qiladi. Vakolatlarni boshqa shaxsga oʻtkazish huquqi berilmaydi.',
    ],
    principal: 'Ishonch bildiruvchi',
    specimen: 'Vakilning imzo namunasi',
  }),
  ru: power('ru', {
    title: 'ДОВЕРЕННОСТЬ № ______',
    town: 'г. ____________',
    paragraphs: [
      `Я, ${NAME}, паспорт серии ____ № __________, выдан «___» ____________ 20__ г. ________________, проживающий(-ая) по адресу: ________________, настоящей доверенностью уполномочиваю`,
      `${NAME}, паспорт серии ____ № __________, выдан «___» ____________ 20__ г. ________________, проживающего(-ую) по адресу: ________________,`,
      'от моего имени ________________, для чего подавать заявления, получать и сдавать необходимые документы, подписывать их, а также совершать иные действия, связанные с выполнением этого поручения.',
      'Доверенность действительна до «___» ____________ 20__ г. без права передоверия.',
    ],
    principal: 'Доверитель',
    specimen: 'Образец подписи представителя',
  }),
  en: power('en', {
    title: 'POWER OF ATTORNEY No. ______',
    town: 'City of ____________',
    paragraphs: [
      `I, ${NAME}, passport series ____ No. __________, issued on ____________ ___, 20__, by ________________, residing at ________________, hereby authorise`,
      `${NAME}, passport series ____ No. __________, issued on ____________ ___, 20__, by ________________, residing at ________________,`,
      'to act on my behalf in ________________ and, for this purpose, to submit applications, to receive, hand over and sign the necessary documents, and to do everything else that this assignment requires.',
      'This power of attorney is valid until ____________ ___, 20__. The powers may not be passed on to another person.',
    ],
    principal: 'Principal',
    specimen: 'Specimen signature of the representative',
  }),
}
