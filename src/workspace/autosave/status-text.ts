// The save status of the title bar: one honest line about where the last changes are. The frame colours it by
// its Uzbek wording.
import { _t } from '../../shell/texts/translate'
import type { StoreTrouble } from '../store/trouble'

export interface SaveState {
  /** The last write of the record failed; the reason, where it is known. */
  failed: boolean | StoreTrouble
  /** Another window has deleted the record. */
  deleted?: boolean
  /** What the user is doing or waiting for, already translated: nothing is "saved" meanwhile. */
  busy?: string
  /** A change is not in the store yet. */
  saving: boolean
  hasRecord: boolean
  /** The record was written by this page. */
  saved: boolean
  /** The document's own file; null when nothing can be written back to it. */
  file: {
    name: string
    writeBackOn: boolean
    failed: boolean
    differs: boolean
    writing: boolean
    /** When this page last wrote it, in ms; 0 when it did not. */
    writtenAt: number
  } | null
}

export function statusText(state: SaveState): string {
  const { failed, deleted, busy, saving, hasRecord, saved, file } = state
  if (failed === 'FULL') return _t('Saqlashda xato: qurilmada joy yoʻq')
  if (failed === 'OLD') return _t('Saqlashda xato: sahifani qayta yuklang')
  if (failed) return _t('Saqlashda xato! Qayta urinilmoqda...')
  if (busy) return busy
  if (saving) return _t('Saqlanmoqda...')
  if (deleted) return _t('Boshqa oynada oʻchirilgan')
  if (!hasRecord) return ''
  if (!file) return saved ? _t('Qurilmada saqlandi') : _t('Saqlandi')
  if (!file.writeBackOn) {
    if (file.differs) return _t('Qurilmada saqlandi (faylga emas)')
  } else {
    if (file.failed) return _t('Qurilmada saqlandi · faylga yozib boʻlmadi (fayl band?)')
    if (file.differs || file.writing) return _t('Qurilmada saqlandi · faylga yoziladi...')
  }
  if (file.writtenAt) return _t('Faylga saqlandi {time}', { time: clock(file.writtenAt) })
  // Where there is little room, the beginning of the name stays beside the word.
  return _t('Fayl: {name}', { name: file.name }).replace(' ', '\u00A0')
}

/** Hours and minutes. */
function clock(ms: number): string {
  const time = new Date(ms)
  return [time.getHours(), time.getMinutes()].map(part => String(part).padStart(2, '0')).join(':')
}
