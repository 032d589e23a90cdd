// Minutes of meetings. Each item of the agenda that was discussed has a record of the same form.
import { gap, numbered, plain, row, title } from '../../kit/blocks'
import { paper } from '../../kit/paper'
import type { DocumentRecord, Papers } from '../../records'
import { signed } from '../frames'

/**
 * What differs from one kind of meeting to another. The date, the heading of the agenda, the
 * records and the signatures are the same for all and are put in by `minutes`, so they must not be
 * repeated here.
 */
interface Meeting {
  /** Who met. */
  heading: string
  /**
   * The lines of one title. They are spread into a single `title` call, so two strings make one
   * heading of two lines and not two headings.
   */
  kind: readonly string[]
  /** On the right of the date. */
  beside: string
  /** When and where it began, who was there. */
  opening: readonly string[]
  /**
   * Passed to `numbered` in this order. The records refer to an item by its number alone, so
   * moving an item also changes which record belongs to it.
   */
  agenda: readonly string[]
  /** How many items of the agenda have a record. */
  recorded: number
  /**
   * Stands between the last record and the signatures. It brings its own `gap` at the end, as the
   * general meeting does; when it is left out, the `gap` that ends the last record does that work.
   */
  closing?: readonly string[]
  /**
   * Label of the first signature, written without bold marks, as `minutes` adds them.
   */
  chair: string
}

/**
 * Returns seven blocks, the last of them a `gap` that parts one record from the next. `number`
 * counts from 1 and is the item's place in the agenda; the text of the item is not repeated, only
 * its number links the two.
 */
const item = (number: number): string[] => [
  plain(
    `**${number}. ESHITILDI:** {18} [[maʼruzachining F.I.Sh., lavozimi]] — {18} [[maʼruzaning qisqacha mazmuni]].`,
  ),
  plain('**SOʻZGA CHIQDILAR:**'),
  numbered('{18} [[F.I.Sh.]] — {18}.', '{18} [[F.I.Sh.]] — {18}.'),
  plain('**QAROR QILINDI:**'),
  numbered('{18}.', 'Masʼul: {18}. Muddati: {sana} y.'),
  plain('**Ovoz berish natijalari:** «yoqlab» — {4}, «qarshi» — {4}, «betaraf» — {4}.'),
  gap,
]

/**
 * Puts the common frame around a meeting. `Array.from` counts from 0, hence `at + 1`; each `item`
 * is a list, and `flat` merges these lists into the one row of blocks that `paper` takes. With
 * `recorded: 2` this gives records 1 and 2, fourteen blocks in all. Nothing compares `recorded`
 * with the length of the agenda, so the two are to be changed together. In the general meeting the
 * agenda has three items and two records: the last item, other matters, gets none.
 */
const minutes = (name: string, meeting: Meeting): DocumentRecord =>
  paper(name, [
    title(meeting.heading),
    title(...meeting.kind),
    row('{sana} y.', '', meeting.beside),
    ...meeting.opening,
    gap,
    title('KUN TARTIBI:'),
    numbered(...meeting.agenda),
    gap,
    ...Array.from({ length: meeting.recorded }, (_, at) => item(at + 1)).flat(),
    ...(meeting.closing ?? []),
    signed(`**${meeting.chair}**`),
    signed('**Kotib**'),
  ])

/**
 * Heading shared by the parents' meeting and the teachers' council; the general meeting names its
 * organisation instead.
 */
const school = '{10} tumanidagi {4}-sonli umumiy oʻrta taʼlim maktabi'
/**
 * Follows the number of those present in all three minutes. It ends without a full stop, because
 * the callers differ in what comes next.
 */
const listAttached = '[[roʻyxat ilova qilinadi]]'

/**
 * `opening` comes straight after the row with the date, with no space put in between, so the two
 * school papers begin theirs with a `gap`. The general meeting starts at once with the place and
 * hour and sets its `gap` after them.
 */
export const minutesOfMeetings: Papers = {
  'yigilish-bayonnomasi': minutes('Yigʻilish bayonnomasi', {
    heading: '«{18}» {10}',
    kind: ['YIGʻILISH BAYONNOMASI № {4}'],
    beside: '{10} sh.',
    opening: [
      plain('Oʻtkazilgan joy: {18}. Boshlangan vaqt: soat {4}.'),
      gap,
      plain('**Raislik qildi:** {18} [[lavozimi, F.I.Sh.]]'),
      plain('**Kotib:** {18} [[lavozimi, F.I.Sh.]]'),
      plain(`**Qatnashdilar:** {4} kishi ${listAttached}`),
      plain('**Taklif etilganlar:** {18}'),
    ],
    agenda: ['{18}.', '{18}.', 'Boshqa masalalar.'],
    recorded: 2,
    closing: [plain('Yigʻilish soat {4} da yakunlandi.'), gap],
    chair: 'Yigʻilish raisi',
  }),

  'ota-onalar-majlisi-bayonnomasi': minutes('Ota-onalar majlisi bayonnomasi', {
    heading: school,
    kind: ['{4}-«{2}» SINF OTA-ONALAR MAJLISI', 'BAYONNOMASI № {4}'],
    beside: 'soat {4}',
    opening: [
      gap,
      plain('Sinfdagi oʻquvchilar soni: {4} nafar.'),
      plain(`**Qatnashdilar:** {4} nafar ota-ona ${listAttached}. Qatnashmadilar: {4} nafar.`),
      plain(
        '**Taklif etilganlar:** {18} [[direktor oʻrinbosari, fan oʻqituvchilari, psixolog va boshqalar]]',
      ),
      plain('**Majlis raisi:** sinf rahbari {18}'),
      plain('**Kotib:** {18}'),
    ],
    agenda: [
      '{18} [[chorak yakunlari: oʻzlashtirish va davomat]].',
      '{18} [[oʻquvchilarning xavfsizligi va salomatligi]].',
      '{18} [[sinfdan tashqari tadbirlar]].',
    ],
    recorded: 3,
    chair: 'Majlis raisi (sinf rahbari)',
  }),

  'pedagogik-kengash-bayonnomasi': minutes('Pedagogik kengash bayonnomasi', {
    heading: school,
    kind: ['PEDAGOGIK KENGASH YIGʻILISHI', 'BAYONNOMASI № {4}'],
    beside: '20{2}–20{2} oʻquv yili',
    opening: [
      gap,
      plain('**Kengash raisi:** maktab direktori {18}'),
      plain('**Kotib:** {18} [[fan oʻqituvchisi]]'),
      plain(`**Qatnashdilar:** {4} nafar oʻqituvchi (jami {4} nafar) ${listAttached}.`),
      plain('**Qatnashmadilar:** {4} nafar: {18} [[F.I.Sh., sababi]].'),
      plain('**Taklif etilganlar:** {18} [[metodist, ota-onalar qoʻmitasi vakili va boshqalar]]'),
    ],
    agenda: [
      '{18} [[{4}-chorak yakunlari: oʻzlashtirish va davomat]].',
      '{18} [[oʻquvchilarni yakuniy nazoratga tayyorlash]].',
      '{18} [[oʻqituvchilarni ragʻbatlantirishga tavsiya etish]].',
    ],
    recorded: 3,
    chair: 'Pedagogik kengash raisi',
  }),
}
