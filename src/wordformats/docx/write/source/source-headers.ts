// The headers and footers that a file came with, copied as they are with everything they refer to: pictures,
// and whatever else hangs on them. Only the names of the parts change.
import { partCopier } from '../../../../office/package/kept-parts'
import { attr, kid, kids } from '../../../../office/xml'
import type { HeaderFooterSettings } from '../../../../richtext/model/page-settings'
import { isOn, value } from '../../read/parts/properties'
import { headerReferences, typeOnFirstPage } from '../../read/parts/sections'
import { type HeaderReference, isKept, referTo } from '../parts/headers'
import type { Draft } from '../story'
import { inAlphabets } from './alphabets'
import { settled } from './settled-changes'
import type { Source } from './source'

export interface SourceHeaders {
  readonly references: readonly HeaderReference[]
  /** The first page has headers of its own, and so have pages with even numbers. */
  readonly titlePage: boolean
  readonly evenAndOdd: boolean
  /** What the first of several sections says of its first page, where the user decided that. */
  readonly opensTitled?: boolean
  /** Those of the sections that go back as they were. */
  readonly ofSections?: ReadonlyMap<Element, readonly HeaderReference[]>
  /** The copied parts, whose styles the file must have. */
  readonly parts?: readonly (Element | undefined)[]
}

/** What names a style that its file never had looks like usual text: a new style of that name would be another one. */
function inKnownStyles(xml: string, { related }: Source): string {
  const known = new Set(
    kids(related('styles'), 'w:style').map(style => attr(style, 'w:styleId') ?? value(style, 'w:name')),
  )
  return known.size > 0
    ? xml.replace(/<w:pStyle w:val="([^"]*)"\s*\/>/g, (style, id: string) => (known.has(id) ? style : ''))
    : xml
}

const SHOWN = /<w:(t|drawing|pict|object|fldChar|fldSimple)\b/

/**
 * Copies the headers and footers that are in force on the pages that the document shows, and in each other section. Those that
 * the user changed, `own`, take the place of the ones that he saw; what other sections have instead stays.
 */
export function copyHeaders(
  draft: Draft,
  source: Source,
  hf: HeaderFooterSettings = { src: 'orig' },
  own: readonly HeaderReference[] = [],
): SourceHeaders {
  const { decided, turned = [] } = hf
  const { office, relationships, sections, shown } = source
  const copy = partCopier(draft.file, office, xml =>
    inAlphabets(inKnownStyles(decided ? settled(xml, decided === 'accepted') : xml, source), turned),
  )
  const parts = new Set<string>()
  const placeOf = ({ kind, type }: Pick<HeaderReference, 'kind' | 'type'>) => `${kind} ${type}`
  const partOf = ({ id }: HeaderReference) => relationships.get(id)?.target
  const isChanged = hf.src === 'own'
  /** The section of the first page, where that isn't the one whose pages the document shows. */
  const opening = [...draft.ended]
    .map(sign => draft.sections.get(sign))
    .find(section => section === shown[0] && shown.length > 1)
  const ofFirstPage = typeOnFirstPage(office, relationships, shown)
  const seen = new Set(
    [
      ...headerReferences(shown),
      ...headerReferences(shown.slice(0, 1)).filter(({ type }) => type === 'first'),
    ].map(reference => `${placeOf(reference)} ${partOf(reference)}`),
  )
  const gaveWay = (reference: HeaderReference, part: string) =>
    !isKept(hf, reference) &&
    (seen.has(`${placeOf(reference)} ${part}`) || !SHOWN.test(office.text(part) ?? ''))
  const copiesOf = (until: readonly Element[], goes: typeof gaveWay) =>
    headerReferences(until).flatMap(reference => {
      const part = partOf(reference)
      const name = part && !goes(reference, part) ? copy(part) : undefined
      if (!part || !name) return []
      parts.add(part)
      return [referTo(draft, reference.kind, reference.type, name)]
    })
  const inForce = (until: readonly Element[]) => {
    const copied = copiesOf(until, gaveWay)
    const places = new Set(copied.map(placeOf))
    return [...copied, ...own.filter(reference => !places.has(placeOf(reference)))]
  }
  /** A title page in a section of its own has nothing but what the user saw on it. */
  const onTitlePage = (section: Element) => [
    ...copiesOf([section], ({ kind }) => !isKept(hf, { kind, type: 'first' })),
    ...own.filter(({ type }) => type === 'first').map(reference => ({ ...reference, type: 'default' })),
  ]
  const references = inForce(shown)
  const ofSections = new Map(
    [...draft.sections.values(), ...sections.slice(-1)].map(section => [
      section,
      inForce(sections.slice(0, sections.indexOf(section) + 1)),
    ]),
  )
  if (opening && isChanged && ofFirstPage === 'default')
    ofSections.set(opening, hf.diffFirst ? onTitlePage(opening) : references)
  if (parts.size > 0) draft.keepTheme()
  return {
    references,
    ofSections,
    titlePage: isChanged && !opening ? Boolean(hf.diffFirst) : isOn(kid(shown.at(-1), 'w:titlePg')),
    ...(opening && isChanged && { opensTitled: Boolean(hf.diffFirst) && ofFirstPage !== 'default' }),
    evenAndOdd: isChanged
      ? Boolean(hf.diffEven)
      : isOn(kid(source.related('settings'), 'w:evenAndOddHeaders')),
    parts: [...parts].map(office.xml),
  }
}
