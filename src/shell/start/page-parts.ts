// The parts of a built page: what its modules bring in with `import()` comes in scripts that share the modules of the page. The
// build lets each `import()` ask `kelvaraPart`, and names all parts in `kelvaraParts` (tools/build.js).

import { expectScript, expectWhenQuiet, loadScriptOnce } from '../base/load-script'
import { publish, published } from '../base/publish'
import { _t } from '../texts/translate'
import { toast } from '../ui/toast'

const scriptOf = (part: string): string => `scripts/${part}.js`

export function startPageParts(): void {
  publish({ kelvaraPart: modulesOf })
  // Their dialogs open without a connection, and at once.
  expectWhenQuiet(() => {
    for (const part of published<readonly string[]>('kelvaraParts') ?? []) expectScript(scriptOf(part))
  })
}

/** The modules of the last of these parts; the others are those that it needs. */
async function modulesOf(parts: readonly string[]): Promise<unknown> {
  try {
    for (const part of parts) await loadScriptOnce(scriptOf(part))
  } catch (error) {
    // Whoever waits for readers of files or for lists of words tells it himself.
    if (parts.at(-1)?.endsWith('-later')) toast(_t('Dasturning bu qismini yuklab boʻlmadi'), 4000)
    throw error
  }
  return published<Record<string, unknown>>('kelvaraModules')?.[parts.at(-1) ?? '']
}
