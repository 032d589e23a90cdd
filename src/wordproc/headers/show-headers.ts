// Headers and footers on the screen: the header at the top of the first page, the footer at the foot of the
// last one, where the paper will have them.
import { $$, h } from '../../shell/base/dom'
import type { Editor } from '../editing/editor'
import type { PagePlace } from '../layout/breaks/counted-pages'
import { drawClauseNumbers } from '../layout/clause-numbers'
import { placeOfPage } from '../layout/page-view'
import { edgeDistance, edgeRoom, type MarginContent } from '../layout/sheets/print-sheets'
import { layoutTabs } from '../layout/tab-stops'
import { filled, fragmentOfPage, type Slot, signOfPage, takeApart } from './fragments'
import { marginBoxRules } from './margin-boxes'

/**
 * Builds the two boxes, the ground and the print style once. After that each 'settings' or 'pages'
 * event draws all of them anew through show, while a box that only changes its height runs place
 * alone.
 */
export function startHeaders(editor: Editor): void {
  const header = h('div', { id: 'hfHeader', class: 'page hf' })
  const footer = h('div', { id: 'hfFooter', class: 'page hf' })
  const style = h('style', { id: 'hfPrintStyle' })
  const layer = h('div', { class: 'hf-layer no-print' }, header, footer)
  const ground = h('div', { class: 'page-ground no-print' })
  editor.wrap.append(layer, ground)
  document.head.append(style)

  const place = () => {
    const {
      margins: [top, , bottom],
      edges,
    } = editor.settings
    header.style.top = `${edgeDistance(top, header, edges?.[0])}px`
    footer.style.bottom = `${edgeDistance(bottom, footer, edges?.[1])}px`
  }
  const fill = (box: HTMLElement, slot: Slot, sheet: number) => {
    const content = marginText(editor, slot, placeOfPage(editor, sheet))
    const [top, right, bottom, left] = editor.settings.margins
    // Only the first sheet gives to the ground. With three pages the header is filled for sheet 1
    // and the footer for sheet 3, so the footer adds nothing; with a single page both add.
    if (sheet === 1) ground.append(...takeApart([content]))
    box.replaceChildren(...(content ? [content] : []))
    Object.assign(box.style, {
      left: `${left}px`,
      right: `${right}px`,
      maxHeight: edgeRoom(slot === 'header' ? top : bottom),
      fontFamily: editor.root.style.fontFamily,
    })
  }
  // The order matters: the ground is emptied before fill appends to it, clause numbers and tabs
  // need the new content in its boxes, and place comes last because it is given the boxes as they
  // then stand.
  const show = () => {
    ground.replaceChildren(...screenFrame(editor))
    fill(header, 'header', 1)
    fill(footer, 'footer', editor.pageStarts.length)
    for (const box of [header, footer]) drawClauseNumbers(box, editor.settings.tabStop)
    layoutTabs(editor, $$('.tab', layer))
    place()
    style.textContent = marginBoxRules(editor)
  }
  editor.on('settings', show)
  editor.on('pages', show)
  // A picture that has arrived makes them higher.
  const heights = new ResizeObserver(place)
  heights.observe(header)
  heights.observe(footer)
}

const marginText = ({ settings }: Editor, slot: Slot, place: PagePlace) =>
  filled(fragmentOfPage(settings, slot, place), signOfPage(settings, place), place.pages)

/** Header and footer of each sheet of paper. */
export const marginContent =
  (editor: Editor): MarginContent =>
  place => {
    const [top, bottom] = [marginText(editor, 'header', place), marginText(editor, 'footer', place)]
    const frame = frameOf(editor, place.page)
    const ground = [...takeApart([top, bottom]), ...(frame ? [frame] : [])]
    // Without any ground the key is left out altogether, since spreading false adds nothing.
    return { top, bottom, ...(ground.length > 0 && { ground }) }
  }

/** The lines around the pages on the screen, where they are one long sheet; the first page can be the only one with them. */
function screenFrame(editor: Editor): HTMLElement[] {
  const { settings, pageStarts } = editor
  const second = pageStarts[1]
  // A frame for the other pages is asked for as sheet 2, because frameOf gives none for sheet 1
  // then.
  const isOfOthers = settings.frame?.pages === 'others'
  const frame = frameOf(editor, isOfOthers ? 2 : 1)
  if (!frame || (isOfOthers && second === undefined)) return []
  // On the one long sheet a limited frame ends or begins where the second page does. If that is at
  // 1000px and the inset is 20px, a frame of the first page gets a height of 1000px - 20px and
  // loses its bottom; one of the others gets 1000px as its top and keeps its bottom.
  if (settings.frame?.pages && second !== undefined) {
    if (isOfOthers) frame.style.top = `${second}px`
    else Object.assign(frame.style, { bottom: '', height: `calc(${second}px - ${frame.style.top})` })
  }
  return [frame]
}

/** The lines around a page. */
function frameOf({ settings: { frame } }: Editor, sheet: number): HTMLElement | undefined {
  // Without frame.pages every sheet has the frame. With 'first' only sheet 1 passes, with another
  // value every sheet but 1.
  if (!frame || (frame.pages && (frame.pages === 'first') !== (sheet === 1))) return undefined
  const [top, right, bottom, left] = frame.inset.map(inset => `${inset}px`)
  const [borderTop, borderRight, borderBottom, borderLeft] = frame.lines
  // With border-box the lines count within the height that screenFrame may set, so they don't
  // reach past the page's end.
  const style = { position: 'absolute', boxSizing: 'border-box', top, right, bottom, left }
  return h('div', { style: { ...style, borderTop, borderRight, borderBottom, borderLeft } })
}
