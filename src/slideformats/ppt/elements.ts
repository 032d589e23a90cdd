// Shapes as elements of a slide: text boxes, shapes, lines, pictures, tables.

import type {
  Fill,
  ImageElement,
  ShapeElement,
  SlideElement,
  TextElement,
  TextSettings,
} from '../../deck/elements'
import { newGroupKey, uid } from '../../deck/ids'
import { px2pt } from '../../deck/size'
import type { TextParagraph } from '../../deck/text/types'
import { bytesOf } from '../../office/binary/bytes'
import { presetName } from '../../office/binary/drawing/presets'
import { isOn, type ShapeProperties } from '../../office/binary/drawing/properties'
import { settleText } from '../settle-text'
import type { Deck } from './deck'
import { adjustmentsOf } from './shapes/adjustments'
import { freeForm } from './shapes/free-forms'
import { endsOf, fillOf, type Looks, outlineOf } from './shapes/paint'
import { MIRRORED, type Shape, UPSIDE_DOWN } from './shapes/shapes'
import { boxOf, looksOfShape, type SlideContext, textOf } from './slide-context'
import { tableOf } from './tables'
import { besideLines } from './text/centred'
import { paragraphsOf } from './text/text'

export function elementsOf(context: SlideContext, shapes: readonly Shape[], group?: string): SlideElement[] {
  return shapes.flatMap(shape => {
    if (shape.placeholder && !context.draws(shape.placeholder)) return []
    if (shape.inner.length > 0) {
      const table = tableOf(context, shape)
      // Groups of groups are one group here.
      return table
        ? [{ ...table, ...(group && { g: group }) }]
        : elementsOf(context, shape.inner, group ?? newGroupKey())
    }
    const element = elementOf(context, shape)
    const link = context.deck.links.get(shape.click?.link ?? 0)
    const jump = link ? undefined : shape.click?.jump
    return element
      ? [{ ...element, ...(group && { g: group }), ...(link && { link }), ...(jump && { jump }) }]
      : []
  })
}

const LINE = 20
const [FIRST_CONNECTOR, LAST_CONNECTOR] = [32, 40]
const TEXT_BOX = 202
const TRAPEZOID = 8
const PICTURE = 260
const HANDLES = 327

function elementOf(context: SlideContext, shape: Shape): SlideElement | undefined {
  const { deck, scheme } = context
  const { kind, properties, placeholder } = shape
  const looks = looksOfShape(context, shape)
  const placed = { id: uid(), ...boxOf(shape), ...turned(shape) }
  const picture = properties.value(PICTURE)
  const outline = outlineOf(deck, looks, scheme)
  // Pictures have a line only where they ask for one themselves.
  if (picture)
    return pictureOf(deck, picture, properties, { ...placed, ...(isOn(properties, 511, 3) && outline) })

  const isConnector = kind >= FIRST_CONNECTOR && kind <= LAST_CONNECTOR
  // A line that isn't drawn is nothing.
  if ((kind === LINE || isConnector) && !outline.stroke) return undefined
  if (kind === LINE || isConnector)
    return {
      ...placed,
      type: 'shape',
      shape: 'line',
      ...outline,
      ...endsOf(looks),
      // A line without room to bend is straight, whatever it is called.
      ...(isConnector && placed.w > 1 && placed.h > 1 && { conn: presetName(kind) }),
    }

  // Letters filled with a picture have at least a colour that is seen on the slide.
  const art = wordArt(looks, placed, { fill: scheme[1], ...fillOf(deck, looks, scheme) })
  if (art) return art
  const text = textOf(context, shape)
  const paragraphs = text && /[^\s]/.test(text.text) ? paragraphsOf(context, text) : undefined
  const fill = fillOf(deck, looks, scheme, placed)
  const isPainted = Boolean(fill.fill || fill.grad || fill.imgFill || outline.stroke)
  // An empty placeholder is only a hint for whoever edits the file.
  if (!paragraphs && (placeholder > 0 || !isPainted)) return undefined
  const settings = { ...settingsOf(deck, looks), ...outline, ...fill, ...endsOf(looks) }
  if (paragraphs && (looks.value(ANCHOR) ?? 0) >= CENTRED) centre(paragraphs, settings, placed.w)
  if (paragraphs && (placeholder > 0 || kind === TEXT_BOX || !isPainted)) {
    const role = placeholder > 0 ? ROLES.get(text?.kind ?? -1) : undefined
    const box: TextElement = { ...placed, type: 'text', ...settings, ...(role && { role }), paras: [] }
    settleText(box, paragraphs, deck.theme)
    return box
  }
  const preset = presetName(kind) ?? 'rect'
  const free = preset === 'path' || preset === 'rect' ? freeForm(looks, shape.sides) : undefined
  const av = adjustmentsOf(preset, index => looks.value(HANDLES + index), placed)
  const element: ShapeElement = {
    ...placed,
    type: 'shape',
    shape: free ? 'path' : preset,
    ...(av && { av }),
    ...settings,
  }
  if (free) element.geom = free
  if (paragraphs) settleText(element, paragraphs, deck.theme)
  return element
}

function centre(paragraphs: TextParagraph[], settings: TextSettings, width: number): void {
  const [left, top, right, bottom] = settings.ins ?? [0, 0, 0, 0]
  const beside = settings.vert ? 0 : besideLines(paragraphs, width - left - right)
  if (beside) settings.ins = [left + beside, top, right + beside, bottom]
  if (beside === undefined) for (const para of paragraphs) if (para.align === 'l') para.align = 'c'
}

const [ART_TEXT, ART_FONT] = [192, 197]

/** Text that is drawn as a shape: it fills its place, and the fill is that of its letters. */
function wordArt(
  looks: Looks,
  placed: Pick<TextElement, 'id' | 'x' | 'y' | 'w' | 'h'>,
  { fill, grad }: Fill,
): TextElement | undefined {
  const read = (name: number) => {
    const data = bytesOf(looks.data(name))
    return data.text(0, data.length >> 1).split('\0')[0] ?? ''
  }
  const lines = read(ART_TEXT).split(/[\r\n]+/)
  if (!lines.some(line => line.trim())) return undefined
  const f = read(ART_FONT)
  const longest = Math.max(...lines.map(line => line.length))
  const sz = Math.max(6, px2pt(Math.min(placed.h / lines.length / 1.2, (placed.w / longest) * 1.8)))
  const run = { sz, c: grad?.c1 ?? fill ?? '#000000', ...(f && { f }) }
  return {
    ...placed,
    type: 'text',
    va: 'm',
    nowrap: true,
    paras: lines.map(t => ({ align: 'c', runs: [{ t, ...run }] })),
  }
}

const ROLES = new Map<number, NonNullable<TextElement['role']>>([
  [0, 'title'],
  [6, 'title'],
  [5, 'subtitle'],
  [1, 'body'],
  [7, 'body'],
  [8, 'body'],
])

function turned({ angle, flags, kind }: Shape) {
  const rot = Math.round(((angle % 360) + 360) % 360) % 360
  return {
    ...(rot && { rot }),
    ...(flags & MIRRORED && { flipH: true }),
    // Trapezoids of these files have their long side at the top.
    ...(Boolean(flags & UPSIDE_DOWN) !== (kind === TRAPEZOID) && { flipV: true }),
  }
}

function pictureOf(
  deck: Deck,
  number: number,
  properties: ShapeProperties,
  placed: Omit<ImageElement, 'type'>,
): ImageElement | undefined {
  const media = deck.picture(number)
  if (!media) return undefined
  const [top = 0, bottom = 0, left = 0, right = 0] = [256, 257, 258, 259].map(name =>
    Math.min(0.99, Math.max(0, ((properties.value(name) ?? 0) | 0) / 65_536)),
  )
  return {
    ...placed,
    type: 'image',
    media,
    ...(top + bottom + left + right > 0 && { crop: [left, top, right, bottom] }),
    ...toneOf(properties),
  }
}

const [CONTRAST, BRIGHTNESS] = [264, 265]

/** Both in percent. A picture behind a text is washed out: that is to let the slide through. */
function toneOf(properties: ShapeProperties): Pick<ImageElement, 'bright' | 'contrast' | 'fa'> {
  const range = (properties.value(CONTRAST) ?? 0x10000) / 0x10000
  const bright = Math.round((((properties.value(BRIGHTNESS) ?? 0) | 0) / 0x8000) * 100)
  if (range < 1 && bright > 0) return { fa: Math.round(range * 100) / 100 }
  const contrast = Math.round(range > 1 ? 100 - 100 / range : (range - 1) * 100)
  return { ...(bright && { bright }), ...(contrast && { contrast }) }
}

/** From the fourth on the text stands in the middle of its box, as wide as it is. */
const [ANCHOR, CENTRED] = [135, 3]
const ANCHORS = ['t', 'm', 'b', 't', 'm', 'b'] as const
const DIRECTIONS = [undefined, 'vert', 'vert270', 'vert'] as const
const EMU_PER_PX = 9525
const ROOM = [91_440, 45_720, 91_440, 45_720]

function settingsOf({ fontScale }: Deck, looks: Looks): TextSettings {
  const vert = DIRECTIONS[looks.value(136) ?? 0]
  const ins = ROOM.map((usual, index) =>
    Math.round((((looks.value(129 + index) ?? usual) | 0) / EMU_PER_PX) * fontScale),
  ) as [number, number, number, number]
  return {
    va: ANCHORS[looks.value(ANCHOR) ?? 0] ?? 't',
    ins,
    ...(looks.value(133) === 2 && { nowrap: true }),
    ...(vert && { vert }),
  }
}
