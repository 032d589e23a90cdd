// The hidden window in which the desktop shell prints: it asks the shell for a job, draws its sheets, and says when they
// stand. The shell then prints the window.
import type { NativePrintHost } from '../../shell/base/native'
import { _t } from '../../shell/texts/translate'
import { openingTask, type PdfPage } from '../pdf-engine'
import { paperPictures } from './paper-pictures'

export async function showPrintJob(host: NativePrintHost, id: string): Promise<void> {
  try {
    const job = await host.job?.(id)
    if (!job) throw new Error(_t('Chop etish vazifasi topilmadi'))
    const task = await openingTask(job.pdf)
    const draw = async (page: PdfPage) => {
      const viewport = page.getViewport({ scale: job.dpi / 72 })
      const canvas = document.createElement('canvas')
      canvas.width = Math.round(viewport.width)
      canvas.height = Math.round(viewport.height)
      await page.render({ canvas, viewport, background: 'white', intent: 'print' }).promise
      return canvas
    }
    try {
      const { sizes } = await paperPictures(await task.promise, draw)
      const [w, h] = sizes[0] ?? [0, 0]
      host.ready?.(id, { pages: sizes.length, w, h })
    } finally {
      await task.destroy()
    }
  } catch (error) {
    console.warn('The job could not be printed', error)
    host.ready?.(id, { error: (error as Error).message })
  }
}
