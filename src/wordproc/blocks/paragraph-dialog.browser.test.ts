/*
 * Drives the paragraph dialog as a user would and checks the styles it leaves behind. A helper
 * opens it on a small document, fills fields found by their labels, presses OK and hands back the
 * editor. The tests then read the HTML or the inline styles of the paragraphs.
 */
import { expect, test } from 'vitest'
import '../layout/document.css'
import { editorWith } from '../testing'
import { paraDialog } from './paragraph-dialog'

/** Opens the dialog, enters values by the labels of their fields, and presses OK. */
async function fill(html: string, values: Record<string, string | boolean>) {
  const editor = editorWith(html)
  // Not awaited yet: the promise ends only when the dialog closes, and OK is pressed further down.
  const closed = paraDialog(editor)
  const rows = [...document.querySelectorAll('.para-form label, .para-row')]
  for (const [label, value] of Object.entries(values)) {
    // Labels are matched by their beginning, and the last match wins.
    const row = rows.findLast(one => one.textContent?.startsWith(label))
    const field = row?.querySelector<HTMLInputElement>(
      typeof value === 'string' ? '.inp,.sel' : '[type=checkbox]',
    )
    if (!field) throw new Error(`No field ${label}`)
    if (typeof value === 'string') field.value = value
    else field.checked = value
  }
  document.querySelector<HTMLElement>('.modal .primary')?.click()
  await closed
  return editor
}

/**
 * Written even when untouched, because fields that show a common value are applied again on OK.
 */
const spacing = 'margin-top: 0pt; margin-bottom: 8pt; line-height: 1.15;'

// 1,5 cm becomes 42.52pt, text that is no number counts as 0 and clears the margin, and 7 lines
// are cut to 5, which gives 5 × 1.15 = 5.75.
test.each([
  ['<p>a|</p>', { Tekislash: 'center' }, `<p style="text-align: center; ${spacing}">a</p>`],
  ['<p>a|</p>', { Chapdan: '1,5' }, `<p style="margin-left: 42.52pt; ${spacing}">a</p>`],
  ['<p style="margin-left: 20pt">a|</p>', { Chapdan: 'abc' }, `<p style="${spacing}">a</p>`],
  [
    '<p>a|</p>',
    { Qatorlar: '7', Yangi: true },
    `<p class="pbb" style="${spacing.replace('1.15', '5.75')}">a</p>`,
  ],
])('%s with %o', async (before, values, after) => {
  const editor = await fill(before, values)
  expect(editor.html()).toBe(after)
})

// The top margins differ, so that field starts empty and no inline value is written.
test('what differs between the selected paragraphs stays, unless it is entered', async () => {
  const editor = await fill('<h1 style="text-align: center">[a</h1><p>b</p><ul><li>c]</li></ul>', {
    'Paragrafdan keyin (pt)': '3',
  })
  const looks = [...editor.root.querySelectorAll<HTMLElement>('h1,p,li')].map(
    ({ style }) => `${style.textAlign} ${style.marginTop} ${style.marginBottom}`,
  )
  expect(looks).toEqual(['center  3pt', '  3pt', '  3pt'])
})
