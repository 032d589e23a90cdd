// Nothing typed is lost: through a crash, in the history, in the document's own file.
import { expect, test } from 'vitest'
import { desktopShell, type ShellStandIn } from '../stand-ins/shells'
import { crash, ready, sibling, startEditorSuite, status } from './editor-suite'

const suite = startEditorSuite()
const paper = '#paper'
const path = 'C:\\Hujjatlar\\Hisobot.docx'

/**
 * A file that doesn't exist gives undefined, so a comparison fails with a clear message instead of
 * an exception.
 */
const textOf = (shell: ShellStandIn, file = path) => shell.files.get(file)?.toString()

test('create, type, crash, reopen, go back to the version of yesterday, find the file', async () => {
  const shell = desktopShell()
  shell.places = path
  const page = await suite.editor('?new=1', { prepare: shell.install })
  // 86,400,000 milliseconds are one day. The page's clock goes back before the first edit, so that
  // the save and its version date from yesterday.
  await page.clock.setSystemTime(Date.now() - 86_400_000)
  await page.fill(paper, 'Kechagi matn')
  expect(await page.evaluate(() => window.kit.save())).toBe('saved')
  await page.evaluate(() => window.kit.autosave.snapshot('Saqlash (Ctrl+S)'))
  await page.clock.setSystemTime(Date.now())
  await page.fill(paper, 'Bugungi matn')
  // The crash has to fall between two writes: the record already holds the new text, the file
  // doesn't. This status marks that moment.
  await status(page, 'Qurilmada saqlandi · faylga yoziladi...')
  const address = page.url()
  await crash(page)

  // The crashed page can't be used any more. A new one in the same browser context sees the same
  // stored documents, and the address leads to the record.
  const reopened = await sibling(page, address)
  await ready(reopened)
  expect(await reopened.inputValue(paper)).toBe('Bugungi matn')
  // The file lacks what was typed last, and the status doesn't claim otherwise.
  await status(reopened, 'Qurilmada saqlandi · faylga yoziladi...')
  expect(textOf(shell)).toBe('Kechagi matn')

  await reopened.click('#recoveryBanner .pbtn')
  const yesterday = reopened.locator('.version', { hasText: 'Saqlash (Ctrl+S)' })
  await yesterday.getByText('Koʻrish').click()
  expect(await reopened.textContent('.paper-preview')).toBe('Kechagi matn')
  await reopened.getByText('Shu versiyani tiklash').click()
  // The confirmation lies on top of the history dialog, hence the last modal. Without exact, the
  // search would also match longer texts with this word, such as 'Shu versiyani tiklash'.
  await reopened.locator('.modal').last().getByText('Tiklash', { exact: true }).click()
  await reopened.waitForSelector('.modal', { state: 'detached' })
  expect(await reopened.inputValue(paper)).toBe('Kechagi matn')

  await reopened.evaluate(() => window.kit.autosave.writeFileNow())
  expect(textOf(shell)).toBe('Kechagi matn')
  const versions = await reopened.evaluate(async () =>
    (await window.kit.Store.listVersions(window.kit.record()?.id ?? '')).map(({ reason }) => reason),
  )
  // The state found after the crash was kept as a version of its own before the old one replaced
  // it, so restoring loses nothing.
  expect(versions).toEqual(['Tiklangan holat (kutilmagan yopilishdan keyin)', 'Saqlash (Ctrl+S)'])
})

test('a page that is loaded anew knows that the file lacks the last changes, and brings them there', async () => {
  const shell = desktopShell()
  shell.places = path
  const page = await suite.editor('?new=1', { prepare: shell.install, expected: /not in its file yet/ })
  await page.fill(paper, 'Eski')
  await page.evaluate(() => window.kit.save())
  // Set before the edit, so that 'Yangi' reaches the record but not the file.
  shell.mood = 'failing'
  await page.fill(paper, 'Yangi')
  // Once a page has a dialog listener, the listener must answer, or the reload hangs on the
  // question whether to leave.
  page.on('dialog', dialog => dialog.accept())
  await page.reload()
  await status(page, 'Qurilmada saqlandi · faylga yoziladi...')
  expect(textOf(shell)).toBe('Eski')
  shell.mood = 'works'
  await page.evaluate(() => window.kit.autosave.writeFileNow())
  expect(textOf(shell)).toBe('Yangi')
  await page.reload()
  // The status has a no-break space after the colon; an ordinary space would never match.
  await status(page, 'Fayl:\u00A0Hisobot.docx')
})
