// Parts that many Russian papers share, worded once.
import { body, gap, halves, plain, right, row } from '../kit/blocks'

export const company = 'ООО «{18}»'
export const taxNumber = 'ИНН (СТИР) {10}'
export const fullName = '[[фамилия, имя, отчество]]'
const initials = '[[Ф.И.О.]]'

/** The details of the organisation that issues the paper. */
export const letterhead = plain(`**${company}**`, 'Адрес: {18}', 'ИНН (СТИР): {10}', 'Тел.: {tel}')
export const outgoing = plain('Исх. № {4} от {sana} г.')

/** To the head of an organisation; who writes, or where to, follows. */
export const toDirector = (name: string, ...others: string[]): string =>
  right(`Директору ${company}`, name, ...others)

/** An employee writes to the head of the organisation. */
export const fromEmployee = (...places: string[]): string =>
  toDirector('{18}', 'от {18} [[должность]]', ...places, '{34}', fullName)

export const placeAndDate = row('г. {10}', '', '{sana} г.')
export const dateNumberPlace = (suffix = ''): string => row('{sana} г.', `№ {6}${suffix}`, 'г. {10}')

/** Who signs, the signature, and the name. */
export const signed = (who: string, name = `{18}\n${initials}`, signature = '{14}\n[[подпись]]'): string =>
  row(who, signature, name)

export const director = signed('**Директор**')
export const seal = plain('М.П.')

/** The date on the left, the writer's signature on the right. */
export const writtenBy = row('{sana} г.', '', '{14}\n[[подпись, Ф.И.О.]]')

/** The employee confirms having read the paper. */
export const acquainted = (statement: string): string[] => [
  gap,
  plain(statement),
  row('{sana} г.', '{14}\n[[подпись]]', `{18}\n${initials}`),
]

// --- Contracts

/** How a paper tells one person from another; the words before the address stand in the case of the sentence. */
export const identity = (
  living = 'проживающий(-ая) по адресу:',
  born = '',
  number = ' ПИНФЛ {14},',
): string =>
  `{34} ${fullName}, ${born}паспорт (ID-карта) серии {4} № {10}, выдан(а) {sana} г. {18},${number} ${living} {18}`

export const AGREED = 'с другой стороны, заключили настоящий договор о нижеследующем:'

/** Two people conclude a contract. */
export const betweenPeople = (first: string, second: string): string[] => [
  body(`${identity()}, именуемый(-ая) в дальнейшем «${first}», с одной стороны, и`),
  body(`${identity()}, именуемый(-ая) в дальнейшем «${second}», ${AGREED}`),
]

export const disputes =
  'Споры решаются путём переговоров. При недостижении согласия спор рассматривает суд в соответствии с законодательством Республики Узбекистан.'
export const twoCopies =
  'Договор составлен в двух экземплярах равной юридической силы, по одному для каждой стороны.'

export const ofPerson = (role: string): string =>
  [
    `**${role}:**`,
    `{18}\n${initials}`,
    'Паспорт (ID): {4} № {8}',
    'ПИНФЛ: {14}',
    'Адрес: {18}',
    'Тел.: {tel}',
    '',
    '{14}\n[[подпись]]',
  ].join('\n')

export const ofOrganisation = (role: string): string =>
  [
    `**${role}:**`,
    '{18}\n[[наименование]]',
    'Адрес: {18}',
    'ИНН (СТИР): {10}',
    'Р/с: {20}',
    'Банк: {18}',
    'МФО: {7}',
    'Тел.: {tel}',
    '',
    '{14} / {10}',
    '[[подпись, Ф.И.О.]]',
    'М.П.',
  ].join('\n')

/** The details of the parties, side by side. */
export const parties = (first: string, second: string): string[] => [gap, halves(first, second)]
