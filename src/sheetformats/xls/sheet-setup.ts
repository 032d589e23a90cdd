// How a sheet of a binary workbook is printed and looked at.
import { addr } from '../../formula/addresses'
import type { Bytes } from '../../office/binary/bytes'
import { xmlText } from '../../office/xml-text'
import { splitPageTexts } from '../../workbook/print/page-texts'
import type { SheetPrintSettings } from '../../workbook/tool-records'
import { textAt } from './records'

export interface SheetSetup {
  print: SheetPrintSettings
  margins: NonNullable<SheetPrintSettings['margins']>
  /** The first rows and columns of pages that begin by hand. */
  breakR: number[]
  breakC: number[]
  /** What newer files say by attributes, by the names of their elements. */
  attributes: Record<string, Record<string, string>>
  /** How the workbook goes round circles; each of its sheets says it. */
  calculation: Record<string, string>
  tab?: number
  /** Only its unlocked cells may change. */
  locked?: true
  /** The number that stands for the password of the lock; 0 for none. */
  password?: number
  /** What may be changed all the same, as elements of newer files. */
  free: string[]
  /** The size of rows and columns that have none of their own: in px, and in digits of the standard font. */
  usualHeight?: number
  usualWidth: { digits: number; withMargins?: true }
}

export const newSetup = (): SheetSetup => ({
  print: {},
  // These hold where a file says nothing else.
  margins: { left: 0.75, right: 0.75, top: 1, bottom: 1 },
  breakR: [],
  breakC: [],
  attributes: {},
  calculation: {},
  free: [],
  usualWidth: { digits: 8 },
})

type Rule = (setup: SheetSetup, bytes: Bytes, at: number, size: number) => void

const margin =
  (side: keyof SheetSetup['margins']): Rule =>
  (setup, bytes, at) => {
    setup.margins[side] = Math.round(bytes.f64(at) * 1000) / 1000
  }

const flag =
  (set: (print: SheetPrintSettings) => void): Rule =>
  ({ print }, bytes, at) => {
    if (bytes.u16(at)) set(print)
  }

const texts =
  (name: 'header' | 'footer'): Rule =>
  ({ print }, bytes, at, size) => {
    const text = size > 2 ? textAt(bytes, at + 2, bytes.u16(at)) : ''
    if (text) print[name] = splitPageTexts(text)
  }

const breaks =
  (name: 'breakR' | 'breakC'): Rule =>
  (setup, bytes, at, size) => {
    const count = Math.min(bytes.u16(at), Math.floor((size - 2) / 6))
    for (let i = 0; i < count; i++) setup[name].push(bytes.u16(at + 2 + i * 6))
  }

function say(setup: SheetSetup, element: string, values: Record<string, string | false>): void {
  for (const [name, value] of Object.entries(values))
    if (value !== false) (setup.attributes[element] ??= {})[name] = value
}

/** The record of page setup speaks of these only where the printer was known. */
const UNKNOWN_PRINTER = 4

/** Of the record that opens areas in a locked sheet: which kind it is, its areas, and what follows them. */
const [KIND, COUNT, AREAS, AREA] = [12, 19, 27, 8]
const OPENED = 2

const openedAreas: Rule = ({ free }, bytes, at, size) => {
  const count = Math.min(bytes.u16(at + COUNT), Math.floor((size - AREAS) / AREA))
  const rest = at + AREAS + count * AREA
  // Some are open to chosen people only.
  if (bytes.u16(at + KIND) !== OPENED || bytes.u32(rest) & 1) return
  const areas = Array.from({ length: count }, (_, i) => {
    const [r1 = 0, r2 = 0, c1 = 0, c2 = 0] = [0, 2, 4, 6].map(offset =>
      bytes.u16(at + AREAS + i * AREA + offset),
    )
    return r1 === r2 && c1 === c2 ? addr(r1, c1) : `${addr(r1, c1)}:${addr(r2, c2)}`
  })
  const password = bytes.u32(rest + 4)
  const name = textAt(bytes, rest + 10, bytes.u16(rest + 8))
  free.push(
    `<protectedRange${password ? ` password="${passwordText(password)}"` : ''} sqref="${areas.join(' ')}" name="${xmlText(name)}"/>`,
  )
}

/** The number of a password as newer files write it. */
export const passwordText = (number: number): string => number.toString(16).toUpperCase().padStart(4, '0')

export const SETUP_RULES: ReadonlyMap<number, Rule> = new Map<number, Rule>([
  [
    0x0012,
    (setup, bytes, at) => {
      if (bytes.u16(at)) setup.locked = true
    },
  ],
  [
    0x0013,
    (setup, bytes, at) => {
      setup.password = bytes.u16(at)
    },
  ],
  [0x000c, ({ calculation }, bytes, at) => (calculation['iterateCount'] = String(bytes.u16(at)))],
  [0x0010, ({ calculation }, bytes, at) => (calculation['iterateDelta'] = String(bytes.f64(at)))],
  [
    0x0011,
    ({ calculation }, bytes, at) => {
      if (bytes.u16(at)) calculation['iterate'] = '1'
    },
  ],
  [0x0014, texts('header')],
  [0x0015, texts('footer')],
  [0x0026, margin('left')],
  [0x0027, margin('right')],
  [0x0028, margin('top')],
  [0x0029, margin('bottom')],
  [0x002a, flag(print => (print.heads = true))],
  [0x002b, flag(print => (print.grid = true))],
  [0x0083, flag(print => (print.hc = true))],
  [0x0084, (setup, bytes, at) => say(setup, 'printOptions', { verticalCentered: bytes.u16(at) > 0 && '1' })],
  [0x001b, breaks('breakR')],
  [0x001a, breaks('breakC')],
  [
    0x00a1,
    (setup, bytes, at) => {
      const { print, margins } = setup
      const flags = bytes.u16(at + 10)
      const [scale, across, down] = [bytes.u16(at + 2), bytes.u16(at + 6), bytes.u16(at + 8)]
      if (!(flags & UNKNOWN_PRINTER)) {
        const paper = bytes.u16(at)
        if (paper && paper !== 9) print.paper = paper
        if (scale && scale !== 100) print.scale = scale
        if (!(flags & 64)) print.land = !(flags & 2)
      }
      print.land ??= false
      Object.assign(print, { fitW: across, fitH: down })
      margins.header = Math.round(bytes.f64(at + 16) * 1000) / 1000
      margins.footer = Math.round(bytes.f64(at + 24) * 1000) / 1000
      say(setup, 'pageSetup', {
        pageOrder: (flags & 1) > 0 && 'overThenDown',
        blackAndWhite: (flags & 8) > 0 && '1',
        draft: (flags & 16) > 0 && '1',
        useFirstPageNumber: (flags & 128) > 0 && '1',
        firstPageNumber: (flags & 128) > 0 && String(bytes.u16(at + 4)),
      })
    },
  ],
  [
    0x0081,
    (setup, bytes, at) => {
      const flags = bytes.u16(at)
      if (flags & 0x100) setup.print.fit = true
      say(setup, 'outlinePr', {
        summaryBelow: !(flags & 64) && '0',
        summaryRight: !(flags & 128) && '0',
      })
    },
  ],
  [
    0x023e,
    (setup, bytes, at) => {
      const flags = bytes.u16(at)
      say(setup, 'sheetView', {
        showFormulas: (flags & 1) > 0 && '1',
        showRowColHeaders: !(flags & 4) && '0',
        showZeros: !(flags & 16) && '0',
        rightToLeft: (flags & 64) > 0 && '1',
        view: (flags & 0x800) > 0 && 'pageBreakPreview',
      })
    },
  ],
  [
    0x00a0,
    (setup, bytes, at) => {
      const zoom = Math.round((100 * bytes.u16(at)) / (bytes.u16(at + 2) || 1))
      say(setup, 'sheetView', { zoomScale: zoom >= 10 && zoom <= 400 && zoom !== 100 && String(zoom) })
    },
  ],
  [0x0868, openedAreas],
  [
    0x0862,
    (setup, bytes, at) => {
      setup.tab = bytes.u32(at + 16) & 127
    },
  ],
  [
    0x0055,
    (setup, bytes, at) => {
      if (!setup.usualWidth.withMargins) setup.usualWidth.digits = bytes.u16(at)
    },
  ],
  [
    0x0099,
    (setup, bytes, at) => {
      setup.usualWidth = { digits: bytes.u16(at) / 256, withMargins: true }
    },
  ],
  [
    0x0225,
    (setup, bytes, at) => {
      setup.usualHeight = Math.round(bytes.u16(at + 2) / 15)
    },
  ],
])

/** The settings of a sheet as it keeps them. */
export function printOf({ print, margins }: SheetSetup): SheetPrintSettings {
  const { fitW = 1, fitH = 1, scale, ...others } = print
  return {
    ...others,
    ...(print.fit ? { fitW, fitH } : scale && { scale }),
    ...(Object.keys(margins).length > 0 && { margins }),
  }
}
