// Formatting of characters as run properties, and what a run has besides its look.

import type { Bytes } from '../../../office/binary/bytes'
import { xmlText } from '../../../office/xml-text'
import { v } from '../../docx/markup'
import { inOrder } from '../../docx/write/source/tidy'
import {
  colourAt,
  colourNumber,
  longBorder,
  longShading,
  propertiesOf,
  shortBorder,
  shortShading,
} from '../stored/property-lists'
import { isUnread } from '../stored/unread'

export interface RunFacts {
  /** The content of a "w:rPr" element. */
  readonly xml: string
  readonly characterStyle?: number
  /** The character stands for something else: a picture, a note, a sign of a symbol font. */
  readonly isSpecial: boolean
  /** Where its picture stands among the data of the file. */
  readonly picture?: number
  /** An embedded object: the place of its picture is the name of the object instead. */
  readonly isObject?: boolean
  readonly isFieldData: boolean
  readonly symbol?: { readonly font: number; readonly code: number }
  readonly inserted?: Change
  readonly deleted?: Change
  /** The file says more of it. */
  readonly isPartial: boolean
}

export interface Change {
  /** The number of the author, and the time as the file packs it. */
  readonly author: number
  readonly time: number
}

export interface CharacterContext {
  readonly fonts: readonly string[]
  /** Whether the style that the text stands in has a switch on. */
  inStyle(name: number, characterStyle: number | undefined): boolean
}

const HIDDEN = 0x083c

/** Switches by their numbers. */
export const SWITCHES = new Map([
  [0x0835, 'b'],
  [0x0836, 'i'],
  [0x0837, 'strike'],
  [0x2a53, 'dstrike'],
  [0x083a, 'smallCaps'],
  [0x083b, 'caps'],
  [HIDDEN, 'vanish'],
  [0x0838, 'outline'],
  [0x0839, 'shadow'],
  [0x0854, 'imprint'],
  [0x0858, 'emboss'],
  [0x085a, 'rtl'],
  [0x085c, 'bCs'],
  [0x085d, 'iCs'],
  [0x0811, 'webHidden'],
])

const HIGHLIGHTS =
  'none black blue cyan green magenta red yellow white darkBlue darkCyan darkGreen darkMagenta darkRed darkYellow darkGray lightGray'.split(
    ' ',
  )

interface State {
  readonly elements: Map<string, string>
  /** By their alphabets. */
  readonly fonts: Map<string, string>
  readonly context: CharacterContext
  facts: { -readonly [Name in keyof RunFacts]: RunFacts[Name] }
  author: Record<'inserted' | 'deleted', Change>
}

type Rule = (state: State, bytes: Bytes, at: number) => void

const set =
  (name: string, write: (bytes: Bytes, at: number, context: CharacterContext) => string | undefined): Rule =>
  ({ elements, context }, bytes, at) => {
    const xml = write(bytes, at, context)
    if (xml === undefined) elements.delete(name)
    else elements.set(name, xml)
  }

const change = (kind: 'inserted' | 'deleted', field: keyof Change): Rule => {
  return ({ author }, bytes, at) => {
    author[kind] = { ...author[kind], [field]: field === 'author' ? bytes.i16(at) : bytes.u32(at) }
  }
}

const font =
  (...alphabets: string[]): Rule =>
  ({ fonts, context }, bytes, at) => {
    const name = xmlText(context.fonts[bytes.u16(at)] ?? '')
    for (const alphabet of alphabets) if (name) fonts.set(alphabet, name)
  }

const EFFECTS = ['none', 'lights', 'blinkBackground', 'sparkle', 'antsBlack', 'antsRed', 'shimmer']
const SIGNS_OVER_LETTERS = ['none', 'dot', 'comma', 'circle', 'underDot']

const ground = (colour: string | undefined): string => `<w:shd w:val="clear" w:fill="${colour ?? 'auto'}"/>`

const LINES = new Map([
  [0, 'none'],
  [2, 'words'],
  [3, 'double'],
  [4, 'dotted'],
  [6, 'thick'],
  [7, 'dash'],
  [9, 'dotDash'],
  [10, 'dotDotDash'],
  [11, 'wave'],
  [20, 'dottedHeavy'],
  [23, 'dashedHeavy'],
  [25, 'dashDotHeavy'],
  [26, 'dashDotDotHeavy'],
  [27, 'wavyHeavy'],
  [39, 'dashLong'],
  [43, 'wavyDouble'],
  [55, 'dashLongHeavy'],
])

const RULES = new Map<number, Rule>([
  [0x2a3e, set('u', (bytes, at) => v('u', LINES.get(bytes.u8(at)) ?? 'single'))],
  [0x4845, set('position', (bytes, at) => v('position', bytes.i16(at)))],
  [0x4852, set('w', (bytes, at) => v('w', bytes.u16(at)))],
  [0x6865, set('bdr', (bytes, at) => `<w:bdr ${shortBorder(bytes, at)}/>`)],
  [0xca72, set('bdr', (bytes, at) => `<w:bdr ${longBorder(bytes, at)}/>`)],
  [0x484b, set('kern', (bytes, at) => v('kern', bytes.u16(at)))],
  [0x2859, set('effect', (bytes, at) => v('effect', EFFECTS[bytes.u8(at)] ?? 'none'))],
  [0x2a34, set('em', (bytes, at) => v('em', SIGNS_OVER_LETTERS[bytes.u8(at)] ?? 'none'))],
  [0x4a61, set('szCs', (bytes, at) => v('szCs', bytes.u16(at)))],
  [0x4a43, set('sz', (bytes, at) => v('sz', bytes.u16(at)))],
  [0x4a4f, font('ascii', 'hAnsi')],
  [0x4a50, font('eastAsia')],
  [0x4a5e, font('cs')],
  // That of letters beyond the English ones; programs here give all letters one font.
  [0x4a51, () => undefined],
  [0x2a42, set('color', (bytes, at) => v('color', colourNumber(bytes.u8(at))))],
  [0x6870, set('color', (bytes, at) => v('color', colourAt(bytes, at)))],
  [0x2a0c, set('highlight', (bytes, at) => v('highlight', HIGHLIGHTS[bytes.u8(at)] ?? 'none'))],
  [0x4866, set('shd', (bytes, at) => ground(shortShading(bytes.u16(at))))],
  [0xca71, set('shd', (bytes, at) => ground(longShading(bytes, at)))],
  [
    0x2a48,
    set('vertAlign', (bytes, at) =>
      v('vertAlign', ['baseline', 'superscript', 'subscript'][bytes.u8(at)] ?? 'baseline'),
    ),
  ],
  [0x8840, set('spacing', (bytes, at) => v('spacing', bytes.i16(at)))],
  [0x2a33, ({ elements, fonts }) => [elements, fonts].forEach(all => void all.clear())],
  [0x4a30, ({ facts }, bytes, at) => void (facts.characterStyle = bytes.u16(at))],
  [0x0855, ({ facts }, bytes, at) => void (facts.isSpecial = bytes.u8(at) !== 0)],
  [0x0806, ({ facts }, bytes, at) => void (facts.isFieldData = bytes.u8(at) !== 0)],
  [0x6a03, ({ facts }, bytes, at) => void (facts.picture = bytes.i32(at))],
  [0x080a, ({ facts }, bytes, at) => void (facts.isObject = bytes.u8(at) !== 0)],
  [0x6a09, ({ facts }, bytes, at) => void (facts.symbol = { font: bytes.u16(at), code: bytes.u16(at + 2) })],
  [
    0x0800,
    ({ facts, author }, bytes, at) => void (facts.deleted = bytes.u8(at) ? author.deleted : undefined),
  ],
  [
    0x0801,
    ({ facts, author }, bytes, at) => void (facts.inserted = bytes.u8(at) ? author.inserted : undefined),
  ],
  [0x4804, change('inserted', 'author')],
  [0x6805, change('inserted', 'time')],
  [0x4863, change('deleted', 'author')],
  [0x6864, change('deleted', 'time')],
])

/** Reads the lists in their order. */
export function readCharacters(lists: readonly Uint8Array[], context: CharacterContext): RunFacts {
  const nobody: Change = { author: 0, time: 0 }
  const state: State = {
    elements: new Map(),
    fonts: new Map(),
    context,
    facts: { xml: '', isSpecial: false, isFieldData: false, isPartial: false },
    author: { inserted: nobody, deleted: nobody },
  }
  for (const list of lists) {
    const { bytes, properties } = propertiesOf(list)
    for (const property of properties) {
      const { name, at } = property
      const [element, rule] = [SWITCHES.get(name), RULES.get(name)]
      if (element) turn(state, name, element, bytes.u8(at))
      else if (rule) rule(state, bytes, at)
      else if (isUnread('characters', bytes, property)) state.facts.isPartial = true
    }
  }
  const { elements, fonts, facts, author } = state
  // Text that its style hides has to say so itself: it isn't shown, and goes back with its run.
  if (!elements.has('vanish') && context.inStyle(HIDDEN, facts.characterStyle))
    elements.set('vanish', '<w:vanish/>')
  const names = [...fonts].map(([alphabet, name]) => ` w:${alphabet}="${name}"`).join('')
  return {
    ...facts,
    xml: (names && `<w:rFonts${names}/>`) + inOrder('rPr', elements),
    // Who changed the text may be told before or behind the change.
    inserted: facts.inserted && author.inserted,
    deleted: facts.deleted && author.deleted,
  }
}

const [AS_IN_STYLE, OPPOSITE] = [0x80, 0x81]

function turn({ elements, context, facts }: State, name: number, element: string, value: number): void {
  if (value === AS_IN_STYLE) elements.delete(element)
  else {
    const on = value === OPPOSITE ? !context.inStyle(name, facts.characterStyle) : value !== 0
    elements.set(element, on ? `<w:${element}/>` : v(element, 0))
  }
}
