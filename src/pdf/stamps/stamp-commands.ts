/*
 * Lists the commands that stamp a PDF, number its pages and lay a watermark over them. Without an
 * open file each of them does nothing; with one, it loads the module of its dialog and opens it.
 * The stamp goes through the mark editor handed in here, the other two work on the screen.
 */
import type { MarkEditor } from '../marks/editor'
import type { PdfCommands } from '../screen/commands'

export const stampCommands = (editor: MarkEditor): PdfCommands => ({
  stamp: {
    label: 'Muhr',
    tip: '«TASDIQLANDI», «ASLIGA TOʻGʻRI» va boshqa muhrlar, sana bilan',
    icon: 'stampI',
    run: async screen => screen.file && (await import('./stamp-dialog')).stampDialog(editor),
  },
  pageNumbers: {
    label: 'Raqamlash',
    tip: 'Sahifa raqami, kolontitul va Bates raqamlash',
    icon: 'pageNum',
    run: async screen => screen.file && (await import('./numbers-dialog')).numbersDialog(screen),
  },
  watermark: {
    label: 'Suv belgisi',
    tip: 'Har sahifaga «NUSXA» kabi suv belgisi',
    icon: 'watermark',
    run: async screen => screen.file && (await import('./numbers-dialog')).watermarkDialog(screen),
  },
})
