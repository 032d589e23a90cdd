// A keyboard whose letters are Cyrillic: shortcuts arrive with the sign of that layout and the place of the key.
import type { Page } from 'playwright-core'

const LATIN = 'qwertyuiopasdfghjklzxcvbnm'
const CYRILLIC = 'йцукенгшщзфывапролдячсмить'
/** What a browser does by itself with these keys. */
const EDITING: Record<string, string> = { c: 'copy', x: 'cut', v: 'paste' }

export type Press = (key: string) => Promise<void>

export async function cyrillicKeyboard(page: Page): Promise<Press> {
  const session = await page.context().newCDPSession(page)
  return async key => {
    const letter = /\+([a-z])$/.exec(key)?.[1]
    if (!letter) return page.keyboard.press(key)
    const event = {
      key: CYRILLIC.charAt(LATIN.indexOf(letter)),
      code: `Key${letter.toUpperCase()}`,
      windowsVirtualKeyCode: letter.toUpperCase().charCodeAt(0),
      modifiers: (key.includes('Control+') ? 2 : 0) + (key.includes('Shift+') ? 8 : 0),
    }
    const commands = EDITING[letter] ? [EDITING[letter]] : []
    await session.send('Input.dispatchKeyEvent', { type: 'rawKeyDown', ...event, commands })
    await session.send('Input.dispatchKeyEvent', { type: 'keyUp', ...event })
  }
}
