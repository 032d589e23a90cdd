// The measures of the Russian papers: their notes, and the clauses of each section.
import { expect, test } from 'vitest'
import { russianPapers } from './papers'

// Checks each listed Russian paper against two measures of its finished markup: how many notes it
// holds and how many clauses stand in each section. Both come from the `doc` text by pattern, so a
// changed frame shows up in the papers that use it.
test.each([
  ['ru-zayavlenie-o-prieme-na-rabotu', 3, ''],
  ['ru-zayavlenie-na-uvolnenie', 4, ''],
  ['ru-zayavlenie-na-otpusk', 3, ''],
  ['ru-zayavlenie-na-materialnuyu-pomoshch', 6, ''],
  ['ru-zayavlenie-o-perevode', 6, ''],
  ['ru-obyasnitelnaya-zapiska', 4, ''],
  ['ru-garantijnoe-pismo', 3, ''],
  ['ru-sluzhebnaya-zapiska', 3, ''],
  ['ru-kommercheskoe-predlozhenie', 6, ''],
  ['ru-pretenziya', 9, ''],
  ['ru-harakteristika-s-mesta-raboty', 4, ''],
  ['ru-spravka-s-mesta-raboty', 5, ''],
  ['ru-obektivka', 2, ''],
  ['ru-rezyume', 2, ''],
  ['ru-prikaz-o-prieme-na-rabotu', 6, ''],
  ['ru-prikaz-ob-uvolnenii', 10, ''],
  ['ru-dolzhnostnaya-instrukciya', 6, '5 0 0 0 0'],
  ['ru-dogovor-arendy-kvartiry', 7, '3 2 4 3 2 3'],
  ['ru-doverennost', 5, ''],
  ['ru-raspiska', 7, ''],
  ['ru-trudovoj-dogovor', 7, '5 3 2 3 2 2'],
  ['ru-dogovor-kupli-prodazhi', 8, '3 2 2 2 2'],
  ['ru-dogovor-okazaniya-uslug', 6, '3 2 2 2 3 2 2'],
  ['ru-dogovor-zajma', 6, '2 1 3 2 3'],
  ['ru-dogovor-podryada', 5, '2 2 3 1 2 1 2 2'],
  ['ru-akt-priema-peredachi', 6, ''],
  ['ru-protokol-sobraniya', 2, ''],
  ['ru-akt-vypolnennyh-rabot', 4, ''],
  ['ru-titulnyj-list-referata', 4, ''],
])('%s has %i notes and clauses %j', (id, notes, clauses) => {
  const record = russianPapers[id]
  // An unknown id leaves an empty text, in which no note is found, so the case fails on
  // `undefined` instead of throwing.
  const doc = record?.kind === 'doc' ? record.doc : ''
  // The piece before the first heading is dropped; a paper without numbered headings leaves no
  // pieces and gives ''.
  const sections = doc.split(/<b>\d\. [А-Я][а-я]/).slice(1)
  expect(doc.match(/10pt/g)?.length).toBe(notes)
  // '5 0 0 0 0' means five sections, with five clauses in the first and none in the rest.
  expect(sections.map(section => section.match(/>\d\.\d\. /g)?.length ?? 0).join(' ')).toBe(clauses)
})
