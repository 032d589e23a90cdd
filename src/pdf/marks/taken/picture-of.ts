// The picture of one annotation of a file, cut out of its page: whatever program drew it, it can be moved like our own.

import { h } from '../../../shell/base/dom'
import { hideInFile, type OpenFile } from '../../file/opening/open-file'
import { annotationsOf } from '../../lib/annotations'
import { pdfEngine } from '../../lib/engine'
import type { Rect } from '../../screen/mark'

const SHARPNESS = 4
const LONGEST = 1600

export async function pictureOf(file: OpenFile, n: number, id: string, rect: Rect): Promise<string> {
  const { AnnotationMode } = await pdfEngine()
  const page = await file.pdf.getPage(n)
  const others = (await annotationsOf(page)).map(one => one.id as string).filter(one => one !== id)
  const [x1, y1, x2, y2] = rect
  const [width, height] = [x2 - x1, y2 - y1]
  const scale = Math.min(SHARPNESS, LONGEST / Math.max(width, height, 1))
  const [left = 0, , , top = 0] = page.view
  const viewport = page.getViewport({
    scale: scale / page.userUnit,
    rotation: 0,
    offsetX: (left - x1) * scale,
    offsetY: (y2 - top) * scale,
  })
  const canvas = h('canvas', {
    width: Math.max(1, Math.round(width * scale)),
    height: Math.max(1, Math.round(height * scale)),
  })
  const canvasContext = canvas.getContext('2d')
  if (!canvasContext) throw new Error('No canvas to draw on')
  const draw = (annotationMode: number, operationsFilter: (index: number) => boolean) =>
    page.render({
      canvas: null,
      canvasContext,
      viewport,
      annotationMode,
      operationsFilter,
      background: 'transparent',
    }).promise

  // The page itself comes first, and is left out.
  let first = 0
  await draw(AnnotationMode.DISABLE, index => {
    first = index + 1
    return false
  })
  const before = hideInFile(file, new Set(others))
  // The library notes what is hidden before it starts.
  const drawn = draw(AnnotationMode.ENABLE, index => index >= first)
  hideInFile(file, before)
  await drawn
  const url = canvas.toDataURL('image/png')
  canvas.width = canvas.height = 0
  return url
}
