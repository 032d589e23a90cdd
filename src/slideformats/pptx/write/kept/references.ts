// What the file's own XML refers to: colours by their role in a theme, and styles of tables made of them. Under another master or
// theme they mean something else. What goes there says outright what they meant, and so stays as the page shows it.

import type { SlideElement } from '../../../../deck/elements'
import { styledCell } from '../../../../deck/tables/cell-colors'
import { type ColorScheme, colorOfRole } from '../../../../office/colors/drawing-colors'
import { guid } from '../../../../office/guid'
import { relatedPart } from '../../../../office/package/package'
import { attr, deep, find, kid, kids } from '../../../../office/xml'
import { hex } from '../../../../shell/safe/colours'
import { MAIN, partType } from '../../markup'
import { fillIn } from '../../read/shapes/fills'
import { solidXml } from '../shapes/fills'
import { addMissing } from './apply-changes'
import { fragment, keptBytes } from './fragment'
import type { Keeping } from './keeping'

const ROLES =
  'bg1 tx1 bg2 tx2 dk1 lt1 dk2 lt2 accent1 accent2 accent3 accent4 accent5 accent6 hlink folHlink'.split(' ')
const printOf = (scheme: ColorScheme): string => ROLES.map(role => colorOfRole(role, scheme)).join()

export const meanSame = (one: ColorScheme, other: ColorScheme): boolean => printOf(one) === printOf(other)

/** The changes that a reference makes to its colour stay. */
export function writeOutColors(root: Element, scheme: ColorScheme): void {
  for (const reference of deep(root, 'a:schemeClr')) {
    const color = colorOfRole(attr(reference, 'val') ?? '', scheme)
    if (!color) continue
    const plain = reference.ownerDocument.createElementNS(reference.namespaceURI, 'a:srgbClr')
    plain.setAttribute('val', hex(color))
    plain.append(...reference.childNodes)
    reference.replaceWith(plain)
  }
}

/** A shape that is filled like its group keeps that fill when it leaves it; `member` is where it was. */
export function writeOutGroupFill(shape: Element, member: Element): void {
  const own = fillIn(kid(shape, 'p:spPr'))
  if (own?.nodeName !== 'a:grpFill') return
  let fill = own
  for (let group = member.parentElement; group && fill.nodeName === 'a:grpFill'; group = group.parentElement)
    fill = fillIn(kid(group, 'p:grpSpPr')) ?? fill
  const none = () => own.ownerDocument.createElementNS(own.namespaceURI, 'a:noFill')
  own.replaceWith(fill.nodeName === 'a:grpFill' ? none() : fill.cloneNode(true))
}

/** Letters have the colour of texts where neither they nor a style say one. */
export function writeOutInk(shape: Element, el: SlideElement, scheme: ColorScheme): void {
  const color = colorOfRole('tx1', scheme)
  const [whole] = color ? fragment(`<a:rPr>${solidXml(color)}</a:rPr>`) : []
  if (!whole) return
  const ink = (holder: Element) => {
    for (const piece of ['a:r', 'a:fld'].flatMap(name => deep(holder, name))) {
      const look = kid(piece, 'a:rPr') ?? piece.ownerDocument.createElementNS(whole.namespaceURI, 'a:rPr')
      piece.prepend(look)
      addMissing(look, whole)
    }
  }
  if (el.type === 'table') {
    for (const [r, row] of deep(shape, 'a:tr').entries())
      for (const [c, cell] of kids(row, 'a:tc').entries()) if (!styledCell(el, [r, c]).c) ink(cell)
  } else if (!kid(shape, 'p:style') && !deep(find(shape, 'a:lstStyle'), 'a:defRPr').some(fillIn)) ink(shape)
}

/** Gives tables a style of their own, like theirs, in the colours that it had. */
export function writeOutStyles({ asRead, styles }: Keeping, root: Element, scheme: ColorScheme): void {
  for (const name of deep(root, 'a:tableStyleId')) {
    const id = name.textContent?.trim() ?? ''
    const key = `${id} ${printOf(scheme)}`
    const style = styles.get(key) ?? (asRead.tableStyle(id)?.cloneNode(true) as Element | undefined)
    if (!style) continue
    if (!styles.has(key)) {
      style.setAttribute('styleId', guid())
      style.setAttribute('styleName', attr(style, 'styleName') ?? 'Jadval')
      writeOutColors(style, scheme)
      styles.set(key, style)
    }
    name.textContent = attr(style, 'styleId') ?? ''
  }
}

/** The styles that tables got so stand behind those of the file. */
export function addStyles({ draft, source, styles }: Keeping): void {
  const { main, office, linksOf, typeOf } = source
  if (!styles.size) return
  const known = relatedPart(linksOf(main), 'tableStyles')
  const part = known ?? draft.nameOf('ppt/tableStyles.xml')
  const list =
    (known && office.xml(known)) ||
    fragment(`<a:tblStyleLst xmlns:a="${MAIN}" def="{5C22544A-7EE6-4342-B048-85BDC9FD1C3A}"/>`)[0]
  if (!list) return
  list.append(...styles.values())
  draft.file.relate(main, 'tableStyles', part)
  draft.file.add(part, keptBytes(list), typeOf(part) ?? partType('tableStyles'))
}
