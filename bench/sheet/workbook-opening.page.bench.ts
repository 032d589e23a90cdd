// A workbook of a million cells from the home page to its first cells, beside LibreOffice and beside a small workbook.
import { execFileSync, spawn } from 'node:child_process'
import { mkdtempSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import type { Page } from 'playwright-core'
import { afterAll, expect, test } from 'vitest'
import { writeWorkbook } from '../../src/sheetformats/write-workbook'
import { createCellMap } from '../../src/workbook/cells'
import { createEvaluation } from '../../src/workbook/evaluation/evaluation'
import { newSheet, type Workbook } from '../../src/workbook/workbook'
import { startSuite } from '../../tests/suite'

const suite = startSuite()
const folder = mkdtempSync(join(tmpdir(), 'kelvara-'))
afterAll(() => rmSync(folder, { recursive: true }))

const CITIES = ['Toshkent', 'Samarqand', 'Buxoro', 'Xiva', 'Fargʻona', 'Andijon', 'Namangan', 'Nukus']
const money = { nf: '#,##0.00 "soʻm"' }
const date = { fmt: 'date' } as const

/** Ten columns of numbers, dates, texts, amounts and formulas. */
async function sales(rows: number): Promise<string> {
  const cells = createCellMap()
  for (let r = 0; r < rows; r++) {
    const price = String(1000 + ((r * 7919) % 90_000))
    const texts = [
      String(r + 1),
      String(45_000 + (r % 700)),
      CITIES[r % 8],
      `Mijoz ${r % 300}`,
      `Tovar ${r % 90}`,
    ]
    for (const [c, v = ''] of texts.entries()) cells.put(r, c, c === 1 ? { v, s: date } : { v })
    cells.put(r, 5, { v: String((r * 31) % 500) })
    cells.put(r, 6, { v: price, s: money })
    cells.put(r, 7, { v: '0.05', s: { fmt: 'percent' } })
    cells.put(r, 8, { v: `=F${r + 1}*G${r + 1}*(1-H${r + 1})`, s: money })
    cells.put(r, 9, { v: `INV-${r}` })
  }
  const workbook: Workbook = { sheets: [{ ...newSheet('Savdo'), cells: cells.cells }], active: 0 }
  const { bytes } = await writeWorkbook(workbook, createEvaluation({ workbook: () => workbook }))
  const path = join(folder, `savdo${rows}.xlsx`)
  writeFileSync(path, bytes)
  return path
}

const peakOf = (pid: string | number): number => {
  try {
    return Number(/VmHWM:\s+(\d+)/.exec(readFileSync(`/proc/${pid}/status`, 'utf8'))?.[1] ?? 0) / 1024
  } catch {
    return 0 // It has just ended.
  }
}

interface Opening {
  ms: number
  /** The most memory that its process held, in MB (Linux tells it). */
  memory: number
  /** How long the page stood still at most, in ms. */
  pause: number
}

async function openHere(path: string): Promise<Opening> {
  const page = await suite.open('index.html', {
    before: () => {
      const pauses: number[] = []
      Object.assign(globalThis, { pauses })
      new PerformanceObserver(list => {
        for (const { duration } of list.getEntries()) pauses.push(duration)
      }).observe({ entryTypes: ['longtask'] })
    },
    expected: /./,
  })
  await page.evaluate(() => {
    document.body.append(Object.assign(document.createElement('input'), { type: 'file', id: 'dropped' }))
  })
  await page.setInputFiles('#dropped', path)
  const start = performance.now()
  await page.evaluate(() => {
    const dataTransfer = new DataTransfer()
    for (const file of document.querySelector<HTMLInputElement>('#dropped')?.files ?? [])
      dataTransfer.items.add(file)
    document.body.dispatchEvent(new DragEvent('drop', { bubbles: true, cancelable: true, dataTransfer }))
  })
  await page.waitForURL(/sheet\.html/, { waitUntil: 'commit' })
  await page.waitForFunction(
    () => document.querySelector('#grid td[data-c]')?.textContent && !document.querySelector('main')?.inert,
  )
  const ms = performance.now() - start
  // The first version is kept, and the page looks through the workbook.
  await page.waitForTimeout(3000)
  const pauses = await page.evaluate(() => (globalThis as unknown as { pauses: number[] }).pauses)
  const memory = await memoryOf(page)
  await page.context().close()
  return { ms, memory, pause: Math.max(0, ...pauses) }
}

async function memoryOf(page: Page): Promise<number> {
  expect(page.context().pages()).toHaveLength(1)
  const browser = await suite.browser().newBrowserCDPSession()
  const { processInfo } = await browser.send('SystemInfo.getProcessInfo')
  return Math.max(...processInfo.filter(({ type }) => type === 'renderer').map(({ id }) => peakOf(id)))
}

/** The most that a process or one that it started has held. */
function peakBelow(pid: string): number {
  let children: string[] = []
  try {
    // Each thread knows those that it has started itself.
    children = readdirSync(`/proc/${pid}/task`).flatMap(thread =>
      readFileSync(`/proc/${pid}/task/${thread}/children`, 'utf8').split(' ').filter(Boolean),
    )
  } catch {
    // It has just ended.
  }
  return Math.max(peakOf(pid), ...children.map(peakBelow))
}

/** It draws the first page: that is the least it can be asked for. */
async function openInOffice(path: string): Promise<Omit<Opening, 'pause'>> {
  const profile = `-env:UserInstallation=file://${folder}/office`
  const start = performance.now()
  const office = spawn('soffice', [profile, '--headless', '--convert-to', 'png', '--outdir', folder, path])
  let memory = 0
  const watch = setInterval(() => {
    memory = Math.max(memory, peakBelow(String(office.pid)))
  }, 100)
  await new Promise(resolve => office.on('close', resolve))
  clearInterval(watch)
  return { ms: performance.now() - start, memory }
}

const hasOffice = (): boolean => {
  try {
    return execFileSync('soffice', ['--version'], { encoding: 'utf8' }).includes('LibreOffice')
  } catch {
    return false
  }
}

test('a million cells open without a long pause, and no later than in a LibreOffice that has to start', async () => {
  const [small, large] = [await sales(20), await sales(100_000)]
  // Both have started once before.
  const first = await openHere(small)
  const here = await openHere(large)
  console.log('here', here, 'a small workbook', first)
  // The page's own start is the longest pause of a small workbook.
  expect(here.pause).toBeLessThan(2 * Math.max(first.pause, 100))
  if (!hasOffice()) return
  await openInOffice(small)
  const office = await openInOffice(large)
  console.log('LibreOffice', office)
  expect(here.ms).toBeLessThan(office.ms)
  expect(here.memory).toBeLessThan(2 * office.memory)
})
