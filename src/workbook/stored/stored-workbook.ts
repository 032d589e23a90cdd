// The workbook as its record and its versions keep it. The cells of a large sheet stand beside them in pieces, and each is
// written once: after an entry one short text is new, and versions share what did not change.
import { addr } from '../../formula/addresses'
import { createBreath } from '../../shell/base/breath'
import { type Columns, cellsIn, lengthOf, PIECE, type Piece } from '../cell-store'
import { cellsOf } from '../cells'
import type { Snapshot } from '../undo/history'
import type { SheetState } from '../undo/sheet-states'
import type { CellStyle, KeptFile, Workbook } from '../workbook'
import { packCells, unpackCells } from './packed-cells'

/** For each column the names of its pieces, null where there is none. */
type PieceNames = readonly (readonly (string | null)[])[]

export interface StoredWorkbook {
  /** One JSON text for each sheet; that of a large one says nothing of its cells. */
  readonly sheets: readonly string[]
  /** The workbook without its sheets, as JSON, and the sheet that is shown. */
  readonly rest: string
  readonly cur: number
  /** Where the cells of large sheets are, by sheet. */
  readonly pieces?: readonly (PieceNames | null)[]
  /** Where the parts of an opened file are. */
  readonly kept?: string
}

/** What stands beside the workbook. */
export type Beside = Pick<StoredWorkbook, 'pieces' | 'kept'>

/** Texts by their names. A name never comes to mean another text. */
export type Texts = ReadonlyMap<string, () => string>

/** From so many cells on a sheet counts as large. */
const LARGE = 20_000

/** The stored form, and the texts that have to stand beside it. */
export function storedWorkbook({ sheets, rest, cur, keep }: Snapshot): {
  workbook: StoredWorkbook
  texts: Texts
} {
  const texts = new Map<string, () => string>()
  const pieces = sheets.map(({ cells }) => (isLarge(cells) ? namesOf(cells, texts) : null))
  const workbook = {
    sheets: sheets.map((state, i) => textOf(state, pieces[i] === null)),
    rest,
    cur,
    ...(texts.size > 0 && { pieces }),
  }
  if (!keep) return { workbook, texts }
  const kept = nameOf(keep)
  texts.set(kept, () => JSON.stringify(keep))
  return { workbook: { ...workbook, kept }, texts }
}

const isLarge = (cells: Columns): boolean => {
  let count = 0
  for (const pieces of cells) for (const piece of pieces ?? []) if (piece) count += lengthOf(piece)
  return count >= LARGE
}

const names = new WeakMap<Piece | KeptFile, string>()
/** Tells the pieces of this page from those of all others. */
const page = Date.now().toString(36) + Math.random().toString(36).slice(2, 10)
let named = 0

function nameOf(part: Piece | KeptFile): string {
  const name = names.get(part) ?? `${page}-${(named++).toString(36)}`
  names.set(part, name)
  return name
}

function namesOf(cells: Columns, texts: Map<string, () => string>): PieceNames {
  return Array.from(cells, pieces =>
    Array.from(pieces ?? [], piece => {
      if (!piece) return null
      const name = nameOf(piece)
      texts.set(name, () => packCells(piece))
      return name
    }),
  )
}

function textOf({ head, cells }: SheetState, withCells: boolean): string {
  const texts: string[] = []
  if (withCells)
    cells.forEach((pieces, c) => {
      pieces?.forEach((piece, at) => {
        const text = piece && textAt(piece, at * PIECE, c)
        if (text) texts.push(text)
      })
    })
  return `${head.slice(0, -1)},"cells":{${texts.join(',')}}}`
}

/** The texts of pieces, and where they stood then: after an entry one of them is made anew. */
const known = new WeakMap<Piece, { top: number; c: number; text: string }>()

function textAt(piece: Piece, top: number, c: number): string {
  const before = known.get(piece)
  if (before?.top === top && before.c === c) return before.text
  const cells = cellsIn(piece).flatMap((cell, i) =>
    cell ? `"${addr(top + i, c)}":${JSON.stringify(cell)}` : [],
  )
  const text = cells.join(',')
  known.set(piece, { top, c, text })
  return text
}

/** The workbook of its stored form. */
export const openStored = (
  { sheets, rest, cur, ...beside }: StoredWorkbook,
  textOf: TextOf,
): Promise<Workbook> => {
  const workbook = { ...JSON.parse(rest), sheets: sheets.map(text => JSON.parse(text)), active: cur }
  return completed(workbook, beside, textOf)
}

type TextOf = (name: string) => string | undefined

/**
 * Gives a workbook what stands beside it: large sheets their cells, a little at a time. Fails when a text is missing:
 * nobody should go on with half a sheet.
 */
export async function completed(
  workbook: Workbook,
  { pieces, kept }: Beside,
  textOf: TextOf,
): Promise<Workbook> {
  if (kept) {
    const text = textOf(kept)
    if (text === undefined) throw new Error(`The part ${kept} is missing`)
    workbook.keep = JSON.parse(text) as KeptFile
    names.set(workbook.keep, kept)
  }
  const breath = createBreath()
  const looks = new Map<string, CellStyle>()
  const share = (look: CellStyle): CellStyle => {
    const text = JSON.stringify(look)
    const first = looks.get(text) ?? look
    looks.set(text, first)
    return first
  }
  for (const [i, sheet] of workbook.sheets.entries()) {
    const names = pieces?.[i]
    if (!names) continue
    const cells: (Piece | undefined)[][] = []
    for (const [c, column] of names.entries()) {
      const opened: (Piece | undefined)[] = []
      cells[c] = opened
      for (const [at, name] of column.entries()) {
        if (name !== null) opened[at] = openPiece(name, textOf(name), share)
        await breath()
      }
    }
    sheet.cells = cellsOf(cells)
  }
  return workbook
}

function openPiece(name: string, text: string | undefined, share: (look: CellStyle) => CellStyle): Piece {
  if (text === undefined) throw new Error(`The cells ${name} are missing`)
  const piece = unpackCells(text, share)
  names.set(piece, name)
  return piece
}
