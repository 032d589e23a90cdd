// Dictionary packs: further dictionaries from the maker's site, kept in the object database. A pack is taken
// over only when its digest is right and it opens; one that fails costs no other.
import { readSetting, writeSetting } from '../../shell/base/settings-store'
import { _t } from '../../shell/texts/translate'
import { type ObjectStore, objectStore } from '../object-store'
import { isRecord } from '../scripts/text-service'
import { fetchPackFile, packFolder, unpackDictionary } from './dictionary-files'
import type { DictionaryText, Engine } from './engine'

interface StoredPack {
  id: string
  version: string | number | undefined
  sha512: string
  /** The file as downloaded. */
  data: ArrayBuffer | Uint8Array<ArrayBuffer>
  title: string
  date: number
}

const store: ObjectStore<StoredPack> = objectStore('kelvara-imlo', 'packs')
const lastCheck = 'kelvara.imlo.lastCheck'
const day = 86_400_000
const largestPack = 8 * 1024 * 1024
const knownFormat = 1

const bytesOf = (data: StoredPack['data']) =>
  new Uint8Array(data instanceof ArrayBuffer ? data : data.slice().buffer)

/** The texts of all installed packs that open. */
export async function readInstalledPacks(): Promise<DictionaryText[]> {
  const texts: DictionaryText[] = []
  const packs = await store.all().catch((error: unknown) => {
    console.warn('The dictionary packs could not be read', error)
    return []
  })
  for (const { id, version, data } of packs)
    try {
      texts.push({ id, text: await unpackDictionary(bytesOf(data)), ver: versionText(version) })
    } catch (error) {
      console.warn(`The dictionary pack ${id} could not be opened`, error)
    }
  return texts
}

const versionText = (version: StoredPack['version']) => (version === undefined ? undefined : String(version))

// ---- The list on the site

interface ListedPack {
  readonly id: string
  readonly file: string
  readonly sha512: string
  readonly version: string | number | undefined
  readonly title: string
  /** False: kept up to date once installed, never installed by an update. */
  readonly auto: boolean
  readonly bytes: number
}

/** The entry as far as this version of the app can use it. */
function readEntry(entry: unknown): ListedPack[] {
  if (!isRecord(entry)) return []
  const { id, file, sha512, version, title, bytes, format = knownFormat, auto } = entry
  if (typeof id !== 'string' || typeof file !== 'string' || typeof sha512 !== 'string') return []
  if (!id || !file || !sha512 || Number(format) > knownFormat) return []
  return [
    {
      id,
      file,
      sha512,
      version: typeof version === 'number' || typeof version === 'string' ? version : undefined,
      title: typeof title === 'string' && title ? title : id,
      auto: auto !== false,
      bytes: Number(bytes) || 0,
    },
  ]
}

async function readList(): Promise<ListedPack[]> {
  const list: unknown = JSON.parse(new TextDecoder().decode(await fetchPackFile('manifest.json')))
  const packs = isRecord(list) ? list['packs'] : undefined
  return Array.isArray(packs) ? packs.flatMap(readEntry) : []
}

// ---- Updating

export interface PackUpdate {
  /** "id version" of each pack that was installed. */
  readonly installed: string[]
  readonly removed: string[]
  /** What ended the update early, for the user. */
  error: string | null
  /** Whether the list could be read. */
  checked: boolean
}

/** Brings the installed packs in line with the site's list; with `force` all are fetched again. */
export async function updatePacks(engine: Engine, force: boolean): Promise<PackUpdate> {
  const result: PackUpdate = { installed: [], removed: [], error: null, checked: false }
  try {
    if (navigator.onLine === false) throw new Error(_t('Internet aloqasi yoʻq'))
    const listed = await readList()
    result.checked = true
    writeSetting(lastCheck, String(Date.now()))
    const installed = new Map((await store.all()).map(pack => [pack.id, pack]))
    for (const pack of listed) {
      const before = installed.get(pack.id)
      const same = before?.version === pack.version && before?.sha512 === pack.sha512
      if ((!before && !pack.auto) || (before && same && !force) || pack.bytes > largestPack) continue
      await install(engine, pack)
      result.installed.push([pack.id, pack.version].join(' ').trim())
    }
    const ids = new Set(listed.map(({ id }) => id))
    for (const id of installed.keys()) {
      if (ids.has(id)) continue
      await store.delete(id)
      engine.removeDict(id)
      result.removed.push(id)
    }
  } catch (error) {
    result.error = error instanceof Error ? error.message : String(error)
  }
  return result
}

async function install(engine: Engine, pack: ListedPack): Promise<void> {
  const { id, file, sha512, version, title } = pack
  const data = await fetchPackFile(file, sha512)
  const text = await unpackDictionary(data)
  await store.put({ id, version, sha512, data: data.buffer, title, date: Date.now() })
  engine.addDict(id, text, versionText(version))
}

/** Whether the automatic check is due: once a day, with a connection and a site to ask. */
export function isCheckDue(): boolean {
  const last = Number(readSetting(lastCheck)) || 0
  return packFolder() !== undefined && navigator.onLine !== false && Date.now() - last >= day
}
