// The measures of the word papers: what a paper has from top to bottom, counted.
import { expect, test } from 'vitest'
import { documentPapers } from './papers'

/**
 * With the g flag match() returns the matches alone, so its length is their number; without it the
 * captured groups would be counted too. No match gives null, which becomes 0.
 */
const count = (text: string, pattern: RegExp) => text.match(pattern)?.length ?? 0

/** Top-level blocks, empty lines, blanks, notes, tables, lists. */
function measures(id: string): number[] {
  // An unknown id gives undefined here and does not throw.
  const record = documentPapers[id]
  // A missing record or one of another kind is measured as empty text. It yields six zeros, which
  // no row expects, so a mistyped id fails the comparison.
  const doc = record?.kind === 'doc' ? record.doc : ''
  // Shrinks each table or list to its bare opening tag, so that paragraphs in its cells do not
  // count as top-level blocks. The dot does not match a line break, so the markup of a table has
  // to stay on one line. The match ends at the first closing tag of the same name, so a table
  // nested in a table would not be removed whole. Blanks, notes, tables and lists are counted in
  // the full text instead.
  const outside = doc.replace(/<(table|ol|ul)\b.*?<\/\1>/g, '<$1>')
  return [
    count(outside, /<(p|table|ol|ul)\b/g),
    count(doc, /<p( class="kwn")?><br><\/p>/g),
    count(doc, /_+/g),
    count(doc, /10pt">\(/g),
    count(doc, /<table/g),
    count(doc, /<[ou]l/g),
  ]
}

// After the id come blocks, empty lines, blanks, notes, tables and lists; the title prints the
// first four numbers, but all six are compared. Empty lines are included in the blocks: tilxat has
// 13, 3 of them empty. A blank is one run of underscores whatever its length, so changing {18} to
// {34} goes unnoticed here, while a date adds three and a telephone number four. In xizmat-xati
// the 17 blanks are 5 in the heading, 4 and 3 in the two paragraphs, 1 for the enclosure and 4 in
// writtenBy.
test.each([
  ['akademik-tatil-arizasi', 13, 3, 33, 4, 2, 1],
  ['bola-parvarishi-tatili-arizasi', 10, 2, 22, 3, 1, 1],
  ['boshqa-ishga-otkazish-arizasi', 14, 3, 25, 4, 3, 0],
  ['darsdan-ozod-qilish-arizasi', 8, 2, 27, 3, 1, 0],
  ['ishdan-boshash-arizasi', 7, 2, 14, 1, 1, 0],
  ['ishga-qabul-qilish-arizasi', 9, 2, 18, 2, 1, 1],
  ['maktabdan-kochirish-arizasi', 8, 2, 25, 4, 1, 0],
  ['maktabga-qabul-arizasi', 9, 2, 21, 1, 1, 1],
  ['malumotnoma-berish-arizasi', 9, 2, 20, 2, 1, 1],
  ['mehnat-tatili-arizasi', 7, 2, 16, 1, 1, 0],
  ['moddiy-yordam-arizasi', 8, 2, 13, 1, 1, 1],
  ['oqishga-qabul-arizasi', 12, 3, 25, 7, 1, 1],
  ['oqishni-kochirish-arizasi', 10, 2, 27, 6, 1, 1],
  ['orindoshlik-arizasi', 10, 2, 22, 4, 1, 1],
  ['oz-hisobidan-tatil-arizasi', 7, 2, 18, 1, 1, 0],
  ['murojaat-xati', 10, 2, 30, 3, 1, 1],
  ['rasmiy-xat', 16, 3, 37, 3, 2, 0],
  ['sorov-xati', 18, 4, 45, 6, 2, 1],
  ['xizmat-xati', 8, 2, 17, 1, 1, 0],
  ['tushuntirish-xati', 9, 2, 19, 3, 1, 0],
  ['tushuntirish-xati-maktab', 8, 2, 26, 2, 1, 0],
  ['minnatdorchilik-xati', 13, 2, 25, 5, 2, 0],
  ['pretenziya-xati', 22, 3, 62, 11, 3, 2],
  ['taklifnoma', 14, 3, 47, 3, 2, 0],
  ['tijorat-taklifi', 18, 3, 42, 6, 3, 1],
  ['buyruq-ishga-qabul', 14, 3, 35, 4, 2, 1],
  ['buyruq-xizmat-safari', 14, 3, 33, 5, 2, 1],
  ['buyruq-mehnat-tatili', 14, 3, 31, 5, 2, 1],
  ['buyruq-ishdan-boshatish', 14, 3, 40, 5, 2, 1],
  ['buyruq-ragbatlantirish', 16, 3, 22, 7, 3, 1],
  ['buyruq-intizomiy-jazo', 15, 3, 34, 8, 2, 1],
  ['buyruq-boshqa-ishga-otkazish', 14, 3, 42, 6, 2, 1],
  ['buyruq-namunasi', 14, 3, 29, 6, 3, 1],
  ['ish-joyidan-tavsifnoma', 12, 2, 28, 5, 2, 0],
  ['ish-joyidan-malumotnoma', 11, 2, 28, 5, 3, 0],
  ['lavozim-yoriqnomasi', 38, 4, 27, 7, 2, 0],
  ['obyektivka', 18, 3, 30, 4, 11, 0],
  ['rezyume', 18, 4, 40, 10, 4, 3],
  ['tavsiyanoma', 13, 3, 32, 6, 2, 0],
  ['oquvchi-tavsifnomasi', 12, 2, 22, 4, 2, 0],
  ['ijara-shartnomasi', 38, 0, 50, 7, 2, 0],
  ['hadya-shartnomasi', 29, 1, 42, 11, 2, 0],
  ['ishonchnoma', 12, 3, 32, 7, 3, 1],
  ['ishonchnoma-tashkilot', 16, 4, 29, 9, 4, 0],
  ['mehnat-shartnomasi', 36, 1, 56, 11, 2, 0],
  ['moddiy-javobgarlik-shartnomasi', 29, 0, 31, 8, 2, 0],
  ['maxfiylik-shartnomasi', 31, 0, 34, 9, 2, 0],
  ['noturar-joy-ijara-shartnomasi', 44, 0, 55, 10, 2, 0],
  ['oldi-sotdi-shartnomasi', 36, 1, 43, 10, 3, 0],
  ['qarz-shartnomasi', 30, 1, 46, 10, 2, 0],
  ['tilxat', 13, 3, 28, 12, 2, 1],
  ['pudrat-shartnomasi', 43, 0, 46, 10, 2, 0],
  ['xizmat-korsatish-shartnomasi', 35, 0, 44, 7, 2, 0],
  ['yetkazib-berish-shartnomasi', 43, 0, 51, 8, 3, 0],
  ['hisobdan-chiqarish-dalolatnomasi', 19, 1, 36, 16, 7, 0],
  ['bajarilgan-ishlar-dalolatnomasi', 12, 2, 45, 9, 3, 0],
  ['ishga-chiqmaganlik-dalolatnomasi', 17, 3, 42, 14, 4, 1],
  ['qabul-qilish-topshirish-dalolatnomasi', 12, 2, 20, 8, 3, 0],
  ['yigilish-bayonnomasi', 31, 6, 48, 15, 3, 5],
  ['ota-onalar-majlisi-bayonnomasi', 36, 6, 64, 21, 3, 7],
  ['pedagogik-kengash-bayonnomasi', 36, 6, 65, 23, 3, 7],
  ['ish-faoliyati-hisoboti', 19, 3, 29, 8, 2, 2],
  ['ish-rejasi', 11, 4, 18, 6, 3, 0],
  ['xizmat-safari-hisoboti', 19, 4, 46, 8, 3, 1],
  ['amaliyot-hisoboti', 39, 11, 67, 8, 3, 1],
  ['dars-ishlanmasi', 18, 4, 29, 2, 4, 1],
  ['oqish-joyidan-malumotnoma', 11, 2, 25, 4, 2, 0],
  ['talabaga-tavsifnoma', 13, 2, 25, 5, 2, 0],
  // Title pages have as many empty lines as leave them on one page.
  ['referat-titul-varagi', 23, 14, 12, 4, 1, 0],
  ['mustaqil-ish-titul-varagi', 23, 14, 16, 2, 1, 0],
  ['kurs-ishi-titul-varagi', 16, 6, 23, 3, 2, 0],
  ['diplom-ishi-titul-varagi', 17, 7, 22, 7, 2, 0],
])('%s has %i blocks, %i of them empty, %i blanks, %i notes', (id, ...expected) => {
  // The order of the numbers must match the array that measures() returns. A change to a shared
  // part moves many rows at once, and not equally: one more note in signedBy() would take
  // rasmiy-xat from 3 to 4 but pretenziya-xati from 11 to 13, since that letter is signed twice.
  expect(measures(id)).toEqual(expected)
})
