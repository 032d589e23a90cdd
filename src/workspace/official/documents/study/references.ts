// What a school or university confirms about its students.
import { body, centred, gap, plain, row, title } from '../../kit/blocks'
import { paper } from '../../kit/paper'
import type { Papers } from '../../records'
import { fullName, seal, signed } from '../frames'

/**
 * Years are written as `20{2}-yil`, with a plain hyphen: `fillIn` makes it `20__-yil`, and
 * `keptTogether` then puts in a no-break hyphen, so the ending stays with its blank. The choice
 * between `body` and `plain` is more than a matter of looks. `paper` takes justified paragraphs
 * for the text and looks for the last one, so that it can go over to the next page with the
 * signatures; a `plain` line counts as part of the closing. A note in double brackets inside
 * `body` must stay on one line, as a test refuses breaks within a running sentence.
 */
export const studyReferences: Papers = {
  'oqish-joyidan-malumotnoma': paper('Oʻqish joyidan maʼlumotnoma', [
    centred('**{34}**\n[[taʼlim muassasasining toʻliq nomi]]'),
    centred('[Manzil: {18} ~ Tel.: {tel}]'),
    row('{sana} y.', '', '№ {8}'),
    gap,
    title('MAʼLUMOTNOMA'),
    body(
      `{4}-yilda tugʻilgan {34} ga ${fullName} ushbu maʼlumotnoma berildi. U haqiqatan ham {18} taʼlim muassasasining {18} fakulteti (boʻlimi) {18} yoʻnalishida, {4}-kursda ({4}-sinfda), {12} taʼlim shaklida, {18} asosida [[davlat granti / toʻlov-kontrakt]] oʻqiydi.`,
    ),
    body(
      'Oʻqishga qabul qilingan vaqti: 20{2}-yil ({4}-sonli buyruq). Oʻqishni tugatadigan vaqti: 20{2}-yil.',
    ),
    body('Maʼlumotnoma {18} tashkilotiga taqdim etish uchun berildi.'),
    gap,
    signed('**Rektor (direktor, dekan)**', '**{18}**'),
    seal,
  ]),

  'talabaga-tavsifnoma': paper('Talabaga tavsifnoma', [
    title('{18} universiteti (instituti)', '{18} fakulteti'),
    gap,
    title('TAVSIFNOMA'),
    body(
      `{4}-yilda tugʻilgan {34} ${fullName} 20{2}-yilda {18} fakultetining {18} taʼlim yoʻnalishiga oʻqishga kirgan. Hozir {4}-kurs, {4}-guruh talabasi.`,
    ),
    body('Fanlarni oʻzlashtirishi {18}, oʻrtacha bali (GPA) {6}. {18} fanlariga alohida qiziqadi.'),
    body(
      'Ilmiy va ijodiy faoliyati: {18} [[konferensiya, maqola, tanlov va olimpiadalar — nomi va yili bilan]].',
    ),
    body(
      'Jamoat ishlaridagi ishtiroki: {18} [[guruh sardori, toʻgarak, sport, koʻngillilik]]. Davomati va oʻqish intizomi: {18}. Kursdoshlari va oʻqituvchilari bilan munosabati: {18}.',
    ),
    body('Shaxsiy fazilatlari: {18}.'),
    body('Tavsifnoma {18} tashkilotiga taqdim etish uchun berildi.'),
    gap,
    signed('**Guruh kuratori (tyutor)**', '**{18}**'),
    signed('**Fakultet dekani**', '**{18}**'),
    plain('M.Oʻ. ~ {sana} y.'),
  ]),
}
