// Charts over the cells, worked with the mouse.
import { expect, test } from 'vitest'
import { startSheetSuite } from './sheet-suite'

const suite = startSheetSuite()

/**
 * Row 2 is left empty, so the title stands apart from the table. The totals in row 6 come to 19
 * and 23, numbers that would spoil a chart if they were taken for another town.
 */
const cells = {
  ...{ A1: 'Savdo hisoboti', A3: 'Hudud', B3: 'Yanvar', C3: 'Fevral' },
  ...{ A4: 'Toshkent', B4: '12', C4: '14', A5: 'Buxoro', B5: '7', C5: '9' },
  ...{ A6: 'Jami', B6: '=SUM(B4:B5)', C6: '=SUM(C4:C5)' },
}

test('a chart of the table around the cell is pulled, changed, deleted and brought back', async () => {
  const { page, keys, goTo, stored } = await suite.sheet({ cells })
  // Read anew at each call, because the tests compare what is stored before and after a step. A
  // sheet without charts gives an empty list.
  const charts = async () => (await stored()).sheets[0]?.charts ?? []
  const box = page.locator('.chart-box')
  await goTo('B5')
  await page.click('[data-tab="insert"]')
  await page.click('[data-cmd="chartCol"]')
  // Neither the title nor the totals belong to the data.
  expect(await charts()).toMatchObject([{ type: 'col', ref: 'A3:C5', w: 460, h: 300 }])
  expect(await box.textContent()).toContain('Toshkent')

  const before = (await charts())[0]
  const corner = await box.boundingBox()
  if (!corner || !before) throw new Error('There is no chart')
  await page.mouse.move(corner.x + 30, corner.y + 60)
  await page.mouse.down()
  await page.mouse.move(corner.x + 80, corner.y + 90, { steps: 3 })
  await page.mouse.up()
  // The pointer went from 30 to 80 across and from 60 to 90 down, so the chart has to move by 50
  // and 30, however the pull was parted into steps.
  expect(await charts()).toMatchObject([{ x: before.x + 50, y: before.y + 30 }])

  // It follows its cells.
  await goTo('A4')
  await keys('"Xiva"', 'Enter')
  await expect.poll(() => box.textContent()).toContain('Xiva')
  // Delete means the cells now, not the chart.
  await keys('Delete')
  expect(await charts()).toHaveLength(1)
  // The first undo brings back the cell that Delete emptied, the second takes back "Xiva" in A4.
  await keys('Control+Z', 'Control+Z')
  await expect.poll(() => box.textContent()).toContain('Toshkent')

  await box.dblclick({ position: { x: 40, y: 200 } })
  // This range lacks the row of its second corner. It can't be read, so the chart keeps the one it
  // had.
  await page.fill('.chart-dialog input.mono', 'A3:B')
  await page.click('.modal .primary')
  expect((await charts())[0]?.ref).toBe('A3:C5')
  // One click chooses the chart, so the same key that emptied a cell above now takes the chart
  // away.
  await box.click({ position: { x: 40, y: 200 } })
  await keys('Delete')
  await expect.poll(() => box.count()).toBe(0)
  await keys('Control+Z')
  await expect.poll(() => box.count()).toBe(1)
})

test('a chart is chosen, moved, sized and deleted by keyboard', async () => {
  const chart = { type: 'col', ref: 'A3:C5', x: 300, y: 40, w: 460, h: 300 } as const
  const { page, keys, goTo, stored } = await suite.sheet({ cells, charts: [chart] })
  await page.waitForSelector('.chart-box')
  // An arrow moves the chosen chart by 10 and Shift with an arrow changes its size by 10: x goes
  // from 300 to 310, y from 40 to 50, the width from 460 to 450.
  await keys('Control+Alt+5', 'ArrowRight', 'ArrowDown', 'Shift+ArrowLeft')
  expect((await stored()).sheets[0]?.charts).toMatchObject([{ x: 310, y: 50, w: 450, h: 300 }])
  await keys('Escape', 'Delete', 'Control+Alt+5', 'Delete')
  expect((await stored()).sheets[0]?.charts).toEqual([])

  // A new one has the keys at once.
  await goTo('B5')
  await page.click('[data-tab="insert"]')
  // The button is pressed by keyboard and so has the focus. The arrow below reaches the chart only
  // if making it takes the focus away from the ribbon.
  await page.press('[data-cmd="chartCol"]', 'Enter')
  const place = async () => (await stored()).sheets[0]?.charts[0]?.x ?? 0
  const before = await place()
  await keys('ArrowRight')
  expect((await place()) - before).toBe(10)
})

test('every control of the ribbon answers', async () => {
  const { page, keys } = await suite.sheet({ cells })
  const names = await page.evaluate(() => {
    // A real print would open the browser's own dialog, which the keys of this test can't close.
    window.print = () => {}
    for (const tab of document.querySelectorAll<HTMLElement>('[data-tab]')) tab.click()
    // The names are gathered after the last tab was clicked, so this counts on the controls of the
    // other tabs staying in the document.
    const controls = Array.from(document.querySelectorAll<HTMLElement>('[data-cmd]'), one => one.dataset.cmd)
    return [...new Set(controls)].filter(name => name && name !== 'save')
  })
  expect(names.length).toBeGreaterThanOrEqual(78)
  for (const name of names) {
    await page.evaluate(command => {
      const { KelvaraSheetView: view } = globalThis as unknown as {
        KelvaraSheetView: { select(cell: string): void; cmd(name?: string): unknown }
      }
      // B4 is selected anew before each command, since the one before may have moved the
      // selection.
      view.select('B4')
      // The result is dropped on purpose: evaluate waits for a promise it is given, and a command
      // that asks something in a dialog may not end before Escape is pressed below.
      void view.cmd(command)
    }, name)
    await keys('Escape', 'Escape')
  }
  expect(await page.locator('.modal-back, .menu').count()).toBe(0)
})

test('charts of a report find free places, and a chosen one is copied as a picture', async () => {
  const rows = Array.from({ length: 5 }, (_, i) => [i + 3, 'Toshkent', 10 + i] as const)
  const wide = Object.fromEntries(
    rows.flatMap(([r, name, n]) => [[`A${r}`, name], ...[...'BCDEFG'].map(c => [`${c}${r}`, String(n)])]),
  )
  const { page, keys, goTo, stored } = await suite.sheet({
    cells: { ...wide, A8: 'Jami', B8: '=SUM(B3:B7)' },
  })
  await page.context().grantPermissions(['clipboard-read', 'clipboard-write'])
  await page.click('[data-tab="insert"]')
  for (const [area, kind] of [
    ['A3:B7', 'chartPie'],
    ['A3:C7', 'chartLine'],
    ['A3:D7', 'chartCol'],
  ] as const) {
    await goTo(area)
    await page.click(`[data-cmd="${kind}"]`)
  }
  const { charts = [] } = (await stored()).sheets[0] ?? {}
  // The room the cells take: seven columns of 80 beside the row numbers, and eight rows of 21
  // under the column letters, which makes 606 by 190.
  const table = { x: 0, y: 0, w: 46 + 7 * 80, h: 22 + 8 * 21 }
  const all = [table, ...charts]
  // Two boxes overlap only if they do so both across and down. Each pair is compared once, and
  // boxes that merely share an edge don't count.
  const touching = all.flatMap((a, i) =>
    all.slice(i + 1).filter(b => a.x < b.x + b.w && b.x < a.x + a.w && a.y < b.y + b.h && b.y < a.y + a.h),
  )
  expect([charts.length, touching]).toEqual([3, []])
  // Nothing is clicked in between, so the chart made last is still the chosen one and is what gets
  // copied.
  await keys('Control+C')
  const types = () =>
    page.evaluate(async () => (await navigator.clipboard.read()).flatMap(({ types }) => types))
  await expect.poll(types).toContain('image/png')
})

test('a chart beside frozen rows is seen whole until the sheet is scrolled', async () => {
  const chart = { id: 'a', type: 'col', ref: 'A3:C5', x: 400, y: 30, w: 300, h: 300 } as const
  const { page } = await suite.sheet({ cells, freezeR: 4, freezeC: 1, charts: [chart] })
  const grid = await page.locator('.grid-box').boundingBox()
  // The topmost element at that point is asked for, because a chart that has gone under the frozen
  // rows is still in the document. The four rows end about 106 below the top of the grid, so a
  // point 60 below it lies over them.
  const isSeen = () =>
    page.evaluate(
      ([x = 0, y = 0]) => document.elementFromPoint(x, y)?.closest('.chart-box') !== null,
      [(grid?.x ?? 0) + 450, (grid?.y ?? 0) + 60],
    )
  await expect.poll(isSeen).toBe(true)
  // The wheel turns whatever is under the mouse, so the mouse has to be over the grid first.
  await page.mouse.move(600, 500)
  await page.mouse.wheel(0, 100)
  await expect.poll(isSeen).toBe(false)
  await page.mouse.wheel(0, -100)
  await expect.poll(isSeen).toBe(true)
})
