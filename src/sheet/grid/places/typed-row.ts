// A filter is applied anew at every entry, also at one that makes its own row go. Such a row stays in sight until the
// user leaves it, so that the next entry comes into the same record.
import type { Place, SheetScreen } from '../../screen/screen'

/** What the grid hides of the filtered rows of the current sheet; `shown` is called when a row that stayed goes. */
export function createTypedRow(screen: SheetScreen, shown: () => void): () => ReadonlySet<number> {
  let typed: (Pick<Place, 'r'> & { sheet: number }) | null = null
  screen.on('selection', () => {
    if (!typed || (typed.sheet === screen.current && typed.r === screen.active.r)) return
    typed = null
    shown()
  })
  return () => {
    const filtered = screen.evaluation.filteredRows(screen.current)
    const { target } = screen.edit
    // No edit begins in a row that can't be seen.
    if (target?.sheet === screen.current && filtered.has(target.r)) typed = target
    if (typed?.sheet !== screen.current || !filtered.has(typed.r)) return filtered
    const hidden = new Set(filtered)
    hidden.delete(typed.r)
    return hidden
  }
}
