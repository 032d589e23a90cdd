// The PDF screen in a browser test: with both libraries at hand, and an open document.
import * as writer from '@cantoo/pdf-lib'
import { publishPdfLibraries } from '../print/testing'
import { Store } from '../workspace/store/documents'
import { readFile } from './file/opening/read-file'
import { showFile } from './file/opening/show-file'
import type { PdfScreen } from './screen/screen'
import { createScreen } from './start/create-screen'
import './view/view.css'
import './view/layers/fields.css'

/** A document of empty pages, 300 × 400 points each. */
export async function emptyPages(count: number): Promise<Uint8Array> {
  const document = await writer.PDFDocument.create()
  for (let i = 0; i < count; i++) document.addPage([300, 400])
  return document.save()
}

/**
 * Sets up a screen in the order its parts depend on: first the libraries, then a box of 600 × 500
 * pixels, then the screen inside it, then the file. The whole body is replaced, so elements of a
 * screen opened earlier on the same page are gone.
 */
export async function openScreen(bytes: Uint8Array): Promise<PdfScreen> {
  publishPdfLibraries()
  document.body.innerHTML = '<div style="position:relative;width:600px;height:500px"></div>'
  const screen = createScreen(document.body.firstElementChild as HTMLElement)
  const file = await readFile(bytes)
  if (!file) throw new Error('No password')
  // The record gets its own copy. The slice also makes the buffer exactly as long as the bytes,
  // even when they are a view into a larger one.
  screen.record = { id: Store.newId(), type: 'pdf', name: 'Shartnoma', pdfData: bytes.slice().buffer }
  await showFile(screen, file, { page: 1, protection: null, marks: [], changed: false })
  return screen
}
