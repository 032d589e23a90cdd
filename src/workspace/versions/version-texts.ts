// How a version is described to the user.
import { _t, currentLanguage, tryT } from '../../shell/texts/translate'

const two = (part: number): string => String(part).padStart(2, '0')

/** Local time to the second; today's without the date. */
export function fmtWhen(ms: number, now = new Date()): string {
  const when = new Date(ms)
  const time = [when.getHours(), when.getMinutes(), when.getSeconds()].map(two).join(':')
  if (when.toDateString() === now.toDateString()) return _t('Bugun, {time}', { time })
  return `${two(when.getDate())}.${two(when.getMonth() + 1)}.${when.getFullYear()}, ${time}`
}

/** A size in characters, shown as bytes with the decimal sign of the interface language. */
export function fmtSize(size: number): string {
  if (size < 1024) return `${size} B`
  const mega = size >= 1024 * 1024
  const number = (size / (mega ? 1024 * 1024 : 1024)).toFixed(mega || size < 10_240 ? 1 : 0)
  const text = currentLanguage() === 'en' ? number : number.replace('.', ',')
  return `${text} ${mega ? 'MB' : 'KB'}`
}

/** Reasons are stored in Uzbek, whatever the interface spoke at that time. */
export const shownReason = (reason: string): string => tryT(reason) ?? reason
