// Documents for tests, written as in `src/richtext/testing.ts`.
import { textWith } from '../richtext/testing'
import { createEditor } from './editing/create-editor'
import type { Editor } from './editing/editor'

export { htmlOf } from '../richtext/testing'

/** An editor on the page with this document. */
export const editorWith = (html: string): Editor =>
  textWith(html, root => createEditor({ root, desk: document.body, wrap: document.body }))
