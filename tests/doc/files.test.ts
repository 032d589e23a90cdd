// Files of other programs in the word processor: what opens, what is said about it, and what goes back.
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { readZip } from '../../src/shell/zip/read'
import { wordFile as oldWordFile } from '../../src/wordformats/doc/fixture'
import { p, relationships, wordFile } from '../../src/wordformats/docx/fixture'
import type { FileIO, Store } from '../../src/workspace/published'
import { desktopShell, type ShellStandIn } from '../stand-ins/shells'
import { type OpenOptions, startSuite } from '../suite'

declare const window: Window & { FileIO: typeof FileIO; Store: typeof Store }

const suite = startSuite()
const text = '#editor'

/** Opens the home screen and from there a file of the disk. */
async function openFile(
  shell: ShellStandIn,
  name: string,
  data: Uint8Array,
  options?: OpenOptions,
): Promise<Page> {
  // The path is both the file that gets picked and its key in `shell.files`. The tests use
  // `shell.picks` later to look at the original again.
  shell.picks = `C:\\Hujjatlar\\${name}`
  shell.files.set(shell.picks, Buffer.from(data))
  const page = await suite.open('index.html', { prepare: shell.install, ...options })
  // The button differs between the wide layout and the phone, and `:visible` takes the one that is
  // shown.
  await page.locator('#openBtn:visible, .m-open:visible').click()
  return page
}

/** The name, the size of the file that still has to be read, and the text. */
async function storedDocuments(page: Page) {
  // Leaves the document page first, then reads each record through the home screen's own Store. A
  // record with nothing left to read gives 0, and one whose text was never made gives undefined as
  // its html.
  await page.goto(suite.address('index.html'))
  return page.evaluate(async () => {
    const list = await window.Store.list()
    const all = await Promise.all(list.map(({ id }) => window.Store.get(id, 'doc')))
    return all.map(record => [record?.name, record?.importData?.byteLength ?? 0, record?.html])
  })
}

const save = (page: Page) => page.keyboard.press('Control+s')
const partsOf = async (shell: ShellStandIn, path: string) =>
  readZip(new Uint8Array(shell.files.get(path) ?? new Uint8Array()))

test('a file that is damaged inside tells why; its record keeps the bytes, and the page is a new document', async () => {
  // The archive itself can be read; only the XML in it breaks off within its first tag.
  const broken = await wordFile('', { 'word/document.xml': '<w:document' })
  const page = await openFile(desktopShell(), 'buzilgan.docx', broken)
  await page.getByText('Fayl buzilgan yoki toʻliq yuklab olinmagan boʻlishi mumkin').waitFor()
  await page.keyboard.press('Enter')
  // With no id in the address, the page isn't tied to the record of the broken file. The first
  // typing creates a record of its own, which is why the id is awaited after `fill`.
  expect(new URL(page.url()).search).toBe('')
  await page.fill(text, 'Yangi matn')
  await page.waitForURL(/id=/)
  expect(await storedDocuments(page)).toEqual([
    ['Nomsiz hujjat', 0, '<p>Yangi matn</p>'],
    ['buzilgan', broken.length, undefined],
  ])
})

test('while the store is out of reach no empty sheet stands in for the document, and another try opens it', async () => {
  // The replaced `get` fails only on doc.html, so the home screen can still store the file and
  // pass it on. The flag lives in sessionStorage because that outlasts a reload of the tab: the
  // second try works whether or not it loads the page anew.
  const page = await openFile(desktopShell(), 'xat.docx', await wordFile(p('Salom')), {
    before: () => {
      const { get } = IDBObjectStore.prototype
      IDBObjectStore.prototype.get = function (key) {
        if (location.pathname.includes('doc.html') && !sessionStorage.getItem('free'))
          throw new DOMException('Busy', 'SecurityError')
        return get.call(this, key)
      }
    },
  })
  await page.getByText('Hujjatlar ombori ochilmadi').first().waitFor()
  // While the document is missing, nothing in `main` may take a key or a click, or someone could
  // write into a sheet that isn't theirs.
  expect(await page.locator('main').evaluate(main => (main as HTMLElement).inert)).toBe(true)
  await page.evaluate(() => sessionStorage.setItem('free', '1'))
  await page.getByRole('button', { name: 'Qayta urinish' }).click()
  await page.locator(text).getByText('Salom').waitFor()
})

test.each<[where: string, width: string, OpenOptions]>([
  ['on paper', '559px', {}],
  [
    'as flowing text on a phone',
    '348px',
    { viewport: { width: 360, height: 640 }, hasTouch: true, isMobile: true },
  ],
])(
  'the first pages of a long file are there to be read while the rest comes, and are no part of the document: %s',
  async (_, room, options) => {
    const lines = Array.from({ length: 8000 }, (_, at) => `${at + 1}-band.`)
    // The width is in twentieths of a point: 8391 / 20 = 419.55 pt, which is 559.4 px at 96 to the
    // inch. That is where the 559px of the paper case comes from.
    const paper = '<w:sectPr><w:pgSz w:w="8391" w:h="11906"/></w:sectPr>'
    const file = await wordFile(lines.map(line => p(line)).join('') + paper)
    const page = await openFile(desktopShell(), 'uzun.docx', file, {
      ...options,
      before: () => {
        // Set in both cases, yet the wide window is still expected to show paper; only the phone
        // flows the text.
        localStorage.setItem('kelvara.m.docView', 'reflow')
        // The first pages are soon gone again, so a look from outside could come too late. The
        // observer inside the page notes everything at the moment they appear, and disconnects so
        // that a later change can't overwrite it.
        new MutationObserver((_, observer) => {
          const shown = document.querySelector<HTMLElement>('.first-pages')
          if (!shown) return
          observer.disconnect()
          const [first, second] = shown.children
          const document_ = document.querySelector('#editor')?.textContent
          const { width } = getComputedStyle(shown)
          // The scrolling area must be among the elements under the middle of the window;
          // otherwise the pages could be seen but not scrolled.
          const under = document.elementsFromPoint(innerWidth / 2, innerHeight / 2)
          const scrolls = under.some(({ id }) => id === 'docArea')
          const seen = [first?.textContent, second?.textContent, document_, width, scrolls]
          Object.assign(window, { seen })
        }).observe(document, { childList: true, subtree: true })
      },
    })
    // The last paragraph shows that the whole file has arrived. Only then must the first pages go.
    await page.locator(text).getByText('8000-band.').waitFor()
    await page.locator('.first-pages').waitFor({ state: 'detached' })
    expect(await page.evaluate(() => Reflect.get(window, 'seen'))).toEqual([
      '1-band.',
      '2-band.',
      '',
      room,
      true,
    ])
    // An exact comparison: a paragraph taken over from the first pages would stand here twice.
    expect(await page.locator(text).textContent()).toBe(lines.join(''))
  },
)

test('a template makes a new document, a file with macros keeps them', async () => {
  const shell = desktopShell()
  const parts = { 'word/vbaProject.bin': Uint8Array.of(1, 2, 3) }
  let page = await openFile(shell, 'andoza.dotx', await wordFile(p('Andoza')))
  await page.getByText('Andoza ochildi').waitFor()
  await save(page)
  await page.getByText('DOCX fayl tayyor').waitFor()

  page = await openFile(shell, 'makros.docm', await wordFile(p('Makros'), parts))
  await page.locator('.fmt-badge', { hasText: '.docm' }).waitFor()
  await page.locator(text).getByText('Makros').click()
  await save(page)
  // Without `exact` this would also match "Qurilmada saqlandi", which speaks of the store and not
  // of the file.
  await page.getByText('Saqlandi', { exact: true }).waitFor()
  const saved = await partsOf(shell, 'C:\\Hujjatlar\\makros.docm')
  expect(saved.get('word/vbaProject.bin')).toEqual(parts['word/vbaProject.bin'])
  // A Map keeps the order of first insertion, and writing to a key again doesn't move it. So the
  // list shows that the template got a new file beside it, while the macro file was written over
  // in place.
  expect([...shell.files.keys()]).toEqual(
    ['andoza.dotx', 'andoza.docx', 'makros.docm'].map(name => `C:\\Hujjatlar\\${name}`),
  )
})

test('the user hears what a file would lose before it is written over, and a cancelled dialog says nothing', async () => {
  const shell = desktopShell()
  // The `altChunk` refers to content in another format. It is what the list of losses has to name
  // before anything is written.
  const original = await wordFile(`${p('Gazeta')}<w:altChunk r:id="rId99"/>`)
  const page = await openFile(shell, 'gazeta.docx', original)
  await page.locator(text).getByText('Gazeta').click()
  await save(page)
  await page.locator('.modal li', { hasText: 'boshqa formatdagi' }).waitFor()
  // Set only now, after the file was opened, so that it is the dialog for saving that gets
  // cancelled.
  shell.mood = 'cancelled'
  await page.getByRole('button', { name: 'Yangi fayl sifatida' }).click()
  // The status has to settle first; counting the toasts right after the click would find none in
  // any case.
  await page.locator('#saveStatus', { hasText: 'Fayl: gazeta' }).waitFor()
  expect(await page.locator('.toast').count()).toBe(0)
  expect(shell.files.get(shell.picks)).toEqual(Buffer.from(original))
})

test('a browser that only downloads says what the copy lacks before it makes one', async () => {
  const page = await suite.open('index.html', {
    // Taken away before the page's own code runs, so that it finds no file pickers and has to use
    // the file chooser and a download.
    before: () => Object.assign(window, { showSaveFilePicker: undefined, showOpenFilePicker: undefined }),
  })
  // The wait begins before the click, because an event that fires with nobody waiting is missed.
  // The download below is handled the same way.
  const chooser = page.waitForEvent('filechooser')
  await page.locator('#openBtn:visible, .m-open:visible').click()
  const buffer = Buffer.from(await wordFile(`${p('Gazeta')}<w:altChunk r:id="rId99"/>`))
  await (await chooser).setFiles({ name: 'gazeta.docx', mimeType: '', buffer })
  await page.locator(text).getByText('Gazeta').click()
  await save(page)
  await page.locator('.modal li', { hasText: 'boshqa formatdagi' }).waitFor()
  const download = page.waitForEvent('download')
  await page.getByRole('button', { name: 'Yangi fayl sifatida' }).click()
  expect((await download).suggestedFilename()).toBe('gazeta.docx')
})

test('an RTF file opens and goes back as one, once the user knows what it would lose', async () => {
  const shell = desktopShell()
  // In code page 1251 the bytes d1 e0 eb ee ec spell "Салом". The second section has two columns,
  // and these are the loss the user is told about. The name ends in .doc, but the content decides:
  // the badge says .rtf.
  const rtf =
    "{\\rtf1\\ansi\\ansicpg1251{\\header Shapka}\\'d1\\'e0\\'eb\\'ee\\'ec\\par\\sect\\sectd\\cols2 A\\par}"
  const page = await openFile(shell, 'xat.doc', new TextEncoder().encode(rtf))
  await page.locator('.fmt-badge', { hasText: '.rtf' }).waitFor()
  await page.locator(text).getByText('Салом').click()
  await page.keyboard.type('!')
  await save(page)
  await page.locator('.modal li', { hasText: 'matn ustunlari' }).waitFor()
  await page.getByRole('button', { name: 'Yangi fayl sifatida' }).click()
  await page.getByText('RTF fayl tayyor').waitFor()
  const saved = shell.files.get('C:\\Hujjatlar\\xat.rtf')?.toString()
  // The letters come back as Unicode escapes, each with "?" for readers that don't know them: С is
  // 1057, а 1072, л 1083, о 1086, м 1084.
  expect(saved).toMatch(/^{\\rtf1\\ansi.*\\u1057\?\\u1072\?\\u1083\?\\u1086\?\\u1084\?/s)
  expect(saved).toMatch(/{\\header .*Shapka/)
  expect(shell.files.get(shell.picks)?.toString()).toBe(rtf)
})

test('an old Word file goes into a new one; a protected file says so at once and its record keeps the bytes', async () => {
  const shell = desktopShell()
  let page = await openFile(shell, 'eski.doc', oldWordFile({ text: 'Eski xat\r' }))
  await page.locator(text).getByText('Eski xat').click()
  await save(page)
  await page.getByText('DOCX fayl tayyor').waitFor()
  const saved = await partsOf(shell, 'C:\\Hujjatlar\\eski.docx')
  expect(new TextDecoder().decode(saved.get('word/document.xml'))).toContain('Eski xat')

  const locked = oldWordFile({ text: 'Sir\r', flags: 0x100 })
  page = await openFile(shell, 'sir.doc', locked)
  await page.getByText('parol bilan himoyalangan').waitFor()
  expect((await storedDocuments(page))[0]).toEqual(['sir', locked.length, undefined])
})

test('what could be read of a damaged file is a new document; the file stays as it is and can be had back', async () => {
  const shell = desktopShell()
  const links = relationships(['rId1', 'styles', 'styles.xml'])
  const damaged = await wordFile(p('Yarim xat'), { 'word/_rels/document.xml.rels': links })
  const page = await openFile(shell, 'yarim.docx', damaged)
  const notice = page.locator('.notice-bar', { hasText: 'Fayl buzilgan' })
  await notice.waitFor()
  await page.locator(text).getByText('Yarim xat').click()
  await page.keyboard.type('!')
  // The notice and the way to the original must outlast the reload, so the bytes can't live in the
  // page's memory alone.
  await page.reload()
  shell.places = 'C:\\Hujjatlar\\asl.docx'
  await notice.getByText('Asl faylni saqlab olish').click()
  // No message is awaited after this click, so the file is polled until it is there, byte for byte
  // the damaged one.
  await expect.poll(() => shell.files.get('C:\\Hujjatlar\\asl.docx')).toEqual(Buffer.from(damaged))

  shell.places = 'C:\\Hujjatlar\\yangi.docx'
  await save(page)
  await page.getByText('DOCX fayl tayyor').waitFor()
  // Saving went to the new place, and the damaged file wasn't touched.
  expect(shell.files.get('C:\\Hujjatlar\\yarim.docx')).toEqual(Buffer.from(damaged))
  expect(await notice.count()).toBe(0)
  await page.reload()
  // The text comes first: on a page that is still loading, a count of zero would prove nothing.
  await page.locator(text).getByText('Yarim xat!').waitFor()
  expect(await notice.count()).toBe(0)
})
