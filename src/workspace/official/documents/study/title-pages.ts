// The first page of a student's work. Empty lines place its parts on the page: there are as many as one page holds.
import { centred, gap, halves, title } from '../../kit/blocks'
import { wholeDate } from '../../kit/marks'
import { paper } from '../../kit/paper'
import type { Papers } from '../../records'
import { institution, placeAndYear } from './institution'

/**
 * Spread into a list of blocks, each gap is a block of its own: `gaps(5)` adds five empty
 * paragraphs.
 */
const gaps = (count: number): string[] => Array(count).fill(gap)
const ofSubject = title('«{18}» fanidan')
/**
 * `kind(24, 'REFERAT')` writes `{24: **REFERAT**}`. The size mark ends at the first brace, so the
 * name can't hold braces that `fillIn` leaves standing. The points need two digits, the only font
 * sizes that the markup test accepts.
 */
const kind = (points: number, name: string): string => centred(`{${points}: **${name}**}`)
const topic = centred('**Mavzu:** «{34}»')
/**
 * The lines share one cell, the right half of a table without borders. An empty string among them
 * leaves an empty line there.
 */
const onRight = (...lines: string[]): string => halves('', lines.join('\n'))
const student = '{4}-kurs, {4}-guruh talabasi'
const degreeAndPost = '[[ilmiy darajasi va lavozimi]]'

/**
 * Gaps and lines on the right share the height of one page, so a line added to one calls for fewer
 * of the other. The essay has 14 gaps beside 8 lines on the right, the diploma work only 7 beside
 * 17. Dates in the narrow right half have to hold together: `wholeDate` brings its own no-break
 * spaces, while `{sana} y.` gets them from `keptTogether`.
 */
export const titlePages: Papers = {
  'referat-titul-varagi': paper('Referat titul varagʻi', [
    ...institution,
    ...gaps(5),
    ofSubject,
    kind(24, 'REFERAT'),
    gap,
    topic,
    ...gaps(4),
    onRight(
      '**Bajardi:** {4}-guruh talabasi',
      '{18}',
      '[[familiyasi, ismi]]',
      '',
      '**Tekshirdi:**~{18}',
      '[[ilmiy darajasi, lavozimi]]',
      '{18}',
      '[[familiyasi, ismi]]',
    ),
    ...gaps(4),
    placeAndYear,
  ]),

  'kurs-ishi-titul-varagi': paper('Kurs ishi titul varagʻi', [
    ...institution,
    ...gaps(2),
    ofSubject,
    kind(24, 'KURS ISHI'),
    gap,
    topic,
    gap,
    onRight(
      '**Bajardi:**~{18}~yoʻnalishi',
      '[[yoʻnalish shifri va nomi]]',
      student,
      '{18}',
      '',
      '**Ilmiy~rahbar:**~{18}',
      degreeAndPost,
      '{18}',
    ),
    gap,
    onRight(
      'Himoyaga ruxsat etildi:',
      '{sana} y. {14}',
      '',
      'Baho: {10}',
      'Komissiya aʼzolari:',
      '{14}~{18}',
      '{14}~{18}',
    ),
    gap,
    placeAndYear,
  ]),

  'mustaqil-ish-titul-varagi': paper('Mustaqil ish titul varagʻi', [
    ...institution,
    ...gaps(5),
    ofSubject,
    kind(24, 'MUSTAQIL ISH'),
    gap,
    topic,
    ...gaps(4),
    onRight(
      '**Bajardi:** {4}-guruh talabasi',
      '{18}',
      '',
      '**Qabul qildi:** {18}',
      '[[lavozimi]]',
      '{18}',
      '',
      `Topshirdi:~${wholeDate('y')}`,
      'Ball: {6}',
    ),
    ...gaps(4),
    placeAndYear,
  ]),

  'diplom-ishi-titul-varagi': paper('Bitiruv malakaviy ishi titul varagʻi', [
    ...institution,
    gap,
    onRight('**Himoyaga ruxsat etildi**', 'Kafedra mudiri', '{14}~{18}', '{sana} y.'),
    ...gaps(2),
    centred('**{18} taʼlim yoʻnalishi**\n[[yoʻnalish shifri va nomi]]'),
    gap,
    kind(22, 'BITIRUV MALAKAVIY ISHI'),
    gap,
    topic,
    ...gaps(1),
    onRight(
      '**Bajardi:** {4}-kurs, {4}-guruh',
      '{18}',
      '[[familiyasi, ismi]]',
      '{14} [[imzo]]',
      '',
      '**Ilmiy~rahbar:**~{18}',
      degreeAndPost,
      '{18}',
      '{14} [[imzo]]',
      '',
      '**Taqrizchi:**~{18}',
      degreeAndPost,
      '{18}',
    ),
    ...gaps(1),
    placeAndYear,
  ]),
}
