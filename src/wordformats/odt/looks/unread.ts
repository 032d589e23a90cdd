// What the looks of the text say beyond what a Word file gets. Whatever isn't known to arrive, or to be a habit of the
// program that wrote the file, is lost, and the user is told.
import type { Properties, PropertyKind } from '../../../office/open-document/styles'

const words = (text: string) => text.split(' ')

/** Names, also as beginnings before a star. */
const KNOWN: Partial<Record<PropertyKind | 'page', readonly string[]>> = {
  text: words(
    'font-* color use-window-font-color text-transform text-line-through-* text-outline text-shadow text-emphasize display ' +
      'letter-* text-scale text-position text-underline-* background-color language* country* script* rfc-language-tag* ' +
      'hyphen* rsid paragraph-rsid text-overline-width text-overline-type text-overline-mode text-overline-color ' +
      'text-rotation-scale',
  ),
  paragraph: words(
    'margin* text-indent line-height* text-align keep-* break-* widows orphans border* padding* background-* fill-color ' +
      'writing-mode* contextual-spacing tab-stop-distance page-number number-lines line-number hyphen* punctuation-wrap ' +
      'text-autospace line-break snap-to-layout-grid join-border vertical-align <tab-stops>',
  ),
  table: words(
    'width rel-width align margin* break-* keep-with-next may-break-between-rows page-number border-model background-color',
  ),
  'table-cell': words(
    'border* padding* vertical-align writing-mode background-color cell-protect wrap-option',
  ),
  'table-row': words('*row-height keep-together text-changes-only background-color break-*'),
  'table-column': words('column-width rel-column-width use-optimal-column-width'),
  section: words('margin* editable dont-balance-text-columns <columns>'),
  page: words(
    'page-* print* margin* border* padding* background-* fill-* num-format layout-grid-* footnote-max-height ' +
      'first-page-number paper-tray-name scale-to* table-centering register-truth* <columns> <footnote-sep> <background-image>',
  ),
  graphic: words(
    'anchor-* margin* padding* border* background-* fill-* stroke* clip *-pos *-rel wrap* run-through number-wrapped* ' +
      'flow-with-text allow-overlap protect min-* max-* x y textarea-* auto-grow-* ole-* gamma red green blue',
  ),
}

const patterns = new Map(
  Object.entries(KNOWN).map(([kind, names]) => [
    kind,
    new RegExp(`^(${names.map(name => name.replace('*', '.*')).join('|')})$`),
  ]),
)

/** Values by which a look says that it hasn't something. A solid ground is told again as a colour. */
const NOTHING =
  /^$|^(none|normal|auto|false|no-limit|transparent|standard|start|baseline|lr-tb|lr|page|0[\d.]*[a-z%]*|100%)$/

const known = new WeakMap<Properties, boolean>()

/** Whether a look says something that is lost. */
export function saysMore(kind: PropertyKind | 'page', properties: Properties): boolean {
  let more = known.get(properties)
  if (more === undefined) {
    const pattern = patterns.get(kind)
    more =
      pattern !== undefined &&
      Object.entries(properties).some(
        ([name, value]) => !pattern.test(name) && !NOTHING.test(value) && `${name} ${value}` !== 'fill solid',
      )
    known.set(properties, more)
  }
  return more
}
