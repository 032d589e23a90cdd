// Lays the pages out, keeps the reader's place through every change, and tells the drawer which pages matter.

import { h } from '../../shell/base/dom'
import { perf } from '../../shell/start/performance-mode'
import { DESK_LIMITS, PHONE_LIMITS } from '../drawing/draw-page'
import type { OpenFile } from '../file/opening/open-file'
import type { PdfPage } from '../lib/engine'
import {
  type Column,
  columnOf,
  DESK,
  fittingScale,
  PHONE,
  pageAbove,
  pagesBetween,
  TRUE_SIZE,
  type Zoom,
} from './column'
import { createDrawer, type Edition } from './drawer'
import { addTurn, type Box, type PageShape, type Size, seenSize, type Turn, toPage } from './geometry'
import type { LinkService } from './layers/links'
import type { PageBox, PdfView, Spot, WindowPoint } from './view'

export interface ViewHost {
  /** Scrolls the pages. */
  area: HTMLElement
  isPhone(): boolean
  links(file: OpenFile, view: PdfView): LinkService
  layout(): void
  page(): void
  drawn(page: PageBox): void
  dropped(page: PageBox): void
}

/** Sizes of pages are read in lots, so that drawing and scrolling come between. */
const LOT = 40
/** After the last step of a zoom, in ms. */
const ZOOM_REST = 120

export function createView(host: ViewHost): PdfView {
  const { area } = host
  const holder = h('div', { class: 'pdf-pages' })
  area.append(holder)

  let pages: readonly PageBox[] = []
  let column: Column = columnOf([], DESK)
  let room: Size = { width: 0, height: 0 }
  let edition: Edition | undefined
  let current = 1
  let scale = TRUE_SIZE
  let zoom: Zoom = 'auto'
  let turn: Turn = 0
  let isSingle = false

  const spacing = () => (host.isPhone() ? PHONE : DESK)
  const shapeOf = ({ shape }: PageBox): PageShape => ({ ...shape, turn: addTurn(shape.turn, turn) })
  /** In single mode the column holds nothing but the current page. */
  const shown = () => (isSingle ? pages.slice(current - 1, current) : pages)
  const pageIn = (index: number) => shown()[index]

  const drawer = createDrawer({
    edition: () => edition,
    limits: () => (host.isPhone() ? PHONE_LIMITS : DESK_LIMITS),
    atOnce: () => (host.isPhone() ? 1 : 2),
    learn: (page, read) => {
      if (learn(page, read)) keepPlace(layOut)
    },
    drawn: host.drawn,
    dropped: host.dropped,
  })

  function measure(): void {
    const { side, edge } = spacing()
    room = {
      width: Math.max(100, area.clientWidth - 2 * side),
      height: Math.max(100, area.clientHeight - 2 * edge),
    }
  }

  /** Another edition, when the pictures no longer fit. */
  function rescale(): void {
    const page = pages[current - 1]
    if (!page) return
    const wanted = fittingScale(zoom, seenSize(shapeOf(page), 1), room)
    if (edition && (wanted !== edition.scale || turn !== edition.turn))
      edition = {
        ...edition,
        number: edition.number + 1,
        layers: edition.layers + (turn === edition.turn ? 0 : 1),
        scale: wanted,
        turn,
        restsAt: performance.now() + ZOOM_REST,
      }
    if (wanted !== scale && placed.size > 0) calmDown()
    scale = wanted
  }

  /** While one zooms, the layers over the pages are away: thousands of letters would be laid out at each step. */
  let calm = 0
  function calmDown(): void {
    area.classList.add('zooming')
    clearTimeout(calm)
    calm = window.setTimeout(() => area.classList.remove('zooming'), ZOOM_REST)
  }

  /** Where each page lies. Whoever calls this also scrolls, and then has the pages shown. */
  function layOut(): void {
    const sizes = shown().map(page => {
      const { width, height } = seenSize(shapeOf(page), scale)
      return { width: Math.floor(width), height: Math.floor(height) }
    })
    column = columnOf(sizes, spacing())
    Object.assign(holder.style, { width: `${column.width}px`, height: `${column.height}px` })
    for (const page of placed) place(page)
    host.layout()
  }

  /** Only pages near the window stand in the document: thousands of them cost the browser nothing. */
  let placed: ReadonlySet<PageBox> = new Set()

  function place(page: PageBox): void {
    const index = isSingle ? 0 : page.n - 1
    const { width = 0, height = 0 } = column.sizes[index] ?? {}
    const { style } = page.element
    style.top = `${column.tops[index]}px`
    style.width = `${width}px`
    style.height = `${height}px`
    style.marginLeft = `${-(width >> 1)}px`
    style.setProperty('--total-scale-factor', `${scale * page.shape.unit}`)
  }

  /** What lies near the window is drawn, from the current page outwards; what is far away is given up. */
  function refresh(): void {
    const { scrollTop } = area
    const within = (margin: number) => {
      const [from, to] = pagesBetween(column, scrollTop - margin, scrollTop + room.height + margin)
      return shown().slice(from, to)
    }
    const near = within(Number.parseInt(perf('pdfNear', '900px 300px'), 10))
    const far = host.isPhone() ? 1800 : Number.parseInt(perf('pdfFar', '3000px 1500px'), 10)
    const kept = new Set(within(far))
    for (const page of placed) if (!kept.has(page)) page.element.remove()
    let before: Element | null = null
    for (const page of kept) {
      if (!placed.has(page)) {
        place(page)
        holder.insertBefore(page.element, before ? before.nextSibling : holder.firstChild)
      }
      before = page.element
    }
    placed = kept
    const distance = ({ n }: PageBox) => Math.abs(n - current)
    const inTurn = [...near].sort((a, b) => distance(a) - distance(b))
    drawer.update(inTurn, kept)
  }

  /** The page at the line where people read, a little below the upper edge. */
  function findCurrent(force = false): void {
    const line = area.scrollTop + Math.min(room.height / 3, 220)
    const now = isSingle ? current : pageAbove(column, line) + 1
    if (now === current && !force) return
    current = now
    host.page()
  }

  let isWaiting = false
  area.addEventListener(
    'scroll',
    () => {
      if (isWaiting) return
      isWaiting = true
      requestAnimationFrame(() => {
        isWaiting = false
        findCurrent()
        refresh()
      })
    },
    { passive: true },
  )

  const leftOf = (index: number) =>
    (Math.max(column.width, area.clientWidth) - (column.sizes[index]?.width ?? 0)) / 2

  /** Runs a change of the layout; the same part of the same page then lies at the same place of the window. */
  function keepPlace(change: () => void, at: WindowPoint = { x: area.clientWidth / 2, y: 0 }): void {
    const { scrollLeft, scrollTop } = area
    const index = pageAbove(column, scrollTop + at.y)
    const size = column.sizes[index]
    const page = pageIn(index)
    const part = (place: number, start: number, length: number) => (place - start) / Math.max(1, length)
    const x = part(scrollLeft + at.x, leftOf(index), size?.width ?? 0)
    const y = part(scrollTop + at.y, column.tops[index] ?? 0, size?.height ?? 0)
    change()
    const now = isSingle ? 0 : (page?.n ?? 0) - 1
    const { width = 0, height = 0 } = column.sizes[now] ?? {}
    if (!page) return
    area.scrollTop = (column.tops[now] ?? 0) + y * height - at.y
    area.scrollLeft = leftOf(now) + x * width - at.x
    refresh()
  }

  /** True when the page has another shape than was thought. */
  function learn(page: PageBox, { view: box, rotate, userUnit }: PdfPage): boolean {
    const { shape } = page
    page.isKnown = true
    const same =
      shape.turn === addTurn(rotate, 0) &&
      shape.unit === userUnit &&
      shape.box.every((edge, i) => Math.abs(edge - (box[i] ?? 0)) < 0.5)
    if (!same) page.shape = shapeIn({ view: box, rotate, userUnit })
    return !same
  }

  /** Pages of other sizes take their true place, while the reader's stays. */
  async function learnAll(file: OpenFile): Promise<void> {
    let changed = false
    for (const page of pages) {
      if (!page.isKnown) changed = learn(page, await file.pdf.getPage(page.n)) || changed
      if (edition?.file !== file) return
      if (page.n % LOT !== 0 && page.n !== pages.length) continue
      if (changed) keepPlace(layOut)
      changed = false
      await new Promise(resolve => setTimeout(resolve))
    }
  }

  function build(file: OpenFile, first: PdfPage): void {
    drawer.clear()
    pages = Array.from({ length: file.pdf.numPages }, (_, i) => ({
      n: i + 1,
      element: h('div', { class: 'pdf-page', 'data-n': i + 1 }),
      shape: shapeIn(first),
      isKnown: i === 0,
    }))
    placed = new Set()
    holder.replaceChildren()
  }

  const view: PdfView = {
    get pages() {
      return pages
    },
    get current() {
      return current
    },
    get scale() {
      return scale
    },
    get zoom() {
      return zoom
    },
    get turn() {
      return turn
    },
    get isSingle() {
      return isSingle
    },

    async show(file, page) {
      const first = await file.pdf.getPage(1)
      const number = Math.min(Math.max(1, page ?? current), file.pdf.numPages)
      // The zoom depends on its shape, which a tool may have changed.
      const shownFirst = await file.pdf.getPage(number).catch(() => undefined)
      const spot: Spot = page === undefined ? { part: placeInPage() } : {}
      // The same document after a change: its old pictures stay until the new ones are there.
      if (page === undefined && pages.length === file.pdf.numPages)
        for (const box of pages) box.isKnown = false
      else build(file, first)
      edition = {
        file,
        links: host.links(file, view),
        number: (edition?.number ?? 0) + 1,
        layers: (edition?.layers ?? 0) + 1,
        scale,
        turn,
        restsAt: 0,
      }
      current = number
      const box = pages[number - 1]
      if (box && shownFirst) learn(box, shownFirst)
      measure()
      rescale()
      layOut()
      view.goTo(current, spot)
      learnAll(file).catch(error => console.warn('Sizes of pages stay unknown', error))
    },

    goTo(n, { part, x, y } = {}) {
      if (pages.length === 0) return
      const wanted = Math.min(Math.max(1, Math.trunc(n)), pages.length)
      if (isSingle) {
        current = wanted
        rescale()
        layOut()
      }
      const index = isSingle ? 0 : wanted - 1
      const [top = 0, size] = [column.tops[index], column.sizes[index]]
      area.scrollTop = part === undefined ? top + (y ?? 0) - spacing().gap : top + part * (size?.height ?? 0)
      if (x !== undefined) area.scrollLeft = Math.max(0, leftOf(index) + x - 20)
      findCurrent(true)
      refresh()
    },

    async know(n) {
      const page = pages[n - 1]
      const file = edition?.file
      if (!page || page.isKnown || !file) return
      const read = await file.pdf.getPage(n)
      if (edition?.file === file && learn(page, read)) keepPlace(layOut)
    },

    setZoom(wanted, around) {
      zoom = typeof wanted === 'number' ? Math.min(8, Math.max(0.1, wanted)) : wanted
      // The first file comes at this zoom.
      if (pages.length === 0) return
      const { left, top } = area.getBoundingClientRect()
      keepPlace(
        () => {
          rescale()
          layOut()
        },
        around && { x: around.x - left, y: around.y - top },
      )
      findCurrent()
    },

    rotate(degrees) {
      turn = addTurn(turn, degrees)
      keepPlace(() => {
        rescale()
        layOut()
      })
    },

    setSingle(on) {
      if (on === isSingle) return
      isSingle = on
      area.classList.toggle('single', on)
      if (on && typeof zoom === 'string') zoom = 'page'
      rescale()
      layOut()
      view.goTo(current)
    },

    fit() {
      measure()
      keepPlace(() => {
        rescale()
        layOut()
      })
    },

    redraw(outOfDate) {
      for (const page of outOfDate) drawer.renew(page)
      refresh()
    },

    shapeOf,

    pageAt({ x, y }) {
      const { top } = area.getBoundingClientRect()
      const page = pageIn(pageAbove(column, y - top + area.scrollTop))
      const box = page?.element.getBoundingClientRect()
      return box && x >= box.left && x <= box.right && y >= box.top && y <= box.bottom ? page : undefined
    },

    pointAt(point, of) {
      const page = of ?? view.pageAt(point)
      if (!page) return undefined
      const { left, top } = page.element.getBoundingClientRect()
      const [x, y] = toPage(shapeOf(page), point.x - left, point.y - top, scale)
      return { page, x, y }
    },
  }

  /** How far the reader is in the current page. */
  function placeInPage(): number {
    const index = isSingle ? 0 : current - 1
    return (area.scrollTop - (column.tops[index] ?? 0)) / (column.sizes[index]?.height ?? 1)
  }

  return view
}

const shapeIn = ({ view, rotate, userUnit }: Pick<PdfPage, 'view' | 'rotate' | 'userUnit'>): PageShape => ({
  box: view as unknown as Box,
  turn: addTurn(rotate, 0),
  unit: userUnit || 1,
})
