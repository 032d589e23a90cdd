// Where the letters of a run stand on the page: in the spans of their looks, of their comments and of the link around them.
import { attr, kid } from '../../../../office/xml'
import { linkCss, runCss } from '../css'
import type { RunProps } from '../parts/properties'
import { gathering, make, type Story } from '../story'
import { foreignLanguage, hasLetters } from './languages'
import { markHost } from './marks'
import { isSameSpan, wordsOfRun } from './own-letters'

/** Puts what a run holds into the text, in its looks. Whether its file says more of it than they show. */
export function placeRun(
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

/** Begins or ends the text of a comment. A reply covers the text of the comment that it answers. */
export function markComment({ docx, comments }: Story, mark: Element): void {
  const id = attr(mark, 'w:id') ?? ''
  const open = comments.lastIndexOf(id)
  if (mark.nodeName === 'w:commentRangeEnd') {
    if (open >= 0) comments.splice(open, 1)
  } else if (docx.comments.get(id)?.parent === undefined && docx.comments.has(id)) comments.push(id)
}
