// Presentation files on the deck's page: what opens, what goes back, and what is never written over.
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { makeSlide, newDeck } from '../../src/deck/new-slide'
import { readZip } from '../../src/shell/zip/read'
import { writeZip } from '../../src/shell/zip/write'
import { writePptx } from '../../src/slideformats/pptx/write/write-pptx'
import { openFromHome } from '../stand-ins/open-file'
import { desktopShell, type ShellStandIn } from '../stand-ins/shells'
import { startSuite } from '../suite'

const suite = startSuite()

/**
 * Without `data` the shell's disk stays as it is, so a second call with the same name opens
 * whatever was last saved there.
 */
const openFile = (shell: ShellStandIn, name: string, data?: Uint8Array) =>
  openFromHome(suite, shell, name, data)
const title = (page: Page) => page.locator('#stage .txt.title').first()

const fileOf = async (...titles: string[]) => {
  const deck = newDeck()
  deck.slides = titles.map(text => makeSlide(deck, 'content', [text]))
  return (await writePptx(deck)).bytes
}

test('a presentation opens from its file; Ctrl+S writes it back while one types on', async () => {
  const shell = desktopShell()
  let page = await openFile(shell, 'dars.pptx', await fileOf('Bir', 'Ikki'))
  await title(page).dblclick()
  await page.keyboard.press('End')
  await page.keyboard.type(' va')
  await page.keyboard.press('Control+s')
  await page.getByText('Saqlandi', { exact: true }).waitFor()
  // This question comes by itself, and gets none of the letters.
  await page.getByText('Asl faylga avtomatik yozilsinmi?').waitFor()
  // The question is still open here. If it took the focus, these letters would be missing from the
  // title.
  await page.keyboard.type(' yana')
  expect(await title(page).textContent()).toBe('Bir va yana')

  // The next page has a browser context of its own with an empty store, so the text can come back
  // only from the shell's file. That file holds "Bir va" without " yana", which was typed after
  // the save.
  await page.close()
  page = await openFile(shell, 'dars.pptx')
  await page.locator('#stage').getByText('Bir va', { exact: true }).waitFor()
  expect([await page.locator('.thumb').count(), await page.inputValue('#docName')]).toEqual([2, 'dars'])
  expect([...shell.files.keys()]).toEqual(['C:\\Hujjatlar\\dars.pptx'])
})

test('the first slide is there to be read while the others come, and makes way for the deck', async () => {
  const file = await fileOf('Bir', 'Ikki', 'Uch')
  const page = await openFromHome(suite, desktopShell(), 'dars.pptx', file, {
    // This function runs inside the page before its scripts, so it can't reach variables of the
    // test and leaves its findings on `window`. The observer stops at the first sighting; a later
    // look would find the finished deck instead.
    before: () => {
      new MutationObserver((_, observer) => {
        const slide = document.querySelector('.first-slide .title')
        if (!slide) return
        observer.disconnect()
        // Without this option an element with `visibility: hidden` would still count as visible.
        const isSeen = slide.checkVisibility({ visibilityProperty: true })
        const seen = [slide.textContent, isSeen, document.querySelectorAll('.thumb').length]
        Object.assign(window, { seen })
      }).observe(document, { childList: true, subtree: true })
    },
  })
  await title(page).waitFor()
  // One thumbnail stood beside the early slide, against three once the deck has taken its place.
  expect(await page.evaluate(() => Reflect.get(window, 'seen'))).toEqual(['Bir', true, 1])
  expect([await page.locator('.thumb').count(), await page.locator('.first-slide').count()]).toEqual([3, 0])
})

test('what a file would lose is named before it is written over', async () => {
  const shell = desktopShell()
  const parts = await readZip(await fileOf('Bir'))
  const slide = new TextDecoder().decode(parts.get('ppt/slides/slide1.xml'))
  // `$&` puts the matched closing tag back, so the ink becomes the last child of the shape tree
  // and the XML stays well formed.
  const ink = slide.replace('</p:spTree>', '<p:contentPart r:id="rId9"/>$&')
  parts.set('ppt/slides/slide1.xml', new TextEncoder().encode(ink))
  const page = await openFile(shell, 'qalam.pptx', await writeZip([...parts]))
  await title(page).waitFor()
  await page.keyboard.press('Control+m')
  shell.places = 'C:\\Hujjatlar\\yangi.pptx'
  await page.keyboard.press('Control+s')
  await page.getByText('Qoʻlda chizilgan yozuvlar: 1').waitFor()
  await page.click('button:text-is("Yangi fayl sifatida")')
  await page.getByText('PPTX fayl tayyor').waitFor()
  expect([...shell.files.keys()]).toEqual(['C:\\Hujjatlar\\qalam.pptx', 'C:\\Hujjatlar\\yangi.pptx'])
})

test('a damaged file tells why, and nothing is ever written over it', async () => {
  const shell = desktopShell()
  const broken = await writeZip([['ppt/presentation.xml', '<p:presentation']])
  const page = await openFile(shell, 'buzilgan.pptx', broken)
  await page.getByText('Faylni ochib boʻlmadi').waitFor()
  await page.keyboard.press('Enter')
  // An empty query means that no stored document is open yet. The id appears further down, once
  // typing has given the new deck something to keep.
  expect(new URL(page.url()).search).toBe('')
  await title(page).dblclick()
  await page.keyboard.type('yangi')
  await page.waitForURL(/id=/)
  // The disk holds Buffers, and `toEqual` tells a Buffer from a plain Uint8Array, hence the
  // conversion.
  expect(shell.files.get('C:\\Hujjatlar\\buzilgan.pptx')).toEqual(Buffer.from(broken))
})
