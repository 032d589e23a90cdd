// The native bridge: the one object through which a page reaches the phone or the desktop it runs on. The
// outside shell puts it on the page as `mavrenNative`; in a browser there is none. Shells differ in age and
// kind, so every member may be missing: test for it at the moment of use.
import { published } from './publish'

export const native = (): NativeBridge | null => published<NativeBridge>('mavrenNative') ?? null

type Bytes = Uint8Array<ArrayBuffer>
/** Nothing means that the user cancelled, or that the shell cannot do it. */
type Answer<T> = Promise<T | null | undefined>
type Unsubscribe = () => void

export interface NativeBridge {
  /** "android" on phones. */
  platform?: string

  /** Lets the user pick a file with one of the extensions (without the dot). */
  openFile?(extensions: readonly string[]): Answer<NativeFile>
  /** Writes a file and gives the place where it stands. */
  saveFile?(file: NativeSave): Answer<string>
  /** How the file at a place that the shell gave stands now, with the time of its last change in ms. */
  fileInfo?(path: string): Answer<{ modified: number; size: number }>
  /** Reads it again. */
  readFile?(path: string): Answer<NativeFile>
  /** Hands a file to the system's share sheet. */
  share?(name: string, data: Uint8Array | ArrayBuffer): Answer<string>
  /** What the app was started with. */
  initialFile?(): Answer<NativeFile | { share: string }>

  /** The outside text service. */
  vivu?(request: { endpoint: string; text: string; token: string }): Answer<BridgeResult<unknown>>
  /** The build has a key of its own for the text service. */
  vivuBuiltin?: boolean
  /** Downloads a dictionary pack. */
  imloFetch?(request: { url: string; sha512: string }): Answer<BridgeResult<Bytes>>

  update?: NativeUpdate
  telemetry?: { getEnabled(): Promise<boolean>; setEnabled(on: boolean): Promise<boolean> }

  // From here on: the desktop shell only.
  appInfo?(): Promise<NativeAppInfo>
  setLang?(language: 'uz' | 'ru' | 'en'): void
  perf?: NativePerformance
  google?: NativeDrive
  present?: NativePresent
  print?: NativePrint
  /** Saves the page as it prints as a PDF file that the user places; true when saved. */
  printToPDF?(options: PrintToPdf): Answer<unknown>
  printHost?: NativePrintHost
}

export interface NativeFile {
  name: string
  /** Full path on a desktop; null on a phone. */
  path: string | null
  data: Bytes
}

export interface NativeSave {
  name: string
  data: Uint8Array | ArrayBuffer
  /** Where an earlier save of this document went. */
  path?: string | null
  ext?: string
  /** Take a free numbered name rather than replace a file. */
  unique?: boolean
}

/** The services never throw: they answer with data, or with an error that the user may read. */
export type BridgeResult<T> =
  { data: T; error?: undefined; code?: undefined } | { data?: undefined; error: string; code?: string }

export interface NativeAppInfo {
  /** Version texts of the shell's parts by their names. */
  [component: string]: string | boolean | undefined
  platform?: string
  os?: string
  arch?: string
  portable?: boolean
  /** False while the shell runs in development. */
  packaged?: boolean
}

export interface NativePerformance {
  hw?: { mem?: number; cores?: number; arch32?: boolean; gpuBad?: boolean }
  /** The mode that the shell was started with. */
  forced?: string
  /** Takes "auto" or a mode; it counts from the shell's next start. */
  set?(choice: string): void
}

// Updates

export interface NativeUpdate {
  check?(): Promise<UpdateState>
  state?(): Promise<UpdateState>
  onAvailable?(listener: (state: UpdateState) => void): Unsubscribe
  onProgress?(listener: (percent: number) => void): Unsubscribe
  openApk?(): Promise<UpdateStep>
  openStore?(): void
  playStart?(options?: { immediate?: boolean }): Promise<UpdateStep & { type?: string; result?: string }>
  playRestart?(): Promise<UpdateStep>
  download?(): Promise<{ downloaded?: boolean; error?: UpdateError }>
  install?(): Promise<UpdateStep>
  getPrefs?(): Promise<{ mode?: UpdateMode; portable?: boolean; mac?: boolean; linux?: boolean }>
  setPrefs?(preferences: { mode: UpdateMode }): Promise<unknown>
}

export type UpdateMode = 'ask' | 'auto' | 'manual'

export interface UpdateError {
  code?: string
  message?: string
}

export interface UpdateStep {
  ok?: boolean
  error?: UpdateError
}

export interface UpdateState {
  current: string
  available?: AvailableUpdate
  /** The update goes through the store, or is a new installer from the site. */
  store?: boolean
  apk?: boolean
  play?: boolean
  downloading?: boolean
  progress?: number
  downloaded?: boolean
  playFailed?: 'failed' | 'canceled'
  playError?: string
  error?: UpdateError
  portable?: boolean
  mac?: boolean
  linux?: boolean
  mode?: UpdateMode
}

export interface AvailableUpdate {
  /** Empty when the store tells only a build number. */
  version: string
  versionCode?: number
  url?: string
  sha512?: string
  size?: number
  downloadSize?: number
  patch?: boolean
  manualOnly?: boolean
  notes?: readonly string[]
  notes_ru?: readonly string[]
  notes_en?: readonly string[]
  date?: string
  playType?: 'flexible' | 'immediate'
  critical?: boolean
}

// The cloud drive: functions that are called without their object

export interface NativeDrive {
  status: () => Promise<BridgeResult<DriveAccount>>
  signIn: (options?: { driveOnly?: boolean }) => Promise<BridgeResult<unknown>>
  signOut: () => Promise<BridgeResult<unknown>>
  upload: (file: {
    name: string
    mime: string
    data: Uint8Array
    fileId: string | null
  }) => Promise<BridgeResult<{ id: string }>>
  list: () => Promise<BridgeResult<DriveFile[]>>
  download: (id: string) => Promise<BridgeResult<{ data: Bytes }>>
}

export interface DriveAccount {
  configured?: boolean
  signedIn?: boolean
  user?: { name?: string; email?: string; picture?: string }
  /** False when the permission for the app's own files is missing. */
  drive?: boolean
}

export interface DriveFile {
  id: string
  name: string
  modifiedTime: string
}

// A show on two screens. The messages belong to the presentation editor.

export interface NativePresent {
  open?(show: { id: string; from: number }): Promise<{ ok?: boolean; reason?: string }>
  send?(message: { t: string }): void
  onMsg?(listener: (message: { t: string }) => void): Unsubscribe
  close?(): void
}

// Printing

export interface NativePrint {
  printers?(): Promise<{ name: string; displayName?: string; isDefault?: boolean }[]>
  run?(job: PrintJob): Promise<{ ok?: boolean; reason?: string }>
  direct?(options: DirectPrintOptions): Promise<{ ok?: boolean; reason?: string }>
  savePdf?(file: { name: string; data: Uint8Array }): Answer<unknown>
  /** The page as it prints. */
  pagePdf?(options: { landscape: boolean }): Answer<Bytes>
}

export type DuplexMode = 'simplex' | 'longEdge' | 'shortEdge'

export interface PrintJob {
  pdf: Uint8Array
  /** Sheets of paper sides in the file. */
  pageCount: number
  deviceName: string
  copies: number
  color: boolean
  duplexMode: DuplexMode
}

export interface DirectPrintOptions {
  deviceName: string
  copies: number
  color: boolean
  landscape: boolean
  /** Sheet size in points. */
  wPt: number
  hPt: number
  duplexMode: DuplexMode
  /** Counted from 0; null for all pages. */
  pageRanges: { from: number; to: number }[] | null
}

export interface PrintToPdf {
  name: string
  landscape: boolean
  pageSize?: string
  widthMicrons?: number
  heightMicrons?: number
}

export interface NativePrintHost {
  job?(id: string): Answer<{ pdf: Bytes; dpi: number }>
  ready?(id: string, result: { pages: number; w: number; h: number } | { error: string }): void
}

// What the phone shell publishes beside the bridge

/** The current print view as a PDF; nothing when the device cannot make one. Paper in thousandths of an inch. */
export type PagePdf = (
  name: string,
  landscape?: boolean,
  paper?: { wMils: number; hMils: number },
) => Answer<Bytes>

export const nativePagePdf = (): PagePdf | null => published<PagePdf>('KelvaraPagePdf') ?? null

/** Hands a whole PDF to the system's print dialog. */
export type PrintPdf = (name: string, data: Uint8Array) => Promise<unknown>

export const nativePrintPdf = (): PrintPdf | null => published<PrintPdf>('KelvaraPrintPdf') ?? null
