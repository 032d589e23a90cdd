// A slide of a presentation, with what its layout and master put under it.
import type { SlideElement } from '../../../deck/elements'
import { cloneEls } from '../../../deck/elements/copies'
import { uid } from '../../../deck/ids'
import { layoutOf } from '../../../deck/themes/layouts'
import type { DeckTheme } from '../../../deck/themes/types'
import type { Slide } from '../../../deck/types'
import type { ColorScheme } from '../../../office/colors/drawing-colors'
import { relatedPart } from '../../../office/package/package'
import { plainPart } from '../../../office/package/plain-parts'
import type { XmlElement } from '../../../office/plain-tree'
import { attr, deep, find, kid, kids } from '../../../office/xml'
import type { Marks, SlideMark } from '../marks'
import { isMasterName } from '../names'
import { type PageName, slideName } from '../source/origins'
import { numbersOf } from '../source/shapes'
import { readAnimations } from './animations'
import { type Ground, isThemes, readGround } from './backgrounds'
import type { Page, Template } from './page'
import { joinLines } from './shapes/connections'
import { readShapes, readTree } from './shapes/tree'
import { namesIn, type Templates } from './templates'
import { readTransition } from './transitions'

export const shapesOf = (root: XmlElement): XmlElement | undefined => kid(kid(root, 'p:cSld'), 'p:spTree')
const isOff = (element: XmlElement | undefined, name: string): boolean =>
  /^(?:0|false)$/.test(attr(element, name) ?? '')

export const isUsers = (shape: XmlElement): boolean =>
  isMasterName(attr(find(shape, 'p:cNvPr'), 'name') ?? '')

export interface Reading {
  templates: Templates
  marks?: Marks
  /** Backgrounds and decorations come from the deck's theme. */
  hasOwnLooks: boolean
  theme: DeckTheme
  losses: Page['losses']
  pageOf(part: string, template?: Template): Page
  /** The shapes that slides get from their templates, by part. */
  decorations: Map<string, SlideElement[]>
}

export function groundBehind(template: Template | undefined, pageOf: Reading['pageOf']): Ground | undefined {
  for (let from = template; from; from = from.master) {
    // The colours are those of the template, its pictures too; its places play no part.
    const ground = readGround(from.root, { ...pageOf(from.part), theme: from.theme })
    if (ground) return ground
  }
  return undefined
}

export function readSlide(part: string, root: XmlElement, index: number, reading: Reading): Slide {
  const { templates, marks, hasOwnLooks, pageOf, theme } = reading
  const layout = templates.layoutOf(part)
  const page = pageOf(part, layout)
  const names = ownNames(root)
  const bare: Page = {
    ...page,
    theme: names ? { ...page.theme, colors: { ...page.theme.colors, names } } : page.theme,
    template: layout ?? withoutLayout(root, page),
  }
  const painted = readGround(root, bare)
  const ground = painted ?? (hasOwnLooks ? undefined : groundBehind(layout, pageOf))
  const noMaster = isOff(root, 'showMasterSp')
  const under = hasOwnLooks || noMaster ? [] : decorationsOf(layout, index, reading)
  const numbers = numbersOf(shapesOf(root))
  const own: Page = {
    ...bare,
    origin: { page: `s${index}`, numbers },
  }
  const els = readTree(shapesOf(root), own)
  joinLines(els, own)
  countComments(part, reading)

  const transition = readTransition(root)
  const animations = readAnimations(root, own.ids)
  const mark = marks?.slide(part)
  return {
    id: page.source.slideIds.get(part) ?? uid(),
    layout: layoutOf(String(mark?.layout))?.key ?? 'blank',
    bg: null,
    ...(ground &&
      !isThemes(ground, theme.bg) && {
        ...ground,
        ...(!painted || mark?.bgDeco ? { bgDeco: true } : !hasOwnLooks && { bgFile: true }),
      }),
    notes: notesOf(part, reading),
    origin: slideName(index, under.length, numbers.size),
    els: [...under, ...withEmptyPlaces(els, mark)],
    ...(isOff(root, 'show') && { hidden: true }),
    ...(noMaster && { noMaster }),
    ...(transition && { tr: transition }),
    ...(animations.length && { anims: animations }),
  }
}

/** Where they were; earlier files don't say it: behind the places that are written in, and under all that covers them. */
function withEmptyPlaces(els: readonly SlideElement[], mark: SlideMark | undefined): SlideElement[] {
  const usual = els.findLastIndex(el => el.type === 'text' && el.role) + 1
  const result = [...els]
  for (const [at, empty] of mark?.empty.entries() ?? []) {
    const above = mark?.above[at]
    // What belongs to the ground isn't counted.
    const own = result.flatMap(({ deco }, index) => (deco ? [] : [index]))
    const place = typeof above === 'number' ? (own[at + above] ?? result.length) : at + usual
    // Marks are input like any other; the deck is checked as a whole.
    result.splice(place, 0, empty as SlideElement)
  }
  return result
}

/** For slides without a layout: their places take after nothing. */
const withoutLayout = (root: XmlElement, { links, theme }: Page): Template => ({
  part: '',
  root,
  links,
  theme,
  places: [],
})

/** The master's shapes and the layout's, read once and copied for each slide. */
function decorationsOf(
  layout: Template | undefined,
  slide: number,
  { pageOf, decorations, marks }: Reading,
): SlideElement[] {
  if (!layout) return []
  const shapes = decorations.get(layout.part) ?? [
    ...(layout.master && !isOff(layout.root, 'showMasterSp') ? drawn(layout.master, `m${slide}`) : []),
    ...drawn(layout, `l${slide}`),
  ]
  decorations.set(layout.part, shapes)
  return cloneEls(shapes)

  function drawn(template: Template, page: PageName): SlideElement[] {
    const tree = shapesOf(template.root)
    const origin = { page, numbers: numbersOf(tree) }
    // What the user put under all slides is the deck's own.
    const shapes = kids(tree).filter(shape => !marks || !isUsers(shape))
    const els = readShapes(shapes, { ...pageOf(template.part), theme: template.theme, origin })
    return els.map(el => ({ ...el, deco: true }))
  }
}

function countComments(part: string, { pageOf, losses }: Reading): void {
  const { links, source } = pageOf(part)
  for (const { type, target } of links.values()) {
    if (!/^(?:modernC|c)omments?$/.test(type)) continue
    const comments = [...(plainPart(source.office, target)?.getElementsByTagNameNS('*', 'cm') ?? [])]
    losses.comments += Math.max(1, comments.length)
  }
}

function notesOf(part: string, { pageOf }: Reading): string {
  const { links, source } = pageOf(part)
  const notes = plainPart(source.office, relatedPart(links, 'notesSlide') ?? '')
  const text = deep(notes, 'p:sp').find(shape => {
    const place = find(shape, 'p:ph')
    return place && (attr(place, 'type') ?? 'body') === 'body'
  })
  return kids(kid(text, 'p:txBody'), 'a:p')
    .map(paragraph =>
      kids(paragraph)
        .map(run => (run.nodeName === 'a:br' ? '\n' : (kid(run, 'a:t')?.textContent ?? '')))
        .join(''),
    )
    .join('\n')
    .trim()
}

/** A slide may mean other colours by their names than its layout. */
export const ownNames = (root: XmlElement | undefined): ColorScheme['names'] =>
  namesIn(find(kid(root, 'p:clrMapOvr'), 'a:overrideClrMapping'))
