// Old browsers pack in code, which is a script of its own. They fetch it with the script that writes files.
import { expectScript } from '../base/load-script'

export const IN_CODE = 'scripts/deflate-in-code.js'

/** For documents that are saved when the connection is gone. */
export function expectDeflate(): void {
  try {
    new CompressionStream('deflate-raw')
  } catch {
    expectScript(IN_CODE)
  }
}
