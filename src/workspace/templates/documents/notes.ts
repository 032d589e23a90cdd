// Two notes to the head of an organisation, alike in form: one reports, the other explains.
import type { Language } from '../../../shell/texts/translate'
import { addressee, centred, DATE, EMPTY, type Form, indented, NAME, row, signature } from './parts'

/**
 * Four lines each, in a fixed order: the receiver's position and name, then the sender's. They are
 * spread into one paragraph with line breaks, so a line added here moves the rest down in both
 * notes.
 */
const toDirector: Readonly<Record<Language, readonly string[]>> = {
  uz: ['«______________» MCHJ direktori', `${NAME}ga`, '______________ (lavozimi)', `${NAME}dan`],
  ru: ['Директору ООО «______________»', NAME, 'от ______________ (должность)', NAME],
  en: ['Director of ______________ LLC', NAME, 'From: ______________ (position)', NAME],
}

/**
 * Takes any number of paragraphs after the title: the memorandum passes two, the explanation
 * three. Since map also hands over an index, a second parameter added to the paragraph helper
 * would silently receive 0, 1, 2. The closing row puts the date at the left, the signature line in
 * the middle and the name at the right.
 */
const note = (language: Language, word: string, ...paragraphs: string[]): string =>
  [
    addressee(...toDirector[language]),
    EMPTY,
    centred(`<b>${word}</b>`),
    ...paragraphs.map(indented),
    EMPTY,
    row(DATE[language], signature(language), NAME),
  ].join('')

/**
 * The first paragraph states what happened and the second asks for measures. Built once at load,
 * so its dates are blanks.
 */
export const memorandum: Form = {
  uz: note(
    'uz',
    'BILDIRISHNOMA',
    'Shuni maʼlum qilamanki, «__» __________ 20__-yilda ______________ boʻlimida quyidagi holat yuz berdi: __________________.',
    'Yuqoridagilarni inobatga olib, __________________ boʻyicha tegishli choralar koʻrishingizni soʻrayman.',
  ),
  ru: note(
    'ru',
    'ДОКЛАДНАЯ ЗАПИСКА',
    'Довожу до Вашего сведения, что «__» __________ 20__ г. в отделе ______________ произошло следующее: __________________.',
    'На основании изложенного прошу принять меры по __________________.',
  ),
  en: note(
    'en',
    'MEMORANDUM',
    'I would like to inform you that on __________ __, 20__, the following happened in the ______________ department: __________________.',
    'In view of the above, I ask you to take measures regarding __________________.',
  ),
}

/**
 * The paragraphs give the fact, the cause and a promise, in that order. Only the first holds the
 * name blank and so needs a template string; the name in the closing row is added by the layout.
 */
export const explanation: Form = {
  uz: note(
    'uz',
    'TUSHUNTIRISH XATI',
    `Men, ${NAME}, «__» __________ 20__-yilda ishga ____ soat ____ daqiqa kechikib keldim.`,
    'Kechikishimga __________________ sabab boʻldi.',
    'Bundan buyon bunday holat takrorlanmasligini taʼminlayman.',
  ),
  ru: note(
    'ru',
    'ОБЪЯСНИТЕЛЬНАЯ ЗАПИСКА',
    `Я, ${NAME}, «__» __________ 20__ г. опоздал(а) на работу на ____ ч. ____ мин.`,
    'Причиной опоздания стало __________________.',
    'Впредь обязуюсь не допускать подобных случаев.',
  ),
  en: note(
    'en',
    'EXPLANATORY NOTE',
    `On __________ __, 20__, I, ${NAME}, arrived at work ____ hours ____ minutes late.`,
    'The reason for the delay was __________________.',
    'I will make sure that this does not happen again.',
  ),
}
