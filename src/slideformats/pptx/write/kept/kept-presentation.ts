// The presentation of the deck's source with the slides that the deck has now. Masters, layouts, themes and whatever else
// hangs on it come along.

import { dims, sizeOf } from '../../../../deck/size'
import type { DeckTheme } from '../../../../deck/themes/types'
import type { Deck } from '../../../../deck/types'
import { isSigned, relatedPart } from '../../../../office/package/package'
import { mainContentType } from '../../../../office/package/package-kinds'
import { attr, deep, kid, kids, num } from '../../../../office/xml'
import { _t } from '../../../../shell/texts/translate'
import { FIRST_SLIDE } from '../../marks'
import { emu } from '../../markup'
import { sourceAsRead } from '../../source/as-read'
import type { SourceFile } from '../../source/open-source'
import { hasSameLooks, slidesByNumber } from '../../source/origins'
import { addMaster } from '../master'
import { addNotesMaster } from '../notes'
import type { Draft } from '../page'
import { continueSections, SECTIONS, sectionsXml } from '../sections'
import { carrierOf } from './carry'
import { fragment, grow, keptBytes } from './fragment'
import { type Keeping, type Lost, lettersOf, type PlacedSlide, pageReader } from './keeping'
import { fillMasters } from './kept-masters'
import { addKeptSlide } from './kept-slide'
import { addStyles } from './references'

const FIRST_MASTER = 2_147_483_648

/** Masters and layouts share their numbers. */
export function freeMasterId({ office, main, linksOf }: SourceFile): number {
  const masters = [...linksOf(main).values()].filter(({ type }) => type === 'slideMaster')
  const ids = [
    ...deep(office.xml(main), 'p:sldMasterId'),
    ...masters.flatMap(({ target }) => deep(office.xml(target), 'p:sldLayoutId')),
  ].map(entry => num(entry, 'id') ?? 0)
  return Math.max(FIRST_MASTER - 1, ...ids) + 1
}

/** The layout that the suite put into the file for slides of this theme, when it did so before. */
export function ownLayoutOf({ office, main, linksOf }: SourceFile, { name }: DeckTheme): string | undefined {
  const masters = [...linksOf(main).values()].filter(({ type }) => type === 'slideMaster')
  const own = masters.find(({ target }) => {
    const theme = office.xml(relatedPart(linksOf(target), 'theme') ?? '')
    return attr(theme, 'name') === `Kelvara ${name}`
  })
  return own && relatedPart(linksOf(own.target), 'slideLayout')
}

export function keepingOf(draft: Draft, source: SourceFile, placed: readonly PlacedSlide[]): Keeping {
  const { deck } = draft
  const alive = new Set(
    [...slidesByNumber(deck, source.key).keys()].flatMap(number => source.slides[number]?.part ?? []),
  )
  const size = kid(source.office.xml(source.main), 'p:sldSz')
  const [width, height] = [num(size, 'cx') || 12_192_000, num(size, 'cy') || 6_858_000]
  const [across, down] = dims({ size: sizeOf(width, height) })
  const scale = { across: width / (9525 * across), down: height / (9525 * down) }
  const same = { across: 1, down: 1 }
  const sameLooks = hasSameLooks(deck)
  return {
    draft,
    source,
    alive,
    sameLooks,
    lost: new Map(),
    hidden: new Set(),
    layouts: [],
    styles: new Map(),
    carrier: carrierOf(draft, source, alive),
    scale: sameLooks ? scale : same,
    growth: sameLooks ? same : { across: 1 / scale.across, down: 1 / scale.down },
    shapesOf: pageReader(source),
    letters: lettersOf(source),
    asRead: sourceAsRead(deck, source),
    placed,
  }
}

/** Slides and macros go by themselves. Logs of old changes would tell what was deleted. */
const GO_OTHERWISE = ['slide', 'vbaProject', 'changesInfo', 'revisionInfo']

/** Another theme or size brings its own. */
const LOOKS = ['slideMaster', 'theme']

/** Of what hangs on the package itself these are written anew. A signature no longer holds once something changed. */
const ABOUT = /^(?:officeDocument|(?:core|extended|custom)-properties|thumbnail|origin)$/

/** Gives the numbers by which the file names the slides. */
export function* keepPresentation(keeping: Keeping): Generator<void, number[]> {
  const { draft, source, carrier, sameLooks } = keeping
  const { file, deck, shared } = draft
  const { main, office, linksOf } = source
  const root = office.xml(main)
  if (!root) throw new Error('The presentation is gone')
  file.relate('', 'officeDocument', main)
  for (const { type, address, target, external } of linksOf('').values()) {
    if (ABOUT.test(type)) continue
    file.relate('', address, target, external)
    if (!external) carrier.whole(target)
  }
  file.reserve(main, linksOf(main).keys())

  const slides = keeping.placed
  for (const [index, { slide, own }] of slides.entries()) {
    addKeptSlide(keeping, slide, index, own)
    yield
  }

  // What the presentation refers to keeps its ids.
  for (const [id, { type, address, target, external }] of linksOf(main)) {
    if (GO_OTHERWISE.includes(type) || (!sameLooks && LOOKS.includes(type))) continue
    file.relate(main, address, target, external, id)
    if (!external) carrier.whole(target)
  }
  if (sameLooks) yield* fillMasters(keeping)
  else putOwnLooks(keeping, root)
  addStyles(keeping)
  const listed = slides.map(
    ({ own, id, link }) => `<p:sldId id="${id}" r:id="${file.relate(main, 'slide', own, false, link)}"/>`,
  )
  slideList(root).replaceChildren(...fragment(listed.join('')))
  const alive = new Set(slides.map(({ link }) => link))
  for (const shown of deep(kid(root, 'p:custShowLst'), 'p:sld'))
    if (!alive.has(attr(shown, 'r:id'))) shown.remove()

  if (sameLooks && file.isTarget(shared.layout) && !office.bytes(shared.layout)) addOwnMaster(keeping, root)
  if (!kid(root, 'p:notesMasterIdLst') && deck.slides.some(({ notes }) => notes.trim())) {
    addNotesMaster(draft)
    const id = file.relate(main, 'notesMaster', shared.notesMaster)
    const notes = `<p:notesMasterIdLst><p:notesMasterId r:id="${id}"/></p:notesMasterIdLst>`
    kid(root, 'p:sldMasterIdLst')?.after(...fragment(notes))
  }
  const numbers = slides.map(({ id }) => id)
  nameSections(root, sectionsXml(deck, numbers))
  file.add(main, keptBytes(root), mainContentType('pptx'))
  return numbers
}

/** Templates without slides mostly have no list for them. */
function slideList(root: Element): Element {
  const known = kid(root, 'p:sldIdLst')
  if (known) return known
  const list = root.ownerDocument.createElementNS(root.namespaceURI, 'p:sldIdLst')
  return root.insertBefore(list, kid(root, 'p:sldSz') ?? kid(root, 'p:notesSz') ?? null)
}

/** Slides of the source keep their parts and numbers; copies and new ones get others. */
export function placedSlides(
  deck: Deck,
  nameOf: Draft['nameOf'],
  source: SourceFile | undefined,
): PlacedSlide[] {
  const known = source ? [...source.linksOf(source.main)] : []
  const links = new Map(known.map(([id, { target }]) => [target, id]))
  const own = new Map(
    [...(source ? slidesByNumber(deck, source.key) : [])].map(([number, slide]) => [slide, number]),
  )
  let last = Math.max(FIRST_SLIDE - 1, ...(source?.slides ?? []).map(({ id }) => id))
  return deck.slides.map((slide, index) => {
    const from = source?.slides[own.get(slide) ?? -1]
    if (!from) return { slide, own: nameOf(`ppt/slides/slide${index + 1}.xml`), id: ++last }
    return { slide, own: from.part, id: from.id, link: links.get(from.part) }
  })
}

/** The master of the deck's theme takes the place of the file's. Tables still get their letters from the presentation. */
function putOwnLooks(keeping: Keeping, root: Element): void {
  const { file, deck, shared } = keeping.draft
  for (const name of ['p:sldMasterIdLst', 'p:sldSz']) kid(root, name)?.remove()
  const letters = kid(root, 'p:defaultTextStyle')
  if (letters) grow(letters, keeping.growth)
  const [width, height] = dims(deck)
  const size = `<p:sldSz cx="${emu(width)}" cy="${emu(height)}"/>`
  root.prepend(...fragment('<p:sldMasterIdLst/>'))
  root.insertBefore(fragment(size)[0] ?? root, kid(root, 'p:notesSz') ?? null)
  file.relate(keeping.source.main, 'theme', shared.theme)
  addOwnMaster(keeping, root)
}

/** New slides have the looks of the deck's theme, which no layout of the file has exactly. */
function addOwnMaster({ draft, source }: Keeping, root: Element): void {
  const { file, shared } = draft
  addMaster(draft)
  const id = file.relate(source.main, 'slideMaster', shared.master)
  kid(root, 'p:sldMasterIdLst')?.append(...fragment(`<p:sldMasterId id="${shared.id}" r:id="${id}"/>`))
}

function nameSections(root: Element, sections: string): void {
  const extensions = kid(root, 'p:extLst')
  const known = kids(extensions).find(extension => attr(extension, 'uri') === SECTIONS)
  const [own] = sections ? fragment(sections) : []
  if (own && known) {
    continueSections(known, own)
    known.replaceWith(own)
  } else if (own && extensions) extensions.append(own)
  else if (own) root.append(...fragment(`<p:extLst>${sections}</p:extLst>`))
  else known?.remove()
  if (extensions && !kids(extensions).length) extensions.remove()
}

/** What of the file isn't as it was, although the user only changed something beside it. */
export function lossTexts({ sameLooks, source, lost }: Keeping): string[] {
  const texts: readonly [Lost, (n: number) => string][] = [
    ['smart', n => _t('SmartArt chizmalari: {n} (oddiy shakllar boʻlib qoladi)', { n })],
    ['charts', n => _t('Oʻzgartirilgan diagrammalarning asl bezagi: {n}', { n })],
    ['tables', n => _t('Oʻzgartirilgan jadvallardagi aralash bezakli kataklar: {n} ta jadval', { n })],
    ['objects', n => _t('Ichiga joylangan obyektlar (jadval, formula va h.k.): {n}', { n })],
    ['ink', n => _t('Qoʻlda chizilgan yozuvlar: {n}', { n })],
    ['animations', n => _t('Murakkab animatsiyali slaydlar: {n} (soddalashtiriladi)', { n })],
  ]
  return [
    ...(sameLooks || source.hasOwnLooks ? [] : [_t('Asl fayl mavzusining maketlari')]),
    ...texts.flatMap(([what, text]) => (lost.get(what) ? [text(lost.get(what) ?? 0)] : [])),
    ...(isSigned(source.office) ? [_t('Raqamli imzo')] : []),
  ]
}
