// Pictures that a file has over its cells. They are looked at, not edited: the cells under them are pressed through them.
import type { KeptPart } from '../../office/package/kept-parts'
import { fromBase64 } from '../../office/pictures/pictures'
import { pictureAddress } from '../../office/pictures/shown-pictures'
import { h } from '../../shell/base/dom'
import { picturesOn } from '../../workbook/luggage/picture-places'
import type { Workbook } from '../../workbook/workbook'
import type { SheetScreen } from '../screen/screen'

const addresses = new WeakMap<KeptPart, string>()

/** The picture of a kept part as an address; empty for what no browser shows. */
export function addressOf({ keep }: Workbook, place: number): string {
  const part = keep?.parts?.[place]
  if (!part?.data) return ''
  const address = addresses.get(part) ?? pictureAddress(fromBase64(part.data)) ?? ''
  addresses.set(part, address)
  return address
}

export function startPictures(screen: SheetScreen): void {
  const { grid } = screen
  const holder = h('div', { class: 'picture-layer' })
  grid.inner.append(holder)
  const shown: HTMLImageElement[] = []

  function place(): void {
    const pictures = picturesOn(screen.sheet, grid.geometry)
    for (const picture of shown.splice(pictures.length)) picture.remove()
    for (const [i, { part, text, rect }] of pictures.entries()) {
      const address = addressOf(screen.workbook, part)
      const picture = shown[i] ?? h('img', { class: 'sheet-picture' })
      if (!shown[i]) holder.append(picture)
      shown[i] = picture
      if (picture.getAttribute('src') !== address) picture.src = address
      picture.alt = text
      picture.hidden = !address
      grid.place(picture, rect)
    }
  }

  screen.on('sheets', place)
  screen.on('drawn', place)
}
