// Frames hold a picture, a text box, or an object with a picture that stands for it.

import { attr, deep, kid, kids, points } from '../../office/open-document/xml'
import type { Odt, Spot } from './odt'

export interface Frame {
  /** What stands in the line. */
  readonly inline: string
  /** Text boxes, as blocks. */
  readonly boxes: string
}

/** The size of charts that tell none, in px. */
const CHART = [480, 270] as const

const px = (length: string | undefined): number => Math.round((points(length) ?? 0) / 0.75)

/** What a box or a drawn shape holds; nothing when it is empty. */
export function textBox(odt: Odt, spot: Spot, box: Element): string {
  const text = odt.write(odt, { ...spot, place: 'text-box' }, kids(box))
  return /<img|>[^<\s]/.test(text) ? `<div class="txbx">${text}</div>` : ''
}

export function frameHtml(odt: Odt, spot: Spot, frame: Element): Frame {
  const box = kid(frame, 'text-box')
  if (box) return { inline: '', boxes: textBox(odt, spot, box) }
  const [width, height] = [px(attr(frame, 'width')), px(attr(frame, 'height'))]
  const object = kid(frame, 'object')
  // Charts come with a picture too, but mostly in a form that only the program that wrote it can draw.
  const address =
    deep(frame, 'image')
      .map(image => odt.picture(image))
      .find(found => found !== undefined) ??
    (object && odt.chart(object, width || CHART[0], height || CHART[1]))
  if (!address) return { inline: '', boxes: '' }
  const css = [width && `width:${width}px`, width && height && `height:${height}px`, ...floatOf(odt, frame)]
  const style = css.filter(Boolean).join(';')
  return { inline: `<img src="${address}"${style && ` style="${style}"`}>`, boxes: '' }
}

/** Text flows around pictures that stand at an edge of it. */
function floatOf({ styles }: Odt, frame: Element): string[] {
  const graphic = styles.resolve('graphic', 'graphic', attr(frame, 'style-name'))
  if (
    attr(frame, 'anchor-type') === 'as-char' ||
    !/^(parallel|dynamic|left|right|biggest)$/.test(graphic['wrap'] ?? '')
  )
    return []
  const side = graphic['horizontal-pos'] ?? ''
  if (side === 'right') return ['float:right', 'margin:2pt 0 4pt 9pt']
  return side === 'center' ? [] : ['float:left', 'margin:2pt 9pt 4pt 0']
}
