// The road of a tool that may fail: the user hears why, and the document stays as it was.
import { _t } from '../../shell/texts/translate'
import { toast } from '../../shell/ui/toast'

/** Undefined after a failure. */
export async function attempt<T>(work: () => Promise<T>): Promise<T | undefined> {
  try {
    return await work()
  } catch (error) {
    // The user broke it off.
    if (error instanceof Error && error.name === 'AbortError') return undefined
    console.warn('The tool did not finish', error)
    toast(_t('Bajarib boʻlmadi: {err}', { err: (error as Error).message }), 5000)
    return undefined
  }
}
