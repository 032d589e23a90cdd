/*
 * Composes the power of attorney in Uzbek, Russian and English as ready HTML strings. Each
 * language passes its wording to one shared builder, which adds the date, the empty row and the
 * two signature rows, so the three papers differ only in their texts. The strings are built once,
 * when the module loads, and `makeTemplates` later picks one by the interface language.
 */
import type { Language } from '../../../shell/texts/translate'
import { centred, DATE, EMPTY, type Form, indented, NAME, row, signature } from './parts'

interface Power {
  title: string
  town: string
  /**
   * Exactly four, in the order in which they are printed: a language that lacks one, or adds a
   * fifth, doesn't compile.
   */
  paragraphs: readonly [principal: string, representative: string, powers: string, term: string]
  principal: string
  specimen: string
}

/**
 * The texts go into the markup as they are, without escaping, so a wording may hold tags but must
 * not hold a bare `<`. `map` also hands `indented` the index and the whole array; a second
 * parameter there would receive 0 to 3.
 */
const power = (language: Language, { title, town, paragraphs, principal, specimen }: Power): string =>
  [
    centred(`<b>${title}</b>`),
    row(town, '', DATE[language]),
    ...paragraphs.map(indented),
    EMPTY,
    row(principal, signature(language), NAME),
    row(specimen, signature(language), NAME),
  ].join('')

/**
 * The language is given twice, as the key and as the argument, and the compiler doesn't tie the
 * two together: a wrong argument would put another language's date and signature under the text.
 * `NAME` serves as the long blank not only for people but also for addresses and for the matter
 * entrusted.
 */
export const powerOfAttorney: Form = {
  uz: power('uz', {
    title: 'ISHONCHNOMA № ______',
    town: '____________ sh.',
    paragraphs: [
      `Ishonch bildiruvchi: ${NAME}, pasport seriyasi ____ raqami _________, «__» __________ 20__-yilda ______________ tomonidan berilgan, yashash manzili: ${NAME}.`,
      `Ishonchli vakil: ${NAME}, pasport seriyasi ____ raqami _________, «__» __________ 20__-yilda ______________ tomonidan berilgan, yashash manzili: ${NAME}.`,
      `Men ushbu ishonchnoma orqali vakilga mening nomimdan ${NAME} uchun arizalar berish, zarur hujjatlarni olish va topshirish, ularga imzo qoʻyish hamda shu topshiriq bilan bogʻliq boshqa harakatlarni bajarish vakolatini beraman.`,
      'Ishonchnoma «__» __________ 20__-yilgacha amal qiladi. Vakolatlarni boshqa shaxsga oʻtkazish huquqi berilmaydi.',
    ],
    principal: 'Ishonch bildiruvchi',
    specimen: 'Vakilning imzo namunasi',
  }),
  ru: power('ru', {
    title: 'ДОВЕРЕННОСТЬ № ______',
    town: 'г. ____________',
    paragraphs: [
      `Доверитель: ${NAME}, паспорт серии ____ № _________, выдан «__» __________ 20__ г. ______________, проживает по адресу: ${NAME}.`,
      `Представитель: ${NAME}, паспорт серии ____ № _________, выдан «__» __________ 20__ г. ______________, проживает по адресу: ${NAME}.`,
      `Настоящей доверенностью уполномочиваю представителя от моего имени ${NAME}, для чего подавать заявления, получать и сдавать необходимые документы, подписывать их и совершать иные действия, связанные с этим поручением.`,
      'Доверенность действительна до «__» __________ 20__ г. без права передоверия.',
    ],
    principal: 'Доверитель',
    specimen: 'Образец подписи представителя',
  }),
  en: power('en', {
    title: 'POWER OF ATTORNEY No. ______',
    town: 'City of ____________',
    paragraphs: [
      `Principal: ${NAME}, passport series ____ No. _________, issued on __________ __, 20__, by ______________, residing at ${NAME}.`,
      `Representative: ${NAME}, passport series ____ No. _________, issued on __________ __, 20__, by ______________, residing at ${NAME}.`,
      `I hereby authorise the representative to act on my behalf in ${NAME} and, for this purpose, to submit applications, to receive, hand over and sign the necessary documents, and to do everything else that this assignment requires.`,
      'This power of attorney is valid until __________ __, 20__. The powers may not be passed on to another person.',
    ],
    principal: 'Principal',
    specimen: 'Specimen signature of the representative',
  }),
}
