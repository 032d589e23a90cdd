// Paragraphs: what each becomes (a heading, a list item, an entry of a table of contents ...) and the look
// that it carries as its own style.
import { attr, deep, kid } from '../../../../office/xml'
import { END_SIZE } from '../../../../richtext/model/vocabulary'
import { nameOfWords, signOfWords } from '../../own-words'
import { blockCss, headingCss, numberCss, paraCss, pt, runCss, short, tabStops } from '../css'
import { watchPictures } from '../drawings/own-drawings'
import { placeTextBoxes } from '../drawings/text-boxes'
import { isOn, type ParaProps, type RunProps, value } from '../parts/properties'
import type { CellFormat } from '../parts/resolve'
import type { BlockKind } from '../parts/styles'
import { breakPage, make, type Story } from '../story'
import { changesEnd, readEnd } from './changes'
import { addContentsParagraph, isEntry } from './contents'
import { finishFields } from './fields'
import { buildInline } from './inline'
import { liftLanguage } from './languages'
import { clauseData, listLevel, numberLook } from './lists'
import { passBookmarks, passEdges, passMarks } from './marks'
import { liftLetters } from './own-letters'
import { keepLastBreak, showSpaces, trimEnd } from './spaces'
import { nameOfUnseen, passUnseen } from './unseen'

export function addParagraph(story: Story, target: Element, paragraph: Element, cell?: CellFormat): void {
  const { styles, pageEnds, countEnds, numbersBehind, sectionSigns } = story.docx
  const pPr = kid(paragraph, 'w:pPr')
  const kind = styles.kind(value(pPr, 'w:pStyle'))
  if (/^(drop|margin)$/.test(attr(kid(pPr, 'w:framePr'), 'w:dropCap') ?? '') && isOnlyText(paragraph)) {
    const letters = kid(kid(paragraph, 'w:r'), 'w:rPr')
    const letter = make(story.docx, 'span', { data: { drop: pPr && nameOfWords(pPr) } })
    letter.textContent = deep(paragraph, 'w:t')
      .map(({ textContent }) => textContent)
      .join('')
    if (letters) letter.dataset['letters'] = nameOfWords(letters)
    const { resolver } = story.docx
    story.dropCap = { letter, look: resolver.run(letters, resolver.paragraph(pPr, cell).R) }
    return
  }
  const isHidden = isOn(kid(kid(pPr, 'w:rPr'), 'w:vanish')) && !kid(pPr, 'w:sectPr')
  // Nobody sees the empty lines that web pages leave between their tables.
  const above = target.lastElementChild
  if (isHidden && above?.matches('table') && !hasContent(paragraph)) {
    passUnseen(above, paragraph)
    return
  }
  if (!cell && kind?.startsWith('toc') && (kind === 'tocTitle' || isEntry(story, paragraph))) {
    const isBegun = !above || isBreak(above) || above.matches('.toc')
    if (!isBegun && story.docx.resolver.paragraph(pPr).P.pbb) breakPage(story, target).dataset['before'] = '1'
    passBookmarks(story, paragraph)
    addContentsParagraph(story, target, paragraph, kind)
  } else addTextParagraph(story, target, paragraph, kind, cell)
  const section = kid(pPr, 'w:sectPr')
  if (!section) return
  // The page begins anew once, also where the text before ends with a break.
  if (pageEnds.has(section) && !isBreak(target.lastElementChild)) breakPage(story, target)
  const sign = sectionSigns.get(section)
  const end = pageEnds.has(section)
    ? target.lastElementChild
    : [...target.children].findLast(block => !isBreak(block) && !block.matches('.txbx'))
  if (sign) end?.setAttribute('data-section', sign)
  if (!pageEnds.has(section)) return
  const numbers = numbersBehind.get(section)
  if (countEnds.has(section)) end?.setAttribute('data-counts', 'anew')
  else if (numbers) end?.setAttribute('data-numbers', numbers)
}

function addTextParagraph(
  story: Story,
  target: Element,
  paragraph: Element,
  kind: BlockKind | undefined,
  cell: CellFormat | undefined,
): void {
  const { resolver, styles, pageEnds } = story.docx
  const pPr = kid(paragraph, 'w:pPr')
  const { P, R: base, sid } = resolver.paragraph(pPr, cell)
  const breaksBefore = beginsWithPageBreak(paragraph)
  // The first paragraph of a text or a section stands on a new page anyway.
  const last = kid(kid(paragraph.previousElementSibling ?? undefined, 'w:pPr'), 'w:sectPr')
  const isFirst = !target.hasChildNodes() || (last !== undefined && pageEnds.has(last))
  if (breaksBefore) breakPage(story, target).dataset['before'] = 'text'
  else if (P.pbb && !isFirst) breakPage(story, target).dataset['before'] = '1'

  const block = target.appendChild(blockOf(story, kind))
  if (P.pbb && !breaksBefore && isFirst) block.classList.add('pbb')
  const heading = /^H[1-6]$/.test(block.tagName)
  // An empty line that only ends a section isn't counted.
  const level = kid(pPr, 'w:sectPr') && !hasContent(paragraph) ? undefined : listLevel(story, P)
  if (level) Object.assign(block.dataset, clauseData(P, level))
  // It belongs to the item before it, and only has no number of its own.
  else if (P.numId === '0' && kid(kid(pPr, 'w:numPr'), 'w:ilvl')) block.dataset['more'] = `${P.ilvl ?? 0}`

  const mark = resolver.run(kid(pPr, 'w:rPr'), base)
  // The line of a clause is as high as the mark at its end; its text has the size of its style all the same.
  const sz = level && !heading ? mark.sz : base.sz
  // The ground of letters ends with them: a block that had it would be filled up to its edges.
  const R = { ...base, sz, hl: undefined, shd: undefined }
  const waiting = passMarks(story, paragraph, block)
  const found = buildInline(story, block, paragraph, base, R)
  finishFields(story)
  liftLanguage(block)
  if (found.hasOwnLetters) liftLetters(block)
  const behindBreaks = partAtBreaks(block)
  if (story.dropCap) {
    const { letter, look } = story.dropCap
    const css = runCss({ ...look, sz: found.largestText || R.sz }, R)
    if (css.length > 0) letter.setAttribute('style', css.join(';'))
    block.prepend(letter)
    story.dropCap = undefined
  }
  const quoted = block.tagName === 'BLOCKQUOTE'
  const around = quoted ? { ...resolver.page, ...QUOTED } : resolver.page
  const css = [
    ...(quoted ? UNQUOTED : []),
    // An empty line is as high as the mark at its end.
    ...paraCss(P, Math.max(found.largest || (mark.sz ?? 0), R.sz ?? 0), level !== undefined),
    ...(heading ? headingCss(R, around) : blockCss(R, around)),
  ]
  if (!level && found.largestText > 0 && (mark.sz ?? 0) > found.largestText)
    css.push(`${END_SIZE}:${pt(mark.sz ?? 0)}`)
  if (level?.sign) css.push(...numberCss(numberLook(level, mark), R))
  block.setAttribute('style', withoutContextSpace(story, css.join(';'), P, sid))
  const takeDown = found.hasDrawings && watchPictures(block)
  putOnLines(story, block)
  if (!story.isMargin) placeApart(block, cell === undefined, P.left)
  if (takeDown) takeDown()
  if (!heading && P.kwn) block.classList.add('kwn')
  if (!heading && P.kl) block.classList.add('kl')

  // Items of lists have a style of their own, unless they say another one.
  const style =
    sid === styles.normalId && !level && !(styles.hasNoDefault && kid(pPr, 'w:pStyle'))
      ? undefined
      : value(styles.chain(sid).at(-1)?.element, 'w:name')
  if (style && !BY_KIND.test(style)) block.dataset['style'] = style
  const own = signOfWords(pPr)
  if (own) block.dataset['own'] = own
  if (heading && found.bookmark) takeBookmark(story, block, found.bookmark)
  showSpaces(block)
  // Where the end itself may go, the space before it parts two words.
  if (!changesEnd(kid(pPr, 'w:rPr'))) trimEnd(block)
  keepLastBreak(story, block)
  readEnd(story, block, kid(pPr, 'w:rPr'))
  const stops = tabStops(P.tabs)
  if (stops && (level?.sign || block.querySelector('.tab'))) block.dataset['tabs'] = stops
  story.previous = { element: block, sid, ctx: P.ctx }

  const breaksWithin = behindBreaks.reduce((sum, { breaks }) => sum + breaks, 0)
  const breaksAfter = found.pageBreaks - Number(breaksBefore) - breaksWithin
  const breakPages = (alone?: string) => {
    for (let count = 0; count < breaksAfter; count++) {
      const end = breakPage(story, target)
      if (alone) end.dataset['alone'] = alone
    }
  }
  if (breaksAfter > 0 && !level && !/\S/.test(block.textContent ?? '') && !block.querySelector('img, sup')) {
    block.remove()
    story.between.push(...waiting)
    passEdges(story, paragraph)
    breakPages(nameOfUnseen(paragraph))
    placeTextBoxes(story, target)
  } else {
    if (!/[^ \t\r\n]/.test(block.textContent ?? '') && !block.querySelector('img:not(.apart), br, .tab, sup'))
      keepHeight(story, block, pPr, R)
    placeTextBoxes(story, target)
    for (const { content, breaks } of behindBreaks) {
      for (let count = 0; count < breaks; count++) breakPage(story, target).dataset['before'] = 'within'
      const next = block.cloneNode(false) as HTMLElement
      next.style.textIndent = ''
      // Only the first part has the number and all else that the paragraph is known by.
      for (const name of Object.keys(next.dataset)) if (!LOOKS.has(name)) delete next.dataset[name]
      next.append(content)
      target.append(next)
    }
    breakPages()
  }
}

const isBreak = (block: Element | null): boolean => block?.classList.contains('page-break') === true

/** A heading bears the bookmark that contents know it by, unless that goes on behind it. */
function takeBookmark({ marks }: Story, heading: HTMLElement, name: string): void {
  const value = `#${name}`
  if (marks.some(mark => mark.value === value)) return
  heading.dataset['bm'] = name
  for (const piece of heading.querySelectorAll('data'))
    if (piece.value === value) piece.replaceWith(...piece.childNodes)
}

const LOOKS = new Set(['own', 'letters', 'style'])

function blockOf({ docx }: Story, kind: BlockKind | undefined): HTMLElement {
  if (kind === 'title') return make(docx, 'h1', { class: 'title' })
  if (kind === 'caption') return make(docx, 'p', { class: 'caption' })
  // Entries of contents that stand in a table are ordinary paragraphs.
  return make(docx, !kind || kind.startsWith('toc') ? 'p' : (kind as 'h1' | 'blockquote'))
}

/** Styles that say no more than what a paragraph is */
const BY_KIND = /^(heading [1-6]|title|quote|caption|(foot|end)note text)$/i

/** Pictures that text stands above and below, but not beside, get a line of their own. */
function putOnLines({ docx }: Story, block: HTMLElement): void {
  const isAlone = !/\S/.test(block.textContent ?? '') && block.querySelectorAll('img').length === 1
  let line: HTMLElement | undefined
  let last: Element = block
  for (const picture of block.querySelectorAll<HTMLElement>('img[data-line]')) {
    const [side, ...places] = (picture.dataset['line'] ?? '').split(' ')
    delete picture.dataset['line']
    const css = `text-align:${side}`
    if (isAlone) {
      const style = (block.getAttribute('style') ?? '').replace(/(^|;)(text-align|text-indent):[^;]*/g, '')
      block.setAttribute('style', `${style};${css}`)
      block.dataset['line'] = 'here'
      return
    }
    if (!line || !places.includes('beside')) {
      line = make(docx, 'p', {
        style: ['margin-top:0', 'margin-bottom:0', css],
        data: { line: places.includes('below') ? 'below' : 'above' },
      })
      if (places.includes('below')) {
        last.after(line)
        last = line
      } else block.before(line)
    }
    line.append(picture)
  }
}

/**
 * Pictures that no text flows around stand at the beginning of their paragraph, from which their place counts. One whose
 * place counts from the page stays in the line, unless the paragraph begins one.
 */
function placeApart(block: HTMLElement, isInBody: boolean, indent = 0): void {
  const before = block.previousElementSibling
  const beginsPage = isInBody && (!before || before.classList.contains('page-break'))
  const apart = [...block.querySelectorAll<HTMLElement>('img.apart')].filter(picture => {
    const { page } = picture.dataset
    const isPlaced = beginsPage || page !== ''
    if (page && !beginsPage) picture.style.marginTop = '0px'
    delete picture.dataset['page']
    const left = Number.parseFloat(picture.style.marginLeft) - indent / 0.75
    picture.style.marginLeft = isPlaced ? `${short(left)}px` : ''
    if (isPlaced) return picture.parentElement?.closest(':not(data)') === block
    picture.style.marginTop = ''
    picture.removeAttribute('class')
    return false
  })
  block.prepend(...apart)
}

/** What the page gives to quotations by itself, and what takes it away. */
const QUOTED: RunProps = { i: true, color: '404040' }
const UNQUOTED = ['margin-left:0', 'margin-right:0', 'padding-left:0', 'border-left:none']

const VISIBLE = new Set(
  ['t', 'tab', 'ptab', 'br', 'cr', 'sym', 'drawing', 'pict', 'object', 'footnoteReference'].map(
    name => `w:${name}`,
  ),
)

const PAGE_BREAK = 'br[data-page]'

interface Part {
  content: DocumentFragment
  /** How many page breaks stand before it. */
  breaks: number
}

/**
 * Text behind a page break in a paragraph becomes a block of its own. Breaks at the beginning and at the end are counted, and stand around the paragraph.
 */
function partAtBreaks(block: HTMLElement): Part[] {
  const parts: Part[] = []
  const first = firstShown(block)
  // From the end, so that little stands behind each break.
  for (const mark of [...block.querySelectorAll(PAGE_BREAK)].reverse()) {
    const behind = block.ownerDocument.createRange()
    behind.selectNodeContents(block)
    behind.setStartAfter(mark)
    const isBehindText = first && first.compareDocumentPosition(mark) & Node.DOCUMENT_POSITION_FOLLOWING
    if (isBehindText && firstShown(behind.cloneContents()))
      parts.unshift({ content: behind.extractContents(), breaks: 1 })
    else if (isBehindText && parts[0]) parts[0].breaks++
    mark.remove()
  }
  return parts
}

/** The first text, picture or raised sign. */
function firstShown(parent: Node): Node | null {
  const nodes = document.createTreeWalker(parent, NodeFilter.SHOW_ELEMENT | NodeFilter.SHOW_TEXT)
  while (nodes.nextNode()) {
    const node = nodes.currentNode
    if (node instanceof Element ? node.matches('img, sup') : /\S/.test(node.nodeValue ?? '')) return node
  }
  return null
}

/** Some programs write "this paragraph begins a page" as a break before its text. */
function beginsWithPageBreak(paragraph: Element): boolean {
  if (!deep(paragraph, 'w:br').some(isPageBreak)) return false
  const visible = visibleIn(paragraph)
  return isPageBreak(visible[0]) && visible.some(element => !isPageBreak(element))
}

/** Tab stops among its properties have the same name as tabs in its text. */
const visibleIn = (paragraph: Element): Element[] =>
  deep(paragraph, '*').filter(
    ({ nodeName, textContent, parentElement }) =>
      VISIBLE.has(nodeName) && (nodeName !== 'w:t' || textContent) && parentElement?.nodeName !== 'w:tabs',
  )

const hasContent = (paragraph: Element): boolean => visibleIn(paragraph).length > 0

const isOnlyText = (paragraph: Element): boolean =>
  visibleIn(paragraph).every(({ nodeName }) => nodeName === 'w:t')

const isPageBreak = (element: Element | undefined): boolean =>
  element?.nodeName === 'w:br' && attr(element, 'w:type') === 'page'

/** Neighbours of one style can ask for no space between them. */
function withoutContextSpace(story: Story, css: string, { ctx }: ParaProps, sid: string | undefined): string {
  const { previous } = story
  if (!ctx || !previous?.ctx || previous.sid !== sid) return css
  const before = previous.element.getAttribute('style') ?? ''
  previous.element.setAttribute('style', before.replace(/margin-bottom:[^;]*/, 'margin-bottom:0pt'))
  return css.replace(/margin-top:[^;]*/, 'margin-top:0pt')
}

/** An empty paragraph is as high as the mark at its end, and what is typed into it looks like that. */
function keepHeight({ docx }: Story, block: HTMLElement, pPr: Element | undefined, look: RunProps): void {
  block.append(make(docx, 'br'))
  const { sz, font } = docx.resolver.run(kid(pPr, 'w:rPr'), look)
  const own = runCss({ ...look, sz, font, u: false, strike: false, dstrike: false }, look)
  if (own.length > 0) block.setAttribute('style', [block.getAttribute('style'), ...own].join(';'))
}
