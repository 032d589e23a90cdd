// Stands in front of every write of an editor. When another window holds the document or its file, the user
// chooses once: look at it only, or edit a copy as a document of its own.

import { $, h } from '../../shell/base/dom'
import { published } from '../../shell/base/publish'
import { appName } from '../../shell/start/config'
import { _t } from '../../shell/texts/translate'
import { lateModal } from '../../shell/ui/late-modal'
import { toast } from '../../shell/ui/toast'
import { showRecordInAddress } from './address'
import { newId } from './ids'
import { DocLock, lockKeys } from './lock'
import { showNotice } from './notice-bar'
import type { DocRecord } from './types'

export interface GuardConfig {
  /** The live record; undefined for a new document that was never stored. */
  getRec(): DocRecord | undefined
  /** The page is a hidden frame: there is nobody to ask. */
  bg?: boolean
  setReadOnly?(readOnly: boolean): void
  afterCopy?(): void
}

export interface DocGuard {
  /** May this window write the record? Asks the user at the first conflict. */
  check(): Promise<boolean>
  /** True while the window only views the document, and then reminds the user of it. */
  blocked(): boolean
  readonly readOnly: boolean
}

const BANNER = 'docLockBanner'
const REMIND_EVERY = 6000

/** What ties a record to its file, its place on the drive and the user's answers about them. */
const personal = [
  'driveId',
  'driveSyncedAt',
  'driveMark',
  'session',
  'autoFile',
  'autoFileAsked',
  'autoFileNoticed',
  'savedByKelvara',
  'fileBehind',
  'fileMark',
  'download',
  'copies',
  'lossy',
  'lossyOk',
] as const

/** The live record goes on as a document of its own, which the next write stores. The first one is free for other windows. */
export function beginAnother(record: DocRecord, name: string): Promise<boolean> {
  for (const key of lockKeys(record)) DocLock.release(key)
  DocLock._ro.delete(record.id)
  record.id = newId()
  record.name = name
  showNameOf(record)
  for (const key of personal) delete record[key]
  record.handle = null
  record.driveDirty = Date.now()
  showRecordInAddress(record.id)
  return DocLock.claim(record.id)
}

export function docGuard(config: GuardConfig): DocGuard {
  let readOnly = false
  let question: Promise<boolean> | null = null
  let remindedAt = Number.NEGATIVE_INFINITY

  async function check(): Promise<boolean> {
    const record = config.getRec()
    if (!record?.id) return true
    if (readOnly) return false
    for (const key of lockKeys(record)) {
      if (await DocLock.claim(key)) continue
      if (config.bg) return false
      question ??= ask(record, key).finally(() => {
        question = null
      })
      return question
    }
    return true
  }

  async function ask(record: DocRecord, busyKey: string): Promise<boolean> {
    const name = nameField()?.value || record.name || ''
    const copy = await lateModal(
      _t('Hujjat boshqa oynada ochiq'),
      h(
        'div',
        null,
        h(
          'p',
          null,
          _t(
            '«{name}» boshqa oyna yoki tabda ham ochiq. Ikkala joyda bir vaqtda oʻzgartirilsa, biri ikkinchisining ishini oʻchirib yuboradi.',
            { name },
          ),
        ),
        h(
          'p',
          null,
          _t(
            'Shu oynada hujjatni faqat koʻrishingiz yoki uning nusxasini alohida hujjat sifatida tahrirlashingiz mumkin.',
          ),
        ),
      ),
      [
        { label: _t('Faqat koʻrish'), value: false },
        { label: _t('Nusxasini tahrirlash'), value: true, primary: true },
      ],
    )
    if (copy) return editCopy(record)
    view(record, busyKey)
    return false
  }

  function editCopy(record: DocRecord): Promise<boolean> {
    const name = (nameField()?.value || record.name || '').trim()
    const begun = beginAnother(record, _t('{name} (nusxa)', { name }))
    readOnly = false
    config.setReadOnly?.(false)
    $(`#${BANNER}`)?.remove()
    config.afterCopy?.()
    return begun
  }

  function view(record: DocRecord, busyKey: string): void {
    readOnly = true
    DocLock._ro.add(record.id)
    config.setReadOnly?.(true)
    const banner = showNotice(
      BANNER,
      _t('Faqat koʻrish: bu hujjat boshqa oynada ochiq, bu yerdagi oʻzgarishlar saqlanmaydi'),
      [{ label: _t('Nusxasini tahrirlash'), run: () => void editCopy(record) }],
    )
    DocLock.whenFree(busyKey, () => {
      if (!readOnly || !banner.isConnected) return DocLock.release(busyKey)
      showNotice(
        BANNER,
        _t('Boshqa oyna yopildi. Eng soʻnggi holatni ochib, tahrirlashni davom ettirishingiz mumkin'),
        [{ label: _t('Qayta ochish'), primary: true, run: () => void reopen() }],
      )
    })
  }

  return {
    check,
    blocked() {
      if (readOnly && performance.now() - remindedAt > REMIND_EVERY) {
        remindedAt = performance.now()
        toast(_t('Faqat koʻrish rejimi — oʻzgarishlar saqlanmaydi'), 3500)
      }
      return readOnly
    },
    get readOnly() {
      return readOnly
    },
  }
}

/** A document that became another one shows its name. */
export function showNameOf({ name = '', type }: DocRecord): void {
  const field = nameField()
  if (field) field.value = name
  document.title = `${name} — ${appName(type)}`
}

const nameField = () => $<HTMLInputElement>('#docName')

/** The reloaded page reads the latest record and takes the lock anew. */
export async function reopen(): Promise<void> {
  const flush = published<() => Promise<unknown>>('KelvaraFlush')
  if ((await flush?.()) !== false) location.reload()
}
