// The home screen of the built suite: what a user begins with, finds again and removes.
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import type { Store } from '../../src/workspace/published'
import { desktopShell } from '../stand-ins/shells'
import { startSuite } from '../suite'

declare const window: Window & { Store: typeof Store }

const suite = startSuite()
const home = 'index.html'
const rows = '#recent .recent-item'
/**
 * A file name that is also markup. It can be found by its text only where the page shows it as
 * plain characters; taken as HTML it would become a picture.
 */
const evil = '<img src=x onerror=alert(1)>'

/** Documents named "Hujjat 1" and so on, the first the newest. */
async function fill(page: Page, count: number): Promise<void> {
  await page.evaluate(async n => {
    // The time falls as i grows, so "Hujjat 1" is the newest. The ids repeat from call to call:
    // filling with 12 after 10 writes the first ten anew and leaves 12 documents, not 22.
    for (let i = 1; i <= n; i++)
      await window.Store.put({ id: `d${i}`, type: 'doc', name: `Hujjat ${i}`, html: '', updated: 1e12 - i })
  }, count)
  // The documents go straight into the store, past the list on the screen, so the page is loaded
  // again to show them.
  await page.reload()
  await page.locator(rows).first().waitFor()
}

test('each tile and each template opens its editor with the right content', async () => {
  const page = await suite.open(home, { language: 'en' })
  await page.getByText('No files yet').waitFor()
  const cases: [control: string, title: string, content: string][] = [
    ['#newDoc', 'Untitled document', ''],
    ['#newSheet', 'Untitled spreadsheet', ''],
    ['[data-tpl="buyruq"]', 'Order', 'I ORDER:'],
    ['[data-tpl="faktura"]', 'Invoice', '112 000'],
  ]
  // The order of the cases counts: the invoice comes last, so it heads the list of recent files at
  // the end.
  for (const [control, title, content] of cases) {
    await page.click(control)
    // The name is the value of an input, which is not part of the text of the page, so it is read
    // from the property.
    await page.waitForFunction(
      wanted => document.querySelector<HTMLInputElement>('#docName')?.value === wanted,
      title,
    )
    await page.locator('main').filter({ hasText: content }).waitFor()
    // Leaving before the address has an id could cut off the storing of the document, and it would
    // then be missing from the list below.
    if (control.includes('tpl')) await page.waitForURL(/[?&]id=/)
    await page.goto(suite.address(home))
  }
  // What came from a template is a document at once; blank ones are not kept.
  await page.locator(rows).nth(1).waitFor()
  expect(await page.locator(`${rows} .ri-name`).allTextContents()).toEqual(['Invoice', 'Order'])
})

test('the cards of templates show what is written on each', async () => {
  const page = await suite.open(home)
  await page.locator('#cards').scrollIntoViewIfNeeded()
  await page.locator('.thumb svg').first().waitFor()
  const papers = await page.locator('.thumb').allTextContents()
  expect(papers.every(text => text.length > 40)).toBe(true)
  // No two cards may have the same text, so one general picture for all templates would fail even
  // if it were long enough.
  expect(new Set(papers).size).toBe(papers.length)
})

test('ten of many documents show until the user searches or asks for the rest', async () => {
  const page = await suite.open(home)
  await fill(page, 10)
  // With ten documents all fit and there is no search field. With twelve the list stops at ten,
  // which leaves the two that the button names further down.
  expect(await page.isHidden('#recentFilter')).toBe(true)
  await fill(page, 12)
  expect(await page.locator(rows).count()).toBe(10)

  // The space in front and the capitals must make no difference. The search matches part of a
  // name, so 10, 11 and 12 are found with 1, but 2 to 9 are not.
  await page.fill('#recentFilter', ' HUJJAT 1')
  expect(await page.locator(`${rows} .ri-name`).allTextContents()).toEqual([
    'Hujjat 1',
    'Hujjat 10',
    'Hujjat 11',
    'Hujjat 12',
  ])
  await page.fill('#recentFilter', 'yoʻq')
  await page.getByText('Bu nomli fayl topilmadi.').waitFor()
  await page.fill('#recentFilter', '')
  await page.getByRole('button', { name: 'Yana 2 ta faylni koʻrsatish' }).press('Enter')
  expect(await page.locator(rows).count()).toBe(12)
  // The button was pressed by key, so the focus has to move to the first of the rows it brought,
  // the eleventh, for the user to go on from there.
  expect(await page.evaluate(() => document.activeElement?.textContent)).toContain('Hujjat 11')
})

test('a document goes with its versions, once the user agrees', async () => {
  const page = await suite.open(home)
  await page.evaluate(async name => {
    await window.Store.put({ id: 'b', type: 'doc', name: 'Boshqa', updated: 1 })
    // The later time puts this document first in the list, so the first remove button is the one
    // that belongs to it.
    await window.Store.put({ id: 'a', type: 'doc', name, updated: 2 })
    const version = { kind: 'doc' as const, data: 1, size: 1, label: '', name, reason: '', hash: '' }
    await window.Store.addVersion('a', version)
  }, evil)
  await page.reload()
  const remove = page.locator('.ri-del').first()
  await remove.press('Enter')
  // The question has to show the name letter for letter, markup included. Escape then has to leave
  // both documents in place.
  await page.getByText(`«${evil}» roʻyxatdan va ilova xotirasidan oʻchirilsinmi? (Bu yagona nusxa`).waitFor()
  await page.keyboard.press('Escape')
  expect(await page.locator(rows).count()).toBe(2)

  await remove.press('Enter')
  await page.locator('.modal .primary').click()
  await page.locator(rows).nth(1).waitFor({ state: 'detached' })
  // The row that had the focus is gone, so the focus passes to the one that remains instead of
  // being lost.
  expect(await page.evaluate(() => document.activeElement?.textContent)).toContain('Boshqa')
  // Versions are kept apart from the document and could be left behind, so they are asked for by
  // its id.
  expect(await page.evaluate(() => window.Store.listVersions('a'))).toEqual([])
})

test('documents of another window appear when the user comes back', async () => {
  const page = await suite.open(home)
  await page.getByText('Hozircha fayllar yoʻq').waitFor()
  // A page of the same context has the same storage, like a second window of one browser.
  const other = await page.context().newPage()
  await other.goto(suite.address(home))
  await other.evaluate(() => window.Store.put({ id: 'n', type: 'doc', name: 'Yangi', updated: 1 }))
  // The event alone has to make the first page read the store again, since it is not reloaded.
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')))
  await page.getByText('Yangi', { exact: true }).waitFor()
})

test('a picked file opens, a cancelled dialog changes nothing', async () => {
  const shell = desktopShell()
  shell.mood = 'cancelled'
  const page = await suite.open(home, { prepare: shell.install })
  await page.click('#openBtn')
  expect(await page.locator('.modal').count()).toBe(0)

  // The same button is used again on the same page, so a cancelled dialog must not leave it
  // blocked.
  shell.mood = 'works'
  shell.picks = 'C:\\Hujjatlar\\Xat.txt'
  shell.files.set(shell.picks, Buffer.from('Salom'))
  await page.click('#openBtn')
  await page.waitForURL(/doc\.html\?id=/)
})

test('a dropped file opens; others are refused in words', async () => {
  const page = await suite.open(home)
  const drag = (type: string, name?: string, content = '') =>
    page.evaluate(
      ([kind, file, text]) => {
        const dataTransfer = new DataTransfer()
        // With a file the drag counts as one of files. Without a name only plain text is carried,
        // which the page has to let pass without a sign.
        if (file) dataTransfer.items.add(new File([text], file))
        else dataTransfer.setData('text/plain', 'matn')
        document.body.dispatchEvent(new DragEvent(kind, { bubbles: true, cancelable: true, dataTransfer }))
        // The class is read right after the dispatch, so the handler has to set or remove it at
        // once and not after a pause.
        return document.body.classList.contains('dragging')
      },
      [type, name, content] as const,
    )
  expect(await drag('dragenter')).toBe(false)
  expect(await drag('dragenter', 'a.txt')).toBe(true)
  expect(await drag('dragleave', 'a.txt')).toBe(false)

  await drag('drop', `${evil}.xyz`, '\0')
  await page.getByText('Kelvara .xyz faylini ocha olmaydi.').waitFor()
  // Enter closes the refusal, so that the next drop meets a page without a message in front.
  await page.keyboard.press('Enter')
  await drag('drop', 'jadval.csv', 'a,b')
  await page.waitForURL(/sheet\.html\?id=/)
})

test('the file that the app was started with waits for the language and opens without a glimpse of home', async () => {
  const page = await suite.open(home, {
    language: null,
    before: () => {
      const file = { name: 'Xat.txt', path: 'C:\\Xat.txt', data: new TextEncoder().encode('Salom') }
      // The shell tells it once: a page that is about to load anew must not ask.
      const initialFile = async () => {
        // Session storage outlasts a reload in the same tab, so only the first call ever gets the
        // file. If the page asked before the language was chosen, the reload would lose it and no
        // editor would open.
        const asked = sessionStorage.getItem('asked')
        sessionStorage.setItem('asked', '1')
        // The answer is held back a little, which gives a home screen drawn too early the time to
        // be noticed.
        await new Promise(resolve => setTimeout(resolve, 200))
        return asked ? null : file
      }
      Object.assign(window, { mavrenNative: { initialFile } })
      // The whole document is watched, since the home screen can come into view either by a new
      // element or by a class that leaves the root. The note is kept in session storage because
      // this page is gone by the time it is read.
      new MutationObserver(() => {
        if (document.querySelector('.hero') && !document.documentElement.matches('.boot'))
          sessionStorage.setItem('seen', '1')
      }).observe(document, { attributes: true, childList: true, subtree: true })
    },
  })
  await page.getByRole('button', { name: 'Русский' }).click()
  await page.waitForURL(/doc\.html\?id=/)
  expect(await page.evaluate(() => sessionStorage.getItem('seen'))).toBeNull()
})

test('a refused launch file tells why, and the home screen follows', async () => {
  const page = await suite.open(home, {
    before: () => {
      const file = { name: 'boʻsh.docx', path: 'C:\\boʻsh.docx', data: new Uint8Array() }
      // The file has a proper name but no bytes, so the refusal has to come from its size and not
      // from its ending.
      Object.assign(window, { mavrenNative: { initialFile: async () => file } })
    },
  })
  await page.getByText('«boʻsh.docx» boʻsh (0 bayt)').waitFor()
  // While the message stands the home screen must not be seen. It follows only when Enter has
  // closed the message.
  expect(await page.locator('#newDoc').isVisible()).toBe(false)
  await page.keyboard.press('Enter')
  await page.locator('#newDoc').waitFor()
})
