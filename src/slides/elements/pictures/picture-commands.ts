/*
 * Puts the picture dialog behind a command and a plain function. The dialog's module is imported
 * at the call, so neither of them needs it beforehand.
 */
import type { ImageElement } from '../../../deck/elements'
import { _t } from '../../../shell/texts/translate'
import { toast } from '../../../shell/ui/toast'
import type { CommandTable } from '../../stage/commands'
import type { Stage } from '../../stage/stage'

/** Opens the dialog of what a picture looks like. */
export const editPicture = async (stage: Stage, el: ImageElement): Promise<void> =>
  (await import('./picture-dialog')).editPicture(stage, el)

export const pictureLookCommands: CommandTable = {
  imageFx: {
    label: 'Kesish va effektlar',
    short: 'Kesish va\neffektlar',
    icon: 'crop',
    ready: ({ selection }) => selection.primary?.type === 'image',
    // The primary element is looked at again here, which also narrows its type; anything but an
    // image gets the toast.
    async run(stage) {
      const { primary } = stage.selection
      if (primary?.type === 'image') await editPicture(stage, primary)
      else toast(_t('Avval rasmni tanlang'))
    },
  },
}
