// Small pictures of all pages in the side panel, drawn as they come into view.

import { h } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import { drawPage, isCancelled, release } from '../drawing/draw-page'
import type { OpenFile } from '../file/opening/open-file'
import type { PdfScreen } from '../screen/screen'
import { seenSize } from '../view/geometry'
import type { PageBox } from '../view/view'
import { whenSeen } from '../view/when-seen'
import type { SidePanel } from './side-panel'

/**
 * The width of each picture; heights follow from the shape of the page.
 */
const WIDTH = 140
const SHARPEST = { density: 2, pixels: 1_000_000 }

export function addThumbnails(screen: PdfScreen, side: SidePanel, afterChoice: () => void): void {
  const { view } = screen
  // What the pictures were made for. The item of page n stands at n - 1.
  let built: { file: OpenFile; turn: number; items: HTMLElement[] } | undefined
  const pictures = whenSeen(draw)

  async function draw(item: HTMLElement): Promise<void> {
    const { file } = screen
    const page = view.pages[Number(item.dataset.n) - 1]
    const box = item.firstElementChild
    if (!file || !page || !box) return
    try {
      const read = await file.pdf.getPage(page.n)
      // The page's own rotation and the reader's turn add up: 270 and 180 give 90.
      const rotation = (read.rotate + view.turn) % 360
      // Measured at scale 1 after rotation, because a quarter turn swaps the sides. A width of 700
      // then gives a scale of 0.2.
      const { width } = read.getViewport({ scale: 1, rotation })
      const viewport = read.getViewport({ scale: WIDTH / width, rotation })
      const { surface, done } = await drawPage(read, viewport, SHARPEST)
      await done
      // While the page was read and drawn, another file may have been opened or the list rebuilt.
      // Such a picture has no place any more, so its surface is released.
      if (built?.file !== file || !item.isConnected) return release(surface)
      ;(box as HTMLElement).style.height = `${Math.round(viewport.height)}px`
      box.replaceChildren(surface)
    } catch (error) {
      // A cancelled drawing is no failure. After others the box stays empty at its estimated
      // height.
      if (!isCancelled(error)) console.warn(`Page ${page.n} has no small picture`, error)
    }
  }

  function item(page: PageBox): HTMLElement {
    const { width, height } = seenSize(view.shapeOf(page), 1)
    const label = _t('{n}-sahifa', { n: page.n })
    const go = () => {
      view.goTo(page.n)
      afterChoice()
    }
    // Keeps room before anything is drawn, so that items further down stay out of view and aren't
    // drawn early. A page of 600 by 800 gets 187px.
    const style = { height: `${Math.round((WIDTH * height) / width)}px` }
    return h(
      'button',
      { type: 'button', class: 'thumb', title: label, 'aria-label': label, 'data-n': page.n, onclick: go },
      h('span', { class: 'thumb-page', style }),
      `${page.n}`,
    )
  }

  function build(body: HTMLElement): void {
    const { file } = screen
    if (!file) return
    // The list is rebuilt only for another file or turn; on a mere change of page just the mark
    // moves.
    if (built?.file !== file || built.turn !== view.turn) {
      pictures.stop()
      // The picture is the only child of the box, which is the item's first child; it is null
      // where nothing was drawn yet.
      for (const { firstElementChild } of built?.items ?? [])
        release(firstElementChild?.firstElementChild as HTMLCanvasElement | null)
      built = { file, turn: view.turn, items: view.pages.map(item) }
      body.replaceChildren(h('div', { class: 'thumbs' }, built.items))
      for (const one of built.items) pictures.watch(one)
    }
    mark(body)
  }

  function mark(body: HTMLElement): void {
    const now = built?.items[view.current - 1]
    for (const other of body.querySelectorAll('.thumb.on')) if (other !== now) unmark(other)
    if (!now) return
    now.classList.add('on')
    now.ariaCurrent = 'page'
    const { offsetTop, offsetHeight } = now
    // Scrolls only when the item isn't wholly in view, and then puts it a third of the way down:
    // with a body 600 high, an item at 900 gives 700.
    if (offsetTop < body.scrollTop || offsetTop + offsetHeight > body.scrollTop + body.clientHeight)
      body.scrollTop = offsetTop - body.clientHeight / 3
  }

  side.add({ name: 'thumbs', label: _t('Sahifalar'), icon: 'grid', show: build })
  // Does nothing while the tab is out of sight; the panel calls build when the tab is shown, which
  // catches up.
  const update = () => {
    const body = side.shown('thumbs')
    if (body) build(body)
  }
  for (const event of ['opened', 'page', 'layout'] as const) screen.on(event, update)
}

function unmark(item: Element): void {
  item.classList.remove('on')
  item.ariaCurrent = null
}
