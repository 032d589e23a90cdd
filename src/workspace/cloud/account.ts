// The user's account on the cloud drive. The shell signs in and speaks with the drive; here stands what it said last.
import {
  type BridgeResult,
  type DriveAccount,
  type DriveFile,
  type NativeDrive,
  native,
} from '../../shell/base/native'
import { _t } from '../../shell/texts/translate'
import { toast } from '../../shell/ui/toast'

export interface CloudState extends DriveAccount {
  signedIn: boolean
}

/**
 * The message is for the user to read; the code lets callers tell one failure from another, as
 * `attempt` does with a refusal.
 */
export class DriveError extends Error {
  readonly code: string
  constructor(message: string, code = '') {
    super(message)
    this.code = code
  }
}

const REFUSED = 'access_denied'

/**
 * Loaded on first use, so the dialogs cost nothing until somebody signs in or grants access.
 */
const help = () => import('./help-dialogs')

/** The value of an answer of the shell; its error is thrown. */
async function answerOf<T>(call: Promise<BridgeResult<T> | null | undefined> | undefined): Promise<T> {
  const answer = await call
  // Also reached when there was no call at all: awaiting undefined gives undefined, so a missing
  // shell method ends as a `DriveError` too.
  if (!answer) throw new DriveError(_t('Javob yoʻq'))
  if (answer.error !== undefined) throw new DriveError(answer.error, answer.code)
  return answer.data
}

export type Cloud = ReturnType<typeof createCloud>

export function createCloud(drive: NativeDrive | undefined = native()?.google) {
  // Replaced as a whole by `refresh` and never changed in place, so a state handed out earlier
  // stays as it was.
  let state: CloudState = { configured: false, signedIn: false }
  const listeners = new Set<() => void>()

  async function refresh(): Promise<CloudState> {
    if (!drive) return state
    try {
      const { status } = drive
      const told = await answerOf(status())
      state = { ...told, signedIn: told.signedIn === true }
    } catch {
      // What was known before still holds.
    }
    // Listeners are told even when the status call failed, and one that throws does not keep the
    // others from hearing.
    for (const listener of listeners)
      try {
        listener()
      } catch (error) {
        console.error(error)
      }
    return state
  }

  /** Toasts what went wrong; a refusal is the user's own word. */
  async function attempt(work: () => Promise<unknown>, message: (err: string) => string): Promise<void> {
    try {
      await work()
    } catch (error) {
      if (error instanceof DriveError && error.code === REFUSED) return
      toast(message(error instanceof Error ? error.message : String(error)), 4500)
    }
  }

  // Resolves with the last known state whether or not the sign-in worked, so callers have to look
  // at `signedIn` and `drive`.
  async function signIn(): Promise<CloudState> {
    if (!drive) return state
    const { beforeHelp, configHelp, driveMissingHelp } = await help()
    if (!state.configured) {
      await configHelp()
      return state
    }
    // Only an explicit false means that the drive permission is missing; an undefined `drive` is
    // not taken as a refusal.
    if (state.signedIn && state.drive === false) return grantDrive()
    if (!(await beforeHelp())) return state
    toast(_t('Brauzerda Google hisobingizni tanlang...'), 4000)
    const { signIn: enter } = drive
    await attempt(
      () => answerOf(enter()),
      err => _t('Kirib boʻlmadi: {err}', { err }),
    )
    // `attempt` swallows failures, so success is judged by asking the shell again, not by how the
    // call ended.
    await refresh()
    if (state.signedIn && state.drive === false) {
      if (await driveMissingHelp(false)) return grantDrive()
    } else if (state.signedIn)
      toast(_t('Google hisobiga kirildi — hujjatlaringiz endi Driveʼga ham saqlanadi'))
    return state
  }

  // Asks for the drive permission alone, and calls itself again as long as it is still missing and
  // the user agrees in the dialog to another try.
  async function grantDrive(): Promise<CloudState> {
    if (!drive) return state
    toast(_t('Brauzerda Google Drive ruxsatini tasdiqlang...'), 4000)
    const { signIn: enter } = drive
    await attempt(
      () => answerOf(enter({ driveOnly: true })),
      err => _t('Ruxsat olinmadi: {err}', { err }),
    )
    await refresh()
    if (state.drive === false) {
      const { driveMissingHelp } = await help()
      if (await driveMissingHelp(true)) return grantDrive()
    } else if (state.signedIn) toast(_t('Rahmat! Hujjatlaringiz endi Google Driveʼga ham saqlanadi'))
    return state
  }

  async function signOut(): Promise<CloudState> {
    if (!drive) return state
    const { signOut: leave } = drive
    // A failure is dropped here because `refresh` below takes the real state from the shell.
    await answerOf(leave()).catch(() => {
      // The next status tells whether it worked.
    })
    toast(_t('Google hisobidan chiqildi'))
    return refresh()
  }

  // Building this object already starts the first `refresh`, whose end is `ready`. That promise
  // does not reject when the status call fails, since `refresh` then keeps the earlier state.
  return {
    available: drive !== undefined,
    get state() {
      return state
    },
    ready: refresh(),
    refresh,
    // Held in a set, so adding the same function twice still calls it once per refresh.
    onChange: (listener: () => void): void => void listeners.add(listener),
    signIn,
    grantDrive,
    signOut,
    // Unlike the account methods, the three file calls reject with a `DriveError` when there is no
    // drive, so callers must handle failure.
    upload: (file: Parameters<NativeDrive['upload']>[0]) => {
      const upload = drive?.upload
      return answerOf(upload?.(file))
    },
    list: (): Promise<DriveFile[]> => {
      const list = drive?.list
      return answerOf(list?.())
    },
    download: (id: string) => {
      const download = drive?.download
      return answerOf(download?.(id))
    },
  }
}
