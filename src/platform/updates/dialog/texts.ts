// What the update dialog says, by where the update comes from and how far it is.

import type { AvailableUpdate, UpdateState } from '../../../shell/base/native'
import { APP } from '../../../shell/start/config'
import { _t, currentLanguage } from '../../../shell/texts/translate'

/**
 * The step the dialog is at. It decides the label of the main button, the usual status text and
 * what a press does, so a new mode has to be handled in all three.
 */
export type Mode =
  'idle' | 'downloading' | 'ready' | 'installing' | 'error' | 'manual' | 'store' | 'apk' | 'restart'

/**
 * Where the dialog begins. Without a message, `setMode` falls back to the usual one for the mode.
 */
export interface Start {
  mode: Mode
  message?: string
}

/** The state of an update that exists. */
export type Pending = UpdateState & { available: AvailableUpdate }

/**
 * Narrows the type too: after it `state.available` can be used without further checks.
 */
export const isPending = (state: UpdateState): state is Pending => state.available !== undefined

/** Where the store tells only a build number, that stands for the version. */
export const updateId = ({ version, versionCode }: AvailableUpdate): string =>
  version || String(versionCode ?? '')

/**
 * `canParse` goes first because `new URL` throws on text that is no address. The texts then get an
 * empty host.
 */
const siteHost = (): string => {
  const address = APP.services?.site ?? APP.website ?? ''
  return URL.canParse(address) ? new URL(address).host : ''
}

/**
 * The first match wins, so the order matters. A Play update that is downloaded gives 'restart'
 * even though `store` may be set as well; placed after the store check, it would send the user
 * back to the store page.
 */
export function startOf(state: Pending): Start {
  const { available } = state
  if (state.play && state.downloaded) return { mode: 'restart' }
  if (state.play && state.downloading) return { mode: 'downloading' }
  // Spreading a false `playFailed` adds nothing, so `message` stays absent and the usual text is
  // used.
  if (state.store)
    return {
      mode: 'store',
      ...(state.playFailed && { message: _t('Yangilanish yuklab olinmadi. Qayta urinib koʻring.') }),
    }
  if (state.apk) return { mode: 'apk' }
  if (state.linux) return { mode: 'manual' }
  // Stands before the check for `downloaded`: such an update can't be installed from here,
  // whatever has been fetched.
  if (available.manualOnly)
    return {
      mode: 'manual',
      message: _t(
        'Sizdagi versiya juda eski — bu yangilanishni oʻrnatish uchun yangi oʻrnatuvchini qoʻlda yuklab oling.',
      ),
    }
  // A portable version with a patch falls through and updates like an installed one; without a
  // patch it is left to the user.
  if (state.portable && !available.patch)
    return {
      mode: 'manual',
      message: _t(
        'Siz koʻchma (portable) versiyadan foydalanyapsiz — yangi faylni Telegram kanalimizdan yuklab oling.',
      ),
    }
  if (state.downloaded) return { mode: 'ready' }
  return { mode: state.downloading ? 'downloading' : 'idle' }
}

/** How the update will go, and that nothing is lost by it. */
export function howItGoes({ store, apk, linux, mac }: Pending): string {
  if (store)
    return _t(
      'Yangilanish Google Play orqali oʻrnatiladi. Hujjatlaringiz va sozlamalaringiz saqlanib qoladi.',
    )
  if (apk)
    return [
      _t('Yangi versiya'),
      siteHost(),
      _t(
        'saytidan brauzer orqali yuklab olinadi. Yuklangach, faylni oching va «Oʻrnatish»ni bosing. Hujjatlaringiz va sozlamalaringiz saqlanib qoladi.',
      ),
    ].join(' ')
  if (linux)
    return [
      _t('Linux uchun yangi versiya'),
      siteHost(),
      _t(
        'saytida: AppImage faylini yangisiga almashtiring yoki .deb paketini oʻrnating. Hujjatlaringiz va sozlamalaringiz saqlanib qoladi.',
      ),
    ].join(' ')
  if (mac)
    return _t(
      'Yangi versiya fayli (.dmg) yuklab olinib ochiladi, Kelvara yopiladi. Ochilgan oynada Kelvara belgisini «Applications» («Программы») papkasiga torting va «Replace» («Заменить») tugmasini bosing. Hujjatlaringiz va sozlamalaringiz saqlanib qoladi.',
    )
  return _t(
    'Oʻrnatishdan oldin ochiq hujjatlaringizni saqlang. Dastur yopiladi, yangilanadi va oʻzi qayta ochiladi. Hujjatlaringiz va sozlamalaringiz saqlanib qoladi.',
  )
}

/**
 * There is no `default` on purpose of the types: under strict checks a mode without a case fails
 * to compile, as the function could then end without a string.
 */
export function primaryLabel(mode: Mode, { portable }: Pending): string {
  switch (mode) {
    case 'idle':
      return _t('Yangilash##update')
    case 'downloading':
      return _t('Yuklanmoqda...')
    case 'ready':
      return _t('Hozir oʻrnatish')
    case 'installing':
      return _t('Oʻrnatilmoqda...')
    case 'error':
      return _t('Qayta urinish')
    case 'manual':
      // Matches what the press does: `openPage` takes portable users to the channel and tries the
      // page of the update for others.
      return portable ? _t('Telegram kanalini ochish') : _t('Yuklab olish sahifasi')
    case 'store':
      return _t('Play Marketʼda yangilash')
    case 'apk':
      return _t('Yangi versiyani yuklab olish')
    case 'restart':
      return _t('Qayta ishga tushirish')
  }
}

/** What the status line says where nothing else is to be told. */
export function usualMessage(mode: Mode, { mac }: Pending): string {
  if (mode === 'restart')
    return _t(
      'Yangilanish yuklab olindi. Oʻrnatish uchun Kelvara qayta ishga tushadi — ochiq hujjatlaringizni saqlang.',
    )
  // The empty text matters too, as it wipes what an earlier step left in the status line.
  if (mode !== 'ready') return ''
  return mac
    ? _t('Yangilanish yuklab olindi va tekshirildi.')
    : _t(
        'Yangilanish yuklab olindi va tekshirildi. Hozir oʻrnatishingiz mumkin yoki dasturni yopganingizda oʻzi oʻrnatiladi.',
      )
}

/**
 * Uzbek is the base list in `notes`. Other languages use their own list and fall back to the base
 * when it is missing or empty, so a forgotten translation still shows something.
 */
export function notesOf(update: AvailableUpdate): readonly string[] {
  const language = currentLanguage()
  const own = language === 'uz' ? undefined : update[`notes_${language}`]
  return own?.length ? own : (update.notes ?? [])
}

const MEGABYTE = 1024 * 1024

/**
 * Below one megabyte it gives whole kilobytes and at least 1: 300 bytes round to 0 and are shown
 * as 1. Above, it keeps one decimal: 5,400,000 bytes are 5.15 megabytes, shown as 5.1 in English
 * and 5,1 in the other languages.
 */
export function sizeText(bytes: number): string {
  if (bytes < MEGABYTE) return _t('{n} KB', { n: Math.max(1, Math.round(bytes / 1024)) })
  const size = (bytes / MEGABYTE).toFixed(1)
  return _t('{n} MB', { n: currentLanguage() === 'en' ? size : size.replace('.', ',') })
}
