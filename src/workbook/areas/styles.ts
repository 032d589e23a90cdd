// Changing the looks of an area. Whole rows and columns keep theirs for what comes later too, and styles never hold
// what is the default anyway.

import { cellAt, type Extent, editCell, forCells, isFormula, isVast, putCell } from '../cells'
import { isSame, lookOfLines, type Restyle, styleLines } from '../line-looks'
import { literal } from '../values/literal'
import { rawForEdit } from '../values/typed-input'
import type { CellArea, CellStyle, SheetModel } from '../workbook'
import { usedPart, wholeLinesUsed } from './areas'

/** Changes the style of every cell of an area, in place. What doesn't ask for the place gives equal looks to equal cells. */
export function styleCells(
  sheet: SheetModel,
  area: CellArea,
  used: Extent,
  change: (style: CellStyle, r: number, c: number) => void,
): void {
  const known = change.length < 2 ? new Map<CellStyle, CellStyle>() : undefined
  const restyled: Restyle = (before, r, c) => {
    const made = known?.get(before)
    if (made) return made
    const style = { ...before }
    change(style, r, c)
    const tidied = tidy(style)
    known?.set(before, tidied)
    return tidied
  }
  const { rowS, colS } = sheet
  const before = { ...sheet, rowS, colS }
  styleLines(sheet, area, restyled)

  const restyle = (r: number, c: number): void => {
    const cell = cellAt(before, r, c)
    const s = restyled(cell?.s ?? PLAIN, r, c)
    const look = lookOfLines(sheet, r, c)
    // Most cells of a whole row or column need no record for it.
    if (look && cell === lookOfLines(before, r, c) && isSame(look.s, s)) return
    putCell(sheet, r, c, cell ?? {}, s)
  }
  const restyleAll = (part: CellArea): void => {
    // Nobody means to fill millions of empty cells, and no memory would hold them.
    if (isVast(part)) forCells(sheet, part, (_, r, c) => restyle(r, c))
    else for (let r = part.r1; r <= part.r2; r++) for (let c = part.c1; c <= part.c2; c++) restyle(r, c)
  }
  const part = wholeLinesUsed(area, used)
  restyleAll(part)
  // Beyond what is used, lines that cross have looks of their own.
  if (part.r2 < area.r2)
    for (const { first, last } of rowS ?? [])
      if (last > part.r2) restyleAll({ ...part, r1: Math.max(first, part.r2 + 1), r2: last })
  if (part.c2 < area.c2)
    for (const { first, last } of colS ?? [])
      if (last > part.c2) restyleAll({ ...part, c1: Math.max(first, part.c2 + 1), c2: last })
}

const PLAIN: CellStyle = {}

/** The style without keys that say nothing. */
function tidy(style: CellStyle): CellStyle {
  const isSet = ([, value]: [string, unknown]): boolean =>
    value !== undefined && value !== null && value !== false && value !== ''
  const tidied: CellStyle = Object.fromEntries(Object.entries(style).filter(isSet))
  if (tidied.fs === 11) delete tidied.fs
  if (tidied.ff === 'Calibri') delete tidied.ff
  if (tidied.bd) {
    tidied.bd = Object.fromEntries(Object.entries(tidied.bd).filter(isSet))
    if (Object.keys(tidied.bd).length === 0) delete tidied.bd
  }
  return tidied
}

export type BorderPreset =
  'all' | 'outline' | 'thick' | 'bottom' | 'dbottom' | 'top' | 'left' | 'right' | 'none'

/** Which outer sides a preset draws, and how. */
const OUTER: Record<Exclude<BorderPreset, 'all' | 'none'>, NonNullable<CellStyle['bd']>> = {
  outline: { t: 1, r: 1, b: 1, l: 1 },
  thick: { t: 2, r: 2, b: 2, l: 2 },
  bottom: { b: 1 },
  dbottom: { b: 3 },
  top: { t: 1 },
  left: { l: 1 },
  right: { r: 1 },
}

export function setBorders(sheet: SheetModel, area: CellArea, used: Extent, preset: BorderPreset): void {
  styleCells(sheet, area, used, (style, r, c) => {
    if (preset === 'none') delete style.bd
    else if (preset === 'all') style.bd = { ...OUTER.outline }
    else {
      const { t, r: right, b, l } = OUTER[preset]
      style.bd = {
        ...style.bd,
        ...(t && r === area.r1 && { t }),
        ...(right && c === area.c2 && { r: right }),
        ...(b && r === area.r2 && { b }),
        ...(l && c === area.c1 && { l }),
      }
    }
  })
}

/** The looks of an area, to be given to others; they repeat over a larger one. */
export type CapturedStyles = readonly (readonly (CellStyle | undefined)[])[]

const MOST_CAPTURED = 51

export function captureStyles(sheet: SheetModel, area: CellArea, used: Extent): CapturedStyles {
  const { r1, c1, r2, c2 } = usedPart(area, used)
  return Array.from({ length: Math.min(r2 - r1 + 1, MOST_CAPTURED) }, (_, i) =>
    Array.from({ length: Math.min(c2 - c1 + 1, MOST_CAPTURED) }, (_, j) => cellAt(sheet, r1 + i, c1 + j)?.s),
  )
}

export function applyStyles(sheet: SheetModel, area: CellArea, used: Extent, styles: CapturedStyles): void {
  styleCells(sheet, area, used, (style, r, c) => {
    const row = styles[(r - area.r1) % styles.length] ?? []
    for (const key of Object.keys(style)) delete style[key as keyof CellStyle]
    Object.assign(style, row[(c - area.c1) % row.length])
  })
}

/** Gives an area a format code; "General" takes every number format away, "@" turns numbers into texts. */
export function setFormatCode(sheet: SheetModel, area: CellArea, used: Extent, code: string): void {
  const general = code.toLowerCase() === 'general'
  const text = code === '@'
  styleCells(sheet, area, used, style => {
    for (const key of ['nf', 'fmt', 'dec', 'th', 'cur'] as const) delete style[key]
    if (!general) style.nf = code
    if (text) style.fmt = 'text'
  })
  if (!text) return
  forCells(sheet, wholeLinesUsed(area, used), (cell, r, c) => {
    if (isFormula(cell.v) || typeof literal(cell.v) !== 'number') return
    editCell(sheet, r, c, changed => {
      changed.v = `'${rawForEdit(changed)}`
    })
  })
}
