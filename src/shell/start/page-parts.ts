// The parts of a built page: what its modules bring in with `import()` comes in scripts that share the modules of the page. The
// build lets each `import()` ask `kelvaraPart`, and names all parts in `kelvaraParts` (tools/build.js).

import { expectScript, expectWhenQuiet, loadScriptOnce } from '../base/load-script'
import { publish, published } from '../base/publish'
import { _t } from '../texts/translate'
import { toast } from '../ui/toast'

const scriptOf = (part: string): string => `scripts/${part}.js`

/** Dialogs and tools; the other parts are what files and the spell check need. */
const holdsDialogs = (part: string | undefined): boolean => part?.endsWith('-later') === true

export function startPageParts(): void {
  publish({ kelvaraPart: modulesOf })
  // All is there when the connection goes, and dialogs open as quickly as if they had come with the page.
  expectWhenQuiet(() => {
    for (const part of published<readonly string[]>('kelvaraParts') ?? [])
      if (holdsDialogs(part))
        loadScriptOnce(scriptOf(part)).catch(() => {}) // Whoever asks for one tries again.
      else expectScript(scriptOf(part))
  })
}

/** The modules of the last of these parts; the others are those that it needs. */
async function modulesOf(parts: readonly string[]): Promise<unknown> {
  try {
    for (const part of parts) await loadScriptOnce(scriptOf(part))
  } catch (error) {
    // Readers of files and lists of words have somebody who waits for them and tells it.
    if (holdsDialogs(parts.at(-1))) toast(_t('Dasturning bu qismini yuklab boʻlmadi'), 4000)
    throw error
  }
  return published<Record<string, unknown>>('kelvaraModules')?.[parts.at(-1) ?? '']
}
