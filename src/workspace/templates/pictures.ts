// What the ready-made documents look like, for the cards of the home screen: the real content, drawn small. An SVG
// scales it to its card. The look of pages comes from the style sheet of documents.

import type { TextElement } from '../../deck/elements'
import { dims, pt2px } from '../../deck/size'
import { readyMadeDeck } from '../../deck/templates/ready-made'
import { themeOf } from '../../deck/themes/theme-of'
import type { DeckTheme } from '../../deck/themes/types'
import type { Deck, Slide } from '../../deck/types'
import { h } from '../../shell/base/dom'
import type { SheetModel } from '../../workbook/workbook'
import { type DocumentTemplate, makeTemplates } from './templates'

/** Height of a card's paper for its width. */
const HEIGHT = 1.2

/** The picture of a template; undefined for a key that names none. */
export function templatePicture(key: string): SVGElement | undefined {
  const { docs, sheets } = makeTemplates()
  const paper = docs.find(template => template.key === key)
  if (paper) return pagePicture(paper)
  const sheet = sheets.find(template => template.key === key)?.wb.sheets[0]
  if (sheet) return sheetPicture(sheet)
  const deck = readyMadeDeck(key)?.deck
  return deck && deckPicture(deck)
}

function svg(tag: string, attributes: Record<string, string | number>, ...children: Element[]): SVGElement {
  const element = document.createElementNS('http://www.w3.org/2000/svg', tag)
  for (const [name, value] of Object.entries(attributes)) element.setAttribute(name, String(value))
  element.append(...children)
  return element
}

const frame = (x: number, y: number, width: number, ...children: Element[]): SVGElement =>
  svg('svg', { viewBox: `${x} ${y} ${width} ${width * HEIGHT}` }, ...children)

const markup = (x: number, y: number, width: number, height: number, content: HTMLElement): SVGElement =>
  svg('foreignObject', { x, y, width, height }, content)

/** The text on a small sheet, where its letters are larger than a whole page would have them. */
function pagePicture({ html, settings = {} }: DocumentTemplate): SVGElement {
  const width = 620
  const { font = 'Times New Roman' } = settings
  const page = h('div', {
    class: 'page',
    html,
    // Some browsers misplace what is positioned inside an SVG.
    style: { position: 'static', width: '100%', padding: '40px', font: `12pt/1.15 "${font}", serif` },
  })
  return frame(0, 0, width, markup(0, 0, width, width * HEIGHT, page))
}

/** The filled columns with their lines; what formulas would give is left out. */
function sheetPicture({ cells, colW }: SheetModel): SVGElement {
  const columns = Object.values(colW)
  const width = columns.reduce((sum, column) => sum + column, 0)
  const rowHeight = 28
  const count = Math.ceil((width * HEIGHT) / rowHeight)
  const row = (index: number) =>
    columns.map((_, column) => {
      const { v = '', s = {} } = cells[`${String.fromCharCode(65 + column)}${index + 1}`] ?? {}
      const isNumber = /^-?\d+$/.test(v)
      const text = v.startsWith('=') ? '' : isNumber && s.th ? v.replace(/\B(?=(\d{3})+$)/g, ' ') : v
      const style = {
        fontWeight: s.b ? '600' : '',
        fontSize: `${pt2px(s.fs ?? 11)}px`,
        color: s.fc ?? '',
        background: s.bg ?? '',
        textAlign: s.al ?? (isNumber ? 'right' : ''),
      }
      return h('span', { style }, text)
    })
  const grid = h(
    'div',
    {
      class: 'sheet-picture',
      style: {
        gridTemplateColumns: columns.map(column => `${column}px`).join(' '),
        gridAutoRows: `${rowHeight}px`,
      },
    },
    Array.from({ length: count }, (_, index) => row(index)).flat(),
  )
  return frame(0, 0, width, markup(0, 0, width, count * rowHeight, grid))
}

/** The first two slides, one above the other. */
function deckPicture(deck: Deck): SVGElement {
  const [width, height] = dims(deck)
  const theme = themeOf(deck)
  const gap = width * HEIGHT - 2 * height
  const slides = deck.slides
    .slice(0, 2)
    .map((slide, index) =>
      svg(
        'svg',
        { y: index * (height + gap), width, height, viewBox: `0 0 ${width} ${height}` },
        ...slidePicture(slide, theme, width, height),
      ),
    )
  return frame(0, 0, width, ...slides)
}

function slidePicture(slide: Slide, theme: DeckTheme, width: number, height: number): SVGElement[] {
  const { c1, c2 = c1, ang = 90 } = theme.bg
  const ground = h('div', {
    style: { height: `${height}px`, background: `linear-gradient(${ang + 90}deg, ${c1}, ${c2})` },
  })
  const decorations = theme.deco.map(({ s, x, y, w, h: high, fill, a = 1 }) => {
    const look = { fill, opacity: a }
    const [left, top, wide, tall] = [x * width, y * height, w * width, high * height]
    return s === 'rect'
      ? svg('rect', { ...look, x: left, y: top, width: wide, height: tall })
      : svg('ellipse', { ...look, cx: left + wide / 2, cy: top + tall / 2, rx: wide / 2, ry: tall / 2 })
  })
  const texts = slide.els.filter(element => element.type === 'text').map(text => textPicture(text, theme))
  return [markup(0, 0, width, height, ground), ...decorations, ...texts]
}

const ALIGN = { l: 'left', c: 'center', r: 'right', j: 'justify' } as const
const STAND = { t: 'start', m: 'center', b: 'end' } as const

function textPicture(text: TextElement, { colors, fonts }: DeckTheme): SVGElement {
  const { role = 'body', hint, fs = 24, va = 't' } = text
  // A card shows what the deck will ask for.
  const paras = hint ? hint.split('\n').map(t => ({ ...text.paras[0], runs: [{ t }] })) : text.paras
  const isTitle = role === 'title'
  const lines = paras.map(({ runs, align = 'l', list }) =>
    h(
      'div',
      { style: { textAlign: ALIGN[align], marginBottom: list ? '0.5em' : '' } },
      list && '•  ',
      runs.map(run => run.t).join(''),
    ),
  )
  const box = h(
    'div',
    {
      style: {
        display: 'grid',
        alignContent: STAND[va],
        height: `${text.h}px`,
        color: { title: colors.title, subtitle: colors.muted, body: colors.text }[role],
        font: `${isTitle ? 700 : 400} ${pt2px(fs)}px/1.15 "${isTitle ? fonts.title : fonts.body}", sans-serif`,
      },
    },
    lines,
  )
  return markup(text.x, text.y, text.w, text.h, box)
}
