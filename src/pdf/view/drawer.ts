// Decides which pages are drawn, and when: only those near the window, the current one first, a few at once. Pages that
// were passed before their turn came are never drawn; those far away give their pictures back.
import { _t } from '../../shell/texts/translate'
import { type Drawing, drawPage, isCancelled, type Limits, release } from '../drawing/draw-page'
import type { OpenFile } from '../file/opening/open-file'
import type { PdfPage } from '../lib/engine'
import { dropLayers, freshLayer, layFields, layText } from './layers/layers'
import type { LinkService } from './layers/links'
import type { PageBox } from './view'

export interface Edition {
  file: OpenFile
  links: LinkService
  /** Changes with the file, the zoom and the turn: pictures of another edition are out of date. */
  number: number
  /** Changes with the file and the turn: what lies over the pictures grows with the zoom. */
  layers: number
  scale: number
  /** The turn of the view, in degrees. */
  turn: number
  /** From then on out-of-date pictures are replaced: while one zooms they only grow. */
  restsAt: number
}

export interface DrawerHost {
  edition(): Edition | undefined
  limits(): Limits
  atOnce(): number
  /** The library has the page at hand: its shape may not be the one that was guessed. */
  learn(page: PageBox, read: PdfPage): void
  drawn(page: PageBox): void
  dropped(page: PageBox): void
}

export interface Drawer {
  /** `near` is to be drawn, the first page first; what is not in `kept` gives its picture back. */
  update(near: readonly PageBox[], kept: ReadonlySet<PageBox>): void
  /** The page is drawn anew at the next update; until then its picture stays. */
  renew(page: PageBox): void
  /** Gives all pictures back. */
  clear(): void
}

export function createDrawer(host: DrawerHost): Drawer {
  const pictures = new Map<PageBox, HTMLCanvasElement>()
  const running = new Map<PageBox, Drawing | undefined>()
  /** Which layers lie over the pictures. */
  const layers = new Map<PageBox, number>()
  /** How often each page was to be drawn anew. */
  const renewed = new Map<PageBox, number>()
  let near: readonly PageBox[] = []
  let timer = 0

  function drawNext(): void {
    const edition = host.edition()
    if (!edition) return
    const rest = edition.restsAt - performance.now()
    clearTimeout(timer)
    if (rest > 0) timer = window.setTimeout(drawNext, rest)
    while (running.size < host.atOnce()) {
      const next = near.find(
        page => page.picture !== edition.number && !running.has(page) && (rest <= 0 || !pictures.has(page)),
      )
      if (!next) return
      running.set(next, undefined)
      void draw(next, edition).finally(() => {
        running.delete(next)
        drawNext()
      })
    }
  }

  async function draw(page: PageBox, edition: Edition): Promise<void> {
    const { file, number, scale } = edition
    const turn = renewed.get(page)
    const isWanted = () =>
      host.edition()?.number === number && near.includes(page) && renewed.get(page) === turn
    try {
      const read = await file.pdf.getPage(page.n)
      if (!isWanted()) return
      host.learn(page, read)
      const viewport = read.getViewport({ scale, rotation: (read.rotate + edition.turn) % 360 })
      const drawing = await drawPage(read, viewport, host.limits())
      running.set(page, drawing)
      await drawing.done
      // Of an older zoom it still serves, until the new one is there.
      if (host.edition()?.file !== file || !near.includes(page)) return release(drawing.surface)
      release(pictures.get(page))
      pictures.set(page, drawing.surface)
      drawing.surface.className = 'picture'
      page.element.prepend(drawing.surface)
      if (renewed.get(page) !== turn) return
      page.picture = number
      if (!isWanted()) return
      // After a zoom they stay: selected text remains selected, and a field keeps the focus.
      if (layers.get(page) !== edition.layers) {
        await layText(page, read, viewport, isWanted)
        if (isWanted()) await layFields(page, file, read, viewport, edition.links, isWanted)
        if (isWanted()) layers.set(page, edition.layers)
      }
      host.drawn(page)
    } catch (error) {
      if (isCancelled(error)) return
      console.warn(`Page ${page.n} can't be drawn`, error)
      if (host.edition()?.file !== file) return
      // It would fail again at once.
      page.picture = number
      if (!pictures.has(page)) freshLayer(page, 'unreadable').textContent = _t('Bu sahifani oʻqib boʻlmadi')
    }
  }

  function drop(page: PageBox): void {
    release(pictures.get(page))
    pictures.delete(page)
    page.picture = undefined
    layers.delete(page)
    dropLayers(page)
    host.dropped(page)
    void host
      .edition()
      ?.file.pdf.getPage(page.n)
      .then(read => read.cleanup())
      .catch(() => undefined) // Closed meanwhile: its memory is free already.
  }

  return {
    update(nowNear, kept) {
      near = nowNear
      // A picture that is under way still serves where there is none.
      const isMoving = (host.edition()?.restsAt ?? 0) > performance.now()
      for (const [page, drawing] of running)
        if (pictures.has(page) ? isMoving : !near.includes(page)) drawing?.cancel()
      for (const page of [...pictures.keys()]) if (!kept.has(page)) drop(page)
      drawNext()
    },
    renew(page) {
      renewed.set(page, (renewed.get(page) ?? 0) + 1)
      page.picture = undefined
      layers.delete(page)
    },
    clear() {
      near = []
      renewed.clear()
      for (const drawing of running.values()) drawing?.cancel()
      for (const page of [...pictures.keys()]) drop(page)
    },
  }
}
