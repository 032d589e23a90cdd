// What a paragraph of a file holds and the page doesn't show: bookmarks, hidden text, entries of an index, the frames
// of content controls and of form fields. The paragraph on the page names the one of the file, and when it is written each of these goes
// back to its place in the text. Where the text has changed since, places before and behind the change stay what they were.
import { attr, deep, kid, kids } from '../../office/xml'
import { crc32 } from '../../shell/zip/crc32'
import { isOn } from './read/parts/properties'

export interface Unseen {
  /** Its place in the text of the paragraph. */
  readonly at: number
  readonly kind: 'start' | 'end' | 'run' | 'open' | 'close' | 'around'
  readonly element: Element
  /** More that belongs to it, such as the other runs of a field. */
  readonly others?: readonly Element[]
}

interface Found {
  readonly text: string
  readonly unseen: readonly Unseen[]
}

/** Stands in a text for what isn't text. */
const THING = '\ufffc'

const THINGS = new Map([
  ['w:tab', THING],
  ['w:ptab', THING],
  ['w:br', THING],
  ['w:cr', THING],
  ['w:drawing', THING],
  ['w:pict', THING],
  ['w:object', THING],
  ['mc:AlternateContent', THING],
  ['w:sym', THING],
  ['w:footnoteReference', THING],
  ['w:endnoteReference', THING],
  ['w:noBreakHyphen', '\u2011'],
  ['w:softHyphen', '\u00ad'],
])

const isHidden = (run: Element): boolean => isOn(kid(kid(run, 'w:rPr'), 'w:vanish'))

/** Bookmarks can stand between paragraphs: they belong to the one behind them. */
function* marksBefore(paragraph: Element): Generator<Element> {
  let first = paragraph
  while (first.previousElementSibling?.nodeName.startsWith('w:bookmark')) first = first.previousElementSibling
  for (let mark = first; mark !== paragraph && mark.nextElementSibling; mark = mark.nextElementSibling)
    yield mark
}

export function unseenIn(paragraph: Element): Found {
  let text = ''
  const unseen: Unseen[] = []
  const add = (kind: Unseen['kind'], element: Element, others?: readonly Element[]) =>
    unseen.push({ at: text.length, kind, element, others })
  const mark = (element: Element) => {
    if (element.nodeName === 'w:bookmarkEnd') add('end', element)
    else if (attr(element, 'w:name') !== '_GoBack') add('start', element)
  }
  /** Runs of fields that have begun and show nothing yet. */
  let code: Element[] | undefined
  /** The beginning of a form field whose text comes now. */
  let form: Element | undefined

  function readRun(run: Element): void {
    const fieldMarks = kids(run, 'w:fldChar').map(element => attr(element, 'w:fldCharType'))
    if (fieldMarks.includes('begin')) {
      code = []
      const shown = isHidden(run) ? '' : signOfForm(run)
      if (shown) {
        add('open', run, code)
        text += shown
        add('close', run)
      }
    }
    code?.push(run)
    const [first, ...others] = code ?? []
    const isForm = first !== undefined && deep(first, 'w:ffData').length > 0
    if (fieldMarks.includes('separate')) {
      if (isForm && !signOfForm(first) && endsIn(paragraph, first)) {
        form = first
        add('open', first, code)
      }
      code = undefined
    }
    if (fieldMarks.includes('end')) {
      if (form) add('close', form)
      else if (first && run.parentElement === paragraph && !(isForm && signOfForm(first)))
        add('run', first, others)
      code = form = undefined
      return
    }
    if (code) return
    if (isHidden(run) && fieldMarks.length === 0) {
      if (kid(run, 'w:t')) add('run', run)
      return
    }
    for (const child of kids(run))
      if (child.nodeName === 'w:t' || child.nodeName === 'w:delText') text += child.textContent
      else text += THINGS.get(child.nodeName) ?? ''
  }

  function walk(parent: Element): void {
    for (const child of kids(parent)) {
      if (child.nodeName === 'w:r') readRun(child)
      else if (child.nodeName.startsWith('w:bookmark')) mark(child)
      else if (child.nodeName === 'w:sdt') {
        const isKept = !isFrame(child)
        const content = kid(child, 'w:sdtContent')
        if (isKept) add('open', child)
        if (content) walk(content)
        if (isKept) add('close', child)
      } else if (child.nodeName !== 'w:pPr') walk(child)
    }
  }
  for (const element of marksBefore(paragraph)) mark(element)
  const control = controlAround(paragraph)
  for (const around of controlsAround(paragraph)) add('around', around)
  if (control) add('open', control)
  walk(paragraph)
  if (control) add('close', control)
  return { text, unseen }
}

/** Collections of ready-made parts and the like: they aren't fields to fill in. */
const FRAMES = ['w:docPartObj', 'w:docPartList', 'w:group', 'w:citation', 'w:bibliography', 'w:picture']

function isFrame(control: Element): boolean {
  const properties = kid(control, 'w:sdtPr')
  return !properties || FRAMES.some(name => kid(properties, name))
}

/** The content control whose whole content is this paragraph: it can stand in the paragraph as well. */
function controlAround({ parentElement: content }: Element): Element | undefined {
  const control =
    content?.nodeName === 'w:sdtContent' && content.childElementCount === 1 && content.parentElement
  return control && !isFrame(control) ? control : undefined
}

/** Other controls around whole paragraphs, tables, rows or cells, the outermost first. */
function controlsAround(paragraph: Element): Element[] {
  const own = controlAround(paragraph)
  const found: Element[] = []
  for (let { parentElement: around } = paragraph; around; around = around.parentElement) {
    // A text box stands in a paragraph.
    if (around.nodeName === 'w:p') break
    if (around.nodeName === 'w:sdt' && around !== own && !isFrame(around)) found.unshift(around)
  }
  return found
}

/** What a form field shows that holds no text itself: a box to tick, or the chosen entry of a list. */
export function signOfForm(run: Element): string {
  const [data] = deep(run, 'w:ffData')
  const box = kid(data, 'w:checkBox')
  if (box) return isOn(kid(box, 'w:checked') ?? kid(box, 'w:default')) ? '☒' : '☐'
  const list = kid(data, 'w:ddList')
  const chosen = attr(kid(list, 'w:result') ?? kid(list, 'w:default'), 'w:val')
  return attr(kids(list, 'w:listEntry')[Number(chosen ?? 0)], 'w:val') ?? ''
}

/** Whether a field ends in the paragraph where it begins. */
export function endsIn(paragraph: Element, beginning: Element): boolean {
  const [begin] = deep(beginning, 'w:fldChar')
  const marks = deep(paragraph, 'w:fldChar')
  const behind = begin ? marks.slice(marks.indexOf(begin) + 1) : []
  return behind.some(mark => attr(mark, 'w:fldCharType') === 'end')
}

/** Fast enough for every paragraph of a file: most have nothing of the kind. */
const mayHold = (paragraph: Element): boolean =>
  paragraph.previousElementSibling?.nodeName.startsWith('w:bookmark') === true ||
  paragraph.closest('sdtContent') !== null ||
  ['w:bookmarkStart', 'w:bookmarkEnd', 'w:vanish', 'w:sdt', 'w:instrText'].some(
    name => paragraph.getElementsByTagName(name).length > 0,
  )

const namesIn = (unseen: readonly Unseen[]): string[] =>
  unseen.flatMap(({ kind, element }) => (kind === 'start' ? [attr(element, 'w:name') ?? ''] : []))

/**
 * How the page names a paragraph with something unseen in it: a checksum, and the bookmarks to which links may lead.
 * `known` is the bookmark that the page keeps by itself.
 */
export function signOfUnseen(paragraph: Element, known?: string): string | undefined {
  if (!mayHold(paragraph)) return undefined
  const { text, unseen } = unseenIn(paragraph)
  const names = namesIn(unseen)
  const begun = new Set(unseen.map(({ kind, element }) => kind === 'start' && attr(element, 'w:id')))
  const isKnown =
    names.every(name => name === known) &&
    unseen.every(
      ({ kind, element }) => kind === 'start' || (kind === 'end' && begun.has(attr(element, 'w:id') ?? '')),
    )
  return isKnown
    ? undefined
    : [checksum(text, names), ...names.filter(name => /^[^\s"<>]+$/.test(name))].join(' ')
}

const checksum = (text: string, names: readonly string[]): string =>
  crc32(new TextEncoder().encode([...names, text].join('\n'))).toString(16)

/** The paragraphs of a part by their checksums; those of one text stand together. */
export function paragraphsWithUnseen(main: Element | undefined): Map<string, Found[]> {
  const found = new Map<string, Found[]>()
  for (const paragraph of deep(main, 'w:p')) {
    if (!mayHold(paragraph)) continue
    const one = unseenIn(paragraph)
    const sign = checksum(one.text, namesIn(one.unseen))
    found.set(sign, [...(found.get(sign) ?? []), one])
  }
  return found
}

/** The text of the page in the same measure. */
export function textOnPage(node: Node): string {
  if (node instanceof Text) return node.data.replaceAll('\u200b', '')
  if (!(node instanceof HTMLElement)) return ''
  return node.matches('img, br, .tab, .fn-ref, .en-ref')
    ? THING
    : [...node.childNodes].map(textOnPage).join('')
}

/** The places in a text that has changed since, given that it changed in one stretch. */
export function movedPlaces(before: string, after: string): (place: number) => number {
  const [old, now] = [before, after].map(text => text.replaceAll('\u00a0', ' '))
  if (old === undefined || now === undefined) return place => place
  const most = Math.min(old.length, now.length)
  let same = 0
  while (same < most && old[same] === now[same]) same++
  let behind = 0
  while (behind < most - same && old.at(-1 - behind) === now.at(-1 - behind)) behind++
  return place => {
    if (place <= same) return place
    return now.length - Math.min(behind, old.length - place)
  }
}
