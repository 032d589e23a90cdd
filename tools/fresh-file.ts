// Runs before each file of tests in Node. The files of a worker share its modules, so that these load once; what a file has
// settled for itself ends here.
import { vi } from 'vitest'
import { settleLanguage } from '../src/shell/texts/translate'

vi.restoreAllMocks()
vi.unstubAllGlobals()
vi.useRealTimers()
settleLanguage('uz')
