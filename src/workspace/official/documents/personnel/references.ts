// What an organisation or a school says about one person: certificates, character references, recommendations.
import { body, gap, plain, right, row, title } from '../../kit/blocks'
import { paper } from '../../kit/paper'
import type { Papers } from '../../records'
import { fullName, issuer, seal, signed, signedBy } from '../frames'

/**
 * Builds statements in which an institution vouches for facts or qualities of one person. The
 * three papers from a workplace open alike, with the issuer, the number and date, a gap and then
 * the title, and they close with signatures followed by the seal. The school paper has another
 * frame: the school's name stands at the top, and the date waits until the last line. The text
 * between is a run of `body` paragraphs, with `fullName` spliced in where the person is first
 * named.
 */
const numberAndDate = row('№ {6}', '', '{sana} y.')

/**
 * `fullName` goes inside template strings, after the blank and, where there is one, after the case
 * ending, as in `{30} ga ${fullName}`. The pay paragraph of the certificate is written only on
 * request, as its hint says; being a `body` of its own, it can be dropped without touching the
 * sentences around it. The recommendation is signed by its author with a post to fill in, not by
 * "Rahbar", because its text speaks in the first person. The school paper writes the seal mark and
 * date as one plain line, since it uses neither `seal` nor `numberAndDate`.
 */
export const references: Papers = {
  'ish-joyidan-tavsifnoma': paper('Ish joyidan tavsifnoma', [
    issuer,
    numberAndDate,
    gap,
    title('TAVSIFNOMA'),
    body(
      `{34} ${fullName} {4}-yilda tugʻilgan, maʼlumoti {16}, {4}-yilda {14} taʼlim muassasasini {14} mutaxassisligi boʻyicha tamomlagan.`,
    ),
    body(
      '{sana}-yildan buyon «{18}» MCHJda {18} lavozimida ishlab kelmoqda.\nShu davrda {18} sohasidagi vazifalarni bajargan.',
    ),
    body(
      'Oʻz ishini yaxshi biladi, topshiriqlarni oʻz vaqtida va sifatli bajaradi. {18} [[aniq yutuqlari, loyihalari, malaka oshirgani]].',
    ),
    body(
      'Jamoada hurmatga sazovor. Hamkasblari bilan munosabati {18}. Intizomiy jazo olmagan [[yoki: … intizomiy jazosini olgan]]. {18} bilan taqdirlangan.',
    ),
    body('Tavsifnoma {18} tashkilotiga taqdim etish uchun berildi.'),
    gap,
    signedBy('Rahbar'),
    seal,
  ]),

  'ish-joyidan-malumotnoma': paper('Ish joyidan maʼlumotnoma', [
    issuer,
    numberAndDate,
    gap,
    title('MAʼLUMOTNOMA'),
    body(
      `Ushbu maʼlumotnoma {30} ga ${fullName} berildi. U haqiqatan ham {sana}-yildan buyon ({4}-sonli buyruq asosida) «{22}» MCHJning {18} boʻlimida {18} lavozimida ishlab kelmoqda.`,
    ),
    body(
      'Uning 20{2}-yil {10} – {10} oylaridagi oʻrtacha oylik ish haqi {16} ({34}) soʻm [[soʻralganda yoziladi]].',
    ),
    body('Maʼlumotnoma {18} tashkilotiga taqdim etish uchun berildi.'),
    gap,
    signedBy('Rahbar'),
    signed('**Bosh buxgalter**', '**{18}**'),
    seal,
  ]),

  tavsiyanoma: paper('Tavsiyanoma (tavsiya xati)', [
    issuer,
    numberAndDate,
    gap,
    right('Tegishli tashkilot rahbariyatiga'),
    gap,
    title('TAVSIYANOMA'),
    body(
      'Men, {34} [[F.I.Sh.]], hozirgi kunda «{18}» {10} tashkilotida {18} lavozimida ishlayman. {34} ni [[nomzodning F.I.Sh.]] 20{2}-yildan buyon {18} sifatida bilaman.',
    ),
    body('Shu davrda u {18} vazifalarini bajardi. Eng muhim natijalari: {18}; {18}.'),
    body(
      'Uni {18} ajratib turadi [[kasbiy fazilatlari]], hamkasblari bilan munosabati {18}. Yangi vazifalarni tez oʻzlashtiradi va masʼuliyatni oʻz zimmasiga oladi.',
    ),
    body('{18} ni {16} lavozimiga (dasturiga) tavsiya etaman. Bogʻlanish uchun: {tel}, {18}.'),
    gap,
    signed('{18}\n[[lavozimi]]'),
    seal,
  ]),

  'oquvchi-tavsifnomasi': paper('Oʻquvchi tavsifnomasi', [
    title('{10} tumanidagi {4}-sonli umumiy oʻrta taʼlim maktabi'),
    gap,
    title('TAVSIFNOMA'),
    body(
      `{4}-sinf oʻquvchisi {32} ${fullName} {4}-yilda tugʻilgan, maktabimizda 20{2}-yildan buyon oʻqiydi.`,
    ),
    body(
      'Fanlarni oʻzlashtirishi {18}. {18} fanlariga alohida qiziqadi. Yutuqlari: {18} [[olimpiada va tanlov natijalari]].',
    ),
    body(
      'Darslarga muntazam qatnashadi, intizomli. Sinfdoshlari va oʻqituvchilari bilan munosabati {18}. Sinf va maktab tadbirlaridagi ishtiroki {18}.',
    ),
    body(
      '{18} toʻgaragiga (sport seksiyasiga) qatnashadi. Shaxsiy fazilatlari: {18}. Rivojlantirish tavsiya etiladigan jihatlari: {18}.',
    ),
    body('Tavsifnoma {18} tashkilotiga taqdim etish uchun berildi.'),
    gap,
    signed('**Sinf rahbari**', '**{18}**'),
    signed('**Maktab direktori**', '**{18}**'),
    plain('M.Oʻ. ~ {sana} y.'),
  ]),
}
