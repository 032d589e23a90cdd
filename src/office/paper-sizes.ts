// The sizes of paper that documents and sheets are printed on.

export type PaperName = 'A3' | 'A4' | 'A5' | 'Letter' | 'Legal'

/** In mm, upright. */
export const PAPER_MM: Readonly<Record<PaperName, readonly [width: number, height: number]>> = {
  A4: [210, 297],
  A5: [148, 210],
  A3: [297, 420],
  Letter: [215.9, 279.4],
  Legal: [215.9, 355.6],
}

export const MM_PER_INCH = 25.4
