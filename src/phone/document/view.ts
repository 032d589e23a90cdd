// How a document is seen on a phone: as the sheet of the file, as wide as the screen, or as text that flows to the
// screen's width. Paper and files always have the page.
import { isPhone } from '../../shell/input/phone-layout'
import { showZoom } from '../../shell/input/zoom-pill'
import { onLayout } from '../layout/phone-layout'
import { remember, remembered } from '../layout/settings'
import type { DocumentHooks } from './hooks'

export interface Point {
  x: number
  y: number
}

export interface DocumentView {
  readonly hooks: DocumentHooks
  /** The text flows to the screen's width now. */
  readonly flows: boolean
  /** The page follows the width of the screen, also when the phone is turned. */
  readonly fits: boolean
  /** Of the flowing text. */
  readonly textZoom: number
  readonly fittingZoom: number
  setFlow(on: boolean): void
  /** For whoever begins to write: a text that one can read, unless the page was asked for. */
  makeLegible(): void
  setTextZoom(zoom: number): void
  fit(): void
  /** The point of the document under a point of the window stays there. */
  zoomAt(zoom: number, point: Point): void
  /** After two fingers; near the fitting size the page fits again. */
  settleAt(zoom: number): void
  /** Hears when anything here, or the size of the area, has changed. */
  onChange(listener: () => void): void
}

export const PAGE_ZOOM = { min: 0.25, max: 4 }
export const TEXT_ZOOM = { min: 0.7, max: 2.5 }
/** Room beside a fitted page, in px. */
const BESIDE = 16
/** Nobody can write on a smaller page. */
const LEGIBLE = 0.5
/** Zooms this near are the same, and this near to the fitting one are meant to be it. */
const SAME = 0.01
const NEARLY = 0.03

const within = ({ min, max }: typeof PAGE_ZOOM, zoom: number) => Math.min(max, Math.max(min, zoom))

export function createDocumentView(hooks: DocumentHooks, isPinching: () => boolean): DocumentView {
  const { docArea: area, pageWrap: wrap, editor } = hooks
  const listeners: (() => void)[] = []
  const changed = () => {
    for (const listener of listeners) listener()
  }
  let wantsFlow = remembered('docView') === 'reflow'
  let textZoom = within(TEXT_ZOOM, Number.parseFloat(remembered('docTextZoom') ?? '') || 1)
  let fits = true
  /** Told by an observer: reading it at a press would lay out what was just typed. */
  let width = 0

  const apply = () => {
    document.documentElement.classList.toggle('m-reflow', view.flows)
    editor.style.zoom = view.flows && textZoom !== 1 ? `${textZoom}` : ''
  }
  const isTooSmall = () => remembered('docView') === null && view.fittingZoom < LEGIBLE
  const settleFit = () => {
    fits = isPhone() && Math.abs(hooks.zoom - view.fittingZoom) < SAME
    changed()
  }

  const view: DocumentView = {
    hooks,
    get flows() {
      return wantsFlow && isPhone()
    },
    get fits() {
      return fits
    },
    get textZoom() {
      return textZoom
    },
    get fittingZoom() {
      const room = (width || area.clientWidth) - BESIDE
      return within(PAGE_ZOOM, Math.floor((room / hooks.pageDims()[0]) * 100) / 100)
    },
    setFlow(on) {
      wantsFlow = on
      remember('docView', on ? 'reflow' : 'page')
      apply()
      if (!on) return view.fit()
      hooks.setZoom(1)
      changed()
    },
    makeLegible() {
      if (!isPhone() || wantsFlow || !isTooSmall()) return
      const { left, top, width: wide, height } = area.getBoundingClientRect()
      const middle = document.elementFromPoint(left + wide / 2, top + height / 2)
      const place = middle?.closest('#editor > *')
      wantsFlow = true
      apply()
      hooks.setZoom(1)
      place?.scrollIntoView({ block: 'center' })
      // A wide table would take the beginnings of the lines out of sight.
      area.scrollLeft = 0
      changed()
    },
    setTextZoom(zoom) {
      textZoom = within(TEXT_ZOOM, zoom)
      remember('docTextZoom', `${textZoom}`)
      apply()
      showZoom(textZoom)
      changed()
    },
    fit() {
      fits = true
      if (hooks.zoom !== view.fittingZoom) hooks.setZoom(view.fittingZoom)
      changed()
    },
    zoomAt(zoom, { x, y }) {
      const before = wrap.getBoundingClientRect()
      const [left, top] = [(x - before.left) / hooks.zoom, (y - before.top) / hooks.zoom]
      hooks.setZoom(within(PAGE_ZOOM, zoom))
      const after = wrap.getBoundingClientRect()
      area.scrollBy(after.left + left * hooks.zoom - x, after.top + top * hooks.zoom - y)
      showZoom(hooks.zoom)
      settleFit()
    },
    settleAt(zoom) {
      if (view.flows) return view.setTextZoom(zoom)
      const meansFit = isPhone() && Math.abs(zoom - view.fittingZoom) <= NEARLY
      hooks.setZoom(meansFit ? view.fittingZoom : zoom)
      settleFit()
    },
    onChange: listener => void listeners.push(listener),
  }

  hooks.initialZoom = () => {
    if (!isPhone()) return 0
    const isNew = /[?&]new=/.test(location.search)
    if (isNew && isTooSmall()) {
      wantsFlow = true
      apply()
    }
    return view.flows ? 1 : view.fittingZoom
  }
  new ResizeObserver(([entry]) => {
    width = entry?.target.clientWidth ?? 0
    if (isPhone() && !view.flows && fits && !isPinching()) view.fit()
    else changed()
  }).observe(area)
  let wasPhone: boolean | undefined
  onLayout(() => {
    apply()
    if (wasPhone !== undefined && isPhone() && !wasPhone) {
      if (view.flows) hooks.setZoom(1)
      else view.fit()
    }
    wasPhone = isPhone()
  })
  return view
}
