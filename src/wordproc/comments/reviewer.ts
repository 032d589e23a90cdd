// Who comments and corrects: one name for comments and tracked changes, asked for once.
import { readSetting, writeSetting } from '../../shell/base/settings-store'
import { _t } from '../../shell/texts/translate'
import { prompt } from '../../shell/ui/modal'
import type { Editor } from '../editing/editor'

const KEY = 'kelvara.author'

/** The name as it stands now; whoever has given none is "a user". */
export const me = (): string => readSetting(KEY) || _t('Foydalanuvchi')

/** The name, after asking for it where it is missing. The selection stays. */
export async function ensureAuthor(editor: Editor): Promise<string> {
  const known = readSetting(KEY)
  if (known) return known
  const selected = editor.lastRange?.cloneRange() ?? null
  const answer = await prompt(_t('Ismingiz'), _t('Sharh va tuzatishlarda koʻrinadigan ism'))
  const name = answer?.trim() || _t('Foydalanuvchi')
  writeSetting(KEY, name)
  editor.lastRange = selected
  return name
}

/** The time as comments and changes keep it. */
export const nowIso = (): string => new Date().toISOString().replace(/\.\d+/, '')

/** A kept time as the clock here shows it; empty for what is no time. */
export function fmtWhen(time: string | undefined): string {
  const date = new Date(time ?? '')
  if (Number.isNaN(date.getTime())) return ''
  const two = (part: number) => `${part}`.padStart(2, '0')
  const day = [two(date.getDate()), two(date.getMonth() + 1), `${date.getFullYear()}`.padStart(4, '0')]
  return `${day.join('.')} ${two(date.getHours())}:${two(date.getMinutes())}`
}
