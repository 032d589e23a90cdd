// What a post is for: duties, rights and responsibility. The employee signs a copy.
import { centred, gap, halves, plain, sections, title } from '../../kit/blocks'
import { paper } from '../../kit/paper'
import type { Papers } from '../../records'
import { acquainted, signatureAndName, signedBy } from '../frames'

/**
 * Lays out a single paper in the order in which it is used: approval by the head, the name of the
 * post, five numbered-off groups of clauses, then the drafter's signature and the employee's
 * confirmation. The clauses are plain arrays handed to `sections`, and its result is spread, as is
 * that of `acquainted`, so that their blocks join the one flat list `paper` takes. The empty first
 * half of `halves` leaves the approval to the second half.
 */
export const jobDescription: Papers = {
  'lavozim-yoriqnomasi': paper('Lavozim yoʻriqnomasi', [
    halves('', plain('**TASDIQLAYMAN**', '«{18}» MCHJ rahbari', signatureAndName('{14}~{18}'), '{sana} y.')),
    gap,
    title('LAVOZIM YOʻRIQNOMASI'),
    centred('{34}\n[[lavozim nomi]]'),
    gap,
    ...sections(
      [
        'UMUMIY QOIDALAR',
        '{18} lavozimi [[lavozim nomi]] {18} boʻlimi tarkibiga kiradi. Bevosita rahbari: {18}.',
        'Xodim lavozimga tashkilot rahbarining buyrugʻi bilan tayinlanadi va lavozimidan ozod etiladi.',
        'Xodim {18} maʼlumotga, {18} sohasida kamida {4} yillik ish tajribasiga ega boʻlishi kerak.',
        'Xodim quyidagilarni bilishi kerak: oʻz sohasiga oid qonunchilik; tashkilotning ustavi va ichki hujjatlari; {16}; mehnatni muhofaza qilish qoidalari.',
        'Xodim oʻz ishida qonunchilikka, tashkilot ustaviga, ichki mehnat tartibi qoidalariga, rahbarning buyruqlariga va ushbu yoʻriqnomaga amal qiladi.',
        'Xodim ishda boʻlmaganda (taʼtil, kasallik, xizmat safari) uning vazifalarini belgilangan tartibda tayinlangan xodim bajaradi.',
      ],
      [
        'LAVOZIM VAZIFALARI',
        '{18} ishini [[asosiy vazifasi]] tashkil etadi va bajaradi.',
        '{18} sohasidagi hujjatlarni tayyorlaydi, hisobini yuritadi va oʻz vaqtida topshiradi.',
        '{18} ustidan nazorat olib boradi, kamchiliklar haqida bevosita rahbariga xabar beradi.',
        'Bajarilgan ishlar haqida bevosita rahbariga har {8} hisobot beradi.',
        'Oʻz vakolati doirasida boshqa boʻlimlar va tashqi tashkilotlar bilan hamkorlik qiladi.',
        'Bevosita rahbarining lavozim vazifalariga oid topshiriqlarini bajaradi.',
      ],
      [
        'HUQUQLARI',
        'Ishi uchun zarur maʼlumot va hujjatlarni tashkilot boʻlimlaridan oladi.',
        'Ishni yaxshilashga doir takliflarni rahbariyatga kiritadi.',
        'Oʻz vakolati doirasida hujjatlarni imzolaydi va kelishadi.',
        'Vazifalarini bajarish uchun zarur mehnat sharoitini talab qiladi.',
        'Belgilangan tartibda malakasini oshiradi.',
      ],
      [
        'JAVOBGARLIGI',
        'Lavozim vazifalarini bajarmagani yoki lozim darajada bajarmagani uchun — mehnat qonunchiligiga muvofiq.',
        'Ish davomida sodir etgan huquqbuzarligi uchun — maʼmuriy, jinoyat va fuqarolik qonunchiligiga muvofiq.',
        'Ish beruvchiga yetkazgan moddiy zarari uchun — mehnat va fuqarolik qonunchiligiga muvofiq.',
        'Tijorat siri va maxfiy axborotni oshkor qilgani uchun — amaldagi qonunchilikka muvofiq.',
      ],
      ['OʻZARO MUNOSABATLARI', 'Xodim {18} bilan {18} masalalarida hamkorlik qiladi va maʼlumot almashadi.'],
    ),
    gap,
    plain('Yoʻriqnomani ishlab chiqdi:'),
    signedBy('Boʻlim boshligʻi'),
    gap,
    ...acquainted('Yoʻriqnoma bilan tanishdim, bir nusxasini oldim:'),
  ]),
}
