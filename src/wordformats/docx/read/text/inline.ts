// The inline content of a paragraph: runs with their formatting, links, revisions, comments and everything
// that stands in the line.

import { symbol } from '../../../../office/binary/symbols'
import { attr, deep, kid, kids } from '../../../../office/xml'
import { linkOfField } from '../../../hyperlink-field'
import { referenceOfField } from '../../../reference-field'
import { equationText } from '../../equations'
import { signOfForm } from '../../form-signs'
import { isThing, nameOfThing } from '../../things'
import { familyOf, linkCss, runCss } from '../css'
import { readDrawing } from '../drawings/drawings'
import { namedDrawing } from '../drawings/own-drawings'
import type { RunProps } from '../parts/properties'
import { gathering, inFieldCode, isPlain, make, type NoteKind, type OpenMark, type Story } from '../story'
import { changeIn, signMove } from './changes'
import { fieldElement, markField, runOfResult } from './fields'
import { foreignLanguage, hasLetters } from './languages'
import { linkTarget } from './links'
import { closeBookmark, closeMark, isHint, markHost, openBookmark, openMark, placeEdge } from './marks'
import { isSameSpan, wordsOfRun } from './own-letters'

/** What a paragraph learns of its content. */
export interface InlineFindings {
  pageBreaks: number
  /** The size of its largest text, in points; spaces count, too. */
  largest: number
  /** That of letters and signs alone. */
  largestText: number
  /** The bookmark by which tables of contents find the paragraph. */
  bookmark?: string
  hasDrawings?: boolean
  /** Some of its letters name what their file says of them. */
  hasOwnLetters?: boolean
}

/** Builds the inline children of `source` into `target`. `base` is the look that their own begins with, `around` that of the block. */
export function buildInline(
  story: Story,
  target: HTMLElement,
  source: Element | undefined,
  base: RunProps,
  around = base,
  findings: InlineFindings = { pageBreaks: 0, largest: 0, largestText: 0 },
): InlineFindings {
  const { docx } = story
  const into = (element: HTMLElement, from: Element | undefined) => {
    const inner = buildInline(story, element, from, base, around)
    findings.pageBreaks += inner.pageBreaks
    findings.largest = Math.max(findings.largest, inner.largest)
    findings.largestText = Math.max(findings.largestText, inner.largestText)
    findings.hasOwnLetters ||= inner.hasOwnLetters
    findings.hasDrawings ||= inner.hasDrawings
  }
  const addLink = (href: string | undefined, from: Element) => {
    const looks = deep(from, 'w:r')
      .filter(run => kid(run, 'w:t'))
      .map(run => linkCss(docx.resolver.run(kid(run, 'w:rPr'), base)))
    const [first] = looks
    const isOneLook = looks.every(look => `${look}` === `${first}`)
    // Where only a part of it looks like a link, as in lists of figures, that part says so.
    const style = isOneLook ? first : linkCss({ ...around, u: false })
    const link = make(docx, 'a', style && { style })
    if (href) link.setAttribute('href', href)
    // The marks around it are seen from inside.
    markHost(story, target).append(link)
    into(link, from)
    if (!link.hasChildNodes()) link.remove()
  }
  const through = (wrapper: Element | undefined) =>
    buildInline(story, target, wrapper, base, around, findings)
  /** The text of a thing that the page only knows by its name. */
  const within = (thing: Element, content: Element | undefined, more: Partial<OpenMark> = {}) => {
    const value = isPlain(story) ? nameOfThing(thing) : undefined
    if (value) openMark(story, target, { ...more, value })
    through(content)
    if (value) closeMark(story, target, value)
  }

  for (const child of kids(source)) {
    switch (child.nodeName) {
      case 'w:r':
        buildRun(story, target, child, base, around, findings)
        break
      case 'w:hyperlink': {
        const value = isPlain(story) && isThing(child) ? nameOfThing(child) : undefined
        if (value) openMark(story, target, { value })
        addLink(linkTarget(story.relationships, child), child)
        if (value) closeMark(story, target, value)
        break
      }
      case 'w:ins':
      case 'w:moveTo':
      case 'w:del':
      case 'w:moveFrom': {
        const host = markHost(story, target)
        const change = changeIn(story, host, child)
        // Text in it has to see the marks around it.
        host.append(change)
        into(change, child)
        signMove(change)
        if (!change.hasChildNodes()) change.remove()
        break
      }
      case 'w:fldSimple': {
        if (inFieldCode(story, story.fields.length)) break
        const field = gathering(story)
          ? undefined
          : fieldElement(docx, child, attr(child, 'w:instr') ?? '', textOf(child))
        const href = linkOfField(attr(child, 'w:instr') ?? '')
        if (field) placeField(story, target, field, runOfResult(child) ?? child, base, around, findings)
        else if (href) addLink(href, child)
        else within(child, child, { reference: referenceOfField(attr(child, 'w:instr') ?? '') })
        break
      }
      case 'm:oMathPara':
      case 'm:oMath': {
        const equation = make(docx, 'span', { class: 'eq' })
        equation.textContent = equationText(child)
        if (equation.textContent) markHost(story, target).append(equation)
        break
      }
      case 'w:smartTag':
      case 'w:customXml':
      case 'w:dir':
      case 'w:bdo':
        within(child, child)
        break
      case 'w:permStart':
      case 'w:permEnd':
      case 'w:moveFromRangeStart':
      case 'w:moveFromRangeEnd':
      case 'w:moveToRangeStart':
      case 'w:moveToRangeEnd':
        placeEdge(story, target, child)
        break
      case 'w:sdt':
        within(child, kid(child, 'w:sdtContent'), { isHint: isHint(child) })
        break
      case 'mc:AlternateContent':
        through(kid(child, 'mc:Choice') ?? kid(child, 'mc:Fallback'))
        break
      case 'w:bookmarkStart': {
        const name = attr(child, 'w:name') ?? ''
        if (/^_+(Toc|RefHeading)\w+$/.test(name)) findings.bookmark = name
        if (!story.isBare && !gathering(story)) openBookmark(story, target, child)
        break
      }
      case 'w:bookmarkEnd':
        closeBookmark(story, target, child)
        break
      case 'w:commentRangeStart':
      case 'w:commentRangeEnd':
        markComment(story, child)
        break
    }
  }
  return findings
}

/** Begins or ends the text of a comment. A reply covers the text of the comment that it answers. */
export function markComment({ docx, comments }: Story, mark: Element): void {
  const id = attr(mark, 'w:id') ?? ''
  const open = comments.lastIndexOf(id)
  if (mark.nodeName === 'w:commentRangeEnd') {
    if (open >= 0) comments.splice(open, 1)
  } else if (docx.comments.get(id)?.parent === undefined && docx.comments.has(id)) comments.push(id)
}

const textOf = (element: Element): string =>
  deep(element, 'w:t')
    .map(({ textContent }) => textContent)
    .join('')

function buildRun(
  story: Story,
  target: HTMLElement,
  run: Element,
  base: RunProps,
  around: RunProps,
  findings: InlineFindings,
): void {
  const { docx } = story
  const rPr = kid(run, 'w:rPr')
  const props = docx.resolver.run(rPr, base)
  let content = docx.page.createDocumentFragment()
  const place = () => {
    if (!content.hasChildNodes()) return
    findings.largest = Math.max(findings.largest, props.sz ?? 0)
    if (/\S/.test(content.textContent)) findings.largestText = Math.max(findings.largestText, props.sz ?? 0)
    if (placeRun(story, target, run, content, props, around)) findings.hasOwnLetters = true
    content = docx.page.createDocumentFragment()
  }
  /** A thing that stands in the run; its text may be empty. */
  const within = (thing: Element, build: () => void) => {
    place()
    const value = nameOfThing(thing)
    openMark(story, target, { value })
    build()
    place()
    closeMark(story, target, value)
  }

  const vanish = kid(rPr, 'w:vanish')
  if (props.vanish && vanish && isHiddenText(story, run)) within(vanish, () => {})
  for (const child of kids(run)) {
    const build = () => buildRunChild(story, content, child, props, findings)
    if (child.nodeName === 'w:fldChar') {
      place()
      const type = attr(child, 'w:fldCharType')
      const field = type === 'end' ? story.fields.at(-1) : undefined
      // The marks of fields count in hidden text too, or a field would never end.
      const element = markField(story, target, child, props.vanish === true)
      if (element) placeField(story, target, element, runOfResult(child) ?? run, base, around, findings)
      // One that never ends is only its sign.
      const lone = type === 'begin' && !props.vanish && !story.closedFields.has(child) && signOfForm(child)
      if (lone) content.append(lone)
      if (field?.sign && isPlain(story)) within(field.begin, () => content.append(field.sign ?? ''))
    } else if (!props.vanish && isPlain(story) && isThing(child)) within(child, build)
    else build()
  }
  place()
}

/** Puts a field into the text as the `run` looks that holds its result. */
function placeField(
  story: Story,
  target: HTMLElement,
  field: HTMLElement,
  run: Element,
  base: RunProps,
  around: RunProps,
  findings: InlineFindings,
): void {
  const content = story.docx.page.createDocumentFragment()
  content.append(field)
  const props = story.docx.resolver.run(kid(run, 'w:rPr'), base)
  findings.largest = Math.max(findings.largest, props.sz ?? 0)
  findings.largestText = Math.max(findings.largestText, props.sz ?? 0)
  if (placeRun(story, target, run, content, props, around)) findings.hasOwnLetters = true
}

/** Letters that nobody sees, apart from those of fields, which go with them. */
const isHiddenText = (story: Story, run: Element): boolean =>
  isPlain(story) &&
  story.fields.every(({ name, isKnown }) => name ?? isKnown) &&
  kids(run).some(({ nodeName }) =>
    /^(w:(t|delText|sym|drawing|pict|object)|mc:AlternateContent)$/.test(nodeName),
  ) &&
  !kid(run, 'w:fldChar')

/** Puts what a run holds into the text, in its looks. Whether its file says more of it than they show. */
function placeRun(
  story: Story,
  target: HTMLElement,
  run: Element,
  content: DocumentFragment,
  props: RunProps,
  around: RunProps,
): boolean {
  const { docx } = story
  // Nobody sees the place of a comment, whatever letters it would have.
  if (content.childNodes.length === 1 && content.firstElementChild?.matches('.cmt')) {
    markHost(story, target).append(content)
    return false
  }
  const lang = hasLetters(content) && foreignLanguage(props)
  const letters = wordsOfRun(docx, run, content)
  let element: DocumentFragment | HTMLElement = content
  const within = (outer: HTMLElement) => {
    outer.append(element)
    element = outer
  }
  // References to notes stand high by themselves.
  if (props.va === 'superscript' && !content.querySelector('sup')) within(make(docx, 'sup'))
  if (props.va === 'subscript') within(make(docx, 'sub'))
  const style = runCss(props, around)
  if (style.length > 0 || lang || letters) {
    const span = make(docx, 'span', { style, data: { letters } })
    if (lang) span.lang = lang
    within(span)
  }
  const marked = markHost(story, target)
  const commented = !gathering(story) && (kid(run, 'w:t') ?? kid(run, 'w:delText'))
  const host = linkHost(story, commented ? commentHost(story, marked) : marked, props)
  const last = host.lastChild
  // Programs divide text into many runs of one look.
  if (element instanceof HTMLElement && isSameSpan(last, element)) last.append(...element.childNodes)
  else host.append(element)
  return letters !== undefined
}

/** The link that a field makes of its result; neighbouring runs share it. */
function linkHost({ docx, fields }: Story, target: HTMLElement, look: RunProps): HTMLElement {
  const href = fields.findLast(({ inCode, href }) => !inCode && href)?.href
  if (!href || target.closest('a')) return target
  const last = target.lastChild
  if (last instanceof HTMLAnchorElement && last.getAttribute('href') === href) return last
  const link = make(docx, 'a', { style: linkCss(look) })
  link.setAttribute('href', href)
  return target.appendChild(link)
}

/** The spans of the comments that are open here, one in the other; neighbouring runs share them. */
function commentHost({ docx, comments }: Story, target: HTMLElement): HTMLElement {
  let host = target
  for (const id of comments) {
    const last = host.lastChild
    const cid = `c${id}`
    if (last instanceof HTMLElement && last.dataset['cid'] === cid) host = last
    else host = host.appendChild(make(docx, 'span', { class: 'cmt', data: { cid } }))
    const comment = docx.comments.get(id)
    if (comment) comment.used = true
  }
  return host
}

function buildRunChild(
  story: Story,
  content: DocumentFragment | HTMLElement,
  child: Element,
  props: RunProps,
  findings: InlineFindings,
): void {
  const { docx } = story
  const name = child.nodeName
  const write = (text: string) => {
    if (text) content.append(text)
  }
  if (name === 'w:instrText' || name === 'w:delInstrText') {
    const field = story.fields.at(-1)
    if (field) field.instruction += child.textContent
    return
  }
  if (props.vanish || inFieldCode(story)) return
  const field = gathering(story)
  if (field) {
    if (name === 'w:t') field.result += child.textContent
    return
  }
  switch (name) {
    case 'w:t':
    case 'w:delText':
      if (isNoteMark(child)) break
      write(keepSpaces(child.textContent ?? ''))
      break
    case 'w:noBreakHyphen':
      write('\u2011')
      break
    case 'w:softHyphen':
      write('\u00ad')
      break
    case 'w:tab':
    case 'w:ptab':
      content.append(make(docx, 'span', { class: props.u ? ['tab', 'ul'] : 'tab' }))
      break
    case 'w:br':
    case 'w:cr':
      if (attr(child, 'w:type') === 'page') {
        findings.pageBreaks++
        content.append(make(docx, 'br', { data: { page: '1' } }))
      } else content.append(make(docx, 'br'))
      break
    case 'w:sym': {
      if (isNoteMark(child)) break
      const font = attr(child, 'w:font')
      const sign = symbol(font, attr(child, 'w:char'))
      // One that no other font has keeps its own.
      if (font && /^[\uf000-\uf0ff]$/.test(sign)) {
        const dressed = make(docx, 'span', { style: [`font-family:${familyOf(font)}`] })
        dressed.append(sign)
        content.append(dressed)
      } else write(sign)
      break
    }
    case 'w:footnoteReference':
      referToNote(story, content, 'fn', child)
      break
    case 'w:endnoteReference':
      referToNote(story, content, 'en', child)
      break
    case 'w:commentReference': {
      const id = attr(child, 'w:id') ?? ''
      const comment = docx.comments.get(id)
      if (!comment || comment.used || comment.parent) break
      comment.used = true
      const mark = make(docx, 'span', { class: 'cmt', data: { cid: `c${id}` } })
      mark.textContent = '\u200b'
      content.append(mark)
      break
    }
    case 'w:drawing':
    case 'w:pict':
    case 'w:object':
      content.append(...namedDrawing(child, readDrawing(story, child)))
      findings.hasDrawings = true
      break
    case 'mc:AlternateContent': {
      // What can't be shown in its new form, such as a coloured emoji, has a plain one.
      const before = story.textBoxes.length
      const drawn = namedDrawing(child, readDrawing(story, child))
      content.append(...drawn)
      findings.hasDrawings = true
      if (drawn.length === 0 && story.textBoxes.length === before)
        for (const plain of kids(kid(child, 'mc:Fallback')))
          buildRunChild(story, content, plain, props, findings)
      break
    }
    case 'w:ruby':
      for (const run of kids(kid(child, 'w:rubyBase'), 'w:r'))
        for (const part of kids(run)) buildRunChild(story, content, part, props, findings)
      break
  }
}

/** The page collapses white space: of several spaces in a row all but the last are no-break spaces. */
const keepSpaces = (text: string): string => text.replace(/ (?= )/g, '\u00a0')

/** A note may have a sign of its own, which follows its reference. */
function isNoteMark({ nodeName, previousElementSibling: reference }: Element): boolean {
  return (
    /^w:(t|sym)$/.test(nodeName) &&
    /^w:(foot|end)noteReference$/.test(reference?.nodeName ?? '') &&
    /^(1|true|on)$/.test(attr(reference, 'w:customMarkFollows') ?? '')
  )
}

const markIn = (sign: Element): string =>
  sign.nodeName === 'w:t' ? (sign.textContent ?? '') : symbol(attr(sign, 'w:font'), attr(sign, 'w:char'))

function referToNote(
  { docx }: Story,
  content: DocumentFragment | HTMLElement,
  kind: NoteKind,
  reference: Element,
): void {
  const { notes, used, marks } = docx.notes[kind]
  const id = attr(reference, 'w:id') ?? ''
  if (!notes.has(id)) return
  used.push(id)
  const fn = `${kind}${used.length}`
  const sign = reference.nextElementSibling
  const mark = sign && isNoteMark(sign) ? markIn(sign) : undefined
  if (mark) marks.set(fn, mark)
  content.append(make(docx, 'sup', { class: `${kind}-ref`, data: { fn, mark } }))
}
