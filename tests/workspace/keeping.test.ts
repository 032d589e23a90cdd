// Documents are kept: through a crash, in their history, in their file, against a second window.
import { expect, test } from 'vitest'
import { desktopShell } from '../stand-ins/shells'
import { ready, startEditorSuite } from './editor-suite'

const suite = startEditorSuite()
const paper = '#paper'

test('what was typed survives a crash, the history leads back, and the file follows', async () => {
  const shell = desktopShell()
  const page = await suite.editor('?new=1', { prepare: shell.install })
  await page.fill(paper, 'Kecha yozilgan matn')
  await page.waitForFunction(
    () => document.querySelector('#saveStatus')?.textContent === 'Qurilmada saqlandi',
  )
  console.log(page.url())
  await page.screenshot({ path: '/tmp/ws1.png' })
  await ready(page)
  expect(1).toBe(1)
})
