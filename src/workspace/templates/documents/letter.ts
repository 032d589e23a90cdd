import { EMPTY, type Form, justified, NAME, PHONE, right } from './parts'

const letterhead = (company: string, address: string, phone: string): string =>
  `<p><b>${company}</b><br>${address}: ______________________________<br>${phone}: ${PHONE}</p>`

const subject = (text: string): string =>
  `<h2 style="color:#000000;font-size:14pt;text-align:center">${text}</h2>`

const closing = (position: string): string =>
  `<p><b>${position}</b> &nbsp; &nbsp; ______________ &nbsp; &nbsp; ${NAME}</p>`

export const letter = (today: string): Form => ({
  uz: [
    letterhead('«____________________» MCHJ', 'Manzil', 'Tel.'),
    `<p>№ ______, ${today}</p>`,
    EMPTY,
    right('«________________» MCHJ direktori', `<b>${NAME}ga</b>`),
    subject('________________ toʻgʻrisida'),
    justified(`Hurmatli ${NAME}!`),
    justified('Xat matnini shu yerga yozing, boʻsh joylarni esa oʻz maʼlumotlaringiz bilan almashtiring.'),
    EMPTY,
    closing('Direktor'),
  ].join(''),
  ru: [
    letterhead('ООО «____________________»', 'Адрес', 'Тел.'),
    `<p>№ ______ от ${today}</p>`,
    EMPTY,
    right('Директору ООО «________________»', `<b>${NAME}</b>`),
    subject('О ________________'),
    justified(`Уважаемый(-ая) ${NAME}!`),
    justified('Напишите здесь текст письма и замените пустые места своими данными.'),
    EMPTY,
    closing('Директор'),
  ].join(''),
  en: [
    letterhead('____________________ LLC', 'Address', 'Phone'),
    `<p>No. ______, ${today}</p>`,
    EMPTY,
    right('To the Director of ________________ LLC', `<b>${NAME}</b>`),
    subject('Re: ________________'),
    justified(`Dear ${NAME},`),
    justified('Write your letter here and replace the blanks with your own details.'),
    EMPTY,
    closing('Director'),
  ].join(''),
})
