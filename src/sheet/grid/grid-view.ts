import type { Pulled } from '../../workbook/places/geometry'
import type { Grid, Place, Rect } from '../screen/screen'
import type { Table } from './painting/table'
import type { Layers, Origin } from './panes'

/** What lies under a point: a cell, a header or the corner of both. */
export interface Hit extends Place {
  zone: 'cell' | 'column' | 'row' | 'corner'
}

/** The grid as its own rooms see it. */
export interface GridView extends Grid {
  readonly origin: Origin
  /** The px that are drawn, for things that may be far larger. */
  readonly drawnArea: Rect
  readonly frames: Layers
  readonly table: Table
  /** The nearest cell or header to a point of the window, also from outside the grid. */
  hit(clientX: number, clientY: number): Hit
  /** Shows a size that isn't the sheet's own yet; null shows the sheet as it is. */
  preview(pulled: Pulled | null): void
  /** Lets the grid reach to a cell and a little further. */
  reach(place: Place): void
}
