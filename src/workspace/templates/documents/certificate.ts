/*
 * Makes a certificate of employment in three languages from one layout. The words of each language
 * are passed as a set of texts to a single function, which fixes the order of the pieces and adds
 * the blanks for phone, date, signature and name. All three strings are built once, when the
 * module loads, so the date stays a blank to fill in.
 */
import type { Language } from '../../../shell/texts/translate'
import { centred, DATE, EMPTY, type Form, indented, NAME, PHONE, row, signature } from './parts'

interface Certificate {
  company: string
  /**
   * Only the label: the layout adds the colon and the blank, so "Manzil" gives "Manzil: ____".
   */
  address: string
  /**
   * Also a bare label; the number pattern after it is the same in every language.
   */
  phone: string
  number: string
  word: string
  /**
   * Exactly two, printed in this order. A third needs a change of this type, though the layout
   * itself would take it.
   */
  paragraphs: readonly [fact: string, purpose: string]
  position: string
  /** Marks the place of the seal. */
  seal: string
}

/**
 * The number row passes an empty middle, which still takes its 30% of the width and so keeps the
 * date at the right edge. Texts are inserted as HTML without escaping.
 */
const certificate = (language: Language, texts: Certificate): string =>
  [
    centred(
      `<b>${texts.company}</b><br>${texts.address}: __________________________<br>${texts.phone}: ${PHONE}`,
    ),
    row(texts.number, '', DATE[language]),
    EMPTY,
    centred(`<b>${texts.word}</b>`),
    ...texts.paragraphs.map(indented),
    EMPTY,
    row(`<b>${texts.position}</b>`, signature(language), `<b>${NAME}</b>`),
    `<p>${texts.seal}</p>`,
  ].join('')

/**
 * The language is named twice, as key and as argument. The two must agree, since the argument
 * picks the date blank and the word under the signature line.
 */
export const employmentCertificate: Form = {
  uz: certificate('uz', {
    company: '«__________________» MCHJ',
    address: 'Manzil',
    phone: 'Tel.',
    number: '№ ______',
    word: 'MAʼLUMOTNOMA',
    paragraphs: [
      `Ushbu maʼlumotnoma ${NAME}ga shu haqda berildiki, u haqiqatan ham «______________» MCHJda «__» __________ 20__-yildan buyon ______________ lavozimida ishlab kelmoqda.`,
      'Maʼlumotnoma soʻralgan joyga taqdim etish uchun berildi.',
    ],
    position: 'Direktor',
    seal: 'M.Oʻ.',
  }),
  ru: certificate('ru', {
    company: 'ООО «__________________»',
    address: 'Адрес',
    phone: 'Тел.',
    number: '№ ______',
    word: 'СПРАВКА',
    paragraphs: [
      `Настоящая справка выдана ${NAME} в том, что он (она) действительно работает в ООО «______________» в должности ______________ с «__» __________ 20__ г. по настоящее время.`,
      'Справка выдана для предъявления по месту требования.',
    ],
    position: 'Директор',
    seal: 'М. П.',
  }),
  en: certificate('en', {
    company: '__________________ LLC',
    address: 'Address',
    phone: 'Phone',
    number: 'No. ______',
    word: 'CERTIFICATE',
    paragraphs: [
      `This is to certify that ${NAME} has been employed by ______________ LLC as ______________ since __________ __, 20__.`,
      'This certificate is issued for presentation wherever required.',
    ],
    position: 'Director',
    seal: 'Place of seal',
  }),
}
