// Contracts of an employer with an employee, and of two organisations about secrets.
import { gap, plain, sections } from '../../kit/blocks'
import { paper } from '../../kit/paper'
import type { Papers } from '../../records'
import { strikeOut } from '../frames'
import {
  concluded,
  details,
  disputes,
  finalProvisions,
  holder,
  ofOrganisation,
  ofPerson,
  organisation,
  parties,
  person,
} from './parts'

/**
 * Assembles an employment contract, a full-liability contract and a confidentiality contract from
 * shared parts and their own clauses. `concluded` opens each with both parties, `sections` takes
 * arrays whose first string is the heading and the rest clauses, and `parties` closes with both
 * sides. Role names such as 'Ish beruvchi' and 'Xodim' are repeated by hand in opening, clauses
 * and closing, so rename them everywhere together. The confidentiality text cites clause 1.1
 * literally, so the purpose must stay the first clause of the first section. Only that contract
 * takes the shared `disputes` and `finalProvisions`; the other two word their own endings, so
 * edits to those parts miss them.
 */
export const contractsAtWork: Papers = {
  'mehnat-shartnomasi': paper('Mehnat shartnomasi', [
    ...concluded('MEHNAT SHARTNOMASI', organisation('Ish beruvchi'), person('Xodim')),
    ...sections(
      [
        'SHARTNOMA PREDMETI',
        'Xodim {18} boʻlimiga {18} lavozimiga ishga qabul qilinadi.',
        'Ish joyi: {18} [[manzili]].',
        'Ish boshlanadigan kun: {sana} y.',
        'Shartnoma muddati: nomuayyan muddatga / {sana}-yilgacha [[keraksizini oʻchiring; muddatli shartnomaning asosini yozing]]. Asosi: {18}.',
        'Sinov muddati: {8} [[belgilanmasa, «belgilanmagan» deb yoziladi]].',
        `Ish turi: asosiy ish joyi / oʻrindoshlik ${strikeOut}.`,
      ],
      [
        'ISH VAQTI VA DAM OLISH VAQTI',
        'Ish haftasi {4} kun. Ish vaqti soat {4} dan {4} gacha, tushlik tanaffusi soat {4} dan {4} gacha.',
        'Dam olish kunlari: {18}.',
        'Har yilgi asosiy mehnat taʼtili {4} kalendar kun (qonunchilikda belgilangan eng kam muddatdan qisqa emas).',
      ],
      [
        'MEHNATGA HAQ TOʻLASH',
        'Oylik lavozim maoshi shtat jadvaliga muvofiq {16} ({34}) soʻm.',
        'Mukofot va qoʻshimcha toʻlovlar: {18}.',
        'Ish haqi har oyning {4}- va {4}-kunlarida qonunchilik va ichki mehnat tartibi qoidalarida belgilangan tartibda bank kartasiga oʻtkaziladi.',
      ],
      [
        'TARAFLARNING HUQUQ VA MAJBURIYATLARI',
        'Xodim mehnat vazifalarini halol bajaradi, ichki mehnat tartibi qoidalari va mehnatni muhofaza qilish talablariga rioya qiladi, tijorat sirini saqlaydi.',
        'Xodim Ish beruvchining mol-mulkini ehtiyot qiladi.',
        'Ish beruvchi Xodimga ish beradi, xavfsiz mehnat sharoitini yaratadi va ish haqini oʻz vaqtida toʻliq toʻlaydi.',
        'Ish beruvchi Xodimni lavozim yoʻriqnomasi, ichki mehnat tartibi qoidalari va jamoa shartnomasi bilan imzo qoʻydirib tanishtiradi.',
      ],
      [
        'SHARTNOMANI OʻZGARTIRISH VA BEKOR QILISH',
        'Shartnoma faqat taraflarning yozma kelishuvi bilan oʻzgartiriladi.',
        'Shartnoma Oʻzbekiston Respublikasining Mehnat kodeksida nazarda tutilgan asoslar boʻyicha va tartibda bekor qilinadi.',
      ],
      [
        'JAVOBGARLIK VA NIZOLAR',
        'Taraflar mehnat qonunchiligiga muvofiq javob beradi.',
        'Mehnat nizolari qonunchilikda belgilangan tartibda koʻriladi.',
      ],
      [
        'YAKUNIY QOIDALAR',
        'Shartnomada nazarda tutilmagan masalalar mehnat qonunchiligi, jamoa shartnomasi va Ish beruvchining ichki hujjatlari bilan tartibga solinadi.',
        'Shartnoma teng yuridik kuchga ega ikki nusxada tuzildi.',
      ],
      details,
    ),
    parties(ofOrganisation('Ish beruvchi'), ofPerson('Xodim')),
    gap,
    plain('Bir nusxasini oldim: {14} [[Xodimning imzosi]]  {sana} y.'),
  ]),

  'moddiy-javobgarlik-shartnomasi': paper('Toʻliq moddiy javobgarlik toʻgʻrisida shartnoma', [
    ...concluded(
      'TOʻLIQ YAKKA TARTIBDAGI MODDIY JAVOBGARLIK TOʻGʻRISIDA SHARTNOMA',
      organisation('Ish beruvchi'),
      holder('Xodim'),
    ),
    ...sections(
      [
        'SHARTNOMA PREDMETI',
        'Xodim bevosita bajaradigan ishi munosabati bilan oʻziga ishonib topshirilgan pul, tovar va boshqa mol-mulk uchun toʻliq moddiy javobgarlikni oʻz zimmasiga oladi. Bajaradigan ishi: {16} [[boyliklarni qabul qilish, saqlash, sotish, tashish va shu kabilar]].',
        'Ish beruvchi ishonib topshirilgan mol-mulkni saqlash uchun zarur sharoitni yaratish majburiyatini oladi.',
      ],
      [
        'XODIMNING MAJBURIYATLARI',
        'Ishonib topshirilgan mol-mulkni ehtiyot qilish.',
        'Mol-mulk bilan ishlash, uning hisobini yuritish va hisobot topshirish qoidalariga rioya qilish.',
        'Mol-mulkning saqlanishiga xavf tugʻdiradigan holatlar haqida Ish beruvchiga darhol xabar berish.',
        'Inventarizatsiya va tekshiruvlarda qatnashish.',
      ],
      [
        'ISH BERUVCHINING MAJBURIYATLARI',
        'Xodimga ishlash va mol-mulkni saqlash uchun zarur sharoitni yaratib berish.',
        'Xodimni mol-mulkni saqlash va uning hisobini yuritish qoidalari bilan tanishtirish.',
        'Mol-mulkni topshirish dalolatnomasi (yuk xati) bilan berish va inventarizatsiya oʻtkazish.',
        'Xodim xabar bergan xavf yuzasidan oʻz vaqtida chora koʻrish.',
      ],
      [
        'ZARARNI ANIQLASH VA QOPLASH',
        'Zarar miqdori inventarizatsiya, tekshiruv va hisob maʼlumotlari asosida, haqiqiy yoʻqotish boʻyicha aniqlanadi.',
        'Ish beruvchi avval Xodimdan yozma tushuntirish oladi.',
        'Zarar Xodimning aybisiz yetkazilgan boʻlsa, u javobgarlikdan ozod etiladi.',
        'Zarar Mehnat kodeksida belgilangan doirada ish haqidan ushlab qolish, ixtiyoriy toʻlash yoki sud orqali undirish yoʻli bilan qoplanadi.',
      ],
      [
        'SHARTNOMA MUDDATI',
        'Shartnoma imzolangan kundan kuchga kiradi va Xodim ishonib topshirilgan mol-mulk bilan ishlaydigan butun davrda amal qiladi.',
        'Xodim ishdan boʻshaganda yoki boshqa ishga oʻtganda inventarizatsiya oʻtkaziladi va mol-mulk dalolatnoma bilan topshiriladi.',
      ],
      [
        'YAKUNIY QOIDALAR',
        'Shartnomada nazarda tutilmagan masalalar mehnat qonunchiligi bilan tartibga solinadi.',
        'Shartnoma teng yuridik kuchga ega ikki nusxada tuzildi: biri Ish beruvchida, ikkinchisi Xodimda saqlanadi.',
      ],
      details,
    ),
    parties(ofOrganisation('Ish beruvchi'), ofPerson('Xodim')),
  ]),

  'maxfiylik-shartnomasi': paper('Maxfiylik toʻgʻrisida shartnoma (NDA)', [
    ...concluded('MAXFIYLIK TOʻGʻRISIDA SHARTNOMA', organisation('1-taraf'), organisation('2-taraf')),
    ...sections(
      [
        'SHARTNOMA PREDMETI',
        'Taraflar {18} maqsadida [[hamkorlik, loyiha, muzokara]] bir-biriga maxfiy axborot beradi va uni shartnomada belgilangan tartibda sir saqlash majburiyatini oladi.',
        'Axborotni bergan taraf «Beruvchi taraf», uni olgan taraf «Oluvchi taraf» deb yuritiladi.',
      ],
      [
        'MAXFIY AXBOROT',
        'Yozma, ogʻzaki yoki elektron shaklda berilgan, «Maxfiy» deb belgilangan yoki mazmunidan maxfiyligi ochiq koʻrinib turgan tijorat, texnik va moliyaviy maʼlumotlar maxfiy axborotdir, shu jumladan: {18} [[narxlar, mijozlar bazasi, texnologiyalar, dastur kodi, biznes-rejalar]].',
        'Quyidagilar maxfiy axborot hisoblanmaydi: hammaga maʼlum boʻlgan axborot; Oluvchi tarafga ilgari qonuniy yoʻl bilan maʼlum boʻlgan axborot; u mustaqil yaratgan axborot; uchinchi shaxsdan qonuniy olingan axborot.',
      ],
      [
        'TARAFLARNING MAJBURIYATLARI',
        'Oluvchi taraf maxfiy axborotdan faqat 1.1-bandda koʻrsatilgan maqsadda foydalanadi.',
        'Oluvchi taraf Beruvchi tarafning yozma roziligisiz maxfiy axborotni uchinchi shaxslarga oshkor qilmaydi.',
        'Oluvchi taraf maxfiy axborotni faqat ishi uchun zarur boʻlgan va sir saqlash majburiyatini olgan xodim va maslahatchilariga beradi.',
        'Oluvchi taraf maxfiy axborotni kamida oʻz sirlari kabi himoya qiladi.',
        'Davlat organi maxfiy axborotni qonuniy asosda talab qilsa, Oluvchi taraf bu haqda Beruvchi tarafni xabardor qiladi va axborotni faqat talab qilingan hajmda beradi.',
        'Beruvchi taraf talab qilganda yoki shartnoma tugaganda Oluvchi taraf maxfiy axborot yozilgan hujjat va vositalarni qaytaradi yoki yoʻq qiladi.',
      ],
      [
        'SHARTNOMA MUDDATI',
        'Shartnoma imzolangan kundan boshlab {4} yil amal qiladi.',
        'Sir saqlash majburiyati shartnoma tugagandan keyin yana {4} yil davom etadi.',
      ],
      [
        'TARAFLARNING JAVOBGARLIGI',
        'Maxfiy axborotni oshkor qilgan taraf yetkazilgan zararni qoplaydi va {16} soʻm jarima toʻlaydi [[jarima kelishilgan boʻlsa]].',
        'Shartnoma taraflarni axborot berishga majbur qilmaydi va maxfiy axborotga boʻlgan huquqlarni oʻtkazmaydi.',
      ],
      disputes,
      finalProvisions,
      details,
    ),
    parties(ofOrganisation('1-taraf'), ofOrganisation('2-taraf')),
  ]),
}
