// What the pages publish of the workspace, for the shells and for other windows. Modules import the parts.
import { native } from '../shell/base/native'
import { attachAutosave } from './autosave/attach'
import { isBackgroundFrame } from './autosave/background/background-frame'
import { handleName, openFile, saveFile } from './files/file-io'
import {
  baseName,
  DOC_EXT,
  extOf,
  isMacroExt,
  isTemplateExt,
  OOXML,
  OPEN_EXT,
  SHEET_EXT,
  SLIDE_EXT,
  TYPES,
  typeOfExt,
} from './files/file-types'
import { importAndOpen } from './files/import-open'
import { sniff } from './files/recognise'
import { hashStr } from './store/content-hash'
import { fmtSize, fmtWhen } from './versions/version-texts'

export { Store } from './store/documents'
export { DocLock } from './store/lock'

export const FileIO = {
  openFile,
  saveFile,
  extOf,
  baseName,
  handleName,
  // A getter, so that native() is asked at each reading; a plain field would keep the answer from
  // the moment this module loaded.
  get native() {
    return native()
  },
  sniff,
  typeOfExt,
  importAndOpen,
  OPEN_EXT,
  SHEET_EXT,
  DOC_EXT,
  SLIDE_EXT,
  OOXML,
  isTemplateExt,
  isMacroExt,
  TYPES,
}

/**
 * The keys are what users of the published object rely on: attachAutosave goes by the name attach
 * here.
 */
export const Autosave = {
  attach: attachAutosave,
  fmtSize,
  fmtWhen,
  hashStr,
  // Also worked out at each reading, not once at loading.
  get BG() {
    return isBackgroundFrame()
  },
}
