// Arrays that formulas spill over the empty cells beside them. This is the record of what lies where; when it changes, the
// cells concerned are told, and whoever read them is computed again (`upkeep.ts`). Where two areas overlap, the anchor that
// comes first on the sheet has its way, whichever was computed first.

import { MAXC, MAXR } from '../../formula/addresses'
import { full, mk } from '../../formula/arrays'
import { E, isArr, type Scalar, type Value } from '../../formula/values'
import { overlap } from '../areas/areas'
import { cellAt, type Extent, placeKey, placeOf } from '../cells'
import type { CellArea, SheetModel } from '../workbook'

/** What a formula gave, and where it wants to be. */
interface Spill {
  /** Those of the anchor. */
  r: number
  c: number
  area: CellArea
  rows: Scalar[][]
  /** Something stands in its way. */
  refused: boolean
}

interface SheetSpills {
  /** By the anchor's place. */
  all: Map<number, Spill>
  refused: Map<number, Spill>
  /** What covers a cell, the anchor's own left out. */
  cover: Map<number, Spill>
  extent: Extent | null
}

export interface SpilledCell {
  r: number
  c: number
  value: Scalar
}

interface Changed {
  /** They show something else now. */
  cells: Set<number>
  /** Something went out of their way, or came into it: they have to try again. */
  anchors: Set<number>
  /** The anchors whose arrays came, went or changed. */
  moved: Set<number>
}

export interface Spills {
  /** Records what a formula gave, an array over its neighbours, and gives the value that its own cell shows. */
  place(si: number, r: number, c: number, result: Value): Scalar
  anchorOf(si: number, r: number, c: number): { r: number; c: number } | undefined
  spilled(si: number, r: number, c: number): Scalar | undefined
  /** The array that a formula gave, also when it has no room. */
  result(si: number, r: number, c: number): Value | undefined
  /** Where an anchor's array lies. */
  area(si: number, r: number, c: number): CellArea | undefined
  /** The cells that an anchor's array covers, itself left out. */
  coveredBy(si: number, r: number, c: number): Iterable<number>
  /** The cells that show a part of an array, without the anchors. */
  cells(si: number): Iterable<SpilledCell>
  extent(si: number): Extent
  /** Takes an array away before its formula is computed anew. */
  lift(si: number, r: number, c: number): void
  /** The anchors that a text in this cell concerns: whose arrays cover it or want to. */
  concerned(si: number, r: number, c: number): Iterable<number>
  /** What has changed since it was asked for last. */
  takeChanged(): Changed | null
  /** There is something to take. */
  readonly isChanged: boolean
  /** Some formula gives more than one cell, or wants to. */
  readonly any: boolean
  forget(): void
}

/** Whether a merge has no more than the first cell in common with an area. */
const onlyMeetsAnchor = (merge: CellArea, { r1, c1, r2, c2 }: CellArea): boolean =>
  Math.min(merge.r2, r2) === r1 && Math.min(merge.c2, c2) === c1

const comesBefore = (a: { r: number; c: number }, b: { r: number; c: number }): boolean =>
  a.r < b.r || (a.r === b.r && a.c < b.c)

const elementOf = ({ r, c, rows }: Spill, row: number, col: number): Scalar => rows[row - r]?.[col - c] ?? 0

interface Host {
  sheetAt(si: number): SheetModel | undefined
  /** Told at once, so that nobody goes on with what a cell showed before. */
  cellChanged(si: number, r: number, c: number): void
}

export function createSpills({ sheetAt, cellChanged }: Host): Spills {
  let sheets = new Map<number, SheetSpills>()
  let cells = new Set<number>()
  let anchors = new Set<number>()
  let moved = new Set<number>()

  function sheetSpills(si: number): SheetSpills {
    let spills = sheets.get(si)
    if (!spills) {
      spills = { all: new Map(), refused: new Map(), cover: new Map(), extent: null }
      sheets.set(si, spills)
    }
    return spills
  }

  function change(si: number, r: number, c: number, anchor: number): void {
    cells.add(placeKey(r, c, si))
    moved.add(anchor + placeKey(0, 0, si))
    cellChanged(si, r, c)
  }

  function place(si: number, r: number, c: number, result: Value): Scalar {
    if (!isArr(result)) {
      if (sheets.size > 0) lift(si, r, c)
      return result
    }
    const rows = full(result)
    const [height, width] = [rows.length, rows[0]?.length ?? 0]
    const own = rows[0]?.[0] ?? 0
    const area = { r1: r, c1: c, r2: r + height - 1, c2: c + width - 1 }
    if (height * width < 2 || area.r2 > MAXR || area.c2 > MAXC) {
      lift(si, r, c)
      return height * width === 0 ? E.CALC : height * width === 1 ? own : E.SPILL
    }
    const spill = { r, c, area, rows, refused: false }
    spill.refused = isBlocked(si, spill)
    put(si, spill)
    return spill.refused ? E.SPILL : own
  }

  /** Whether a value, a merge or an array of an earlier anchor stands in the way. */
  function isBlocked(si: number, { r, c, area }: Spill): boolean {
    const sheet = sheetAt(si)
    const { cover } = sheetSpills(si)
    if (!sheet || sheet.merges.some(merge => overlap(merge, area) && !onlyMeetsAnchor(merge, area)))
      return true
    for (let row = area.r1; row <= area.r2; row++)
      for (let col = area.c1; col <= area.c2; col++) {
        if (row === r && col === c) continue
        if (cellAt(sheet, row, col)?.v) return true
        const other = cover.size > 0 && cover.get(placeKey(row, col))
        if (other && comesBefore(other, { r, c })) return true
      }
    return false
  }

  /** Records an array in place of what the same anchor gave before. */
  function put(si: number, spill: Spill): void {
    const { r, c, area, rows } = spill
    const spills = sheetSpills(si)
    const key = placeKey(r, c)
    const before = spills.all.get(key)
    spills.all.set(key, spill)
    if (spill.refused) spills.refused.set(key, spill)
    else {
      spills.refused.delete(key)
      for (let row = area.r1; row <= area.r2; row++)
        for (let col = area.c1; col <= area.c2; col++) {
          if (row === r && col === c) continue
          const cell = placeKey(row, col)
          const other = spills.cover.get(cell)
          spills.cover.set(cell, spill)
          if (other && other !== before) anchors.add(placeKey(other.r, other.c, si))
          if (!other || elementOf(other, row, col) !== (rows[row - r]?.[col - c] ?? 0))
            change(si, row, col, key)
        }
    }
    if (before) uncover(si, before)
    spills.extent = null
  }

  /** Frees the cells that an array still covers, for others that wait for them. */
  function uncover(si: number, { r, c, area, refused }: Spill): void {
    if (refused) return
    const spills = sheetSpills(si)
    let freed = false
    for (let row = area.r1; row <= area.r2; row++)
      for (let col = area.c1; col <= area.c2; col++) {
        const cell = placeKey(row, col)
        const cover = spills.cover.get(cell)
        if (!cover || cover.r !== r || cover.c !== c || cover === spills.all.get(placeKey(r, c))) continue
        spills.cover.delete(cell)
        change(si, row, col, placeKey(r, c))
        freed = true
      }
    if (!freed) return
    for (const other of spills.refused.values())
      if ((other.r !== r || other.c !== c) && overlap(other.area, area))
        anchors.add(placeKey(other.r, other.c, si))
  }

  function lift(si: number, r: number, c: number): void {
    const spills = sheets.get(si)
    const key = placeKey(r, c)
    const before = spills?.all.get(key)
    if (!spills || !before) return
    spills.all.delete(key)
    spills.refused.delete(key)
    uncover(si, before)
    spills.extent = null
  }

  function* coveredCells(si: number): Iterable<SpilledCell> {
    for (const [key, spill] of sheets.get(si)?.cover ?? []) {
      const { r, c } = placeOf(key)
      yield { r, c, value: elementOf(spill, r, c) }
    }
  }

  return {
    place,
    lift,
    anchorOf: (si, r, c) => sheets.get(si)?.cover.get(placeKey(r, c)),
    spilled(si, r, c) {
      const spill = sheets.get(si)?.cover.get(placeKey(r, c))
      return spill && elementOf(spill, r, c)
    },
    result(si, r, c) {
      const spill = sheets.get(si)?.all.get(placeKey(r, c))
      return spill && mk(spill.rows)
    },
    area(si, r, c) {
      const spill = sheets.get(si)?.all.get(placeKey(r, c))
      return spill && !spill.refused ? spill.area : undefined
    },
    *coveredBy(si, r, c) {
      const spill = sheets.get(si)?.all.get(placeKey(r, c))
      if (!spill || spill.refused) return
      const { r1, c1, r2, c2 } = spill.area
      for (let row = r1; row <= r2; row++)
        for (let col = c1; col <= c2; col++) if (row !== r || col !== c) yield placeKey(row, col, si)
    },
    cells: coveredCells,
    extent(si) {
      const spills = sheets.get(si)
      if (!spills) return { rows: 0, cols: 0 }
      if (!spills.extent) {
        spills.extent = { rows: 0, cols: 0 }
        for (const { area, refused } of spills.all.values()) {
          if (refused) continue
          spills.extent.rows = Math.max(spills.extent.rows, area.r2 + 1)
          spills.extent.cols = Math.max(spills.extent.cols, area.c2 + 1)
        }
      }
      return spills.extent
    },
    *concerned(si, r, c) {
      const spills = sheets.get(si)
      if (!spills) return
      const over = spills.cover.get(placeKey(r, c))
      if (over) yield placeKey(over.r, over.c, si)
      for (const { r: row, c: col, area } of spills.refused.values())
        if (r >= area.r1 && r <= area.r2 && c >= area.c1 && c <= area.c2) yield placeKey(row, col, si)
    },
    takeChanged() {
      if (cells.size === 0 && anchors.size === 0) return null
      const changed = { cells, anchors, moved }
      moved = new Set()
      cells = new Set()
      anchors = new Set()
      return changed
    },
    get isChanged() {
      return cells.size > 0 || anchors.size > 0
    },
    get any() {
      return sheets.size > 0
    },
    forget() {
      moved = new Set()
      sheets = new Map()
      cells = new Set()
      anchors = new Set()
    },
  }
}
