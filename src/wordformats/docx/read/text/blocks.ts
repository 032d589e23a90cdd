// The walk over the blocks of a story, through the wrappers that other programs put around them.
import { attr, kid, kids } from '../../../../office/xml'
import { inParagraphs } from '../../../../richtext/input/insert-blocks'
import { atOnce } from '../../../../shell/base/breath'
import type { CellFormat } from '../parts/resolve'
import type { Story } from '../story'
import { endEdges, enterControls } from './marks'
import { addParagraph } from './paragraphs'
import { markComment } from './run-place'
import { addTable } from './tables'

/** A file can hold texts of other formats; web pages are taken in, others are named before the file is written over. */
function addWebText({ docx, relationships }: Story, target: Element, chunk: Element): void {
  const part = relationships.get(attr(chunk, 'r:id') ?? '')?.target ?? ''
  if (!isWebText(part)) return
  const { body } = new DOMParser().parseFromString(docx.office.text(part) ?? '', 'text/html')
  target.append(...inParagraphs([...body.childNodes]).map(block => docx.page.importNode(block, true)))
}

export const isWebText = (part: string): boolean => /\.x?html?$/i.test(part)

function* behind(target: Element, last: Element | null): Generator<Element> {
  for (
    let next = last ? last.nextElementSibling : target.firstElementChild;
    next;
    next = next.nextElementSibling
  )
    yield next
}

/** Builds the blocks of an element. */
export const buildBlocks = (
  story: Story,
  target: Element,
  source: Element | undefined,
  cell?: CellFormat,
): void => atOnce(blockSteps(story, target, source, cell))

/** The same in steps: a paragraph, or a row of a table. */
export function* blockSteps(
  story: Story,
  target: Element,
  source: Element | undefined,
  cell?: CellFormat,
): Generator<void> {
  for (const child of kids(source)) {
    const last = target.lastElementChild
    switch (child.nodeName) {
      case 'w:p': {
        const leave = enterControls(story, child)
        addParagraph(story, target, child, cell)
        leave(behind(target, last))
        break
      }
      case 'w:tbl': {
        const leave = enterControls(story, child)
        yield* addTable(story, target, child)
        leave(behind(target, last))
        break
      }
      case 'w:sdt':
        yield* blockSteps(story, target, kid(child, 'w:sdtContent'), cell)
        break
      case 'w:customXml':
      case 'w:ins':
      case 'w:moveTo':
        yield* blockSteps(story, target, child, cell)
        break
      case 'mc:AlternateContent':
        yield* blockSteps(story, target, kid(child, 'mc:Choice') ?? kid(child, 'mc:Fallback'), cell)
        break
      case 'w:altChunk':
        addWebText(story, target, child)
        break
      case 'w:permStart':
      case 'w:permEnd':
      case 'w:moveFromRangeStart':
      case 'w:moveFromRangeEnd':
      case 'w:moveToRangeStart':
      case 'w:moveToRangeEnd':
        story.between.push(child)
        break
      case 'w:commentRangeStart':
      case 'w:commentRangeEnd':
        markComment(story, child)
        break
    }
    yield
  }
  endEdges(story, target.lastElementChild)
}
