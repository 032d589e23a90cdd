// Sending the open document to another app, by whatever way the device has.
import { native } from '../../shell/base/native'
import { published } from '../../shell/base/publish'
import { _t } from '../../shell/texts/translate'
import { toast } from '../../shell/ui/toast'

type ShareHook = () => Promise<{ name: string; blob: Blob }>
type Hook = () => unknown

const READING_TIME = 4000

export const shareDoc = (): Promise<void> =>
  sending(published<ShareHook>('KelvaraShare'), async makeFile => {
    const { name, blob } = await makeFile()
    const shell = native()
    if (shell?.share) {
      const taken = await shell.share(name, await blob.arrayBuffer())
      // On a desktop the user may have changed their mind; a phone answers nothing when it has no way to send.
      if (!taken && shell.platform === 'android') toast(_t('Bu qurilmada yuborish imkoni yoʻq'))
      return
    }
    const file = new File([blob], name, { type: blob.type || 'application/octet-stream' })
    if (navigator.canShare?.({ files: [file] })) return navigator.share({ files: [file], title: name })
    // What can't be sent is saved: from there any app can take it.
    const save = published<Hook>('KelvaraSaveAs')
    return save ? save() : toast(_t('Bu qurilmada yuborish imkoni yoʻq'))
  })

/** The editor makes the PDF and sends it by itself. */
export const sharePdf = (): Promise<void> => sending(published<Hook>('KelvaraSharePdf'), share => share())

async function sending<T>(hook: T | undefined, send: (hook: T) => unknown): Promise<void> {
  if (!hook) return toast(_t('Yuborish bu sahifada mavjud emas'))
  toast(_t('Fayl tayyorlanmoqda...'))
  try {
    await send(hook)
  } catch (error) {
    const reason = error instanceof Error ? error.message : String(error)
    // The share sheet was closed without a choice; a phone's shell says so in words.
    if ((error instanceof Error && error.name === 'AbortError') || /\bcancell?ed\b/i.test(reason)) return
    console.error(error)
    toast(_t('Yuborib boʻlmadi: {err}', { err: reason }), READING_TIME)
  }
}
