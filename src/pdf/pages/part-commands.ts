/*
 * Offers taking pages out and splitting as commands. The code for both is loaded only when one is
 * run, and taking out starts with the current page filled in.
 */
import type { PdfCommands } from '../screen/commands'
import type { Go } from '../tools/new-document'

export const partCommands = (go: Go): PdfCommands => ({
  extractPages: {
    label: 'Sahifalarni ajratib olish',
    short: 'Ajratib olish##pages',
    icon: 'extract',
    inReadOnly: true,
    run: async screen => (await import('./parts')).extract(screen, `${screen.view.current}`, go),
  },
  splitPdf: {
    label: 'PDFʼni boʻlish',
    icon: 'splitP',
    inReadOnly: true,
    run: async screen => (await import('./parts')).split(screen),
  },
})
