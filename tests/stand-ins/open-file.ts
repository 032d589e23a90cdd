import type { Page } from 'playwright-core'
import type { OpenOptions, Suite } from '../suite'
import type { ShellStandIn } from './shells'

/** Opens a file of the shell's disk from the home screen, as the user picks it; new data is put there before. */
export async function openFromHome(
  suite: Suite,
  shell: ShellStandIn,
  name: string,
  data?: Uint8Array,
  options?: OpenOptions,
): Promise<Page> {
  shell.picks = `C:\\Hujjatlar\\${name}`
  if (data) shell.files.set(shell.picks, Buffer.from(data))
  const page = await suite.open('index.html', { prepare: shell.install, ...options })
  await page.click('#openBtn')
  return page
}
