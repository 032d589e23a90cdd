// The pages as the user sees them. Only those near the window are drawn; the others are empty boxes of the right size.
import type { OpenFile } from '../file/opening/open-file'
import type { Zoom } from './column'
import type { PageShape, Turn } from './geometry'

export interface PageBox {
  /** Counts from 1. */
  readonly n: number
  /** Holds the layers. A feature may add one of its own when the page is drawn. */
  readonly element: HTMLElement
  /** As the file has it. Until the page has been read, the shape of the first one stands here. */
  shape: PageShape
  isKnown: boolean
  /** The edition of the view that the picture shows; it is made anew when there is a newer one. */
  picture?: number | undefined
  /** The elements that lie over the drawn text, one for each piece of text in the file. */
  texts?: readonly HTMLElement[] | undefined
}

/** A place on a page, from its upper left corner as it is seen. */
export interface Spot {
  /** In parts of the height of the page. */
  part?: number
  /** In pixels at the present zoom. */
  x?: number
  y?: number
}

/** A point of the window. */
export interface WindowPoint {
  x: number
  y: number
}

export interface PagePoint {
  page: PageBox
  /** In the space of the page. */
  x: number
  y: number
}

export interface PdfView {
  readonly pages: readonly PageBox[]
  readonly current: number
  /** Pixels for each point. */
  readonly scale: number
  readonly zoom: Zoom
  /** How far the view is turned; the file knows nothing of it. */
  readonly turn: Turn
  /** One page at a time. */
  readonly isSingle: boolean

  /** Shows other bytes, at the given page or where the reader is. */
  show(file: OpenFile, page?: number): Promise<void>
  goTo(page: number, spot?: Spot): void
  /** Resolves when the true shape of a page is known. */
  know(page: number): Promise<void>
  /** With a point of the window, that point of the page stays under it. */
  setZoom(zoom: Zoom, around?: WindowPoint): void
  rotate(degrees: number): void
  setSingle(on: boolean): void
  /** The window or its panels have another size. */
  fit(): void
  /** Draws these pages anew, with all that lies over them. */
  redraw(pages: readonly PageBox[]): void

  /** The page as it lies now, the turn of the view included. */
  shapeOf(page: PageBox): PageShape
  pageAt(point: WindowPoint): PageBox | undefined
  /** The point of a page under a point of the window; of the given page, it may lie outside. */
  pointAt(point: WindowPoint, page?: PageBox): PagePoint | undefined
}
