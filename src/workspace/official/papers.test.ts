// What holds for every official paper, whoever writes it.
import { expect, test } from 'vitest'
import { makeCatalogue } from './catalogue'
import type { TemplateRecord } from './records'
import { allTemplates, TWIN } from './templates'

const templates = allTemplates()
const documents = [...templates].flatMap(([id, record]) => (record.kind === 'doc' ? [{ id, ...record }] : []))

/** The only markup that papers are made of. */
const markup =
  /^<(\/?(p|br|b|i|ol|ul|li|table|tbody|tr|td|span)|\/div|div class="page-break" contenteditable="false"|(p|ol|ul) class="kwn"|(p( class="kwn")?|li) style="text-align:(center|right|justify(;text-indent:35\.43pt)?)"|ol class="ml"|table class="nb"|span style="font-size:\d\dpt"|td( class="kwn")?( style="width:\d+%(;text-align:(center|right)|;vertical-align:top)*")?)>$/

test('documents keep to the markup of the kit, and their columns fill the page', () => {
  // Problems are gathered with the id of their paper and compared with an empty list, so one run
  // shows them all.
  const odd = documents.flatMap(({ id, doc }) => {
    const tags = (doc.match(/<[^>]*>/g) ?? []).filter(tag => !markup.test(tag))
    const rows = (doc.match(/<tr>.*?<\/tr>/g) ?? []).filter(row => {
      const widths = [...row.matchAll(/width:(\d+)%/g)].map(([, width]) => Number(width))
      const cells = row.match(/<td/g)?.length
      // Only rows whose cells all state a width are added up, such as 40 + 30 + 30. The rows of a
      // form give a width to the label alone and are passed over.
      return widths.length === cells && widths.reduce((sum, width) => sum + width) !== 100
    })
    // Marks that `inline` didn't turn into HTML, keep markers, straight apostrophes and unexpected
    // entities would all be seen by the reader.
    const marks = doc.match(/[{}[\]*~\uE000\uE001]|'|&(?!nbsp;|amp;|lt;|gt;)/g) ?? []
    return [...tags, ...rows, ...marks].map(problem => `${id}: ${problem}`)
  })
  expect(odd).toEqual([])
})

test('no line break stands inside a sentence of running text, and no cell holds only a space', () => {
  const torn = documents.flatMap(({ id, doc }) => {
    const running = [...doc.matchAll(/<(p|li) style="text-align:justify[^>]*>(.*?)<\/\1>/g)]
    // The text after a break is only looked at, not consumed, so it can also serve as the text
    // before the next break.
    const breaks = running.flatMap(([, , text = '']) => [
      ...text.matchAll(/([^<>]*)(?:<\/\w+>)*<br>(?=(?:<[^>]*>)*([^<]*))/g),
    ])
    // A break is accepted after a full stop, colon or semicolon, or before a note that opens with
    // a parenthesis.
    return breaks
      .filter(([, before = '', after = '']) => !/[.:;]\s*$/.test(before) && !after.startsWith('('))
      .map(([, before, after]) => `${id}: ${before} ⏎ ${after}`)
  })
  expect(torn).toEqual([])
  expect(documents.filter(({ doc }) => /<td[^>]*>&nbsp;<\/td>/.test(doc)).map(({ id }) => id)).toEqual([])
})

/** "A" is a size of paper, "B" a level of languages. */
const keptInCyrillic = /^(ID|[IVX]+|A|B|Word|Excel|ijara\.soliq\.uz)$/
const keptInRussian = /^(ID|Telegram|ijara\.soliq\.uz)$/

/** Everything that a reader sees, one text after the other. */
function readable(record: TemplateRecord): string {
  // Tags and entities become spaces, so that neighbouring words don't run together and "nbsp"
  // isn't taken for a Latin word.
  if (record.kind === 'doc') return record.doc.replace(/<[^>]*>|&\w+;/g, ' ')
  const texts =
    record.kind === 'sheet'
      ? record.wb.sheets.flatMap(({ cells }) => Object.values(cells).map(({ v = '' }) => v))
      : record.deck.slides.flatMap(({ t, table = [] }) => [...t.flat(), ...table.flat()])
  // Formulas are left out because their function names and cell addresses are Latin in either
  // script.
  return [record.name, ...texts.filter(text => !text.startsWith('='))].join('\n')
}

test('the twins differ in nothing but their letters and the hyphens of years, and hold none of the other script', () => {
  // "20__-yil" is reduced to "20__ " before the comparison. What remains is digits, blanks,
  // punctuation and structure, so a lost blank or a changed number in one twin still shows.
  const withoutLetters = (record: unknown) =>
    JSON.stringify(record)
      .replace(/(?<=__)-(?=yil)/g, ' ')
      .replace(/(?<=__)\u2011(?=yil)/g, '\u00A0')
      .replace(/[\p{L}\u02BB\u02BC]/gu, '')
  for (const [id, record] of templates) {
    const twin = templates.get(id + TWIN)
    if (twin) expect(withoutLetters(twin), id).toBe(withoutLetters(record))
  }
  const strangers = [...templates].flatMap(([id, record]) => {
    const text = readable(record)
    const latin = !id.endsWith(TWIN) && !id.startsWith('ru-')
    // Latin papers are searched for Cyrillic letters, the others for Latin words. Dots count as
    // part of a word there, so that a web address is compared with the exceptions as a whole.
    const words = text.match(latin ? /[\u0400-\u04FF]+/g : /[A-Za-z.]*[A-Za-z]+/g) ?? []
    return words
      .filter(word => !(id.startsWith('ru-') ? keptInRussian : keptInCyrillic).test(word))
      .map(word => `${id}: ${word}`)
  })
  expect(strangers).toEqual([])
})

test('every paper stands in the catalogue once, under its own name', () => {
  const { items } = makeCatalogue(templates)
  // These counts have to be changed whenever a paper is added or removed.
  expect([items.uz.length, items['uz-cyrl'].length, items.ru.length]).toEqual([91, 91, 29])
  const ids = Object.values(items).flatMap(list => list.map(([id]) => id))
  // Both lists are sorted, so order doesn't matter, but an id listed twice or left out makes them
  // differ.
  expect(ids.sort()).toEqual([...templates.keys()].sort())
})
