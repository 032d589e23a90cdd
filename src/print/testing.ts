// The two PDF libraries at hand in a browser test, where no script can be loaded.
import * as writer from '@cantoo/pdf-lib'
import * as engine from 'pdfjs-dist/legacy/build/pdf.mjs'
import 'pdfjs-dist/legacy/build/pdf.worker.mjs'
import { publish } from '../shell/base/publish'

/** A test has no script that a worker could start from either: the engine works on the page. */
function worker(): void {
  if (typeof document === 'undefined') throw new Error('No worker')
}

export const publishPdfLibraries = (): void =>
  publish({
    KelvaraPdfEngine: engine,
    KelvaraPdfWriter: writer,
    kelvaraWorkers: { 'pdf-worker': worker },
  })
