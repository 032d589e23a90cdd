// Headers and footers as fragments of the document's HTML. Saving gives the file its own parts back as long
// as the user leaves them alone; the fragments are what the screen shows.
import { type Relationships, relatedPart, relationshipsOf } from '../../../../office/package/package'
import { find, kid } from '../../../../office/xml'
import { gatherLists } from '../../../gather-lists'
import type { ImportedHeaderFooter } from '../../../import-result'
import { type Docx, make, startStory } from '../story'
import { isOn } from './properties'
import { headerReferences, typeOnFirstPage } from './sections'

/** What a fragment may lose of its part. */
const COMPLEX = ['w:drawing', 'w:pict', 'w:tbl', 'w:txbxContent', 'w:object']

const FRAGMENTS = {
  header: { default: 'header', first: 'firstHeader', even: 'evenHeader' },
  footer: { default: 'footer', first: 'firstFooter', even: 'evenFooter' },
} as const

/** The margins of the page have a size of their own: text of the document's usual size says its own here. */
function keepSize({ resolver }: Docx, fragment: HTMLElement): void {
  const { sz } = resolver.base.R
  for (const block of fragment.querySelectorAll('p,li')) {
    const style = block.getAttribute('style') ?? ''
    if (sz && !style.includes('font-size')) block.setAttribute('style', `${style};font-size:${sz}pt`)
  }
}

export function readHeaders(
  docx: Docx,
  relationships: Relationships,
  sections: readonly Element[],
): ImportedHeaderFooter | undefined {
  const settings = docx.office.xml(relatedPart(relationships, 'settings') ?? 'word/settings.xml')
  const diffEven = isOn(kid(settings, 'w:evenAndOddHeaders'))
  const ofFirstPage = typeOnFirstPage(docx.office, relationships, sections)
  const references = headerReferences(sections).filter(({ type }) => !(ofFirstPage && type === 'first'))
  const firsts = headerReferences(sections.slice(0, 1))
    .filter(({ type }) => type === ofFirstPage)
    .map(reference => ({ ...reference, type: 'first' }))
  let result: ImportedHeaderFooter | undefined
  for (const { kind, type, id } of [...references, ...firsts]) {
    const part = relationships.get(id)?.target
    const root = part === undefined ? undefined : docx.office.xml(part)
    if (part === undefined || !root) continue
    result ??= {
      diffFirst: ofFirstPage !== undefined,
      complex: false,
      ...(diffEven && { diffEven }),
    }
    // One that no page shows is only kept for saving.
    if (type === 'even' && !diffEven) continue
    const text = FRAGMENTS[kind][type === 'first' || type === 'even' ? type : 'default']
    if (COMPLEX.some(name => find(root, name))) {
      result.complex = true
      result.drawn = [...(result.drawn ?? []), text]
    }
    const fragment = make(docx, 'div')
    const story = { ...startStory(docx, root, relationshipsOf(docx.office, part)), isMargin: true }
    docx.walk(story, fragment, root)
    gatherLists(fragment)
    keepSize(docx, fragment)
    const shows = /\S/.test(fragment.textContent ?? '') || fragment.querySelector('.fld, img')
    result[text] = shows ? fragment.innerHTML : ''
  }
  return result
}
