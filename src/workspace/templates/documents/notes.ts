// Two notes to the head of an organisation, alike in form: one reports, the other explains.
import type { Language } from '../../../shell/texts/translate'
import { addressee, centred, DATE, EMPTY, type Form, indented, NAME, row, signature } from './parts'

const toDirector: Readonly<Record<Language, readonly string[]>> = {
  uz: [
    '«________________» MCHJ direktori',
    `${NAME}ga`,
    '________________ lavozimida ishlovchi',
    `${NAME}dan`,
  ],
  ru: ['Директору ООО «________________»', NAME, 'от ________________ (должность)', NAME],
  en: ['To the Director of ______________ LLC', NAME, 'From ________________ (position)', NAME],
}

const note = (language: Language, word: string, ...paragraphs: string[]): string =>
  [
    addressee(...toDirector[language]),
    EMPTY,
    centred(`<b>${word}</b>`),
    ...paragraphs.map(indented),
    EMPTY,
    row(DATE[language], signature(language), NAME),
  ].join('')

export const memorandum: Form = {
  uz: note(
    'uz',
    'BILDIRISHNOMA',
    'Shuni maʼlum qilamanki, «___» ____________ 20__-yilda ________________ boʻlimida ____________________________ holati yuz berdi.',
    'Yuqoridagilarni inobatga olib, ____________________________ yuzasidan tegishli choralar koʻrishingizni soʻrayman.',
  ),
  ru: note(
    'ru',
    'ДОКЛАДНАЯ ЗАПИСКА',
    'Довожу до Вашего сведения, что «___» ____________ 20__ г. в отделе ________________ произошло следующее: ____________________________.',
    'На основании изложенного прошу принять меры по ____________________________.',
  ),
  en: note(
    'en',
    'MEMORANDUM',
    'I would like to inform you that on ____________ ___, 20__, the following happened in the ________________ department: ____________________________.',
    'In view of the above, I ask you to take measures regarding ____________________________.',
  ),
}

export const explanation: Form = {
  uz: note(
    'uz',
    'TUSHUNTIRISH XATI',
    `Men, ${NAME}, «___» ____________ 20__-yilda ishga ____ soat ____ daqiqa kechikib keldim.`,
    'Kechikishimga ____________________________ sabab boʻldi.',
    'Bundan buyon bunday holat takrorlanmasligini taʼminlayman.',
  ),
  ru: note(
    'ru',
    'ОБЪЯСНИТЕЛЬНАЯ ЗАПИСКА',
    `Я, ${NAME}, «___» ____________ 20__ г. опоздал(а) на работу на ____ ч. ____ мин.`,
    'Причиной опоздания стало ____________________________.',
    'Впредь обязуюсь не допускать подобных случаев.',
  ),
  en: note(
    'en',
    'EXPLANATORY NOTE',
    `On ____________ ___, 20__, I, ${NAME}, arrived at work ____ hours ____ minutes late.`,
    'The reason for the delay was ____________________________.',
    'I will make sure that this does not happen again.',
  ),
}
