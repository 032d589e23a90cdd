// Where dictionaries come from: the built-in one beside the page, packs from the maker's site.

import { loadScriptOnce } from '../../shell/base/load-script'
import { native } from '../../shell/base/native'
import { published } from '../../shell/base/publish'
import { APP } from '../../shell/start/config'
import { _t } from '../../shell/texts/translate'

type Bytes = Uint8Array<ArrayBuffer>

const baseFile = 'imlo/uz-base.dic.gz'
/** The same bytes in a script: pages opened from the disk may run their neighbours but not read them. */
const baseScript = 'imlo/uz-base.js'

/** The text of a dictionary file, packed or plain. */
export async function unpackDictionary(bytes: Bytes): Promise<string> {
  const packed = bytes[0] === 0x1f && bytes[1] === 0x8b
  if (!packed && bytes[0] !== 0x23) throw new Error(_t('Lugʻat fayli buzilgan'))
  if (!packed) return new TextDecoder().decode(bytes)
  if (typeof DecompressionStream === 'undefined') throw new Error(_t('Brauzer siqilgan faylni ocha olmaydi'))
  const unpacked = new Blob([bytes]).stream().pipeThrough(new DecompressionStream('gzip'))
  return new Response(unpacked).text().catch(() => {
    throw new Error(_t('Lugʻat fayli buzilgan'))
  })
}

/** The built-in dictionary's text. */
export async function readBaseDictionary(): Promise<string> {
  const fromDisk = location.protocol === 'file:'
  return unpackDictionary(fromDisk ? await readScript() : await readFile().catch(readScript))
}

async function readFile(): Promise<Bytes> {
  const response = await fetch(baseFile)
  if (!response.ok) throw new Error(`HTTP ${response.status}`)
  return new Uint8Array(await response.arrayBuffer())
}

async function readScript(): Promise<Bytes> {
  await loadScriptOnce(baseScript).catch(() => {
    throw new Error(_t('Lugʻat fayli topilmadi'))
  })
  const text = atob(published<string>('kelvaraDictionary') ?? '')
  const bytes = new Uint8Array(text.length)
  for (let at = 0; at < text.length; at++) bytes[at] = text.charCodeAt(at)
  return bytes
}

// ---- The maker's site

/** Where packs lie: web pages may load from their own origin only. Without a site there are no packs. */
export function packFolder(): string | undefined {
  if (APP.channel === 'web') return `${location.origin}/imlo/`
  return APP.website && `${APP.website.replace(/\/+$/, '')}/imlo/`
}

/** Fetches the pack list or a pack; the bytes must have the digest, if one is given. */
export async function fetchPackFile(name: string, sha512 = ''): Promise<Bytes> {
  if (!/^[\w.-]+$/.test(name)) throw new Error(_t('Notoʻgʻri fayl nomi'))
  const folder = packFolder()
  if (!folder) throw new Error(_t('Lugʻat fayli topilmadi'))
  const bytes = await download(folder + name, sha512)
  if (sha512 && (await digestOf(bytes)) !== sha512.toLowerCase())
    throw new Error(_t('SHA-512 mos kelmadi: {name}', { name }))
  return bytes
}

async function download(url: string, sha512: string): Promise<Bytes> {
  const bridge = native()
  if (bridge?.imloFetch) {
    const answer = await bridge.imloFetch({ url, sha512 })
    if (!answer) throw new Error(_t('Javob yoʻq'))
    if (answer.error !== undefined) throw new Error(answer.error)
    return new Uint8Array(answer.data)
  }
  const response = await fetch(url, { cache: 'no-store' })
  if (!response.ok) throw new Error(`HTTP ${response.status}`)
  return new Uint8Array(await response.arrayBuffer())
}

async function digestOf(bytes: Bytes): Promise<string> {
  const digest = new Uint8Array(await crypto.subtle.digest('SHA-512', bytes))
  return [...digest].map(byte => byte.toString(16).padStart(2, '0')).join('')
}
