// The styles that copied headers and footers name. They go along under their own ids; the default style of the
// source is the one of the new file, with the spacing that it had.
import { readTheme } from '../../../../office/colors/theme'
import { TWIPS_PER_POINT } from '../../../../office/units'
import { attr, deep, kid } from '../../../../office/xml'
import { xmlText } from '../../../../office/xml-text'
import { type ParaProps, readParaProps } from '../../read/parts/properties'
import { readStyles, type Styles } from '../../read/parts/styles'
import type { Source } from './source'
import { type ForeignStyles, isOwnName, isOwnStyle } from './styles'

const REFERENCES = ['w:pStyle', 'w:rStyle', 'w:tblStyle']

export function stylesNamedIn(parts: readonly (Element | undefined)[], source: Source): ForeignStyles {
  const styles = readStyles(source.related('styles'), readTheme(undefined))
  const isKnown = (id: string) => id === styles.normalId || isOwnStyle(id) || copies.has(id)
  const copies = new Map<string, string>()
  for (const part of parts)
    for (const name of REFERENCES)
      for (const reference of deep(part, name))
        for (const { id, element } of styles.chain(attr(reference, 'w:val')))
          if (!isKnown(id)) copies.set(id, copied(element, styles))
  return { xml: [...copies.values()].join(''), spacing: spacingOf(styles) }
}

function copied(element: Element, { normalId }: Styles): string {
  const copy = element.cloneNode(true) as Element
  copy.removeAttribute('w:default')
  // Ties to styles that stay behind, and to lists
  for (const name of ['w:next', 'w:link', 'w:numPr']) for (const tie of deep(copy, name)) tie.remove()
  const name = kid(copy, 'w:name')
  const title = attr(name, 'w:val') ?? ''
  if (isOwnName(title)) name?.setAttribute('w:val', `${title} (orig)`)
  const base = kid(copy, 'w:basedOn')
  if (normalId !== undefined && attr(base, 'w:val') === normalId) base?.setAttribute('w:val', 'Normal')
  return new XMLSerializer().serializeToString(copy)
}

/** How the source spaces paragraphs without a style of their own. */
function spacingOf({ defaults, chain, normalId }: Styles): string {
  const properties: ParaProps = { ...defaults.P }
  for (const { element } of chain(normalId)) readParaProps(kid(element, 'w:pPr'), properties)
  const { before = 0, after = 0, line = 240, lineRule = 'auto' } = properties
  const [above, below] = [before, after].map(points => Math.round(points * TWIPS_PER_POINT))
  return `<w:spacing w:before="${above}" w:after="${below}" w:line="${line}" w:lineRule="${xmlText(lineRule)}"/>`
}
