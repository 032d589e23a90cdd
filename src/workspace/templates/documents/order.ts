/*
 * Lays out a company order in three languages. One function turns a set of texts into the HTML,
 * from company and title through the numbered items to the signature of the head and a line where
 * an employee confirms having read it. The strings are made once at load, so every date is a blank
 * in the style of its language.
 */
import type { Language } from '../../../shell/texts/translate'
import { centred, DATE, EMPTY, type Form, indented, NAME, row, signature } from './parts'

/**
 * Every field is required, so a language that lacks one fails the type check. The values go into
 * the markup unescaped.
 */
interface Order {
  company: string
  word: string
  number: string
  /**
   * Stands at the right end of the row that starts with the date and has the number in its middle.
   */
  town: string
  subject: string
  /**
   * An unfinished sentence on purpose: the formula on the next line completes it, so it ends
   * without a full stop.
   */
  preamble: string
  formula: string
  /**
   * Written without numbers, which the ordered list supplies; each item is a full sentence.
   */
  items: readonly string[]
  position: string
  /**
   * Printed below the director's signature, above a separate line with blanks for signature, name
   * and date.
   */
  read: string
}

/**
 * The preamble's paragraph has no bottom margin, so the formula brings its own 8pt above. The date
 * blank appears twice, for the order itself and for the day on which it was read.
 */
const order = (language: Language, texts: Order): string =>
  [
    centred(`<b>${texts.company}</b>`),
    centred(`<b>${texts.word}</b>`),
    row(DATE[language], texts.number, texts.town),
    centred(`<b>${texts.subject}</b>`),
    indented(texts.preamble),
    `<p style="text-align:center;margin-top:8pt"><b>${texts.formula}</b></p>`,
    `<ol class="ml">${texts.items.map(item => `<li style="text-align:justify">${item}</li>`).join('')}</ol>`,
    EMPTY,
    row(`<b>${texts.position}</b>`, signature(language), `<b>${NAME}</b>`),
    EMPTY,
    `<p>${texts.read}</p>`,
    `<p>______________ &nbsp; ${NAME} &nbsp; ${DATE[language]}</p>`,
  ].join('')

/**
 * Key and language argument must match, or the date and the signature word come out in another
 * language than the text.
 */
export const businessOrder: Form = {
  uz: order('uz', {
    company: '«__________________» MCHJ',
    word: 'BUYRUQ',
    number: '№ ______',
    town: '____________ sh.',
    subject: '______________ toʻgʻrisida',
    preamble:
      'Oʻzbekiston Respublikasining Mehnat kodeksiga muvofiq hamda ______________ni taʼminlash maqsadida',
    formula: 'BUYURAMAN:',
    items: [
      `${NAME} zimmasiga ______________ vazifasi yuklansin.`,
      `Kadrlar boʻlimi (${NAME}) tegishli xodimlarni ushbu buyruq bilan imzo qoʻydirib tanishtirsin.`,
      `Ushbu buyruqning ijrosini nazorat qilish ${NAME} zimmasiga yuklansin.`,
    ],
    position: 'Direktor',
    read: 'Buyruq bilan tanishdim:',
  }),
  ru: order('ru', {
    company: 'ООО «__________________»',
    word: 'ПРИКАЗ',
    number: '№ ______',
    town: 'г. ____________',
    subject: 'О ______________',
    preamble: 'В соответствии с Трудовым кодексом Республики Узбекистан и в целях ______________',
    formula: 'ПРИКАЗЫВАЮ:',
    items: [
      `Возложить на ${NAME} обязанности по ______________.`,
      `Отделу кадров (${NAME}) ознакомить заинтересованных работников с настоящим приказом под подпись.`,
      `Контроль за исполнением настоящего приказа возложить на ${NAME}.`,
    ],
    position: 'Директор',
    read: 'С приказом ознакомлен(а):',
  }),
  en: order('en', {
    company: '__________________ LLC',
    word: 'ORDER',
    number: 'No. ______',
    town: 'City of ____________',
    subject: 'On ______________',
    preamble:
      'In accordance with the Labour Code of the Republic of Uzbekistan and for the purpose of ______________,',
    formula: 'I ORDER:',
    items: [
      `${NAME} shall be responsible for ______________.`,
      `The HR department (${NAME}) shall inform the employees concerned of this order against their signature.`,
      `${NAME} shall oversee the execution of this order.`,
    ],
    position: 'Director',
    read: 'I have read this order:',
  }),
}
