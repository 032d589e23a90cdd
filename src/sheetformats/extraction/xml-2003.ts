// What the library leaves out of the XML workbooks of 2003: how cells look, where their links lead, frozen rows, and how
// sheets are printed.
import { MAXC, MAXR } from '../../formula/addresses'
import { type CellLine, isPlainLine, linesXml } from '../../office/cell-lines'
import { attributeOf, tagsIn } from '../../office/tags'
import { safeColor } from '../../shell/safe/colours'
import { splitPageTexts } from '../../workbook/print/page-texts'
import type { SheetPrintSettings } from '../../workbook/tool-records'
import type { CellStyle } from '../../workbook/workbook'
import type { AreaLink } from '../read/links'
import type { RawSheet } from './raw-book'
import type { SheetSource } from './source'

type Get = (name: string) => string | undefined
type Looks = ReadonlyMap<string, CellStyle>

/**
 * Gives undefined for the usual colour too, so that a default never becomes an explicit part of a
 * look. `usual` has to be in lower case, as the value is lowered before they are compared.
 */
const colorOf = (value: string | undefined, usual: string): string | undefined => {
  const color = safeColor(value)?.toLowerCase()
  return color === usual ? undefined : color
}
const isOn = (value: string | undefined): boolean => value === '1'

const ACROSS: Readonly<Record<string, CellStyle['al']>> = { Left: 'left', Center: 'center', Right: 'right' }
const UPRIGHT: Readonly<Record<string, CellStyle['va']>> = { Top: 't', Center: 'm' }

/** Whatever a style says of a kind replaces all that its parent says of it. */
const READERS: Readonly<Record<string, (look: CellStyle, get: Get) => void>> = {
  // Clears the seven font keys first, because `look` starts as a copy of the parent's. A missing
  // size counts as 10 and is stored, while 11 and Calibri are left out. A size that isn't a number
  // fails `size > 0` and is dropped.
  Font(look, get) {
    for (const key of ['b', 'i', 'u', 'st', 'fc', 'fs', 'ff'] as const) delete look[key]
    const [size, name] = [Number(get('Size') ?? 10), get('FontName')]
    const fc = colorOf(get('Color'), '#000000')
    Object.assign(look, {
      ...(isOn(get('Bold')) && { b: true }),
      ...(isOn(get('Italic')) && { i: true }),
      ...(/Single|Double/.test(get('Underline') ?? '') && { u: true }),
      ...(isOn(get('StrikeThrough')) && { st: true }),
      ...(fc && { fc }),
      ...(size > 0 && size !== 11 && { fs: size }),
      ...(name && name !== 'Calibri' && { ff: name }),
    })
  },
  // Only a solid pattern with a usable colour fills the cell; anything else removes an inherited
  // fill.
  Interior(look, get) {
    const bg = get('Pattern') === 'Solid' ? safeColor(get('Color'))?.toLowerCase() : undefined
    if (bg) look.bg = bg
    else delete look.bg
  },
  Alignment(look, get) {
    const [al, va] = [ACROSS[get('Horizontal') ?? ''], UPRIGHT[get('Vertical') ?? '']]
    const turn = Number(get('Rotate') ?? 0)
    // Positive turns stay as they are and negative ones go on from 90: 45 gives "45", -45 gives
    // "135". Zero and what isn't a number leave the key out.
    const alignment = {
      ...(turn && { textRotation: String(turn < 0 ? 90 - turn : turn) }),
      ...(Number(get('Indent')) > 0 && { indent: get('Indent') ?? '' }),
    }
    for (const key of ['al', 'va', 'wrap'] as const) delete look[key]
    Object.assign(look, {
      ...(al && { al }),
      ...(va && { va }),
      ...(isOn(get('WrapText')) && { wrap: true }),
    })
    // Builds a new `file` object, since the copy made in `readStyles` is shallow and still shares
    // this one with the parent style.
    if (Object.keys(alignment).length > 0) look.file = { ...look.file, alignment }
  },
  Protection(look, get) {
    if (get('Protected') === '0') look.unlocked = true
    else delete look.unlocked
  },
}

const SIDES = [
  ['left', 'l'],
  ['right', 'r'],
  ['top', 't'],
  ['bottom', 'b'],
] as const
/**
 * The first name is for a weight up to 1, the second for heavier lines. Continuous is absent on
 * purpose of the lookup: `lineOf` then goes by weight alone.
 */
const KINDS: Readonly<Record<string, readonly [thin: string, thick: string]>> = {
  Dash: ['dashed', 'mediumDashed'],
  Dot: ['dotted', 'dotted'],
  DashDot: ['dashDot', 'mediumDashDot'],
  DashDotDot: ['dashDotDot', 'mediumDashDotDot'],
  SlantDashDot: ['slantDashDot', 'slantDashDot'],
  Double: ['double', 'double'],
}

/**
 * A continuous line of weight 0, 1, 2 or 3 becomes hair, thin, medium or thick, and any other
 * weight thin. A dash of weight 2 becomes mediumDashed.
 */
function lineOf(get: Get): string {
  const weight = Number(get('Weight') ?? 1)
  const kind = KINDS[get('LineStyle') ?? '']
  if (kind) return kind[weight > 1 ? 1 : 0]
  return ['hair', 'thin', 'medium', 'thick'][weight] ?? 'thin'
}

/**
 * Stores borders twice: `bd` has a rough width for each side, and `file.border` has the exact XML
 * when the lines are more than plain ones.
 */
function setLines(look: CellStyle, lines: ReadonlyMap<string, CellLine>): void {
  const bd: NonNullable<CellStyle['bd']> = {}
  for (const [side, key] of SIDES) {
    const style = lines.get(side)?.style
    // Double has to be asked for first. After it mediumDashed gives 2, and dashed or hair gives 1.
    if (style) bd[key] = style === 'double' ? 3 : /medium|thick/i.test(style) ? 2 : 1
  }
  if (Object.keys(bd).length === 0) delete look.bd
  else look.bd = bd
  const all = SIDES.map(([side]): CellLine => lines.get(side) ?? { side, style: '' })
  // Takes out an inherited border before the early return below; otherwise a style with plain
  // lines would keep its parent's XML. The rest of `file` is copied, not changed, because the
  // parent may share it.
  const { border: _, ...others } = look.file ?? {}
  if (Object.keys(others).length > 0) look.file = others
  else delete look.file
  if (all.every(isPlainLine)) return
  look.file = {
    ...look.file,
    border: { of: JSON.stringify(bd), xml: linesXml([...all, { side: 'diagonal', style: '' }]) },
  }
}

/**
 * Goes through the tags once, with `look` as the style being filled and `lines` as its borders so
 * far. A look enters the map before its fonts and fills are read, and later tags change that same
 * object. A parent is found only if it stands earlier in the text.
 */
function readStyles(text: string): Looks {
  const looks = new Map<string, CellStyle>()
  let look: CellStyle | undefined
  let lines = new Map<string, CellLine>()
  for (const { name, kind, attributes } of tagsIn(
    text,
    ['Style', 'Borders', 'Border', ...Object.keys(READERS)].join('|'),
  )) {
    const get: Get = attribute => attributeOf(attributes, attribute)
    if (name === 'Borders') {
      // A start tag begins a new set of lines, and the end tag applies it. An empty `<Borders/>`
      // is neither, so it applies no lines and clears the inherited ones.
      if (kind === 'start') lines = new Map()
      else if (look) setLines(look, kind === 'end' ? lines : new Map())
    } else if (kind === 'end') continue
    else if (name === 'Style') {
      look = { ...(looks.get(get('Parent') ?? 'Default') ?? {}) }
      looks.set(get('ID') ?? '', look)
    } else if (name === 'Border') {
      const side = get('Position')?.toLowerCase() as CellLine['side']
      const color = safeColor(get('Color'))?.toLowerCase()
      lines.set(side, { side, style: lineOf(get), ...(color && { color }) })
    } else if (look) READERS[name]?.(look, get)
  }
  return looks
}

/** `text` is the whole file; the sheets come in its order. */
export function dressXml2003(sheets: readonly SheetSource[], text: string): SheetSource[] {
  // The lookahead keeps `WorksheetOptions` from being taken for a sheet. What precedes the first
  // sheet holds the styles, and part `i` belongs to sheet `i`, so `sheets` must be in file order.
  const [head = '', ...parts] = text.split(/<(?:\w+:)?Worksheet(?=[\s>])/)
  const looks = readStyles(head)
  return sheets.map((sheet, i) => {
    const part = parts[i] ?? ''
    const links = dressCells(sheet.cells, part, looks)
    const print = printOf(part)
    return {
      ...sheet,
      links,
      ...frozenOf(part),
      ...(/<(?:\w+:)?DoNotDisplayGridlines\s*\/>/.test(part) && { gridOff: true as const }),
      ...(Object.keys(print).length > 0 && { more: { print } }),
    }
  })
}

/**
 * Changes the sheet's cells in place and returns its links. Rows, columns and cells without an
 * `Index` follow the one before, so the position is carried from tag to tag; `r` starts at -1 to
 * make the first row 0.
 */
function dressCells(sheet: RawSheet, part: string, looks: Looks): AreaLink[] {
  const data = (sheet['!data'] ??= [])
  const links: AreaLink[] = []
  const columns: (string | undefined)[] = []
  let [r, c] = [-1, 0]
  let ofRow: string | undefined
  for (const { name, kind, attributes } of tagsIn(part, 'Column|Row|Cell')) {
    if (kind === 'end') continue
    // Missing or unreadable numbers become 0, which is free to mean "no index" because indexes in
    // the file count from 1.
    const number = (attribute: string): number => Math.trunc(Number(attributeOf(attributes, attribute)) || 0)
    const style = attributeOf(attributes, 'StyleID')
    const index = number('Index')
    if (name === 'Column') {
      // Index 3 with span 2 sets columns 2 to 4. Columns without a style are written too, as the
      // array's length tells where the next one begins.
      const first = index ? index - 1 : columns.length
      const last = Math.min(first + number('Span'), MAXC)
      for (let column = first; column <= last; column++) columns[column] = style
    } else if (name === 'Row') {
      r = index ? index - 1 : r + 1
      c = 0
      ofRow = style
    } else {
      if (index) c = index - 1
      if (r > MAXR || c > MAXC) continue
      const row = (data[r] ??= [])
      // The nearest style wins: the cell's, then its row's, its column's and the default one. An
      // unknown ID gives no look at all.
      const look = looks.get(style ?? ofRow ?? columns[c] ?? 'Default')
      const across = number('MergeAcross')
      // Covered cells of a merge get the same look object. Missing cells are created only for a
      // look that says something.
      for (let at = c; look && at <= Math.min(c + across, MAXC); at++) {
        const cell = row[at]
        if (cell) cell.style = look
        else if (Object.keys(look).length > 0) row[at] = { t: 'z', style: look }
      }
      // Only the first "#" parts the address from the place; later ones are joined back. "#B1"
      // gives a place without an address.
      const [to = '', ...place] = (attributeOf(attributes, 'HRef') ?? '').split('#')
      const inside = place.join('#')
      if (to || inside)
        links.push({
          area: { r1: r, c1: c, r2: r, c2: c },
          link: { ...(to && { to }), ...(inside && { at: inside }) },
        })
      c += 1 + across
    }
  }
  return links
}

/**
 * Gives 0 for an absent element; `printOf` turns that into 1 page for `fitW` and `fitH`.
 */
const valueIn = (part: string, name: string): number =>
  Number(new RegExp(`<(?:\\w+:)?${name}>\\s*(\\d+)`).exec(part)?.[1] ?? 0)

const frozenOf = (part: string): Pick<SheetSource, 'frozen'> =>
  /<(?:\w+:)?FreezePanes\s*\/>/.test(part)
    ? { frozen: [valueIn(part, 'SplitHorizontal'), valueIn(part, 'SplitVertical')] }
    : {}

/**
 * Returns an empty object when the sheet has none of these tags, by which `dressXml2003` knows to
 * leave out `more`. Margins are collected apart because several tags add to them.
 */
function printOf(part: string): SheetPrintSettings {
  const print: SheetPrintSettings = {}
  const margins: NonNullable<SheetPrintSettings['margins']> = {}
  for (const { name, kind, attributes } of tagsIn(part, 'Layout|Header|Footer|PageMargins|FitToPage')) {
    if (kind === 'end') continue
    const get: Get = attribute => attributeOf(attributes, attribute)
    if (name === 'Layout') print.land = get('Orientation') === 'Landscape'
    else if (name === 'FitToPage')
      Object.assign(print, {
        fit: true,
        fitW: valueIn(part, 'FitWidth') || 1,
        fitH: valueIn(part, 'FitHeight') || 1,
      })
    else if (name === 'PageMargins')
      for (const side of ['left', 'right', 'top', 'bottom'] as const)
        margins[side] = Number(get(side.replace(/^./, sign => sign.toUpperCase()))) || 0
    else {
      const [side, text] = [name === 'Header' ? 'header' : 'footer', get('Data')] as const
      margins[side] = Number(get('Margin')) || 0
      if (text) print[side] = splitPageTexts(text)
    }
  }
  return { ...print, ...(Object.keys(margins).length > 0 && { margins }) }
}
