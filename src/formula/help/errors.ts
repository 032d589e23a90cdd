// The error values of formulas in plain words.
import { _t } from '../../shell/texts/translate'

/**
 * The words for one error, already in the language of the page, because errorHelp and
 * resultFromFile call _t while they build it. That is why both are functions and not constants: an
 * object kept from before a change of language would still hold the old words, so ask for a new
 * one each time it is shown. The same shape serves a result taken from a file, which is no error
 * at all but is explained in the same three parts.
 */
export interface ErrorHelp {
  /**
   * A few words that name the trouble in plain language, without the error's own text: that is the
   * key in errorHelp, such as #DIV/0! for division by zero.
   */
  title: string
  /**
   * How a formula comes to this, told by the usual mistakes and not as a full list. For a result
   * from a file it also says what happens later: once the cells that the formula reads change,
   * #NAME? takes the place of the old result.
   */
  cause: string
  /** What to do about it. */
  fix: string
}

/** By the error's text, in the order of the guide. */
export const errorHelp = (): Record<string, ErrorHelp> => ({
  '#DIV/0!': {
    title: _t('Nolga boʻlish'),
    cause: _t('Formula sonni nolga yoki boʻsh katakka boʻlyapti.'),
    fix: _t(
      'Boʻluvchi katakni toʻldiring yoki xatoni yashiring: =IFERROR(A1/B1;0) — xato oʻrniga 0 chiqadi.',
    ),
  },
  '#NAME?': {
    title: _t('Nomaʼlum nom'),
    cause: _t('Funksiya nomi xato yozilgan (masalan, SUMM) yoki matn qoʻshtirnoqsiz yozilgan.'),
    fix: _t(
      'Funksiya nomini tekshiring: = va bir necha harf yozsangiz, toʻgʻri nomlar roʻyxati chiqadi. Matnni "qoʻshtirnoq" ichiga oling.',
    ),
  },
  '#REF!': {
    title: _t('Katak yoʻq'),
    cause: _t('Formula koʻrsatgan katak oʻchirib yuborilgan yoki jadval chegarasidan tashqarida.'),
    fix: _t(
      'Formulani oching va #REF! oʻrniga toʻgʻri katak manzilini yozing. Qator yoki ustunni oʻchirishdan oldin unga bogʻliq formulalarni tekshiring.',
    ),
  },
  '#VALUE!': {
    title: _t('Notoʻgʻri turdagi qiymat'),
    cause: _t(
      'Son kerak boʻlgan joyda matn turibdi (masalan, «100 soʻm» matn boʻlib yozilgan yoki son ichida harf bor).',
    ),
    fix: _t(
      'Kataklardagi qiymatlar son ekanini tekshiring: son oʻngga, matn chapga tekislanadi. Matnni songa aylantirish: =VALUE(A1).',
    ),
  },
  '#N/A': {
    title: _t('Topilmadi'),
    cause: _t('Qidiruv funksiyasi (VLOOKUP, XLOOKUP, MATCH) izlangan qiymatni jadvaldan topa olmadi.'),
    fix: _t(
      'Qiymat jadvalda borligini va ortiqcha boʻsh joy yoʻqligini tekshiring. Topilmasa nima chiqsin — oʻzingiz yozing: =IFNA(VLOOKUP(...);"Yoʻq").',
    ),
  },
  '#NUM!': {
    title: _t('Hisoblab boʻlmaydigan son'),
    cause: _t('Natija juda katta yoki imkonsiz: masalan, manfiy sondan ildiz yoki natija topilmadi.'),
    fix: _t(
      'Argumentlarni tekshiring: SQRT ga musbat son bering; IRR va RATE uchun taxminiy qiymat qoʻshing.',
    ),
  },
  '#NULL!': {
    title: _t('Diapazonlar kesishmaydi'),
    cause: _t('Ikki diapazon orasida «;» oʻrniga boʻsh joy qolgan.'),
    fix: _t('Diapazonlarni «;» bilan ajrating: =SUM(A1:A5;C1:C5).'),
  },
  '#SPILL!': {
    title: _t('Natija sigʻmadi'),
    cause: _t('Formula bir nechta katakka natija chiqarmoqchi, lekin oʻsha kataklarda nimadir yozilgan.'),
    fix: _t('Formula ostidagi (yoki oʻngidagi) kataklarni boʻshating — natija oʻzi chiqadi.'),
  },
  '#CIRC!': {
    title: _t('Aylanma havola'),
    cause: _t(
      'Formula oʻzi turgan katakni hisobga qoʻshyapti (toʻgʻridan-toʻgʻri yoki boshqa formula orqali).',
    ),
    fix: _t('Formuladan oʻz katagini olib tashlang: masalan, B10 da =SUM(B1:B10) emas, =SUM(B1:B9) yozing.'),
  },
  '#CALC!': {
    title: _t('Natija boʻsh'),
    cause: _t('Massiv funksiyasi hech narsa qaytarmadi (masalan, FILTER shartga mos qator topmadi).'),
    fix: _t('Boʻsh natija uchun matn bering: =FILTER(A2:B10;B2:B10>100;"Topilmadi").'),
  },
})

/** The place of results from files among the errors. */
export const FROM_FILE = '#file'

/** What stands in a cell whose formula can't be computed here, and what becomes of it. */
export const resultFromFile = (): ErrorHelp => ({
  title: _t('Fayldagi natija'),
  cause: _t(
    'Formulada boshqa dastur funksiyasi, boshqa fayldagi katak yoki bu yerda hisoblanmaydigan boshqa narsa bor. Shuning uchun katakda fayldagi natija turadi. Formula oʻqiydigan kataklar oʻzgarsa, eskirgan natija oʻrniga #NAME? chiqadi.',
  ),
  fix: _t('Faylni oʻzi tuzilgan dasturda qayta hisoblang yoki formula oʻrniga qiymatni yozing.'),
})
