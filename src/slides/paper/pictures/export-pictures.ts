// Slides as picture files: the current one, or all of them in an archive.
import type { Deck } from '../../../deck/types'
import type { KeptDocument } from '../../../editor/document/keep-document'
import { showText } from '../../../shell/frame/status-bar'
import { _t } from '../../../shell/texts/translate'
import { toast } from '../../../shell/ui/toast'
import type { slideFormats } from '../../../slideformats/formats'
import { saveFile } from '../../../workspace/files/file-io'
import type { CommandTable } from '../../stage/commands'
import type { Stage } from '../../stage/stage'

/**
 * The painter's module is loaded only when a picture is first wanted. Each call makes a new
 * painter, which the caller has to close.
 */
const painterOf = async (deck: Deck) => (await import('./slide-picture')).createPainter(deck)

/** The writer of archives comes with `loadFormats`, as those of other files do. */
export function pictureExport(
  { name, autosave }: Pick<KeptDocument<'slides'>, 'name' | 'autosave'>,
  loadFormats: () => Promise<Pick<typeof slideFormats, 'writeZip'>>,
): CommandTable {
  /** Keeps the user informed, and tells of success only when there is a file. */
  async function save(file: string, work: () => Promise<Blob>): Promise<void> {
    // Errors are caught inside, so failed painting and failed saving both end in the message below
    // and don't reach the command.
    await autosave.during(_t('Rasm tayyorlanmoqda...'), async () => {
      try {
        // The picture is finished before saveFile is called, so a failed painting never gets as
        // far as saving. Cancelling is no error, but it isn't reported as saved either.
        const { outcome } = await saveFile(file, await work(), null, true)
        if (outcome !== 'cancelled') toast(_t('Rasm saqlandi'))
      } catch (error) {
        console.warn('The slides could not be painted', error)
        toast(`${_t('Rasmni yaratib boʻlmadi')}: ${(error as Error).message}`, 4000)
      }
    })
  }

  async function currentSlide({ deck, cur }: Stage): Promise<Blob> {
    // Taken before the first wait, so that moving to another slide while the painter loads doesn't
    // change which one is painted.
    const slide = deck.slides[cur]
    const painter = await painterOf(deck)
    try {
      // Thrown inside the try, so that the painter is closed in this case too.
      if (!slide) throw new Error(`There is no slide ${cur}`)
      return new Blob([await painter.png(slide)], { type: 'image/png' })
    } finally {
      painter.close()
    }
  }

  async function allSlides({ deck }: Stage): Promise<Blob> {
    // The deck as it is now, whatever is changed meanwhile.
    const slides = [...deck.slides]
    const painter = await painterOf(deck)
    const pictures: [string, Uint8Array][] = []
    try {
      for (const [at, slide] of slides.entries()) {
        showText('saveStatus', _t('Rasmlar tayyorlanmoqda: {i} / {n}', { i: at + 1, n: slides.length }))
        // Painted one by one, because a painter has a single surface. The zeros keep files in
        // order when sorted by name: the seventh slide is 007.png, before 010.png. From 1000 on
        // the number simply gets longer.
        pictures.push([`${String(at + 1).padStart(3, '0')}.png`, await painter.png(slide)])
      }
    } finally {
      // The surface is given up before the archive is written, and also when a slide fails.
      painter.close()
    }
    const { writeZip } = await loadFormats()
    return new Blob([await writeZip(pictures, { time: new Date() })], { type: 'application/zip' })
  }

  return {
    exportPng: {
      label: 'Joriy slayd — rasm (PNG)',
      icon: 'image',
      inReadOnly: true,
      // The name counts from 1: with cur at 2 the file ends in "3.png".
      run: stage => save(`${name.get()} — ${stage.cur + 1}.png`, () => currentSlide(stage)),
    },
    exportPngs: {
      label: 'Barcha slaydlar — rasmlar (ZIP)',
      icon: 'image',
      inReadOnly: true,
      run: stage => save(`${name.get()}.zip`, () => allSlides(stage)),
    },
  }
}
