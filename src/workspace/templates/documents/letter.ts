/*
 * Builds a business letter in three languages around a date given by the caller. Each version runs
 * from letterhead through number, receiver, subject and body to the signature, and is joined into
 * one HTML string.
 */
import { EMPTY, type Form, justified, NAME, PHONE, right } from './parts'

/**
 * Address and phone are labels only; the colons and blanks are added here.
 */
const letterhead = (company: string, address: string, phone: string): string =>
  `<p><b>${company}</b><br>${address}: __________________________<br>${phone}: ${PHONE}</p>`

/**
 * One level below a main heading, with inline colour and size that outrank ordinary style sheet
 * rules for h2.
 */
const subject = (text: string): string =>
  `<h2 style="color:#000000;font-size:14pt;text-align:center">${text}</h2>`

/**
 * Non-breaking spaces hold the gaps open, since a run of ordinary spaces would collapse into one.
 */
const closing = (position: string): string =>
  `<p><b>${position}</b> &nbsp; &nbsp; ______________ &nbsp; &nbsp; ${NAME}</p>`

/**
 * The date follows the number in the same paragraph, after a comma in Uzbek and English but after
 * "от" in Russian, so it must read well in both places.
 */
export const letter = (today: string): Form => ({
  uz: [
    letterhead('«__________________» MCHJ', 'Manzil', 'Tel.'),
    `<p>№ ______, ${today}</p>`,
    EMPTY,
    right('«______________» MCHJ direktori', `<b>${NAME}ga</b>`),
    subject('______________ toʻgʻrisida'),
    justified(`Hurmatli ${NAME}!`),
    justified('Xat matnini shu yerga yozing, boʻsh joylarni esa oʻz maʼlumotlaringiz bilan almashtiring.'),
    EMPTY,
    closing('Direktor'),
  ].join(''),
  ru: [
    letterhead('ООО «__________________»', 'Адрес', 'Тел.'),
    `<p>№ ______ от ${today}</p>`,
    EMPTY,
    right('Директору ООО «______________»', `<b>${NAME}</b>`),
    subject('О ______________'),
    justified(`Уважаемый(-ая) ${NAME}!`),
    justified('Напишите здесь текст письма и замените пустые места своими данными.'),
    EMPTY,
    closing('Директор'),
  ].join(''),
  en: [
    letterhead('__________________ LLC', 'Address', 'Phone'),
    `<p>No. ______, ${today}</p>`,
    EMPTY,
    right('To the Director of ______________ LLC', `<b>${NAME}</b>`),
    subject('Re: ______________'),
    justified(`Dear ${NAME},`),
    justified('Write your letter here and replace the blanks with your own details.'),
    EMPTY,
    closing('Director'),
  ].join(''),
})
