// Two people, two places, one file: what somebody else wrote is noticed, and neither side is lost.
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { p, wordFile } from '../../src/wordformats/docx/fixture'
import type { Store } from '../../src/workspace/published'
import { openFromHome } from '../stand-ins/open-file'
import { desktopShell } from '../stand-ins/shells'
import { slowDisk } from '../stand-ins/slow-disk'
import { startSuite } from '../suite'
import { crash, sibling } from './editor-suite'

declare const window: Window & {
  Store: typeof Store
  disk: { copy(from: string, to: string): Promise<void>; picks: string }
}

const suite = startSuite()
const text = '#editor'

/** Runs in the page before its scripts: the browser's dialogs, over a disk of its own. */
function putDisk(): void {
  // The origin's private file system outlives page loads, so files written here are still there
  // after goto() and reload().
  const folder = () => navigator.storage.getDirectory()
  const disk = {
    // Kept in sessionStorage because this function runs anew on each load, and a plain variable
    // would forget the chosen name on navigation.
    get picks() {
      return sessionStorage.getItem('picks') ?? 'Hisobot.docx'
    },
    set picks(name) {
      sessionStorage.setItem('picks', name)
    },
    async copy(from: string, to: string) {
      const file = await (await (await folder()).getFileHandle(from)).getFile()
      const target = await (await (await folder()).getFileHandle(to, { create: true })).createWritable()
      await target.write(await file.arrayBuffer())
      // The target takes its new bytes only when the stream is closed.
      await target.close()
    },
  }
  Object.assign(window, {
    disk,
    // The name is read when the picker is called, so a test can change it between two saves.
    // Saving creates a missing file, while opening rejects one.
    showSaveFilePicker: async () => (await folder()).getFileHandle(disk.picks, { create: true }),
    showOpenFilePicker: async () => [await (await folder()).getFileHandle(disk.picks)],
  })
}

/**
 * A status that is already on screen satisfies this at once, so after a second edit a test has to
 * wait for an intermediate status first.
 */
const status = (page: Page, wanted: RegExp) => page.locator('#saveStatus', { hasText: wanted }).waitFor()
/**
 * evaluate() hands over one argument, hence the pair.
 */
const copy = (page: Page, from: string, to: string) =>
  page.evaluate(([a, b]) => window.disk.copy(a, b), [from, to] as const)

async function save(page: Page): Promise<void> {
  await page.keyboard.press('Control+s')
  // The anchor and the capital letter keep out "Qurilmada saqlandi (faylga emas)", which speaks of
  // the device only.
  await status(page, /^Faylga saqlandi/)
}

/** A document that stands on the disk, and there also an older state and a colleague's. */
async function written(): Promise<Page> {
  const page = await suite.open('doc.html?new=1', { before: putDisk })
  await page.locator(text).pressSequentially('Hamkasb.')
  // Must be set before the first save, which asks the picker where to write.
  await page.evaluate(() => {
    window.disk.picks = 'Hamkasb.docx'
  })
  await save(page)
  await page.goto(suite.address('doc.html?new=1'))
  // The tab still carries "Hamkasb.docx" from the first document; without this both would be saved
  // into one file.
  await page.evaluate(() => {
    window.disk.picks = 'Hisobot.docx'
  })
  await page.locator(text).pressSequentially('Dushanba.')
  await save(page)
  return page
}

/** The documents and their histories, as texts. */
async function kept(page: Page) {
  await page.goto(suite.address('index.html'))
  return page.evaluate(async () => {
    const plain = (html = '') => html.replace(/<[^>]+>/g, '')
    const all = await window.Store.list()
    // Promise.all keeps the order of list() whichever record is read first, and tests rely on that
    // order.
    return Promise.all(
      all.map(async ({ id }) => {
        const record = await window.Store.get(id, 'doc')
        const versions = await window.Store.listVersions(id)
        const states = await Promise.all(versions.map(({ vid }) => window.Store.getVersion(vid)))
        // A record that still holds importData is reported as "fayl" instead of its html.
        return {
          name: record?.name,
          text: record?.importData ? 'fayl' : plain(record?.html),
          history: states.map(state => plain((state?.data as { html: string } | undefined)?.html)),
        }
      }),
    )
  })
}

test('a document without changes of its own opens as its file is now, from the list and from the disk', async () => {
  const page = await written()
  await page.goto(suite.address('index.html'))
  // Done after leaving the editor, so the file changes while this tab has no document open.
  await copy(page, 'Hamkasb.docx', 'Hisobot.docx')
  await page.locator('#recent').getByText('Hisobot').click()
  await page.locator(text, { hasText: 'Hamkasb.' }).waitFor()
  await status(page, /^Fayl:\sHisobot.docx/)
  await page.goto(suite.address('index.html'))
  await page.click('#openBtn')
  await page.locator(text, { hasText: 'Hamkasb.' }).waitFor()
  const documents = await kept(page)
  // Exactly two names: neither way of opening may add a second record for Hisobot.docx.
  expect(documents.map(({ name }) => name)).toEqual(['Hisobot', 'Hamkasb'])
  expect(documents[0]?.history).toContain('Dushanba.')
})

// Each row holds the answer, the text that must then be open, and the text that must be in the
// history. Taking the file's side leaves "Hamkasb." open and moves "Dushanba. Seshanba." to the
// history; keeping one's own does the reverse.
test.each([
  ['Fayldagisini olish', 'Hamkasb.', 'Dushanba. Seshanba.'],
  ['Menikini qoldirish', 'Dushanba. Seshanba.', 'Hamkasb.'],
])('when both sides changed: %s', async (answer, open, history) => {
  const page = await written()
  await copy(page, 'Hamkasb.docx', 'Hisobot.docx')
  await page.locator(text).press('Control+End')
  await page.keyboard.type(' Seshanba.')
  // Waits until the edit is stored on the device but not in the file, so that the save meets
  // changes on both sides.
  await status(page, /^Qurilmada saqlandi \(faylga emas\)/)
  await page.keyboard.press('Control+s')
  await page.getByText(answer).click()
  await page.locator(text, { hasText: open }).waitFor()
  // What gives way is stored at once, what was opened in its place in a pause of the page.
  const home = await sibling(page, suite.address('index.html'))
  // Each try reloads the list in the sibling page and looks at its first document, while the
  // editor page stays open and can finish storing.
  await expect
    .poll(async () => (await kept(home))[0], { timeout: 10_000 })
    .toMatchObject({ text: open, history: expect.arrayContaining([history]) })
})

test('both sides may stay, and a question without an answer writes nothing', async () => {
  const page = await written()
  await copy(page, 'Hamkasb.docx', 'Hisobot.docx')
  await page.locator(text).press('Control+End')
  await page.keyboard.type(' Seshanba.')
  await page.keyboard.press('Control+s')
  await page.locator('.modal').waitFor()
  await page.keyboard.press('Escape')
  // Escape has answered nothing, so the edit must still be shown as not in the file; the notice's
  // button then brings the question back.
  await status(page, /faylga emas/)
  await page.locator('#otherSideNotice button').click()
  await page.getByText('Ikkalasini ham saqlash').click()
  // The closing $ matters: without it the status ending in "(faylga emas)" would match too.
  await status(page, /^Qurilmada saqlandi$/)
  const documents = await kept(page)
  // Sorting takes the list's order out of the comparison. Pairs sort as joined strings, and a
  // space comes before a comma, so "Hisobot (nusxa)" stands before "Hisobot".
  expect(documents.map(({ name, text }) => [name, text]).sort()).toEqual([
    ['Hamkasb', 'Hamkasb.'],
    ['Hisobot (nusxa)', 'Dushanba. Seshanba.'],
    ['Hisobot', 'fayl'],
  ])
})

test('a file that cannot be written is said before anything goes elsewhere, and stays marked as old', async () => {
  const page = await written()
  await page.evaluate(() => {
    // Replaced on the prototype, so handles the page already holds fail as well. The change lasts
    // only until the next load.
    FileSystemFileHandle.prototype.createWritable = async () => {
      throw new DOMException('Locked', 'NoModificationAllowedError')
    }
  })
  await page.locator(text).press('Control+End')
  await page.keyboard.type(' Seshanba.')
  await page.keyboard.press('Control+s')
  await page.getByText('«Hisobot.docx» eski holatda qoldi').waitFor()
  await page.keyboard.press('Escape')
  await status(page, /faylga emas/)
  // The reload brings the real createWritable back, yet the status must still say the file is
  // behind, so that mark has to outlive the page.
  await page.reload()
  await status(page, /faylga emas/)
})

test('what was written on a file before it was stored is not given up for the changed file', async () => {
  const shell = desktopShell()
  const file = async (words: string) => Buffer.from(await wordFile(p(words)))
  const page = await openFromHome(suite, shell, 'xat.docx', await file('Bir'), { before: slowDisk })
  await page.locator(text).getByText('Bir').click()
  await page.keyboard.press('End')
  await page.keyboard.type(' ikki')
  // Changes the file behind the page while " ikki" has been typed but not saved with Control+S.
  shell.files.set(shell.picks, await file('Hamkasb'))
  // Accepts a dialog raised on leaving, so that it can't hold up the reload.
  page.on('dialog', dialog => dialog.accept())
  await page.reload()
  await page.locator(text).getByText('Bir ikki').click()
  await page.keyboard.press('Control+s')
  await page.getByText('Menikini qoldirish').waitFor()
})

test('a changed file that cannot be read is not written over', async () => {
  const shell = desktopShell()
  const page = await suite.open('doc.html?new=1', {
    expected: /not in its file yet/,
    async prepare(context) {
      await shell.install(context)
      // Without readFile the page can still write through the shell but can't look at what the
      // file holds now.
      await context.addInitScript(() =>
        Reflect.deleteProperty(Reflect.get(window, 'mavrenNative'), 'readFile'),
      )
    },
  })
  await page.locator(text).pressSequentially('Bir')
  await save(page)
  // One save has been made, so the first key is the path of this document.
  const [path = ''] = shell.files.keys()
  shell.files.set(path, Buffer.from('Hamkasb'))
  await page.keyboard.type(' ikki')
  await page.keyboard.press('Control+s')
  await page.locator('.modal').getByText('yangi holati oʻqilmadi').waitFor()
  // The colleague's bytes must be untouched: a failed read has to stop the write.
  expect(shell.files.get(path)?.toString()).toBe('Hamkasb')
})

test('a tab that came back with its browser asks for the file before it compares', async () => {
  const page = await written()
  // Has to come before the reload, since copy() itself calls getFile(), which is refused from then
  // on.
  await copy(page, 'Hamkasb.docx', 'Hisobot.docx')
  await page.context().addInitScript(() => {
    // Keeps the real method, which the replacement calls once permission is given. The flag starts
    // as false on each load.
    const { getFile } = FileSystemFileHandle.prototype
    let isAllowed = false
    Object.assign(FileSystemFileHandle.prototype, {
      getFile(this: FileSystemFileHandle) {
        if (!isAllowed) throw new DOMException('Ask first', 'NotAllowedError')
        return getFile.call(this)
      },
      queryPermission: async () => (isAllowed ? 'granted' : 'prompt'),
      async requestPermission() {
        isAllowed = true
        return 'granted'
      },
    })
  })
  await page.reload()
  await page.locator(text, { hasText: 'Dushanba.' }).press('Control+End')
  await page.keyboard.type(' Seshanba.')
  await page.keyboard.press('Control+s')
  // The question can appear only after requestPermission(), because until then getFile() throws
  // and there is nothing to compare.
  await page.getByText('Menikini qoldirish').waitFor()
})

test('after a crash a file that the suite itself has written last is nobody else’s', async () => {
  const shell = desktopShell()
  const page = await suite.open('doc.html?new=1', { prepare: shell.install })
  await page.locator(text).pressSequentially('Bir')
  await save(page)
  await page.keyboard.type(' ikki')
  // Waiting for the pending state first keeps the next line from accepting the "Faylga saqlandi"
  // left by the earlier save.
  await status(page, /faylga yoziladi/)
  await status(page, /^Faylga saqlandi/)
  const address = page.url()
  await crash(page)
  const next = await sibling(page, address)
  await next.locator(text, { hasText: 'Bir ikki' }).waitFor()
  // count() below doesn't wait, so this lets the page settle on a status about the file before the
  // absence of a dialog is checked.
  await status(next, /fayl/i)
  expect(await next.locator('.modal').count()).toBe(0)
})

test('a save under another name begins a second document, and the first stays', async () => {
  const page = await suite.open('doc.html?new=1', { before: putDisk })
  await page.fill('#docName', 'Aliyev buyrugʻi')
  await page.locator(text).pressSequentially('Aliyev')
  await page.evaluate(() => {
    window.disk.picks = 'Valiyev buyrugʻi.docx'
  })
  await page.keyboard.press('F12')
  await status(page, /^Faylga saqlandi/)
  await page.locator(text).press('Control+End')
  await page.keyboard.type(' emas, Valiyev')
  // Words typed after F12 belong to the new document alone, which is named after the picked file
  // without its extension. The first keeps "Aliyev", though it was never saved to a file.
  expect((await kept(page)).map(({ name, text }) => [name, text])).toEqual([
    ['Valiyev buyrugʻi', 'Aliyev emas, Valiyev'],
    ['Aliyev buyrugʻi', 'Aliyev'],
  ])
})
