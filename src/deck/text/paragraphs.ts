// The text of paragraphs without its formatting.
import type { TextParagraph, TextRun } from './types'

/** A paragraph is a line. */
export const parasText = (paras: readonly TextParagraph[] | undefined): string =>
  (paras ?? []).map(paragraphText).join('\n')

export const paragraphText = ({ runs }: { runs: readonly TextRun[] }): string =>
  runs.map(run => run.t).join('')
