import type { Language } from '../../../shell/texts/translate'
import { centred, DATE, EMPTY, type Form, indented, NAME, PHONE, row, signature } from './parts'

interface Certificate {
  company: string
  address: string
  phone: string
  number: string
  word: string
  paragraphs: readonly [fact: string, purpose: string]
  position: string
  /** Marks the place of the seal. */
  seal: string
}

const certificate = (language: Language, texts: Certificate): string =>
  [
    centred(
      `<b>${texts.company}</b><br>${texts.address}: ______________________________<br>${texts.phone}: ${PHONE}`,
    ),
    row(texts.number, '', DATE[language]),
    EMPTY,
    centred(`<b>${texts.word}</b>`),
    ...texts.paragraphs.map(indented),
    EMPTY,
    row(`<b>${texts.position}</b>`, signature(language), `<b>${NAME}</b>`),
    `<p>${texts.seal}</p>`,
  ].join('')

export const employmentCertificate: Form = {
  uz: certificate('uz', {
    company: '«____________________» MCHJ',
    address: 'Manzil',
    phone: 'Tel.',
    number: '№ ______',
    word: 'MAʼLUMOTNOMA',
    paragraphs: [
      `Ushbu maʼlumotnoma ${NAME}ga shu haqda berildiki, u haqiqatan ham «________________» MCHJda «___» ____________ 20__-yildan buyon ________________ lavozimida ishlab kelmoqda.`,
      'Maʼlumotnoma soʻralgan joyga taqdim etish uchun berildi.',
    ],
    position: 'Direktor',
    seal: 'M.Oʻ.',
  }),
  ru: certificate('ru', {
    company: 'ООО «____________________»',
    address: 'Адрес',
    phone: 'Тел.',
    number: '№ ______',
    word: 'СПРАВКА',
    paragraphs: [
      `Настоящая справка выдана ${NAME} в том, что он (она) действительно работает в ООО «________________» в должности ________________ с «___» ____________ 20__ г. по настоящее время.`,
      'Справка выдана для предъявления по месту требования.',
    ],
    position: 'Директор',
    seal: 'М. П.',
  }),
  en: certificate('en', {
    company: '____________________ LLC',
    address: 'Address',
    phone: 'Phone',
    number: 'No. ______',
    word: 'CERTIFICATE',
    paragraphs: [
      `This is to certify that ${NAME} has been employed by ________________ LLC as ________________ since ____________ ___, 20__.`,
      'This certificate is issued for presentation wherever required.',
    ],
    position: 'Director',
    seal: 'Seal',
  }),
}
