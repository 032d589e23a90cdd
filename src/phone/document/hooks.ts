// What the word processor lets the touch view work with.
import { published } from '../../shell/base/publish'

export interface DocumentHooks {
  readonly zoom: number
  setZoom(zoom: number): void
  /** Width and height of the paper, in px. */
  pageDims(): [number, number]
  readonly editor: HTMLElement
  /** Scrolls the page. */
  readonly docArea: HTMLElement
  /** Holds the page; the zoom applies to it. */
  readonly pageWrap: HTMLElement
  /** Where each page begins, from the top of the first, in px at true size. */
  pageStarts(): number[]
  /** Nothing can be typed while the document is only read. */
  setReading(on: boolean): void
  /** The document stands; the event "kelvara:docready" tells it. */
  readonly ready: boolean
  /** The zoom at which a document on such paper opens; 0 leaves it to the page. */
  initialZoom?: (pageWidth: number) => number
}

export const documentHooks = (): DocumentHooks | undefined => published<DocumentHooks>('KelvaraDocView')
