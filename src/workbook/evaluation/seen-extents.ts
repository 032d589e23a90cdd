// How far sheets were used when some formula asked. Ranges of whole columns end there, so such formulas have to hear when a
// sheet becomes longer or shorter.
import type { Extent } from '../cells'
import type { CellArea } from '../workbook'

export interface SeenExtents {
  /** With `filled` where the sheet has changed since a formula saw it first. */
  extent(si: number): Extent & { filled?: Extent }
  /** The sheets that are used farther or less far than formulas saw. */
  resized(): number[]
  /** Whether a sheet may be shorter without this area: arrays as long as the sheet must not keep it so by themselves. */
  endsSheet(si: number, area: CellArea | undefined): boolean
  seen(si: number): Extent | undefined
}

interface Host {
  /** The used extent of a sheet without arrays, and what arrays fill. */
  used(si: number): Extent
  spilled(si: number): Extent
  /** A formula is being computed: it is the one that asks. */
  isComputing(): boolean
  isSpillChanged(): boolean
  ask(si: number): void
}

/** `filled` knows how far sheets were used without arrays when that was asked last. */
export function createSeenExtents(host: Host, filled: Map<number, Extent>): SeenExtents {
  const extents = new Map<number, Extent>()

  function now(si: number): Extent {
    const [used, spilled] = [host.used(si), host.spilled(si)]
    return { rows: Math.max(used.rows, spilled.rows), cols: Math.max(used.cols, spilled.cols) }
  }

  return {
    seen: si => extents.get(si),
    extent(si) {
      const known = extents.get(si)
      if (known && host.isComputing() && !host.isSpillChanged()) return known
      const extent = now(si)
      if (!host.isComputing()) return extent
      host.ask(si)
      // Two ranges in one formula have to end in the same row, also when an array is placed between them. Whoever saw the
      // sheet shorter than it is will hear of it.
      const seen = known ?? extent
      extents.set(si, seen)
      return seen.rows === extent.rows && seen.cols === extent.cols ? seen : { ...seen, filled: extent }
    },
    resized: () =>
      [...extents].flatMap(([si, { rows, cols }]) => {
        const [extent, used] = [now(si), host.used(si)]
        const before = filled.get(si)
        filled.set(si, { rows: used.rows, cols: used.cols })
        const isShorter = before && (used.rows < before.rows || used.cols < before.cols)
        if (extent.rows === rows && extent.cols === cols && !isShorter) return []
        extents.set(si, extent)
        return si
      }),
    endsSheet(si, area) {
      const seen = extents.get(si)
      return (
        area !== undefined && seen !== undefined && (area.r2 + 1 >= seen.rows || area.c2 + 1 >= seen.cols)
      )
    },
  }
}
