// One writing window for each document and each file.
import type { Page } from 'playwright-core'
import { expect, test } from 'vitest'
import { desktopShell } from '../stand-ins/shells'
import { ready, sibling, startEditorSuite, status } from './editor-suite'

/**
 * Checks that a document, or a file shared by two records, is written from one window at a time.
 * The second window gets a question: Escape leaves it read-only until the first is closed, Enter
 * gives it a copy of its own. The tests reach the page's store and autosave through window.kit.
 */
const suite = startEditorSuite()
const paper = '#paper'
const question = (page: Page) => page.waitForSelector('.modal >> text=Hujjat boshqa oynada ochiq')

test('a second window only looks, and goes on when the first is closed', async () => {
  const first = await suite.editor('?new=1')
  await first.fill(paper, 'Asl matn')
  await status(first, 'Qurilmada saqlandi')
  const second = await sibling(first)
  await question(second)
  await second.keyboard.press('Escape')
  await second.waitForSelector('#docLockBanner >> text=Faqat koʻrish')
  expect(await second.isEditable(paper)).toBe(false)
  // The open mark of the first window is no crash here.
  expect(await second.locator('#recoveryBanner').count()).toBe(0)

  // A change that reaches the engine all the same is not stored.
  await second.evaluate(async () => {
    // setRangeText() changes the value without an input event, so touch() has to report the change
    // to autosave by hand.
    document.querySelector<HTMLTextAreaElement>('#paper')?.setRangeText('Ustidan ')
    window.kit.autosave.touch()
    await window.kit.autosave.saveNow()
  })
  expect(await second.textContent('.toast')).toBe('Faqat koʻrish rejimi — oʻzgarishlar saqlanmaydi')

  await first.fill(paper, 'Yangi matn')
  // Lets the page's unload handlers run, as when a user closes it. No stored status is awaited
  // after the fill, so "Yangi matn" must still reach the second window.
  await first.close({ runBeforeUnload: true })
  await second.click('text=Qayta ochish')
  await second.waitForFunction(
    () => document.querySelector<HTMLTextAreaElement>('#paper')?.value === 'Yangi matn',
  )
  expect(await second.isEditable(paper)).toBe(true)
})

test('two records of one file: the second window works on a copy without the file', async () => {
  const shell = desktopShell()
  // The second record names this path as c:/hujjatlar/REJA.docx; different slashes and letter case
  // must still count as the same file.
  shell.places = 'C:\\Hujjatlar\\Reja.docx'
  const first = await suite.editor('?new=1', { prepare: shell.install })
  await first.fill(paper, 'Reja')
  await first.evaluate(() => window.kit.save())

  // The same file, as another program names it.
  const id = await first.evaluate(() =>
    window.kit.Store.put({
      id: 'ikkinchi',
      type: 'doc',
      name: 'Reja',
      html: 'Reja',
      fileExt: 'docx',
      handle: { path: 'c:/hujjatlar/REJA.docx' },
    }),
  )
  const second = await sibling(first, suite.address(`doc.html?id=${id}`))
  await question(second)
  await second.keyboard.press('Enter')
  await ready(second)
  await second.fill(paper, 'Nusxa')
  await status(second, 'Qurilmada saqlandi')
  const copy = await second.evaluate(() => window.kit.record())
  expect(copy).toMatchObject({ name: 'Reja (nusxa)', html: 'Nusxa', handle: null })
  // The window has moved to the copy's own address, so a reload stays with the copy, and the
  // record "ikkinchi" keeps its text.
  expect(new URL(second.url()).searchParams.get('id')).toBe(copy?.id)
  expect(copy?.id).not.toBe(id)
  expect(await second.evaluate(() => window.kit.Store.get('ikkinchi'))).toMatchObject({ html: 'Reja' })
})
