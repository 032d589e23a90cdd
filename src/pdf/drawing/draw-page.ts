// Draws one page into a surface of its own, as sharp as the screen and as large as the device bears.
import { type PageViewport, type PdfPage, pdfEngine, type RenderTask } from '../lib/engine'
import { putUpright } from './upright-marks'

export interface Limits {
  /** Pixels of the device for each one of the page. */
  density: number
  /** Of one picture. Past it a picture gets coarser, where the browser would leave it blank. */
  pixels: number
}

export const DESK_LIMITS: Limits = { density: 2.5, pixels: 24_000_000 }
export const PHONE_LIMITS: Limits = { density: 2, pixels: 7_000_000 }

/** Browsers give longer surfaces no picture at all. */
const LONGEST_SIDE = 16_384

export interface Drawing {
  readonly surface: HTMLCanvasElement
  readonly done: Promise<void>
  cancel(): void
}

/** Fields that can be filled in are left out, unless asked for: on the screen they lie above the picture, alive. */
export async function drawPage(
  page: PdfPage,
  viewport: PageViewport,
  limits: Limits,
  { fields = false }: { fields?: boolean } = {},
): Promise<Drawing> {
  const { AnnotationMode } = await pdfEngine()
  const { width, height } = viewport
  const wanted = Math.min(devicePixelRatio || 1, limits.density)
  const density = Math.min(
    wanted,
    Math.sqrt(limits.pixels / (width * height)),
    LONGEST_SIDE / Math.max(width, height),
  )
  const surface = document.createElement('canvas')
  surface.width = Math.max(1, Math.floor(width * density))
  surface.height = Math.max(1, Math.floor(height * density))
  const apart = viewport.rotation === 0 ? undefined : new Map<string, HTMLCanvasElement>()
  const task: RenderTask = page.render({
    canvas: surface,
    viewport,
    transform: [surface.width / width, 0, 0, surface.height / height, 0, 0],
    annotationMode: fields ? AnnotationMode.ENABLE_STORAGE : AnnotationMode.ENABLE_FORMS,
    background: 'white',
    ...(apart && { annotationCanvasMap: apart }),
  })
  const done = apart ? task.promise.then(() => putUpright(apart, page, viewport, surface)) : task.promise
  return { surface, done, cancel: () => task.cancel() }
}

/** Gives its memory back at once. */
export function release(surface: HTMLCanvasElement | null | undefined): void {
  if (!surface) return
  surface.width = surface.height = 0
  surface.remove()
}

export const isCancelled = (error: unknown): boolean =>
  error instanceof Error && error.name === 'RenderingCancelledException'
