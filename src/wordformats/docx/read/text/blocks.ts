// The walk over the blocks of a story, through the wrappers that other programs put around them.
import { kid, kids } from '../../../../ooxml/xml'
import type { CellFormat } from '../parts/resolve'
import type { Story } from '../story'
import { markComment } from './inline'
import { addParagraph } from './paragraphs'
import { addTable } from './tables'

/** Builds the blocks of an element. A list never reaches across the end of what holds it. */
export function buildBlocks(
  story: Story,
  target: Element,
  source: Element | undefined,
  cell?: CellFormat,
): void {
  walk(story, target, source, cell)
  story.lists = []
}

function walk(story: Story, target: Element, source: Element | undefined, cell?: CellFormat): void {
  for (const child of kids(source)) {
    switch (child.nodeName) {
      case 'w:p':
        addParagraph(story, target, child, cell)
        break
      case 'w:tbl':
        addTable(story, target, child)
        break
      case 'w:sdt':
        walk(story, target, kid(child, 'w:sdtContent'), cell)
        break
      case 'w:customXml':
      case 'w:ins':
      case 'w:moveTo':
        walk(story, target, child, cell)
        break
      case 'mc:AlternateContent':
        walk(story, target, kid(child, 'mc:Choice') ?? kid(child, 'mc:Fallback'), cell)
        break
      case 'w:commentRangeStart':
      case 'w:commentRangeEnd':
        markComment(story, child)
        break
    }
  }
}
