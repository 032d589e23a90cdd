// What others write to a document's places while it is open here. Whoever is about to write one of them asks first; as
// long as the user hasn't said which side goes on, nothing is written there by itself.

import { $ } from '../../shell/base/dom'
import { _t } from '../../shell/texts/translate'
import { toast } from '../../shell/ui/toast'
import { allowLookingAt, leftFor, newerFile } from '../files/newer/outside-file'
import {
  type Answer,
  askWhich,
  BEFORE_FILE,
  keepAside,
  keepState,
  noteSeen,
  OF_FILE,
  recordOfFile,
  separate,
} from '../files/newer/two-sides'
import { showNameOf } from '../store/guard'
import { forgetNewer, leaveNewer, type NewerFile } from '../store/newer-files'
import { showNotice } from '../store/notice-bar'
import type { DocRecord } from '../store/types'
import type { VersionKeeper } from '../versions/keep-versions'
import type { AutosaveConfig } from './types'

const NOTICE = 'otherSideNotice'

export interface OtherSide {
  /** True when the document may take this place. Asks only when both sides changed. */
  settle(newer: NewerFile): Promise<boolean>
  /** True when the document's own file may be written. `byItself` when the user hasn't asked for it. */
  mayWriteFile(byItself: boolean): Promise<boolean>
  /** The user still has to say which side goes on. */
  readonly isOpen: boolean
}

interface OtherSideContext {
  config: AutosaveConfig
  versions: VersionKeeper
  /** The file lacks something of this document. */
  fileLacks(): boolean
  /** Nobody is there to answer: the page is on its way out, or hidden. */
  isAlone(): boolean
  /** Saves the document and loads it anew. */
  reopen(): Promise<unknown>
  /** The document is another one now, or may go to its file. */
  onSettled(): void
}

export function createOtherSide(context: OtherSideContext): OtherSide {
  const { config, versions, fileLacks, isAlone, reopen, onSettled } = context
  let running: Promise<boolean> | undefined
  let open: NewerFile | undefined
  let left: Promise<NewerFile | undefined> | undefined

  const hasChanges = (record: DocRecord, { where }: NewerFile) =>
    where === 'drive' ? Boolean(record.driveDirty) : fileLacks()

  function putOff(newer: NewerFile): void {
    open = newer
    showNotice(
      NOTICE,
      _t('Hujjat boshqa joyda ham oʻzgargan. Siz tanlamaguningizcha u yerga hech narsa yozilmaydi.'),
      [{ label: _t('Tanlash##side'), primary: true, run: () => void settle(newer) }],
    )
  }

  async function decide(newer: NewerFile): Promise<boolean> {
    const record = config.getRec()
    if (!record || isAlone()) return false
    const answer = hasChanges(record, newer) ? await askWhich(record.name ?? '', newer) : 'theirs'
    if (answer === null) {
      putOff(newer)
      return false
    }
    open = undefined
    $(`#${NOTICE}`)?.remove()
    await follow[answer](record, newer)
    if (answer !== 'theirs') await forgetNewer(record.id)
    left = Promise.resolve(undefined)
    return answer === 'mine'
  }

  const follow: Record<Answer, (record: DocRecord, newer: NewerFile) => Promise<unknown>> = {
    async theirs(record, newer) {
      await versions.take(BEFORE_FILE)
      // The next page takes it over. Until then this one must not write there.
      await leaveNewer(record.id, { ...newer, wanted: true })
      open = newer
      await reopen()
    },
    async mine(record, newer) {
      try {
        await keepState(record, await config.stateOf(recordOfFile(record, newer)), OF_FILE)
      } catch (error) {
        console.warn('The other state has no place in the history', error)
        await keepAside(record, newer)
      }
      noteSeen(record, newer)
      onSettled()
    },
    async both(record, newer) {
      await separate(record, newer)
      showNameOf(record)
      onSettled()
      toast(_t('Ikkala holat ham saqlandi: bu yerda sizniki ochiq, ikkinchisi roʻyxatda.'), 5000)
    },
  }

  function settle(newer: NewerFile): Promise<boolean> {
    running ??= decide(newer).finally(() => {
      running = undefined
    })
    return running
  }

  return {
    settle,
    async mayWriteFile(byItself) {
      if (running) return byItself ? false : running
      if (open && byItself) return false
      const record = config.getRec()
      if (!record?.id) return true
      // Whoever leaves one leads here afterwards. A database that can't be read keeps nobody from saving to a file.
      left ??= leftFor(record).catch(() => undefined)
      if (!byItself) await allowLookingAt(record.handle)
      const newer = (await left) ?? (await newerFile(record))
      return newer ? settle(newer) : true
    },
    get isOpen() {
      return open !== undefined || running !== undefined
    },
  }
}
