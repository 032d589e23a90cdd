// The gallery of official samples, with all of them there.
import { expect, test } from 'vitest'
import { startSuite } from '../suite'

const suite = startSuite()

test('each language has its categories, and a sample is found in either script', async () => {
  const page = await suite.open('index.html')
  // Reads the rows as they are at this moment, without waiting, so the list has to be filtered by
  // the time the field has been filled.
  const names = () => page.locator('#namunaList .ri-name').allTextContents()
  const found = async (query: string) => {
    await page.fill('#namunaFilter', query)
    return names()
  }
  // Counts are gathered by language and compared in one go, so a failure shows all three together.
  const categories: Record<string, number> = {}
  for (const language of ['Рус', 'Кирилл', 'Lotin']) {
    await page.getByRole('button', { name: language, exact: true }).click()
    categories[language] = await page.locator('#namunaCats button').count()
  }
  expect(categories).toEqual({ Рус: 7, Кирилл: 10, Lotin: 10 })

  // Plain apostrophe, the proper letter, no sign at all, and Cyrillic: each has to lead to the
  // same single title.
  for (const query of ["bo'shash", 'boʻshash', 'boshash', 'бўшаш'])
    expect(await found(query), query).toEqual(['Ishdan boʻshash arizasi'])
  await page.getByRole('button', { name: 'Кирилл', exact: true }).click()
  for (const query of ['омбор', 'ombor']) expect(await found(query), query).toEqual(['Омбор ҳисоби'])
  await page.getByRole('button', { name: 'Рус', exact: true }).click()
  // Typed with "е", the query still has to find titles written with "ё".
  expect(await found('о приеме')).toEqual(['Заявление о приёме на работу', 'Приказ о приёме на работу'])
})
