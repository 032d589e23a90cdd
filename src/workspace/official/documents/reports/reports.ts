// Plans of work, and reports on what came of them.
import {
  body,
  centred,
  form,
  gap,
  numbered,
  numberedRows,
  plain,
  right,
  table,
  title,
} from '../../kit/blocks'
import { paper } from '../../kit/paper'
import type { Papers } from '../../records'
import { approvedByHead, signed, toDirector } from '../frames'

/**
 * Assembles two reports and one plan from headed paragraphs, lists and tables. The reports share
 * their outer frame: `fromReporter` opens them, and `byReporter` with a date line closes the
 * reporter's part. The plan looks the other way, starting with the head's approval and ending with
 * the signatures of its compiler and of someone who agrees to it, so it uses neither constant.
 */
const fromReporter = right(...toDirector, '{18} boʻlimi', '{18} [[lavozimi]]', '{34} dan')
/**
 * Carries no date, so each report adds its own `{sana} y.` line directly after it.
 */
const byReporter = signed('{18}\n[[lavozimi]]')

/**
 * The plan numbers its activities straight through its four groups, partly by hand: row 1 is
 * written out, then come `numberedRows(2, 3)`, `(4, 6)` and `(7, 8)`, and rows 9 and 10 are
 * written out again. An activity added to an early group therefore shifts the bounds and numbers
 * of all later ones. Group headings leave the number cell empty, so they don't disturb the count.
 */
export const reports: Papers = {
  'ish-faoliyati-hisoboti': paper('Ish faoliyati hisoboti', [
    fromReporter,
    gap,
    title('HISOBOT'),
    centred('20{2}-yil {18} [[oy, chorak, yarim yil]] davomida bajarilgan ishlar haqida'),
    gap,
    plain('**1. Bajarilgan ishlar**'),
    table({
      columns: [
        ['№', 6],
        ['Vazifa (ish) nomi', 40],
        ['Muddati', 16],
        ['Bajarilishi', 16],
        ['Natijasi', 22],
      ],
      rows: numberedRows(1, 5),
      empty: '\n',
    }),
    plain('**2. Asosiy natijalar**'),
    numbered('{18} [[koʻrsatkich: rejada, amalda, oʻtgan davrga nisbatan]].', '{18}.', '{18}.'),
    plain('**3. Muammolar va ularning sabablari**'),
    body('{18} [[toʻsiq va taʼsiri]]. Zarur yordam: {16}.'),
    plain('**4. Keyingi davr rejalari**'),
    numbered('{18} — muddati: {sana} y.', '{18} — muddati: {sana} y.'),
    plain('**5. Takliflar**'),
    body('{18} [[ish jarayoni, resurslar, malaka oshirish]].'),
    plain('Ilova: {4} varaqda.'),
    gap,
    byReporter,
    plain('{sana} y.'),
  ]),

  'xizmat-safari-hisoboti': paper('Xizmat safari hisoboti', [
    fromReporter,
    gap,
    title('XIZMAT SAFARI HISOBOTI'),
    form(
      30,
      ['Safar asosi', '{sana}-yildagi {4}-sonli buyruq'],
      ['Borilgan joy', '{10} sh. ({10} viloyati), «{18}» {10}'],
      ['Safar muddati', '{sana}-yildan {sana}-yilgacha ({4} kun)'],
      ['Safar maqsadi', '{18}'],
    ),
    gap,
    plain('**1. Bajarilgan ishlar**'),
    numbered(
      '«{3}» {10} — {18} [[qaysi tashkilotda, kim bilan uchrashildi va nima qilindi]].',
      '«{3}» {10} — {18}.',
      '«{3}» {10} — {18}.',
    ),
    plain('**2. Natijalar**'),
    body(
      'Safar maqsadiga {18} erishildi [[toʻliq / qisman]]. Erishilgan kelishuvlar: {18}. Imzolangan hujjatlar: {16} [[mavjud boʻlsa, nusxalari ilova qilinadi]].',
    ),
    plain('**3. Xarajatlar**'),
    table({
      columns: [
        ['№', 6],
        ['Xarajat turi', 40],
        ['Summasi, soʻm', 24],
        ['Tasdiqlovchi hujjat', 30],
      ],
      rows: [
        ['1', 'Yoʻl haqi (borish va qaytish)'],
        ['2', 'Turar joy haqi'],
        ['3', 'Kunlik xarajat'],
        ['4', 'Boshqa xarajatlar'],
        ['', '**Jami**'],
      ],
      empty: '\n',
    }),
    body('Xarajatlarni tasdiqlovchi hujjatlar boʻnak hisoboti bilan birga buxgalteriyaga topshirildi.'),
    plain('**4. Xulosa va takliflar**'),
    body('{18} [[hamkorlikni davom ettirish, shartnoma tuzish, keyingi qadamlar va ularning muddati]].'),
    gap,
    byReporter,
    plain('{sana} y.'),
    gap,
    plain('**Hisobot bilan tanishdim:** rahbar {14} {18} {sana} y.'),
  ]),

  'ish-rejasi': paper(
    'Ish rejasi (yillik, choraklik)',
    [
      approvedByHead,
      gap,
      title('«{18}» {10}', '{18} BOʻLIMINING 20{2} YILGA MOʻLJALLANGAN', 'ISH REJASI'),
      centred('[[choraklik reja uchun: «20{2}-yil {4}-chorakka moʻljallangan»]]'),
      gap,
      table({
        columns: [
          ['№', 6],
          ['Tadbir nomi', 44],
          ['Muddati', 16],
          ['Masʼul', 20],
          ['Izoh', 14],
        ],
        rows: [
          ['', '**{=I}. Tashkiliy ishlar**'],
          ['1', 'Boʻlim yigʻilishlarini oʻtkazish', 'har oy'],
          ...numberedRows(2, 3),
          ['', '**{=II}. Asosiy faoliyat**'],
          ...numberedRows(4, 6),
          ['', '**{=III}. Xodimlar bilan ishlash va malaka oshirish**'],
          ...numberedRows(7, 8),
          ['', '**{=IV}. Nazorat va hisobot**'],
          ['9', 'Ish faoliyati hisobotini tayyorlash va rahbarga topshirish', 'har chorak oxirida'],
          ['10', 'Yillik hisobotni tayyorlash', 'dekabr'],
        ],
        empty: '\n',
      }),
      gap,
      signed('**Rejani tuzdi**'),
      gap,
      plain('**Kelishildi:**'),
      signed('{18} [[lavozimi]]'),
    ],
    'compact',
  ),
}
