// The spreadsheet as programs see it, such as the one that makes the samples.
import { isRound } from '../../charts/kinds'
import type { KeptDocument } from '../../editor/document/keep-document'
import { parseAddr } from '../../formula/addresses'
import { loadHelp } from '../../formula/help/help'
import { isErr } from '../../formula/values'
import type { CsvOptions } from '../../sheetformats/text/csv'
import { publish } from '../../shell/base/publish'
import { cellAt } from '../../workbook/cells'
import { chartData, limitPoints } from '../../workbook/charts/chart-data'
import { display } from '../../workbook/values/display'
import type { Workbook } from '../../workbook/workbook'
import { insertExample } from '../assist/guide/example-sheet'
import type { FormulaGuide } from '../assist/guide/guide'
import { areaBetween } from '../grid/places/merges'
import { fillTarget } from '../input/mouse'
import { buildPrint, printTable } from '../print/print-table'
import { run } from '../screen/commands'
import type { Place, SheetScreen } from '../screen/screen'
import { loadFormats } from './formats'
import { saveExt, type WrittenFormat, writeFile } from './write-file'

/**
 * Turns an address that can't be parsed into a RangeError, so that a caller's mistake stops the
 * call before a cell is read or written.
 */
const placeOf = (address: string): Place => {
  const place = parseAddr(address)
  if (!place) throw new RangeError(`${address} is no address`)
  return place
}

/** Publishes the object; the result is to be called when the workbook is open. */
export function publishAutomation(
  screen: SheetScreen,
  document: KeptDocument<'sheet'>,
  guide: FormulaGuide,
): () => void {
  const view = {
    ready: false,
    // Getters read the screen at each access, so they stay right after `open` or `loadWb` has put
    // another workbook in place. This one hands out the open workbook itself, not a copy.
    get wb() {
      return screen.workbook
    },
    get cur() {
      return screen.current
    },
    get sel() {
      // A copy, so that a caller who alters it doesn't alter the screen's own selection; `act`
      // does the same.
      return { ...screen.selection }
    },
    get act() {
      return { ...screen.active }
    },
    fx: {
      loadHelp,
      insertExample: (name: string) => insertExample(screen, name),
      formulaGuide: guide.open,
      closeGuide: guide.close,
    },
    /** Without a question; delimited texts may come with their options. */
    async open(ext: string, bytes: Uint8Array, options?: CsvOptions) {
      const { readCsv, readSheetFile } = await loadFormats()
      // The options count for "csv" alone; any other extension goes to the general reader without
      // them.
      const read = ext === 'csv' ? readCsv(bytes, options) : readSheetFile(bytes, ext, false)
      // The screen keeps its workbook until reading has succeeded: a failure rejects the promise
      // before `replace` is reached. The new workbook starts on its first sheet, whichever one the
      // file names as active.
      screen.replace({ ...(await read).workbook, active: 0 })
    },
    build: async (ext: WrittenFormat) => (await writeFile(screen, ext)).blob,
    loadWb(workbook: Workbook, name?: string) {
      // Plain data, also of a workbook that is open.
      screen.replace({ ...(JSON.parse(JSON.stringify(workbook)) as Workbook), active: 0 })
      // Without a name the document goes on showing the one it has.
      if (name) document.name.show(name)
    },
    saveExt: () => saveExt(screen.workbook, document.record),
    input: (address: string, text: string) => screen.edit.write(placeOf(address), text),
    // Gives the text as the cell's style displays it, and an empty text when there is no sheet
    // with that index. The default sheet is looked up at each call, so it is the one shown at that
    // moment.
    text(address: string, sheet = screen.current) {
      const { r, c } = placeOf(address)
      const owner = screen.workbook.sheets[sheet]
      return owner ? display(screen.evaluation.value(sheet, r, c), cellAt(owner, r, c)?.s).text : ''
    },
    value(address: string, sheet = screen.current) {
      const { r, c } = placeOf(address)
      const value = screen.evaluation.value(sheet, r, c)
      // An error is handed out as its `err` field instead of the error object; other values pass
      // as they are, without the cell's format.
      return isErr(value) ? value.err : value
    },
    select(first: string, last = first) {
      screen.goTo(placeOf(first))
      screen.select(placeOf(first), placeOf(last))
    },
    sheet: (index: number) => screen.showSheet(index),
    refresh: () => screen.changed({ names: true, layout: true }),
    cmd: (name: string) => run(screen, name),
    undo: () => screen.undo(),
    redo: () => screen.redo(),
    printTable: (sheet?: number) => printTable(screen, sheet, document.name.get()),
    buildPrint: (sheet?: number) => buildPrint(screen, sheet, document.name.get()),
    /** What a chart of the current sheet shows; as much of it as a drawing can when `draw` is set. */
    chartPoints(index: number, draw = false) {
      // An index without a chart leads to null, not to an exception.
      const chart = screen.sheet.charts[index]
      const source = { workbook: screen.workbook, evaluation: screen.evaluation, sheet: screen.current }
      const data = chart ? chartData(chart, source, draw) : null
      // Points are limited only for drawing; otherwise the data is returned just as `chartData`
      // gives it.
      return chart && data && draw ? limitPoints(data, isRound(chart)) : data
    },
    fill(first: string, last: string, to: string) {
      const source = areaBetween(placeOf(first), placeOf(last))
      const target = fillTarget(source, placeOf(to))
      // When `fillTarget` finds no area to fill for the cell `to`, the call does nothing.
      if (target) screen.hooks.fill(source, target)
    },
  }
  // The object can be reached from here on, while `ready` is still false. Programs have to wait
  // until it turns true, which happens when the caller of `publishAutomation` runs the returned
  // function.
  publish({ KelvaraSheetView: view })
  return () => {
    view.ready = true
  }
}
