/*
 * Opens the custom margins dialog from the menu, changes the left margin alone and checks all
 * four.
 */
import { expect, test } from 'vitest'
import { userEvent } from 'vitest/browser'
import { setMargins } from '../../richtext/model/page-settings'
import { editorWith } from '../testing'
import { pageCommands } from './page-menus'

test('whoever changes one margin leaves the others as they were set, however high the letterhead is', async () => {
  const editor = editorWith('<p>a</p>')
  // The top margin of 200 includes 104 of growth, so 96 was set, shown as 2,54 cm. The 3 cm typed
  // become 113 px, rounded from 113.4.
  editor.settings = { ...editor.settings, margins: [200, 96, 96, 96], grown: [104, 0] }
  const rows = pageCommands['marginsMenu']?.menu?.(editor) ?? []
  const custom = rows.at(-1)
  if (typeof custom === 'object' && 'action' in custom) custom.action?.()
  const field = (label: string) => document.querySelector<HTMLInputElement>(`.modal [aria-label^="${label}"]`)
  await expect.poll(() => field('Yuqori')?.value).toBe('2,54')
  await userEvent.fill(field('Chap') as Element, '3')
  await userEvent.click(document.querySelector('.modal .primary') as Element)
  await expect.poll(() => setMargins(editor.settings)).toEqual([96, 96, 96, 113])
})
