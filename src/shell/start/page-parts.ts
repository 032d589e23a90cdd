// The parts of a built page: what its modules bring in with `import()` comes in scripts that share the modules of the page. The
// build lets each `import()` ask `kelvaraPart`, and names all parts in `kelvaraParts` (tools/build.js).

import { expectScript, expectWhenQuiet, loadScriptOnce } from '../base/load-script'
import { publish, published } from '../base/publish'
import { _t } from '../texts/translate'
import { controlsIn } from '../ui/focus'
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

/** A dialog comes at once with its script, and has chosen its first field so many ms later. */
const FOCUSED = 40

/** What a browser does with a key that the page leaves to it: the kind of its change, and the command for it. */
const CHANGES: Readonly<Record<string, readonly [inputType: string, command: string]>> = {
  Enter: ['insertParagraph', 'insertParagraph'],
  Backspace: ['deleteContentBackward', 'delete'],
  Delete: ['deleteContentForward', 'forwardDelete'],
}

/**
 * What is typed before a dialog stands is meant for it, not for the document behind it. Where none comes it is typed there.
 * Keys that change or leave what was typed wait with it: before it they would meet something else.
 */
function holdKeys(): () => void {
  const held: KeyboardEvent[] = []
  const hold = (event: KeyboardEvent) => {
    const { key, ctrlKey, metaKey, altKey } = event
    const waits = key.length === 1 || key in CHANGES || /^(Tab|Arrow)/.test(key)
    // No key overtakes another one.
    const follows = held.length > 0 && /^(Page|Home|End|Escape)/.test(key)
    if (ctrlKey || metaKey || altKey || !(waits || follows)) return
    held.push(event)
    event.preventDefault()
    event.stopImmediatePropagation()
  }
  addEventListener('keydown', hold, true)
  const give = () => {
    removeEventListener('keydown', hold, true)
    removeEventListener('pointerdown', give, true)
    held.splice(0).forEach(typeAgain)
  }
  return () => {
    // The time begins when the dialog stands, however long a weak phone builds it.
    setTimeout(() => setTimeout(give, FOCUSED))
    // Who presses a button there has typed before.
    addEventListener('pointerdown', give, true)
  }
}

/** The page hears the key and its change as it would have, and may take either for itself. */
function typeAgain({ key, code, shiftKey }: KeyboardEvent): void {
  const init = { bubbles: true, cancelable: true }
  const pressed = new KeyboardEvent('keydown', { ...init, key, code, shiftKey })
  if (!(document.activeElement ?? document.body).dispatchEvent(pressed)) return
  // The key may have opened the text that takes it.
  const target = document.activeElement ?? document.body
  if (key === 'Tab') moveFocus(shiftKey)
  else if (/^(Arrow|Home|End)/.test(key)) moveCaret(key, shiftKey)
  else if (!/^(Page|Escape)/.test(key)) {
    // A dialog without a field takes no letters. The selection is still in the text behind it, which would get them.
    if (!target.matches('input, textarea, :read-write')) return
    const [inputType, command] = CHANGES[key] ?? ['insertText', 'insertText']
    const data = key.length === 1 ? key : null
    if (target.dispatchEvent(new InputEvent('beforeinput', { ...init, inputType, data })))
      document.execCommand(command, false, data ?? undefined)
  }
}

function moveFocus(backwards: boolean): void {
  const controls = controlsIn(document.activeElement?.closest('.modal') ?? document.body)
  const at = controls.findIndex(control => control.matches(':focus'))
  controls.at(at + (backwards ? -1 : 1))?.focus()
}

function moveCaret(key: string, extend: boolean): void {
  const direction = /Left|Up|Home/.test(key) ? 'backward' : 'forward'
  const step = /Up|Down/.test(key) ? 'line' : /Home|End/.test(key) ? 'lineboundary' : 'character'
  getSelection()?.modify(extend ? 'extend' : 'move', direction, step)
}
