// Diagrams: a tree of texts, beside which most programs keep a drawing.

import type { TextElement } from '../../../../deck/elements'
import { plainPart } from '../../../../office/package/plain-parts'
import type { XmlElement } from '../../../../office/plain-tree'
import { deep, find, kid } from '../../../../office/xml'
import { settleText } from '../../../settle-text'
import type { Page } from '../page'
import { readParagraphs } from '../text/paragraphs'
import type { ElementPlace } from './place'

/** The drawing as a tree of shapes; undefined when there is none, or an empty one. */
export function drawingOf(
  data: XmlElement | undefined,
  { links, source }: Page,
): { part: string; tree: XmlElement } | undefined {
  const named = links.get(find(data, 'p:dataModelExt')?.getAttribute('relId') ?? '')
  // A data model that names no drawing, or one that the page has no link for, gets the first link
  // of the drawing type.
  const link = named ?? [...links.values()].find(({ type }) => type === 'diagramDrawing')
  const tree = link && !link.external ? find(plainPart(source.office, link.target), 'p:spTree') : undefined
  // A tree without a single p:sp counts as no drawing, even if it holds other things.
  return link && find(tree, 'p:sp') && tree ? { part: link.target, tree } : undefined
}

/**
 * Flattens the diagram into one bulleted text box: paragraphs keep the order of the points in the
 * data, and the connections between points are not read, so levels are lost.
 */
export function diagramTexts(
  data: XmlElement | undefined,
  place: ElementPlace & { id: string },
  page: Page,
): TextElement | undefined {
  const paras = deep(data, 'dgm:pt').flatMap(point =>
    readParagraphs(kid(point, 'dgm:t'), { page, styles: [page.source.textStyle], lines: 1 }),
  )
  // Points with only blanks would otherwise show as bare bullets.
  const written = paras.filter(({ runs }) => runs.some(run => run.t.trim()))
  if (!written.length) return undefined
  // Replaces whatever list kind the paragraph was read with.
  for (const paragraph of written) paragraph.list = 'bullet'
  const el: TextElement = { type: 'text', ...place, autofit: 'shrink', paras: [] }
  settleText(el, written, page.source.theme)
  return el
}
