// The update dialogs are a script of their own: the home page has it, the editors load it when asked.
import { loadScriptOnce } from '../../base/load-script'
import { published } from '../../base/publish'
import { _t } from '../../texts/translate'
import { toast } from '../../ui/toast'

interface UpdateDialogs {
  checkNow(): unknown
  /** The choice of automatic updates, where the shell has one. */
  prefsControl?(): HTMLElement | null | undefined
}

const dialogs = () => published<UpdateDialogs>('UpdateUI')

export async function checkUpdates(): Promise<void> {
  try {
    if (!dialogs()) await loadScriptOnce('scripts/update-ui.js')
  } catch {
    toast(_t('Yangilanish modulini yuklab boʻlmadi'))
    return
  }
  dialogs()?.checkNow()
}

export const updatePreferences = (): HTMLElement | null | undefined => dialogs()?.prefsControl?.()
