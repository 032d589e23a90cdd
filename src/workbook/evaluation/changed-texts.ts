// Which cells have other texts than at the last look. Whoever changes more than texts isn't asked to tell: it is seen here.
import { placeKey, takeUncomputed } from '../cells'
import type { SheetModel, Workbook } from '../workbook'

export interface ChangedTexts {
  /** The places of the changed cells; null when more than texts may have changed. Merges only matter to `arrays`. */
  take(arrays: boolean): number[] | null
  /** Begins anew with the workbook as it is. */
  forget(): void
}

const mergesOf = ({ merges }: SheetModel): string =>
  merges.map(({ r1, c1, r2, c2 }) => `${r1},${c1},${r2},${c2}`).join(' ')

export function createChangedTexts(workbook: () => Workbook): ChangedTexts {
  /** The sheets as they were, by their order. */
  let then: { sheet: SheetModel; name: string; merges: string | undefined }[] = []

  function isSame(sheet: SheetModel, i: number, arrays: boolean): boolean {
    const before = then[i]
    if (before?.sheet !== sheet || before.name !== sheet.name) return false
    const { merges } = before
    before.merges = arrays ? mergesOf(sheet) : undefined
    return !arrays || before.merges === merges
  }

  return {
    take(arrays) {
      const { sheets } = workbook()
      const edits = sheets.map(takeUncomputed)
      const areSame = sheets.map((sheet, i) => isSame(sheet, i, arrays))
      if (sheets.length !== then.length || areSame.includes(false) || edits.includes(null)) return null
      return edits.flatMap((texts, si) => Array.from(texts ?? [], place => place + placeKey(0, 0, si)))
    },
    forget() {
      then = workbook().sheets.map(sheet => ({ sheet, name: sheet.name, merges: mergesOf(sheet) }))
      for (const { sheet } of then) takeUncomputed(sheet)
    },
  }
}
