// What the phone app's plugins can do. Bytes cross over as Base64 text; every call may fail.
import { phonePlugin } from '../../shell/base/phone-shell'

/**
 * `details` is unknown because the native side decides its shape, so a listener has to narrow it
 * and allow for nothing at all.
 */
type Listen = (event: string, listener: (details: unknown) => void) => unknown

/**
 * One shape for a picked file, the file that launched the app and one that arrives while it runs.
 * All fields are optional, so readers look at `error` first, then `share`, then `data`; a missing
 * name gets a default.
 */
export interface GivenFile {
  name?: string
  data?: string
  error?: string
  /** The id of a shared link that opened the app. */
  share?: string
}

export interface FilePlugin {
  /**
   * `openFile` turns no answer, `cancelled` and missing `data` alike into null, while a rejection
   * is shown as a toast.
   */
  pickFile(request: { mimes: string[] }): Promise<(GivenFile & { cancelled?: boolean }) | undefined>
  getLaunchFile(): Promise<{ file?: GivenFile | null } | undefined>
  print(job: { name: string; landscape: boolean }): Promise<unknown>
  printPdf(job: { name: string; data: string }): Promise<unknown>
  addListener: Listen
}

export interface UiPlugin {
  pagePdf(page: {
    name: string
    landscape: boolean
    wMils?: number
    hMils?: number
  }): Promise<{ data?: string }>
}

export interface UpdatePlugin {
  info(): Promise<{ siteBuild?: boolean; installer?: string; versionCode?: number }>
  playCheck(): Promise<StoreAnswer>
  playStart(options: { immediate: boolean }): Promise<{ type?: string; result?: string }>
  playComplete(): Promise<unknown>
  openUrl(request: { url: string }): Promise<unknown>
  addListener: Listen
}

export interface StoreProgress {
  status?: string
  bytes?: number
  total?: number
  downloaded?: boolean
}

export interface StoreAnswer extends StoreProgress {
  available?: boolean
  versionCode?: number
  type?: 'flexible' | 'immediate'
}

interface Place {
  path: string
  directory: 'DOCUMENTS' | 'CACHE'
}

/**
 * Callers treat the optional fields as possibly missing: without `mtime`, `fileInfo` gives null;
 * without `size`, it gives -1; without `uri`, nothing can be shared.
 */
interface FileSystemPlugin {
  writeFile(file: Place & { data: string; recursive: boolean }): Promise<{ uri?: string }>
  /** The time of the last change, in ms. */
  stat(place: Place): Promise<{ mtime?: number; size?: number } | undefined>
  readFile(place: Place): Promise<{ data?: string }>
  /**
   * One directory covers both paths, so a rename can't move a file from the cache to the
   * documents.
   */
  rename(names: { from: string; to: string; directory: Place['directory'] }): Promise<unknown>
}

interface SharePlugin {
  share(request: { title: string; files: string[]; dialogTitle: string }): Promise<unknown>
}

export interface HttpRequest {
  url: string
  method: 'GET' | 'POST'
  headers: Record<string, string>
  data?: string | object
  responseType?: 'arraybuffer'
  connectTimeout: number
  readTimeout: number
}

interface HttpPlugin {
  request(request: HttpRequest): Promise<{ status: number; data: unknown }>
}

/** The answer, absence included, holds for the life of the page. */
const asked = new Map<string, unknown>()
/**
 * `Partial` makes callers test each method as well as the plugin, since an installed app may lack
 * either. `has` is asked instead of testing the value, so that an absent plugin, stored as
 * `undefined`, isn't looked up again.
 */
function plugin<T>(name: string): Partial<T> | undefined {
  if (!asked.has(name)) asked.set(name, phonePlugin<T>(name))
  return asked.get(name) as Partial<T> | undefined
}

/**
 * Needed when the published plugins change within one page, as between tests; otherwise the old
 * answers stay.
 */
export const forgetPlugins = (): void => asked.clear()

export const filePlugin = () => plugin<FilePlugin>('KelvaraFile')
export const uiPlugin = () => plugin<UiPlugin>('KelvaraUi')
export const updatePlugin = () => plugin<UpdatePlugin>('KelvaraUpdate')
export const fileSystem = () => plugin<FileSystemPlugin>('Filesystem')
export const shareSheet = () => plugin<SharePlugin>('Share')
export const httpClient = () => plugin<HttpPlugin>('CapacitorHttp')

/**
 * Plugins may reject with a plain object instead of an `Error`, so its `message` is read too. An
 * empty or non-text message falls back to `String(error)`: a thrown `'No room'` stays as it is,
 * and null becomes `'null'`.
 */
export const messageOf = (error: unknown): string => {
  const message = error instanceof Error ? error.message : (error as { message?: unknown } | null)?.message
  return typeof message === 'string' && message ? message : String(error)
}
