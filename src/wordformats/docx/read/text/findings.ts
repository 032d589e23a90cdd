/** What a paragraph learns of its content. */
export interface InlineFindings {
  pageBreaks: number
  /** The size of its largest text, in points; spaces count, too. */
  largest: number
  /** That of letters and signs alone. */
  largestText: number
  /** The bookmark by which tables of contents find the paragraph. */
  bookmark?: string
  hasDrawings?: boolean
  /** Some of its letters name what their file says of them. */
  hasOwnLetters?: boolean
}
