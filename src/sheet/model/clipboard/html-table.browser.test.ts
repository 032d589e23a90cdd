/*
 * Checks that pasted HTML turns into rows of plain text, or null without a table, and that reading
 * it sets off no script or image handler.
 */
import { expect, test } from 'vitest'
import { readTable } from './html-table'

test('the first table is read as it is seen', () => {
  const html = `<meta charset="utf-8"><table><tr><td>Uzun matn
    davomi</td><td>bir<br>ikki</td></tr><tr><td>1&nbsp;500 </td><td><p>a</p><p>b</p></td></tr></table><table></table>`
  expect(readTable(html)).toEqual([
    ['Uzun matn davomi', 'bir\nikki'],
    ['1 500', 'a\nb'],
  ])
  expect(readTable('<b>jadval emas</b>')).toBeNull()
})

test('nothing in pasted markup runs', async () => {
  Object.assign(window, { ran: false })
  readTable('<table><tr><td><img src="x:1" onerror="ran=true"><script>ran=true</script></td></tr></table>')
  // An image's error event would come after the parse, hence the wait.
  await new Promise(resolve => setTimeout(resolve, 50))
  expect(window).toHaveProperty('ran', false)
})
