/*
 * Builds the HTML of an application for unpaid leave, in all three languages at once. The
 * paragraph pieces and the blank for a name come from the shared parts, while the heading and the
 * numbered list are made here. Each language is an array of pieces joined without a separator, so
 * the order of the array is the order on the page. The date comes in from outside as ready text
 * and is the one thing that differs between calls.
 */
import { EMPTY, type Form, justified, NAME, right } from './parts'

/** The first line of a paragraph, moved in by hand as in most applications. */
const start = '&nbsp;'.repeat(4)

/**
 * The word goes into the markup unescaped. Colour and size are set inline, which outranks ordinary
 * style sheet rules for h1, while the tag still marks the line as a heading.
 */
const heading = (word: string): string =>
  `<h1 style="color:#000000;font-size:14pt;text-align:center">${word}</h1>`

/**
 * The numbers come from the list element, so items carry none. Joining with an empty string
 * matters: an array put straight into the template would show commas between the items.
 */
const list = (...items: string[]): string => `<ol>${items.map(item => `<li>${item}</li>`).join('')}</ol>`

/**
 * The same date text lands in every language, so its format is up to the caller. In Uzbek the case
 * endings "ga" and "dan" are attached to the name blank and tell receiver from sender; Russian and
 * English say it with a word before the position.
 */
export const application = (today: string): Form => ({
  uz: [
    right('«______________» MCHJ direktori', `${NAME}ga`),
    right('______________ (lavozimi)', `${NAME}dan`),
    EMPTY,
    heading('ARIZA'),
    justified(
      `${start}Oilaviy sharoitim tufayli menga «__» __________ 20__-yildan boshlab ____ kalendar kunga ish haqi saqlanmaydigan taʼtil berishingizni soʻrayman.`,
    ),
    justified(
      `${start}Taʼtil davrida vazifalarimni ${NAME} bajarib turadi. Arizaga quyidagi hujjatlarni ilova qilaman:`,
    ),
    list('taʼtil sababini tasdiqlovchi hujjat nusxasi;', 'topshiriladigan ishlar roʻyxati.'),
    EMPTY,
    `<p>Sana: ${today}</p>`,
    `<p>Imzo: ______________ &nbsp; ${NAME}</p>`,
  ].join(''),
  ru: [
    right('Директору ООО «______________»', NAME),
    right('от ______________ (должность)', NAME),
    EMPTY,
    heading('ЗАЯВЛЕНИЕ'),
    justified(
      `${start}Прошу предоставить мне отпуск без сохранения заработной платы по семейным обстоятельствам с «__» __________ 20__ г. на ____ календарных дней.`,
    ),
    justified(`${start}На время отпуска мои обязанности будет исполнять ${NAME}. К заявлению прилагаю:`),
    list('копию документа, подтверждающего причину отпуска;', 'список передаваемых дел.'),
    EMPTY,
    `<p>Дата: ${today}</p>`,
    `<p>Подпись: ______________ &nbsp; ${NAME}</p>`,
  ].join(''),
  en: [
    right('To the Director of ______________ LLC', NAME),
    right('From ______________ (position)', NAME),
    EMPTY,
    heading('APPLICATION'),
    justified(
      `${start}I request unpaid leave for family reasons from __________ __, 20__, for ____ calendar days.`,
    ),
    justified(`${start}${NAME} will carry out my duties during the leave. I attach the following documents:`),
    list('a copy of the document that confirms the reason for the leave;', 'a list of the work handed over.'),
    EMPTY,
    `<p>Date: ${today}</p>`,
    `<p>Signature: ______________ &nbsp; ${NAME}</p>`,
  ].join(''),
})
