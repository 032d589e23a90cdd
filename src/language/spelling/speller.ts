// The page's one spelling engine with its dictionaries. Nothing is loaded before somebody needs it; then the
// built-in dictionary and the installed packs come in slices that leave the page responsive.
import { loadForeignWords } from '../foreign/known-words'
import { readBaseDictionary } from './dictionary-files'
import { createEngine } from './engine'
import { isCheckDue, type PackUpdate, readInstalledPacks, updatePacks as update } from './packs'

export const engine = createEngine()

const baseId = 'uz-base'
const untilAutomaticCheck = 20_000

let loading: Promise<boolean> | undefined
let loadMs = 0
let loadError: string | null = null
let updating: Promise<PackUpdate> | undefined

/** True when the dictionaries are loaded, false when that failed; a failed load is not tried again. */
export function ready(): Promise<boolean> {
  loading ??= load()
  return loading
}

export const isReady = (): boolean => engine.stemCount > 0

async function load(): Promise<boolean> {
  const started = performance.now()
  try {
    const [text] = await Promise.all([readBaseDictionary(), loadForeignWords()])
    await engine.addDictsAsync([{ id: baseId, text }, ...(await readInstalledPacks())])
  } catch (error) {
    loadError = error instanceof Error ? error.message : String(error)
    console.warn('The spelling dictionary could not be loaded:', loadError)
    return false
  }
  void engine.prepareSuggestions()
  loadMs = Math.round(performance.now() - started)
  setTimeout(checkForPacks, untilAutomaticCheck)
  return true
}

async function checkForPacks(): Promise<void> {
  if (!isCheckDue()) return
  const { error } = await updatePacks()
  if (error) console.info('The dictionary packs could not be updated:', error)
}

/** One update at a time; a call during one gets its result. */
export function updatePacks(force = false): Promise<PackUpdate> {
  updating ??= ready()
    .then(() => update(engine, force))
    .finally(() => {
      updating = undefined
    })
  return updating
}

export interface SpellerInfo {
  readonly stems: number
  readonly dicts: { id: string; ver: string; stems: number }[]
  readonly loadMs: number
  readonly error: string | null
}

export const info = (): SpellerInfo => ({
  stems: engine.stemCount,
  dicts: engine.dicts(),
  loadMs,
  error: loadError,
})
