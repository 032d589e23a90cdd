// Whoever stores a file for an editor tells its page which kind is coming: what reads it can get ready while the page is still
// being built.
import { readSetting, removeSetting, writeSetting } from '../../shell/base/settings-store'

const KEY = 'kelvara.coming'

export const tellComing = (id: string, ext: string): void => void writeSetting(KEY, `${ext} ${id}`)

/** The kind of the file that this page is about to read, as far as it was told. It is told once. */
export function comingFile(): string | undefined {
  const [ext, id] = (readSetting(KEY) ?? '').split(' ')
  if (!id || id !== new URLSearchParams(location.search).get('id')) return undefined
  removeSetting(KEY)
  return ext
}
