// Draws what was filled into a field that has no picture of it, in any script.
import type { TextStore } from '../fonts/embed-text'
import { type Appearance, numbersOf } from '../lib/fitted'
import type { PDFDict, PDFDocument, PDFObject, PDFRef, Writer } from '../lib/writer'

/**
 * Bounds the climb through Parent, so a field that is its own ancestor can't hold the loop
 * forever.
 */
const DEEPEST = 20
const MULTILINE = 4096
const PASSWORD = 8192
const LINE_HEIGHT = 1.2
/** Between the border and the text. */
const EDGE = 2

/** Many boxes may share what stands in their field. */
export function inherited({ PDFDict, PDFName }: Writer, field: PDFDict, key: string): PDFObject | undefined {
  let from: PDFObject | undefined = field
  for (let depth = 0; from instanceof PDFDict && depth <= DEEPEST; depth++) {
    const value = from.lookup(PDFName.of(key))
    // The nearest value wins: what the box says itself goes before what its parents say.
    if (value) return value
    from = from.lookup(PDFName.of('Parent'))
  }
  return undefined
}

const textOf = ({ PDFHexString, PDFString }: Writer, value: PDFObject | undefined): string =>
  value instanceof PDFHexString || value instanceof PDFString ? value.decodeText() : ''

/** Undefined for an empty field, and for letters that the font lacks. */
export async function drawnValue(
  writer: Writer,
  { context, catalog }: PDFDocument,
  field: PDFDict,
  store: TextStore,
): Promise<Appearance | undefined> {
  const { PDFArray, PDFDict, PDFName, PDFNumber } = writer
  const value = inherited(writer, field, 'V')
  const flags = inherited(writer, field, 'Ff')
  // Without a number in Ff no flag counts as set.
  const has = (flag: number) => flags instanceof PDFNumber && (flags.asNumber() & flag) !== 0
  const written =
    value instanceof PDFArray
      ? Array.from({ length: value.size() }, (_, i) => textOf(writer, value.lookup(i))).join(', ')
      : shownText(writer, field, textOf(writer, value))
  const text = has(PASSWORD) ? '*'.repeat(written.length) : written
  const [x1 = 0, y1 = 0, x2 = 0, y2 = 0] = numbersOf(writer, field.lookup(PDFName.of('Rect')))
  // The corners may come in either order, so only the distance between them counts.
  const [wide, high] = [Math.abs(x2 - x1), Math.abs(y2 - y1)]
  if (!text.trim() || wide === 0 || high === 0) return undefined
  // On a turned page a field is turned as well, so that people read it upright.
  const turn = turnOf(writer, field)
  // A box 20 wide and 100 high with a turn of 90 is laid out as 100 by 20; the matrix below turns
  // it back into the box.
  const [width, height] = turn % 180 === 0 ? [wide, high] : [high, wide]

  const form = catalog.lookup(PDFName.of('AcroForm'))
  const look =
    textOf(writer, inherited(writer, field, 'DA')) ||
    (form instanceof PDFDict ? textOf(writer, form.lookup(PDFName.of('DA'))) : '')
  const isLong = has(MULTILINE)
  const asked = Number(/([\d.]+)\s+Tf/.exec(look)?.[1] ?? 0)
  // A size of 0 or none means that it is chosen here: 12 for long text, otherwise 70% of the
  // height up to 12. A field 15 high gets 10.5.
  const size = asked || Math.min(12, isLong ? 12 : height * 0.7)
  const color = /(?:[\d.]+\s+){1,4}(?:g|rg|k)\b/.exec(look)?.[0] ?? '0 g'
  const alignment = inherited(writer, field, 'Q')
  // Q of 0, 1 or 2 becomes 0, 0.5 or 1: the share of the free width that goes to the left of a
  // row.
  const side = alignment instanceof PDFNumber ? alignment.asNumber() / 2 : 0

  // The width is divided by the size because wrapped measures at size 1: 200 wide at size 12
  // leaves 196 / 12, about 16.3. A field of one line turns its line breaks into blanks.
  const rows = isLong ? await wrapped(text, (width - 2 * EDGE) / size, store) : [text.replace(/\s+/g, ' ')]
  const fonts: Record<string, PDFRef> = {}
  const operators = [
    border(writer, field, width, height),
    `/Tx BMC q 1 1 ${width - 2} ${height - 2} re W n BT ${color}`,
  ]
  // The baseline of the first row, counted from the bottom. A single row is centred and raised a
  // little for the letters that reach below: height 20 and size 12 give 4 + 2.64 = 6.64.
  let foot = isLong ? height - EDGE - size : (height - size) / 2 + 0.22 * size
  for (const row of rows) {
    const line = await store.line(row, size)
    // One row that can't be set gives up the whole picture, rather than showing part of the value.
    if (!line) return undefined
    Object.assign(fonts, line.fonts)
    // A row wider than the field starts at the left edge whatever the alignment, and the clipping
    // rectangle cuts off the rest.
    const left = EDGE + side * Math.max(0, width - 2 * EDGE - line.width * size)
    operators.push(`1 0 0 1 ${left.toFixed(2)} ${foot.toFixed(2)} Tm ${line.operators}`)
    foot -= LINE_HEIGHT * size
  }
  const picture = context.flateStream([...operators, 'ET Q EMC'].join('\n'), {
    Type: 'XObject',
    Subtype: 'Form',
    BBox: [0, 0, width, height],
    ...(turn !== 0 && { Matrix: TURNS[turn]?.(wide, high) ?? [] }),
    Resources: { Font: fonts },
  })
  return { ref: context.register(picture), dict: picture.dict }
}

/** Against the clock, by its degrees: from the field as it is read to its box on the page. */
const TURNS: Readonly<Record<number, (wide: number, high: number) => number[]>> = {
  // Takes (x, y) to (wide - y, x). In a box 20 by 100 the reading start (0, 0) lands at (20, 0),
  // and (100, 20) at (0, 100).
  90: wide => [0, 1, -1, 0, wide, 0],
  180: (wide, high) => [-1, 0, 0, -1, wide, high],
  270: (_wide, high) => [0, -1, 1, 0, 0, high],
}

function turnOf({ PDFDict, PDFName, PDFNumber }: Writer, field: PDFDict): number {
  const look = field.lookup(PDFName.of('MK'))
  const turn = look instanceof PDFDict ? look.lookup(PDFName.of('R')) : undefined
  // The second remainder brings negative turns into range: -90 becomes 270.
  const degrees = turn instanceof PDFNumber ? ((turn.asNumber() % 360) + 360) % 360 : 0
  return degrees in TURNS ? degrees : 0
}

/** A list keeps what is chosen under a short name, and shows a longer one. */
function shownText(writer: Writer, field: PDFDict, value: string): string {
  const { PDFArray } = writer
  const options = inherited(writer, field, 'Opt')
  if (!(options instanceof PDFArray)) return value
  for (let i = 0; i < options.size(); i++) {
    const option = options.lookup(i)
    // Only pairs are looked at, the stored name first and the shown one second; without a match
    // the value is shown as it is.
    if (option instanceof PDFArray && textOf(writer, option.lookup(0)) === value)
      return textOf(writer, option.lookup(1))
  }
  return value
}

/** Lines no longer than the width, in parts of the size. */
async function wrapped(text: string, width: number, store: TextStore): Promise<string[]> {
  const rows: string[] = []
  for (const paragraph of text.split(/\r\n?|\n/)) {
    let row = ''
    for (const word of paragraph.split(' ')) {
      const longer = row ? `${row} ${word}` : word
      // An empty row isn't measured, so a word wider than the field gets a row of its own instead
      // of being split.
      const line = row && (await store.line(longer, 1))
      if (line && line.width > width) {
        rows.push(row)
        row = word
      } else row = longer
    }
    rows.push(row)
  }
  return rows
}

function border(writer: Writer, field: PDFDict, width: number, height: number): string {
  const { PDFDict, PDFName, PDFNumber } = writer
  const look = field.lookup(PDFName.of('MK'))
  const style = field.lookup(PDFName.of('BS'))
  const thick = style instanceof PDFDict ? style.lookup(PDFName.of('W')) : undefined
  const line = thick instanceof PDFNumber ? thick.asNumber() : 1
  const paint = (key: string, operators: Readonly<Record<number, string>>): string => {
    const color = look instanceof PDFDict ? numbersOf(writer, look.lookup(PDFName.of(key))) : []
    // The count of numbers picks the operator: one for grey, three for RGB, four for CMYK. With
    // any other count, as for a missing colour, nothing is painted.
    const operator = operators[color.length]
    return operator ? `${color.join(' ')} ${operator} ` : ''
  }
  const fill = paint('BG', { 1: 'g', 3: 'rg', 4: 'k' })
  const stroke = line > 0 ? paint('BC', { 1: 'G', 3: 'RG', 4: 'K' }) : ''
  // A stroke lies half on each side of its path, so the path moves in by half the line: in 100 by
  // 20 a line of 2 gives "1 1 98 18 re".
  const inner = `${line / 2} ${line / 2} ${width - line} ${height - line} re`
  // The enclosing q and Q keep these colours and the line width from reaching the text drawn
  // afterwards.
  return `q ${fill && `${fill}0 0 ${width} ${height} re f `}${stroke && `${stroke}${line} w ${inner} S `}Q`
}
