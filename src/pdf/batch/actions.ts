// What can be done to many files at once: each action makes new bytes of a plain file.
import { encryptPdf } from '../crypt/encrypt'
import { EVERYTHING } from '../crypt/permissions'
import type { PdfDocument } from '../lib/engine'
import { withoutHidden } from '../protect/hidden'
import { recognised } from '../recognise/recognise'
import { acrossPage, numberPlace } from '../stamps/numbers'
import { stamped } from '../stamps/stamp-pages'
import { lighter } from '../tools/lighter'
import type { Tell } from '../tools/progress'

/**
 * A table of actions, each of which turns the unprotected bytes of one file into new bytes. The
 * caller fills a job for every file, and an action takes from it only what it needs: the bytes,
 * the open document, the user's text, the progress callback or the abort signal. Putting the
 * protection back is left to the caller.
 */
export interface Job {
  plain: Uint8Array
  pdf: PdfDocument
  /** What the user wrote for the action. */
  text: string
  tell: Tell
  signal: AbortSignal
}

export interface BatchAction {
  label: string
  /** What the user has to write for it. */
  asks?: string
  run(job: Job): Promise<Uint8Array>
}

const MIDDLE = { longest: 1754, quality: 0.7 }
const SIZE = 10

/**
 * Indexes count from 0, so a document of 3 pages gives [0, 1, 2].
 */
const allPages = ({ numPages }: PdfDocument): number[] => Array.from({ length: numPages }, (_, i) => i)

export const batchActions = {
  compress: {
    label: 'Hajmini kichraytirish',
    run: ({ plain, tell }) => lighter(plain, MIDDLE, tell),
  },
  numbers: {
    label: 'Sahifalarni raqamlash',
    run: ({ plain, pdf, tell }) =>
      stamped(
        plain,
        allPages(pdf),
        {
          ink: { color: '#111827' },
          // Turns the index into the number people expect: index 0 is printed as "1".
          textAt: at => `${at + 1}`,
          // The width is scaled by the letter size, so 1.2 becomes 12.
          placeAt: (page, { width }) => ({ ...numberPlace('bc', page, width * SIZE, SIZE), size: SIZE }),
        },
        tell,
      ),
  },
  watermark: {
    label: 'Suv belgisi qoʻyish',
    asks: 'Suv belgisi matni',
    run: ({ plain, pdf, text, tell }) =>
      stamped(
        plain,
        allPages(pdf),
        {
          ink: { color: '#64748b', opacity: 0.18 },
          // Each page gets the same text, whatever its index.
          textAt: () => text,
          placeAt: (page, { width }) => acrossPage(page, width, true),
        },
        tell,
      ),
  },
  clean: {
    label: 'Yashirin maʼlumotlardan tozalash',
    run: ({ plain }) => withoutHidden(plain, new Set(['meta', 'js', 'files', 'layers'])),
  },
  protect: {
    label: 'Parol qoʻyish',
    asks: 'Ochish paroli',
    run: ({ plain, text }) => encryptPdf(plain, { user: text, owner: '', permissions: EVERYTHING }),
  },
  ocr: {
    label: 'Skanerlardagi matnni tanib olish',
    async run({ plain, pdf, tell, signal }) {
      const choice = { pages: allPages(pdf), languages: ['uzb', 'uzb_cyrl'] as const }
      // Files without scans stay as they are, and go along with the others.
      return (await recognised(plain, pdf, choice, tell, signal))?.bytes ?? plain
    },
  },
} satisfies Record<string, BatchAction>

/**
 * Because the table uses satisfies and no type annotation, its keys stay literal, and a new action
 * joins this type by itself.
 */
export type BatchName = keyof typeof batchActions
