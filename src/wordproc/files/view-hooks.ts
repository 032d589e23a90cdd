// What the touch view works the page with from outside, under the name KelvaraDocView. It begins once the document
// is shown: then `ready` is set, and the event "kelvara:docready" tells it.
import type { PickOptions } from '../../editor/picture-files'
import { pageDims } from '../../richtext/model/page-settings'
import { publish } from '../../shell/base/publish'
import type { Editor } from '../editing/editor'
import { currentPage } from '../layout/page-view'
import { setZoom } from '../layout/zoom'
import { pickPicture } from '../pictures/insert-picture'

export interface ViewHooks {
  /** Added by the touch view: the zoom at which a document on such paper opens; 0 leaves it to the page. */
  initialZoom?: (pageWidth: number) => number
  ready: boolean
  /** Another window holds the document, or it is read on a phone: nothing can be typed until both have ended. */
  setReadOnly(on: boolean): void
  setReading(on: boolean): void
}

export function publishViewHooks(editor: Editor): ViewHooks {
  const held = { readOnly: false, reading: false }
  const hold = (why: Partial<typeof held>) => {
    Object.assign(held, why)
    editor.root.contentEditable = `${!held.readOnly && !held.reading}`
  }
  const hooks = {
    get zoom() {
      return editor.zoom
    },
    setZoom: (zoom: number) => setZoom(editor, zoom),
    pageDims: () => pageDims(editor.settings),
    editor: editor.root,
    docArea: editor.desk,
    pageWrap: editor.wrap,
    pageStarts: () => [...editor.pageStarts],
    currentPage: () => currentPage(editor),
    pickImage: (options?: PickOptions) => pickPicture(editor, options),
    ready: false,
    setReadOnly: (readOnly: boolean) => hold({ readOnly }),
    setReading: (reading: boolean) => hold({ reading }),
  }
  publish({ KelvaraDocView: hooks })
  return hooks
}
