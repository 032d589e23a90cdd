// Pictures that a file has over its cells. They are looked at, not edited: the cells under them are pressed through them.
import type { KeptPart } from '../../office/package/kept-parts'
import { fromBase64 } from '../../office/pictures/pictures'
import { pictureAddress } from '../../office/pictures/shown-pictures'
import { h } from '../../shell/base/dom'
import { picturesOn } from '../../workbook/luggage/picture-places'
import type { Workbook } from '../../workbook/workbook'
import type { SheetScreen } from '../screen/screen'

/**
 * Lays the pictures of the current sheet over the grid as img elements. Each 'sheets' or 'drawn'
 * event runs place(), which takes pictures and rectangles from picturesOn and fills the elements
 * kept in shown, in order, so a redraw makes few new ones. Addresses are kept per part and also
 * serve the printed pages through addressOf; the weak keys don't hold a part in memory.
 */
const addresses = new WeakMap<KeptPart, string>()

/** The picture of a kept part as an address; empty for what no browser shows. */
export function addressOf({ keep }: Workbook, place: number): string {
  const part = keep?.parts?.[place]
  if (!part?.data) return ''
  // An empty address is remembered too, and ?? lets it through, so a part that can't be shown is
  // decoded only once.
  const address = addresses.get(part) ?? pictureAddress(fromBase64(part.data)) ?? ''
  addresses.set(part, address)
  return address
}

export function startPictures(screen: SheetScreen): void {
  const { grid } = screen
  const main = h('div', { class: 'picture-layer' })
  grid.inner.append(main)
  /** In frozen panes, under the frames of the selection. */
  const holders = new Map<HTMLElement, HTMLElement>()
  function holderIn(layer: HTMLElement): HTMLElement {
    const holder = holders.get(layer) ?? h('div', { class: 'picture-layer' })
    if (!holders.has(layer)) layer.prepend(holder)
    holders.set(layer, holder)
    return holder
  }
  const shown: HTMLImageElement[] = []

  function place(): void {
    let count = 0
    const draw = (holder: HTMLElement, address: string): HTMLImageElement => {
      const picture = shown[count] ?? h('img', { class: 'sheet-picture' })
      shown[count] = picture
      count++
      // The same element may have stood in another holder at the last draw, since the order is
      // each picture and then its frozen copies.
      if (picture.parentElement !== holder) holder.append(picture)
      if (picture.getAttribute('src') !== address) picture.src = address
      picture.hidden = !address
      return picture
    }
    for (const { part, text, rect } of picturesOn(screen.sheet, grid.geometry)) {
      const address = addressOf(screen.workbook, part)
      const whole = draw(main, address)
      whole.alt = text
      grid.place(whole, rect)
      for (const { layer, x, y } of grid.frozenParts(rect)) {
        const { style } = Object.assign(draw(holderIn(layer), address), { alt: '' })
        Object.assign(style, { left: `${x}px`, top: `${y}px`, width: `${rect.w}px`, height: `${rect.h}px` })
      }
    }
    // With five elements kept and three used now, splice(3) takes the last two out of the list and
    // the page.
    for (const picture of shown.splice(count)) picture.remove()
  }

  screen.on('sheets', place)
  screen.on('drawn', place)
}
