/*
 * Offers the work on many files even when no document is open, and loads its code only when run.
 */
import type { PdfCommands } from '../screen/commands'
import { attempt } from '../tools/attempt'

export const batchCommands: PdfCommands = {
  batch: {
    label: 'Koʻp fayl bilan ishlash',
    short: 'Koʻp fayl',
    tip: 'Bir amalni koʻp PDF faylga birdan qoʻllash',
    icon: 'batch',
    withoutDocument: true,
    inReadOnly: true,
    run: () => attempt(async () => (await import('./batch')).workOnMany()),
  },
}
