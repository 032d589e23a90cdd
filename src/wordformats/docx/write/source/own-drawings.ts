// Drawings of the source: pictures with their effects, frames, links and exact places, and whatever else they hold. A picture
// on the page gives its drawing back; what has changed of it since is said there anew.
import { partCopier } from '../../../../office/package/kept-parts'
import { type OfficePackage, relationshipsOf } from '../../../../office/package/package'
import type { PackageDraft } from '../../../../office/package/package-draft'
import { EMU_PER_PX } from '../../../../office/units'
import { attr, deep, find, kid } from '../../../../office/xml'
import { contentPart } from '../../kept-drawings'
import { xmlOf } from '../../markup'
import { type OwnPicture, ownPicture, type PictureState, stateOf } from '../../picture-looks'
import { MAIN_PART, type Story } from '../story'
import { fillBoxes } from '../text/text-boxes'

/** Puts a drawing of the source into a part of the new file, with all that hangs on it. */
export type DrawingMover = (drawing: Element, from: string, to: Pick<Story, 'draft' | 'part'>) => Element

export function drawingMover(file: PackageDraft, office: OfficePackage, main: string): DrawingMover {
  const copyPicture = partCopier(file, office)
  // The content of a diagram names its drawing by the id that it has in the main part.
  const drawings = [...relationshipsOf(office, main)].filter(([, { type }]) => type === 'diagramDrawing')
  file.reserve(
    MAIN_PART,
    drawings.map(([id]) => id),
  )
  return (drawing, from, { draft, part }) => {
    const links = relationshipsOf(office, from)
    // A chart or a table that was copied gets parts of its own; pictures are stored once.
    const copyOther = partCopier(file, office)
    const relate = (id: string, wish?: string) => {
      const link = links.get(id)
      const copy = link?.type === 'image' ? copyPicture : copyOther
      const target = link?.external ? link.target : copy(link?.target)
      return link && target ? file.relate(part, link.address, target, link.external, wish) : ''
    }
    const content = office.xml(contentPart(links, drawing) ?? '')
    const drawn = deep(content, '*').find(({ localName }) => localName === 'dataModelExt')
    const moved = drawing.cloneNode(true) as Element
    for (const element of [moved, ...deep(moved, '*')]) {
      for (const { name, value } of [...element.attributes])
        if (name.startsWith('r:')) element.setAttribute(name, relate(value))
      if (element.nodeName === 'wp:docPr') element.setAttribute('id', `${draft.newId()}`)
      // It names the prefixes that a program must know.
      for (const prefix of attr(element, 'Requires')?.split(' ') ?? []) {
        const address = drawing.lookupNamespaceURI(prefix)
        if (address) element.setAttributeNS(XMLNS, `xmlns:${prefix}`, address)
      }
    }
    const id = attr(drawn, 'relId')
    if (id) relate(id, id)
    return moved
  }
}

const XMLNS = 'http://www.w3.org/2000/xmlns/'

export interface KeptDrawing {
  /** The whole drawing; empty where another picture of the same one brings it. */
  readonly xml?: string
  /** What it says of itself and shows, for a picture that stands elsewhere now. */
  readonly graphic?: string
}

/** What goes back of the drawing that a picture was; nothing where it is another one now. */
export function keptDrawing(
  story: Story,
  image: HTMLImageElement,
  size: readonly [number, number],
): KeptDrawing | undefined {
  const own = ownPicture(image.dataset['own'])
  const source = own && story.draft.words.drawing(own.name)
  if (!own || !source) return undefined
  const changed = changesOf(image, own)
  if (own.count > 1) return ofGroup(story, image, own, source)
  const drawing = story.draft.moveDrawing(source.element, source.part, story)
  const graphic = find(drawing, 'a:graphic')
  const isPicture = deep(drawing, 'pic:pic').length === 1
  // Only pictures can be cut, turned and stand anywhere.
  if (changed.some(name => name !== 'size') && !(isPicture && graphic)) return undefined
  if (changed.includes('cut') || changed.includes('turn')) return undefined
  fillBoxes(story, drawing, own.name)
  sayAlt(drawing, image.alt)
  if (changed.includes('size')) resize(drawing, size)
  if (!changed.includes('place')) return { xml: xmlOf(drawing) }
  const said = [find(drawing, 'wp:docPr'), find(drawing, 'wp:cNvGraphicFramePr'), graphic]
  return { graphic: said.map(element => (element ? xmlOf(element) : '')).join('') }
}

/** Whether a line holds nothing but pictures that have it for themselves, as their file says. */
export function isOfPictures(line: HTMLElement): boolean {
  const pictures = [...line.querySelectorAll<HTMLElement>('img')]
  return (
    pictures.length > 0 &&
    !line.textContent.trim() &&
    pictures.every(picture => {
      const own = ownPicture(picture.dataset['own'])
      return own?.place.startsWith('line:') && !changesOf(picture, own).includes('place')
    })
  )
}

function changesOf(image: HTMLElement, own: OwnPicture): (keyof PictureState)[] {
  const block = own.place.startsWith('line:') ? image.closest('[data-line]') : null
  const now = stateOf(image, block ? `line:${alignOf(block)}` : '')
  return (['size', 'place', 'cut', 'turn'] as const).filter(name => now[name] !== own[name])
}

const alignOf = (block: Element): string => getComputedStyle(block).textAlign.replace(/^start$/, 'left')

/** Pictures of one drawing go back together, as long as all are there and stand as they did. */
function ofGroup(
  story: Story,
  image: HTMLImageElement,
  { name, index, count }: OwnPicture,
  { element, part }: { readonly element: Element; readonly part: string },
): KeptDrawing | undefined {
  const page = image.closest('.page')
  const group = [...(page?.querySelectorAll<HTMLElement>(`img[data-own^="${name} "]`) ?? [])]
  const isWhole =
    group.length === count &&
    group.every(one => {
      const own = ownPicture(one.dataset['own'])
      return own && changesOf(one, own).length === 0
    })
  if (!isWhole) return undefined
  if (index > 1) return { xml: '' }
  const drawing = story.draft.moveDrawing(element, part, story)
  fillBoxes(story, drawing, name)
  return { xml: xmlOf(drawing) }
}

function sayAlt(drawing: Element, alt: string): void {
  const said = find(drawing, 'wp:docPr')
  if ((attr(said, 'descr')?.trim() ?? '') === alt) return
  if (alt) said?.setAttribute('descr', alt)
  else said?.removeAttribute('descr')
}

/** Gives a drawing another size in px, in each of the ways in which drawings say theirs. */
export function resize(drawing: Element, [width, height]: readonly [number, number]): void {
  const extents = [find(drawing, 'wp:extent'), kid(find(find(drawing, 'pic:spPr'), 'a:xfrm'), 'a:ext')]
  for (const extent of extents) {
    extent?.setAttribute('cx', `${Math.round(width * EMU_PER_PX)}`)
    extent?.setAttribute('cy', `${Math.round(height * EMU_PER_PX)}`)
  }
  const shape = deep(drawing, '*').find(({ nodeName }) =>
    /^v:(shape|rect|line|oval|roundrect)$/.test(nodeName),
  )
  const style = attr(shape, 'style')
  if (style === undefined) return
  const inPoints = (length: number) => `${Math.round(length * 7.5) / 10}pt`
  const others = style.split(';').filter(part => !/^\s*(width|height)\s*:/.test(part))
  shape?.setAttribute(
    'style',
    [...others, `width:${inPoints(width)}`, `height:${inPoints(height)}`].join(';'),
  )
}
