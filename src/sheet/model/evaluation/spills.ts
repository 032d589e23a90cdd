// Arrays that formulas spill over the empty cells beside them. An empty cell can't know by itself whether
// something spills over it, so before the first one is read after a change, every formula of the sheet that
// may give an array is evaluated in reading order. One that read blanks which a later spill covers is
// computed again with the placed spills known, for a few rounds.

import { addr, MAXC, MAXR, parseAddr } from '../../../formula/addresses'
import { full } from '../../../formula/arrays'
import type { FormulaAst } from '../../../formula/syntax/tree'
import { E, isArr, type Scalar, type Value } from '../../../formula/values'
import { overlap } from '../areas/areas'
import { cellAt, type Extent, everyCell, isFormula, placeKey, takeChangedTexts } from '../cells'
import type { CellArea, SheetModel } from '../workbook'
import { formulaMayGiveArray } from './may-give-array'

export interface SpilledCell {
  /** The anchor. */
  r: number
  c: number
  value: Scalar
}

interface SheetSpills extends Extent {
  anchors: Map<number, CellArea>
  cover: Map<number, SpilledCell>
}

interface Placed {
  sheets: Map<number, SheetSpills>
  ready: Set<number>
  /** Sheets whose spills are being placed at this moment. */
  busy: Map<number, Seen>
  /** An array found something in its way. */
  refused: boolean
}

const nothingPlaced = (): Placed => ({ sheets: new Map(), ready: new Set(), busy: new Map(), refused: false })

export interface Spills {
  /** The value spilled over an empty cell; undefined when nothing covers it. */
  at(si: number, r: number, c: number): Scalar | undefined
  /** The anchor whose array covers a cell, the cell itself left out. */
  coverOf(si: number, r: number, c: number): SpilledCell | undefined
  anchorArea(si: number, r: number, c: number): CellArea | undefined
  /** Records what a formula gave, an array over its neighbours, and gives the value its own cell shows. */
  place(si: number, r: number, c: number, result: Value): Scalar
  /** All spills of a sheet, placed. */
  of(si: number): Pick<SheetSpills, 'anchors' | 'cover'>
  extent(si: number): Extent
  /** Spills of the sheet are being placed at this moment: blanks are not final. */
  placing(si: number): boolean
  /** No formula gives more than one cell, nor wants to. */
  readonly none: boolean
  forget(): void
  takeOut(): Placed
  putBack(placed: Placed): void
}

/**
 * What was first read of a sheet while its spills were being placed. It must still hold at the end, since values
 * and ranges made of it are kept.
 */
interface Seen {
  cells: Map<number, Scalar | undefined>
  extent: Extent | null
}

interface Host {
  sheetAt(si: number): SheetModel | undefined
  tree(formula: string): FormulaAst
  value(si: number, r: number, c: number): Scalar | undefined
  aside<T>(task: () => T): T
  forgetValues(): void
}

/** Each settles one more array that reads what a later one spills. Arrays that feed each other never settle. */
const ROUNDS = 12

/** Whether a merge has no more than the first cell in common with an area. */
const onlyMeetsAnchor = (merge: CellArea, { r1, c1, r2, c2 }: CellArea): boolean =>
  Math.min(merge.r2, r2) === r1 && Math.min(merge.c2, c2) === c1

export function createSpills(host: Host): Spills {
  let placed: Placed = nothingPlaced()
  const candidates = new WeakMap<SheetModel['cells'], Set<string>>()

  function sheetSpills(si: number): SheetSpills {
    let spills = placed.sheets.get(si)
    if (!spills) {
      spills = { anchors: new Map(), cover: new Map(), rows: 0, cols: 0 }
      placed.sheets.set(si, spills)
    }
    return spills
  }

  /** Evaluates the formulas that may spill, once between two changes. */
  function ensure(si: number): void {
    if (placed.ready.has(si)) return
    placed.ready.add(si)
    const sheet = host.sheetAt(si)
    const anchors = sheet ? arrayFormulas(sheet) : []
    if (anchors.length === 0) return
    host.aside(() => {
      for (let round = 0; round < ROUNDS; round++) {
        const seen: Seen = { cells: new Map(), extent: null }
        const readyBefore = new Set(placed.ready)
        placed.busy.set(si, seen)
        try {
          for (const { r, c } of anchors) host.value(si, r, c)
        } finally {
          placed.busy.delete(si)
        }
        if (!outdated(si, seen)) return
        host.forgetValues()
        for (const other of placed.ready) if (!readyBefore.has(other)) placed.ready.delete(other)
      }
    })
  }

  /** True when something that was read has been covered or changed since. */
  function outdated(si: number, seen: Seen): boolean {
    const { cover, rows, cols } = sheetSpills(si)
    if (seen.extent && (rows > seen.extent.rows || cols > seen.extent.cols)) return true
    for (const [cell, value] of seen.cells) if (cover.get(cell)?.value !== value) return true
    return false
  }

  /** The sheet's formulas that may give an array, in reading order. */
  function arrayFormulas(sheet: SheetModel): { r: number; c: number }[] {
    const changed = takeChangedTexts(sheet)
    let known = candidates.get(sheet.cells)
    const look = (address: string, into: Set<string>) => {
      const place = parseAddr(address)
      const text = place && cellAt(sheet, place.r, place.c)?.v
      if (isFormula(text) && formulaMayGiveArray(text, host.tree)) into.add(address)
      else into.delete(address)
    }
    if (known && changed) for (const address of changed) look(address, known)
    else {
      const found = new Set<string>()
      everyCell(sheet, ({ v }, r, c) => {
        if (isFormula(v) && formulaMayGiveArray(v, host.tree)) found.add(addr(r, c))
      })
      known = found
      candidates.set(sheet.cells, known)
    }
    const places = []
    for (const address of known) {
      const at = parseAddr(address)
      if (at) places.push(at)
    }
    return places.sort((a, b) => a.r - b.r || a.c - b.c)
  }

  function place(si: number, r: number, c: number, result: Value): Scalar {
    // Where areas overlap, the order on the sheet decides, not which cell is asked for first.
    if (isArr(result)) ensure(si)
    lift(si, r, c)
    if (!isArr(result)) return result
    const rows = full(result)
    const [height, width] = [rows.length, rows[0]?.length ?? 0]
    if (height === 0 || width === 0) return E.CALC
    const own = rows[0]?.[0] ?? 0
    if (height === 1 && width === 1) return own
    const refuse = (): Scalar => {
      placed.refused = true
      return E.SPILL
    }
    if (r + height - 1 > MAXR || c + width - 1 > MAXC) return refuse()
    const spills = sheetSpills(si)
    const sheet = host.sheetAt(si)
    const area = { r1: r, c1: c, r2: r + height - 1, c2: c + width - 1 }
    if (!sheet || blocked(sheet, spills, area)) return refuse()
    spills.anchors.set(placeKey(r, c), area)
    for (const [i, row] of rows.entries())
      for (let j = 0; j < width; j++)
        if (i || j) spills.cover.set(placeKey(r + i, c + j), { r, c, value: row[j] ?? 0 })
    spills.rows = Math.max(spills.rows, r + height)
    spills.cols = Math.max(spills.cols, c + width)
    return own
  }

  /** Takes away what the same anchor spilled in an earlier round. */
  function lift(si: number, r: number, c: number): void {
    const spills = placed.sheets.get(si)
    const area = spills?.anchors.get(placeKey(r, c))
    if (!spills || !area) return
    spills.anchors.delete(placeKey(r, c))
    for (let i = area.r1; i <= area.r2; i++)
      for (let j = area.c1; j <= area.c2; j++) spills.cover.delete(placeKey(i, j))
  }

  /** Whether a value, another spill or a merge stands in the way. */
  function blocked(sheet: SheetModel, spills: SheetSpills, area: CellArea): boolean {
    const { r1, c1, r2, c2 } = area
    if (sheet.merges.some(merge => overlap(merge, area) && !onlyMeetsAnchor(merge, area))) return true
    for (let r = r1; r <= r2; r++)
      for (let c = c1; c <= c2; c++) {
        if (r === r1 && c === c1) continue
        if (cellAt(sheet, r, c)?.v || spills.cover.has(placeKey(r, c))) return true
      }
    return false
  }

  return {
    at(si, r, c) {
      ensure(si)
      const key = placeKey(r, c)
      const covered = placed.sheets.get(si)?.cover.get(key)
      const seen = placed.busy.get(si)?.cells
      if (seen && !seen.has(key)) seen.set(key, covered?.value)
      return covered?.value
    },
    coverOf(si, r, c) {
      ensure(si)
      return placed.sheets.get(si)?.cover.get(placeKey(r, c))
    },
    anchorArea: (si, r, c) => placed.sheets.get(si)?.anchors.get(placeKey(r, c)),
    place,
    of(si) {
      ensure(si)
      return sheetSpills(si)
    },
    extent(si) {
      ensure(si)
      const { rows, cols } = sheetSpills(si)
      const placing = placed.busy.get(si)
      if (placing) placing.extent ??= { rows, cols }
      return { rows, cols }
    },
    placing: si => placed.busy.has(si),
    get none() {
      return !placed.refused && ![...placed.sheets.values()].some(({ anchors }) => anchors.size > 0)
    },
    forget() {
      placed = nothingPlaced()
    },
    takeOut() {
      const kept = placed
      placed = nothingPlaced()
      return kept
    },
    putBack(kept) {
      placed = kept
    },
  }
}
