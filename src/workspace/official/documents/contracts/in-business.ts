// Contracts by which organisations let, build, serve and supply.
import { numberedRows, plain, sections, table } from '../../kit/blocks'
import { paper } from '../../kit/paper'
import type { Papers } from '../../records'
import { strikeOut } from '../frames'
import {
  concluded,
  details,
  disputes,
  either,
  finalProvisions,
  forceMajeure,
  ofOrganisation,
  organisation,
  parties,
  penaltyAndDuty,
  untilPerformed,
  withTax,
} from './parts'

/**
 * Assembles four business contracts: premises lease, contract work, services and supply. Shared
 * parts enter at different levels: `withTax` completes a sentence whose comma and full stop the
 * template supplies, `penaltyAndDuty` is a whole clause, and `forceMajeure` is a whole section.
 * `untilPerformed` is a clause, so contract work wraps it in an array with a heading. `either`
 * opens for the contractor and service provider, though both close with `ofOrganisation`. In
 * supply, the table follows the clause ending in a colon that introduces it, and its total line
 * comes next; the column widths 7, 19, 11, 13, 25 and 25 add up to 100, so widening one means
 * narrowing another.
 */
export const contractsInBusiness: Papers = {
  'noturar-joy-ijara-shartnomasi': paper('Noturar joy ijarasi shartnomasi', [
    ...concluded(
      'NOTURAR JOY IJARASI SHARTNOMASI',
      organisation('Ijaraga beruvchi'),
      organisation('Ijaraga oluvchi'),
    ),
    ...sections(
      [
        'SHARTNOMA PREDMETI',
        'Ijaraga beruvchi oʻziga mulk huquqi asosida tegishli ({18} [[mulk huquqini tasdiqlovchi hujjat]]) noturar joyni Ijaraga oluvchiga vaqtincha egalik qilish va foydalanish uchun haq evaziga beradi. Noturar joyning manzili: {18}, umumiy maydoni: {4} kv. m (kadastr raqami: {18}) (keyingi oʻrinlarda — «Obyekt»).',
        'Obyekt {18} uchun [[ofis, savdo, ombor va shu kabilar]] ijaraga beriladi. Undan boshqa maqsadda foydalanish uchun Ijaraga beruvchining yozma roziligi kerak.',
        'Obyektning chizmasi va jihozlari roʻyxati (mavjud boʻlsa) shartnomaga ilova qilinadi.',
      ],
      [
        'OBYEKTNI TOPSHIRISH VA QAYTARISH',
        'Ijaraga beruvchi Obyektni {sana}-yilda foydalanishga yaroqli holatda topshiradi. Qabul qilish-topshirish dalolatnomasiga Obyektning holati va hisoblagich koʻrsatkichlari yoziladi.',
        'Shartnoma tugagandan keyin {4} kalendar kun ichida Ijaraga oluvchi Obyektni qabul qilib olgan holatda dalolatnoma bilan qaytaradi; tabiiy eskirish hisobga olinadi.',
        'Obyektdan ajratib boʻlmaydigan yaxshilashlar qiymatini qoplash alohida kelishuv bilan hal qilinadi.',
      ],
      [
        'IJARA HAQI VA TOʻLOV TARTIBI',
        `Oylik ijara haqi taraflar kelishuviga koʻra {16} ({34}) soʻm, ${withTax}.`,
        'Ijaraga oluvchi joriy oyning ijara haqini shu oyning {4}-kunigacha Ijaraga beruvchining hisob raqamiga oʻtkazadi.',
        'Ijaraga oluvchi shartnoma imzolangan kundan boshlab {4} bank kuni ichida {16} soʻm garov puli oʻtkazadi. Qarz va zarar boʻlmasa, garov puli shartnoma tugaganda qaytariladi yoki oxirgi oyning ijara haqiga oʻtkaziladi.',
        'Elektr energiyasi, issiqlik, suv, chiqindi olib ketish, qoʻriqlash va internet xarajatlarini {18} toʻlaydi.',
        'Ijara haqi yiliga koʻpi bilan {4} marta va har safar yozma kelishuv bilan oʻzgartiriladi.',
      ],
      [
        'TARAFLARNING HUQUQ VA MAJBURIYATLARI',
        'Ijaraga beruvchi Obyektni oʻz hisobidan kapital taʼmirlaydi va Ijaraga oluvchining faoliyatiga aralashmaydi.',
        'Ijaraga oluvchi Obyektdan kelishilgan maqsadda foydalanadi, uni soz holatda saqlaydi, oʻz hisobidan joriy taʼmirlaydi, yongʻin xavfsizligi va sanitariya qoidalariga rioya qiladi.',
        'Ijaraga oluvchi yozma roziliksiz Obyektni qayta rejalashtirmaydi, boshqa shaxsga ijaraga bermaydi va ijara huquqini garovga qoʻymaydi.',
        `Ijaraga oluvchi Obyekt manzilini oʻzining yuridik manzili sifatida koʻrsatishi mumkin / mumkin emas ${strikeOut}.`,
        'Ijaraga beruvchi Obyektni oldindan kelishilgan vaqtda koʻzdan kechirishi mumkin.',
      ],
      [
        'SHARTNOMA MUDDATI VA UNI BEKOR QILISH',
        'Shartnoma {sana}-yilda kuchga kiradi va {sana}-yilgacha amal qiladi.',
        'Shartnomani muddatidan oldin bekor qilmoqchi boʻlgan taraf ikkinchi tarafni kamida {4} kalendar kun oldin yozma ravishda ogohlantiradi.',
        'Majburiyatlarini lozim darajada bajargan Ijaraga oluvchi shartnomani yangi muddatga tuzishda imtiyozli huquqqa ega.',
        'Qonunchilikda talab qilingan hollarda shartnoma belgilangan tartibda roʻyxatdan oʻtkaziladi.',
      ],
      [
        'TARAFLARNING JAVOBGARLIGI',
        'Ijara haqi kechiktirilsa, Ijaraga oluvchi har bir kechiktirilgan kun uchun toʻlanmagan summaning {4} foizi miqdorida, biroq jami {4} foizidan ortiq boʻlmagan penya toʻlaydi.',
        'Ijaraga oluvchi oʻz aybi bilan Obyektga yetkazgan zararni qoplaydi.',
        'Boshqa hollarda taraflar qonunchilikka muvofiq javob beradi.',
      ],
      forceMajeure,
      disputes,
      finalProvisions,
      details,
    ),
    parties(ofOrganisation('Ijaraga beruvchi'), ofOrganisation('Ijaraga oluvchi')),
  ]),

  'pudrat-shartnomasi': paper('Pudrat shartnomasi', [
    ...concluded('PUDRAT SHARTNOMASI', organisation('Buyurtmachi'), either('Pudratchi')),
    ...sections(
      [
        'SHARTNOMA PREDMETI',
        'Pudratchi Buyurtmachining topshirigʻiga koʻra quyidagi ishni bajaradi va topshiradi, Buyurtmachi esa uni qabul qiladi va haqini toʻlaydi: {18} [[ishning nomi va tavsifi]].',
        'Ish bajariladigan joy: {18}.',
        'Ishning hajmi, tarkibi va sifatiga qoʻyiladigan talablar smetada (texnik topshiriqda) belgilanadi; u shartnomaning ajralmas qismidir.',
      ],
      [
        'MATERIAL VA JIHOZLAR',
        `Ish Pudratchining materiallari va jihozlari / Buyurtmachining materiallari ${strikeOut} bilan bajariladi.`,
        'Buyurtmachining materiallari dalolatnoma bilan topshiriladi. Pudratchi ularni tejab ishlatadi, ish tugaganda sarfi haqida hisobot beradi va qoldigʻini qaytaradi.',
        'Materiallarning sifati uchun ularni bergan taraf javob beradi.',
      ],
      [
        'ISH MUDDATI',
        'Ish boshlanadigan kun: {sana} y., tugaydigan kun: {sana} y.',
        'Oraliq bosqichlarning muddatlari (zarur boʻlsa): {12}.',
        'Buyurtmachi ish joyiga kirishni taʼminlash, material yoki maʼlumot berishni kechiktirsa, ish muddati shunga yarasha uzaytiriladi.',
      ],
      [
        'NARX VA TOʻLOV TARTIBI',
        `Ishning umumiy narxi taraflar kelishuviga koʻra {16} ({34}) soʻm, ${withTax}. Narx qatʼiy / taxminiy smetaga asoslangan ${strikeOut}.`,
        'Buyurtmachi shartnoma imzolangan kundan boshlab {4} bank kuni ichida {16} soʻm boʻnak toʻlaydi (kelishilgan boʻlsa).',
        'Qolgan summa bajarilgan ishlar dalolatnomasi imzolangan kundan boshlab {4} bank kuni ichida toʻlanadi.',
        'Smetada koʻrsatilmagan qoʻshimcha ish faqat yozma kelishuv asosida bajariladi va unga haq toʻlanadi.',
      ],
      [
        'ISHNI TOPSHIRISH VA QABUL QILISH',
        'Pudratchi ish tugagani haqida xabar beradi va bajarilgan ishlar dalolatnomasini taqdim etadi.',
        'Buyurtmachi {4} ish kuni ichida ish natijasini tekshiradi va dalolatnomani imzolaydi yoki kamchiliklar roʻyxatini yozma ravishda beradi.',
        'Pudratchi oʻz aybi bilan yuzaga kelgan kamchiliklarni kelishilgan muddatda oʻz hisobidan bartaraf etadi.',
        'Ishning kafolat muddati dalolatnoma imzolangan kundan boshlab {4} oy.',
      ],
      [
        'TARAFLARNING JAVOBGARLIGI',
        'Pudratchi ishni, Buyurtmachi toʻlovni kechiktirsa, har bir kechiktirilgan kun uchun bajarilmagan majburiyat summasining {4} foizi miqdorida, biroq jami {4} foizidan ortiq boʻlmagan penya toʻlaydi.',
        'Pudratchi ish davomida Buyurtmachining mol-mulkiga yetkazgan zararni qoplaydi.',
        penaltyAndDuty,
      ],
      forceMajeure,
      disputes,
      ['SHARTNOMA MUDDATI', untilPerformed],
      finalProvisions,
      details,
    ),
    parties(ofOrganisation('Buyurtmachi'), ofOrganisation('Pudratchi')),
  ]),

  'xizmat-korsatish-shartnomasi': paper('Xizmat koʻrsatish shartnomasi', [
    ...concluded('HAQ EVAZIGA XIZMAT KOʻRSATISH SHARTNOMASI', organisation('Buyurtmachi'), either('Ijrochi')),
    ...sections(
      [
        'SHARTNOMA PREDMETI',
        'Ijrochi Buyurtmachining topshirigʻiga koʻra quyidagi xizmatlarni koʻrsatadi, Buyurtmachi esa ularni qabul qiladi va haqini toʻlaydi: {18}.',
        'Xizmatlarning hajmi, tarkibi va sifatiga qoʻyiladigan talablar, zarur boʻlsa, shartnomaga ilova qilinadigan texnik topshiriqda belgilanadi.',
        'Xizmatlar koʻrsatiladigan joy: {18}.',
      ],
      [
        'TARAFLARNING HUQUQ VA MAJBURIYATLARI',
        'Ijrochi xizmatlarni oʻz vaqtida va sifatli koʻrsatadi, Buyurtmachi soʻraganda ishning borishi haqida hisobot beradi.',
        'Ijrochi ish davomida olgan maʼlumotlarini Buyurtmachining roziligisiz uchinchi shaxslarga oshkor qilmaydi.',
        'Buyurtmachi Ijrochiga zarur maʼlumotlarni beradi va sharoit yaratadi.',
        'Buyurtmachi koʻrsatilgan xizmatlarni dalolatnoma bilan qabul qiladi va haqini oʻz vaqtida toʻlaydi.',
      ],
      [
        'XIZMATLAR NARXI VA TOʻLOV TARTIBI',
        `Xizmatlarning umumiy narxi taraflar kelishuviga koʻra {16} ({34}) soʻm, ${withTax}.`,
        'Buyurtmachi shartnoma imzolangan kundan boshlab {4} bank kuni ichida umumiy narxning {4} foizini boʻnak sifatida toʻlaydi (kelishilgan boʻlsa).',
        'Qolgan summa bajarilgan ishlar (koʻrsatilgan xizmatlar) dalolatnomasi imzolangan kundan boshlab {4} bank kuni ichida Ijrochining hisob raqamiga oʻtkaziladi.',
      ],
      [
        'XIZMATLARNI QABUL QILISH VA MUDDATLAR',
        'Xizmatlar {sana}-yildan boshlab koʻrsatiladi va {sana}-yilda yakunlanadi.',
        'Buyurtmachi Ijrochi taqdim etgan dalolatnomani {4} ish kuni ichida imzolaydi yoki asoslantirilgan eʼtirozini yozma ravishda bildiradi.',
        untilPerformed,
      ],
      [
        'TARAFLARNING JAVOBGARLIGI',
        'Buyurtmachi toʻlovni, Ijrochi xizmatlarni kechiktirsa, har bir kechiktirilgan kun uchun bajarilmagan majburiyat summasining {4} foizi miqdorida, biroq jami {4} foizidan ortiq boʻlmagan penya toʻlaydi.',
        penaltyAndDuty,
      ],
      forceMajeure,
      disputes,
      finalProvisions,
      details,
    ),
    parties(ofOrganisation('Buyurtmachi'), ofOrganisation('Ijrochi')),
  ]),

  'yetkazib-berish-shartnomasi': paper('Yetkazib berish shartnomasi', [
    ...concluded(
      'MAHSULOT YETKAZIB BERISH SHARTNOMASI',
      organisation('Yetkazib beruvchi'),
      organisation('Xaridor'),
    ),
    ...sections(
      [
        'SHARTNOMA PREDMETI',
        'Yetkazib beruvchi spetsifikatsiyada koʻrsatilgan mahsulotni (keyingi oʻrinlarda — «Mahsulot») belgilangan muddatda Xaridorga topshiradi, Xaridor esa uni qabul qiladi va haqini toʻlaydi.',
        'Mahsulotning nomi, oʻlchov birligi, miqdori, narxi va summasi quyidagi spetsifikatsiyada (shartnomaning ajralmas qismi boʻlgan ilovalarda) belgilanadi:',
        table({
          columns: [
            ['№', 7],
            ['[Mahsulot nomi (markasi, artikuli)]', 19],
            ['[Oʻlchov birligi]', 11],
            ['[Miqdori]', 13],
            ['[Narxi, soʻm]', 25],
            ['[Summasi, soʻm]', 25],
          ],
          rows: [...numberedRows(1, 3), ['', '**Jami**']],
          empty: '\n',
        }),
        plain(`Jami: {16} ({34}) soʻm, ${withTax}.`),
      ],
      [
        'YETKAZIB BERISH SHARTLARI',
        'Mahsulot {sana}-yilgacha / quyidagi jadval boʻyicha yetkazib beriladi: {18}.',
        'Yetkazib berish joyi: {18}. Transport xarajatlari {18} hisobidan qoplanadi.',
        'Mulk huquqi va tasodifan nobud boʻlish xavfi Mahsulot yuk xati boʻyicha topshirilgan paytda Xaridorga oʻtadi.',
        'Har bir yetkazib berish yuk xati va elektron hisobvaraq-faktura bilan rasmiylashtiriladi.',
      ],
      [
        'SIFAT VA QADOQ',
        'Mahsulotning sifati {18} talablariga [[standart yoki texnik shartlar]] mos boʻlishi va zarur hollarda sertifikat bilan tasdiqlanishi kerak.',
        'Qadoq Mahsulotni tashish va saqlashda shikastlanishdan himoya qilishi kerak.',
        'Mahsulotning kafolat muddati {4} oy.',
      ],
      [
        'NARX VA TOʻLOV TARTIBI',
        'Narxlar spetsifikatsiyada koʻrsatiladi va shartnoma davomida yozma kelishuvsiz oʻzgartirilmaydi.',
        'Xaridor umumiy narxning {4} foizini shartnoma imzolangan kundan boshlab {4} bank kuni ichida, qolganini Mahsulot qabul qilingan kundan boshlab {4} bank kuni ichida Yetkazib beruvchining hisob raqamiga oʻtkazadi.',
        'Pul Xaridorning hisob raqamidan chiqqan kun toʻlov kuni hisoblanadi.',
      ],
      [
        'MAHSULOTNI QABUL QILISH',
        'Xaridor Mahsulotning miqdori va tashqi koʻrinishini topshirish paytida, sifatini esa {4} ish kuni ichida tekshiradi.',
        'Kamomad yoki nuqson aniqlansa, ikkala taraf vakillari ishtirokida dalolatnoma tuziladi va Xaridor {4} kalendar kun ichida Yetkazib beruvchiga yozma talabnoma yuboradi.',
        'Yetkazib beruvchi talabnomani {4} kalendar kun ichida koʻrib chiqadi, yetishmagan Mahsulotni yetkazib beradi yoki nuqsonlisini almashtiradi.',
      ],
      [
        'TARAFLARNING JAVOBGARLIGI',
        'Yetkazib beruvchi Mahsulotni, Xaridor toʻlovni kechiktirsa, har bir kechiktirilgan kun uchun bajarilmagan majburiyat summasining {4} foizi miqdorida, biroq jami {4} foizidan ortiq boʻlmagan penya toʻlaydi.',
        penaltyAndDuty,
        'Shartnomada nazarda tutilmagan hollarda taraflar qonunchilikka muvofiq javob beradi.',
      ],
      forceMajeure,
      disputes,
      [
        'SHARTNOMA MUDDATI',
        'Shartnoma imzolangan kundan {sana}-yilgacha, oʻzaro hisob-kitoblar boʻyicha esa ular tugagunga qadar amal qiladi.',
      ],
      finalProvisions,
      details,
    ),
    parties(ofOrganisation('Yetkazib beruvchi'), ofOrganisation('Xaridor')),
  ]),
}
