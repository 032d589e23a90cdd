// Stands in for the suite's list of screens once all of them are there.
import { OPEN_EXT } from '../../../src/workspace/files/file-types'

export const hasScreen = (): boolean => true
export const openableExtensions = (): readonly string[] => OPEN_EXT
