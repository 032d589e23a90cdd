import type { MarkEditor } from '../marks/editor'
import type { PdfCommands } from '../screen/commands'
import { numbersDialog, watermarkDialog } from './numbers-dialog'
import { stampDialog } from './stamp-dialog'

export const stampCommands = (editor: MarkEditor): PdfCommands => ({
  stamp: {
    label: 'Muhr',
    tip: '«TASDIQLANDI», «ASLIGA TOʻGʻRI» va boshqa muhrlar, sana bilan',
    icon: 'stampI',
    run: screen => screen.file && void stampDialog(editor),
  },
  pageNumbers: {
    label: 'Raqamlash',
    tip: 'Sahifa raqami, kolontitul va Bates raqamlash',
    icon: 'pageNum',
    run: screen => screen.file && void numbersDialog(screen),
  },
  watermark: {
    label: 'Suv belgisi',
    tip: 'Har sahifaga «NUSXA» kabi suv belgisi',
    icon: 'watermark',
    run: screen => screen.file && void watermarkDialog(screen),
  },
})
