// Opens workbooks in the built spreadsheet page, works them as a user does and reads what the user sees.
import type { Page } from 'playwright-core'
import type { CellRecord, SheetModel, Workbook } from '../../src/workbook/workbook'
import { type OpenOptions, type Suite, startSuite } from '../suite'

/**
 * Cells by address; a plain string is short for a record that has only a value.
 */
export type Cells = Record<string, string | CellRecord>
type SheetPart = Partial<Omit<SheetModel, 'cells'>> & { cells?: Cells }

export interface SheetPage {
  page: Page
  /** Presses keys one after the other: "Enter", "Control+ArrowDown"; what is in quotes is typed. */
  keys(...keys: string[]): Promise<void>
  /** What the cells show, by address. */
  shown(...addresses: string[]): Promise<string[]>
  /** What the formula bar shows for a cell, after going there. */
  raw(address: string): Promise<string>
  /** Goes to an address through the name box. */
  goTo(address: string): Promise<void>
  /** The address in the name box. */
  where(): Promise<string>
  /** The middle of a cell on the screen. */
  spot(address: string): Promise<{ x: number; y: number }>
  /** The workbook as it is stored. */
  stored(): Promise<Workbook>
}

export interface SheetSuite extends Suite {
  sheet(sheets?: SheetPart | readonly SheetPart[], options?: OpenOptions): Promise<SheetPage>
}

/**
 * Adds sheet to the general suite and keeps its other methods, so one suite opens both prepared
 * workbooks and other pages.
 */
export function startSheetSuite(): SheetSuite {
  const suite = startSuite()
  return {
    ...suite,
    // Takes one sheet, a list or nothing; nothing gives a single empty sheet. A name in the part
    // wins over "Varaq1", "Varaq2" and so on, while the converted cells replace those of the part.
    async sheet(sheets = {}, options = {}) {
      const workbook = {
        active: 0,
        sheets: [sheets].flat().map((part, i) => ({
          name: `Varaq${i + 1}`,
          ...part,
          cells: Object.fromEntries(
            Object.entries(part.cells ?? {}).map(([key, cell]) => [
              key,
              typeof cell === 'string' ? { v: cell } : cell,
            ]),
          ),
        })),
      }
      // The id must be the one under which storeRecord puts the workbook and stored reads it.
      const page = await suite.open('sheet.html?id=sinov', {
        ...options,
        async prepare(context) {
          await options.prepare?.(context)
          const writer = await context.newPage()
          // IndexedDB belongs to an origin, so the record has to be written from a page at the
          // same address. An icon will do for that and runs no script of the spreadsheet.
          await writer.goto(suite.address('brand/icon.svg'))
          await writer.evaluate(storeRecord, workbook)
          await writer.close()
        },
      })
      await page.waitForSelector('#grid [data-c]')
      // Keys go to the element in focus, so what is typed before the cell editor has it would be
      // lost.
      await page.waitForFunction(() => document.activeElement?.id === 'cellEditor')
      return sheetPage(page)
    },
  }
}

/** Runs in the page. */
async function storeRecord(wb: unknown): Promise<void> {
  // Sent to the browser as source text, the function can use nothing from outside its own body.
  // The stores are created only if the database is new.
  const opening = indexedDB.open('mavren-ofis', 2)
  opening.onupgradeneeded = () => {
    opening.result.createObjectStore('docs', { keyPath: 'id' })
    opening.result.createObjectStore('versions', { keyPath: 'vid' }).createIndex('docId', 'docId')
  }
  await new Promise(resolve => Object.assign(opening, { onsuccess: resolve }))
  const writing = opening.result.transaction('docs', 'readwrite')
  writing.objectStore('docs').put({ id: 'sinov', type: 'sheet', name: 'Sinov', wb, updated: 1 })
  // The end of the transaction is awaited, not just the success of the put: only then is the
  // record there for the next page.
  await new Promise(resolve => Object.assign(writing, { oncomplete: resolve }))
  opening.result.close()
}

/**
 * Row and column from 0. Letters are read as digits in base 26 from A = 1: AB is 1 * 26 + 2 - 1 =
 * 27. An address that doesn't match gives -1 for both, which finds no cell.
 */
const place = (address: string) => {
  const [, letters = '', row = ''] = /^([A-Z]+)(\d+)$/.exec(address) ?? []
  const column = [...letters].reduce((index, letter) => index * 26 + letter.charCodeAt(0) - 64, 0) - 1
  return { r: Number(row) - 1, c: column }
}

function sheetPage(page: Page): SheetPage {
  const cell = (address: string) => {
    const { r, c } = place(address)
    return page.locator(`#grid tr[data-r="${r}"] td[data-c="${c}"]`)
  }
  const self: SheetPage = {
    page,
    async keys(...keys) {
      for (const key of keys) {
        // The pattern also takes line breaks and inner quotes. Empty quotes give an empty string,
        // which types nothing, so the test is for undefined and not for falsy.
        const text = /^"(.*)"$/s.exec(key)?.[1]
        if (text === undefined) await page.keyboard.press(key)
        else await page.keyboard.type(text)
      }
    },
    shown: (...addresses) =>
      Promise.all(
        addresses.map(async address => (await cell(address).textContent())?.replaceAll('\u00a0', ' ') ?? ''),
      ),
    async goTo(address) {
      await page.fill('#nameBox', address)
      await page.press('#nameBox', 'Enter')
    },
    // The selection stays on the address afterwards, and the tests build on that.
    async raw(address) {
      await self.goTo(address)
      return page.inputValue('#fxInput')
    },
    where: () => page.inputValue('#nameBox'),
    async spot(address) {
      const box = await cell(address).boundingBox()
      if (!box) throw new Error(`${address} isn't on the screen`)
      return { x: box.x + box.width / 2, y: box.y + box.height / 2 }
    },
    async stored() {
      const workbook = await page.evaluate(async () => {
        // Pending changes are written first; without this the record read below could be older
        // than what was typed.
        await (globalThis as unknown as { KelvaraFlush(): Promise<unknown> }).KelvaraFlush()
        const opening = indexedDB.open('mavren-ofis')
        await new Promise(resolve => Object.assign(opening, { onsuccess: resolve }))
        const reading = opening.result.transaction('docs').objectStore('docs').get('sinov')
        await new Promise(resolve => Object.assign(reading, { onsuccess: resolve }))
        opening.result.close()
        return reading.result.wbs
      })
      // The record keeps each sheet as a JSON text of its own, beside one for the rest of the
      // workbook; they are put together again here.
      return { ...JSON.parse(workbook.rest), sheets: workbook.sheets.map((text: string) => JSON.parse(text)) }
    },
  }
  return self
}
