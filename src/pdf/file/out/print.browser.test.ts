/*
 * Prints a two-page document through the print dialog with a replaced native bridge, and checks
 * that the PDF saved from there opens with the password of the document and not with an empty one.
 */
import { expect, test, vi } from 'vitest'
import { $$ } from '../../../shell/base/dom'
import { publish } from '../../../shell/base/publish'
import { decryptPdf } from '../../crypt/decrypt'
import { EVERYTHING } from '../../crypt/permissions'
import { emptyPages, openScreen } from '../../testing'
import { printPdf } from './print'

test('a copy that is saved from the print dialog opens with the password of its document', async () => {
  const screen = await openScreen(await emptyPages(2))
  // The lock is set on the screen alone, so the password in the saved copy can only come from
  // `protection`, which printPdf passes to protectedAgain.
  screen.protection = { lock: { user: 'maktab', owner: '', permissions: EVERYTHING }, password: 'maktab' }
  const savePdf = vi.fn(async (_file: { data: Uint8Array }) => true)
  publish({ mavrenNative: { print: { printers: async () => [], savePdf } } })
  const done = printPdf(screen)
  await vi.waitFor(() => $$('.print-sheet canvas').at(0) ?? expect.fail())
  $$('.mfoot .primary')[0]?.click()
  await done
  publish({ mavrenNative: undefined })
  const data = savePdf.mock.lastCall?.[0].data ?? new Uint8Array()
  await expect(decryptPdf(data, '')).rejects.toThrow()
  expect(await decryptPdf(data, 'maktab')).toBeTruthy()
})
