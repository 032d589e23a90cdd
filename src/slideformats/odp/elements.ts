// What lies on a page as elements of the deck.

import { chartGround, readChart } from '../../charts/files/open-document'
import type { Role, ShapeElement, SlideElement, TextElement } from '../../deck/elements'
import { newGroupKey, uid } from '../../deck/ids'
import { parasText } from '../../deck/text/paragraphs'
import type { Properties } from '../../office/open-document/styles'
import { attr, kid, kids, points } from '../../office/open-document/xml'
import type { XmlElement } from '../../office/plain-tree'
import { settleText } from '../settle-text'
import { type Outline, outlineOf } from './enhanced-path'
import { endOf, fillOf, lineOf, steady } from './looks'
import type { Odp } from './page'
import { freePathOf } from './path'
import { placeOf } from './place'
import { adjustmentsOf, presetOf } from './presets'
import { readSheet } from './sheet-object'
import { readTable } from './table'
import { type Around, readParagraphs } from './text'

/**
 * A frame whose class isn't listed becomes a text without a role.
 */
const ROLES: ReadonlyMap<string, Role> = new Map([
  ['title', 'title'],
  ['subtitle', 'subtitle'],
  ['outline', 'body'],
])
const SHAPES = ['custom-shape', 'rect', 'ellipse', 'circle', 'polygon', 'polyline', 'path']

/** `isShown` says of the places by their class whether they are. */
export function readElements(
  parent: XmlElement,
  odp: Odp,
  isShown: (place: string) => boolean = () => true,
  group?: string,
): SlideElement[] {
  // Walks the children in document order and calls itself for groups and links. What it can't turn
  // into an element yields an empty list and so drops out.
  return kids(parent).flatMap((shape): SlideElement[] => {
    const { localName } = shape
    // One that nobody has filled holds only an invitation to do so.
    const place = attr(shape, 'class')
    if (place && (!isShown(place) || attr(shape, 'placeholder') === 'true')) return []
    if (localName === 'g' || localName === 'a') {
      // Groups of the deck are flat: an inner group takes the key of the outermost one. A link
      // outside a group passes no key on.
      const members = readElements(
        shape,
        odp,
        isShown,
        group ?? (localName === 'g' ? newGroupKey() : undefined),
      )
      // A group of one is none, so its key goes again. Inside another group the key stays, as it
      // belongs to the outer one.
      if (!group && members.length === 1) for (const el of members) delete el.g
      // Set after the members are read, so an outer link replaces that of an inner one.
      if (localName === 'a') for (const el of members) el.link = attr(shape, 'href')
      return members
    }
    // Bodies with a depth, and the light on them.
    if (localName === 'scene') odp.losses.ole++
    const el =
      localName === 'frame'
        ? readFrame(shape, odp)
        : localName === 'line' || localName === 'connector'
          ? readLine(shape, odp)
          : SHAPES.includes(localName)
            ? readShape(shape, odp)
            : undefined
    if (el && group) el.g = group
    return el ? [el] : []
  })
}

/** Places have styles of a family of their own. */
function styleOf(shape: XmlElement): [family: string, name: string | undefined] {
  // Found by its local name under any prefix; the prefix then tells in which family the name is to
  // be looked up.
  const own = [...shape.attributes].find(({ localName }) => localName === 'style-name')
  return [own?.name.startsWith('presentation:') ? 'presentation' : 'graphic', own?.value]
}

function looksOf(shape: XmlElement, { styles }: Odp): { graphic: Properties; around: Around } {
  const [family, name] = styleOf(shape)
  // The usual values come first, so what the named style resolves to wins over them.
  const all = (kind: 'graphic' | 'text' | 'paragraph', own = name) => ({
    ...styles.usual(kind, 'graphic'),
    ...styles.resolve(kind, family, own),
  })
  const [text, paragraph] = [all('text'), all('paragraph')]
  // Outlines have a style for each level; a shape's own style names the first as its parent.
  const outline = styles.parentOf(family, name)
  return {
    graphic: all('graphic'),
    around: {
      text,
      paragraph,
      level(depth) {
        // Level 0 has the shape's own style. Deeper ones count on from the parent's name: depth 2
        // turns "Default-outline1" into "Default-outline3". With a parent of another name, all
        // levels look like the first.
        const level =
          depth && outline?.endsWith('-outline1') ? outline.replace(/1$/, String(depth + 1)) : undefined
        return level ? { text: all('text', level), paragraph: all('paragraph', level) } : { text, paragraph }
      },
    },
  }
}

/**
 * Tries table, chart, sheet and text box in this order. An object that is neither chart nor sheet
 * goes on to the picture that the frame may hold beside it.
 */
function readFrame(frame: XmlElement, odp: Odp): SlideElement | undefined {
  const place = { id: uid(), ...placeOf(frame, odp) }
  const table = kid(frame, 'table')
  if (table) return readTable(table, place, looksOf(frame, odp), odp)
  const object = kid(frame, 'object')
  const chart = object && readChart(object, odp.file)
  if (chart) {
    const ground = chartGround(object, odp.file)
    return { type: 'chart', ...place, ...(ground && { fill: ground }), chart }
  }
  const sheet = object && readSheet(object, place, odp.file)
  if (sheet) return sheet
  const box = kid(frame, 'text-box')
  if (!box) {
    // Of a film or a sound only its picture is taken over.
    const isPlayed = kid(frame, 'plugin')
    // Counted even when the picture is found, since the film or sound itself is gone.
    if (isPlayed) odp.losses.media++
    // A frame may hold several versions of its picture; the first that the file can give is taken.
    const address = kids(frame, 'image')
      .map(image => odp.file.picture(image))
      .find(Boolean)
    if (address) return { type: 'image', ...place, media: odp.store(address) }
    // An empty frame is no loss, and a film was counted above.
    if (frame.firstElementChild && !isPlayed) odp.losses.ole++
    return undefined
  }

  const { graphic, around } = looksOf(frame, odp)
  const role = ROLES.get(attr(frame, 'class') ?? '')
  const fill = fillOf(graphic, odp, place)
  const el: TextElement = {
    type: 'text',
    ...place,
    ...(role && { role }),
    paras: [],
    ...(fill?.fill && fill),
    ...lineOf(graphic, odp),
    ...bodyOf(graphic, odp, graphic['auto-grow-width'] === 'true'),
  }
  // Must come before the check for emptiness, which reads the paragraphs of the element. A box
  // with nothing but spaces is dropped unless it has a fill or a line.
  settleText(el, readParagraphs(box, around, odp), odp.theme)
  return parasText(el.paras).trim() || el.fill || el.stroke ? el : undefined
}

/**
 * Other values leave `va` out; readShape then sets the top, while a text frame goes without.
 */
const ANCHORS: ReadonlyMap<string | undefined, 'm' | 'b'> = new Map([
  ['middle', 'm'],
  ['bottom', 'b'],
])

/** How a text stands in its box; a wide one is never broken into lines. */
function bodyOf(
  graphic: Properties,
  { across, down }: Odp,
  isWide: boolean,
): Pick<TextElement, 'va' | 'ins' | 'autofit' | 'nowrap'> {
  const anchor = ANCHORS.get(graphic['textarea-vertical-align'])
  // A side's own padding goes before the common one, then comes the usual length in points. The
  // result is scaled to the slide.
  const side = (name: string, usual: number) =>
    points(graphic[`padding-${name}`] ?? graphic['padding']) ?? usual
  const ins = [
    side('left', 7.1) * across,
    side('top', 3.5) * down,
    side('right', 7.1) * across,
    side('bottom', 3.5) * down,
  ]
  return {
    ...(anchor && { va: anchor }),
    ins: ins.map(length => Math.round(length * 10) / 10) as [number, number, number, number],
    ...(graphic['fit-to-size'] === 'shrink-to-fit' && { autofit: 'shrink' }),
    ...(isWide && { nowrap: true }),
  }
}

/** Shapes for which no style says anything are still seen. */
const UNSAID: Properties = { 'fill-color': '#99ccff', 'stroke-color': '#000000' }

function readShape(shape: XmlElement, odp: Odp): ShapeElement | undefined {
  const looks = looksOf(shape, odp)
  // Spread first, so these colours fill only the gaps that the style leaves.
  const [graphic, { around }] = [{ ...UNSAID, ...looks.graphic }, looks]
  const geometry = kid(shape, 'enhanced-geometry')
  // When just one of the two is set, the turn changes its sense: 30 degrees become 330. Both
  // together leave it as it is.
  const [flipH, flipV] = ['horizontal', 'vertical'].map(way => attr(geometry, `mirror-${way}`) === 'true')
  const place = placeOf(shape, odp)
  // Its turn is mirrored with it.
  if (place.rot && flipH !== flipV) place.rot = 360 - place.rot
  // Its outline is the way that the letters take; fill and line are theirs.
  const isLettering = attr(geometry, 'text-path') === 'true'
  // `area` is taken out here so that it doesn't land in the element; it only widens the insets
  // below.
  const { area, ...outline } = isLettering ? { shape: 'rect', area: undefined } : outlineIn(shape, geometry)
  const el: ShapeElement = {
    type: 'shape',
    id: uid(),
    ...place,
    paras: [],
    ...outline,

    fill: null,
    ...(!isLettering && fillOf(graphic, odp, place)),
    ...(!isLettering && lineOf(graphic, odp)),
    ...bodyOf(graphic, odp, graphic['wrap-option'] === 'no-wrap'),
    ...(flipH && { flipH: true }),
    ...(flipV && { flipV: true }),
  }
  if (area && el.ins) {
    const [left, top, right, bottom] = area
    // The text area is given in fractions of the shape. With a width of 200 and a left edge at
    // 0.1, 20 is added to a padding of 7.1, which makes 27.1. An area that reaches beyond the
    // shape could give a negative inset, so it stops at 0.
    const inside = [left * place.w, top * place.h, (1 - right) * place.w, (1 - bottom) * place.h]
    el.ins = el.ins.map((side, at) =>
      Math.max(0, Math.round(10 * (side + (inside[at] ?? 0))) / 10),
    ) as typeof el.ins
  }
  el.va ??= 't'
  settleText(el, readParagraphs(shape, around, odp), odp.theme)
  return steady(el)
}

const FREE = ['polygon', 'polyline', 'path']
/** Of a point, in hundredths of a millimetre. */
const MILLIMETRES = 2540 / 72

/** The outline under its name in Office files, when it has one there; else as the file draws it. */
function outlineIn(
  shape: XmlElement,
  geometry: XmlElement | undefined,
): Pick<ShapeElement, 'shape' | 'av' | 'geom'> & Pick<Outline, 'area'> {
  // Plain shapes have no geometry of their own. A free form whose path can't be read falls back to
  // a preset, or to a rectangle.
  if (!geometry) {
    const free = FREE.includes(shape.localName) ? freePathOf(shape) : undefined
    return free ? { shape: 'path', geom: [free] } : { shape: presetOf(shape.localName) ?? 'rect' }
  }
  const type = attr(geometry, 'type') ?? ''
  const preset = presetOf(type)
  const av = preset && adjustmentsOf(type, attr(geometry, 'modifiers') ?? '')
  // The preset is used only if its modifiers can be carried over. An empty result is fine too: the
  // preset then keeps its usual form.
  if (preset && av) return { shape: preset, ...(Object.keys(av).length > 0 && { av }) }
  // A side of 72 points is 2540 here; a missing one counts as 0.
  const [width = 0, height = 0] = ['width', 'height'].map(
    side => (points(attr(shape, side)) ?? 0) * MILLIMETRES,
  )
  const outline = outlineOf(geometry, width, height)
  if (outline) return { shape: 'path', geom: outline.paths, area: outline.area }
  // With no drawn outline either, a known preset without its adjustments is still nearer than a
  // rectangle.
  return { shape: preset ?? 'rect' }
}

function readLine(line: XmlElement, odp: Odp): ShapeElement | undefined {
  const { graphic } = looksOf(line, odp)
  if (graphic['stroke'] === 'none') return undefined
  // Odd places are the heights, scaled by `down`; even ones are scaled by `across`.
  const [x1, y1, x2, y2] = ['x1', 'y1', 'x2', 'y2'].map(
    (name, at) => (points(attr(line, name)) ?? 0) * (at % 2 ? odp.down : odp.across),
  ) as [number, number, number, number]
  const tenth = (value: number) => Math.round(value * 10) / 10
  const [start, end] = [endOf(graphic['marker-start']), endOf(graphic['marker-end'])]
  // A connector that states no type is a standard one, so it is bent.
  const isBent =
    line.localName === 'connector' && !/^(?:line|lines|curve)$/.test(attr(line, 'type') ?? 'standard')
  // The box has no negative sizes, so the direction is kept in the flips: from x 100 to 40 gives x
  // 40, w 60 and `flipH`. Arrows thus stay at their own ends. The black line of width 1 stands
  // before `lineOf`, which may replace it.
  return {
    type: 'shape',
    id: uid(),
    shape: 'line',
    x: tenth(Math.min(x1, x2)),
    y: tenth(Math.min(y1, y2)),
    w: tenth(Math.abs(x2 - x1)),
    h: tenth(Math.abs(y2 - y1)),
    ...(x2 < x1 && { flipH: true }),
    ...(y2 < y1 && { flipV: true }),
    stroke: '#000000',
    sw: 1,
    ...lineOf(graphic, odp),
    ...(isBent && { conn: 'bentConnector3' }),
    ...(start && { arrowStart: start }),
    ...(end && { arrowEnd: end }),
  }
}
