// Contracts that private persons conclude with each other.
import { gap, plain, row, sections } from '../../kit/blocks'
import { wholeDate } from '../../kit/marks'
import { paper } from '../../kit/paper'
import type { Papers } from '../../records'
import { strikeOut } from '../frames'
import {
  concluded,
  details,
  disputes,
  finalProvisions,
  forceMajeure,
  ofPerson,
  parties,
  person,
  untilPerformed,
} from './parts'

/**
 * Assembles contracts for renting a home, selling an item, lending money and giving a gift, with a
 * `person` on both sides at the opening and `ofPerson` at the close. Clauses specific to each deal
 * come first, then the shared `disputes`, `finalProvisions` and `details` in that order;
 * `forceMajeure` precedes them only in the rental and the sale. `untilPerformed` is one clause
 * inside the sale's term section, not a section itself. Sale, loan and gift add a confirmation of
 * receipt after `parties`, so it is signed separately from the contract. The loan's receipt line
 * calls `wholeDate('y')` and therefore needs a template literal.
 */
export const contractsBetweenPeople: Papers = {
  'ijara-shartnomasi': paper('Uy-joy ijara shartnomasi', [
    ...concluded('UY-JOY IJARA SHARTNOMASI', person('Ijaraga beruvchi'), person('Ijaraga oluvchi')),
    ...sections(
      [
        'SHARTNOMA PREDMETI',
        'Ijaraga beruvchi oʻziga mulk huquqi asosida tegishli turar joyni Ijaraga oluvchiga vaqtincha yashash uchun haq evaziga beradi. Manzili: {18}, xonalar soni: {4}, umumiy maydoni: {4} kv. m (kadastr raqami: {18}).',
        'Ijaraga oluvchi bilan birga yashaydigan shaxslar: {12}.',
        `Turar joy jihozlangan holda (mol-mulk roʻyxati ilova qilinadi) / jihozlanmagan holda ${strikeOut} beriladi.`,
      ],
      [
        'TARAFLARNING HUQUQ VA MAJBURIYATLARI',
        'Ijaraga beruvchi turar joyni {sana}-yilda yashashga yaroqli holatda, kalitlari bilan birga topshiradi. Bu haqda qabul qilish-topshirish dalolatnomasi tuziladi.',
        'Ijaraga beruvchi turar joydan foydalanishga toʻsqinlik qilmaydi va uni faqat oldindan kelishilgan vaqtda koʻzdan kechiradi.',
        'Ijaraga oluvchi turar joydan faqat yashash uchun foydalanadi, uni ehtiyot qiladi va Ijaraga beruvchining yozma roziligisiz boshqa shaxsga ijaraga bermaydi.',
        'Ijaraga oluvchi Ijaraga beruvchining roziligisiz turar joyni qayta rejalashtirmaydi va kapital taʼmirlamaydi.',
        'Shartnoma tugaganda Ijaraga oluvchi turar joyni qabul qilib olgan holatda qaytaradi; tabiiy eskirish hisobga olinadi.',
      ],
      [
        'IJARA HAQI VA TOʻLOV TARTIBI',
        'Oylik ijara haqi taraflar kelishuviga koʻra {16} ({34}) soʻm.',
        'Ijara haqi har oyning {4}-kunigacha naqd pulda / bank kartasiga / hisob raqamiga toʻlanadi. Naqd toʻlov tilxat bilan tasdiqlanadi.',
        'Kommunal toʻlovlarni (elektr energiyasi, gaz, suv, issiqlik, chiqindi) {18} toʻlaydi. Topshirish kunidagi hisoblagich koʻrsatkichlari qabul qilish-topshirish dalolatnomasiga yoziladi.',
        'Ijaraga oluvchi {16} soʻm garov puli beradi. Qarz va zarar boʻlmasa, garov puli shartnoma tugaganda toʻliq qaytariladi.',
      ],
      [
        'SHARTNOMA MUDDATI',
        'Shartnoma {sana}-yilda kuchga kiradi va {sana}-yilgacha amal qiladi.',
        'Shartnomani muddatidan oldin bekor qilmoqchi boʻlgan taraf ikkinchi tarafni kamida {4} kalendar kun oldin yozma ravishda ogohlantiradi.',
        'Shartnoma belgilangan tartibda soliq organida, ijara shartnomalarini onlayn roʻyxatga olish portali orqali (ijara.soliq.uz) roʻyxatdan oʻtkaziladi.',
      ],
      [
        'TARAFLARNING JAVOBGARLIGI',
        'Ijara haqi kechiktirilsa, Ijaraga oluvchi har bir kechiktirilgan kun uchun toʻlanmagan summaning {4} foizi miqdorida penya toʻlaydi (taraflar kelishgan boʻlsa).',
        'Ijaraga oluvchi oʻz aybi bilan yetkazgan zararni qoplaydi.',
        'Majburiyatini bajarmagan taraf qonunchilikka muvofiq javob beradi.',
      ],
      forceMajeure,
      disputes,
      finalProvisions,
      details,
    ),
    parties(ofPerson('Ijaraga beruvchi'), ofPerson('Ijaraga oluvchi')),
  ]),

  'oldi-sotdi-shartnomasi': paper('Oldi-sotdi shartnomasi', [
    ...concluded('OLDI-SOTDI SHARTNOMASI', person('Sotuvchi'), person('Sotib oluvchi')),
    ...sections(
      [
        'SHARTNOMA PREDMETI',
        'Sotuvchi quyidagi buyumni Sotib oluvchiga mulk qilib topshiradi, Sotib oluvchi esa uni qabul qiladi va haqini toʻlaydi: {18} [[nomi, modeli, seriya yoki zavod raqami, yili]].',
        `Buyumning holati: yangi / ishlatilgan ${strikeOut}. Maʼlum kamchiliklari: {18}.`,
        'Sotuvchi buyum oʻziniki ekani, garovga qoʻyilmagani, xatlanmagani va u yuzasidan nizo yoʻqligini kafolatlaydi.',
      ],
      [
        'TARAFLARNING HUQUQ VA MAJBURIYATLARI',
        'Sotuvchi buyumni {24} manzilida {sana}-yilgacha topshiradi. Buyum bilan birga beriladigan hujjatlar: {18}.',
        'Sotib oluvchi buyumni qabul qilishda koʻzdan kechiradi va koʻrinib turgan kamchiliklar haqida darhol eʼtiroz bildiradi.',
        'Tasodifan nobud boʻlish xavfi topshirish paytidan Sotib oluvchiga oʻtadi.',
      ],
      [
        'NARX VA TOʻLOV TARTIBI',
        'Buyumning narxi taraflar kelishuviga koʻra {16} ({34}) soʻm.',
        'Toʻlov shakli: {16} [[naqd / oʻtkazma]]. Tartibi: {18}.',
        'Naqd toʻlovga Sotuvchi tilxat beradi yoki shartnomada imzo qoʻyadi.',
      ],
      [
        'SHARTNOMA MUDDATI',
        untilPerformed,
        'Buyumning kafolat muddati: {8} [[boʻlmasa, «berilmaydi» deb yoziladi]].',
      ],
      [
        'TARAFLARNING JAVOBGARLIGI',
        'Kechiktirgan taraf qonunchilikka muvofiq javob beradi.',
        'Sotuvchi aytmagan yashirin kamchiliklar aniqlansa, Sotib oluvchi qonunchilikda nazarda tutilgan talablarni qoʻyishi mumkin.',
      ],
      forceMajeure,
      disputes,
      finalProvisions,
      details,
    ),
    parties(ofPerson('Sotuvchi'), ofPerson('Sotib oluvchi')),
    gap,
    plain('Buyum topshirildi va qabul qilib olindi, haqi toʻliq toʻlandi.'),
    row('Sotuvchi:~{14}', '', 'Sotib~oluvchi:~{14}'),
  ]),

  'qarz-shartnomasi': paper('Qarz shartnomasi', [
    ...concluded('QARZ SHARTNOMASI', person('Qarz beruvchi'), person('Qarz oluvchi')),
    ...sections(
      [
        'SHARTNOMA PREDMETI',
        'Qarz beruvchi Qarz oluvchiga quyidagi miqdorda qarz beradi: {16} ({34}) soʻm. Qarz oluvchi uni shartnomada belgilangan muddatda qaytarish majburiyatini oladi.',
        `Qarz foizsiz / yiliga {4} foiz bilan ${strikeOut} beriladi.`,
      ],
      [
        'TARAFLARNING HUQUQ VA MAJBURIYATLARI',
        'Qarz beruvchi pulni {sana}-yilda naqd beradi / Qarz oluvchining bank kartasiga (hisob raqamiga) oʻtkazadi. Naqd pul olgan Qarz oluvchi tilxat yozib beradi.',
        'Qarz oluvchi qarzni oʻz vaqtida toʻliq qaytaradi; uni muddatidan oldin qaytarishga ham haqli.',
        'Qarz qaytarilganda Qarz beruvchi tilxat beradi yoki bu haqda shartnomaga yozib qoʻyadi.',
      ],
      [
        'QARZNI QAYTARISH TARTIBI',
        'Qarz {sana}-yildan kechiktirmay qaytariladi.',
        'Qarzni boʻlib qaytarish jadvali: {18} [[har bir toʻlovning sanasi va summasi]].',
        'Qarz naqd pulda yoki Qarz beruvchining quyidagi raqamiga oʻtkazib qaytariladi: {18} [[bank kartasi yoki hisob raqami]].',
      ],
      [
        'TARAFLARNING JAVOBGARLIGI',
        'Qarz kechiktirilsa, Qarz oluvchi qonunchilikda yoki taraflar kelishuvida belgilangan miqdorda javob beradi: {18}.',
        'Qarz beruvchi pulni oʻz vaqtida bermasa, Qarz oluvchi shartnomadan voz kechishi mumkin.',
      ],
      [
        'SHARTNOMA MUDDATI',
        'Shartnoma pul topshirilgan paytdan kuchga kiradi va qarz toʻliq qaytarilgunga qadar amal qiladi.',
      ],
      disputes,
      finalProvisions,
      details,
    ),
    parties(ofPerson('Qarz beruvchi'), ofPerson('Qarz oluvchi')),
    gap,
    plain(`{16} soʻmni toʻliq oldim: {14} [[Qarz oluvchining imzosi]]  ${wholeDate('y')}`),
  ]),

  'hadya-shartnomasi': paper('Hadya shartnomasi', [
    ...concluded('HADYA SHARTNOMASI', person('Hadya qiluvchi'), person('Hadya oluvchi')),
    ...sections(
      [
        'SHARTNOMA PREDMETI',
        'Hadya qiluvchi oʻziga tegishli quyidagi mol-mulkni Hadya oluvchiga tekinga mulk qilib beradi, Hadya oluvchi esa uni qabul qiladi: {18} [[nomi, modeli, seriya yoki zavod raqami, holati; pul boʻlsa, summasi raqam va soʻz bilan]].',
        'Taraflar kelishuviga koʻra mol-mulkning qiymati {16} ({34}) soʻm.',
        'Hadya qiluvchining mulk huquqini tasdiqlovchi hujjat: {18} [[guvohnoma, oldi-sotdi shartnomasi, chek]].',
      ],
      [
        'TARAFLARNING KAFOLATLARI',
        'Hadya qiluvchi mol-mulk boshqa shaxsga sotilmagani, garovga qoʻyilmagani, xatlanmagani va u yuzasidan nizo yoʻqligini kafolatlaydi.',
        'Hadya qiluvchi mol-mulkning oʻziga maʼlum boʻlgan, Hadya oluvchining hayoti, sogʻligʻi yoki mulkiga zarar yetkazishi mumkin boʻlgan kamchiliklarini aytdi: {18} [[kamchilik boʻlmasa, «yoʻq» deb yoziladi]].',
        'Hadya uchun haq toʻlanmaydi va uning evaziga boshqa majburiyat olinmaydi.',
      ],
      [
        'MOL-MULKNI TOPSHIRISH',
        `Mol-mulk shartnoma imzolanganda / {sana}-yilda ${strikeOut} topshiriladi.`,
        'Mol-mulk bilan birga topshiriladigan hujjatlar: {16}.',
        'Mulk huquqi mol-mulk topshirilgan paytda Hadya oluvchiga oʻtadi.',
      ],
      [
        'QOʻSHIMCHA SHARTLAR',
        'Hadya oluvchi mol-mulk topshirilgunga qadar hadyadan yozma ravishda voz kechishi mumkin.',
        'Hadyani bekor qilish va mol-mulkni qaytarishga faqat qonunchilikda belgilangan hollarda va tartibda yoʻl qoʻyiladi.',
      ],
      disputes,
      finalProvisions,
      details,
    ),
    parties(ofPerson('Hadya qiluvchi'), ofPerson('Hadya oluvchi')),
    gap,
    plain('Oldim: {14} [[Hadya oluvchining imzosi]]  {sana} y.'),
  ]),
}
