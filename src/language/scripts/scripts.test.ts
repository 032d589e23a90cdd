/*
 * Runs tables of input and exact expected output through the four converters, to Cyrillic, to
 * Latin, to the new alphabet and back from it, then checks the two recognisers. Each row is a test
 * of its own, titled with both texts. `sentence` and `newSentence` serve both directions of the
 * new alphabet, and `kept` is joined into one line that three of the tables expect back unchanged.
 * The foreign words have to be loaded before the first row runs.
 */
import { beforeAll, expect, test } from 'vitest'
import { loadForeignWords } from '../foreign/known-words'
import { isCyrillic, toCyrillic, toLatin } from './latin-cyrillic'
import { toNewAlphabet } from './new-alphabet'
import { fromNewAlphabet, hasNewLetters } from './new-letters'

beforeAll(loadForeignWords)

const sentence = 'Oʻzbekiston — choʻl va togʻlar yurti. Bogʻda shaftoli, gʻoʻza va choy bor.'
const newSentence = 'Özbekiston — çöl va toğlar yurti. Boğda şaftoli, ğöza va çoy bor.'

/**
 * Document numbers, codes, addresses, paths and file names must survive letter for letter. The
 * first line has both a Latin AB and a Cyrillic АВ, which look alike; neither may be turned into
 * the other.
 */
const kept = [
  'AB 1234567, АВ 7654321, I-TN № 0123456, B № 123456, 01 B 777 BB',
  'SWIFT: NBFAUZ2X, DE89 3704 0044 0532 0130 00 GB29 NWBK 6016 1331 9268 19',
  'https://kun.uz/Sharh?q=oʻzbek www.gazeta.uz/shahar info@mail.uz',
  'kun.uz/yangiliklar hisobot.docx C:\\Users\\Choy',
  't.me/kanal @ali_valiyev rasm.jpg oʻquv.xlsx ҳисобот.docx AB 123 45 67 INV-00123 ISBN 978-9943 ISO 9001',
]

// A full date loses its hyphens (2026-yil 12-martdagi), but 5-yil, 8-mart and 2-marta keep theirs.
// V stays a Latin numeral before sinf or Xulosa and becomes В before Karimov, whose ending is one
// that `isNumeral` takes for a surname.
test.each([
  ['Oʻzbekiston', 'Ўзбекистон'],
  ['Yevropa ertaga', 'Европа эртага'],
  ["ma'no", 'маъно'],
  ["Is'hoq", 'Исҳоқ'],
  ["yo'l yo‘q yozuv", 'йўл йўқ ёзув'],
  ['SHAHAR Shahar', 'ШАҲАР Шаҳар'],
  ['Konstitutsiya litsenziyasi FUNKSIYA', 'Конституция лицензияси ФУНКЦИЯ'],
  ['model modellar filmlarda obyektga', 'модель моделлар фильмларда объектга'],
  ['rolni rolik 7-oktabr rayon ketsin baxtsiz', 'ролни ролик 7-октябрь район кетсин бахтсиз'],
  ['kinofilm multfilm moʻjiza', 'кинофильм мультфильм мўъжиза'],
  ['Microsoft Excel PDF YouTube AQSH ToshDU JShShIR', 'Microsoft Excel PDF YouTube АҚШ ТошДУ ЖШШИР'],
  ['XXI asr, V sinf, X. Salimov', 'XXI аср, V синф, Х. Салимов'],
  ["'salom' ‘bogʻ’ bog' taʼ Relações don't", "'салом' ‘боғ’ боғ таъ Relações don't"],
  ['V. Xulosa', 'V. Хулоса'],
  ['V. Karimov, «V», 5-V, A, B, V', 'В. Каримов, «В», 5-В, А, Б, В'],
  ['X — xizmat safari', 'Х — хизмат сафари'],
  ['25 kVt, 220 V, 50 Hz, 20 °C, 5 m²', '25 кВт, 220 В, 50 Гц, 20 °С, 5 м²'],
  ['y = kx + b, a² va OʻzR', 'y = kx + b, a² ва ЎзР'],
  ['Kuznetsov Maltsev Vasilyevna Solovyov Lukyanov', 'Кузнецов Малцев Васильевна Соловьёв Лукьянов'],
  ['Çöl GʻOʻZA', 'Чўл ҒЎЗА'],
  ['pasport seriyasi AB raqami 1234567', 'паспорт серияси AB рақами 1234567'],
  ['A4, H2O, 12b-uy; 5ta 10kg 2026y. 25 m2', 'A4, H2O, 12b-уй; 5та 10кг 2026й. 25 м2'],
  ['5B sinf, 12A, 5G-sinf; 3D printer, 5G, 2x + 3b', '5Б синф, 12А, 5Г-синф; 3D принтер, 5G, 2x + 3b'],
  [
    'E-mailga, QR-kod, ID-karta, IT-park, Wi-Fi, PDFni, it',
    'E-mailга, QR-код, ID-карта, IT-парк, Wi-Fi, PDFни, ит',
  ],
  ['AB kesma, uchburchak ABD', 'AB кесма, учбурчак ABD'],
  ['2026-yil 12-martdagi 5-son, 20__-yilda', '2026 йил 12 мартдаги 5-сон, 20__ йилда'],
  ['5-yil, 8-mart, 2-marta', '5-йил, 8-март, 2-марта'],
  ['PF-60-son, 5-B sinf, JAMI 1234567', 'ПФ-60-сон, 5-Б синф, ЖАМИ 1234567'],
  ['(info@mail.uz), Toshkent.', '(info@mail.uz), Тошкент.'],
  ['Ular keldi.Biz ketdik, firma.biz', 'Улар келди.Биз кетдик, firma.biz'],
  [
    '«Yunost» va «Stroitel», KamAZ-5320, AI-92, koʻphad',
    '«Юность» ва «Строитель», КамАЗ-5320, АИ-92, кўпҳад',
  ],
  ['YaTT, YaIMdagi, YeOII va dots. Karimov, YouTube', 'ЯТТ, ЯИМдаги, ЕОИИ ва доц. Каримов, YouTube'],
  [
    'Canon LBP-6030, HP LaserJet Pro M404dn, TP-Link TL-WR840N, Sony va «Samsung» MCHJ',
    'Canon LBP-6030, HP LaserJet Pro M404dn, TP-Link TL-WR840N, Sony ва «Samsung» МЧЖ',
  ],
  [
    '=IF(A1>0;"Ha";"") va print("Salom"), Alt+Tab, 90 km/h, sin α, Ca(OH)2, O₂, D vitamini',
    '=IF(A1>0;"Ha";"") ва print("Salom"), Alt+Tab, 90 km/h, sin α, Ca(OH)2, O₂, D витамини',
  ],
  [kept.join(' '), kept.join(' ')],
])('%s in Cyrillic is %s', (latin, cyrillic) => {
  expect(toCyrillic(latin)).toBe(cyrillic)
})

// The hyphens of dates come back: 2026 йил 12 сентябрда gets them, 2000 йил олдин doesn't, and a
// no-break space becomes the no-break hyphen U+2011. Ш is SH among the capitals of АҚШ, but Sh
// before a dot.
test.each([
  ['Ўзбекистон Ер', 'Oʻzbekiston Yer'],
  ['ЦИРК акция милиция', 'SIRK aksiya militsiya'],
  ['объект октябрда батальон бюджети меъёр Исҳоқ', 'obyekt oktabrda batalyon budjeti meʼyor Isʼhoq'],
  ['ШАҲАР Шаҳар Ғалаба ГУЛЬ Ёз', 'SHAHAR Shahar Gʻalaba GUL Yoz'],
  ['5Б синф, 12б-уй, А4, М400', '5B sinf, 12b-uy, A4, M400'],
  ['2026 йил 12 сентябрда, 2025/2026 ўқув йили', '2026-yil 12-sentabrda, 2025/2026 oʻquv yili'],
  ['2000 йил олдин, 5 йил, 2000 йиллик, 2 марта', '2000 yil oldin, 5 yil, 2000 yillik, 2 marta'],
  ['Мальцев 50 кГц 20 °С, С витамини', 'Maltsev 50 kHz 20 °C, C vitamini'],
  ['«14» сентябрь 2026\u00A0йилгача', '«14» sentabr 2026\u2011yilgacha'],
  ['МЧЖда ЖШШИРи АҚШ Ш. Шодиев', 'MCHJda JShShIRi AQSH Sh. Shodiyev'],
  ['у\u0306збек и\u0306ил', 'oʻzbek yil'],
  ['Windows 10 і', 'Windows 10 і'],
  [kept.join(' '), kept.join(' ')],
])('%s in Latin is %s', (cyrillic, latin) => {
  expect(toLatin(cyrillic)).toBe(latin)
})

// In as'hob the apostrophe becomes ʼ first and stays between the letters, so the later step finds
// no sh to join. A leading apostrophe makes the closing one a quotation mark: 'bog' stays, while
// bog' gives boğ. Chrome and Chevrolet have no w, digit or lone c, so the `foreign` pattern alone
// wouldn't keep them.
test.each([
  [sentence, newSentence],
  ["qo'shiq ma'no o´g´il", 'qöşiq maʼno öğil'],
  ["O'ZBEKISTON sHahar ChOY", 'ÖZBEKISTON şahar ÇOY'],
  ["Isʼhoq as'hob", 'Isʼhoq asʼhob'],
  ["'bog' bog'", "'bog' boğ"],
  ['Windows Excel sha256 A4 Chrome Chevrolet', 'Windows Excel sha256 A4 Chrome Chevrolet'],
  ['шаҳар Ўзбекистон', 'şahar Özbekiston'],
  [kept.join(' '), kept.join(' ')],
])('%s in the new alphabet is %s', (text, converted) => {
  expect(toNewAlphabet(text)).toBe(converted)
})

// A capital beside another capital gives two capitals: AQŞda becomes AQSHda, but Şahar becomes
// Shahar. JŞŞIR is replaced before that rule, which would make it JSHSHIR. An S with a separate
// cedilla is composed first.
test.each([
  [newSentence, sentence],
  ['ŞAHAR Şahar ÇOY Ş Ö köz', 'SHAHAR Shahar CHOY Sh Oʻ koʻz'],
  ['S\u0327ahar AQŞda JŞŞIR', 'Shahar AQSHda JShShIR'],
  ['https://x.uz/köz', 'https://x.uz/köz'],
])('%s in the current alphabet is %s', (text, converted) => {
  expect(fromNewAlphabet(text)).toBe(converted)
})

test('scripts are recognised', () => {
  // Two letters of each script don't count as Cyrillic; three against two do.
  expect([isCyrillic('аб ab'), isCyrillic('абв ab')]).toEqual([false, true])
  expect([hasNewLetters('oʻ gʻ sh ch'), hasNewLetters('ş')]).toEqual([false, true])
})
