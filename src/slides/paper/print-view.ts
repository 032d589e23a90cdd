// The pages that go to paper. They stand in the page beside the editor, out of sight, and print in its place.

import { dims } from '../../deck/size'
import type { Deck, Slide } from '../../deck/types'
import { $$, h } from '../../shell/base/dom'
import { within } from '../../workspace/bounded'
import { fitTexts } from '../drawing/fit-texts'
import { renderSlide } from '../drawing/render-slide'
import { A4, type Handout, handoutPlaces, notesPage, type Place, type PrintMode } from './sheets'

export interface PrintView {
  /** Builds the pages, in place of any that stand. */
  build(deck: Deck, mode: PrintMode, name: string): void
  /** Resolves when letters and pictures are there. */
  ready(): Promise<void>
  clear(): void
  readonly stands: boolean
}

/** Letters and pictures that don't come keep nobody from printing. In ms. */
const PATIENCE = 5000

export function createPrintView(): PrintView {
  const view = h('div', { class: 'slide-print', 'aria-hidden': 'true' })
  const paper = h('style')

  return {
    get stands() {
      return view.isConnected
    },
    build(deck, mode, name) {
      const [width, height] = dims(deck)
      const size = mode === 'slides' ? `${width / 96}in ${height / 96}in` : 'A4 portrait'
      paper.textContent = `@page { size: ${size}; margin: 0 }`
      view.replaceChildren(...pagesOf(deck, mode, name))
      document.body.append(paper, view)
      document.body.classList.add('prints-slides')
      fitPages(view)
    },
    async ready() {
      const pictures = [...view.querySelectorAll('img')].map(img => img.decode().catch(() => {}))
      await within(PATIENCE, () => Promise.all([document.fonts.ready, ...pictures]))
      // Other letters may be wider.
      fitPages(view)
    },
    clear() {
      view.replaceChildren()
      view.remove()
      document.body.classList.remove('prints-slides')
      paper.remove()
    },
  }
}

function fitPages(view: HTMLElement): void {
  fitTexts(view)
  for (const notes of $$('.paper-notes', view)) fitNotes(notes)
}

/** Of notes, in pt: long ones get smaller letters before their end is cut off. */
const [LARGEST, SMALLEST] = [14, 7]

function fitNotes(notes: HTMLElement): void {
  for (let size = LARGEST; size >= SMALLEST; size--) {
    notes.style.fontSize = `${size}pt`
    if (notes.scrollHeight <= notes.clientHeight) return
  }
}

/** Hidden slides stay out, unless there are no others. */
export function printedSlides({ slides }: Pick<Deck, 'slides'>): Slide[] {
  const shown = slides.filter(({ hidden }) => !hidden)
  return shown.length > 0 ? shown : slides.slice(0, 1)
}

function pagesOf(deck: Deck, mode: PrintMode, name: string): HTMLElement[] {
  const [width, height] = dims(deck)
  const slides = printedSlides(deck)
  if (mode === 'slides')
    return slides.map(slide =>
      // A hair lower than the paper: browsers round, and would add an empty sheet.
      h('div', { class: 'paper', style: boxCss({ w: width, h: height - 0.5 }) }, renderSlide(deck, slide)),
    )
  const onPaper = (slide: Slide, place: Place) =>
    h(
      'div',
      { class: 'on-paper', style: boxCss(place) },
      h('div', { style: { transform: `scale(${place.w / width})` } }, renderSlide(deck, slide)),
    )
  const sheets = mode === 'notes' ? notesSheets() : handouts(mode)
  return sheets.map((content, at) =>
    h(
      'div',
      { class: 'paper', style: boxCss({ w: A4.width, h: A4.height }) },
      h('p', { class: 'paper-name' }, name),
      content,
      h('p', { class: 'paper-number' }, at + 1),
    ),
  )

  function notesSheets(): HTMLElement[][] {
    const places = notesPage([width, height])
    return slides.map(slide => [
      onPaper(slide, places.slide),
      h('div', { class: 'paper-notes', style: boxCss(places.notes) }, slide.notes),
    ])
  }
  function handouts(kind: Handout): HTMLElement[][] {
    const places = handoutPlaces(kind, [width, height])
    const sheetCount = Math.ceil(slides.length / places.length)
    return Array.from({ length: sheetCount }, (_, sheet) =>
      places.flatMap(({ slide: place, lines }, at) => {
        const slide = slides[sheet * places.length + at]
        if (!slide) return []
        return [onPaper(slide, place), ...(lines ? [linesToWriteOn(lines)] : [])]
      }),
    )
  }
}

const LINE_GAP = 28

const linesToWriteOn = (place: Place): HTMLElement =>
  h(
    'div',
    { class: 'paper-lines', style: boxCss(place) },
    Array.from({ length: Math.floor(place.h / LINE_GAP) }, () =>
      h('i', { style: { height: `${LINE_GAP}px` } }),
    ),
  )

const boxCss = ({ x, y, w, h: high }: Partial<Place>): Partial<CSSStyleDeclaration> => ({
  ...(x !== undefined && { left: `${x}px`, top: `${y}px` }),
  width: `${w}px`,
  height: `${high}px`,
})
