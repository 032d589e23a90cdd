// Pages of a long document: the time to find them and to build their print sheets grows with their number, no
// faster, and printing leaves nothing behind.
import { expect, test } from 'vitest'
import '../../src/wordproc/layout/document.css'
import '../../src/wordproc/layout/sheets/print-sheets.css'
import { paginate } from '../../src/wordproc/layout/breaks/paginate'
import { build, finish } from '../../src/wordproc/layout/sheets/print-sheets'
import { fastest } from '../measure'

const margin = 96
const textHeight = 1123 - 2 * margin

/** A document of about so many pages: headings, paragraphs, lists and tables, over and over. */
function documentOf(pages: number): HTMLElement {
  const words = (count: number) => 'hujjat matni satrma-satr sahifalarga boʻlinadi '.repeat(count)
  const row = `<tr><td>${words(1)}</td><td>${words(3)}</td></tr>`
  const chapter = `<h2>${words(1)}</h2>${`<p>${words(16)}</p>`.repeat(6)}<ol>${`<li>${words(4)}</li>`.repeat(8)}</ol>
    <table><thead>${row}</thead><tbody>${row.repeat(10)}</tbody></table>`
  const page = document.createElement('div')
  page.className = 'page'
  document.body.append(page)
  page.innerHTML = chapter.repeat(20)
  page.innerHTML = chapter.repeat((pages * 20) / (page.offsetHeight / textHeight))
  return page
}

const half = documentOf(100)
const whole = documentOf(200)
const find = (page: HTMLElement) => paginate(page, textHeight, margin)

function print(page: HTMLElement): number {
  const sizes = { sheetW: '210mm', sheetH: '297mm', ml: margin, mr: margin, mt: margin, mb: margin, cw: 602 }
  const sheets = build(page, find(page), sizes)
  document.body.prepend(sheets.root)
  finish(sheets, sizes)
  sheets.root.remove()
  return sheets.begins.length
}

/** How many times longer a task takes for 200 pages than for 100. The runs alternate, so that both meet the same machine. */
async function growth(task: (page: HTMLElement) => unknown, runs: number): Promise<number> {
  const best = [Number.POSITIVE_INFINITY, Number.POSITIVE_INFINITY]
  for (let run = 0; run < runs; run++)
    for (const [index, page] of [half, whole].entries())
      best[index] = Math.min(best[index] ?? 0, await fastest(() => task(page), 1))
  const [short = 0, long = 0] = best
  console.log(`${short.toFixed(1)} ms -> ${long.toFixed(1)} ms: ${(long / short).toFixed(2)} times`)
  return long / short
}

test('200 pages are found in at most 2.5 times the time of 100', async () => {
  expect(find(whole).length).toBeGreaterThan(190)
  expect(await growth(find, 100)).toBeLessThan(2.5)
})

test('so are their sheets built, and nothing of them stays', async () => {
  expect(await growth(print, 20)).toBeLessThan(2.5)
  expect(document.body.childElementCount).toBe(2)
})

test('a single table over 200 pages is no exception', async () => {
  for (const [page, count] of [
    [half, 1500],
    [whole, 3000],
  ] as const) {
    const row = `<tr><td>nomi</td><td>${'izoh '.repeat(40)}</td></tr>`
    page.innerHTML = `<table><thead>${row}</thead><tbody>${row.repeat(count)}</tbody></table>`
  }
  expect(await growth(print, 20)).toBeLessThan(2.5)
})
