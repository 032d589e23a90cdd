// A sticky note, which stands upright however its page is turned.
import { _t } from '../../../shell/texts/translate'
import type { Colour, NoteMark, Point } from '../../screen/mark'
import { type PageShape, toPage, toSeen } from '../../view/geometry'
import type { Part } from '../drawing/parts'
import { mapped, type Points, rounded } from '../drawing/shapes'
import { PAPER } from './families/colours'
import type { MarkKind } from './kind'

/** The side of the icon, in points as seen. */
const SIZE = 22
const HALF = SIZE / 2

const rounds = ([x, y]: Point): Point => [rounded(x), rounded(y)]

export const note: MarkKind<NoteMark> = {
  label: 'Izoh##note',
  colours: { offered: PAPER, first: PAPER[0] },
  takesWords: true,
  button: {
    command: 'note',
    among: 'page',
    shown: { label: 'Izoh yozish##mark', tip: 'Sahifaga yopishqoq izoh qoʻyish', icon: 'note' },
  },
  tool: {
    hand: 'place',
    hint: () => _t('Izoh qoʻyiladigan joyga bosing'),
    made: (own, { page, x, y }, looks) => ({
      ...own,
      type: 'note',
      color: looks.colorOf('note'),
      pt: rounds(toPage(page, x, y, 1)),
    }),
    asksWords: true,
  },

  outline({ pt: [x, y] }, page) {
    const half = HALF / page.unit
    return [[x - half, y - half, x + half, y + half]]
  },
  carried: (mark, to) => ({ ...mark, pt: to(...mark.pt) }),
  parts: ({ pt, color }, page) => paper(pt, color, page),

  annotation: () => ({ Subtype: 'Text', Name: 'Comment', Open: false }),
  /** From the corner that is the upper left one on the unturned page. That corner goes where the upper left one was seen. */
  hanging(mark, page) {
    const [x, y] = toSeen(page, ...mark.pt, 1)
    const [left, top] = toPage(page, x - HALF, y - HALF, 1)
    return { ...mark, pt: [left + HALF / page.unit, top - HALF / page.unit] }
  },
  found: {
    is: ({ subtype }) => subtype === 'Text',
    async read({ own, color, box: [x1, , , y2], file }) {
      const { rotate, userUnit } = await file.pdf.getPage(own.page)
      const half = HALF / userUnit
      const [dx, dy] = ({ 0: [1, -1], 90: [1, 1], 180: [-1, 1], 270: [-1, -1] } as const)[rotate as 0] ?? [
        1, -1,
      ]
      return { ...own, type: 'note', color, pt: rounds([x1 + dx * half, y2 + dy * half]) }
    },
  },
}

const INK = '#4b4636'

/** A sheet with a folded corner and three lines, drawn on a grid of 20 with y downwards. */
function paper(at: Point, color: Colour, page: PageShape): Part[] {
  const [x, y] = toSeen(page, ...at, 1)
  const cell = SIZE / 20
  const place = (line: Points) =>
    mapped(line, (across, down) => toPage(page, x - HALF + across * cell, y - HALF + down * cell, 1))
  const width = cell / page.unit
  const sheet = [1.5, 1.5, 18.5, 1.5, 18.5, 13.5, 13.5, 18.5, 1.5, 18.5]
  const fold = [13.5, 18.5, 13.5, 13.5, 18.5, 13.5]
  return [
    { area: [place(sheet)], fill: color },
    { area: [place(fold)], fill: '#000000', opacity: 0.14 },
    { lines: [place([...sheet, 1.5, 1.5]), place(fold)], color: INK, width },
    {
      lines: [place([5, 6, 15, 6]), place([5, 9, 15, 9]), place([5, 12, 11, 12])],
      color: INK,
      width: 1.2 * width,
    },
  ]
}
