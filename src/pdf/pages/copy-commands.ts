// The document in another shape: lighter, as pictures, or made of pictures.
import { pickFiles } from '../../workspace/files/pick-files'
import type { PdfCommands } from '../screen/commands'
import { openPictures } from '../tools/added/dropped'
import { isPicture } from '../tools/added/picture-pages'
import { attempt } from '../tools/attempt'
import type { Go } from '../tools/new-document'
import { PICTURE_FILES } from './page-commands'

/**
 * The code behind two of these commands is loaded when they are first run. The import stands
 * inside attempt, so a failure to load it is handled like a failure of the command itself.
 */
export const copyCommands = (go: Go): PdfCommands => ({
  toPictures: {
    label: 'Rasmga (JPG, PNG)',
    short: 'Rasmga',
    icon: 'pdf2img',
    inReadOnly: true,
    run: screen => attempt(async () => (await import('./copies')).savePictures(screen)),
  },
  fromPictures: {
    label: 'Rasmlardan PDF',
    icon: 'img2pdf',
    withoutDocument: true,
    inReadOnly: true,
    run: () =>
      attempt(async () => {
        // A picker's filter is only a hint to the user, so the files are checked again. When no
        // picture is left, nothing is opened.
        const pictures = (await pickFiles(PICTURE_FILES)).filter(isPicture)
        if (pictures.length > 0) await openPictures(pictures, go)
      }),
  },
  compress: {
    label: 'Siqish (hajmini kichraytirish)',
    short: 'Siqish',
    icon: 'compress',
    inReadOnly: true,
    run: screen => attempt(async () => (await import('./copies')).compress(screen, go)),
  },
})
