// How a document is seen on a phone: as the sheet of the file, as wide as the screen, or as text that flows to the
// screen's width. Paper and files always have the page.
import { isPhone, isReading } from '../../shell/input/phone-layout'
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

/** From the top of the window, the line at which people read. */
const READING = 1 / 3
/** Scrolled less than this, in px, one is at the beginning. */
const AT_TOP = 24
/** Scrolling has come to rest, in ms. */
const SETTLED = 150

const within = ({ min, max }: typeof PAGE_ZOOM, zoom: number) => Math.min(max, Math.max(min, zoom))

export function createDocumentView(hooks: DocumentHooks, isPinching: () => boolean): DocumentView {
  const { docArea: area, pageWrap: wrap, editor } = hooks
  const listeners: (() => void)[] = []
  const changed = () => {
    for (const listener of listeners) listener()
  }
  let wantsFlow = remembered('docView') === 'reflow'
  /** The page was chosen for this document, and isn't only how others were left. */
  let wantsPage = false
  let textZoom = within(TEXT_ZOOM, Number.parseFloat(remembered('docTextZoom') ?? '') || 1)
  let fits = true
  /** Told by an observer: reading it at a press would lay out what was just typed. */
  let width = 0

  const apply = () => {
    document.documentElement.classList.toggle('m-reflow', view.flows)
    editor.style.zoom = view.flows && textZoom !== 1 ? `${textZoom}` : ''
  }
  const fitting = (pageWidth: number) => {
    const room = (width || area.clientWidth) - BESIDE
    return within(PAGE_ZOOM, Math.floor((room / pageWidth) * 100) / 100)
  }
  const isTooSmall = (pageWidth = hooks.pageDims()[0]) => !wantsPage && fitting(pageWidth) < LEGIBLE

  /** What is being read, and where in the window; nothing at the beginning, which stays in sight. */
  function readingPlace(): { block: Element; share: number; y: number } | undefined {
    if (area.scrollTop < AT_TOP) return undefined
    const { left, top, width: wide, height } = area.getBoundingClientRect()
    const y = top + height * READING
    const blocks = [0.5, 0.25, 0.75].map(part =>
      document.elementFromPoint(left + wide * part, y)?.closest('#editor :is(p,h1,h2,h3,h4,h5,h6,li,tr)'),
    )
    const block = blocks.find(Boolean) ?? nearest(y)
    const box = block?.getBoundingClientRect()
    // After the last paragraph there is nothing to read: its end counts.
    return block && box ? { block, share: Math.min(1, (y - box.top) / (box.height || 1)), y } : undefined
  }
  /** Between two paragraphs there is only the page. */
  const nearest = (y: number) => {
    const shown = [...editor.children].filter(child => child.getBoundingClientRect().height > 0)
    return shown.find(child => child.getBoundingClientRect().bottom >= y) ?? shown.at(-1)
  }
  function returnTo(place: ReturnType<typeof readingPlace>): void {
    if (place?.block.isConnected) {
      const { top, height } = place.block.getBoundingClientRect()
      area.scrollTop += top + place.share * height - place.y
    } else area.scrollTop = 0
  }
  const keepPlace = (change: () => void): void => {
    const place = readingPlace()
    change()
    returnTo(place)
  }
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
      return fitting(hooks.pageDims()[0])
    },
    setFlow(on) {
      wantsPage = !on
      remember('docView', on ? 'reflow' : 'page')
      keepPlace(() => {
        wantsFlow = on
        apply()
        hooks.setZoom(on ? 1 : view.fittingZoom)
      })
      fits = !on
      changed()
    },
    makeLegible() {
      if (!isPhone() || wantsFlow || !isTooSmall()) return
      keepPlace(() => {
        wantsFlow = true
        apply()
        hooks.setZoom(1)
      })
      // A wide table would take the beginnings of the lines out of sight.
      area.scrollLeft = 0
      changed()
    },
    setTextZoom(zoom) {
      textZoom = within(TEXT_ZOOM, zoom)
      remember('docTextZoom', `${textZoom}`)
      keepPlace(apply)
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

  hooks.initialZoom = pageWidth => {
    if (!isPhone()) return 0
    // New documents, papers and templates open to be written in.
    if (/[?&](?:new|tpl|then)=/.test(location.search) && isTooSmall(pageWidth)) {
      wantsFlow = true
      apply()
    }
    return view.flows ? 1 : fitting(pageWidth)
  }
  // A turned phone has lines of another length: what was read before is found again.
  let read: ReturnType<typeof readingPlace>
  let timer = 0
  area.addEventListener(
    'scroll',
    () => {
      clearTimeout(timer)
      timer = window.setTimeout(() => {
        if (isPhone() && area.clientWidth === width) read = readingPlace()
      }, SETTLED)
    },
    { passive: true },
  )
  new ResizeObserver(([entry]) => {
    const isTurned = width > 0 && entry?.target.clientWidth !== width
    width = entry?.target.clientWidth ?? 0
    // Held upright again, the page may be too small to go on writing.
    if (isTurned && !isReading()) view.makeLegible()
    if (isPhone() && !view.flows && fits && !isPinching()) view.fit()
    else changed()
    if (isTurned && isPhone() && !isPinching()) returnTo(read)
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
