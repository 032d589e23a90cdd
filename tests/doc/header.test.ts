// Headers are written in a dialog, from the first key on, and stand on the page.
import { expect, test } from 'vitest'
import { startSuite } from '../suite'

const suite = startSuite()

test('a header takes what is typed, with the number of its page, and is opened again by a double click', async () => {
  const page = await suite.open('doc.html?new=1')
  await page.click('[data-tab="insert"]')
  await page.click('[data-cmd="headerFooter"]')
  await page.keyboard.type('Hisobot ')
  await page.getByRole('button', { name: 'Sahifa raqami' }).last().click()
  await page.getByRole('button', { name: 'OK' }).click()
  const header = page.locator('#hfHeader')
  expect((await header.textContent())?.replace('\u00a0', ' ')).toBe('Hisobot 1')
  await header.dblclick()
  await page.getByRole('button', { name: 'Olib tashlash' }).click()
  expect(await header.isVisible()).toBe(false)
})
