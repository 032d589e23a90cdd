// The parts of a built page: what its modules bring in with `import()` comes in scripts that share the modules of the page. The
// build lets each `import()` ask `kelvaraPart`, and names all parts in `kelvaraParts` (tools/build.js).

import { expectScript, expectWhenQuiet, loadScriptOnce } from '../base/load-script'
import { publish, published } from '../base/publish'
import { _t } from '../texts/translate'
import { toast } from '../ui/toast'

const scriptOf = (part: string): string => `scripts/${part}.js`

/** Names of parts: the last one is wanted, the others are those that it needs. */
type Parts = readonly string[]

async function load(parts: Parts): Promise<void> {
  // They come side by side, and run in their order.
  for (const part of parts.slice(1)) expectScript(scriptOf(part))
  for (const part of parts) await loadScriptOnce(scriptOf(part))
}

/** Dialogs and tools; the other parts are what files and the spell check need. */
const holdDialogs = (parts: Parts): boolean => /-(later|shared)$/.test(parts.at(-1) ?? '')

export function startPageParts(): void {
  publish({ kelvaraPart: modulesOf })
  // All is there when the connection goes, and dialogs open as quickly as if they had come with the page.
  expectWhenQuiet(() => {
    for (const parts of published<readonly Parts[]>('kelvaraParts') ?? [])
      if (holdDialogs(parts))
        load(parts).catch(() => {}) // Whoever asks for one tries again.
      else for (const part of parts) expectScript(scriptOf(part))
  })
}

const loaded = new Set<string>()

async function modulesOf(parts: Parts): Promise<unknown> {
  const wanted = parts.at(-1) ?? ''
  const giveKeys = holdDialogs(parts) && !loaded.has(wanted) ? holdKeys() : undefined
  try {
    await load(parts)
    loaded.add(wanted)
  } catch (cause) {
    const message = _t('Dasturning bu qismini yuklab boʻlmadi')
    // Readers of files and lists of words have somebody who waits for them and tells it.
    if (holdDialogs(parts)) toast(message, 4000)
    throw new Error(message, { cause })
  } finally {
    giveKeys?.()
  }
  return published<Record<string, unknown>>('kelvaraModules')?.[wanted]
}

/** A dialog has the focus so many ms after its script has come. */
const FOCUSED = 50

/** What is typed before a dialog stands is meant for it, not for the document behind it. Where none comes it is typed there. */
function holdKeys(): () => void {
  const held: KeyboardEvent[] = []
  const hold = (event: KeyboardEvent) => {
    if (event.key.length !== 1 || event.ctrlKey || event.metaKey || event.altKey) return
    held.push(event)
    event.preventDefault()
    event.stopImmediatePropagation()
  }
  addEventListener('keydown', hold, true)
  return () =>
    void setTimeout(() => {
      removeEventListener('keydown', hold, true)
      if (held.length === 0) return
      if (document.activeElement?.closest('.modal'))
        document.execCommand('insertText', false, held.map(({ key }) => key).join(''))
      else held.forEach(typeAgain)
    }, FOCUSED)
}

/** The page hears the key and its letter as it would have, and may take either for itself. */
function typeAgain({ key, code, shiftKey }: KeyboardEvent): void {
  const target = document.activeElement ?? document.body
  const init = { bubbles: true, cancelable: true }
  const isLeft =
    target.dispatchEvent(new KeyboardEvent('keydown', { ...init, key, code, shiftKey })) &&
    target.dispatchEvent(new InputEvent('beforeinput', { ...init, inputType: 'insertText', data: key }))
  if (isLeft) document.execCommand('insertText', false, key)
}
