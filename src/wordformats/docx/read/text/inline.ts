// The inline content of a paragraph: runs with their formatting, links, revisions, comments and everything
// that stands in the line.
import { attr, deep, kid, kids } from '../../../../office/xml'
import { linkOfField, saysMore } from '../../../hyperlink-field'
import { referenceOfField } from '../../../reference-field'
import { equationText } from '../../equations'
import { isThing, nameOfThing } from '../../things'
import { linkCss } from '../css'
import type { RunProps } from '../parts/properties'
import { gathering, inFieldCode, isPlain, make, type OpenMark, type Story } from '../story'
import { changeIn, signMove } from './changes'
import { fieldElement, runOfResult } from './fields'
import type { InlineFindings } from './findings'
import { linkTarget } from './links'
import { closeBookmark, closeMark, isHint, markHost, openBookmark, openMark, placeEdge } from './marks'
import { buildRun, placeField } from './run'
import { markComment } from './run-place'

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
  // Fills an element of its own with the content of a wrapper. The findings come back apart and
  // are added to those of the paragraph: page breaks add up, sizes keep the larger value, and a
  // flag once set stays set. Two breaks before a link and one inside it make three.
  const into = (element: HTMLElement, from: Element | undefined) => {
    const inner = buildInline(story, element, from, base, around)
    findings.pageBreaks += inner.pageBreaks
    findings.largest = Math.max(findings.largest, inner.largest)
    findings.largestText = Math.max(findings.largestText, inner.largestText)
    findings.hasOwnLetters ||= inner.hasOwnLetters
    findings.hasDrawings ||= inner.hasDrawings
  }
  // Opens the mark first and closes it last, so that the link comes to stand inside it.
  const addLink = (href: string | undefined, from: Element, hasMore: boolean) => {
    const value = isPlain(story) && hasMore ? nameOfThing(from) : undefined
    if (value) openMark(story, target, { value })
    const looks = deep(from, 'w:r')
      .filter(run => kid(run, 'w:t'))
      .map(run => linkCss(docx.resolver.run(kid(run, 'w:rPr'), base)))
    const [first] = looks
    // Looks are compared as strings. Without any run of text the list is empty, `every` holds and
    // `first` is undefined, so the link gets no style.
    const isOneLook = looks.every(look => `${look}` === `${first}`)
    // Where only a part of it looks like a link, as in lists of figures, that part says so.
    const style = isOneLook ? first : linkCss({ ...around, u: false })
    const link = make(docx, 'a', style && { style })
    if (href) link.setAttribute('href', href)
    // The marks around it are seen from inside.
    markHost(story, target).append(link)
    into(link, from)
    // A link whose content left nothing on the page, such as hidden text, would be an empty
    // element.
    if (!link.hasChildNodes()) link.remove()
    if (value) closeMark(story, target, value)
  }
  // Reads a wrapper as if its children stood in the line themselves: same target, same findings.
  const through = (wrapper: Element | undefined) =>
    buildInline(story, target, wrapper, base, around, findings)
  /** The text of a thing that the page only knows by its name. */
  const within = (thing: Element, content: Element | undefined, more: Partial<OpenMark> = {}) => {
    // Outside a plain story there is no value, so no mark is made, but the content is read all the
    // same.
    const value = isPlain(story) ? nameOfThing(thing) : undefined
    if (value) openMark(story, target, { ...more, value })
    through(content)
    if (value) closeMark(story, target, value)
  }

  // Order matters, as marks opened by one child hold for those behind it. Children that no case
  // names, `w:pPr` among them, add nothing.
  for (const child of kids(source)) {
    switch (child.nodeName) {
      case 'w:r':
        buildRun(story, target, child, base, around, findings)
        break
      case 'w:hyperlink': {
        addLink(linkTarget(story.relationships, child), child, isThing(child))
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
        // Inside the code of a field that is still open, a simple field is code as well, so its
        // result must not become text.
        if (inFieldCode(story, story.fields.length)) break
        const field = gathering(story)
          ? undefined
          : fieldElement(docx, child, attr(child, 'w:instr') ?? '', textOf(child))
        const link = linkOfField(attr(child, 'w:instr') ?? '')
        // The first that fits wins: an element for the field, then a link, then the result as
        // ordinary content that keeps its reference. The look comes from a run of the result, or
        // from the field itself where it has none.
        if (field) placeField(story, target, field, runOfResult(child) ?? child, base, around, findings)
        else if (link) addLink(link.href, child, saysMore(link))
        else within(child, child, { reference: referenceOfField(attr(child, 'w:instr') ?? '') })
        break
      }
      case 'm:oMathPara':
      case 'm:oMath': {
        const equation = make(docx, 'span', { class: 'eq' })
        equation.textContent = equationText(child)
        // An equation without text leaves no empty span behind.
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
        // Only the content is read, since a control also holds its properties. The mark notes
        // whether that content is just a hint.
        within(child, kid(child, 'w:sdtContent'), { isHint: isHint(child) })
        break
      case 'mc:AlternateContent':
        // Both branches hold the same thing in two forms, so just one is read: the fallback only
        // where no choice exists.
        through(kid(child, 'mc:Choice') ?? kid(child, 'mc:Fallback'))
        break
      case 'w:bookmarkStart': {
        const name = attr(child, 'w:name') ?? ''
        // Matches `_Toc5` but not a bare `_Toc`, as something must follow the word. If several
        // match, the last one counts.
        if (/^_+(Toc|RefHeading)\w+$/.test(name)) findings.bookmark = name
        // The name above is noted even where no mark is opened, in a bare story or while one is
        // gathering.
        if (!story.isBare && !gathering(story)) openBookmark(story, target, child)
        break
      }
      case 'w:bookmarkEnd':
        // Needs no such condition: an end whose bookmark was never opened finds no mark and does
        // nothing.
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

/**
 * Joins the text in `w:t` elements at any depth. Deleted text and field codes have elements of
 * other names and don't count.
 */
const textOf = (element: Element): string =>
  deep(element, 'w:t')
    .map(({ textContent }) => textContent)
    .join('')
