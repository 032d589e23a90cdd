// The two PDF libraries at hand in a browser test, where no script can be loaded.
import * as writer from '@cantoo/pdf-lib'
// biome-ignore lint/style/noRestrictedImports: a folder of the package, not one of ours
import * as engine from 'pdfjs-dist/legacy/build/pdf.mjs'
// biome-ignore lint/style/noRestrictedImports: the same
import 'pdfjs-dist/legacy/build/pdf.worker.mjs'
import { publish } from '../shell/start/publish'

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
