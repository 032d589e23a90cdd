// What a file marks in its text goes around it again: bookmarks, controls, fields. The page holds the pieces of each mark
// (`richtext/model/file-marks.ts`); here each piece learns what it begins, ends or is in the file.
import { relatedPart } from '../../../../office/package/package'
import { attr, find } from '../../../../office/xml'
import { xmlText } from '../../../../office/xml-text'
import { isBookmark, isReference, textOfMark } from '../../../../richtext/model/file-marks'
import { BLOCK_SEL, ROOMS } from '../../../../richtext/model/pieces'
import { type FieldLink, linkOfField } from '../../../hyperlink-field'
import { xmlOf } from '../../markup'
import { linkTarget } from '../../read/text/links'
import { findThing } from '../../things'
import { run } from '../text/runs'
import { framed, textOf } from './controls'
import type { DataStores } from './data-stores'
import { FIELD_END, formXml, keptField } from './kept-fields'
import { type Moves, movesOn } from './moves'
import { boxIn, isEmptyMark, partOf, resultIn, signIn } from './signs'
import type { Source } from './source'

/** Stands around a part of a line, or around whole blocks. */
export interface Control {
  wrap(content: string): string
}

/** What a file says of a link beside the text. */
interface KeptLink extends Partial<FieldLink> {
  readonly docLocation?: string | undefined
  readonly history?: string | undefined
}

export interface HiddenRun {
  readonly run: Element
  /** Where it stands in the source. */
  readonly part: string | undefined
}

export interface MarkRole {
  /** Runs and other elements of a line before and behind the text. */
  readonly before?: string
  readonly behind?: string
  readonly control?: Control
  /** A run that nobody sees. */
  readonly hidden?: HiddenRun
  /** Stands for the text: whole runs, which may take its look, or what a run holds. */
  readonly runs?: string | ((properties: string) => string)
  readonly sign?: string
  /** The part of the text for which these or the control stand, where that isn't all of it. */
  readonly shown?: string | Element
}

export interface MarkDraft {
  roleOf(mark: HTMLDataElement): MarkRole | undefined
  /** The controls around a block, a row or a cell, the outermost first. */
  controlsOf(element: Element): readonly Control[]
  /** Whether a tracked change is half of a move. */
  isMove(change: HTMLElement): boolean
  /** Makes a name a bookmark of the file: false when there is one already. */
  name(bookmark: string): boolean
}

export function markDraft(
  source: Source | undefined,
  newId: () => number,
  stores: DataStores | undefined,
): MarkDraft {
  const names = new Set<string>()
  const pages = new Map<Element, ReadonlyMap<Element, MarkRole>>()
  const controls = new Map<string, Control>()
  const moves = new Map<Element, Moves>()
  const isNew = (name: string) => !names.has(name) && Boolean(names.add(name))
  const parts = remembered(source ? partsOf(source) : [])
  const thingOf = (name: string) => findThing(parts, name)
  const control = (
    thing: Element,
    name: string,
    piecesOf: () => readonly Element[],
    shown?: string,
  ): Control => ({
    wrap(content) {
      const pieces = piecesOf()
      const now = shown ?? pieces.map(textOfMark).join('')
      const isHint = pieces.every(piece => piece.hasAttribute('data-hint'))
      const isFirst = !name.includes('+') && isNew(` ${name}`)
      return framed(thing, { now, isHint, isFirst, stores }, content)
    },
  })

  function movesIn(element: Element): Moves | undefined {
    const page = source && element.closest('.page')
    if (!page) return undefined
    const before = moves.get(page)
    if (before) return before
    const edges = [...page.querySelectorAll<HTMLDataElement>('data[value*=":move"]')]
    const found = movesOn(
      page,
      edges.flatMap(({ value }) => thingOf(value) ?? []),
      newId,
    )
    moves.set(page, found)
    return found
  }

  function bookmarkRoles(pieces: readonly HTMLDataElement[], name: string): [Element, MarkRole][] {
    const [first, last] = [pieces[0], pieces.at(-1)]
    if (!first || !last || !isNew(name)) return []
    const id = newId()
    const begin = { before: `<w:bookmarkStart w:id="${id}" w:name="${xmlText(name)}"/>` }
    const end = { behind: `<w:bookmarkEnd w:id="${id}"/>` }
    return first === last
      ? [[first, { ...begin, ...end }]]
      : [
          [first, begin],
          [last, end],
        ]
  }

  /** A field goes on over several paragraphs. */
  function fieldRoles(pieces: readonly HTMLDataElement[], begin: Element): [Element, MarkRole][] {
    const [first, last] = [pieces[0], pieces.at(-1)]
    if (!first || !last) return []
    const now = pieces.map(textOfMark).join('')
    const form = formXml(begin, now)
    if (form) return form.shown ? [[first, { runs: form.like, ...partOf(first, form.shown) }]] : []
    const { code, instruction, whole, result } = keptField(begin)
    const link = linkOfField(instruction)
    if (link && !whole)
      return pieces.map(piece => [piece, { control: linkLike({ ...link, history: '1' }, pieces) }])
    if (whole) return [[first, pieces.every(isEmptyMark) ? { runs: whole } : { before: whole }]]
    // Others would compute the text anew that somebody took out. A field to fill in waits for another.
    if (result && !now && !find(begin, 'w:ffData')) return []
    return first === last
      ? [
          [
            first,
            { before: code, behind: FIELD_END, ...(find(begin, 'w:ffData') ? {} : resultIn(first, result)) },
          ],
        ]
      : [
          [first, { before: code }],
          [last, { behind: FIELD_END }],
        ]
  }

  function thingRoles(
    pieces: readonly HTMLDataElement[],
    name: string,
    thing: Element,
  ): [Element, MarkRole][] {
    const now = pieces.map(textOfMark).join('')
    const inAll = (role: MarkRole) => pieces.map((piece): [Element, MarkRole] => [piece, role])
    switch (thing.nodeName) {
      case 'w:vanish': {
        const run = thing.parentElement?.parentElement
        const root = thing.ownerDocument.documentElement.localName
        const part = root === 'document' ? source?.part : source && relatedPart(source.relationships, root)
        return run?.nodeName === 'w:r' ? inAll({ hidden: { run, part } }) : []
      }
      case 'w:permStart':
      case 'w:permEnd':
        return inAll({ before: xmlOf(thing) })
      case 'w:moveFromRangeStart':
      case 'w:moveFromRangeEnd':
      case 'w:moveToRangeStart':
      case 'w:moveToRangeEnd':
        return inAll({ before: pieces[0] && movesIn(pieces[0])?.markXml(thing) })
      case 'w:hyperlink':
        return inAll({ control: linkLike(linkIn(thing), pieces) })
      case 'w:sym':
      case 'w:ruby':
      case 'w:br':
      case 'w:ptab':
        return pieces.flatMap((piece): [Element, MarkRole][] => {
          const sign = signIn(piece, thing)
          return sign ? [[piece, sign]] : []
        })
      case 'w:fldSimple': {
        const link = linkOfField(attr(thing, 'w:instr') ?? '')
        if (link) return inAll({ control: linkLike({ ...link, history: '1' }, pieces) })
        if (!now && find(thing, 'w:t') && !/^\s*FORM/i.test(attr(thing, 'w:instr') ?? '')) return []
        return pieces.map(piece => [
          piece,
          { control: control(thing, name, () => pieces), ...resultIn(piece, textOf(thing)) },
        ])
      }
      default:
        if (SIGNS.test(thing.nodeName))
          return inAll(pieces.every(isEmptyMark) ? { sign: xmlOf(thing) } : { before: run('', xmlOf(thing)) })
        return pieces.map(piece => {
          const box = boxIn(thing, textOfMark(piece))
          const part = box === undefined ? {} : partOf(piece, box)
          return [piece, { control: control(thing, name, () => pieces, part.shown), ...part }]
        })
    }
  }

  const linkIn = (link: Element): KeptLink => ({
    href: linkTarget(source?.relationships ?? new Map(), link),
    tooltip: attr(link, 'w:tooltip'),
    frame: attr(link, 'w:tgtFrame'),
    docLocation: attr(link, 'w:docLocation'),
    history: attr(link, 'w:history'),
  })

  /** What a link says beside its address holds as long as it leads there. */
  function linkLike({ href, frame, ...more }: KeptLink, pieces: readonly Element[]): Control {
    const links = pieces.flatMap(piece => [...piece.querySelectorAll('a')])
    const isSame = links.every(link => link.getAttribute('href') === href)
    const xml = Object.entries({ tgtFrame: frame, ...more })
      .map(([name, value]) => (value === undefined ? '' : ` w:${name}="${xmlText(value)}"`))
      .join('')
    const open = /<w:hyperlink\b([^>]*?) w:history="1"/g
    return { wrap: content => (isSame ? content.replace(open, `<w:hyperlink$1${xml}`) : content) }
  }

  function gather(page: Element): ReadonlyMap<Element, MarkRole> {
    const roles = new Map<Element, MarkRole>()
    for (const [value, all] of grouped(page.querySelectorAll('data'), ({ value }) => value)) {
      const live = all.filter(piece => !piece.closest('del'))
      const pieces = live.length > 0 ? live : all
      const thing = thingOf(value)
      const own =
        pieces[0] && isBookmark(pieces[0])
          ? bookmarkRoles(pieces, value.slice(1))
          : thing?.nodeName === 'w:fldChar'
            ? [...grouped(pieces, roomOf).values()].flatMap(some => fieldRoles(some, thing))
            : thing
              ? [...grouped(pieces, lineOf).values()].flatMap(some => thingRoles(some, value, thing))
              : []
      for (const [piece, role] of own) roles.set(piece, role)
      // A reference that was moved stands in both places until somebody decides.
      if (thing?.nodeName === 'w:fldChar')
        for (const piece of all)
          if (isReference(piece) && !pieces.includes(piece))
            for (const [, role] of fieldRoles([piece], thing)) roles.set(piece, role)
    }
    return roles
  }

  return {
    roleOf(mark) {
      const page = mark.closest('.page')
      if (!page) return undefined
      const roles = pages.get(page) ?? gather(page)
      pages.set(page, roles)
      return roles.get(mark)
    },
    controlsOf(element) {
      const names = element.getAttribute('data-in')
      if (!names) return []
      return names.split(' ').flatMap(name => {
        const thing = thingOf(name)
        if (!thing) return []
        const page = element.closest('.page')
        const known =
          controls.get(name) ??
          control(thing, name, () => [...(page?.querySelectorAll(`[data-in~="${name}"]`) ?? [])])
        controls.set(name, known)
        return known
      })
    },
    isMove: change => change.dataset['move'] !== undefined && movesIn(change)?.has(change) === true,
    name: isNew,
  }
}

/** Fields of old: a part of the date, or the number of the page. */
const SIGNS = /^w:(pgNum|(day|month|year)(Short|Long))$/

const lineOf = (mark: Element): Element | null => mark.closest(`${BLOCK_SEL},td,th`)
const roomOf = (mark: Element): Element | null => mark.closest(`${ROOMS},.page`)

function grouped<One, Key>(all: Iterable<One>, keyOf: (one: One) => Key): Map<Key, One[]> {
  const groups = new Map<Key, One[]>()
  for (const one of all) {
    const key = keyOf(one)
    const group = groups.get(key)
    if (group) group.push(one)
    else groups.set(key, [one])
  }
  return groups
}

/** Gives the same ones again, and asks for no more than is needed. */
function remembered<One>(all: Iterable<One>): Iterable<One> {
  const [known, others] = [[] as One[], all[Symbol.iterator]()]
  return {
    *[Symbol.iterator]() {
      for (let at = 0; ; at++) {
        if (at === known.length) {
          const next = others.next()
          if (next.done) return
          known.push(next.value)
        }
        yield known[at] as One
      }
    },
  }
}

/** The text first: most marks stand there. */
function* partsOf({ main, related, relationships, office }: Source): Generator<Element | undefined> {
  yield main
  yield related('footnotes')
  yield related('endnotes')
  for (const { type, target } of relationships.values())
    if (/^(header|footer)$/.test(type)) yield office.xml(target)
}
