// Buttons, boxes to tick, lists and embedded documents on a sheet. Each is told in several places, which know each other by
// numbers: a shape in the old language for drawings, an element of the sheet that says what it does, and mostly an object of
// the drawing. They go back together, or not at all.
import type { KeptLink, PartKeeper } from '../../../office/package/kept-parts'
import { type OfficePackage, relationshipsOf } from '../../../office/package/package'
import { attr, deep, kid, kids } from '../../../office/xml'
import type { Corner, SheetControl, SheetObject } from '../../../workbook/luggage/luggage'
import { oldShapes } from '../old-shapes'
import { idsIn, rawXml } from './raw-xml'

export interface FoundControl {
  /** Of the shape and those in it. */
  numbers: readonly string[]
  control: SheetControl
  place: Pick<SheetObject, 'from' | 'to' | 'moves'>
}

/** What the part with the shapes declares itself. */
const DECLARED = /\sxmlns:(?:v|o|x)="[^"]*"/g
const NUMBER = /^_x0000_s(\d+)$/
const LISTS = ['controls', 'oleObjects'] as const

/** Undefined when some of them can't come along. */
export function readControls(
  office: OfficePackage,
  part: string,
  root: Element | undefined,
  keeper: PartKeeper,
): FoundControl[] | undefined {
  const listed = LISTS.flatMap(list =>
    deep(root, list).flatMap(each => kids(each).map(xml => ({ list, xml }))),
  )
  const drawing =
    relationshipsOf(office, part).get(attr(kid(root, 'legacyDrawing'), 'r:id') ?? '')?.target ?? ''
  const shapes = oldShapes(office, drawing)
  const kinds = new Map(
    kids(shapes, 'v:shapetype').map(kind => [attr(kind, 'id') ?? '', serialised(kind)] as const),
  )
  const drawn = kids(shapes).filter(isControl)
  const found = drawn.flatMap((shape, at): FoundControl[] => {
    const data = kid(shape, 'x:ClientData')
    const all = [shape, ...shape.getElementsByTagName('*')]
    const told = all.flatMap(each => NUMBER.exec(attr(each, 'o:spid') ?? attr(each, 'id') ?? '')?.[1] ?? [])
    // Some programs write no numbers there, and both in the same order.
    const inOrder = drawn.length === listed.length ? numberOf(listed[at]?.xml) : undefined
    const numbers = told.length > 0 || !inOrder ? told : [inOrder]
    const own = listed.filter(({ xml }) => numbers.includes(numberOf(xml) ?? ''))
    const control: SheetControl = {
      vml: serialised(shape),
      kinds: [...new Set(all.flatMap(each => kinds.get(attr(each, 'type')?.slice(1) ?? '') ?? []))],
    }
    const pictures = [...control.vml.matchAll(/\so:relid="([^"]+)"/g)].map(([, id = '']) => id)
    if (pictures.length > 0) control.pictures = keeper.links(drawing, (_, id) => pictures.includes(id))
    for (const { list, xml } of own) control[list] = (control[list] ?? '') + rawXml(xml)
    const ids = idsIn((control.controls ?? '') + (control.oleObjects ?? ''))
    const does = [...relationshipsOf(office, part)].flatMap(([id, { type, target }]) =>
      type === 'ctrlProp' && ids.includes(id) ? [[id, office.text(target) ?? ''] as const] : [],
    )
    if (does.length > 0) control.does = Object.fromEntries(does)
    const links: KeptLink[] = keeper.links(part, ({ type }, id) => type !== 'ctrlProp' && ids.includes(id))
    if (links.length > 0) control.links = links
    const isWhole =
      new Set(ids).size === links.length + does.length &&
      new Set(pictures).size === (control.pictures?.length ?? 0)
    return isWhole ? [{ numbers, control, place: placeOf(data) }] : []
  })
  const known = new Set(found.flatMap(({ numbers }) => numbers))
  // An object that is linked to another file knows that file by a number.
  const isLinked = listed.some(({ xml }) =>
    deep(xml, 'oleObject')
      .concat(xml)
      .some(each => each.hasAttribute('link')),
  )
  const isAll = found.length === drawn.length && listed.every(({ xml }) => known.has(numberOf(xml) ?? ''))
  return isAll && !isLinked ? found : undefined
}

const isControl = (shape: Element): boolean =>
  !/^(?:v:shapetype|o:shapelayout)$/.test(shape.nodeName) &&
  attr(kid(shape, 'x:ClientData'), 'ObjectType') !== 'Note'

const serialised = (element: Element): string =>
  new XMLSerializer().serializeToString(element).replace(DECLARED, '')

/** Also of one that stands among alternatives. */
const numberOf = (element: Element | undefined): string | undefined =>
  [element, ...(element?.getElementsByTagName('*') ?? [])].flatMap(each => attr(each, 'shapeId') ?? [])[0]

/** Here the marks say what a shape doesn't do. */
function placeOf(data: Element | undefined): FoundControl['place'] {
  const [c1, , r1, , c2, , r2] = (kid(data, 'x:Anchor')?.textContent ?? '').split(',').map(Number)
  const corner = (r: number | undefined, c: number | undefined): Corner | undefined =>
    r !== undefined && c !== undefined && r >= 0 && c >= 0 ? { r, c } : undefined
  const [from, to] = [corner(r1, c1), corner(r2, c2)]
  const stays = kid(data, 'x:MoveWithCells')
  const moves = stays ? 'absolute' : kid(data, 'x:SizeWithCells') ? 'oneCell' : 'twoCell'
  return { ...(from && { from }), ...(to && { to }), moves }
}
