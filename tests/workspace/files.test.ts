// Files in and out: no document takes the place of another, and what can't be one is refused.
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { desktopShell, phoneShell } from '../stand-ins/shells'
import { startEditorSuite, status } from './editor-suite'

/**
 * Called at module level because it registers the beforeAll and afterAll hooks that build the
 * editor into a temporary folder and delete it again. The tests below share that one build.
 */
const suite = startEditorSuite()
const paper = '#paper'
const save = (page: Page) => page.evaluate(() => window.kit.save())

test('a first save takes a free name, the next ones its own place', async () => {
  const shell = phoneShell()
  // This is the very name that 'Dars: 5/B <1>' turns into, since the colon, the slash and the
  // angle brackets each become a hyphen. The first save therefore finds its name taken and must
  // move on to '(2)'.
  shell.files.set('Kelvara/Dars- 5-B -1-.docx', Buffer.from('Boshqa hujjat'))
  const page = await suite.editor('?new=1', { prepare: shell.install })
  await page.fill('#docName', 'Dars: 5/B <1>')
  await page.fill(paper, 'Bir')
  expect(await save(page)).toBe('saved')
  // The first save left a handle on the record, and the second one passes it on. Without it this
  // save would look for a free name again and leave a third file.
  await page.fill(paper, 'Ikki')
  expect(await save(page)).toBe('saved')
  // The whole map is compared, so an extra file would fail the test as well as an overwritten one.
  expect([...shell.files].map(([path, data]) => [path, data.toString()])).toEqual([
    ['Kelvara/Dars- 5-B -1-.docx', 'Boshqa hujjat'],
    ['Kelvara/Dars- 5-B -1- (2).docx', 'Ikki'],
  ])
})

test('a cancelled save dialog changes nothing, and the document keeps its name', async () => {
  const shell = desktopShell()
  const page = await suite.editor('?new=1', { prepare: shell.install })
  await page.fill('#docName', 'Reja 1/2')
  shell.mood = 'cancelled'
  expect(await save(page)).toBe('cancelled')
  // Null rather than undefined: the record exists, because save() stores it before it asks for a
  // place, but it has no file yet.
  expect(await page.evaluate(() => window.kit.record()?.handle)).toBeNull()
  await status(page, 'Qurilmada saqlandi')

  shell.mood = 'works'
  expect(await save(page)).toBe('saved')
  expect([...shell.files.keys()]).toEqual(['C:\\Hujjatlar\\Reja 1-2.docx'])
  // The file had to lose the slash, but the title must not take over the cleaned name 'Reja 1-2'
  // from the handle.
  expect(await page.inputValue('#docName')).toBe('Reja 1/2')
})

test('without a shell and without file dialogs a file is downloaded', async () => {
  const page = await suite.editor('?new=1', {
    before: () => {
      // With the picker gone, saving can't ask for a place and falls back to a download.
      Object.assign(window, { showSaveFilePicker: undefined })
    },
  })
  // The wait starts before the save and is awaited after it; a download that began in between
  // would otherwise be missed.
  const download = page.waitForEvent('download')
  expect(await save(page)).toBe('downloaded')
  expect((await download).suggestedFilename()).toBe('Nomsiz hujjat.docx')
})

test('a file from elsewhere is written back only after the user agreed, who is asked once', async () => {
  const shell = desktopShell()
  // The file name is markup on purpose. The dialog must show it as text: if it were parsed as an
  // element, the text read from the modal would be just '.docx'.
  const path = 'C:\\Yuklamalar\\<img src=x onerror=alert(1)>.docx'
  shell.files.set(path, Buffer.from('Asl'))
  shell.picks = path
  const page = await suite.editor('?new=1', { prepare: shell.install, expected: /The disk is gone/ })
  const id = await page.evaluate(async () => {
    const file = await window.kit.openFile(['docx'])
    // The record gets the file's handle but not savedByKelvara, which save() sets after a save of
    // its own. Writing to this file therefore needs the user's consent first.
    return window.kit.Store.put({
      id: 'xat',
      type: 'doc',
      name: 'Xat',
      importData: file?.data as ArrayBuffer,
      handle: file?.handle,
    })
  })
  await page.goto(suite.address(`doc.html?id=${id}`))
  await page.fill(paper, 'Oʻzgardi')
  await page.waitForSelector('.modal')
  expect(await page.textContent('.modal b')).toBe('<img src=x onerror=alert(1)>.docx')
  // The button that isn't primary declines. The text then stays in the record alone, as the status
  // says.
  await page.click('.modal .pbtn:not(.primary)')
  await status(page, 'Qurilmada saqlandi (faylga emas)')
  await page.fill(paper, 'Yana oʻzgardi')
  // A second question would come only after some delay, so counting the dialogs at once would
  // prove nothing.
  await page.waitForTimeout(2000)
  expect(await page.locator('.modal').count()).toBe(0)
  expect(shell.files.get(path)?.toString()).toBe('Asl')

  shell.mood = 'failing'
  // The button is the user's later consent. The shell fails at that moment, so the status has to
  // admit that the file was not written although the record was.
  await page.click('#autoFileBtn')
  await status(page, 'Qurilmada saqlandi · faylga yozib boʻlmadi (fayl band?)')
  shell.mood = 'works'
  // Writes now instead of waiting for the next automatic attempt. The file then jumps from 'Asl'
  // to the latest text, without the one in between.
  await page.evaluate(() => window.kit.autosave.writeFileNow())
  await page.waitForSelector('#saveStatus >> text=/^Faylga saqlandi/')
  expect(shell.files.get(path)?.toString()).toBe('Yana oʻzgardi')
}, 60_000)

test('what can be no document is refused in words, and nothing is stored', async () => {
  const page = await suite.editor('?new=1')
  const evil = '<img src=x onerror=alert(1)>'
  // Each row holds a file name, its bytes and a part of the refusal. The second name is markup
  // again and must come back literally.
  const cases: [name: string, bytes: number[], text: string][] = [
    ['~$Hisobot.docx', [1], 'yordamchi (vaqtinchalik) fayl'],
    [`${evil}.docx`, [], `«${evil}.docx» boʻsh (0 bayt)`],
    ['chala.docx', [0x50, 0x4b, 3, 4, 20, 0, 0, 0], '(bu haqiqiy .docx fayl emas)'],
    ['yopiq.xlsx', [0xd0, 0xcf, 0x11, 0xe0], 'oddiy .xlsx qilib saqlang'],
    ['papka.rar', [0x52, 0x61, 0x72], 'Kelvara .rar faylini ocha olmaydi.'],
    ['nomsiz', [1, 2, 3], 'Kelvara Word, Excel, PowerPoint'],
  ]
  for (const [name, bytes, text] of cases) {
    // Not awaited here: the promise settles only after the dialog is dismissed, and the key press
    // for that comes further down. The bytes travel as a plain array and become a Uint8Array
    // inside the page.
    const opening = page.evaluate(
      ([file, data]) => window.kit.importAndOpen({ name: file, data: new Uint8Array(data) }),
      [name, bytes] as const,
    )
    await page.waitForSelector('.modal')
    expect(await page.textContent('.modal p')).toContain(text)
    // Closes the dialog, so that the next round doesn't find the old one and read its text.
    await page.keyboard.press('Enter')
    expect(await opening).toBe(false)
  }
  expect(await page.evaluate(() => window.kit.Store.list())).toEqual([])
})

test('documents that wait for the cloud drive go up through hidden frames', async () => {
  // The editor reads this setting while its script starts, so it has to be there before the page
  // loads.
  const page = await suite.editor('?new=1', { before: () => localStorage.setItem('drive', '1') })
  const counts = await page.evaluate(async () => {
    const { Store, createPendingUploads } = window.kit
    await Store.put({ id: 'a', type: 'doc', html: 'A', driveDirty: 1 })
    await Store.put({ id: 'b', type: 'slides', driveDirty: true })
    await Store.put({ id: 'c', type: 'sheet' })
    const state = { signedIn: true }
    return createPendingUploads({ available: true, ready: Promise.resolve(), state }).syncAll()
  })
  // 'a' goes up and loses its mark, 'b' is marked too but skipped, and 'c' has no mark and appears
  // in no count.
  expect(counts).toEqual({ synced: 1, failed: 0, skipped: 1 })
  expect(await page.evaluate(() => window.kit.Store.get('a'))).toMatchObject({ driveDirty: false })
})
