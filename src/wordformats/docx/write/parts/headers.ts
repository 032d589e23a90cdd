// Headers and footers. Those that the file came with go back as they were until the user changes them; changed
// ones are written from their fragments, which are laid out beside the page for as long as that takes.

import type { HeaderFooterSettings } from '../../../../richtext/model/page-settings'
import { h } from '../../../../shell/base/dom'
import { part, v } from '../../markup'
import { type Draft, MAIN_PART } from '../story'
import { writeStory } from '../text/flow'
import { fieldXml } from '../text/runs'

type Kind = 'header' | 'footer'

export interface HeaderReference {
  readonly kind: Kind
  readonly type: string
  readonly id: string
}

/** Makes a part a header or footer of the document. */
export const referTo = ({ file }: Draft, kind: Kind, type: string, name: string): HeaderReference => ({
  kind,
  type,
  id: file.relate(MAIN_PART, kind, name),
})

function addHeader(draft: Draft, kind: Kind, type: string, name: string, xml: string): HeaderReference {
  draft.file.add(name, xml, `application/vnd.openxmlformats-officedocument.wordprocessingml.${kind}+xml`)
  return referTo(draft, kind, type, name)
}

/** Whether the settings have headers that are written from their fragments: changed ones, or such as lost their file. */
export const isOwn = (hf: HeaderFooterSettings, source: unknown): boolean => hf.src === 'own' || !source

/** Writes the fragments of the settings. */
export function addOwnHeaders(draft: Draft, page: HTMLElement, hf: HeaderFooterSettings): HeaderReference[] {
  const { diffFirst, header, footer, firstHeader, firstFooter, diffEven, evenHeader, evenFooter } = hf
  const fragments: [kind: Kind, type: string, html: string | undefined][] = [
    ['header', 'default', header],
    ['footer', 'default', footer],
  ]
  if (diffFirst) fragments.push(['header', 'first', firstHeader], ['footer', 'first', firstFooter])
  if (diffEven) fragments.push(['header', 'even', evenHeader], ['footer', 'even', evenFooter])
  return fragments.flatMap(([kind, type, html = ''], index) => {
    // An empty part keeps the first page free of what the others show.
    if (!html && !diffFirst && !diffEven) return []
    const name = `word/${kind}${index + 1}.xml`
    const content = laidOut(draft, page, html, root => writeStory({ draft, part: name, root }).join(''))
    const root = kind === 'header' ? 'w:hdr' : 'w:ftr'
    return [addHeader(draft, kind, type, name, part(root, content, ['w', 'r', 'wp', 'a', 'pic']))]
  })
}

/** Lays a fragment out as wide as the text, in the font of the page. */
export function laidOut<Result>(
  { column }: Pick<Draft, 'column'>,
  page: HTMLElement,
  html: string,
  measure: (root: HTMLElement) => Result,
): Result {
  const { fontFamily, fontSize } = getComputedStyle(page)
  const box = h('div', {
    class: 'page',
    html,
    style: {
      position: 'absolute',
      left: '-100000px',
      top: '0',
      visibility: 'hidden',
      width: `${column}px`,
      minHeight: '0',
      padding: '0',
      fontFamily,
      fontSize,
    },
  })
  ;(page.parentElement ?? document.body).append(box)
  try {
    return measure(box)
  } finally {
    box.remove()
  }
}

/** The older form of page numbering: a centred number in the footer. */
export const addPageNumber = (draft: Draft): HeaderReference =>
  addHeader(
    draft,
    'footer',
    'default',
    'word/footer_pn.xml',
    part('w:ftr', `<w:p><w:pPr>${v('jc', 'center')}</w:pPr>${fieldXml('', 'PAGE', '1')}</w:p>`, ['w', 'r']),
  )
