// Text boxes, shapes and lines. A place takes from the templates what it doesn't say itself.

import type { Fill, Role, ShapeElement, TextElement, TextSettings } from '../../../../deck/elements'
import { uid } from '../../../../deck/ids'
import { textArea } from '../../../../deck/shapes/library'
import { parasText } from '../../../../deck/text/paragraphs'
import { colorIn } from '../../../../office/colors/drawing-colors'
import type { XmlElement } from '../../../../office/plain-tree'
import { attr, find, kid, kids, num, share } from '../../../../office/xml'
import { settleText } from '../../../settle-text'
import { isDrawnAnew, isTextName, roleOfName } from '../../names'
import type { Page } from '../page'
import { ancestorsOf, linksAt, placeType } from '../templates'
import { fontOf, levelLooks, readParagraphs } from '../text/paragraphs'
import { fillIn, type Line, readFill, readLine, styleFill } from './fills'
import { readAdjustments, readFreePaths } from './geometry'
import { type Carry, elementPlace, type Place, placeOf } from './place'
import { filledWith, staysUpright } from './tiles'

/** What a shape gets from the group around it. */
export interface Surroundings {
  /**
   * Applied to the frame in EMU, before the box is turned into slide px.
   */
  carry: Carry
  /** The group's fill, for members that ask for it. */
  fill?: Fill
}

/**
 * Straight connectors aren't matched; `readShape` tests for them by name, and they get no `conn`.
 */
const isConnector = (preset: string): boolean => /^(?:bent|curved)Connector[2-5]$/.test(preset)

/**
 * Types that aren't listed, such as a date or a footer, give no role.
 */
const ROLES: ReadonlyMap<string, Role> = new Map([
  ['title', 'title'],
  ['ctrTitle', 'title'],
  ['subTitle', 'subtitle'],
  ['body', 'body'],
  ['obj', 'body'],
])

export const propertiesOf = (shape: XmlElement | undefined): XmlElement | undefined => kid(shape, 'p:spPr')
export const nameOf = (shape: XmlElement): XmlElement | undefined => find(shape, 'p:cNvPr')

/** Undefined for what shows nothing; "unknown" for what can't be shown. */
export function readShape(
  shape: XmlElement,
  { carry, fill: groupFill }: Surroundings,
  page: Page,
): TextElement | ShapeElement | 'unknown' | undefined {
  const { source } = page
  const name = attr(nameOf(shape), 'name') ?? ''
  const place = find(kid(shape, 'p:nvSpPr') ?? kid(shape, 'p:nvCxnSpPr'), 'p:ph')
  // The places of templates are shown by the slides that fill them.
  if ((place && !page.template) || (source.isOwn && isDrawnAnew(name))) return undefined

  // Nearest first: the shape, then what its place takes after. Each search below that stops at the
  // first hit relies on this order.
  const models = [shape, ...ancestorsOf(place, page.template)]
  const looks = models.map(propertiesOf)
  const frame = looks.map(look => kid(look, 'a:xfrm')).find(Boolean)
  if (!frame) return undefined
  const box = { id: uid(), ...elementPlace(carry(placeOf(frame)), source) }

  const geometry = looks.map(look => kid(look, 'a:prstGeom') ?? kid(look, 'a:custGeom')).find(Boolean)
  // "path" stands for an outline of its own. A place without geometry is a rectangle; anything
  // else without one gets an empty string, which leads to "unknown" below unless it is text.
  const preset =
    geometry?.nodeName === 'a:custGeom' ? 'path' : (attr(geometry, 'prst') ?? (place ? 'rect' : ''))
  const style = kid(shape, 'p:style')
  // The model is kept and not just its fill, because the links of a picture fill must be looked up
  // where that fill is written.
  const painter = models.find(model => fillIn(propertiesOf(model)))
  const painted = fillIn(propertiesOf(painter))
  // An explicit "no fill" counts as painted too, so it keeps the fill of the style from coming
  // through.
  const fill =
    painted?.nodeName === 'a:grpFill'
      ? groupFill
      : painted
        ? readFill(painted, page, page.theme.colors, linksAt(painter, page))
        : styleFill(style, page)
  // The nearest outline is taken whole; it isn't merged with those behind it.
  const outline = looks.map(look => kid(look, 'a:ln')).find(Boolean)
  const line = readLine(outline, style, page)

  // Lines return early, before text and geometry are read. One whose outline is switched off has
  // nothing left to show.
  if (
    shape.nodeName === 'p:cxnSp' ||
    preset === 'line' ||
    preset === 'straightConnector1' ||
    isConnector(preset)
  )
    return fillIn(outline)?.nodeName === 'a:noFill'
      ? undefined
      : readConnector(shape, { ...box, type: 'shape', shape: 'line' }, preset, line, page)

  // A place is text even when it is empty. In the suite's own files the name can say so as well.
  const isText =
    Boolean(place) || attr(find(shape, 'p:cNvSpPr'), 'txBox') === '1' || (source.isOwn && isTextName(name))
  if (!isText && !preset) return 'unknown'
  const type = place && placeType(place)
  const role = source.isOwn && !type ? roleOfName(name) : ROLES.get(type ?? '')
  // Text in a plain box, or without a fill colour, stays a text. A text box that is an ellipse
  // with a fill colour becomes a shape. For shapes `fill: null` comes before the spread, so a fill
  // that was read replaces it.
  const el: TextElement | ShapeElement =
    isText && (preset === 'rect' || preset === 'path' || !fill?.fill)
      ? { ...box, type: 'text', ...(role && { role }), paras: [], ...fill, ...line }
      : { ...box, type: 'shape', shape: preset || 'rect', paras: [], fill: null, ...fill, ...line }
  if (el.type === 'text') {
    if (!el.fill) delete el.fill
    if (preset !== 'rect' && preset !== 'path' && preset) el.shape = preset
  } else if (geometry) addGeometry(el, geometry, placeOf(frame))

  if (el.imgFill) el.imgFill = filledWith(painted, el.imgFill, el, page)
  // The element's turn is taken off the gradient so that it keeps its direction on the slide: 90
  // in a shape turned by 30 becomes 60, and 10 becomes 340.
  if (el.grad && el.rot && staysUpright(painted))
    el.grad = { ...el.grad, ang: ((el.grad.ang ?? 90) - el.rot + 360) % 360 }
  const body = kid(shape, 'p:txBody')
  const bodies = models.map(model => kid(kid(model, 'p:txBody'), 'a:bodyPr'))
  // Must come before the block below, which starts from the `ins` set here and may replace both
  // `ins` and `vert`.
  Object.assign(el, readBody(bodies, page, el))
  const inner = kid(shape, 'p:txXfrm')
  if (inner) {
    // Hides the outer `place`: here it is the box of the text, not the placeholder.
    const place = placeOf(inner)
    // Only exact quarter turns are found, and -90 counts as 270. At other angles the direction of
    // the text stays as `readBody` set it.
    const turn = TURNS.get(((place.turn % 360) + 360) % 360)
    const [left, top, right, bottom] = el.ins ?? USUAL_SIDES
    // The sides are those of the text.
    if (turn === 'over') el.ins = [right, bottom, left, top]
    else if (turn) el.ins = turn === 'vert' ? [bottom, left, top, right] : [top, right, bottom, left]
    if (turn) el.vert = turn
    // A box on its side is first replaced by the area that it covers, so that its edges can be
    // compared with those of the shape. For text on its head the sides are then swapped in pairs,
    // left with right and top with bottom.
    const sides = innerSides(el, placeOf(frame), turn && turn !== 'over' ? onItsSide(place) : place, page)
    el.ins = turn === 'over' ? [sides[2], sides[3], sides[0], sides[1]] : sides
  }
  if (body) readText(el, shape, models, bodies, page)
  // Must follow `readText`, which supplies the paragraphs. Only texts are dropped for being empty;
  // a shape is kept even without text, fill or line.
  const isBare = el.type === 'text' && !parasText(el.paras).trim()
  return isBare && !el.fill && !el.grad && !el.imgFill && !el.stroke ? undefined : el
}

/**
 * `w` and `h` are those of the frame in the file, before groups and px, because the formulas of an
 * outline may mix them with plain numbers in the file's units. The result is in fractions, so it
 * fits the scaled box.
 */
function addGeometry(el: ShapeElement, geometry: XmlElement, { w, h }: { w: number; h: number }): void {
  if (el.shape !== 'path') {
    const adjustments = readAdjustments(geometry)
    if (adjustments) el.av = adjustments
    return
  }
  const paths = readFreePaths(geometry, w, h)
  if (paths.length) el.geom = paths
  else el.shape = 'rect'
}

function readConnector(
  shape: XmlElement,
  el: ShapeElement,
  preset: string,
  line: Line,
  page: Page,
): ShapeElement {
  // Later sources win: black holds only where `line` brings no stroke.
  Object.assign(el, { stroke: '#000000' }, line, isConnector(preset) && { conn: preset })
  const end = (name: string) => {
    const joint = find(shape, name)
    return joint && { shape: attr(joint, 'id') ?? '', site: num(joint, 'idx') ?? 0 }
  }
  const [from, to] = [end('a:stCxn'), end('a:endCxn')]
  // The ids are those of the file, not the ones from `uid`. The entry hangs on this very object,
  // so a copy of `el` wouldn't find it.
  if (from || to) page.ends.set(el, { from, to })
  return el
}

const ANCHORS: ReadonlyMap<string | undefined, 'm' | 'b'> = new Map([
  ['ctr', 'm'],
  ['b', 'b'],
])
const FACES: ReadonlyMap<string | undefined, string> = new Map([
  ['major', '+mj-lt'],
  ['minor', '+mn-lt'],
])
const VERTICALS = ['vert', 'eaVert', 'vert270', 'wordArtVert'] as const
/**
 * 180 degrees at 60,000 to a degree, as `rot` is written.
 */
const HALF_TURN = 10_800_000
/**
 * The direction a text has after half a turn; `flat` is for text without a vertical setting.
 */
const OPPOSITES = {
  flat: 'over',
  vert: 'vert270',
  eaVert: 'vert270',
  vert270: 'vert',
  wordArtVert: 'wordArtVert',
} as const
/**
 * The usual insets in EMU. The order left, top, right, bottom matters: `readBody` scales even
 * positions across and odd ones down.
 */
const SIDES = [
  ['lIns', 91_440],
  ['tIns', 45_720],
  ['rIns', 91_440],
  ['bIns', 45_720],
] as const

/** How a text stands in its box; `bodies` are the shape's own properties and those that it takes after. */
function readBody(
  bodies: readonly (XmlElement | undefined)[],
  { source }: Page,
  { type, flipV = false }: TextElement | ShapeElement,
): TextSettings {
  // Takes the first body that has the attribute, so the shape's own word goes before that of a
  // template.
  const said = (name: string) => bodies.map(body => attr(body, name)).find(value => value !== undefined)
  const sides = SIDES.map(([name, usual]) => Number(said(name) ?? usual) || 0)
  // Insets may be left out only if they are the usual ones and nothing is scaled; otherwise they
  // must be written in px.
  const usual = SIDES.every(([, value], at) => value === sides[at]) && source.scale === 1
  const ins = sides.map((side, at) => Math.round(side * (at % 2 ? source.down : source.across) * 10) / 10)
  const anchor = ANCHORS.get(said('anchor')) ?? 't'
  // The pattern also matches `a:noAutofit`, so a shape that switches fitting off doesn't inherit
  // it from its template.
  const fit = bodies.flatMap(body => kids(body)).find(({ nodeName }) => /utofit$/i.test(nodeName))?.nodeName
  const way =
    VERTICALS.find(each => each === said('vert')) ?? (said('vert') === 'mongolianVert' ? 'vert' : undefined)
  // A shape that is mirrored downwards has its text on its head; the suite once didn't say that it hadn't.
  const isTurned = Math.abs(Number(said('rot') ?? 0)) === HALF_TURN
  const isUpright = source.isPure && said('rot') === undefined
  // A half turn and a downward mirroring cancel each other, so with both or neither the direction
  // stays. With just one it is reversed: flat text in a mirrored shape becomes "over".
  const vert = isTurned === flipV || isUpright ? way : OPPOSITES[way ?? 'flat']
  return {
    ...((anchor !== 't' || type === 'shape') && { va: anchor }),
    ...(!usual && { ins: ins as [number, number, number, number] }),
    ...(fit === 'a:normAutofit' && { autofit: 'shrink' as const }),
    ...(fit === 'a:spAutoFit' && { autofit: 'grow' as const }),
    ...(said('wrap') === 'none' && { nowrap: true }),
    ...(vert && { vert }),
  }
}

type Sides = [left: number, top: number, right: number, bottom: number]
/**
 * The insets of `SIDES` in px at 9,525 EMU each: 91,440 gives 9.6 and 45,720 gives 4.8. They stand
 * in where `readBody` left `ins` out.
 */
const USUAL_SIDES: Sides = [9.6, 4.8, 9.6, 4.8]

/** Diagrams turn the text of a turned shape back. */
const TURNS: ReadonlyMap<number, 'vert' | 'over' | 'vert270'> = new Map([
  [90, 'vert'],
  [180, 'over'],
  [270, 'vert270'],
])

/** What a box covers that is turned by a quarter. */
const onItsSide = ({ x, y, w, h, ...place }: Place): Place => ({
  ...place,
  x: x + (w - h) / 2,
  y: y + (h - w) / 2,
  w: h,
  h: w,
})

/** Shapes of diagrams say where their text stands; some of it the deck's shape does by itself. */
function innerSides(
  { ins = USUAL_SIDES, ...el }: TextElement | ShapeElement,
  outer: Place,
  inner: Place,
  { source }: Page,
): [number, number, number, number] {
  // The part of the box that the deck's shape gives to text, in fractions. What it keeps free by
  // itself is taken off below, or it would count twice.
  const [left, top, right, bottom] = textArea(el)
  const own = [left * el.w, top * el.h, (1 - right) * el.w, (1 - bottom) * el.h]
  const sides = [
    (inner.x - outer.x) * source.across,
    (inner.y - outer.y) * source.down,
    (outer.x + outer.w - inner.x - inner.w) * source.across,
    (outer.y + outer.h - inner.y - inner.h) * source.down,
  ]
  // A gap of 20 px with an inset of 9.6 and 15 kept free by the shape leaves 14.6. Below 0 it
  // stays at 0.
  return sides.map((side, at) =>
    Math.max(0, Math.round((side + (ins[at] ?? 0) - (own[at] ?? 0)) * 10) / 10),
  ) as [number, number, number, number]
}

function readText(
  el: TextElement | ShapeElement,
  shape: XmlElement,
  models: readonly XmlElement[],
  bodies: readonly (XmlElement | undefined)[],
  page: Page,
): void {
  const { source, theme } = page
  const place = find(shape, 'p:ph')
  const master = page.template?.master?.root ?? page.template?.root
  // The pattern also fits `subTitle`, which takes the style of bodies and so is excluded by name.
  const kind = !place
    ? 'p:otherStyle'
    : /itle$/.test(placeType(place)) && placeType(place) !== 'subTitle'
      ? 'p:titleStyle'
      : /^(?:dt|ftr|sldNum)$/.test(placeType(place))
        ? 'p:otherStyle'
        : 'p:bodyStyle'
  const common = kid(kid(master, 'p:txStyles'), kind)
  const reference = kid(kid(shape, 'p:style'), 'a:fontRef')
  // The suite's own texts are measured anew.
  const fit = source.isPure ? undefined : kid(bodies[0], 'a:normAutofit')
  // Read from the shape's own body only, not from templates. The scale is held at 0.1 or more, and
  // `fit` is set only when the text really shrinks.
  const shrunk = Math.max(0.1, share(fit, 'fontScale') ?? 1)
  if (shrunk < 1) el.fit = shrunk
  // Nearest first again: the list styles of the shape and its models, then the common ones. A
  // place skips the presentation's style if the master has one for its kind.
  const styles = [
    ...models.map(model => kid(kid(model, 'p:txBody'), 'a:lstStyle')),
    // What the presentation says holds for texts outside of places.
    ...(place && common ? [common] : [source.textStyle, common]),
  ]
  if (kind === 'p:bodyStyle') el.levels = levelLooks(styles, page)
  // `lines` is what remains of the line spacing: a reduction of 0.2 gives 0.8, and it never falls
  // below 0.5.
  const paras = readParagraphs(kid(shape, 'p:txBody'), {
    page,
    styles,
    color: colorIn(reference, theme.colors),
    font: fontOf(FACES.get(attr(reference, 'idx')), theme),
    lines: 1 - Math.min(0.5, Math.max(0, share(fit, 'lnSpcReduction') ?? 0)),
  })
  settleText(el, paras, source.theme)
}
