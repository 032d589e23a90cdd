// Files that ship with the suite as small scripts, since a page opened from the disk can't fetch anything.
import { loadScriptOnce } from '../shell/base/load-script'
import { published } from '../shell/base/publish'

const DATA = 'kelvaraPdfData'

export async function shippedFile(name: string): Promise<Uint8Array<ArrayBuffer>> {
  const held = () => published<Record<string, string>>(DATA)?.[name]
  if (held() === undefined) await loadScriptOnce(`pdf-data/${name}.js`)
  const text = held()
  if (text === undefined) throw new Error(name)
  return Uint8Array.from(atob(text), sign => sign.charCodeAt(0))
}
