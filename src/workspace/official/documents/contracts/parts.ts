// What all contracts have in common: who concludes them, how they close, and the details of the parties.

import type { Section } from '../../kit/blocks'
import { body, halves, title } from '../../kit/blocks'
import { fullName, placeAndDate } from '../frames'

/**
 * The role goes into guillemets, so the word given here is the name the clauses and the details
 * must repeat unchanged. The brackets are ordinary text, not a [[note]], because the definition
 * stays in the finished contract.
 */
const called = (role: string): string => `(keyingi oʻrinlarda — «${role}»)`

/** How the preamble names a party. */
export const organisation = (role: string): string =>
  `«{18}» {10} [[tashkilot nomi]] ${called(role)} nomidan ustav asosida ish yurituvchi direktor {18}`
/**
 * Returns a fragment without closing punctuation, since concluded() sets it straight before "bir
 * tomondan" or "ikkinchi tomondan". person('Qarzdor') gives one blank, the note F.I.Sh. and then
 * (keyingi oʻrinlarda — «Qarzdor»).
 */
export const person = (role: string): string => `{18} [[F.I.Sh.]] ${called(role)}`
/**
 * For a party named by position as well as by name: two blanks, each followed by its own note, so
 * that the writer can tell which is which.
 */
export const holder = (role: string): string => `{18} [[lavozimi]] {18} [[F.I.Sh.]] ${called(role)}`
/**
 * One blank serves both kinds of party, and its note offers the choice. Unlike organisation(), it
 * names no director and no charter as the ground for acting.
 */
export const either = (role: string): string => `{18} [[tashkilot nomi yoki F.I.Sh.]] ${called(role)}`

/** The kind of the contract, place and date, and who concludes it. */
export const concluded = (kind: string, first: string, second: string): string[] => [
  title(`${kind} № {4}`),
  placeAndDate,
  body(
    `${first} bir tomondan, ${second} ikkinchi tomondan, birgalikda «Taraflar», quyidagi shartlar asosida ushbu shartnomani tuzdilar:`,
  ),
]

/**
 * The first string is the heading, the rest are clauses. The release comes first and the duty to
 * give notice second. The notice has no fixed number of days, so the section leaves nothing to
 * fill in.
 */
export const forceMajeure: Section = [
  'YENGIB BOʻLMAS KUCH (FORS-MAJOR)',
  'Taraflar oldindan koʻra olmagan va oldini ololmagan holatlar (tabiiy ofat, yongʻin, harbiy harakatlar, davlat organlarining qarorlari va shu kabilar) tufayli majburiyatlar bajarilmasa, taraflar javobgarlikdan ozod etiladi.',
  'Bunday holatga duch kelgan taraf bu haqda ikkinchi tarafni imkon qadar tez yozma ravishda xabardor qiladi.',
]

/**
 * The order matters: talks come first, and the court takes what they leave unsettled. No
 * particular court is named, which lets contracts of different kinds share the wording.
 */
export const disputes: Section = [
  'NIZOLARNI HAL QILISH',
  'Nizolar muzokara yoʻli bilan hal qilinadi.',
  'Kelishuvga erishilmagan nizolarni Oʻzbekiston Respublikasi qonunchiligiga muvofiq sud hal qiladi.',
]

/**
 * The wording presumes exactly two parties: changes need both signatures, and there are two
 * copies, one for each. A contract with a third signatory or an extra copy needs its own text for
 * these clauses.
 */
export const finalProvisions: Section = [
  'YAKUNIY QOIDALAR',
  'Oʻzgartirish va qoʻshimchalar yozma shaklda tuzilib, ikkala taraf imzolagandagina haqiqiydir.',
  'Qolgan masalalar Oʻzbekiston Respublikasining Fuqarolik kodeksi va boshqa qonunchilik hujjatlari bilan tartibga solinadi.',
  'Shartnoma teng yuridik kuchga ega ikki nusxada, har bir taraf uchun bittadan tuzildi.',
]

/** The heading of the last section; the details of the parties follow. */
export const details: Section = ['TARAFLARNING REKVIZITLARI VA IMZOLARI']

/**
 * Joined with line breaks into one string, so that one side's details travel as a single text. It
 * adds nine blanks and two notes to a contract. Pass the same role as in the preamble, or the
 * signature will stand under a name the contract has not defined.
 */
export const ofOrganisation = (role: string): string =>
  [
    `**${role}:**`,
    '«{18}» {10}',
    'Manzil: {18}',
    'STIR: {10}',
    'h/r: {18}',
    'Bank: {18}',
    'MFO: {7}',
    'Rahbar: {18}',
    '',
    '{14} [[imzo]]',
    'M.Oʻ. [[mavjud boʻlsa]]',
  ].join('\n')

/**
 * The signature is the tenth line here and in ofOrganisation() too, so an organisation and a
 * person can be set against each other with their signatures level as long as no line wraps.
 * Adding a line to one of them shifts its signature. The note of fullName comes after the long
 * blank because it explains the line above it.
 */
export const ofPerson = (role: string): string =>
  [
    `**${role}:**`,
    '{26}',
    fullName,
    'Pasport (ID) {6} №{10}',
    'Berilgan: {18}',
    'JShShIR: {18}',
    'Manzil: {18}',
    'Tel.: {tel}',
    '',
    '{14} [[imzo]]',
  ].join('\n')

/**
 * The same function under another name, not a wrapper: a change to halves in the kit reaches each
 * contract that uses this.
 */
export const parties = halves

/** Sums and terms that several contracts word alike. */
export const withTax = 'QQS bilan, QQS summasi {8} / QQSsiz [[keraksizini oʻchiring]]'
/**
 * A whole sentence with its full stop, so it can stand as a clause by itself, while withTax is a
 * fragment to be set inside one. The term ends with performance and not on a date, hence no blank.
 */
export const untilPerformed =
  'Shartnoma imzolangan kundan kuchga kiradi va majburiyatlar toʻliq bajarilgunga qadar amal qiladi.'
/**
 * States that paying the penalty does not end the duty itself. It gives no rate, so a contract
 * that sets one has to word that separately.
 */
export const penaltyAndDuty = 'Penya toʻlash taraflarni majburiyatlarini bajarishdan ozod etmaydi.'
