// Orders of an organisation's head. They share one frame; an order says what is ordered, on which ground.
import { body, gap, numberedRows, plain, points, row, table, title } from '../../kit/blocks'
import { paper } from '../../kit/paper'
import type { DocumentRecord, Papers } from '../../records'
import { acquainted, signedBy, strikeOut } from '../frames'

/**
 * Produces the orders of an organisation from short descriptions of what differs between them. An
 * `Order` holds the wording, and `order` sets it into the common frame: heading, date and number,
 * subject, preamble, points, appendix, ground, signature and confirmation by the readers. Phrases
 * that several orders need are constants spliced into their sentences, so their case endings and
 * final punctuation have to suit each place of use. The finished records are collected in `orders`
 * under their ids.
 */
interface Order {
  /** Ends in "toʻgʻrisida". */
  subject: string
  /** The last paragraph has no full stop: "BUYURAMAN" completes it. */
  preamble: readonly string[]
  points: readonly string[]
  /** A list that belongs to the order. */
  appendix?: readonly string[]
  /**
   * Written without a closing full stop, because `order` puts "Asos: " before it and a stop after
   * it: `taʼtillar jadvali, xodimning arizasi` comes out as `Asos: taʼtillar jadvali, xodimning
   * arizasi.`
   */
  ground: string
  /** How the staff confirm that they have read it. */
  readers?: readonly string[]
}

/**
 * The field `points` is left in `rest` on purpose: taking it out by name would hide the imported
 * `points` function that the body calls. `appendix` defaults to an empty list, so spreading it
 * adds nothing when an order has none. `readers` falls back to the usual acquaintance lines only
 * when it is absent; an empty array would print no confirmation at all. The arrow around `body`
 * passes it the text alone, where `map` would also hand over the index and the array.
 */
const order = (name: string, { subject, preamble, appendix = [], ground, ...rest }: Order): DocumentRecord =>
  paper(name, [
    title('«{18}» MCHJ'),
    title('BUYRUQ'),
    row('{sana} y.', '№ {6}', '{10} sh.'),
    gap,
    title(subject),
    ...preamble.map(text => body(text)),
    title('BUYURAMAN:'),
    points(...rest.points),
    ...appendix,
    plain(`Asos: ${ground}.`),
    gap,
    signedBy('Rahbar'),
    gap,
    ...(rest.readers ?? acquainted('Buyruq bilan tanishdim:')),
  ])

/**
 * Has no hint for the name, because callers place it themselves. Most go on with ` [[F.I.Sh.]]`,
 * but the leave order needs the case ending first and writes ` ga [[F.I.Sh.]]`. A hint inside this
 * constant would come between the name and its ending.
 */
const employee = '{18} boʻlimining {14} lavozimidagi xodimi {20}'
/**
 * Already stands in the dative that "muvofiq" (in accordance with) requires. The disciplinary
 * order puts that word straight after it; others first add more documents, also in the dative, and
 * close the list with "muvofiq". Where another case is needed, as in the dismissal point that
 * cites an article, the code is named afresh in the text.
 */
const labourCode = 'Oʻzbekiston Respublikasining Mehnat kodeksiga'
/**
 * A whole sentence with its full stop, so hiring and transfer use it as a point of its own, with
 * nothing added.
 */
const salary = 'Shtat jadvaliga muvofiq oylik lavozim maoshi {16} soʻm etib belgilansin.'
/**
 * Lacks the full stop because its users end it differently. Hiring and rewards add just a stop,
 * while the general order first adds a bracketed wording by which the head keeps control of the
 * matter himself. A stop placed here would be doubled in the first two and would cut the third in
 * half.
 */
const control = 'Buyruqning ijrosini nazorat qilish {18} zimmasiga yuklansin'
/**
 * The end of a sentence, full stop included. The caller writes who hands over what and to whom,
 * with a space before this part; dismissal and transfer both do so.
 */
const underAct = 'qabul qilish-topshirish dalolatnomasi bilan topshirsin.'

/**
 * Wording in brackets or between slashes offers a choice within one paper. Hiring, for instance,
 * names a trial period in months and follows it with "(sinov muddatisiz)", without one, so one of
 * the two has to go when the order is filled in.
 */
export const orders: Papers = {
  'buyruq-ishga-qabul': order('Ishga qabul qilish toʻgʻrisida buyruq', {
    subject: 'Xodimni ishga qabul qilish toʻgʻrisida',
    preamble: [
      `${labourCode}, {16} ning {sana}-yildagi arizasiga hamda u bilan {sana}-yilda tuzilgan {4}-sonli mehnat shartnomasiga muvofiq`,
    ],
    points: [
      '{28} [[F.I.Sh.]] {sana}-yildan {18} boʻlimiga {14} lavozimiga {4} oy sinov muddati bilan (sinov muddatisiz) asosiy ish joyi boʻyicha ishga qabul qilinsin.',
      salary,
      'Kadrlar boʻlimi ({18}) xodimning shaxsiy hujjatlar yigʻmajildini rasmiylashtirsin, mehnat daftarchasiga yozuv kiritsin va mehnat shartnomasini Yagona milliy mehnat tizimida roʻyxatdan oʻtkazsin.',
      'Buxgalteriya xodimning ish haqini {sana}-yildan hisoblasin.',
      `${control}.`,
    ],
    ground: 'xodimning arizasi, {4}-sonli mehnat shartnomasi',
  }),

  'buyruq-xizmat-safari': order('Xizmat safariga yuborish buyrugʻi', {
    subject: 'Xodimni xizmat safariga yuborish toʻgʻrisida',
    preamble: ['{18} asosida [[taklif xati, ish rejasi, rahbarning topshirigʻi]] va {18} maqsadida'],
    points: [
      `${employee} [[F.I.Sh.]] ish yuzasidan {14} shahriga, «{26}» {10} tashkilotiga {sana}-yildan {sana}-yilgacha {4} kalendar kunga xizmat safariga yuborilsin.`,
      'Safar maqsadi:\n{50}.',
      'Buxgalteriya safar xarajatlari uchun {16} soʻm boʻnak bersin va xarajatlarni amaldagi meʼyorlar boʻyicha qoplasin.',
      '{18} safardan qaytgandan keyin belgilangan muddatda boʻnak hisobotini va bajarilgan ishlar haqida hisobotni topshirsin.',
      'Safar davrida xodimning vazifalarini bajarish {12} zimmasiga yuklansin.',
    ],
    ground: '{18}',
  }),

  'buyruq-mehnat-tatili': order('Mehnat taʼtili berish buyrugʻi', {
    subject: 'Mehnat taʼtili berish toʻgʻrisida',
    preamble: [
      `${labourCode}, 20{2}-yilgi taʼtillar jadvaliga va {18} ning {sana}-yildagi arizasiga muvofiq`,
    ],
    points: [
      `${employee} ga [[F.I.Sh.]] 20{2}–20{2} ish yili uchun {sana}-yildan {sana}-yilgacha {4} kalendar kunlik navbatdagi har yilgi asosiy mehnat taʼtili berilsin.`,
      'Taʼtil davrida xodimning vazifalarini bajarish {12} [[lavozimi, F.I.Sh.]] zimmasiga yuklansin.',
      'Buxgalteriya taʼtil pulini belgilangan tartibda hisoblab, taʼtil boshlanishidan oldin toʻlasin.',
    ],
    ground: 'taʼtillar jadvali, xodimning arizasi',
  }),

  'buyruq-ishdan-boshatish': order('Ishdan boʻshatish toʻgʻrisida buyruq', {
    subject: 'Mehnat shartnomasini bekor qilish toʻgʻrisida',
    preamble: [
      `${labourCode} va {14} ning {sana}-yildagi arizasiga (taraflarning {sana}-yildagi kelishuviga) muvofiq`,
    ],
    points: [
      `{sana}-yildagi {4}-sonli mehnat shartnomasi ${employee} [[F.I.Sh.]] bilan {sana}-yilda taraflarning kelishuviga koʻra / xodimning tashabbusiga koʻra, Mehnat kodeksining {4}-moddasi asosida bekor qilinsin.`,
      '{sana}-yil {18} ning oxirgi ish kuni deb hisoblansin.',
      'Buxgalteriya ({18}) qonunchilikda belgilangan muddatda xodim bilan yakuniy hisob-kitob qilsin, foydalanilmagan {4} kalendar kunlik taʼtil uchun pulli kompensatsiya toʻlasin.',
      `{18} oʻziga biriktirilgan mol-mulk, hujjat va ishlarni oxirgi ish kuniga qadar {18} ga [[lavozimi, F.I.Sh.]] ${underAct}`,
      'Kadrlar boʻlimi shartnoma bekor qilinganini mehnat daftarchasiga va Yagona milliy mehnat tizimiga kiritsin, shaxsiy hujjatlar yigʻmajildini yakunlasin.',
    ],
    ground: 'xodimning arizasi (taraflarning kelishuvi), {4}-sonli mehnat shartnomasi',
  }),

  'buyruq-ragbatlantirish': order('Xodimlarni ragʻbatlantirish buyrugʻi', {
    subject: 'Xodimlarni ragʻbatlantirish toʻgʻrisida',
    preamble: [
      '{18} munosabati bilan [[sababi: bayram, yubiley, yil yakunlari]], tashkilotning mukofotlash toʻgʻrisidagi nizomiga va {18} tavsiyasiga [[boʻlim boshligʻi]] asosan',
    ],
    points: [
      'Ilovadagi roʻyxatda koʻrsatilgan xodimlar {18} uchun [[qanday xizmati uchun]] ragʻbatlantirilsin.',
      'Buxgalteriya pul mukofotlarini {18} hisobidan [[mablagʻ manbalari]] {sana}-yilgacha toʻlasin.',
      'Kadrlar boʻlimi ragʻbatlantirish haqidagi maʼlumotni xodimlarning shaxsiy hujjatlar yigʻmajildiga kiritsin.',
      `${control}.`,
    ],
    appendix: [
      title('Ilova: ragʻbatlantiriladigan xodimlar roʻyxati'),
      table({
        columns: [
          ['№', 7],
          ['F.I.Sh.', 29],
          ['Lavozimi', 22],
          ['Ragʻbat turi', 18],
          ['Summasi, soʻm', 24],
        ],
        rows: [...numberedRows(1, 4), ['', '**Jami**']],
        empty: '\n',
      }),
    ],
    ground: 'mukofotlash toʻgʻrisidagi nizom, {18} ning tavsiyasi',
  }),

  'buyruq-intizomiy-jazo': order('Intizomiy jazo berish buyrugʻi', {
    subject: 'Intizomiy jazo qoʻllash toʻgʻrisida',
    preamble: [
      `${employee} [[F.I.Sh.]] {sana}-yilda quyidagi qoidabuzarlikka yoʻl qoʻydi: {18} [[nima, qachon va qayerda sodir boʻlgani aniq yoziladi]]. Bu bilan u {18} talablarini [[lavozim yoʻriqnomasining yoki ichki mehnat tartibi qoidalarining {4}-bandi]] buzdi.`,
      `Xodimdan {sana}-yilda yozma tushuntirish olindi (xodim tushuntirish berishdan bosh tortgani haqida {sana}-yilda dalolatnoma tuzildi). Qilmishning ogʻirligi, sodir etilgan vaziyat va xodimning avvalgi ishini hisobga olib, ${labourCode} muvofiq`,
    ],
    points: [
      '{34} ga nisbatan [[F.I.Sh.]] mehnat intizomini buzgani uchun intizomiy jazo — **hayfsan** [[yoki Mehnat kodeksida nazarda tutilgan boshqa jazo]] qoʻllanilsin.',
      'Kadrlar boʻlimi xodimni buyruq bilan imzo qoʻydirib tanishtirsin va buyruq nusxasini shaxsiy hujjatlar yigʻmajildiga qoʻshsin.',
      '{18} boʻlimi boshligʻi xodimlarga mehnat intizomi qoidalarini tushuntirsin.',
    ],
    ground:
      '{18} ning {sana}-yildagi bildirishnomasi (xizmat xati), xodimning yozma tushuntirishi (dalolatnoma)',
  }),

  'buyruq-boshqa-ishga-otkazish': order('Boshqa ishga oʻtkazish buyrugʻi', {
    subject: 'Xodimni boshqa ishga oʻtkazish toʻgʻrisida',
    preamble: [
      `${labourCode}, {16} ning {sana}-yildagi arizasiga (roziligiga) hamda mehnat shartnomasiga {sana}-yilda kiritilgan {4}-sonli qoʻshimcha kelishuvga muvofiq`,
    ],
    points: [
      `${employee} [[F.I.Sh.]] {sana}-yildan {18} boʻlimiga {14} lavozimiga doimiy / {sana}-yilgacha vaqtincha ${strikeOut} oʻtkazilsin.`,
      salary,
      `{18} avvalgi lavozimidagi ish, hujjat va mol-mulkni {sana}-yilgacha {18} ga [[lavozimi, F.I.Sh.]] ${underAct}`,
      'Kadrlar boʻlimi xodimni yangi lavozim yoʻriqnomasi bilan tanishtirsin, oʻzgarishni mehnat daftarchasiga va Yagona milliy mehnat tizimiga kiritsin.',
      'Buxgalteriya {sana}-yildan yangi lavozim maoshini toʻlasin.',
    ],
    ground: 'xodimning arizasi, {4}-sonli qoʻshimcha kelishuv',
  }),

  'buyruq-namunasi': order('Asosiy faoliyat boʻyicha buyruq', {
    subject: '{18} toʻgʻrisida',
    preamble: ['{18} munosabati bilan [[sababi: qaror, farmoyish, tekshiruv natijasi]] va {18} maqsadida'],
    points: [
      '{18} [[topshiriq]]. Masʼul: {18} [[lavozimi, F.I.Sh.]]. Muddati: {sana} y.',
      '{18}. Masʼul: {18}. Muddati: {sana} y.',
      '{18} [[lavozimi, F.I.Sh.]] {18} uchun masʼul etib tayinlansin. Muddati: doimiy.',
      '{30} buyruqning ijrosi haqida {sana}-yilgacha yozma hisobot bersin.',
      `${control} (ijro nazoratini oʻz zimmamda qoldiraman).`,
    ],
    ground: '{18}',
    readers: [
      plain('Xodimlar buyruq bilan tanishtirildi:'),
      table({
        columns: [
          ['№', 7],
          ['F.I.Sh.', 33],
          ['Lavozimi', 26],
          ['Imzo', 16],
          ['Sana', 18],
        ],
        rows: numberedRows(1, 3),
        empty: '\n',
      }),
    ],
  }),
}
