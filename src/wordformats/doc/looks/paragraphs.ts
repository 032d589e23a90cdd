// Formatting of paragraphs as paragraph properties, and what a paragraph is to the table around it.

import type { Bytes } from '../../../office/binary/bytes'
import { v } from '../../docx/markup'
import { inOrder } from '../../docx/write/source/tidy'
import { longBorder, longShading, propertiesOf, shortBorder, shortShading } from '../stored/property-lists'
import { isUnread } from '../stored/unread'
import { anchorsOf, placeAcross, placeAlong } from './places'

export interface ParagraphFacts {
  /** The content of a "w:pPr" element, without the style. */
  readonly xml: string
  /** Depth of the table that it stands in; 0 outside. */
  readonly depth: number
  /** Its mark ends a row, whose looks it then holds; or the cell of a table in a table. */
  readonly endsRow: boolean
  /**
   * Can be true only from depth 2 on; at depth 1 the switch is ignored.
   */
  readonly endsInnerCell: boolean
  /** Another style than its own record says. */
  readonly style?: number
  /** The file says more of it. */
  readonly isPartial: boolean
  /** Where a longer list stands among the data of the file. */
  readonly elsewhere?: number
}

/**
 * Several properties fill one element, such as the two sides of the indents, so their attributes
 * are gathered here by name and joined only after the last list. A later value for the same name
 * replaces the earlier one.
 */
interface State {
  readonly elements: Map<string, string>
  readonly spacing: Map<string, string | number>
  readonly indents: Map<string, string | number>
  readonly borders: Map<string, string>
  readonly numbering: Map<string, number>
  /** Where it stands beside the text, as a large first letter does. */
  readonly frame: Map<string, string | number>
  /**
   * Kept apart from the looks, because it has to outlast a change of style.
   */
  readonly table: {
    inTable: boolean
    depth: number
    endsRow: boolean
    endsInnerRow: boolean
    endsInnerCell: boolean
  }
  style?: number
  elsewhere?: number
}

type Rule = (state: State, bytes: Bytes, at: number, size: number) => void

const ALIGNMENTS = ['left', 'center', 'right', 'both', 'distribute']
/**
 * The older and the newer number of the property share this rule, so whichever is read last
 * decides. Values beyond the names become "both".
 */
const align: Rule = ({ elements }, bytes, at) => {
  elements.set('jc', v('jc', ALIGNMENTS[bytes.u8(at)] ?? 'both'))
}
const spacing =
  (name: string): Rule =>
  ({ spacing: attributes }, bytes, at) =>
    void attributes.set(name, bytes.u16(at))
const indent =
  (name: string): Rule =>
  ({ indents }, bytes, at) =>
    void indents.set(name, bytes.i16(at))
/**
 * A zero is written out as switched off instead of being left away, since otherwise the style's
 * own switch would show through.
 */
const flag =
  (name: string): Rule =>
  ({ elements }, bytes, at) =>
    void elements.set(name, bytes.u8(at) ? `<w:${name}/>` : v(name, 0))
/**
 * A negative length hangs: -360 becomes a hanging indent of 360. Both names are deleted first, as
 * an earlier list may have set the other one and only one of them may remain.
 */
const firstLine: Rule = ({ indents }, bytes, at) => {
  const length = bytes.i16(at)
  indents.delete('firstLine')
  indents.delete('hanging')
  indents.set(length < 0 ? 'hanging' : 'firstLine', Math.abs(length))
}
const border =
  (side: string, read: (bytes: Bytes, at: number) => string): Rule =>
  ({ borders }, bytes, at) =>
    void borders.set(side, read(bytes, at))
const ground = (colour: string | undefined): string => `<w:shd w:val="clear" w:fill="${colour ?? 'auto'}"/>`

const LINE_PLACES = ['top', 'center', 'baseline', 'bottom', 'auto']
const WRAPS = ['auto', 'notBeside', 'around', 'none', 'tight', 'through']

/**
 * The order counts twice: the index is added to the first property number of the borders, so
 * "bottom" is 0x6426 and 0xc650, and the sides are written in this order.
 */
const SIDES = ['top', 'left', 'bottom', 'right', 'between']

const RULES = new Map<number, Rule>([
  [0x2403, align],
  [0x2461, align],
  [0x840f, indent('left')],
  [0x845e, indent('left')],
  [0x840e, indent('right')],
  [0x845d, indent('right')],
  [0x8411, firstLine],
  [0x8460, firstLine],
  [0xa413, spacing('before')],
  [0xa414, spacing('after')],
  [0x245b, ({ spacing: attributes }, bytes, at) => void attributes.set('beforeAutospacing', bytes.u8(at))],
  [0x245c, ({ spacing: attributes }, bytes, at) => void attributes.set('afterAutospacing', bytes.u8(at))],
  [0x246d, flag('contextualSpacing')],
  [
    0x6412,
    ({ spacing: attributes }, bytes, at) => {
      // The sign and the second number choose the rule: 240 with 1 is "auto", 240 with 0
      // "atLeast", and -240 with 0 "exact" with a line of 240. Zero leaves what was read before.
      const line = bytes.i16(at)
      if (line === 0) return
      attributes.set('line', Math.abs(line))
      attributes.set('lineRule', bytes.u16(at + 2) === 1 ? 'auto' : line > 0 ? 'atLeast' : 'exact')
    },
  ],
  [0x2405, flag('keepLines')],
  [0x2406, flag('keepNext')],
  [0x2407, flag('pageBreakBefore')],
  [0x2441, flag('bidi')],
  [0x2433, flag('kinsoku')],
  [0x2434, flag('wordWrap')],
  [0x2435, flag('overflowPunct')],
  [0x2437, flag('autoSpaceDE')],
  [0x2438, flag('autoSpaceDN')],
  [0x2448, flag('adjustRightInd')],
  [
    0x4439,
    ({ elements }, bytes, at) =>
      void elements.set('textAlignment', v('textAlignment', LINE_PLACES[bytes.u16(at)] ?? 'auto')),
  ],
  [
    0x2640,
    ({ elements }, bytes, at) => void elements.set('outlineLvl', v('outlineLvl', Math.min(9, bytes.u8(at)))),
  ],
  [
    0x261b,
    ({ frame }, bytes, at) => {
      const [vertical, horizontal] = anchorsOf(bytes.u8(at))
      frame.set('vAnchor', vertical)
      frame.set('hAnchor', horizontal)
    },
  ],
  [0x8418, ({ frame }, bytes, at) => void frame.set(...placeAcross('x', 'xAlign', bytes.i16(at)))],
  [0x8419, ({ frame }, bytes, at) => void frame.set(...placeAlong('y', 'yAlign', bytes.i16(at)))],
  [0x841a, ({ frame }, bytes, at) => void frame.set('w', bytes.u16(at))],
  [0x842f, ({ frame }, bytes, at) => void frame.set('hSpace', bytes.u16(at))],
  [0x842e, ({ frame }, bytes, at) => void frame.set('vSpace', bytes.u16(at))],
  [0x2423, ({ frame }, bytes, at) => void frame.set('wrap', WRAPS[bytes.u8(at)] ?? 'auto')],
  [
    0x442b,
    ({ frame }, bytes, at) => {
      // The highest bit tells the rule and the rest is the height: 0x8168 gives 360 and "atLeast",
      // 0x0168 gives 360 and "exact".
      const height = bytes.u16(at)
      frame.set('h', height & 0x7fff)
      frame.set('hRule', height & 0x8000 ? 'atLeast' : 'exact')
    },
  ],
  [
    0x442c,
    ({ frame }, bytes, at) => {
      // Three bits for the kind, then five for the height in lines: 0x19 is "drop" over 3 lines.
      const letter = bytes.u16(at)
      frame.set('dropCap', ['none', 'drop', 'margin'][letter & 7] ?? 'none')
      frame.set('lines', (letter >> 3) & 31)
    },
  ],
  [0x240c, flag('suppressLineNumbers')],
  [0x242a, flag('suppressAutoHyphens')],
  [0x2431, flag('widowControl')],
  [
    0x460b,
    ({ numbering, indents }, bytes, at) => {
      const list = bytes.i16(at)
      numbering.set('numId', list)
      // Taken out of a list, a paragraph also loses the indents that its style has for the list.
      if (list !== 0) return
      // Only indents read so far are dropped; those that follow this property in the lists still
      // count.
      indents.clear()
      indents.set('left', 0)
      indents.set('firstLine', 0)
    },
  ],
  [0x260a, ({ numbering }, bytes, at) => void numbering.set('ilvl', bytes.u8(at))],
  [0x442d, ({ elements }, bytes, at) => void elements.set('shd', ground(shortShading(bytes.u16(at))))],
  [0xc64d, ({ elements }, bytes, at) => void elements.set('shd', ground(longShading(bytes, at)))],
  ...SIDES.map((side, index): [number, Rule] => [0x6424 + index, border(side, shortBorder)]),
  ...SIDES.map((side, index): [number, Rule] => [0xc64e + index, border(side, longBorder)]),
  [0xc60d, (state, bytes, at) => tabs(state, bytes, at, 2)],
  [0xc615, (state, bytes, at) => tabs(state, bytes, at, 4)],
  [0x2416, ({ table }, bytes, at) => void (table.inTable = bytes.u8(at) !== 0)],
  [0x6649, ({ table }, bytes, at) => void (table.depth = bytes.i32(at))],
  [0x2417, ({ table }, bytes, at) => void (table.endsRow = bytes.u8(at) !== 0)],
  [0x244b, ({ table }, bytes, at) => void (table.endsInnerCell = bytes.u8(at) !== 0)],
  [0x244c, ({ table }, bytes, at) => void (table.endsInnerRow = bytes.u8(at) !== 0)],
  [
    0x4600,
    (state, bytes, at) => {
      // Where somebody has chosen another style while changes were recorded, the former looks stand before it.
      const { elements, spacing, indents, borders, numbering, frame } = state
      // What follows in the lists is laid over the new style. The table is left out on purpose of
      // this loop: without its depth the paragraph would fall out of its row.
      for (const looks of [elements, spacing, indents, borders, numbering, frame]) looks.clear()
      state.style = bytes.u16(at)
    },
  ],
  [0x6646, (state, bytes, at) => void (state.elsewhere = bytes.u32(at))],
])

const KINDS = ['left', 'center', 'right', 'decimal', 'bar']
const LEADERS = ['none', 'dot', 'hyphen', 'underscore', 'heavy', 'middleDot']

/**
 * The list holds the count of deleted stops, their places, the count of added ones, all their
 * places and then one byte of kind for each. With a `deletedSize` of 4, a second row of two-byte
 * numbers follows the deleted places and is stepped over.
 */
function tabs({ elements }: State, bytes: Bytes, at: number, deletedSize: number): void {
  const deleted = bytes.u8(at)
  const from = at + 1 + deleted * deletedSize
  const added = bytes.u8(from)
  let xml = ''
  for (let index = 0; index < deleted; index++)
    xml += `<w:tab w:val="clear" w:pos="${bytes.i16(at + 1 + index * 2)}"/>`
  for (let index = 0; index < added; index++) {
    // The low three bits are the kind and the next three the leader: 0x0a is a "right" stop with
    // "dot".
    const kind = bytes.u8(from + 1 + added * 2 + index)
    const leader = LEADERS[(kind >> 3) & 7] ?? 'none'
    xml += `<w:tab w:val="${KINDS[kind & 7] ?? 'left'}" w:leader="${leader}" w:pos="${bytes.i16(from + 1 + index * 2)}"/>`
  }
  // Stops add up over the lists, unlike other looks, so the earlier ones are taken out of their
  // element and put in front of the new ones.
  const before = elements.get('tabs')?.slice('<w:tabs>'.length, -'</w:tabs>'.length) ?? ''
  if (before || xml) elements.set('tabs', `<w:tabs>${before}${xml}</w:tabs>`)
}

/** Deeper tables are damage. */
const DEEPEST = 20

/**
 * The order of the lists matters: each is laid over those before it, so the more particular ones
 * have to come last.
 */
export function readParagraph(lists: readonly Uint8Array[]): ParagraphFacts {
  const state: State = {
    elements: new Map(),
    spacing: new Map(),
    indents: new Map(),
    borders: new Map(),
    numbering: new Map(),
    frame: new Map(),
    table: { inTable: false, depth: 0, endsRow: false, endsInnerRow: false, endsInnerCell: false },
  }
  let isPartial = false
  for (const list of lists) {
    const { bytes, properties } = propertiesOf(list)
    for (const property of properties) {
      const rule = RULES.get(property.name)
      // Properties without a rule leave the looks alone. The first one that `isUnread` reports
      // settles `isPartial`, and it isn't asked again.
      if (rule) rule(state, bytes, property.at, property.size)
      else isPartial ||= isUnread('paragraph', bytes, property)
    }
  }
  const { table, borders, numbering, frame } = state
  // Outside a table a stored depth is ignored. Inside, a missing or negative one counts as 1, and
  // 25 is cut to 20.
  const depth = Math.min(DEEPEST, table.inTable ? Math.max(1, table.depth) : 0)
  const sides = SIDES.flatMap(side => (borders.has(side) ? `<w:${side} ${borders.get(side)}/>` : []))
  // Compared with undefined because 0 has a meaning in both: the first level, and a paragraph
  // taken out of its list.
  const numbers = ['ilvl', 'numId'].flatMap(name => {
    const number = numbering.get(name)
    return number === undefined ? [] : v(name, number)
  })
  // Without a width or a place it is only told how far other text would stay away.
  const isApart = ['w', 'x', 'xAlign', 'dropCap'].some(name => frame.has(name))
  // The gathered elements come behind the spread, and `inOrder` brings all of them into the order
  // for "pPr". Those without content are empty texts, so a paragraph without looks gives an empty
  // `xml`.
  const xml = inOrder(
    'pPr',
    new Map([
      ...state.elements,
      ['framePr', isApart ? attributesOf('framePr', frame) : ''],
      ['spacing', attributesOf('spacing', state.spacing)],
      ['ind', attributesOf('ind', state.indents)],
      ['pBdr', sides.length > 0 ? `<w:pBdr>${sides.join('')}</w:pBdr>` : ''],
      ['numPr', numbers.length > 0 ? `<w:numPr>${numbers.join('')}</w:numPr>` : ''],
    ]),
  )
  // The end of a row is told by one switch at depth 1 and by another in deeper tables, so the
  // depth has to be settled first.
  return {
    xml,
    depth,
    endsRow: depth > 1 ? table.endsInnerRow : depth === 1 && table.endsRow,
    endsInnerCell: depth > 1 && table.endsInnerCell,
    isPartial,
    style: state.style,
    elsewhere: state.elsewhere,
  }
}

/**
 * Values are written without escaping, so the maps may hold only numbers and plain words.
 */
const attributesOf = (element: string, attributes: ReadonlyMap<string, string | number>): string =>
  attributes.size === 0
    ? ''
    : `<w:${element}${[...attributes].map(([name, value]) => ` w:${name}="${value}"`).join('')}/>`
