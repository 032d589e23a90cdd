// What lies over the picture of a page: its text, to be selected and copied, and its links and fields.

import { h } from '../../shell/ui/dom'
import type { OpenFile } from '../file/open-file'
import { type PageViewport, type PdfPage, pdfEngine } from '../lib/engine'
import { readText } from '../lib/page-text'
import type { LinkService } from './links'
import type { PageBox } from './view'

/** The layer of this name, empty. The layers of a page lie in the order in which they were first asked for. */
export function freshLayer({ element }: PageBox, name: string): HTMLDivElement {
  const layer = h('div', { class: name })
  const old = element.querySelector(`:scope > .${name}`)
  if (old) old.replaceWith(layer)
  else element.append(layer)
  return layer
}

export function dropLayers(page: PageBox): void {
  page.texts = undefined
  for (const name of ['marksFound', 'textLayer', 'annotationLayer'])
    page.element.querySelector(`:scope > .${name}`)?.remove()
}

/** Resolves when the text can be selected; `isWanted` is asked after each wait. */
export async function layText(
  box: PageBox,
  page: PdfPage,
  viewport: PageViewport,
  isWanted: () => boolean,
): Promise<void> {
  const { TextLayer } = await pdfEngine()
  const content = await readText(page)
  if (!isWanted()) return
  freshLayer(box, 'marksFound')
  const container = freshLayer(box, 'textLayer')
  const layer = new TextLayer({ textContentSource: content, container, viewport })
  await layer.render()
  // Keeps a selection that is dragged past the last line from jumping to the top.
  container.append(h('div', { class: 'endOfContent' }))
  box.texts = layer.textDivs as HTMLElement[]
}

export async function layFields(
  box: PageBox,
  file: OpenFile,
  page: PdfPage,
  viewport: PageViewport,
  linkService: LinkService,
  isWanted: () => boolean,
): Promise<void> {
  const { AnnotationLayer } = await pdfEngine()
  const annotations = await page.getAnnotations({ intent: 'display' })
  if (!isWanted()) return
  const div = freshLayer(box, 'annotationLayer')
  if (annotations.length === 0) return
  const shared = {
    div,
    page,
    viewport: viewport.clone({ dontFlip: true }),
    linkService,
    annotationStorage: file.pdf.annotationStorage,
  }
  const layer = new AnnotationLayer(shared as ConstructorParameters<typeof AnnotationLayer>[0])
  await layer.render({
    ...shared,
    // A field shows what its picture says, unless something was typed since.
    annotations: annotations.map(one =>
      shared.annotationStorage.has(one.id) ? { ...one, textContent: undefined } : one,
    ),
    renderForms: true,
    enableScripting: false,
    imageResourcesPath: 'pdf-data/',
  } as unknown as Parameters<typeof layer.render>[0])
}
