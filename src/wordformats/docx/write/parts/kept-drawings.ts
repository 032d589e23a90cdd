// Embedded objects and diagrams of the file that the document was opened from: each goes back where its picture
// stands, with all parts that hang on it.
import { partCopier } from '../../../../office/package/kept-parts'
import type { PackageDraft } from '../../../../office/package/package-draft'
import { EMU_PER_PX } from '../../../../office/units'
import { attr, deep, find } from '../../../../office/xml'
import { contentPart, signOfDrawing } from '../../kept-drawings'
import { xmlOf } from '../../markup'
import { MAIN_PART } from '../story'
import type { Source } from './source'

/** Gives the XML of what a picture stands for, in this size in px; undefined when the source doesn't have it. */
export type DrawingKeeper = (sign: string, width: number, height: number) => string | undefined

const DIAGRAM_DRAWING = 'diagramDrawing'

export function drawingKeeper(file: PackageDraft, { office, relationships, main }: Source): DrawingKeeper {
  let known: Map<string, Element> | undefined
  const find = (sign: string) => {
    if (!known) {
      known = new Map()
      for (const drawing of [...deep(main, 'w:object'), ...deep(main, 'dgm:relIds').flatMap(drawingAround)]) {
        const own = signOfDrawing(office, relationships, drawing)
        if (own) known.set(own, drawing)
      }
    }
    return known.get(sign)
  }
  // The content of a diagram names its drawing by the id that it has in the main part.
  const drawings = [...relationships].filter(([, { type }]) => type === DIAGRAM_DRAWING)
  file.reserve(
    MAIN_PART,
    drawings.map(([id]) => id),
  )

  return (sign, width, height) => {
    const original = find(sign)
    if (!original) return undefined
    // What was copied gets parts of its own.
    const copy = partCopier(file, office)
    const relate = (id: string, wish?: string) => {
      const link = relationships.get(id)
      const target = link?.external ? link.target : copy(link?.target)
      return link && target && file.relate(MAIN_PART, link.address, target, link.external, wish)
    }
    const drawing = original.cloneNode(true) as Element
    for (const element of [drawing, ...deep(drawing, '*')])
      for (const { name, value } of [...element.attributes])
        if (name.startsWith('r:')) element.setAttribute(name, relate(value) ?? '')
    const drawn = office.xml(contentPart(relationships, original) ?? '')
    const id = attr(
      deep(drawn, '*').find(({ localName }) => localName === 'dataModelExt'),
      'relId',
    )
    if (id) relate(id, id)
    resize(drawing, width, height)
    return xmlOf(drawing)
  }
}

function drawingAround(element: Element): Element[] {
  let around: Element | null = element
  while (around && around.nodeName !== 'w:drawing') around = around.parentElement
  return around ? [around] : []
}

function resize(drawing: Element, width: number, height: number): void {
  const extent = find(drawing, 'wp:extent')
  extent?.setAttribute('cx', String(Math.round(width * EMU_PER_PX)))
  extent?.setAttribute('cy', String(Math.round(height * EMU_PER_PX)))
  const shape = find(drawing, 'v:shape')
  const style = attr(shape, 'style')
  if (style === undefined) return
  const inPoints = (length: number) => `${Math.round(length * 7.5) / 10}pt`
  const others = style.split(';').filter(part => !/^\s*(width|height)\s*:/.test(part))
  shape?.setAttribute(
    'style',
    [...others, `width:${inPoints(width)}`, `height:${inPoints(height)}`].join(';'),
  )
}
