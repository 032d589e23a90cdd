// Headers and footers, laid out beside the page for as long as they are written.
import type { ExportSettings } from '../../../richtext/model/page-settings'
import { laidOut, PAGE_NUMBER } from '../../docx/write/parts/headers'
import { type Block, type Draft, joinBlocks } from './draft'

/** The fragments of the settings, by the words that begin them in the file. */
export function headerFragments({ hf, pageNumbers }: ExportSettings): [word: string, html: string][] {
  if (!hf) return pageNumbers ? [['footer', PAGE_NUMBER]] : []
  const { diffFirst, header = '', footer = '', firstHeader = '', firstFooter = '' } = hf
  const { diffEven, evenHeader = '', evenFooter = '' } = hf
  // Of pages that face each other, those at the right have odd numbers.
  const all: [string, string][] = [
    [diffEven ? 'headerr' : 'header', header],
    [diffEven ? 'footerr' : 'footer', footer],
  ]
  const even: [string, string][] = [
    ['headerl', evenHeader],
    ['footerl', evenFooter],
  ]
  // An empty one keeps the first page free of what the others show.
  const first: [string, string][] = [
    ['headerf', firstHeader],
    ['footerf', firstFooter],
  ]
  return [...all.filter(([, html]) => html), ...(diffEven ? even : []), ...(diffFirst ? first : [])]
}

export function headersRtf(draft: Draft, settings: ExportSettings): string {
  const column = settings.pw - settings.ml - settings.mr
  const groups = headerFragments(settings).map(([word, html]) =>
    laidOut({ column }, draft.page, html, root => {
      const out: Block[] = []
      draft.walk({ draft, out, depth: 0 }, root)
      return `{\\${word} ${joinBlocks(out) || '\\pard\\plain\\par\n'}}\n`
    }),
  )
  return (settings.hf?.diffFirst ? '\\titlepg\n' : '') + groups.join('')
}
