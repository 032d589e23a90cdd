/*
 * Runs foreignParts over short texts, with the known-word lists and a dictionary built from the
 * word lists loaded beforehand, and compares the stretches it returns with brackets written into
 * the expected text. The brackets are put in from the last part back, so that the offsets of
 * earlier parts still hold.
 */
import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { beforeAll, expect, test } from 'vitest'
import { engine } from '../spelling/speller'
import { buildDictionary } from '../words/build-dictionary'
import { readWordList } from '../words/word-lists'
import { foreignParts, type PlacedText } from './judge'
import { loadForeignWords } from './known-words'

const words = join(import.meta.dirname, '../words')

beforeAll(async () => {
  // Both loads must come before the first judgement: until this one no word is listed, and without
  // a dictionary no Uzbek word is found.
  await loadForeignWords()
  const lists = readdirSync(words, { recursive: true })
    .map(String)
    .filter(name => name.endsWith('.txt'))
    .map(name => readWordList(readFileSync(join(words, name), 'utf8')))
  engine.addDict('uz-base', buildDictionary(lists, '1', 0).text)
})

/** The texts with what is in another language in brackets. */
const marked = (texts: readonly PlacedText[]): string[] =>
  foreignParts(texts).map((parts, at) =>
    parts.reduceRight(
      (text, [start, end]) => `${text.slice(0, start)}[${text.slice(start, end).trim()}]${text.slice(end)}`,
      texts[at]?.text ?? '',
    ),
  )

test.each([
  ['Продавец передаёт товар, а Покупатель оплачивает его стоимость.'],
  ['This article deals with the problem of desertification'],
  ['ООО «Baraka Savdo» в лице директора А. Каримова'],
  ['Цена товара с учётом скидки'],
  ['Итого'],
  ['Москва — столица России'],
  ['Die Kinder lernen in der Schule'],
])('%s: is in another language', text => {
  // One pair of brackets also proves that nothing cut the text: the point of an initial ends no
  // sentence, and a quoted name of two words goes with what surrounds it.
  expect(marked([{ text }])).toEqual([`[${text}]`])
})

test.each([
  ['Бухгалтерия ҳисоби, коммерция банки, концерт дастури'],
  ['Банк кредити ва лизинг компаниясининг акцияси'],
  ['Быкова Татьяна Петровна, Цой Игорь, Шевченко Андрей'],
  ['«Красный октябрь» фабрикаси директори'],
  ['Товар'],
  ['Директор — А. Каримов, юрист — В. Ким'],
  ['Завтра ишга бормайман, потому что касалман'],
  ['Salom qalesan, nma qlyapsan, men zor yuribman'],
  ['Microsoft Office Word dasturida ishlash'],
  ['Özbekiston çiroyli mamlakat, şahrimiz katta.'],
])('%s: is Uzbek', text => {
  expect(marked([{ text }])).toEqual([text])
})

test.each([
  [
    'Maqola tayyor. The authors show how wind grows. Rahmat!',
    'Maqola tayyor. [The authors show how wind grows.]Rahmat!',
  ],
  ['Нархи / Цена', 'Нархи / [Цена]'],
  [
    'Yangi soʻzlar: mother — ona, table — stol, window — deraza',
    'Yangi soʻzlar: [mother —]ona, [table —]stol, [window —]deraza',
  ],
  ['Аннотация. В статье рассматривается проблема', '[Аннотация.][В статье рассматривается проблема]'],
  ['Шартнома (договор) тузилди', 'Шартнома ([договор]) тузилди'],
  ['Мен «Преступление и наказание» романини ўқидим', 'Мен «[Преступление и наказание]» романини ўқидим'],
])('%s: is Uzbek in part', (text, expected) => {
  // A part reaches over the blank behind its border, and trimming drops that blank, hence
  // "grows.]Rahmat!". Quoted words are judged apart from three words on, those in round brackets
  // even alone.
  expect(marked([{ text }])).toEqual([expected])
})

test('what is too short to tell goes with its column, and is Uzbek between two languages', () => {
  const [uzbek, russian] = [{ near: ['1'] }, { near: ['2'] }]
  const cells = [
    { text: 'Сотувчи', ...uzbek },
    { text: 'Продавец', ...russian },
    { text: 'Телефон: 200', ...uzbek },
    { text: 'Телефон: 200', ...russian },
  ]
  // The colon cuts "Телефон: 200" in two, and neither piece tells, so each takes the answer of its
  // column.
  expect(marked(cells)).toEqual(['Сотувчи', '[Продавец]', 'Телефон: 200', '[Телефон:][200]'])
  // Without columns all three share one row: from before comes foreign, from behind Uzbek, and a
  // disagreement gives Uzbek.
  expect(marked(['Продавец', 'Телефон', 'Сотувчи'].map(text => ({ text })))).toEqual([
    '[Продавец]',
    'Телефон',
    'Сотувчи',
  ])
})
