// A chart goes to the clipboard as a picture: documents, slides and other programs can take that.
import type { ChartModel } from '../../charts/chart-model'
import { _t } from '../../shell/texts/translate'
import { toast } from '../../shell/ui/toast'
import type { SheetScreen } from '../screen/screen'
import { drawChart } from './draw-chart'

/** Sharp also where it is shown larger, and on paper. */
const SCALE = 2

async function pictureOf(svg: string, { w, h }: ChartModel): Promise<Blob> {
  const image = new Image(w, h)
  image.src = `data:image/svg+xml,${encodeURIComponent(svg)}`
  await image.decode()
  const canvas = new OffscreenCanvas(w * SCALE, h * SCALE)
  const pen = canvas.getContext('2d')
  if (!pen) throw new Error('There is nothing to draw on')
  pen.fillStyle = '#ffffff'
  pen.fillRect(0, 0, canvas.width, canvas.height)
  pen.drawImage(image, 0, 0, canvas.width, canvas.height)
  return canvas.convertToBlob({ type: 'image/png' })
}

export async function copyChart(screen: SheetScreen, chart: ChartModel): Promise<void> {
  try {
    // The browser waits for the picture, but not with asking who wants to write.
    const picture = pictureOf(drawChart(screen, chart, screen.current), chart)
    await navigator.clipboard.write([new ClipboardItem({ 'image/png': picture })])
    toast(_t('Nusxalandi'))
  } catch (problem) {
    console.warn('The chart could not be copied', problem)
    toast(_t('Diagrammadan nusxa olinmadi'), 3500)
  }
}
