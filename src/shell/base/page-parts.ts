// The parts of a built page: what its modules bring in with `import()` comes in scripts that share the modules of the page. The
// build lets each `import()` ask `kelvaraPart` (tools/build.js).

import { loadScriptOnce } from './load-script'
import { publish, published } from './publish'

export function startPageParts(): void {
  publish({
    /** The modules of the last of these parts; the others are those that it needs. */
    async kelvaraPart(parts: readonly string[]): Promise<unknown> {
      for (const part of parts) await loadScriptOnce(`scripts/${part}.js`)
      return published<Record<string, unknown>>('kelvaraModules')?.[parts.at(-1) ?? '']
    },
  })
}
