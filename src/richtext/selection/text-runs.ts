// The text of the document as people read it: runs of text nodes with nothing between them that parts words.
// Formatting may cut a word into several nodes; whoever changes or checks words works on runs.
import type { TextPiece } from '../../language/scripts/text-nodes'
import { isInline } from '../model/pieces'
import type { TextSurface } from '../surface/text-surface'
import { selectedCells } from './selected-cells'

/** The runs under a node, or what the range holds of them. */
export function textRuns(root: Node, range?: Range): TextPiece[][] {
  const runs: TextPiece[][] = []
  let run: TextPiece[] = []
  const part = () => {
    if (run.length > 0) runs.push(run)
    run = []
  }
  const visit = (node: Node) => {
    if (range && !range.intersectsNode(node)) return
    if (node instanceof Text) {
      const start = node === range?.startContainer ? range.startOffset : 0
      const end = node === range?.endContainer ? range.endOffset : node.length
      if (start < end) run.push({ node, start, end })
      return
    }
    // The page number of a line of contents stands apart from its words, too.
    const parts = !isInline(node) || (node instanceof Element && node.matches('.tab, .toc-n'))
    if (parts) part()
    node.childNodes.forEach(visit)
    if (parts) part()
  }
  visit(root)
  part()
  return runs
}

/** The selected runs; none for a caret. */
export function selectedRuns(surface: TextSurface): TextPiece[][] {
  const { lastRange } = surface
  if (!lastRange || lastRange.collapsed) return []
  const cells = selectedCells(surface)?.cells
  return cells
    ? cells.flatMap(cell => textRuns(cell))
    : textRuns(lastRange.commonAncestorContainer, lastRange)
}

/** What a run holds between two places of its text. */
export function piecesBetween(run: readonly TextPiece[], from: number, to: number): TextPiece[] {
  const pieces: TextPiece[] = []
  let begin = 0
  for (const { node, start, end } of run) {
    const behind = begin + end - start
    if (from < behind && to > begin)
      pieces.push({ node, start: start + Math.max(0, from - begin), end: end - Math.max(0, behind - to) })
    begin = behind
  }
  return pieces
}

/** The run as it reads without the text that is marked as deleted. */
export const withoutDeleted = (run: readonly TextPiece[]): TextPiece[] =>
  run.filter(({ node }) => !node.parentElement?.closest('del'))

/** The range from the first piece to the last. */
export function rangeOf(pieces: readonly TextPiece[]): Range {
  const range = document.createRange()
  const [first, last] = [pieces[0], pieces.at(-1)]
  if (first) range.setStart(first.node, first.start)
  if (last) range.setEnd(last.node, last.end)
  return range
}

export const textOf = ({ node, start, end }: TextPiece): string => node.data.slice(start, end)

/** The texts of hidden comments stand in the document too, at its end. */
export const isCommentStore = (node: Node): boolean =>
  node instanceof Element && node.classList.contains('cmt-store')
