// A whole slide as a box at full size. Whoever shows it scales it.

import type { SlideElement } from '../../deck/elements'
import { footerEls } from '../../deck/footer'
import { dims } from '../../deck/size'
import type { Decoration } from '../../deck/themes/types'
import type { Deck, Slide } from '../../deck/types'
import { h } from '../../shell/base/dom'
import { type Drawable, type Drawing, drawingOf, type RenderMode } from './drawing'
import { elNode } from './element-box'
import { fitTexts } from './fit-texts'
import { bgCss, pictureCss } from './paint'

export function renderSlide(deck: Deck, slide: Drawable, mode: RenderMode = 'static'): HTMLElement {
  const index = deck.slides.indexOf(slide as Slide)
  const drawing = drawingOf(deck, slide, mode)
  const [width, height] = dims(deck)
  const background = bgCss(slide.bg ?? drawing.theme.bg)
  const picture = slide.bgImg && deck.media[slide.bgImg]
  const box = h('div', {
    class: mode === 'edit' ? 'slide' : 'slide static',
    style: {
      width: `${width}px`,
      height: `${height}px`,
      background: picture ? `${pictureCss(picture)} 0 0 / 100% 100%, ${background}` : background,
    },
  })
  const { master } = deck
  const under = master && master !== slide && !slide.noMaster ? master.els : []
  // What the user puts under all slides still lies over what their file draws there.
  const own = slide.els.findIndex(el => !el.deco)
  const ground = own < 0 ? slide.els.length : own
  box.append(
    ...drawing.theme.deco.map(deco => decorationNode(deco, width, height)),
    ...drawn(slide.els.slice(0, ground), drawing),
    ...drawn(under, drawing, 'mst'),
    ...drawn(slide.els.slice(ground), drawing),
    ...drawn(index < 0 ? [] : footerEls(deck, index), drawing, 'ftr'),
  )
  return box
}

/** One element that can't be drawn doesn't take the slide with it. */
const drawn = (els: readonly SlideElement[], drawing: Drawing, mark?: string): HTMLElement[] =>
  els.flatMap(el => {
    try {
      const box = elNode(el, drawing)
      if (mark) box.classList.add(mark)
      return [box]
    } catch (error) {
      console.error('An element is left out of the drawing', error)
      return []
    }
  })

function decorationNode(
  { s, x, y, w, h: tall, fill, a = 1 }: Decoration,
  width: number,
  height: number,
): HTMLElement {
  return h('div', {
    class: `deco ${s}`,
    style: {
      left: `${x * width}px`,
      top: `${y * height}px`,
      width: `${w * width}px`,
      height: `${tall * height}px`,
      background: bgCss(fill),
      opacity: String(a),
    },
  })
}

const THUMB_WIDTH = 150

/** A small picture of a slide. Without a width the layout around it sets one. */
export function thumbBox(deck: Deck, slide: Drawable, width?: number): HTMLElement {
  const [slideWidth, slideHeight] = dims(deck)
  const scale = (width ?? THUMB_WIDTH) / slideWidth
  const slideBox = renderSlide(deck, slide)
  Object.assign(slideBox.style, { transform: `scale(${scale})`, transformOrigin: '0 0' })
  const box = h(
    'div',
    { class: 'thumb-box', style: { height: `${Math.round(slideHeight * scale)}px` } },
    slideBox,
  )
  if (width) box.style.width = `${width}px`
  // By the next frame the caller has put it on the page, where it can be measured.
  if (slideBox.querySelector('[data-fit], .tab')) requestAnimationFrame(() => fitTexts(slideBox))
  return box
}
