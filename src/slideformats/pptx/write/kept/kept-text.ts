// The text of a shape of the source after the user wrote in it. Letters that are still there keep the file's own looks, down to
// what a deck doesn't know; new ones look like their neighbours. What the user did to looks is laid over that.

import type { TextParagraph, TextRun } from '../../../../deck/text/types'
import { attr, kid, kids } from '../../../../office/xml'
import { printOf } from '../../source/prints'
import { addMissing, applyChanges } from './apply-changes'
import { fragment } from './fragment'
import { sameLetters, sourcesOf } from './same-text'
import type { Told } from './told'

/**
 * Stand for looks of which nothing is known: compared with them everything has to be said. What the file says of letters that are
 * still to be typed means nothing for what the page shows there.
 */
const [UNKNOWN_LOOK, UNKNOWN_PROPERTIES] = [
  '<a:rPr lang="" sz="" b="" i="" u="" strike="" baseline=""><a:highlight/></a:rPr>',
  '<a:pPr marL="" lvl="" indent="" algn=""><a:buClr/><a:buSzPct/></a:pPr>',
]

const MARKER = '<a:pPr><a:buClr/><a:buSzPct/></a:pPr>'

/** A letter of the file, in the piece of its paragraph that holds it. */
interface Letter {
  piece: Element
  /** That of its paragraph. */
  level: string
  /** Its place in that piece. */
  at: number
  look: TextRun | undefined
}

interface OldParagraph {
  element: Element
  told: TextParagraph
  text: string
  letters: readonly Letter[]
}

const PIECES = ['a:r', 'a:fld', 'a:br']
/** Stands for the number of the slide, whatever it says. */
const FIELD = '\ufffc'

export const pieceText = (piece: Element): string =>
  piece.nodeName === 'a:br' ? '\n' : (kid(piece, 'a:t')?.textContent ?? '').replace(/[\v\r]/g, '\n')

const isNumber = (piece: Element): boolean => /^slidenum$/i.test(attr(piece, 'type') ?? '')

const runText = ({ t, fld }: TextRun): string => (fld ? FIELD : t)
const textOf = ({ runs }: TextParagraph): string => runs.map(runText).join('')

/** What holds its letters. */
export const textPieces = (paragraph: Element): Element[] =>
  kids(paragraph).filter(({ nodeName }) => PIECES.includes(nodeName))

export const paragraphText = (paragraph: Element): string => textPieces(paragraph).map(pieceText).join('')

const levelOf = (paragraph: Element | undefined): string => attr(kid(paragraph, 'a:pPr'), 'lvl') ?? '0'

function oldParagraph(element: Element, paragraph: TextParagraph): OldParagraph {
  const level = levelOf(element)
  const looks = paragraph.runs.flatMap(run => Array.from(runText(run), () => run))
  const pieces = textPieces(element)
  // In a table the number of the slide is a text like any other.
  const hasField = paragraph.runs.some(({ fld }) => fld)
  const texts = pieces.map(piece => (hasField && isNumber(piece) ? FIELD : pieceText(piece)))
  const letters = pieces.flatMap((piece, index) =>
    (texts[index] ?? '').split('').map((_, at) => ({ piece, at, level })),
  )
  const text = textOf(paragraph)
  // Capitals may be more letters than what they were written with.
  const fits = text.length === letters.length
  return {
    element,
    told: paragraph,
    text: fits ? text : texts.join(''),
    letters: letters.map((letter, at) => ({ ...letter, look: fits ? looks[at] : looks[0] })),
  }
}

/** Changes the paragraphs of the body in place. */
export function keepText(body: Element, before: Told, now: Told): void {
  const elements = kids(body, 'a:p')
  const old = elements.map((element, at) => oldParagraph(element, before.paras[at] ?? { runs: [] }))
  const texts = now.paras.map(textOf)
  const sources = sourcesOf(
    old.map(({ text }) => text),
    texts,
  )
  const used = new Set<OldParagraph>()
  const written = now.paras.map((paragraph, at) => {
    const from = (sources[at] ?? []).flatMap(index => old[index] ?? [])
    const [first] = from
    if (!first) return paragraphOf(body, [], paragraph, texts[at] ?? '', before, now)
    const isFirst = !used.has(first)
    used.add(first)
    const isSame =
      isFirst &&
      from.length === 1 &&
      printOf(first.told) === printOf(paragraph) &&
      isAlike(before.properties(first.told), now.properties(paragraph)) &&
      [{}, ...paragraph.runs].every(run => isAlike(before.look(run), now.look(run)))
    return isSame ? first.element : paragraphOf(body, from, paragraph, texts[at] ?? '', before, now, isFirst)
  })
  for (const paragraph of elements) paragraph.remove()
  body.append(...written)
}

const isAlike = (one: Element | undefined, other: Element | undefined): boolean =>
  one === other || Boolean(one && other && one.isEqualNode(other))

/** Letters of one look in the deck and one piece of the file. */
interface Group {
  run: TextRun
  /** The first letter, or the one that new letters look like. */
  letter: Letter | undefined
  text: string
  /** The file has small letters that are drawn as these. */
  hasCapitals: boolean
  /** The last letter of old in it. */
  last: Letter | undefined
}

function paragraphOf(
  body: Element,
  from: readonly OldParagraph[],
  paragraph: TextParagraph,
  text: string,
  before: Told,
  now: Told,
  isFirst = false,
): Element {
  const make = (name: string) =>
    body.ownerDocument.createElementNS(body.firstElementChild?.namespaceURI ?? null, name)
  const result = make('a:p')
  const { letters, same } = lettersLeft(from, text)
  // The paragraph in which the text began gives its indents and bullets.
  const start = letters[same.find(at => at !== undefined) ?? -1]
  const main = from.find(each => start && each.letters.includes(start)) ?? from[0]
  const was = main && propertiesOf(main.told, before, sizeOf(paragraph, now))
  const propertiesSince = (own: Element | undefined) =>
    changed(own, was, now.properties(paragraph), make('a:pPr'))
  const old = kid(main?.element, 'a:pPr')
  const properties = propertiesSince(old)
  if (properties) result.append(properties)
  if (main && levelOf(result) !== levelOf(main.element))
    properties?.replaceWith(propertiesSince(saidOutright(old, was, UNKNOWN_PROPERTIES, make('a:pPr'))) ?? '')
  // On the page a marker without a colour of its own follows the first letters.
  const inkOf = ({ runs }: TextParagraph, { look }: Told) => kid(look(runs[0] ?? {}), 'a:solidFill')
  if (main && !main.told.bc && !paragraph.bc && !isAlike(inkOf(main.told, before), inkOf(paragraph, now)))
    kid(kid(result, 'a:pPr'), 'a:buClr')?.remove()
  // A list that begins here looks like its letters, whatever its level has for lists.
  const [own, marked, plain] = [kid(result, 'a:pPr'), ...fragment(`${MARKER}<a:pPr/>`)]
  if (own && marked && plain && main && paragraph.list && !main.told.list) {
    if (paragraph.bc) kid(marked, 'a:buClr')?.remove()
    applyChanges(own, marked, plain)
  }
  const written = groupsOf(paragraph.runs, letters, same).map(group => ({
    group,
    nodes: pieceOf(group, main, before, now, result),
  }))
  for (const { nodes } of written) result.append(...nodes)
  if (isFirst && main) keepObjects(main, result, written)
  const isMoved = main && levelOf(result) !== levelOf(main.element)
  // Without letters a paragraph keeps their look only in its end.
  const gone =
    written.length === 0 ? main?.letters.findLast(({ piece }) => piece.nodeName !== 'a:br') : undefined
  const lastLook = main && before.look({ ...(gone?.look ?? main.told.runs.at(-1)), link: undefined })
  const ownEnd = gone
    ? renamed(kid(gone.piece, 'a:rPr'), make('a:endParaRPr'))
    : kid(main?.element, 'a:endParaRPr')
  const end = changed(
    isMoved ? saidOutright(ownEnd, lastLook, UNKNOWN_LOOK, make('a:endParaRPr')) : ownEnd,
    lastLook,
    now.look({ ...paragraph.runs.at(-1), link: undefined }),
    make('a:endParaRPr'),
  )
  if (end) result.append(end)
  return result
}

/** The letters of old, and for each new one which of them it was. */
function lettersLeft(
  from: readonly OldParagraph[],
  text: string,
): { letters: readonly Letter[]; same: readonly (number | undefined)[] } {
  const letters = from.flatMap(each => each.letters)
  const same = sameLetters(from.map(each => each.text).join(''), text)
  const count = (isCounted: (place: number) => boolean) =>
    text.split('').filter((sign, place) => sign.trim() && isCounted(place)).length
  // Some letters are in every text: where most are new, it is another text in the first of the paragraphs that it replaces.
  const isOther = from.length > 1 && 2 * count(place => same[place] !== undefined) < count(() => true)
  return isOther ? lettersLeft(from.slice(0, 1), text) : { letters, same }
}

/** In hundredths of a point, by the letters with which the paragraph begins. */
const sizeOf = ({ runs }: TextParagraph, { look }: Told): string | undefined =>
  attr(look(runs[0] ?? {}), 'sz')

/** How a paragraph was, as far as that still holds for letters of another size: files may measure the space around by them. */
function propertiesOf(paragraph: TextParagraph, before: Told, size: string | undefined): Element | undefined {
  const properties = before.properties(paragraph)
  if (!properties || sizeOf(paragraph, before) === size) return properties
  const known = properties.cloneNode(true) as Element
  for (const name of ['a:spcBef', 'a:spcAft']) kid(known, name)?.remove()
  return known
}

/**
 * The file's own properties with all that they left to their level: another level says something else. `unknown` names what can
 * be left to it.
 */
function saidOutright(
  own: Element | undefined,
  shown: Element | undefined,
  unknown: string,
  empty: Element,
): Element {
  const whole = empty.cloneNode() as Element
  const [nothing] = fragment(unknown)
  if (nothing && shown) applyChanges(whole, nothing, shown)
  // The language of letters is their own.
  for (const name of ['lang', 'dirty']) whole.removeAttribute(name)
  const element = (own?.cloneNode(true) as Element | undefined) ?? empty
  addMissing(element, whole)
  return element
}

/** The file's own properties with the user's changes; none when neither says anything. */
function changed(
  own: Element | undefined,
  before: Element | undefined,
  now: Element | undefined,
  empty: Element,
): Element | undefined {
  const element = (own?.cloneNode(true) as Element | undefined) ?? empty
  if (now && before) applyChanges(element, before, now)
  return own || element.attributes.length || element.firstElementChild ? element : undefined
}

function groupsOf(
  runs: readonly TextRun[],
  letters: readonly Letter[],
  same: readonly (number | undefined)[],
): Group[] {
  const groups: Group[] = []
  // The look of a line break says nothing of the words beside it.
  const isBreak = (letter: Letter | undefined) => letter?.piece.nodeName === 'a:br'
  const first = letters[same.find(at => at !== undefined && !isBreak(letters[at])) ?? 0]
  const prints = new Map<TextRun | undefined, string>()
  const lookOf = (run: TextRun | undefined) => {
    const { t: _, ...look }: Partial<TextRun> = run ?? {}
    const print = prints.get(run) ?? printOf(look)
    prints.set(run, print)
    return print
  }
  const likes = new Map(
    letters
      .filter(letter => !isBreak(letter))
      .reverse()
      .map(letter => [lookOf(letter.look), letter]),
  )
  let [at, beside] = [0, first]
  for (const run of runs)
    for (const sign of runText(run).split('')) {
      const own = letters[same[at++] ?? -1]
      // New letters are like their neighbours, unless others look as they do.
      const like = lookOf(beside?.look) === lookOf(run) ? beside : likes.get(lookOf(run))
      const letter = own ?? like ?? beside
      const last = groups.at(-1)
      // Capitals of the deck may be small letters in the file.
      const old = own && pieceText(own.piece)[own.at]
      const text = old?.toUpperCase() === sign.toUpperCase() ? old : sign
      const isPlain = ![sign, last?.text].some(each => each === '\n' || each === FIELD)
      // What is written beside a date doesn't belong to it.
      const isBeside = letter?.piece.nodeName === 'a:fld' && !own !== !last?.last
      if (
        last &&
        isPlain &&
        !isBeside &&
        last.run === run &&
        last.letter?.piece === letter?.piece &&
        last.letter?.look === letter?.look
      ) {
        last.text += text
        last.hasCapitals ||= text !== sign
        last.last = own ?? last.last
      } else groups.push({ run, letter, text, hasCapitals: text !== sign, last: own })
      if (!isBreak(letter)) beside = letter
    }
  return groups
}

function pieceOf(
  { run, letter, text, hasCapitals }: Group,
  main: OldParagraph | undefined,
  before: Told,
  now: Told,
  parent: Element,
): readonly Element[] {
  const piece = letter?.piece
  const isField = piece?.nodeName === 'a:fld' && (text === FIELD || pieceText(piece) === text)
  if (!main || (text === FIELD && !isField))
    return now.whole({ ...run, t: text }).map(each => each.cloneNode(true) as Element)
  const make = (name: string) => parent.ownerDocument.createElementNS(parent.namespaceURI, name)
  // What is left of a date is text.
  const node = make(text === '\n' ? 'a:br' : isField ? 'a:fld' : 'a:r')
  if (isField) for (const { name, value } of piece.attributes) node.setAttribute(name, value)
  // An empty paragraph tells what is to be typed there.
  const old = piece ? kid(piece, 'a:rPr') : renamed(kid(main.element, 'a:endParaRPr'), make('a:rPr'))
  const look = letter?.look && before.look(letter.look)
  const isMoved = letter && letter.level !== levelOf(parent)
  const properties = changed(
    isMoved ? saidOutright(old, look, UNKNOWN_LOOK, make('a:rPr')) : old,
    look ?? fragment(UNKNOWN_LOOK)[0],
    now.look(run),
    make('a:rPr'),
  )
  if (isMoved && hasCapitals && !properties?.hasAttribute('cap')) properties?.setAttribute('cap', 'all')
  if (properties) node.append(properties)
  if (text !== '\n') {
    const written = make('a:t')
    written.textContent = text === FIELD && piece ? pieceText(piece) : text
    node.append(written)
  }
  return [node]
}

function renamed(element: Element | undefined, empty: Element): Element | undefined {
  if (!element) return undefined
  for (const { name, value } of element.attributes) empty.setAttribute(name, value)
  // A link on no letters is none, and goes to none.
  const looks = kids(element).filter(({ localName }) => !localName.startsWith('hlink'))
  empty.append(...looks.map(child => child.cloneNode(true)))
  return empty
}

/** Formulas and whatever else stands between the letters stays behind the letter that it followed. */
function keepObjects(
  { element }: OldParagraph,
  result: Element,
  written: readonly { group: Group; nodes: readonly Element[] }[],
): void {
  const pieces = kids(element)
  for (const [at, child] of pieces.entries()) {
    if (PIECES.includes(child.nodeName) || /^a:(?:pPr|endParaRPr)$/.test(child.nodeName)) continue
    const place = written.findLast(
      ({ group: { last } }) => last && pieces.indexOf(last.piece) < at && pieces.includes(last.piece),
    )
    const node = place?.nodes.at(-1) ?? kid(result, 'a:pPr')
    if (node) node.after(child)
    else result.prepend(child)
  }
}
