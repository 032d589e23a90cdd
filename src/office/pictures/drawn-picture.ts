import { fromBase64 } from './pictures'

/**
 * What is drawn on a canvas, as the content of a picture file. `toBlob` waits for idle moments, and behind a pressed key browsers
 * have none for seconds.
 */
export function contentOf(
  canvas: HTMLCanvasElement,
  type: string,
  quality?: number,
): Uint8Array<ArrayBuffer> {
  const [, content] = canvas.toDataURL(type, quality).split(',')
  if (!content) throw new Error(`A picture of ${canvas.width} × ${canvas.height} can't be drawn`)
  return fromBase64(content)
}
