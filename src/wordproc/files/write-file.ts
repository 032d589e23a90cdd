// The document as a file, in each format that the editor writes.
import type { MacroKeep } from '../../ooxml/macros'
import { retypePackage } from '../../ooxml/retype'
import { writeDocx } from '../../wordformats/docx/write/write-docx'
import { TYPES } from '../../workspace/files/file-types'
import type { DocRecord } from '../../workspace/store/types'
import type { Editor } from '../editing/editor'
import { exportSettings } from '../model/page-settings'
import { docName } from './document-name'
import { webPage } from './web-page'

export type WrittenFormat = 'docx' | 'docm' | 'dotx' | 'html' | 'txt'

/** The format that Ctrl+S writes: macros that a file came with go back with it. */
export const saveExt = (record: DocRecord | undefined): 'docx' | 'docm' => (record?.keep ? 'docm' : 'docx')

export async function writeFile(editor: Editor, ext: WrittenFormat): Promise<Blob> {
  const type = TYPES[ext]?.mime ?? ''
  if (ext === 'html') return new Blob([webPage(editor, docName())], { type: `${type};charset=utf-8` })
  if (ext === 'txt') return new Blob([plainText(editor)], { type: `${type};charset=utf-8` })
  const { srcDocx, keep } = editor.record ?? {}
  const plain = await writeDocx(editor.root, exportSettings(editor.settings, docName()), {
    source: srcDocx && new Uint8Array(srcDocx),
  })
  const bytes = ext === 'docx' ? plain : await retypePackage(plain, ext, keep as MacroKeep | null)
  return new Blob([bytes], { type })
}

/** The text as it is read, with the line ends that every editor of plain text knows. */
function plainText({ root }: Editor): string {
  // biome-ignore lint/performance/useDomNodeTextContent: the page knows which texts stand on lines of their own
  return root.innerText.replace(/\r?\n/g, '\r\n')
}
