// Stands in for the list of screens: the suite as it is with all its editors and readers.
import { OPEN_EXT } from '../../../src/workspace/files/file-types'

export const hasScreen = (): boolean => true
export const canOpen = (): boolean => true
export const openableExtensions = (extensions: readonly string[] = OPEN_EXT): string[] => [...extensions]
export const hasPdfTool = (): boolean => true
