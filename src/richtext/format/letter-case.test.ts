/*
 * Checks that a case changer keeps its place across pieces of text, and that the case chosen next
 * depends on how the text looks now.
 */
import { expect, test } from 'vitest'
import { caseChanger, type LetterCase, nextCase, PARAGRAPH_END } from './letter-case'

test.each<[LetterCase, string, string]>([
  ['upper', 'oʻzbek tili, maʼno|si', 'OʻZBEK TILI, MAʼNO|SI'],
  ['title', 'GʻISHT va oʻtin|chi', 'Gʻisht Va Oʻtin|chi'],
  ['title', '«toshkent» (poytaxt) ota-ona', '«Toshkent» (Poytaxt) Ota-Ona'],
  ['title', 'ўзбек ёзуви', 'Ўзбек Ёзуви'],
  ['sentence', 'HELLO WORLD.| GOOD DAY', 'Hello world.| Good day'],
  ['sentence', '«KELDIMI?» — «HA!» 5-SINF', '«Keldimi?» — «Ha!» 5-sinf'],
  ['sentence', `SARLAVHA|${PARAGRAPH_END}|OʻZBEK`, `Sarlavha|${PARAGRAPH_END}|Oʻzbek`],
])('%s case of %s', (letterCase, before, after) => {
  // Each "|" is a cut between pieces. One changer takes them in turn, so "ma’no|si" must come out
  // as one word.
  expect(before.split('|').map(caseChanger(letterCase)).join('|')).toBe(after)
})

test('one key goes through small letters, capitals and capitalised words', () => {
  let text = 'Oʻzbek tili'
  // Each result is the next input; the fourth shows that the round closes.
  const seen = Array.from({ length: 4 }, () => (text = caseChanger(nextCase(text))(text)))
  expect(seen).toEqual(['oʻzbek tili', 'OʻZBEK TILI', 'Oʻzbek Tili', 'oʻzbek tili'])
})
