// Pointing at cells while a formula is typed: a press on the grid, on a header or an arrow key puts the
// reference at the caret, and replaces it while the user goes on pointing.
import { addr, colName, MAXC, MAXR, sheetPrefix } from '../../../formula/addresses'
import type { CellArea } from '../../../workbook/workbook'
import type { Place } from '../../screen/screen'

export type Field = HTMLTextAreaElement | HTMLInputElement

export interface Pointing {
  /** A reference may stand at the caret, or has just been pointed at. */
  possible(field: Field): boolean
  /** The text with the reference to an area, and the caret behind it; `sheet` is named when it is another one. */
  insert(field: Field, area: CellArea, sheet: string | null): { text: string; caret: number }
  /** The same with the reference just pointed at rewritten; null when there is none. */
  rewrite(field: Field, change: (reference: string) => string): { text: string; caret: number } | null
  /** What the reference names that would be replaced now. */
  readonly area: CellArea | null
  /** The cell last reached by the arrow keys, and the one where the pointed range began. */
  cursor: Place | null
  from: Place | null
  /** Typing goes on: the next reference is a new one. */
  forget(): void
}

/** The text of a reference as people write it: B2, B2:C5, B:C or 3:5. */
function referenceText({ r1, c1, r2, c2 }: CellArea): string {
  if (r1 === 0 && r2 === MAXR) return `${colName(c1)}:${colName(c2)}`
  if (c1 === 0 && c2 === MAXC) return `${r1 + 1}:${r2 + 1}`
  const first = addr(r1, c1)
  return r1 === r2 && c1 === c2 ? first : `${first}:${addr(r2, c2)}`
}

export function createPointing(): Pointing {
  let span: { start: number; end: number } | null = null
  let pointed: CellArea | null = null
  const put = (field: Field, at: { start: number; end: number }, reference: string) => {
    const end = at.start + reference.length
    span = { start: at.start, end }
    return { text: field.value.slice(0, at.start) + reference + field.value.slice(at.end), caret: end }
  }
  const pointing: Pointing = {
    get area() {
      return span && pointed
    },
    cursor: null,
    from: null,
    possible(field) {
      if (!field.value.startsWith('=')) return false
      return span !== null || /[=(,;+\-*/^&<>:]\s*$/.test(field.value.slice(0, field.selectionStart ?? 0))
    },
    insert(field, area, sheet) {
      const at = span ?? { start: field.selectionStart ?? 0, end: field.selectionEnd ?? 0 }
      pointed = area
      return put(field, at, sheetPrefix(sheet) + referenceText(area))
    },
    rewrite: (field, change) => span && put(field, span, change(field.value.slice(span.start, span.end))),
    forget() {
      span = null
      pointing.cursor = null
      pointing.from = null
    },
  }
  return pointing
}
