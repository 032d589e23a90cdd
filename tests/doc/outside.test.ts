// What a document has to do with the world outside: pictures on the web, and links.
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { desktopShell } from '../stand-ins/shells'
import { startSuite } from '../suite'

const suite = startSuite()
const png = Buffer.from(
  'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==',
  'base64',
)

/** Serves the pictures of a site and notes who asks for them. */
async function site(page: Page): Promise<string[]> {
  // The array is handed back while still empty and filled as requests come in, so a caller looks
  // at the same array later to see what was asked up to then.
  const asked: string[] = []
  // The route belongs to the context and not to one page load, so it still holds after the reload
  // and for whatever page the suite goes to next.
  await page.context().route('https://rasm.example/**', route => {
    asked.push(new URL(route.request().url()).pathname)
    // The header lets a page of another origin read the bytes. Without it a script could not fetch
    // the picture to turn it into a data address.
    return route.fulfill({
      body: png,
      headers: { 'access-control-allow-origin': '*' },
      contentType: 'image/png',
    })
  })
  return asked
}

/**
 * This gives the attribute as it is written, not the resolved address. The locator is strict, so a
 * second picture in the editor would make it fail.
 */
const sourceOf = (page: Page) => page.locator('#editor img').getAttribute('src')

test('a file from elsewhere calls no server before the user wants it', async () => {
  const shell = desktopShell()
  shell.picks = 'C:\\Hujjatlar\\yangilik.html'
  // Two ways for a picture to reach the web by itself: an address without a scheme, which takes
  // that of the page, and a srcset, which the browser may prefer to the src.
  shell.files.set(
    shell.picks,
    Buffer.from('<p>Yangilik <img src="//rasm.example/kuz.png" srcset="https://rasm.example/x 2x"></p>'),
  )
  const page = await suite.open('index.html', { prepare: shell.install })
  const asked = await site(page)
  await page.click('#openBtn')
  await page.getByRole('button', { name: 'Rasmlarni yuklash' }).waitFor()
  // The offer to load pictures has to outlast a reload, and the document as it was kept must not
  // call the server either, so nothing may be noted up to this point.
  await page.reload()
  const load = page.getByRole('button', { name: 'Rasmlarni yuklash' })
  await load.waitFor()
  expect(asked).toEqual([])
  await load.click()
  await expect.poll(() => sourceOf(page)).toMatch(/^data:image\/png/)
  // As a set, since one picture may be asked for more than once. The path of the srcset, "/x",
  // must not be among them.
  expect(new Set(asked)).toEqual(new Set(['/kuz.png']))
})

test('a pasted picture of the web becomes part of the document', async () => {
  const page = await suite.open('doc.html?new=1')
  await site(page)
  await page.evaluate(() => {
    // The event is made by hand with data of its own, so the clipboard of the system plays no
    // part.
    const clipboardData = new DataTransfer()
    clipboardData.setData('text/html', '<p>a<img src="https://rasm.example/a.png"></p>')
    document
      .querySelector('#editor')
      ?.dispatchEvent(new ClipboardEvent('paste', { clipboardData, bubbles: true, cancelable: true }))
  })
  await expect.poll(() => sourceOf(page)).toMatch(/^data:image\/png/)
})

test('a link in the history opens beside the suite', async () => {
  const page = await suite.open('doc.html?new=1')
  await page.context().route('https://lex.uz/**', route => route.fulfill({ body: 'Qonun' }))
  await page.locator('#editor').evaluate(editor => {
    editor.innerHTML = '<p><a href="https://lex.uz/">Qonun</a> <a href="boshqa.html">fayl</a></p>'
    editor.dispatchEvent(new InputEvent('input', { bubbles: true }))
  })
  // The history is opened only after the page has said that the document is stored.
  await page.getByText('Qurilmada saqlandi').waitFor()
  await page.getByText('Fayl', { exact: true }).click()
  await page.getByRole('button', { name: 'Versiyalar tarixi' }).click()
  await page.getByRole('button', { name: 'Koʻrish' }).first().click()
  // The wait begins before the click, since a page that opened in between would be missed.
  const opened = page.context().waitForEvent('page')
  await page.locator('.version-preview').getByText('Qonun').click()
  expect((await opened).url()).toBe('https://lex.uz/')
  // The second link is a relative one. Followed in place, it would take the page to "boshqa.html"
  // and the document would be gone from the window.
  await page.locator('.version-preview').getByText('fayl').click()
  expect(page.url()).toContain('doc.html')
})
