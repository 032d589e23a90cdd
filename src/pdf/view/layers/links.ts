// Where the links of a document lead: to a place in it, or out into the world, which the user confirms.
import { _t } from '../../../shell/texts/translate'
import { confirm } from '../../../shell/ui/modal'
import { toast } from '../../../shell/ui/toast'
import type { OpenFile } from '../../file/opening/open-file'
import type { PageShape } from '../geometry'
import { toSeen } from '../geometry'
import type { PdfView, Spot } from '../view'

/** What the library's layer of links asks of the page around it. */
export interface LinkService {
  getDestinationHash(destination: unknown): string
  getAnchorUrl(anchor: string): string
  addLinkAttributes(link: HTMLAnchorElement, address: string): void
  goToDestination(destination: unknown): void
  executeNamedAction(action: string): void
  executeSetOCGState(): void
}

/** `actions` answers the named actions that are no moves. */
export function linkService(
  file: OpenFile,
  view: PdfView,
  actions: Readonly<Record<string, (() => unknown) | undefined>>,
): LinkService {
  const moves: typeof actions = {
    NextPage: () => view.goTo(view.current + 1),
    PrevPage: () => view.goTo(view.current - 1),
    FirstPage: () => view.goTo(1),
    LastPage: () => view.goTo(view.pages.length),
    ...actions,
  }
  return {
    getDestinationHash: () => '#',
    getAnchorUrl: () => '#',
    addLinkAttributes(link, address) {
      link.href = '#'
      link.title = address
      link.onclick = () => {
        void openOutside(address)
        return false
      }
    },
    goToDestination: destination => void goToDestination(file, view, destination),
    executeNamedAction: action => moves[action]?.(),
    // Layers are shown as the file was saved.
    executeSetOCGState: () => undefined,
  }
}

/** Asks before it opens an address from a document. */
export async function openOutside(address: string): Promise<void> {
  if (!/^(https?|mailto):/i.test(address)) return toast(_t('Bu havola turi qoʻllab-quvvatlanmaydi'), 3000)
  const text = _t('Brauzerda ochilsinmi?\n{url}', { url: address })
  if (await confirm(_t('Havolani ochish'), text, _t('Ochish'))) window.open(address, '_blank', 'noopener')
}

/** A destination is the name of a place in the document, or a page with the place to show there. */
export async function goToDestination(file: OpenFile, view: PdfView, destination: unknown): Promise<void> {
  try {
    const place =
      typeof destination === 'string'
        ? await file.pdf.getDestination(destination)
        : (destination as unknown[])
    if (!Array.isArray(place) || place.length === 0) return
    const [target, kind, ...numbers] = place
    const index =
      typeof target === 'object' && target ? await file.pdf.getPageIndex(target) : Number(target) || 0
    const page = view.pages[index]
    if (!page) return
    await view.know(index + 1)
    view.goTo(index + 1, spotOf(view.shapeOf(page), view.scale, kind?.name, numbers))
  } catch (error) {
    console.warn('The place of a link was not found', error)
  }
}

function spotOf(shape: PageShape, scale: number, kind: string, numbers: (number | null)[]): Spot {
  const [left, top] = kind === 'XYZ' ? numbers : kind === 'FitH' || kind === 'FitBH' ? [null, numbers[0]] : []
  if (typeof top !== 'number') return {}
  const [x, y] = toSeen(shape, left ?? shape.box[0], top, scale)
  return { y: Math.max(0, y), ...(typeof left === 'number' && { x }) }
}
