// The timetable of a school and a teacher's plan for a quarter.
import { type Area, workbook } from '../kit/workbook'
import type { Papers } from '../records'
import { countTo } from './blanks'

/**
 * Describes a weekly timetable and a teacher's plan for a quarter. The timetable is computed from
 * two lists, days and lesson times: each day becomes a block of rows with the day's name merged
 * down its side, and merges and areas take their addresses from the same two functions, so they
 * cannot drift apart. The plan has fixed ranges, with a few sample rows at the top and the rest
 * left blank.
 */
const days = ['Dushanba', 'Seshanba', 'Chorshanba', 'Payshanba', 'Juma', 'Shanba']
/**
 * Its length is the height of a day's block and also the last lesson number, so a seventh time
 * lengthens every day.
 */
const lessonTimes = ['08:00–08:45', '08:55–09:40', '09:50–10:35', '10:55–11:40', '11:50–12:35', '12:45–13:30']
/**
 * `day` counts from 0, and row 4 holds the header: Monday starts at 5, Tuesday at 11, Saturday at
 * 35.
 */
const firstRow = (day: number) => 5 + day * lessonTimes.length
/**
 * Taken from the start of the following day, so it holds for the last day too: Saturday ends at
 * 40.
 */
const lastRow = (day: number) => firstRow(day + 1) - 1

/**
 * The sample subjects in row 5 lie on cells that Monday's block already covers, so they add none:
 * 11 cells of title, note and header and 54 for each of six days make the 335 the test expects. In
 * the plan the apostrophe before '02.09 keeps the date as text, and C25 sums 1 + 1 + 2 + 1 to 5,
 * the blank rows adding nothing.
 */
export const schoolForms: Papers = {
  'dars-jadvali': workbook({
    name: 'Maktab dars jadvali',
    sheet: 'Dars jadvali',
    widths: [100, 34, 100, 110, 110, 110, 110, 110, 110],
    merges: days.map((_, day) => `A${firstRow(day)}:A${lastRow(day)}`),
    freeze: [4, 3],
    onePage: true,
    areas: [
      ['A1', 'title', 'Dars jadvali'],
      [
        'A2',
        'note',
        '{4}-sonli maktab · 20{2}–20{2} oʻquv yili · {3}-chorak. Sinflar va fanlarni oʻz maktabingiznikiga almashtiring.',
      ],
      ['A4:I4', 'header', ['Kun', '№', 'Vaqti', '5-A', '5-B', '6-A', '6-B', '7-A', '7-B']],
      ...days.flatMap((day, at): Area[] => [
        [`A${firstRow(at)}:A${lastRow(at)}`, 'group centred', [day]],
        [`B${firstRow(at)}:B${lastRow(at)}`, 'centred', countTo(lessonTimes.length)],
        [`C${firstRow(at)}:C${lastRow(at)}`, 'centred', lessonTimes],
        [`D${firstRow(at)}:I${lastRow(at)}`, 'centred'],
      ]),
      ['D5:E5', 'centred', 'Ona tili'],
      ['F5:I5', 'centred', 'Matematika'],
    ],
  }),

  'kalendar-tematik-reja': workbook({
    name: 'Kalen{=}dar-tematik reja',
    sheet: 'Reja',
    widths: [40, 300, 60, 90, 100, 180, 140],
    freeze: [4, 0],
    areas: [
      ['A1', 'title', 'Kalen{=}dar-tematik reja'],
      ['A2', 'note', 'Fan: {10} · Sinf: {4} · Oʻqituvchi: {14} · 20{2}–20{2} oʻquv yili, {3}-chorak'],
      [
        'A4:G4',
        'header',
        ['№', 'Dars mavzusi', 'Soat', 'Sana (reja)', 'Sana (amalda)', 'Uyga vazifa', 'Izoh'],
      ],
      ['A5:A24', 'centred', countTo(20)],
      [
        'B5:B24',
        'boxed',
        [
          'Natural sonlar va ularning yozilishi',
          'Natural sonlarni taqqoslash',
          'Natural sonlarni qoʻshish va ayirish',
          'Takrorlash. Nazorat ishi',
        ],
      ],
      ['C5:C24', 'centred', ['1', '1', '2', '1']],
      ['D5:D24', 'centred text', ["'02.09", "'04.09", "'06.09", "'11.09"]],
      ['E5:E24', 'centred text', ["'02.09", "'04.09"]],
      ['F5:F24', 'boxed', ['§ 1, 1–5-mashqlar', '§ 2, 8–12-mashqlar', '§ 3, 15–20-mashqlar']],
      ['G5:G24', 'boxed'],
      ['B25', 'total', 'Jami soat'],
      ['C25', 'total centred', '=SUM(C5:C24)'],
      [
        'A27',
        'note',
        'Boʻsh qatorlar jami soatni oʻzgartirmaydi. Yangi qatorni «Jami soat» ustiga emas, mavjud qatorlar orasiga qoʻshing.',
      ],
      ['B29:D29', 'plain', ['Oʻqituvchi: {14}']],
      ['E29', 'plain', 'Kelishildi: {14} (direktor oʻrinbosari)'],
    ],
  }),
}
