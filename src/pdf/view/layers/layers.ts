// What lies over the picture of a page: its text, to be selected and copied, and its links and fields.

import { h } from '../../../shell/base/dom'
import { isSigned } from '../../drawing/covered-fields'
import { hiddenIn, type OpenFile } from '../../file/opening/open-file'
import { withTwins } from '../../file/values'
import { annotationsOf } from '../../lib/annotations'
import { type PageViewport, type PdfPage, pdfEngine } from '../../lib/engine'
import { readText } from '../../lib/page-text'
import type { PageBox } from '../view'
import { takeOwnTexts, withOwnValue } from './choices'
import type { LinkService } from './links'

/** The layer of this name, empty. The layers of a page lie in the order in which they were first asked for. */
export function freshLayer(box: PageBox, name: string): HTMLDivElement {
  const layer = h('div', { class: name })
  putLayer(box, name, layer)
  return layer
}

function putLayer({ element }: PageBox, name: string, layer: HTMLElement): void {
  const old = element.querySelector(`:scope > .${name}`)
  if (old) old.replaceWith(layer)
  else element.append(layer)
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

let drawing = 0
/** While fields are drawn, the library notes values that nobody has typed. */
export const isDrawingFields = (): boolean => drawing > 0

export async function layFields(
  box: PageBox,
  file: OpenFile,
  page: PdfPage,
  viewport: PageViewport,
  linkService: LinkService,
  isWanted: () => boolean,
): Promise<void> {
  const { AnnotationLayer } = await pdfEngine()
  const all = await annotationsOf(page, { intent: 'display' })
  const annotations = all.filter(({ id }) => !hiddenIn(file).has(id))
  if (!isWanted()) return
  const draw = async (some: typeof annotations): Promise<HTMLDivElement> => {
    const div = h('div', { class: 'annotationLayer' })
    if (some.length === 0) return div
    const shared = {
      div,
      page,
      viewport: viewport.clone({ dontFlip: true }),
      linkService,
      annotationStorage: file.pdf.annotationStorage,
    }
    const typedInto = (id: string) =>
      (shared.annotationStorage.getRawValue(id) as { value?: unknown } | undefined)?.value
    const layer = new AnnotationLayer(shared as ConstructorParameters<typeof AnnotationLayer>[0])
    await layer.render({
      ...shared,
      annotations: some.map(one => ({
        ...one,
        ...((shared.annotationStorage.has(one.id) || isPlain(one)) && { textContent: undefined }),
        ...(one.options && { options: withOwnValue(one, typedInto(one.id)) }),
        ...(isSeen(one, box) && { contentsObj: undefined, richText: undefined }),
        // A signature or stamp would vanish under its ground.
        ...(isSigned(one, annotations) && { backgroundColor: null }),
      })),
      renderForms: true,
      enableScripting: false,
      imageResourcesPath: 'pdf-data/',
    } as unknown as Parameters<typeof layer.render>[0])
    takeOwnTexts(div, some)
    return div
  }
  drawing++
  const div = await draw(annotations)
    .catch(async error => {
      console.warn(`Something on page ${box.n} can't be laid over it`, error)
      const sound: typeof annotations = []
      for (const one of annotations)
        await draw([one]).then(
          () => sound.push(one),
          () => undefined, // Only this one is left out.
        )
      return draw(sound)
    })
    .finally(() => {
      drawing--
    })
  if (!isWanted()) return
  nameFields(div, annotations)
  const goOn = typingIn(box)
  putLayer(box, div.className, div)
  goOn()
}

/** A field without a tooltip of its own is called as the file calls it. */
function nameFields(div: HTMLElement, fields: readonly { id: string; fieldName?: string }[]): void {
  for (const { id, fieldName } of fields) {
    const field =
      fieldName && div.querySelector(`:is(input, textarea, select)[data-element-id="${CSS.escape(id)}"]`)
    if (field && !field.ariaLabel && !field.getAttribute('title')) field.ariaLabel = fieldName
  }
}

/**
 * A field shows what its picture says, as "1 200,00" for 1200. That of a password has only dots. And where the picture only breaks the lines, or draws
 * the sign of oʻ with a quotation mark, the value itself is what one goes on writing.
 */
function isPlain({ textContent, fieldValue, password }: Shown): boolean {
  if (password) return true
  const letters = (text: string) => withTwins(text).replace(/\s+/g, '')
  return typeof fieldValue === 'string' && letters(fieldValue) === letters(textContent?.join('') ?? '')
}

interface Shown {
  textContent?: string[]
  fieldValue?: unknown
  password?: boolean
}

/**
 * Words that stand on the page anyway open no window over it: those of a text or a picture, and what a text marker only
 * repeats.
 */
function isSeen({ subtype, contentsObj }: { subtype: string; contentsObj?: { str: string } }, box: PageBox) {
  if (subtype === 'FreeText' || subtype === 'Stamp') return true
  if (!/^(Highlight|Underline|StrikeOut|Squiggly)$/.test(subtype)) return false
  const letters = (text: string) => text.replace(/\s+/g, '')
  const words = letters(contentsObj?.str ?? '')
  const page = letters(box.texts?.map(({ textContent }) => textContent).join('') ?? '')
  // Of a selection over two pages each has a part.
  return page.includes(words.slice(0, QUOTED)) || page.includes(words.slice(-QUOTED))
}

const QUOTED = 40

/** Who is typing while the fields are replaced, as after a save, goes on in the new one. */
function typingIn({ element }: PageBox): () => void {
  const field = document.activeElement
  const id = element.contains(field) && field?.getAttribute('data-element-id')
  if (!id) return () => undefined
  const caret = isTextField(field) ? ([field.selectionStart, field.selectionEnd] as const) : undefined
  return () => {
    const next = element.querySelector<HTMLInputElement>(`[data-element-id="${CSS.escape(id)}"]`)
    next?.focus({ preventScroll: true })
    if (caret) next?.setSelectionRange(...caret)
  }
}

export const isTextField = (element: Element | null): element is HTMLInputElement | HTMLTextAreaElement =>
  element instanceof HTMLTextAreaElement || (element instanceof HTMLInputElement && element.type === 'text')
